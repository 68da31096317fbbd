using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What is made of ice and of cut snow.
static class PolarIce
{
    // A trace of glow stands for the daylight that shines through.
    public static readonly Paint Pale = new(0x9CC8E0, .1f, Grain.Ice, .3f, .025f), Deep = new(0x2884B4, .1f, Grain.Ice, .3f, .04f),
        Seam = new(0xB4E4F0, .1f, Grain.Ice, .3f, .07f);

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
        if (size.X < size.Z * 2) Block(b, size, chance);
        else                // it has split
            foreach (int side in LeftAndRight)
                using (b.Place(side * size.X * .235f, 0, side * size.Z * .015f, side * 3))
                    Block(b, new(size.X * .56f, size.Y * (1 - side * .03f), size.Z), chance);
        int tall = LeftAndRight[chance.Next(2)];
        using (b.Place(tall * size.X * .2f, size.Y * .62f, size.Z * .06f, chance.Within(20), chance.Within(5), tall * -11))
            Block(b, new(size.X * .42f, size.Y * .72f, size.Z * .62f), chance, .16f);
        using (b.Place(tall * size.X * -.26f, size.Y * .7f, size.Z * -.08f, chance.Within(30), chance.Within(8), tall * 16))
            Block(b, new(size.X * .27f, size.Y * .46f, size.Z * .42f), chance, .2f);
    }

    /// Ten metres of a wall of ice along z that faces +x: towers with clefts between them, no two alike, and higher ones behind them.
    /// The number tells which ten: drawn in one, the wall would gape where its near part meets the far one.
    public static void Glacier(MeshBuilder b, int number)
    {
        const float length = 9.2f;
        var chance = new Random(number * 3 + 40);
        foreach (bool isBehind in (bool[])[false, true])
        {
            float from = -length / 2, first = chance.Between(.26f, .4f), second = chance.Between(.6f, .76f);
            foreach (float share in (float[])[first, second, 1])
            {
                float to = (share - .5f) * length, middle = (from + to) / 2 + number * length;
                float height = 6.4f + MathF.Sin(middle * .13f + 1) * 1.7f + chance.Within(1.5f);
                if (isBehind) Tower(b, -4.2f, from, to, height + 3.2f, chance, isBehind);
                else Tower(b, -.1f, from, to, height, chance);
                from = to;
            }
        }
        if (!b.Coarse)
            using (b.Place(chance.Within(.3f), -.1f, chance.Within(4), chance.Within(90), chance.Within(12), chance.Within(12)))
                Block(b, new Vector3(1.2f, .9f, .9f) * chance.Between(.6f, 1.2f), chance);  // it has fallen off
        b.SnowDrift(.2f, chance.Within(2), 2.4f, chance.Between(3, 6), .5f);
    }

    // A sheer front between two clefts, from its foot to the snow on top, broken across once at a height and a slant of its own.
    // At the clefts it goes back as far as its neighbour does.
    static void Tower(MeshBuilder b, float face, float from, float to, float height, Random chance, bool isBehind = false)
    {
        float width = to - from, lean = chance.Between(.2f, .9f), back = face - 4.4f;
        Vector2[] plan =
        [
            new(back, from + .02f), new(face - 1.3f, from + .03f), new(face - .35f, from + .3f),
            new(face + .12f, from + width * chance.Between(.3f, .42f)), new(face - .1f, from + width * chance.Between(.58f, .7f)),
            new(face - .4f, to - .3f), new(face - 1.3f, to - .03f), new(back, to - .02f),
        ];
        const int below = 1, above = 2, top = 5, rows = 6;
        int broken = chance.Next(2) == 0 ? 2 : 5;       // one corner has come off
        float crack = chance.Between(.16f, .5f), slant = chance.Between(.03f, .07f) * LeftAndRight[chance.Next(2)];
        var corners = new Vector3[plan.Length, rows];
        for (int side = 0; side < plan.Length; side++)
        {
            bool isInside = side > 1 && side < plan.Length - 2;
            float crest = height * (1 + chance.Within(.05f) - (side == broken ? .24f : 0));
            float start = crack + slant * (side - 3.5f) + chance.Within(.015f);
            ReadOnlySpan<float> ups = [0, start, start + .012f, float.Lerp(start, .94f, .5f) + chance.Within(.05f), .94f, 1];
            for (int row = 0; row < rows; row++)
            {
                float up = ups[row], outward = isInside ? row == above ? .07f : row == below ? 0 : chance.Within(.16f) : 0;
                corners[side, row] = new(plan[side].X - lean * up * up + outward, up * crest - .1f, plan[side].Y + (row > above ? outward * .5f : 0));
            }
        }
        Vector3 heart = new(face - 2.6f, height * .4f, (from + to) / 2), summit = heart with { Y = height + .1f };
        for (int side = 1; side < plan.Length; side++)
        {
            float daylight = (side is > 2 and < 6 ? .1f : -.2f) + chance.Within(.08f);
            int lowest = isBehind || side == 1 || side == plan.Length - 1 ? above : 0;      // the rest is hidden by its neighbours
            for (int row = lowest + 1; row < rows; row++)
            {
                Vector3 p = corners[side - 1, row - 1], q = corners[side, row - 1], r = corners[side, row], s = corners[side - 1, row];
                if (row == above) Wall(b, p, q, r, s, heart with { Y = p.Y }, Seam);
                else if (row == top) Wall(b, p, q, r, s, heart, Snow);
                else Pane(b, p, q, r, s, height, daylight, heart);
            }
            b.Facing(heart, corners[side - 1, top], corners[side, top], summit, Snow);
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

    // Sheer faces that light shines through at their edges, broken across at a slant; what lies above the break has slid out over it.
    // Up to a soldier's head it keeps its breadth.
    // <param name="slope">How far one side of the top stands above the other, as a share of the height.</param>
    static void Block(MeshBuilder b, Vector3 size, Random chance, float slope = .08f)
    {
        int sides = outline.Length;
        const int foot = 0, below = 1, above = 2, shoulder = 3, top = 4, rows = 5;
        var corners = new Vector3[sides, rows];
        float bearing = chance.NextSingle() * MathF.Tau, broken = chance.Between(.2f, .6f), steep = chance.Between(.08f, .22f);
        Vector2 downhill = new(MathF.Cos(bearing), MathF.Sin(bearing)), slide = downhill * .008f;
        int chipped = chance.Next(sides / 2) * 2 + 1;       // one corner has come off
        for (int side = 0; side < sides; side++)
        {
            float along = Vector2.Dot(outline[side], downhill), crack = broken + along * steep + chance.Within(.025f), lean = chance.Within(.025f);
            float crest = 1 - along * slope + chance.Within(.035f);
            Place(foot, .495f, 0);
            Place(below, .492f + lean * .4f, crack);
            Place(above, .502f + lean * .4f, crack + .01f, slide);
            Place(shoulder, .49f + lean, MathF.Max(crack + .06f, side == chipped ? .6f : chance.Between(.66f, .86f)));
            Place(top, side == chipped ? .33f : .44f + lean, crest);

            void Place(int row, float outward, float up, Vector2 moved = default)
            {
                var at = outline[side] * outward + moved;
                corners[side, row] = new Vector3(at.X, up, at.Y) * size;
            }
        }
        for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
        {
            float daylight = chance.Within(.07f);
            for (int row = 1; row < rows; row++)
            {
                Vector3 p = corners[side, row - 1], q = corners[next, row - 1], r = corners[next, row], s = corners[side, row];
                var heart = new Vector3(0, p.Y, 0);
                if (row == above) Wall(b, p, q, r, s, heart, Seam);         // light gets in here
                else Pane(b, p, q, r, s, size.Y, daylight, heart);
            }
        }
        Snowfall(b, corners, top, MathF.Min(size.X, size.Z) * .07f);
    }

    // A face of ice: deep in the middle, pale along its rim.
    static void Pane(MeshBuilder b, Vector3 p, Vector3 q, Vector3 r, Vector3 s, float height, float daylight, Vector3 heart)
    {
        var middle = (p + q + r + s) / 4;
        var normal = Vector3.Normalize(Vector3.Cross(r - p, s - q));
        if (Vector3.Dot(normal, middle - heart) < 0) normal = -normal;
        int deepest = Corner(middle, -.1f), first = Corner(p, .2f), second = Corner(q, .2f), third = Corner(r, .38f), fourth = Corner(s, .38f);
        b.Triangle(deepest, first, second);
        b.Triangle(deepest, second, third);
        b.Triangle(deepest, third, fourth);
        b.Triangle(deepest, fourth, first);

        int Corner(Vector3 at, float more)
        {
            b.Paint = Deep.Towards(Pale, Math.Clamp(at.Y / height * .62f + more + daylight, 0, 1));
            return b.Add(at, normal, new(at.X + at.Z, at.Y));
        }
    }

    // Snow as thick as a hand that hangs a little over the edge.
    static void Snowfall(MeshBuilder b, Vector3[,] corners, int row, float thick)
    {
        int sides = corners.GetLength(0), first = b.Vertices.Count;
        var middle = Vector3.Zero;
        for (int side = 0; side < sides; side++) middle += corners[side, row] / sides;
        b.Paint = Snow;
        for (int side = 0; side < sides; side++)
        {
            var outward = Vector3.Normalize((corners[side, row] - middle) with { Y = 0 });
            float sag = thick * (.5f + side * 5 % 3 * .5f);
            b.Add(corners[side, row] - Vector3.UnitY * sag, outward - Vector3.UnitY * .5f, default);
            b.Add(corners[side, row] + outward * thick * .5f + Vector3.UnitY * thick * .2f, outward + Vector3.UnitY * .2f, default);
            b.Add(Vector3.Lerp(corners[side, row], middle, .22f) + Vector3.UnitY * thick, outward * .3f + Vector3.UnitY, default);
        }
        int summit = b.Add(middle + Vector3.UnitY * thick * 1.2f, Vector3.UnitY, default);
        for (int side = 0; side < sides; side++)
        {
            int here = first + side * 3, next = first + (side + 1) % sides * 3;
            for (int ring = 0; ring < 2; ring++) b.Quad(here + ring, next + ring, next + ring + 1, here + ring + 1);
            b.Triangle(here + 2, next + 2, summit);
        }
    }

    static void Wall(MeshBuilder b, Vector3 p, Vector3 q, Vector3 r, Vector3 s, Vector3 heart, Paint paint)
    {
        b.Facing(heart, p, q, r, paint);
        b.Facing(heart, p, r, s, paint);
    }

    /// A windbreak of sawn blocks in courses.
    public static void SnowWall(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        const float cap = .1f;
        int courses = (int)MathF.Round(size.Y / .42f);
        float course = (size.Y - cap) / courses, joint = b.Coarse ? .04f : .012f;      // blue light comes through; from afar a gap stands for the bevels
        for (int row = 0; row < courses; row++)
        {
            ReadOnlySpan<float> joints = row % 2 == 0 ? [-.5f, -.17f, .18f, .5f] : [-.5f, -.31f, .01f, .32f, .5f];
            for (int i = 1; i < joints.Length; i++)
            {
                b.Paint = Snow.Towards(Pale, chance.NextSingle() * .9f - row * .08f).Tint(chance.Between(.93f, 1.05f)) with { Rough = .25f, Glow = 0 };
                float worn = chance.Next(3) == 0 ? .065f : .035f;
                using (b.Place((joints[i - 1] + joints[i]) / 2 * size.X, row * course, chance.Within(.025f), chance.Within(2.5f)))
                    b.Block(0, 0, 0, (joints[i] - joints[i - 1]) * size.X - joint, course - joint, size.Z - .05f, worn);  // block
            }
        }
        b.Slab(Snow.Towards(Deep, .5f), 0, 0, 0, size.X - .1f, size.Y - .08f, size.Z - .2f);  // core
        if (size.Y > 2)
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn)) PolarBuildings.Shovels(b, size.X * .24f, -size.Z / 2);
        b.SnowCap(0, size.Y - cap, 0, size.X - .02f, size.Z - .04f, cap, 9);
    }
}
