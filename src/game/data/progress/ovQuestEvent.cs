/*
 * Stores an event quest and answers the quest properties from its fields, much as ovMissionInfo
 * does. It does not derive from that class, so a field or rule added there has to be added here
 * too. AccrueType and NextQuestIndex are not overridden and keep the base's answers, AllAccrue and
 * 0.
 */
namespace Game;

// A quest of an older kind of event.
[Stored]
public sealed class ovQuestEvent : ovQuestFactoryItemBase
{
    public EQuestType eQuestType = EQuestType.None;
    public ECheckInterval eCheckInterval = ECheckInterval.None;
    public string strQuestNameLanguageTable = "";
    public string strQuestName = "";
    public ENewCondition eNewClearCondition;
    public string strClearValue = "";
    public int iClearCount;
    public int iMoveLocation;
    [Refer(typeof(ovItemInfo))] public string strRewardItemCode = "";
    public int iRewardItemNumber;
    [Refer(typeof(SpriteArt))] public string strQuestIcon = "";
    public int iEventNum, iMissionNum;
    /// <summary>
    /// Kept as text; nothing in this class turns them into dates or checks them.
    /// </summary>
    public string strStartDate = "", strEndDate = "";
    /// <summary>
    /// Not what ClearCondition reports: that comes from eNewClearCondition.
    /// </summary>
    public ENewCondition eCondition;
    public string strPaidMission = "";

    public override EQuestType QuestType => eQuestType;
    public override ECheckInterval CheckInterval => eCheckInterval;
    public override string QuestNameLanguageTable => strQuestNameLanguageTable;
    /// <summary>
    /// Reads and writes strQuestName, so the stored name serves until Created finds a translated
    /// one.
    /// </summary>
    public override string QuestName { get => strQuestName; set => strQuestName = value; }
    public override ENewCondition ClearCondition => eNewClearCondition;
    public override string ClearValue => strClearValue;
    public override int ClearCount => iClearCount;
    public override int MoveLocation => iMoveLocation;
    public override string RewardItemCode => strRewardItemCode;
    public override int RewardItemNumber => iRewardItemNumber;
}

[FactoryMenu("Quest Event Info", 200000)]
public sealed class ovQuestEventFactory() : ovFactory<ovQuestEvent>("QuestEventFactory");
