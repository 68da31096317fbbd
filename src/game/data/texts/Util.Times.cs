using System.Globalization;
using System.Text;

namespace Game;

public static partial class Util
{
    const int DayText = 9060;           // the texts of days, hours, minutes and seconds follow each other

    // So many units, from the first that is not 0. View 1: "05:07:09"; view 2: numbers with their units' names.
    public static string GetTimeToString(TimeSpan time, int units, int viewType)
    {
        Span<int> parts = [time.Days, time.Hours, time.Minutes, time.Seconds];
        var text = new StringBuilder();
        for (int i = 0, shown = 0; i < parts.Length && shown < units; i++)
        {
            if (shown == 0 && parts[i] <= 0) continue;
            if (shown++ > 0) text.Append(viewType switch { 1 => ":", 2 => " ", _ => "" });
            if (viewType == 1) text.Append(parts[i].ToString("00", CultureInfo.InvariantCulture));
            if (viewType == 2) text.Append(parts[i]).Append(GetStringLanguageTable(DayText + i));
        }
        return text.ToString();
    }

    public static string NowRemainDate(DateTime start, DateTime end, int units, int viewType) =>
        start < end ? GetTimeToString(end - start, units, viewType) : GetStringLanguageTable(7156);

    public static string GetSeasonalItemTime(int hours)
    {
        string text = "(";
        if (hours > 23) text += hours / 24 + GetStringLanguageTable(DayText);
        if (hours % 24 > 0) text += (text.Length > 1 ? " " : "") + hours % 24 + GetStringLanguageTable(DayText + 1);
        return text + ")";
    }

    // In the device's time.
    public static DateTime FromUnixTime(long seconds) => Clock.ToLocal(DateTime.UnixEpoch.AddSeconds(seconds));
}
