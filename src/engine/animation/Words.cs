using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// One line of a small text file, taken word by word. "#" begins a remark; quotes hold words together.
public sealed class Words
{
    readonly AssetFile file;
    readonly List<string> words = [];
    int next;

    public readonly int Line;

    Words(AssetFile file, int line, string text)
    {
        this.file = file;
        Line = line;
        for (int i = 0; i < text.Length;)
        {
            if (char.IsWhiteSpace(text[i])) { i++; continue; }
            if (text[i] == '#') break;
            bool quoted = text[i] == '"', sign = text[i] is ',' or '!';   // these two stand for themselves
            int start = quoted ? i + 1 : i, end = quoted ? text.IndexOf('"', start) : sign ? start + 1 : start;
            if (end < 0) throw Fail("A quote is not closed.");
            if (!quoted && !sign) while (end < text.Length && !char.IsWhiteSpace(text[end]) && text[end] != ',') end++;
            words.Add(text[start..end]);
            i = quoted ? end + 1 : end;
        }
    }

    /// All lines that say something.
    public static IEnumerable<Words> In(AssetFile file)
    {
        var lines = file.Text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            var words = new Words(file, i + 1, lines[i]);
            if (words.More) yield return words;
        }
    }

    public bool More => next < words.Count;
    public string Peek => More ? words[next] : "";
    public bool AtNumber => More && IsNumber(words[next], out _);

    /// Takes the word if it comes next.
    public bool Take(string word)
    {
        if (Peek != word || !More) return false;
        next++;
        return true;
    }

    public string Word(string what) => More ? words[next++] : throw Fail($"{what} is missing at the end of the line.");

    public float Number(string what) =>
        Word(what) is var word && IsNumber(word, out float number) ? number : throw Fail($"{what} must be a number, not '{word}'.");

    public void End() { if (More) throw Fail($"'{Peek}' is not understood here."); }

    public ContentError Fail(string message) => file.Fail(Line, message);

    /// Also "+-.5", which adds a negative number.
    static bool IsNumber(string word, out float number) =>
        float.TryParse(word.StartsWith("+-") ? word.AsSpan(1) : word, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    /// The operation that an event calls: some component must have a handler of that name.
    public string Operation()
    {
        string name = Word("The operation");
        foreach (var type in DataType.All) if (DataType.Of(type).Handlers(name).Count > 0) return name;
        throw Fail($"No component has a handler '{name}'.");
    }

    /// An event's one value: a number, true or false, else a text; none when the line ends.
    public object? Value()
    {
        if (!More) return null;
        string word = words[next++];
        return word switch
        {
            "true" => true,
            "false" => false,
            _ when int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int whole) => whole,
            _ when IsNumber(word, out float number) => number,
            _ => word
        };
    }
}
