using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// The ground, with all that is painted on it, in the level's own measures: the depot's road runs north along x = 0.
static class DepotGround
{
    static readonly Paint
        asphalt = new(0x5A626C, .84f, Grain.Concrete, .6f),
        road = asphalt with { Rgb = 0x3C4854 },                  // newly laid between the pale slabs on which lorries stand
        slabs = asphalt with { Rgb = 0x7C8684 },
        landing = asphalt with { Rgb = 0x2C6468 },
        apron = new(0x7E8484, .8f, Grain.Concrete, .6f),
        square = new(0x707E7E, .8f, Grain.Concrete, .6f),       // blue night and firelight together would make grey concrete pink
        wet = new(0x42474F, .7f),
        soot = new(0x1E1C1E, .2f),
        broken = new(0x9CA4A4, .2f, Grain.Concrete, .9f),
        rail = new(0x80989A, .7f),
        ballast = new(0x42464C, .3f, Grain.Leaves, 1),
        kerb = new(0x727E7E, .5f),
        white = Palette.Cream.Tint(.9f),
        yellow = Palette.Yellow.Tint(.85f);

    public static void Depot(MeshBuilder b)
    {
        Area(b, apron, -13, -12, 24, 6);
        Area(b, road, -Lanes, 6, Lanes, 72);
        Area(b, slabs, Lanes, 6, 24, 72);
        Area(b, slabs, -13, 6, -Lanes, 36);
        Area(b, slabs, -24, 36, -Lanes, 72);
        Area(b, apron, -24, 72, 24, 80);
        Area(b, ballast, -40, 80, 24, 90);
        Area(b, square, -24, 90, -Lanes, RoadEnd);
        Area(b, road, -Lanes, 90, Lanes, RoadEnd);
        Area(b, square, Lanes, 90, 24, RoadEnd);
        Area(b, square, -24, RoadEnd, 24, 140);
        b.Joints(-13, -12, 24, 6, 3);
        foreach (int side in LeftAndRight) Slabs(b, side);
        foreach (float z in (ReadOnlySpan<float>)[83, 87.4f]) b.Lane(3, .74f, new(-40, z), new(24, z));        // oil and rust of many trains
        Kerb(b, 80);
        Kerb(b, 90);
        Road(b);
        Square(b);
        Wear(b);
        Puddles(b);
        Shades(b);
        for (int z = 12; z < 70; z += 9) b.Drain(z % 2 == 0 ? 4.2f : -4.2f, z, 1.2f, 90);
    }

    /// From the middle of the road to its edge, and where it ends before the landing circle.
    const float Lanes = 3.6f, RoadEnd = 106.4f;

    // Beside the road, in three rows. Some were cast later than the others.
    static void Slabs(MeshBuilder b, int side)
    {
        const float slab = 4.4f;
        for (int row = 0; row < 15; row++)
            for (int column = 0; column < 3; column++)
            {
                float x = side * (Lanes + (column + .5f) * slab), z = 6 + (row + .5f) * slab;
                float tone = (row * 7 + column * 5 + side) % 6 switch { 0 => .84f, 1 => 1.1f, 3 => .93f, _ => 1 };
                if (tone != 1 && x > -13 + slab / 2) b.Draw(new(x, z - slab / 2 + .05f), new(x, z + slab / 2 - .05f), slab - .1f, tone);
            }
        b.Joints(side > 0 ? Lanes : -Lanes - slab * 3, 6, side > 0 ? Lanes + slab * 3 : -Lanes, 72, slab);
        b.Joint(new(side * Lanes, 6), new(side * Lanes, 72));
    }

    static readonly (float X, float Z, float Size)[] bays = [(-8.2f, 26.6f, 1), (7.4f, 31, 1), (-7.6f, 63, 1), (7.4f, 63, 1), (-12.6f, 99.4f, 1), (12, 104, 1)];

    static void Road(MeshBuilder b)
    {
        for (int z = 9; z < 70; z += 5) Mark(b, white, 0, z, .2f, 2.4f);                    // centre line
        foreach (int side in LeftAndRight)
            for (int z = 12; z < 72; z += 11) Mark(b, yellow, side * 3.4f, z, .16f, 11);    // edges
        for (float x = -2.7f; x < 3; x += .9f) Mark(b, white, x, 3.4f, .45f, 2.2f);         // crossing
        foreach (float x in (float[])[-11, -7, -3]) Lettering(b, yellow, ">", x, -2.6f, 1.2f);
        Lettering(b, white, "STOP", 0, 68, 1.3f);
        foreach (float z in (ReadOnlySpan<float>)[22.6f, 58.6f]) Mark(b, soot.Tint(1.6f), .2f, z, 25, .34f, Coat * 1.9f);     // gutters
        for (int i = 0; i < bays.Length; i++) Bay(b, $"{i + 1}", bays[i].X, bays[i].Z);
    }

    /// Stones between the paving and the railway's bed, in a gutter.
    static void Kerb(MeshBuilder b, float z)
    {
        const float From = -40, To = 24, Stone = 1.6f;
        Mark(b, soot.Tint(1.5f), (From + To) / 2, z, To - From, .46f, Coat * 1.2f);
        for (float x = From + Stone / 2; x < To; x += Stone) Mark(b, kerb, x, z, Stone - .05f, .34f, Coat * 2.4f);
    }

    static void Square(MeshBuilder b)
    {
        const int dashes = 20;
        b.Joints(-21, 89, 21, 125, 6);
        for (int z = 92; z < 105; z += 4) Mark(b, white, 0, z + .6f, .2f, 2);
        foreach (int side in LeftAndRight)
        {
            Mark(b, yellow, side * 3.4f, (90.6f + RoadEnd) / 2, .16f, RoadEnd - 90.6f);
            // Where machines wait until the circle is free.
            Mark(b, white, side * 12.6f, 113, 5.2f, 9.2f, Coat * .3f);
            Mark(b, landing, side * 12.6f, 113, 4.9f, 8.9f, Coat * .6f);
        }
        using (b.Place(0, Coat * .5f, 113, 0, 90)) b.Spot(landing, 0, 0, 0, 5.9f, 72);
        for (int dash = 0; dash < dashes; dash++)
            using (b.Place(0, .004f, 113, dash * 360f / dashes)) Mark(b, yellow, 0, 6.5f, 1.5f, .35f);      // landing circle
        Lettering(b, white with { Rgb = 0xB8CCB4 }, "7", 0, 113, 5);
        Rails(b, 106.9f, 33.2f);                                                                        // from the kerb they lead to the walker's place
        using (b.Place(-4, Coat, 122.2f, 0, 90)) Markings.Hazard(b, 8, .9f, .6f);
        var chance = new Random(3);
        foreach (var (x, z, size) in craters) Crater(b, x, z, size, chance);
        foreach (var (x, z, size) in hits) Crater(b, x, z, size, chance);
    }

    // Asphalt that was dug up and filled again, tracks of lorries that braked, and covers of the drains.
    static void Wear(MeshBuilder b)
    {
        var chance = new Random(21);
        for (float z = 9; z < 70; z += 5.3f)
        {
            float x = chance.Between(-9, 9), w = chance.Between(1.2f, 3.4f), d = chance.Between(.9f, 2.2f);
            Mark(b, asphalt.Tint(.6f), x, z, w, d, Coat * .35f);                                                    // tar in the cut
            Mark(b, (MathF.Abs(x) < Lanes ? road : slabs).Tint(chance.Between(.78f, .96f)), x, z, w - .1f, d - .1f, Coat * .68f);
        }
        foreach (int side in LeftAndRight)                                                                          // what lorries have driven smooth
        {
            b.Lane(1, .78f, new(side * 1.5f, 6), new(side * 1.7f, 30), new(side * 1.4f, 50), new(side * 1.6f, 72));
            b.Lane(.9f, .84f, new(side * 1.6f, 91), new(side * 1.5f + 2, 104), new(side * 1.3f + 7, 118));
        }
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(8.8f, 35, .9f), (-6.6f, 21.6f, .7f), (5.8f, 47.6f, .8f), (-8.6f, 102.4f, .9f)])
            b.Spill(x, z, size, chance);
        foreach (var (x, z, turn, length) in (ReadOnlySpan<(float, float, float, float)>)[(-5, 8, 70, 6), (4.6f, 18, 110, 7), (-3, 34, 40, 5), (5.4f, 55, 80, 7),
            (-7, 60, 20, 6), (2.6f, 92, 75, 6), (-9, 95, 50, 7)])
            b.Crack(new(x, z), turn, length, chance, .4f);
        (float X, float Z, float Turn, float Bend)[] tracks =
        [
            (-1.5f, 24, 4, .5f), (6, 33, 24, 1.6f), (2.2f, 58, -6, -.7f), (-6, 62, 14, 1.2f), (-3, 106, 30, 2), (9, 111, -48, 1.5f),
        ];
        foreach (var (x, z, turn, bend) in tracks)
            b.Tyres(x, z, turn, 9, bend * 4, 1.9f, .24f, .6f);
        for (int i = 0; i < 6; i++)
            using (b.Place(i % 2 * 4.4f - 2.2f, Coat * 2.2f, 15 + i * 18.5f, 0, 90))
            {
                b.Spot(Palette.SteelDark, 0, 0, 0, .42f, 12);                                                       // cover
                b.Spot(Palette.Steel, 0, 0, -.005f, .34f, 12);
                for (int bar = -1; bar <= 1; bar++) b.Patch(Palette.SteelDark, 0, bar * .16f - .02f, -.01f, .4f, .04f);
            }
    }

    // Large ones lie where lamps show in them, small ones anywhere but on the bays' numbers.
    static void Puddles(MeshBuilder b)
    {
        var chance = new Random(9);
        using var _ = b.Place(0, Coat, 0);        // over the gutters
        ReadOnlySpan<(float X, float Z, float Size)> large = [(1.9f, 15.2f, .9f), (.5f, 26.4f, 1.4f), (-4.4f, 30.6f, 1),
            (2.4f, 49.8f, 1.3f), (-1.6f, 63.2f, 1.6f), (0, 103.6f, 1.15f), (-6.2f, 100.4f, 1.1f), (7.4f, 107.4f, 1.3f),
            (-1.2f, 115.4f, 1.5f), (4.2f, 110, 1.4f), (2.4f, 10.2f, .95f)];
        foreach (var (x, z, size) in large) b.Puddle(x, z, size, chance);
        b.Puddle(-4.9f, 14.6f, .95f, new(4));             // before the first cover: the road's lamps stand in it
        for (float z = 10.2f; z < 122; z += 8.3f)         // between the gutters
        {
            float x = chance.Between(5, 10) * (chance.Next(2) * 2 - 1), size = chance.Between(.35f, .7f);
            if ((z < 79 || z > 91) && !Meets(large) && !Meets(craters) && !Meets(hits) && !Meets(bays)) b.Puddle(x, z, size, chance);

            bool Meets(ReadOnlySpan<(float X, float Z, float Size)> others)
            {
                foreach (var other in others)
                    if (Vector2.Distance(new(x, z), new(other.X, other.Z)) < (size + other.Size) * 1.75f) return true;
                return false;
            }
        }
    }

    // The dark foot of each drum, and the long shadow that a fire throws behind it.
    static void Shades(MeshBuilder b)
    {
        ReadOnlySpan<(Vector2 Drum, Vector2 Fire)> drums = [(new(-5.6f, 31), new(-9.8f, 32)), (new(4, 27.5f), new(-9.8f, 32)),
            (new(5, 26.6f), new(-9.8f, 32)), (new(-10, 116.5f), new(-7.8f, 112.2f)), (new(10.4f, 116), new(8.2f, 113.4f))];
        foreach (var (drum, fire) in drums)
        {
            var way = Vector2.Normalize(drum - fire);
            b.Draw(drum, drum, 1, .42f, .3f);
            b.Draw(drum + way * .3f, drum + way * 1.6f, .56f, .55f, .18f);
            b.Draw(drum + way * 1.6f, drum + way * 2.8f, .5f, .72f, .4f);
        }
        var burning = new Vector2(-9.8f, 32);
        b.Draw(burning, burning, 1, .42f, .3f);
    }

    // Where the raiders fought their way in: off the ways from cover to cover.
    static readonly (float X, float Z, float Size)[] hits = [(-1.8f, 22.4f, 1.1f), (4.5f, 22.8f, .8f), (-9.7f, 58.4f, 1), (8, 57.8f, 1.1f)];

    static readonly (float X, float Z, float Size)[] craters = [(-7.6f, 108, 1.2f), (8, 113, 1), (5.6f, 101.6f, .8f)];

    /// What a shell has left of a paved floor: soot in rays, slabs that stand up, and a hole.
    static void Crater(MeshBuilder b, float x, float z, float radius, Random chance)
    {
        const int corners = 18, rays = 11;
        Vector2 at = new(x, z);
        b.Draw(at, at, radius * 3.4f, .4f, radius * .8f);
        for (int i = 0; i < rays; i++)
            b.Draw(at, at + Symmetry.Around(i + chance.Within(.3f), rays) * radius * chance.Between(1.7f, 2.6f), radius * .24f, .55f, radius * .12f);
        if (!b.Coarse)
            using (b.Place(x, 0, z)) b.Heaved(broken.Tint(1.1f), radius * .86f, radius * .86f, radius * .56f, 11, chance);
        using var _ = b.Place(x, Coat * 2, z, chance.Next(360), 90);
        Ragged(soot.Tint(1.4f), 0, .95f, .2f);
        Ragged(soot, -Coat, .6f, .2f);

        void Ragged(Paint paint, float height, float size, float rough)
        {
            Span<Vector2> outline = stackalloc Vector2[corners];
            for (int i = 0; i < corners; i++) outline[i] = Symmetry.Around(i, corners) * (radius * size * (1 - rough * chance.NextSingle()));
            b.Paint = paint;
            int middle = b.Add(new(0, 0, height), -Vector3.UnitZ, default), first = b.Vertices.Count;
            foreach (var corner in outline) b.Add(new(corner, height), -Vector3.UnitZ, corner);
            for (int i = 0; i < corners; i++) b.Triangle(middle, first + i, first + (i + 1) % corners);
        }
    }

    /// Two rails let into the floor.
    static void Rails(MeshBuilder b, float z, float length)
    {
        foreach (int side in LeftAndRight)
            foreach (var (paint, width, up) in (ReadOnlySpan<(Paint, float, float)>)[(soot, .3f, 1.9f), (rail, .13f, 2.5f)])
                Mark(b, paint, side * 2.9f, z, width, length, Coat * up);
    }

    /// A place to load at: a frame with corners, a striped head and its number.
    static void Bay(MeshBuilder b, string number, float x, float z)
    {
        const float wide = 3.6f, deep = 4.6f, line = .14f;
        foreach (int side in LeftAndRight)
        {
            Mark(b, white, x + side * (wide - line) / 2, z, line, deep);
            Mark(b, white, x, z + side * (deep - line) / 2, wide - line * 2, line);
        }
        using (b.Place(x - wide / 2 + line, Coat, z + deep / 2 - .85f, 0, 90)) Markings.Hazard(b, wide - line * 2, .6f, .4f);
        Lettering(b, white, number, x, z - .4f, 2);
    }

    /// The test ground: a firing ring and distances on a floor that has seen much.
    public static void Proving(MeshBuilder b)
    {
        const int dashes = 24;
        var chance = new Random(5);
        Area(b, asphalt with { Gloss = .95f }, -40, -22, 40, 50);
        for (int dash = 0; dash < dashes; dash++)
            using (b.Place(-5, 0, 11, dash * 360f / dashes)) Mark(b, yellow, 0, 5.6f, .95f, .3f);
        foreach (int z in (ReadOnlySpan<int>)[5, 10, 15, 20])
        {
            Mark(b, white, 7, z, 6, .16f);
            Lettering(b, white, $"{z}", 5, z + .9f, 1.1f);
        }
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-1.2f, 22.5f, 1.2f), (1.8f, 16, .9f), (4.6f, 7.6f, .7f), (-9.5f, 24, 1.3f)])
            Crater(b, x, z, size, chance);
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-2.2f, 4.6f, 1.2f), (2.6f, 11.4f, 1.4f), (-11.5f, 5, .8f), (10.5f, 13, 1.3f),
            (-2.4f, 18.4f, 1.5f), (5.4f, 3.2f, .6f), (-17, 15, 1.4f)])
            b.Puddle(x, z, size, chance);
    }

    static void Area(MeshBuilder b, Paint paint, float x0, float z0, float x1, float z1)
    {
        b.Paint = paint;
        b.Sheet(x0, z0, x1, z1, 0, 3);
    }

    /// A patch that lies flat, by its middle.
    public static void Mark(MeshBuilder b, Paint paint, float x, float z, float w, float d, float y = Coat)
    {
        b.Paint = paint;
        b.Sheet(x - w / 2, z - d / 2, x + w / 2, z + d / 2, y, 100);
    }

    static void Lettering(MeshBuilder b, Paint paint, string text, float x, float z, float height)
    {
        using (b.Place(x, Coat * 1.5f, z, 0, 90)) b.Words(paint, text, 0, 0, 0, height);
    }
}
