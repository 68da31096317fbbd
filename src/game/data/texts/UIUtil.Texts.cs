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

    // What a clan writes: the letters of all languages of the game, and the usual marks. Square brackets would colour it.
    public static bool IsPossibleClanText(string text) => Writing().IsMatch(text);

    [GeneratedRegex(@"\A[a-zA-ZÀ-ÖØ-öø-ÿЀ-ӿ가-힣ㄱ-ㅣ0-9\s.,:;!?¡¿'""’‘“”«»…()&%#@*/+=~_–—-]*\z")]
    private static partial Regex Writing();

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
