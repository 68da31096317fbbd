using System;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Engine;

/// Dates out of texts; a bad or empty text gives the unset date (the first day of the year 1).
public static partial class Dates
{
    static readonly string[] digits = ["yyyyMMddHHmmss", "yyyyMMdd"];

    /// Reads "yyyyMMddHHmmss" or "yyyyMMdd" and nothing else.
    public static DateTime Exact(string? text) =>
        DateTime.TryParseExact(text, digits, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;

    /// Reads any usual form, with AM, PM or the Korean words for them before or after the time.
    public static DateTime Read(string? text)
    {
        if (string.IsNullOrWhiteSpace(text)) return default;
        if (Exact(text) is var exact && exact != default) return exact;
        var half = "";
        var rest = DayHalf().Replace(text, mark =>
        {
            half = mark.Value.ToUpperInvariant() is "오후" or "PM" ? " PM" : " AM";
            return " ";
        });
        return DateTime.TryParse(rest + half, CultureInfo.InvariantCulture, DateTimeStyles.AllowWhiteSpaces, out var date) ? date : default;
    }

    [GeneratedRegex(@"오전|오후|(?<![A-Z])[AP]M(?![A-Z])", RegexOptions.IgnoreCase)]
    private static partial Regex DayHalf();
}
