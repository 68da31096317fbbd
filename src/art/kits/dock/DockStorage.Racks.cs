using System;

namespace Art;

/// Racks, and what stands on them.
static partial class DockStorage
{
    static readonly Paint beam = Palette.Orange with { Rgb = 0xA87850 };

    static readonly Paint[] wraps =
        [Palette.Teal with { Gloss = .4f }, Palette.Cream with { Gloss = .4f }, Palette.Blue with { Gloss = .4f }, new(0x90A478, .4f)];

    /// A row of pallet racks along x, 1.2 m deep, with its back to a wall at +z.
    public static void Racks(MeshBuilder b, float length, int seed)
    {
        const float bay = 2.8f, tier = 1.45f;
        const int tiers = 4;
        int first = b.Vertices.Count;
        var chance = new Random(seed);
        for (float x = -length / 2; x < length / 2 + .1f; x += bay)
            foreach (int side in LeftAndRight) b.Slab(Palette.Blue, x, 0, side * .55f, .12f, tiers * tier - .6f, .12f);     // uprights
        for (int level = 0; level < tiers; level++)
        {
            if (level > 0)
            {
                b.Slab(beam, 0, level * tier - .14f, 0, length, .14f, 1.16f);                                               // shelf
                for (float x = bay / 2 - length / 2; x < length / 2; x += bay)
                    b.Patch(DockCargo.Paper, x, level * tier - .11f, -.585f, .3f, .08f);      // what lies where
            }
            int place = 0;
            for (float x = bay / 4 - length / 2; x < length / 2; x += bay / 2, place++)
                using (b.Place(x, level * tier, 0, chance.Next(-3, 4)))
                    // In each bay one load is bright, high and low by turns, so that no row looks like the next.
                    Load(b, chance, fromAbove: level < 2, isBright: (place + level * 3 + seed) % 4 == 0);
        }
        // What lines the walls stays behind: the fight is before it.
        for (int i = first; i < b.Vertices.Count; i++) b.Vertices[i] = b.Vertices[i].Tint(.76f);
    }

    // A pallet, and on most of them something. It is seen from the hall alone, and high ones from below.
    static void Load(MeshBuilder b, Random chance, bool fromAbove, bool isBright)
    {
        const float deck = .13f, face = -.5f;
        int kind = chance.Next(10), trade = chance.Next(DockCartons.TradeCount);
        float tint = chance.Between(.88f, 1.08f), wide = chance.Between(1.04f, 1.2f), high = chance.Between(.78f, 1.08f);
        if (isBright) (kind, tint) = (6 + trade % 2, tint * 1.45f);
        if (kind == 0) return;
        if (b.Shows(.03f)) Body(DockCargo.Batten.Tint(.8f), 0, 0, 1.2f, deck);
        else b.Patch(DockCargo.Batten.Tint(.55f), 0, 0, face, 1.2f, deck);
        if (b.Shows(.03f)) foreach (int side in LeftAndRight)
            b.Patch(DockCargo.Batten.Tint(.3f), side * .28f, .01f, face - .012f, .42f, .08f);      // for the fork
        switch (kind)
        {
            case < 3:
                return;     // it waits for its load
            case < 6:
                Cartons();
                break;
            case 6:         // a bale in coloured film, drawn in by its straps, with the sender's card
                var wrap = wraps[trade % wraps.Length].Tint(tint);
                Body(wrap, 0, deck, wide, high);
                foreach (float strap in (ReadOnlySpan<float>)[-.26f, .26f])
                {
                    b.Patch(wrap.Tint(.55f), strap * wide, deck, face - .012f, .1f, high);
                    b.Patch(Palette.SteelDark, strap * wide, deck, face - .022f, .035f, high);
                }
                b.Patch(DockCargo.Paper, .02f, deck + high * .4f, face - .024f, .3f, .24f);
                if (!b.Shows(.03f)) break;
                OnEnds(wrap.Tint(.6f), deck + high * .46f, 1, .1f);
                foreach (float row in (ReadOnlySpan<float>)[.3f, .66f]) b.Patch(wrap.Tint(.8f), 0, deck + high * row, face - .006f, wide, .016f);      // the boxes below the film
                b.Patch(wrap.Tint(.8f), 0, deck, face - .006f, .016f, high);
                b.Patch(wrap.Tint(.5f), .02f, deck + high * .4f + .05f, face - .034f, .22f, .07f);
                foreach (int side in LeftAndRight)      // light catches the folds at its corners
                    b.Decal(wrap.Towards(film, .5f), face - .012f, [new(side * wide * .5f, deck + high), new(side * wide * .32f, deck + high),
                        new(side * wide * .46f, deck + high * .62f), new(side * wide * .5f, deck + high * .3f)]);
                break;
            case 7:         // drums
                var steel = (trade % 2 == 0 ? Palette.Teal : Palette.Olive).Tint(tint * 1.1f);
                foreach (int side in LeftAndRight)
                    using (b.Place(side * .3f, deck, -.2f)) b.Drum(steel, Palette.Cream, .28f, .88f, 10);
                break;
            case 8:         // sacks, each with its mill's mark
                var linen = (Palette.Sack with { Rgb = 0xC8A878 }).Tint(tint);
                for (int row = 0; row < 4; row++)
                    foreach (int side in LeftAndRight)
                    {
                        float x = side * .28f + row % 2 * .05f - .025f, y = deck + row * .2f;
                        Body(linen.Tint(1 - (row + side) % 2 * .08f), x, y + .02f, .55f, .16f);
                        b.Patch(linen.Tint(.62f), x, y, face + .012f, .5f, .04f);      // it bulges over the one below
                        if (b.Shows(.03f)) b.Patch(Palette.Blue, x - .04f, y + .07f, face - .012f, .2f, .05f);
                    }
                break;
            default:        // an open crate, with what its lid has laid bare
                Body(DockCargo.Pine.Tint(tint), 0, deck, wide, .62f);
                b.Patch(DockCargo.Batten, 0, deck, face - .012f, wide, .1f);
                b.Patch(DockCargo.Batten, 0, deck + .52f, face - .012f, wide, .1f);
                if (!b.Shows(.03f))
                {
                    Body(Palette.Tarp.Tint(1.3f), -.12f, deck + .62f, wide * .6f, .2f);
                    break;
                }
                for (int roll = 0; roll < 4; roll++)        // rolls of cloth, one on top
                {
                    float x = roll == 3 ? -.12f : (roll - 1) * .31f, y = deck + (roll == 3 ? .88f : .64f);
                    b.Paint = wraps[(roll + trade) % wraps.Length].Tint(tint * .9f) with { Gloss = .1f };
                    b.Bar(new(x, y, face + .06f + roll % 2 * .05f), new(x, y, .4f), .15f, sides: 8, closed: true);
                    b.Spot(DockCargo.Carton.Tint(.8f), x, y, face + .04f + roll % 2 * .05f, .055f, 6);       // what it is wound on
                }
                for (int board = 1; board < 4; board++)
                {
                    if (board < 3) b.Patch(DockCargo.Pine.Tint(.5f), 0, deck + .1f + board * .14f, face - .008f, wide, .018f);
                    OnEnds(DockCargo.Pine.Tint(.5f), deck + board * .155f, 1, .018f);
                }
                foreach (int side in LeftAndRight) b.Patch(DockCargo.Batten, side * (wide / 2 - .05f), deck + .1f, face - .014f, .1f, .42f);     // stiles
                break;
        }

        // As a packer stacks them: two or three wide, bands of print, tape down the middle; now and then one lacks.
        void Cartons()
        {
            int rows = high > .9f ? 3 : 2, across = 2 + (kind + trade) % 2;
            float box = wide / across, row = high / rows;
            for (int i = 0; i < rows; i++)
            {
                bool lacks = i == rows - 1 && kind == 5;
                float y = deck + i * row;
                if (b.Shows(.03f) && (fromAbove || !b.Coarse))
                    for (int k = lacks ? 1 : 0; k < across; k++)
                        DockCartons.Front(b, trade, tint * (1 - (i * 2 + k) % 3 * .05f), (k + .5f) * box - wide / 2, y, box - .02f, row - .015f,
                            face, named: fromAbove);
                else DockCartons.Front(b, trade, tint * (1 - i % 2 * .06f), lacks ? box / 2 : 0, y, wide - .02f - (lacks ? box : 0), row - .03f,
                    face, named: false);      // a row as one
                if (!b.Shows(.03f) || lacks) continue;
                OnEnds(DockCartons.PrintOf(trade), y + row * .3f, .97f, row * .28f);
                if (i > 0) OnEnds(DockCartons.BoardOf(trade).Tint(.5f), y - .012f, 1, .016f);
            }
            if (b.Shows(.03f))
            {
                // Their ends: two stand behind each other, each with its tape; one bears a waybill.
                float full = high - .03f - (kind == 5 ? row : 0);
                OnEnds(DockCartons.BoardOf(trade).Tint(.5f), deck, .016f, full);
                foreach (int side in LeftAndRight) OnEnds(DockCartons.BoardOf(trade).Tint(.76f), deck, .07f, full, side * .25f, -.005f);
                if (fromAbove && kind != 5) b.Pool(DockCartons.BoardOf(trade).Tint(.76f), 0, deck + high - .02f, 0, wide, .08f);
                OnEnds(DockCargo.Paper, deck + row * 1.06f, .2f, row * .18f, -.33f);
            }
            // what is behind their fronts
            using (b.Place(0, 0, .03f)) Body(DockCartons.BoardOf(trade).Tint(tint), 0, deck, wide - .01f, high - .03f - (kind == 5 ? row : 0));
        }

        // A band on both ends of the load, or a piece of one.
        void OnEnds(Paint paint, float y, float deep, float h, float aside = 0, float proud = 0)
        {
            if (b.Coarse) return;
            foreach (int side in LeftAndRight)
                using (b.Place(side * (wide / 2 + .008f + proud), y, 0, side * -90)) b.Patch(paint, aside, 0, 0, deep, h);
        }

        void Body(Paint paint, float x, float y, float w, float h)
        {
            b.Patch(paint, x, y, face, w, h);
            foreach (int side in LeftAndRight)
                using (b.Place(x + side * w / 2, y, 0, side * -90)) b.Patch(paint.Tint(.9f), 0, 0, 0, 1, h);
            if (fromAbove) b.Pool(paint, x, y + h, 0, w, 1);
        }
    }
}
