/*
 * Stores one event mission in public fields and presents them through the overrides of
 * ovQuestFactoryItemBase, so code that knows only the base type can read a mission without knowing
 * these field names. The properties keep no state of their own: each reads its field at the moment
 * of the call.
 */
namespace Game;

// A mission of an event; the key is the event times 100 and the mission.
[Stored]
public sealed class ovEventMissionInfo : ovQuestFactoryItemBase
{
    public EQuestType eQuestType = EQuestType.None;
    public ECheckInterval eCheckInterval = ECheckInterval.None;
    [Refer(typeof(TextId))] public string strQuestNameLanguageTable = "";
    public string strQuestName = "";
    public ENewCondition eNewClearCondition;
    public string strClearValue = "";
    public int iClearCount;
    public eAccrueType eAccrueType;
    public int iMoveLocation;
    [Refer(typeof(ovItemInfo))] public string strRewardItemCode = "";
    public int iRewardItemNumber;
    public int iNextQuestIndex;
    /// <summary>
    /// With event 12 and mission 3 the key is 1203, so mission numbers must stay below 100 or keys
    /// of neighbouring events collide.
    /// </summary>
    public int iEvent_No, iMission_No;

    public override EQuestType QuestType => eQuestType;
    public override ECheckInterval CheckInterval => eCheckInterval;
    public override string QuestNameLanguageTable => strQuestNameLanguageTable;
    /// <summary>
    /// Alone among these overrides it has a setter, which overwrites the name held in the record
    /// itself.
    /// </summary>
    public override string QuestName { get => strQuestName; set => strQuestName = value; }
    public override ENewCondition ClearCondition => eNewClearCondition;
    public override string ClearValue => strClearValue;
    public override int ClearCount => iClearCount;
    public override eAccrueType AccrueType => eAccrueType;
    public override int MoveLocation => iMoveLocation;
    public override string RewardItemCode => strRewardItemCode;
    public override int RewardItemNumber => iRewardItemNumber;
    public override int NextQuestIndex => iNextQuestIndex;
}
