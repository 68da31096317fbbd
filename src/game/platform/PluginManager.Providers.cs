namespace Game;

// Accounts of other services. None of them can be reached from here yet.
public sealed partial class PluginManager
{
    const int LoggedOutText = 51;

    public bool bGameStarted { get; private set; }      // the lobby has been entered

    public GooglePlayPlugin.GoogleAccount? Info_GoogleAcccount => null;
    public FacebookPlugin.FackbookAccount? Info_FacebookAccount => null;

    public readonly List<stFacebookFriendInfo> FacebookFriends = [];

    public void GameStarted()
    {
        bGameStarted = true;
        ClientFileManager.NoNewIntall();
        isNewInstall = false;
    }

    public void Request_PlatformLogin(eLoginType loginType, Delegate_PlatformLogin callback) => callback(loginType, false, $"Invalid login type: {(int)loginType}");

    public void PlatformLogout(eLoginType t) { }

    // The next start asks anew who the player is, and for the terms.
    public void Logout()
    {
        SetLastLoginType(eLoginType.TYPE_LOGOUT);
        ClientFileManager.ForgetTerms();
        Core.Presenter.Get<UI_BeforeLoadBundle>()!.Popup_Restart(Util.GetStringLanguageTable(LoggedOutText));
    }
}
