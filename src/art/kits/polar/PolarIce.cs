using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What is made of ice and of cut snow.
static class PolarIce
{
    // A trace of glow stands for the daylight that shines through.
    public static readonly Paint Pale = new(0x78C4E0, .1f, Grain.Ice, .7f, .05f), Deep = new(0x1C64A8, .1f, Grain.Ice, .7f, .1f),
        Rim = new(0xE8F6FA, .1f, Grain.Ice, .7f, .08f);

    /// Ice that the glacier has pushed up: it fills its box up to a soldier's head, and above that each has broken in its own way.
    public static void Serac(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed + 7);
        // Places are shares of the box.
        ReadOnlySpan<IceLump> lumps = (seed % 6) switch
        {
            // a shard that leans, between two stumps
            1 => [new(-.28f, .2f, -.5f, .5f, 1.78f) { Lean = .13f, Cleft = -1, Steep = 1.5f }, new(-.5f, -.2f, -.46f, .44f, 1.02f) { Slope = .9f },
                new(.14f, .5f, -.5f, .46f, 1.12f) { Slope = -.85f }],
            // a broad block that the wind has hollowed out at its foot
            2 => [new(-.46f, .36f, -.44f, .44f, 1.3f) { Flare = .09f, Slope = -.08f, Cleft = 1, Steep = .55f, Find = IceFind.Fish },
                new(.26f, .5f, -.5f, .42f, .98f) { Slope = -.85f }],
            // two that lean apart over a third
            3 => [new(-.5f, -.13f, -.5f, .5f, 1.6f) { Lean = .04f, Cleft = -1, Steep = 1.1f, Find = IceFind.Shoal },
                new(.16f, .5f, -.48f, .5f, 1.42f) { Lean = -.05f, Cleft = 1, Steep = .8f, Find = IceFind.Lost },
                new(-.2f, .22f, -.34f, .33f, 1.5f) { Slope = -.8f }],
            // steps of a fallen block, with snow on each
            5 => [new(-.5f, -.1f, -.5f, .5f, .92f) { Slope = .07f }, new(-.2f, .28f, -.45f, .46f, 1.48f) { Slope = -.1f, Lean = .03f },
                new(.2f, .5f, -.5f, .42f, 1.14f) { Slope = .08f }],
            // a slab that has toppled against another
            0 => [new(-.5f, 0, -.5f, .44f, 1.2f) { Lean = .15f, Slope = .22f },
                new(-.12f, .5f, -.44f, .5f, 1.56f) { Lean = -.07f, Slope = -.24f, Flare = .04f, Find = IceFind.Shoal }],
            // a stump, and what has come off it
            _ => [new(-.5f, .26f, -.5f, .5f, 1.5f) { Cleft = 1, Steep = .95f, Slope = .1f }, new(.1f, .5f, -.5f, .12f, .98f) { Slope = -.85f },
                new(.1f, .5f, .02f, .5f, 1.2f) { Lean = -.07f, Cleft = 1, Steep = 1.2f }],
        };
        foreach (var lump in lumps) BrokenIce.Build(b, lump, size, chance);
        // What has come off it lies on the snow at its foot, and the smaller pieces before it: none so large that a drift would grow over it.
        for (int i = 0; i < 7; i++)
        {
            float large = i < 3 ? chance.Between(.32f, .42f) : chance.Between(.14f, .26f), away = i < 3 ? .45f : chance.Between(.62f, .95f);
            using (b.Place((i / 2 % 2 - .5f + chance.Within(.3f)) * size.X * .9f, i < 3 ? .14f : 0, LeftAndRight[i % 2] * (size.Z / 2 + away),
                chance.Next(360), chance.Within(4), chance.Within(4)))
                BrokenIce.Splinter(b, large, chance);
        }
        b.Banked(size.X, size.Z, .36f, .42f, isFilled: true);        // it stops feet, too: nobody is to stand in it
    }

    /// A block of the glacier's face: from and to along it, how high, and how far it has moved out.
    readonly record struct IceBlock(float From, float To, float High, float Out, float Lean = 0);

    // The face as it has broken, from south to north: headlands, low blocks that have slid out of it, and bays where one sees what stands behind.
    static readonly IceBlock[]
        face =
        [
            new(-42, -35, 8.6f, 0), new(-35, -30.6f, 4.6f, .3f, .1f), new(-30.6f, -23.4f, 9.8f, 0, -.06f), new(-23.4f, -19.6f, 4, .2f, .12f),
            new(-19.6f, -11.4f, 9.4f, .1f, .07f), new(-11.4f, -8.2f, 5.6f, -.7f, -.14f), new(-8.2f, -4.4f, 2.8f, -1.4f, .1f), new(-4.4f, 1, 6.6f, 0, -.1f),
            new(1, 7.4f, 9.6f, .1f, .03f), new(7.4f, 10.6f, 4.4f, .2f, -.12f), new(10.6f, 18, 7.8f, -.1f, .08f), new(18, 21.4f, 3.2f, -1.1f, -.1f),
            new(21.4f, 29, 10, 0, -.05f), new(29, 33.4f, 5.4f, .2f, .1f), new(33.4f, 42, 8.8f, 0),
        ],
        behind =
        [
            new(-42, -32, 11.5f, 0), new(-32, -24.6f, 13, -.8f), new(-24.6f, -15, 10.4f, .3f, .05f), new(-15, -7, 13.4f, -.5f, -.05f), new(-7, 2, 10, 0, .06f),
            new(2, 10.4f, 12.6f, -.9f), new(10.4f, 20.4f, 11.4f, .2f, -.05f), new(20.4f, 31, 13.6f, -.6f, .04f), new(31, 42, 11, 0),
        ];

    // Where people go in and out along the wall, so that nothing lies there.
    const float CaveDoor = 3.6f;

    const float GlacierPart = 9.2f;

    /// Ten metres of a wall of ice along z that faces +x, above a bank of snow. The number tells which ten.
    public static void Glacier(MeshBuilder b, int number)
    {
        const float length = GlacierPart;
        float middle = number * length;
        var chance = new Random(number * 3 + 41);
        Raise(b, face, number, 0, 0);
        for (int i = 0; i < 5; i++)         // what has come down lies in the snow
        {
            float size = chance.Between(.3f, .85f), at = chance.Within(length / 2);
            using (b.Place(chance.Between(.5f, 1.1f) - size * .5f, .45f - size * .3f, at, chance.Next(360), chance.Within(20), chance.Within(20)))
                if (MathF.Abs(middle + at - CaveDoor) > 1.8f) BrokenIce.Splinter(b, size, chance);
        }
        b.Heap(ground => Bank(ground, middle, length));
        if (number == -1)
            using (b.Place(0, 0, -6 - middle, -90)) WayUp(b);
    }

    /// What stands behind those ten metres. A piece of its own: together they would be too long to be drawn finely or coarsely as a whole.
    public static void GlacierBehind(MeshBuilder b, int number) => Raise(b, behind, number, -3.2f, 2.4f);

    // Seen from +x: across is along z here.
    static void Raise(MeshBuilder b, IceBlock[] blocks, int number, float line, float seenFrom)
    {
        for (int i = 0; i < blocks.Length; i++)
        {
            var block = blocks[i];
            float middle = (block.From + block.To) / 2 - number * GlacierPart, end = block.From - number * GlacierPart;
            if (middle is >= -GlacierPart / 2 and < GlacierPart / 2)
                using (b.Place(line + block.Out, 0, middle, -90))
                    BrokenIce.Cliff(b, block.To - block.From, block.High, block.Lean, seenFrom, new Random(i * 7 + (int)(seenFrom * 10)));
            if (seenFrom > 0 || MathF.Abs(end) > GlacierPart / 2 - 1 || MathF.Abs(block.From - CaveDoor) < 3) continue;
            // A slab has come off where it meets its neighbour, and stands before the crack with snow on its shoulder.
            var chance = new Random(i * 5 + 2);
            float high = MathF.Min(block.High, blocks[Math.Max(i - 1, 0)].High) * chance.Between(.5f, .85f);
            using (b.Place(line + .4f, 0, end, -90)) BrokenIce.Cliff(b, chance.Between(1.5f, 2.5f), high, chance.Within(.16f), seenFrom, chance);
        }
    }

    // A ladder against a low block that faces -z, and the flags of those who measure how it moves.
    static void WayUp(MeshBuilder b)
    {
        const float high = 2.9f;
        Vector3 foot = new(0, .5f, .6f), top = new(0, high + .5f, 2), rail = new(.22f, 0, 0);
        b.Paint = Yolk;
        foreach (int side in LeftAndRight) b.Strut(foot + rail * side, top + rail * side, .035f);
        for (int rung = 1; rung < 10 && !b.Coarse; rung++)
        {
            var at = Vector3.Lerp(foot, top, rung / 10f);
            b.Strut(at - rail, at + rail, .022f);
        }
        foreach (var (x, z, paint) in (ReadOnlySpan<(float, float, Paint)>)[(.45f, 2.3f, Flame), (-.35f, 2.9f, Flame)])
        {
            b.Paint = Palette.Wood;
            b.Strut(new(x, high - .3f, z), new(x, high + 1.3f, z), .025f);
            foreach (int turn in FrontAndBack)
                using (b.Place(x, high + 1.28f, z, turn))
                    b.Decal(paint, -.01f, [new(0, 0), new(0, -.3f), new(turn == 0 ? .5f : -.5f, -.17f)]);
        }
    }

    // Blown against the wall, here more and there less.
    static void Bank(MeshBuilder b, float middle, float length)
    {
        const int steps = 6;
        b.Paint = Snow;
        ReadOnlySpan<(float Out, float Up)> across = [(2.2f, -.05f), (1.3f, .12f), (.5f, .55f), (-.5f, .95f), (-1.7f, 1.1f)];
        int first = b.Vertices.Count;
        for (int step = 0; step <= steps; step++)
        {
            float z = step * length / steps - length / 2, along = middle + z;
            float high = 1 + .32f * MathF.Sin(along * .47f) + .24f * MathF.Sin(along * .21f + 1), far = 1 + .2f * MathF.Sin(along * .83f);
            for (int i = 0; i < across.Length; i++)
            {
                var (outward, up) = across[i];
                Vector3 slope = new((i == 0 ? .3f : .8f) * high, 1, MathF.Cos(along * .47f) * -.2f * up);
                int here = b.Add(new(outward * far, up * high, z), Vector3.Normalize(slope), default);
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
            b.Pane(Barn, side * .55f, .05f, -.4f, .98f, 2.05f);                             // leaf
            b.DoorLight(side * .55f, 1.35f, -.44f, .5f, .4f);                               // its window
            b.Patch(Barn.Tint(.7f), side * .55f, .5f, -.44f, .7f, .5f);                    // its panel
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
                    using (b.Place(ski * .11f - .3f, .5f, -.08f)) PolarBuildings.Ski(b, Flame, 1.9f);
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
        int bays = (int)(length / bay), sides = b.Coarse ? 10 : 20;        // one runs beside it
        b.Paint = Alloy.Tint(1.15f);
        b.Bar(new(0, .75f, -length / 2), new(0, .75f, length / 2), .16f, sides: sides, closed: true);      // warm
        b.Paint = Snow;
        b.Bar(new(0, .83f, -length / 2 + .1f), new(0, .83f, length / 2 - .1f), .11f, sides: sides - 2);         // and the snow that stays on it
        b.Paint = Azure;
        b.Bar(new(-.3f, .62f, -length / 2), new(-.3f, .62f, length / 2), .11f, sides: 5, closed: true); // water
        for (int i = 0; i <= bays; i++)
            using (b.Place(0, 0, i * bay - length / 2))
            {
                b.Slab(Yolk, -.1f, .42f, 0, .7f, .14f, .16f);               // trestle
                foreach (int leg in LeftAndRight)
                    using (b.Place(-.1f + leg * .2f, 0, 0, 0, 0, leg * 14)) b.Slab(Yolk.Tint(.9f), 0, 0, 0, .11f, .46f, .12f);
                if (i < bays) b.Bar(new(0, .75f, bay * .46f), new(0, .75f, bay * .54f), .178f, sides: sides, closed: true);       // where two pipes meet
                b.Slab(Palette.Steel, 0, .56f, 0, .38f, .4f, .14f);         // clamp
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

    /// A windbreak of sawn blocks in courses: a low one of clear ice, one higher than a man of snow, and a corner has come off that.
    public static void SnowWall(MeshBuilder b, Vector3 size, int seed)
    {
        b.Banked(size.X, size.Z);
        var chance = new Random(seed + 5);
        var core = Snow.Towards(Deep, .4f) with { Glow = 0 };          // blue light comes through the joints
        bool isTall = size.Y > 2;
        float cap = isTall ? .1f : .03f;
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
                using (b.Place((joints[i] + joints[i + 1]) / 2 * size.X, y, chance.Within(.02f), chance.Within(1.4f)))
{
                    float wide = (joints[i + 1] - joints[i]) * size.X, deep = size.Z - chance.Between(0, .09f);
                    if (isTall) Sawn(b, new(wide, course, deep), chance);
                    else Clear(b, new(wide, course, deep), chance, i == 0 ? -1 : i == blocks - 1 ? 1 : 0);
                    if (b.Coarse || !isTall || chance.Next(3) != 0) continue;
                    b.Paint = Snow;             // caught in the joint above
                    b.Block(chance.Within(.2f) * wide, course - .045f, 0, wide * chance.Between(.4f, .7f), .075f, size.Z - .01f, .034f);
                }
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
            else b.Slab(core, 0, y, 0, size.X - (isTall ? .2f : .1f), course - (row == courses - 1 ? .05f : 0), size.Z - .2f);
            y += course;
        }
        if (!isTall)
        {
            // The wind has left little on it.
            b.Drifted(size.X * .26f, size.Y - cap, size.Z * .1f, size.X * .42f, size.Z * .74f);
            b.Drifted(size.X * -.4f, size.Y - cap, size.Z * -.12f, size.X * .16f, size.Z * .6f);
            Throw(b, Flame.Tint(.86f), size.X * -.17f, size.Y - cap + .004f, size.X * .17f, size.Z, .36f);
        }
        else
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn))
                {
                    PolarBuildings.Shovels(b, size.X * .24f, -size.Z / 2);
                    using (b.Place(size.X * -.17f, size.Y * .8f, -size.Z / 2 - .02f)) 
                    {
                        Sheet(b, Flame.Tint(.82f), size.X * .56f, size.Y * .48f);
                        b.Words(White, "AURORA", 0, size.Y * -.2f, -.09f, .19f);
                        b.Paint = Snow;         // holds it
                        b.Block(0, -.03f, .02f, size.X * .6f, .1f, .16f, .03f);
                    }
                }
    }

    // Sawn from the lake: one sees old air and a crack in it, and where its edges are thin the light comes through.
    // An end of the wall, to the left (-1) or right (1), is before who kneels beside it.
    public static void Clear(MeshBuilder b, Vector3 size, Random chance, int outer)
    {
        var own = new Vector3(chance.Within(9), chance.Within(9), chance.Within(9));
        b.Paint = BrokenIce.Sawn(own, 0, .5f);
        b.Edge = Rim.Towards(Pale, .75f) with { Glow = .04f };
        b.Block(0, 0, 0, size.X - (b.Coarse ? .03f : .008f), size.Y - .008f, size.Z, .035f);
        b.Edge = null;
        if (b.Coarse) return;
        foreach (int turn in AllRound)
        {
            bool isEnd = turn % 180 != 0;
            if (isEnd && turn != outer * -90 && turn != (outer * -90 + 360) % 360) continue;
            using (b.Place(0, 0, 0, turn)) Inside(b, (isEnd ? size.Z : size.X) - .08f, .036f, size.Y - .044f, (isEnd ? size.X : size.Z) / -2 - .004f, own, chance);
        }
    }

    // What one sees in a block that faces -z.
    static void Inside(MeshBuilder b, float wide, float low, float high, float face, Vector3 own, Random chance)
    {
        int columns = Math.Max((int)(wide / .13f), 2), first = b.Vertices.Count;
        const int rows = 4;
        float from = chance.Within(wide * .4f), to = from + chance.Within(wide * .5f);
        for (int row = 0; row <= rows; row++)
            for (int column = 0; column <= columns; column++)
            {
                Vector2 share = new(column / (float)columns, row / (float)rows);
                // Closer to the edges than to each other.
                share = Vector2.Lerp(share, share * share * (new Vector2(3) - 2 * share), .6f);
                float x = (share.X - .5f) * wide, y = float.Lerp(low, high, share.Y);
                float edge = MathF.Min(MathF.Min(share.X, 1 - share.X) * wide, MathF.Min(share.Y, 1 - share.Y) * (high - low));
                b.Paint = BrokenIce.Sawn(own + Vector3.Transform(new(x, y, face * .6f), b.At with { Translation = default }), edge, share.Y);
                int here = b.Add(new(x, y, face), -Vector3.UnitZ, new(own.X + x, own.Y + y));
                if (row > 0 && column > 0) b.Quad(here, here - 1, here - columns - 2, here - columns - 1);
            }
        if (chance.Next(3) == 0) return;
        float half = wide / 2 - .02f, knee = float.Lerp(low, high, chance.Between(.35f, .65f)), aside = chance.Within(.09f);
        Paint line = Pale.Towards(Rim, .6f) with { Glow = .02f };
        Split((from, low), ((from + to) / 2 + aside, knee), .004f);
        Split(((from + to) / 2 + aside, knee), (to, high), .007f);
        Split(((from + to) / 2 + aside, knee), (to + aside * 3, float.Lerp(knee, high, .6f)), .003f);

        void Split((float X, float Y) one, (float X, float Y) other, float thick)
        {
            float left = Math.Clamp(one.X, -half, half), right = Math.Clamp(other.X, -half, half);
            b.Decal(line, face - .005f, [new(left - thick, one.Y), new(left + thick, one.Y), new(right + thick, other.Y), new(right - thick, other.Y)]);
        }
    }

    // A blanket over a low wall, so that whoever kneels there stays dry: it bends round the edge and hangs in soft folds to an uneven hem.
    static void Throw(MeshBuilder b, Paint cloth, float x, float top, float width, float deep, float drop)
    {
        const float thick = .035f;
        cloth = cloth with { Grain = Grain.Cloth, Rough = .14f, Gloss = .1f };
        var band = Curtain with { Glow = 0, Grain = Grain.Cloth, Rough = .14f };
        float half = deep / 2 + .035f;
        // From a hem to the top: how far out and up, and how freely it hangs there.
        ReadOnlySpan<(float Out, float Up, float Free)> side = b.Coarse
            ? [(half + .02f, -drop, 1), (half + .02f, -drop * .9f, 0), (half + .01f, -drop * .74f, 0), (half - .03f, .016f, 0)]
            : [(half, -drop, 1), (half, -drop * .9f, .92f), (half, -drop * .74f, .78f), (half, -drop * .4f, .44f), (half, -.1f, .12f),
                (half - .018f, -.026f, 0), (half - .08f, .02f, 0)];
        int columns = b.Coarse ? 3 : 15, rows = side.Length * 2;
        var at = new Vector3[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                bool isBack = row >= side.Length, isEdge = column == 0 || column == columns - 1;
                var (outward, up, free) = side[isBack ? rows - 1 - row : row];
                float across = Math.Clamp((column - 1f) / (columns - 3f), 0, 1), turn = across * 17 + (isBack ? 2 : 0);
                if (b.Coarse) across = column / 2f;
                else
                {
                    outward += free * .034f * (1 + MathF.Sin(turn + MathF.Sin(turn * .4f)));
                    up -= free * free * .035f * MathF.Sin(turn * .37f + 1);
                    // Its sides turn in to the wall, and show how thick it is.
                    if (isEdge && up < 0) outward = half - thick;
                    else if (isEdge) up -= thick;
                }
                at[row, column] = new(x + (across - .5f) * width * (1 + free * .04f), top + up, isBack ? outward : -outward);
            }
        for (int row = 1; row < rows; row++)
        {
            int strip = Math.Min(row, rows - row);
            b.Paint = strip == 2 ? band : cloth;
            for (int column = 0; column < columns; column++)
            {
                Corner(row - 1, column);
                int here = Corner(row, column);
                if (column > 0) b.Quad(here, here - 2, here - 3, here - 1);
            }
        }

        int Corner(int row, int column)
        {
            var on = at[Math.Min(row + 1, rows - 1), column] - at[Math.Max(row - 1, 0), column];
            var aside = at[row, Math.Min(column + 1, columns - 1)] - at[row, Math.Max(column - 1, 0)];
            var place = at[row, column];
            return b.Add(place, Vector3.Normalize(Vector3.Cross(on, aside)), new(place.X, place.Y + place.Z));
        }
    }

    // Stiff with frost, it hangs in broad folds; a pale band runs along its hem.
    public static void Sheet(MeshBuilder b, Paint cloth, float width, float drop)
    {
        cloth = cloth with { Grain = Grain.Cloth, Rough = .14f, Gloss = .1f };
        float[] rows = b.Coarse ? [0, .8f, 1] : [0, .74f, .9f, 1];
        int columns = b.Coarse ? 2 : 6;
        for (int row = 1; row < rows.Length; row++)
            for (int column = 0; column < columns; column++)
            {
                b.Paint = (row == 2 ? Curtain with { Glow = 0, Grain = Grain.Cloth, Rough = .14f } : cloth).Tint(column % 2 == 0 ? 1.08f : .86f);
                b.Flat(-Vector3.UnitZ, At(column, row - 1), At(column + 1, row - 1), At(column + 1, row), At(column, row));
            }

        Vector3 At(int column, int row)
        {
            float down = rows[row];
            return new((column / (float)columns - .5f) * width * (1 + down * .05f), -drop * down * (1 + column * 5 % 3 * .015f), column % 2 * -.05f * down - .012f);
        }
    }

    static void Sawn(MeshBuilder b, Vector3 size, Random chance)
    {
        float joint = b.Coarse ? .04f : .014f;      // from afar a gap stands for the bevels
        bool isIce = chance.Next(5) == 0;
        var paint = (isIce ? Pale.Towards(Snow, .25f) : Snow.Towards(Pale, chance.NextSingle() * .4f).Tint(chance.Between(.86f, .96f)))
            with { Rough = isIce ? .25f : .85f, Grain = isIce ? Grain.Ice : Grain.Stone, Glow = 0 };
        float bevel = isIce ? .03f : chance.Between(.04f, .08f);
        b.Paint = paint;
        b.Block(0, 0, 0, size.X - joint, size.Y - joint, size.Z, bevel);
        if (b.Coarse) return;
        var own = new Random((int)(size.X * 1000) + (int)(size.Y * 100));
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                bool isEnd = turn % 180 != 0;
                Cut(b, paint, (isEnd ? size.Z : size.X - joint) - 2 * bevel, bevel, size.Y - joint - bevel, (isEnd ? size.X - joint : size.Z) / -2 - .005f, own);
            }
    }

    // A sawn face towards -z: blue shade gathers at its foot, and bits have come off its edges.
    static void Cut(MeshBuilder b, Paint paint, float wide, float low, float high, float face, Random chance)
    {
        Paint shade = paint.Towards(Deep, .46f) with { Glow = 0 }, chipped = paint.Towards(Deep, .2f) with { Glow = 0 };
        float half = wide / 2, middle = float.Lerp(low, high, chance.Between(.4f, .62f));
        b.Blend(-Vector3.UnitZ, (new(-half, low, face), shade), (new(half, low, face), shade), (new(half, middle, face), paint), (new(-half, middle, face), paint));
        for (int chip = 0; chip < 3; chip++)
        {
            float x = chance.Within(half * .85f), size = chance.Between(.03f, .075f), edge = chip == 1 ? low : high, into = chip == 1 ? size : -size;
            b.Decal(chipped, face - .0045f, [new(x - size * 2.2f, edge), new(x - size * 1.1f, edge + into * .5f), new(x + size * .3f, edge + into * .7f),
                new(x + size * 1.1f, edge + into * .36f), new(x + size * 1.9f, edge)]);
        }
    }
}
