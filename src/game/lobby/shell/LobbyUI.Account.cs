namespace Game;

// The player's name, level and purse.
public sealed partial class LobbyUI
{
    [Stored] public SceneObject? objDispatchLock;
    [Stored] public Label? uiDispatchFrom;

    // Reaching a level has no check of its own.
    public void LevelUpCheck() { }

    public void SaveUserLevel_LocalSave() => Data.iUserPrevLevel = Me.Level;

    // Since the level was last saved.
    public bool CheckUserLevelUp() => Me.Level > Data.iUserPrevLevel;

    public bool UpdateUserInfo()
    {
        profileName.Text = Me.NickName;
        return CheckUserLevelUp();
    }

    // Shows the player's data anew in the top bar.
    public void MatchingUserInfo()
    {
        _topbar.RefreshUI_UserInfo();
        ShowDispatchLock();
    }

    // From which level on there are deployments, until then.
    void ShowDispatchLock()
    {
        int from = Me.Level;
        while (UIUtil.GetRankInfo(from) != null && UIUtil.GetCurrRankIndex(from) < FirstDispatchRank) from++;
        objDispatchLock.Show(from > Me.Level);
        uiDispatchFrom.Show($"{Text(22125)} {from}");
    }
}
