using System;
using System.Numerics;
using static Art.ShipKit;

namespace Art;

/// What is overhead: the cranes, their load, and lines of signal flags.
static class ShipRigging
{
    const float Foot = 2.4f, FootHeight = 2.6f, Slewing = 6.4f;

    // A trace of glow: the sky alone, whose light is blue, would turn it brown.
    static readonly Paint coral = new(0xF8703C, 0, Grain.Scratches, .2f, .06f);

    static readonly Paint[] bunting = [new(0xF0C030), new(0x2C64B8), new(0xF0F0E8), new(0xD84430), new(0x2C64B8)];

    /// <param name="tip">Height and reach of the jib's end.</param>
    /// <param name="bearing">Where the jib points, in degrees from +z. The foot does not turn with it.</param>
    public static void Crane(MeshBuilder b, Vector3 tip, int bearing, string number)
    {
        Pedestal(b, number);
        using var _ = b.Place(0, 0, 0, bearing);
        using (b.Place(0, Slewing, 0)) CraneHouse(b, number);
        Jib(b, new(0, Slewing + .6f, 1.1f), tip with { X = 0 });
    }

    static void Pedestal(MeshBuilder b, string number)
    {
        b.Paint = Plated(White).Tint(.84f);
        b.Block(0, 0, 0, Foot - .008f, FootHeight, Foot - .008f, .06f);                                                         // foot
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) b.Weathered(Plated(White), 0, .84f, -Foot / 2, Foot - .14f, FootHeight - .91f);
        b.Slab(Green.Tint(1.1f), 0, 0, 0, Foot + .01f, .84f, Foot + .01f);                                                      // painted up to the hip
        b.Slab(Green.Tint(.7f), 0, 0, 0, Foot + .03f, .14f, Foot + .03f);                                                       // skirting
        b.Paint = Buff;
        Column(b);
        Platform(b);
        b.Paint = Buff.Tint(.8f);
        foreach (float seam in (float[])[3.6f, 4.8f]) b.Bar(new(0, seam, 0), new(0, seam + .09f, 0), .94f, sides: 16);          // flanges
        b.Shell(Navy, 5.3f, .915f, 5.62f, .915f, 16);                                                                           // band
        b.Paint = Palette.SteelDark;
        b.Cylinder(Slewing - .35f, Slewing, 1.15f, sides: 16);                                                               // slewing ring
        for (int bolt = 0; bolt < 16 && !b.Coarse; bolt++)
            using (b.Place(0, FootHeight, 0, bolt * 22.5f)) b.Slab(Palette.SteelDark, 0, 0, -1.16f, .09f, .07f, .09f);
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn + 90)) DoorSide(b, number);
            using (b.Place(0, 0, 0, turn + 35))
            {
                b.Rungs(Grey, 0, 3.6f, -.9f, 2.4f);
                using (b.Place(0, FootHeight, -1.12f, 0, 12.4f)) b.Rungs(Grey, 0, 0, 0, 1.03f);                                  // down the flare to the foot
                b.Slab(Palette.SteelDark, .42f, 3.5f, -.85f, .07f, 2.5f, .07f);                                                 // cable
            }
            using (b.Place(0, 0, 0, turn + 80)) b.Words(Navy, number, 0, 4.3f, -.925f, .5f);
            using (b.Place(0, 0, 0, turn + 120)) b.RustStreak(Buff, 0, 4.78f, -.905f, .9f);
            using var _ = b.Place(0, 0, 0, turn);
            b.Patch(Buff, 0, .88f, -Foot / 2 - .006f, Foot - .12f, .045f);                                                      // line
            foreach (int side in LeftAndRight) b.Slab(White.Tint(.92f), side * .72f, .14f, -Foot / 2, .08f, 2.06f, .06f);       // stiffeners
            b.Spot(Navy, 0, 1.67f, -Foot / 2 - .01f, .46f, b.Coarse ? 12 : 40);
            b.Words(White.Tint(1.15f), number, 0, 1.67f, -Foot / 2 - .02f, .54f);
            foreach (int side in LeftAndRight) b.RustStreak(White, side * 1.1f, 2.46f, -Foot / 2, side > 0 ? 1.1f : .6f);
            b.RustedFoot(Green.Tint(1.1f), 0, .14f, -Foot / 2 - .011f, Foot - .02f, .5f, turn + 3);
            b.Slats(Green.Tint(.8f), Green.Tint(1.5f), 0, .3f, -Foot / 2 - .012f, .9f, .42f, b.Coarse ? 2 : 5);
            if (!b.Coarse) Fittings(b);
            using (b.Place(-1.12f, 2.2f, -Foot / 2 - .01f)) Markings.Hazard(b, 2.24f, .28f, .28f);
        }
    }

    // Half-way up a man can stand and grease the ring: a grating with a rail round the column, a beacon on it, and slack cables down to the foot.
    static void Platform(MeshBuilder b)
    {
        const float floor = 4.55f, reach = 1.62f, rail = .92f;
        int posts = b.Coarse ? 7 : 10;
        b.Disc(Grey.Tint(.7f), floor, .07f, reach, b.Coarse ? posts : 20);
        for (int i = 0; i < posts; i++)
        {
            Vector2 at = Around(i, posts) * (reach - .05f), next = Around(i + 1, posts) * (reach - .05f), inner = Around(i, posts) * .92f;
            b.Paint = Navy.Tint(1.1f);
            if (!b.Coarse) b.Strut(new(inner.X, floor - .62f, inner.Y), new(at.X, floor, at.Y), .05f);                       // bracket
            b.Paint = White;
            b.Strut(new(at.X, floor, at.Y), new(at.X, floor + rail, at.Y), .028f);
            foreach (float y in b.Coarse ? [rail] : (ReadOnlySpan<float>)[.48f, rail]) b.Strut(new(at.X, floor + y, at.Y), new(next.X, floor + y, next.Y), .025f);
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn + 18))
            {
                b.Slab(Palette.SteelDark, 0, floor - .5f, -1.36f, .2f, .5f, .2f);
                b.Slab(new Paint(0xFFA030, 0, Glow: .9f), 0, floor - .72f, -1.36f, .17f, .22f, .17f);                       // beacon
                b.Slab(Palette.SteelDark, 0, floor - .77f, -1.36f, .2f, .05f, .2f);
                if (b.Coarse) continue;
                b.Paint = Palette.Rubber.Tint(1.4f);
                foreach (var (x, slack) in (ReadOnlySpan<(float, float)>)[(.42f, .5f), (.56f, .34f)])
                    b.Hose([new(x, floor - .05f, -1.1f), new(x + .1f, floor - .9f, -1.1f - slack * .4f), new(x + .14f, floor - 1.5f, -1.16f - slack * .2f),
                        new(x, FootHeight, -1.04f)],
                        .035f, 6, 3);
            }
    }

    // It flares towards its foot, and fills the top of the view of whoever runs past: ribs hold the flare, the plates are welded and bolted at the flanges.
    static void Column(MeshBuilder b)
    {
        const float flare = 3.6f, upper = 4.8f, radius = .9f;
        if (b.Coarse)
        {
            b.Loft([new(FootHeight, 1.12f, 1.12f), new(flare, radius, radius), new(Slewing - .3f, radius, radius)], 16, closeStart: false);
            return;
        }
        Paint dirty = Buff.Tint(.66f), shaded = Buff.Tint(.8f), seam = Buff.Tint(.5f);
        b.Vessel(16, [(FootHeight, 1.12f, dirty), (FootHeight + .22f, 1.072f, Buff), (flare, radius, shaded),
            (flare, radius, Buff), (upper, radius, shaded), (upper, radius, Buff), (Slewing - .3f, radius, shaded)]);
        foreach (int turn in FrontAndBack)
        {
            foreach (int bearing in (ReadOnlySpan<int>)[-4, 68, 98, 140])
                using (b.Place(0, 0, 0, turn + bearing))
                {
                    b.Paint = shaded;
                    b.Plate([new(-1.19f, FootHeight), new(-1.19f, FootHeight + .12f), new(-.99f, flare), new(-.86f, flare), new(-1.08f, FootHeight)],
                        .05f, 0);       // rib
                }
            foreach (int bearing in (ReadOnlySpan<int>)[10, 102, 152])
                using (b.Place(0, 0, 0, turn + bearing))
                {
                    b.Patch(seam, 0, flare + .1f, -radius - .003f, .022f, upper - flare - .1f);
                    b.Patch(seam, .2f, upper + .1f, -radius + .02f, .022f, Slewing - upper - .5f);
                    if (bearing == 102) b.RustStreak(Buff, -.12f, flare - .01f, -radius - .01f, .5f);
                }
        }
        for (int bolt = 0; bolt < 18; bolt++)
            using (b.Place(0, 0, 0, bolt * 20))
                foreach (float flange in (ReadOnlySpan<float>)[flare, upper]) b.Spot(Palette.SteelDark, 0, flange + .045f, -.945f, .026f, 4);
    }

    // Its way in, with what the crane's driver needs beside it.
    static void DoorSide(MeshBuilder b, string number)
    {
        const float wall = -Foot / 2;
        b.ShipDoor(Grey, 0, 0, wall);
        if (b.Coarse) return;
        b.NamePlate(Navy, $"CRANE {number}", 0, 2.39f, wall - .015f, .13f);
        b.Slats(White.Tint(.8f), White.Tint(.9f), .86f, 1.5f, wall, .38f, .4f, 5);
        b.RustStreak(White, .74f, 1.44f, wall, .5f);
        b.Slab(Buff, -.86f, 1.36f, wall - .05f, .4f, .5f, .12f);                                                       // switches
        b.Slab(Buff.Tint(1.15f), -.86f, 1.4f, wall - .115f, .33f, .42f, .02f);
        b.Decal(Palette.Black, wall - .13f, [new(-.93f, 1.56f), new(-.79f, 1.56f), new(-.86f, 1.69f)]);
        b.Slab(Palette.SteelDark, -.86f, 1.86f, wall - .03f, .05f, FootHeight - 1.92f, .05f);                             // their cables, up and down
        b.Slab(Palette.SteelDark, -.94f, .14f, wall - .03f, .05f, 1.22f, .05f);
        foreach (float y in (ReadOnlySpan<float>)[.5f, 1.1f]) b.Slab(Grey, -.94f, y, wall - .035f, .13f, .05f, .07f);
    }

    // A handrail and a run of cable round the corner of the side that bears the number.
    static void Fittings(MeshBuilder b)
    {
        const float wall = -Foot / 2, x = -.96f;
        b.Paint = Buff;
        b.Strut(new(x, 1.08f, wall - .09f), new(x, 1.94f, wall - .09f), .024f);
        foreach (float y in (ReadOnlySpan<float>)[1.1f, 1.92f]) b.Strut(new(x, y, wall), new(x, y, wall - .1f), .022f);
        b.Slab(Grey, .96f, 1.3f, wall - .05f, .26f, .34f, .1f);                                                         // box
        b.Slab(Grey.Tint(1.25f), .96f, 1.33f, wall - .105f, .2f, .28f, .02f);
        b.Slab(Palette.SteelDark, .96f, .14f, wall - .025f, .045f, 1.16f, .045f);
        foreach (float y in (ReadOnlySpan<float>)[.4f, 1]) b.Slab(Grey.Tint(.8f), .96f, y, wall - .03f, .12f, .045f, .06f);
        foreach (int side in LeftAndRight)
            for (float y = .26f; y < 2.1f; y += .3f) b.Spot(White.Tint(.62f), side * .72f, y, wall - .036f, .016f, 6);        // rivets
    }

    static void CraneHouse(MeshBuilder b, string number)
    {
        b.Paint = Buff;
        b.Block(0, 0, 0, 2.3f, 4.6f, 2.5f, .1f, .75f, .55f);                                // house
        b.Paint = White;
        b.Block(0, 1.7f, 1.2f, 1.2f, 1.5f, 1.2f, .06f);                                     // cabin
        b.Slab(Glass, 0, 2.3f, 1.35f, 1.24f, .7f, .96f);                                    // its windows
        b.Paint = Navy;
        b.Block(0, 3.3f, 0, 1.93f, .6f, 1.73f, 0, .96f, .915f);                             // band
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90))
            {
                for (int slat = 0; slat < 5; slat++) b.Slab(Buff.Tint(.6f), 0, .5f + slat * .13f, -1.13f + slat * .01f, .9f, .05f, .05f);           // louvres
                using (b.Place(0, 0, -1.15f, 0, 3.6f))
                {
                    b.Slab(Buff.Tint(.85f), 0, 1.5f, .02f, 1.3f, 1.1f, .03f);                                                             // hatch
                    b.Words(Navy, number, 0, 2.05f, -.006f, .7f);
                    PlatedSide(b, 1.06f, .72f, side);
                }
            }
        using (b.Place(0, 0, -1.257f, 0, 7))
        {
            using (b.Place(-.78f, .16f, -.016f)) Markings.Hazard(b, 1.56f, .26f, .26f);
            b.Words(Navy, "CORAL", 0, 2.2f, -.008f, .3f);
            PlatedSide(b, .98f, .8f, 0);
        }
        b.Paint = Palette.SteelDark;
        b.Bar(new(-.6f, 4.7f, .2f), new(.6f, 4.7f, .2f), .4f, sides: 10, closed: true);     // winch
    }

    // Plates end in seams with a row of rivets along each edge. Half as wide at its head as at its foot, a side gives both.
    static void PlatedSide(MeshBuilder b, float foot, float head, int number)
    {
        const float high = 3.2f, step = .34f;
        if (b.Coarse) return;
        foreach (float y in (ReadOnlySpan<float>)[1.36f, 2.76f]) b.Patch(Buff.Tint(.55f), 0, y, -.011f, 2 * float.Lerp(foot, head, y / high), .022f);
        foreach (int side in LeftAndRight)
        {
            for (float y = .52f; y < high; y += step) b.Spot(Buff.Tint(.55f), side * (float.Lerp(foot, head, y / high) - .04f), y, -.011f, .022f, 4);
            if (side > 0) b.RustStreak(Buff, side * (.5f + number * .12f), 1.33f, -.012f, .56f - side * .14f);
        }
    }

    static void Jib(MeshBuilder b, Vector3 heel, Vector3 tip)
    {
        const int braces = 5;
        b.Paint = Buff;
        foreach (int side in LeftAndRight) b.Bar(OnBoom(side, 0), OnBoom(side, 1), .3f, .18f, 4, closed: true);         // booms
        for (int i = 1; i <= braces; i++) b.Strut(OnBoom(-1, i / (float)braces), OnBoom(1, i / (float)braces), .14f);   // cross braces
        b.Paint = Palette.SteelDark;
        b.Bar(tip with { X = -.3f }, tip with { X = .3f }, .4f, sides: 10, closed: true);                               // sheave
        // ropes
        foreach (int side in LeftAndRight) b.Strut(new(side * .45f, Slewing + 5, .2f), tip + new Vector3(side * .2f, .3f, 0), .03f);

        Vector3 OnBoom(int side, float share) => Vector3.Lerp(heel with { X = side * 1.05f }, tip with { X = side * .4f }, share);
    }

    /// A container in its slings. The origin is the jib's end, from which the hook hangs so far down.
    public static void Load(MeshBuilder b, float drop)
    {
        const float slings = 2;
        b.Paint = Palette.SteelDark;
        b.Strut(default, new(0, -drop, 0), .04f);                                                   // rope
        foreach (int end in LeftAndRight)
            foreach (int side in LeftAndRight)
                b.Strut(new(0, -drop, 0), new(end * 2.9f, -drop - slings, side * 1.1f), .03f);      // sling
        b.Paint = Palette.Yellow;
        b.Block(0, -drop - .1f, 0, .5f, .8f, .3f, .08f);                                            // hook block
        using var _ = b.Place(0, -drop - slings - 2.56f, 0);
        DockStorage.Container(b, coral, 6.06f, "CORAL LINE", Palette.Cream with { Rgb = 0xFFF0D0, Gloss = 0, Glow = .3f },
            isOverhead: true);                                                                      // its side is in the shade
        // Its floor, and three bearers below it: whoever sees more of it than a line stands right under it.
        b.Slab(Palette.SteelDark, 0, -.01f, 0, 5.86f, .02f, 2.24f);
        foreach (int bearer in (ReadOnlySpan<int>)[-1, 0, 1]) b.Slab(coral.Tint(.6f), 0, -.1f, bearer * .9f, 5.7f, .1f, .24f);
    }

    /// What holds a container of 6.06 m that another stands on: a rod from the deck to each upper corner, made tight by its turnbuckle.
    public static void Lashings(MeshBuilder b)
    {
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (int side in LeftAndRight)
                {
                    Vector3 eye = new(side * 1.25f, .05f, -1.36f), corner = new(side * 2.9f, 2.52f, -1.25f);
                    b.Paint = Palette.SteelDark;
                    b.Block(eye.X, 0, eye.Z, .26f, .07f, .14f, .02f);
                    b.Paint = Palette.SteelBright;
                    b.Bar(eye, corner, .022f, sides: 5);
                    b.Paint = Palette.Yellow;
                    b.Bar(Vector3.Lerp(eye, corner, .12f), Vector3.Lerp(eye, corner, .3f), .05f, sides: 6, closed: true);
                    b.Paint = Palette.SteelDark;
                    b.Bar(Vector3.Lerp(eye, corner, .96f), corner, .05f, sides: 5, closed: true);
                }
    }

    /// A line that sags on its way from the origin, with a flag every so often.
    public static void Flags(MeshBuilder b, Vector3 to)
    {
        int count = (int)(to.Length() / 1.5f);
        for (int i = 0; i < count; i++)
        {
            b.Paint = Palette.Steel;
            b.Bar(OnLine(i), OnLine(i + 1), .025f, sides: 3);
            if (i > 0) Flag(b, OnLine(i), OnLine(i + .62f), i);
        }

        Vector3 OnLine(float step) => to * (step / count) - Vector3.UnitY * (1.6f * MathF.Sin(step / count * MathF.PI));
    }

    // In two colours and blown to the side, so that it also shows to one who looks along the line. Every third is a pennant.
    static void Flag(MeshBuilder b, Vector3 from, Vector3 to, int number)
    {
        var fly = new Vector3(.55f + number % 3 * .1f, -.75f, -.1f);
        var middle = (from + to) / 2;
        float taper = number % 3 == 0 ? .5f : 0;
        Cloth(0, .5f, bunting[number % bunting.Length]);
        Cloth(.5f, 1, bunting[(number * 2 + 1) % bunting.Length]);

        void Cloth(float near, float far, Paint paint)
        {
            b.Paint = paint;
            foreach (int side in LeftAndRight)
            {
                var normal = Vector3.Normalize(Vector3.Cross(to - from, fly)) * side;
                b.Quad(Corner(from, near), Corner(to, near), Corner(to, far), Corner(from, far));

                int Corner(Vector3 hoist, float way) => b.Add(Vector3.Lerp(hoist, middle, 2 * taper * way) + fly * way, normal, default);
            }
        }
    }
}
