namespace Game;

// An offer that shows itself, with a picture from the server: after a match, or at the shop's door.
public sealed class Pop_ConditionStore : PopUpPage
{
    [Stored] public SceneObject activeobj;
    [Stored] public Picture targettexture;
    [Stored] public Toggle toggleNextDay;
    [Stored] public Label uiName, uiAbout;
    [Stored] public Sprite uiGround, uiChest;
    [Stored] public BuyEventPriceOneButtonUI price;
    [Stored] public bool pixelPerfect = true;

    public int promotionIndex, promotionID;
    public string imageURL = "";        // of the picture that is shown or on its way

    stPromotionItem Offer => Data.promotionlist[promotionIndex];

    protected override void Created() => price.Init();
    protected override void Destroyed() => ShowPicture(null);

    public override void EnterPopUp(int errcode) => EnterPopUp(null, errcode);

    public override void EnterPopUp(ProcessAction? Func, int msgType)
    {
        ActionFunc = Func;
        Data.promotionIndex = promotionIndex = msgType;
        promotionID = Offer.view_type;
        toggleNextDay.Value = false;
        Promotions.SetNextDate(Offer.itemid, Offer.itemid, Offer.view_interval_time);

        activeobj.Active = true;
        var item = GameFactory.Find<ovItemInfo>(Offer.itemid);
        (uiName.Text, uiAbout.Text) = item == null ? (Offer.pName, "") : (item.strRepresentName, item.strDescription);
        if (item != null) (uiGround.SpriteName, uiChest.SpriteName) = (item.Ground(), item.itemimage);
        if (Data.GetStoreInfo(Offer.itemid, 1) is { } store) price.SetEvent(store);
        if (imageURL != Offer.image_url) Fetch(Offer.image_url);
    }

    // The download is not this window's task: closing would end it, and leave the link noted for good.
    void Fetch(string link)
    {
        ShowPicture(null);
        imageURL = Uri.TryCreate(link, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" ? link : "";
        if (imageURL != "") PopUps.Run(FBUtil.DownloadPicture(link, picture => Arrived(link, picture)));
    }

    void Arrived(string link, Texture? picture)
    {
        if (this == null || link != imageURL)
        {
            if (picture != null) picture.Destroy();
        }
        else if (picture == null) imageURL = "";
        else ShowPicture(picture);
    }

    void ShowPicture(Texture? picture)
    {
        if (targettexture.Texture is var old && old != null) old.Destroy();
        targettexture.Texture = picture;
        if (pixelPerfect) targettexture.FitSize();
    }

    [Handler]
    public void Click_Buy()
    {
        if (!Data.SetBuyItemId(Offer, Offer.itemid, 1)) return;
        Data.isBuyPromotion = true;
        Close();
        PopUps.PopUpClick(EPopUpMenu.POP_Buy);
    }

    public override void ClosePopUp()
    {
        Data.promotionID = -1;
        Close();
    }

    public void Close()
    {
        if (toggleNextDay.Value) Promotions.SetNextTomorrow(Offer.itemid, Offer.itemid);
        toggleNextDay.Value = false;
        CloseItself();
        CallAction();
    }

    [Handler] public void Toggle_NextDay() { }          // the toggle is read when the window closes
    [Handler] public void Click_CancleBoard() { }       // a click beside the window does not close it
}
