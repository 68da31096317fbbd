using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What is made of ice and of cut snow.
static class PolarIce
{
    // A trace of glow stands for the daylight that shines through.
    public static readonly Paint Pale = new(0x78C4E0, .1f, Grain.Ice, .3f, .05f), Deep = new(0x1C64A8, .1f, Grain.Ice, .3f, .1f),
        Rim = new(0xE8F6FA, .1f, Grain.Ice, .3f, .08f);

    static readonly Paint foot = new(0x1C64A0, .3f, Grain.Ice, .2f, .04f), core = foot with { Rgb = 0x3C90C8 }, top = foot with { Rgb = 0x6CB0DC },
        edge = foot with { Rgb = 0xB8DCF0 };

    // The sun shines straight at the glacier. Painted on from the side, its light tells one face from the next.
    static readonly Vector3 light = Vector3.Normalize(new(.45f, .3f, -.84f));

    /// Three columns that have split off each other fill their box up to a soldier's head, and snow has banked up around them.
    /// One of them towers over the rest.
    public static void Serac(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int way = LeftAndRight[seed % 2];
        bool isSquare = size.Z > size.X * .7f;
        // From and to along x and z, as shares of the box, and how high.
        ReadOnlySpan<(float Left, float Right, float Back, float Front, float High)> columns = isSquare
            ? [(-.5f, .12f, -.5f, .5f, 1.52f), (.1f, .5f, -.5f, .06f, 1.08f), (.1f, .5f, .04f, .5f, 1.26f)]
            : (seed % 3) switch
            {
                0 => [(-.5f, -.2f, -.46f, .48f, 1.24f), (-.21f, .22f, -.5f, .5f, 1.54f), (.21f, .5f, -.46f, .46f, 1.05f)],
                1 => [(-.5f, -.16f, -.47f, .46f, 1.07f), (-.17f, .24f, -.5f, .5f, 1.5f), (.23f, .5f, -.44f, .47f, 1.22f)],
                _ => [(-.5f, -.08f, -.5f, .5f, 1.46f), (-.09f, .24f, -.46f, .47f, 1.14f), (.23f, .5f, -.48f, .45f, 1.3f)],
            };
        foreach (var (left, right, back, front, high) in columns)
        {
            float w = (right - left) / 2 * size.X, d = (front - back) / 2 * size.Z, ridge = w * chance.Between(.1f, .34f) * way, set = MathF.Min(d * .3f, .24f);
            bool isFirst = left < -.49f, isLast = right > .49f, hasLeft = way > 0 ? !isFirst : !isLast, hasRight = way > 0 ? !isLast : !isFirst;
            using (b.Place(way * (left + right) / 2 * size.X, 0, (back + front) / 2 * size.Z))
                Column(b, [new(-w, set - d, hasLeft), new(ridge, -d), new(w, set - d, hasRight), new(w, d - set, hasRight), new(-ridge, d), new(-w, d - set, hasLeft)], high * size.Y,
                    MathF.Max(2 / (high * size.Y), chance.Between(.62f, .74f)), new(chance.Between(.2f, .5f) * way, chance.Within(.3f)),
                    chance.Between(.5f, .62f), .14f);
        }
        b.Heap(ground =>
        {
            ground.Paint = Snow;
            ground.Loft([Bank(-.02f, .95f), Bank(.09f, .6f), Bank(.3f, .22f), Bank(.52f, -.1f)], 14, closeStart: false, closeEnd: false);

            Ring Bank(float up, float outward) => new(up, size.X / 2 + outward, size.Z / 2 + outward, way * up * .3f, way * up * -.2f, 3.4f);
        });
    }

    /// A corner of a column as seen from above; in a cleft between two of them the ice is dark.
    readonly record struct Corner(float X, float Z, bool IsInCleft = false)
    {
        public Vector2 At => new(X, Z);
    }

    /// A sheer column. Its broad faces meet in bevelled edges, pale as the ice is thin there, and snow lies on its slanted top.
    /// <param name="plan">Its corners from above, in their order around it.</param>
    /// <param name="shoulder">The share of its height from which it narrows.</param>
    /// <param name="tilt">How much its shoulders rise a metre along x and z; its top does half as much the other way.</param>
    /// <param name="narrow">The breadth of its top as a share of its foot's.</param>
    /// <param name="thick">The snow.</param>
    /// <param name="open">Nobody sees the face between its last corner and its first.</param>
    /// <param name="isBehind">Others hide its lower half.</param>
    static void Column(MeshBuilder b, ReadOnlySpan<Corner> plan, float height, float shoulder, Vector2 tilt, float narrow, float thick, bool open = false, bool isBehind = false)
    {
        (float Up, float Breadth, float Tilt, Paint Paint)[] rows =
            [(-.02f, 1, 0, foot), (shoulder * .55f, .985f, .3f, core), (shoulder, .96f, 1, top), (1, narrow, -.5f, edge)];
        int sides = plan.Length;
        var middle = Vector2.Zero;
        foreach (var corner in plan) middle += corner.At / sides;
        var places = new Vector3[sides * 2, rows.Length];       // each corner is cut: where a face ends, and where the next begins
        var isDark = new bool[sides];
        for (int side = 0; side < sides; side++)
        {
            Vector2 corner = plan[side].At, before = plan[(side + sides - 1) % sides].At - corner, after = plan[(side + 1) % sides].At - corner;
            isDark[side] = plan[side].IsInCleft;
            float cut = MathF.Min(height * .01f + .04f, MathF.Min(before.Length(), after.Length()) * .3f);
            for (int row = 0; row < rows.Length; row++)
            {
                Place(side * 2, row, corner + Vector2.Normalize(before) * cut);
                Place(side * 2 + 1, row, corner + Vector2.Normalize(after) * cut);
            }
        }
        for (int side = 0; side < sides; side++)
        {
            if (open && side == sides - 1) continue;
            int from = side * 2 + 1, to = (side * 2 + 2) % (sides * 2), next = (to + 1) % (sides * 2), beyond = (next + 1) % (sides * 2);
            for (int row = isBehind ? 2 : 1; row < rows.Length; row++)
            {
                var normal = Outward(from, to, row);
                Strip(from, to, normal, normal, row, isEdge: false);
                if (!open || side < sides - 2) Strip(to, next, normal, Outward(next, beyond, row), row, isEdge: true);
            }
        }
        var rim = new List<Vector3>();
        for (int side = 0; side < sides; side++)
        {
            Vector3 before = places[side * 2, rows.Length - 1], after = places[side * 2 + 1, rows.Length - 1];
            bool isPlain = b.Coarse || open && side % (sides - 1) == 0;
            if (isPlain) rim.Add((before + after) / 2);
            else rim.AddRange([before, after]);
        }
        Snowfall(b, rim, thick);

        void Place(int at, int row, Vector2 on)
        {
            var (up, breadth, tilted, _) = rows[row];
            var lean = row == rows.Length - 1 ? tilt * height * .12f : default;
            var place = Vector2.Lerp(middle, on, breadth) + lean;
            places[at, row] = new(place.X, up * height + Vector2.Dot(on - middle, tilt) * tilted, place.Y);
        }

        Vector3 Outward(int from, int to, int row)
        {
            var normal = Vector3.Normalize(Vector3.Cross(places[to, row - 1] - places[from, row - 1], places[from, row] - places[from, row - 1]));
            return Vector3.Dot(normal, places[from, row - 1] - new Vector3(middle.X, 0, middle.Y)) < 0 ? -normal : normal;
        }

        void Strip(int from, int to, Vector3 start, Vector3 end, int row, bool isEdge)
        {
            b.Quad(Vertex(from, start, row - 1), Vertex(to, end, row - 1), Vertex(to, end, row), Vertex(from, start, row));

            int Vertex(int at, Vector3 normal, int row)
            {
                float lit = Vector3.Dot(Vector3.TransformNormal(normal, b.At), light);
                var paint = rows[row].Paint;
                if (isDark[at / 2]) paint = paint.Towards(foot, row == rows.Length - 1 ? .2f : .5f).Tint(.94f);
                else if (isEdge) paint = paint.Towards(edge, .25f + row * .15f);
                b.Paint = paint.Tint(.86f + lit * .3f);
                var place = places[at, row];
                return b.Add(place, normal, new(place.X + place.Z, place.Y));
            }
        }
    }

    /// Ten metres of a wall of ice along z that faces +x: columns that step back and up from a bank of snow.
    /// The number tells which ten: drawn in one, the wall would gape where its near part meets the far one.
    public static void Glacier(MeshBuilder b, int number)
    {
        const float length = 9.2f;
        var chance = new Random(number * 3 + 40);
        int kind = ((number * 5 + 20) % 4 + 4) % 4;
        // How far back they stand, then the share of the length and the height of each.
        ReadOnlySpan<(float Share, float High)> first = kind switch
        {
            0 => [(.4f, 4.6f), (.25f, 3), (.35f, 5.8f)], 1 => [(.28f, 3.4f), (.44f, 6.4f), (.28f, 4.4f)],
            2 => [(.5f, 5.4f), (.5f, 3.6f)], _ => [(.24f, 5.6f), (.32f, 3.8f), (.44f, 4.8f)],
        };
        ReadOnlySpan<(float Share, float High)> second = kind switch
        {
            0 => [(.55f, 8.6f), (.45f, 7)], 1 => [(.42f, 7.2f), (.58f, 9.2f)], 2 => [(.36f, 7.4f), (.64f, 8.4f)], _ => [(.6f, 7.6f), (.4f, 9)],
        };
        ReadOnlySpan<(float Share, float High)> third = kind % 2 == 0 ? [(.4f, 10.4f), (.6f, 12.4f)] : [(.62f, 11.4f), (.38f, 10)];
        Row(first, 0, .3f);
        Row(second, -1.9f, .36f);
        Row(third, -4, .4f);
        b.Heap(ground => Bank(ground, length));

        void Row(ReadOnlySpan<(float Share, float High)> columns, float face, float thick)
        {
            float from = -length / 2;
            foreach (var (share, high) in columns)
            {
                float to = from + share * length, ridge = float.Lerp(from, to, chance.Between(.3f, .7f)), front = face - chance.Between(0, .4f);
                Column(b, [new(face - 3.6f, from + .1f, true), new(front - chance.Between(.8f, 1.3f), from + .02f, true), new(front, ridge),
                    new(front - chance.Between(.8f, 1.3f), to - .02f, true), new(face - 3.6f, to - .1f, true)], high + chance.Within(.3f), chance.Between(.78f, .9f),
                    new(0, chance.Between(.08f, .2f) * LeftAndRight[chance.Next(2)]), .86f, thick, open: true, isBehind: face < -3);
                from = to;
            }
        }
    }

    // Blown against the wall; it ends as its neighbours begin.
    static void Bank(MeshBuilder b, float length)
    {
        const int steps = 6;
        b.Paint = Snow;
        ReadOnlySpan<(float Out, float Up)> across = [(2.2f, -.05f), (1.3f, .12f), (.5f, .55f), (-.5f, .95f), (-1.7f, 1.1f)];
        int first = b.Vertices.Count;
        for (int step = 0; step <= steps; step++)
        {
            float turn = step * MathF.Tau / steps, high = 1 + .34f * MathF.Sin(turn), far = 1 + .2f * MathF.Sin(turn * 2);
            for (int i = 0; i < across.Length; i++)
            {
                var (outward, up) = across[i];
                Vector3 slope = new((i == 0 ? .3f : .8f) * high, 1, MathF.Cos(turn) * -.2f * up);
                int here = b.Add(new(outward * far, up * high, step * length / steps - length / 2), Vector3.Normalize(slope), default);
                if (step > 0 && i > 0) b.Quad(here, here - 1, here - across.Length - 1, here - across.Length);
            }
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

    // Snow as thick as a hand that hangs a little over the edge.
    static void Snowfall(MeshBuilder b, List<Vector3> corners, float thick)
    {
        int sides = corners.Count, first = b.Vertices.Count;
        var middle = Vector3.Zero;
        foreach (var corner in corners) middle += corner / sides;
        b.Paint = Snow;
        for (int side = 0; side < sides; side++)
        {
            var outward = Vector3.Normalize((corners[side] - middle) with { Y = 0 });
            float sag = thick * (.3f + side * 5 % 3 * .4f);
            b.Add(corners[side] - Vector3.UnitY * sag, outward - Vector3.UnitY * .5f, default);
            b.Add(corners[side] + outward * thick * .34f + Vector3.UnitY * thick * .2f, outward + Vector3.UnitY * .2f, default);
            b.Add(Vector3.Lerp(corners[side], middle, .22f) + Vector3.UnitY * thick, outward * .3f + Vector3.UnitY, default);
        }
        int summit = b.Add(middle + Vector3.UnitY * thick * 1.2f, Vector3.UnitY, default);
        for (int side = 0; side < sides; side++)
        {
            int here = first + side * 3, next = first + (side + 1) % sides * 3;
            for (int ring = 0; ring < 2; ring++) b.Quad(here + ring, next + ring, next + ring + 1, here + ring + 1);
            b.Triangle(here + 2, next + 2, summit);
        }
    }

    /// A windbreak of sawn blocks in courses, of snow and here and there of clear ice. Where it is higher than a man, a corner has come off.
    public static void SnowWall(MeshBuilder b, Vector3 size, int seed)
    {
        const float cap = .1f;
        var chance = new Random(seed + 5);
        var core = Snow.Towards(Deep, .52f) with { Glow = 0 };          // blue light comes through the joints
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
                foreach (var (at, wide, high) in (ReadOnlySpan<(float, float, float)>)[(-.3f, .34f, .34f), (.02f, .2f, .2f)])       // begun, and left
                {
                    using (b.Place(at * size.X, y + course, chance.Within(.04f), chance.Within(5))) Sawn(b, new(wide * size.X, high, size.Z * .8f), chance);
                    b.SnowCap(at * size.X, y + course + high - .03f, 0, wide * size.X - .03f, size.Z * .78f, cap, 5);
                }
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
        bool isIce = chance.Next(5) == 0;
        b.Paint = (isIce ? Pale.Towards(Snow, .25f) : Snow.Towards(Pale, chance.NextSingle() * .4f).Tint(chance.Between(.95f, 1.04f)))
            with { Rough = .25f, Glow = 0 };
        b.Block(0, 0, 0, size.X - joint, size.Y - joint, size.Z, isIce ? .03f : chance.Between(.04f, .08f));
    }
}
