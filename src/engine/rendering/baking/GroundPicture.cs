using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// The baked light on the ground, seen from above, and in the fourth channel what is painted on it.
/// <param name="Area">From metres to the picture: scale and offset.</param>
/// <param name="Copies">The picture itself and the smaller ones that follow it.</param>
public sealed record GroundPicture(uint[] Pixels, int Width, int Height, Vector4 Area, int Copies = 1)
{
    /// The fourth channel tells what the ground's own colour is multiplied with, from this up to so much more. lit.frag reads it.
    const float Darkest = .4f, Range = .9f;

    /// Up to here that channel tells such tones, and above it the dark inside of what is cut into the ground: as the outline lies
    /// between the picture's pixels, it stays sharp near the eye, and as its rims rise to it, they are bright. lit.frag reads it.
    const float Tones = .7f;

    /// How much of a shade is also in the ground's own colour, so that it can be made out in the sun.
    const float ShadeInSun = .8f;

    /// Hard floors are lit brightly, where the eye makes little of a paint's differences.
    const float Contrast = 1.5f;

    /// How much of a dark join is left on sand and snow, which throw light about.
    const float ShadeOnSand = .55f;

    /// How much a slope of 45° towards the sun changes the ground's tone, and the darkest and the brightest that slopes make it.
    const float Slope = 1.5f, Lee = .62f, Luff = 1.24f;

    const int MostPixels = 6_000_000, Band = 64;

    /// <summary>
    /// The same light in a picture fine enough for paint: broad, faint patches of wear, and the strokes. Together with the light they cost
    /// a pixel of the screen a single look.
    /// </summary>
    /// <param name="shades">Strokes that darken the light, not the paint.</param>
    /// <param name="stains">How much of the wear shows.</param>
    /// <param name="loose">Sand or snow, which no dirt sticks to.</param>
    /// <param name="towardsSun">Seen from above.</param>
    /// <param name="relief">See `MeshBuilder.Relief`.</param>
    public GroundPicture Painted(IReadOnlyCollection<GroundStroke> strokes, IReadOnlyCollection<GroundStroke> shades, float stains, bool loose = false,
        Vector2 towardsSun = default, Func<Vector2, (float Up, float Tone)>? relief = null)
    {
        int finer = Math.Clamp((int)MathF.Sqrt((float)MostPixels / Pixels.Length), 1, 6), width = Width * finer, height = Height * finer;
        var worn = Worn(stains);
        var grime = new Grime(this, shades);
        int copies = BitOperations.Log2((uint)Math.Max(width, height)) + 1, total = 0;
        for (int copy = 0; copy < copies; copy++) total += Math.Max(width >> copy, 1) * Math.Max(height >> copy, 1);
        var fine = new uint[total];
        var scale = new Vector2(Area.X * width, Area.Y * height);
        List<GroundStroke> paint = InPixels(strokes.Where(stroke => !stroke.Cut)), cuts = InPixels(strokes.Where(stroke => stroke.Cut)), shade = InPixels(shades);
        Parallel.For(0, (height + Band - 1) / Band, band =>
        {
            int from = band * Band, to = Math.Min(from + Band, height);
            float[] tones = Drawn(paint, width, from, to), lights = Drawn(shade, width, from, to);
            var skies = relief == null ? null : Lean(tones, relief, towardsSun, width, height, from, to);
            for (int row = from; row < to; row++)
                for (int column = 0, i = (row - from) * width; column < width; column++, i++)
                {
                    float x = (column + .5f) / finer - .5f, y = (row + .5f) / finer - .5f, near = grime.Near(x, y);
                    var (tone, light) = loose
                        ? (tones[i], float.Lerp(1, lights[i], ShadeOnSand) * (1 - near * near * .45f))
                        : (MathF.Pow(tones[i], Contrast) * grime.Tone(column / scale.X, row / scale.Y, near, stains), lights[i] * (1 - near * near * .8f));
                    fine[row * width + column] = At(worn, x, y, tone, light, skies?[i] ?? 1);
                }
        });
        for (int copy = 1, at = 0; copy < copies; copy++)
        {
            at = Halve(fine, at, Math.Max(width >> copy - 1, 1), Math.Max(height >> copy - 1, 1));
            if (copy == 1) DarkenAlong(cuts, fine, at, width / 2, height / 2);
        }
        Carve(cuts, fine, width, height, towardsSun);
        return new(fine, width, height, Area, copies);

        List<GroundStroke> InPixels(IEnumerable<GroundStroke> all) => [.. all.Select(stroke =>
            new GroundStroke(Place(stroke.From), Place(stroke.To), stroke.Width * scale.X, stroke.Tone, MathF.Max(1, stroke.Soft * scale.X)))];

        Vector2 Place(Vector2 metres) => new Vector2(metres.X * Area.X + Area.Z, metres.Y * Area.Y + Area.W) * new Vector2(width, height);
    }

    /// What leans towards the sun is brighter, and what leans away from it darker; in the shade, where it would look like dirt, hardly so.
    /// Returns what the light there has to make up for.
    float[] Lean(float[] tones, Func<Vector2, (float Up, float Tone)> relief, Vector2 towardsSun, int width, int height, int from, int to)
    {
        Vector2 step = new(1 / (Area.X * width), 1 / (Area.Y * height)), steep = Vector2.Normalize(towardsSun + new Vector2(1e-4f)) * Slope / step;
        var skies = new float[tones.Length];
        var here = Along(from);
        for (int row = from; row < to; row++)
        {
            var next = Along(row + 1);
            for (int column = 0, i = (row - from) * width; column < width; column++, i++)
            {
                float lean = (here[column].Up - here[column + 1].Up) * steep.X + (here[column].Up - next[column].Up) * steep.Y;
                lean = Math.Clamp(1 + lean, Lee, Luff);
                tones[i] *= here[column].Tone * lean;
                skies[i] = MathF.Pow(lean, -.4f);         // as light is stored: the square root of four fifths
            }
            here = next;
        }
        return skies;

        (float Up, float Tone)[] Along(int row)
        {
            var places = new (float Up, float Tone)[width + 1];
            for (int column = 0; column <= width; column++)
                places[column] = relief(new Vector2(column / (float)width - Area.Z, row / (float)height - Area.W) / new Vector2(Area.X, Area.Y));
            return places;
        }
    }

    // A factor for each of the coarse pixels.
    float[] Worn(float stains)
    {
        const float Patch = 4.5f;
        var worn = new float[Pixels.Length];
        Parallel.For(0, Height, row =>
        {
            for (int column = 0; column < Width; column++)
            {
                float x = (column / (float)Width - Area.Z) / Area.X / Patch, z = (row / (float)Height - Area.W) / Area.Y / Patch;
                worn[row * Width + column] = 1 + (Noise.Cells(x, z, 1 << 12, 1 << 12, 3) - .5f) * .16f * stains;
            }
        });
        return worn;
    }

    // Light and paint between the coarse pixels.
    uint At(float[] worn, float column, float row, float tone, float light, float sky)
    {
        int x = Math.Clamp((int)column, 0, Math.Max(Width - 2, 0)), y = Math.Clamp((int)row, 0, Math.Max(Height - 2, 0)), i = y * Width + x;
        float right = Math.Clamp(column - x, 0, 1), down = Math.Clamp(row - y, 0, 1);
        int east = Width > 1 ? 1 : 0, south = Height > 1 ? Width : 0;
        float a = (1 - right) * (1 - down), b = right * (1 - down), c = (1 - right) * down, d = right * down;
        uint p = Pixels[i], q = Pixels[i + east], r = Pixels[i + south], s = Pixels[i + east + south];
        float wear = worn[i] * a + worn[i + east] * b + worn[i + south] * c + worn[i + east + south] * d;
        float factor = wear * tone * float.Lerp(1, light, ShadeInSun);
        float root = light == 1 ? sky : MathF.Sqrt(light) * sky;        // as light is stored
        (a, b, c, d) = (a * root, b * root, c * root, d * root);
        return Blend(0) | Blend(8) | Blend(16) | ToneOf(factor);

        uint Blend(int shift) =>
            (uint)MathF.Min(255, (p >> shift & 255) * a + (q >> shift & 255) * b + (r >> shift & 255) * c + (s >> shift & 255) * d + .5f) << shift;
    }

    /// As it is stored in a pixel.
    static uint ToneOf(float factor) => (uint)(Math.Clamp((factor - Darkest) / Range, 0, 1) * (Tones * 255) + .5f) << 24;

    /// Factors for some rows of the picture.
    static float[] Drawn(List<GroundStroke> strokes, int width, int from, int to)
    {
        var tones = new float[width * (to - from)];
        Array.Fill(tones, 1);
        foreach (var stroke in strokes) Draw(stroke, tones, width, from, to);
        return tones;
    }

    static void Draw(in GroundStroke stroke, float[] tones, int width, int from, int to)
    {
        Vector2 start = stroke.From, way = stroke.To - start;
        float half = stroke.Width / 2, reach = half + stroke.Soft, cover = MathF.Min(1, stroke.Width);
        float length2 = MathF.Max(way.LengthSquared(), 1e-6f);
        Vector2 least = Vector2.Min(start, stroke.To) - new Vector2(reach), most = Vector2.Max(start, stroke.To) + new Vector2(reach);
        int left = Math.Max(0, (int)least.X), right = Math.Min(width - 1, (int)most.X);
        for (int row = Math.Max(from, (int)least.Y), last = Math.Min(to - 1, (int)most.Y); row <= last; row++)
            for (int column = left; column <= right; column++)
            {
                var place = new Vector2(column + .5f, row + .5f) - start;
                float away = (place - way * Math.Clamp(Vector2.Dot(place, way) / length2, 0, 1)).Length();
                float inside = Math.Clamp((half - away) / stroke.Soft + .5f, 0, 1);
                if (inside <= 0) continue;
                float tone = 1 + (stroke.Tone - 1) * cover * inside * inside * (3 - 2 * inside);
                ref float here = ref tones[(row - from) * width + column];
                here = tone < 1 ? MathF.Min(here, tone) : here * tone;
            }
    }

    /// In the finest copy: a gap at least as broad as its pixels can hold, and rims that rise towards it, the sunny one slowly.
    /// The gap is darker than the ground around it, whatever that is painted with: so it comes first, while that tone can still be read.
    static void Carve(List<GroundStroke> cuts, uint[] pixels, int width, int height, Vector2 towardsSun)
    {
        const float Thinnest = .85f, Inwards = .8f, Steep = 1.5f, Gentle = .55f, Reach = Tones / Gentle;
        Parallel.For(0, (height + Band - 1) / Band, band =>
        {
            foreach (var cut in cuts) Along(cut, band, 0);
            foreach (var cut in cuts) Along(cut, band, Reach);
        });

        void Along(in GroundStroke cut, int band, float beyond)
        {
            Vector2 way = cut.To - cut.From;
            float half = MathF.Max(cut.Width / 2, Thinnest), length2 = MathF.Max(way.LengthSquared(), 1e-6f);
            Vector2 least = Vector2.Min(cut.From, cut.To) - new Vector2(half + beyond), most = Vector2.Max(cut.From, cut.To) + new Vector2(half + beyond);
            int left = Math.Max(0, (int)least.X), right = Math.Min(width - 1, (int)most.X);
            for (int row = Math.Max(band * Band, (int)least.Y), last = Math.Min(Math.Min(band * Band + Band, height) - 1, (int)most.Y); row <= last; row++)
                for (int column = left; column <= right; column++)
                {
                    var place = new Vector2(column + .5f, row + .5f) - cut.From;
                    var aside = place - way * Math.Clamp(Vector2.Dot(place, way) / length2, 0, 1);
                    float inwards = half - aside.Length();
                    if (beyond == 0 == inwards <= 0) continue;
                    ref uint pixel = ref pixels[row * width + column];
                    pixel = Deeper(pixel, inwards, cut.Tone, .5f - .5f * Vector2.Dot(Vector2.Normalize(aside + new Vector2(1e-4f)), towardsSun));
                }
        }

        static uint Deeper(uint pixel, float inwards, float cut, float sunny)
        {
            // On a dark floor the rims would outshine the gap: there they are narrow.
            float tone = Math.Min(Darkest + (pixel >> 24) * (Range / (Tones * 255)), 1), bright = Math.Clamp(tone * 2 - 1.1f, 0, 1);
            float heart = MathF.Sqrt((1 - cut * tone) / .8f) * (1 - Tones);
            float rise = inwards > 0 ? MathF.Min(inwards * Inwards, heart) : inwards * float.Lerp(Steep, Gentle, sunny * bright);
            uint deep = (uint)(Math.Clamp(Tones + rise, 0, 1) * 255 + .5f);
            return deep <= pixel >> 24 ? pixel : pixel & 0xFFFFFF | deep << 24;
        }
    }

    /// In the next copy, from which the smaller ones are made, a cut is a dark line like any other.
    static void DarkenAlong(List<GroundStroke> cuts, uint[] pixels, int first, int width, int height)
    {
        List<GroundStroke> lines = [.. cuts.Select(cut => new GroundStroke(cut.From / 2, cut.To / 2, MathF.Max(cut.Width / 2, .7f), cut.Tone, 1))];
        Parallel.For(0, (height + Band - 1) / Band, band =>
        {
            int from = band * Band, to = Math.Min(from + Band, height);
            float[] tones = Drawn(lines, width, from, to);
            for (int i = 0; i < tones.Length; i++)
                if (tones[i] < 1)
                {
                    ref uint pixel = ref pixels[first + from * width + i];
                    pixel = pixel & 0xFFFFFF | ToneOf((Darkest + (pixel >> 24) * (Range / (Tones * 255))) * tones[i]);
                }
        });
    }

    // Puts a copy of half the size behind a picture; returns where it begins.
    static int Halve(uint[] pixels, int from, int width, int height)
    {
        int to = from + width * height, halfWidth = Math.Max(width / 2, 1), halfHeight = Math.Max(height / 2, 1);
        int right = width > 1 ? 1 : 0, down = height > 1 ? width : 0;
        Parallel.For(0, halfHeight, row =>
        {
            for (int column = 0; column < halfWidth; column++)
            {
                int at = from + row * 2 * width + column * 2;
                uint a = pixels[at], b = pixels[at + right], c = pixels[at + down], d = pixels[at + right + down];
                // Two channels at a time, each with room above it.
                const uint Even = 0x00FF00FF;
                uint even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + 0x00020002;
                uint odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + 0x00020002;
                pixels[to + row * halfWidth + column] = even >> 2 & Even | (odd >> 2 & Even) << 8;
            }
        });
        return to;
    }

    /// A part of the picture, so many pixels wide.
    public void CopyTo(Span<uint> part, int left, int top, int width)
    {
        for (int row = 0; row * width < part.Length; row++) Pixels.AsSpan((top + row) * Width + left, width).CopyTo(part[(row * width)..]);
    }

    /// Makes such a part as light as it is at its edges, and as clean; its joints stay.
    public static void TakeShadeOff(Span<uint> part, int width)
    {
        const uint Joints = (uint)(Tones * 255) + 1;
        int height = part.Length / width;
        uint clean = ToneOf(1);
        for (int row = 1; row < height - 1; row++)
            for (int column = 1; column < width - 1; column++)
            {
                uint left = part[row * width], right = part[row * width + width - 1], top = part[column], bottom = part[(height - 1) * width + column];
                // The nearer an edge, the more it counts.
                float a = 1f / column, b = 1f / (width - 1 - column), c = 1f / row, d = 1f / (height - 1 - row), all = 1 / (a + b + c + d);
                uint tone = part[row * width + column] & 0xFF000000;
                part[row * width + column] = Light(0) | Light(8) | Light(16) | (tone >> 24 > Joints ? tone : Math.Max(tone, clean));

                uint Light(int from) => (uint)(((left >> from & 255) * a + (right >> from & 255) * b + (top >> from & 255) * c + (bottom >> from & 255) * d) * all) << from;
            }
    }
}
