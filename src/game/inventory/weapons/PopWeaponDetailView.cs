/*
 * Shows one weapon in a window, with the buttons that its place allows. The static Open methods
 * write the weapon and its place into shared Lobby fields and then ask for the window; EnterPopUp
 * reads them from there, so they have to be set before the click. It hides all the buttons first,
 * and then the owned or the shop branch turns on what applies. A shop weapon's storeinfo is kept,
 * and both buying and the film go through ChooseOffer, which needs it.
 */
namespace Game;

// All about one weapon, and what can be done with it where it was found: sell it, equip it, buy it, or borrow it for a film.
public sealed class PopWeaponDetailView : PopUpPage
{
    public const int Owned = 0, Unowned = 1, InShop = 2;                // LobbyUI.iPlaceType
    public const int FromPage = 0, FromList = 1, FromSlot = 2;          // LobbyUI.iPlaceView
    const int TopLevel = 5, InUseText = 7069;
    /// <summary>
    /// How far to the side the window stands when it was opened from a slot; otherwise its X is 0.
    /// </summary>
    const float OverSlots = 360;

    [Stored] public WeaponView WeaponSlot;
    [Stored] public SceneObject objEquip, objDispatch;
    [Stored] public Label uiEquipSlot;
    [Stored] public Button objSellBtn, objDirectEquipBtn, objAdBtn, objDisabledAdBtn;
    [Stored] public BuyEventPriceOneButtonUI price;
    [Stored] public Label[] AdRemainCount = [];     // films left, and how many a day
    [Stored] public Label uiRemainAdTimer;
    [Stored] public SceneObject objDone;            // closes, where there is nothing else to do
    [Stored] public Button objBoxes;                // leads to the boxes, of which alone some weapons come

    public long weaponIsn;
    public string weaponCode = "";
    public bool bIsEquip;
    bool isInHand;          // he has put the other one away for it
    stStoreInfo? storeinfo;
    ovShopInfo? shopInfo;
    DateTime nextTimer;

    /// <summary>
    /// EnterPopUp hides, locks and counts the buttons through this list. One left out of it would
    /// keep its state from the last opening.
    /// </summary>
    Button[] Buttons => [objSellBtn, objDirectEquipBtn, objAdBtn, objDisabledAdBtn, objBoxes, price.Object.Get<Button>()!];

    // An empty slot has nothing to show.
    public static void OpenOwned(long isn, string itemcode, int from)
    {
        if (itemcode == "") return;
        (Lobby.iViewWeaponIsn, Lobby.strViewWeaponCode, Lobby.iPlaceView, Lobby.iPlaceType) = (isn, itemcode, from, Owned);
        PopUps.PopUpClick(EPopUpMenu.POP_WeaponDetailView);
    }

    public static void OpenUnowned(string itemcode) => OpenAnyones(itemcode, Unowned);

    // He can buy it there, or reads where it is won.
    public static void OpenOffer(string itemcode) => OpenAnyones(itemcode, InShop);

    /// <summary>
    /// Leaves Lobby.iViewWeaponIsn as it was: for a place other than Owned, EnterPopUp goes by the
    /// code alone.
    /// </summary>
    static void OpenAnyones(string itemcode, int place)
    {
        (Lobby.strViewWeaponCode, Lobby.iPlaceView, Lobby.iPlaceType) = (itemcode, FromList, place);
        PopUps.PopUpClick(EPopUpMenu.POP_WeaponDetailView);
    }

    protected override void Created() => bPopUpOpen = true;

    public void SetShopInfo(ovShopInfo info) => shopInfo = info;

    public override void EnterPopUp()
    {
        weaponCode = Lobby.strViewWeaponCode;
        Object.LocalPosition = Object.LocalPosition with { X = Lobby.iPlaceView == FromSlot ? OverSlots : 0 };
        price.Init();
        // The branches below only ever turn buttons on, so whatever the last weapon showed must go
        // first.
        foreach (var button in Buttons) button.Object.Active = false;
        objEquip.Active = objDispatch.Active = bIsEquip = false;

        // Without an isn there is no experience to go by, so a weapon that is not owned is shown
        // at level 1 and at TopLevel, 5.
        if (Lobby.iPlaceType == Owned) ShowOwned();
        else WeaponSlot.Show(QZManager.GetWeaponSpecForExLevel(weaponCode, 1), QZManager.GetWeaponSpecForExLevel(weaponCode, TopLevel));
        // A shop weapon has already been drawn by the else above; this only adds what can be done
        // about it.
        if (Lobby.iPlaceType == InShop) ShowOffer();

        // Must follow the branches, which decide what is visible. A locked button stays visible
        // but cannot be pressed, and so still keeps objDone away. A weapon opened from its slot
        // has no button at all, and there objDone appears.
        bool locked = WeaponSlot.ShowLock(ItemLock.ByEither(weaponCode));
        foreach (var button in Buttons) button.Enabled = !locked;
        objDone.Active = !Array.Exists(Buttons, button => button.Object.Active);
        // The countdown needs a buying record, and besides that either a weapon with limited time
        // or one of the two film buttons.
        uiRemainAdTimer.Object.Active = Registry.GetBuyingInfo(Util.GetFactoryIndexFromItemCode(weaponCode)) != null
            && (WeaponSlot.Weapon.isLimitedTime || objAdBtn.Object.Active || objDisabledAdBtn.Object.Active);
    }

    // Who stands beside the window holds what it is about.
    void PutInHand()
    {
        var figure = Lobby.GetLobbyCharacter;
        // Goes on only for the weapon in slot B, opened from its slot and not on a friend's page.
        // For slot A the answer is 1, and the figure is left alone.
        if (Lobby.iPlaceView != FromSlot || Lobby.isFriendPage || figure == null || GetEquippedWeaponSlot(weaponIsn) != 2) return;
        figure.AttachWeapon(weaponCode);
        isInHand = true;
    }

    protected override void Deactivated()
    {
        // Undoes PutInHand, and only if it really changed the figure. The lobby may already be
        // gone when the window goes.
        if (isInHand && LobbyUI.instance is var lobby && lobby != null) lobby.ArmFigure();
        isInHand = false;
    }

    void ShowOwned()
    {
        weaponIsn = Lobby.iViewWeaponIsn;
        WeaponSlot.Show(QZManager.GetWeaponSpec(weaponIsn, 0));
        SetEquipInfo();
        SetPlaceInfo();
        PutInHand();
    }

    /// <summary>
    /// Must run before SetPlaceInfo, which reads bIsEquip and objDispatch as they are left here.
    /// </summary>
    void SetEquipInfo()
    {
        int slot = GetEquippedWeaponSlot(weaponIsn);
        objEquip.Active = bIsEquip = slot != 0;
        // GetEquippedWeaponSlot also answers 1 when another character has the weapon, so that is
        // asked first; otherwise it would be announced as slot A.
        uiEquipSlot.Text = Belongings.IsWithAnother(weaponIsn) ? Text(InUseText) : Text(23023, slot == 1 ? "A" : "B");
        // Being equipped goes before being away, so the two marks are not shown together.
        objDispatch.Active = !bIsEquip && Belongings.IsWeaponAway(weaponIsn);
    }

    void SetPlaceInfo()
    {
        // Selling and equipping are offered only in the list, and only for a weapon that is
        // neither equipped nor away.
        if (Lobby.iPlaceView != FromList || bIsEquip || objDispatch.Active) return;
        objSellBtn.Object.Active = Belongings.MaySellAlone(weaponIsn);
        objDirectEquipBtn.Object.Active = true;
    }

    void ShowOffer()
    {
        shopInfo = QZManager.GetShopInfo(Util.GetFactoryIndexFromItemCode(weaponCode));
        storeinfo = shopInfo == null ? null : shopInfo.Store();     // a lent weapon is sold by its hours, not by the piece
        // No store entry means that the weapon cannot be bought here, so the way to the boxes is
        // shown in place of a price.
        objBoxes.Object.Active = storeinfo == null;
        if (storeinfo == null || shopInfo == null) return;
        if (!shopInfo.isAdItem)
        {
            price.SetEvent(storeinfo);
            price.Object.Active = true;
            return;
        }
        (AdRemainCount[0].Text, AdRemainCount[1].Text) = (Me.ad_weapon_coupon.ToString(), storeinfo.day_buy_limit.ToString());
        // For this kind of offer the film needs both a nonzero IsAdWeapon and a coupon. With
        // IsAdWeapon at 1 and no coupons left, the disabled button is shown. Offers of another
        // kind do not rest.
        bool rests = shopInfo.iSellNulber == BuyEventPriceUI.AdWeapon && (Me.IsAdWeapon() == 0 || Me.ad_weapon_coupon <= 0);
        (rests ? objDisabledAdBtn : objAdBtn).Object.Active = true;
    }

    // 1 for slot A, also of another character; 2 for slot B; 0 for none.
    public int GetEquippedWeaponSlot(long isn) =>
        Belongings.IsWithAnother(isn) || Belongings.Master?.a_isn == isn ? 1 : Belongings.Master?.b_isn == isn ? 2 : 0;

    protected override void Tick()
    {
        // Writes the countdown about twice a second and not on each tick, and not at all while its
        // label is hidden.
        if (!uiRemainAdTimer.Object.Active || Clock.Local < nextTimer) return;
        nextTimer = Clock.Local.AddSeconds(.5);
        uiRemainAdTimer.Text = Me.GetAdWeaponCountDown();
    }

    [Handler]
    public void ChangeInvenPage()
    {
        ClosePopUp();
        if (MainWarehouse.instance != null) MainWarehouse.instance.StayWeaponView();
        Lobby.ChangeQueuePage(ELobbyPage.MainWeaponDisassemble, LobbyUI.INVALID_GATEWAY);
    }

    /// <summary>
    /// The next window learns the weapon from Lobby.iViewWeaponIsn, which OpenOwned has set; it
    /// must not be changed in between.
    /// </summary>
    [Handler]
    public void ChangeWeaponDirectBtnClick()
    {
        ClosePopUp();
        PopUps.PopUpClick(EPopUpMenu.POP_WeaponDirectChange);
    }

    [Handler] public void WeaponSaleBtnClick() => PopSale.Open(ESaleType.Weapon, weaponIsn);

    [Handler]
    public void WeaponBuyBtnClick()
    {
        if (ChooseOffer()) Lobby.PopupBtnClick(EPopUpMenu.POP_Buy);
    }

    [Handler]
    public void Click_Boxes()
    {
        PopUps.AllClosePopup();
        Lobby.ChangeQueuePage(ELobbyPage.Market, MainMarket.Supplies);
    }

    [Handler]
    public void WeaponAdBtnClick()
    {
        // The offer has to be noted as the waiting purchase before the film starts.
        if (ChooseOffer()) Core.Presenter.Get<Ad_RewardVideo>()!.ShowVideoAd();
    }

    /// <summary>
    /// Tells the two reasons for resting apart: if IsAdWeapon is not 0, the coupons have run out;
    /// if it is 0, the text carries the countdown.
    /// </summary>
    [Handler] public void Ad_Disabled_BtnClick() => Refuse(Me.IsAdWeapon() != 0 ? Text(20112) : Text(20113, Me.GetAdWeaponCountDown()));

    // Makes the weapon the purchase that waits, and closes; a refusal is told by the shop.
    bool ChooseOffer()
    {
        // Looks the offer up by the store entry's item and effect. With no entry, no offer or a
        // refusal by IsCanBuyItem, nothing is noted, the window stays open and the caller must
        // stop.
        var offer = storeinfo == null ? null : Data.GetShopInfo(storeinfo.itemid, storeinfo.effect);
        if (offer == null || !Util.IsCanBuyItem(offer.strItemCode, storeinfo!.effect)) return false;
        Data.SetBuyItemId(offer, Util.GetFactoryIndexFromItemCode(offer.strItemCode), offer.iItemCount);
        ClosePopUp();
        return true;
    }
}
