/*
 * Shows the bonus that comes with an offer; the jewel emblem wins whenever add_jewel is not zero,
 * even if gold is added too.
 */
namespace Game;

// Gold or jewels that come on top of a purchase.
public sealed class BuyEventBonusUI : BuyEventBaseUI
{
    [Stored] public Label uiBonusNumText;
    [Stored] public Sprite uiBonusMoney;

    public override void SetEvent(stStoreInfo row)
    {
        // Set before SetEventMark, because the base compares evtStyle with the row's top style.
        evtStyle = eMarketEventStyle.Bonus;
        SetEventMark(row);
    }

    public override void SetEventMark(stStoreInfo row)
    {
        uiBonusNumText.Show(row.MarkText(eMarketEventStyle.Bonus));
        uiBonusMoney.Show(Money.Emblem(row.add_jewel != 0 ? Money.Jewels : Money.Gold));
        base.SetEventMark(row);
    }
}
