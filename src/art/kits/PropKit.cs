using System;
using System.Numerics;

namespace Art;

/// What a level's script and the players' shots act on: it has stronger colours than the scenery.
static class PropKit
{
    static readonly Paint fuel = new(0xB43A2A, .3f, Grain.Scratches, .7f), soot = new(0x2A2422, .1f, Grain.Plaster, .9f);

    public static void Register()
    {
        Shapes.Add("Props/Drum", (b, o) => Drum(b, o.PaintOr(fuel), BandOn(o)));
        Shapes.Add("Props/BurstDrum", (b, o) => BurstDrum(b, o.PaintOr(fuel), BandOn(o)));
        Shapes.Add("Props/Debris", (b, o) => Debris(b, o.PaintOr(Palette.Concrete), o.SizeOr(1, .1f, 1).X, o.SizeOr(1, .1f, 1).Y));
        Shapes.Add("Props/WallPiece", (b, o) => Barricade.Piece(b, o.Mark, worn: o.Seed));
        Shapes.Add("Props/Generator", (b, o) => Generator(b, wrecked: o.Mark == "Wreck"));
        Shapes.Add("Props/ItemBox", (b, o) => ItemBox(b, o.PaintOr(Palette.Yellow), o.Mark));
        Shapes.Add("Props/Arrow", (b, _) => Arrow(b));
    }

    // Where red goods would hide a man they have another paint, and then a dark band.
    static Paint BandOn(ShapeOptions o) => o.Paint == "" ? Palette.Yellow : Palette.Black;

    static void Drum(MeshBuilder b, Paint fuel, Paint band)
    {
        using (b.Place(0, 0, 0, scale: 1.1f))
        {
            GoodsKit.Barrel(b, fuel);
            float around = b.Coarse ? .306f : .299f;            // from afar a closer one would flicker
            b.Vessel(GoodsKit.BarrelSides, [(.38f, around, band), (.52f, around, band)]);
            foreach (int turn in AllRound)      // the sign for what burns
                using (b.Place(0, .752f, 0, turn))
                {
                    b.Spot(Palette.Cream, 0, 0, -.3f, .105f, 4);
                    b.Decal(Palette.Black, -.304f, [new(0, -.05f), new(.04f, -.02f), new(.025f, .02f), new(0, .06f), new(-.02f, .015f), new(-.04f, -.02f)]);
                }
        }
    }

    /// Thrown on its side: the blast went out at one end, where its steel is torn into curled strips, and the lid lies before it.
    static void BurstDrum(MeshBuilder b, Paint fuel, Paint band)
    {
        const float radius = .31f, mouth = .4f, foot = -.46f;
        int sides = b.Coarse ? 12 : 22;
        // What the fire has burnt bare is brown and blue, so that its open end is a drum's also to whoever looks into it.
        Paint inside = new(0x6E4830, .15f, Grain.Rust, .6f), rim = Palette.SteelBright, heated = new(0x3C3E46, .35f, Grain.Scratches, .7f);
        fuel = fuel.Towards(soot, .42f);                // it burnt: a clean one would draw the eye, lying before the player's feet
        using var _ = b.Place(-.13f, 0, 0, -15, scale: .84f);       // away from the other one of a pair
        using (b.Place(0, radius - .035f, 0, 0, 90))    // its upper side looks to -z
        {
            b.Vessel(sides, [(foot, 0, fuel.Tint(.6f)), (foot, radius - .03f, fuel.Tint(.6f)), (foot - .015f, radius - .005f, fuel.Tint(1.2f)),
                (foot + .015f, radius + .012f, fuel), (foot + .04f, radius, fuel), (-.21f, radius, fuel), (-.19f, radius + .02f, fuel.Tint(1.15f)),
                (-.17f, radius, fuel.Tint(.7f)), (-.12f, radius, fuel)], Dented);
            b.Vessel(sides, [(-.12f, radius, band), (.06f, radius, band)], Dented, tone: Scorched);
            b.Vessel(sides, [(.06f, radius, fuel), (.13f, radius, fuel), (.15f, radius + .02f, fuel), (.17f, radius, fuel), (.28f, radius, fuel),
                (mouth, radius + .02f, fuel)], Dented, tone: Scorched);
            b.Vessel(sides, [(mouth, radius + .012f, inside), (.1f, radius - .02f, inside.Tint(.5f)), (foot + .02f, radius - .03f, inside.Tint(.2f)),
                (foot + .02f, 0, inside.Tint(.2f))], Dented);
            foreach (float turn in (ReadOnlySpan<float>)[62, -62])
                using (b.Place(0, -.03f, 0, turn))
                {
                    b.Spot(Palette.Cream, 0, 0, -radius - .008f, .1f, 4);
                    b.Decal(Palette.Black, -radius - .012f, [new(0, -.048f), new(.038f, -.019f), new(.024f, .019f), new(0, .057f), new(-.019f, .014f),
                        new(-.038f, -.019f)]);
                }
            // Those above are short: long ones looked like horns on whoever stood before them. Those below are pressed flat by its weight.
            foreach (var (turn, wide, length, curl) in (ReadOnlySpan<(float, float, float, float)>)[(8, .31f, .12f, .7f), (57, .3f, .1f, .8f),
                (104, .29f, .17f, 1.1f), (152, .26f, .12f, .2f), (205, .28f, .16f, .1f), (256, .28f, .16f, 1), (309, .3f, .13f, .7f)])
                using (b.Place(0, mouth, 0, -turn)) Strip(wide, length, curl);
        }
        using (b.Place(.2f, .045f, .98f, 20, 7))
            b.Vessel(sides, [(-.02f, .29f, fuel.Tint(.8f)), (.03f, .3f, rim), (.03f, .28f, heated), (.008f, .27f, fuel.Tint(.55f)), (.012f, 0, heated)]);

        // It has come down on its side.
        static Vector3 Dented(Vector3 at)
        {
            float dent = .1f * MathF.Max(0, 1 - MathF.Abs(at.Y - .1f) * 5) * MathF.Max(0, -at.Z / radius);
            return new(at.X * 1.03f, at.Y, at.Z * (at.Z > 0 ? .93f : 1 - dent));
        }

        static float Scorched(Vector3 at) => 1 - .8f * Math.Clamp((at.Y + .07f * MathF.Sin(MathF.Atan2(at.X, at.Z) * 5) - .05f) * 3.6f, 0, 1);

        // It goes on from the mouth and curls outwards: thick steel, black with soot, and bright where it has torn.
        void Strip(float wide, float length, float curl)
        {
            const int steps = 4;
            const float thick = .022f;
            Vector2 at = new(radius + .016f, -.01f);
            int before = 0;
            for (int step = 0; step <= steps; step++)
            {
                float along = step / (float)steps, bend = along * along * curl, half = wide / 2 * (1 - .55f * along * along) + (step % 2 == 0 ? 0 : .012f);
                Vector2 way = new(MathF.Sin(bend), MathF.Cos(bend)), face = new(way.Y, -way.X), under = at - face * thick;
                Vector3 outward = new(0, face.Y, -face.X);
                Paint skin = fuel.Tint(.4f).Towards(heated, MathF.Min(1, along * 1.6f));
                int first = b.Vertices.Count;
                // Outside, inside and the two torn edges.
                Pair(skin, new(-half, at.Y, -at.X), new(half, at.Y, -at.X), outward);
                Pair(inside.Towards(soot, .3f + .7f * along), new(half, under.Y, -under.X), new(-half, under.Y, -under.X), -outward);
                Pair(rim.Tint(.9f), new(half, at.Y, -at.X), new(half, under.Y, -under.X), Vector3.UnitX);
                Pair(rim.Tint(.9f), new(-half, under.Y, -under.X), new(-half, at.Y, -at.X), -Vector3.UnitX);
                for (int pair = 0; pair < 8 && step > 0; pair += 2) b.Quad(before + pair, before + pair + 1, first + pair + 1, first + pair);
                before = first;
                if (step == steps)
                {
                    int tip = b.Vertices.Count;
                    Vector3 onwards = new(0, way.Y, -way.X);
                    Pair(rim, new(-half, at.Y, -at.X), new(half, at.Y, -at.X), onwards);
                    Pair(rim, new(half, under.Y, -under.X), new(-half, under.Y, -under.X), onwards);
                    b.Quad(tip, tip + 1, tip + 2, tip + 3);
                }
                at += way * (length / steps);
            }

            void Pair(Paint paint, Vector3 one, Vector3 other, Vector3 normal)
            {
                b.Paint = paint;
                b.Add(one, normal, new(one.X, one.Y));
                b.Add(other, normal, new(other.X, other.Y));
            }
        }
    }

    const float Unlit = .5f;        // of a board's colour, on the side that has been out of the light

    /// Chunks or boards, strewn over a square.
    public static void Debris(MeshBuilder b, Paint paint, float width, float thickness)
    {
        var chance = new Random(7);
        float Around() => (chance.NextSingle() - .5f) * width;
        for (int i = 0; i < 9; i++)
        {
            b.Paint = paint.Tint(.7f + chance.NextSingle() * .3f);
            using (b.Place(Around(), 0, Around(), chance.Next(180), chance.Next(-9, 10), chance.Next(-9, 10)))
            {
                float length = .03f / thickness + .1f * chance.NextSingle();
                if (thickness > .08f) b.Block(0, 0, 0, length, thickness, .16f, .012f);
                else if (b.Coarse) Split(b, b.Paint, length, thickness, chance);
                else Board(b, b.Paint, length, thickness, chance);
            }
        }
    }

    /// A board from some steps away: torn along its grain, in two strips of their own tones and lengths.
    static void Split(MeshBuilder b, Paint paint, float length, float thickness, Random chance)
    {
        const float wide = .101f;       // a builder leaves out what is narrower than .1 from afar
        foreach (var (tone, at) in (ReadOnlySpan<(float, float)>)[(1.1f, -wide / 2), (.72f, wide / 2)])
        {
            float strip = length * chance.Between(.72f, 1.05f), shift = chance.Within(.06f) * length;
            b.Slab(paint.Tint(tone), shift, thickness / 2, at, strip, thickness / 2, wide);
            b.Slab(paint.Tint(tone * Unlit), shift, 0, at, strip, thickness / 2, wide);
        }
    }

    /// A piece of one, along z: its wood is pale where it has just splintered.
    static void Board(MeshBuilder b, Paint paint, float length, float thickness, Random chance)
    {
        const float wide = .085f;
        float half = length / 2, torn = chance.Between(.05f, .1f);
        using var _ = b.Place(0, thickness / 2, 0, 0, 0, 90);
        foreach (int side in LeftAndRight)
        {
            b.Paint = side > 0 ? paint : paint.Tint(Unlit);
            b.Plate([new(torn - half, -wide), new(half - torn, -wide), new(half - torn, wide), new(torn - half, wide)], thickness / 2, 0, side * thickness / 4);
        }
        b.Paint = paint.Tint(1.4f);
        foreach (int end in LeftAndRight)
        {
            float from = end * (half - torn), shift = chance.Within(.02f);
            b.Plate([new(from, -wide), new(end * half, shift - wide * .6f), new(from + end * torn * .3f, shift - wide * .2f),
                new(end * (half + torn), shift + wide * .2f), new(from + end * torn * .4f, shift + wide * .5f),
                new(end * half, wide * .9f), new(from, wide)], thickness * .9f, 0);
        }
    }

    /// The raiders' power station, 3 m long: a great fan over embers, two stacks, and a coil with a crown that glows. It begs to be shot.
    static void Generator(MeshBuilder b, bool wrecked)
    {
        // No red: beside drums of fuel it is to be seen for itself. It is what one has come for, and so has the strongest colour there.
        Paint dark = new(0xE8A020, .3f, Grain.Scratches, .6f), pale = new(0xD8CCAA, .3f, Grain.Scratches, .7f),
            hot = new(0xFF8A2C, 0, Glow: .9f), white = new(0xFFD080, 0, Glow: 1);
        b.Slab(Palette.SteelDark, 0, 0, 0, 3, .24f, 1.5f);                                                              // skid
        if (wrecked)
        {
            using (b.Place(-.5f, .2f, 0, 4, 0, 7)) b.Slab(soot.Tint(1.4f), 0, 0, 0, 1.7f, .95f, 1.3f);                  // what is left of its housing
            using (b.Place(-.5f, 1.2f, -.3f, 12, 40, 10)) b.Slab(soot.Tint(1.9f), 0, 0, 0, 1.5f, .06f, 1);              // and of its roof
            b.Paint = soot.Tint(1.8f);
            b.Bar(new(-1, .8f, .3f), new(-1.5f, 2, .5f), .13f, closed: true);
            b.Bar(new(.95f, .2f, 0), new(1.12f, 1.5f, .1f), .2f, .14f, closed: true);                                   // of the coil the foot stands, bent
            b.Bar(new(1.3f, .34f, -.7f), new(.1f, .4f, -1), .16f, .13f, closed: true);                                  // and the rest lies before it
            return;
        }
        b.Slab(dark, -.55f, .24f, 0, 1.8f, 1.5f, 1.36f);                                                                // housing
        b.Slab(pale, -.55f, 1.7f, 0, 1.94f, .2f, 1.5f);                                                                 // its lid
        b.Slab(dark.Tint(.8f), .95f, .24f, 0, 1.2f, .22f, 1.2f);                                                        // seat of the coil
        foreach (float x in (ReadOnlySpan<float>)[-1.1f, -.6f])
        {
            b.Paint = Palette.Steel;
            b.Bar(new(x, 1.8f, .3f), new(x, 2.5f, .3f), .12f, sides: 10, closed: true);                                 // stack
            b.Paint = pale;
            b.Bar(new(x, 2.3f, .3f), new(x, 2.42f, .3f), .15f, sides: 10, closed: true);
        }
        // The coil stands over the wall, before the sky: there one finds it.
        using (b.Place(.95f, .46f, 0))
        {
            b.Paint = dark.Tint(.7f);
            b.Cylinder(0, .5f, .5f, .36f, 14, .02f);                                                                    // its foot
            b.Paint = hot;
            b.Cylinder(.5f, 2.9f, .22f, .19f, 12);                                                                      // core
            b.Paint = Palette.Steel;
            for (int ring = 0; ring < 5; ring++) b.Cylinder(.62f + ring * .44f, .8f + ring * .44f, .4f - ring * .024f, sides: 14, bevel: .02f);
            b.Paint = pale;
            b.Loft([new(2.78f, .3f, .3f), new(2.86f, .54f, .54f), new(3, .6f, .6f), new(3.14f, .54f, .54f), new(3.2f, .3f, .3f)], 20);      // crown
            b.Paint = white;
            b.Cylinder(2.96f, 3.04f, .612f, sides: 20, bevel: 0);
            b.Ball(0, 3.32f, 0, .2f, .2f, .2f, 12);
            b.Paint = Palette.SteelDark;
            foreach (int side in AllRound)
                using (b.Place(0, 0, 0, side + 45)) b.Bar(new(0, 0, .52f), new(0, 1.3f, .27f), .035f, sides: 5);        // stays
        }
        foreach (int turn in (ReadOnlySpan<int>)[0, 180])
            using (b.Place(turn == 0 ? -.55f : -.55f, 0, 0, turn))
            {
                b.Spot(hot, 0, 1, -.69f, .55f, 20);                                                                     // embers behind the fan
                b.Spot(white, 0, 1, -.7f, .24f, 16);
                b.Paint = Palette.SteelDark;
                for (int blade = 0; blade < 5; blade++)
                    using (b.Place(0, 1, -.74f, 0, 0, blade * 72)) b.Box(0, .3f, 0, .2f, .46f, .03f, .008f, 1.6f);      // blade
                using (b.Place(0, 1, -.7f, 0, -90))
                {
                    b.Cylinder(0, .1f, .13f, sides: 12);                                                                // hub
                    b.Paint = pale;
                    b.Loft([new(0, .66f, .66f), new(.14f, .62f, .62f), new(.14f, .54f, .54f), new(0, .54f, .54f)], 24, 0, false, false);     // its ring
                }
            }
        foreach (int side in LeftAndRight) using (b.Place(0, 0, 0, side * 90 + 90)) b.Stripes(0, .03f, -.76f, 2.9f, .18f);
        b.Paint = Palette.Black;
        b.Hose([new(1.5f, .4f, -.2f), new(1.9f, .2f, -.4f), new(1.8f, .06f, -1.2f), new(1.2f, .06f, -2)], .07f, 6, 4);     // cables to the wall
        b.Hose([new(1.5f, .36f, .2f), new(2.1f, .12f, .1f), new(2.2f, .06f, -1), new(1.7f, .06f, -2)], .07f, 6, 4);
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
                using (b.Place(0, .23f, -.259f)) Markings.Stencil(b, mark, heals ? .32f : .23f);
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
