/*
 * Logs the player in at the social network through ISocialService and keeps his account and
 * friends. The plain Initialize must come first, since the log lines need its plugin manager; the
 * one with a callback then starts the service, and WaitForService polls until Begin can report
 * success. Login runs through TakeLogin, GetUserProfile and TakeProfile, and its stored callback
 * is answered at the end of that chain or by Fail. The account is filled in stages along the way.
 */
using static Game.eLoginType;

namespace Game;

// Accounts of the social network, and the player's friends there.
public sealed partial class FacebookPlugin : Presenter, IInitializer
{
    public sealed class FackbookAccount
    {
        public string ID = "", First_Name = "", Last_Name = "", Pic_URL = "", Token = "";
    }

    /// <summary>
    /// In seconds, like LookTerm: at a look each half second, WaitForService gives up after ten
    /// waits.
    /// </summary>
    public const float timeOut = 5;
    const float LookTerm = .5f;
    /// <summary>
    /// The fields asked for in ProfilePath are those FBUtil reads, so a new one needs a change in
    /// both. Hidden is the key under which OnHideGame stops the clock and lets it go again.
    /// </summary>
    const string ProfilePath = "/me?fields=id,first_name,last_name,picture,friends", Hidden = "social screen";

    static readonly string[] permissions = ["public_profile", "email", "user_friends"];

    // Tests put theirs in its place.
    public static ISocialService Service = new LocalSocialService();
    /// <summary>
    /// The field is there for its initializer, which registers the reset that puts a fresh local
    /// service back.
    /// </summary>
    static readonly bool reset = Statics.OnReset(() => Service = new LocalSocialService());

    /// <summary>
    /// One object for the whole life of the plugin: Logout empties it in place, so whoever holds it
    /// sees the blanks too.
    /// </summary>
    readonly FackbookAccount account = new();
    Delegate_PlatformInitialize? onCompleteInitialize;
    Delegate_PlatformLogin? onCompleteLogin;
    PluginManager _pluginManager;

    public Dictionary<string, string> profile = [];
    public List<stFacebookFriendInfo> Friends = [];      // as of the last log-in that asked for them

    public FackbookAccount? FacebookAccountInfo => GetAuthenticated() ? account : null;

    public void Initialize() => _pluginManager = Platform;

    public void Initialize(Delegate_PlatformInitialize callback)
    {
        onCompleteInitialize = callback;
        // Someone already logged in needs no new start of the service. Otherwise the waiting
        // begins only when the service calls back, and the time limit counts from there.
        if (GetAuthenticated()) Begin();
        else Service.Initialize(() => Run(WaitForService()), OnHideGame);
    }

    Steps WaitForService()
    {
        for (float waited = 0; !Service.Initialized;)
        {
            yield return Wait.Seconds(LookTerm);
            // The time is added after each wait: the tenth makes 5, which is no longer below
            // timeOut.
            if ((waited += LookTerm) < timeOut) continue;
            Log.Error("Facebook Initialize Time Out");
            onCompleteInitialize?.Invoke(TYPE_FACEBOOK, false, "Facebook Initialize Time Out");
            yield break;
        }
        Begin();
    }

    void Begin()
    {
        Service.Activate();
        onCompleteInitialize?.Invoke(TYPE_FACEBOOK, true, "");
    }

    // The network shows screens of its own above the game, which waits for them.
    public void OnHideGame(bool isGameShown) => Clock.SetScale(Hidden, isGameShown ? null : 0);

    public bool GetAuthenticated() => Service.LoggedIn;

    public void Login(Delegate_PlatformLogin onComplete)
    {
        // Kept because the answer comes later, from Fail or TakeProfile. It is not cleared after
        // that, so a GetUserProfile called on its own answers the last log-in's callback again.
        onCompleteLogin = onComplete;
        // Answers at once without asking for the profile, so names, picture and Friends stay as
        // they were.
        if (GetAuthenticated())
        {
            (account.ID, account.Token) = (Service.UserId, Service.Token);
            _pluginManager.AndroidLog("Facebook Already Login");
            onComplete(TYPE_FACEBOOK, true, "");
        }
        else Service.LogIn(permissions, TakeLogin);
    }

    // A player who changes his mind is answered without an error, and without a user.
    void TakeLogin(string error, string text)
    {
        if (error != "") Fail($"Facebook Login Error\nError Response:\n{error}");
        else if (text == "" || !GetAuthenticated()) Fail("Facebook Login Error\nNull Response\n");
        else
        {
            (account.ID, account.Token) = (Service.UserId, Service.Token);
            _pluginManager.AndroidLog($"Facebook Login Success {Service.AppId} {account.ID}");
            GetUserProfile();
        }
    }

    /// <summary>
    /// Ends the log-in from whichever step went wrong, so a step that calls it must not go on to
    /// report success.
    /// </summary>
    void Fail(string message)
    {
        Log.Error(message);
        onCompleteLogin?.Invoke(TYPE_FACEBOOK, false, message);
    }

    public void GetUserProfile()
    {
        if (GetAuthenticated()) Service.Graph(ProfilePath, TakeProfile);
        else Fail("GetFacebookFriends Failed\nPlease login\n");
    }

    void TakeProfile(string error, string text)
    {
        if (error != "" || text == "")
        {
            Fail("Callback_GetFacebookProfile Error\n" + (error != "" ? $"Error Message: {error}\n" : "Text is null\n"));
            return;
        }
        profile = FBUtil.DeserializeJSONProfile(text);
        (account.First_Name, account.Last_Name) = (profile["first_name"], profile["last_name"]);
        // An answer without a picture leaves the former address in place.
        if (FBUtil.DeserializeJSONPicture(text)["url"].Text is { Length: > 0 } picture) account.Pic_URL = picture;
        Friends = FBUtil.DeserializeJSONFriends(text);
        _pluginManager.AndroidLog($"Callback_GetFacebookProfile Success, {Friends.Count} friends");
        onCompleteLogin?.Invoke(TYPE_FACEBOOK, true, "");
    }

    public void Logout()
    {
        // The state is logged before LogOut changes it.
        _pluginManager.AndroidLog(GetAuthenticated() ? "Facebook Logout" : "Facebook Already Logout");
        if (GetAuthenticated()) Service.LogOut();
        // Clears the account even if the service had already logged out; profile and Friends keep
        // their contents.
        account.ID = account.First_Name = account.Last_Name = account.Pic_URL = account.Token = "";
    }

    /// <summary>
    /// The outcome goes only to the log; the caller hears nothing.
    /// </summary>
    public void AppRequest()
    {
        if (!GetAuthenticated()) Log.Error("Not Login Facebook");
        else Service.Invite("Come play with me!!", "Invite Sample IAB v3", (error, text) =>
            _pluginManager.AndroidLog(error != "" ? $"Facebook App Invite Error {error}" : $"Facebook App Invite Success {text}"));
    }
}
