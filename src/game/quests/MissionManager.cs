namespace Game;

// The older manager of the normal quests. The game needs it for the events of the older kind.
public sealed partial class MissionManager : Component
{
    static MissionManager? live;
    static readonly bool reset = Statics.OnReset(() => (live, eventMission) = (null, null));

    public static MissionManager? instance => live == null ? null : live;
    public static EventMissionMng? eventMission { get; private set; }

    protected override void Created()
    {
        live = this;
        eventMission = new();
        eventMission.Init();
    }
}
