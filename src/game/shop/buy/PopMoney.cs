/*
 * Shows the shop's stamina, gold and jewel offers in lists that share one index with the toggles
 * and part types. Each opening fills all the lists from the item table, then SelectSlot turns on
 * the toggle of the current type.
 */
namespace Game;

// The offers of stamina, gold and jewels, one list at a time.
public sealed class PopMoney : PopUpPage
{
    static readonly string[] partTypes = ["M", "G", "J"];       // of the items in each list

    public static PopMoney? instance => Only<PopMoney>.Live;

    // By EMoneyType.
    [Stored] public CellList[] objGrid = [];
    [Stored] public Toggle[] uiSlotToggle = [];

    public EMoneyType eCurrentMoneyType = EMoneyType.None;

    protected override void Created()
    {
        Only<PopMoney>.Offer(this);
        foreach (var list in objGrid) list.Init();
    }

    public override void EnterPopUp(string type)
    {
        // Another string keeps the type chosen before, so the page opens on that list again.
        if (type is "Stamina" or "Gold" or "Jewel") eCurrentMoneyType = Enum.Parse<EMoneyType>(type);
        var items = new List<ovItemInfo>();
        Tables.GetFactoryItems(items);
        for (int i = 0; i < objGrid.Length; i++)
        {
            var offers = items.FindAll(item => item.issell && item.itemtype == "F" && item.part_type == partTypes[i]);
            objGrid[i].Fill(grid => offers.ForEach(grid.AddMoneyShopItem));
        }
        SelectSlot(eCurrentMoneyType);
    }

    public void SelectSlot(EMoneyType type)
    {
        // While the loop runs, the old toggle may go off before the new one is on, so none must be
        // allowed until it ends.
        SetRadioBtnControl(true);
        for (int i = 0; i < uiSlotToggle.Length; i++) uiSlotToggle[i].Value = i == (int)type;
        SetRadioBtnControl(false);
    }

    // Whether all three may be off.
    public void SetRadioBtnControl(bool value)
    {
        foreach (var toggle in uiSlotToggle) toggle.AllowNone = value;
    }
}
