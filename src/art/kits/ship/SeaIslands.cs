using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.Seascape;

namespace Art;

/// A strait between steep islands, with a village on one and a lighthouse on the nearest.
static class SeaIslands
{
    static readonly Paint
        cliff = new(0xF4C082, 0, Grain.Stone, .7f), ochre = cliff with { Rgb = 0xD8884C }, dark = cliff with { Rgb = 0x9C6C4C },
        wet = new(0x4C5458, 0), stone = new(0xC0B4A0, 0),
        surf = new(0xFFFFFF, 0), swell = new(0x1C70C0, 0), sand = new(0xF4DCA4, 0), lagoon = new(0x64CCC4, 0), reef = new(0x14788C, 0),
        jungle = new(0x4C8040, 0, Grain.Leaves, .8f), sunny = jungle with { Rgb = 0x8CA850 }, haze = new(0xB8D0DC, 0), tiles = new(0xD86440, 0);

    /// <param name="quarter">1 and 2 lie ahead, 3 and 4 astern, 0 is all. Of four models only those are drawn that are in sight.</param>
    public static void Build(MeshBuilder b, int quarter)
    {
        ReadOnlySpan<(float X, float Z, float Radius, float Height)> islands =
        [
            (78, 190, 20, 22), (185, 176, 30, 66), (270, 20, 40, 56), (120, -230, 26, 62), (-120, 240, 28, 72), (-300, 60, 44, 44), (-130, -270, 30, 46),
        ];
        ReadOnlySpan<(float X, float Z, float Height)> needles = [(222, 150, 52), (92, -246, 44), (-158, 214, 50), (-230, -130, 66)];
        ReadOnlySpan<(float X, float Z, float Radius)> keys = [(232, -40, 26), (-215, 190, 34), (-70, -250, 26)];
        var chance = new Random(6);
        var elsewhere = new MeshBuilder();      // built all the same, as all share their chance
        foreach (var (x, z, radius, height) in islands)
            using (Part(x, z).Place(x, 0, z)) Island(Part(x, z), radius, height, chance);
        foreach (var (x, z, height) in needles)
            using (Part(x, z).Place(x, 0, z)) Needles(Part(x, z), height, chance);
        foreach (var (x, z, radius) in keys)
            using (Part(x, z).Place(x, 0, z, float.RadiansToDegrees(MathF.Atan2(x, z)))) Key(Part(x, z), radius, chance);
        var first = islands[0];
        using (Part(first.X, first.Z).Place(first.X, first.Height - 1, first.Z)) Lighthouse(Part(first.X, first.Z));
        foreach (var (x, z, turn) in ((float, float, float)[])[(-64, 200, 12), (166, -216, -35)])
            using (Part(x, z).Place(x, 0, z, turn)) Arch(Part(x, z), chance);
        foreach (var (x, z) in ((float, float)[])[(70, 128), (-92, 120), (84, -118), (-70, -150), (126, 118)])
            using (Part(x, z).Place(x, 1, z, float.RadiansToDegrees(MathF.Atan2(-z, x)) + chance.Within(35)))
                Sailboat(Part(x, z), x > 0 ? white : new(0xF8D070, 0));
        int village = b.Vertices.Count;
        using (Part(158, 150).Place(158, 0, 150, 45)) Village(Part(158, 150), chance);
        b.DropBacks(new(-ShipKit.HalfBeam, 5, -ShipKit.HalfDeck), new(ShipKit.HalfBeam, 16, ShipKit.HalfDeck));
        PaintSunOn(CollectionsMarshal.AsSpan(b.Vertices)[..village]);
        PaintSunOn(CollectionsMarshal.AsSpan(b.Vertices)[village..], shade: .55f);       // it lies open to the sun

        MeshBuilder Part(float x, float z) => quarter == 0 || quarter == (x > 0 ? 1 : 2) + (z > 0 ? 0 : 2) ? b : elsewhere;
    }

    static readonly Vector3 deck = new(0, 8, 0);

    /// Rings of an island's profile on which trees stand.
    const int Terrace = 11, Top = 19;

    // No face has one tone from edge to edge: streaks of rain and lichen run down it.
    static Paint Weathered(Paint paint, Vector3 at)
    {
        float streak = MathF.Sin(at.X * 1.7f + at.Z * 2.3f) * .09f + MathF.Sin(at.X * .53f - at.Z * .41f + at.Y * .37f) * .1f;
        return paint.Tint(1 + streak);
    }

    // Limestone in steps: sheer fluted walls with one dark layer each, and a thick coat of green on every flat place. A beach lies before it.
    static void Island(MeshBuilder b, float radius, float height, Random chance)
    {
        int sides = radius < 15 ? 8 : 12;
        Shallows(b, radius, chance);
        // How far out, how high, and what is below that: the first three are in metres.
        Paint pale = cliff.Towards(stone, .25f), deep = dark.Towards(wet, .2f).Towards(pale, .45f), green = jungle.Towards(sunny, .35f), meadow = sunny.Tint(1.1f);
        ReadOnlySpan<(float Out, float Up, Paint Paint)> profile =
            [
                (1.08f, .5f, surf), (1.03f, 2.4f, surf), (.94f, 5.4f, wet), (.97f, .26f, ochre), (1.03f, .285f, deep), (1, .31f, pale), (.935f, .385f, pale),
                (.925f, .4f, ochre.Towards(pale, .5f)), (.91f, .455f, cliff), (1.03f, .49f, deep), (.98f, .53f, green),
                (.6f, .6f, meadow), (.57f, .68f, pale), (.58f, .69f, pale),
                (.575f, .71f, ochre.Towards(pale, .6f)), (.54f, .78f, ochre), (.55f, .855f, pale), (.64f, .89f, deep),
                (.57f, .94f, green), (.3f, 1.02f, meadow), (0, 1.03f, meadow),
            ];
        var corners = new Vector3[profile.Length, sides];
        float slant = chance.NextSingle() * MathF.Tau;
        for (int side = 0; side < sides; side++)
        {
            float turn = side * MathF.Tau / sides, flute = .92f + .16f * MathF.Sin(turn * 3 + slant * 2) + chance.Within(.07f),
                lift = MathF.Cos(side * MathF.Tau / sides + slant) * .13f + chance.Within(.055f);
            float narrow = MathF.Sin(side * MathF.Tau / sides + slant) * .3f;        // on one side the upper wall goes on to the lower
            for (int ring = 0; ring < profile.Length; ring++)
            {
                var (outward, up, _) = profile[ring];
                outward += ring is >= Terrace and < Top ? narrow : 0;
                var way = Around(side + chance.Within(.05f), sides) * outward * radius * (ring < 2 ? 1 + (flute - 1) * .5f : flute);
                corners[ring, side] = new(way.X, ring < 3 ? up : (up + (outward > 0 ? lift : 0)) * height, way.Y);
            }
        }
        for (int ring = 1; ring < profile.Length; ring++) Layer(b, corners, ring, profile[ring].Paint);
        Cracks(b, corners, deep.Tint(.7f));
        Thickets(b, corners, radius);
        int brink = (int)(radius + height) % sides;
        Cottage(b, Vector3.Lerp(corners[Top, brink], corners[Top, (brink + 1) % sides], .5f) * new Vector3(.72f, 1, .72f));
        int trees = 4 + (int)(radius * 40 / b.At.Translation.Length());
        for (int i = 0; i < trees; i++)
        {
            int side = (i * 5 + (i % 2 == 0 ? 9 : 15)) % sides;
            bool hasTerrace = MathF.Sin(side * MathF.Tau / sides + slant) < .1f;     // elsewhere the lower one is too narrow for a tree
            int ring = i % 2 == 0 && hasTerrace ? Terrace : Top;
            float size = radius * chance.Between(.12f, ring == Terrace ? .24f : .17f);
            var at = Vector3.Lerp(corners[ring, side], corners[ring - 1, side], .15f);
            if (ring == Top) at = new(at.X * .7f, at.Y, at.Z * .7f);
            using (b.Place(at.X, at.Y - size * .25f, at.Z)) Crown(b, size, jungle.Towards(sunny, chance.NextSingle() * .5f));
        }
    }

    // Where water runs down the sheer walls they have split: wide at the brink, and gone before the foot.
    static void Cracks(MeshBuilder b, Vector3[,] corners, Paint dark)
    {
        const float proud = .9f;
        int sides = corners.GetLength(1);
        foreach (var (ring, every, first) in (ReadOnlySpan<(int, int, int)>)[(3, 2, 0), (6, 3, 1), (12, 3, 2), (16, 2, 1)])
            for (int side = first; side < sides; side += every)
            {
                float at = .3f + side * 5 % 4 * .13f, half = .05f + side * 3 % 4 * .014f;
                Vector3 left = Along(ring, at - half), right = Along(ring, at + half), brink = (left + right) / 2,
                    foot = Vector3.Lerp(brink, Along(ring - 1, at + half * .6f), .66f + side * 7 % 3 * .16f), outward = Vector3.Normalize(left with { Y = 0 }) * proud;
                b.Facing(new(0, foot.Y, 0), left + outward, right + outward, foot + outward, dark);

                Vector3 Along(int edge, float share) => Vector3.Lerp(corners[edge, side], corners[edge, (side + 1) % sides], share);
            }
    }

    // Thickets grow along both brinks, here dense and there none, so that no layer ends in a clean line.
    static void Thickets(MeshBuilder b, Vector3[,] corners, float radius)
    {
        int sides = corners.GetLength(1);
        foreach (int ring in (ReadOnlySpan<int>)[Terrace - 1, Top - 1])
            for (int side = 0; side < sides; side++)
                for (int part = 0; part < 2; part++)
                {
                    int kind = (side * 5 + part * 3 + ring) % 7;
                    if (kind is 0 or 3 or 4) continue;
                    float size = radius * (.05f + kind * .009f);
                    var at = Vector3.Lerp(corners[ring, side], corners[ring, (side + 1) % sides], part * .5f + kind * .05f);
                    if (Vector3.Dot(at with { Y = 0 }, b.At.Translation) > b.At.Translation.Length() * radius * .25f) continue;      // behind the rock
                    using (b.Place(at.X * .97f, at.Y - size * .45f, at.Z * .97f, kind * 40)) Crown(b, size, jungle.Towards(sunny, kind * .05f));
                }
    }

    // It tells how large the rock is.
    static void Cottage(MeshBuilder b, Vector3 at)
    {
        using var _ = b.Place(at.X, at.Y, at.Z, float.RadiansToDegrees(MathF.Atan2(b.At.Translation.X, b.At.Translation.Z)));
        b.Slab(white, 0, -2, 0, 4.6f, 4.8f, 3.4f);
        b.Paint = tiles;
        b.Block(0, 2.8f, 0, 5.4f, 1.7f, 4.2f, 0, .3f, .1f);
        foreach (int side in LeftAndRight) b.Patch(wet, side * 1.1f, .9f, -1.73f, .8f, 1.1f);
    }

    // Bare spires, each a little bent: one tall, the others leaning on it.
    static void Needles(MeshBuilder b, float height, Random chance)
    {
        const int sides = 7;
        Paint grey = cliff.Towards(haze, .4f), pale = cliff.Towards(white, .45f), deep = dark.Towards(haze, .35f);
        ReadOnlySpan<(float Out, float Up, Paint Paint)> profile =
            [(1.5f, .005f, surf), (1.34f, .05f, surf), (1.02f, .1f, wet), (1.04f, .2f, grey), (.82f, .36f, pale), (.86f, .4f, deep), (.7f, .44f, grey), (.56f, .66f, pale),
                (.4f, .78f, grey), (.3f, .92f, pale), (0, 1, pale)];
        Shallows(b, height * .3f, chance);
        foreach (var (aside, share, bent) in (ReadOnlySpan<(float, float, float)>)[(0, 1, .1f), (.24f, .62f, -.12f), (-.2f, .42f, -.2f)])
        {
            var corners = new Vector3[profile.Length, sides];
            float radius = height * .17f * (.5f + share / 2), turned = chance.NextSingle();
            for (int side = 0; side < sides; side++)
            {
                float flute = side % 2 == 0 ? 1.12f : .88f;
                for (int ring = 0; ring < profile.Length; ring++)
                {
                    var (outward, up, _) = profile[ring];
                    var way = Around(side + turned + up * .6f, sides) * outward * radius * flute;
                    corners[ring, side] = new(way.X + (aside + bent * up * up) * height, up * height * share + chance.Within(.5f) * MathF.Min(1, outward),
                        way.Y + aside * height * .3f);
                }
            }
            for (int ring = 1; ring < profile.Length; ring++) Layer(b, corners, ring, profile[ring].Paint);
        }
        using (b.Place(height * .13f, height * .55f, height * .07f)) Crown(b, height * .08f, jungle.Towards(sunny, .4f));       // all that grows there, on the second
    }

    // Between a ring of corners and that below it. Each is a crag of its own, so that its edges stay sharp.
    static void Layer(MeshBuilder b, Vector3[,] corners, int ring, Paint paint)
    {
        if (ring == 1 && paint == surf)
        {
            Surf(b, corners);
            return;
        }
        // A high wall is laid down in beds: now a pale one stands out, now a rusty one lies back.
        float high = corners[ring, 0].Y - corners[ring - 1, 0].Y;
        int beds = paint == wet || high < 7 ? 1 : 2, sides = corners.GetLength(1);
        var layer = new Vector3[2, sides];
        for (int bed = 0; bed < beds; bed++)
        {
            for (int side = 0; side < sides; side++)
                for (int edge = 0; edge < 2; edge++)
                {
                    float share = (bed + edge) / (float)beds;
                    if (share is > 0 and < 1) share += .07f * MathF.Sin(side * 2.1f + ring);
                    var at = Vector3.Lerp(corners[ring - 1, side], corners[ring, side], share);
                    float worn = (bed + edge) % 2 == 1 ? .91f + .045f * MathF.Sin(side * 1.7f + ring) : 1;        // of the joint: two beds that meet leave no gap
                    layer[edge, side] = share is > 0 and < 1 ? new(at.X * worn, at.Y, at.Z * worn) : at;
                }
            var own = beds == 1 ? paint : (bed + ring) % 2 == 0 ? paint.Towards(white, .1f) : paint.Towards(ochre, .24f).Tint(.96f);
            // Its brink is worn round and catches the light, below it gathers shade: so a bed has thickness. Where water runs down, the rock is dark.
            float foot = layer[0, 0].Y, thick = MathF.Max(layer[1, 0].Y - foot, .1f);
            bool isRock = paint != wet && paint != jungle && own.Rgb != surf.Rgb && thick > 1.2f;
            b.Crag(isRock && b.MinBevel == 0 ? Weathered(layer, thick) : layer, (at, _) =>
            {
                if (!isRock) return Weathered(own, at);
                float up = Math.Clamp((at.Y - foot) / thick, 0, 1), gully = MathF.Sin(MathF.Atan2(at.X, at.Z) * 7 + foot * .13f);
                return Weathered(own.Towards(dark, MathF.Max(0, gully) * .42f), at).Tint(.58f + .56f * MathF.Sqrt(up));
            });
        }
    }

    // Through a scope a bed is no plane: it has split into blocks along thin layers, of which some have come loose. Its edges stay where they are.
    static Vector3[,] Weathered(Vector3[,] bed, float thick)
    {
        const int Blocks = 4;       // a side
        const float Layer = 1.7f;   // metres
        int rows = Math.Clamp((int)(thick / Layer), 2, 9), sides = bed.GetLength(1);
        var middle = Vector3.Zero;
        for (int side = 0; side < sides; side++) middle += bed[0, side] / sides;
        float loose = Math.Clamp(Vector3.Distance(bed[0, 0], middle) * .045f, .25f, 1.3f);
        var finer = new Vector3[rows + 1, sides * Blocks];
        for (int row = 0; row <= rows; row++)
            for (int block = 0; block < sides * Blocks; block++)
            {
                int side = block / Blocks, next = (side + 1) % sides;
                float along = block % Blocks / (float)Blocks, up = row / (float)rows;
                var at = Vector3.Lerp(Vector3.Lerp(bed[0, side], bed[0, next], along), Vector3.Lerp(bed[1, side], bed[1, next], along), up);
                if (row > 0 && row < rows)
                {
                    float worn = Somewhere(block, row) - .5f + (row % 2 == 0 ? .35f : -.35f);
                    at += Vector3.Normalize((at - middle) with { Y = 0 }) * (worn * loose) + Vector3.UnitY * ((Somewhere(row, block) - .5f) * thick / rows * .6f);
                }
                finer[row, block] = at;
            }
        return finer;

        static float Somewhere(int a, int b) => MathF.Abs(MathF.Sin(a * 12.99f + b * 78.23f) * 437.58f) % 1;
    }

    // The lowest ring: the surf climbs here more and there less, and its foot is lost in the water.
    static void Surf(MeshBuilder b, Vector3[,] corners)
    {
        int sides = corners.GetLength(1);
        var layer = new Vector3[2, sides];
        for (int side = 0; side < sides; side++)
        {
            corners[1, side].Y *= 1.3f + .5f * MathF.Sin(side * 2.3f + 1);
            (layer[0, side], layer[1, side]) = (corners[0, side], corners[1, side]);
        }
        b.Crag(layer, (at, _) => at.Y < 1 ? swell : surf);
    }

    // A low green back of sand, with palms along it. It lies along x.
    static void Key(MeshBuilder b, float radius, Random chance)
    {
        const int sides = 12;
        Paint meadow = sunny.Tint(1.1f);
        ReadOnlySpan<(float Out, float Up, Paint Paint)> profile = [(1.12f, .4f, surf), (1.06f, 1.6f, sand), (.86f, 3, sand),
            (.76f, 4.6f, jungle), (.42f, 7.4f, meadow), (0, 8, meadow)];
        using (b.Place(Matrix4x4.CreateScale(1.5f, 1, .7f))) Shallows(b, radius, chance);
        for (int ring = 1; ring < profile.Length; ring++)
        {
            var layer = new Vector3[2, sides];
            for (int side = 0; side < sides; side++)
                for (int edge = 0; edge < 2; edge++)
                {
                    var (outward, up, _) = profile[ring - 1 + edge];
                    var way = Around(side, sides) * outward * radius * (1 + .12f * MathF.Sin(side * 2.1f));
                    layer[edge, side] = new(way.X * 1.5f, up, way.Y * .7f);
                }
            var paint = profile[ring].Paint;
            b.Crag(layer, (at, _) => Weathered(paint, at));
        }
        // In groups, old and young, that the wind has bent; bushes grow at their feet, and a fisherman has his hut there.
        ReadOnlySpan<(float Along, float High, float Bent)> palms =
            [(-.96f, 9, -5), (-.82f, 16, -2.5f), (-.74f, 6, 2), (-.2f, 12, 4.5f), (-.1f, 18, 1.5f), (.36f, 7, -3), (.78f, 14, 5.5f), (.9f, 10, 1)];
        foreach (var (along, size) in (ReadOnlySpan<(float, float)>)[(-.88f, 3.2f), (-.5f, 2.2f), (-.02f, 3.6f), (.14f, 2.4f), (.66f, 3), (.84f, 2)])
            using (b.Place(along * radius, 5.4f, -radius * .12f, along * 90)) Crown(b, size, jungle.Towards(sunny, MathF.Abs(along) * .5f));
        using (b.Place(radius * .5f, 5.6f, -radius * .1f, 12))
        {
            b.Slab(white.Towards(sand, .5f), 0, -1, 0, 4.4f, 3.6f, 3);
            b.Paint = ochre.Tint(.9f);
            b.Block(0, 2.4f, 0, 6, 2.2f, 4.6f, 0, .4f, .1f);
            b.Patch(wet, .6f, 0, -1.54f, 1, 1.8f);
        }
        for (int palm = 0; palm < palms.Length; palm++)
        {
            var (along, high, bent) = palms[palm];
            float crown = .62f + high * .028f;
            Vector3 foot = new(along * radius + chance.Within(1), 5, chance.Within(radius * .2f)), top = foot + new Vector3(bent, high + chance.Within(1), 0);
            Vector3 waist = Vector3.Lerp(foot, top, .5f) - new Vector3((top.X - foot.X) * .22f, 0, 0);
            b.Paint = dark;
            b.Bar(foot, waist, .75f, .5f, 4);
            b.Paint = dark.Tint(1.15f);
            b.Bar(waist, top, .5f, .38f, 4);
            var leaf = jungle.Towards(sunny, chance.NextSingle() * .6f);
            for (int frond = 0; frond < 7; frond++)
            {
                // Up from the heart, over, and down: one half in the light, one in the shade.
                Vector2 way = Around(frond + .3f + palm * .17f, 7) * (4.6f + (frond + palm) % 3 * .7f) * crown, aside = new(-way.Y * .17f, way.X * .17f);
                Vector3 bend = top + new Vector3(way.X * .52f, 1.2f - frond % 2 * .5f, way.Y * .52f), end = top + new Vector3(way.X, -2 - frond % 2 * .9f, way.Y);
                foreach (int side in LeftAndRight)
                {
                    b.Paint = leaf.Tint(side * aside.X > 0 ? 1.14f : .74f);
                    int heart = Corner(top), spine = Corner(bend), edge = Corner(bend + new Vector3(aside.X, -.7f, aside.Y) * side), tip = Corner(end);
                    Half(heart, spine, edge);
                    Half(edge, spine, tip);
                }
            }
        }

        int Corner(Vector3 at) => b.Add(at, new(0, .4f, -1), default);

        // Seen from the deck alone, which some fronds show their back.
        void Half(int first, int second, int third)
        {
            Vector3 at = b.Vertices[first].Position, back = Vector3.Cross(b.Vertices[second].Position - at, b.Vertices[third].Position - at);
            b.Indices.AddRange(Vector3.Dot(back, deck - at) < 0 ? [first, second, third] : [first, third, second]);
        }
    }

    // What is left of an island that the sea has washed through: a broad pier and a slender one under a heavy roof, in the others' layers. It stands along x.
    static void Arch(MeshBuilder b, Random chance)
    {
        Paint pale = cliff.Towards(stone, .25f), deep = dark.Towards(wet, .2f).Towards(pale, .45f), green = jungle.Towards(sunny, .4f), meadow = sunny.Tint(1.1f);
        Rock([(.4f, 12, 38, 11, surf), (2.6f, 13, 36.5f, 9.6f, surf), (6.4f, 14.6f, 34, 8.4f, wet), (11, 13.4f, 34.5f, 8.8f, ochre), (11.8f, 12.2f, 36, 9.8f, deep),
            (13, 13, 34.5f, 8.8f, pale), (18, 11.4f, 32, 8, pale), (18.7f, 9.6f, 33, 8.8f, deep), (24, 2, 31, 7.4f, cliff)]);
        Rock([(.4f, -27, -11, 9, surf), (2.6f, -25.6f, -12, 7.8f, surf), (6.4f, -23, -13.4f, 5.6f, wet), (12, -21.6f, -13.8f, 4.8f, ochre), (12.8f, -23, -12.6f, 5.8f, deep),
            (14, -21.8f, -12.6f, 5, pale), (18.6f, -21.4f, -9.4f, 5.2f, pale), (24, -21, -2, 6, cliff)]);
        Rock([(22.2f, 2, 6, 2, deep), (22, -22, 31, 7.2f, deep), (26.4f, -20.6f, 30.4f, 7, pale), (27.2f, -22.6f, 32, 8, deep), (29.6f, -21, 31, 7.4f, green),
            (31, -14, 27, 5, meadow), (31.2f, 4, 20, 2, meadow)]);
        Rock([(29, 5, 26, 6, deep), (35, 6, 24.6f, 5.2f, pale), (35.8f, 4.6f, 25.4f, 6, deep), (38, 6, 24, 5, green), (39.6f, 11, 20, 2, meadow), (39.7f, 15, 16, .4f, meadow)]);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(-13, 29.6f, 3.6f), (-7, 30, 2.6f), (1, 30, 3), (12, 38, 3.4f), (18, 38, 2.6f)])
            using (b.Place(x, y, 0)) Crown(b, size, jungle.Towards(sunny, chance.NextSingle() * .4f));

        // Layers from the lowest up: how high, from where to where along the rock, and half its breadth.
        void Rock(ReadOnlySpan<(float Up, float From, float To, float Half, Paint Paint)> layers)
        {
            const int sides = 10;
            var corners = new Vector3[layers.Length, sides];
            Span<float> worn = stackalloc float[sides];
            foreach (ref float side in worn) side = chance.Between(.88f, 1.1f);
            for (int layer = 0; layer < layers.Length; layer++)
                for (int side = 0; side < sides; side++)
                {
                    var (up, from, to, half, _) = layers[layer];
                    var way = Around(side, sides);
                    way = new(MathF.Sign(way.X) * MathF.Pow(MathF.Abs(way.X), .6f), MathF.Sign(way.Y) * MathF.Pow(MathF.Abs(way.Y), .7f));
                    corners[layer, side] = new((from + to) / 2 + way.X * (to - from) / 2, up + (layer > 2 ? chance.Within(.3f) : 0), way.Y * half * worn[side]);
                }
            for (int layer = 1; layer < layers.Length; layer++) Layer(b, corners, layer, layers[layer].Paint);
        }
    }

    // Pale water over the reef, surf, and on one side sand.
    static void Shallows(MeshBuilder b, float radius, Random chance)
    {
        const int parts = 9;
        float beach = MathF.Atan2(-b.At.Translation.Z, -b.At.Translation.X) + chance.Within(.8f);
        int first = b.Vertices.Count;
        ReadOnlySpan<(float Out, float Up, Paint Paint)> rings =
            [(1.8f, 1.02f, reef), (1.25f, 1.06f, lagoon), (1.22f, 1.1f, foam), (1.1f, 1.2f, foam)];
        foreach (var (outward, up, paint) in rings)
            for (int part = 0; part <= parts; part++)
            {
                b.Paint = paint;
                var way = Around(part, parts) * radius * outward * (1 + MathF.Sin(part * 1.8f) * .05f * (part % parts == 0 ? 0 : 1));
                int here = b.Add(new(way.X, up, way.Y), Vector3.UnitY, default);
                if (here - first > parts + 1 && part > 0) b.Quad(here, here - 1, here - parts - 2, here - parts - 1);
            }
        b.Paint = sand;
        var middle = new Vector2(MathF.Cos(beach), MathF.Sin(beach)) * radius * .78f;
        int heart = b.Add(new(middle.X, 2.6f, middle.Y), Vector3.UnitY, default), before = 0;
        for (int part = 0; part <= 8; part++)
        {
            var at = middle + Around(part, 8) * radius * new Vector2(.5f, .46f);
            int here = b.Add(new(at.X, 1.15f, at.Y), Vector3.UnitY, default);
            if (part > 0) b.Triangle(heart, before, here);
            before = here;
        }
    }

    // The upper half of a tree's crown, or of a dozen.
    static void Crown(MeshBuilder b, float radius, Paint leaves)
    {
        const int sides = 5;
        var corners = new Vector3[3, sides];
        for (int side = 0; side < sides; side++)
        {
            Vector2 low = Around(side, sides) * radius, high = Around(side + .5f, sides) * radius * .72f;
            (corners[0, side], corners[1, side], corners[2, side]) = (new(low.X, 0, low.Y), new(high.X, radius * .62f, high.Y), new(0, radius * .95f, 0));
        }
        b.Crag(corners, (at, _) => leaves.Tint(.72f + at.Y / radius * .4f));        // darker where crowns meet
    }

    // White houses with red roofs on steps above their quay; it faces -z.
    static void Village(MeshBuilder b, Random chance)
    {
        b.Slab(dark, 0, 0, 9, 46, 3, 18);                                               // quay
        b.Slab(cliff, 0, 0, 16, 40, 8, 12);
        b.Slab(cliff, 2, 0, 23, 30, 13, 10);
        for (int i = 0; i < 11; i++)
        {
            int step = i < 5 ? 0 : i < 9 ? 1 : 2, along = step == 0 ? i - 2 : step == 1 ? i - 6 : i - 9;
            float width = chance.Between(4.6f, 6.2f), height = chance.Between(4, 6.4f);
            using var _ = b.Place(along * 8.2f + step * 3.4f + chance.Within(.8f), step == 0 ? 3 : step == 1 ? 8 : 13, 5 + step * 8);
            b.Slab(white.Towards(sand, chance.NextSingle() * .6f), 0, 0, 0, width, height, 5);
            b.Paint = tiles.Tint(chance.Between(.85f, 1.1f));
            b.Block(0, height, 0, width + .8f, 2, 5.8f, 0, .1f, .9f);                   // roof
            foreach (int side in LeftAndRight)
                b.Patch((i + side) % 3 == 0 ? new(0xFFB850, 0, Glow: .3f) : wet.Tint(.7f), side * width * .24f, height * .42f, -2.7f, 1.15f, 1.7f);
            b.Patch(i % 2 == 0 ? ShipKit.Navy with { Gloss = 0 } : tiles.Tint(.7f), 0, 0, -2.7f, 1, 1.9f);
            if (b.MinBevel == 0) Housework(b, i, width, height);
        }
        b.Slab(white, -16, 8, 13, 3, 11, 3);                                            // church tower
        b.Slab(stone, -16, 15.2f, 13, 3.4f, .4f, 3.4f);
        b.Patch(wet, -16, 16.2f, 11.2f, 1.1f, 1.9f);                                    // belfry
        b.Paint = tiles;
        using (b.Place(-16, 19, 13, 45)) b.Cylinder(0, 4, 2.4f, .1f, 4);
        for (int boat = 0; boat < 3; boat++)
            b.Slab(boat == 1 ? tiles : ShipKit.Navy with { Gloss = 0 }, boat * 12 - 14, .8f, -5 - boat * 3, 6, 1.4f, 2.2f);
    }

    // What a scope shows of a house: shutters and sills, a plinth, an awning over the door, a chimney.
    static void Housework(MeshBuilder b, int house, float width, float height)
    {
        ReadOnlySpan<Paint> paints = [new(0x3C8C94, 0), new(0x4C78B0, 0), new(0x6C9450, 0), new(0xC8703C, 0)];
        var own = paints[house % paints.Length];
        b.Slab(stone.Tint(.72f), 0, 0, -.06f, width + .1f, .7f, 5.1f);
        b.Slab(white.Tint(.7f), 0, height - .35f, -.1f, width + .3f, .35f, 5.2f);
        foreach (int side in LeftAndRight)
        {
            float x = side * width * .24f, y = height * .42f;
            foreach (int half in LeftAndRight) b.Slab(own, x + half * .84f, y - .05f, -2.7f, .46f, 1.8f, .3f);
            b.Slab(stone, x, y - .22f, -2.75f, 1.5f, .18f, .5f);
            b.Patch(white.Tint(.8f), x, y, -2.9f, .1f, 1.7f);
        }
        if (house % 3 != 1) b.Slab(own.Towards(white, .3f), 0, 2.05f, -2.9f, 1.7f, .14f, .9f);
        b.Slab(stone.Tint(.8f), width * .3f, height + .6f, 1, .7f, 2, .7f);
    }

    static void Sailboat(MeshBuilder b, Paint sail)
    {
        b.Paint = white;
        b.Block(0, -.4f, 0, 2.2f, 1.3f, 8, 0, .9f, .8f);                                    // hull
        b.Slab(tiles, 0, .35f, 0, 2.16f, .2f, 7.4f);
        b.Slab(wet, 0, .9f, 0, .16f, 10.4f, .16f);                                          // mast
        foreach (int side in LeftAndRight)      // seen from both sides
        {
            b.Paint = sail;
            b.Triangle(Cloth(1.8f, -.2f), Cloth(11, -.2f), Cloth(1.8f, -4.4f));
            b.Paint = white;
            b.Triangle(Cloth(1.6f, 3.9f), Cloth(9.6f, .3f), Cloth(1.6f, .5f));

            int Cloth(float up, float along) => b.Add(new(side * .02f + (up < 2 ? .5f : 0), up, along), new(side, 0, 0), default);
        }
    }

    static void Lighthouse(MeshBuilder b)
    {
        for (int band = 0; band < 5; band++)
        {
            b.Paint = band % 2 == 0 ? white : new(0xD84430, 0);
            b.Cylinder(band * 4, band * 4 + 4, 3 - band * .22f, 2.78f - band * .22f, 10);   // tower
        }
        b.Paint = ShipKit.Navy with { Gloss = 0 };
        b.Cylinder(20, 20.6f, 2.8f, sides: 10);                                             // gallery
        b.Cylinder(23, 25, 2.1f, .1f, 10);                                                  // roof
        b.Paint = Palette.Lamp;
        b.Cylinder(20.6f, 23, 1.4f, sides: 8);                                              // lantern
    }

    // Warm in the sun and blue in the shade. From the ship each island shows some of both: the sun is moved to the side for it.
    static void PaintSunOn(Span<Vertex> corners, float shade = 0)
    {
        const float stretch = 1 / 30f;      // of the grain
        foreach (ref var vertex in corners)
        {
            var at = vertex.Position * stretch;
            vertex.Uv = MathF.Abs(vertex.Normal.Y) > .8f ? new(at.X, at.Z) : new(MathF.Abs(vertex.Normal.X) > MathF.Abs(vertex.Normal.Z) ? at.Z : at.X, at.Y);
            var aside = Vector3.Normalize(new(vertex.Position.Z, 0, -vertex.Position.X));
            var sun = Vector3.Normalize(aside * Math.Clamp(Vector3.Dot(aside, toSun) * 4, -1, 1) + Vector3.UnitY * .7f + toSun * .2f);
            float light = vertex.Normal.Y > .99f ? .86f : Math.Clamp(Vector3.Dot(vertex.Normal, sun) * 1.5f + .1f, shade, 1);
            if ((vertex.Color & 0xFFFFFF) == 0xFFFFFF) light = MathF.Max(light, .8f);        // surf is white in the shade too
            vertex = vertex.Tint(Vector3.Lerp(new(.26f, .36f, .66f), new(1.24f, 1.05f, .76f), light)) with { Normal = averted };
        }
    }
}
