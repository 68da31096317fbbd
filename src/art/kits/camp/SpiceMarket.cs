/*
 * Draws the wares, carpets, tower and yard of the spice market, as a District whose overrides put
 * their things into the MeshBuilder they are given. Spice and Weave turn a whole number into a
 * paint. The hanging carpets of Stock and Pile come from Rug and Striped, which cut the cloth into
 * pieces between the entries of a fold table; Hung and Hems read the same table and On turns its
 * entries into points, so cloth, figures and tassels stay on one surface. Spilt needs its
 * placement set beforehand, because it takes up the colour of the ground. Coarse builders get
 * flatter, fewer parts.
 */
using System;
using System.Linq;
using System.Numerics;
using static Art.CampWall;

namespace Art;

/// North: the traders have fled, and all that they sold is still there.
sealed class SpiceMarket() : District("SPICE", Limed(0xD8BCB0), Limed(0x8C5E70), Painted(0x3F7470), Woven(0x903C58), Woven(0xE8D8B4))
{
    /// <summary>
    /// The gloss of saffron is .35; Landmark raises it to .7 for the onion and Weave lowers it to
    /// .05 for cloth.
    /// </summary>
    static readonly Paint sacking = Woven(0xA08C6C) with { Rough = .15f }, saffron = new(0xB87E2C, .35f, Grain.Plaster, .3f);
    static readonly uint[] spices = [0xD8922C, 0xA84C30, 0x8C8444, 0xC8A050];

    /// <summary>
    /// The mask keeps the last two bits, so any kind picks one of the four colours, even a negative
    /// one: 5 gives 1 and -1 gives 3. A fifth colour in the array would never be reached.
    /// </summary>
    static Paint Spice(int kind) => new(spices[kind & 3], .03f, Grain.Plaster, .5f);

    public override WallBay[] Rampart { get; } =
        [new(Terrace, Awning), new(Merlons, Windows), new(HighWall, Banners), new(Merlons, OldBricks), Gate, new(Terrace, Windows)];

    public override Paint Glaze => Glazed(Cloth.Towards(new(0xA4603C), .42f));

    /// Open sacks on a board. Somebody has been careless with the scoop.
    public override void Baskets(MeshBuilder b)
    {
        b.Slab(Palette.WoodDark, 0, 0, 0, 1.8f, .1f, .6f);
        // The sacks start at .08 on a board that is .1 high, so they are sunk into it and no gap
        // shows.
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .665f, .08f, 0)) b.OpenSack(sacking, Spice(i + 1), i + 1);
        if (b.Distant) return;
        b.BothSides(side =>
        {
            // No more than a handful: a heap would be a thing of its own.
            using (b.Place(.84f, 0, -.5f)) Spilt(b, Spice(side > 0 ? 1 : 0), .3f, side + 3, steep: .3f);
        });
    }

    /// A counter with trays of spice.
    public override void Wares(MeshBuilder b)
    {
        // The heights build on each other: the counter's top ends at .86 + .08 = .94 and a tray at
        // 1.04. A heap starts at 1.03, just inside its tray, and ends at 1.2, so it is .17 high.
        const float table = .86f, width = 2, depth = .8f, height = 1.2f;
        b.Slab(Palette.Wood, 0, 0, 0, width - .1f, table, depth - .1f);
        for (int i = -2; i <= 2; i++)
            b.Upright(Stripe(i), i * width / 5, .18f, 0, width / 5, table - .18f, depth - .04f);        // cloth
        foreach (int end in LeftAndRight)
            using (b.Place(end * width / 2, .18f, 0, end * -90))
                foreach (int side in LeftAndRight) b.Patch(Stripe(1), side * depth * .25f, 0, -.006f, depth * .19f, table - .18f);
        b.Slab(Palette.WoodDark, 0, table, 0, width, .08f, depth);
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * width / 4;
            b.Slab(Palette.Wood.Tint(.85f + i % 2 * .2f), x, table + .08f, 0, width / 4 - .03f, .1f, depth - .04f);             // tray
            Heap(b, i, x, table + .17f, height);
        }
    }

    // Poured into its tray, so that it is a cone with a blunt tip.
    static void Heap(MeshBuilder b, int kind, float x, float y, float top)
    {
        // The inner faces of the rims lie at .216 and .36 from the middle, and the foot of the
        // cone, .214 by .355, just fits between them. The rims in turn follow the tray in Wares,
        // so these measures have to change together.
        const float rim = .035f, halfWidth = .236f, halfDepth = .38f;
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.Wood.Tint(1.1f), x + side * (halfWidth - .01f), y + .01f, 0, .02f, rim, halfDepth * 2);
            b.Slab(Palette.Wood.Tint(1.1f), x, y + .01f, side * (halfDepth - .01f), halfWidth * 2 - .04f, rim, .02f);
        }
        var spice = Spice(kind);
        float high = top - y;
        (float Share, float Up, float Light)[] rows = [(1, 0, .72f), (.86f, .1f, .9f), (.52f, .52f, 1.02f), (.2f, .9f, 1.12f), (.06f, 1, 1.16f), (0, 1, 1.16f)];
        // Each pair of neighbouring rows is lofted by itself, so that it can have its own light,
        // that of the upper row. The last pair stays at one height and shrinks to nothing, which
        // closes the blunt tip.
        for (int row = 1; row < rows.Length; row++)
        {
            b.Paint = spice.Tint(rows[row].Light);
            b.Loft([Around(row - 1), Around(row)], b.Coarse ? 8 : 16, 0, false, false);
        }
        if (b.Coarse) return;
        for (int i = 0; i < 9; i++)                                                                                             // grains
        {
            // Five and eight share no factor, so the grains jump about the slope instead of lining
            // up: .24, .615, .39, .765 and so on. Their height falls as the share grows, which
            // keeps them near the surface.
            float share = .24f + i * 5 % 8 * .075f;
            using (b.Place(x + MathF.Sin(i * 2.4f) * .2f * share, y + high * (1.02f - share) * 1.12f + .012f, MathF.Cos(i * 2.4f) * .33f * share, 0, 90))
                b.Spot(spice.Tint(i % 3 == 0 ? .7f : 1.32f), 0, 0, -.012f, .01f, 5);
        }
        // For the kinds 0 to 3 the tag leans by 8, 3, -2 and -7 degrees, so that no two on the
        // counter stand alike.
        using (b.Place(x + .06f, y + high * .5f, -.2f, 8 - kind * 5, 0, kind * 4 - 6))                                          // its price
        {
            b.Slab(Palette.WoodDark, 0, 0, .008f, .014f, .2f, .01f);
            b.BothSides(_ => b.Patch(Palette.Cream, 0, .1f, -.004f, .15f, .09f));
            for (int i = 0; i < 2; i++) b.Patch(Palette.Black, i * .02f, .125f + i * .028f, -.014f, .1f - i * .04f, .012f);
        }

        Ring Around(int row) => new(y + rows[row].Up * high, .214f * rows[row].Share, .355f * rows[row].Share, x, 0, 2 + rows[row].Share * 1.6f);
    }

    /// <summary>
    /// The fringe has the same figures as the thread in RugStack, so that the rugs there match the
    /// carpets here.
    /// </summary>
    static readonly Paint linen = Woven(0xC8AC80), indigo = Woven(0x34506C), fringe = new(0xE8DCC0, .05f, Grain.Cloth, .4f);

    /// Folded rugs, and the best ones rolled up on top of them.
    public override void Supplies(MeshBuilder b) => RugStack.Build(b, [(Wood, OtherCloth), (linen, Cloth), (OtherCloth, Dado), (Cloth, OtherCloth), (linen, Wood)],
        [(OtherCloth, Wood), (Dado, linen), (linen, Cloth)]);

    /// <summary>
    /// Masked as in Spice, so callers may count on past 3. Overhead asks for 0, 3 and 0, which
    /// makes its three lengths linen, saffron and linen.
    /// </summary>
    Paint Weave(int kind) => (kind & 3) switch { 0 => linen, 1 => OtherCloth, 2 => Dado,
        _ => saffron with { Gloss = .05f, Grain = Grain.Cloth } };

    /// A rack of rolled carpets, with one hung out over each end.
    public override void Stock(MeshBuilder b)
    {
        const int shelves = 3;
        // The step leaves room for the topmost board: the four lie at 0, .773, 1.547 and 2.32, and
        // the last, .08 thick, ends at the full height.
        const float width = 2.4f, height = 2.4f, depth = 1.2f, step = (height - .08f) / shelves;
        b.Slab(Palette.WoodDark.Tint(.5f), 0, 0, 0, width - .04f, height - .04f, depth * .7f);                                  // back
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * (width / 2 - .06f), 0, 0, .1f, height, depth);
        for (int i = 0; i <= shelves; i++) b.Slab(Palette.Wood, 0, i * step, 0, width - .1f, .08f, depth - .04f);
        b.BothSides(side =>
        {
            // Two rolls to a shelf: i / 2, cut to a whole number, is the shelf, and i % 2 tells
            // the lower from the upper. The lower one rests on its board, with its axis at .08 +
            // .172. The upper one has its axis at .58 and ends at .742, clear of the next board at
            // .773.
            for (int i = 0; i < shelves * 2; i++)
            {
                float radius = .172f - i % 2 * .01f;
                using (b.Place(0, i / 2 * step + (i % 2 == 0 ? .08f + radius : .58f), radius + .05f + i % 2 * .03f - depth / 2))
                    Roll(b, i + side + 1, width - .2f, radius);
            }
        });
        foreach (int side in LeftAndRight)
            using (b.Place(side * (width / 2 - .01f), 0, 0, side * -90)) Rug(b, .9f, 1.6f, .62f, side + 1);
    }

    // A carpet rolled up along x, of which one sees what lies outside: the border at each end, two cords, and where its last turn ends.
    void Roll(MeshBuilder b, int kind, float length, float radius)
    {
        // Radians up and down from the front, about 100 degrees each way. The roll is open behind,
        // where in Stock it is sunk into the back of the rack.
        const float arc = 1.75f;
        int steps = b.Coarse ? 4 : 8;
        float half = length / 2;
        // For the kinds 0 to 7 border and field come from different entries of Weave: 0 and 4 give
        // linen with OtherCloth, 1 and 5 linen with saffron, 2 and 6 Dado with linen, 3 and 7
        // saffron with linen.
        Paint field = Weave(kind is 1 or 5 ? 0 : kind), border = Weave(kind % 4 == 0 ? 1 : kind is 1 or 5 ? 3 : 0), pale = fringe.Tint(.85f);
        (float From, Paint Paint)[] bands = b.Coarse ? [(half, border), (half - .3f, field)]
            : [(half, border), (half - .2f, pale), (half - .25f, border.Tint(.75f)), (half - .34f, field)];
        // The bands are listed from the end inwards, and each runs to where the next begins. The
        // last runs to 0, where the two halves meet. With a length of 2.2 the border covers 1.1 to
        // .9 and the field .76 to 0.
        for (int i = 0; i < bands.Length; i++)
        {
            float inner = i + 1 < bands.Length ? bands[i + 1].From : 0;
            foreach (int end in LeftAndRight) Band(end * bands[i].From, end * inner, -arc, arc, 0, bands[i].Paint);
        }
        if (b.Coarse) return;
        // A dark strip with a light one along its upper side, a little below the middle of the
        // front, makes the edge of the last turn. The light one stands out .008 against .004, so
        // that it looks like the thickness of the cloth.
        Band(-half, half, -.5f, -.38f, .004f, field.Tint(.32f));
        Band(-half, half, -.38f, -.32f, .008f, field.Tint(1.3f));
        foreach (int end in LeftAndRight)
        {
            b.Paint = pale;
            for (int i = 0; i < steps; i++)                 // teeth around the field
            {
                // The teeth take the same steps as Band, so each has its foot on one flat piece of
                // the field. Its tip points .11 inwards.
                float low = float.Lerp(-arc, arc, i / (float)steps), high = float.Lerp(-arc, arc, (i + 1f) / steps);
                b.Triangle(On(end * (half - .34f), low, .005f), On(end * (half - .34f), high, .005f), On(end * (half - .45f), (low + high) / 2, .005f));
            }
            Band(end * half * .42f - .014f, end * half * .42f + .014f, -arc, arc, .012f, Palette.WoodDark.Tint(.8f));
        }

        void Band(float from, float to, float low, float high, float above, Paint paint)
        {
            b.Paint = paint;
            // A band over the whole arc, 3.5 radians, is cut into steps; a strip of 1 radian or
            // less is flat enough as a single piece.
            int pieces = high - low > 1 ? steps : 1;
            for (int i = 0; i < pieces; i++)
            {
                float p = float.Lerp(low, high, i / (float)pieces), q = float.Lerp(low, high, (i + 1f) / pieces);
                b.Quad(On(from, p, above), On(to, p, above), On(to, q, above), On(from, q, above));
            }
        }

        // By an angle from the front up.
        int On(float x, float angle, float above)
        {
            // Angle 0 points to -z and pi / 2 straight up.
            var (sin, cos) = MathF.SinCos(angle);
            return b.Add(new(x, sin * (radius + above), -cos * (radius + above)), new(0, sin, -cos), new(x, angle * radius));
        }
    }

    /// The best carpets, hung on a frame.
    public override void Pile(MeshBuilder b)
    {
        const float width = 2.4f, height = 2.4f, depth = 1.2f;
        b.Slab(Dado.Tint(.6f), 0, 0, 0, width - .3f, height - .14f, depth - .16f);
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Slab(Palette.WoodDark, x * (width / 2 - .06f), 0, z * (depth / 2 - .06f), .12f, height, .12f);
        b.BothSides(side =>
        {
            b.Slab(Palette.Wood, 0, height - .13f, .06f - depth / 2, width - .24f, .1f, .12f);                              // pole
            // The carpets are placed at z = -.52, the face of the block behind them, which is 1.04
            // deep; On then puts the cloth at least .012 before it. Both carpets end at y + length
            // = 2.26, just under the pole, which starts at 2.27.
            using (b.Place(-.54f, 0, .08f - depth / 2)) Rug(b, 1.05f, 1.88f, .38f, 0);
            using (b.Place(.54f, 0, .08f - depth / 2)) Striped(b, 1.03f, 1.86f, .4f, side + 1);
        });
        foreach (int side in LeftAndRight)
            using (b.Place(side * (width / 2 - .1f), 0, 0, side * -90)) Rug(b, .92f, 1.86f, .4f, side > 0 ? 1 : 3);
    }

    // How far each fold of a hanging carpet stands out, from one edge to the other.
    static readonly (float Across, float Out)[] folds =
        [(-.5f, .2f), (-.42f, 1), (-.3f, .25f), (-.18f, .8f), (0, .1f), (.18f, .9f), (.3f, .2f), (.42f, 1), (.5f, .3f)],
        softFolds = [.. Enumerable.Range(0, 17).Select(i => (i / 16f - .5f, .5f + .3f * MathF.Sin(i * .86f + .6f) + .2f * MathF.Sin(i * .37f + 2)))];

    // It faces -z, and its lower edge lies at the given height: two borders around a field with figures.
    void Rug(MeshBuilder b, float width, float length, float y, int weaver)
    {
        // Both are shares of the length and serve the borders above and below. Those at the sides
        // follow the fold table.
        const float border = .055f, band = .115f;
        // Whatever is not 0, 1 or 2 gets the last set. Figure also reads the weaver: odd ones have
        // a large figure in the middle.
        var (edge, pale, field, figures) = weaver switch
        {
            0 => (Dado, OtherCloth, linen, saffron),
            1 => (indigo, linen, Cloth, OtherCloth),
            2 => (Cloth, saffron with { Gloss = .05f, Grain = Grain.Cloth }, indigo, OtherCloth),
            _ => (Wood with { Grain = Grain.Cloth, Gloss = .05f }, OtherCloth, saffron with { Gloss = .05f, Grain = Grain.Cloth }, Cloth),
        };
        if (b.Coarse)
        {
            // The patches come forward in steps of .012, and the figures lie before them at -.066
            // and their hearts at -.076, so that nothing is covered by what it should lie on.
            b.Patch(edge, 0, y, -.03f, width, length);
            b.Patch(pale, 0, y + .1f, -.042f, width - .2f, length - .2f);
            b.Patch(field, 0, y + .2f, -.054f, width - .4f, length - .4f);
            for (int i = -1; i <= 1; i++)
            {
                Figure(i, 1, figures, 0);
                if (!b.Distant) Figure(i, .5f, field, .01f);
            }
            return;
        }
        for (int column = 1; column < folds.Length; column++)
        {
            // The side borders are whole columns. From the edge to the middle the values are .46,
            // .36, .24 and .09: the outermost column is all edge, the next is pale, and the four
            // inside carry the field. Moving an entry of the table can therefore turn one into
            // another.
            float middle = MathF.Abs(folds[column - 1].Across + folds[column].Across) / 2;
            if (middle > .42f)
            {
                Hung(b, folds, column, width, length, y, 0, 1, edge);
                continue;
            }
            Hung(b, folds, column, width, length, y, 0, border, edge);
            Hung(b, folds, column, width, length, y, 1 - border, 1, edge);
            if (middle > .3f) Hung(b, folds, column, width, length, y, border, 1 - border, pale);
            else
            {
                Hung(b, folds, column, width, length, y, border, band, pale);
                Hung(b, folds, column, width, length, y, band, 1 - band, field);
                Hung(b, folds, column, width, length, y, 1 - band, 1 - border, pale);
            }
        }
        for (int i = -1; i <= 1; i++)
        {
            // The hearts lie .005 before the figures, which lie .007 before the cloth.
            Figure(i, 1, figures, .007f);
            Figure(i, .5f, field, .012f);
        }
        foreach (int side in LeftAndRight) Teeth(side);
        Hems(b, folds, width, length, y, edge);

        // Along the field: they stand on its edge and point outwards, into the pale border.
        void Teeth(int side)
        {
            const int count = 13;
            // Entries 2 and 6 are the sides of the field, at -.3 and .3, and 1 and 7 the outer
            // side of the pale border. A tip lies .6 of the way between them, at .372, and takes
            // its Out by the same share, so that it stays on the slanting cloth. The indices hold
            // only for this table.
            var (foot, next) = side < 0 ? (folds[2], folds[1]) : (folds[6], folds[7]);
            const float reach = .6f;
            float step = length * (1 - 2 * band) / count, low = y + length * band;
            Vector3 above = new(0, 0, -.006f);
            b.Paint = Cloth.Tint(.9f);
            for (int i = 0; i < count; i++)
                b.Triangle(Corner(On(width, foot.Across, low + i * step, foot.Out)), Corner(On(width, foot.Across, low + (i + 1) * step, foot.Out)),
                    Corner(On(width, float.Lerp(foot.Across, next.Across, reach), low + (i + .5f) * step, float.Lerp(foot.Out, next.Out, reach))));

            int Corner(Vector3 at) => b.Add(at + above, Vector3.Normalize(new(side * -.5f, 0, -1)), new(at.X, at.Y));
        }

        // A diamond, bent along the fold in its middle.
        void Figure(int number, float share, Paint paint, float above)
        {
            bool hasHeart = weaver % 2 == 1;         // one great figure between two small ones
            if (hasHeart && number != 0) share *= .6f;
            // On a carpet 1.88 long, an odd weaver gets one figure that reaches .376 up and down,
            // and two of .113 at .564 from it. An even one gets three of .188 at a distance of
            // .451.
            float middle = y + length / 2 + number * length * (hasHeart ? .3f : .24f), high = length * (hasHeart && number == 0 ? .2f : .1f) * share;
            if (b.Coarse)
            {
                b.Decal(paint, -.066f - above, [new(-width * .18f * share, middle), new(0, middle - high),
                    new(width * .18f * share, middle), new(0, middle + high)]);
                return;
            }
            foreach (int side in LeftAndRight)
            {
                // Entries 3 and 5 lie at .18, just where a figure with a share of 1 ends, so the
                // share also blends Out, and each half lies on its own side of the middle fold. A
                // share above 1 would leave the cloth.
                float tip = side * .18f * share, fold = float.Lerp(folds[4].Out, folds[side < 0 ? 3 : 5].Out, share);
                b.Paint = paint.Tint(side < 0 ? 1.08f : .9f) with { Gloss = .05f, Grain = Grain.Cloth, Rough = .3f };
                int first = b.Add(Out(0, middle + high, folds[4].Out), new(side * .3f, 0, -1), new(0, high));
                b.Add(Out(tip, middle, fold), new(side * .3f, 0, -1), new(tip, 0));
                b.Add(Out(0, middle - high, folds[4].Out), new(side * .3f, 0, -1), new(0, -high));
                b.Triangle(first, first + 1, first + 2);
            }

            Vector3 Out(float across, float up, float fold) => On(width, across, up, fold) - new Vector3(0, 0, above);
        }
    }

    // Woven in few broad stripes, with a large star of the weaver's in the middle one. Hands and the sun have taken the colour from its edges.
    void Striped(MeshBuilder b, float width, float length, float y, int number)
    {
        // Marks along the length, from the lower edge up. Between them lie broad pieces, the odd
        // ones, and narrow ones, the even.
        ReadOnlySpan<float> stripes = [0, .13f, .16f, .3f, .33f, .67f, .7f, .84f, .87f, 1];
        for (int i = 1; i < stripes.Length; i++)
        {
            // i / 2 is cut to a whole number, so the five broad stripes ask Weave for 0, 3, 6, 9
            // and 12, plus the number. With 0 that is linen, saffron, Dado, OtherCloth and linen
            // again: neighbours differ.
            Paint paint = i % 2 == 0 ? OtherCloth.Tint(1.05f) : Weave(i / 2 * 3 + number) with { Rough = .3f };
            if (b.Coarse) b.Patch(paint, 0, y + stripes[i - 1] * length, -.03f, width, (stripes[i] - stripes[i - 1]) * length);
            else for (int column = 1; column < softFolds.Length; column++)
                Hung(b, softFolds, column, width, length, y, stripes[i - 1], stripes[i], column is 1 or 16 ? paint.Towards(fringe, .42f) : paint);
        }
        if (b.Coarse)
        {
            float middle = y + length / 2;
            // Dividing by the size brings the smaller one forward: -.049 against -.042 for the
            // larger.
            foreach (var (size, paint) in (ReadOnlySpan<(float, Paint)>)[(1, Cloth), (.62f, saffron)])
                if (!b.Distant) b.Decal(paint, -.03f - .012f / size, [new(-width * .46f * size, middle),
                    new(0, middle - length * .155f * size),
                    new(width * .46f * size, middle), new(0, middle + length * .155f * size)]);
            return;
        }
        // Each smaller lozenge lies .005 further forward. The largest reaches .155 of the length
        // up and down, and so stays within the middle stripe, which has .17 each way.
        foreach (var (size, paint, above) in (ReadOnlySpan<(float, Paint, float)>)[(1, Cloth, .006f), (.74f, OtherCloth, .011f), (.56f, saffron, .016f), (.24f, Dado, .021f)])
            Lozenge(size * .46f, size * length * .155f, paint with { Gloss = .05f, Grain = Grain.Cloth, Rough = .3f }, above);
        Hems(b, softFolds, width, length, y, Dado);

        // From fold to fold, so that it lies on the cloth.
        void Lozenge(float half, float high, Paint paint, float above)
        {
            for (int column = 1; column < softFolds.Length; column++)
            {
                // Only a column with both sides beyond the tip is skipped. One that the tip cuts
                // keeps its outer corners at height 0, so the tip runs on to the next entry: with
                // a half of .11 it ends at .125. The points above and below stay sharp because the
                // table has an entry at 0.
                if (MathF.Abs(softFolds[column - 1].Across) > half && MathF.Abs(softFolds[column].Across) > half) continue;
                int first = b.Vertices.Count;
                foreach (var (across, fold) in (ReadOnlySpan<(float, float)>)[softFolds[column - 1], softFolds[column]])
                {
                    float up = high * MathF.Max(0, 1 - MathF.Abs(across) / half);
                    b.Paint = paint.Tint(Shade(fold));
                    foreach (int end in LeftAndRight)
                        b.Add(On(width, across, y + length / 2 + end * up, fold) - new Vector3(0, 0, above), -Vector3.UnitZ, new(across * width, end * up));
                }
                b.Quad(first, first + 2, first + 3, first + 1);
            }
        }
    }

    const float Deep = .066f;       // folds

    /// <summary>
    /// Light comes from the depth alone: .82 for an Out of 0, and 1.09 for 1.
    /// </summary>
    static float Shade(float fold) => .82f + .27f * fold;

    /// <summary>
    /// An Out of 0 lies at -.012 and one of 1 at -.078. Both tables keep within 0 and 1, so the
    /// cloth stays in front of what it hangs on at z = 0.
    /// </summary>
    static Vector3 On(float width, float across, float up, float fold) => new(across * width, up, -.012f - Deep * fold);

    // A piece of hanging cloth between two folds. What lies back is in shade.
    static void Hung(MeshBuilder b, (float Across, float Out)[] folds, int column, float width, float length, float y, float from, float to, Paint paint)
    {
        // The column counts from 1, as the piece lies between the entries column - 1 and column.
        // Its vertices come as left low, left high, right low, right high, so the quad takes 0, 2,
        // 3, 1 to go round.
        int first = b.Vertices.Count;
        for (int i = column - 1; i <= column; i++)
        {
            var (across, fold) = folds[i];
            // The slope at an entry is taken from its neighbours on both sides, or from one side
            // at the ends of the table. Two pieces that meet there thus get the same normal, and
            // the light runs on over the seam though they share no vertices.
            int before = Math.Max(i - 1, 0), after = Math.Min(i + 1, folds.Length - 1);
            float slope = (folds[after].Out - folds[before].Out) * Deep / ((folds[after].Across - folds[before].Across) * width);
            b.Paint = paint.Tint(Shade(fold));
            foreach (float up in (ReadOnlySpan<float>)[from, to])
                b.Add(On(width, across, y + up * length, fold), Vector3.Normalize(new(-slope, 0, -1)), new(across * width, up * length));
        }
        b.Quad(first, first + 2, first + 3, first + 1);
    }

    // How thick it is shows at its sides; below hang its tassels.
    static void Hems(MeshBuilder b, (float Across, float Out)[] folds, float width, float length, float y, Paint cloth)
    {
        const int tassels = 30;
        b.Paint = cloth.Tint(.62f);
        foreach (var (across, fold) in (ReadOnlySpan<(float, float)>)[folds[0], folds[^1]])
        {
            // The strip goes back .04 from the edge of the cloth. Its normal is made of across,
            // -.5 on one side and .5 on the other, so it points outwards at both.
            Vector3 low = On(width, across, y, fold), high = low with { Y = y + length }, back = new(0, 0, .04f);
            b.Flat(new(across, 0, 0), low, high, high + back, low + back);
        }
        // The fold is not set back for each tassel, because across only grows: one walk through
        // the table serves them all. The table has to be in rising order and reach at least to the
        // last tassel at .483, or the search would run off its end.
        for (int i = 0, fold = 1; i < tassels; i++)
        {
            float across = (i + .5f) / tassels - .5f, half = .42f / tassels;
            while (folds[fold].Across < across) fold++;
            var (left, right) = (folds[fold - 1], folds[fold]);
            float lift = float.Lerp(left.Out, right.Out, (across - left.Across) / (right.Across - left.Across));
            b.Paint = fringe.Tint(.86f + i * 5 % 3 * .1f);
            // The whole tassel takes the depth of the cloth at its middle. It starts .01 above the
            // edge, so that no gap opens, and its lengths below the edge run .075, .091, .083 in
            // turn.
            b.Triangle(Corner(across - half, y + .01f), Corner(across + half, y + .01f), Corner(across + half * .4f, y - .075f - i * 5 % 3 * .008f));

            int Corner(float x, float up) => b.Add(On(width, x, up, lift), -Vector3.UnitZ, new(x * width, up));
        }
    }

    /// A slender tower with a golden onion.
    public override void Landmark(MeshBuilder b)
    {
        // The parts are stacked by sums of these: five courses of .7 from .2 to 3.7, a slab to
        // 3.92, the posts from 3.9 to 5.2, a second slab to 5.4, and there the onion begins. A new
        // height for shaft or bell moves all that lies above.
        const float half = .66f, shaft = 3.5f, bell = 1.3f;
        b.Chunk(Wall.Tint(1.1f), 0, -.05f, 0, 2.5f, .3f, 2.5f);
        // courses
        for (int i = 0; i < 5; i++) b.Upright(i % 2 == 0 ? Wall : Dado.Tint(1.15f), 0, .2f + i * shaft / 5, 0, half * 2, shaft / 5, half * 2);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Arch(Wall.Tint(1.15f), 0, 1.1f, -half - .02f, .8f, 1.7f);
                CampHouses.Opening(b, this, Wall.Tint(.74f), 0, 1.1f, -half - .04f, .6f, 1.56f, turn / 90);
                // One post at one corner in each turn makes the four.
                b.Upright(Wall, half - .1f, shaft + .4f, .1f - half, .26f, bell, .26f);                         // posts of the bell room
            }
        b.Chunk(Wall.Tint(1.12f), 0, shaft + .2f, 0, 1.86f, .22f, 1.86f);
        b.Chunk(Wall.Tint(1.12f), 0, shaft + .4f + bell, 0, 1.8f, .2f, 1.8f);
        b.Paint = saffron with { Gloss = .7f };
        using (b.Place(0, shaft + .6f + bell, 0))
            b.Loft([new(0, .66f, .66f), new(.4f, .84f, .84f), new(.85f, .7f, .7f), new(1.3f, .28f, .28f), new(1.9f, .03f, .03f),
                new(2.4f, .02f, .02f)], 10, 0, false, false);
    }

    /// Loaded in a hurry, 3.4 m long; a wheel broke, and the trader left it there.
    public static void Cart(MeshBuilder b)
    {
        const float wheel = .55f;
        // Only what is drawn inside this placement leans by 7 degrees. The wheels and the prop
        // further down are placed from the level ground.
        using (b.Place(0, .1f, 0, 0, 0, 7))
        {
            b.Slab(Palette.Wood, 0, .52f, 0, 2.6f, .14f, 1.3f);                                                         // bed
            b.BothSides(side =>
            {
                for (int i = 0; i < 2; i++) b.Slab(Palette.Wood.Tint(.85f + i * .2f), 0, .68f + i * .2f, -.62f, 2.6f, .17f, .06f);     // boards
                // On one side the shaft reaches .6 beyond the bed; on the other it stops after
                // .09, a stump.
                b.Strut(new(side * 1.3f, .58f, .45f * side), new(side > 0 ? 1.9f : -1.3f, .5f, .4f * side), .05f);      // shaft
            });
            for (int i = 0; i < 5; i++)
            {
                b.Paint = i % 2 == 0 ? sacking.Tint(.9f + i * .05f) : Woven(i == 1 ? 0x8A4A70u : 0xE4CC98u);
                b.Ball(-.95f + i * .48f, .98f + i % 2 * .1f, (i % 2 - .5f) * .36f, .34f, .36f, .44f, b.Coarse ? 11 : 7,      // bundles
                    b.Coarse ? 2 : 2.6f);
            }
        }
        using (b.Place(-.2f, wheel, -.72f)) CampStores.Wheel(b, wheel);
        using (b.Place(-.9f, .1f, 1, 30, 82)) CampStores.Wheel(b, wheel);                                               // the other one
        b.Slab(Palette.WoodDark, 1.15f, 0, .3f, .16f, .56f, .16f);                                                      // prop
    }

    /// Cloth against the sun, in three lengths.
    public override void Overhead(MeshBuilder b, float reach, Func<float, float> height) => Shade(b, reach, height, 3, i => Weave(i % 2 * 3));

    public override void HighHouse(MeshBuilder b, Paint wall, Vector3 size) => CampHouses.WindShaft(b, this, wall, size);

    public override void Giant(MeshBuilder b) => CampGiants.MarketHall(b, this);

    /// Rugs, spread out for customers, and beside them a sack that was dropped in the flight.
    public override void Yard(MeshBuilder b)
    {
        CampCarpets.Spreads(b, this, 3, 2);
        CampGround.Road(b, new(1.4f, 22.2f), new(8.3f, 22.4f), new(14.2f, 19.4f), new(18.4f, 13.6f));
        // Sack and heap share this placement and one spice, so the heap stays before the mouth, to
        // -z, wherever the pair is moved.
        using (b.Place(4.6f, 0, 17.4f, 50))
        {
            DroppedSack(b, Spice(0), 0);
            using (b.Place(.08f, 0, -.92f)) Spilt(b, Spice(0), .72f, 0);
        }
    }

    // It lies on its side, round with what is left in it. The cord at its neck has come loose, and its mouth, to -z, is full of spice.
    static void DroppedSack(MeshBuilder b, Paint spice, int number)
    {
        // After this quarter turn the sack's own y runs along the ground to its mouth and its own
        // z points up. The shapes below reckon in these, so a low z is the side it lies on.
        using var _ = b.Place(0, .19f, .2f, 0, -90, scale: 1.2f);
        Paint cloth = sacking.Towards(Palette.Wood, .35f).Tint(1.05f + number * .08f) with { Grain = Grain.Worn, Rough = .62f };
        Paint inside = cloth.Tint(.4f), stripe = spice.Tint(.78f) with { Grain = Grain.Worn, Rough = .62f },
            cord = Palette.WoodDark.Tint(.8f) with { Grain = Grain.Worn };
        int sides = b.Coarse ? 10 : 18;
        // Each entry is a place along the axis, a radius and a paint. Two entries that differ only
        // in paint make a sharp edge of colour where one would blend.
        b.Vessel(sides, [(-.56f, .3f, cloth.Tint(1.1f)), (-.52f, .305f, cloth.Tint(1.1f)), (-.52f, .305f, cloth.Tint(.55f)), (-.49f, .31f, cloth.Tint(.9f)),
            (-.36f, .34f, cloth), (-.2f, .35f, cloth), (-.2f, .35f, stripe), (-.08f, .355f, stripe), (-.08f, .355f, cloth), (-.04f, .35f, cloth),
            (-.04f, .35f, stripe), (0, .345f, stripe), (0, .345f, cloth), (.12f, .29f, cloth.Tint(.95f)), (.2f, .2f, cloth.Tint(.5f))], Settled, tone: Gathered);
        b.Vessel(b.Coarse ? 8 : 14, [(.185f, .19f, cord.Tint(.6f)), (.2f, .235f, cord), (.24f, .235f, cord.Tint(1.3f)), (.255f, .19f, cord.Tint(.6f))], Settled);
        // The profile runs out to the lip at .385, turns back inside to .35 and ends in the spice,
        // which rises to .39 in the middle, a hair beyond the lip.
        b.Vessel(sides, [(.23f, .19f, cloth.Tint(.6f)), (.31f, .25f, cloth.Tint(1.02f)), (.38f, .285f, cloth.Tint(1.2f)), (.385f, .265f, cloth.Tint(1.1f)),
            (.35f, .24f, inside), (.35f, .24f, spice.Tint(.7f)), (.39f, 0, spice)], Frilled, tone: Gathered);
        if (b.Coarse) return;
        b.Paint = cord;
        b.Hose([new(.2f, .22f, .02f), new(.34f, .25f, -.13f), new(.44f, .12f, -.18f), new(.5f, .2f, -.18f)], .016f, 5, 3);

        // Sewn flat at its foot. It is heavy: below it lies flat, and bulges.
        static Vector3 Settled(Vector3 at)
        {
            // The value is nearly 0 up to y = -.52 and 1 from -.395 on. Towards the foot it
            // presses the sack to a seam and lowers it by up to .15, to the ground. Where the sack
            // is full, Max cuts off what is below -.17 and gives it a flat underside.
            float full = MathF.Sqrt(Math.Clamp((at.Y + .52f) * 8, .004f, 1));
            return new(at.X * 1.14f, at.Y, MathF.Max(-.17f, at.Z * full * (at.Z < 0 ? .7f : .86f)) - .15f * (1 - full));
        }

        Vector3 Frilled(Vector3 at)
        {
            // The frill begins at y = .25 and is full at about .39, so the mouth still meets the
            // neck at .23. On the axis Atan2(0, 0) is 0, so the middle of the spice stays put.
            // Settled comes last and flattens the frill with the rest.
            float wave = Math.Clamp((at.Y - .25f) * 7, 0, 1) * MathF.Sin(MathF.Atan2(at.X, at.Z) * 7);
            return Settled(at with { X = at.X * (1 + .07f * wave), Z = at.Z * (1 + .07f * wave), Y = at.Y + .02f * wave });
        }

        static float Gathered(Vector3 at) => 1 + .3f * Math.Clamp(1 - MathF.Abs(at.Y - .22f) * 5, 0, 1) * MathF.Sin(MathF.Atan2(at.X, at.Z) * 9);
    }

    // What has run out on the sand: a heap that fans out and thins to single grains, so that its foot is the sand around it.
    static void Spilt(MeshBuilder b, Paint spice, float radius, int number, float steep = .66f)
    {
        int sides = b.Coarse ? 10 : 22;
        // The number fixes the seed, so a heap comes out the same each time; it also turns the
        // lobes of its outline.
        var chance = new Random(number * 5 + 1);
        spice = spice with { Grain = Grain.Plaster, Rough = .5f };
        int first = b.Vertices.Count;
        // From the outside in. Up is a share of the height, radius * steep, and Sand says how much
        // of the ground's colour is mixed in. The outermost ring is all sand and lies slightly
        // below the ground, so that no edge shows. The last has a share of 0: its points fall
        // together at the tip.
        ReadOnlySpan<(float Share, float Up, float Sand, float Light)> rings = b.Coarse
            ? [(1.3f, -.02f, 1, 1), (.6f, .42f, 0, .95f), (0, 1, 0, 1.3f)]
            : [(1.6f, -.015f, 1, 1), (1.32f, .025f, .78f, .95f), (1.06f, .09f, .25f, .84f), (.8f, .23f, 0, .84f), (.54f, .48f, 0, .96f), (.3f, .78f, 0, 1.12f),
                (.12f, .96f, 0, 1.24f), (0, 1, 0, 1.3f)];
        foreach (var (share, up, sand, light) in rings)
            for (int i = 0; i < sides; i++)
            {
                float turn = i * MathF.Tau / sides, lean = steep * Math.Clamp(1.7f - share, .1f, 1);
                // The sines take whole multiples of the turn, so the outline closes. The lobes
                // grow with the share, to at most .13 at a share of 1, and vanish at the tip.
                float reach = 1 + share * (.09f * MathF.Sin(turn * 2 + number) + .04f * MathF.Sin(turn * 5 + number * 2));
                var way = Symmetry.Around(i, sides);
                // The colour of the ground depends on the place in the world, so the point is also
                // taken through the current placement. The vertex itself is added as it is.
                Vector3 at = new(way.X * radius * reach * share, up * radius * steep, way.Y * radius * reach * share), there = Vector3.Transform(at, b.At);
                b.Paint = spice.Tint(light * (1 + chance.Within(.07f)));
                if (sand > 0) b.Paint = b.Paint.Towards(CampGround.Lying(CampGround.Golden, new(there.X, there.Z)), sand);
                b.Add(at, Vector3.Normalize(new(way.X * lean, .5f + (1 - share) * .5f, way.Y * lean)), way * radius * share);
            }
        // The rings lie one after the other with as many vertices as there are sides, so the same
        // point of the next ring is that many further on. The remainder joins the last side to the
        // first.
        for (int ring = 1; ring < rings.Length; ring++)
            for (int i = 0; i < sides; i++)
            {
                int low = first + (ring - 1) * sides, next = (i + 1) % sides;
                b.Quad(low + i, low + next, low + sides + next, low + sides + i);
            }
        if (b.Coarse) return;
        for (int i = 0; i < 26; i++)
        {
            float away = chance.NextSingle();
            // Squaring crowds the grains near the heap: .5 puts one at 1.2 radii, and none gets as
            // far as 1.8.
            var way = Symmetry.Around(chance.NextSingle() * 12, 12) * (radius * (1 + away * away * .8f));
            using (b.Place(way.X, Decals.Coat, way.Y, chance.Next(360), 90, scale: chance.Between(.35f, .9f)))
                b.Decal(spice.Tint(chance.Between(.8f, 1.1f)), 0, [new(-.02f, 0), new(0, .022f), new(.02f, .004f), new(.004f, -.018f)]);
        }
    }

    /// A star of eight seeds.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        // The side corners of a seed lie about 20 degrees off its axis (.1 against .28), less than
        // half of the 45 between two seeds, so the eight stand apart.
        for (int i = 0; i < 8; i++)
            using (b.Place(0, 0, i * -.0005f, 0, 0, i * 45)) b.Decal(paint, 0, [new(0, .08f), new(-.1f, .28f), new(0, .5f), new(.1f, .28f)]);
    }
}
