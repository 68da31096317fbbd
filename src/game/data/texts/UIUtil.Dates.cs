namespace Game;

public static partial class UIUtil
{
    const int JanuaryText = 27141;          // the other months follow

    // Each month has its text: numbers with units make a date in Korean only, and a duration in the other languages.
    public static string DayOfYear(DateTime date) => Text(JanuaryText + date.Month - 1, date.Day);

    // A date as the web server writes it. Empty and unreadable texts give the zero date.
    public static DateTime StringToDateTime(string? text) => Dates.Read(text);

    // False for a text that should be a date and is none.
    public static bool TryParseDate(string? text, out DateTime date)
    {
        date = Dates.Read(text);
        return date != default || string.IsNullOrWhiteSpace(text) || text.StartsWith("0001-01-01", StringComparison.Ordinal);
    }
}
