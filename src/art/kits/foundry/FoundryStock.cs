using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// The foundry's stock. Low cover is 2 x 1.2 x 0.8 m; each piece stands on its origin.
static class FoundryStock
{
    static readonly Paint
        overfired = Firebrick with { Rgb = 0x7C6254 },
        primer = Plate with { Rgb = 0x4C6878 },
        rim = Cast with { Rgb = 0x384A5C, Gloss = .22f },
        handles = new(0xC8A030, .45f), embers = new(0x4C1E12, 0, Glow: .14f),
        sheet = new(0x4E5A50, .3f, Grain.Cloth, .5f);

    /// Low cover: bars of metal, stacked crosswise on two skids.
    public static void Pigs(MeshBuilder b, Paint metal)
    {
        const int layers = 4;
        const float pig = 1.1f / layers;
        var chance = new Random(31);
        metal = RawIron with { Rgb = metal.Towards(RawIron, .6f).Tint(.52f).Rgb, Gloss = .6f, Grain = Grain.Scratches };
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * .7f, 0, 0, .16f, .1f, .8f);                              // skids
        if (!b.Coarse) b.Slab(Soot.Tint(.5f), 0, .1f, 0, 1.86f, layers * pig - .05f, .62f);
        for (int layer = 0; layer < layers; layer++)
        {
            bool along = layer % 2 == 0;
            int count = along ? 2 : 4;
            float wide = (along ? .8f : 2) / count, y = .1f + layer * pig;
            for (int i = 0; i < count; i++)
            {
                float at = (i + .5f - count / 2f) * wide, slip = chance.Within(.015f), turn = chance.Within(along ? .5f : 1.6f);
                using var _ = b.Place(along ? slip : at, y, along ? at : slip, turn);
                var cast = metal.Tint(.82f + (i * 2 + layer) % 4 * .11f);
                b.Paint = cast;
                b.Edge = cast.Tint(1.35f) with { Gloss = .6f };
                if (along) b.Block(0, 0, 0, 1.95f, pig, wide - .016f, .022f, .98f, .88f);
                else b.Block(0, 0, 0, wide - .016f, pig, .78f, .024f, .86f, .94f);
                b.Edge = null;
                if (along && !b.Coarse) Maker(b, cast, wide, pig, i * 2 - 1, layer);
                if (!along && !b.Coarse) Mark(b, cast, wide, pig, i, layer == layers - 1);
            }
        }
    }

    // On the long side of one that shows it: the maker's panel, sunk in, and a stripe that tells its heat.
    static void Maker(MeshBuilder b, Paint cast, float wide, float high, int side, int layer)
    {
        using var _ = b.Place(0, 0, 0, side < 0 ? 0 : 180);
        using var leant = b.Place(0, 0, (.016f - wide) / 2, 0, MathF.Atan2((wide - .016f) * .06f, high) * 180 / MathF.PI);
        float face = -.006f;
        b.Patch(cast.Tint(.55f), -.12f, high * .24f, face, 1.2f, high * .52f);
        b.Patch(cast.Tint(1.4f), -.12f, high * .24f, face - .005f, 1.2f, .014f);
        if (b.Shows(.03f)) b.Words(cast.Tint(1.3f), layer == 0 ? "IRON WORKS" : "GREY 26", -.12f, high * .51f, face - .008f, .085f);
        b.Patch(layer == 0 ? Palette.Teal : Palette.Cream.Tint(.85f), .68f, .02f, face, .1f, high - .04f);
    }

    // The mould leaves a hollow on top with the founder's wheel in it, and a number at both ends.
    static void Mark(MeshBuilder b, Paint cast, float wide, float high, int number, bool isTop)
    {
        foreach (int turn in FrontAndBack)
            using (b.Place(0, high * .5f, 0, turn))
            using (b.Place(0, 0, -.388f, 0, 4.9f)) b.Words(Palette.Cream.Tint(.72f), $"{(isTop ? 31 : 17) + number * 4}", 0, 0, 0, .11f);
        if (!isTop) return;
        using var _ = b.Place(0, high + .004f, 0, number % 2 * 180, 90);
        float w = wide * .29f;
        b.Decal(cast.Tint(.5f), 0, Hollow(w, .27f, 0));
        b.Decal(cast.Tint(.8f), -.005f, Hollow(w - .012f, .255f, -.014f));
        b.Spot(cast.Tint(.5f), 0, .09f, -.01f, .085f, 14);
        b.Spot(cast.Tint(1.15f), 0, .094f, -.015f, .07f, 14);
        for (int spoke = 0; spoke < 180; spoke += 60)
            using (b.Place(0, .094f, -.02f, 0, 0, spoke)) b.Patch(cast.Tint(.5f), 0, -.07f, 0, .016f, .14f);
        b.Words(cast.Tint(.5f), "FE", 0, -.13f, -.01f, .1f);

        static Vector2[] Hollow(float w, float h, float down) =>
            [new(w, down - h + .06f), new(w - .06f, down - h), new(.06f - w, down - h), new(-w, down - h + .06f), new(-w, down + h - .06f),
                new(.06f - w, down + h), new(w - .06f, down + h), new(w, down + h - .06f)];
    }

    static readonly Paint burnt = MouldSand.Tint(.42f) with { Gloss = 0 };

    /// Moulding boxes full of sand, one on the other, clamped together.
    public static void Flasks(MeshBuilder b, Paint paint, Vector3 size, string mark)
    {
        int tiers = (int)MathF.Round(size.Y / .6f);
        float tier = size.Y / tiers;
        b.Slab(paint.Tint(.94f), 0, 0, 0, size.X - .14f, size.Y - .1f, size.Z - .14f);                          // boxes
        for (int i = 1; i <= tiers; i++) b.Slab(rim.Tint(i == tiers ? .9f : 1.1f), 0, i * tier - .11f, 0, size.X, .1f, size.Z);     // flanges
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
                if (turn % 180 == 0) Side(b, paint, new(size.X, size.Y), tiers, size.Z / 2, turn);
                else Side(b, paint, new(size.Z, size.Y), tiers, size.X / 2, turn);
        b.Pool(burnt, 0, size.Y - .002f, 0, size.X - .2f, size.Z - .2f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X / 4, size.Y, 0)) Riser(b);
        float top = size.Y - tier;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) Papers(b, size, tier, top, mark);
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90))
            {
                using (b.Place(0, top + tier * .45f, 0)) Trunnion(b, size.X / 2);
                if (tiers > 2) HighEnd(b, tier, top, size, mark);
            }
    }

    // Where iron has risen in the sand: a pipe full of it, crusted over. The sand around is scorched.
    static void Riser(MeshBuilder b)
    {
        const int sides = 10;
        const float pipe = .1f, high = .045f;
        Paint scorched = burnt.Towards(Soot.Tint(.4f), .8f) with { Gloss = 0 };
        b.Shell(Soot, 0, pipe + .03f, high, pipe + .02f, sides);
        Ring(.006f, .27f, burnt, pipe, scorched);
        Ring(high, pipe + .02f, Soot, pipe - .01f, Soot);
        Ring(high, pipe - .01f, Charred, 0, Iron.Tint(.5f));

        void Ring(float y, float from, Paint outer, float to, Paint inner)
        {
            for (int i = 0; i < sides; i++)
            {
                Vector2 p = Around(i, sides), q = Around(i + 1, sides);
                b.Blend(Vector3.UnitY, (At(p, from), outer), (At(q, from), outer), (At(q, to), inner), (At(p, to), inner));
            }

            Vector3 At(Vector2 way, float radius) => new(way.X * radius, y, way.Y * radius);
        }
    }

    // The boxes of a high stack come from several sets: each in its own paint. None is red: men stand before them.
    static Paint BoxPaint(Paint paint, int number, int tiers) =>
        tiers < 3 ? paint.Tint(.9f + number * .16f) : (number % 3) switch { 0 => paint.Tint(.86f), 1 => paint.Towards(primer, .5f), _ => paint.Tint(1.14f) };

    // Sheets between ribs, bolts along the flanges, and clamps from each box to the next.
    static void Side(MeshBuilder b, Paint paint, Vector2 size, int tiers, float face, int seed)
    {
        float tier = size.Y / tiers;
        bool hasHatch = size is { X: > 2 and < 3, Y: > 2 };
        int ribs = 2 * Math.Max(1, (int)MathF.Round(size.X / 2));     // none in the middle, where the number is
        for (int i = 0; i < tiers && !b.Coarse; i++)
            b.Sheet(BoxPaint(paint, i, tiers), 0, i * tier, .065f - face, size.X - .13f, tier - .105f, i * 4 + seed, scorched: i == tiers - 1 ? .45f : .15f);
        for (int rib = 0; rib < ribs; rib++)
        {
            float x = (rib - (ribs - 1) / 2f) * (size.X - .3f) / (ribs - 1);
            b.Lath(rim, x, 0, .065f - face, .08f, size.Y - .1f, .05f);
            if (b.Coarse || size.X < 1.5f) continue;
            for (int i = 1; i <= tiers; i++) b.Spot(Iron.Tint(1.35f), x, i * tier - .06f, -face - .004f, .028f, 6);     // bolt
        }
        if (hasHatch) Hatch(b, size.Y * .45f, -face);
        if (size.X < 1.5f) return;
        for (int i = 1; i < tiers; i++)
            foreach (int side in LeftAndRight) Clamp(b, side * size.X * .36f, i * tier, face);
    }

    // It holds two boxes together over their flanges.
    static void Clamp(MeshBuilder b, float x, float joint, float face)
    {
        b.Lath(Iron.Tint(.9f), x, joint - .19f, .03f - face, .1f, .26f, .07f);
        if (!b.Coarse) b.Pool(Iron.Tint(1.3f), x, joint + .07f, -.005f - face, .1f, .07f);
    }

    // A round door for the furnace's men, shut by a wheel.
    static void Hatch(MeshBuilder b, float y, float face)
    {
        const float radius = .52f, wheel = .27f;
        b.Spot(Iron.Tint(.62f), 0, y, face - .03f, radius, 24);
        b.Hoop(Iron.Tint(1.1f), 0, y, face + .02f, radius, .12f, .13f, 24);
        if (b.Coarse) return;
        for (int bolt = 0; bolt < 8; bolt++)
        {
            var at = Around(bolt + .5f, 8) * (radius + .065f);
            b.Spot(Soot, at.X, y + at.Y, face - .12f, .034f, 6);
        }
        for (int spoke = 0; spoke < 180; spoke += 60)
            using (b.Place(0, y, 0, 0, 0, spoke)) b.Lath(Iron.Tint(1.2f), 0, -wheel, face - .12f, .05f, wheel * 2, .04f);
        b.Hoop(Iron.Tint(1.2f), 0, y, face - .1f, wheel, .05f, .07f, 18);
        b.Spot(Soot, 0, y, face - .17f, .07f, 10);
    }

    // What can be read on it: its number, a warning, the moulder's chalk.
    static void Papers(MeshBuilder b, Vector3 size, float tier, float top, string mark)
    {
        float face = .05f - size.Z / 2;
        if (size.X > 3) b.Lath(Soot, 0, top + .07f, face, 1.5f, .37f, .07f);                                    // number plate, before the ribs
        if (b.Shows(.05f)) b.Words(Palette.Cream, mark, 0, top + tier / 2 - .045f, size.X > 3 ? face - .08f : face, size.X > 3 ? .25f : .22f);
        if (!b.Shows(.03f)) return;
        float aside = size.X / 2 - .42f;
        if (size.X > 3)
        {
            b.Patch(Palette.Cream.Tint(.7f), aside, top + .11f, face, .3f, .26f);                                     // hot
            b.Decal(Soot, face - .006f, [new(aside - .12f, top + .14f), new(aside + .12f, top + .14f), new(aside, top + .34f)]);
        }
        if (b.Coarse) return;
        using (b.Place(-aside + .26f, tier * .45f, face, 0, 0, 4)) b.Words(Palette.Cream.Tint(.85f), size.X > 2.2f ? "OK 14-3" : "OK", .1f, 0, 0, .13f);
    }

    // Men run round it closely: it tells its number there too.
    static void HighEnd(MeshBuilder b, float tier, float top, Vector3 size, string mark)
    {
        float face = .05f - size.X / 2;
        b.Words(Palette.Cream, mark, 0, top - tier * .62f, face, mark.Length > 3 ? .2f : .26f);
        if (b.Coarse) return;
        Clamp(b, 0, tier, size.X / 2);
        for (int flange = 1; flange <= (int)MathF.Round(size.Y / tier); flange++)
            foreach (int side in LeftAndRight) b.Spot(Iron.Tint(1.35f), side * (size.Z / 2 - .1f), flange * tier - .06f, -.004f - size.X / 2, .028f, 6);
    }

    // A crane takes it by these.
    static void Trunnion(MeshBuilder b, float end)
    {
        const float axis = -.02f;
        b.Lath(Soot, 0, -.17f, .07f - end, .34f, .3f, .035f);
        if (b.Coarse)
        {
            b.Spot(Iron, 0, axis, .03f - end, .1f, 8);
            return;
        }
        b.Spot(Soot.Tint(.6f), 0, axis, .03f - end, .125f, 16);                     // collar
        using (b.Place(0, axis, .03f - end, 0, -90)) b.Shell(Iron.Tint(.8f), 0, .088f, .03f, .08f, 16);
        b.Spot(Iron.Tint(.66f), 0, axis, -end, .08f, 16);                           // pin, with the slot that a key holds it by: a round hole would be an eye
        using (b.Place(0, axis, -.004f - end, 0, 0, 20)) b.Patch(Soot.Tint(.6f), 0, -.013f, 0, .11f, .026f);
        foreach (int side in LeftAndRight)
            foreach (float y in (ReadOnlySpan<float>)[-.13f, .09f]) b.Spot(Iron.Tint(1.1f), side * .135f, y, .03f - end, .018f, 6);
    }

    /// Low cover: a tub of coke on wheels.
    public static void Skip(MeshBuilder b, Paint paint, string mark)
    {
        bool burns = mark == "SLAG";
        if (burns) paint = tempered with { Gloss = .2f, Glow = 0 };
        b.Slab(Soot, 0, .05f, 0, 1.7f, .25f, .6f);              // undercarriage
        b.Paint = paint;
        b.Block(0, .3f, 0, 1.7f, .75f, .72f, 0, 1.14f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                if (burns) Annealed(b, .32f, -.372f, 1.68f, .71f);
                else b.Sheet(paint, 0, .32f, -.372f, 1.68f, .71f, turn / 90 + mark.Length);
                foreach (int side in LeftAndRight) b.Lath(paint.Tint(.75f), side * .74f, .32f, -.372f, .09f, .71f, .035f);
                if (burns && !b.Coarse) b.Lath(paint.Tint(.6f), 0, .34f, -.372f, 1.42f, .07f, .03f);
            }
        foreach (int side in LeftAndRight)                      // its ends lean outwards
            using (b.Place(0, .3f, 0, side * 90))
            using (b.Place(0, 0, -.852f, 0, -9))
            {
                if (burns) Annealed(b, .02f, -.006f, .7f, .73f);
                else b.Sheet(paint.Tint(.94f), 0, .02f, -.006f, .7f, .73f, side + 5);
                if (b.Coarse) continue;
                foreach (int edge in LeftAndRight) b.Lath(paint.Tint(.7f), edge * .31f, .02f, -.006f, .08f, .72f, .03f);
                b.Lath(Soot.Tint(.7f), 0, .1f, -.006f, .2f, .2f, .06f);                                                 // coupling
                b.Hoop(Iron.Tint(1.1f), 0, .2f, -.06f, .045f, .025f, .035f, 10);
            }
        foreach (int side in LeftAndRight)                      // rim
        {
            Paint lip = burns ? Charred.Towards(Cooling, .35f) with { Glow = .05f } : paint.Tint(.8f);
            b.Chunk(lip, 0, 1.04f, side * .365f, 2, .12f, .07f);
            b.Slab(lip, side * .965f, 1.04f, 0, .07f, .115f, .66f);
            if (!burns) continue;
            // What lies in it lights the inner edges.
            float inner = .365f - .047f;
            b.Blend(new Vector3(0, 0, -side), (new(-.93f, 1.04f, side * inner), Cooling), (new(.93f, 1.04f, side * inner), Cooling),
                (new(.93f, 1.172f, side * inner), embers), (new(-.93f, 1.172f, side * inner), embers));
            b.Blend(Vector3.UnitY, (new(-.93f, 1.172f, side * inner), embers), (new(.93f, 1.172f, side * inner), embers),
                (new(.96f, 1.172f, side * .385f), lip), (new(-.96f, 1.172f, side * .385f), lip));
        }
        Load(b, burns);
        foreach (int side in LeftAndRight)
            using (b.Place(side * .55f, .2f, 0, 0, 90))
            {
                foreach (int end in LeftAndRight)
                    using (b.Place(0, 0, 0, 0, 0, end > 0 ? 0 : 180)) Wheel(b, .31f);
            }
        b.Label(mark, .7f, .376f);
        var spilt = new Random(mark.Length);
        for (int lump = 0; lump < 7 && !b.Coarse; lump++)
        {
            int side = lump % 2 * 2 - 1;
            float size = spilt.Between(.06f, .13f);
            using (b.Place(spilt.Within(1.1f), size * .3f, side * spilt.Between(.5f, 1), spilt.Next(360), spilt.Within(30)))
                b.Ore(new Paint(0x12161E).Tint(spilt.Between(.8f, 1.4f)), size);
        }
    }

    // Iron that has held slag for years, towards -z: black at its foot, then brown and blue as heat tints it, and dull red below the lip.
    static void Annealed(MeshBuilder b, float y, float z, float w, float h)
    {
        ReadOnlySpan<(float Up, Paint Paint)> heat = [(0, tempered.Tint(.8f)), (.36f, tempered), (.6f, tempered.Towards(new(0x6C4A78), .5f)),
            (.78f, tempered.Towards(new(0x9C5A2C), .7f)), (1, Cooling.Tint(.85f) with { Glow = .08f })];
        for (int row = 1; row < heat.Length; row++)
        {
            var (low, below) = heat[row - 1];
            var (high, above) = heat[row];
            b.Blend(-Vector3.UnitZ, (new(-w / 2, y + low * h, z), below), (new(w / 2, y + low * h, z), below),
                (new(w / 2, y + high * h, z), above), (new(-w / 2, y + high * h, z), above));
        }
    }

    static readonly Paint tempered = new(0x343C48, 0, Grain.Plates, .8f, .02f);

    // Of cast iron, on an axle along y: its flange from that height on, then the tread, worn bright, and a dished disc around the hub.
    static void Wheel(MeshBuilder b, float y)
    {
        const int sides = 16;
        const float flange = .215f, tread = .175f, web = .125f, hub = .05f;
        Paint iron = DarkIron.Tint(.75f), worn = Iron.Tint(.62f);
        b.Shell(iron, y, flange, y + .035f, tread, sides);
        b.Shell(worn, y + .035f, tread, y + .085f, tread, sides);
        b.Shell(iron.Tint(1.4f), y + .085f, tread, y + .055f, web, sides);
        using var _ = b.Place(0, y, 0, 0, 90);
        b.Spot(iron.Tint(.55f), 0, 0, -.055f, web, sides);
        if (b.Coarse) return;
        for (int spoke = 0; spoke < 3; spoke++)
            using (b.Place(0, 0, 0, 0, 0, spoke * 60)) b.Patch(iron.Tint(1.3f), 0, -web, -.06f, .036f, web * 2);
        using (b.Place(0, 0, 0, 0, -90)) b.Shell(iron.Tint(1.2f), .055f, hub, .1f, hub * .9f, 8);
        b.Spot(worn, 0, 0, -.1f, hub * .9f, 8);
    }

    // Lumps on a mound that fills the tub. Slag is still dull red inside.
    static void Load(MeshBuilder b, bool burns)
    {
        var chance = new Random(burns ? 5 : 3);
        Paint coal = Palette.Rubber with { Rgb = burns ? 0x302A2Au : 0x0C1016u, Gloss = .12f }, below = burns ? embers : coal.Tint(.6f);
        b.Paint = below;
        b.Block(0, 1.04f, 0, 1.86f, .09f, .66f, 0, .75f, .5f);
        if (b.Coarse)
        {
            for (int i = 0; i < 6; i++)
                using (b.Place(i * .3f - .75f, 1 + i % 3 * .014f, chance.Within(.1f), chance.Within(40)))
                    b.Slab(coal.Tint(chance.Between(.8f, 1.3f)), 0, 0, 0, .3f, .17f, .46f);
            return;
        }
        for (int i = 0; i < 27; i++)
        {
            float x = (i % 9 - 4) * .205f + chance.Within(.04f), z = (i / 9 - 1) * .2f + chance.Within(.03f), size = chance.Between(.17f, .27f);
            float high = 1.09f + (1 - MathF.Abs(x) * .7f) * .05f - MathF.Abs(z) * .18f;
            using (b.Place(x, high, z, chance.Next(360), chance.Within(35), chance.Within(35))) b.Ore(coal.Tint(chance.Between(.75f, 1.5f)), size);
        }
    }

    /// Firebricks strapped to pallets. A sheet is tied over the upper one.
    public static void Bricks(MeshBuilder b, Vector3 size)
    {
        int packs = (int)MathF.Round(size.Y / 1.2f);
        float high = size.Y / packs;
        for (int pack = 0; pack < packs; pack++)
            using (b.Place(0, pack * high, 0, pack * 180)) Pack(b, size with { Y = high }, pack, hooded: pack == packs - 1);
    }

    static void Pack(MeshBuilder b, Vector3 size, int number, bool hooded)
    {
        const float pallet = .12f;
        float high = size.Y - pallet - .02f;
        b.Slab(Palette.WoodDark, 0, .07f, 0, size.X, pallet - .07f, size.Z);                                // pallet's deck
        for (int foot = -1; foot <= 1 && !b.Coarse; foot++)
            b.Upright(Palette.WoodDark.Tint(.8f), foot * (size.X / 2 - .1f), 0, 0, .2f, .07f, size.Z - .02f);
        b.Slab(Firebrick.Tint(.48f), 0, .02f, 0, size.X - .03f, size.Y - .04f, size.Z - .06f);              // bricks
        foreach (int turn in AllRound)
        {
            float wide = turn % 180 == 0 ? size.X - .03f : size.Z - .06f, face = turn % 180 == 0 ? size.Z / 2 - .02f : size.X / 2 - .005f;
            using var _ = b.Place(0, pallet, 0, turn);
            Courses(b, wide, high, face, number + turn / 90, hooded);
            if (hooded) Hood(b, wide + .064f, high, face + .016f, turn);
        }
        if (hooded) Folded(b, size);
        foreach (int side in LeftAndRight)
            b.Slab(Palette.Blue, side * size.X * .3f, pallet, 0, .06f, size.Y - pallet + (hooded ? .012f : .002f), size.Z
                + (hooded ? .034f : .01f));          // straps
        foreach (int turn in FrontAndBack)
            using (b.Place(0, pallet, 0, turn)) Waybill(b, size.X * .3f - .34f, high * (hooded ? .14f : .5f), -size.Z / 2 - .018f);
    }

    // The sheet on top, tucked in as round a parcel: its ends lie over its sides.
    static void Folded(MeshBuilder b, Vector3 size)
    {
        b.Pool(sheet, 0, size.Y - .002f, 0, size.X - .01f, size.Z - .02f);
        if (b.Coarse) return;
        float half = size.X / 2 - .005f, deep = size.Z / 2 - .01f, tuck = size.Z * .42f;
        foreach (int end in LeftAndRight)
            using (b.Place(0, size.Y + .004f, 0, end > 0 ? 0 : 180))
                foreach (var (rim, tint) in (ReadOnlySpan<(float, float)>)[(0, .66f), (.014f, .92f)])
                {
                    b.Paint = sheet.Tint(tint);
                    float up = rim * .4f;
                    b.Flat(Vector3.UnitY, new(half, up, -deep), new(half, up, deep), new(half - tuck + rim, up, .04f), new(half - tuck + rim, up, -.04f));
                }
    }

    // What the maker has stuck on.
    static void Waybill(MeshBuilder b, float x, float y, float z)
    {
        b.Patch(Palette.Cream.Tint(1.05f), x, y, z, .34f, .26f);
        if (b.Coarse) return;
        b.Patch(Palette.Teal, x, y + .19f, z - .006f, .34f, .07f);
        for (int line = 0; line < 3; line++) b.Patch(Soot, x - .03f * line, y + .14f - line * .05f, z - .006f, .26f - .06f * line, .022f);
    }

    // How far down the sheet hangs at the corners, from the front's left one on: somebody has pulled it aside to look.
    static readonly float[] hems = [.2f, .6f, .3f, .24f];

    // What hangs over its sides: soft folds between the ties, and a hem with eyelets.
    static void Hood(MeshBuilder b, float width, float high, float face, int turn)
    {
        float left = hems[(4 - turn / 90) % 4], right = hems[(5 - turn / 90) % 4];
        int ties = Math.Max(2, (int)MathF.Round(width / .5f)), columns = b.Coarse ? ties : ties * 4;
        (float Down, float Light)[] rows = b.Coarse ? [(0, 1.1f), (1, .9f)] : [(0, 1.15f), (.5f, .96f), (.9f, .9f), (.9f, .66f), (1, .74f)];
        int first = b.Vertices.Count;
        for (int column = 0; column <= columns; column++)
            foreach (var (down, light) in rows)
            {
                float across = column / (float)columns, slack = MathF.Abs(MathF.Sin(across * ties * MathF.PI));
                float fold = MathF.Min(1, 8 * across * (1 - across))
                    * (MathF.Sin(across * ties * MathF.Tau + turn) * .6f + MathF.Sin(across * 17 + turn * 3 + down) * .4f);
                float x = (across - .5f) * width, y = high + .02f - down * high * (Hem(across) - (b.Coarse ? 0 : .05f * slack));
                b.Paint = sheet.Tint(light * (1 + .22f * fold * down));
                b.Add(new(x, y, -face - .012f * down * (1 + fold)), Vector3.Normalize(new(fold * -.9f * down, .15f, -1)), new(x, y));
            }
        b.Weave(first, rows.Length, seam: 3);
        for (int tie = 0; tie <= ties && !b.Coarse; tie++)
        {
            float x = Math.Clamp((tie / (float)ties - .5f) * width, .05f - width / 2, width / 2 - .05f), y = high * (1.03f - Hem(tie / (float)ties));
            b.Spot(Bronze, x, y, -face - .016f, .024f, 8);
            b.Spot(Soot.Tint(.4f), x, y, -face - .021f, .011f, 6);
        }

        float Hem(float across) => float.Lerp(left, right, across * across * (3 - 2 * across));
    }

    // In courses, each begun half a brick later. Some stand out from the others. Chalk strokes count them.
    static void Courses(MeshBuilder b, float width, float height, float face, int seed, bool hooded)
    {
        int courses = (int)MathF.Round(height / (b.Coarse ? .21f : .118f)), across = b.Coarse ? 1 : (int)MathF.Round(width / .25f);
        float course = height / courses, brick = width / across;
        for (int row = 0; row < courses; row++)
            for (int i = 0; i <= across; i++)
            {
                if (b.Coarse && i > 0) continue;
                float shift = b.Coarse ? 0 : row % 2 * .5f;
                float begin = MathF.Max(0, (i - shift) * brick), end = MathF.Min(width, (i + 1 - shift) * brick);
                if (end - begin < .05f) continue;
                int kiln = (i * 5 + row * 3 + seed) % 11;       // some stood nearer to the fire
                // Those in the middle of the kiln are pale, those around them smoked.
                float smoked = .5f + .5f * MathF.Sin(row * .7f + i * .55f + seed * 2);
                var fired = (kiln == 0 ? overfired : Firebrick.Towards(overfired, smoked * .55f)).Tint(.8f + kiln % 5 * .06f);
                float x = (begin + end - width) / 2, y = row * course + .01f, wide = end - begin - .016f;
                if (!b.Coarse && kiln is 3 or 8) b.Lath(fired.Tint(1.08f), x, y, -face, wide, course - .018f, .009f);
                else b.Patch(fired, x, y, -face, wide, course - .018f);
            }
        if (b.Coarse || across < 3 || seed % 2 == 1 || hooded) return;
        for (int stroke = 0; stroke < 4; stroke++)
            using (b.Place(stroke * .07f - .1f, height * .3f, -face - .006f, 0, 0, stroke * 3 - 6)) b.Patch(Palette.Cream, 0, 0, 0, .014f, .16f);
        using (b.Place(.1f, height * .3f + .03f, -face - .011f, 0, 0, 62)) b.Patch(Palette.Cream, 0, 0, 0, .014f, .26f);
    }

    /// Cabinets of switches, 2.4 m high and 1.2 m deep.
    /// <param name="state">OPEN: one lacks its door. BURNT: one has had a short. PIPES: valves for the cooling water instead of meters.</param>
    public static void Switchgear(MeshBuilder b, Paint paint, float width, string state)
    {
        int count = (int)MathF.Round(width / 1.2f);
        b.Slab(Soot, 0, 0, 0, width - .04f, .2f, 1.14f);    // plinth
        b.Edge = rim.Towards(Palette.Cream, .45f);
        b.Chunk(rim, 0, 2.3f, 0, width, .1f, 1.2f);         // top, rubbed and warm with the fires' light
        b.Edge = paint.Tint(1.35f);
        for (int i = 0; i < count; i++)
            using (b.Place((i + .5f - count / 2f) * 1.2f, 0, 0))
            {
                // On one side the first of them is special, on the other the second.
                bool isOpen = state is "OPEN" or "PIPES" && i is 0 or 1;
                if (isOpen)
                {
                    const float bay = .3f;
                    int back = i == 0 ? 1 : -1;
                    b.Chunk(paint with { Grain = Grain.Plates, Rough = .7f }, 0, .2f, back * bay / 2, 1.19f, 2.1f, 1.16f - bay);
                    foreach (int side in LeftAndRight) b.Slab(paint.Tint(.9f), side * .56f, .2f, -back * (.58f - bay / 2), .07f, 2.1f, bay);
                    foreach (float y in (ReadOnlySpan<float>)[.2f, 2.2f]) b.Slab(paint.Tint(.8f), 0, y, -back * (.58f - bay / 2), 1.06f, .1f, bay);
                    using var room = b.Place(0, 0, 0, i * 180);
                    if (state == "PIPES") Valves(b, .58f - bay);
                    else Wiring(b, .58f - bay);
                }
                else b.Chunk(paint with { Grain = Grain.Plates, Rough = .7f }, 0, .2f, 0, 1.19f, 2.1f, 1.16f);
                foreach (int turn in FrontAndBack)
                {
                    bool isSpecial = i == (turn == 0 ? 0 : 1);
                    if (isSpecial && isOpen) continue;
                    using var _ = b.Place(0, 0, 0, turn);
                    CabinetDoor(b, paint, meters: i % 2 == 0);
                    if (isSpecial && state == "BURNT") Scorch(b, paint);
                }
            }
        b.Edge = null;
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90)) CabinetSide(b, paint, width / 2, side);
    }

    // What a missing door shows: switches in rows, copper bars and loose cables. Somebody keeps his tea warm in there.
    static void Wiring(MeshBuilder b, float back)
    {
        float face = -back - .012f;
        b.Patch(new Paint(0x9CA090, .1f, Grain.Scratches, .6f), 0, .3f, face, 1.05f, 1.9f);
        foreach (int bar in (ReadOnlySpan<int>)[-1, 0, 1]) b.Lath(Bronze.Tint(1.1f), bar * .13f - .24f, 1.16f, face, .07f, .96f, .06f);
        ReadOnlySpan<Paint> wires = [new(0xC8402C, .3f), new(0xE0A828, .3f), new(0x3878B0, .3f)];
        for (int row = 0; row < 3; row++)
        {
            float y = 1.24f + row * .3f;
            b.Lath(Soot.Tint(.7f), .24f, y, face, .44f, .2f, .09f);
            for (int i = 0; i < 4 && b.Shows(.03f); i++)
                b.Lath((row * 4 + i) % 5 == 2 ? new Paint(0xFF7030, 0, Glow: .6f) : Palette.Cream,
                    .09f + i * .1f, y + ((row + i) % 3 == 0 ? .04f : .09f), face - .09f, .045f, .07f, .03f);
        }
        b.Slab(Soot, 0, .72f, face - .1f, 1.05f, .04f, .2f);                                                            // shelf
        if (b.Coarse)
        {
            for (int i = 0; i < 3; i++) b.Patch(wires[i], i * .14f - .36f, .78f, face - .05f, .06f, .46f);
            return;
        }
        for (int i = 0; i < 5; i++)
        {
            float from = i * .09f - .4f;
            b.Paint = wires[i % 3];
            b.Hose([new(from, 1.2f, face - .05f), new(from + .05f, .98f - i % 2 * .08f, face - .16f - i % 2 * .04f), new(from + .34f, .92f + i % 3 * .05f, face - .17f),
                new(.08f + i * .09f, 1.26f, face - .1f)], .019f, 5, 3);
        }
        b.Paint = wires[0];
        b.Hose([new(.46f, 1.24f, face - .05f), new(.44f, .9f, face - .2f), new(.36f, .5f, face - .24f), new(.4f, .38f, face - .25f)], .02f, 5, 3);
        using (b.Place(-.22f, .76f, face - .12f))
        {
            Paint tin = new(0xE0E4D8, .4f), blue = new(0x2C6098, .4f);
            b.Vessel(12, [(0, .075f, blue), (.04f, .085f, blue), (.04f, .085f, tin), (.13f, .08f, tin), (.13f, .07f, tin.Tint(.7f)), (.12f, 0, new(0x6C3A1C, .4f))]);
            b.Hoop(tin, .105f, .07f, 0, .026f, .014f, .014f, 8);
        }
        b.Slab(Firebrick.Tint(.9f), .12f, .76f, face - .11f, .22f, .05f, .13f);                                         // his bread
        b.Slab(new Paint(0xE8B840), .12f, .81f, face - .11f, .24f, .015f, .14f);
        b.Slab(Firebrick.Tint(.95f), .12f, .825f, face - .11f, .22f, .05f, .13f);
        for (int slat = 0; slat < 3; slat++) b.Patch(Soot, 0, .38f + slat * .1f, face - .006f, .8f, .04f);
    }

    // Soot above what has burnt, blistered paint around it, and what the men think of it.
    static void Scorch(MeshBuilder b, Paint paint)
    {
        const float face = -.598f;
        const int rays = 14;
        Paint black = Soot.Tint(.22f).Matt, brown = paint.Towards(new(0x4C3424), .8f).Matt;
        Vector2 heart = new(.08f, 1.14f);
        int first = b.Vertices.Count;
        foreach (var (share, tone) in (ReadOnlySpan<(float, Paint)>)[(.42f, black), (.7f, brown), (1, paint.Matt)])
            for (int i = 0; i <= rays; i++)
            {
                var way = Around(i % rays, rays);
                float reach = (.25f + MathF.Max(way.Y, 0) * .16f) * (share < 1 ? 1 + (i % rays * 5 % 4 - 1.5f) * .09f : 1) * share;
                Vector2 at = heart + way * reach;
                b.Paint = tone;
                b.Add(new(at, face), -Vector3.UnitZ, at);
            }
        b.Paint = black;
        int middle = b.Add(new(heart, face), -Vector3.UnitZ, heart);
        for (int i = 0; i < rays; i++)
        {
            b.Triangle(middle, first + i, first + i + 1);
            for (int ring = first; ring <= first + rays + 1; ring += rays + 1) b.Quad(ring + i, ring + i + 1, ring + rays + i + 2, ring + rays + i + 1);
        }
        if (!b.Shows(.05f)) return;
        using (b.Place(.06f, 1.02f, face - .008f, 0, 0, 7)) b.Words(Palette.Cream, "OOPS", 0, 0, 0, .13f);
    }

    // Cooling water behind a door that has been taken off: two pipes on brackets, with a valve in each, and a lamp above them.
    static void Valves(MeshBuilder b, float back)
    {
        const float thick = .085f, axis = -.42f;
        float face = -back - .012f;
        Paint wall = new(0x3C444C, .1f, Grain.Scratches, .6f), cream = Palette.Cream.Tint(.9f) with { Gloss = .4f }, blue = new(0x4C84B0, .45f);
        b.Sheet(wall, 0, .3f, face, 1.05f, 1.9f, 3, .5f);
        b.Lath(Palette.Lamp with { Rgb = 0xFFD8A0, Glow = .55f }, 0, 2.1f, face - .05f, .34f, .05f, .06f);
        foreach (float y in (ReadOnlySpan<float>)[.5f, 1.9f]) b.Slab(Iron.Tint(.6f), 0, y, face - .03f, 1.02f, .07f, .06f);       // what the brackets are bolted to
        foreach (int side in LeftAndRight)
        {
            float valve = side > 0 ? 1.4f : .98f;
            Paint pipe = side > 0 ? cream : blue, flange = pipe.Tint(.72f);
            using var _ = b.Place(side * .265f, 0, axis);
            if (b.Coarse)
            {
                b.Vessel(10, [(.3f, thick, pipe), (2.2f, thick, pipe)], arc: .6f);
                b.Hoop(handles, 0, valve, -.12f, .15f, .035f, .03f, 10);
                continue;
            }
            foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(.3f, valve - .17f), (valve + .17f, 2.2f)])
                b.Vessel(12, [(from, thick, pipe), (to, thick, pipe)], arc: .6f);
            foreach (int end in LeftAndRight)       // two flanges, bolted together
            {
                float y = valve + end * .19f;
                b.Vessel(10, [(y - .035f, thick, flange.Tint(.6f)), (y - .035f, .135f, flange.Tint(.6f)), (y - .035f, .135f, flange), (y, .135f, flange.Tint(.5f)),
                    (y, .135f, flange), (y + .035f, .135f, flange), (y + .035f, .135f, pipe.Tint(1.3f)), (y + .035f, thick, pipe.Tint(1.3f))], arc: .55f);
                foreach (int bolt in LeftAndRight)
                    using (b.Place(0, y, 0, bolt * 30)) b.Upright(Iron.Tint(1.1f), 0, -.05f, -.115f, .026f, .1f, .026f);
            }
            b.Vessel(12, [(valve - .15f, thick, pipe.Tint(.7f)), (valve - .08f, .118f, pipe), (valve + .08f, .118f, pipe), (valve + .15f, thick, pipe.Tint(1.2f))],
                arc: .6f);
            foreach (float y in (ReadOnlySpan<float>)[.5f, 1.9f])
            {
                b.Vessel(12, [(y, thick + .014f, Iron.Tint(.7f)), (y + .06f, thick + .014f, Iron.Tint(1.2f))], arc: .6f);        // its clip
                foreach (int ear in LeftAndRight) b.Slab(Iron.Tint(.9f), ear * .13f, y, .06f, .07f, .06f, .03f);
            }
            using (b.Place(0, valve, -.11f, 0, -90))
                b.Vessel(8, [(0, .05f, Iron.Tint(.6f)), (.05f, .045f, Iron.Tint(.8f)), (.05f, .018f, Iron), (.09f, .018f, Iron.Tint(1.3f))]);
            using (b.Place(0, valve, -.185f, 0, -90, side * 12)) HandWheel(b, .165f);
        }
        // The pressure between them; somebody has hung his warning on a wheel.
        b.Paint = Bronze;
        b.Hose([new(.2f, 1.72f, axis), new(.08f, 1.72f, axis - .02f), new(0, 1.76f, axis - .04f), new(0, 1.85f, axis - .05f)], .016f, 5, 2);
        Dial(b, 0, 1.96f, axis - .07f, 55);
        using var tag = b.Place(-.33f, .68f, axis - .215f, 0, 0, -6);
        b.Patch(Palette.Yellow, 0, 0, 0, .13f, .17f);
        b.Words(Palette.Black, "NO", 0, .1f, -.006f, .055f);
        b.Patch(Palette.Black, 0, .035f, -.006f, .09f, .014f);
        b.Patch(Soot, .01f, .17f, 0, .008f, .06f);
    }

    // About y, with a round rim on five spokes.
    static void HandWheel(MeshBuilder b, float radius)
    {
        const float rim = .019f;
        Paint light = handles.Tint(1.5f), shade = handles.Tint(.6f);
        b.Vessel(16, [(-rim, radius, shade), (0, radius + rim, handles), (rim, radius, light), (0, radius - rim, handles)]);
        for (int spoke = 0; spoke < 5; spoke++)
        {
            var way = Around(spoke, 5);
            b.Paint = handles;
            b.Bar(new(way.X * .03f, .004f, way.Y * .03f), new(way.X * (radius - .012f), 0, way.Y * (radius - .012f)), .016f, .012f, 4);
        }
        b.Vessel(8, [(-.02f, .042f, handles), (.022f, .04f, light), (.03f, .028f, light), (.03f, 0, Iron.Tint(1.3f))]);
    }

    // Two riveted sheets in a frame, with a vent and the cable that feeds it all.
    static void CabinetSide(MeshBuilder b, Paint paint, float end, int side)
    {
        float face = -.012f - end;
        b.Sheet(paint.Tint(.92f), 0, .28f, face, 1.02f, .92f, side + 1);
        b.Sheet(paint.Tint(.92f), 0, 1.26f, face, 1.02f, .96f, side + 4);
        if (!b.Shows(.05f)) return;
        b.Patch(paint.Tint(.6f), -.2f, .42f, face - .006f, .46f, .5f);                                              // vent
        for (int slat = 0; slat < 4 && b.Shows(.03f); slat++) b.Patch(paint.Tint(1.15f), -.2f, .47f + slat * .11f, face - .012f, .4f, .05f);
        b.Lath(Iron.Tint(.8f), .3f, .3f, face, .09f, 1.3f, .045f);                                            // cable
        b.Lath(Palette.Yellow, .3f, 1.6f, face, .26f, .3f, .05f);                                           // its box
        if (b.Shows(.03f)) b.Decal(Palette.Black, face - .056f,
            [new(.33f, 1.87f), new(.23f, 1.74f), new(.29f, 1.74f), new(.26f, 1.63f), new(.37f, 1.77f), new(.31f, 1.77f)]);
    }

    static void CabinetDoor(MeshBuilder b, Paint paint, bool meters)
    {
        const float face = -.59f;
        if (b.Coarse) b.Patch(meters ? Soot : Palette.Yellow, 0, 1.6f, face, meters ? .84f : .5f, .42f);            // panel
        if (!b.Shows(.03f)) return;
        if (!b.Coarse) DoorLeaf(b, paint, meters, face);
        for (int slat = 0; slat < 4; slat++) b.Patch(paint.Tint(.55f), 0, .42f + slat * .11f, face, .7f, .05f);     // louvres
        if (b.Coarse) b.Patch(Soot, .44f, 1.1f, face, .05f, .26f);                                                  // handle
        if (!meters) b.Words(Palette.Black, "11KV", b.Coarse ? 0 : .1f, 1.81f, face - (b.Coarse ? .008f : .046f), .13f);
        else
            foreach (int side in LeftAndRight) Dial(b, side * .2f, 1.81f, face - .012f, side * 40 - 25);
    }

    // A lit scale, red where it may not go, and its needle; turn 0 points up.
    static void Dial(MeshBuilder b, float x, float y, float z, float turn)
    {
        Paint scale = new(0xE8E0C4, 0, Glow: .12f), danger = new(0xC83C28, 0, Glow: .1f);
        if (b.Coarse) { b.Spot(scale, x, y, z, .15f, 8); return; }
        b.Hoop(Iron.Tint(1.5f), x, y, z, .155f, .022f, .03f, 18);
        b.Spot(scale, x, y, z - .004f, .155f, 18);
        for (int tick = -3; tick <= 3; tick++)
            using (b.Place(x, y, z - .01f, 0, 0, tick * 36)) b.Patch(tick == -3 ? danger : Soot, 0, .1f, 0, tick == -3 ? .05f : .014f, .036f);
        using (b.Place(x, y, z - .016f, 0, 0, turn)) b.Decal(Soot, 0, [new(-.012f, -.03f), new(.012f, -.03f), new(.003f, .115f), new(-.003f, .115f)]);
        b.Spot(Soot, x, y, z - .022f, .022f, 8);
    }

    // What stands out from it: a fold all round, hinges, a lever, the frame of its window or a warning on a plate, and a lamp.
    static void DoorLeaf(MeshBuilder b, Paint paint, bool meters, float face)
    {
        Paint fold = paint.Tint(1.18f);
        foreach (int side in LeftAndRight) b.Lath(fold, side * .52f, .3f, face + .01f, .05f, 1.92f, .03f);
        foreach (float y in (ReadOnlySpan<float>)[.3f, 2.17f]) b.Lath(fold, 0, y, face + .01f, .99f, .05f, .03f);
        foreach (float y in (ReadOnlySpan<float>)[.55f, 1.4f]) b.Slab(Iron, -.49f, y, face - .012f, .09f, .2f, .05f);
        b.Slab(Soot, .4f, 1.02f, face - .01f, .12f, .34f, .04f);
        b.Slab(Palette.Yellow, .4f, 1.1f, face - .028f, .05f, .2f, .03f);
        if (meters)
        {
            b.Patch(Soot, 0, 1.6f, face, .84f, .42f);
            foreach (int side in LeftAndRight) b.Lath(Iron, side * .44f, 1.56f, face + .01f, .05f, .5f, .05f);
            foreach (float y in (ReadOnlySpan<float>)[1.56f, 2.01f]) b.Lath(Iron, 0, y, face + .01f, .83f, .05f, .05f);
        }
        else
        {
            b.Lath(Palette.Yellow, 0, 1.6f, face, .62f, .42f, .035f);
            b.Decal(Soot, face - .046f, [new(-.17f, 1.98f), new(-.27f, 1.8f), new(-.2f, 1.8f), new(-.24f, 1.65f), new(-.11f, 1.84f), new(-.18f, 1.84f)]);
        }
        // Boots have scraped its foot, hands the paint beside the lever; its number is stencilled on.
        foreach (var (x, y, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(-.3f, .355f, .26f, .05f), (.12f, .355f, .4f, .035f), (.31f, 1.06f, .07f, .24f)])
            b.Decal(paint.Towards(Iron, .55f).Tint(1.15f), face - .004f, [new(x - wide / 2, y), new(x + wide * .4f, y), new(x + wide / 2, y + high * .5f),
                new(x + wide * .1f, y + high), new(x - wide * .36f, y + high * .7f)]);
        foreach (float y in (ReadOnlySpan<float>)[.55f, 1.4f])       // rust below the hinges
            b.Blend(-Vector3.UnitZ, (new(-.5f, y, face - .004f), Rust), (new(-.45f, y, face - .004f), Rust), (new(-.465f, y - .26f, face - .004f), paint),
                (new(-.48f, y - .26f, face - .004f), paint));
        b.Words(Palette.Cream.Tint(.85f), meters ? "M2" : "K7", .02f, 1.26f, face - .004f, .2f);
        b.Lath(Soot, -.3f, 1.18f, face + .01f, .17f, .17f, .03f);
        b.Spot(meters ? new(0x70E090, 0, Glow: .5f) : new(0xFF9030, 0, Glow: .6f), -.3f, 1.265f, face - .032f, .05f, 14);
    }
}
