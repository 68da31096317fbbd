using System.Globalization;
using System.Text;

namespace Game;

public static partial class Util
{
    // The text of that id in the player's language; empty when there is none.
    public static string GetStringLanguageTable(int index)
    {
        var texts = LanguageManager.GetInstance();
        return texts == null ? "" : texts.GetTextLanguageTable(index);
    }

    // The same with its places filled in, whole numbers as the player's language writes them; as it stands when they do not fit.
    public static string GetIntLanguageTable(int index, params object[] args)
    {
        string text = GetStringLanguageTable(index);
        try
        {
            return text.Length == 0 ? text : string.Format(Numbers.Spoken, text, Array.ConvertAll(args, arg => arg is int number ? number.Written() : arg));
        }
        catch (FormatException)
        {
            return text;
        }
    }

    // A text as the tables name it: its id, then the numbers to fill in, parted by commas.
    public static string GetStringLanguageTable(string? reference)
    {
        if (string.IsNullOrEmpty(reference)) return "";
        string[] parts = reference.Split(',');
        var numbers = new int[parts.Length];
        for (int i = 0; i < parts.Length; i++)
            if (!int.TryParse(parts[i], NumberStyles.Integer, CultureInfo.InvariantCulture, out numbers[i])) return "";
        return numbers.Length == 1 ? GetStringLanguageTable(numbers[0])
            : GetIntLanguageTable(numbers[0], [.. Array.ConvertAll(numbers[1..], number => (object)number)]);
    }

    // As the web server reads what a player has typed: every byte by its number, bytes below 16 with one digit.
    public static string encodeUTF_8(string? text)
    {
        var encoded = new StringBuilder();
        foreach (byte part in Encoding.UTF8.GetBytes(text ?? ""))
            encoded.Append('%').Append(part.ToString("X", CultureInfo.InvariantCulture));
        return encoded.ToString();
    }

    public static string ConvertWhitespaceToSpaces(string? text, bool trim)
    {
        string flat = (text ?? "").Replace('\n', ' ').Replace('\r', ' ').Replace('\t', ' ');
        return trim ? flat.Trim() : flat;
    }

    // A chat line that is no wider than so many capitals; a longer one ends in dots.
    public static string ModifyMaxChatMsg(int maxWidth, string text)
    {
        float width = 0;
        for (int i = 0; i < text.Length; i++)
        {
            width += char.GetUnicodeCategory(text[i]) switch
            {
                UnicodeCategory.OtherLetter or UnicodeCategory.UppercaseLetter => 1,
                UnicodeCategory.LowercaseLetter => .6f,
                _ => .7f,
            };
            if (width >= maxWidth) return text[..(i + 1)] + "...";
        }
        return text;
    }
}
