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

    const string NoGrade = "Color_Gray";

    [Stored] public Grid itemGrid;
    [Stored] public SceneObject[] objItem = [];
    [Stored] public PackSlotItem[] PackSlot = [];
    [Stored] public SceneObject[] objMoneyIcon = [];        // by the kind of sale, from 1 on
    [Stored] public Label uiMoney;

    public readonly List<PackItem> PackData = [];

    public override void EnterPopUp()
    {
        var row = Data.GetBuyItemShopInfo()!;
        PackData.Clear();
        var package = GameFactory.First<ovItemPackageInfo>(info => info.itemcode == row.strItemCode);
        foreach (var item in package == null ? [] : package.PackageData) PackData.Add(new(item.itemcode, item.count));
        for (int i = 0; i < objItem.Length; i++)
        {
            objItem[i].Active = i < PackData.Count;
            if (i < PackData.Count) Draw(PackSlot[i], PackData[i]);
        }
        itemGrid.Reposition();
        for (int i = 0; i < objMoneyIcon.Length; i++) objMoneyIcon[i].Active = i == row.iSellType - 1;
        uiMoney.Text = Price(row).ToString("N0");
    }

    static void Draw(PackSlotItem slot, PackItem item)
    {
        var info = GameFactory.FindItem(item.itemcode);
        slot.uiCount.Text = item.count.ToString("N0");
        slot.uiName.Text = info == null ? "" : info.strRepresentName;
        slot.uiImage.SpriteName = info == null ? "" : info.itemimage;
        slot.uiGrade.SpriteName = info == null || info.itemgradecolor == "" ? NoGrade : info.itemgradecolor;
    }

    // The discount is the server's.
    static int Price(ovShopInfo row)
    {
        int discount = Data.GetStoreInfo(row.strItemCode, row.iItemCount)?.discount_rate ?? 0;
        return (int)(row.iSellPrice + row.iSellPrice * (discount * -.01f));
    }

    [Handler]
    public void BuyBtnClick()
    {
        var row = Data.GetBuyItemShopInfo()!;
        if (Util.IsCanBuyItem(row.strItemCode, row.iItemCount)) PopUps.PopUpClick(EPopUpMenu.POP_Buy);
    }
}
