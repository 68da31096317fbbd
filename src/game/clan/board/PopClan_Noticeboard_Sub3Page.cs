/*
 * Lists the applicants and lets the player sort them. ClanBoardTab.Load empties the shared list,
 * runs the two requests below and redraws; sorting changes the shared list itself, so a redraw has
 * to follow it. An applicant who has been answered is taken out locally, without a new request.
 */
namespace Game;

// Who asks to join.
public sealed class PopClan_Noticeboard_Sub3Page : ClanBoardTab
{
    /// <summary>
    /// The values double as column indexes of uiTopbarInfo, so their order has to match the
    /// columns.
    /// </summary>
    public enum eSortBy { Rank, Nickname, JoinReqTime, Count }

    public static readonly List<ClanMemberInfo> joinReqList = [];
    static readonly bool reset = Statics.OnReset(joinReqList.Clear);

    [Stored] public SortColumns uiTopbarInfo;
    [Stored] public Label joinUserCount;

    public static PopClan_Noticeboard_Sub3Page? instance => Only<PopClan_Noticeboard_Sub3Page>.Live;

    public eSortBy CurrentSortType => (eSortBy)uiTopbarInfo.Current;

    protected override System.Collections.IList Rows => joinReqList;

    protected override void Created() => Only<PopClan_Noticeboard_Sub3Page>.Offer(this);

    public override void Init() => uiTopbarInfo.Reset((int)eSortBy.Nickname);
    public override void RefreshUI() => RefreshUI_JoinList(joinReqList);

    public void RefreshUI_JoinList(List<ClanMemberInfo> applicants)
    {
        // The count is of all applicants in joinReqList, even when another list is passed for
        // display.
        joinUserCount.Text = joinReqList.Count.ToString();
        list.Show(applicants, (ClanBoard_JoinReqItem cell, ClanMemberInfo applicant) => cell.SetItem(applicant));
    }

    public void OnSend_JoinlistReq() => OnClick_Tab();

    protected override Steps Request()
    {
        yield return Wait.For(Protocols.GetClanJoinlistReq(_ => { }));
        // Starts only after the first request has ended. The sort runs on success alone, and Load
        // redraws in either case.
        yield return Wait.For(Protocols.GetClanJoinlistReqEx(ok =>
        {
            if (ok) SortList(CurrentSortType);
        }));
    }

    // He has had his answer.
    public void Remove(long usn)
    {
        // A hidden tab is left alone, as it reloads when shown; without a match there is no
        // redraw.
        if (Object.ActiveInTree && joinReqList.RemoveAll(applicant => applicant.usn == usn) > 0) RefreshUI();
    }

    [Handler]
    public void OnClick_SortMember(int index)
    {
        if (!uiTopbarInfo.Press(index)) return;
        SortList(CurrentSortType);
        RefreshUI();
    }

    public void SortList(eSortBy sortBy)
    {
        // The nickname settles ties: two applicants of the same level are ordered by name. For the
        // nickname column it is the only key.
        var name = uiTopbarInfo.Alphabet<ClanMemberInfo>(eSortBy.Nickname, applicant => applicant.nickname);
        SortColumns.Sort(joinReqList, sortBy switch
        {
            eSortBy.Rank => [uiTopbarInfo.Largest<ClanMemberInfo>(sortBy, applicant => applicant.level), name],
            eSortBy.JoinReqTime => [uiTopbarInfo.Smallest<ClanMemberInfo>(sortBy, applicant => applicant.joinDate.Ticks), name],
            _ => [name],
        });
    }
}
