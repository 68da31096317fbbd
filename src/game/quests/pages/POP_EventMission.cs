namespace Game;

// The window of the running event's missions.
public sealed class POP_EventMission : PopUpPage
{
    const int AboutText = 7175, NoEventText = 7176, NamelessText = 7177, DailyText = 7179, OnceText = 7180;
    const int PaidText = 142, RefusedText = 109;

    [Stored] public Label uiTitle, uiDescription, uiStartDate, uiEndDate;
    [Stored] public JX_ScrollView uiScrollview;

    static Mission_BaseManager Manager => MissionCore.Get(eMissionManager.EventMission);

    public override void EnterPopUp()
    {
        if (!Init())
        {
            SayNoEvent();
            return;
        }
        uiScrollview.Fill(0);
        Run(ShowMissions());
    }

    // The reload is the manager's task: its lists must follow the new rows also when the window is closed meanwhile.
    Steps ShowMissions()
    {
        yield return Manager.Run(Manager.Refresh(true, null));
        if (Manager.nowList.Count == 0) SayNoEvent();
        else uiScrollview.Fill(Manager.nowList.Count);
    }

    void SayNoEvent()
    {
        CloseItself();
        Say(NoEventText);
    }

    // Fills the head with the event of the player's first mission; false without one.
    public bool Init()
    {
        if (Me.eventMissiondata is not [var first, ..]) return false;
        if (!Registry.eventMissionList.TryGetValue(first.mission_Key, out var info)) return false;
        var quest = GameFactory.Find<ovEventMissionInfo>(info.mission_idx + info.event_idx * 100);
        if (quest == null) return false;
        uiTitle.Text = Text(info.event_NameIdx) is { Length: > 0 } name ? name : Text(NamelessText);
        uiDescription.Text = $"{Text(quest.CheckInterval == ECheckInterval.Daily ? DailyText : OnceText)}\n{Text(AboutText)}";
        uiStartDate.Text = GetDateToString(info.startDate);
        uiEndDate.Text = GetDateToString(info.endDate);
        return true;
    }

    public static string GetDateToString(DateTime date) => UIUtil.DayOfYear(date);

    public void Refresh() => uiScrollview.Refill(Manager.nowList.Count);

    public void Click_Reward(int key) => MissionCore.Reward(eMissionManager.EventMission, key, paid =>
    {
        Say(paid, PaidText, RefusedText);
        Refresh();
    });
}
