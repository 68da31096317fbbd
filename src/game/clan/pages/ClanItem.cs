/*
 * Draws one clan as a row of the list and handles its buttons. MainClan_ListPage calls SetItem
 * with a clan and the tab it belongs to, which decides between the join and the withdraw button.
 * Visits and join requests are handed to MainClan; withdrawing is done here and removes the clan
 * from the list page on success.
 */
namespace Game;

// A clan in the list: the player can visit it, and ask to join it or take his request back.
public sealed class ClanItem : Component
{
    const int WithdrawnText = 9039, NotWithdrawnText = 9040;

    [Stored] public ClanView view;
    [Stored] public Label uiJoinInfo, uiLimit;
    [Stored] public SceneObject names, joinCancel_Bt;
    [Stored] public ButtonFaces joinReq_Bt;
    [Stored] Sprite uiJoin;
    [Stored] Label uiJoinWord;
    [Stored] float nickname_Y;      // where the names stand above an introduction

    public ClanInfo data = new();

    readonly Errand errand = ClanUtil.NewErrand();

    // `isNext`: what a newcomer does best on this page is to join this one.
    public void SetItem(ClanInfo? info, bool bJoinList, bool isNext = false)
    {
        if (info == null) return;
        // Must come before the calls of Term, which reads data. It is the list's own object, so a
        // joinType that MainClan.AskToJoin writes into it is seen here too.
        data = info;
        view.Show(info, info.season_AidPoint);
        // Wraps whatever the label holds, so it must follow view.Show; repeated on its own it
        // would turn (12) into ((12)).
        view.uiMemberCount.Text = $"({view.uiMemberCount.Text})";
        uiJoinInfo.Text = Term(ClanUtil.GetJoinTypeString(info.joinType));
        uiLimit.Text = Term(ClanUtil.GetJoinRankNameString(info.joinRank));
        (joinReq_Bt.Object.Active, joinCancel_Bt.Active) = (!bJoinList, bJoinList);
        (uiJoin.SpriteName, uiJoinWord.Color) = isNext ? ("Button_Go", Theme.Umber) : ("Button_Plain", Theme.Paper);
        // Without an introduction the names move to height 0, as no text stands below them.
        names.LocalPosition = names.LocalPosition with { Y = info.introduction == "" ? 0 : nickname_Y };
        RefreshUI();
    }

    /// <summary>
    /// The conditions are highlighted only for clans that decide on each request.
    /// </summary>
    string Term(string text) => data.joinType == (int)eClanJoinType.Approval ? ClanUtil.Highlight(text) : text;

    /// <summary>
    /// Can be called by itself when only the player's right to join may have changed.
    /// </summary>
    public void RefreshUI() => joinReq_Bt.On = ClanUtil.CheckEnableJoin(data.joinRank, data.joinType);

    [Handler]
    public void OnClick_Visit()
    {
        if (MainClan.instance != null) MainClan.instance.OnVisitClan(data);
    }

    [Handler] public void OnClick_JoinReq() => OnSend_ClanJoinReq();
    [Handler] public void OnClick_JoinCancel() => OnSend_ClanJoinCancel();

    public void OnSend_ClanJoinReq() => errand.Start(MainClan.AskToJoin(data));
    public void OnSend_ClanJoinCancel() => errand.Start(Withdraw(data));

    /// <summary>
    /// Takes the clan as a parameter, so the answer still concerns the right one if SetItem has
    /// given this row another clan meanwhile.
    /// </summary>
    static Steps Withdraw(ClanInfo clan) => Protocols.ClanJoinCancel(clan.clid, ok =>
    {
        Say(ok, Text(WithdrawnText, ClanUtil.Highlight(clan.clanName)), NotWithdrawnText);
        if (ok && MainClan_ListPage.instance != null) MainClan_ListPage.instance.Remove(clan.clid);
    });
}
