namespace Game;

// What the quest engine asks of every kind of quest.
public interface IQuestFactoryInfo
{
    EQuestType QuestType { get; }
    ECheckInterval CheckInterval { get; }
    string QuestNameLanguageTable { get; }
    string QuestName { get; set; }
    ENewCondition ClearCondition { get; }
    string ClearValue { get; }
    int ClearCount { get; }
    eAccrueType AccrueType { get; }
    int MoveLocation { get; }
    string RewardItemCode { get; }
    int RewardItemNumber { get; }
    int NextQuestIndex { get; }
}
