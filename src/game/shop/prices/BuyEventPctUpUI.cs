namespace Game;

// The mark of better chances. No row of the store makes it active.
public sealed class BuyEventPctUpUI : BuyEventBaseUI
{
    public override void Init() => (evtStyle, isActiveEvent) = (eMarketEventStyle.PctUp, false);
}
