namespace Game;

// Hears of what the player does without keeping quests of its own.
public class Mission_BaseProc
{
    public virtual void UpdateQuestInfo(params Quest_Data[] data) { }
}
