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

    // Strokes on a 4 x 6 grid: pairs of points, each "xy". Round letters have cut corners, as cutters of stencils make them.
    static readonly Dictionary<char, string> glyphs = new()
    {
        ['0'] = "0105 0516 1636 3645 4541 4130 3010 1001", ['1'] = "1526 2620 1030", ['2'] = "0516 1636 3645 4544 4400 0040",
        ['3'] = "0516 1636 3645 4544 4433 1333 3342 4241 4130 3010 1001", ['4'] = "0603 0343 4640",
        ['5'] = "4606 0603 0333 3342 4241 4130 3010 1001", ['6'] = "4536 3616 1605 0501 0110 1030 3041 4142 4233 3303",
        ['7'] = "0646 4610", ['8'] = "1333 1304 0405 0516 1636 3645 4544 4433 1302 0201 0110 1030 3041 4142 4233",
        ['9'] = "0110 1030 3041 4145 4536 3616 1605 0504 0413 1343",
        ['A'] = "0004 0426 2644 4440 0242", ['B'] = "0006 0636 3645 4544 4433 0333 3342 4241 4130 3000",
        ['C'] = "4536 3616 1605 0501 0110 1030 3041", ['D'] = "0006 0636 3645 4541 4130 3000", ['E'] = "4606 0600 0040 0333",
        ['F'] = "4606 0600 0333", ['G'] = "4536 3616 1605 0501 0110 1030 3041 4143 4323", ['H'] = "0006 4046 0343", ['I'] = "2026",
        ['J'] = "4641 4130 3010 1001", ['K'] = "0006 4603 0340", ['L'] = "0600 0040", ['M'] = "0006 0623 2346 4640", ['N'] = "0006 0640 4046",
        ['O'] = "0105 0516 1636 3645 4541 4130 3010 1001", ['P'] = "0006 0636 3645 4544 4433 3303", ['R'] = "0006 0636 3645 4544 4433 3303 2340",
        ['S'] = "4536 3616 1605 0504 0413 1333 3342 4241 4130 3010 1001", ['T'] = "0646 2620", ['U'] = "0601 0110 1030 3041 4146",
        ['V'] = "0620 2046", ['W'] = "0610 1023 2330 3046", ['X'] = "0640 4600", ['Y'] = "0623 2346 2320", ['Z'] = "0646 4600 0040",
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
                    Vector2 n = new(-d.Y * pen, d.X * pen);
                    a -= d * pen * Cap(strokes, s, s[..2]);
                    e += d * pen * Cap(strokes, s, s[2..]);
                    Card(b, a - n, e - n, e + n, a + n);
                }
            x += (right + Gap) * u;
        }
    }

    // How far a stroke reaches beyond its end: at a cut corner to the mitre, else as far as the pen is broad.
    static float Cap(string strokes, string stroke, string end)
    {
        bool isCut = IsCut(stroke);
        foreach (var other in strokes.Split(' '))
            if (other != stroke && (other[..2] == end || other[2..] == end) && IsCut(other) != isCut) return .42f;
        return stroke[0] == stroke[2] || stroke[1] == stroke[3] ? 1 : .3f;
    }

    static bool IsCut(string stroke) => Math.Abs(stroke[0] - stroke[2]) == 1 && Math.Abs(stroke[1] - stroke[3]) == 1;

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
