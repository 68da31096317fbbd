namespace Game;

// A mission of a weapon's record.
public sealed class GunMissionItem : Component
{
    public enum EButtonState { RewardButton, InProgressButton, MoveLocationButton, EndMissionButton, None }

    [Stored] public Label uiMissionText, uiProgressText, uiRewardInfo;
    [Stored] public Gauge uiProgressBar;
    [Stored] public Sprite uiRewardKind;
    [Stored] public SceneObject claim, running, done;

    public int mission_Key;

    public void Set(int key)
    {
        mission_Key = key;
        var mission = GameFactory.Find<ovGunRecordMissionInfo>(key);
        if (mission == null) return;
        var row = Me.gunMissionData.Find(row => row.mission_Key == key) ?? new();
        uiProgressBar.Begin(Math.Clamp((float)row.clear_count / Math.Max(mission.ClearCount, 1), 0, 1));
        uiProgressText.Text = $"{row.clear_count}/{mission.ClearCount}";
        uiRewardInfo.Text = $"{mission.reward_value}";
        SetMissionText(mission.ClearCondition);
        if (row.end_f)
        {
            SetButton(EButtonState.EndMissionButton, "");
            uiMissionText.Text = Text(7022);
        }
        else SetButton(row.clear_f ? EButtonState.RewardButton : EButtonState.InProgressButton, mission.reward_type);
    }

    public void SetMissionText(ENewCondition condition) => uiMissionText.Text = Text(condition switch
    {
        ENewCondition.IngamePlay => 7187,
        ENewCondition.KillCount => 7188,
        ENewCondition.HeadShotCount => 7189,
        _ => 7190,
    });

    public void SetEmpty()
    {
        uiProgressBar.Begin(0);
        uiProgressText.Text = "---/---";
        uiMissionText.Text = Text(9011);
        SetButton(EButtonState.None, "");
    }

    public void SetButton(EButtonState state, string rewardKind)
    {
        claim.Active = state == EButtonState.RewardButton;
        running.Active = state == EButtonState.InProgressButton;
        done.Active = state == EButtonState.EndMissionButton;
        uiRewardInfo.Object.Active = rewardKind != "";
        if (rewardKind != "") uiRewardKind.Show(Money.Emblem(UIUtil.SellTypeToInt(rewardKind)));
    }

    [Handler] public void Click_Reward() => MissionCore.Reward(eMissionManager.GunMission, mission_Key, null);
}
