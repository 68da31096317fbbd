using System.Globalization;

namespace Game;

// Numbers on the screen, with the marks of the player's language. Requests, files and tables keep the invariant ones.
public static class Numbers
{
    const string Blank = "\u00A0";      // does not break; every country reads it alike

    static readonly NumberFormatInfo english = Marks(",", "."), portuguese = Marks(".", ","), spaced = Marks(Blank, ",");

    public static NumberFormatInfo Spoken => LanguageManager.Spoken switch
    {
        DeviceLanguage.Portuguese => portuguese,
        DeviceLanguage.Spanish or DeviceLanguage.Russian => spaced,
        _ => english,
    };

    public static string Written<T>(this T number, string format = "N0") where T : IFormattable => number.ToString(format, Spoken);

    static NumberFormatInfo Marks(string thousands, string decimals) => new()
    {
        NumberGroupSeparator = thousands,
        NumberDecimalSeparator = decimals,
    };
}
