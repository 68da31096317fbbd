/*
 * Holds a colour as four floats, reads it from hex digits by way of Hex, and calculates channel by
 * channel without clamping, so results may leave 0 to 1.
 */
using System;
using System.Globalization;

namespace Engine;

/// Red, green, blue and opacity, 0 to 1 each.
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// 0xRRGGBB
    public static Color Hex(uint rgb, float a = 1) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f, a);

    /// "RRGGBB" or "RRGGBBAA".
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // Callers get white along with false when the text is refused.
        color = White;
        if (text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint bits)) return false;
        // Eight digits end in the opacity, so that byte is shifted out first: "FF000080" gives red
        // with opacity 128/255.
        color = text.Length == 6 ? Hex(bits) : Hex(bits >> 8, (bits & 255) / 255f);
        return true;
    }

    /// <summary>
    /// Multiplies the present opacity: .5 faded by .5 gives .25.
    /// </summary>
    public Color Fade(float alpha) => this with { A = A * alpha };
    public static Color Mix(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
