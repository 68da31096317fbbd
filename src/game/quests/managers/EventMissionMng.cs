/*
 * Answers the calls of the older events with empty results and keeps no state, so the order of
 * calls does not matter. Lookups give null, saves and updates give false, counts and indexes give
 * 0, and the void methods do nothing. The methods that return Steps share one empty sequence and
 * leave their callback alone.
 */
namespace Game;

// The older kind of event, of which none runs: it knows no event, records nothing and pays nothing. The web calls of that kind ask it.
public sealed class EventMissionMng
{
    public static int MAX_EVENT_NO => 0;
    /// <summary>
    /// Null and not an empty dictionary, so a caller has to test it before looking anything up.
    /// </summary>
    public static Dictionary<int, List<stEvtQuestSlot>>? eventInfo => null;

    public void Init() { }
    public void SettingEventMission() { }
    public void _Process_SettingEventMission(int event_no, List<stEvtQuestSlot> events) { }
    public void CheckCompletePop() { }
    public void _ProcessRemovePLIST() { }

    /// <summary>
    /// False tells the caller that no progress was taken in; neither the parameter nor the info is
    /// looked at.
    /// </summary>
    public bool SaveParam(eEQParam param, stEQuestParam info) => false;
    public bool SavePrevParam(eEQParam param, ENewCondition condition, int value, int count) => false;
    public bool SaveNowParam(eEQParam param, ENewCondition condition, int value, int count) => false;
    public int FindParamIndex(eEQParam param, ENewCondition condition) => 0;

    public stEvtQuestSlot? FindEvent(int event_no, int mission_no) => null;
    public stEvtQuestSlot? FindEvent(int event_no, ENewCondition condition, int value, int count) => null;
    public stEvtQuestSlot? FindEvent(int event_no, ENewCondition condition, int rewardID) => null;
    public stEvtQuestSlot? GetProcessingEvent(int event_no) => null;
    public bool IsEndedEvent(int event_no) => false;
    public int CheckEventToProgress(int event_no, int mission_no, int clear_value) => 0;

    public bool _Update_PlayEvt(stEvtQuestSlot slot) => false;
    public bool _Update_AccClearEvt(stEvtQuestSlot slot) => false;
    public bool _Update_ClearEvt(stEvtQuestSlot slot) => false;
    public bool _Update_LevelEvt(stEvtQuestSlot slot) => false;
    public bool _Update_LevelUpEvt(stEvtQuestSlot slot) => false;
    public bool _Update_UpgradeEvt(stEvtQuestSlot slot) => false;
    public bool _Update_EquipEvt(stEvtQuestSlot slot) => false;
    public bool _Update_UseItemEvt(stEvtQuestSlot slot) => false;
    public bool _Update_VictoryEvt(stEvtQuestSlot slot) => false;
    public bool _DefaultEvt(stEvtQuestSlot slot) => false;

    // Nobody hears of the end of these.
    public Steps UpdateProcessingMission(Action<bool>? callback, bool completePopup) => Nothing();
    /// <summary>
    /// Code that must go on afterwards has to wait for the Steps, since the callback is not
    /// invoked.
    /// </summary>
    public Steps UpdateMission(eEQParam param, stEQuestParam info, Action<bool>? callback, bool completePopup) => Nothing();
    public Steps _ProcessUpdateMission(ENewCondition condition, stEQuestParam info, Action<bool>? callback) => Nothing();

    /// <summary>
    /// The yield break makes this an iterator: callers get a real sequence that they can run or
    /// wait for, not null, and it ends at its first step.
    /// </summary>
    static Steps Nothing() { yield break; }
}

/// <summary>
/// Count follows the last kind, so an array of that length has a place for each value from None to
/// Victory.
/// </summary>
public enum eEQParam
{
    None = 0,
    Play = 1,
    Clear = 2,
    Level = 3,
    LevelUp = 4,
    Upgrade = 5,
    Equip = 6,
    UseItem = 7,
    Victory = 8,
    Count = 9,
}
