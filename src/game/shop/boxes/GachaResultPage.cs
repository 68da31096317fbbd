/*
 * Takes a drawn box from closed to seen. Init fills the slots and hands them to BoxOpening, which
 * calls Reveal once the box has burst; Reveal shows the shelf and starts FX, and Tick waits for FX
 * to end before ShowEnd brings the buttons. Derived pages supply the slots and the price, and may
 * choose other buttons.
 */
namespace Game;

// Opens a box and reveals what was drawn. The buttons come when all has been seen.
public abstract class GachaResultPage : PopUpPage
{
    const int ItemsText = 526, CartridgesText = 24023;

    [Stored] public Label uiTitle, uiMoney;
    [Stored] public SceneObject[] objMoneyIcon = [];        // by the kind of sale, counted from 1
    [Stored] public SceneObject objBtnGroup;
    [Stored] public SceneObject objShelf;                   // the slots, hidden while the box is closed
    [Stored] public BoxOpening opening;
    [Stored] public FxControl FX;

    public bool bIsCartridge, bCheckFx;
    protected int box;

    protected abstract GachaSlot[] Slots { get; }
    protected virtual SceneObject Buttons => objBtnGroup;

    public override void EnterPopUp()
    {
        // Must be set before Init, since the price and the choice of buttons depend on it.
        box = Data.GetBuyItemId();
        bIsCartridge = RandomBox.HoldsCartridges(box);
        objBtnGroup.Active = objShelf.Active = false;
        Init();
    }

    public void Init()
    {
        SetRetryBtn();
        // Stops an opening that still runs, so that it cannot call Reveal over the new things.
        StopReveal();
        uiTitle.Text = Text(bIsCartridge ? CartridgesText : ItemsText);
        foreach (var slot in Slots) slot.Clear();
        if (Data.GetGachaItemInfo(0) == null)
        {
            Buttons.Active = true;      // the back key does not close this window
            return;
        }
        FX.Init();
        // Ends at the first index without a drawn thing; slots after it stay cleared. Only a
        // weapon returns stars above 0 and gets an interrupt.
        for (int i = 0; i < Slots.Length && Data.GetGachaItemInfo(i) is { } drawn; i++)
            if (bIsCartridge) Slots[i].ShowCartridge(drawn);
            else if (Slots[i].ShowItem(drawn) is > 0 and var stars) FX.SetInterrupt(i, drawn.itemCode, true, stars);
        opening.Play(GameFactory.Find<ovItemInfo>(box) is var item && item != null ? item.itemimage : "",
            Slots, Reveal);
        bCheckFx = true;
    }

    void Reveal()
    {
        objShelf.Active = true;
        FX.Play();
    }

    void StopReveal()
    {
        bCheckFx = false;
        opening.Reset();
        FX.Reset();
    }

    protected override void Tick()
    {
        // Dropping the flag below lets ShowEnd run once for each reveal.
        if (!bCheckFx || !FX.bEndFx || PopUps.IsShow(EPopUpMenu.POP_GetWeapon)) return;
        bCheckFx = false;
        ShowEnd();
    }

    protected virtual void ShowEnd() => Buttons.Active = true;

    public void SetRetryBtn()
    {
        // A free box shows its paid twin's price: 5505 looks up 5501.
        var row = QZManager.GetShopInfo(RandomBox.Paid(box));
        objMoneyIcon.ShowOnly(row == null ? -1 : row.iSellType - 1);
        uiMoney.Text = row == null ? "" : PriceOf(row).Written();
    }

    protected abstract int PriceOf(ovShopInfo row);

    [Handler]
    public void RetryBtnClick()
    {
        ClosePopUp();
        if (MainMarket.instance != null) MainMarket.instance.OfferAgain(box);
    }

    public override void ClosePopUp()
    {
        StopReveal();
        CloseItself();
    }
}
