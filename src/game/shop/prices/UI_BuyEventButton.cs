/*
 * Draws the price buttons of an offer: a plain one, a reduced one and one for a film. Init has to
 * run before Setbutton, since it finds the objects that Setbutton shows. The reduced button
 * extends both methods of the base, while the film button replaces both and takes nothing from the
 * row.
 */
namespace Game;

// A button with a price and the emblem of its money; green where there is nothing to pay.
[Stored]
public class UI_BuyEventButton : ControlHelper
{
    const string Plain = "Button_Plain", Gain = "Button_Gain";

    /// <summary>
    /// Letter is matched with the row's selltype, Icon is the name looked up under objMoneyGroup.
    /// </summary>
    static readonly (string Letter, string Icon)[] moneys = [("G", "Gold_Icon"), ("J", "Gem_Icon"), ("F", "Honor_Icon")];

    [RunTime] public SceneObject? objButton;
    public Label? price;
    public SceneObject? objMoneyGroup;
    [RunTime] public SceneObject?[] money = [];
    [RunTime] public MarketBuyEventUI.eMarketBtStyle btnStyle;

    public override void Init()
    {
        (bUseLog, objButton, btnStyle) = (false, mainGO, MarketBuyEventUI.eMarketBtStyle.normal);
        // Keeps the order of moneys, because Setbutton pairs the two by index.
        money = Array.ConvertAll(moneys, kind => GetUIGameObject(objMoneyGroup, kind.Icon));
    }

    public virtual void Setbutton(stStoreInfo row)
    {
        // A row with "J" and price 30 shows the second emblem only; at price 0 all three are
        // hidden.
        for (int i = 0; i < money.Length; i++) money[i].Show(moneys[i].Letter == row.selltype && row.price > 0);
        price.Show(StoreEvents.PriceText(row.price));
        // Repaints only a button that is free now or still green from an earlier row. A priced
        // button with any other ground keeps its own sprite and colour.
        if (mainGO.Get<Sprite>() is Sprite ground && price != null && (row.price <= 0 || ground.SpriteName == Gain))
            (ground.SpriteName, price.Color) = row.price <= 0 ? (Gain, Theme.Night) : (Plain, Theme.Paper);
    }
}

// The old price struck out, the new one, and the rate.
[Stored]
public sealed class UI_BuyEventDiscountButton : UI_BuyEventButton
{
    public const float StrikeMargin = 6;

    public Label? uiNewPrice, uiDiscountNumberText, uiDiscountNumberInArrowText;
    public Sprite? uiOriginPriceLine;

    public override void Init()
    {
        base.Init();
        // Must follow base.Init, which sets the style to normal.
        btnStyle = MarketBuyEventUI.eMarketBtStyle.discount;
    }

    public override void Setbutton(stStoreInfo row)
    {
        base.Setbutton(row);
        uiNewPrice.Show(StoreEvents.PriceText(row.DiscountedPrice()));
        // Relies on base.Setbutton having written the old price, whose width it measures.
        if (uiOriginPriceLine != null && price != null) uiOriginPriceLine.Width = price.TextSize.X + StrikeMargin;
        uiDiscountNumberText.Show(Text(23005));
        uiDiscountNumberInArrowText.Show(row.discount_rate.ToString());
    }
}

// Paid for by watching a film.
[Stored]
public sealed class UI_BuyEventAdButton : UI_BuyEventButton
{
    public override void Init()
    {
        (bUseLog, objButton, btnStyle) = (false, mainGO, MarketBuyEventUI.eMarketBtStyle.ad);
        // Setbutton reads money[0] unchecked, so this array has to be made first.
        money = [GetUIGameObject(objMoneyGroup, "Ad_Icon")];
    }

    public override void Setbutton(stStoreInfo row)
    {
        money[0].Show(true);
        price.Show(Text(20011));
    }
}
