using System.Text.RegularExpressions;

namespace Game;

// Words that a text must not hold: a pattern a line, in any case of letters.
public sealed class WordList
{
    // Other players write what is searched: no pattern may hang the game.
    // The limit is wall time, so a tight one would be over whenever a busy machine stalls the search.
    static readonly TimeSpan longestSearch = TimeSpan.FromMilliseconds(500);

    readonly List<(string Line, Regex Pattern)> words = [];

    public WordList(string lines)
    {
        foreach (string line in lines.ReplaceLineEndings("\n").Split('\n', StringSplitOptions.RemoveEmptyEntries))
            try
            {
                words.Add((line, new(line, RegexOptions.IgnoreCase | RegexOptions.CultureInvariant, longestSearch)));
            }
            catch (ArgumentException e)
            {
                Log.Error("A prohibited word cannot be read: " + e.Message);
            }
    }

    // The first line that the text is against, and what it holds of it. A search without an end counts as a find.
    public (string Line, string Found)? FindIn(string text)
    {
        foreach (var (line, pattern) in words)
            try
            {
                if (pattern.Match(text) is { Success: true } match) return (line, match.Value);
            }
            catch (RegexMatchTimeoutException)
            {
                return (line, text);
            }
        return null;
    }

    // Asterisks for every letter of every such word.
    public string Mask(string text)
    {
        foreach (var (_, pattern) in words)
            try
            {
                text = pattern.Replace(text, static match => new('*', match.Length));
            }
            catch (RegexMatchTimeoutException)
            {
                return new('*', text.Length);
            }
        return text;
    }
}
