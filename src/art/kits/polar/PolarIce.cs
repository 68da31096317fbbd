using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What is made of ice and of cut snow.
static class PolarIce
{
    // A trace of glow stands for the daylight that shines through.
    public static readonly Paint Pale = new(0x9CC8E0, .1f, Grain.Ice, .3f, .025f), Deep = new(0x2884B4, .1f, Grain.Ice, .3f, .04f);

    // The corners of a square, and a place on each side that stands out or back.
    static readonly Vector2[] outline =
    [
        new(1.05f, .14f), new(.92f, .9f), new(.26f, 1.06f), new(-.9f, .92f),
        new(-1.05f, -.24f), new(-.92f, -.9f), new(-.2f, -1.06f), new(.9f, -.92f),
    ];

    /// A broken block that fills its box up to a soldier's head, with splinters at its foot.
    public static void Serac(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        Block(b, size, chance);
        b.SnowDrift(0, 0, size.X + 1.3f, size.Z + 1.3f, .5f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X * .235f, size.Y * .7f, 0, chance.Within(15), 0, side * -9))
                Block(b, new(size.X * .36f, size.Y * (.5f + side * .14f), size.Z * .6f), chance);
    }

    /// Ten metres of a wall of ice along z that faces +x: towers side by side, no two alike, and higher ones behind them. The number
    /// tells which ten: drawn in one, the wall would gape where its near part meets the far one.
    public static void Glacier(MeshBuilder b, int number)
    {
        const float step = 4.6f;
        var chance = new Random(number + 5);
        for (float z = -step / 2; z < step; z += step)
        {
            float height = 7 + MathF.Sin((z + number * 2 * step) * .13f + 1) * 2 + chance.Within(1.4f);
            Tower(-2.6f, z, new(5, height, 5.4f));                                                              // front row
            Tower(-6.5f, z + 2, new(5.5f, height + 3 + chance.Within(1.2f), 5.6f), isBehind: true);             // back row
            if (chance.Next(3) == 0) Tower(.3f, z + 1, new(1.5f, 2 + chance.Within(.6f), 2));                   // fallen block
        }

        void Tower(float x, float z, Vector3 size, bool isBehind = false)
        {
            using (b.Place(x + chance.Within(.6f), -.2f, z, chance.Within(22), chance.Within(4), chance.Within(4))) Block(b, size, chance, isTower: true, isBehind);
        }
    }

    /// The way into a cave that was melted into the glacier: a timbered porch, 1.6 m deep, that faces -z.
    public static void Cave(MeshBuilder b, string mark)
    {
        const float width = 3, height = 2.7f, front = -.8f;
        b.Slab(Navy.Tint(.7f), 0, 0, .3f, width - .3f, height - .1f, 1.4f);                 // door wall
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.Wood, side * (width / 2 - .12f), 0, 0, .24f, height, 1.6f);      // post
            b.Pane(Azure, side * .55f, .05f, -.4f, .98f, 2.05f);                             // leaf
            b.Patch(Warm, side * .55f, 1.35f, -.44f, .5f, .4f);                             // its window
            b.Patch(Azure.Tint(.7f), side * .55f, .5f, -.44f, .7f, .5f);                    // its panel
            b.Slab(Alloy, side * .14f, .95f, -.46f, .05f, .3f, .06f);                       // handle
            b.Slab(Warm, side * (width / 2 - .12f), 1.9f, front - .06f, .16f, .26f, .12f);  // lamp
        }
        b.Slab(Palette.Wood, 0, height - .1f, 0, width + .3f, .3f, 1.7f);                   // lintel
        b.Slab(White, 0, height + .2f, front, 2.1f, .56f, .08f);                            // board
        b.Words(Navy, mark, 0, height + .48f, front - .06f, .3f);
        b.Icicles(0, height - .1f, front - .06f, width, .5f);
        b.SnowCap(0, height + .2f, .15f, width + .2f, 1.3f, .3f, 9);
        foreach (int side in LeftAndRight)
        {
            b.SnowDrift(side * 2.1f, -.3f, 2, 2.2f, .9f);
            using (b.Place(side * width / 2, 0, 0, side * -90))
            {
                foreach (int ski in LeftAndRight)
                    using (b.Place(ski * .13f - .3f, .5f, ski * .03f - .07f, 0, 0, ski * 4)) b.Slab(ski < 0 ? Flame : Azure, 0, 0, 0, .12f, 2, .04f);    // skis
                b.Spot(Yolk.Tint(.8f), .36f, 1.6f, -.02f, .26f, 12);                                // coil of rope
                b.Spot(Palette.WoodDark, .36f, 1.6f, -.03f, .13f, 10);
                b.Slab(Alloy, .36f, 1.84f, -.04f, .05f, .08f, .1f);                                 // its peg
            }
        }
    }

    /// Insulated pipes along z at the glacier's foot, with a lamp and a number at every fifth step.
    public static void Conduit(MeshBuilder b, float length)
    {
        const float bay = 3;
        int bays = (int)(length / bay);
        b.Paint = Alloy.Tint(1.15f);
        b.Bar(new(0, .75f, -length / 2), new(0, .75f, length / 2), .16f, sides: 6, closed: true);       // warm
        b.Paint = Azure;
        b.Bar(new(-.3f, .62f, -length / 2), new(-.3f, .62f, length / 2), .11f, sides: 5, closed: true); // water
        for (int i = 0; i <= bays; i++)
            using (b.Place(0, 0, i * bay - length / 2))
            {
                b.Slab(Yolk, -.1f, 0, 0, .62f, .5f, .1f);                   // trestle
                b.Slab(Palette.Steel, 0, .56f, 0, .38f, .38f, .14f);        // clamp
                if (i % 3 != 1) continue;
                b.Slab(Palette.Steel, -.5f, 0, 0, .09f, 2.9f, .09f);        // lamp post
                b.Slab(Warm, -.4f, 2.76f, 0, .36f, .12f, .2f);              // lamp
                b.Slab(Snow, -.42f, 2.9f, 0, .44f, .07f, .26f);             // its snow
                using (b.Place(-.44f, 1.7f, 0, 90))
                {
                    b.Patch(White, 0, -.2f, -.02f, .44f, .4f);              // plate
                    b.Words(Navy, $"{i / 3 + 1}", 0, 0, -.03f, .28f);
                }
            }
    }

    // Cover keeps its breadth up to a soldier's head; what towers above steps back, and snow lies on the steps.
    static readonly (float Out, float Up)[]
        block = [(1, 0), (1.03f, .46f), (.94f, .84f), (.62f, .99f), (0, 1.03f)],
        tower = [(1.02f, 0), (1, .27f), (.86f, .31f), (.88f, .6f), (.7f, .65f), (.68f, .93f), (.5f, 1), (0, 1.03f)];

    // Sheer faces with broken edges. Each layer is pale above and deep below, as ice is that was snow once a year.
    static void Block(MeshBuilder b, Vector3 size, Random chance, bool isTower = false, bool isSharp = false)
    {
        isSharp |= b.Coarse;
        float broken = isSharp ? 0 : isTower ? .07f : .045f;
        var profile = isTower ? tower : block;
        int sides = outline.Length;
        var corners = new Vector3[profile.Length, sides];
        for (int side = 0; side < sides; side++)
        {
            float lift = chance.Within(isTower ? .07f : .13f), cleft = isTower && side % 2 > 0 ? .9f : 1;
            for (int ring = 0; ring < profile.Length; ring++)
            {
                var (outward, up) = profile[ring];
                var at = outline[side] * outward * cleft * (.5f + chance.Within(isTower ? .03f : .02f));
                corners[ring, side] = new Vector3(at.X, up + (ring == 0 ? 0 : lift * outward), at.Y) * size;
            }
        }
        var normals = new Vector3[sides];
        for (int ring = 1; ring < profile.Length; ring++)
        {
            for (int side = 0; side < sides; side++)
            {
                int next = (side + 1) % sides;
                normals[side] = Vector3.Normalize(Vector3.Cross(corners[ring, side] - corners[ring - 1, next], corners[ring - 1, side] - corners[ring, next]));
                if (Vector3.Dot(normals[side], corners[ring - 1, side] with { Y = size.Y * .2f }) < 0) normals[side] = -normals[side];
            }
            for (int side = 0; side < sides; side++)
            {
                int next = (side + 1) % sides;
                var shade = chance.NextSingle() * (isTower ? .3f : .4f);
                b.Quad(Corner(side, next, ring - 1, broken), Corner(side, next, ring - 1, 1 - broken),
                    Corner(side, next, ring, 1 - broken), Corner(side, next, ring, broken));
                int after = (next + 1) % sides;
                if (!isSharp)
                    b.Quad(Corner(side, next, ring - 1, 1 - broken), Corner(next, after, ring - 1, broken),
                        Corner(next, after, ring, broken), Corner(side, next, ring, 1 - broken));

                int Corner(int from, int to, int level, float share)
                {
                    var at = Vector3.Lerp(corners[level, from], corners[level, to], share);
                    float height = at.Y / size.Y;
                    b.Paint = normals[from].Y > .5f ? Snow : Deep.Towards(Pale, height * .62f + (level == ring ? isTower ? .34f : .2f : 0) - .1f + shade);
                    return b.Add(at, normals[from], new(at.X + at.Z, at.Y));
                }
            }
        }
    }

    /// A windbreak of sawn blocks in courses.
    public static void SnowWall(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        const float cap = .1f;
        int courses = (int)MathF.Round(size.Y / .42f);
        float course = (size.Y - cap) / courses, joint = b.Coarse ? .04f : 0;   // from afar a gap stands for the bevels
        for (int row = 0; row < courses; row++)
        {
            ReadOnlySpan<float> joints = row % 2 == 0 ? [-.5f, -.17f, .18f, .5f] : [-.5f, -.31f, .01f, .32f, .5f];
            for (int i = 1; i < joints.Length; i++)
            {
                b.Paint = Snow.Towards(Pale, chance.NextSingle() * .8f - row * .08f) with { Rough = .25f, Glow = 0 };
                using (b.Place((joints[i - 1] + joints[i]) / 2 * size.X, row * course, chance.Within(.025f), chance.Within(2.5f)))
                    b.Block(0, 0, 0, (joints[i] - joints[i - 1]) * size.X - joint, course - joint, size.Z - .05f, .035f);  // block
            }
        }
        if (b.Coarse) b.Slab(Snow.Towards(Deep, .5f), 0, 0, 0, size.X - .1f, size.Y - .08f, size.Z - .2f);  // core
        b.SnowCap(0, size.Y - cap, 0, size.X - .02f, size.Z - .04f, cap, 9);
        b.SnowDrift(0, .2f, size.X + 1, size.Z + .9f, .36f);
    }
}
