/*
 * Composes signs from a number: Rank and League turn it into a metal and a set of parts, listed
 * from back to front. Clan emblems are made in layers instead: ClanGround gives a shape, or null
 * outside 1 to 20, and separate methods paint the ground, its rim and the sign. These layers share
 * a 24 x 24 sheet, so they fit over each other when painted at the same scale.
 */
using System;
using System.Collections.Generic;
using static Engine.FlatShapes;

namespace Art;

/// Signs of standing, made by number: ranks, leagues, and the marks that clans put together. Sheet 40 x 40 unless said otherwise.
public static class Insignias
{
    static readonly Finish
        bronze = new(0xF0BE92, 0xB87440, 0x5C3212), silver = new(0xF7FAFC, 0xA9B7C4, 0x566472), gold = new(0xFFF3B8, 0xFFC12E, 0xA86608),
        platinum = new(0xE2FFFA, 0x74D3C6, 0x22706A), diamond = new(0xE4F4FF, 0x6FB9FF, 0x22609E),
        violet = new(0xEBD6FF, 0xA66BF0, 0x55298E),
        red = new(0xFFB8A6, 0xE8432F, 0x7C170C), cloth = new(0x5A7188, 0x2F4355, 0x16212C), white = new(0xFFFFFF, 0xF0F5F8, 0xA6B4C0);

    /// <summary>
    /// The order counts: Rank picks by family and League by step, so moving an entry changes the
    /// metal of both.
    /// </summary>
    static readonly Finish[] metals = [bronze, silver, gold, platinum, diamond, violet, red];

    static FigurePart P(Finish m, float bevel, params float[] xy) => new(m, Poly(xy).Grow(.3f), bevel);

    /// Ranks from 1 on: one to four stripes, then bars, then stars, each in a finer metal than before.
    public static Figure Rank(int number)
    {
        // Four ranks make a family. Rank 7 gives step 6, so count 3 and family 1: three silver
        // bars. Numbers below 1 are drawn as rank 1.
        int step = Math.Max(number, 1) - 1, count = step % 4 + 1, family = step / 4;
        // Families past the last metal stay red and have stars, so from rank 25 on the pictures
        // repeat every four ranks.
        var metal = metals[Math.Min(family, metals.Length - 1)];
        var parts = new List<FigurePart> { new(cloth, Poly(4, 2, 36, 2, 36, 30, 20, 39, 4, 30).Grow(1), 2.2f) };
        // Rows are 6.4 apart and each moves the start up by half of that, so the block stays
        // centred on 19.5: one row starts at 16.3, four at 6.7.
        float top = 19.5f - count * 3.2f;
        for (int i = 0; i < count; i++)
            switch (family)
            {
                case 0 or 3:
                    float y = top + i * 6.4f;
                    parts.Add(P(metal, 1.1f, 8, y + 6, 20, y, 32, y + 6, 32, y + 9.6f, 20, y + 3.6f, 8, y + 9.6f));
                    break;
                case 1 or 4:
                    parts.Add(new(metal, Box(10, top + i * 6.4f + 1, 20, 3.8f, 1), 1.1f));
                    break;
                default:
                    // Stars have places of their own and ignore top. Four stand in a square: i = 3
                    // gives x = 27 and y = 23.
                    var (x, down) = count switch { 1 => (20, 17), 2 => (13 + i * 14, 17), 3 =>
                        (i == 0 ? 20 : 6 + i * 9.4f + (i == 2 ? 0 : -2.4f), i == 0 ? 10f : 22), _ => (13f + i % 2 * 14, 10f + i / 2 * 13) };
                    // A single star has the cloth to itself and is drawn larger.
                    parts.Add(new(metal, Rays(x, down, 5, count == 1 ? 11 : 6.6f, count == 1 ? 5 : 3.1f).Grow(.6f), 1.3f));
                    break;
            }
        // The name keeps the number as given, even where the drawing was limited.
        return new("Rank " + number, 40, 41, [.. parts]);
    }

    /// Leagues 1 to 8: the crest gets wings, a crown and rays on the way up.
    public static Figure League(int number)
    {
        int step = Math.Clamp(number, 1, 8) - 1;
        // metals has seven entries, so the eighth league must not index it; it takes gold, with
        // red rays behind.
        var metal = step == 7 ? gold : metals[step];
        var parts = new List<FigurePart>();
        if (step >= 5) parts.Add(new(step == 7 ? red : metal, Rays(30, 27, 12, 25, 16), 2));
        // Wings begin with league 3, which has two pairs; league 4 has three, and from 5 on there
        // are four.
        if (step >= 2)
            for (int i = Math.Min(step, 4); i >= 1; i--)
            {
                // Counting down paints the lowest feathers first, so the upper ones lie over them.
                // Lower ones are shorter: reach is 21.2 for i = 4 and 27.8 for i = 1.
                float low = 20 + i * 4.4f, reach = 30 - i * 2.2f;
                FlatShape wing = Poly(30, low - 6, 30 - reach, low - 12, 32 - reach, low - 4, 30, low + 3).Grow(.6f);
                parts.Add(new(i % 2 == 0 ? white : metal, wing, 1.5f));
                parts.Add(new(i % 2 == 0 ? white : metal, wing.Mirrored(30), 1.5f));
            }
        // Comes after the wings to hide their roots; the smaller cloth on it leaves a metal rim.
        parts.Add(new(metal, Poly(30, 6, 46, 11, 46, 30, 41, 40, 30, 48, 19, 40, 14, 30, 14, 11).Grow(1.4f), 3.4f));
        parts.Add(new(cloth, Poly(30, 11, 41.6f, 14.6f, 41.6f, 29, 38, 37, 30, 42.6f, 22, 37, 18.4f, 29, 18.4f, 14.6f).Grow(.8f), 1.6f));
        parts.Add(new(metal, Rays(30, 27, 5, 10, 4.6f).Grow(1), 2.2f));
        if (step >= 4) parts.Add(new(gold, Poly(20, 3, 25, 7, 30, 0, 35, 7, 40, 3, 38, 12, 22, 12).Grow(.8f), 1.6f));
        return new("League " + number, 60, 52, [.. parts]);
    }

    /// <summary>
    /// Nearly without hue, so that a tint decides the colour. field starts with a darker colour
    /// than its second, unlike the other two, which helps it look sunk.
    /// </summary>
    static readonly Finish enamel = new(0xFFFFFF, 0xF2F2F2, 0x7C7C7C), field = new(0xC8C8C8, 0xFFFFFF, 0x8E8E8E), raised = new(0xFFFFFF, 0xF2F4F6, 0x8A949E);

    /// The ground of a clan's emblem, to be tinted: a field of fine stripes, sunk into an edge that catches the light.
    public static Artwork PaintClanGround(FlatShape ground, float scale)
    {
        var inside = ground.Grow(-2.6f);
        var stripes = new FlatShape[13];
        // Slanted lines on which x + y is i * 3.6 + 2, from 2 to 45.2, so they reach nearly from
        // corner to corner of the sheet.
        for (int i = 0; i < stripes.Length; i++) stripes[i] = Line(i * 3.6f - 22, 24, i * 3.6f + 2, 0, 1.3f);
        // Each layer is smaller than the last: .5 outside the edge for the dark outline, .3 inside
        // for the enamel, 2.6 for the field. The stripes are faint black, cut to the field less
        // another .5 so that they stay off its bevelled edge.
        return new Artwork(24, 24, scale).Fill(ground.Grow(.5f), Color.Hex(0x1C1C1C)).Solid(ground.Grow(-.3f), enamel, 1.8f)
            .Solid(inside, field, 1.2f).Fill(inside.Grow(-.5f).And(Any(stripes)), Color.Hex(0, .09f));
    }

    /// Its metal rim, in the same place.
    public static Artwork PaintClanRim(FlatShape ground, float scale) =>
        new Artwork(24, 24, scale).Solid(ground.Minus(ground.Grow(-1.7f)), silver, .85f);

    /// The sign on it, to be tinted.
    public static Artwork PaintClanSign(FlatShape sign, float scale) => new Artwork(24, 24, scale).Solid(sign, raised, 1.5f);

    /// The shapes of these grounds, 1 to 20, on the signs' sheet of 24 x 24.
    public static FlatShape? ClanGround(int number) => number switch
    {
        1 => Disc(12, 12, 10.5f),
        2 => Poly(12, 2, 21, 5, 21, 13, 17.6f, 18.6f, 12, 22, 6.4f, 18.6f, 3, 13, 3, 5).Grow(.6f),
        3 => Poly(3, 3, 21, 3, 21, 14, 12, 22, 3, 14).Grow(.6f),
        4 => Box(2.5f, 2.5f, 19, 19, 3),
        5 => Poly(12, 1.6f, 22.4f, 12, 12, 22.4f, 1.6f, 12).Grow(.6f),
        6 => Rays(12, 12, 3, 11, 11),
        7 => Rays(12, 12, 4, 10.8f, 10.8f, MathF.PI / 8),
        8 => Rays(12, 12, 8, 11.4f, 8.8f),
        9 => Rays(12, 12, 12, 11.4f, 9.6f),
        10 => Rays(12, 12.8f, 5, 11, 7.6f).Grow(.6f),
        11 => Poly(6, 2, 22, 2, 22, 17, 17, 22, 2, 22, 2, 6).Grow(.3f),
        12 => Poly(2, 4, 22, 4, 22, 20, 12, 15.6f, 2, 20).Grow(.6f),
        13 => Poly(4, 2, 20, 2, 20, 22, 12, 17, 4, 22).Grow(.6f),
        14 => Poly(12, 2, 22, 20, 2, 20).Grow(1),
        15 => Poly(2, 4, 22, 4, 12, 22).Grow(1),
        16 => Disc(12, 12, 10.8f).Minus(Disc(12, 12, 8.8f)).Or(Disc(12, 12, 7.4f)),
        17 => Box(8, 1.6f, 8, 20.8f, 1).Or(Box(1.6f, 8, 20.8f, 8, 1)),
        18 => Box(2, 5, 20, 14, 7),
        19 => Disc(8.4f, 9, 7).Or(Disc(15.6f, 9, 7)).Or(Poly(2.6f, 12, 21.4f, 12, 12, 22.4f).Grow(.6f)),
        20 => Poly(1.6f, 7, 7, 10, 12, 2.4f, 17, 10, 22.4f, 7, 19.6f, 21, 4.4f, 21).Grow(.6f),
        _ => null,
    };
}
