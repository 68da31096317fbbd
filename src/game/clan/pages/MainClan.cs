namespace Game;

// The lobby's page of clans. It shows the home of the player's clan or of one that he visits; without either, the list of clans.
public sealed class MainClan : LobbyPage
{
    const int NotLoadedText = 9048, AppliedText = 9037, NotJoinedText = 9038;

    public static readonly ClanInfo visitClan = new();       // whose page the player is looking at; without an id his own
    static readonly bool reset = Statics.OnReset(() => visitClan.CopyFrom(new()));

    [Stored] public MainClan_Page clanPage;
    [Stored] public MainClan_ListPage clanListPage;

    bool loading;

    public static MainClan? instance => Only<MainClan>.Live;

    protected override void Created() => Only<MainClan>.Offer(this);

    public override void EnterPage()
    {
        ClanUtil.BlindUI(false);
        base.EnterPage();
        pageOpen = true;
        visitClan.Init();
        clanPage.Object.Active = clanListPage.Object.Active = false;
        OnSend_MyClanInfo(false, false);
    }

    public override void ClosePage()
    {
        ClanUtil.CloseAllPopups();
        visitClan.Init();
        base.ClosePage();
    }

    [Handler]
    public void OnClick_Close()
    {
        ClanUtil.CloseAllPopups();
        if (Object.Active) Lobby.ChangePrevPage();
    }

    public void OnSend_MyClanInfo(bool bFirstJoin, bool bBroadcast) =>
        ClanUtil.NewErrand().Start(_OnSend_MyClanInfo(bFirstJoin, bBroadcast));

    Steps _OnSend_MyClanInfo(bool bFirstJoin, bool bBroadcast)
    {
        while (loading) yield return Wait.Frame;        // one at a time fills the record
        loading = true;
        bool named = false, loaded = false, lost = false;
        yield return Wait.For(Protocols.GetMyClanName(ok => (named, lost) = (ok, !ok && ClanUtil.HadNoAnswer)));
        if (named) yield return Wait.For(Protocols.GetMyClanInfo(ok => loaded = ok));
        loading = false;

        if (loaded && bFirstJoin && bBroadcast)
            NetUtil.OnSend_WY_CLAN_UPDATE_REQ(Me.USN, Me.NickName, CLAN_UPDATE_TYPE.CUT_JOIN, eClanJoinType.Free);
        if (!Object.Active) yield break;
        if (lost || named && !loaded)
        {
            Refuse(NotLoadedText);
            OnClick_Close();
        }
        else RefreshUI();
    }

    public void RefreshUI()
    {
        bool home = ClanUtil.HasClan() || visitClan.IsValid();
        ShowHome(home);
        if (home) clanPage.Init();
        else clanListPage.Init();
    }

    public void RefreshUI_Simple()
    {
        if (Object.Active && clanPage.Object.Active && !loading) clanPage.RefreshUI();
    }

    void ShowHome(bool home) => (clanPage.Object.Active, clanListPage.Object.Active) = (home, !home);

    public void OnVisitClan(ClanInfo clanInfo)
    {
        visitClan.CopyFrom(clanInfo);
        RefreshUI();
    }

    public void OnEndVisit()
    {
        visitClan.Init();
        ShowHome(false);
    }

    // An open clan takes the player at once. Any other has to think about it, and is not offered to him meanwhile.
    public static Steps AskToJoin(ClanInfo clan) => Protocols.ClanJoinReq(clan.clid, ok =>
    {
        string name = ClanUtil.Highlight(clan.clanName);
        if (!ok)
        {
            ClanUtil.SayRefusal(NotJoinedText, name);
            return;
        }
        clan.joinType = ClanUtil.LastReply.GetValue<int>("join_type", 0);
        if (clan.joinType == (int)eClanJoinType.Free && instance != null) instance.OnJoinClan(true);
        if (clan.joinType != (int)eClanJoinType.Approval) return;
        Say(Text(AppliedText, name));
        if (MainClan_ListPage.instance != null) MainClan_ListPage.instance.Remove(clan.clid);
    });

    // The view that is there stays until the clan has been read: the home has nothing to show before.
    public void OnJoinClan(bool bBroadcast)
    {
        ClanUtil.CloseAllPopups();
        visitClan.Init();
        OnSend_MyClanInfo(true, bBroadcast);
    }

    public void OnRecv_Chat(string nickname, string message) => clanPage.OnRecv_Chat(nickname, message);
    public void OnRecv_SystemMessage(string message) => clanPage.OnRecv_SystemMessage(message);
    public void ClearChattingMessage() => clanPage.ClearChattingMessage();
}
