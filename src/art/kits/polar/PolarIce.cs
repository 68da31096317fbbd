using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What is made of ice and of cut snow.
static class PolarIce
{
    // A trace of glow stands for the daylight that shines through; the thinner the ice, the more.
    public static readonly Paint Pale = new(0x78C4E0, .1f, Grain.Ice, .3f, .05f), Deep = new(0x1C64A8, .1f, Grain.Ice, .3f, .1f),
        Rim = new(0xE8F6FA, .1f, Grain.Ice, .3f, .08f);

    // Half a block's outline, which is turned for the other half: two faces meet in an edge off the middle.
    static readonly Vector2[] half = [new(1, -.86f), new(1, .88f), new(.22f, 1.03f)];

    /// Three blocks that have split off each other fill their box up to a soldier's head, and snow has banked up around them.
    /// The middle one towers over the rest; above his head each narrows towards a side of its own.
    public static void Serac(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int way = LeftAndRight[seed % 2];
        ReadOnlySpan<float> shares = (seed % 3) switch { 0 => [.26f, .44f, .3f], 1 => [.32f, .42f, .26f], _ => [.3f, .36f, .34f] };
        float from = -.5f;
        for (int slab = 0; slab < 3; slab++)
        {
            float to = from + shares[slab], high = slab == 1 ? 1.5f : slab == 1 + way ? 1.06f : 1.24f;
            using (b.Place((from + to) / 2 * size.X, 0, way * (slab - 1) * size.Z * .02f))
                Block(b, new(shares[slab] * size.X + .03f, size.Y, size.Z * (slab == 1 ? 1 : .95f)), high, chance, way * (slab == 1 ? -.2f : .14f), slab);
            from = to;
        }
        b.Heap(ground =>
        {
            ground.Paint = Snow;
            ground.Loft([Bank(0, .62f), Bank(.17f, .34f), Bank(.5f, -.08f)], 10, closeStart: false, closeEnd: false);

            Ring Bank(float up, float outward) => new(up, size.X / 2 + outward, size.Z / 2 + outward, way * up * .3f, way * up * -.2f, 4);
        });
    }

    /// A sheer block with a slanted top.
    /// <param name="high">How high it reaches, as a share of its box.</param>
    /// <param name="aside">Where its top lies along z, as a share of its depth.</param>
    /// <param name="place">Of three that stand close together along x; the faces between them are seen through a cleft.</param>
    static void Block(MeshBuilder b, Vector3 size, float high, Random chance, float aside, int place)
    {
        const int foot = 0, broken = 1, top = 2;
        int sides = half.Length * 2;
        var corners = new Vector3[sides, 3];
        float slant = chance.Between(.08f, .18f) * LeftAndRight[chance.Next(2)], tilt = MathF.Sign(aside) * chance.Between(.14f, .27f);
        float narrow = high > 1.3f ? chance.Between(.48f, .56f) : chance.Between(.68f, .8f);
        float breaks = high > 1.3f ? .86f : high > 1.1f ? .74f : .6f;
        for (int side = 0; side < sides; side++)
        {
            var at = half[side % half.Length] * (side < half.Length ? .5f : -.5f);
            float shaken = chance.Within(.012f), crack = breaks + at.X * slant * 1.4f + at.Y * tilt * .7f + chance.Within(.03f);
            Place(foot, at, 0);
            Place(broken, at * (.985f + shaken), crack);
            Place(top, at * narrow + new Vector2(0, aside), high * (1 + at.X * slant * 2 + at.Y * tilt) + chance.Within(.02f));

            void Place(int row, Vector2 on, float up) => corners[side, row] = new Vector3(on.X, up, on.Y) * size;
        }
        int cracked = 2 + chance.Next(2) * half.Length;       // one of its two broad faces
        for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
        {
            bool isInCleft = side == 0 && place is 0 or 1 || side == half.Length && place > 0;
            float daylight = chance.Within(.1f);
            for (int row = 1; row <= top; row++)
            {
                Vector3 p = corners[side, row - 1], q = corners[next, row - 1], r = corners[next, row], s = corners[side, row];
                if (row < top && isInCleft) Face(b, p, q, r, s, (_, _) => Deep);
                else Pane(b, p, q, r, s, size.Y * high, daylight, chance, .05f, shines: side % 2 == 0);
                if (side == cracked && row == broken) Crack(b, p, q, r, s, new(0, p.Y, 0), chance);
            }
        }
        Snowfall(b, corners, top, MathF.Min(size.X, size.Z) * .1f);
    }

    /// Ten metres of a wall of ice along z that faces +x: one broad front and two narrow ones with blue clefts between them, and higher ones behind.
    /// The number tells which ten: drawn in one, the wall would gape where its near part meets the far one.
    public static void Glacier(MeshBuilder b, int number)
    {
        const float length = 9.2f;
        var chance = new Random(number * 3 + 40);
        int kind = ((number * 5 + 20) % 6 + 6) % 6;
        ReadOnlySpan<(float Share, float High)> group = kind switch
        {
            0 => [(.58f, 8.8f), (.16f, 5.6f), (.26f, 7)], 1 => [(.18f, 4.4f), (.24f, 6.6f), (.58f, 9.8f)], 2 => [(.3f, 7.4f), (.16f, 4.2f), (.54f, 6.4f)],
            3 => [(.2f, 6), (.62f, 9.2f), (.18f, 4.8f)], 4 => [(.36f, 5.2f), (.46f, 7.6f), (.18f, 10)], _ => [(.6f, 6), (.22f, 9), (.18f, 4.6f)],
        };
        float from = -length / 2;
        foreach (var (share, high) in group)
        {
            float to = from + share * length;
            Tower(b, -.1f - (9.6f - high) * .1f, from, to, high + chance.Within(.3f), chance);
            from = to;
        }
        float parted = chance.Between(-2.4f, 2.4f);
        Tower(b, -4.2f, -length / 2, parted, 9.4f + chance.Within(1.6f), chance, isBehind: true);
        Tower(b, -4, parted, length / 2, 11.4f + chance.Within(1.8f), chance, isBehind: true);
        for (int i = 0; i < 3 && !b.Coarse; i++)        // what has fallen off
            using (b.Place(.2f + chance.NextSingle() * .5f, -.12f, (i - 1) * 3 + chance.Within(1.2f),
                chance.Next(360), chance.Within(16), chance.Within(16), chance.Between(.35f, .95f)))
                Shard(b, chance);
        b.SnowDrift(.2f, chance.Within(2), 2.4f, chance.Between(3, 6), .5f);
    }

    // A splinter about a metre high.
    static void Shard(MeshBuilder b, Random chance)
    {
        const int sides = 5;
        Vector3 top = new(chance.Within(.2f), chance.Between(.9f, 1.2f), chance.Within(.2f)), middle = new(0, .4f, 0);
        Span<Vector3> foot = stackalloc Vector3[sides];
        for (int side = 0; side < sides; side++)
        {
            var way = Around(side + chance.Within(.3f), sides) * chance.Between(.5f, .75f);
            foot[side] = new(way.X, side % 2 * .3f, way.Y);
        }
        for (int side = 0; side < sides; side++)
        {
            Vector3 p = foot[side], q = foot[(side + 1) % sides];
            b.Facing(middle, p, q, top, Deep.Towards(Rim, side % 3 * .4f + .1f));
            b.Facing(middle, p with { Y = -.3f }, q with { Y = -.3f }, p, Deep);
            b.Facing(middle, q with { Y = -.3f }, q, p, Deep);
        }
    }

    // A sheer front between two clefts. Halfway up it steps back behind a ledge of snow, or its upper part hangs over the lower.
    static void Tower(MeshBuilder b, float face, float from, float to, float height, Random chance, bool isBehind = false)
    {
        float width = to - from, lean = chance.Between(.2f, 1.3f), aside = chance.Within(.5f), back = face - 4.4f, edge = from + width * chance.Between(.24f, .7f);
        float cleft = MathF.Min(chance.Between(.2f, .6f), width * .2f), other = MathF.Min(chance.Between(.2f, .6f), width * .2f);
        bool juts = width > 3 && chance.Next(3) == 0;
        Vector2[] plan =
        [
            new(back, from + .02f), new(face - 1.5f, from + .03f), new(face - .3f - cleft * .5f, from + cleft), new(face + .24f, edge),
            new(face - .3f - other * .5f, to - other), new(face - 1.5f, to - .03f), new(back, to - .02f),
        ];
        const int top = 4, rows = 6;
        float crack = (juts ? chance.Between(.5f, .62f) : chance.Between(.26f, .7f)) * height, slant = chance.Between(.2f, .5f) * LeftAndRight[chance.Next(2)];
        float step = juts ? .55f : -chance.Between(.5f, 1);
        var corners = new Vector3[plan.Length, rows];
        for (int side = 0; side < plan.Length; side++)
        {
            bool isFront = side is > 1 and < 5;
            float start = crack + slant * (side - 3) * .6f, crest = height + slant * (3 - side) * .8f + chance.Within(.25f), moved = isFront ? step : 0, hangs = isFront ? .14f : 0;
            // Foot, ledge, its snow, what rises behind it, and the cap.
            ReadOnlySpan<(float Up, float Out)> ups = juts
                ? [(-.1f, .1f), (start, 0), (start + .3f, moved), (start + .3f, moved), (crest, moved * .4f), (crest + .3f, moved * .4f - .2f)]
                : [(-.1f, .1f), (start, 0), (start + .16f, hangs), (start + .5f, moved), (crest, moved * 1.1f), (crest + .3f, moved * 1.1f - .2f)];
            for (int row = 0; row < rows; row++)
            {
                var (up, outward) = ups[row];
                float share = up / height;
                corners[side, row] = new(plan[side].X - lean * share * share + outward, up, plan[side].Y + (side is > 0 and < 6 ? aside * share * share : 0));
            }
        }
        var summit = new Vector3(face - 2.2f - lean, height + .42f, (from + to) / 2);
        int cracked = 3 + chance.Next(2);
        float own = chance.Between(-.26f, .06f);
        for (int side = 1; side < plan.Length; side++)
        {
            float daylight = chance.Within(.14f);
            bool isCleft = side is 1 or 6, isHollow = Vector3.Distance(corners[side - 1, 0], corners[side, 0]) > 1.8f;       // a broad face has broken out in its middle
            for (int row = isBehind ? top : 1; row < rows; row++)
            {
                Vector3 p = corners[side - 1, row - 1], q = corners[side, row - 1], r = corners[side, row], s = corners[side - 1, row];
                bool isIce = row is 1 or top;
                if (!isIce) Face(b, p, q, r, s, juts && row < top ? (_, _) => Deep.Tint(.75f) : (_, _) => Snow);
                else if (isCleft) Face(b, p, q, r, s, (at, _) => Deep.Tint(.85f).Towards(Pale, Math.Clamp(at.Y / height * .9f - .4f, 0, 1)));
                else
                {
                    Pane(b, p, q, r, s, height, daylight + own, chance, isHollow ? -.6f : .2f, shines: side == 3 && !isBehind);
                    if (!isBehind && !isHollow && side == cracked && row == 1) Crack(b, p, q, r, s, new(face - 2.6f, p.Y, summit.Z), chance);
                }
            }
            b.Facet(corners[side - 1, rows - 1], corners[side, rows - 1], summit, (_, _) => Snow);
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
                    using (b.Place(ski * .14f - .3f, .5f, -.08f, 0, 0, ski * -4)) PolarBuildings.Ski(b, Flame, 1.9f);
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

    // A face of ice from its lower edge up: a ridge runs up it off its middle, between a lit side and a shady one. Deep below, pale where it is thin.
    static void Pane(MeshBuilder b, Vector3 p, Vector3 q, Vector3 r, Vector3 s, float height, float daylight, Random chance, float relief, bool shines = false)
    {
        Vector3 normal = Vector3.Normalize(Vector3.Cross(s - q, r - p)), outward = normal * relief;
        float aside = chance.Between(.28f, .72f), lean = chance.Within(.16f);
        Vector3 low = On(aside - lean, chance.Between(.04f, .3f)), high = On(aside + lean, chance.Between(.7f, .94f));
        Facet(p, q, low, -.3f);
        Facet(q, r, high, .2f);
        Facet(q, high, low, .2f);
        Facet(r, s, high, .36f);
        Facet(s, p, low, -.24f);
        Facet(s, low, high, -.16f);

        if (!shines) return;
        // Where its edge has chipped, the fresh ice is white: a long splinter above and a short one below.
        var proud = normal * .012f;
        float start = chance.Between(.3f, .6f);
        Chip(start, chance.Between(.9f, 1), chance.Between(.1f, .2f));
        Chip(start - chance.Between(.18f, .28f), start - .07f, chance.Between(.06f, .14f));

        void Chip(float from, float to, float wide)
        {
            Vector3 foot = Vector3.Lerp(q, r, from), head = Vector3.Lerp(q, r, to), middle = Vector3.Lerp(foot, head, .7f);
            var tip = Vector3.Lerp(middle, high, MathF.Min(wide / Vector3.Distance(middle, high), .6f));
            var inward = Vector3.Normalize(tip - middle) * .02f + proud;      // or a thread of it shows from around the corner
            b.Facet(foot + inward, head + inward, tip + inward, (at, _) => at == foot + inward ? Pale.Towards(Rim, .4f) : Rim.Tint(1.1f));
        }

        Vector3 On(float u, float v) => Vector3.Lerp(Vector3.Lerp(p, q, u), Vector3.Lerp(s, r, u), v) + outward;

        // Thin at its edges, thick in its middle.
        void Facet(Vector3 from, Vector3 to, Vector3 last, float light) => b.Facet(from, to, last, (at, _) =>
        {
            float up = at.Y / height, thin = up * (.6f + up * .75f) - .1f + daylight + light + (at == low || at == high ? -.24f : .08f);
            return thin < 0 ? Deep.Tint(1 + thin) : thin < 1 ? Deep.Towards(Pale, thin) : Pale.Towards(Rim, MathF.Min(thin * 2 - 2, 1));
        });
    }

    // One that runs slanting through a face from side to side, broad in the middle.
    static void Crack(MeshBuilder b, Vector3 p, Vector3 q, Vector3 r, Vector3 s, Vector3 heart, Random chance)
    {
        if (b.Coarse) return;
        float start = chance.Between(.12f, .4f), rise = chance.Between(.3f, .5f);
        if (chance.Next(2) == 0) (p, q, r, s) = (q, p, s, r);
        var normal = AwayFrom(heart, p, q, r, s);
        ReadOnlySpan<(float U, float V, float Half)> way = [(.04f, 0, 0), (.3f, .2f, .016f), (.44f, .62f, .022f), (.72f, .74f, .012f), (.96f, 1, 0)];
        int before = -1;
        b.Paint = Rim.Towards(Pale, .35f) with { Grain = Grain.None };
        foreach (var (u, v, half) in way)
        {
            float up = start + rise * v;
            var at = Vector3.Lerp(Vector3.Lerp(p, q, u), Vector3.Lerp(s, r, u), up) + normal * .015f;
            int here = b.Add(at - Vector3.UnitY * half, normal, default);
            b.Add(at + Vector3.UnitY * half, normal, default);
            if (before >= 0) b.Quad(before, here, here + 1, before + 1);
            before = here;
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

    static Vector3 AwayFrom(Vector3 heart, Vector3 p, Vector3 q, Vector3 r, Vector3 s)
    {
        var normal = Vector3.Normalize(Vector3.Cross(r - p, s - q));
        return Vector3.Dot(normal, (p + q + r + s) / 4 - heart) < 0 ? -normal : normal;
    }

    static void Face(MeshBuilder b, Vector3 p, Vector3 q, Vector3 r, Vector3 s, Func<Vector3, Vector3, Paint> paintAt)
    {
        b.Facet(p, q, s, paintAt);
        b.Facet(q, r, s, paintAt);
    }

    /// A windbreak of sawn blocks in courses, of snow and here and there of clear ice. Where it is higher than a man, a corner has come off.
    public static void SnowWall(MeshBuilder b, Vector3 size, int seed)
    {
        const float cap = .1f;
        var chance = new Random(seed + 5);
        var core = Snow.Towards(Deep, .36f) with { Glow = 0 };          // blue light comes through the joints
        bool isTall = size.Y > 2;
        int courses = (int)MathF.Round(size.Y / .42f);
        float mean = (size.Y - cap) / (courses + courses % 2 * .12f), y = 0;
        for (int row = 0; row < courses; row++)
        {
            float course = mean * (row % 2 == 0 ? 1.12f : .88f), shifted = chance.Within(.05f);
            ReadOnlySpan<float> joints = (row % 3) switch
            {
                0 => [-.5f, -.14f + shifted, .24f + shifted, .5f],
                1 => [-.5f, -.34f, .04f + shifted, .5f],
                _ => [-.5f, -.24f + shifted, .12f, .36f, .5f],
            };
            bool isBroken = isTall && row == courses - 1;
            int blocks = joints.Length - (isBroken ? 2 : 1);
            for (int i = 0; i < blocks; i++)
                using (b.Place((joints[i] + joints[i + 1]) / 2 * size.X, y, chance.Within(.05f), chance.Within(2.5f)))
                    Sawn(b, new((joints[i + 1] - joints[i]) * size.X, course, size.Z - .06f), chance);
            if (isBroken)
            {
                float left = -size.X / 2, end = joints[blocks] * size.X;
                b.Slab(core, (left + end) / 2, y, 0, end - left - .12f, course - .04f, size.Z - .24f);
                b.SnowCap((left + end) / 2, y + course - .02f, 0, end - left - .02f, size.Z - .02f, cap * 1.6f, 5);
                b.SnowCap((end - left) / 2, y - .02f, 0, -left - end, size.Z - .04f, course * .42f, 3);        // lies where the corner was
            }
            else b.Slab(core, 0, y, 0, size.X - .1f, course - (row == courses - 1 ? .05f : 0), size.Z - .2f);
            y += course;
        }
        if (!isTall)
        {
            b.SnowCap(0, size.Y - cap, 0, size.X - .02f, size.Z - .04f, cap * 1.2f, 6);
            PolarStores.Mittens(b, size.X * .22f, size.Y + cap * .1f, .04f);
            using (b.Place(size.X * -.2f, 0, 0)) PolarStores.Tracks(b, size.Y + cap * .2f, size.X * .46f);
        }
        else
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn)) PolarBuildings.Shovels(b, size.X * .24f, -size.Z / 2);
    }

    static void Sawn(MeshBuilder b, Vector3 size, Random chance)
    {
        float joint = b.Coarse ? .04f : .014f;      // from afar a gap stands for the bevels
        bool isIce = chance.Next(6) == 0;
        b.Paint = (isIce ? Pale.Towards(Snow, .25f) : Snow.Towards(Pale, chance.NextSingle() * .4f).Tint(chance.Between(.95f, 1.04f)))
            with { Rough = .25f, Glow = 0 };
        b.Block(0, 0, 0, size.X - joint, size.Y - joint, size.Z, isIce ? .03f : chance.Between(.04f, .08f));
    }
}
