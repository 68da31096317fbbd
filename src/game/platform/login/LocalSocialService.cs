/*
 * Answers each request at once, inside the call itself, so FacebookPlugin can run its whole log-in
 * without a network. The state is just two flags, and a flag must be set before the callback that
 * depends on it.
 */
namespace Game;

// Stands in for the social network on a desktop computer: everybody has one account here, without friends.
public sealed class LocalSocialService : ISocialService
{
    public bool Initialized { get; private set; }
    public bool LoggedIn { get; private set; }
    public string AppId => "";
    public string UserId => LoggedIn ? "f-" + Device.Current.InstallationId : "";
    public string Token => "";

    public void Initialize(Action onComplete, Action<bool> onHide)
    {
        // Set before the callback, so that WaitForService finds the service ready at its first
        // look.
        Initialized = true;
        onComplete();
    }

    public void Activate() { }

    public void LogIn(string[] permissions, ISocialService.Answer onComplete)
    {
        // TakeLogin checks LoggedIn and refuses an empty text, hence the flag first and an empty
        // object as the answer.
        LoggedIn = true;
        onComplete("", "{}");
    }

    public void LogOut() => LoggedIn = false;
    /// <summary>
    /// No friends or picture in it: the plugin then keeps its former Pic_URL.
    /// </summary>
    public void Graph(string path, ISocialService.Answer onComplete) =>
        onComplete("", $$"""{"id":"{{UserId}}","first_name":"","last_name":""}""");
    public void Invite(string message, string title, ISocialService.Answer onComplete) => onComplete("", "{}");
}
