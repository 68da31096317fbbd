/*
 * Builds a wooden crate from thin flat layers around one dark core, without cutting any holes.
 * EngineCase lays runners and core, then draws the sides in turn as if they faced -z: a smaller z
 * lies further out, and steps of a few millimetres decide what covers what. Airscrew puts its sign
 * on two opposite sides and, tipped over, on the lid. The random source has a fixed seed, so the
 * boards come out the same on every call.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// An aircraft engine's case, which can be shot to pieces.
static partial class RepairStock
{
    static readonly Paint planks = Palette.Wood with { Rgb = 0x3E6484, Rough = .8f }, bound = Palette.SteelDark.Tint(1.15f) with { Gloss = .2f };

    /// 1.1 m each way: painted boards between steel corners, on black runners that keep it off the ground.
    public static void EngineCase(MeshBuilder b)
    {
        // Heights on a side count from its foot at 0: five boards of .94 / 5 = .188 fill it
        // exactly, so another count rescales them.
        const float size = 1.1f, foot = .13f, high = .94f, boards = 5, board = high / boards, half = size / 2, corner = .15f;
        var chance = new Random(4);
        b.Slab(Hollow.Tint(.5f), 0, 0, 0, size - .22f, foot + .01f, size - .14f);                           // dark below it, so that it stands firmly
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark.Tint(.55f), side * .42f, 0, 0, .16f, foot, size - .02f);
        // Its top, .13 + .92 = 1.05, is where the lid's underside begins.
        b.Slab(planks.Tint(.3f), 0, foot, 0, size - .07f, high - .02f, size - .07f);                        // what shows between the boards
        foreach (int turn in AllRound)
            using (b.Place(0, foot, 0, turn))
            {
                for (int i = 0; i < boards; i++)
                {
                    // The second factor runs from .76 at the bottom to 1.08 at the top, so the
                    // sides darken towards the ground.
                    var wood = planks.Tint(chance.Between(.84f, 1.1f) * (.76f + .08f * i));
                    // Drawn even if coarse, where neither is used. Otherwise the next boards would
                    // take other numbers and change their tint with the detail. The bare spot
                    // stays between -.36 and .4, clear of the corners.
                    float y = i * board + .007f, from = chance.Between(-.36f, .1f), length = chance.Between(.1f, .3f);
                    b.Patch(wood, 0, y, -half + .018f, size - .1f, board - .014f);
                    if (!b.Coarse) b.Decal(Palette.Wood.Tint(.85f), -half + .014f, [new(from, y + board - .014f), new(from + length, y + board - .014f),
                        new(from + length * .7f, y + board - .036f), new(from + length * .2f, y + board - .03f)]);                      // rubbed bare
                }
                foreach (int side in LeftAndRight)
                {
                    b.Patch(bound, side * (half - corner / 2), 0, -half, corner, high);
                    b.Patch(bound.Tint(1.9f), side * (half - corner), 0, -half - .002f, .014f, high);           // its worn edge
                    for (int bolt = 0; bolt < 5 && !b.Coarse; bolt++) b.Spot(Zinc.Tint(1.2f), side * (half - .07f), .08f + bolt * .195f, -half - .006f, .019f, 6);
                }
                foreach (float y in (ReadOnlySpan<float>)[0, high - .075f]) b.Patch(bound.Tint(.9f), 0, y, -half - .004f, size - 2 * corner, .075f);
                // Turns of 0 and 180 get the sign, the others the yellow label.
                if (turn % 180 == 0) Airscrew(b, .47f, -half + .008f, .27f);
                else
                {
                    b.Patch(Palette.Yellow, 0, .4f, -half + .01f, size - 2 * corner, .26f);
                    b.Words(Hollow, "P-07", 0, .53f, -half + .004f, .15f);
                    b.Decal(planks.Tint(.8f), -half + .003f, [new(.22f, .4f), new(.4f, .4f), new(.4f, .47f), new(.3f, .45f)]);            // flaked off
                }
            }
        const float top = foot + high;
        b.Slab(planks.Tint(1.12f), 0, top - .02f, 0, size - .02f, .03f, size - .02f);                       // lid
        foreach (int side in LeftAndRight) b.Slab(bound, side * .4f, top, 0, .1f, .03f, size);
        // The quarter turn lays the sign flat, so its steps towards -z become steps upwards.
        using (b.Place(0, top + .014f, 0, 0, 90)) Airscrew(b, 0, 0, .27f);
        if (b.Coarse) return;
        b.Pool(planks.Tint(.4f), 0, top + .0115f, .18f, .78f, .012f);
        b.Pool(planks.Tint(.4f), 0, top + .0115f, -.18f, .78f, .012f);
        foreach (int side in LeftAndRight)                                                                  // by these it hangs from the crane
        {
            b.Paint = Palette.Yellow;
            // The ends sit at top + .02, inside the bands that reach top + .03, so no open end
            // shows.
            b.Hose([new(side * .4f, top + .02f, -.13f), new(side * .4f, top + .036f, -.1f), new(side * .4f, top + .036f, .1f), new(side * .4f, top + .02f, .13f)], .018f, 5, 1);
        }
    }

    // The sign for what is in it: three blades in a ring.
    static void Airscrew(MeshBuilder b, float y, float z, float radius)
    {
        Paint ink = Ivory.Tint(1.1f) with { Grain = Grain.Scratches };
        // The ring is what remains of this disc around the next one, 12 percent of the radius.
        b.Spot(ink, 0, y, z, radius, 20);
        b.Spot(planks.Tint(.8f), 0, y, z - .004f, radius * .88f, 20);
        for (int blade = 0; blade < 3; blade++)
            using (b.Place(0, y, z - .008f, 0, 0, blade * 120 + 20))
                b.Decal(ink, 0, [new(0, 0), new(radius * .2f, radius * .35f),
                    new(radius * .17f, radius * .74f), new(-radius * .05f, radius * .8f), new(-radius * .1f, radius * .3f)]);
        // Covers the point where the blades meet.
        b.Spot(Palette.Yellow, 0, y, z - .012f, radius * .2f, 10);
    }
}
