/*
 * Logs the player in and out through the Facebook and Google plugins and records which account he
 * plays with. Request_PlatformLogin reports through its callback; SetAccountInfo then copies the
 * provider's id into the user, so it belongs after a successful log-in. The plugins are set in
 * Initialize, which must have run before, and which also fills the time zone texts through
 * ReadTimeZone.
 */
using System.Globalization;
using static Game.eLoginType;

namespace Game;

// Who the player is on this platform.
public sealed partial class PluginManager
{
    const int LoggedOutText = 51;

    public static string timeZoneID = "", timeZoneOffset = "";
    /// <summary>
    /// The field is there for its initializer, which hands Statics the lambda that empties both
    /// texts.
    /// </summary>
    static readonly bool resetTimeZone = Statics.OnReset(() => timeZoneID = timeZoneOffset = "");

    float userTokenCheckTerm_Sec = 59;      // until the version server says otherwise

    public stAccountInfoForAccountLink? stInfoForAccountLink;

    public GooglePlayPlugin.GoogleAccount? Info_GoogleAcccount => _googlePlayPlugin.GoogleAccountInfo;
    public FacebookPlugin.FackbookAccount? Info_FacebookAccount => _facebookPlugin.FacebookAccountInfo;
    public List<stFacebookFriendInfo> FacebookFriends => _facebookPlugin.Friends;

    public float GetUserTokenCheckTerm_Sec() => userTokenCheckTerm_Sec;
    public void SetUserTokenCheckTerm_Sec(float f) => userTokenCheckTerm_Sec = f;

    public bool GetFacebookAuthenticated() => _facebookPlugin.GetAuthenticated();
    public bool GetGoogleAuthenticated() => _googlePlayPlugin.GetAuthenticated();

    // One letter for each provider of accounts.
    public static string GetPlatformCode(eLoginType t) => WebProcessor.GetLoginType(t);

    /// <summary>
    /// For the game center and unknown types the callback runs before this method returns, so a
    /// caller must have its own state ready first.
    /// </summary>
    public void Request_PlatformLogin(eLoginType loginType, Delegate_PlatformLogin callback)
    {
        switch (loginType)
        {
            case TYPE_FACEBOOK: _facebookPlugin.Login(callback); break;
            case TYPE_GOOGLE: _googlePlayPlugin.Login(callback); break;
            case TYPE_GAMECENTER: callback(loginType, false, "can't use gamecenter."); break;
            default: callback(loginType, false, $"Invalid login type: {(int)loginType}"); break;
        }
    }

    // Takes the account of the provider that has just let the player in. A guest's lies in a file, which is made at his first log-in.
    public void SetAccountInfo(eLoginType loginType)
    {
        var user = Me;
        switch (loginType)
        {
            case TYPE_FACEBOOK: (user.Account, user.LoginType) = (Info_FacebookAccount?.ID ?? "", loginType); break;
            case TYPE_GOOGLE: (user.Account, user.LoginType) = (Info_GoogleAcccount?.ID ?? "", loginType); break;
            // An empty result means that no guest account exists yet; it is then made and loaded
            // again. The user is recorded as TYPE_DEVICE, not TYPE_GUEST. Types without a case
            // leave him unchanged.
            case TYPE_GUEST:
                if (GuestAccountData.LoadGuestAccountData() == "") GuestAccountData.CreateGeustAccountData();
                (user.Account, user.LoginType) = (GuestAccountData.LoadGuestAccountData(), TYPE_DEVICE);
                break;
        }
    }

    public void PlatformLogout(eLoginType t)
    {
        AndroidLog($"PlatformLogout: {t}");
        if (t == TYPE_FACEBOOK) _facebookPlugin.Logout();
        else if (t == TYPE_GOOGLE) _googlePlayPlugin.Logout();
    }

    // The next start asks anew who the player is, and for the terms.
    public void Logout()
    {
        AndroidLog("Logout");
        _googlePlayPlugin.Logout();
        _facebookPlugin.Logout();
        // The log-in type and the terms are forgotten before the restart is offered, so that the
        // next start finds them gone.
        SetLastLoginType(TYPE_LOGOUT);
        ClientFileManager.ForgetTerms();
        Boxes.Popup_Restart(Text(LoggedOutText));
    }

    public void Facebook_AppInvite() => AndroidLog("Facebook_AppInvite");

    static void ReadTimeZone()
    {
        var offset = Clock.UtcOffset;
        timeZoneID = "Seoul";
        // The format hh\:mm leaves out the sign of a negative TimeSpan, so it is put in front:
        // nine hours give "+09:00", minus three and a half "-03:30", and zero "00:00" without a
        // sign.
        timeZoneOffset = (offset < TimeSpan.Zero ? "-" : offset > TimeSpan.Zero ? "+" : "")
            + offset.ToString(@"hh\:mm", CultureInfo.InvariantCulture);
    }
}
