using System;
using System.Numerics;

namespace Art;

/// What a level's script and the players' shots act on: it has stronger colours than the scenery.
static class PropKit
{
    static readonly Paint fuel = new(0xB43A2A, .3f, Grain.Scratches, .7f), soot = new(0x2A2422, .1f, Grain.Plaster, .9f);

    public static void Register()
    {
        Shapes.Add("Props/Drum", (b, _) => Drum(b));
        Shapes.Add("Props/BurstDrum", (b, _) => BurstDrum(b));
        Shapes.Add("Props/Debris", (b, o) => Debris(b, o.PaintOr(Palette.Concrete), o.SizeOr(1, .1f, 1).X, o.SizeOr(1, .1f, 1).Y));
        Shapes.Add("Props/Guard", (b, o) => Guard(b, standing: o.Mark));
        Shapes.Add("Props/WallPiece", (b, o) => WallPiece(b, isFoot: o.Mark == "Foot"));
        Shapes.Add("Props/Generator", (b, o) => Generator(b, wrecked: o.Mark == "Wreck"));
        Shapes.Add("Props/ItemBox", (b, o) => ItemBox(b, o.PaintOr(Palette.Yellow), o.Mark));
        Shapes.Add("Props/Arrow", (b, _) => Arrow(b));
    }

    static void Drum(MeshBuilder b)
    {
        using (b.Place(0, 0, 0, scale: 1.1f))
        {
            GoodsKit.Barrel(b, fuel);
            b.Paint = Palette.Yellow;
            b.Cylinder(.38f, .52f, .296f, sides: 14);
            foreach (int turn in AllRound)      // the sign for what burns
                using (b.Place(0, .752f, 0, turn))
                {
                    b.Spot(Palette.Cream, 0, 0, -.3f, .105f, 4);
                    b.Decal(Palette.Black, -.304f, [new(0, -.05f), new(.04f, -.02f), new(.025f, .02f), new(0, .06f), new(-.02f, .015f), new(-.04f, -.02f)]);
                }
        }
    }

    /// The foot is left, with torn strips bent outwards.
    static void BurstDrum(MeshBuilder b)
    {
        b.Paint = soot;
        b.Cylinder(0, .012f, .75f, sides: 11);      // scorch mark
        b.Cylinder(0, .24f, .325f, sides: 14);      // foot
        for (int i = 0; i < 7; i++)
        {
            b.Paint = i % 2 == 0 ? fuel.Tint(.45f) : soot;
            using (b.Place(0, 0, 0, i * 360f / 7))
            // torn strip
            using (b.Place(0, .2f, .3f, 0, 18 + i * 17 % 45)) b.Block(0, 0, 0, .26f, .16f + i * 5 % 4 * .06f, .015f, .003f, .35f);
        }
    }

    /// Chunks or boards, strewn over a square.
    static void Debris(MeshBuilder b, Paint paint, float width, float thickness)
    {
        var chance = new Random(7);
        float Around() => (chance.NextSingle() - .5f) * width;
        for (int i = 0; i < 9; i++)
        {
            b.Paint = paint.Tint(.7f + chance.NextSingle() * .3f);
            using (b.Place(Around(), 0, Around(), chance.Next(180), chance.Next(-9, 10), chance.Next(-9, 10)))
                b.Block(0, 0, 0, .03f / thickness + .1f * chance.NextSingle(), thickness, .16f, .012f);
        }
    }

    /// `standing` holds "L" and "R" for the blocks that are whole.
    static void Guard(MeshBuilder b, string standing)
    {
        foreach (var (side, x) in (ReadOnlySpan<(char, float)>)[('L', -.5f), ('R', .5f)])
            using (b.Place(x, 0, 0))
            {
                b.Paint = Palette.Concrete;
                b.Block(0, 0, 0, .98f, .2f, .5f, .025f);
                if (standing.Contains(side)) GuardBlock(b);
                else GuardStump(b);
            }
    }

    static void GuardBlock(MeshBuilder b)
    {
        b.Block(0, .2f, 0, .96f, 1, .36f, .03f);
        foreach (int turn in (ReadOnlySpan<int>)[0, 180])
            using (b.Place(0, 0, 0, turn))
            {
                using (b.Place(-.42f, .9f, -.183f)) Markings.Hazard(b, .84f, .18f, .14f);
                b.Patch(Palette.Concrete.Tint(.8f), 0, .29f, -.186f, .78f, .52f);                                   // a sunk field, its upper edge in shade
                b.Patch(Palette.Concrete.Tint(.5f), 0, .785f, -.192f, .78f, .028f);
                b.Patch(Palette.Concrete.Tint(1.2f), 0, .27f, -.192f, .78f, .028f);
                Crack(b);
            }
    }

    // By it one sees that the block will give way.
    static void Crack(MeshBuilder b)
    {
        ReadOnlySpan<Vector2> way = [new(.39f, .74f), new(.2f, .62f), new(.24f, .5f), new(.04f, .4f), new(-.02f, .29f)];
        for (int i = 1; i < way.Length && !b.Coarse; i++)
        {
            float wide = .026f - i * .004f;
            b.Decal(Palette.Concrete.Tint(.32f), -.198f, [way[i - 1] - new Vector2(wide, 0), way[i - 1] + new Vector2(wide, 0),
                way[i] + new Vector2(wide * .8f, 0), way[i] - new Vector2(wide * .8f, 0)]);
        }
        b.Decal(Palette.Concrete.Tint(.55f), -.198f, [new(-.39f, .31f), new(-.39f, .47f), new(-.3f, .41f), new(-.24f, .31f)]);      // chipped off
    }

    static void GuardStump(MeshBuilder b)
    {
        Debris(b, Palette.Concrete, 1.1f, .14f);
        b.Paint = Palette.SteelDark;
        for (int i = -1; i <= 1; i++) b.Bar(new(i * .3f, .2f, 0), new(i * .36f, .5f + i * .07f, .08f * i + .05f), .012f, sides: 5);
    }

    /// Around its origin.
    static void WallPiece(MeshBuilder b, bool isFoot)
    {
        b.Paint = Palette.Concrete.Tint(.85f);
        b.Box(0, 0, 0, 1.49f, .89f, .56f, .04f);                                                                    // slab
        foreach (int turn in (ReadOnlySpan<int>)[0, 180])
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = Palette.SteelDark;
                foreach (float x in (ReadOnlySpan<float>)[-.6f, .6f]) b.Box(x, 0, -.28f, .09f, .74f, .04f, .01f);   // brackets
                b.Paint = fuel;
                if (isFoot) using (b.Place(-.5f, -.12f, -.284f)) Markings.Hazard(b, 1, .24f);
                else b.Box(0, 0, -.28f, 1, .08f, .012f, .003f);                                                     // stripe
            }
    }

    static void Generator(MeshBuilder b, bool wrecked)
    {
        b.Paint = Palette.SteelDark;
        b.Block(0, 0, 0, 1.9f, .2f, 1.1f, .03f);                                                                        // skid
        b.Bar(new(.6f, .2f, .25f), new(wrecked ? 1 : .6f, wrecked ? 1.1f : 1.75f, .25f), .07f, closed: true);           // exhaust
        b.Paint = wrecked ? soot : fuel;
        using (b.Place(0, .2f, 0, 0, 0, wrecked ? 7 : 0)) b.Block(0, 0, 0, 1.76f, wrecked ? .62f : 1.1f, 1, .07f);      // housing
        if (wrecked) return;
        foreach (int turn in (ReadOnlySpan<int>)[0, 180])
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = Palette.SteelDark;
                for (int i = 0; i < 6; i++) b.Block(-.35f, .42f + i * .125f, -.5f, .8f, .06f, .04f, .01f);              // louvres
                b.Block(.48f, .72f, -.5f, .46f, .4f, .04f, .015f);                                                      // panel
                b.Paint = Palette.Lamp;
                for (int i = 0; i < 3; i++) b.Block(.35f + i * .13f, .95f, -.52f, .07f, .07f, .02f, .005f);             // lamps
            }
    }

    static void ItemBox(MeshBuilder b, Paint light, string mark)
    {
        bool heals = mark == "+";
        b.Paint = heals ? light with { Glow = .25f } : Palette.Cream;
        b.Block(0, 0, 0, .5f, .46f, .5f, .04f);                                                             // box
        b.Paint = Palette.SteelDark;
        foreach (float y in (ReadOnlySpan<float>)[-.01f, .41f]) b.Block(0, y, 0, .54f, .06f, .54f, .02f);   // rims
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = heals ? light with { Glow = .25f } : Palette.SteelDark;
                b.Block(0, .08f, -.25f, .34f, .3f, .012f, .003f);                                           // label
                b.Paint = (heals ? Palette.Cream : light) with { Glow = 1 };
                using (b.Place(0, .23f, -.259f)) Markings.Stencil(b, mark, mark == "+" ? .32f : .2f);
            }
    }

    /// It points down at its origin.
    static void Arrow(MeshBuilder b)
    {
        b.Paint = new(Palette.Ours, 0, Glow: .6f);
        b.Cylinder(0, .22f, .012f, .17f, sides: 4);     // tip
        b.Cylinder(.22f, .42f, .07f, sides: 4);         // shaft
    }
}
