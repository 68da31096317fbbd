/*
 * Lists the clan's members, sorted by column and searchable by nickname. Opening or refreshing
 * starts an errand that empties the static clanMemberList, has it read again, then sorts and draws
 * it. Pressing a column sorts the same list in place without asking the server. A search draws a
 * list of one and leaves clanMemberList alone, so the next sort or refresh brings everybody back.
 */
namespace Game;

// The members of the player's clan.
public sealed class PopClan_MemberInfo : ClanPopUp
{
    /// <summary>
    /// The values are the column indices of uiTopbarInfo, so their order must match that of the
    /// columns.
    /// </summary>
    public enum eSortBy { Rank, Nickname, Position, Week_AidPoint, Season_AidPoint, Contact, Count }

    const int NoNameText = 5064, NobodyText = 9010;

    public static readonly List<ClanMemberInfo> clanMemberList = [];
    static readonly bool reset = Statics.OnReset(clanMemberList.Clear);

    [Stored] public SortColumns uiTopbarInfo;
    [Stored] public Listing list;
    [Stored] public TextField search;
    [Stored] public Label count;

    public static PopClan_MemberInfo? instance => Only<PopClan_MemberInfo>.Live;

    public eSortBy CurrentSortType => (eSortBy)uiTopbarInfo.Current;

    protected override void Created() => Only<PopClan_MemberInfo>.Offer(this);

    public override void EnterPopUp()
    {
        InitUI();
        OnSend_MemberList();
    }

    /// <summary>
    /// Each opening starts sorted by post, whatever column was chosen before.
    /// </summary>
    public void InitUI() => uiTopbarInfo.Reset((int)eSortBy.Position);

    [Handler] public void OnClick_Refresh() => OnSend_MemberList();

    public void OnSend_MemberList() => errand.Start(_OnSend_MemberList());

    Steps _OnSend_MemberList()
    {
        bool whole = false;
        clanMemberList.Clear();
        RefreshUI_ClanMemberList(clanMemberList);
        // Hidden again after drawing the emptied list, so that the notice doesn't appear while the
        // members are being read.
        list.empty.Active = false;
        yield return Wait.For(Protocols.ReadClanMembers(Clan.clid, ok => whole = ok));
        list.empty.Active = !whole;
        // After a failed read the notice stays, and nothing is sorted or counted.
        if (!whole) yield break;
        SortList(CurrentSortType);
        RefreshUI();
    }

    public void RefreshUI()
    {
        RefreshUI_PageInfo();
        RefreshUI_ClanMemberList(clanMemberList);
    }

    /// <summary>
    /// Clears the search field too, since the full list is drawn along with it.
    /// </summary>
    public void RefreshUI_PageInfo() => (count.Text, search.Text) = (ClanUtil.GetMemberCountString(clanMemberList.Count), "");

    public void RefreshUI_ClanMemberList(List<ClanMemberInfo> cmList) =>
        list.Show(cmList, (ClanMemberInfoItem cell, ClanMemberInfo member) => cell.SetItem(member));

    [Handler]
    public void OnClick_SortMember(int index)
    {
        // A press that the columns don't accept leaves the order as it is.
        if (!uiTopbarInfo.Press(index)) return;
        SortList(CurrentSortType);
        RefreshUI_ClanMemberList(clanMemberList);
    }

    public void SortList(eSortBy sortBy)
    {
        // The nickname decides between members whose main key is equal, for instance two of the
        // same level. For the nickname column there is no number to compare, so key is null and
        // the name sorts alone.
        var name = uiTopbarInfo.Alphabet<ClanMemberInfo>(eSortBy.Nickname, member => member.nickname);
        Func<ClanMemberInfo, long>? key = sortBy switch
        {
            eSortBy.Rank => member => member.level,
            eSortBy.Position => member => RankOf((eClanPosition)member.position),
            eSortBy.Week_AidPoint => member => member.week_AidPoint,
            eSortBy.Season_AidPoint => member => member.season_AidPoint,
            eSortBy.Contact => member => member.visitDate.Ticks,
            _ => null,
        };
        SortColumns.Sort(clanMemberList, key == null ? [name] : [uiTopbarInfo.Largest(sortBy, key), name]);
    }

    // The master, officers 1 to 3, everybody else: the numbers of the posts have another order.
    static int RankOf(eClanPosition post) => post switch
    {
        eClanPosition.Master => (int)eClanPosition.Count,
        >= eClanPosition.Admin1 and <= eClanPosition.Admin3 => eClanPosition.Count - post,
        eClanPosition.Admin => 1,
        _ => 0,
    };

    // Shows the one alone, until the list is drawn again.
    [Handler]
    public void OnClick_SearchMember()
    {
        if (search.Text == "") Refuse(NoNameText);
        else if (clanMemberList.Find(member => member.nickname == search.Text) is { } found) RefreshUI_ClanMemberList([found]);
        else
        {
            // The list stays as it was drawn; only the field is emptied for another try.
            Refuse(NobodyText);
            search.Text = "";
        }
    }

    public void RemoveMemberInfo(long target_usn)
    {
        // A hidden window needs no update, because opening it reads the members again. Redrawing
        // only when someone was removed avoids clearing the search for nothing.
        if (Object.Active && clanMemberList.RemoveAll(member => member.usn == target_usn) > 0) RefreshUI();
    }
}
