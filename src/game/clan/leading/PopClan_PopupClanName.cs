namespace Game;

// A new name for the clan would take a coupon. Nothing hands one out, so the window only points to the shop.
public sealed class PopClan_PopupClanName : ClanPopUp
{
    const int ShopTab = 4;

    [Stored] public SceneObject uiSubInfo1, uiSubInfo2;
    [Stored] public TextField input;
    [Stored] public Label count;

    public static PopClan_PopupClanName? instance => Only<PopClan_PopupClanName>.Live;

    public int CouponCount { get; set; }

    protected override void Created() => Only<PopClan_PopupClanName>.Offer(this);

    public override void EnterPopUp()
    {
        InitUI();
        RefreshUI();
    }

    public void InitUI() => CouponCount = 0;

    public void RefreshUI()
    {
        (uiSubInfo1.Active, uiSubInfo2.Active) = (CouponCount > 0, CouponCount < 1);
        count.Text = CouponCount.ToString();
    }

    [Handler]
    public void OnClick_GotoShopOK()
    {
        ClosePopUp();
        if (MainClan.instance != null) MainClan.instance.ClosePage();
        Lobby.ChangeQueuePage(ELobbyPage.Market, ShopTab);
    }

    [Handler] public void OnClick_CheckName() { }
    [Handler] public void OnClick_ChangeOK() { }
}
