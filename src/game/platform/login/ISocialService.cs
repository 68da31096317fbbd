namespace Game;

// A social network, as the client uses it. Answers come on the main thread; each has the text of an error, or the raw answer.
public interface ISocialService
{
    delegate void Answer(string error, string text);

    bool Initialized { get; }
    bool LoggedIn { get; }
    string AppId { get; }

    // Of the player who is logged in. The token is never to be logged.
    string UserId { get; }
    string Token { get; }

    // The second callback hears whether the game is shown: the network has screens of its own.
    void Initialize(Action onComplete, Action<bool> onHide);
    void Activate();
    void LogIn(string[] permissions, Answer onComplete);
    void LogOut();
    void Graph(string path, Answer onComplete);
    void Invite(string message, string title, Answer onComplete);
}
