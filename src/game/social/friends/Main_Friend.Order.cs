/*
 * Orders the lists through their indices. Redraw first has _UpdateFriendData set every order back
 * to 0, 1, 2 and so on, then Sorting rearranges the current tab's indices by its drop-down. The
 * reset has to follow any change in fdata, or an index could point past the end or at another
 * player.
 */
namespace Game;

// In which order the lists are shown. Records never move: an order is a list of their places.
public sealed partial class Main_Friend
{
    public enum EFriendSort { Rank = 1, NickName = 2, Recently = 3 }

    const int FirstOrderText = 7121;        // the three follow each other

    public readonly Dictionary<FriendTab, List<int>> dataIdx = [];

    public void _UpdateFriendData()
    {
        foreach (var (tab, list) in fdata)
        {
            if (!dataIdx.TryGetValue(tab, out var order)) dataIdx[tab] = order = [];
            order.Clear();
            for (int i = 0; i < list.Count; i++) order.Add(i);
        }
    }

    [Handler]
    public void ChangeOrder()
    {
        // During a read nothing is drawn here; the reply redraws the page and so picks up the new
        // choice.
        if (!isReporting && now != null) UpdatePage();
    }

    // Without a choice the order is the server's.
    void Sorting(FriendCategory category)
    {
        Comparison<stFriendInfo>? compare = category.Order switch
        {
            EFriendSort.Rank => _LevelSorting,
            EFriendSort.NickName => _NickSorting,
            EFriendSort.Recently => _LastConnectSorting,
            _ => null,
        };
        var list = fdata[category.tab];
        // Only the tab's own list is sorted, so what a search has found keeps the order it came
        // in.
        if (compare != null) dataIdx[category.tab].Sort((a, b) => compare(list[a], list[b]));
    }

    static int _LevelSorting(stFriendInfo a, stFriendInfo b)
    {
        // The higher rank comes first: ranks 3 and 5 give 5 - 3 = 2, which puts b before a.
        int ranks = RankOf(b) - RankOf(a);
        return ranks != 0 ? ranks : _NickSorting(b, a);

        static int RankOf(stFriendInfo friend) => UIUtil.GetCurrRankIndex(QZManager.GetLevelFromExp(EExpType.User, friend.exp));
    }

    static int _NickSorting(stFriendInfo a, stFriendInfo b) => string.Compare(a.nick, b.nick, StringComparison.CurrentCultureIgnoreCase);

    /// <summary>
    /// The swapped sides sort downwards, and true counts above false: those on line come first,
    /// then the latest login.
    /// </summary>
    static int _LastConnectSorting(stFriendInfo a, stFriendInfo b) =>
        (b.isOnline, b.last_login_date).CompareTo((a.isOnline, a.last_login_date));
}
