using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// Turns the outline of a letter into a picture of how much of each pixel it covers. Points are pixels, y down.
public sealed class LetterPen
{
    readonly List<Vector2> points = [];
    readonly List<int> ends = [];
    float[] sums = [];

    public void Clear() { points.Clear(); ends.Clear(); }
    public void Move(Vector2 to) => points.Add(to);
    public void Line(Vector2 to) => points.Add(to);

    public void Curve(Vector2 bend, Vector2 to)
    {
        var from = points[^1];
        int steps = Math.Clamp((int)MathF.Ceiling(MathF.Sqrt((from - 2 * bend + to).Length() * 1.5f)), 1, 16);
        for (int i = 1; i <= steps; i++)
        {
            float t = i / (float)steps, u = 1 - t;
            points.Add(u * u * from + 2 * u * t * bend + t * t * to);
        }
    }

    public void Close()
    {
        int from = Start(ends.Count);
        while (points.Count > from + 1 && Vector2.DistanceSquared(points[^1], points[from]) < 1e-6f) points.RemoveAt(points.Count - 1);
        ends.Add(points.Count);
    }

    /// To be called once the letter is whole: makes it fatter by so many pixels on each side.
    public void Grow(float by)
    {
        TurnParts();
        if (by == 0) return;
        var moved = new Vector2[points.Count];
        for (int c = 0, from = 0; c < ends.Count; from = ends[c++])
        {
            int n = ends[c] - from;
            for (int i = 0; i < n; i++)
            {
                Vector2 at = points[from + i], before = OutwardAt(from, n, i, -1), after = OutwardAt(from, n, i, 1);
                var corner = before + after;
                float length = corner.LengthSquared();
                moved[from + i] = at + (length < .3f ? before : corner * (2 / length)) * by;
            }
        }
        for (int i = 0; i < moved.Length; i++) points[i] = moved[i];
    }

    /// Some fonts draw an accent the other way round than its letter: it is turned, and so are the holes in it.
    void TurnParts()
    {
        for (int c = 0; c < ends.Count; c++)
        {
            if (Area(c) >= 0 || IsInAnother(c)) continue;
            for (int part = 0; part < ends.Count; part++)
                if (part == c || IsIn(part, c)) points.Reverse(Start(part), ends[part] - Start(part));
        }
    }

    int Start(int contour) => contour == 0 ? 0 : ends[contour - 1];

    /// Twice the area within a contour, less than 0 if it runs against the clock.
    float Area(int contour)
    {
        float area = 0;
        for (int i = Start(contour), last = ends[contour] - 1; i < ends[contour]; last = i++)
            area += points[last].X * points[i].Y - points[i].X * points[last].Y;
        return area;
    }

    bool IsInAnother(int contour)
    {
        for (int other = 0; other < ends.Count; other++) if (other != contour && IsIn(contour, other)) return true;
        return false;
    }

    /// Parts may touch each other, so most of the points decide.
    bool IsIn(int contour, int other)
    {
        int more = 0;
        for (int i = Start(contour); i < ends[contour]; i++) more += IsIn(points[i], other) ? 1 : -1;
        return more > 0;
    }

    bool IsIn(Vector2 at, int contour)
    {
        bool isIn = false;
        for (int i = Start(contour), last = ends[contour] - 1; i < ends[contour]; last = i++)
        {
            Vector2 a = points[last], b = points[i];
            if (a.Y > at.Y != b.Y > at.Y && at.X < a.X + (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y)) isIn = !isIn;
        }
        return isIn;
    }

    /// The direction that points out of the line before or after a corner.
    Vector2 OutwardAt(int from, int n, int i, int step)
    {
        for (int k = 1; k < n; k++)
        {
            var way = points[from + (i + k * step + n * n) % n] - points[from + i];
            if (way.LengthSquared() > 1e-6f) return Vector2.Normalize(new Vector2(way.Y, -way.X) * step);
        }
        return default;
    }

    /// The box round everything drawn so far, in whole pixels.
    public (int X, int Y, int W, int H) Bounds()
    {
        if (points.Count == 0) return default;
        Vector2 low = points[0], high = low;
        foreach (var p in points) (low, high) = (Vector2.Min(low, p), Vector2.Max(high, p));
        int x = (int)MathF.Floor(low.X), y = (int)MathF.Floor(low.Y);
        return (x, y, (int)MathF.Ceiling(high.X) - x, (int)MathF.Ceiling(high.Y) - y);
    }

    /// Writes the cover of each pixel, 0 to 255, into red, green, blue and alpha; the box lies one pixel inside.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public byte[] Fill((int X, int Y, int W, int H) box)
    {
        int w = box.W + 2, h = box.H + 2;
        if (sums.Length < w * h + 2) sums = new float[w * h + 2];
        Array.Clear(sums, 0, w * h + 2);
        var corner = new Vector2(box.X - 1, box.Y - 1);
        for (int c = 0, from = 0; c < ends.Count; from = ends[c++])
            for (int i = from, last = ends[c] - 1; i < ends[c]; last = i++) Edge(points[i] - corner, points[last] - corner, w);

        var bytes = GC.AllocateUninitializedArray<byte>(w * h * 4);
        var pixels = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, uint>(bytes.AsSpan());
        float sum = 0;      // less than 0 where a narrow notch has grown shut and its lines have crossed: no ink lies between them
        for (int i = 0; i < pixels.Length; i++)
        {
            sum += sums[i];
            pixels[i] = (uint)(Math.Clamp(sum, 0, 1) * 255 + .5f) * 0x01010101u;
        }
        return bytes;
    }

    /// Adds the area to the right of a line to every pixel that the line crosses; running sums then give the cover.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Edge(Vector2 a, Vector2 b, int w)
    {
        if (a.Y == b.Y) return;
        float sign = 1;
        if (a.Y > b.Y) (a, b, sign) = (b, a, -1);
        float slope = (b.X - a.X) / (b.Y - a.Y), x = a.X;
        for (int y = (int)a.Y; y < b.Y; y++)
        {
            float height = MathF.Min(y + 1, b.Y) - MathF.Max(y, a.Y), next = x + slope * height, d = height * sign;
            float left = MathF.Min(x, next), right = MathF.Max(x, next);
            int first = (int)left, past = (int)MathF.Ceiling(right), row = y * w;
            if (past <= first + 1)
            {
                float middle = (left + right) / 2 - first;
                sums[row + first] += d * (1 - middle);
                sums[row + first + 1] += d * middle;
            }
            else
            {
                float share = 1 / (right - left), head = 1 - (left - first), foot = right - past + 1;
                float start = .5f * share * head * head, end = .5f * share * foot * foot;
                sums[row + first] += d * start;
                if (past == first + 2) sums[row + first + 1] += d * (1 - start - end);
                else
                {
                    float second = share * (head + .5f);
                    sums[row + first + 1] += d * (second - start);
                    for (int i = first + 2; i < past - 1; i++) sums[row + i] += d * share;
                    sums[row + past - 1] += d * (1 - (second + (past - first - 3) * share) - end);
                }
                sums[row + past] += d * end;
            }
            x = next;
        }
    }
}
