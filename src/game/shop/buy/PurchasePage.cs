namespace Game;

// What the windows that ask before a purchase share: the thing, its price, and the way to more money.
public abstract class PurchasePage : PopUpPage
{
    const int InMailText = 24047, FreeText = 404, JewelsLack = 4, GoldLacks = 5;        // the last two are questions of PopMessageStep

    [Stored] public Sprite uiGround, uiImage, uiMoneyIcon;
    [Stored] public Label uiName, uiAmount, uiAbout, uiMoney, uiIconName, uiPurse;
    [Stored] public Sprite uiPaysIcon;          // these two stand on the button that pays
    [Stored] public Label uiPays;

    public bool bBuyClick;      // one purchase for each opening
    public int sellType;
    public float price;

    protected void ShowThing(int itemId, string name, string amount)
    {
        var item = GameFactory.Find<ovItemInfo>(itemId);
        (uiGround.SpriteName, uiName.Text, uiAmount.Text) = (item.Ground(), name, amount);
        (uiImage.SpriteName, uiAbout.Text) = item == null ? ("", "") : (item.itemimage, item.strDescription);
        if (item != null && WaitsInMail(item)) uiAbout.Text += "\n" + UIUtil.BBColor(Text(InMailText), GLOBAL.UI.BB_HIGHLIGHT);
    }

    // A soldier or mercenary whom he need not pay for.
    static bool WaitsInMail(ovItemInfo item)
    {
        if (item.itemcode is not [_, _, ..] || item.itemcode[..2] is not (Belongings.Soldiers or Belongings.Mercenaries)) return false;
        foreach (var mail in Me.MailDatas.Values)
            if (mail.give_itemid == item.iFactoryIndex) return true;
        return false;
    }

    protected void ShowPrice(int money, float amount)
    {
        (sellType, price) = (money, amount);
        bool free = price <= 0;
        uiMoney.Text = free ? Text(FreeText) : price.Written("#,##0.##");
        uiMoney.Color = Money.CanPay(money, price) ? Theme.Paper : Theme.Ember;
        (uiMoneyIcon.SpriteName, uiIconName.Text) = free ? ("", "") : (Money.Emblem(money), Money.Name(money));
        (uiPaysIcon.SpriteName, uiPays.Text) = (uiMoneyIcon.SpriteName, free ? "" : uiMoney.Text);
        uiPurse.Text = free ? "" : Purse((long)price);
    }

    string Purse(long price)
    {
        string held = Text(24022, Money.Held(sellType).Written());
        if (!Money.CanPay(sellType, price)) return held;
        string warning = Money.Warning(sellType, price);
        return $"{held} · {Money.LeftAfter(sellType, price)}" + (warning == "" ? "" : "\n" + UIUtil.BBColor(warning, GLOBAL.UI.BB_HIGHLIGHT));
    }

    // Asks whether he wants to get more; false for a money that the shop does not have.
    protected bool OfferMoreMoney(ProcessAction go)
    {
        if (sellType is not (Money.Gold or Money.Jewels)) return false;
        PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, go, sellType == Money.Gold ? GoldLacks : JewelsLack);
        return true;
    }

    // The offer is no longer what the window shows.
    protected void RefuseEnded()
    {
        ClosePopUp();
        Refuse(ShopRows.EndedText);
        Lobby.UpdatePage();
    }

    protected static void GoToTreasury()
    {
        PopUps.AllClosePopup();
        Lobby.Click_Gold();
    }

    protected static void RefreshLobby()
    {
        Lobby.MatchingUserInfo();
        Lobby.UpdatePage();
    }

    [Handler] public abstract void BuyBtnClick();

    public override void ClosePopUp() => CloseItself();
}
