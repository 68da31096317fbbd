namespace Game;

// A mission in the event's window.
public sealed class EventMissionItem : Component
{
    const int Claim = 0, Go = 1, InProgress = 2;

    [Stored] public Label uiTitle, uiDesc, uiNowCount, uiMaxCount;
    [Stored] public Gauge uiProgress;
    [Stored] public PopMailRewardItem rewarditem;
    [Stored] public SceneObject uiLock;             // the reward has been taken
    [Stored] public SceneObject[] buttons = [];

    ovEventMissionInfo? quest;

    // idx: the place in User.eventMissiondata.
    public void Set(int idx)
    {
        if (idx >= Me.eventMissiondata.Count) return;
        var row = Me.eventMissiondata[idx];
        if (!Registry.eventMissionList.TryGetValue(row.mission_Key, out var info)) return;
        var found = GameFactory.Find<ovEventMissionInfo>(row.mission_Key);
        if (found == null) return;
        quest = found;
        uiTitle.Text = Text(quest.QuestNameLanguageTable);
        uiDesc.Text = QuestTexts.Description(quest);
        uiProgress.Begin(Math.Clamp((float)row.clear_count / Math.Max(info.clear_Count, 1), 0, 1));
        uiNowCount.Text = $"{row.clear_count}";
        uiMaxCount.Text = $"/{info.clear_Count}";
        rewarditem.SetItem(info.rewardID, info.rewardCount);

        int button = row.clear_count >= info.clear_Count ? Claim : quest.MoveLocation >= 1 ? Go : InProgress;
        uiLock.Active = row.give_item_f;
        for (int i = 0; i < buttons.Length; i++) buttons[i].Active = i == button && !row.give_item_f;
    }

    [Handler]
    public void Click_MoveLocation()
    {
        if (quest != null) Lobby.QuickMovePage(quest.MoveLocation);
    }

    [Handler]
    public void Click_Reward()
    {
        if (quest != null && PopUps.FindPopup(EPopUpMenu.POP_EventMission) is POP_EventMission page) page.Click_Reward(quest.iFactoryIndex);
    }
}
