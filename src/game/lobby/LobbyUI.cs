namespace Game;

// The lobby's shell: its pages and marks.
public sealed partial class LobbyUI : Component
{
    static LobbyUI? live;
    static readonly bool reset = Statics.OnReset(() => live = null);

    // None outside the lobby.
    public static LobbyUI? instance => live == null ? null : live;

    [Stored] public SceneObject? objNewMailMark;

    public bool isFriendPage { get; set; }      // the lobby shows a friend's things

    protected override void Created() => live = this;

    public void ChangeTargetPage(ELobbyPage pageEnum, int gateWay) { }

    // Shows the player's data anew in the top bar.
    public void MatchingUserInfo() { }
}
