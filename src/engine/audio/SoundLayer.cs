using System;
using System.Globalization;

namespace Engine;

/// One layer of a sound recipe: a wave, its filters and its course.
record struct SoundLayer()
{
    public Wave Wave;
    /// When it begins, and for how long it lasts, in seconds.
    public float At, For = 0.5f;
    /// Seconds to rise, to stand, and to fall to a third; a fall of 0 stands to the end.
    public float Attack = 0.001f, Hold, Fall;
    /// Seconds in which it is silenced at its end.
    public float Release = 0.01f;
    public Glide Pitch = new(220, 220), Low, High, Band;
    /// How narrow the band is.
    public float Narrow = 2;
    public float Loud = 1, Drive, Pan;
    /// Waver of the pitch: how often a second, and how far in half tones.
    public float WaverRate, WaverDepth;
    /// Throb of the loudness: how often a second, and how much of it.
    public float ThrobRate, ThrobDepth;
    /// How often it sounds, every so many seconds, each time by chance up to Spread later.
    public int Times = 1;
    public float Every = 0.1f, Spread;
    /// By how much each time differs in pitch and loudness, 0 to 1.
    public float Vary;

    public readonly float End => At + (Times - 1) * Every + Spread + For;

    /// Reads "key value" pairs; returns what is wrong, or null.
    public string? Read(ReadOnlySpan<string> words)
    {
        if (words.Length % 2 != 0) return $"\"{words[^1]}\" has no value";
        for (int i = 0; i < words.Length; i += 2)
            if (!Set(words[i], words[i + 1])) return $"\"{words[i]} {words[i + 1]}\" is unknown here";
        return Times is < 1 or > 2000 || For <= 0 || End > 300 ? "it would last for ever, or no time at all" : null;
    }

    bool Set(string key, string value)
    {
        switch (key)
        {
            case "pitch": return Take(Glide.Read(value), ref Pitch);
            case "low": return Take(Glide.Read(value), ref Low);
            case "high": return Take(Glide.Read(value), ref High);
            case "band": return Take(Glide.Read(value), ref Band);
            case "waver": return Pair(value, ref WaverRate, ref WaverDepth);
            case "throb": return Pair(value, ref ThrobRate, ref ThrobDepth);
            case "times": return int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out Times);
            case "at": return Number(value, ref At);
            case "for": return Number(value, ref For);
            case "attack": return Number(value, ref Attack);
            case "hold": return Number(value, ref Hold);
            case "fall": return Number(value, ref Fall);
            case "release": return Number(value, ref Release);
            case "narrow": return Number(value, ref Narrow);
            case "loud": return Number(value, ref Loud);
            case "drive": return Number(value, ref Drive);
            case "pan": return value.StartsWith('-') ? Number(value[1..], ref Pan) && (Pan = -Pan) <= 0 : Number(value, ref Pan);
            case "every": return Number(value, ref Every);
            case "spread": return Number(value, ref Spread);
            case "vary": return Number(value, ref Vary);
            default: return false;
        }
    }

    static bool Take(Glide? read, ref Glide glide)
    {
        glide = read ?? glide;
        return read != null;
    }

    /// "5:0.3"
    static bool Pair(string text, ref float first, ref float second) =>
        text.IndexOf(':') is var cut and > 0 && Number(text[..cut], ref first) && Number(text[(cut + 1)..], ref second);

    internal static bool Number(string text, ref float number) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
