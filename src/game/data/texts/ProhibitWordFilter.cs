using System.Text.RegularExpressions;

namespace Game;

// Words that neither names nor chat lines may hold: one list for each, a pattern a line.
public static class ProhibitWordFilter
{
    public enum EFilterType
    {
        Nick = 0,       // names and what clans write of themselves
        Chat = 1,
    }

    const int _ProhibitWordFilterCount = 2;
    static readonly string[] FilterPathFileName = ["ETC/Filter_Nick", "ETC/Filter_Chat"];

    // Other players write what is searched: no pattern may hang the game.
    // The limit is wall time, so a tight one would let a word through whenever a busy machine stalls the search.
    static readonly TimeSpan longestSearch = TimeSpan.FromMilliseconds(500);

    static List<(string Line, Regex Pattern)>[]? ProhibitWordList;
    static readonly bool reset = Statics.OnReset(() => ProhibitWordList = null);

    public static void LoadProhibitWordList_TextAsset()
    {
        if (ProhibitWordList != null) return;
        ProhibitWordList = new List<(string, Regex)>[_ProhibitWordFilterCount];
        for (int i = 0; i < _ProhibitWordFilterCount; i++)
        {
            ProhibitWordList[i] = [];
            var list = Assets.Get<PlainText>(FilterPathFileName[i]);
            if (list == null) Log.Error("There is no word list " + FilterPathFileName[i]);
            else foreach (string line in list.Text.ReplaceLineEndings("\n").Split('\n')) Add(ProhibitWordList[i], line);
        }
    }

    static void Add(List<(string, Regex)> list, string line)
    {
        if (line.Length == 0) return;
        try
        {
            list.Add((line, new(line, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant, longestSearch)));
        }
        catch (ArgumentException e)
        {
            Log.Error("A prohibited word cannot be read: " + e.Message);
        }
    }

    // The first pattern that the text holds.
    public static string? CheckProhibitWord(string sentences, EFilterType filterType)
    {
        foreach (var (line, pattern) in ProhibitWordList?[(int)filterType] ?? [])
            if (Holds(sentences, pattern)) return line;
        return null;
    }

    static bool Holds(string sentences, Regex pattern)
    {
        try
        {
            return pattern.IsMatch(sentences);
        }
        catch (RegexMatchTimeoutException)
        {
            return false;
        }
    }

    public static bool IsContainProhibitWord(string sentences, EFilterType filterType) => CheckProhibitWord(sentences, filterType) != null;

    // Hides one occurrence of one word, and only where it is written as in the list.
    public static string ModifyProhibitWord(string sentences, EFilterType filterType) =>
        CheckProhibitWord(sentences, filterType) is { } word && sentences.IndexOf(word, StringComparison.Ordinal) is >= 0 and var start
            ? string.Concat(sentences.AsSpan(0, start), new string('*', word.Length), sentences.AsSpan(start + word.Length))
            : sentences;
}
