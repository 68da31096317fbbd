using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// What the foundry casts, and the hammer that forges it. Each piece stands on its origin.
static class FoundryCastings
{
    static readonly Paint plated = Plate with { Rgb = Enamel.Tint(.84f).Rgb };

    /// Ingots just out of their moulds, upright on a car of 3.6 x 1.2 m, 2.4 m high: they glow, and light all that passes them.
    public static void Ingots(MeshBuilder b)
    {
        const float bed = .34f;
        b.Edge = Soot.Tint(1.5f);
        b.Chunk(Soot.Tint(.6f), 0, .1f, 0, 3.6f, bed - .1f, 1.2f);
        b.Edge = null;
        b.Slab(Soot.Tint(.5f), 0, 0, 0, 3.3f, .12f, .9f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Words(Palette.Cream.Tint(.8f), "KEEP OFF", 0, .225f, -.61f, .14f);
                foreach (int side in LeftAndRight) b.Stripes(side * 1.25f, .13f, -.608f, 1, .18f);
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn + 90)) b.Stripes(0, .13f, -1.808f, 1.1f, .18f);
        for (int i = 0; i < 3; i++)
            using (b.Place((i - 1) * 1.18f, bed, 0, i * 180)) Ingot(b, 2.06f - bed, i);
    }

    // A tapered block: dark red faces, hottest in their middle, and bright edges, so that one sees from afar what it is.
    static void Ingot(MeshBuilder b, float high, int number)
    {
        int sides = b.SidesOf(20);
        Paint hot = new(0xE0601C, 0, Glow: .26f), warm = new(0x842408, 0, Glow: .1f), cool = new(0x1E1012, 0, Glow: .02f);
        ReadOnlySpan<(float Up, float Half, float Heat)> rows = [(0, .5f, 0), (.1f, .498f, .12f), (.28f, .49f, .6f), (.5f, .48f, 1),
            (.72f, .47f, .84f), (.9f, .46f, .3f), (1, .43f, 0), (1, .3f, .2f), (1.015f, 0, .6f)];
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i <= sides; i++)
            {
                var (up, half, heat) = rows[row];
                var way = Around(i % sides, sides);
                float x = MathF.Abs(way.X), z = MathF.Abs(way.Y), corner = MathF.Min(x, z) / MathF.Max(x, z);
                var at = way / MathF.Pow(MathF.Pow(x, 12) + MathF.Pow(z, 12), 1 / 12f) * half;
                heat = Math.Clamp(.2f + heat * .42f - corner * corner * .3f, 0, 1);
                b.Paint = heat < .4f ? Between(cool, warm, heat / .4f) : Between(warm, hot, (heat - .4f) / .6f);
                b.Paint = b.Paint with { Grain = Grain.Rust, Rough = 1 };      // scale comes off as old paint does
                var outward = Vector3.Normalize(new(way.X, row < 6 ? .1f : 1.2f, way.Y));
                int here = b.Add(new(at.X, up * high, at.Y), outward, new(i * 4f / sides, up * high));
                if (row > 0 && i > 0) b.Quad(here - sides - 2, here - sides - 1, here, here - 1);
            }
        const float foot = .472f, head = .407f, edge = .032f;
        b.Paint = new(0xFFB050, 0, Glow: .55f);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Strut(new(foot, .02f, foot), new(head, high, head), edge);
                b.Strut(new(-head, high, head), new(head, high, head), edge);
            }
        foreach (int turn in FrontAndBack)      // the heat's number, burnt in; it leans as the face does
            using (b.Place(0, 0, 0, turn, 1.4f)) b.Words(Charred, $"{number + 7}", 0, high * .86f, -.512f, .2f);

        static Paint Between(Paint low, Paint high, float share) =>
            low.Towards(high, share) with { Glow = float.Lerp(low.Glow, high.Glow, share) };
    }

    /// A bell of 2.3 m across on the iron stand where it is filed, with room under its lip. Around it stand its name and its year.
    public static void Bell(MeshBuilder b)
    {
        const int letters = 10;
        Paint dark = BellMetal.Tint(.62f), worn = Bronze.Tint(.8f);
        b.Vessel(20, [(0, 1.12f, Soot.Tint(.7f)), (.16f, 1.12f, Soot.Tint(.7f)), (.16f, 1.12f, Soot), (.16f, .98f, Soot)]);
        b.Shell(Soot.Tint(.85f), .15f, 1, 1.26f, 1, 20);                                                            // stand
        b.Ring(Soot.Tint(1.2f), .62f, .12f, 1.03f, 1.03f, 20);
        for (int rib = 0; rib < 10 && !b.Coarse; rib++)
            using (b.Place(0, 0, 0, rib * 36 + 18))
            {
                b.Lath(Soot.Tint(1.1f), 0, .16f, -.99f, .08f, 1.06f, .06f);
                using (b.Place(0, .16f, -1.06f, 18)) b.Disc(Iron, 0, .035f, .035f, 6);
                if (rib % 5 == 2) using (b.Place(0, 0, 0, 18)) b.Words(Palette.Cream.Tint(.8f), rib == 2 ? "A" : "OK", 0, .96f, -1.01f, .17f);      // in chalk
            }
        b.Vessel(b.Coarse ? 20 : 30, [(1.24f, .96f, dark), (1.18f, 1.13f, dark), (1.18f, 1.13f, worn), (1.24f, 1.17f, worn), (1.42f, 1.17f, worn), (1.42f, 1.17f, dark),
            (1.62f, 1.13f, BellMetal.Tint(.8f)), (1.8f, 1.05f, BellMetal), (2.06f, .96f, BellMetal.Tint(.95f)), (2.45f, .87f, BellMetal.Tint(.85f)),
            (3.2f, .78f, BellMetal), (3.38f, .7f, BellMetal.Tint(1.35f)), (3.5f, .54f, BellMetal.Tint(1.1f)), (3.56f, .3f, dark), (3.58f, 0, dark)], tone: Sheen);
        foreach (var (y, radius) in (ReadOnlySpan<(float, float)>)[(1.64f, 1.14f), (2.62f, .865f), (3.12f, .805f)])
            b.Ring(worn, y, .06f, radius, radius, 20);
        for (int letter = 0; letter < letters; letter++)
            using (b.Place(0, 2.8f, 0, letter * -360f / letters)) b.Words(worn.Tint(1.15f), "IRON 1926 "[letter].ToString(), 0, 0, -.84f, .24f);
        b.Paint = BellMetal;
        foreach (int turn in b.Coarse ? [0] : (ReadOnlySpan<int>)[0, 90])                                           // crown
            using (b.Place(0, 3.5f, 0, turn)) b.Hose([new(-.26f, 0, 0), new(-.24f, .3f, 0), new(.24f, .3f, 0), new(.26f, 0, 0)], .07f, 6, b.Coarse ? 1 : 3);

        // What is polished shows the hall in streaks from lip to crown.
        static float Sheen(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, at.Z);
            return 1 + .26f * MathF.Sin(turn * 3) + .2f * MathF.Sin(turn * 7 + 1);
        }
    }

    // It turns before its guard.
    static void Flywheel(MeshBuilder b, float y, float face)
    {
        Paint iron = Iron.Tint(1.1f), hub = Palette.Teal;
        b.Spot(Soot.Tint(.7f), 0, y, face - .01f, .82f, 24);
        if (b.Coarse)
        {
            b.Hoop(iron, 0, y, face - .012f, .58f, .16f, .05f, 16);
            b.Spot(hub, 0, y, face - .05f, .2f, 8);
            return;
        }
        using (b.Place(0, y, face - .012f, 0, -90))
        {
            b.Vessel(22, [(.02f, .76f, iron.Tint(.6f)), (.055f, .75f, iron.Tint(1.2f)), (.055f, .75f, iron), (.055f, .62f, iron),
                (.055f, .62f, iron.Tint(1.2f)), (.01f, .58f, Soot)]);
            b.Vessel(10, [(.02f, .2f, hub.Tint(.7f)), (.05f, .2f, hub), (.05f, .2f, hub.Tint(1.3f)), (.062f, .17f, hub.Tint(1.3f)), (.062f, .17f, hub),
                (.062f, .08f, hub), (.062f, .08f, Soot), (.05f, 0, Soot)]);
        }
        for (int spoke = 0; spoke < 6; spoke++)
            using (b.Place(0, y, face - .012f, 0, 0, spoke * 60 + 15))
            {
                b.Lath(iron.Tint(.85f), 0, .18f, 0, .1f, .43f, .04f);
                b.Patch(iron.Tint(1.3f), -.036f, .18f, -.044f, .02f, .43f);
            }
        b.Patch(Palette.Cream, 0, 1, face - .01f, .6f, .3f);                                                        // maker's plate
        b.Words(Soot, "5 T", 0, 1.15f, face - .02f, .17f);
    }

    /// A forging hammer of 2.4 x 2.4 m with a hot block under its ram.
    public static void Hammer(MeshBuilder b)
    {
        Paint worn = plated.Towards(new(0xF0A058), .7f) with { Gloss = .5f };        // the fires shine on its edges
        b.Edge = worn.Tint(.8f);
        b.Chunk(Soot.Tint(1.1f), 0, 0, 0, 2.4f, .8f, 2.4f);
        b.Edge = worn;
        foreach (int side in LeftAndRight) b.Chunk(plated, side * (Flank - .28f), .8f, 0, .56f, 2.4f, 2.34f, 1, .85f);
        b.Chunk(plated, 0, 3.1f, 0, 2.4f, .8f, 2.1f);
        b.Edge = null;
        b.Slab(Soot.Tint(.6f), 0, .8f, 0, 1.2f, 2.4f, 1.2f);                    // its dark inside
        b.HotBlock(Molten, Cooling, 0, .8f, 0, .86f, .36f, 1.9f);              // what is forged
        b.Chunk(Iron.Tint(.7f), 0, 1.26f, 0, .74f, .28f, 1.7f);                 // die
        b.Edge = Palette.SteelBright.Tint(1.3f);
        b.Chunk(Palette.SteelBright.Tint(.8f), 0, 1.54f, 0, 1.08f, .78f, 2);    // ram
        b.Edge = null;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                using (b.Place(0, 0, -.8f)) b.Shell(Palette.SteelBright.Tint(1.2f), 2.3f, .13f, 3.12f, .13f, 10);       // piston
                if (b.Shows(.05f)) Fitted(b);
            }
        b.Disc(Iron, 3.9f, .8f, .6f, 12);
        if (!b.Coarse)
        {
            b.Ring(Iron.Tint(1.3f), 4.5f, .12f, .63f, .63f, 16);
            foreach (int x in LeftAndRight)                                      // the nuts that hold its frame together
                foreach (int z in LeftAndRight)
                    using (b.Place(x * .9f, 0, z * .7f)) b.Disc(Iron.Tint(1.1f), 3.9f, .14f, .17f, 6);
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn + 90))
            {
                Flywheel(b, 2.25f, -1.2f);
                if (b.Shows(.05f)) Ribbed(b);
            }
    }

    // How far out its frame stands to the sides; what is on it has the rest of the hammer's room.
    const float Flank = 1.1f;

    // Round the flywheel: cast ribs with their bolts, a guard, a steam pipe to the crown, a foot that heat has browned, and where carts have struck it.
    static void Ribbed(MeshBuilder b)
    {
        const float crown = -1.2f, foot = -1.2f;
        Paint rib = plated.Tint(1.22f), bare = Palette.SteelBright.Tint(.9f), brass = Bronze.Tint(1.05f), scorched = Rust.Tint(.62f);
        Vector3 low = new(-1.12f, .84f, -Flank - .006f), across = new(2.24f, 0, 0), up = new(0, .5f, 0);
        b.Blend(-Vector3.UnitZ, (low, scorched), (low + across, scorched), (low + across + up, plated), (low + up, plated));
        b.Hoop(Palette.Yellow.Tint(.8f), 0, 2.25f, -Flank - .02f, .93f, .09f, .1f, b.Coarse ? 16 : 24);
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * 1.02f, .82f, -Flank, 0, 0, side * 4.2f))
            {
                b.Lath(rib, 0, 0, 0, .15f, 2.26f, .08f);
                for (int bolt = 0; bolt < 6 && !b.Coarse; bolt++) b.Spot(bare, 0, .18f + bolt * .38f, -.092f, .045f, 6);
            }
            b.Lath(rib, side * .62f, .82f, -Flank, .16f, .52f, .08f);
            foreach (float y in (ReadOnlySpan<float>)[3.24f, 3.76f]) b.Spot(Iron.Tint(1.25f), side * 1.02f * .93f, y, crown - .012f, .06f, 6);
        }
        b.Patch(Palette.Cream.Tint(.85f), .1f, 3.3f, crown - .01f, 1.2f, .4f);
        b.Words(Soot, "HAMMER", .1f, 3.5f, crown - .022f, .2f);
        b.Stripes(0, .56f, foot - .01f, 2.3f, .17f);
        if (b.Coarse) return;
        b.Paint = brass;
        b.Hose([new(-.82f, 3.5f, crown + .02f), new(-.84f, 3.2f, crown - .03f), new(-.86f, 3.02f, crown), new(-.84f, 2.9f, -Flank)], .05f, 6, 2);
        foreach (var (x, y, size) in (ReadOnlySpan<(float, float, float)>)[(1.08f, .46f, .09f), (-1.1f, .3f, .12f), (-.4f, .02f, .1f)])
            b.Decal(bare.Tint(.75f), foot - .008f, [new(x - size, y), new(x + size * .3f, y - size * .3f), new(x + size * .7f, y + size * .6f),
                new(x - size * .3f, y + size * .9f)]);
    }

    // On its front: a painted foot that heat has browned, rails for the ram, stripes where it strikes, its force on the head, and the oil's way to the piston.
    static void Fitted(MeshBuilder b)
    {
        const float crown = -1.05f, ram = -1.006f;
        Paint scorched = Rust.Tint(.5f), brass = Bronze.Tint(.9f);
        b.Stripes(0, 1.58f, ram, 1, .16f);
        b.Patch(Soot.Tint(.7f), 0, 1.86f, ram, .82f, .34f);                                                         // what is cast in the ram
        b.Words(Palette.SteelBright.Tint(1.1f), "5 T", 0, 2.03f, ram - .012f, .2f);
        foreach (int side in LeftAndRight)
        {
            b.Patch(brass, side * .59f, .84f, -1.12f, .05f, 2.2f);                                                  // rail
            float x = side * .87f;
            Vector3 low = new(x - .25f, .86f, -1.178f), across = new(.5f, 0, 0), up = new(0, .62f, -.004f);
            b.Blend(-Vector3.UnitZ, (low, scorched), (low + across, scorched), (low + across + up, plated), (low + up, plated));
            foreach (float y in (ReadOnlySpan<float>)[3.26f, 3.74f]) b.Spot(Iron.Tint(1.15f), side * 1.02f, y, crown - .012f, .06f, 6);
        }
        b.Lath(Palette.Cream.Tint(.85f), 0, 3.28f, crown, 1.42f, .42f, .03f);
        b.Words(Soot, "FORGE", 0, 3.49f, crown - .04f, .23f);
        if (b.Coarse) return;
        b.Paint = brass;
        b.Hose([new(.74f, 3.2f, crown), new(.74f, 3.05f, crown - .07f), new(.4f, 2.9f, crown - .04f), new(.14f, 2.86f, -.85f)], .036f, 6, 3);
        b.Hoop(brass, -.9f, 2.3f, -1.11f, .12f, .03f, .05f, 14);                                                    // gauge
        b.Spot(Palette.Cream, -.9f, 2.3f, -1.13f, .12f, 14);
        using (b.Place(-.9f, 2.3f, -1.14f, 0, 0, 40)) b.Patch(Palette.Orange, 0, -.02f, 0, .018f, .11f);
    }
}
