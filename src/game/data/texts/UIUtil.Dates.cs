namespace Game;

public static partial class UIUtil
{
    // A date as the web server writes it. Empty and unreadable texts give the zero date.
    public static DateTime StringToDateTime(string? text) => Dates.Read(text);

    // False for a text that should be a date and is none.
    public static bool TryParseDate(string? text, out DateTime date)
    {
        date = Dates.Read(text);
        return date != default || string.IsNullOrWhiteSpace(text) || text.StartsWith("0001-01-01", StringComparison.Ordinal);
    }
}
