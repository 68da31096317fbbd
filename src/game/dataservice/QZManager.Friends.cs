namespace Game;

// The player's friends.
public sealed partial class QZManager
{
    // The platforms have nothing to tell here; the log-in asks all the same.
    public Steps GetPlatformFriendInfo(OnWebNetworkComplete onComplete)
    {
        onComplete(true);
        yield break;
    }
}
