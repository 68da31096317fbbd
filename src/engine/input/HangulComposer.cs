using System;

namespace Engine;

/// Makes Korean syllables of the letters of a Latin keyboard, as the two-set layout has them. For text fields: the syllable
/// in the making is shown at the cursor, but is no part of the text yet.
public sealed class HangulComposer
{
    const string Keyboard = "qㅂwㅈeㄷrㄱtㅅyㅛuㅕiㅑoㅐpㅔaㅁsㄴdㅇfㄹgㅎhㅗjㅓkㅏlㅣzㅋxㅌcㅊvㅍbㅠnㅜmㅡQㅃWㅉEㄸRㄲTㅆOㅒPㅖ";
    const string Initials = "ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ";
    const string Vowels = "ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
    const string Finals = "\0ㄱㄲㄳㄴㄵㄶㄷㄹㄺㄻㄼㄽㄾㄿㅀㅁㅂㅄㅅㅆㅇㅈㅊㅋㅌㅍㅎ";
    const string Pairs = "ㄱㅅㄳㄴㅈㄵㄴㅎㄶㄹㄱㄺㄹㅁㄻㄹㅂㄼㄹㅅㄽㄹㅌㄾㄹㅍㄿㄹㅎㅀㅂㅅㅄㅗㅏㅘㅗㅐㅙㅗㅣㅚㅜㅓㅝㅜㅔㅞㅜㅣㅟㅡㅣㅢ"; // two and what they make

    char initial, vowel, final;

    /// Whether this key goes from Latin to Korean letters and back. Only for a Korean's computer: elsewhere right Alt writes
    /// letters. Windows and macOS compose by themselves, and tell us finished syllables.
    public static bool IsSwitch(in Typing typed) =>
        Device.Current.Language == DeviceLanguage.Korean && (OperatingSystem.IsLinux() || !Window.IsOpen)
        && (typed.Key == Key.RightAlt || typed is { Character: ' ', Shift: true });

    /// The syllable in the making; '\0' when there is none.
    public char Composing
    {
        get
        {
            if (initial == 0 || vowel == 0) return initial != 0 ? initial : vowel;
            return (char)('가' + (Initials.IndexOf(initial) * Vowels.Length + Vowels.IndexOf(vowel)) * Finals.Length
                + Finals.IndexOf(final));
        }
    }

    /// Takes a typed character. Returns false when it is none of the layout's letters: the caller writes it as it is.
    /// Either way a finished syllable, if not '\0', is to be written first.
    public bool Take(int character, out char finished)
    {
        char letter = Letter(character);
        if (letter == 0)
        {
            finished = Finish();
            return false;
        }
        finished = Vowels.Contains(letter) ? AddVowel(letter) : AddConsonant(letter);
        return true;
    }

    /// Takes the last letter back; false when nothing is in the making, and the key is to delete text.
    public bool TakeBack()
    {
        if (final != 0) final = First(final);
        else if (vowel != 0) vowel = First(vowel);
        else if (initial != 0) initial = '\0';
        else return false;
        return true;
    }

    /// Ends the syllable in the making and returns it, '\0' when there was none.
    public char Finish() => Start('\0', '\0');

    char AddConsonant(char letter)
    {
        if (initial == 0 || vowel == 0) return Start(letter, '\0');
        if (final == 0 && Finals.Contains(letter)) final = letter;
        else if (final != 0 && Join(final, letter) is var joined and not '\0') final = joined;
        else return Start(letter, '\0');
        return '\0';
    }

    char AddVowel(char letter)
    {
        if (final != 0) // it belongs to the new syllable
        {
            char left = First(final), moved = left == 0 ? final : Second(final);
            final = left;
            return Start(moved, letter);
        }
        if (vowel == 0) vowel = letter;
        else if (Join(vowel, letter) is var joined and not '\0') vowel = joined;
        else return Start('\0', letter);
        return '\0';
    }

    char Start(char newInitial, char newVowel)
    {
        char finished = Composing;
        (initial, vowel, final) = (newInitial, newVowel, '\0');
        return finished;
    }

    static char Letter(int character)
    {
        if (character > 'z' || !char.IsAsciiLetter((char)character)) return '\0';
        int at = Keyboard.IndexOf((char)character);
        if (at < 0) at = Keyboard.IndexOf(char.ToLowerInvariant((char)character));
        return Keyboard[at + 1];
    }

    static char Join(char first, char second)
    {
        for (int i = 0; i < Pairs.Length; i += 3)
            if (Pairs[i] == first && Pairs[i + 1] == second) return Pairs[i + 2];
        return '\0';
    }

    static char First(char joined) => Part(joined, 0);

    static char Second(char joined) => Part(joined, 1);

    static char Part(char joined, int part)
    {
        for (int i = 0; i < Pairs.Length; i += 3)
            if (Pairs[i + 2] == joined) return Pairs[i + part];
        return '\0';
    }
}
