namespace Game;

// The player's name, level and purse.
public sealed partial class LobbyUI
{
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
    }
}
