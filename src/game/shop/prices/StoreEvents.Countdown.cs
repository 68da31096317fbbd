/*
 * Writes the time left until an end, measured against Registry.nowTime, as whole days or as days
 * and a clock.
 */
namespace Game;

public static partial class StoreEvents
{
    const int DaysAndTime = 23002;

    // When the time is up the page is drawn anew instead.
    public static void ShowCountdown(Label? label, DateTime end, MarketBuyEventUI.eMarketLimitUIStyle style)
    {
        // Days drops the unfinished day, so the day style adds 1: 5 hours left read as 1.
        var left = end - Registry.nowTime;
        if (left <= TimeSpan.Zero)
        {
            if (LobbyUI.instance != null) LobbyUI.instance.UpdatePage();
        }
        else if (style == MarketBuyEventUI.eMarketLimitUIStyle.day) label.Show(Text(Days, left.Days + 1));
        else label.Show(Text(DaysAndTime, left.Days, left.ToString(@"hh\:mm\:ss")));
    }
}
