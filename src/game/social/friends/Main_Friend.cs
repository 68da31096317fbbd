namespace Game;

// The page of friends.
public sealed partial class Main_Friend : LobbyPage
{
    public static Main_Friend? Instance => Only<Main_Friend>.Live;

    protected override void Created()
    {
        Only<Main_Friend>.Offer(this);
    }

    public void UpdateOnlineFriend() { }

    // Nothing follows the reward of an invitation.
    public void Click_KakaoInviteReward(int index) { }
}
