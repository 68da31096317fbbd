/*
 * Fills one history row from an event and the highlighted name it concerns.
 */
namespace Game;

// A line of the clan's history.
public sealed class ClanBoard_HistoryItem : Component
{
    [Stored] public Label line;

    public void SetItem(ClanBoard_History? history)
    {
        if (history == null) return;
        string what = ClanUtil.GetHistoryString((eClanHistoryEvent)history.eventID, ClanUtil.Highlight(history.nickname));
        // An event id without a text gives a blank row, not a lone date.
        line.Text = what == "" ? "" : $"{ClanUtil.GetDateString(history.reg_Date)}   {UIUtil.BBColor(what, GLOBAL.UI.BB_DEFAULT)}";
    }
}
