using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// Lettering and stripes. They are geometry: no level needs a picture.
static class Markings
{
    /// A flat coloured card lying on the x/y plane, facing -z (towards a viewer who looks along +z).
    static void Card(MeshBuilder b, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        int V(Vector2 p) => b.Add(new(p.X, p.Y, 0), -Vector3.UnitZ, p);
        b.Quad(V(p0), V(p1), V(p2), V(p3));
    }

    /// Yellow and black slanted stripes, w by h, from the lower left corner.
    public static void Hazard(MeshBuilder b, float w, float h, float stripe = .16f)
    {
        int n = Math.Max(2, (int)MathF.Round(w / stripe / 2) * 2);
        float s = w / n;
        for (int i = -1; i < n; i++)
        {
            b.Paint = (i & 1) == 0 ? Palette.Yellow : Palette.Black;
            float lean = s;
            Vector2 P(float x, float y) => new(Math.Clamp(x, 0, w), y);
            // Clamping slanted stripes at the ends needs the slant cut where it meets the border.
            float x0 = i * s, x1 = x0 + s;
            if (x0 < 0) Card(b, P(0, 0), P(x1, 0), P(x1 + lean, h), P(0, h));
            else if (x1 + lean > w) { Card(b, P(x0, 0), P(x1, 0), P(w, h), P(x0 + lean, h)); }
            else Card(b, P(x0, 0), P(x1, 0), P(x1 + lean, h), P(x0 + lean, h));
        }
    }

    // Strokes on a 4 x 6 grid: pairs of points, each "xy".
    static readonly Dictionary<char, string> glyphs = new()
    {
        ['0'] = "0006 0646 4640 4000", ['1'] = "1526 2620 1030", ['2'] = "0646 4643 4303 0300 0040", ['3'] = "0646 4640 4000 1343",
        ['4'] = "0603 0343 4640", ['5'] = "4606 0603 0343 4340 4000", ['6'] = "4606 0600 0040 4043 4303", ['7'] = "0646 4610",
        ['8'] = "0006 0646 4640 4000 0343", ['9'] = "0040 4046 4606 0603 0343",
        ['A'] = "0005 0526 2645 4540 0242", ['B'] = "0006 0636 3634 3403 3443 4340 4000", ['C'] = "4606 0600 0040",
        ['D'] = "0006 0636 3644 4442 4230 3000", ['E'] = "4606 0600 0040 0333", ['F'] = "4606 0600 0333",
        ['G'] = "4606 0600 0040 4043 4323", ['H'] = "0006 4046 0343", ['I'] = "2026", ['J'] = "4640 4000 0002",
        ['K'] = "0006 4603 0340", ['L'] = "0600 0040", ['M'] = "0006 0623 2346 4640", ['N'] = "0006 0640 4046",
        ['O'] = "0006 0646 4640 4000", ['P'] = "0006 0646 4643 4303", ['R'] = "0006 0646 4643 4303 2340",
        ['S'] = "4606 0603 0343 4340 4000", ['T'] = "0646 2620", ['U'] = "0600 0040 4046", ['V'] = "0620 2046",
        ['W'] = "0610 1023 2330 3046", ['X'] = "0640 4600", ['Y'] = "0623 2346 2320", ['Z'] = "0646 4600 0040",
        ['-'] = "1333", ['/'] = "0046", ['>'] = "0623 2300", ['+'] = "2125 0343",
    };

    const int Gap = 2;      // columns between two letters

    /// Stencilled letters in the current paint, centred on the origin of the x/y plane.
    public static void Stencil(MeshBuilder b, string text, float height)
    {
        float u = height / 6, pen = u * .62f, x = -Width(text, height) / 2;
        foreach (char c in text)
        {
            var (left, right) = Sides(c);
            x -= left * u;
            if (glyphs.TryGetValue(c, out var strokes))
                foreach (var s in strokes.Split(' '))
                {
                    Vector2 a = new(x + (s[0] - '0') * u, (s[1] - '0' - 3) * u), e = new(x + (s[2] - '0') * u, (s[3] - '0' - 3) * u);
                    var d = Vector2.Normalize(e - a);
                    Vector2 n = new(-d.Y * pen, d.X * pen), cap = d * pen * (s[0] == s[2] || s[1] == s[3] ? 1 : .3f);
                    a -= cap; e += cap;
                    Card(b, a - n, e - n, e + n, a + n);
                }
            x += (right + Gap) * u;
        }
    }

    /// Of stencilled letters, without the breadth of their strokes.
    static float Width(string text, float height)
    {
        int columns = -Gap;
        foreach (char c in text)
        {
            var (left, right) = Sides(c);
            columns += right - left + Gap;
        }
        return columns * height / 6;
    }

    /// The outer columns that a letter uses: an I is narrow.
    static (int Left, int Right) Sides(char letter)
    {
        if (!glyphs.TryGetValue(letter, out var strokes)) return (0, 2);    // a space
        int left = 4, right = 0;
        for (int i = 0; i < strokes.Length; i += i % 5 == 0 ? 2 : 3)        // "xyxy "
            (left, right) = (Math.Min(left, strokes[i] - '0'), Math.Max(right, strokes[i] - '0'));
        return (left, right);
    }
}
