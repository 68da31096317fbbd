namespace Game;

public static partial class UIUtil
{
    static readonly FriendTab[] acquaintances = [FriendTab.AllFriendList, FriendTab.RequestList, FriendTab.AnswerList];

    static bool Holds(Dictionary<FriendTab, List<stFriendInfo>> friends, FriendTab tab, long usn) =>
        friends.TryGetValue(tab, out var list) && list.Exists(friend => friend.usn == usn);

    // Whether somebody is a friend; with the flags also when a request to him, or from him, waits.
    public static bool IsFriendStateForUser(long usn, bool bRequest, bool bAnswer) => GameRegistry.Current?.User.friendData is { } friends
        && (Holds(friends, FriendTab.AllFriendList, usn) || bRequest && Holds(friends, FriendTab.RequestList, usn)
            || bAnswer && Holds(friends, FriendTab.AnswerList, usn));

    public static bool IsExistFriendData(Dictionary<FriendTab, List<stFriendInfo>> friends, long usn) =>
        Array.Exists(acquaintances, tab => Holds(friends, tab, usn));

    // Notes from which list the player whom one visits comes; false when none names him.
    public static bool SetVisitData(Dictionary<FriendTab, List<stFriendInfo>> friends, long usn)
    {
        var registry = Registry;
        foreach (var tab in acquaintances)
        {
            int index = friends.TryGetValue(tab, out var list) ? list.FindIndex(friend => friend.usn == usn) : -1;
            if (index < 0) continue;
            (registry.selectTab, registry.selectIndex) = (tab, index);
            return true;
        }
        (registry.selectTab, registry.selectIndex) = (FriendTab.None, -1);
        return false;
    }
}
