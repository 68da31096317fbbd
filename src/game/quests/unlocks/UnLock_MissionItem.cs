namespace Game;

// A row of the quest window's page of what opens next: what it takes, and how far the player is.
public sealed class UnLock_MissionItem : Component
{
    [Stored] public Label uiMissionName;
    [Stored] public Label uiMissionDesc;
    [Stored] public Gauge uiGage;
    [Stored] public Label uiCurrentPct, uiCurrentCount, uiMaxCount;
    [Stored] public Sprite uiImage;
    [Stored] public SceneObject Atlasobj;      // its children bring the tables of pictures: weapons, then all else
    [Stored] public SceneObject uiGetRewardBtn, uiMoveLocationBtn;
    [Stored] public SceneObject Select;         // marks the next step

    public void SetItem(UnLockTableInfo? row)
    {
        if (row == null) return;
        uiMissionName.Text = Text(20101, row.name);
        uiMissionDesc.Text = row.ConditionText;
        int done = row.IsByMatches ? InGameScene.MatchCount : Me.UserEXP, needed = row.Threshold;
        float part = needed > 0 ? Math.Clamp((float)done / needed, 0, 1) : 1;
        uiGage.Begin(part);
        uiCurrentPct.Text = $"{MathF.Round(part * 100)}";
        uiCurrentCount.Text = Math.Min(done, needed).Written();
        uiMaxCount.Text = "/" + needed.Written();
        UnlockContent.Of(row, "_s")?.Show(uiImage, Atlasobj);
        uiGetRewardBtn.Active = part >= 1;
        uiMoveLocationBtn.Active = part < 1;
        Select.Active = row.StartIndex == $"{Me.UserUnlockIndex + 1}";
    }

    [Handler]
    public void PlayGame()
    {
        if (Pop_Mission.instance != null) Pop_Mission.instance.ClosePopUp();
        if (LobbyUI.instance != null) LobbyUI.instance.OnClick_PlayGame();
    }
}
