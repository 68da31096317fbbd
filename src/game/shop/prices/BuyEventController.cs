/*
 * Init gathers the widgets, and the other methods pass the offer and the row on to that list,
 * which is empty until then. SetShopInfo belongs before SetEvents, because widgets read shopInfo
 * while they fill themselves.
 */
namespace Game;

// Fills all widgets of an offer that lie on its own object.
public sealed class BuyEventController : Component
{
    public List<BuyEventBaseUI> events = [];

    public void Init()
    {
        events = Object.GetAll<BuyEventBaseUI>();
        foreach (var widget in events) widget.Init();
    }

    public void SetShopInfo(ovShopInfo? info)
    {
        if (info == null) return;
        foreach (var widget in events) widget.SetShopInfo(info);
    }

    public void SetEvents(stStoreInfo? row)
    {
        if (row == null) return;
        foreach (var widget in events) widget.SetEvent(row);
    }

    public void HideMarks()
    {
        foreach (var widget in events) widget.objEventMark.Show(false);
    }

    // `Count` when there is none.
    public eMarketEventStyle GetTopEventStyle()
    {
        // Lower enum values win, so the search starts from `Count` and goes down.
        var top = eMarketEventStyle.Count;
        foreach (var widget in events)
            if (widget.isActiveEvent && widget.evtStyle < top) top = widget.evtStyle;
        return top;
    }

    public void SetEventMark(eMarketEventStyle style)
    {
        // Shows the first widget of that style and hides none, so HideMarks has to run before it
        // if a single mark is to remain.
        if (events.Find(widget => widget.evtStyle == style) is var found && found != null) found.objEventMark.Show(true);
    }
}
