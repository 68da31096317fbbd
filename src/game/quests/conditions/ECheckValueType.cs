/*
 * Picks QuestBase's comparison: among the wanted values, at least, or strictly above.
 */
namespace Game;

public enum ECheckValueType
{
    Equal_ClearValue = 0,
    Over_ClearValue = 1,
    Greater_ClearValue = 2,
    Count = 3,
}
