namespace Game;

// Gold or jewels that come on top of a purchase.
public sealed class BuyEventBonusUI : BuyEventBaseUI
{
    [Stored] public Label? uiBonusNumText;

    public override void SetEvent(stStoreInfo row)
    {
        evtStyle = eMarketEventStyle.Bonus;
        SetEventMark(row);
    }

    public override void SetEventMark(stStoreInfo row)
    {
        uiBonusNumText.Show(row.MarkText(eMarketEventStyle.Bonus));
        base.SetEventMark(row);
    }
}
