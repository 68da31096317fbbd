namespace Game;

// The page of friends.
public sealed partial class Main_Friend : LobbyPage
{
    static Main_Friend? first;
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static Main_Friend? Instance => first == null ? null : first;

    protected override void Created()
    {
        if (first == null) first = this;
    }

    public void UpdateOnlineFriend() { }

    // Nothing follows the reward of an invitation.
    public void Click_KakaoInviteReward(int index) { }
}
