/*
 * Holds the stored fields that ovQuestInfo and ovEventMissionInfo share, and hands them out
 * through the overrides of ovQuestFactoryItemBase. Code that works with IQuestFactoryInfo
 * therefore need not know which kind it has. NextQuestIndex is left to the derived classes, which
 * both store an iNextQuestIndex themselves.
 */
namespace Game;

// What quests and the missions of events have in common.
[Stored]
public abstract class ovMissionInfo : ovQuestFactoryItemBase
{
    public EQuestType eQuestType = EQuestType.None;
    public ECheckInterval eCheckInterval = ECheckInterval.None;
    [Refer(typeof(TextId))] public string strQuestNameLanguageTable = "";
    public string strQuestName = "";
    public ENewCondition eNewClearCondition;
    /// <summary>
    /// May list several values with commas between them, which ClearValues takes apart.
    /// </summary>
    public string strClearValue = "";
    public int iClearCount;
    public eAccrueType eAccrueType;
    public int iMoveLocation;                   // the screen that its shortcut opens
    [Refer(typeof(ovItemInfo))] public string strRewardItemCode = "";
    public int iRewardItemNumber;

    public override EQuestType QuestType => eQuestType;
    public override ECheckInterval CheckInterval => eCheckInterval;
    public override string QuestNameLanguageTable => strQuestNameLanguageTable;
    /// <summary>
    /// The setter writes the stored field, because Created in the base class replaces the name
    /// through it when a translation exists.
    /// </summary>
    public override string QuestName { get => strQuestName; set => strQuestName = value; }
    public override ENewCondition ClearCondition => eNewClearCondition;
    public override string ClearValue => strClearValue;
    public override int ClearCount => iClearCount;
    public override eAccrueType AccrueType => eAccrueType;
    public override int MoveLocation => iMoveLocation;
    public override string RewardItemCode => strRewardItemCode;
    public override int RewardItemNumber => iRewardItemNumber;
}
