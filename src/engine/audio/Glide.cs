using System;
using System.Globalization;

namespace Engine;

/// A value of a sound recipe that moves: "800" stands, "160>45" runs from one to the other in even steps of pitch.
readonly record struct Glide(float From, float To)
{
    public bool IsSet => From > 0;

    public float At(float part) => From == To ? From : From * MathF.Pow(To / From, part);

    public static Glide operator *(Glide glide, float factor) => new(glide.From * factor, glide.To * factor);

    /// Reads hertz or notes ("A3", "C#4"); null for anything else.
    public static Glide? Read(ReadOnlySpan<char> text)
    {
        int cut = text.IndexOf('>');
        float from = Hertz(cut < 0 ? text : text[..cut]), to = cut < 0 ? from : Hertz(text[(cut + 1)..]);
        return from > 0 && to > 0 ? new Glide(from, to) : null;
    }

    static float Hertz(ReadOnlySpan<char> text)
    {
        if (text.Length >= 2 && text[0] is >= 'A' and <= 'G')
        {
            int sharp = text[1] == '#' ? 1 : 0;
            if (text.Length != 2 + sharp || !char.IsAsciiDigit(text[^1])) return 0;
            int half = "C D EF G A B".IndexOf(text[0]) + sharp + 12 * (text[^1] - '0');
            return 440 * MathF.Pow(2, (half - 57) / 12f);
        }
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float hertz) && float.IsFinite(hertz) ? hertz : 0;
    }
}
