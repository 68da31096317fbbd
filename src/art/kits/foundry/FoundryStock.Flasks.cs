using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// Boxes of sand that iron is cast in.
static partial class FoundryStock
{
    static readonly Paint bed = MouldSand.Tint(.78f) with { Gloss = 0, Rough = 1 },
        scorched = MouldSand.Tint(.35f) with { Gloss = 0 };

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
        b.Pool(bed, 0, size.Y - .002f, 0, size.X - .2f, size.Z - .2f);
        if (tiers < 3) using (b.Place(0, size.Y, 0)) OpenCast(b);        // nobody looks down on a high one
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

    // What is cast in open sand: two cog wheels, and the basin from which iron ran to both. It is about to set.
    static void OpenCast(MeshBuilder b)
    {
        Cog(b, -.42f, .225f, 8);
        Cog(b, .52f, .185f, 7);
        Cog(b, .1f, .085f, 0);
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-.2f, .03f), (.17f, .34f)])
        {
            b.Pool(scorched, (from + to) / 2, .008f, 0, to - from, .09f);
            b.Pool(RedHot, (from + to) / 2, .014f, 0, to - from, .045f);
        }
    }

    // Its sand stands up around it, and is scorched. Without teeth it is a basin.
    static void Cog(MeshBuilder b, float x, float radius, int teeth)
    {
        using var _ = b.Place(x, 0, 0);
        int corners = teeth == 0 ? 12 : b.Coarse ? 9 : teeth * 4, first = b.Vertices.Count;
        ReadOnlySpan<(float Out, float Up, Paint Paint)> rings = b.Coarse ? [(.03f, .006f, scorched), (0, .012f, Cooling), (-1, .012f, RedHot)]
            : [(.07f, .002f, bed), (.02f, .026f, bed.Tint(1.3f)), (.004f, .022f, scorched), (0, .008f, Cooling), (-1, .008f, RedHot)];
        for (int i = 0; i <= corners; i++)
            foreach (var (wider, up, paint) in rings)
            {
                // A tooth has steep sides.
                var way = Around(teeth == 0 || b.Coarse ? i : i - i % 4 + (i % 4) switch { 0 => 0, 1 => 2, 2 => 2.4f, _ => 3.6f }, corners);
                bool isGap = teeth > 0 && !b.Coarse && i % 4 > 1;
                float reach = MathF.Max(0, radius * (isGap ? .76f : 1) + wider);
                b.Paint = paint;
                b.Add(new(way.X * reach, up, way.Y * reach), Vector3.Normalize(new(way.X * wider * 6, 1, way.Y * wider * 6)), way * reach);
            }
        b.Weave(first, rings.Length);
        if (teeth == 0) return;
        using (b.Place(0, .02f, 0, 0, 90)) b.Spot(bed, 0, 0, 0, radius * .36f, 10);       // where its shaft will go
    }

    // The boxes of a high stack come from several sets: each in its own paint. None is red: men stand before them.
    static Paint BoxPaint(Paint paint, int number, int tiers) =>
        tiers < 3 ? paint.Tint(.9f + number * .16f) : (number % 3) switch { 0 => paint.Tint(1.1f), 1 => paint.Towards(new(0xD0A858), .62f), _ => paint.Tint(1.4f) };

    // Sheets between ribs, bolts along the flanges, and clamps from each box to the next.
    static void Side(MeshBuilder b, Paint paint, Vector2 size, int tiers, float face, int seed)
    {
        float tier = size.Y / tiers;
        bool hasHatch = size is { X: > 2 and < 3, Y: > 2 };
        int ribs = 2 * Math.Max(1, (int)MathF.Round(size.X / 2));     // none in the middle, where the number is
        for (int i = 0; i < tiers && !b.Coarse; i++)
            b.Sheet(BoxPaint(paint, i, tiers), 0, i * tier, .065f - face, size.X - .13f, tier - .105f, i * 4 + seed, scorched: i == tiers - 1 ? .45f : .15f);
        for (int i = 1; i < tiers && b.Coarse && tiers > 2; i += 3)
            b.Patch(BoxPaint(paint, i, tiers), 0, i * tier, .057f - face, size.X - .13f, tier - .1f);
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
        Paint shut = Palette.Yellow with { Gloss = .3f };
        b.Spot(Iron.Tint(.62f), 0, y, face - .03f, radius, 24);
        b.Hoop(Iron.Tint(1.1f), 0, y, face + .02f, radius, .12f, .13f, 24);
        if (b.Distant) return;
        if (b.Coarse)
        {
            b.Spot(shut, 0, y, face - .06f, wheel + .05f, 14);
            b.Spot(Iron.Tint(.5f), 0, y, face - .068f, wheel - .02f, 14);
            for (int spoke = 0; spoke < 180; spoke += 60)
                using (b.Place(0, y, 0, 0, 0, spoke)) b.Patch(shut, 0, -wheel, face - .076f, .05f, wheel * 2);
            return;
        }
        for (int bolt = 0; bolt < 8; bolt++)
        {
            var at = Around(bolt + .5f, 8) * (radius + .065f);
            b.Spot(Soot, at.X, y + at.Y, face - .12f, .034f, 6);
        }
        for (int spoke = 0; spoke < 180; spoke += 60)
            using (b.Place(0, y, 0, 0, 0, spoke)) b.Lath(shut, 0, -wheel, face - .12f, .05f, wheel * 2, .04f);
        b.Hoop(shut, 0, y, face - .1f, wheel, .05f, .07f, 24);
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
}
