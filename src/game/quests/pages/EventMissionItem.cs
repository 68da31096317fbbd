/*
 * Shows one open event mission in a scrolling list. Draw turns the cell's place into a position in
 * the player's progress, and Set fills the widgets from three sources joined by the quest's key:
 * progress, the server's definition and the local quest table. The clicks look these up again
 * through idx, so they act on whatever record stands there at that moment.
 */
namespace Game;

// A mission in the event's window.
public sealed class EventMissionItem : JX_ScrollObject
{
    const int NoButton = -1, Claim = 0, Go = 1, InProgress = 2;

    [Stored] public Label uiTitle, uiDesc, uiNowCount, uiMaxCount;
    [Stored] public Gauge uiProgress;
    [Stored] public PopMailRewardItem rewarditem;
    [Stored] public SceneObject uiLock;             // the reward has been taken
    [Stored] public SceneObject[] buttons = [];

    public int idx = -1;                            // the place in User.eventMissiondata

    /// <summary>
    /// As an unsigned number -1 becomes huge, so one comparison rejects both an unset idx and one
    /// past the end.
    /// </summary>
    EventMissionData? Progress => (uint)idx < (uint)Me.eventMissiondata.Count ? Me.eventMissiondata[idx] : null;
    EventMissionInfo? Definition => Progress is { } row ? Registry.eventMissionList.GetValueOrDefault(row.mission_Key) : null;
    ovEventMissionInfo? Quest => Definition is { } info ? GameFactory.Find<ovEventMissionInfo>(info.mission_Key) : null;

    /// <summary>
    /// With nowList holding 4 and 7, the cell at place 1 shows record 7. A place past the end
    /// leaves the cell as it was.
    /// </summary>
    public override void Draw(object? data, poolingInfo drawData)
    {
        var open = MissionCore.Get(eMissionManager.EventMission).nowList;
        if (drawData.dataIndex >= open.Count) return;
        idx = open[drawData.dataIndex];
        Set();
    }

    public void Set()
    {
        var quest = Quest;
        if (quest == null || Progress is not { } row || Definition is not { } info) return;
        uiTitle.Text = Text(quest.QuestNameLanguageTable);
        uiDesc.Text = Text(quest.strDescriptionLanguageTable);
        // Progress of 3 with a goal of 4 fills 0.75; a goal of 0 is divided as 1.
        uiProgress.Begin((float)row.clear_count / Math.Max(info.clear_Count, 1));
        uiNowCount.Text = row.clear_count.Written();
        uiMaxCount.Text = info.clear_Count.Written();
        rewarditem.SetItem(info.rewardID, info.rewardCount);

        uiLock.Active = row.give_item_f;
        // The first match wins: a taken reward has no button, 5 of 5 can be claimed, and 2 of 5
        // offers the move if the quest names a location of 1 or more.
        buttons.ShowOnly(row.give_item_f ? NoButton
            : row.clear_count >= info.clear_Count ? Claim
            : quest.MoveLocation >= 1 ? Go : InProgress);
    }

    [Handler]
    public void Click_MoveLocation()
    {
        var quest = Quest;
        if (quest != null) Lobby.QuickMovePage(quest.MoveLocation);
    }

    /// <summary>
    /// The open window makes the claim; without it the click does nothing.
    /// </summary>
    [Handler]
    public void Click_Reward()
    {
        if (Definition is not { } info) return;
        if (PopUps.FindPopup(EPopUpMenu.POP_EventMission) is POP_EventMission page) page.Click_Reward(info.mission_Key);
    }
}
