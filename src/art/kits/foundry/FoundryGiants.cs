using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// What towers over the foundry and is steered by: a furnace at one end, a converter at the other, the pour between them.
static class FoundryGiants
{
    const float MouldHeight = 2.6f, LipHeight = 7.2f, Landing = .6f;

    /// Its tap hole faces -z, 4 m from its middle.
    public static void BlastFurnace(MeshBuilder b)
    {
        const int sides = 20;
        Hearth(b, sides);
        b.Shell(Plate, 4.2f, 3.8f, 8, 4.5f, sides);
        b.Shell(Plate, 8, 4.5f, 13, 3.7f, sides);
        b.Shell(Plate, 13, 3.7f, 24, 2.4f, sides);
        b.Disc(Soot, 4, .4f, 3.95f, sides);
        b.Disc(Enamel, 8, .18f, 4.56f, sides);
        b.Disc(Soot, 8.18f, .4f, 4.7f, sides);
        b.Disc(Soot, 12.8f, .4f, 3.9f, sides);
        b.Words(Palette.Cream, "1", 0, 10.4f, -4.45f, 1.8f);
        for (int turn = -105; turn <= 105; turn += 30)
            using (b.Place(0, 0, 0, turn)) BlastPipe(b, nozzle: Math.Abs(turn) > 30);
    }

    // The brick foot. It is open where the tap hole's porch stands.
    static void Hearth(MeshBuilder b, int sides)
    {
        const float radius = 3.8f, height = 4.2f, porch = 4.5f, lintel = 4.6f, front = -4;
        for (int side = 0; side < sides; side++)
        {
            Vector2 from = Around(side, sides) * radius, to = Around(side + 1, sides) * radius, middle = (from + to) / 2;
            if (middle.Y > 0 || MathF.Abs(middle.X) > 2)
                b.Blend(Vector3.Normalize(new(middle.X, 0, middle.Y)), (new(from.X, 0, from.Y), Masonry), (new(to.X, 0, to.Y), Masonry),
                    (new(to.X, height, to.Y), Masonry), (new(from.X, height, from.Y), Masonry));
        }
        b.FireWall(Iron, 0, 0, front, porch, lintel, new(.4f, 2.7f, 3.4f, 1.3f));
        foreach (int side in LeftAndRight) b.Slab(Iron, side * (porch / 2 - .2f), 0, -3.38f, .4f, lintel, 1.2f);
        b.Slab(Iron, 0, lintel - .4f, -3.38f, porch - .8f, .4f, 1.2f);
        if (!b.Shows(.05f)) return;
        // What holds the porch together, and its number.
        foreach (int side in LeftAndRight)
        {
            float x = side * (porch / 2 - .2f);
            b.Lath(Soot, x, 0, front, .2f, lintel, .05f);
            for (float y = .35f; y < lintel; y += .55f) b.Spot(Iron.Tint(1.2f), x, y, front - .056f, .05f, 6);
        }
        b.Lath(Soot, 0, lintel - .24f, front, porch - .6f, .2f, .05f);
        for (int bolt = -3; bolt <= 3; bolt++) b.Spot(Iron.Tint(1.2f), bolt * .56f, lintel - .14f, front - .056f, .05f, 6);
    }

    // A twelfth of the ring that blows into the furnace.
    static void BlastPipe(MeshBuilder b, bool nozzle)
    {
        b.Paint = Enamel;
        b.Bar(new(-1.55f, 6.2f, -5.1f), new(1.55f, 6.2f, -5.1f), .65f, sides: 10);      // main
        if (!nozzle) return;
        b.Bar(new(0, 6, -5.1f), new(0, 3.2f, -4.6f), .25f);                             // downpipe
        b.Bar(new(0, 3.35f, -4.7f), new(0, 2.7f, -3.7f), .25f);                         // nozzle
        b.Arch(Molten, 0, 1.5f, -3.86f, .6f, .8f);
    }

    /// A tall drum that heats the blast, 5 m across.
    public static void Stove(MeshBuilder b, string mark)
    {
        b.Shell(Plate with { Rgb = Enamel.Rgb }, 0, 2.5f, 3, 2.5f, 16);
        b.Shell(Plate with { Rgb = Palette.SteelBright.Rgb }, 3, 2.5f, 10, 2.5f, 16);
        b.Loft([new(10, 2.5f, 2.5f), new(11.3f, 2.1f, 2.1f), new(12.2f, 1.2f, 1.2f), new(12.5f, 0, 0)], 16, closeStart: false);
        foreach (float y in (float[])[3, 6.5f, 9.8f]) b.Disc(Soot, y, .25f, 2.6f, 16);
        b.Words(Soot, mark, 0, 8.2f, -2.55f, 1.3f);
        if (!b.Shows(.05f)) return;
        foreach (int side in LeftAndRight) using (b.Place(0, 0, 0, side * 34)) Manhole(b, 1.55f, -2.5f);
        using (b.Place(0, 0, 0, 56)) Ladder(b, 9.8f, -2.62f);
    }

    // A lid on a collar, with its bolts and a sign, that a man can creep in by.
    static void Manhole(MeshBuilder b, float y, float face)
    {
        b.Spot(Soot, 0, y, face - .03f, .56f, 14);
        b.Spot(Iron, 0, y, face - .042f, .44f, 14);
        for (int bolt = 0; bolt < 8; bolt++)
        {
            var at = Around(bolt + .5f, 8) * .5f;
            b.Spot(Iron.Tint(1.3f), at.X, y + at.Y, face - .042f, .04f, 6);
        }
        b.Slab(Lifting, 0, y - .03f, face - .07f, .4f, .06f, .05f);
    }

    static void Ladder(MeshBuilder b, float high, float face)
    {
        foreach (int side in LeftAndRight) b.Slab(Lifting, side * .22f, .5f, face, .05f, high, .05f);
        for (float y = .7f; y < high; y += .42f) b.Patch(Lifting.Tint(.8f), 0, y, face, .4f, .045f);
    }

    /// A pear of steel between two piers, tipped towards -z. It empties into the runner 4 m before its middle.
    public static void Converter(MeshBuilder b)
    {
        const int sides = 24;
        const float axle = 6;
        foreach (int side in LeftAndRight)
        {
            b.Chunk(Hearthstone.Tint(.62f), side * 4.4f, 0, 0, 2, axle - .8f, 4, .8f, .6f);      // dark: one fights before them, and they stand in its light
            // Iron goes round it where it would burst, and its foot is striped.
            foreach (var (y, wide, deep) in (ReadOnlySpan<(float, float, float)>)[(1.5f, 1.95f, 3.62f), (3.4f, 1.81f, 3.04f)])
                b.Slab(Soot, side * 4.4f, y, 0, wide, .2f, deep);
            b.Slab(Iron.Tint(.6f), side * 4.4f, 0, 0, 2.16f, .34f, 4.16f);
            if (b.Shows(.05f)) b.Stripes(side * 4.4f, .02f, -2.088f, 2.16f, .3f);
            using var _ = b.Place(side * 4.4f, axle, 0, 0, 0, 90);
            b.Disc(Enamel, -.7f, 1.4f, 1.2f, 12);
            b.Disc(Soot, -1.8f, 3.6f, .5f, 8);
        }
        using (b.Place(0, axle, .4f, 0, -68))
        {
            b.Paint = DarkIron.Tint(1.15f);
            // vessel
            b.Loft([new(-3.6f, 1.6f, 1.6f), new(-2.6f, 2.8f, 2.8f), new(1.2f, 3, 3), new(4, 1.8f, 1.8f)], sides, closeEnd: false);
            b.Disc(Enamel, -.6f, 1.2f, 3.25f, sides);
            b.Disc(Soot, 2, .3f, 2.72f, sides);
            b.HotShell(2.3f, 2.57f, 3.9f, 1.88f, sides);
            Brim(b, 4, 1.95f, sides, lip: -1);
        }
        Stream(b, new(0, 6.31f, -3.2f), new(0, 6.05f, -4.75f), new(0, .5f, -5.6f), .3f);
        using (b.Place(0, .56f, -5.5f)) b.Bath(0, .88f, 16);        // what it lights of the crust
        using (b.Place(0, .54f, -5.6f)) Crown(b);
    }

    /// What draws off the converter's smoke. It is built apart from it, so that neither is too long to be drawn in one version.
    public static void Hood(MeshBuilder b)
    {
        b.Paint = Soot;
        b.Block(0, 11.5f, -2, 8, 2.6f, 7, 0, .35f, .4f);
        using (b.Place(0, 0, -2)) b.Shell(Soot, 14, 1.3f, 24, 1.3f, 12);
        b.Stripes(0, 11.5f, -5.52f, 8, .5f);
    }

    // The mouth of a full vessel: what it holds lies within its hot rim, and is brightest towards the lip at that side of z.
    static void Brim(MeshBuilder b, float y, float radius, int sides, int lip)
    {
        const float above = .05f, deep = .3f;
        float inner = radius * .9f;
        b.Shell(Soot, y - .25f, radius, y + above, radius, sides);
        b.Bath(y - deep, inner, sides, lean: lip * inner * .28f);
        for (int i = 0; i < sides; i++)
        {
            Vector2 p = Around(i, sides), q = Around(i + 1, sides), middle = Around(i + .5f, sides);
            b.Blend(Vector3.UnitY, (At(p, radius, above), Soot.Matt), (At(q, radius, above), Soot.Matt), (At(q, inner, above), Cooling), (At(p, inner, above), Cooling));
            b.Blend(new(-middle.X, 0, -middle.Y), (At(p, inner, above), Cooling), (At(q, inner, above), Cooling), (At(q, inner, -deep), Molten),
                (At(p, inner, -deep), Molten));
        }

        Vector3 At(Vector2 way, float reach, float up) => new(way.X * reach, y + up, way.Y * reach);
    }

    // Iron that runs out along a spout, bends over its lip in one curve and falls ever steeper: the faster, the slimmer, until it spreads where it lands.
    // Its white core lies in skins that are seen from inside: they make it yellow, then orange towards its rim, from wherever one looks.
    static void Stream(MeshBuilder b, Vector3 inside, Vector3 lip, Vector3 end, float radius)
    {
        int runs = b.Coarse ? 1 : 3, falls = b.Coarse ? 11 : 26, sides = b.Coarse ? 6 : 14;
        var ahead = Vector3.Normalize(lip - inside);
        Vector3 bend = lip + ahead * MathF.Abs(end.Z - lip.Z) * .85f, steep = end with { Y = float.Lerp(lip.Y, end.Y, .3f) };
        Span<(Vector3 At, float Wide)> path = stackalloc (Vector3, float)[runs + falls + 3];
        for (int i = 0; i <= runs; i++) path[i] = (Vector3.Lerp(inside, lip, i / (float)runs), 1.1f);
        for (int i = 1; i <= falls; i++)
        {
            float t = i / (float)falls * .98f, left = 1 - t;
            var at = lip * left * left * left + bend * 3 * left * left * t + steep * 3 * left * t * t + end * t * t * t;
            float down = (lip.Y - at.Y) / (lip.Y - end.Y);
            // It wavers, and draws into knots before it would break into drops.
            path[i + runs] = (at + new Vector3(MathF.Sin(down * 10), 0, MathF.Cos(down * 13)) * .07f * down, 1.1f - .68f * MathF.Sqrt(down) + .1f * down * MathF.Sin(down * 26));
        }
        path[^2] = (end + Vector3.UnitY * .12f, .7f);
        path[^1] = (end, 1.7f);
        Spout(b, inside, lip, radius);
        Paint rim = Molten with { Rgb = 0xD43C04, Glow = .56f };
        Skin(Blinding, .44f, 1, path);
        if (!b.Coarse) Skin(Blinding.Towards(WhiteHot, .6f), .72f, -1, path);
        Skin(WhiteHot, .86f, -1, path);
        if (!b.Coarse) Skin(WhiteHot.Towards(rim, .78f) with { Glow = .66f }, 1.12f, -1, path);
        Skin(rim, 1.56f, -1, path);

        // The core is streaked with what has cooled.
        void Skin(Paint paint, float breadth, int facing, ReadOnlySpan<(Vector3 At, float Wide)> path)
        {
            b.Paint = paint;
            for (int ring = 0; ring < path.Length; ring++)
            {
                var along = Vector3.Normalize(path[Math.Min(ring + 1, path.Length - 1)].At - path[Math.Max(ring - 1, 0)].At);
                var aside = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitX));
                float flat = float.Lerp(.42f, 1, Math.Clamp((ring - runs) / (falls * .5f), 0, 1));       // it lies in the spout
                for (int i = 0; i <= sides; i++)
                {
                    var way = Around(i, sides);
                    var outwards = Vector3.UnitX * way.X + aside * way.Y * flat;
                    if (facing > 0) b.Paint = paint.Towards(WhiteHot, MathF.Max(0, MathF.Sin(ring * .9f + way.X * 4 + way.Y * 3)) * .8f);
                    else if (breadth > 1.5f) b.Paint = paint.Towards(Cooling, .45f + .45f * MathF.Sin(ring * 1.3f + way.X * 5));
                    int here = b.Add(path[ring].At + outwards * (radius * path[ring].Wide * breadth), outwards * facing, default);
                    if (ring > 0 && i > 0) b.Quad(here - sides - 2, here - sides - 1, here, here - 1);
                }
            }
        }
    }

    // What a stream of that radius runs out through: half a pipe of iron below it, red hot within.
    static void Spout(MeshBuilder b, Vector3 inside, Vector3 lip, float radius)
    {
        int steps = b.Coarse ? 4 : 10;
        var ahead = Vector3.Normalize(lip - inside);
        var up = new Vector3(0, MathF.Abs(ahead.Z), -ahead.Y * MathF.Sign(ahead.Z));
        ReadOnlySpan<(Vector3 At, float Thick, float Facing)> rings = [(inside, 0, -1), (lip, 0, -1), (lip, 0, 0), (lip, 1, 0), (lip, 1, 1), (inside, 1, 1)];
        for (int ring = 0; ring < rings.Length; ring++)
            for (int i = 0; i <= steps; i++)
            {
                var (at, thick, facing) = rings[ring];
                var way = Around(i, steps * 2) * new Vector2(1, -1);
                var outwards = Vector3.UnitX * way.X + up * way.Y;
                b.Paint = thick > 0 ? Soot : way.Y > -.3f ? RedHot : Molten;
                var place = at + up * radius * .73f + (Vector3.UnitX * way.X * (2 + thick * .4f) + up * way.Y * (1.5f + thick * .4f)) * radius;
                int here = b.Add(place, facing == 0 ? ahead : outwards * facing, new(way.X, place.Z));
                if (ring % 2 == 1 && i > 0) b.Quad(here - steps - 2, here - steps - 1, here, here - 1);
            }
        foreach (int side in LeftAndRight)
        {
            Vector3 edge = up * radius * .73f + Vector3.UnitX * side * radius * 2, outer = edge + Vector3.UnitX * side * radius * .4f;
            b.Blend(up, (inside + edge, RedHot), (lip + edge, RedHot), (lip + outer, Soot), (inside + outer, Soot));
        }
    }

    /// The ladle that pours onto the origin, below its crane.
    public static void Pour(MeshBuilder b)
    {
        Vector3 lip = new(0, LipHeight, -.7f);
        using (b.Place(0, lip.Y, lip.Z, 0, 58)) GreatLadle(b);
        b.Paint = Soot;
        foreach (int side in LeftAndRight) b.Strut(new(side * .55f, LipHeight + .75f, -5.6f), new(side * .55f, FoundryHall.RailHeight + .5f, -4.9f), .05f);    // tips it
        Stream(b, lip + new Vector3(0, .47f, -.9f), lip + new Vector3(0, .22f, .55f), new(0, MouldHeight + .36f, Landing), .24f);
    }

    /// The crane across the hall. What it holds is built apart from it.
    public static void Crane(MeshBuilder b)
    {
        const float span = FoundryHall.Width - 1, rail = FoundryHall.RailHeight, hookHeight = LipHeight + .5f;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, -3.2f, turn))
            {
                for (int part = -1; part <= 1; part++) b.Chunk(Lifting, part * span / 3, rail, -1, span / 3, 1.3f, .6f);
                b.Words(Palette.Black, "120 T", -7, rail + .65f, -1.32f, .7f);
                b.Stripes(7, rail + .3f, -1.32f, 4.2f, .7f);
                b.Chunk(Lifting, 2.45f, hookHeight - .5f, 0, .25f, 2.7f, 1, 1, .5f);
                b.Paint = Soot;
                // ropes
                foreach (int side in LeftAndRight) b.Strut(new(1.6f, hookHeight + 2.5f, 0), new(1.6f, rail + .4f, side * .5f), .06f);
            }
        b.Chunk(Lifting, 0, hookHeight + 2.15f, -3.2f, 5.4f, .55f, .6f);
        b.Slab(Soot, 0, rail + .3f, -3.2f, 4.6f, 1.6f, 1.4f);   // trolley
    }

    // Upright, by the lip at +z. Who stands behind it sees its underside: flat, on two skids, and wide open above.
    static void GreatLadle(MeshBuilder b)
    {
        const int sides = 28, ribs = 10;
        const float height = 3.8f, radius = 2, foot = 1.3f, brim = 3.55f;
        Paint steel = Shell with { Rgb = 0x384A62 };        // in the light of the pour that is grey: grey would be wood
        using var _ = b.Place(0, -height, -radius);
        b.Paint = steel;
        b.Loft([new(0, foot, foot), new(.12f, foot + .05f, foot + .05f)], sides, closeEnd: false);
        b.HotShell(.12f, foot + .05f, brim, radius - .02f, sides);
        for (int rib = 0; rib < ribs; rib++)
        {
            var way = Around(rib + .5f, ribs);
            b.Paint = steel.Tint(.7f);
            b.Strut(new(way.X * (foot + .06f), .1f, way.Y * (foot + .06f)), new(way.X * 1.84f, 2.75f, way.Y * 1.84f), .075f);
        }
        using (b.Place(0, 0, 0, 0, -90))            // underside
        {
            foreach (int side in LeftAndRight) b.Slab(Lifting, side * .55f, -1.05f, -.1f, .22f, 2.1f, .2f);
            for (int bolt = 0; bolt < 16 && !b.Coarse; bolt++)
            {
                var at = Around(bolt + .5f, 16) * (foot - .14f);
                b.Spot(steel.Tint(1.7f), at.X, at.Y, -.02f, .055f, 6);
            }
        }
        Brim(b, height, radius + .1f, sides, lip: 1);
        foreach (int side in LeftAndRight) b.Slab(steel.Tint(.6f), side * 1.68f, 1.65f, 0, .36f, .9f, .9f);     // what its pins are set in
        using (b.Place(0, 2.1f, 0, 0, 0, 90)) b.Disc(Soot, -2.75f, 5.5f, .3f, 8);
    }

    /// The mould in the middle of the hall, 4.4 m square: dark, so that all eyes go to what it holds.
    public static void GreatMould(MeshBuilder b)
    {
        const float side = 4.3f, tier = MouldHeight / 3;
        Paint iron = DarkIron.Tint(1.2f);
        b.Slab(Soot.Tint(.4f), 0, 0, 0, side - .1f, MouldHeight - .2f, side - .1f);                                 // what shows at its joints
        b.Edge = iron.Tint(1.5f);
        for (int i = 0; i < 3; i++) b.Chunk(iron, 0, i * tier, 0, side, tier - .08f, side);
        b.Edge = null;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int end in LeftAndRight) b.Slab(Iron.Tint(.72f), end * 1.5f, 0, -side / 2, .3f, MouldHeight, .1f);    // clamps
                b.Words(Palette.Cream, "40 T", 0, 1.32f, -side / 2 - .012f, .54f);
                MouldSide(b, iron, side / 2, tier);
            }
        b.Bath(MouldHeight - .07f, 1.92f, 24, heap: .55f);                                                          // what the stream falls into
        using (b.Place(0, MouldHeight + .36f, Landing)) Crown(b);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) b.Slab(Soot, 0, MouldHeight - .09f, .1f - side / 2, side - .42f, .13f, .2f);     // lip
    }

    // Ribs, bolts in rows, wedges that hold the clamps, and iron that has run over: the rim above is red with heat.
    static void MouldSide(MeshBuilder b, Paint iron, float face, float tier)
    {
        Paint cold = iron.Matt, set = DarkIron.Tint(.42f).Matt, ruddy = Cooling with { Glow = .2f };
        float rim = MouldHeight - .12f, low = rim - .3f, skin = -face - .006f;
        foreach (var (left, right) in (ReadOnlySpan<(float, float)>)[(-2.08f, -1.66f), (-1.34f, 1.34f), (1.66f, 2.08f)])
            b.Blend(-Vector3.UnitZ, (new(left, low, skin), cold), (new(right, low, skin), cold), (new(right, rim, skin), ruddy), (new(left, rim, skin), ruddy));
        if (b.Coarse) return;
        foreach (int part in (ReadOnlySpan<int>)[0, 2])
            for (int rib = -1; rib <= 1; rib++) b.Lath(iron.Tint(1.2f), rib * .72f, part * tier + .07f, -face, .1f, tier - .22f, .045f);
        for (int joint = 1; joint < 3; joint++)
            for (int bolt = -3; bolt <= 3; bolt++)
            {
                b.Spot(Soot.Tint(.4f), bolt * .36f, joint * tier + .06f, skin, .042f, 6);
                b.Spot(Iron, bolt * .36f, joint * tier + .066f, skin - .005f, .03f, 6);
            }
        foreach (int end in LeftAndRight)
        {
            using var _ = b.Place(end * 1.5f, 0, -face - .05f);
            b.Patch(Iron.Tint(1.25f), end * -.138f, 0, -.004f, .022f, MouldHeight);                             // rubbed by chains
            for (int joint = 1; joint < 3; joint++)
            {
                b.Lath(Soot.Tint(.7f), 0, joint * tier - .16f, 0, .2f, .24f, .03f);
                using (b.Place(0, joint * tier - .05f, -.03f, 0, 0, end * 8)) b.Lath(Rust.Tint(1.2f), 0, 0, 0, .34f, .06f, .03f);
            }
        }
        foreach (var (x, wide, down) in (ReadOnlySpan<(float, float, float)>)[(-1.04f, .062f, .95f), (-.86f, .04f, .5f), (.3f, .034f, .36f), (1.12f, .055f, .7f)])
            b.Drip(x, rim + .05f, down, wide, -skin + .006f, 0, -skin + .006f);
    }

    // What the stream throws up where it lands: a lip that bends outwards, higher here and lower there, and cools towards its edge.
    static void Crown(MeshBuilder b)
    {
        int parts = b.Coarse ? 10 : 22;
        ReadOnlySpan<(float Out, float Up, Paint Paint)> rings = [(.3f, 0, Blinding), (.44f, .5f, WhiteHot), (.62f, 1, Molten), (.74f, .84f, RedHot)];
        int first = b.Vertices.Count;
        for (int part = 0; part <= parts; part++)
            foreach (var (outward, up, paint) in rings)
            {
                float turn = part % parts * MathF.Tau / parts, high = .17f + .06f * MathF.Sin(turn * 3 + 1) + .05f * MathF.Sin(turn * 7);
                var way = Around(part % parts, parts) * outward * (1 + .12f * up * MathF.Sin(turn * 5));
                b.Paint = paint;
                b.Add(new(way.X, high * up, way.Y), Vector3.UnitY, way);
            }
        for (int at = first + rings.Length; at < b.Vertices.Count; at++)
            if ((at - first) % rings.Length > 0)
            {
                int before = at - rings.Length;
                b.Quad(before - 1, before, at, at - 1);         // from outside and from within
                b.Quad(before - 1, at - 1, at, before);
            }
    }

    /// A lit catwalk past the blast furnace and its stoves, by which one sees from the far end of the hall where it ends. Its floor lies on y = 0.
    public static void Catwalk(MeshBuilder b)
    {
        const float half = 8.8f, deep = 1, apart = 2.2f;
        Paint warm = new(0xFFCC88, 0, Glow: .9f), rail = Lifting.Tint(1.1f);
        for (int part = -1; part <= 1; part++) b.Slab(Soot, part * (half - .06f) * 2 / 3, -.12f, 0, (half - .06f) * 2 / 3, .12f, deep);
        b.Slab(Lifting.Tint(.8f), 0, -.3f, -deep / 2, half * 2, .32f, .08f);
        b.Paint = rail;
        foreach (float y in (ReadOnlySpan<float>)[.5f, 1]) b.Strut(new(-half, y, -deep / 2), new(half, y, -deep / 2), .035f);
        for (float x = -half; x < half + .1f; x += apart)
        {
            b.Paint = rail;
            b.Strut(new(x, 0, -deep / 2), new(x, 1, -deep / 2), .04f);
            if (x > half - apart / 2) break;
            b.Slab(Soot, x + apart / 2, -.42f, -.2f, .6f, .12f, .5f);
            b.Slab(warm, x + apart / 2, -.54f, -.2f, .5f, .13f, .4f);
        }
    }

    // A trolley's wheel that faces -z.
    static void Spokes(MeshBuilder b, Paint paint, float radius)
    {
        b.Hoop(paint, 0, 0, .06f, radius - .1f, .1f, .14f, 20);
        for (int spoke = 0; spoke < 180; spoke += 45) using (b.Place(0, 0, 0, 0, 0, spoke)) b.Slab(paint.Tint(.85f), 0, .05f - radius, 0, .07f, 2 * radius - .1f, .06f);
        using (b.Place(0, 0, 0, 0, 90)) b.Disc(paint.Tint(1.15f), -.1f, .2f, .14f, 12);
        b.Spot(Soot.Tint(.5f), 0, 0, -.115f, .06f, 8);
    }

    // A gear wheel that faces -z.
    static void Cog(MeshBuilder b, Paint paint, float radius)
    {
        const int teeth = 10;
        using (b.Place(0, 0, 0, 0, 90)) b.Disc(paint, -.08f, .16f, radius * .84f, 20);
        for (int tooth = 0; tooth < teeth; tooth++)
            using (b.Place(0, 0, 0, 0, 0, tooth * 360f / teeth)) b.Slab(paint.Tint(1.1f), 0, radius * .76f, 0, radius * .26f, radius * .26f, .15f);
        b.Spot(paint.Tint(.7f), 0, 0, -.088f, radius * .6f, 16);
        b.Spot(paint.Tint(1.15f), 0, 0, -.096f, radius * .36f, 12);
        b.Spot(Soot.Tint(.5f), 0, 0, -.104f, radius * .2f, 10);
    }

    // Of that length along x, its web upright.
    static void Girder(MeshBuilder b, Paint paint, float length)
    {
        foreach (float y in (ReadOnlySpan<float>)[-.17f, .13f]) b.Slab(paint, 0, y, 0, length, .04f, .26f);
        b.Slab(paint.Tint(.8f), 0, -.13f, 0, length - .01f, .26f, .04f);
    }

    // A wall of old moulding boxes, bolted together and capped with a rail, with a hook that holds a chain.
    static void Bunker(MeshBuilder b, float x)
    {
        const float high = 2, wide = .3f, deep = 4;
        b.Slab(Plate.Tint(.8f), x, 0, 0, wide - .06f, high - .1f, deep - .06f);
        b.Slab(Palette.Yellow.Tint(.85f), x, high - .1f, 0, wide, .1f, deep);
        foreach (float y in (ReadOnlySpan<float>)[0, .6f, 1.25f]) b.Slab(Rust, x, y, 0, wide, .1f, deep);
        using (b.Place(x, 0, -deep / 2)) b.Stripes(0, .12f, .022f, wide - .08f, .46f);
        foreach (int side in LeftAndRight)
            using (b.Place(x + side * (wide / 2 - .03f), 0, 0, side * -90))
            {
                for (int rib = -1; rib <= 1; rib++) b.Lath(Enamel.Tint(.75f), rib * 1.35f, .1f, 0, .14f, high - .2f, .035f);
                if (b.Coarse) continue;
                for (int link = 0; link < 11; link++)        // it hangs from one rib to the next
                {
                    float at = link / 5f - 1;
                    b.Spot(Soot.Tint(.7f), at * .62f - .675f, 1.1f + at * at * .52f, -.045f, .055f, 6);
                }
            }
    }

    /// Sand or slag between two low walls, open towards -z; 6 x 4 m.
    public static void Heap(MeshBuilder b, Paint paint, int seed)
    {
        foreach (int side in LeftAndRight) Bunker(b, side * 2.85f);
        bool isSlag = paint.Rgb != MouldSand.Rgb;
        int across = b.Coarse ? 8 : isSlag ? 18 : 14, deep = b.Coarse ? 5 : isSlag ? 13 : 10;
        var chance = new Random(seed);
        // Between a corner that glows and one that does not its face would shine.
        const float ember = .02f;
        paint = paint with { Gloss = 0, Grain = Grain.Drift, Rough = .9f, Glow = isSlag ? ember : 0 };
        float slide = seed % 2 * 1.8f - 1.1f;       // where it has come down
        for (int row = 0; row <= deep; row++)
            for (int i = 0; i <= across; i++)
            {
                const float e = .12f;
                float x = (i / (float)across - .5f) * 5.4f, z = row * 4f / deep - 2, high = High(x, z);
                var normal = Vector3.Normalize(new(High(x - e, z) - High(x + e, z), 2 * e, High(x, z - e) - High(x, z + e)));
                float fresh = Slid(x, z);
                // Damp and dry by turns, and trodden: each clod has a tone of its own.
                float clod = (i * 7 + row * 11 + i * row * 3) % 9 / 8f - .5f;
                b.Paint = paint.Tint((.5f + normal.Y * .5f - fresh * .16f + MathF.Min(high, 1) * .06f + clod * .26f) * (isSlag ? .6f : .84f));
                float rough = 1;
                if (isSlag && Heat(x, z) is > .02f and var heat)
                {
                    rough = 1 - heat;
                    b.Paint = b.Paint.Towards(heat < .5f ? Cooling : RedHot, heat * 1.6f) with { Glow = MathF.Max(ember, heat * .3f) };
                }
                b.Add(new(x, row > 0 && row < deep ? MathF.Max(high * .5f, high + clod * (isSlag ? .24f : .13f) * rough) : high, z),
                    Vector3.Normalize(normal + new Vector3(clod * .5f, 0, (i + row) % 3 * .2f - .2f) * rough), new(x, z));
                if (row == 0 || i == 0) continue;
                int here = b.Vertices.Count - 1;
                b.Quad(here - across - 2, here - across - 1, here, here - 1);
            }
        for (int lump = 0; lump < (b.Coarse ? 5 : 18); lump++)      // they have rolled to its foot
        {
            float x = lump % 3 == 0 ? chance.Within(2.4f) : slide + chance.Within(.8f), z = chance.Between(-1.95f, -1.1f), size = chance.Between(.06f, .17f);
            using (b.Place(x, High(x, z) + size * .2f, z, chance.Next(360), chance.Within(30), chance.Within(30)))
                b.Ore(paint.Tint(chance.Between(.8f, 1.2f)), size);
        }
        for (int lump = 0; lump < (b.Coarse ? 7 : 16) && !isSlag; lump++)      // cores that have not fallen apart, with soot on one side
        {
            float x = chance.Within(2.3f), z = chance.Between(-1.2f, 1.6f), size = chance.Between(.2f, .46f);
            using (b.Place(x, High(x, z) + size * .1f, z, chance.Next(360), chance.Within(30), chance.Within(30)))
                b.Ore(paint.Towards(Soot, chance.NextSingle()).Tint(chance.Between(.7f, 1)), size);
        }
        if (isSlag) Scrap();
        using (b.Place(.9f, High(.9f, -.75f) - .1f, -.75f, 24, -14, 12))      // a shovel, thrust in to its shoulder
        {
            b.Slab(Iron.Tint(1.2f), 0, -.25f, 0, .3f, .31f, .03f);
            b.Paint = Palette.Wood;
            b.Strut(new(0, .1f, 0), new(0, 1.15f, 0), .03f);
            b.Slab(Palette.Yellow, 0, 1.13f, 0, .2f, .05f, .05f);
        }

        // Castings that have failed lie on what was swept up with them. Crumbs have rolled to its foot.
        void Scrap()
        {
            if (b.Coarse) return;
            for (int lump = 0; lump < 22; lump++)
            {
                float x = chance.Within(2.5f), z = float.Lerp(-1.9f, 1.2f, chance.NextSingle() * chance.NextSingle()), size = chance.Between(.16f, .4f);
                using (b.Place(x, High(x, z) + size * .08f, z, chance.Next(360), chance.Within(25), chance.Within(25)))
                    b.Ore(lump % 11 == 4 ? Cooling : paint.Tint(chance.Between(.6f, .95f)), size);
            }
            Paint steel = Iron.Tint(.6f), old = Rust.Tint(.85f), dark = Soot.Tint(.5f);
            using (On(-1.5f, -.75f, 24, -52)) Spokes(b, steel, .62f);
            using (On(1.62f, -.9f, -28, -40)) Cog(b, Bronze.Tint(.42f) with { Gloss = .4f }, .5f);
            using (On(.35f, .5f, 14, -50)) Cog(b, steel.Tint(.7f), .36f);
            using (On(.15f, -.55f, 68, 8, -14)) Girder(b, old, 2.3f);
            using (On(-.9f, .65f, -32, 4, 18)) Girder(b, Shell.Tint(1.2f), 1.7f);
            foreach (var (x, z, yaw, roll, length, radius) in (ReadOnlySpan<(float, float, float, float, float, float)>)
                [(1.1f, .1f, 118, 76, 1.9f, .15f), (-.55f, -1.25f, 12, 88, 1.3f, .2f), (-2, .4f, 60, 70, 1.2f, .12f)])
                using (On(x, z, yaw, 0, roll))
                {
                    var pipe = radius > .18f ? Enamel.Tint(.8f) : old.Tint(1.1f);
                    b.Shell(pipe, -length / 2, radius, length / 2, radius, 12);
                    foreach (int end in LeftAndRight)
                    {
                        b.Disc(pipe.Tint(1.2f), end * (length / 2 - .05f) - .05f, .1f, radius + .05f, 12);           // flange
                        using var mouth = b.Place(0, end * length / 2, 0, 0, end * 90);
                        b.Spot(dark, 0, 0, -.008f, radius * .82f, 12);
                    }
                }
        }

        // Half sunk in where it lies. A pitch of -50 lays a thing that faces -z onto the slope.
        MeshBuilder.Scope On(float x, float z, float yaw, float pitch, float roll = 0) => b.Place(x, High(x, z) + .1f, z, yaw, -pitch, roll);

        // Flat at its foot, then as steep as it will lie.
        float High(float x, float z)
        {
            float up = (z + 2) / 4, soft = up * up * (3 - 2 * up) * .45f + up * .55f;
            if (isSlag) return (up * .7f + soft * .3f) * (2.5f - MathF.Abs(x) * .34f + MathF.Sin(x * 2.2f + seed + z) * .14f);
            float ridge = 2.75f - x * x * .12f + MathF.Sin(x * 1.7f + seed) * .16f + MathF.Sin(x * 3.1f + z * 1.3f) * .05f;
            float rills = MathF.Abs(MathF.Sin(x * 2.6f + seed + z * .35f)) * .22f * up * (1.6f - up);
            return (soft * ridge - rills - Slid(x, z) * .3f * MathF.Min(1, up * 3) + Fan(x, z) * .1f) * (1 - Dug(x, z) * .86f);
        }

        // The last ladle's slag has run down it: still molten above, and about to set where it has spread at the foot.
        float Heat(float x, float z)
        {
            float off = (x - slide * .5f - .22f * MathF.Sin(z * 1.7f + seed)) / (.34f + .2f * MathF.Max(0, -z - .6f));
            return MathF.Exp(-off * off) * Math.Clamp(.62f + z * .2f, 0, 1) * Math.Clamp((z + 1.9f) * 2, 0, 1);
        }

        // 1 where shovels have cut into its foot and left a steep face.
        float Dug(float x, float z)
        {
            float off = (x + slide * .9f) / .85f;
            return Math.Clamp((1 - off * off) * 4, 0, 1) * Math.Clamp((-.35f - z) * 3.2f, 0, 1);
        }

        // 1 in the middle of the furrow, which widens downwards.
        float Slid(float x, float z)
        {
            float off = (x - slide) / (.75f - z * .18f);
            return z < 1.4f ? MathF.Exp(-off * off * 3) * Math.Clamp((1.4f - z) * 2, 0, 1) : 0;
        }

        float Fan(float x, float z) => MathF.Exp(-(x - slide) * (x - slide) * 1.4f - (z + 1.35f) * (z + 1.35f) * 6);
    }
}
