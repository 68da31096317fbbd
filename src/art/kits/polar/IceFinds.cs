using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.PolarKit;

namespace Art;

/// What the ice lab has sawn out of the glacier: a block so clear that one sees what has been in it since long ago.
static partial class IceFinds
{
    static readonly Paint
        // Daylight comes from all of it, so that no corner shows.
        clear = new(0x3880A8, 0, Glow: .42f), core = new(0x184C88, 0, Glow: .26f), thin = clear with { Rgb = 0x8CC0D4 }, glare = new(0x9CD0E4, .3f, Glow: .3f),
        frost = new(0x84B0CC, .5f, Grain.Winters, .4f), brink = new(0x94C4D8, .7f), bubble = new(0x6CACC8, .3f, Glow: .08f),
        // Where the ice gets clear it looks as what lies behind it, in the sun too.
        melted = new(0x7CBCD8, .2f, Glow: .12f),
        fur = new(0xB46C3C, 0, Glow: .12f), ivory = fur with { Rgb = 0xF0DCB0, Glow = .14f }, dark = fur with { Rgb = 0x2C1C1C };

    /// It fills its box.
    public static void Block(MeshBuilder b, Vector3 size, int seed)
    {
        const float low = .36f, cap = .2f;      // higher than the snow that drifts against it
        float high = size.Y - cap * .5f;
        b.Banked(size.X, size.Z, .44f, .6f);
        Within(b, size with { Y = high - low }, low);
        int first = b.Vertices.Count;
        // He turns his head to the way between the teams, between two of the block's edges, and stands so deep in it that his crown stays below the lid.
        if (seed % 2 == 0)
            using (b.Place(0, low - .1f, 0, 184, scale: .9f)) Mammoth(b);
        else
            using (b.Place(0, low, 0, scale: .96f)) Saucer(b);
        Sink(b, first, low, high);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) Face(b, turn % 180 == 0 ? size.X : size.Z, high, (turn % 180 == 0 ? size.Z : size.X) / -2, turn + seed * 7);
        if (b.Coarse) b.SnowCap(0, high - .04f, 0, size.X + .04f, size.Z + .04f, cap * 1.5f, 6);
        else b.SnowLid(high - .03f, size.X + .06f, size.Z + .06f, cap);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Icicles(0, high - .03f, size.Z / -2 - .03f, size.X * .9f, .26f);
    }

    // Milky, and paler towards the day.
    static Paint Depth(float up) => clear.Towards(thin, Math.Clamp(.12f + .8f * up * up, 0, 1));

    // Where most ice lies before it, and no day comes from beside.
    static Paint Core(float up) => Depth(up).Towards(core, .32f - .1f * up);

    // Its far sides, seen from inside: the near ones are left out, as they turn away. Their colour tells the height alone, so that nobody sees
    // where they meet, and takes it for a room.
    static void Within(MeshBuilder b, Vector3 size, float low)
    {
        const int rows = 4;
        float wide = size.X / 2 - .025f, deep = size.Z / 2 - .025f, top = low + size.Y - .02f;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                float half = turn % 180 == 0 ? wide : deep, back = turn % 180 == 0 ? deep : wide;
                for (int row = 0; row < rows; row++)
                {
                    float from = row / (float)rows, to = (row + 1f) / rows, y = float.Lerp(low, top, from), next = float.Lerp(low, top, to);
                    foreach (int side in LeftAndRight)
                        b.Blend(-Vector3.UnitZ, (new(side * half, y, back), Depth(from)), (new(0, y, back), Core(from)), (new(0, next, back), Core(to)),
                            (new(side * half, next, back), Depth(to)));
                }
            }
        b.Paint = Core(0);
        b.Flat(Vector3.UnitY, new(-wide, low, -deep), new(wide, low, -deep), new(wide, low, deep), new(-wide, low, deep));
        b.Paint = Depth(1);
        b.Flat(-Vector3.UnitY, new(-wide, top, -deep), new(wide, top, -deep), new(wide, top, deep), new(-wide, top, deep));
    }

    // The ice that one looks through towards -z: its edges have melted round and catch the light, and frost grows in from them.
    static void Face(MeshBuilder b, float wide, float high, float face, int seed)
    {
        const float round = .04f;
        var chance = new Random(seed);
        float half = wide / 2 - round;
        int steps = b.Coarse ? 2 : 7;
        bool isSunny = Vector3.Dot(Vector3.TransformNormal(-Vector3.UnitZ, b.At), PolarDistance.ToSun) > 0;
        foreach (int side in LeftAndRight)
            Frost(i => new(side * half, i * high), _ => new(-side, 0), i => .05f + .1f * (1 - i) * (1 - i), side * .5f);
        Frost(i => new((i * 2 - 1) * half, high), _ => new(0, -1), i => .14f + .06f * MathF.Abs(i * 2 - 1), 0);
        Frost(i => new((i * 2 - 1) * half, .02f), _ => new(0, 1), i => .44f + .14f * MathF.Abs(i * 2 - 1), 0);
        Brink();
        Glint(-.42f, .06f);
        Glint(-.36f, .02f);
        if (b.Coarse) return;
        // Old air rises in strings, and stays there.
        for (int i = 0; i < 6; i++)
        {
            Vector2 at = new((i % 3 - 1 + chance.Within(.4f)) * .34f * wide, chance.Between(.25f, .5f) * high);
            for (int ball = 0; ball < 6; ball++, at += new Vector2(chance.Within(.06f), chance.Between(.05f, .17f)))
                if (at.Y < high * .9f) b.Spot(bubble, at.X, at.Y, face - .006f, chance.Between(.006f, .02f) * (i < 3 ? 1 : 1.7f), 8);
        }
        // What is in the middle stays free to see.
        Tear(new(-.3f * wide, high * .97f), new(-.4f * wide, high * .4f));
        Tear(new(.47f * wide, high * .62f), new(.27f * wide, high * .22f));

        // The sky on its skin, faint and in the upper corner: what is in the ice stays free to see.
        void Glint(float at, float broad)
        {
            const float lean = .42f;
            float top = high - .2f, foot = high * (at < -.4f ? .72f : .8f), x = at * wide, fall = (top - foot) * lean;
            b.Decal(glare, face - .015f, [new(x - fall + .1f, foot), new(x - fall + .1f + broad * .8f, foot + .08f), new(x + broad + .1f, top), new(x + .1f, top)]);
        }

        // It has split from its brink down: a pale line over what lies behind, and small ones that leave it.
        void Tear(Vector2 from, Vector2 to)
        {
            const int parts = 6;
            Vector2 before = from, way = Vector2.Normalize(to - from), aside = new(-way.Y, way.X);
            for (int part = 1; part <= parts; part++)
            {
                float share = part / (float)parts;
                var here = Vector2.Lerp(from, to, share) + aside * chance.Within(.04f);
                Split(before, here, .013f * (1.15f - share), .013f * (1 - share) + .001f);
                if (part % 2 == 0) Split(here, here + (way * .7f + aside * (part % 4 - 1)) * chance.Between(.1f, .2f), .008f, .001f);
                before = here;
            }

            void Split(Vector2 one, Vector2 other, float thick, float end)
            {
                var across = Vector2.Normalize(new(one.Y - other.Y, other.X - one.X));
                b.Decal(bubble, face - .01f, [one - across * thick, one + across * thick, other + across * end, other - across * end]);
            }
        }

        // White at the edge, then clearer and clearer.
        void Frost(Func<float, Vector2> edge, Func<float, Vector2> inwards, Func<float, float> length, float turned)
        {
            int first = b.Vertices.Count;
            float proud = turned == 0 ? face - .005f : face;         // it lies over what grows in from the sides
            for (int i = 0; i <= steps; i++)
            {
                float share = i / (float)steps, wave = 1 + .22f * MathF.Sin(share * 9 + seed) + .12f * MathF.Sin(share * 21 + seed * 2);
                Vector2 from = edge(share), way = inwards(share) * length(share) * wave;
                Corner(from, isSunny ? frost.Tint(.9f) : frost, turned);
                Corner(from + way * .45f, melted.Towards(frost, .3f), turned / 2);
                float up = (from + way).Y / high, across = MathF.Abs((from + way).X) / half;
                Corner(from + way, Depth(up).Towards(Core(up), Math.Clamp(1 - across, 0, 1)), 0);
                if (i == 0) continue;
                for (int band = 0; band < 2; band++)
                    b.Quad(first + i * 3 + band, first + i * 3 + band + 1, first + i * 3 + band - 2, first + i * 3 + band - 3);
            }

            void Corner(Vector2 at, Paint paint, float turn)
            {
                b.Paint = paint;
                b.Add(new(at, proud), Vector3.Normalize(new(turn, 0, -1)), at);
            }
        }

        // The upright edge to the right, which is the left one of the next face.
        void Brink()
        {
            int first = b.Vertices.Count;
            ReadOnlySpan<(float Out, float Back, Paint Paint)> across = [(0, 0, frost), (round * .7f, round * .3f, brink), (round, round, frost)];
            int chips = b.Coarse ? 1 : 5;
            for (int chip = 0; chip <= chips; chip++)
            {
                // Here clear and there white.
                float y = float.Lerp(.02f, high - .03f, chip / (float)chips), clouded = chip * 3 % 5 * .2f;
                foreach (var (outward, back, paint) in across)
                {
                    b.Paint = melted.Towards(paint, .2f + clouded * .6f);
                    var normal = Vector3.Normalize(new(.5f + outward / round, 0, back / round - 1.5f));
                    b.Add(new(half + outward, y, face + back), normal, new(outward + back, y));
                }
            }
            for (int chip = 0; chip < chips; chip++)
                for (int i = chip * 3; i < chip * 3 + 2; i++) b.Quad(first + i, first + i + 1, first + i + 4, first + i + 3);
        }
    }

    // Light comes down to it through the ice, and what lies deeper is bluer. Clouds of old air veil parts of it, most of all near the ground; and where
    // the ice has split one sees it bent and a little aside.
    static void Sink(MeshBuilder b, int first, float low, float high)
    {
        Matrix4x4.Invert(b.At, out var inwards);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)[first..])
        {
            var at = Vector3.Transform(vertex.Position, inwards);
            float up = Math.Clamp((at.Y - low) / (high - low), 0, 1), light = .66f + .26f * vertex.Normal.Y + .42f * up;
            vertex = vertex.Tint(Vector3.Lerp(new(.74f, .9f, 1.08f), Vector3.One, .35f + .65f * up) * light);
            float cloud = .5f + .5f * MathF.Sin(at.X * 2.9f + at.Y * 2.1f + 1.6f * MathF.Sin(at.Z * 2.3f + at.Y * 1.7f));
            vertex.Color = Veiled(vertex.Color, Depth(up), Math.Clamp(.1f + MathF.Exp(-up * 6) * .9f + MathF.Max(0, cloud - .62f) * 1.1f, 0, .85f));
            float aside = at.X * .5f + at.Y > low + 1.2f ? .035f : -.035f;
            at.X = Math.Clamp(at.X + aside + .03f * MathF.Sin(at.Y * 5.3f), -1.14f, 1.14f);
            at.Z = Math.Clamp(at.Z + .025f * MathF.Sin(at.Y * 6.1f + at.X * 2), -1.14f, 1.14f);
            vertex.Position = Vector3.Transform(at, b.At);
        }
    }

    public static uint Veiled(uint color, Paint ice, float share)
    {
        return color & 0xFF000000 | Channel(0, 16) | Channel(8, 8) | Channel(16, 0);

        uint Channel(int shift, int of) => (uint)float.Lerp(color >> shift & 255, ice.Rgb >> of & 255, share) << shift;
    }
}
