using System.Linq;

namespace Game;

// The window of the running event's missions.
public sealed class POP_EventMission : PopUpPage
{
    [Stored] public Label uiTitle, uiDescription, uiStartDate, uiEndDate;
    [Stored] public Listing uiScrollview;

    static Mission_BaseManager Manager => MissionCore.Get(eMissionManager.EventMission);

    public override void EnterPopUp()
    {
        if (!Init())
        {
            SayNoEvent();
            return;
        }
        List([]);
        Run(Manager.Refresh(true, _ =>
        {
            if (Manager.nowList.Count == 0) SayNoEvent();
            else List(Manager.nowList);
        }));
    }

    void List(IReadOnlyList<int> rows) => uiScrollview.Show(rows, (EventMissionItem cell, int idx) => cell.Set(idx));

    void SayNoEvent()
    {
        CloseItself();
        Say(7176);
    }

    // Fills the head; false without an event.
    public bool Init()
    {
        var info = Me.eventMissiondata.Select(row => Registry.eventMissionList.GetValueOrDefault(row.mission_Key))
            .FirstOrDefault(MissionProc_Event.CheckEventInfo);
        var quest = info == null ? null : GameFactory.Find<ovEventMissionInfo>(info.mission_Key);
        if (info == null || quest == null) return false;
        uiTitle.Text = Text(info.event_NameIdx) is { Length: > 0 } name ? name : Text(7177);
        uiDescription.Text = $"{Text(quest.CheckInterval == ECheckInterval.Daily ? 7179 : 7180)}\n{Text(7175)}";
        uiStartDate.Text = GetDateToString(info.startDate);
        uiEndDate.Text = GetDateToString(info.endDate);
        return true;
    }

    public static string GetDateToString(DateTime date) => $"{date.Month}{Text(9059)} {date.Day}{Text(9060)}";

    public void Refresh()
    {
        float place = uiScrollview.Place;
        bool scrolled = uiScrollview.Count > 0 && place > 0;
        List(Manager.nowList);
        if (scrolled) uiScrollview.Place = place;
    }

    public void Click_Reward(int key) => MissionCore.Reward(eMissionManager.EventMission, key, paid =>
    {
        Say(paid ? 142 : 109);
        Refresh();
    });
}
