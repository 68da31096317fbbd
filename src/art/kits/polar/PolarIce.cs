using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What is made of ice and of cut snow.
static class PolarIce
{
    // A trace of glow stands for the daylight that shines through.
    public static readonly Paint Pale = new(0x9CC8E0, Glow: .025f), Deep = new(0x2884B4, Glow: .04f);

    // The corners of a square, and a place on each side.
    static readonly Vector2[] outline =
    [
        new(1, .1f), new(.95f, .9f), new(.2f, 1.04f), new(-.9f, .95f),
        new(-1.02f, -.2f), new(-.95f, -.9f), new(-.15f, -1.04f), new(.9f, -.95f),
    ];

    /// A broken block that fills its box up to a soldier's head, with splinters at its foot.
    public static void Serac(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        Block(b, size, chance);
        b.SnowDrift(0, 0, size.X + 1.3f, size.Z + 1.3f, .5f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X * .25f, size.Y * .7f, 0, chance.Within(15), 0, side * -9))
                Block(b, new(size.X * .36f, size.Y * (.5f + side * .14f), size.Z * .6f), chance);
    }

    /// A wall of ice along z that faces +x: towers side by side, no two alike, and higher ones behind them.
    public static void Glacier(MeshBuilder b)
    {
        var chance = new Random(5);
        for (float z = -38; z < 42; z += 4.6f)
        {
            float height = 7 + MathF.Sin(z * .13f + 1) * 2 + chance.Within(1.4f);
            Tower(-2.6f, z, new(5, height, 5.4f));                                              // front row
            Tower(-6.5f, z + 2, new(5.5f, height + 3 + chance.Within(1.2f), 5.6f));             // back row
            if (chance.Next(3) == 0) Tower(.3f, z + 1, new(1.5f, 2 + chance.Within(.6f), 2));   // fallen block
        }

        void Tower(float x, float z, Vector3 size)
        {
            using (b.Place(x + chance.Within(.6f), -.2f, z, chance.Within(22), chance.Within(4), chance.Within(4))) Block(b, size, chance);
        }
    }

    static void Block(MeshBuilder b, Vector3 size, Random chance)
    {
        ReadOnlySpan<(float Out, float Up)> profile = [(1, 0), (1.02f, .4f), (.98f, .8f), (.8f, .97f), (0, 1.02f)];
        var corners = new Vector3[profile.Length, outline.Length];
        for (int ring = 0; ring < profile.Length; ring++)
            for (int side = 0; side < outline.Length; side++)
            {
                var (outward, up) = profile[ring];
                var at = outline[side] * outward * (.5f + chance.Within(.035f));
                corners[ring, side] = new Vector3(at.X, up + chance.Within(.09f) * outward * Math.Min(ring, 1), at.Y) * size;
            }
        b.Crag(corners, (at, normal) => normal.Y > .5f ? Snow : Deep.Towards(Pale, at.Y / size.Y * .8f + Mottle(normal)));

        static float Mottle(Vector3 normal) => .1f + MathF.Sin(normal.X * 9 + normal.Y * 23) * .2f;
    }

    /// A windbreak of sawn blocks in courses.
    public static void SnowWall(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int courses = (int)MathF.Round(size.Y / .42f);
        float course = size.Y / courses, joint = b.Coarse ? .04f : 0;   // from afar a gap stands for the bevels
        for (int row = 0; row < courses; row++)
        {
            ReadOnlySpan<float> joints = row % 2 == 0 ? [-.5f, -.17f, .18f, .5f] : [-.5f, -.31f, .01f, .32f, .5f];
            for (int i = 1; i < joints.Length; i++)
            {
                b.Paint = Snow.Towards(Deep, chance.NextSingle() * .3f) with { Rough = .3f };
                using (b.Place((joints[i - 1] + joints[i]) / 2 * size.X, row * course, chance.Within(.025f), chance.Within(2.5f)))
                    b.Block(0, 0, 0, (joints[i] - joints[i - 1]) * size.X - joint, course - joint, size.Z - .05f, .035f);  // block
            }
        }
        if (b.Coarse) b.Slab(Snow.Towards(Deep, .5f), 0, 0, 0, size.X - .1f, size.Y - .08f, size.Z - .2f);  // core
        b.SnowDrift(0, .2f, size.X + 1, size.Z + .9f, .36f);
    }
}
