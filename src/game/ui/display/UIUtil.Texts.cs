using System.Globalization;
using System.Text.RegularExpressions;

namespace Game;

public static partial class UIUtil
{
    // A text in a colour: six hexadecimal digits.
    public static string BBColor(string text, string color) => $"[{color}]{text}[-]";

    // Letters that every name may have: English and Korean ones, and digits.
    public static bool IsPossibleNick(string nickname) => NameLetters().IsMatch(nickname);
    public static bool IsPossibleNickEx(string nickname) => NameLettersAndSpaces().IsMatch(nickname);

    [GeneratedRegex(@"\A[a-zA-Z0-9가-힣]*\z")]
    private static partial Regex NameLetters();

    [GeneratedRegex(@"\A[a-zA-Z0-9가-힣\s]*\z")]
    private static partial Regex NameLettersAndSpaces();

    // Whether a text holds letters that know no capitals, as Korean ones do.
    public static bool IsCheckKorean(string text)
    {
        foreach (char letter in text)
            if (char.GetUnicodeCategory(letter) == UnicodeCategory.OtherLetter) return true;
        return false;
    }
}
