namespace Game;

// The quest engine: whatever the player does comes here and counts for his quests. Lives as long as the client's root.
// One update at a time goes through the managers; what is reported meanwhile waits for the next one.
public sealed partial class MissionCore : Component
{
    [Stored] public int sendAccessSec = 60;
    [Stored] public bool notSendPacket;                     // counts without telling the server

    public static MissionCore? instance => Only<MissionCore>.Live;
    static MissionCore Live => Only<MissionCore>.Live!;

    public readonly List<Mission_BaseManager> Proc = [];    // by eMissionManager
    readonly List<Quest_Data> tempStore = [];               // waits for the next update
    eMissionManager procMission = eMissionManager.None;     // whose turn it is; None: no update runs
    bool isRunningAccessTimer;

    public bool isRewarding { get; set; }                   // one claim at a time

    protected override void Created()
    {
        Only<MissionCore>.Live = this;
        Add(Object.Add<MissionProc_Normal>());
        Add(Object.Add<MissionProc_Event>());
        Add(Object.Add<MissionProc_GunMission>());
    }

    void Add(Mission_BaseManager manager)
    {
        Proc.Add(manager);
        manager.Init();
    }

    public static Mission_BaseManager Get(eMissionManager type) => Live.Proc[(int)type];

    // Starts the update and returns at once. The callback hears whether the records were counted, or wait.
    public static void UpdateQuestInfo(params Quest_Data[] data) => UpdateQuestInfo(null, data);
    public static void UpdateQuestInfo(Action<bool>? onComplete, params Quest_Data[] data) =>
        Live.Run(Live._UpdateQuestInfo(onComplete, data));

    // The same, to be waited for.
    public static Steps UpdateQuestInfo_Coroutine(params Quest_Data[] data) => UpdateQuestInfo_Coroutine(null, data);

    public static Steps UpdateQuestInfo_Coroutine(Action<bool>? onComplete, params Quest_Data[] data)
    {
        yield return Live.Run(Live._UpdateQuestInfo(onComplete, data));
    }

    // For what happens in a match: it waits for the next update. All managers hear of it, also those whose turn is over.
    public static void InputData(params Quest_Data[] data)
    {
        if (Live.procMission == eMissionManager.None) Live.tempStore.AddRange(data);
        else
            foreach (var manager in Live.Proc) manager.AddDataProc(data);
    }

    Steps _UpdateQuestInfo(Action<bool>? onComplete, Quest_Data[] data)
    {
        if (procMission != eMissionManager.None)
        {
            InputData(data);
            onComplete?.Invoke(false);
            yield break;
        }
        tempStore.AddRange(data);
        try
        {
            for (int i = 0; i < Proc.Count; i++)
            {
                procMission = (eMissionManager)i;
                var manager = Proc[i];
                var message = Count(manager);
                if (message != null && !notSendPacket) yield return manager.Run(manager.SaveMission(message, _ => manager.RefreshUI()));
            }
        }
        finally
        {
            tempStore.Clear();
            procMission = eMissionManager.None;
        }
        onComplete?.Invoke(true);
    }

    // A manager that fails does not keep the records from the others.
    List<int>? Count(Mission_BaseManager manager)
    {
        try
        {
            return manager.GetQuestInfo([.. tempStore]);
        }
        catch (Exception e)
        {
            Log.Error(e);
            return null;
        }
    }

    // Pays a quest's reward; does nothing while another one is being paid.
    public static void Reward(eMissionManager type, int mission_no, Action<bool>? onComplete)
    {
        var core = Live;
        if (core.isRewarding) return;
        core.isRewarding = true;
        core.Run(Get(type).Reward(mission_no, isSuccess =>
        {
            core.isRewarding = false;
            onComplete?.Invoke(isSuccess);
        }));
    }

    // From the first entry into the lobby on, the time that the player spends here counts.
    public static void StartSendAccessTimer()
    {
        if (Live.isRunningAccessTimer) return;
        Live.isRunningAccessTimer = true;
        Live.Run(Live.SendAccessTime());
    }

    Steps SendAccessTime()
    {
        for (float seconds = 0; ; seconds += Clock.RealDelta)
        {
            if (seconds >= sendAccessSec)
            {
                int minutes = (int)(seconds / 60);
                seconds = 0;
                yield return Run(_UpdateQuestInfo(null,
                    [new Quest_CheckValueData(ENewCondition.DailyAccessTime, minutes, 0, eMissionLayer.ALL)]));
            }
            yield return Wait.Frame;
        }
    }

    // Whether a quest's shortcut leads to one of these places.
    public static bool CheckMoveLocation(int moveindex) =>
        moveindex is 20100 or 20111 or 20112 or 20200 or 20300 or 20400 or 20501 or 20502 or 20600 or 20700;
}
