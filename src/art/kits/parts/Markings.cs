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

    // Pens' ways on a 4 x 6 grid, each point "xy". A corner after a ~ is round.
    static readonly Dictionary<char, string> glyphs = new()
    {
        ['0'] = "20 ~40 ~46 ~06 ~00 20", ['1'] = "14 26 20", ['2'] = "05 ~06 ~46 44 00 40", ['3'] = "05 ~06 ~46 ~43 23, 23 ~43 ~40 ~00 01",
        ['4'] = "30 36 02 42", ['5'] = "46 06 03 ~43 ~40 ~00 01", ['6'] = "45 ~46 ~06 ~00 ~40 ~43 03", ['7'] = "06 46 10",
        ['8'] = "23 ~43 ~46 ~06 ~03 23 ~43 ~40 ~00 ~03 23", ['9'] = "01 ~00 ~40 ~46 ~06 ~03 43",
        ['A'] = "00 26 40, 12 32", ['B'] = "03 ~43 ~46 06 00 ~40 ~43 23", ['C'] = "45 ~46 ~06 ~00 ~40 41", ['D'] = "06 ~46 ~40 00 06",
        ['E'] = "46 06 00 40, 03 33", ['F'] = "46 06 00, 03 33", ['G'] = "45 ~46 ~06 ~00 ~40 43 23", ['H'] = "00 06, 40 46, 03 43", ['I'] = "20 26",
        ['J'] = "46 ~40 ~00 01", ['K'] = "00 06, 46 03 40", ['L'] = "06 00 40", ['M'] = "00 06 23 46 40", ['N'] = "00 06 40 46",
        ['O'] = "20 ~40 ~46 ~06 ~00 20", ['P'] = "00 06 ~46 ~43 03", ['Q'] = "20 ~40 ~46 ~06 ~00 20, 22 40", ['R'] = "00 06 ~46 ~43 03, 23 40",
        ['S'] = "45 ~46 ~06 ~03 ~43 ~40 ~00 01",
        ['T'] = "06 46, 26 20", ['U'] = "06 ~00 ~40 46", ['V'] = "06 20 46", ['W'] = "06 10 24 30 46", ['X'] = "06 40, 00 46", ['Y'] = "06 23 46, 23 20",
        ['Z'] = "06 46 00 40", ['-'] = "13 33", ['/'] = "00 46", ['>'] = "06 23 00", ['+'] = "25 21, 03 43", ['?'] = "05 ~06 ~46 ~43 23, 21 20",
    };

    const int Gap = 2;      // columns between two letters
    const float Large = .3f;        // metres: strokes of such letters differ in light, so where two cross one lies above the other
    const float Pen = .62f, Round = 1.4f;      // half a stroke's breadth, and how far from a round corner the bend begins

    /// Painted letters in the current paint, centred on the origin of the x/y plane.
    public static void Stencil(MeshBuilder b, string text, float height)
    {
        float unit = height / 6, x = -Width(text, height) / 2;
        int bends = b.Coarse || height < .14f ? 1 : height < .3f ? 2 : height < .8f ? 3 : 6;
        foreach (char c in text)
        {
            var (left, right) = Sides(c);
            if (glyphs.TryGetValue(c, out var ways))
                using (b.Place(x - left * unit, -3 * unit, 0, scale: unit))
                {
                    float lift = height < Large ? 0 : MathF.Max(.0045f, height * .006f) / unit;
                    int level = 0;
                    foreach (var way in ways.Split(", "))
                    {
                        Write(b, way.Split(' '), bends, left - Pen, right + Pen, lift, level);
                        level = 2;
                    }
                }
            x += (right - left + Gap) * unit;
        }
    }

    // The pen is lifted at sharp corners, where the strokes overlap: they lie by turns on that level and on the next.
    static void Write(MeshBuilder b, string[] way, int bends, float left, float right, float lift, int level)
    {
        int strokes = 0;
        var line = new List<Vector2> { At(0) };
        for (int i = 1; i < way.Length; i++)
        {
            Vector2 here = At(i), back = At(i - 1) - here;
            if (i == way.Length - 1) { line.Add(here); break; }
            var on = At(i + 1) - here;
            if (way[i][0] == '~')
            {
                float start = Bend(back, i - 1), end = Bend(on, i + 1);
                Vector2 from = here + Vector2.Normalize(back) * start, to = here + Vector2.Normalize(on) * end;
                for (int bend = 0; bend <= bends; bend++)
                {
                    var (sin, cos) = MathF.SinCos(bend * MathF.PI / 2 / bends);
                    line.Add(from + to - here - (from - here) * sin - (to - here) * cos);
                }
                continue;
            }
            line.Add(here);
            if (Vector2.Dot(Vector2.Normalize(back), Vector2.Normalize(on)) < .3f) continue;
            Stroke(b, line, left, right, Height(), 0);
            line = [here];
        }
        Stroke(b, line, left, right, Height(), lift);       // it may end on its own beginning

        float Height() => -lift * (level + strokes++ % 2);

        Vector2 At(int i) => new(way[i][^2] - '0', way[i][^1] - '0');
        float Bend(Vector2 side, int neighbour) => MathF.Min(Round, side.Length() * (way[neighbour][0] == '~' ? .5f : .8f));
    }

    // As broad as the pen all along. A slanted one ends level with the line, as signwriters cut it, and within its letter.
    static void Stroke(MeshBuilder b, List<Vector2> line, float left, float right, float z, float rise)
    {
        int first = b.Vertices.Count;
        for (int i = 0; i < line.Count; i++)
        {
            var before = Vector2.Normalize(line[Math.Max(i, 1)] - line[Math.Max(i, 1) - 1]);
            var after = i == line.Count - 1 ? before : Vector2.Normalize(line[i + 1] - line[i]);
            if (i == 0) before = after;
            Vector2 across = new Vector2(-before.Y - after.Y, before.X + after.X), at = line[i];
            across *= Pen * 2 / across.LengthSquared();
            if (i == 0 || i == line.Count - 1)
            {
                bool isSlanted = MathF.Abs(before.X * before.Y) > .01f;
                if (!isSlanted) at += before * (i == 0 ? -Pen : Pen);
                else
                {
                    across = new(-Pen / before.Y, 0);
                    at.Y += at.Y == 0 ? -Pen : at.Y == 6 ? Pen : 0;
                }
            }
            foreach (var edge in (Vector2[])[at - across, at + across])
                b.Add(new(Math.Clamp(edge.X, left, right), edge.Y, i == line.Count - 1 ? z - rise : z), -Vector3.UnitZ, edge);
        }
        for (int i = first; i < b.Vertices.Count - 2; i += 2) b.Quad(i, i + 2, i + 3, i + 1);
    }

    /// Of painted letters, without the breadth of their strokes.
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
        if (!glyphs.TryGetValue(letter, out var ways)) return (0, 2);    // a space
        int left = 4, right = 0;
        for (int i = 0; i < ways.Length; i++)
            if (char.IsDigit(ways[i])) (left, right) = (Math.Min(left, ways[i] - '0'), Math.Max(right, ways[i++] - '0'));
        return (left, right);
    }
}
