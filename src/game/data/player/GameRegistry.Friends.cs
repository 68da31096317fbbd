namespace Game;

public sealed partial class GameRegistry
{
    // The friend hired for the next match.
    public bool IsEmployFriend { get; set; }
    public long EmployFriend_isn { get; set; }
    public long EmployFriend_NoneSkinMaster_isn { get; set; }
    // Lends his character when the friend wears a skin.
    public LobbyPlayer EmployFriend_lPlayer_NoneSkinMaster { get; set; } = new("Nick", NoNetId);
    public long[] EmployFriendEquipWeaponISN { get; set; } = new long[2];
    public WeaponInven[] EmployFriendWeaponInven { get; set; } = [new(), new()];
    public string EmployFriend_nickName { get; set; } = "";
    public long EmployFriend_Usn { get; set; }
    public string? EmployCharacterCode { get; set; }

    public eErrorCode errCode_Friend { get; set; } = eErrorCode.SUCCESS;        // of the last request about friends
    public string guestNick { get; set; } = "";
    public string prevGuestNick { get; set; } = "";
    public bool isRetainGuest { get; set; }
    public readonly List<stFriendInfo> hireList = [];
    public readonly List<long> convertUSN = [];
    public readonly Dictionary<FriendTab, List<long>> addFriendList = [];       // those who raise the mark for new friends
    public bool bIsAddFriend { get; set; }
    readonly HashSet<long> seenRequests = [];
    public FriendTab selectTab { get; set; } = FriendTab.None;                  // of the friend whom the player visits
    public int selectIndex { get; set; }

    public void ClearAddFriend(FriendTab tab)
    {
        if (tab == FriendTab.None)
        {
            foreach (var list in addFriendList.Values) list.Clear();
            addFriendList.Clear();
        }
        else if (addFriendList.TryGetValue(tab, out var list)) list.Clear();
        else addFriendList[tab] = [];
    }

    // Whoever waits for an answer raises the mark, until the player has seen the list with his request.
    public void MarkRequests(List<stFriendInfo> waiting)
    {
        seenRequests.RemoveWhere(usn => !waiting.Exists(friend => friend.usn == usn));
        ClearAddFriend(FriendTab.AnswerList);
        foreach (var friend in waiting)
            if (!seenRequests.Contains(friend.usn)) addFriendList[FriendTab.AnswerList].Add(friend.usn);
        bIsAddFriend = IsAlarmNewFriend(FriendTab.AnswerList);
    }

    public void SeeRequests(List<stFriendInfo> waiting)
    {
        seenRequests.UnionWith(waiting.ConvertAll(friend => friend.usn));
        MarkRequests(waiting);
    }

    public bool IsAlarmNewFriend(FriendTab tab) => addFriendList.TryGetValue(tab, out var list) && list.Count > 0;

    public void SelectHireFriendState(eFriendHireState state, int index) => SelectHireFriendState(hireList, state, index);

    // Marks who can be hired at once and who must rest; one may then get another state.
    public static void SelectHireFriendState(List<stFriendInfo> friends, eFriendHireState state, int index)
    {
        var now = ServerNow;
        foreach (var friend in friends) friend.hireState = friend.hire_datetime <= now ? eFriendHireState.Normal : eFriendHireState.Timer;
        if (index >= 0 && index < friends.Count) friends[index].hireState = state;
    }
}
