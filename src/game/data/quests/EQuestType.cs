/*
 * Sorts quests by kind; None is 5, so a field left at 0 means Daily.
 */
namespace Game;

public enum EQuestType
{
    Daily = 0,
    Weekly = 1,
    Score = 2,
    UnLock = 3,
    Event = 4,
    None = 5,
}
