/*
 * Lets the player pick how many pieces of one item to sell, and shows the sum as he counts.
 * EnterPopUp loads the item named in Data; the buttons and the AutoCounter then change the number
 * through Choose, which keeps it in range and redraws the sum. The sale itself runs through errand
 * and ends in PopSale.TellSold.
 */
namespace Game;

// Sells so many pieces of an item.
public sealed class PopSaleCount : PopUpPage
{
    [Stored] public Sprite uiGround, uiIcon;
    [Stored] public Label uiName, uiDesc, uiCurrent, uiEachMoney, uiCount, uiTotalMoney;
    [Stored] public Button uiMinusBtn, uiPlusBtn, uiSaleBtn;

    string itemcode = "";
    long isn;
    int eachPrice, currentCount, useCount;
    readonly AutoCounter counter = new();
    readonly Errand errand = new(EPopUpMenu.POP_Stop);

    protected override void Created() => counter.Init(uiMinusBtn, uiPlusBtn, DelItem, AddItem, .5f, 15, 0, int.MaxValue);
    protected override void Tick() => counter.Update();

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    public override void EnterPopUp() => SetItem();

    public void SetItem()
    {
        isn = Data.iSailItemIsn;
        // Has to run before Choose, which limits the number by currentCount and multiplies it by
        // eachPrice.
        ItemSale();
        Choose(0);
    }

    // What is no item leaves the window empty.
    void ItemSale()
    {
        // For another type of sale held stays null, so no item is found and name, stock and price
        // are emptied.
        var held = Data.eSaleType == ESaleType.Item ? Me.GetItemFromIsn(isn) : null;
        var item = GameFactory.FindItem(held?.itemCode);
        (itemcode, currentCount, eachPrice) = item == null ? ("", 0, 0) : (item.itemcode, held!.use_cnt, item.resell_price);
        (uiName.Text, uiDesc.Text) = item == null ? ("", "") : (item.strRepresentName, item.strDescription);
        (uiGround.SpriteName, uiIcon.SpriteName) = item == null ? ("Cell_0", "") : (item.itemgradecolor, item.itemimage);
        (uiCurrent.Text, uiEachMoney.Text) = (currentCount.Written(), eachPrice.Written());
    }

    [Handler] public void AddItem() => Choose(useCount + 1);
    [Handler] public void DelItem() => Choose(useCount - 1);
    [Handler] public void MaxAddItem() => Choose(currentCount);

    void Choose(int count)
    {
        // Holding a button cannot leave the range: with 5 pieces a sixth press stays at 5, and
        // minus stops at 0.
        useCount = Math.Clamp(count, 0, currentCount);
        LinkDynamicInfo();
    }

    /// <summary>
    /// The sum is worked out as long, because 50,000 pieces at 50,000 each come to 2,500,000,000,
    /// more than an int holds.
    /// </summary>
    void LinkDynamicInfo()
    {
        (uiCount.Text, uiTotalMoney.Text) = (useCount.Written(), ((long)eachPrice * useCount).Written());
        uiSaleBtn.Enabled = useCount > 0;
    }

    [Handler]
    public void SaleBtnClick()
    {
        if (useCount == 0) return;
        errand.Start(done => Data.ItemSaleCount(itemcode, isn, useCount, done), ok => PopSale.TellSold(ok, nameof(PopSaleCount)));
    }
}
