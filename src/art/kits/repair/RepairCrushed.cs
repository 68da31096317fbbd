using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Whole cars, pressed flat one upon the other: strapped together, or loose on a pallet. Each is still known by
/// the strip of broken window below its folded roof, its lamps and its grille, and by the bumper that hangs out.
static class RepairCrushed
{
    static readonly Paint
        gap = Hollow.Tint(.45f) with { Gloss = 0 }, glass = new(0x20343F, .4f), crazed = new(0x88A0A4, .1f), rope = Zinc.Tint(.7f),
        chrome = Zinc.Tint(1.1f) with { Gloss = .35f }, lens = Ivory.Tint(1.25f) with { Gloss = .5f }, amber = Palette.Orange with { Gloss = .5f };

    static readonly uint[] faded = [0xC88C28, 0x5C8478, 0xC8BEA8, 0x2F66A0, 0xA87048, 0x78909C];

    /// As they came from the press.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet - .01f, 0)) new Stack(b, size with { Y = size.Y - pallet + .01f }, seed).Build();
    }

    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var stack = new Stack(b, size, seed);
        stack.Build();
        if (!b.Coarse) stack.Strap();
    }

    /// One skin from the ground to the top: where a car ends, the next begins.
    sealed class Stack
    {
        enum Part { Sheet, Trim, Ledge, Window }

        /// How high on a car, as a share, and how far in, in metres: in the cabin's length, and before and behind it. The part lies above it.
        readonly record struct Fold(float Up, float Cabin, float Bonnet, Part Part);

        static readonly Fold[]
            folds = [new(0, .13f, .13f, Part.Sheet), new(.09f, .065f, .065f, Part.Sheet), new(.27f, .035f, .035f, Part.Sheet), new(.45f, .05f, .045f, Part.Trim),
                new(.51f, .05f, .05f, Part.Ledge), new(.53f, .105f, .06f, Part.Window), new(.75f, .1f, .045f, Part.Ledge), new(.77f, .055f, .04f, Part.Sheet),
                new(.88f, .05f, .06f, Part.Sheet), new(1, .13f, .13f, Part.Sheet)],
            fewFolds = [new(0, .1f, .1f, Part.Sheet), new(.27f, .035f, .035f, Part.Sheet), new(.52f, .09f, .05f, Part.Window),
                new(.76f, .08f, .045f, Part.Sheet), new(1, .11f, .11f, Part.Sheet)];

        // Round it, from +x towards +z, with round corners. On its flanks the narrow parts are the posts between the windows.
        static readonly Vector2[]
            half = [new(1, -.7f), new(1, 0), new(1, .7f), new(.975f, .93f), new(.88f, 1), new(.7f, 1), new(.5f, 1), new(.2f, 1),
                new(.13f, 1), new(-.13f, 1), new(-.2f, 1), new(-.5f, 1), new(-.7f, 1), new(-.88f, 1), new(-.975f, .93f)],
            plainHalf = [new(1, -.84f), new(1, .84f), new(.94f, 1), new(.5f, 1), new(-.5f, 1), new(-.94f, 1)];

        readonly MeshBuilder b;
        readonly Vector3 size;
        readonly int seed, cars, sides;
        readonly Vector2[] outline;
        readonly Fold[] shape;
        readonly Vector3[,,] skin;      // by car, fold and side

        public Stack(MeshBuilder b, Vector3 size, int seed)
        {
            (this.b, this.size, this.seed) = (b, size, seed);
            cars = Math.Max(2, (int)MathF.Round(size.Y / .4f));
            shape = b.Coarse ? fewFolds : folds;
            var first = b.Coarse ? plainHalf : half;
            sides = first.Length * 2;
            outline = new Vector2[sides];
            for (int i = 0; i < first.Length; i++) (outline[i], outline[i + first.Length]) = (first[i], -first[i]);
            skin = new Vector3[cars, shape.Length, sides];
            for (int car = 0; car < cars; car++)
                for (int fold = 0; fold < shape.Length; fold++)
                    for (int side = 0; side < sides; side++) skin[car, fold, side] = Corner(car, fold, outline[side]);
        }

        public void Build()
        {
            for (int car = 0; car < cars; car++)
            {
                var sheet = Mint with { Rgb = faded[(seed * 2 + car * (seed % 2 == 0 ? 1 : 5)) % faded.Length], Grain = Grain.Rust, Gloss = .4f, Rough = .6f };
                for (int fold = 1; fold < shape.Length; fold++)
                    for (int side = 0; side < sides; side++) Panel(car, fold, side, sheet);
                if (b.Shows(.05f)) Fittings(car, sheet);
                if (car == cars - 1) Top(sheet);
            }
        }

        /// Two steel ropes, drawn tight: they touch only what stands out.
        public void Strap()
        {
            const float thick = .013f;
            b.Paint = rope;
            foreach (float x in (ReadOnlySpan<float>)[.3f, -.3f])
            {
                float along = x * size.X / 2, edge = size.Z / 2 - .035f;
                ReadOnlySpan<Vector3> path = [new(along, 0, -edge), new(along, size.Y - .08f, -edge), Over(-.72f), Over(-.25f), Over(.25f), Over(.72f),
                    new(along, size.Y - .08f, edge), new(along, 0, edge)];
                for (int i = 1; i < path.Length; i++) b.Strut(path[i - 1], path[i], thick);

                Vector3 Over(float z) => new(along, TopAt(x, z) + .008f, z * size.Z / 2);
            }
        }

        // Where its windows are, along the way that it faces: a saloon, an estate car, a pick-up. The uppermost is a saloon.
        bool IsCabin(int car, float x)
        {
            float ahead = car % 2 == 0 ? x : -x;
            return ahead < .51f && ahead > (car == cars - 1 ? -.51f : ((car + seed) % 3) switch { 0 => -.51f, 1 => -.71f, _ => -.14f });
        }

        // Sheet steel does not bend in waves: it breaks into straight folds.
        static float Crease(float x) => 1 - 4 * MathF.Abs(x / MathF.Tau - MathF.Floor(x / MathF.Tau) - .5f);

        // The press was not as hard on each of them, nor everywhere.
        Vector3 Corner(int car, int fold, Vector2 way)
        {
            var (share, cabin, bonnet, _) = shape[fold];
            float up = float.Lerp(Seam(car, way), Seam(car + 1, way), share);
            bool isCabin = IsCabin(car, way.X);
            float dent = Dent(car, fold, way);
            float inwards = isCabin ? cabin + dent * .018f : bonnet + dent * .014f;
            if (share > 0) up += Crease(way.X * 8 + way.Y + car * 4.1f) * size.Y / cars * .06f * MathF.Min(1, (1 - share) * 3);
            return new(way.X * (size.X / 2 - inwards), up, way.Y * (size.Z / 2 - inwards));
        }

        // From 0, on a ridge, to 2. One lies close on another.
        float Dent(int car, int fold, Vector2 way) =>
            shape[fold].Up is 0 or 1 ? 0 : 1 + Crease(way.X * 11 + way.Y * 2 + car * 2.7f + fold * 1.9f);

        // Where one car lies on another, and the uppermost one's edge.
        float Seam(int car, Vector2 way) =>
            car == 0 ? 0 : car == cars ? TopAt(way.X, way.Y)
            : (car + MathF.Sin(way.X * 2.6f + way.Y * 1.4f + car * 2.3f) * .13f + MathF.Sin(car * 4.7f + seed) * .1f) * size.Y / cars;

        // The roof lies a little higher than bonnet and boot, and all of it has buckled.
        float TopAt(float x, float z)
        {
            float roof = Math.Clamp((.62f - MathF.Abs(x + .06f)) / .2f, 0, 1);
            return size.Y - .075f + roof * .045f + .02f * MathF.Sin(x * 9 + z * 1.5f + seed) * MathF.Sin(z * 2.6f + x * 2);
        }

        void Panel(int car, int fold, int side, Paint sheet)
        {
            int next = (side + 1) % sides, low = fold - 1, high = fold;
            var part = shape[low].Part;
            bool isFlank = MathF.Abs(outline[side].Y) == 1 && MathF.Abs(outline[next].Y) == 1;
            bool isCabin = isFlank && IsCabin(car, (outline[side].X + outline[next].X) / 2);
            if (!isFlank || !isCabin && part != Part.Trim) part = Part.Sheet;
            if (part == Part.Window && MathF.Abs(outline[side].X - outline[next].X) < .1f) part = Part.Sheet;       // a post
            var pane = ((car * 5 + side * 3 + seed) % 4) switch { 0 => gap, 1 => crazed, _ => glass };
            var face = Vector3.Normalize(Vector3.Cross(skin[car, fold, side] - skin[car, low, side], skin[car, low, next] - skin[car, low, side]));
            // What is bent shades as one sheet with sharp folds; glass, trim and ledges have edges.
            if (part == Part.Sheet)
            {
                while (low > 0 && IsSheet(low - 1)) low--;
                while (high < shape.Length - 1 && IsSheet(high)) high++;
            }
            b.Quad(At(fold - 1, side), At(fold - 1, next), At(fold, next), At(fold, side));

            bool IsSheet(int above) => !isCabin || shape[above].Part == Part.Sheet;

            int At(int row, int column)
            {
                int before = (column + sides - 1) % sides, after = (column + 1) % sides;
                Vector3 at = skin[car, row, column], along = skin[car, row, after] - skin[car, row, before];
                var up = skin[car, Math.Min(row + 1, high), column] - skin[car, Math.Max(row - 1, low), column];
                float share = shape[row].Up, dent = Dent(car, row, outline[column]);
                float shade = share is 0 or 1 ? .5f : 1.16f - dent * .17f;
                b.Paint = part switch
                {
                    Part.Window => pane.Tint(row == fold ? 1.5f : .8f),
                    Part.Trim => chrome.Tint(.9f),
                    Part.Ledge => sheet.Tint(.4f),
                    // Along a ridge the paint is off.
                    _ => share is 0 or 1 ? sheet.Mixed(Rust, .35f).Tint(shade) : dent < .3f ? sheet.Mixed(Zinc, .4f).Tint(1.2f) : sheet.Tint(shade),
                };
                return b.Add(at, Vector3.Normalize(Vector3.Normalize(Vector3.Cross(up, along)) + face * .7f), new(at.X + at.Z, at.Y));
            }
        }

        // From above: bonnet, broken windscreen, roof, rear window and boot, all in one buckled sheet.
        void Top(Paint sheet)
        {
            int way = (cars - 1) % 2 == 0 ? 1 : -1;
            ReadOnlySpan<(float X, Part Part)> along = b.Coarse
                ? [(.9f, Part.Sheet), (.54f, Part.Window), (.36f, Part.Sheet), (-.46f, Part.Window), (-.6f, Part.Sheet), (-.9f, Part.Sheet)]
                : [(.93f, Part.Sheet), (.74f, Part.Sheet), (.58f, Part.Trim), (.56f, Part.Window), (.37f, Part.Trim), (.35f, Part.Sheet), (.14f, Part.Sheet),
                    (-.1f, Part.Sheet), (-.3f, Part.Sheet), (-.44f, Part.Trim), (-.46f, Part.Window), (-.6f, Part.Trim), (-.62f, Part.Sheet),
                    (-.78f, Part.Sheet), (-.93f, Part.Sheet)];
            ReadOnlySpan<float> across = b.Coarse ? [-.84f, 0, .84f] : [-.86f, -.62f, -.25f, .2f, .6f, .86f];
            for (int i = 1; i < along.Length; i++)
                for (int k = 1; k < across.Length; k++)
                {
                    var part = along[i - 1].Part;
                    if (part != Part.Sheet && !b.Coarse && k is 1 or 5) part = Part.Sheet;
                    var paint = part switch { Part.Window => glass.Tint(1 + (i + k * 2) % 3 * .3f), Part.Trim => chrome.Tint(.8f), _ => sheet };
                    b.Quad(At(along[i - 1].X, across[k - 1]), At(along[i].X, across[k - 1]), At(along[i].X, across[k]), At(along[i - 1].X, across[k]));

                    int At(float x, float z)
                    {
                        const float e = .07f;
                        x *= way;
                        z *= 1 - .12f * MathF.Pow(x, 6);        // round corners
                        Vector2 slope = new((TopAt(x - e, z) - TopAt(x + e, z)) / (e * size.X), (TopAt(x, z - e) - TopAt(x, z + e)) / (e * size.Z));
                        b.Paint = paint.Tint(part == Part.Sheet ? .96f + .1f * MathF.Sin(x * 7 + z * 3) : 1);
                        return b.Add(new(x * (size.X / 2 - .04f), TopAt(x, z), z * (size.Z / 2 - .05f)),
                            Vector3.Normalize(new(slope.X, 1, slope.Y)), new(x, z));
                    }
                }
        }

        // The face of every other one looks to +x. Their chance is their own: the skin, which has fewer corners from afar, would change it.
        void Fittings(int car, Paint sheet)
        {
            var chance = new Random(seed * 31 + car);
            float high = size.Y / cars;
            foreach (int way in LeftAndRight)
            {
                float low = Seam(car, new(way, 0)), room = Seam(car + 1, new(way, 0)) - low, wide = size.Z;
                float tilt = chance.Within(4), slack = chance.Between(.03f, .08f);
                bool isBlind = chance.Next(2) == 0;
                using (b.Place(way * (size.X / 2 - .068f), low, 0, way * -90, -5, tilt))
                    if (way > 0 == (car % 2 == 0)) Face(room, wide, isBlind);
                    else Tail(room, wide);
                if (b.Coarse) continue;
                b.Paint = chrome;       // the bumper has come off on one side
                float x = way * (size.X / 2 - .035f), y = low + high * .2f;
                b.Hose([new(x - way * .1f, y + .02f, -wide * .44f), new(x, y, -wide * .3f), new(x + way * .01f, y + .03f, 0),
                    new(x, y - slack, wide * .42f)], .026f, 5, 1);
            }
            if (b.Coarse) return;
            int front = car % 2 == 0 ? 1 : -1;
            foreach (int way in LeftAndRight)
                using (b.Place(0, 0, 0, way > 0 ? 180 : 0))
                {
                    float ahead = -front * way, face = .02f - size.Z / 2;         // as this flank sees it
                    Wheel(ahead * .7f, face, car * 2 + way);
                    Wheel(ahead * -.7f, face, car * 3 + way + 4);
                    foreach (float door in (ReadOnlySpan<float>)[.13f, -.2f])
                        b.Slab(chrome, ahead * door * size.X / 2, On(ahead * door * size.X / 2, .385f), face + .035f, .1f, .022f, .05f);        // its handle

                    // A place on this flank, by a share of the car's height.
                    float On(float x, float up)
                    {
                        Vector2 at = new(x * -way / size.X * 2, way);
                        return float.Lerp(Seam(car, at), Seam(car + 1, at), up);
                    }

                    // Burst and pressed flat with the rest, or torn off, so that its rusty drum is seen.
                    void Wheel(float along, float z, int number)
                    {
                        float x = along * size.X / 2, radius = high * .36f;
                        using var _ = b.Place(x, On(x, .25f), z, 0, 0, number * 11 % 27 - 13);
                        b.Decal(gap, .014f, Flattened(radius * 1.14f));
                        if (number % 4 == 1)
                        {
                            b.Decal(Rust.Tint(.5f), .004f, Flattened(radius * .7f, 1));
                            b.Decal(Zinc.Tint(.7f), -.004f, Flattened(radius * .3f, 1));
                            return;
                        }
                        b.Profile(Tread.Tint(.9f), .05f, Flattened(radius));
                        b.Decal(Zinc.Mixed(Rust, .3f).Tint(.7f), -.032f, Flattened(radius * .56f, 1));
                        b.Decal(Zinc.Tint(1.1f), -.039f, Flattened(radius * .26f, 1));
                    }

                    // Round above, and spread where it was pressed on to the ground.
                    static Vector2[] Flattened(float radius, float foot = .42f)
                    {
                        var outline = new Vector2[12];
                        for (int i = 0; i < outline.Length; i++)
                        {
                            var way = Around(i, outline.Length);
                            outline[i] = new Vector2(way.X * (1.16f - way.Y * .16f), MathF.Max(way.Y * .68f, -foot)) * radius;
                        }
                        return outline;
                    }
                }
        }

        void Face(float high, float wide, bool isBlind)
        {
            b.Slab(gap, 0, high * .34f, .02f, wide * .46f, high * .34f, .1f);
            for (int bar = 0; bar < 3 && !b.Coarse; bar++) b.Slab(chrome, 0, high * (.38f + bar * .1f), .012f, wide * .44f, high * .045f, .1f);
            foreach (int side in LeftAndRight) b.Headlamp(side * wide * .33f, high * .5f, -.015f, MathF.Min(.075f, high * .2f), isBlind && side > 0);
        }

        void Tail(float high, float wide)
        {
            foreach (int side in LeftAndRight) b.Slab(amber, side * wide * .33f, high * .4f, .035f, wide * .13f, high * .2f, .1f);
            using (b.Place(wide * .04f, high * .4f, 0, 0, 0, 9)) b.Slab(lens, 0, 0, .03f, wide * .3f, high * .2f, .08f);
        }
    }
}
