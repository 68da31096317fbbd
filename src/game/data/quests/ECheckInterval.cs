/*
 * Tells how often a quest is checked; None is 4, so a field left at 0 means Once.
 */
namespace Game;

public enum ECheckInterval
{
    Once = 0,
    Daily = 1,
    Weekly = 2,
    Timer = 3,
    None = 4,
}
