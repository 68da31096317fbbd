namespace Game;

// The older way to the normal quests, for whoever does not go through the engine: the same quests, whatever layer a record is
// meant for. The game needs it for the events of the older kind.
public sealed class MissionManager : MissionProc_Normal
{
    const char CutStringName = '#';
    const int RefusedText = 109;

    [Stored] public bool notSendPacket;                     // counts without telling the server

    readonly List<st_MissionData> temporary = [];           // stages opened here stay out of the player's list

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

    protected override bool CountsPlainly => true;
    protected override IReadOnlyList<MissionData> Records => [.. base.Records, .. temporary];
    protected override void Keep(st_MissionData row) => temporary.Add(row);

    public override List<int> GetQuestInfo(params Quest_Data[] records)
    {
        Log.Write("누적카운팅 들어옴!!!!!!!!!!!");
        return base.GetQuestInfo(records);
    }

    // Nothing is read anew afterwards.
    public override Steps SaveMission(List<int> save_data, Action<bool>? onComplete)
    {
        if (notSendPacket || save_data.Count == 0) yield break;
        bool ok = false;
        yield return Wait.For(Data.SaveMission(Me.USN, CreateQuestStr(save_data), done => ok = done));
        CheckNewMark();
        onComplete?.Invoke(ok);
    }

    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete)
    {
        temporary.Clear();
        return base.Refresh(refresh_UI, onComplete);
    }

    public void Reward(int questKey)
    {
        if (isRewarding) return;
        isRewarding = true;
        Run(_Reward(questKey));
    }

    // Unlike the engine's claim, this one waits behind the overlay that dims the screen, and counts for its own quests only.
    public Steps _Reward(int questKey)
    {
        PopUps.PopUpClick(EPopUpMenu.POP_Stop);
        string code = GetMissionFactoryItem(questKey) is var quest && quest != null ? quest.RewardItemCode : "";
        (bool paid, bool fetched, st_MissionRewardData[] given) = (false, false, []);
        yield return Wait.For(Data.RewardMission(Me.USN, questKey, (ok, rows) => (paid, given) = (ok, rows)));
        if (paid)
        {
            Log.Write("리워드씀~~~~");
            UpdateQuestInfo(new Quest_AccrueCountMissionData(procType, ENewCondition.DailyClear, questKey, 1, eMissionLayer.ALL));
            yield return Wait.For(Refresh(true, ok => fetched = ok));
        }
        if (fetched) yield return Wait.For(Data.ReloadItems(static _ => { }));
        PopUps.PopUpClose(EPopUpMenu.POP_Stop);
        if (!paid) Refuse(RefusedText);
        else if (fetched) yield return Wait.For(Present(code, given is [var first, ..] ? first.vgive_count : 0));
        isRewarding = false;
    }

    // The window gets its button when the account has been fetched, or could not be.
    static Steps Present(string itemCode, int count)
    {
        var window = Pop_SingleGetWnd.Open(RewardWindow, (itemCode, count));
        if (Lobby != null) Lobby.SaveUserLevel_LocalSave();
        yield return Wait.For(Web.GetCharacterInfo(Me.USN, static _ => { }));
        yield return Wait.For(Data.GetUserInfo(ok =>
        {
            if (ok && Lobby != null) Lobby.UpdateUserInfo();
        }));
        if (window != null) window.ShowButton(0);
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

    public static void StartAchive(Type_Update_Google_Achievement type, int cnt, params Type_Google_Achievement[] ments) =>
        MissionCore.StartAchive(type, cnt, ments);
    public static void StartLeader(Type_Google_LeaderBoard type) => MissionCore.StartLeader(type);
}
