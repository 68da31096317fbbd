/*
 * Shows one weapon mission: its goal, progress, reward and the button that fits its state. Set
 * joins the mission's definition with the player's row and picks the state, while SetEmpty fills a
 * place that has no mission. Both end in SetButton, which switches the button and the money emblem
 * together. The clicks work from the mission_Key that Set has stored.
 */
namespace Game;

// A mission of a weapon's record.
public sealed class GunMissionItem : Component
{
    /// <summary>
    /// The numeric values pick children of objButtons, so the order here must match the order of
    /// the children.
    /// </summary>
    public enum EButtonState { RewardButton, InProgressButton, MoveLocationButton, EndMissionButton, None }

    const int DoneText = 7022, NoneText = 9011;

    [Stored] public Sprite uiImage;
    [Stored] public Label uiMissionText, uiProgressText;
    [Stored] public Gauge uiProgressBar;
    [Stored] public SceneObject objButtons;         // its children, by EButtonState
    [Stored] public Label uiRewardInfo;             // its first child holds an emblem for each kind of money

    public int mission_Key;

    // A mission that the player has not begun stands at 0.
    public void Set(int key)
    {
        // Stored before the lookup: an unknown key is kept while the widgets stay as they were.
        mission_Key = key;
        var mission = GameFactory.Find<ovGunRecordMissionInfo>(key);
        if (mission == null) return;
        var row = Me.gunMissionData.Find(row => row.mission_Key == key) ?? new();
        uiProgressBar.Begin((float)row.clear_count / mission.ClearCount);
        uiProgressText.Text = $"{row.clear_count.Written()}/{mission.ClearCount.Written()}";
        uiRewardInfo.Text = mission.reward_value.Written();
        SetMissionText(mission.ClearCondition);
        // Tested before clear_f, since a row whose reward was taken may still be marked as
        // cleared.
        if (row.end_f)
        {
            SetButton(EButtonState.EndMissionButton, "");
            uiMissionText.Text = Text(DoneText);
        }
        else if (row.clear_f) SetButton(EButtonState.RewardButton, mission.reward_type);
        else if (MissionCore.CheckMoveLocation(mission.MoveLocation)) SetButton(EButtonState.MoveLocationButton, mission.reward_type);
        else SetButton(EButtonState.InProgressButton, mission.reward_type);
    }

    public void SetMissionText(ENewCondition condition) => uiMissionText.Text = Text(condition switch
    {
        ENewCondition.IngamePlay => 7187,
        ENewCondition.KillCount => 7188,
        ENewCondition.HeadShotCount => 7189,
        _ => 7190,
    });

    /// <summary>
    /// The empty reward kind hides the reward label along with its emblems. mission_Key is left
    /// unchanged.
    /// </summary>
    public void SetEmpty()
    {
        uiProgressBar.Begin(0);
        uiProgressText.Text = "---/---";
        SetButton(EButtonState.None, "");
        uiMissionText.Text = Text(NoneText);
    }

    /// <summary>
    /// The emblems are the first child of the reward label, so that child must stay in front.
    /// </summary>
    public void SetButton(EButtonState state, string rewardKind)
    {
        ShowChild(objButtons, (int)state);
        ActiveMoneyIcon(uiRewardInfo.Object.Children[0], rewardKind);
    }

    /// <summary>
    /// SellTypeToInt is taken to count from 1 and children from 0, so a kind numbered 3 shows child
    /// 2.
    /// </summary>
    public void ActiveMoneyIcon(SceneObject icons, string rewardKind)
    {
        uiRewardInfo.Object.Active = rewardKind != "";
        if (rewardKind != "") ShowChild(icons, UIUtil.SellTypeToInt(rewardKind) - 1);
    }

    /// <summary>
    /// Switches on the child at this place and the others off; a place that matches no child hides
    /// them all.
    /// </summary>
    static void ShowChild(SceneObject parent, int place)
    {
        for (int i = 0; i < parent.Children.Count; i++) parent.Children[i].Active = i == place;
    }

    /// <summary>
    /// No callback is passed, so this component does not learn the outcome itself.
    /// </summary>
    [Handler] public void Click_Reward() => MissionCore.Reward(eMissionManager.GunMission, mission_Key, null);

    [Handler]
    public void Click_MoveLocation()
    {
        var mission = GameFactory.Find<ovGunRecordMissionInfo>(mission_Key);
        if (mission != null) Lobby.QuickMovePage(mission.MoveLocation);
    }
}
