using System;
using System.Numerics;

namespace Art;

/// <summary>
/// Small houses and what is left of larger ones. Up to the roof, a house fills its size, so that a box collider matches it;
/// what rises from the roof is above all heads and changes no line of fire.
/// </summary>
static partial class CampHouses
{
    /// So high the foot of a wall is painted, in its district's deep colour: above a man's head, so that he stands out.
    const float Ledge = 1.86f;

    const float Pier = .3f, Back = .05f, Behind = .08f;

    /// Metres: a man's eyes see over such a counter, and his shots fly over it, but it hides whoever ducks behind it.
    const float Sill = 1.3f;

    static readonly Paint hollow = new(0x54382A, .02f), leaf = new(0x6C8C44, .05f), flame = new(0xFFB860, 0, Glow: .5f),
        sunlit = new(0xF4B478), clay = new(0xB06C44, .1f, Grain.Plaster, .6f), bricks = new(0xB87850, .05f, Grain.Brick, .9f);

    /// <summary>What is thinner than a room is a piece of an old street wall.</summary>
    /// <param name="open">One sees through it over a counter, between x = 0.15 and 1.35 m where it is long, else between its piers. A district's
    /// own tower, below its landmark, is always so.</param>
    public static void House(MeshBuilder b, District district, Vector3 size, int seed, bool open = false)
    {
        seed += district.Seed;
        var chance = new Random(seed);
        var wall = district.Wall.Tint(.93f + chance.NextSingle() * .12f);
        bool isTower = size.Z > 2, hasOpenRoof = size.X <= 3 && seed % 2 != 0;
        var stones = CampGround.Slate.Tint(.86f);
        Piers(b, district, wall, size);
        b.BothSides(side =>
        {
            if (open) Stall(b, district, wall, size, seed, side);
            else Front(b, district, wall, size, seed + side);
        });
        foreach (int side in LeftAndRight)
            using (b.Place(side * (size.X / 2 - Back), 0, 0, side * -90))
            {
                Panel(b, district, wall, 0, size.Z - 2 * Pier + Behind, size.Y, isWorn: !isTower);       // a tower has `Years`
                Gable(b, district, seed + (side + 1) / 2, isTower, hasOpenRoof);
                if (isTower && (seed + (side + 1) / 2) % 3 < 2) Years(b, district, wall, size.Y, seed + side);
            }
        Beams(b, size);
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X / 2, 0, 0, side * -90)) b.Plinth(stones, -size.Z / 2 - .1f, size.Z / 2 + .1f, 0, .41f, chance);
        b.BothSides(_ => b.Plinth(stones, -size.X / 2 - .1f, size.X / 2 + .1f, -size.Z / 2, .41f, chance));
        b.BothSides(side => CampCarpets.SandBow(b, -size.X / 2 - .25f, size.X / 2 + .25f, -size.Z / 2 - .1f, .34f + (seed + side + 1) % 3 * .12f, .16f));
        Corners(b, district, wall, size, chance);
        using (b.Place(0, size.Y, 0))
            if (isTower) district.Landmark(b);
            else Top(b, district, wall, size, seed);
    }

    // Stout ones at the corners, their edges worn round. The walls between them stand back by a hand.
    static void Piers(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        const float half = Pier / 2, round = .07f, bevel = round * 1.4142f, edge = half - round / 2, into = .04f;      // the wall's edge
        // From one wall around the corner to the next: the middle of each face, which way it looks, how broad it is.
        ReadOnlySpan<(float X, float Z, float Turn, float Wide)> faces = b.Coarse
            ? [(0, -half, 0, Pier), (half, 0, -90, Pier)]
            : [(-round / 2, -half, 0, Pier - round), (edge, -edge, -45, bevel), (half, round / 2, -90, Pier - round),
                (-half, (Back + into) / 2 - half, 90, Back + into), (half - (Back + into) / 2, half, 180, Back + into)];
        ReadOnlySpan<(int X, int Z, float Turn)> corners = [(1, -1, 0), (1, 1, -90), (-1, 1, 180), (-1, -1, 90)];
        foreach (var corner in corners)
            using (b.Place(corner.X * (size.X / 2 - half), 0, corner.Z * (size.Z / 2 - half), corner.Turn))
                foreach (var (x, z, turn, wide) in faces)
                    using (b.Place(x, 0, z, turn))
                    {
                        Foot(b, district.Dado, 0, wide);
                        Plaster(b, wall.Tint(1.08f), 0, wide, size.Y);
                        if (b.Coarse || turn is not (0 or -45 or -90)) continue;
                        b.Patch(district.OtherCloth with { Grain = Grain.Plaster }, 0, Ledge + .06f, -.005f, wide, .05f);
                    }
        if (!b.Coarse && !district.IsTidy && size.Z < 2)                // a tower has its sign and its lamp there
            for (int i = 0; i < 2; i++)
                using (b.Place((i * 2 - 1) * size.X / 2, 0, (i * 2 - 1) * size.Z / 2, i * 180)) Chipped(b, wall, 1.03f + i * .04f);
        b.Pool(wall, 0, size.Y - .01f, 0, size.X - .1f, size.Z - .1f);
    }

    // Carts and elbows have knocked the plaster off a corner, which lies at the origin with the wall towards +x and +z: its bricks show.
    static void Chipped(MeshBuilder b, Paint wall, float y)
    {
        const float high = .085f, joint = .014f, round = .07f;
        ReadOnlySpan<(float Along, float Deep)> courses = [(.11f, .15f), (.2f, .12f), (.15f, .22f), (.23f, .14f), (.12f, .19f), (.1f, .1f)];
        for (int i = 0; i < courses.Length; i++)
        {
            var (along, deep) = courses[i];
            Course(wall.Tint(.5f), .006f, y + i * high - joint, high + joint, along + .015f, deep + .015f);
            Course(bricks.Tint(.86f + i * 5 % 4 * .09f) with { Grain = Grain.Stone, Rough = .3f }, .014f, y + i * high, high - joint, along, deep);
        }

        void Course(Paint paint, float proud, float low, float tall, float along, float deep)
        {
            b.Patch(paint, (round + along) / 2, low, -proud, along - round, tall);
            using (b.Place(round / 2, low, round / 2, 45)) b.Patch(paint, 0, 0, -proud, round * 1.4142f + proud, tall);
            using (b.Place(0, low, 0, 90)) b.Patch(paint, -(round + deep) / 2, 0, -proud, deep - round, tall);
        }
    }

    // Above its foot a wall has the sand's warm light, and it darkens towards the beams.
    static void Plaster(MeshBuilder b, Paint wall, float x, float width, float height)
    {
        Paint low = wall.Towards(sunlit, .2f).Tint(1.06f), high = wall.Tint(.84f);
        Vector3 left = new(x - width / 2, Ledge, 0), right = left with { X = x + width / 2 };
        b.Blend(-Vector3.UnitZ, (left, low), (right, low), (right with { Y = height }, high), (left with { Y = height }, high));
    }

    // The wall between two piers, or a part of it: its foot is painted up to a rail.
    static void Panel(MeshBuilder b, District district, Paint wall, float x, float width, float height, bool isWorn = true)
    {
        Plaster(b, wall, x, width, height);
        Foot(b, district.Dado.Tint(.94f), x, width);
        b.Lath(wall.Tint(1.14f), x, Ledge - .03f, 0, width, .07f, .03f);
        b.Patch(district.Dado, x, height - .47f, -.005f, width, .14f);                              // a painted band below the beams
        if (isWorn && !b.Coarse) Wear(b, district, wall, x, width, height);
    }

    // What beams and years do to plaster: below each beam its shade, slanting with the sun, dirt that the rain has drawn, and at the foot a place where damp has loosened it.
    static void Wear(MeshBuilder b, District district, Paint wall, float x, float width, float height)
    {
        Paint low = wall.Towards(sunlit, .2f).Tint(1.06f), high = wall.Tint(.84f);          // as `Plaster` has them
        float left = x - width / 2, top = height - .5f;
        int runs = Math.Max(1, (int)(width / .3f));
        for (int run = 0; run < runs; run++)
        {
            float at = left + (run + .35f + run * 7 % 4 * .12f) * width / runs, wide = .03f + run * 5 % 3 * .018f, drop = .32f + (run * 3 + (int)(width * 9)) % 4 * .17f;
            Paint dirt = high.Towards(clay, .3f).Tint(.8f), plain = low.Towards(high, (top - drop - Ledge) / (height - Ledge));
            b.Blend(-Vector3.UnitZ, (new(at - wide, top, -.007f), dirt), (new(at + wide, top, -.007f), dirt), (new(at + wide * .4f, top - drop, -.007f), plain),
                (new(at - wide * .4f, top - drop, -.007f), plain));
        }
        if (width < .95f) return;
        int side = (int)(width * 13 + height * 7) % 2 * 2 - 1;
        if (!district.IsTidy) b.BareBricks(district.Dado, bricks, x + side * (width / 2 - .34f), .56f, -.004f, .52f, (int)(width * 100));
        b.Crack(wall, x - side * width * .32f, top - .05f, -.004f, .8f, (int)(width * 31));
    }

    // Blown sand clings to its lower edge, so that a house grows out of the ground.
    static void Foot(MeshBuilder b, Paint dado, float x, float width)
    {
        Paint dust = dado.Towards(Palette.Sand.Tint(.8f), .85f) with { Grain = dado.Grain };
        Vector3 left = new(x - width / 2, 0, 0), right = left with { X = x + width / 2 };
        b.Blend(-Vector3.UnitZ, (left, dust), (right, dust), (right with { Y = Ledge }, dado), (left with { Y = Ledge }, dado));
    }

    // At one corner what has come off the walls lies half buried; at the other, people keep their jars and plants.
    static void Corners(MeshBuilder b, District district, Paint wall, Vector3 size, Random chance)
    {
        Vector2 corner = new(size.X / 2 + .02f, -size.Z / 2 - .2f);
        using (b.Place(corner.X - chance.Between(.1f, .3f), -.09f, corner.Y, chance.Next(360), chance.Between(8, 20), chance.Within(12)))
            b.Slab(wall.Towards(Palette.Sand, .4f), 0, 0, 0, .36f, .2f, .24f);
        for (int i = 0; i < 3; i++)
        {
            float wide = chance.Between(.05f, .13f);
            using (b.Place(corner.X + chance.Between(-.5f, .25f), -wide * .3f, corner.Y - chance.Between(0, .22f), chance.Next(360), chance.Within(20)))
            {
                var stone = Palette.Stone.Tint(chance.Between(.85f, 1.1f));        // drawn also where it is left out, or the jar would move
                if (!b.Coarse) b.Slab(stone, 0, 0, 0, wide * 1.3f, wide, wide);
            }
        }
        if (b.Distant) return;
        using (b.Place(0, 0, 0, 180))
        {
            using (b.Place(size.X / 2 - .2f, .06f, -size.Z / 2 - .3f, 0, chance.Within(5), chance.Within(7), chance.Between(.85f, 1.1f)))
                Jar(b, clay.Tint(chance.Between(.85f, 1.1f)), district.Dado);
            using (b.Place(size.X / 2 - .52f, .08f, -size.Z / 2 - .25f, scale: 1.9f)) Keepsake(b, district, 1);
        }
    }

    /// What a wall shows to a lane.
    static void Front(MeshBuilder b, District district, Paint wall, Vector3 size, int seed)
    {
        float width = size.X - 2 * Pier + Behind;
        using var _ = b.Place(0, 0, Back - size.Z / 2);
        int kind = seed & 3;
        bool wide = width > 2;
        if (kind == 1)
        {
            // A stall: his goods behind the counter.
            if (wide)
                foreach (int side in LeftAndRight)
                    using (b.Place(side * Cell / 2, 0, 0)) Seat(b, district, wall, size.Y, 4 + side, seed / 4);
            else
            {
                Seat(b, district, wall, size.Y, 5, seed / 4);
                foreach (int side in LeftAndRight) Panel(b, district, wall, side * (width + Cell) / 4, (width - Cell) / 2, size.Y);
            }
            return;
        }
        if (kind is 0 or 2)
        {
            // A seat in the shade; beside it, if there is room, what the neighbours hang out.
            float x = !wide ? 0 : kind == 0 ? .7f : -.7f, side = MathF.Sign(x), left = x - Cell / 2 + width / 2, right = width - left - Cell;
            using (b.Place(x, 0, 0)) Seat(b, district, wall, size.Y, seed, seed / 4);
            if (left > .01f) Panel(b, district, wall, (left - width) / 2, left, size.Y);
            if (right > .01f) Panel(b, district, wall, (width - right) / 2, right, size.Y);
            if (!wide) return;
            if (kind == 0) Carpet(b, district, x - side * 1.4f, seed / 4);
            else Tiles(b, district, x - side * 1.4f);
            return;
        }
        Panel(b, district, wall, 0, width, size.Y);
        float place = wide ? .7f : 0;
        if (district.IsTidy && !wide) Casement(b, district, seed);
        else if (district.IsTidy) Tiles(b, district, -place * 1.1f);
        else if (!wide) b.Shutters(wall.Tint(1.14f), district.Wood, .02f, 1.62f, 0, .74f, .7f);
        else if (seed / 4 % 2 == 0) b.BareBricks(district.Dado, bricks, -place * 1.1f, 1.14f, 0, 1.3f, seed / 4);
        else
        {
            b.AirBrick(wall.Tint(1.14f), clay, shade, -place * 1.1f, 1.72f, 0, .96f, .72f);
            b.Crack(wall, -place * 1.7f, 2.3f, 0, .9f, seed);
        }
        if (wide) Carpet(b, district, place, seed / 4);
        else if (!district.IsTidy) Shelf(b, district, -.2f, seed);
    }

    // Half of an arch that leads right through the wall, with a counter in it; the other half belongs to the other front.
    static void Stall(MeshBuilder b, District district, Paint wall, Vector3 size, int seed, int side)
    {
        bool isLong = size.X > 3, isTower = size.Z > 2;
        float width = size.X - 2 * Pier + Behind, cell = isLong ? Cell : width, x = isLong ? side * Cell / 2 : 0, wide = isLong ? 1.2f : isTower ? 1.68f : 1.4f;
        // Each is found once in a district, and neighbours in two of them don't sell the same.
        int house = (seed - district.Seed) / 2;
        var (trade, dyed, ware) = trades[(house * 2 + (side + 1) / 2 + district.Seed / 7 * 3) % trades.Length];
        Paint frame = wall.Tint(1.14f), cloth = district.Cloth.Towards(dyed, .62f) with { Grain = Grain.Cloth }, other = district.OtherCloth;
        using var _ = b.Place(0, 0, Back - size.Z / 2);
        using (b.Place(x, 0, 0))
        {
            b.Alcove(frame, frame.Tint(1.06f), wall.Tint(.95f), wall.Tint(.72f), new(cell, size.Y), Sill, new(wide, 2.42f - Sill), size.Z / 2 - Back,
                steps: 14, isOpen: true);
            b.Slab(district.Wood, 0, Sill - .07f, -.07f, wide + .14f, .085f, .26f);
            int stripes = (int)(wide / .24f) | 1;
            float stripe = (wide + .04f) / stripes;
            for (int i = 0; i < stripes; i++) b.Patch(i % 2 == 0 ? cloth : other, (i - stripes / 2) * stripe, .42f, -.03f, stripe, Sill - .48f);
            // His trade on a board, and below it on a shelf what he sells.
            b.Slab(district.Wood.Tint(.7f), 0, .94f, -.05f, wide * .74f, .25f, .035f);
            b.Patch(other.Tint(1.04f) with { Grain = Grain.Wood }, 0, .965f, -.074f, wide * .74f - .05f, .2f);
            b.Words(cloth.Tint(.7f), trade, 0, 1.065f, -.082f, MathF.Min(.13f, wide * .6f / trade.Length));
            b.Slab(district.Wood, 0, .43f, -.12f, wide, .05f, .24f);
            for (int i = 0; i < 3; i++)
                if (b.Distant ? i == 1 : i < 2 || b.Coarse)
                    using (b.Place((i - .5f) * wide * .44f - (b.Coarse ? wide * .22f : 0), .48f, -.12f, i * 24 - 12, scale: 1.34f)) Keepsake(b, district, (int)ware);
            using (b.Place(wide / 2 - .16f, Sill + .016f, -.04f, scale: 1.1f)) Keepsake(b, district, (int)ware);
            Overhead(b, district, cloth, (int)ware, wide, size.Z / 2 - Back);
            Aged(b, district, wall, cell, wide, seed + side);
        }
        if (isTower)
        {
            Porch(b, district, side > 0 ? null : cloth);
            foreach (float from in (ReadOnlySpan<float>)[.28f, .72f]) VaultBand(b, district.Dado.Tint(.86f), wide, from, from + .16f);
        }
        if (!isLong) return;
        float closed = width / 2 + x * side - Cell / 2;
        Panel(b, district, wall, side * -closed / 2, closed, size.Y);
        if (side > 0) Carpet(b, district, side * -.72f, seed / 4);
        else Tiles(b, district, side * -.72f);
    }

    // Painted under a vault, from the counter up and over, between two places along it.
    static void VaultBand(MeshBuilder b, Paint paint, float wide, float from, float to)
    {
        const int steps = 10;
        float half = wide / 2 - .01f, spring = 2.42f - wide / 2;
        if (b.Coarse) return;
        b.Paint = paint;
        for (int i = -1; i <= steps + 1; i++)
        {
            var way = Around(Math.Clamp(i, 0, steps), steps * 2);
            var at = new Vector2(way.X * half, i < 0 || i > steps ? Sill : spring + way.Y * half);
            int here = b.Add(new(at, from), new(-way, 0), new(from, at.Y));
            b.Add(new(at, to), new(-way, 0), new(to, at.Y));
            if (i >= 0) b.Quad(here - 2, here, here + 1, here - 1);
        }
    }

    // Under the vault, above the heads of all who are seen through it: more of his goods on a shelf, pennants, and a lamp.
    static void Overhead(MeshBuilder b, District district, Paint cloth, int ware, float wide, float middle)
    {
        const float shelf = 1.95f, top = 2.42f;
        if (b.Distant) return;
        float round = wide / 2, spring = top - round, half = MathF.Sqrt(round * round - (shelf - spring) * (shelf - spring));
        b.Slab(district.Wood, 0, shelf, middle - .13f, half * 2, .04f, .24f);
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * wide * .25f, shelf + .04f, middle - .14f, i * 30, scale: i == 0 ? 1.2f : .95f)) Keepsake(b, district, i == 0 ? ware + 2 : ware);
        const int pennants = 7;
        float line = shelf + .02f, across = half * 2 - .06f;
        for (int i = 0; i < pennants; i++)
        {
            float x = ((i + .5f) / pennants - .5f) * across, y = line + MathF.Abs(i - pennants / 2) * .012f, broad = across / pennants * .46f;
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, .1f, turn)) b.Decal(i % 2 == 0 ? cloth.Tint(1.1f) : district.OtherCloth, -.004f,
                    [new((turn == 0 ? x : -x) - broad, y), new((turn == 0 ? x : -x) + broad, y), new(turn == 0 ? x : -x, y - .13f)]);
        }
    }

    // What one finds in the camp, by its name, the colour of the cloth and the goods.
    static readonly (string Name, Paint Cloth, Kept Ware)[] trades =
    [
        ("POTS", new(0xA8583C), Kept.Jar), ("BREAD", new(0xC08838), Kept.Bread), ("LAMPS", new(0x3C6C84), Kept.Lamp), ("BOOKS", new(0x7C4458), Kept.Books),
        ("JUGS", new(0xB07030), Kept.Jug), ("SHOES", new(0x4C7C70), Kept.Slippers), ("HERBS", new(0x5C8044), Kept.Plant), ("BIRDS", new(0xC8A040), Kept.Bird),
    ];

    // Around an arch: cracks, and at its foot what sand and rain have left.
    static void Aged(MeshBuilder b, District district, Paint wall, float cell, float wide, int seed)
    {
        if (b.Distant) return;
        int way = (seed & 1) * 2 - 1;
        float edge = (cell + wide) / 4, strip = (cell - wide) / 2;
        b.Crack(wall, -way * edge, 2.3f, -.005f, .7f, seed + 2);
        Paint damp = wall.Towards(clay, .35f).Tint(.62f), dry = wall.Tint(1.1f);
        foreach (int side in LeftAndRight)
        {
            float high = .8f + (seed + side & 3) * .12f, x = side * edge;
            b.Blend(-Vector3.UnitZ, (new(x - strip / 2, .1f, -.01f), damp), (new(x + strip / 2, .1f, -.01f), damp), (new(x + strip / 2, high, -.01f), dry),
                (new(x - strip / 2, high - .16f * side, -.01f), dry));
        }
    }

    // Over the counter cloth on two poles, with a lamp on the right pier and the district's sign on the left one.
    // <param name="dyed">What a gable of one colour is made of; else it is striped and slopes to the front.</param>
    static void Porch(MeshBuilder b, District district, Paint? dyed)
    {
        const float wide = 2.1f, low = 2.5f, reach = .72f, pier = 1.05f, face = -.05f;
        if (dyed == null) Awning(b, district, wide, low, reach);
        else Gabled(b, district, dyed, wide, low, reach);
        foreach (int side in LeftAndRight) Stay(b, district, new(side * (wide / 2 - .05f), 1.98f, 0), new(side * (wide / 2 - .05f), low, .04f - reach), .03f);
        b.Spot(district.Cloth, -pier, 1.46f, face - .014f, .13f, 14);
        using (b.Place(-pier, 1.46f, face - .028f, scale: .19f)) district.Emblem(b, district.OtherCloth);
        b.Slab(Palette.SteelDark, pier, 1.66f, face - .1f, .035f, .035f, .24f);                     // bracket
        using (b.Place(pier, 1.34f, face - .17f, scale: 1.1f)) Lantern(b);
    }

    static void Awning(MeshBuilder b, District district, float wide, float low, float reach)
    {
        const int stripes = 5;
        const float high = 2.8f;
        float step = wide / stripes;
        for (int i = 0; i < stripes; i++)
        {
            Vector3 top = new(i * step - wide / 2, high, 0), edge = new(top.X, low, -reach), along = new(step, 0, 0);
            b.Paint = district.Stripe(i);
            b.Flat(Vector3.UnitY, top, top + along, edge + along, edge);
            b.Decal(b.Paint.Tint(1.06f), -reach, [new(edge.X, low), new(edge.X, low - .1f), new(edge.X + step / 2, low - .17f), new(edge.X + step, low - .1f),
                new(edge.X + step, low)]);
        }
        b.Paint = district.Stripe(1).Tint(.6f);
        b.Flat(-Vector3.UnitY, new(-wide / 2, high - .03f, 0), new(wide / 2, high - .03f, 0), new(wide / 2, low - .02f, -reach), new(-wide / 2, low - .02f, -reach));
    }

    // Its ridge runs out from the wall. A band and tassels go round its edge, and the district's sign fills its front.
    static void Gabled(MeshBuilder b, District district, Paint dyed, float wide, float low, float reach)
    {
        const float high = 2.98f, band = .08f, start = -.24f;          // where the roof's beams end
        float half = wide / 2;
        Paint trim = district.OtherCloth;
        foreach (int side in LeftAndRight)
        {
            Vector3 ridge = new(0, high, start), eaves = new(side * half, low, start), ahead = new(0, 0, -reach - start);
            Vector3 up = Vector3.Normalize(new(side * (high - low), half, 0));
            b.Paint = dyed.Tint(side > 0 ? 1.12f : .96f);
            b.Flat(up, ridge, eaves, eaves + ahead, ridge + ahead);
            b.Paint = dyed.Tint(.55f);
            b.Flat(-up, ridge - up * .05f, eaves - up * .05f, eaves + ahead - up * .05f, ridge + ahead - up * .05f);
            b.Decal(trim, -reach - .012f, [new(0, high), new(side * half, low), new(side * half, low - band), new(0, high - band)]);
            for (int tassel = 0; tassel < 4 && !b.Distant; tassel++)
            {
                float x = side * half * (tassel + .5f) / 4;
                b.Decal(tassel % 2 == 0 ? dyed : trim, -reach - .004f, [new(x - .1f, low - .01f), new(x + .1f, low - .01f), new(x, low - .15f)]);
            }
        }
        b.Decal(dyed.Tint(1.05f), -reach, [new(-half, low - .02f), new(0, high), new(half, low - .02f)]);
        using (b.Place(0, low + .16f, -reach - .02f, scale: .26f)) district.Emblem(b, trim);
    }

    /// A pole that holds cloth out from a wall towards -z. Its foot stands in a shoe on a board at the wall.
    public static void Stay(MeshBuilder b, District district, Vector3 foot, Vector3 head, float thick)
    {
        b.Paint = district.Wood;
        b.Strut(foot, head, thick);
        if (b.Distant) return;
        float wide = .07f + thick * 2, high = .26f + thick * 2, low = foot.Y - high * .55f;
        b.Patch(district.Wall.Towards(shade, .45f), foot.X + .025f, low - .05f, foot.Z - .008f, wide + .03f, high + .03f);     // its shadow on the wall
        b.Slab(district.Wood.Tint(.8f), foot.X, low, foot.Z, wide, high, .09f);
        b.Slab(Palette.SteelDark, foot.X, foot.Y - thick * 1.6f, foot.Z - .045f - thick * .8f, thick * 2.8f, thick * 1.6f, thick * 2.6f);
    }

    /// The narrow side, which most people see first.
    static void Gable(MeshBuilder b, District district, int seed, bool isTower, bool hasOpenRoof)
    {
        switch (seed % 3)
        {
            case 0:
                Niche(b, district, seed / 3);
                break;
            case 1:
                b.Slab(district.Wood, 0, 2.36f, -.085f, .94f, .06f, .07f);                                           // pole
                b.Decal(district.Cloth, -.075f, [new(-.4f, 2.36f), new(.4f, 2.36f), new(.4f, 1.2f), new(0, 1),
                    new(-.4f, 1.2f)]);     // banner
                using (b.Place(0, 1.76f, -.09f, scale: .62f)) district.Emblem(b, district.OtherCloth);
                break;
            case 2 when isTower:
                Casement(b, district, seed);
                break;
            case 2 when !hasOpenRoof:
                Counter(b, district, seed);
                break;
            default:
                // ladder to the roof
                foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark.Tint(1.2f), side * .24f, 0, -.03f, .07f, 3.3f, .05f);
                for (float y = .35f; y < 3.2f; y += .42f) b.Patch(Palette.WoodDark, 0, y, -.045f, .44f, .06f);
                break;
        }
    }

    // What a broad wall has beside its niche or banner: a place without plaster, a crack from it, and a pipe of burnt clay from the roof.
    static void Years(MeshBuilder b, District district, Paint wall, float height, int seed)
    {
        int way = (seed & 2) - 1;
        const float thick = .045f, pipe = .77f, pipeFoot = .65f;
        if (!district.IsTidy)
        {
            b.BareBricks(wall, bricks, way * .63f, 2.12f, 0, .5f, seed);
            b.Crack(wall, way * .68f, 1.5f, 0, .5f, seed);
        }
        if (b.Distant) return;
        b.Paint = clay;
        b.Bar(new(-way * pipe, pipeFoot, -thick - .03f), new(-way * pipe, height - .3f, -thick - .03f), thick, sides: 7);
        foreach (float joint in (ReadOnlySpan<float>)[pipeFoot - .04f, 1.5f, 2.1f])
            b.Slab(clay.Tint(.75f), -way * pipe, joint, -thick - .02f, thick * 2.9f, .06f, thick * 2.7f);
    }

    static void Beams(MeshBuilder b, Vector3 size)
    {
        for (float x = -size.X / 2 + .35f; x < size.X / 2; x += .62f)
            if (!b.Coarse) b.Slab(Palette.WoodDark, x, size.Y - .2f, 0, .12f, .12f, size.Z + .36f);
            else b.BothSides(_ => b.Patch(Palette.WoodDark, x, size.Y - .22f, -size.Z / 2 - .1f, .13f, .15f));
    }
}
