using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// The shop houses in the quarter and around it, and the stones that it is paved with.
static class OldTownHouses
{
    const float Depth = 6, Storey = 3.3f, RoofHeight = 2.3f;

    static readonly Paint climber = new(0x5C8848, .1f), unlit = new(0x384458, .5f), kerb = Palette.Floor with { Rgb = 0x7C746C, Rough = .2f };

    /// Houses wall to wall along x, their fronts at z = 0.
    public static void Row(MeshBuilder b, Trade trade, float length, int seed)
    {
        var chance = new Random(seed);
        int count = (int)MathF.Round(length / 7);
        float width = length / count, before = 0;
        for (int i = 0; i <= count; i++)
        {
            bool upstairs = (i + seed) % 3 != 0;
            float height = i == count ? 0 : upstairs ? Storey * 2 - .3f + chance.NextSingle() * .9f : Storey + .5f;
            using (b.Place(i * width - length / 2, 0, 0)) PartyWall(b, trade, MathF.Max(before, height));
            if (i < count)
                using (b.Place((i + .5f) * width - length / 2, 0, 0)) Terraced(b, trade, width, height, upstairs, i + seed, chance);
            before = height;
        }
    }

    static void Terraced(MeshBuilder b, Trade trade, float width, float height, bool upstairs, int number, Random chance)
    {
        Shop(b, trade, trade.Wall.Tint(.9f + chance.NextSingle() * .12f), new(width, height, Depth), number, chance);
        if (upstairs) UpperFloor(b, trade, width, height, chance);
        using (b.Place(0, height, Depth / 2)) TiledRoofs.Terraced(b, trade.Slates, width, Depth + 1.8f, RoofHeight);
    }

    // Keeps a fire from the next roof, and the roofs from each other: it climbs in steps from the eaves of the higher house.
    static void PartyWall(MeshBuilder b, Trade trade, float eaves)
    {
        ReadOnlySpan<(float Front, float Top)> steps = [(-.24f, .8f), (.9f, 1.6f), (2.1f, RoofHeight + .15f)];
        float below = Storey;
        foreach (var (front, top) in steps)
        {
            float back = Depth / 2 + .2f, y = eaves + top;
            b.Patch(trade.Wall, 0, below, front, .3f, y - below);                                               // step
            foreach (int side in LeftAndRight)
                using (b.Place(side * .15f, 0, (front + back) / 2, side * -90)) b.Patch(trade.Wall, 0, below, 0, back - front, y - below);
            b.Slab(Slate.Tint(.8f), 0, y, (front + back) / 2 - .1f, .56f, .14f, back - front + .2f);            // its cap
            below = y;
        }
    }

    /// A house between stepped gables, around its origin: a shop and a balcony to the market, a back door to the yard.
    public static void Detached(MeshBuilder b, Trade trade, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        using (b.Place(0, size.Y, 0)) TiledRoofs.Gabled(b, trade.Slates, size.X - .4f, size.Z + 1.3f, 1.5f);
        using (b.Place(0, 0, -size.Z / 2))
        {
            Shop(b, trade, trade.Wall, size, 0, chance, isFree: true);
            if (size.X > 6) Balcony(b, trade, size.X);
            else UpperFloor(b, trade, size.X, size.Y, chance);
        }
        using (b.Place(0, 0, size.Z / 2, 180)) Back(b, trade, size.X, size.Y, chance);
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X / 2, 0, 0, side * -90)) Gable(b, trade, size.Z, size.Y, seed + side, chance);
    }

    // Around a house that stands free, the timbers of two walls meet at the corner.
    static void Frame(MeshBuilder b, float width, float height, bool isFree)
    {
        const float beam = .1f, post = .06f, foot = .05f;
        int ends = isFree ? 2 : 0;
        float to = width / 2 + (isFree ? post : 0), from = width / 2 - .24f;
        b.Foot(-foot, width + ends * foot);
        b.Patch(Timber, 0, 2.85f, -beam, width + ends * beam, .25f);
        foreach (int side in LeftAndRight) b.Patch(Timber, side * (from + to) / 2, 0, -post, to - from, height);
    }

    static void Back(MeshBuilder b, Trade trade, float width, float height, Random chance)
    {
        Frame(b, width, height, isFree: true);
        Wainscot(b, trade, width);
        b.Door(trade.Cloth, width * .2f, 0, 1.2f, 2.1f);
        b.Lantern(width * .2f - 1.2f, 2.95f, -.3f);
        if (width > 6)
        {
            // The corner behind the court's wall has a light of its own, and what nobody took in stands below it.
            float corner = width * -.34f;
            b.Lantern(corner, 2.95f, -.42f, .2f);
            if (trade.Seed / 7 % 3 != 2) OldTownShops.Leave(b, trade, corner, 0);
            Lamplit(b, trade.Wall, width, width * .2f - 1.2f, corner);
        }
        else Lamplit(b, trade.Wall, width, width * .2f - 1.2f);
        if (width > 6 && trade.Seed / 7 % 2 == 0) b.Shutters(Granite.Tint(1.1f), trade.Cloth, width * .2f - 3, 1.82f, 0, .86f, .84f);
        else if (width > 6) Hanging(b, trade, width * .2f - 3, 2.66f, 1, 1.5f);
        else Hanging(b, trade, width * -.335f, 2.66f, .7f, 1.3f);       // between the post and the wall that ends here
        if (width > 6) Nook(b, trade, width * -.34f, trade.Seed / 7);
        if (width > 6) Nook(b, trade, width * .2f + 1.75f, trade.Seed / 7 + 1);
        using (b.Place(0, Storey, 0)) TiledRoofs.Pent(b, trade.Slates, width);
        int windows = (int)(width / 2.2f);
        for (int i = 0; i < windows; i++) b.Lattice(Pane(chance), ((i + .5f) / windows - .5f) * width, 4.25f, 0, 1.1f, 1);
    }

    static void Gable(MeshBuilder b, Trade trade, float depth, float height, int seed, Random chance)
    {
        for (int step = 0; step < 2; step++)
        {
            float width = (depth + .3f) * (1 - step * .5f), y = height + step * .9f;
            b.Upright(trade.Wall, 0, y, .15f, width, .9f, .3f);                     // step
            b.Slab(Slate.Tint(.8f), 0, y + .85f, .15f, width + .4f, .14f, .6f);     // its cap
            Limed(b, trade, y, width);
        }
        if (!b.Distant)         // the trade's sign, as large as a man: one knows from afar whose roofs these are
        {
            b.Spot(Gold with { Gloss = .1f }, 0, height + .8f, -.03f, .6f, 18);
            b.Spot(trade.Cloth.Tint(.8f), 0, height + .8f, -.042f, .54f, 18);
            using (b.Place(0, height + .8f, -.056f, scale: .74f)) trade.Emblem(b, Plaster.Tint(1.1f));
        }
        Frame(b, depth, height, isFree: true);
        Wainscot(b, trade, depth);
        int window = chance.Next(2) * 2 - 1;
        b.Lattice(Pane(chance, 1), window * .95f, 1.72f, 0, 1.2f, 1);
        b.WindowBox(trade, window * .95f, 1.62f, -.048f, 1.3f);
        Nook(b, trade, -window * 1.05f, seed);
        Lived(b, trade, depth, -window, seed);
        OldTownShops.Leave(b, trade, window * .95f, seed + 3);
        b.Lantern(window * depth * .3f, 2.95f, -.34f, .22f);
        Lamplit(b, trade.Wall, depth, window * depth * .3f);
        Loft(b, trade, window, seed);
    }

    // Below the cap of a step its plaster is dark from years of rain, over a line in the colour of the trade.
    static void Limed(MeshBuilder b, Trade trade, float y, float width)
    {
        const float z = -.012f, high = .85f, line = .3f;
        Paint wet = trade.Wall.Towards(Slate, .6f);
        Vector3 left = new(-width / 2, y + high, z), right = left with { X = width / 2 }, down = new(0, line - high, 0);
        b.Blend(-Vector3.UnitZ, (left + down, trade.Wall), (right + down, trade.Wall), (right, wet), (left, wet));
        b.Patch(OldTownHouses.Panelling(trade), 0, y, z, width, .16f);
    }

    /// An upper storey between its beams: studs beside the windows, and over them a field in the colour of the trade, dark below the eaves.
    /// <param name="columns">Places of the studs, from wall to wall.</param>
    static void Beams(MeshBuilder b, Trade trade, float lintel, float eaves, params ReadOnlySpan<float> columns)
    {
        const float sill = 3.6f, beam = .14f, z = -.012f;
        Paint field = Panelling(trade);
        int corners = b.Vertices.Count;
        for (int i = 0; i < columns.Length; i++)        // they share their corners, and with them the light
        {
            b.Paint = field;
            b.Add(new(columns[i], lintel, z), -Vector3.UnitZ, new(columns[i], lintel));
            b.Paint = field.Tint(.62f);
            b.Add(new(columns[i], eaves, z), -Vector3.UnitZ, new(columns[i], eaves));
            if (i > 0) b.Quad(corners + i * 2 - 2, corners + i * 2, corners + i * 2 + 1, corners + i * 2 - 1);
        }
        b.Patch(Timber, 0, lintel, -.034f, columns[^1] - columns[0], beam);
        for (int i = 1; i < columns.Length; i++)
        {
            if (i > 1) b.Patch(Timber.Tint(.92f), columns[i - 1], sill, -.026f, beam, lintel - sill);
            if (!b.Coarse) b.Spot(Gold with { Gloss = .1f }, (columns[i - 1] + columns[i]) / 2, lintel + .42f, -.026f, .13f, 4);
        }
    }

    // The plaster below the beam: in its shade, and warm around the lanterns that hang at those places.
    static void Lamplit(MeshBuilder b, Paint wall, float width, params ReadOnlySpan<float> lanterns)
    {
        const float beam = 2.85f, rail = 1.64f, z = -.004f, flame = 2.5f, step = .3f;
        if (b.Coarse) return;
        int columns = (int)(width / step);
        ReadOnlySpan<float> levels = [rail, 2.05f, 2.4f, 2.68f, beam];
        for (int column = 0; column <= columns; column++)
            for (int level = 0; level < levels.Length; level++)
            {
                Vector2 at = new((column / (float)columns - .5f) * (width - .5f), levels[level]);
                var plaster = OldTownGates.Weathered(wall, at.Y).Tint(level == levels.Length - 1 ? .6f : level == levels.Length - 2 ? .9f : 1);
                float away = float.MaxValue;
                foreach (float lantern in lanterns) away = MathF.Min(away, Vector2.Distance(at, new(lantern, flame)));
                b.Paint = Glowing(plaster, away);
                int corner = b.Add(new(at, z), -Vector3.UnitZ, at);
                if (column > 0 && level > 0) b.Quad(corner - levels.Length - 1, corner - levels.Length, corner, corner - 1);
            }
    }

    /// Plaster so far from a lantern's flame.
    public static Paint Glowing(Paint plaster, float away)
    {
        const float reach = 1.5f;
        float near = MathF.Max(0, 1 - away / reach), light = near * near * (3 - 2 * near);
        return plaster.Towards(new Paint(0xFFA858) with { Grain = plaster.Grain, Rough = plaster.Rough }, light * .62f) with { Glow = light * .16f };
    }

    // What years leave on a wall that people brush past: damp below the beam, bricks, a pipe from the roof, a wire to the lantern, and bills that
    // nobody takes down. The pipe is on the given side.
    static void Lived(MeshBuilder b, Trade trade, float width, int side, int seed)
    {
        const float beam = 2.85f, thick = .042f;
        float pipe = side * (width / 2 - .32f);
        Paint wall = trade.Wall, copper = trade.Tiles.Towards(Timber, .45f);
        b.Paint = copper;
        b.Bar(new(pipe, .16f, -thick - .03f), new(pipe, beam, -thick - .03f), thick, sides: b.Distant ? 3 : 7);
        if (b.Distant) return;
        for (int joint = 0; joint < 3; joint++) b.Slab(copper.Tint(.7f), pipe, .2f + joint * 1.2f, -thick - .02f, thick * 3, .05f, thick * 2.6f);
        for (int run = 0; run < 6; run++)
        {
            float x = ((run + .5f) / 6 - .5f) * (width - 1), half = .025f + run * 5 % 3 * .014f, low = beam - .28f - (run * 7 + seed + 3) % 5 * .13f;
            b.Blend(-Vector3.UnitZ, (new(x - half, beam, -.014f), wall.Tint(.84f)), (new(x + half, beam, -.014f), wall.Tint(.88f)),
                (new(x + half * .3f, low, -.014f), wall), (new(x - half * .5f, low, -.014f), wall));
        }
        b.BareBricks(wall, BareBrick, side * .24f, 2.52f, 0, .42f, seed + 9);
        Bill(b, trade, side * .25f, 1.74f, seed);
        Bill(b, trade, side * -.24f, .8f, seed + 1);
        if (b.Coarse) return;
        b.Paint = Timber.Tint(.4f);
        b.Hose([new(pipe, beam - .12f, -.05f), new(side * .6f, beam - .26f, -.05f), new(side * -.2f, beam - .2f, -.05f), new(side * -.9f, beam - .03f, -.05f)], .011f, 3, 1);
    }

    // Pasted up by the middle of its foot, over what is left of the last one; a corner has come off.
    static void Bill(MeshBuilder b, Trade trade, float x, float y, int number)
    {
        const float wide = .32f, high = .46f, z = -.05f;
        Paint paper = Plaster.Tint(1.02f) with { Grain = Grain.None }, ink = number % 2 == 0 ? trade.Cloth : Lacquer with { Gloss = .05f };
        using var _ = b.Place(x, y, z, 0, 0, number % 3 * 3 - 3);
        b.Decal(paper.Tint(.72f), 0, [new(-wide * .62f, .05f), new(wide * .2f, -.05f), new(wide * .66f, .1f), new(wide * .58f, high * .9f), new(-wide * .5f, high * 1.06f)]);
        b.Decal(paper, -.006f, [new(-wide / 2, 0), new(wide / 2, 0), new(wide / 2, high - .1f), new(wide / 2 - .08f, high), new(-wide / 2, high)]);
        b.Patch(ink, 0, high * .34f, -.012f, wide - .05f, high * .46f);
        using (b.Place(0, high * .57f, -.018f, scale: .19f)) trade.Emblem(b, paper);
        for (int line = 0; line < 2 && !b.Coarse; line++) b.Patch(Timber, line * -.02f, .04f + line * .05f, -.012f, wide * (.76f - line * .14f), .022f);
    }

    // Somebody lives under the roof: a lit window over a narrow balcony with the washing.
    static void Loft(MeshBuilder b, Trade trade, int side, int seed)
    {
        const float floor = 3.4f, reach = .62f, wide = 2.5f;
        Paint rail = Lacquer.Tint(.9f);
        b.Lattice(Paper, side * .24f, floor + .34f, -.013f, 1.3f, 1.42f);
        b.Slab(Timber, 0, floor - .1f, -reach / 2, wide, .12f, reach);
        b.Slab(rail, 0, floor + .62f, -reach, wide, .07f, .07f);
        for (int i = 0; i <= 8; i++) b.Patch(rail, (i / 8f - .5f) * (wide - .08f), floor, -reach - .01f, .06f, .64f);
        foreach (int end in LeftAndRight)
        {
            b.Slab(rail, end * (wide / 2 - .04f), floor + .62f, -reach / 2, .06f, .07f, reach);
            b.Slab(Timber, end * (wide / 2 - .2f), floor - .5f, -.1f, .1f, .42f, .2f);                          // what carries it
            b.Slab(Timber, end * (wide / 2 - .04f), floor, -reach, .09f, 2.02f, .09f);
        }
        b.Slab(Timber.Tint(.7f), 0, floor + 1.96f, -reach, wide, .03f, .03f);                                   // line
        ReadOnlySpan<(float X, float Wide, float Drop)> washing = seed % 2 == 0
            ? [(-.92f, .42f, .8f), (-.4f, .5f, .58f), (.86f, .5f, .86f)] : [(-.86f, .56f, .66f), (.5f, .36f, .5f), (.94f, .4f, .9f)];
        for (int i = 0; i < washing.Length; i++)
        {
            var (x, breadth, drop) = washing[i];
            using (b.Place(x, floor + 1.97f, -reach - .02f))
                b.Hang(i == 1 ? trade.Cloth.Tint(1.2f) : i == 0 ? Plaster : Gold with { Gloss = .05f, Grain = Grain.Cloth }, Plaster, breadth, drop, seed + i);
        }
    }

    public static Paint Panelling(Trade trade) => trade.Wall.Towards(trade.Cloth, .5f);

    // The wall of a lane: its lower half in the colour of the trade, studs between foot and beam, and a rail to lean goods on.
    static void Wainscot(MeshBuilder b, Trade trade, float width)
    {
        // What stands before a corner takes the light from it: so there a narrow strip has it alone.
        const float end = .3f;
        Paint boards = Panelling(trade) with { Grain = Grain.Wood, Rough = .6f };
        b.Patch(boards, 0, .6f, -.012f, width - 2 * end, .95f);
        foreach (int side in LeftAndRight) b.Patch(boards, side * (width - end) / 2, .6f, -.012f, end, .95f);
        b.Patch(Timber, 0, 1.55f, -.03f, width, .09f);
        if (b.Coarse) return;
        b.Patch(Timber.Tint(.85f), 0, .6f, -.03f, width, .07f);
        int studs = (int)(width / 1.9f);
        for (int i = 0; i < studs; i++)                 // a raised field between each two studs, in the shade of its own edge
        {
            float x = ((i + .5f) / studs - .5f) * width, wide = width / studs - .42f;
            b.Patch(boards.Tint(.4f), x, .75f, -.022f, wide, .7f);
            b.Patch(boards.Tint(.66f), x, .79f, -.034f, wide - .06f, .65f);
        }
        // Up behind the beam.
        for (int i = 1; i < studs; i++) b.Lath(Timber.Tint(.92f), (i / (float)studs - .5f) * width, .7f, -.01f, .14f, 2.2f, .036f);
    }

    // What people leave on the wall of a lane, a forearm deep at most: a board of notices, a shelf of jars, or a stack of baskets.
    public static void Nook(MeshBuilder b, Trade trade, float x, int kind)
    {
        using var _ = b.Place(x, 0, 0);
        switch (kind % 3)
        {
            case 0:
                b.Patch(Timber, 0, 1.15f, -.05f, 1.1f, .9f);                                                    // board
                b.Slab(Slate, 0, 2.05f, -.12f, 1.3f, .07f, .26f);                                               // its roof
                for (int i = 0; i < 3; i++)
                    using (b.Place((i - 1) * .33f, 1.3f + i % 2 * .09f, -.09f, 0, 0, i * 5 - 4))
                    {
                        b.Patch(i == 1 ? trade.Cloth.Tint(1.3f) : Plaster.Tint(1.08f), 0, 0, 0, .26f, .46f);    // notices
                        if (b.Coarse) continue;
                        using (b.Place(0, i == 1 ? .24f : .33f, -.012f, scale: i == 1 ? .24f : .16f)) trade.Emblem(b, i == 1 ? Plaster : trade.Cloth);
                        for (int line = 0; line < 3 && i != 1; line++) b.Patch(Timber, line * -.015f, .07f + line * .055f, -.012f, .18f - line * .03f, .02f);
                    }
                for (int i = 0; i < 2; i++) b.Vine(climber, trade.Petals, new(-.62f - i * .2f, 2.84f, -.11f - i * .03f), 1.25f - i * .45f, new(kind + i));
                break;
            case 1:
                b.Slab(Timber, 0, 1.1f, -.14f, 1.2f, .06f, .26f);                                               // shelf
                if (!b.Coarse) foreach (int side in LeftAndRight) b.Slab(Timber.Tint(.8f), side * .45f, .84f, -.08f, .06f, .26f, .12f);
                using (b.Place(0, 1.16f, -.14f)) b.Shelve(trade, 1.16f, kind, open: true);
                Hanging(b, trade, 0, 2.7f, .66f, .86f);
                break;
            default:
                Baskets(b, kind < 0 ? 3 : 2);
                if (kind < 0) Fan(b, trade, 1.92f);
                else
                {
                    b.Hoop(Timber, 0, 2.16f, 0, .4f, .07f, .07f, 20);                                             // the trade's sign, round as a drum
                    b.Spot(trade.Cloth.Tint(.82f), 0, 2.16f, -.045f, .41f, 20);
                    b.Hoop(Gold, 0, 2.16f, -.045f, .32f, .018f, .01f, 20);
                    using (b.Place(0, 2.16f, -.06f, scale: .46f)) trade.Emblem(b, Plaster.Tint(1.1f));
                }
                break;
        }
    }

    // A large fan of paper on bamboo, spread on the wall; y is where its ribs meet.
    static void Fan(MeshBuilder b, Trade trade, float y)
    {
        const int ribs = 12;
        const float inner = .17f, outer = .58f, open = .43f;         // how far it is open, of a whole turn
        Paint paper = Plaster.Tint(1.06f) with { Grain = Grain.Cloth };
        for (int rib = 0; rib < ribs; rib++)
        {
            Vector2 from = At(rib), to = At(rib + 1);
            Paint fold = paper.Tint(rib % 2 == 0 ? 1.06f : .86f), hem = trade.Cloth.Tint(rib % 2 == 0 ? 1.1f : .86f);
            b.Decal(fold, -.05f, Piece(inner, outer));
            b.Decal(hem, -.056f, Piece(outer - .11f, outer));
            b.Decal(Bamboo.Tint(.8f), -.046f, Piece(0, inner));

            Vector2[] Piece(float near, float far) => [Up(from * near), Up(from * far), Up(to * far), Up(to * near)];
        }
        using (b.Place(0, y + .32f, -.064f, scale: .28f)) trade.Emblem(b, trade.Cloth);
        b.Spot(Gold, 0, y, -.064f, .045f, 10);

        Vector2 Up(Vector2 at) => at + new Vector2(0, y);

        static Vector2 At(int rib)
        {
            var (sin, cos) = MathF.SinCos((rib / (float)ribs - .5f) * open * MathF.Tau);
            return new(sin, cos);
        }
    }

    /// One on the other, against a wall, and a lid on the last.
    public static void Baskets(MeshBuilder b, int count)
    {
        for (int i = 0; i < count; i++)
        {
            float y = i * .3f, wide = .34f - i * .035f, deep = .19f - i * .015f;
            const float before = -.24f;
            b.Paint = Bamboo.Tint(.78f + i * .12f) with { Grain = Grain.Cloth };
            b.Loft([new(y, wide, deep, 0, before), new(y + .3f, wide + .04f, deep + .02f, 0, before)], b.Coarse ? 8 : 12, 0, closeStart: false);
            if (b.Coarse) continue;
            b.Paint = Timber;                                                                               // its rim, and a lid on the last
            b.Loft([new(y + .25f, wide + .05f, deep + .03f, 0, before), new(y + .31f, wide + .05f, deep + .03f, 0, before)], 12, 0, closeStart: false);
            if (i < count - 1) continue;
            b.Paint = Bamboo.Tint(1.1f) with { Grain = Grain.Cloth };
            b.Loft([new(y + .31f, wide + .03f, deep + .01f, 0, before),
                new(y + .37f, wide * .7f, deep * .7f, 0, before), new(y + .39f, .03f, .03f, 0, before)], 12, 0, closeStart: false);
            b.Slab(Timber, 0, y + .385f, before, .07f, .05f, .07f);
        }
    }

    // A cloth with the trade's sign on a rod, by the middle of its upper edge. It hangs in folds.
    public static void Hanging(MeshBuilder b, Trade trade, float x, float y, float wide, float length)
    {
        b.Slab(Timber.Tint(.8f), x, y, -.07f, wide + .2f, .05f, .05f);                                          // rod
        const float folds = .03f;                                                                               // the sign lies on them
        using (b.Place(x, y + .01f, -.04f)) b.Drape(trade.Cloth.Tint(1.06f), Gold with { Gloss = .1f }, wide, length, 3, folds, .95f);
        using (b.Place(x, y - length * .46f, -.05f - folds, scale: wide * .72f)) trade.Emblem(b, Plaster.Tint(1.1f));
    }

    static void Balcony(MeshBuilder b, Trade trade, float width)
    {
        const float Out = -.9f;
        b.Slab(Timber, 0, Storey - .1f, Out / 2, width - .4f, .16f, -Out);      // floor
        b.Slab(Lacquer, 0, Storey + .9f, Out, width - .4f, .09f, .1f);          // handrail
        for (float x = .3f - width / 2; x < width / 2 - .2f; x += .58f)
            b.Patch(Lacquer, x, Storey, Out - .01f, .09f, .9f);                 // balusters
        for (int i = -2; i <= 2; i++) b.Lattice(i is -1 or 2 ? Paper : unlit, i * width * .18f, Storey + .6f, 0, 1.3f, 1.6f);
        using (b.Place(0, Storey + .94f, Out)) trade.Balcony(b, width - .4f);
        b.Plaque(trade.Name, Storey + .42f, Out - .2f, 2.8f, .8f);
    }

    // Upstairs few are at home yet; below, where one walks past, there is light.
    static Paint Pane(Random chance, int oneIn = 3) => chance.Next(oneIn) == 0 ? Paper : unlit;

    // Every second one is open.
    static void Shop(MeshBuilder b, Trade trade, Paint wall, Vector3 size, int number, Random chance, bool isFree = false)
    {
        float width = size.X, door = (chance.Next(2) * 2 - 1) * width * .14f;
        bool open = number % 2 == 0, isLit = chance.Next(3) > 0;
        Vector2 lantern = new(door - MathF.Sign(door) * 1.95f, 2.96f);
        float way = -MathF.Sign(door), post = door + way * 2.96f, window = door * -2.1f;
        ReadOnlySpan<float> edges = width <= 6 ? [] : isFree ? [window - .76f, window + .76f, post - .1f, post + .1f, door + way * 1.7f] : [window - .76f, window + .76f];
        OldTownShops.Walls(b, wall, width, size.Y, size.Z, open ? door : null, isLit ? lantern with { Y = 2.5f } : null, edges);
        Frame(b, width, size.Y, isFree);
        foreach (int side in LeftAndRight)                              // the foot of the wall in the colour of the trade
        {
            float from = door + side * 1.53f, to = side * width / 2, wide = MathF.Abs(to - from);
            b.Patch(Panelling(trade), (from + to) / 2, .6f, -.012f, wide, .4f);
            b.Patch(Timber, (from + to) / 2, .98f, -.03f, wide, .06f);
        }
        if (open) OldTownShops.Open(b, trade, door, number);
        else OldTownShops.Shut(b, trade, door, number);
        if (width > 6)
        {
            b.Lattice(Pane(chance, 1), -door * 2.1f, 1.3f, 0, 1.2f, 1.1f);
            b.WindowBox(trade, -door * 2.1f, 1.21f, -.048f, 1.3f);
            if (isFree) Hanging(b, trade, -door * 2.1f - MathF.Sign(door) * 1.22f, 2.5f, .5f, 1.1f);
            if (isFree) Panel(b, trade, door, open);
        }
        if (width > 6) NamePlate(b, trade, door + MathF.Sign(door) * 1.98f);
        else if (isFree)                                                // the broad panel between its shutters and the corner
        {
            float panel = door - MathF.Sign(door) * 2.1f;
            NamePlate(b, trade, panel);
            b.Lantern(panel, 2.92f, -.34f, .2f);
        }
        if (isLit) HungLantern(b, lantern);
    }

    // Between shop and window: posts up to the beam, and what the neighbours are to know. The posts stand so close that no plaster shows beside it,
    // which it would take the light from.
    static void Panel(MeshBuilder b, Trade trade, float door, bool open)
    {
        float way = -MathF.Sign(door), shop = door + way * 1.6f, other = shop + way * 1.36f;
        foreach (float x in (ReadOnlySpan<float>)[shop, other]) b.Lath(Timber.Tint(.92f), x, .7f, -.01f, .16f, 2.2f, .05f);
        b.Patch(Timber.Tint(.86f), (shop + other) / 2, 2.36f, -.026f, 1.3f, .1f);
        Nook(b, trade, (shop + other) / 2, open ? 0 : 1);
    }

    // From a hook under the floor above, on a cord that one sees.
    static void HungLantern(MeshBuilder b, Vector2 at)
    {
        const float hook = 3.22f, before = -.42f;
        b.Lantern(at.X, at.Y, before, .26f);
        if (b.Coarse) return;
        b.Paint = Timber.Tint(.36f);
        b.Bar(new(at.X, at.Y - .02f, before), new(at.X, hook, before), .014f, sides: 4);
        b.Slab(Timber.Tint(.36f), at.X, hook - .05f, before, .1f, .05f, .1f);
    }

    // Upright, between the shutters and the corner post.
    static void NamePlate(MeshBuilder b, Trade trade, float x)
    {
        b.Patch(Gold, x, 1.05f, -.03f, .56f, 1.3f);                                     // rim
        b.Patch(trade.Cloth.Tint(.8f), x, 1.09f, -.05f, .48f, 1.22f);                   // board
        using (b.Place(x, 1.82f, -.07f, scale: .38f)) trade.Emblem(b, Plaster);
        for (int i = 0; i < 3 && !b.Coarse; i++) b.Spot(Plaster, x, 1.23f + i * .14f, -.07f, .075f - i * .012f, 4);
    }

    static void UpperFloor(MeshBuilder b, Trade trade, float width, float height, Random chance)
    {
        Beams(b, trade, 5.4f, height, -width / 2 + .2f, -width * .14f, width * .14f, width / 2 - .2f);
        using (b.Place(0, Storey, 0)) TiledRoofs.Pent(b, trade.Slates, width);
        for (int i = -1; i <= 1; i++) b.Lattice(Pane(chance), i * width * .28f, 4.2f, 0, width * .2f, 1.1f);
        if (chance.Next(2) == 0) Sign(b, trade, width);
    }

    // A sign that stands out into the street, to be read from both ways.
    static void Sign(MeshBuilder b, Trade trade, float width)
    {
        foreach (int turn in LeftAndRight)
            using (b.Place(width / 2 - .15f, 3.75f, -.48f, turn * 90))
            {
                b.Patch(trade.Cloth, 0, 0, -.03f, .66f, 1.9f);                          // board
                using (b.Place(0, 1.36f, -.07f, scale: .54f)) trade.Emblem(b, Gold with { Glow = .3f });
                for (int i = 0; i < 3 && !b.Coarse; i++) b.Spot(Gold with { Glow = .3f }, 0, .26f + i * .25f, -.07f, .12f - i * .015f, 4);
            }
    }

    // Yards and courts are laid with smaller stones in rows of different depths. Each has its own length and tone.
    static void Setts(MeshBuilder b, float x, float z, float wide, float deep, Random chance)
    {
        float first = chance.Between(.3f, .44f);
        ReadOnlySpan<float> rows = chance.Next(3) == 0 ? [0, first + .12f, 1] : [0, first, chance.Between(.64f, .74f), 1];
        for (int row = 1; row < rows.Length; row++)
        {
            float from = z + rows[row - 1] * deep, to = z + rows[row] * deep, at = x + chance.Between(0, .3f);
            if (row > 1) b.Groove(new(x, from), new(x + wide, from), tone: .62f);
            while (at < x + wide)
            {
                float end = at + chance.Between(.42f, 1.05f), tone = chance.Next(4) switch { 0 => .8f, 1 => .9f, 2 => 1.13f, _ => 1 };
                b.Groove(new(at, from), new(at, to), tone: .62f);
                if (tone != 1 && end < x + wide)
                {
                    // In strips, as a broad stroke would have round ends.
                    int strips = (int)MathF.Ceiling((to - from) / .2f);
                    float high = (to - from - .04f) / strips;
                    for (int strip = 0; strip < strips; strip++)
                    {
                        float middle = from + .02f + (strip + .5f) * high;
                        b.Draw(new(at + .02f + high / 2, middle), new(end - .02f - high / 2, middle), high, tone, .01f);
                    }
                }
                at = end;
            }
        }
    }

    /// Slabs in a running bond: pale on the market and on the way from it to each town gate, darker in the lanes and courts.
    public static void Paving(MeshBuilder b)
    {
        const float Edge = 28, Market = 12, Long = 2.24f, Wide = 1.6f;
        var chance = new Random(5);
        Paint pale = Palette.Floor with { Rgb = 0x9A9084, Rough = .16f };
        for (int row = 0; row < 2 * Edge / Wide; row++)
        {
            bool wasLarge = false;
            for (float x = -Edge - row % 2 * Long / 2, z = row * Wide - Edge; x < Edge; x += Long)
            {
                float across = MathF.Abs(x + Long / 2), along = MathF.Abs(z + Wide / 2);
                bool walked = MathF.Min(across, along) < 2.2f || MathF.Max(across, along) < Market;
                float tone = .86f + chance.NextSingle() * .24f;
                bool isLarge = walked && MathF.Min(across, along) <= 3.2f;          // such slabs lead through the market
                // Some are twice as long: no two rows are alike.
                bool isSame = isLarge && wasLarge && chance.Next(4) == 0;
                if (!isSame)
                {
                    var stone = walked ? pale : pale with { Rgb = StoneAt(x + Long / 2, z + Wide / 2) };
                    b.Paint = stone.Tint((row * 7 + (int)(x + Edge) * 3) % 11 == 0 ? tone * .86f : tone);      // some are of another quarry
                    b.Groove(new(x, z), new(x, z + Wide), tone: .5f);
                }
                b.Sheet(x, z, x + Long, z + Wide);
                b.Groove(new(x, z), new(x + Long, z), tone: .5f);
                if (!isLarge) Setts(b, x, z, Long, Wide, chance);
                if (chance.Next(9) == 0) b.Crack(new(x + Long * chance.NextSingle(), z), 90, Wide, chance);
                wasLarge = isLarge && !isSame;
            }
        }
        // Dark stones border the market, and a ring of pale and dark ones each court's tree. Feet have worn a pale way to the market, and through
        // the courts from gate to gate.
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                Border(b, Market - .3f, 3);
                Border(b, 5.1f, 0);
                Mosaic(b, 18.6f, 19.6f);
                Trodden(b, new(0, 6.8f), new(.5f, 14), new(-.3f, 20), new(.4f, Edge));
                Trodden(b, new(3.4f, 19), new(10.9f, 20.1f), new(15.2f, 17.4f), new(21.6f, 11.6f), new(24.4f, 4.7f), new(23, 1));
            }
        // Beside each lane from the gates runs a gutter.
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
                foreach (int side in LeftAndRight)
                {
                    float x = side * 2.6f;
                    b.Draw(new(x, Market), new(x, Edge), .34f, .56f, .05f);
                    b.Draw(new(x - side * .24f, Market), new(x - side * .24f, Edge), .12f, 1.22f, .02f);
                    for (float z = Market + 2.4f; z < Edge; z += 6.4f) b.Drain(x, z, .9f, 90);
                }
        // Another takes what runs off the roofs round each court. Moss and dirt have gathered between it and the houses.
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                Gutter(b, new(11.4f, 26), new(22.8f, 26));
                Gutter(b, new(26, 5.4f), new(26, 22.8f));
                Gutter(b, new(3.6f, 26), new(10.4f, 26));
                b.Drain(17.6f, 26, .9f);
                b.Drain(26, 15.4f, .9f, 90);
            }
        // Carts have worn grooves from the gates to the market.
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
                foreach (int wheel in LeftAndRight)
                    for (float z = 5; z < Edge; z += 2) b.Draw(new(wheel * .62f + MathF.Sin(z * .3f) * .12f, z),
                        new(wheel * .62f + MathF.Sin(z * .3f + .6f) * .12f, z + 2), .13f, .8f, .08f);
        // Mats before the tower's fronts, by the market's booths and at the doors of the courts, and leaves in the corners.
        ReadOnlySpan<string> trades = ["TEA", "TEMPLE", "SILK", "WINE"];
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                var trade = Trade.Named(trades[side]);
                Mat(b, trade, -.2f, 7.3f, 2.6f, 1.3f, 3);
                Mat(b, trade, 22.3f, 25.1f, 1.9f, 1.1f, 88);
                Mat(b, trade, 14.6f, 20.2f, 2.4f, 1.3f, 84);
                Mat(b, trade, 8.7f, 17.4f, 2, 1.1f, -3);
                foreach (var (x, z, reach, count) in (ReadOnlySpan<(float, float, float, int)>)
                    [(18.6f, 19.6f, 3.4f, 60), (12, 23.4f, .8f, 16), (20.4f, 15.6f, 1.1f, 18), (12.4f, 25.9f, 1, 30),
                    (22, 25.9f, .8f, 22), (25.9f, 6.2f, .9f, 24), (25.8f, 21.6f, .9f, 22), (9.9f, 25.9f, .8f, 22),
                    (3.2f, 20.6f, 1.1f, 16), (9.9f, 11.4f, 1, 14), (5, 5.2f, 1, 12), (-3.1f, 14.8f, .8f, 12), (-2.4f, 10.6f, 1.7f, 34)])
                    Fallen(b, trade, x, z, reach, count, new(side));
            }
        // It has rained. On the market a large puddle lies before each front of the tower, and a child's boat on it.
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Puddle(-1.5f, 9.9f, .95f, chance);
                b.Puddle(7.6f, 6.4f, .6f, chance);
                using (b.Place(-1.2f, Decals.Coat * 2, 9.8f, 35 + side * 70)) PaperBoat(b, Trade.Named(trades[side]).Cloth);
            }
    }

    // A row of hollowed stones before the foot of a wall.
    static void Gutter(MeshBuilder b, Vector2 from, Vector2 to)
    {
        Vector2 way = Vector2.Normalize(to - from), aside = new(-way.Y, way.X);
        if (Vector2.Dot(aside, from) < 0) aside = -aside;       // towards the houses
        b.Draw(from + aside * .62f, to + aside * .62f, .9f, .74f, .3f);
        b.Draw(from, to, .3f, .6f, .06f);
        foreach (int side in LeftAndRight) b.Draw(from + aside * (side * .2f), to + aside * (side * .2f), .07f, 1.24f, .02f);
        for (float at = 0; at < Vector2.Distance(from, to); at += .9f) b.Groove(from + way * at - aside * .24f, from + way * at + aside * .24f, tone: .5f);
    }

    // A folded sheet, a hand long, with a stripe in the colour of the house that it comes from.
    static void PaperBoat(MeshBuilder b, Paint stripe)
    {
        if (b.Distant) return;
        Paint paper = new(0xF4EEDC, .05f, Glow: .04f);
        Vector3 bow = new(-.26f, .13f, 0), stern = new(.26f, .13f, 0);
        foreach (int side in LeftAndRight)
        {
            Vector3 low = new(-.13f, 0, side * .05f), high = new(0, .085f, side * .11f);
            foreach (int face in LeftAndRight)          // its outside, and what one sees of it from above
            {
                b.Paint = face > 0 ? paper : paper.Tint(.82f);
                Leaf(new(0, -.3f * face, side * face), bow, low, low with { X = .13f }, stern, high);
                b.Paint = face * side > 0 ? paper.Tint(1.05f) : paper.Tint(.9f);
                if (side > 0) Leaf(new(0, 0, face), new(-.12f, .05f, 0), new(.12f, .05f, 0), new(0, .27f, 0));
            }
            b.Paint = stripe.Tint(1.2f);
            Leaf(new(0, 0, side), new(-.065f, .15f, side * .004f), new(.065f, .15f, side * .004f), new(0, .27f, side * .004f));
        }

        void Leaf(Vector3 normal, params ReadOnlySpan<Vector3> corners)
        {
            int first = b.Vertices.Count;
            foreach (var corner in corners) b.Add(corner, Vector3.Normalize(normal), default);
            for (int i = 2; i < corners.Length; i++) b.Triangle(first, first + i - 1, first + i);
        }
    }

    // Each trade has its yard and its court laid with stones of its own.
    static uint StoneAt(float x, float z)
    {
        ReadOnlySpan<uint> stones = [0x8A8A7C, 0x928284, 0x84888E, 0x988474];
        for (int turn = 0; turn < 3; turn++, (x, z) = (-z, x))
            if (z > 4.7f && x > -4.7f) return stones[turn];
        return stones[3];
    }

    // Woven, with a border and the trade's sign, by its middle. Its long side lies along x.
    static void Mat(MeshBuilder b, Trade trade, float x, float z, float wide, float deep, float turn)
    {
        const float ply = Decals.Coat;
        using var _ = b.Place(x, 0, z, turn);
        b.Cover(wide, deep);
        Paint cloth = trade.Cloth.Towards(Bamboo, .16f) with { Grain = Grain.Cloth, Rough = .6f }, yarn = Bamboo.Tint(1.2f) with { Grain = Grain.Cloth, Rough = .3f };
        b.Pool(cloth, 0, ply, 0, wide, deep);
        b.Pool(Plaster with { Grain = Grain.Cloth }, 0, ply * 1.5f, 0, wide - .2f, deep - .2f);
        b.Pool(cloth.Tint(.8f), 0, ply * 2, 0, wide - .3f, deep - .3f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = Plaster.Tint(.9f) with { Grain = Grain.Cloth };
            for (int i = 0; i < 17 && !b.Coarse; i++)               // fringe
            {
                float across = ((i + .5f) / 17 - .5f) * deep, half = deep * .024f;
                b.Triangle(Corner(0, across - half), Corner(0, across + half), Corner(.08f + i * 5 % 3 * .012f, across + half * .4f));
            }

            int Corner(float beyond, float across) => b.Add(new(side * (wide / 2 + beyond), ply, across), Vector3.UnitY, new(beyond, across));
            if (!b.Distant) using (b.Place(side * wide * .3f, ply * 2.5f, 0, 0, 90)) Knot(yarn, deep * .19f);
        }
        if (!b.Distant) using (b.Place(0, ply * 2.5f, 0, 0, 90, 0, deep * .5f)) trade.Emblem(b, yarn);

        // A flower of eight petals.
        void Knot(Paint petals, float radius)
        {
            for (int petal = 0; petal < 8; petal++)
                using (b.Place(0, 0, 0, 0, 0, petal * 45))
                    b.Decal(petals.Tint(petal % 2 == 0 ? 1 : .74f), 0, [new(0, radius * .2f), new(radius * .17f, radius * .6f), new(0, radius), new(radius * -.17f, radius * .6f)]);
        }
    }

    // What the wind has swept together, in the colour of the court's tree.
    static void Fallen(MeshBuilder b, Trade trade, float x, float z, float reach, int count, Random chance)
    {
        for (int i = 0; i < count && !b.Coarse; i++)
        {
            // Each tone has a height of its own, for where they overlap.
            float size = chance.Between(.035f, .07f), far = reach * MathF.Sqrt(chance.NextSingle()) * chance.Between(.5f, 1);
            var way = Around(chance.NextSingle(), 1);
            using (b.Place(x + way.X * far * 1.7f, Decals.Coat * 3 + i % 6 * .004f, z + way.Y * far, chance.Next(360), 90))
                b.Decal(trade.Leaves.Tint(.78f + i % 6 * .08f), 0, [new(-size, 0), new(0, size * 1.5f), new(size, 0), new(0, -size * .8f)]);
        }
    }

    // One side of a square, that far from the middle. It is open where a lane comes in.
    static void Border(MeshBuilder b, float far, float open)
    {
        const float half = .26f, stone = 1.3f;
        int count = (int)MathF.Round((far - open) / stone);
        float step = (far - open) / count;
        for (int i = 0; i < count; i++)
            foreach (int side in LeftAndRight)
            {
                float from = side * (open + i * step), to = from + side * (step - .04f);
                Kerbstone(b, i + (int)far, new(from, far - half), new(to, far - half), new(to, far + half), new(from, far + half));
            }
    }

    // Pale and dark points in turn, between two pale rims.
    static void Mosaic(MeshBuilder b, float x, float z)
    {
        const float inner = 1.16f, outer = 1.62f, rim = .1f;
        const int points = 20;
        Paint light = kerb with { Rgb = 0xC8BCA8 }, dark = kerb with { Rgb = 0x545E70 };
        var middle = new Vector2(x, z);
        for (int i = 0; i < points; i++)
        {
            Laid(dark, (i, inner), (i + 1, inner), (i + .5f, outer), (i + .5f, outer));
            Laid(light, (i + .5f, outer), (i + 1, inner), (i + 1, inner), (i + 1.5f, outer));
            foreach (float from in (ReadOnlySpan<float>)[inner - rim, outer])
                Laid(light, (i, from), (i + 1, from), (i + 1, from + rim), (i, from + rim));
        }

        void Laid(Paint stone, params ReadOnlySpan<(float Round, float Far)> corners)
        {
            b.Paint = stone;
            int first = b.Vertices.Count;
            foreach (var (round, far) in corners)
            {
                var at = middle + Around(round, points) * far;
                b.Add(new(at.X, Decals.Coat * 1.2f, at.Y), Vector3.UnitY, at);
            }
            b.Quad(first, first + 1, first + 2, first + 3);
        }
    }

    static void Kerbstone(MeshBuilder b, int number, Vector2 p, Vector2 q, Vector2 r, Vector2 s)
    {
        Paint stone = kerb.Tint(.9f + number * 5 % 4 * .07f);
        b.Blend(Vector3.UnitY, (Lying(p), stone), (Lying(q), stone), (Lying(r), stone), (Lying(s), stone));

        static Vector3 Lying(Vector2 at) => new(at.X, Decals.Coat * 1.2f, at.Y);
    }

    static void Trodden(MeshBuilder b, params ReadOnlySpan<Vector2> places)
    {
        for (int i = 1; i < places.Length; i++) {
            b.Draw(places[i - 1], places[i], 1.9f, 1.12f, .7f);
            b.Draw(places[i - 1], places[i], .9f, 1.22f, .45f);
        }
    }
}
