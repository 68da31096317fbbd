using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Whole cars, pressed flat one upon the other: strapped together, two colours to a stack, or loose on a pallet. Each is still known by
/// the strip of broken window below its folded roof, its lamps and its grille, and by the bumper that hangs out.
static class RepairCrushed
{
    static readonly Paint
        gap = Hollow.Tint(.45f), glass = new(0x20343F, .6f), rope = Zinc.Tint(.7f),
        chrome = Zinc.Tint(1.25f) with { Gloss = .7f }, lens = Ivory.Tint(1.25f) with { Gloss = .5f }, amber = Palette.Orange with { Gloss = .5f };

    static readonly (uint Lower, uint Upper)[] pairs =
        [(0x2F66A0, 0xD0C4A8), (0x4C6874, 0xE0A030), (0xC88C38, 0x2C5C8C), (0xC8BEA8, 0x48667C), (0xD89830, 0x34688C)];

    static readonly uint[] faded = [0xC88C28, 0x5C8478, 0xC8BEA8, 0x2F66A0, 0xA87048, 0x78909C];

    /// As they came from the press.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet - .01f, 0)) new Stack(b, size with { Y = size.Y - pallet + .01f }, seed, i => faded[(seed * 2 + i) % faded.Length]).Build();
    }

    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var (lower, upper) = pairs[seed % pairs.Length];
        var stack = new Stack(b, size, seed, i => i % 2 == 0 ? lower : upper);
        stack.Build();
        if (!b.Coarse) stack.Strap();
    }

    /// One skin from the ground to the top: where a car ends, the next begins.
    sealed class Stack
    {
        /// How high on a car, as a share, how far in, in metres, and how light the sheet is below there.
        readonly record struct Fold(float Up, float In, float Tint);

        const int Belt = 2, Eaves = 3;
        static readonly Fold[] folds = [new(0, .11f, 1), new(.2f, .035f, .66f), new(.5f, .06f, 1), new(.76f, .1f, 1), new(1, .11f, .8f)];

        // Round it, from +x towards +z. On its flanks the narrow parts are the posts between the windows.
        static readonly float[] end = [-.84f, -.3f, .25f, .84f], flank = [.94f, .6f, .52f, .06f, -.02f, -.48f, -.56f, -.94f];
        static readonly float[] plainEnd = [-.84f, .84f], plainFlank = [.94f, .52f, -.52f, -.94f];

        readonly MeshBuilder b;
        readonly Vector3 size;
        readonly Func<int, uint> colourOf;
        readonly int seed, cars, sides;
        readonly Vector2[] outline;
        readonly Vector3[,] skin;       // by ring and side; a car's last ring is the next one's first
        readonly float[] ends, flanks;

        public Stack(MeshBuilder b, Vector3 size, int seed, Func<int, uint> colourOf)
        {
            (this.b, this.size, this.colourOf, this.seed) = (b, size, colourOf, seed);
            cars = Math.Max(2, (int)MathF.Round(size.Y / .4f));
            (ends, flanks) = b.Coarse ? (plainEnd, plainFlank) : (end, flank);
            sides = (ends.Length + flanks.Length) * 2;
            outline = new Vector2[sides];
            for (int i = 0; i < sides / 2; i++)
            {
                outline[i] = i < ends.Length ? new(1, ends[i]) : new(flanks[i - ends.Length], 1);
                outline[i + sides / 2] = -outline[i];
            }
            var dents = new Random(seed + 7);
            skin = new Vector3[cars * (folds.Length - 1) + 1, sides];
            for (int ring = 0; ring < skin.GetLength(0); ring++)
                for (int side = 0; side < sides; side++) skin[ring, side] = Corner(ring, side, dents);
        }

        public void Build()
        {
            for (int car = 0; car < cars; car++)
            {
                var sheet = Mint with { Rgb = colourOf(car), Gloss = .5f, Rough = .25f };
                for (int fold = 1; fold < folds.Length; fold++)
                    for (int side = 0; side < sides; side++) Panel(car, fold, side, sheet);
                if (b.Shows(.05f)) Fittings(car, sheet);
                if (car == cars - 1) Roof(sheet);
            }
        }

        /// Two steel ropes, drawn tight.
        public void Strap()
        {
            const float thick = .02f;
            int last = skin.GetLength(0) - 1;
            b.Paint = rope;
            foreach (int post in (ReadOnlySpan<int>)[2, 5])
            {
                int near = ends.Length + post, far = sides / 2 + ends.Length + flanks.Length - 1 - post;
                foreach (int side in (ReadOnlySpan<int>)[near, far])
                    for (int ring = 1; ring <= last; ring++) b.Strut(skin[ring - 1, side], skin[ring, side], thick);
                b.Strut(skin[last, near], skin[last, far], thick);
            }
        }

        // The press was not as hard on each of them, nor everywhere.
        Vector3 Corner(int ring, int side, Random dents)
        {
            int steps = folds.Length - 1, car = Math.Min(ring / steps, cars - 1);
            var fold = folds[ring - car * steps];
            var way = outline[side];
            float up = float.Lerp(Seam(car, way), Seam(car + 1, way), fold.Up);
            bool isEnd = MathF.Abs(way.X) == 1;
            float inwards = fold.In + (ring == 0 ? 0 : dents.Between(-.015f, isEnd ? .02f : .045f));
            return new(way.X * (size.X / 2 - (isEnd ? inwards : 0)), up, way.Y * (size.Z / 2 - (isEnd ? 0 : inwards)));
        }

        // Where one car lies on another, and the uppermost one's edge.
        float Seam(int car, Vector2 way)
        {
            float wave = MathF.Sin(way.X * 2.6f + way.Y * 1.4f + car * 2.3f);
            return car == 0 ? 0 : car == cars ? size.Y - .035f + wave * .012f : (car + wave * .13f) * size.Y / cars;
        }

        void Panel(int car, int fold, int side, Paint sheet)
        {
            int ring = car * (folds.Length - 1) + fold, next = (side + 1) % sides;
            bool isFlank = MathF.Abs(outline[side].Y) == 1 && MathF.Abs(outline[next].Y) == 1;
            bool isWindow = fold == Eaves && isFlank && MathF.Abs(outline[side].X - outline[next].X) > .1f;
            var paint = isWindow ? glass.Tint(side % 2 == 0 ? 1 : 1.4f) : sheet.Tint(folds[fold].Tint * (side * 7 % 5 * .05f + .9f));
            b.Facet(skin[ring - 1, side], skin[ring - 1, next], skin[ring, side], (_, _) => paint);
            b.Facet(skin[ring - 1, next], skin[ring, next], skin[ring, side], (_, _) => paint);
        }

        // Buckled: from its edge it rises to a crumpled ring and falls into the hole where the press hit it.
        void Roof(Paint sheet)
        {
            int last = skin.GetLength(0) - 1;
            var bent = new Vector3[3, sides];
            for (int side = 0; side < sides; side++)
            {
                var edge = skin[last, side];
                bent[0, side] = edge;
                bent[1, side] = new(edge.X * .78f, size.Y - (side % 2 == 0 ? .025f : .07f), edge.Z * .7f);
                bent[2, side] = new(edge.X * .3f + size.X * .06f, size.Y - (side % 3 == 0 ? .05f : .13f), edge.Z * .16f);
            }
            b.Crag(bent, (_, normal) => sheet.Tint(.95f + normal.X * .5f));
            var middle = new Vector3(size.X * .06f, size.Y - .1f, 0);
            for (int side = 0; side < sides; side++) b.Facet(bent[2, side], bent[2, (side + 1) % sides], middle, (_, _) => sheet.Tint(.8f));
        }

        // The face of every other one looks to +x. Their chance is their own: the skin, which has fewer corners from afar, would change it.
        void Fittings(int car, Paint sheet)
        {
            var chance = new Random(seed * 31 + car);
            float high = size.Y / cars;
            foreach (int way in LeftAndRight)
            {
                float low = Seam(car, new(way, 0)), wide = size.Z, tilt = chance.Within(4), slack = chance.Between(.03f, .08f);
                bool isBlind = chance.Next(2) == 0;
                using (b.Place(way * (size.X / 2 - .068f), low, 0, way * -90, -5, tilt))
                    if (way > 0 == (car % 2 == 0)) Face(high, wide, isBlind);
                    else Tail(high, wide);
                if (b.Coarse) continue;
                b.Paint = chrome;       // the bumper has come off on one side
                float x = way * (size.X / 2 - .035f), y = low + high * .2f;
                b.Hose([new(x - way * .1f, y + .02f, -wide * .44f), new(x, y, -wide * .3f), new(x + way * .01f, y + .03f, 0),
                    new(x, y - slack, wide * .42f)], .026f, 5, 1);
            }
            if (b.Coarse) return;
            foreach (int way in LeftAndRight)      // a strip of chrome follows the creases, and a tyre lies squeezed between two
            {
                int from = way > 0 ? ends.Length : ends.Length + sides / 2, ring = car * (folds.Length - 1) + Belt;
                b.Paint = chrome.Tint(.9f);
                for (int i = 1; i < flanks.Length - 2; i++) b.Strut(skin[ring, from + i], skin[ring, from + i + 1], .016f);
                if (car == 0 || (car + way) % 3 == 0) continue;
                float x = way * (car % 2 * 2 - 1) * size.X * .37f;
                using (b.Place(x, Seam(car, new(x / size.X * 2, way)) - .045f, way * (size.Z / 2 - .235f), 0, way * 5))
                {
                    b.Paint = Tread;
                    b.Cylinder(0, .09f, .21f, .2f, 12, .02f);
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
            foreach (int side in LeftAndRight) b.Slab(amber, side * wide * .34f, high * .4f, .02f, wide * .13f, high * .2f, .1f);
            using (b.Place(wide * .04f, high * .4f, 0, 0, 0, 9)) b.Slab(lens, 0, 0, .02f, wide * .3f, high * .2f, .08f);
        }
    }
}
