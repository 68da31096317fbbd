using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// East: what pilgrims need, around a bell.
sealed class TempleTrade() : Trade("TEMPLE", Limed(0xDCB4A0), Woven(0x6C5488), Glazed(0xC89838), Foliage(0xF4B4C4))
{
    static readonly Paint bronze = new(0x7C7450, .6f, Grain.Scratches, .5f), petal = new(0xE88CA0, .1f, Glow: .06f),
        flame = new(0xFFC060, 0, Glow: .5f), clay = new(0xB0684C, .15f), leaf = new(0x5C8448, .05f),
        sandstone = Granite with { Rgb = 0xDCB888 };

    public override float Sheer => .7f;

    /// A bronze bowl for incense, on four feet.
    public override void Goods(MeshBuilder b)
    {
        int sides = b.Coarse ? 10 : 18;
        b.Slab(Granite, 0, 0, 0, 1.9f, .2f, .76f);                                                              // plinth
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Chunk(bronze.Tint(.85f), x * .66f, .2f, z * .2f, .2f, .3f, .2f, 1.4f, 1.2f);
        b.Slab(bronze.Tint(.4f), 0, .2f, 0, 1.2f, .26f, .3f);                                             // so that nobody is seen below it
        b.Paint = bronze;
        b.Loft([new(.42f, .66f, .24f, Square: 3), new(.6f, .9f, .36f, Square: 3), new(.86f, .93f, .37f, Square: 3),
            new(1, .86f, .34f, Square: 3)],
            sides, 0, false, false);                                                                            // bowl
        b.Paint = bronze.Tint(.8f);
        b.Loft([new(1, .99f, .4f, Square: 3.4f), new(1.1f, 1, .4f, Square: 3.4f)], sides, 0);                   // rim
        b.BothSides(_ =>
        {
            using (b.Place(0, .76f, -.385f, 0, 0, 0, .46f)) Emblem(b, Gold);
            foreach (int side in LeftAndRight) b.Patch(Gold, side * .5f, .71f, -.385f, .34f, .05f);
        });
        using (b.Place(0, 1.115f, 0, 0, 90)) b.Decal(Plaster.Tint(.85f), 0, [new(-.86f, -.2f), new(-.6f, -.3f), new(.6f, -.3f),
            new(.86f, -.2f),
            new(.86f, .2f), new(.6f, .3f), new(-.6f, .3f), new(-.86f, .2f)]);                                   // ash
        for (int i = 0; i < 9 && !b.Coarse; i++)                                                                // sticks
            b.Upright(i % 3 == 0 ? flame : Silk, (i - 4) * .17f, 1.11f, i * 4 % 7 * .05f - .15f, .016f, .09f + i * 3 % 4 * .03f, .016f);
    }

    /// A wall of niches, full of what visitors take home.
    public override void Stock(MeshBuilder b)
    {
        const int across = 4;
        b.Slab(sandstone, 0, 0, 0, 2.4f, .34f, 1.2f);                                                             // plinth
        if (b.Coarse) b.Upright(sandstone.Tint(1.04f), 0, .34f, 0, 2.3f, 1.8f, 1.1f);
        else
            foreach (int side in LeftAndRight)
                using (b.Place(side * 1.15f, .34f, 0, side * -90)) b.Patch(sandstone.Tint(1.04f), 0, 0, 0, 1.1f, 1.8f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.15f, 2.12f, 0, side * -90))
            {
                using (b.Place(0, 0, -.012f)) b.Drape(Cloth, Gold, .7f, 1.5f, 3, .035f);
                using (b.Place(0, -.72f, -.055f, scale: .6f)) Emblem(b, Gold);
            }
        b.Slab(Lacquer.Tint(.8f), 0, 2.1f, 0, 2.31f, .1f, 1.11f);
        b.Slab(Lacquer, 0, 2.2f, 0, 2.4f, .2f, 1.2f);                                                           // beam
        b.BothSides(_ =>
        {
            using (b.Place(0, 2.28f, -.615f, scale: .26f)) Emblem(b, Gold);
            for (int i = 0; i < across * 3; i++)
                using (b.Place((i % across - 1.5f) * .575f, .34f + i / across * .592f, -.55f))
                    if (b.Coarse) Card(b, i);
                    else Niche(b, i);
        });
    }

    /// A free-standing wall with a glazed panel and a roof of its own.
    public override void Pile(MeshBuilder b)
    {
        const float width = 2.4f;
        b.Slab(Granite, 0, 0, 0, width, .6f, 1.2f);                                                             // plinth
        b.Upright(Wall, 0, .6f, 0, width - .1f, 1.9f, 1.08f);
        b.Slab(Lacquer, 0, 2.3f, 0, width, .22f, 1.2f);                                                         // cornice
        b.BothSides(_ =>
        {
            b.Spot(Tiles.Tint(.7f), 0, 1.45f, -.55f, .82f, 14);                                                 // panel
            b.Spot(Cloth, 0, 1.45f, -.562f, .74f, 14);
            using (b.Place(0, 1.42f, -.58f, scale: 1.1f)) Emblem(b, Gold);
            foreach (int side in LeftAndRight) b.Patch(Lacquer, side * 1.06f, .6f, -.57f, .16f, 1.7f);          // posts
        });
        using (b.Place(0, 2.6f, 0)) TiledRoofs.Hipped(b, Tiles, width + .5f, 1.7f, .55f);
    }

    // What stands in the niches, from the lower left one on.
    enum Gift { Nothing, Lamp, Vase, Tea, Bowls, Fan }

    static readonly Gift[] gifts = [Gift.Lamp, Gift.Vase, Gift.Tea, Gift.Bowls, Gift.Fan, Gift.Tea, Gift.Lamp, Gift.Vase,
        Gift.Vase, Gift.Lamp, Gift.Nothing, Gift.Fan];

    static bool IsLit(Gift gift) => gift is Gift.Lamp or Gift.Tea;

    // A niche from afar.
    static void Card(MeshBuilder b, int number)
    {
        bool lit = IsLit(gifts[number]);
        b.Arch(lit ? Paper.Tint(.8f) : Timber.Tint(.6f), 0, .09f, -.01f, .4f, .44f);
        if (lit) b.Decal(flame, -.018f, [new(0, .34f), new(-.05f, .2f), new(0, .1f), new(.05f, .2f)]);
    }

    // A cell of the wall, 0.575 x 0.6 m, with a hollow behind its arch. What burns in there lights the hollow and the stone around it.
    static void Niche(MeshBuilder b, int number)
    {
        const float foot = .09f, deep = .17f;
        var gift = gifts[number];
        bool lit = IsLit(gift);
        Paint stone = sandstone.Tint(1.04f), edge = lit ? Gold with { Gloss = .3f, Glow = .05f } : Lacquer.Tint(1.1f) with { Grain = Grain.None },
            low = lit ? Paper.Tint(1.1f) : Timber.Tint(.9f), high = lit ? Paper.Tint(.5f) with { Glow = .08f } : Timber.Tint(.5f);
        b.Alcove(stone, edge, low, high, new(.575f, .592f), foot, new(.4f, .44f), deep);
        using var _ = b.Place(0, foot, deep * .55f);
        switch (gift)
        {
            case Gift.Lamp:
                Paint silk = Silk with { Glow = .05f }, heart = SilkLit with { Glow = .16f };
                b.Vessel(8, [(.03f, .07f, silk.Tint(.8f)), (.07f, .12f, silk), (.145f, .145f, heart), (.22f, .12f, silk), (.26f, .07f, silk.Tint(.8f))],
                    arc: .5f);
                b.Turned(Gold, (0, .07f), (.035f, .07f));
                b.Turned(Gold, (.255f, .07f), (.3f, .05f));
                break;
            case Gift.Vase:
                Vase(b, number % 2 == 0 ? Jade : clay);
                break;
            case Gift.Tea:
                b.Vessel(7, [(0, .07f, Jade), (.03f, .105f, Jade), (.075f, .11f, Jade.Tint(1.2f)), (.13f, .06f, Jade.Tint(1.3f)),
                    (.15f, .02f, Gold), (.18f, .02f, Gold), (.185f, 0, Gold)], arc: .5f);                              // pot
                b.Paint = Jade;
                b.Bar(new(.08f, .06f, 0), new(.16f, .14f, 0), .025f, .015f, 4);
                b.Hose([new(-.07f, .12f, 0), new(-.05f, .23f, 0), new(.05f, .23f, 0), new(.07f, .12f, 0)], .01f, 4, 2);
                break;
            case Gift.Bowls:
                for (int i = 0; i < 3; i++) b.Turned(i == 1 ? Jade : Plaster, (i * .07f, .05f), (i * .07f + .07f, .12f));
                break;
            case Gift.Fan:
                Fan(b, number % 2 == 0 ? petal : Plaster);
                break;
        }
    }

    static void Vase(MeshBuilder b, Paint glaze)
    {
        if (b.Coarse) b.Turned(glaze, (0, .06f), (.1f, .12f), (.17f, .1f), (.24f, .04f), (.3f, .07f));
        else b.Vessel(7, [(0, .06f, glaze.Tint(.8f)), (.05f, .1f, glaze), (.11f, .12f, glaze.Tint(1.15f)), (.18f, .09f, glaze.Tint(1.2f)),
            (.24f, .04f, glaze), (.3f, .07f, glaze.Tint(1.2f))], arc: .5f);
    }

    // Of paper, open, on its rivet.
    static void Fan(MeshBuilder b, Paint paper)
    {
        const int folds = 8;
        const float reach = .185f, ribs = .08f;
        for (int i = 0; i < folds; i++) b.Decal(paper.Tint(i % 2 == 0 ? 1.1f : .82f), -.03f, [new(0, .06f), On(i, reach), On(i + 1, reach)]);
        b.Decal(Gold, -.042f, [new(0, .04f), On(0, ribs), On(folds / 2, ribs), On(folds, ribs)]);

        static Vector2 On(int fold, float radius)
        {
            var (sin, cos) = MathF.SinCos((.06f + fold * .88f / folds) * MathF.PI);
            return new(cos * radius, .06f + sin * radius);
        }
    }

    /// Pots of shrubs in flower.
    public override void Load(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int i = 0; i < 4; i++)
        {
            Vector3 at = new((i - 1.5f) * .48f, 0, i % 2 * .16f - .08f);
            b.Paint = clay.Tint(.9f + i % 3 * .14f);
            using (b.Place(at.X, 0, at.Z))
                b.Loft([new(0, .1f, .1f), new(.15f, .15f, .15f), new(.16f, .17f, .17f), new(.2f, .17f, .17f)], b.Coarse ? 6 : 10, 0, closeStart: false);
            b.Tuft(leaf.Tint(.95f + i % 2 * .15f), at with { Y = .29f }, .25f, chance, .8f);
            for (int k = 0; k < 6 && !b.Coarse; k++)
            {
                var way = Around(k + i * .4f, 6) * (k % 2 == 0 ? .17f : .09f);
                b.Paint = i % 2 == 0 ? petal : Gold;
                b.Blossom(at + new Vector3(way.X, .47f - way.Length() * .5f, way.Y), Vector3.Normalize(new(way.X * 4, 1, way.Y * 4)), .045f);
            }
        }
    }

    static void Flowers(MeshBuilder b, int number)
    {
        b.Turned(clay.Tint(.9f + number % 3 * .14f), (0, .08f), (.11f, .11f));
        b.Turned(leaf, (.09f, .11f), (.16f, .14f), (.24f, .04f));
        if (b.Coarse) return;
        b.Paint = number % 2 == 0 ? petal : Gold;
        for (int i = 0; i < 6; i++)
        {
            var way = Around(i, 6) * (i % 2 == 0 ? .1f : .06f);
            b.Sprig(new(way.X, .17f + i % 2 * .05f, way.Y), Vector3.Normalize(new(way.X * 4, 1, way.Y * 4)), .09f);
        }
    }

    public override void Ware(MeshBuilder b, int number)
    {
        switch (number % 5)
        {
            case 0: b.Turned(petal, (0, .06f), (.09f, .14f)); b.Turned(flame, (.05f, .05f), (.2f, .01f)); break;        // lotus lamp
            case 1: b.Turned(bronze.Tint(1.3f), (0, .11f), (.03f, .1f), (.17f, .07f), (.22f, .02f), (.27f, .03f)); break;    // bell
            case 2: Flowers(b, number); break;
            case 3: b.Turned(Silk with { Glow = 0 }, (0, .05f), (.22f, .045f)); b.Turned(flame, (.22f, .02f), (.3f, .005f)); break;
            default: Vase(b, Gold); break;
        }
    }

    /// Great paper umbrellas.
    public override void Canopy(MeshBuilder b, float width, float reach)
    {
        int count = (int)MathF.Round(width / 1.35f);
        float radius = width / count * .6f;
        for (int i = 0; i < count; i++)
            using (b.Place(((i + .5f) / count - .5f) * width, .34f + i % 2 * .2f, 0, i * 22, 0, i % 2 * 8 - 4))
                Umbrella(b, i % 2 == 0 ? petal : Gold with { Gloss = .1f }, radius);
    }

    // Oiled paper that sags between its ribs, on a thin pole.
    static void Umbrella(MeshBuilder b, Paint paper, float radius)
    {
        int panels = b.Coarse ? 8 : 12;
        (float Out, float Up, float Light)[] rows = [(1, 0, .92f), (.62f, .34f, 1.02f), (.2f, .54f, 1.1f), (0, .6f, 1.1f)];
        for (int i = 0; i < panels; i++)
            for (int row = 1; row < rows.Length; row++)
            {
                b.Paint = (i % 2 == 0 ? paper : Plaster.Tint(1.08f)).Tint(rows[row].Light);
                b.Flat(Vector3.UnitY, On(i, row - 1), On(i + 1, row - 1), On(i + 1, row), On(i, row));
                if (row > 1) continue;
                b.Paint = paper.Tint(.85f) with { Glow = .08f };
                Vector3 middle = (On(i, 0) + On(i + 1, 0)) / 2, centre = new(0, radius * .4f, 0);
                b.Flat(-Vector3.UnitY, On(i, 0), On(i + 1, 0), centre, centre);                             // from below
                b.Paint = Gold with { Gloss = .2f };
                b.Flat(middle, On(i, 0), On(i + 1, 0), middle - new Vector3(0, radius * .09f, 0), On(i, 0));        // scalloped hem
            }
        b.Paint = Lacquer;
        b.Bar(new(0, -.75f, 0), new(0, radius * .6f, 0), .026f, sides: 7);
        b.Paint = Gold;
        b.Bar(new(0, radius * .58f, 0), new(0, radius * .6f + .16f, 0), .05f, .012f, 6);

        Vector3 On(int corner, int row)
        {
            var way = Around(corner, panels) * rows[row].Out * radius;
            return new(way.X, rows[row].Up * radius, way.Y);
        }
    }

    /// The bell, between four posts.
    public override void Landmark(MeshBuilder b)
    {
        int sides = b.Coarse ? 10 : 18;
        b.Slab(Granite, 0, 0, 0, 2.4f, .5f, 2.4f);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Upright(Lacquer, 1.08f, .5f, -1.08f, .22f, 2.4f, .22f);                                       // post
                b.Slab(Lacquer, 0, 2.6f, -1.08f, 2.4f, .24f, .18f);                                             // beam
                using (b.Place(0, 1.5f, -1.04f, 0, 8, 0, .62f)) Emblem(b, Gold);
            }
        b.Paint = bronze.Tint(1.1f);
        b.Loft([new(.56f, 1.06f, 1.06f), new(.74f, 1, 1), new(1.7f, .9f, .9f), new(2.2f, .76f, .76f), new(2.5f, .3f, .3f)], sides, 0,
            closeStart: false);
        b.Shell(bronze.Tint(.75f), .78f, 1.012f, .9f, 1, sides);
        b.Shell(bronze.Tint(.75f), 1.94f, .865f, 2.04f, .83f, sides);
        using (b.Place(0, 2.86f, 0)) TiledRoofs.Hipped(b, Tiles, 3.4f, 3.3f, 1.2f);
    }

    /// Paper lanterns in a row.
    public override void Balcony(MeshBuilder b, float width)
    {
        int i = 0;
        for (float x = 1 - width / 2; x < width / 2 - .8f; x += .74f, i++)
        {
            b.Patch(i % 2 == 0 ? petal : Paper, x, -.66f, -.06f, .36f, .5f);
            b.Patch(Gold, x, -.18f, -.072f, .4f, .06f);
        }
    }

    // A lotus.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        for (int i = -2; i <= 2; i++)
            using (b.Place(0, -.3f, (Math.Abs(i) - 2) * .016f, 0, 0, i * 36))
                b.Decal(paint.Tint(i % 2 == 0 ? 1 : .86f), 0, [new(0, 0), new(-.15f, .4f), new(0, .78f - Math.Abs(i) * .08f),
                    new(.15f, .4f)]);
        b.Patch(paint, 0, -.44f, 0, .7f, .08f);
    }
}
