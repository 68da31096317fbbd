namespace Game;

// The older way to the normal quests, for whoever does not go through the engine: the same quests and rules, whatever layer a record is
// meant for. The game needs it for the events of the older kind.
public sealed class MissionManager : MissionProc_Normal
{
    const char CutStringName = '#';

    [Stored] public bool notSendPacket;                     // counts without telling the server

    static MissionManager? live;
    static readonly bool reset = Statics.OnReset(() => (live, eventMission) = (null, null));

    public static MissionManager? instance => live == null ? null : live;
    public static EventMissionMng? eventMission { get; private set; }

    public MissionManager() : base(eMissionLayer.ALL) { }

    protected override void Created()
    {
        live = this;
        Init();
        eventMission = new();
        eventMission.Init();
    }

    public override Steps SaveMission(List<int> save_data, Action<bool>? onComplete) => base.SaveMission(notSendPacket ? [] : save_data, onComplete);

    public void Reward(int questKey)
    {
        if (!isRewarding) Run(Reward(questKey, null));
    }

    // What the text names before its last "#".
    public static ENewCondition GetCondition(string text)
    {
        int end = text.LastIndexOf(CutStringName);
        string name = end < 0 ? text : text[..end];
        for (var condition = ENewCondition.None; condition < ENewCondition.Count; condition++)
            if (condition.ToString() == name) return condition;
        return ENewCondition.None;
    }

    // Without the way to the dispatches.
    public static bool CheckMoveLocation(int moveIndex) => moveIndex != 20700 && MissionCore.CheckMoveLocation(moveIndex);

    public static void StartAchive(Type_Update_Google_Achievement type, int cnt, params Type_Google_Achievement[] ments) => MissionCore.StartAchive(type, cnt, ments);
    public static void StartLeader(Type_Google_LeaderBoard type) => MissionCore.StartLeader(type);
}
