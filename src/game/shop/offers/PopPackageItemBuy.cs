/*
 * Fills the window for the package that waits to be bought, and leads on to its confirmation.
 * EnterPopUp reads the selected shop row, gathers the contents in PackData, draws them into the
 * slots, and then shows the currency and the price. A row must be selected before the window
 * opens, because EnterPopUp and BuyBtnClick both take it from Data and count on it.
 */
namespace Game;

// What lies in the package that the player is about to buy.
public sealed class PopPackageItemBuy : PopUpPage
{
    [Stored]
    public sealed class PackSlotItem
    {
        public Sprite uiImage, uiGrade;
        public Label uiCount, uiName;
    }

    public readonly record struct PackItem(string itemcode, int count);

    [Stored] public Grid itemGrid;
    [Stored] public SceneObject[] objItem = [];
    [Stored] public PackSlotItem[] PackSlot = [];
    [Stored] public SceneObject[] objMoneyIcon = [];        // by the kind of sale, from 1 on
    [Stored] public Label uiMoney;
    [Stored] Label heading;
    [Stored] Sprite uiGround, uiImage;                      // of the package itself

    public readonly List<PackItem> PackData = [];

    public override void EnterPopUp()
    {
        var row = Data.GetBuyItemShopInfo()!;
        var pack = GameFactory.FindItem(row.strItemCode);
        if (pack != null) heading.Text = pack.strRepresentName;
        (uiGround.SpriteName, uiImage.SpriteName) = (pack.Ground(), row.Picture());
        PackData.Clear();
        foreach (var item in ShopRows.Contents(row.strItemCode)) PackData.Add(new(item.itemcode, item.count));
        for (int i = 0; i < objItem.Length; i++)
        {
            // The slots are reused at each opening, so those past the end of PackData have to be
            // hidden again.
            objItem[i].Active = i < PackData.Count;
            if (i < PackData.Count) Draw(PackSlot[i], PackData[i]);
        }
        Spread();
        // iSellType counts from 1 and the icons from 0: type 2 lights objMoneyIcon[1].
        for (int i = 0; i < objMoneyIcon.Length; i++) objMoneyIcon[i].Active = i == row.iSellType - 1;
        uiMoney.Text = Price(row).Written();
    }

    // Few things are shown larger.
    void Spread()
    {
        const int Few = 4;
        const float Larger = 1.2f, Cell = 150, Room = 840;
        float scale = PackData.Count <= Few ? Larger : 1;
        foreach (var item in objItem) item.LocalScale = new(scale);
        // Cells narrow once the row would outgrow the room: 4 items get 150 * 1.2 = 180 each, 5
        // get 150, and 8 get 840 / 8 = 105.
        itemGrid.CellWidth = MathF.Min(Cell * scale, Room / Math.Max(PackData.Count, 1));
        itemGrid.Reposition();
    }

    static void Draw(PackSlotItem slot, PackItem item)
    {
        var info = GameFactory.FindItem(item.itemcode);
        // Ground is an extension method that accepts null and then answers Color_Gray, so it may
        // run before the null check.
        slot.uiGrade.SpriteName = info.Ground();
        if (info != null) ContentLine.Fill(info, item.count, slot.uiImage, slot.uiName, slot.uiCount);
    }

    // The discount is the server's.
    static int Price(ovShopInfo row) => (int)StoreEvents.Reduced(row.iSellPrice, row.Store()?.discount_rate ?? 0);

    [Handler]
    public void BuyBtnClick()
    {
        var row = Data.GetBuyItemShopInfo()!;
        if (Util.IsCanBuyItem(row.strItemCode, row.iItemCount)) PopUps.PopUpClick(EPopUpMenu.POP_Buy);
    }
}
