using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// Shade and dirt on the ground, thicker the nearer something stands: feet and brooms keep only the open ground clean.
sealed class Grime
{
    /// Metres from a thing to clean ground, and from one copy of the pattern to the next.
    const float Reach = 1.1f, Repeat = 7.3f;

    const int Side = 512;

    static readonly byte[] pattern = Pattern();

    readonly float[] near;      // of the picture's pixels: 1 at a thing's foot, 0 out of its reach
    readonly int width, height;

    public Grime(GroundPicture picture, IReadOnlyCollection<GroundStroke> feet)
    {
        (width, height) = (picture.Width, picture.Height);
        near = new float[width * height];
        var scale = new Vector2(picture.Area.X * width, picture.Area.Y * height);
        var offset = new Vector2(picture.Area.Z * width, picture.Area.W * height);
        foreach (var foot in feet)
        {
            Vector2 from = foot.From * scale + offset, way = foot.To * scale + offset - from, reach = scale * Reach;
            Vector2 least = Vector2.Min(from, from + way) - reach, most = Vector2.Max(from, from + way) + reach;
            float length2 = MathF.Max(way.LengthSquared(), 1e-6f), strength = 1 - foot.Tone;
            for (int row = Math.Max(0, (int)least.Y); row <= Math.Min(height - 1, (int)most.Y); row++)
                for (int column = Math.Max(0, (int)least.X); column <= Math.Min(width - 1, (int)most.X); column++)
                {
                    var place = new Vector2(column + .5f, row + .5f) - from;
                    var away = (place - way * Math.Clamp(Vector2.Dot(place, way) / length2, 0, 1)) / reach;
                    ref float here = ref near[row * width + column];
                    here = MathF.Max(here, strength * (1 - away.Length()));
                }
        }
    }

    /// <summary>How near the next thing is, between the picture's pixels.</summary>
    public float Near(float column, float row)
    {
        int x = Math.Clamp((int)column, 0, Math.Max(width - 2, 0)), y = Math.Clamp((int)row, 0, Math.Max(height - 2, 0)), i = y * width + x;
        int east = width > 1 ? 1 : 0, south = height > 1 ? width : 0;
        float right = Math.Clamp(column - x, 0, 1), down = Math.Clamp(row - y, 0, 1);
        return float.Lerp(float.Lerp(near[i], near[i + east], right), float.Lerp(near[i + south], near[i + east + south], right), down);
    }

    /// What dirt and water make of the ground's colour.
    public float Tone(float x, float z, float near, float stains)
    {
        float fine = Blots(x, z), broad = Blots(x * .23f + 2, z * .23f), blurred = broad + (fine - .5f) * .16f;
        float dirt = Math.Clamp((near * 1.7f + fine - 1.05f) * 8, 0, 1);
        // Where water has stood and dried it leaves a clear rim.
        float wet = Math.Clamp((blurred - .58f) * 22, 0, 1), rim = MathF.Max(0, 1 - MathF.Abs(blurred - .6f) * 40);
        float chips = Math.Clamp((fine - .84f) * 16, 0, 1);
        // Leaves and scraps of paper that nobody has swept up.
        float scraps = near < .2f ? 0 : Math.Clamp((Blots(x * 3.3f, z * 3.3f) - .8f) * 20, 0, 1) * near;
        return 1 + scraps * MathF.Min(.6f, stains * 1.2f) - MathF.Min(1, stains * 1.5f) * (dirt * .44f + wet * .17f + rim * .2f + chips * .2f);
    }

    /// An even spread of blots between 0 and 1.
    public static float Blots(float x, float z) =>
        pattern[((int)(x * (Side / Repeat)) & Side - 1) + ((int)(z * (Side / Repeat)) & Side - 1) * Side] / 255f;

    static byte[] Pattern()
    {
        var made = new byte[Side * Side];
        Parallel.For(0, Side, row =>
        {
            for (int column = 0; column < Side; column++)
                made[row * Side + column] = (byte)(255 * Math.Clamp(Noise.Layers(column / (float)Side, row / (float)Side, 12, 12, 3, 5) * 1.6f - .3f, 0, 1));
        });
        return made;
    }
}
