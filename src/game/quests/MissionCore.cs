namespace Game;

// The quest engine: whatever the player does comes here and counts for his quests. Lives with the root of the client.
public sealed partial class MissionCore : Component
{
    public static MissionCore? instance { get; private set; }
    static readonly bool reset = Statics.OnReset(() => instance = null);

    readonly List<Mission_BaseManager> Proc = [];       // by eMissionManager

    protected override void Created()
    {
        instance = this;
        Proc.Add(Object.Add<MissionProc_Normal>());
        Proc.Add(Object.Add<MissionProc_Event>());
        Proc.Add(Object.Add<MissionProc_GunMission>());
    }

    public static Mission_BaseManager Get(eMissionManager type) => instance!.Proc[(int)type];

    // Starts the update and returns at once. The managers count nothing yet.
    public static void UpdateQuestInfo(params Quest_Data[] data) { }

    // The same, to be waited for.
    public static Steps UpdateQuestInfo_Coroutine(params Quest_Data[] data) { yield break; }
}
