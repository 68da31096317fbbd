namespace Game;

// A quest in the quest window: how far the player is, what it brings, and the one thing that he can do about it.
public sealed class MissionItem : Component
{
    [Stored] public Label uiMissionName, uiMissionDesc;
    [Stored] public Gauge uiGage;
    [Stored] public Label uiCurrentCount, uiMaxCount, uiCurrentPct;
    [Stored] public PopMailRewardItem reward;
    [Stored] public SceneObject uiGetRewardBtn, uiInProgressBtn, uiMoveLocationBtn, uiEndMissionBtn;

    public st_MissionData? mdata;

    public void SetItem(st_MissionData? row)
    {
        if (row == null) return;
        var quest = GameFactory.Find<ovQuestInfo>(row.mission_Key);
        if (quest == null) return;
        mdata = row;
        uiMissionName.Text = Text(quest.QuestNameLanguageTable);
        uiMissionDesc.Text = QuestTexts.Description(quest);
        if (row.clear_f) row.clear_count = quest.ClearCount;
        float part = Math.Clamp((float)row.clear_count / Math.Max(quest.ClearCount, 1), 0, 1);
        uiGage.Begin(part);
        uiCurrentPct.Text = $"{MathF.Round(part * 100)}%";
        uiCurrentCount.Text = $"{row.clear_count}";
        uiMaxCount.Text = $"/{quest.ClearCount}";
        reward.SetItem(quest.RewardItemCode, quest.RewardItemNumber);

        bool open = !row.end_f && !row.clear_f, leads = MissionCore.CheckMoveLocation(quest.MoveLocation);
        uiEndMissionBtn.Active = row.end_f;
        uiGetRewardBtn.Active = row.clear_f && !row.end_f;
        uiMoveLocationBtn.Active = open && leads;
        uiInProgressBtn.Active = open && !leads;
    }

    [Handler]
    public void Btn_Reward()
    {
        if (mdata != null && Pop_Mission.instance != null) Pop_Mission.instance.RewardMission(mdata);
    }

    [Handler]
    public void Btn_QuickMove()
    {
        if (mdata != null && Pop_Mission.instance != null) Pop_Mission.instance.Click_QuickMove(mdata.mission_Key);
    }
}
