/*
 * Shows the purchase chosen at Data, a shop row or a promotion, and makes it on a click. Both
 * kinds end in Show, which keeps the code, the pair of item and count, and the price. BuyItem
 * compares these with what Data says at that moment, then checks the money and starts the request.
 * Finish closes the window and presents the goods before it calls the action given on entry.
 */
using System.Numerics;

namespace Game;

// Asks before the purchase that waits at the data service, and makes it.
public sealed class PopBuy : PurchasePage
{
    const int BuyText = 221, BoughtText = 116, NothingChosenText = 7041, PointsLackText = 7050, CannotPayText = 7051, FailedText = 7052;
    const int BuffStartsAtOnce = 9;     // a question of PopMessageStep
    const string Package = "FT";

    const float LineHeight = 48;                            // of the list of a package's contents, which has two columns

    [Stored] public GunComparison guns;                     // beside a gun's price
    [Stored] public SceneObject objContents;                // of a package, above the buttons
    [Stored] public SceneObject[] objButtons = [];
    [Stored] public ContentLine[] uiContentLines = [];

    readonly Errand errand = new();

    public string itemcode = "";        // its letters choose the request
    (int Item, int Count) shown;
    /// <summary>
    /// The height MakeRoom has already added to the window. It outlives a closing, so it must
    /// change together with the sprite's height.
    /// </summary>
    float room;                         // for the contents

    public override void EnterPopUp() => EnterPopUp((ProcessAction?)null);

    public override void EnterPopUp(ProcessAction? Func)
    {
        (ActionFunc, bBuyClick) = (Func, false);
        if (Data.isBuyPromotion) SetPromotionItem();
        else SetItem();
    }

    public void SetItem()
    {
        var row = Data.GetBuyItemShopInfo();
        if (row == null) Show("", (0, 0), "", "");
        else Show(row.strItemCode, (row.ItemId(), row.iItemCount), row.strDescription, row.Amount());
    }

    public void SetPromotionItem()
    {
        // A promotion carries the bare code "FT", which is enough for Request and Present to treat
        // it as a package.
        if (Data.GetBuyItemInfo() is { } offer) Show(Package, (offer.iItemIndex, offer.iItemCount), offer.itemName, "");
        else Show("", (0, 0), "", "");
    }

    void Show(string code, (int Item, int Count) offer, string name, string amount)
    {
        (itemcode, shown) = (code, offer);
        ShowThing(offer.Item, name, amount);
        var store = Data.GetStoreInfo(offer.Item, offer.Count);
        ShowPrice(UIUtil.SellTypeToInt(store?.selltype), store == null ? 0 : StoreEvents.Reduced(store.price, store.discount_rate));
        // Without a store record the price was passed as 0, so the text is blanked lest the thing
        // look free. IsAsShown refuses the purchase while the record is missing.
        if (store == null) uiMoney.Text = "";
        guns.Show(QZManager.GetWeaponSpecForExLevel(code, 1), window: this);
        ListContents(code);
    }

    void ListContents(string code)
    {
        var contents = code.StartsWith(Package) ? ShopRows.Contents(code) : [];
        objContents.Active = contents.Length > 0;
        // Adding 1 before the whole-number division rounds up to full rows: 5 contents take 3
        // rows, 144 high. Contents beyond the lines at hand are not listed.
        MakeRoom((Math.Min(contents.Length, uiContentLines.Length) + 1) / 2 * LineHeight);
        for (int i = 0; i < uiContentLines.Length; i++)
        {
            uiContentLines[i].Object.Active = i < contents.Length;
            if (i < contents.Length) uiContentLines[i].Show(contents[i].itemcode, contents[i].count);
        }
    }

    // The window grows, its buttons go down, and all else goes up.
    void MakeRoom(float height)
    {
        // Only the difference from the last opening counts. Going from 6 contents to 2 takes the
        // room from 144 to 48, so half is -48 and the window shrinks by 96.
        float half = (height - room) / 2;
        room = height;
        Object.Get<Sprite>()!.Height += 2 * half;
        foreach (var part in Object.Children) part.LocalPosition += new Vector3(0, Array.IndexOf(objButtons, part) < 0 ? half : -half, 0);
    }

    public override void BuyBtnClick()
    {
        if (!Util.IsBuffItem(itemcode))
        {
            _BuyBtnClick();
            return;
        }
        // A buff needs a second yes: the question gets _BuyBtnClick as its action, and bBuyClick
        // stays unset until that runs. The topic is filled in after the question is open; for an
        // unknown item it is left out.
        PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, _BuyBtnClick, BuffStartsAtOnce);
        var item = GameFactory.FindItem(itemcode);
        if (item == null) return;
        PopMessageStep.About(Topic.Of(item) with
        {
            Heading = Text(BuyText),
            Name = uiAmount.Text == "" ? item.strRepresentName : $"{item.strRepresentName} · {uiAmount.Text}",
            Price = (uiPaysIcon.SpriteName, uiPays.Text),
        });
    }

    public void _BuyBtnClick()
    {
        if (bBuyClick) return;
        bBuyClick = true;
        BuyItem();
    }

    public void BuyItem()
    {
        // The choice is read once and handed on to Request and Finish, so that the checks, the
        // request and the count speak of the same purchase.
        if (Data.GetBuyItemInfo() is not { } choice) Refuse(NothingChosenText);
        else if (!IsAsShown(choice)) RefuseEnded();
        else if (!Money.CanPay(sellType, price))
        {
            // This window closes before more money is offered; the refusal follows only when
            // OfferMoreMoney returns false.
            ClosePopUp();
            if (!OfferMoreMoney(sellType == Money.Gold ? MoveBuyGoldPopup : MoveBuyJewelPopup))
                Refuse(sellType == Money.Points ? PointsLackText : CannotPayText);
        }
        else errand.Start(done => Request(choice, done), ok => Finish(choice, ok));
    }

    // He pays for nothing but what he sees, and no more than he sees: a sale may have ended meanwhile.
    bool IsAsShown(stBuyInfo choice) =>
        shown == (choice.iItemIndex, choice.iItemCount) && shown == (Data.GetBuyItemId(), Data.GetBuyItemCnt())
        && Data.GetStoreInfo(shown.Item, shown.Count) is { } store && StoreEvents.Reduced(store.price, store.discount_rate) <= price;

    Steps Request(stBuyInfo choice, QZManager.OnWebNetworkComplete done)
    {
        Log.Write("FindstBuyInfo = " + choice.itemName);
        // The code needs at least two letters here, for the range throws on a shorter one. What is
        // neither a mercenary nor a package goes out as a plain item.
        return itemcode[..2] switch
        {
            Belongings.Mercenaries => Data.RequestBuyMercenary(done),
            Package => Data.Buy_Package(choice.iItemIndex, choice.iItemCount, done),
            _ => Data.RequestBuyItem(done),
        };
    }

    void Finish(stBuyInfo choice, bool ok)
    {
        // Comes before ClosePopUp, which clears the promotion flag.
        if (ok) Check_PromotionShop();
        ClosePopUp();
        if (!ok)
        {
            Refuse(FailedText);
            Log.Write("PopBuy.BuyBtnClick() 실패");
            return;
        }
        RefreshLobby();
        Util.PlaySound(Cue.Purchase, UISound.Trigger.Custom);
        Analytics.Count("shop_item_info", "Name", choice.itemName);
        // Works after the closing because itemcode and shown keep their values until the next
        // Show.
        Present();
        EndBuy();
    }

    void Present()
    {
        if (itemcode[..2] != Package) Pop_SingleGetWnd.PresentOne(BoughtText, itemcode, shown.Count);
        else
        {
            // The length of the list serves as the next index, so reading ends at the first one
            // without a thing.
            var things = new List<(string, int)>();
            while (Data.GetPackageItemInfo(things.Count) is { } thing) things.Add((thing.itemCode, thing.use_cnt));
            Pop_SingleGetWnd.Present(BoughtText, [.. things]);
        }
    }

    public void EndBuy() => CallAction();
    public void Check_PromotionShop() => Data.CloseOffer();
    public void MoveBuyGoldPopup() => GoToTreasury();
    public void MoveBuyJewelPopup() => GoToTreasury();

    public override void ClosePopUp()
    {
        // Without this the next opening would take the promotion's way even for a plain shop row.
        Data.isBuyPromotion = false;
        base.ClosePopUp();
    }
}
