/*
 * Draws two roof-top towers, a four-sided shaft and a round pigeon tower, with y = 0 where they
 * stand. The given size goes only to `Parapet`; the towers themselves have fixed measures. Details
 * are placed by two nested `Place` scopes, the outer turning about the axis and the inner moving
 * out to the surface, so that each is drawn as if it faced -z. `Bar` and `Ball` use the colour
 * last put in `b.Paint`, which must be set before them. `Coarse` and `Distant` drop small details.
 */
using System;
using System.Numerics;

namespace Art;

/// The two kinds of tall house, one a street: they rise out of the roof of a small one, above all heads.
static partial class CampHouses
{
    /// It catches the wind above the roofs and leads it down into the house: a slender shaft with slots on all sides, and its beams stick out.
    public static void WindShaft(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        const float wide = 1.56f, deep = 1.06f, shaft = 1.9f, head = 1.75f, cornice = .16f;
        Paint low = wall.Tint(1.02f), high = wall.Tint(.8f), dark = hollow.Tint(.8f);
        Parapet(b, wall, size);
        foreach (int turn in AllRound)
        {
            // A face is as broad as one side and lies half the other side from the axis: at turn
            // 0, 1.56 broad and .53 out.
            float across = turn % 180 == 0 ? wide : deep, away = (turn % 180 == 0 ? deep : wide) / 2;
            using var _ = b.Place(0, 0, 0, turn);
            using var __ = b.Place(0, 0, -away);
            Vector3 left = new(-across / 2, 0, 0), right = new(across / 2, 0, 0);
            b.Blend(-Vector3.UnitZ, (left, low), (right, low), (right with { Y = shaft }, high), (left with { Y = shaft }, high));
            b.Patch(dark, 0, shaft, .1f, across - .1f, head);
            int slots = turn % 180 == 0 ? 4 : 3;
            for (int i = 0; i <= slots; i++)                                                            // piers between the slots
            {
                // Centres span `across - .15f`, so the end piers finish flush with the corners: on
                // the broad face they stand at ±.705 and reach ±.78.
                float x = (i / (float)slots - .5f) * (across - .15f);
                b.Patch(wall.Tint(1.08f), x, shaft, 0, .15f, head);
                if (b.Coarse) continue;
                // Cheeks close the .1 between a pier's front and the dark back; an end pier gets
                // none towards the corner, where there is no slot.
                foreach (int side in LeftAndRight)
                    if (i + side >= 0 && i + side <= slots)
                        using (b.Place(x + side * .075f, shaft, .05f, side * -90)) b.Patch(wall.Tint(.66f), 0, 0, 0, .1f, head);
            }
            b.Slab(wall.Tint(1.14f), 0, shaft - .08f, .02f, across + .1f, .13f, .16f);
            b.Patch(district.Dado, 0, shaft - .36f, -.012f, across, .2f);
            if (b.Distant) continue;
            for (int i = 0; i < slots + 2; i++)                                                         // a row of tiles below them
                b.Spot(district.OtherCloth with { Grain = Grain.None, Gloss = .3f }, ((i + .5f) / (slots + 2) - .5f) * across, shaft - .26f, -.024f, .065f, 4);
            for (int i = 0; i < slots; i++) b.Arch(district.Dado.Tint(.5f), ((i + .5f) / slots - .5f) * (across - .15f), shaft + .05f, .09f, .2f, .5f);
        }
        foreach (float y in (ReadOnlySpan<float>)[.78f, shaft + head * .52f])
            for (int i = -1; i <= 1; i++) b.Slab(Palette.WoodDark, i * wide * .3f, y, 0, .09f, .09f, deep + .62f);
        using (b.Place(0, shaft + head, 0))
        {
            b.Slab(wall.Tint(1.16f), 0, 0, 0, wide + .2f, cornice, deep + .2f);
            using (b.Place(0, cornice, 0)) district.TurretRoof(b, wall, new(wide * .9f, deep * .9f));
        }
    }

    /// A round tower of mud for pigeons: it widens over the roof, and below its pointed hat it is full of holes.
    public static void Dovecote(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        const float foot = .56f, body = .9f, top = .74f, high = 3.1f;
        Paint mud = wall.Tint(1.04f), band = district.Dado, hat = district.Glaze, dark = hollow.Tint(.7f);
        int sides = b.Distant ? 10 : 18;
        Parapet(b, wall, size);
        // Two rings of equal height and radius but different paint give a band a sharp edge
        // instead of a blend.
        b.Vessel(sides, [(0, foot, mud.Tint(.8f)), (.62f, foot * .98f, mud.Tint(.95f)), (1.02f, body, mud.Tint(.72f)), (1.06f, body + .05f, mud.Tint(1.16f)),
            (1.16f, body + .05f, mud.Tint(1.1f)), (1.17f, body, mud), (1.55f, Wall(1.55f), mud), (1.55f, Wall(1.55f), band), (1.72f, Wall(1.72f), band), (1.72f, Wall(1.72f), mud),
            (high - .24f, Wall(high - .24f), mud.Tint(.96f)),
            (high - .24f, Wall(high - .24f), band), (high - .1f, Wall(high - .1f), band), (high - .1f, Wall(high - .1f), mud.Tint(.7f)),
            (high, top, mud.Tint(.6f))]);
        // The hat starts .1 below the mud's top and is wider than it, so its eaves cover the rim.
        b.Vessel(sides, [(high - .1f, top + .22f, hat.Tint(.5f)), (high - .05f, top + .24f, hat.Tint(1.1f)), (high + .5f, top * .62f, hat), (high + 1.25f, .1f, hat.Tint(1.15f)),
            (high + 1.32f, 0, hat)]);
        b.Paint = Palette.Yellow.Tint(.85f);
        b.Bar(new(0, high + 1.2f, 0), new(0, high + 1.8f, 0), .04f, .012f, 5);
        if (!b.Coarse) b.Ball(0, high + 1.5f, 0, .09f, .09f, .09f, 8);
        const int around = 10;
        for (int row = 0; row < 4; row++)
            for (int i = 0; i < around; i++)
            {
                float y = 1.88f + row * .25f;
                // Odd rows shift by half a step, 18 of 36 degrees, so holes sit between those
                // below.
                using var _ = b.Place(0, y, 0, (i + row % 2 * .5f) * 360f / around);
                // The tilt of 4 roughly follows the wall, which leans in by about 4.7 degrees.
                using var __ = b.Place(0, 0, -Wall(y) - .006f, 0, 4);
                b.Decal(dark, 0, [new(-.075f, 0), new(.075f, 0), new(0, .13f)]);
                if (b.Coarse || (i + row) % 2 > 0) continue;
                b.Slab(Palette.WoodDark, 0, -.045f, -.05f, .03f, .03f, .16f);                          // its perch
                // Together with the test above this leaves one dove a row, at i = 0, 3, 6 and 9.
                if ((i * 3 + row) % 5 == 0) Dove(b, row);
            }

        // Radius at a height, for bands and holes alike; it isn't clamped, so below 1.16 it would
        // exceed `body`.
        static float Wall(float y) => float.Lerp(body, top, (y - 1.16f) / (high - 1.16f));
    }

    /// <summary>
    /// Expects the hole's frame: at .04 up, a body .055 in half-height rests on the perch's top at
    /// -.015. The row number varies its turn and shade.
    /// </summary>
    static void Dove(MeshBuilder b, int number)
    {
        using var _ = b.Place(0, .04f, -.12f, number * 50 - 60);
        b.Paint = Palette.Cream.Tint(number % 2 == 0 ? 1.15f : .7f) with { Grain = Grain.None };
        b.Ball(0, 0, 0, .05f, .055f, .1f, 7);
        b.Ball(0, .065f, -.08f, .032f, .034f, .034f, 6);
        b.Bar(new(0, .01f, .07f), new(0, -.02f, .18f), .032f, .014f, 4);
    }
}
