using static Game.ENewCondition;

namespace Game;

// One family of quests: which of them are open to the player, and what his deeds count for. The server keeps the progress;
// the family's manager shows it right away and tells the server.
public abstract partial class Mission_BaseManager : Component
{
    public const int EndedMissionLink = 99999, NothingMissionLink = 0;      // links that lead to no quest

    public eMissionManager procType { get; private set; }
    public eMissionLayer layer { get; }
    public bool isProcessingUpdate { get; private set; }
    public bool isRewarding { get; protected set; }

    // Positions in the list of progress records: the open quests, and the same by what they ask for.
    public readonly List<int> nowList = [];
    readonly Dictionary<ENewCondition, List<int>> nowDataMap = [];
    readonly HashSet<int> firstQuest = [];                  // the quests that no other one leads to
    readonly List<Quest_Data> dataProc = [];                // still to be counted

    protected Mission_BaseManager(eMissionManager procType, eMissionLayer layer) => (this.procType, this.layer) = (procType, layer);

    protected static WebProtocols Web => Protocols;
    protected static LobbyUI? Lobby => LobbyUI.instance;

    // The player's progress, in the order in which the server tells it.
    protected abstract IReadOnlyList<MissionData> Records { get; }

    public virtual void Init()
    {
        procType = GetProcType();
        dataProc.Clear();
        isProcessingUpdate = isRewarding = false;
    }

    public virtual eMissionManager GetProcType() => procType;

    // Whether the quest may be open to the player.
    public virtual bool CheckConditions(ovQuestFactoryItemBase factoryItem, MissionData? data) => true;

    public virtual MissionData? GetMissionData(int index) => (uint)index < (uint)Records.Count ? Records[index] : null;
    public abstract ovQuestFactoryItemBase? GetMissionFactoryItem(int key);
    public abstract ovFactoryBase? GetFactoryItems();
    public IEnumerator<MissionData> GetEnumerator() => Records.GetEnumerator();

    // Opens a quest that the server has not told of yet: the family adds the record, and this puts it among the open ones.
    public virtual int AddTempMissionData(MissionData data)
    {
        nowList.Add(Records.Count - 1);
        return nowList.Count - 1;
    }

    // Claims the reward and shows it.
    public abstract Steps Reward(int mission_key, Action<bool>? onComplete);

    // Takes pairs of a quest and what was added to it.
    public abstract Steps SaveMission(List<int> save_data, Action<bool>? onComplete);

    // Fetches the player's progress anew.
    public abstract Steps Refresh(bool refresh_UI, Action<bool>? onComplete);

    protected Steps Reload(Func<Action<bool>, Steps> fetch, bool refresh_UI, Action<bool>? onComplete)
    {
        bool ok = false;
        yield return Wait.For(fetch(done => ok = done));
        if (ok)
        {
            CreateDataList();
            CheckNewMark();
        }
        onComplete?.Invoke(ok);
        if (ok && refresh_UI) RefreshUI();
    }

    // For families whose keys are a group times 100 and a number there. A quest that could not be saved does not keep the others back.
    protected Steps SaveEach(List<int> save_data, Func<int, int, int, Steps> save, Action<bool>? onComplete)
    {
        bool whole = save_data.Count % 2 == 0;
        if (whole)
        {
            for (int i = 0; i < save_data.Count; i += 2)
                yield return Wait.For(save(save_data[i] / 100, save_data[i] % 100, save_data[i + 1]));
            CheckNewMark();
        }
        onComplete?.Invoke(whole);
    }

    // Tells the lobby whether a reward waits.
    public abstract void CheckNewMark();

    protected static void Mark(SceneObject? mark, int rewards)
    {
        if (mark != null) mark.Active = rewards > 0;
    }

    // Redraws the family's window, if it is open.
    public virtual void RefreshUI() { }

    // For what only this family counts: it does not wait for the other ones.
    public void UpdateQuestInfo(params Quest_Data[] data) => Run(UpdateQuestInfo_Coroutine(data));

    public Steps UpdateQuestInfo_Coroutine(params Quest_Data[] data) => SaveMission(GetQuestInfo(data), _ => RefreshUI());

    // How each kind of deed counts.
    static readonly Dictionary<ENewCondition, QuestBase> questProc = InitQustProc();

    static Dictionary<ENewCondition, QuestBase> InitQustProc()
    {
        var all = new Dictionary<ENewCondition, QuestBase>();
        for (var condition = None; condition < ENewCondition.Count; condition++)
            if (CreateQuestProc(condition) is { } calculator) all[condition] = calculator;
        return all;
    }

    public static QuestBase? CreateQuestProc(ENewCondition condition) => condition switch
    {
        None or >= ENewCondition.Count => null,
        Get_Item => new Quest_CheckValue(condition, ECheckValueType.Equal_ClearValue, eClearRange.ALL),
        CharacterMaxLevel or WeaponMaxLevel or PVP_Rank =>
            new Quest_CheckValue(condition, ECheckValueType.Over_ClearValue, eClearRange.ALL),
        AssistCount or HeadShotCount or KillCount => new Quest_CheckValue(condition, ECheckValueType.Equal_ClearValue, eClearRange.ONCE),
        DailyClear => new Quest_AccrueMissionType(condition, EQuestType.Daily),
        DailyCounting => new Quest_CycleDays(EQuestType.Daily),
        WeeklyCounting => new Quest_CycleDays(EQuestType.Weekly),
        Friend_ADD => new Quest_Check_GreaterCount(condition),
        IngamePlay => new Quest_IngamePlay(condition),
        Victory => new Quest_Victory(condition),
        _ => new QuestBase(condition),
    };

    // The record of the player's team in the battle that runs.
    public static TeamInfo? Getkillresult() =>
        GameInfo.Current != null && Registry.MyPlayer is { } me ? GameInfo.Current.GetTeam(me.TeamID) : null;
}
