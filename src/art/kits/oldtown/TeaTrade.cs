using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// North: tea, and the great kettle in which the market's water boils.
sealed class TeaTrade() : Trade("TEA", Limed(0x8EA284), Woven(0x4C8470), Jade, Foliage(0x84A850))
{
    static readonly Paint copper = new(0xC07848, .6f), tin = new(0x3C7060, .4f), redTin = new(0x9C4430, .4f),
        tea = new(0x586C3C, .05f, Grain.Plaster, 1), lamplight = new(0xE8A858, 0, Glow: .12f), dusk = new(0x7C4C2C, 0, Glow: .04f);

    public override float Sheer => .4f;

    /// Its tree is green, so these are white, as tea's are.
    public override Paint Petals => Foliage(0xF0E8D0) with { Grain = Grain.None };

    /// Chests and baskets, two on two.
    public override void Goods(MeshBuilder b)
    {
        for (int i = 0; i < 4; i++)
            using (b.Place((i % 2 - .5f), i / 2 * .6f, 0)) Packed(b, i, 1, .6f, .8f);
        Lids(b);
    }

    // What whoever hides behind them looks down on: dark battens, a cloth with the trade's sign over one chest, and on the other what is in it.
    void Lids(MeshBuilder b)
    {
        const float deep = .74f, hem = .385f;
        float top = b.Coarse ? 1.215f : 1.2f;
        b.Pool(Cloth, -.5f, top, 0, .7f, 2 * hem);
        b.Pool(Jade.Tint(.7f) with { Gloss = 0 }, .5f, top, 0, .6f, .44f);
        if (b.Coarse) return;
        foreach (float x in (ReadOnlySpan<float>)[-.925f, -.075f, .075f, .925f]) b.Pool(Timber.Tint(.7f) with { Gloss = 0 }, x, top, 0, .1f, deep);
        foreach (int side in LeftAndRight)
        {
            b.Pool(Plaster, -.5f + side * .29f, top + .01f, 0, .035f, 2 * hem);                                    // the cloth's borders
            b.Pool(Plaster, .5f, top + .01f, side * .18f, .54f, .02f);
        }
        foreach (int turn in FrontAndBack)                                                                          // it hangs over both edges
            using (b.Place(-.5f, 0, 0, turn))
            {
                b.Patch(Cloth.Tint(.85f), 0, 1.09f, -hem, .7f, top - 1.09f);
                b.Patch(Plaster, 0, 1.09f, -hem - .01f, .7f, .025f);
            }
        using (b.Place(-.5f, top + .01f, 0, 0, 90, scale: .5f)) Emblem(b, Plaster);
        using (b.Place(.5f, top + .01f, 0, 0, 90)) b.Words(Plaster, "TEA", 0, 0, 0, .2f);
    }

    /// More of them, on their way into the city.
    public override void Pile(MeshBuilder b)
    {
        for (int i = 0; i < 6; i++)
            using (b.Place((i % 2 - .5f) * 1.2f, i / 2 * .8f, 0)) Packed(b, i, 1.2f, .8f, 1.2f);
    }

    // Everyday tea travels between boards, the best in lacquer, the first leaves of spring in a basket.
    void Packed(MeshBuilder b, int number, float width, float height, float depth)
    {
        switch (number % 3)
        {
            case 0: Chest(b, number, number > 0, width, height, depth); break;
            case 1: Lacquered(b, number, width, height, depth); break;
            default: Basket(b, width, height, depth); break;
        }
    }

    // Shut by a clasp, cornered with brass, and sealed with the kettle.
    static void Lacquered(MeshBuilder b, int number, float width, float height, float depth)
    {
        Paint brassy = Gold.Tint(.72f), lacquer = number % 2 == 0 ? Lacquer.Tint(.9f) : Jade.Tint(.62f) with { Gloss = .3f };
        b.Paint = lacquer;
        b.Block(0, 0, 0, width - .03f, height - .012f, depth - .05f, b.Coarse ? 0 : .02f);
        foreach (int turn in AllRound)
        {
            bool isFront = turn % 180 == 0;
            float wide = (isFront ? width - .03f : depth - .05f) / 2, face = -(isFront ? depth - .05f : width - .03f) / 2 - .004f;
            float lid = height * .74f, brass = height * .11f;
            using var _ = b.Place(0, 0, 0, turn);
            b.Patch(lacquer.Tint(.4f), 0, lid, face, 2 * wide - .04f, .016f);
            foreach (int side in LeftAndRight)
                foreach (float y in (ReadOnlySpan<float>)[.02f, height - .034f - brass])
                    b.Patch(brassy, side * (wide - .02f - brass / 2), y, face - .004f, brass, brass);
            if (!isFront) continue;
            b.Lath(brassy, 0, lid - .06f, face, .1f, .13f, .014f);
            using var seal = b.Place(0, height * .36f, face - .006f, scale: height * .25f);
            b.Spot(Plaster, 0, 0, 0, 1, b.Coarse ? 10 : 24);
            if (!b.Distant) Kettle(b, lacquer);
        }
    }

    static void Kettle(MeshBuilder b, Paint ink)
    {
        const float z = -.03f;
        b.Decal(ink, z, [new(-.34f, -.52f), new(.34f, -.52f), new(.5f, -.3f), new(.46f, -.02f), new(.26f, .16f), new(-.26f, .16f), new(-.46f, -.02f),
            new(-.5f, -.3f)]);
        b.Decal(ink, z, [new(.4f, -.3f), new(.78f, .12f), new(.66f, .18f), new(.36f, -.04f)]);                  // spout
        b.Patch(ink, 0, .14f, z, .14f, .13f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * .36f, .1f, z, 0, 0, side * 14)) b.Patch(ink, 0, 0, 0, .07f, .46f);            // handle
        b.Patch(ink, 0, .5f, z - .01f, .6f, .08f);
    }

    // Woven of cane between two rims, and roped.
    static void Basket(MeshBuilder b, float width, float height, float depth)
    {
        Paint cane = Bamboo with { Rgb = 0xB89060, Gloss = .05f, Grain = Grain.None }, rope = Timber.Tint(.9f);
        const float rim = .07f, sunk = .04f, below = .012f;       // the lid's rim lies a little below what is on it
        b.Slab(cane.Tint(.7f), 0, .01f, 0, width - 2 * sunk, height - .04f, depth - 2 * sunk);
        foreach (float y in (ReadOnlySpan<float>)[0, height - rim - below]) b.Slab(cane.Tint(.78f), 0, y, 0, width - .05f, rim, depth - .05f);
        float woven = height - 2 * rim - below;
        int rows = (int)MathF.Round(woven / (b.Coarse ? .2f : .07f));
        float high = woven / rows;
        foreach (int turn in AllRound)
        {
            bool isFront = turn % 180 == 0;
            float wide = (isFront ? width : depth) - 2 * sunk, wall = sunk - (isFront ? depth : width) / 2;
            int across = b.Coarse ? 1 : (int)MathF.Round(wide / .1f);
            using var _ = b.Place(0, 0, 0, turn);
            for (int i = 0; i < rows * across; i++)
            {
                int row = i / across, column = i % across;
                bool isOver = (row + column) % 2 == 0;
                Strand((column + .5f - across / 2f) * wide / across, rim + row * high, wall - (isOver ? .012f : .006f), wide / across, isOver);
            }
            if (!isFront) continue;
            foreach (int side in LeftAndRight) b.Lath(rope, side * wide * .32f, 0, wall - .024f, .035f, height - .02f, .012f);
            b.Patch(Plaster, 0, height * .36f, wall - .02f, wide * .42f, height * .28f);
            if (b.Shows(.05f)) b.Words(Lacquer, "SPRING", 0, height * .5f, wall - .027f, wide * .06f);
        }

        // Where it comes to the front it is round, lying or upright: its corners look aside, and the light does the rest.
        void Strand(float x, float y, float z, float wide, bool lies)
        {
            const float round = .9f;
            b.Paint = cane.Tint(lies ? 1.08f : .74f);
            b.Quad(Corner(-1, 0), Corner(1, 0), Corner(1, 1), Corner(-1, 1));

            int Corner(int side, int up) => b.Add(new(x + side * wide / 2, y + up * high, z),
                Vector3.Normalize(lies ? new(0, (up * 2 - 1) * round, -1) : new(side * round, 0, -1)), new(x, y));
        }
    }

    void Chest(MeshBuilder b, int number, bool dyed, float width, float height, float depth)
    {
        var wood = Boards.Tint(1.03f - number * .04f);
        b.Paint = wood;
        if (b.Coarse) b.Block(0, 0, 0, width - .01f, height, depth - .04f, .03f);
        else
        {
            const int planks = 3;
            b.Upright(wood.Tint(.4f), 0, 0, 0, width - .07f, height - .02f, depth - .1f);                       // what shows between them
            for (int i = 0; i < planks; i++)
            {
                b.Paint = wood.Tint(.94f + (i + number) % 3 * .07f);
                b.Block((i + number) % 2 * .008f - .004f, i * height / planks, 0, width - .03f, height / planks - .012f, depth - .06f, .014f);
            }
        }
        b.BothSides(side =>
        {
            float face = .03f - depth / 2, w = width * .29f, h = height * .25f, y = height / 2;
            if (b.Coarse)
            {
                b.Patch(dyed ? Jade : Plaster, 0, height * .25f, -depth / 2, width * .6f, height / 2);          // label
                if (!b.Distant)
                    using (b.Place(0, height * .5f, -depth / 2 - .014f, scale: height * .38f)) Emblem(b, dyed ? Plaster : Jade);
                return;
            }
            b.Decal(dyed ? Jade : Plaster, face - .012f, [new(-w, y - h), new(w * .7f, y - h), new(w, y - h * .55f), new(w * .97f, y + h),
                new(-w * .4f, y + h * .97f), new(-w * .98f, y + h)]);                                           // label, with a corner torn off
            if (dyed) b.Words(Plaster, "TEA", 0, height / 2, face - .024f, height * .25f);
            else
                using (b.Place(0, height / 2, face - .024f, scale: height * .42f)) Emblem(b, Jade);
            foreach (int end in LeftAndRight)
            {
                b.Lath(Timber, end * (width / 2 - .06f), .02f, face, .08f, height - .04f, .028f);               // battens
                foreach (float up in (ReadOnlySpan<float>)[.14f, .5f, .86f]) b.Spot(Palette.SteelBright, end * (width / 2 - .06f), height * up, face - .04f, .014f, 6);
            }
        });
        using (b.Place(0, 0, 0, number % 2 == 0 ? 90 : -90))                                                   // outer end
        {
            using (b.Place(0, height * .36f, -width / 2 - .002f, scale: height * .4f)) Emblem(b, Jade);
            if (b.Coarse) return;
            b.Slab(Timber.Tint(.9f), 0, height * .76f, -width / 2 - .016f, .36f, .05f, .06f);                   // a bar to lift it by
        }
    }

    /// A cabinet with a drawer for each kind, and an open shelf at the height of the eyes. Feet and brooms have darkened its foot.
    public override void Stock(MeshBuilder b)
    {
        // From the foot up: where a row begins, how high it is, how many drawers it has, and how clean they are.
        ReadOnlySpan<(float Y, float High, int Count, float Clean)> rows = [(.18f, .4f, 3, .56f), (.61f, .27f, 5, .7f), (.91f, .32f, 4, .86f), (1.82f, .33f, 5, 1)];
        const float face = -.55f;
        b.Slab(Lacquer.Tint(.56f), 0, 0, 0, 2.4f, .16f, 1.2f);                                                      // foot
        b.Upright(Timber.Tint(.7f), 0, .16f, 0, 2.3f, 2.04f, 1.1f);
        b.Slab(Lacquer, 0, 2.2f, 0, 2.4f, .2f, 1.2f);                                                               // cornice
        foreach (int side in LeftAndRight)
            using (b.Place(0, 1.25f, 0, side * 90))
            {
                b.Patch(Jade, 0, -.75f, -1.17f, .8f, 1.5f);
                using (b.Place(0, .02f, -1.185f, scale: .5f)) Emblem(b, Plaster);
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                int number = turn / 180;
                foreach (var (y, high, count, clean) in rows)
                    for (int i = 0; i < count; i++, number++)
                        using (b.Place((i + .5f - count / 2f) * 2.25f / count, y, face)) Drawer(b, 2.25f / count, high, clean, number);
                Vector3 low = new(-1.1f, 1.27f, face - .008f), top = low with { Y = 1.77f }, along = new(2.2f, 0, 0);
                b.Blend(-Vector3.UnitZ, (low, lamplight), (low + along, lamplight), (top + along, dusk), (top, dusk));      // shelf, with a lamp on it
                b.Slab(Lacquer, 0, 1.23f, face, 2.28f, .05f, .24f);
                using (b.Place(0, 1.28f, face - .01f)) b.Shelve(this, 2.1f, turn / 60);
            }
    }

    static readonly int[] single = [0];
    static readonly Paint[] stained = [Boards.Tint(1.16f), Boards.Tint(.96f), Lacquer.Tint(.9f), Boards.Tint(1.06f), Jade.Towards(Boards, .35f) with { Grain = Grain.Wood }];

    // By the middle of its lower edge. Some do not shut any more, one has lost its front, and one stands far open.
    static void Drawer(MeshBuilder b, float room, float high, float clean, int number)
    {
        bool isOut = number == 8 && !b.Coarse, isLost = number == 11;
        float wide = room - .03f, proud = isOut ? .17f : number % 5 == 3 ? .055f : .03f;
        var wood = stained[number * 7 % 5].Tint(clean * (.92f + number * 3 % 5 * .04f));
        b.Patch(Timber.Tint(.3f), 0, -.012f, -.004f, room, high + .02f);                                            // the dark round it
        if (isLost)
        {
            b.Patch(wood.Tint(.42f), 0, 0, -.01f, wide, high * .3f);                                                 // its back, in the dark
            return;
        }
        b.Lath(wood, 0, 0, 0, wide, high - .03f, proud);
        if (b.Coarse && !b.Distant) b.Patch((number % 3 == 0 ? Jade : Plaster).Tint(clean), 0, high * .5f, -proud - .01f, .24f, .11f);
        if (b.Coarse) return;
        // A raised field, which has the light along its upper edge and the shade along its lower one.
        b.Patch(wood.Tint(.56f), 0, .025f, -proud - .004f, wide - .05f, high - .08f);
        b.Patch(wood.Tint(1.25f), 0, .037f, -proud - .008f, wide - .05f, high - .092f);
        b.Patch(wood.Tint(1.04f), 0, .037f, -proud - .012f, wide - .07f, high - .106f);
        if (number % 7 != 5)
            using (b.Place(0, high * .53f, -proud - .018f, 0, 0, number % 4 == 1 ? 5 : 0))
                b.Patch((number % 3 == 0 ? Jade : Plaster).Tint(clean), 0, 0, 0, wide > .6f ? .32f : .2f, .1f);      // label
        foreach (int side in wide > .6f ? LeftAndRight : single)
        {
            b.Spot(Timber.Tint(.4f), side * wide * .3f, high * .25f, -proud - .022f, .036f, 8);                      // knob, and its shade
            b.Spot(Gold.Tint(clean * 1.1f), side * wide * .3f, high * .28f, -proud - .03f, .032f, 8);
        }
        if (!isOut) return;
        b.Pool(tea.Tint(1.3f), 0, high - .028f, -proud / 2, wide - .05f, proud);                                    // one sees what is in it
        for (int leaf = 0; leaf < 7; leaf++)
            using (b.Place((leaf / 6f - .5f) * wide * .8f, high - .02f, -proud * (.4f + leaf * 3 % 4 * .18f), leaf * 67, leaf * 41 % 50))
                b.Slab((leaf % 3 == 0 ? Gold : tea).Tint(1 + leaf % 2 * .5f), 0, 0, 0, .09f, .02f, .05f);
    }

    /// Short sacks of leaves, their mouths rolled down.
    public override void Load(MeshBuilder b)
    {
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .635f, 0, 0, i * 50)) b.ShortSack(OldTownMarket.Sacking.Tint(.96f + i * .05f), i == 0 ? tea.Tint(1.3f) : tea);
    }

    public override void Ware(MeshBuilder b, int number)
    {
        switch (number % 5)
        {
            case 0: Tin(b, tin); break;
            case 1:
                Pot(b);
                if (b.Coarse) break;
                b.Bar(new(.1f, .06f, 0), new(.19f, .17f, 0), .025f, .015f, 4);
                b.Bar(new(-.11f, .04f, 0), new(-.13f, .16f, 0), .015f, sides: 3);
                break;
            case 2: Tin(b, redTin); break;
            case 3:
                b.Turned(Bamboo, (0, .1f), (.12f, .14f));
                b.Turned(tea.Tint(1.2f), (.1f, .12f), (.2f, .03f));
                break;
            default: b.Turned(Plaster, (0, .05f), (.08f, .1f), (.09f, .06f), (.17f, .1f), (.18f, .06f), (.26f, .1f)); break;    // bowls
        }
    }

    public override void Offer(MeshBuilder b, int number)
    {
        Ware(b, number);
        if (b.Coarse || !IsWhole(number)) return;
        using (b.Place(0, 0, 0, 180)) Pot(b);
    }

    // It has a spout on one side only.
    protected override bool IsWhole(int number) => number % 5 == 1;

    static void Pot(MeshBuilder b) => b.Turned(copper, (0, .1f), (.08f, .13f), (.17f, .06f), (.21f, .02f));

    static void Tin(MeshBuilder b, Paint paint)
    {
        b.Turned(paint, (0, .11f), (.24f, .11f), (.26f, .07f), (.31f, .07f));
        if (!b.Coarse) b.Patch(Plaster, 0, .07f, -.113f, .1f, .11f);
    }

    /// A striped awning, and above it what the guests come for.
    public override void Canopy(MeshBuilder b, float width, float reach)
    {
        OldTownMarket.Awning(b, width, reach, Cloth, Plaster);
        using (b.Place(0, .34f, 0))
        {
            b.Vessel(14, [(0, .25f, copper.Tint(.5f)), (.1f, .385f, copper.Tint(.74f)), (.22f, .44f, copper), (.34f, .4f, copper.Tint(1.12f)),
                (.43f, .3f, copper.Tint(.8f)), (.43f, .3f, Gold), (.47f, .3f, Gold),
                (.47f, .3f, copper), (.53f, .1f, copper.Tint(1.1f)), (.62f, .06f, Gold), (.65f, 0, Gold)]);
            b.Paint = copper.Tint(.9f);
            b.Bar(new(.36f, .2f, 0), new(.72f, .52f, 0), .1f, .05f, 7);                                             // spout
            b.Hose([new(-.34f, .4f, 0), new(-.62f, .42f, 0), new(-.6f, .08f, 0), new(-.34f, .1f, 0)], .05f, 5, b.Coarse ? 1 : 3);
        }
    }

    /// The kettle, on its stove.
    public override void Landmark(MeshBuilder b)
    {
        b.Slab(Granite, 0, 1.1f, 0, 2.4f, .14f, 2.4f);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) b.FireWall(GreyBrick.Tint(1.1f), 0, 0, -1.15f, 2.3f, 1.1f, new(.16f, .9f, .74f, .5f));
        // Beaten copper, black over the fire; bands of brass hold its seams, and the evening lies on its shoulder.
        int sides = b.Coarse ? 28 : 36;
        Paint body = copper with { Rgb = 0xB0481C }, soot = new(0x241C1A, .1f);
        b.Vessel(sides, [(1.24f, .84f, soot), (1.36f, .97f, soot.Towards(body, .1f)), (1.5f, 1.07f, soot.Towards(body, .55f)), (1.62f, 1.108f, body.Tint(.74f)),
            (1.86f, 1.145f, body), (2.09f, 1.1f, body.Tint(1.1f)), (2.34f, .96f, body.Tint(1.05f)), (2.56f, .76f, body.Tint(.86f)), (2.72f, .46f, body.Tint(.6f))],
            tone: Sooty);
        if (!b.Coarse) Beaten(b, body);
        b.Vessel(sides, [(1.244f, 1.16f, Granite), (1.246f, 1.02f, Granite.Tint(.5f)), (1.248f, .8f, soot)]);      // soot on the stone
        foreach (var (y, radius) in (ReadOnlySpan<(float, float)>)[(1.6f, 1.13f), (2.2f, 1.07f)])
        {
            b.Vessel(sides, [(y, radius, Gold.Tint(.6f)), (y + .02f, radius + .05f, Gold), (y + .11f, radius + .04f, Gold.Tint(1.2f)), (y + .13f, radius - .04f, Gold.Tint(.8f))]);
            for (int i = 0; i < 18 && !b.Distant; i++)
                using (b.Place(0, y + .065f, 0, i * 20)) b.Spot(Timber.Tint(.6f), 0, 0, -radius - .06f, .035f, 8);
        }
        b.Vessel(sides, [(2.68f, .54f, Gold), (2.74f, .52f, body), (2.86f, .34f, body.Tint(1.2f)), (2.92f, .08f, Gold),
            (2.98f, .14f, Gold.Tint(1.2f)), (3.1f, .1f, Gold.Tint(1.2f)),
            (3.13f, 0, Gold.Tint(1.2f))]);   // lid
        b.Paint = body.Tint(.8f);
        b.Bar(new(-.8f, 2.1f, -.1f), new(-1.55f, 3, -.2f), .24f, .12f, 14);                                         // spout
        b.Hose([new(0, 2.5f, -.8f), new(0, 3.5f, -.72f), new(0, 3.8f, 0), new(0, 3.5f, .72f), new(0, 2.5f, .8f)], .07f, 8,
            b.Coarse ? 4 : 5);
    }

    // The fire has licked up its sides, here more, there less.
    static float Sooty(Vector3 at)
    {
        float turn = MathF.Atan2(at.X, at.Z), licked = 1.6f + .1f * MathF.Sin(turn * 5) + .07f * MathF.Sin(turn * 11 + 1);
        return at.Y < licked ? .62f : 1;
    }

    // Marks of the hammer in rows all over it, each with a lit lower lip.
    static void Beaten(MeshBuilder b, Paint body)
    {
        // The height of a row, how far out it lies, how much it leans back, and how many marks it has.
        foreach (var (y, out_, lean, count) in (ReadOnlySpan<(float, float, float, int)>)
            [(1.8f, 1.144f, -4, 34), (1.92f, 1.145f, 4, 34), (2.04f, 1.12f, 13, 34), (2.4f, .915f, 42, 26), (2.51f, .815f, 45, 24)])
            for (int i = 0; i < count; i++)
            {
                float turn = (i + y * 5 % 1) * 360 / count;
                using (b.Place(0, y, 0, turn))
                using (b.Place(0, 0, -out_, 0, lean))
                {
                    b.Spot(body.Tint(i * 7 % 3 * .04f + .84f), 0, 0, -.007f, .056f, 9);
                    b.Spot(body.Tint(1.06f), .006f, -.012f, -.012f, .042f, 8);
                }
            }
    }

    /// Woven trays on strings, for leaves to dry on, with the trade's sign: large and small ones in turn.
    public override void Balcony(MeshBuilder b, float width, float room)
    {
        int count = (int)((width - 1.6f) / .95f);
        for (int i = 0; i < count; i++) Tray(b, (i - (count - 1) / 2f) * .95f, i % 2 == 0 ? .4f : .3f);
    }

    void Tray(MeshBuilder b, float x, float radius)
    {
        const int sectors = 16;
        Paint rim = Bamboo.Tint(.62f), cane = Bamboo.Tint(1.12f) with { Grain = Grain.None };
        float middle = -.14f - radius;
        foreach (int side in LeftAndRight)
            b.Decal(Lacquer, -.075f, [new(x - .012f, 0), new(x + .012f, 0), new(x + side * radius * .6f + .012f, middle + radius * .8f),
                new(x + side * radius * .6f - .012f, middle + radius * .8f)]);                                      // string
        b.Spot(rim, x, middle, -.085f, radius, sectors);
        b.Spot(cane, x, middle, -.097f, radius * .88f, sectors);
        using var _ = b.Place(x, middle, -.109f, scale: radius);
        for (int i = 0; i < sectors && !b.Distant; i++)                                                             // its weave
            for (int ring = i % 2; ring < 3; ring += 2)
            {
                Vector2 from = Around(i, sectors), to = Around(i + 1, sectors);
                float inner = .28f + ring * .2f, outer = inner + .2f;
                b.Decal(cane.Tint(.8f), 0, [from * inner, to * inner, to * outer, from * outer]);
            }
        b.Spot(Cloth, 0, 0, -.03f, .56f, 10);
        using (b.Place(0, .02f, -.06f, scale: .78f)) Emblem(b, Plaster.Tint(1.1f));
        if (b.Coarse) return;
        b.Decal(Lacquer, .05f, [new(-.04f, -.96f), new(.04f, -.96f), new(.09f, -1.36f), new(-.09f, -1.36f)]);      // tassel
    }

    // Two leaves and a bud.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        b.Decal(paint.Tint(.85f), 0, [new(-.035f, -.5f), new(.035f, -.5f), new(.07f, .2f), new(0, .46f), new(-.07f, .2f)]);     // stalk and bud
        foreach (int side in LeftAndRight)
            using (b.Place(0, side * .05f - .26f, -.012f, 0, 0, side * 58))
            {
                foreach (int half in LeftAndRight)
                    b.Decal(half < 0 ? paint : paint.Tint(.8f), 0, b.Coarse
                        ? [new(0, 0), new(0, .72f), new(half * .15f, .58f), new(half * .22f, .36f), new(half * .16f, .13f)]
                        : [new(0, 0), new(0, .72f), new(half * .065f, .68f), new(half * .14f, .585f), new(half * .2f, .46f),
                            new(half * .22f, .33f), new(half * .195f, .2f), new(half * .12f, .08f)]);
            }
    }
}
