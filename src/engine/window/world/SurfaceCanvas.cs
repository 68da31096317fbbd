using System;
using System.Numerics;

namespace Engine;

/// A square of one material that repeats, painted stroke by stroke. One half is the paint's own colour; all lengths are metres.
sealed class SurfaceCanvas
{
    public const int Size = 512;
    public const float Side = 2, Pixel = Side / Size;

    readonly float[] tones = new float[Size * Size];
    readonly Random chance;

    public SurfaceCanvas(int seed)
    {
        chance = new(seed);
        Array.Fill(tones, .5f);
    }

    /// One to paint on that begins as another.
    public SurfaceCanvas(SurfaceCanvas like) : this(0) => like.tones.CopyTo(tones, 0);

    public byte this[int pixel] => (byte)Math.Clamp(tones[pixel] * 255, 0, 255);

    /// The tone at a place, told as a share of the side each way.
    public float At(float u, float v)
    {
        float x = u * Size - .5f, y = v * Size - .5f;
        int left = (int)MathF.Floor(x), low = (int)MathF.Floor(y);
        return float.Lerp(float.Lerp(Of(left, low), Of(left + 1, low), x - left), float.Lerp(Of(left, low + 1), Of(left + 1, low + 1), x - left), y - low);

        float Of(int column, int row) => Math.Clamp(tones[(row & Size - 1) * Size + (column & Size - 1)], 0, 1);
    }

    public float Between(float least, float most) => float.Lerp(least, most, chance.NextSingle());
    public float AnyWay() => Between(0, 180);
    public Vector2 Anywhere() => new(Between(0, Side), Between(0, Side));

    /// A tone that is no farther than this from the paint's own.
    public float Near(float reach) => .5f + Between(-reach, reach);

    /// Adds to every place, told as a share of the side each way.
    public void Shade(Func<float, float, float> added)
    {
        for (int i = 0; i < tones.Length; i++) tones[i] += added(i % Size / (float)Size, i / Size / (float)Size);
    }

    /// One stroke of a brush by its middle. It may bend, and its bristles leave streaks; it covers what lies below it.
    public void Stroke(Vector2 at, float degrees, float length, float width, float tone, float bend = 0, float bristles = 0, float cover = 1)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        float half = length / 2, thick = width / 2, reach = half + thick + MathF.Abs(bend), streak = Between(0, 99);
        float softEnd = MathF.Max(Pixel, length * .12f), softSide = MathF.Max(Pixel, width * .16f);
        Around(at, reach, (x, y, pixel) =>
        {
            float along = x * cos + y * sin, across = y * cos - x * sin - bend * (along * along / (half * half) - .5f);
            float ragged = bristles == 0 ? 0 : Noise.Cells(across / width * 9 + streak, 0, 1 << 20, 1, 3) - .5f;
            float inside = Math.Clamp((half - MathF.Abs(along) + ragged * softEnd * 2) / softEnd, 0, 1)
                * Math.Clamp((thick - MathF.Abs(across)) / softSide + .5f, 0, 1);
            if (inside > 0) tones[pixel] = float.Lerp(tones[pixel], tone + ragged * bristles, inside * cover);
        });
    }

    /// A line through some points, thinner towards its end.
    public void Line(ReadOnlySpan<Vector2> points, float width, float tone)
    {
        for (int i = 1; i < points.Length; i++)
        {
            Vector2 from = points[i - 1], way = points[i] - from;
            float length = way.Length(), thick = width * (1 - (i - 1) / (float)points.Length) / 2, cover = MathF.Min(1, thick * 2 / Pixel);
            Around(from + way / 2, length / 2 + thick + Pixel, (x, y, pixel) =>
            {
                var place = new Vector2(x, y) + way / 2;
                float away = (place - way * Math.Clamp(Vector2.Dot(place, way) / (length * length), 0, 1)).Length();
                float inside = Math.Clamp((thick - away) / Pixel + .5f, 0, 1);
                if (inside > 0) tones[pixel] = float.Lerp(tones[pixel], tone, inside * cover);
            });
        }
    }

    /// A crack or a vein: it changes its way a little at every step.
    public void Crack(Vector2 from, float degrees, float length, float width, float tone, int steps = 7, float turns = 35)
    {
        Span<Vector2> points = stackalloc Vector2[steps + 1];
        points[0] = from;
        for (int i = 1; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos((degrees + Between(-turns, turns)) * MathF.PI / 180);
            points[i] = points[i - 1] + new Vector2(cos, sin) * (length / steps * Between(.6f, 1.4f));
        }
        Line(points, width, tone);
    }

    /// A hollow or a lump with so many corners, its lower rim in the light.
    public void Spot(Vector2 at, float radius, float tone, float rim = 0, int corners = 0)
    {
        float turn = Between(0, 6), inner = corners == 0 ? 1 : MathF.Cos(MathF.PI / corners);
        Around(at, radius + 2 * Pixel, (x, y, pixel) =>
        {
            float away = MathF.Sqrt(x * x + y * y), edge = radius;
            if (corners > 0)
            {
                float sector = MathF.Tau / corners, angle = MathF.Atan2(y, x) + turn + 9;
                edge *= inner / MathF.Cos(angle % sector - sector / 2);
            }
            float inside = Math.Clamp((edge - away) / Pixel + .5f, 0, 1);
            if (rim != 0 && y < 0 && away < edge + 2 * Pixel) tones[pixel] += rim * (1 - inside) * MathF.Min(1, -y / radius);
            tones[pixel] = float.Lerp(tones[pixel], tone, inside);
        });
    }

    // Told how far each pixel around a place lies from it. Beyond an edge comes the other.
    static void Around(Vector2 at, float reach, Action<float, float, int> visit)
    {
        int left = (int)((at.X - reach) / Pixel) - 1, right = (int)((at.X + reach) / Pixel) + 1;
        int low = (int)((at.Y - reach) / Pixel) - 1, high = (int)((at.Y + reach) / Pixel) + 1;
        for (int row = low; row <= high; row++)
            for (int column = left; column <= right; column++)
                visit((column + .5f) * Pixel - at.X, (row + .5f) * Pixel - at.Y, (row & Size - 1) * Size + (column & Size - 1));
    }
}
