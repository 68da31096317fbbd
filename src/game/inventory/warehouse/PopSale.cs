/*
 * Shows one thing for sale with its name, picture and price, and sells it when the player agrees.
 * Open leaves type and serial in Data and opens the window, and EnterPopUp reads them back, so
 * Data has to be set first. SaleBtnClick sends the sale through errand, and its answer ends in
 * TellSold, which PopSaleCount uses as well.
 */
namespace Game;

// Asks before one weapon or item is sold, and says what it brings. A cartridge is shown, too, but nobody buys it.
public sealed class PopSale : PopUpPage
{
    public const int NotSoldText = 147, SoldText = 148;

    [Stored] public Sprite uiGround, uiImage;
    [Stored] public Label uiName, uiMoney;

    string itemcode = "";
    long isn;
    readonly Errand errand = new(EPopUpMenu.POP_Stop);

    public static void Open(ESaleType type, long isn, EPopUpMenu window = EPopUpMenu.POP_Sale)
    {
        (Data.eSaleType, Data.iSailItemIsn) = (type, isn);
        PopUps.PopUpClick(window);
    }

    // Whatever led to the sale closes with it.
    public static void TellSold(bool ok, string window)
    {
        if (ok)
        {
            // Only a sale that went through changes what the player has, so only then are the
            // user's data and the page brought up to date.
            Lobby.MatchingUserInfo();
            Lobby.UpdatePage();
        }
        else Log.Write(window + ".SaleBtnClick() 실패");
        PopUps.AllClosePopup();
        Say(ok, SoldText, NotSoldText);
    }

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    public override void EnterPopUp() => SetItem();

    public void SetItem()
    {
        isn = Data.iSailItemIsn;
        switch (Data.eSaleType)
        {
            case ESaleType.Weapon: WeaponSale(); break;
            case ESaleType.Item: ItemSale(); break;
            case ESaleType.Cartridge: CartridgeSale(); break;
        }
    }

    void WeaponSale() => Show(Me.GetWeaponItemCodeFromIsn(isn), QZManager.GetWeaponSpec(isn, 0).weaponName, Belongings.SalePrice(isn));

    void ItemSale()
    {
        var item = GameFactory.FindItem(Me.GetItemFromIsn(isn)?.itemCode);
        if (item != null) Show(item.itemcode, item.strRepresentName, item.resell_price);
    }

    void CartridgeSale()
    {
        var owned = Me.GetCartridgeFromIsn(isn);
        // The key puts set, grade and level side by side: set 12, grade 3, level 2 give 1232. A
        // cartridge without a record is shown at price 0.
        var record = GameFactory.Find<ovCartridgeTableInfo>(owned.cset_no * 100 + owned.cgrade * 10 + owned.clevel);
        string name = QZManager.GetCartridgeName(owned.cset_no, owned.cgrade, owned.clevel);
        Show(owned.itemcode, name, record == null ? 0 : record.ReSalePrice);
    }

    void Show(string code, string name, int price)
    {
        (itemcode, uiName.Text, uiMoney.Text) = (code, name, price.Written());
        var item = GameFactory.FindItem(code);
        (uiGround.SpriteName, uiImage.SpriteName) = item == null ? ("Cell_0", "") : (item.itemgradecolor, item.itemimage);
    }

    /// <summary>
    /// A serial that belongs to no weapon comes back with isn 0, so an item passes without the test
    /// that is meant for weapons.
    /// </summary>
    public bool _Check_Process() => Me.GetWeaponFromIsn(isn).isn == 0 || Util.Check_ImpossibleChangeWeapon(Me, true, [isn]);

    [Handler]
    public void SaleBtnClick()
    {
        // A cartridge gets the refusal at once, and nothing is sent.
        if (Data.eSaleType is not (ESaleType.Weapon or ESaleType.Item)) TellSold(false, nameof(PopSale));
        else if (_Check_Process()) errand.Start(done => Data.ItemSale(itemcode, isn, done), ok => TellSold(ok, nameof(PopSale)));
    }
}
