/*
 * Lists the friends who can be invited and lets the player load the list again. Init and the
 * refresh button both go through Load, which runs on the parent page, so Init has to come first. A
 * press raises isProcessingNetwork and moves onReflashTime three seconds on, the callback of Load
 * lowers the flag and redraws, and Tick keeps the button in step with both.
 */
using System.Linq;

namespace Game;

// The friends who can be invited into the party.
public sealed class Multi_FriendInviteTab : Component
{
    // Whose marks of invitation go, besides an account's number.
    public const long Everybody = 0, Nobody = -1;

    public const float nextReflashsecond = 3;

    [Stored] public Listing objFriendView;
    [Stored] public Button uiReflash_Bt;

    public MultiBase parent;
    public DateTime onReflashTime;          // the next refresh is allowed from then on
    public bool isProcessingNetwork;

    bool CanRefresh => Clock.Local >= onReflashTime && !isProcessingNetwork;

    public void Init(MultiBase p)
    {
        (parent, isProcessingNetwork, onReflashTime) = (p, false, Clock.Local);
        CheckReflashUI();
        RefreshFriendList();
        Load();
    }

    void Load() => parent.Run(Data.FriendList(FriendTab.Normal, _ =>
    {
        isProcessingNetwork = false;
        if (this == null) return;
        Data.UpdateOnlineFriend();
        RefreshFriendList();
    }));

    protected override void Tick() => CheckReflashUI();

    public void CheckReflashUI() => uiReflash_Bt.Enabled = CanRefresh;

    [Handler]
    public void OnClick_RefreshFriendList()
    {
        if (!CanRefresh) return;
        (onReflashTime, isProcessingNetwork) = (Clock.Local.AddSeconds(nextReflashsecond), true);
        Load();
    }

    /// <summary>
    /// A friend who is offline still counts if kakao_f is set, and party members are left out.
    /// Without a stored list the result is empty, not null.
    /// </summary>
    public List<stFriendInfo> GetInvitableFriendList() => Me.friendData.GetValueOrDefault(FriendTab.AllFriendList, [])
        .FindAll(friend => (friend.isOnline || friend.kakao_f) && Registry.PartyInviteInfo.GetPartyMember(friend.usn) == null);

    /// <summary>
    /// Everybody removes all marks, and an account's number removes its own. Nobody matches no mark
    /// as long as no account has the number -1, so a plain redraw keeps them.
    /// </summary>
    public void InitFriendInviteState(List<stFriendInfo> friendList, long usn) =>
        Registry.PartyInviteInfo.Invited.RemoveAll(invited => usn == Everybody || invited == usn);

    public void RefreshFriendList() => RefreshUI_FriendList(Nobody);

    public void RefreshUI_FriendList(long usn)
    {
        var friends = GetInvitableFriendList();
        InitFriendInviteState(friends, usn);
        // The tuple compares from left to right: an online friend of level 3 stands above an
        // offline one of level 40. Level, experience and then the nickname settle the rest.
        var rows = friends.OrderByDescending(friend => (friend.isOnline, friend.level, friend.exp)).ThenBy(friend => friend.nick).ToList();
        objFriendView.Show(rows, (FriendItem_Invite cell, stFriendInfo friend) =>
        {
            cell.Init();
            cell.SetItem(friend);
        });
    }
}
