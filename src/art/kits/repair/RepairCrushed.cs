using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Whole cars, pressed flat: held by steel posts, two colours to a stack, or loose on a pallet. Each is still known by its flank: the arches with
/// what is left of its wheels, the doors, a strip of broken window below the roof.
static class RepairCrushed
{
    static readonly Paint
        gap = Hollow.Tint(.45f), glass = new(0x20343F, .6f), post = Zinc.Tint(.8f), mash = Rust.Towards(Hollow, .62f).Tint(.8f),
        chrome = Zinc.Tint(1.25f) with { Gloss = .7f }, lens = Ivory.Tint(1.25f) with { Gloss = .5f }, amber = Palette.Orange with { Gloss = .5f };

    const float Well = .036f;       // how deep a wheel has sunk

    static readonly (uint Lower, uint Upper)[] pairs =
        [(0x2F66A0, 0xD0C4A8), (0x4C6874, 0xE0A030), (0xC88C38, 0x2C5C8C), (0xC8BEA8, 0x48667C), (0xD89830, 0x34688C)];

    static readonly uint[] faded = [0xC88C28, 0x5C8478, 0xC8BEA8, 0x2F66A0, 0xA87048, 0x78909C];

    /// As they came from the press: each has slipped a little on the one below it.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        var chance = new Random(seed);
        int count = Math.Max(2, (int)MathF.Round(size.Y / .6f));
        float y = pallet, left = size.Y - pallet;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        b.Slab(mash, 0, pallet, 0, size.X - .5f, left * .86f, size.Z - .5f);
        for (int i = 0; i < count; i++)
        {
            bool isTop = i == count - 1;
            float high = isTop ? left : left / (count - i) * (i % 2 == 0 ? 1.1f : .92f);        // the press was not as hard on each of them
            using (b.Place(chance.Within(.05f), y, 0, i % 2 * 180 + chance.Within(count > 2 ? 4 : 2)))
                new Car(b, new(size.X - .12f, high - (isTop ? 0 : .02f), size.Z - .14f),
                    Mint with { Rgb = faded[(seed * 2 + i) % faded.Length], Gloss = .4f, Rough = .3f }, chance, isTop)
                    .Build();
            (y, left) = (y + high, left - high);
        }
    }

    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int count = Math.Max(2, (int)MathF.Round(size.Y / .6f));
        float high = size.Y / count;
        var (lower, upper) = pairs[seed % pairs.Length];
        b.Slab(mash, 0, 0, 0, size.X - .4f, size.Y - high * .3f, size.Z - .44f);     // what shows between them, behind the deepest fold
        for (int i = 0; i < count; i++)
        {
            bool isTop = i == count - 1;
            using (b.Place(chance.Within(.015f), i * high, 0, i % 2 * 180 + (i > 0 ? chance.Within(1.5f) : 0)))
                new Car(b, new(size.X - .06f, high - (isTop ? 0 : .03f), size.Z - .05f),
                    Mint with { Rgb = i % 2 == 0 ? lower : upper, Gloss = .5f, Rough = .25f }, chance, isTop)
                    .Build();
        }
        if (!b.Shows(.06f)) return;
        foreach (int side in LeftAndRight)
        {
            float x = side * size.X * .235f;
            foreach (int face in LeftAndRight) b.Slab(post, x, 0, face * (size.Z / 2 - .025f), .07f, size.Y, .05f);
            b.Slab(post.Tint(1.15f), x, size.Y - .03f, 0, .07f, .045f, size.Z);
        }
    }

    /// One that faces -z, by its middle: under the press the wing has bulged out over it, and it has sunk into its well.
    public static void Wheel(MeshBuilder b, Paint sheet, Vector3 middle, float radius, float squash, bool hasCap)
    {
        using var _ = b.Place(MeshBuilder.Frame(Vector3.UnitX, Vector3.UnitY * squash, Vector3.UnitZ, middle));
        int steps = b.Coarse ? 6 : 10;
        float outer = radius * 1.42f, lip = radius * 1.28f, edge = radius * 1.16f;
        Span<Vector2> well = stackalloc Vector2[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var way = Arc(i);
            well[i] = way * lip;
            if (i == 0) continue;
            var before = Arc(i - 1);
            Ring(before, way, outer, .055f, lip, 0, sheet.Tint(1.12f), 1);
            Ring(before, way, lip, 0, edge, Well, sheet.Tint(.45f), -.3f);
        }
        b.Decal(gap, Well, well);
        if (b.Coarse)
        {
            b.Spot(Tread.Tint(1.25f), 0, 0, Well - .012f, radius, 8);
            b.Spot(Zinc, 0, 0, Well - .024f, radius * .55f, 6);
            return;
        }
        b.Turned(0, 0, -.006f, 16, (radius, .03f, Tread), (radius * .9f, 0, Tread.Tint(1.35f)), (radius * .62f, .004f, chrome.Tint(.8f)));
        b.Spot(chrome, 0, 0, -.004f, radius * .62f, 14);
        b.Spot(sheet.Tint(.5f), 0, 0, -.012f, radius * .5f, 12);
        for (int hole = 0; hole < 5; hole++)
        {
            var way = Around(hole, 5) * radius * .37f;
            b.Spot(gap, way.X, way.Y, -.02f, radius * .1f, 4);
        }
        if (hasCap) b.Spot(chrome, 0, 0, -.026f, radius * .24f, 8);      // the other's cap has come off

        // From the sill over the wheel and down again.
        Vector2 Arc(int i)
        {
            var (sin, cos) = MathF.SinCos((i / (float)steps * 1.24f - .12f) * MathF.PI);
            return new(cos, sin);
        }

        void Ring(Vector2 before, Vector2 way, float from, float fromDeep, float to, float toDeep, Paint paint, float outward)
        {
            b.Paint = paint;
            b.Flat(new Vector3((before + way) * outward, -1 + MathF.Abs(outward) * .5f), new(before * from, fromDeep),
                new(way * from, fromDeep), new(way * to, toDeep), new(before * to, toDeep));
        }
    }

    /// Its length is along x, its bonnet at +x.
    sealed class Car(MeshBuilder b, Vector3 size, Paint sheet, Random chance, bool isTop)
    {
        /// How high, as a share, and how far in, in metres.
        readonly record struct Fold(float Up, float In, Paint Body, Paint Cabin);

        const float Rear = -.5f, Front = .44f, Bumper = .075f;       // of its cabin; what stands out at either end
        const float Dent = .03f;                                      // how far a crease goes in

        readonly Fold[] folds =
        [
            new(0, .1f, sheet, sheet), new(.1f, .06f, sheet.Tint(.6f), sheet.Tint(.6f)), new(.46f, .044f, sheet, sheet),
            new(.54f, .07f, sheet.Tint(1.15f), sheet.Tint(1.15f)), new(.84f, .14f, sheet.Tint(.9f), glass),
            new(.88f, .06f, sheet.Tint(.8f), sheet.Tint(.6f)), new(1, .09f, sheet, sheet.Tint(1.05f)),
        ];
        readonly float[] stations = b.Coarse ? [-1, Rear, Front, 1] : [-1, Rear, -.38f, -.2f, 0, .24f, Front, 1];
        // Up to this share reach bonnet and boot: above them one sees the cabin's ends.
        readonly float lid = isTop ? .8f : .62f;
        readonly float slump = chance.Within(.3f), phase = chance.Between(0, 6), half = size.X / 2 - Bumper;

        public void Build()
        {
            foreach (int side in FrontAndBack)
                using (b.Place(0, 0, 0, side))
                {
                    int way = side == 0 ? 1 : -1;
                    for (int fold = 1; fold < folds.Length; fold++)
                        for (int i = 1; i < stations.Length; i++) Panel(fold, i, way);
                    Flank(way);
                }
            foreach (int end in LeftAndRight)
            {
                using (b.Place(0, 0, 0, end * -90)) End(isFront: end > 0);
                Lid(end, end > 0 ? Front : Rear);
            }
            if (isTop) Top();
        }

        // On the flank that is seen towards +z; on the other one x runs the other way.
        Vector3 On(int fold, int station, int way, float most = 1)
        {
            float x = stations[station], inner = MathF.Abs(x) < 1 ? 1 : 0, up = MathF.Min(folds[fold].Up, most);
            // A roof that carries another car is pressed level; only the top one sags.
            float sunk = isTop && up > .8f ? inner * MathF.Max(0, 1 - MathF.Abs(x - slump) * 1.2f) * .1f : 0;
            // Its doors have buckled: every second station lies deep, from sill to roof.
            float dent = x > Rear && x < Front && station % 2 == 0 ? Dent * (up is > .05f and < .9f ? 1 : .4f) : 0;
            float slipped = dent > 0 && up is > .3f and < .9f ? .05f * MathF.Sin(phase + station * 2) : 0;
            return new((x + slipped) * way * half, (up - sunk) * size.Y, folds[fold].In + dent - size.Z / 2);
        }

        void Panel(int fold, int station, int way)
        {
            bool isCabin = stations[station] > Rear && stations[station] <= Front;
            float most = isCabin ? 1 : lid;
            if (folds[fold - 1].Up >= most) return;
            var paint = isCabin ? folds[fold].Cabin : folds[fold].Body;
            b.Paint = paint == glass ? glass.Tint(station % 2 == 0 ? .8f : 1.2f) : paint.Tint(isCabin ? station % 2 == 0 ? .92f : 1.05f : 1);
            Vector3 p = On(fold - 1, station - 1, way, most), q = On(fold - 1, station, way, most),
                r = On(fold, station, way, most), s = On(fold, station - 1, way, most);
            var facing = Vector3.Cross(q - p, s - p);
            b.Flat(facing.Z > 0 ? -facing : facing, p, q, r, s);
        }

        // Bonnet or boot, and the window above it, which the press has pushed in.
        void Lid(int end, float cabin)
        {
            float wide = size.Z / 2 - .1f, up = lid * size.Y;
            // It has folded up like a concertina, on one side more than on the other.
            int pleats = b.Coarse || !isTop ? 1 : 4;
            for (int pleat = 1; pleat <= pleats; pleat++)
            {
                float from = float.Lerp(end, cabin, (pleat - 1f) / pleats), to = float.Lerp(end, cabin, pleat / (float)pleats);
                b.Paint = sheet.Tint(pleat % 2 == 0 ? .86f : 1.04f);
                b.Flat(Vector3.UnitY, Pleat(from, pleat - 1, 1), Pleat(from, pleat - 1, -1), Pleat(to, pleat, -1), Pleat(to, pleat, 1));
            }
            b.Paint = glass;
            float head = cabin - end * .04f, top = size.Y * .96f;
            b.Flat(Vector3.UnitX * end, At(cabin, up, 1), At(cabin, up, -1), At(head, top, -1), At(head, top, 1));

            Vector3 At(float x, float y, int side) => new(x * half, y, side * wide);

            Vector3 Pleat(float x, int number, int side) =>
                At(x, up + (number % 2 == 0 || number == pleats ? 0 : size.Y * (.06f + .03f * side * MathF.Sign(slump))), side);
        }

        void Flank(int way)
        {
            foreach (float wheel in (ReadOnlySpan<float>)[-.74f, .74f])
                Wheel(b, sheet, new(wheel * way * half, size.Y * .22f, -size.Z / 2), half * .18f, .8f, hasCap: wheel * slump > 0);
            if (b.Coarse) return;
            for (int i = 1; i < stations.Length - 1; i += 2) Along(i, way, .12f, .5f, sheet.Tint(.35f), .009f);                // the doors' seams
            foreach (int door in (ReadOnlySpan<int>)[2, 4]) Across(door, way, .4f, .05f, chrome, .2f, .62f);                                         // handles
            foreach (int post in (ReadOnlySpan<int>)[1, 3, 6]) Along(post, way, .54f, .84f, sheet, .05f);
        }

        Vector3 Between(int station, int way, float up)
        {
            int fold = 1;
            while (folds[fold].Up < up) fold++;
            return Vector3.Lerp(On(fold - 1, station, way), On(fold, station, way), (up - folds[fold - 1].Up) / (folds[fold].Up - folds[fold - 1].Up)) - Vector3.UnitZ * .012f;
        }

        void Along(int station, int way, float from, float to, Paint paint, float wide)
        {
            b.Paint = paint;
            Vector3 low = Between(station, way, from), high = Between(station, way, to), aside = Vector3.UnitX * wide;
            b.Flat(-Vector3.UnitZ, low - aside, low + aside, high + aside, high - aside);
        }

        void Across(int station, int way, float up, float high, Paint paint, float from = 0, float to = 1)
        {
            b.Paint = paint;
            Vector3 low = Between(station, way, up), next = Between(station + 1, way, up), above = Between(station, way, up + high),
                nextAbove = Between(station + 1, way, up + high);
            b.Flat(-Vector3.UnitZ, Vector3.Lerp(low, next, from), Vector3.Lerp(low, next, to), Vector3.Lerp(above, nextAbove, to), Vector3.Lerp(above, nextAbove, from));
        }

        // Its face or its tail, seen towards -z; its breadth is the bale's depth.
        void End(bool isFront)
        {
            float face = -half, wide = size.Z - .1f, high = size.Y;
            Outline(sheet.Tint(.9f), 0, 4);
            if (!b.Shows(.05f)) return;
            b.Patch(gap, 0, high * .26f, face - .01f, wide * .5f, high * .3f);                     // grille, or the boot's gap
            for (int bar = 0; bar < 3 && isFront; bar++) b.Patch(chrome, 0, high * (.3f + bar * .09f), face - .02f, wide * .48f, high * .04f);
            float lamp = MathF.Min(.08f, wide * .11f);
            foreach (int side in LeftAndRight)
                if (!isFront) b.Patch(amber, side * wide * .38f, high * .32f, face - .01f, wide * .15f, high * .2f);
                else b.Headlamp(side * wide * .37f, high * .42f, face - .01f, lamp, isBroken: side * slump > .05f);
            if (!b.Coarse)      // the sheet beside them has creased
                foreach (int side in LeftAndRight)
                {
                    float edge = side * wide * .42f, top = lid * high;
                    b.Decal(sheet.Tint(side > 0 ? .7f : 1.14f), face - .006f, [new(edge, top), new(side * wide * .1f, top), new(side * wide * .26f, high * .55f)]);
                }
            if (!isFront) b.Patch(lens, 0, high * .33f, face - .02f, wide * .34f, high * .16f);       // plate
            foreach (int side in LeftAndRight)          // bent in its middle, and round the corners
                using (b.Place(side * wide * .235f, high * .1f, face - .035f, side * 5, 0, slump * 14)) b.Chunk(chrome, 0, 0, 0, wide * .5f, high * .1f, .045f);

            void Outline(Paint paint, int first, int last)
            {
                int rows = last - first + 1;
                Span<Vector2> outline = stackalloc Vector2[rows * 2];
                for (int i = 0; i < rows; i++)
                {
                    var (up, inwards, _, _) = folds[first + i];
                    up = MathF.Min(up, lid) * high;
                    (outline[i], outline[^(i + 1)]) = (new(size.Z / 2 - inwards, up), new(inwards - size.Z / 2, up));
                }
                b.Decal(paint, face, outline);
            }
        }

        // What whoever crouches behind it looks down on: the roof, folded in its middle.
        void Top()
        {
            for (int i = 1; i < stations.Length; i++)
            {
                float from = stations[i - 1], to = stations[i];
                if (to <= Rear || to > Front) continue;
                foreach (int way in LeftAndRight)
                {
                    // On the far flank the stations run the other way.
                    Vector3 p = On(folds.Length - 1, i - 1, 1), q = On(folds.Length - 1, i, 1);
                    if (way > 0) (p, q) = (Turned(On(folds.Length - 1, i - 1, -1)), Turned(On(folds.Length - 1, i, -1)));
                    b.Paint = sheet.Tint(way > 0 ? 1.05f : 1.19f);
                    b.Flat(Vector3.UnitY, p, q, Spine(to), Spine(from));
                }
            }

            Vector3 Spine(float station) => new(station * half, size.Y * (MathF.Abs(station) < 1 ? 1 - MathF.Max(0, 1 - MathF.Abs(station - slump) * 1.2f) * .2f : 1), 0);
            static Vector3 Turned(Vector3 at) => new(-at.X, at.Y, -at.Z);
        }
    }
}
