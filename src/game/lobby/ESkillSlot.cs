/*
 * Numbers two skill slots; None is 2, so a default value means SlotA.
 */
namespace Game;

public enum ESkillSlot
{
    SlotA = 0,
    SlotB = 1,
    None = 2,
}
