namespace Game;

// The lobby's shell: its pages and marks.
public sealed partial class LobbyUI : Component
{
    public static LobbyUI? instance { get; private set; }
    static readonly bool reset = Statics.OnReset(() => instance = null);

    [Stored] public SceneObject? objNewMailMark;

    public bool isFriendPage { get; set; }      // the lobby shows a friend's things

    // Shows the player's data anew in the top bar.
    public void MatchingUserInfo() { }
}
