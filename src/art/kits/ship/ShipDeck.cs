using System;
using System.Numerics;
using static Art.Decals;
using static Art.ShipKit;

namespace Art;

/// The open deck: its plates and paint, the hold amidships, and the ship's sides.
static partial class ShipDeck
{
    const float Gangway = 9, Coaming = .7f, HoldDepth = 4.1f, RailHeight = 1.13f;

    static readonly Paint
        plate = Palette.Floor with { Rgb = 0x467C70, Gloss = .3f, Grain = Grain.Plates, Rough = .55f },
        gangway = plate with { Rgb = 0x596B76 },
        lid = plate with { Rgb = 0xA88C68, Gloss = .1f, Grain = Grain.Wood, Rough = .3f },
        fresh = plate with { Rgb = 0x448478 },
        yellow = Palette.Floor with { Rgb = 0xDCAC38 },
        chalk = Palette.Floor with { Rgb = 0xC8CAC0 },
        boats = Palette.Floor with { Rgb = 0x2C7454 },
        primer = new(0xC08860, .15f, Grain.Plaster, .6f),
        undercoat = new(0xA87C5C), steel = new(0x8C9090), rust = new(0x8C4C2C);

    public static void Plating(MeshBuilder b)
    {
        var chance = new Random(4);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                Plates(b, chance);
                Mended(b, turn);
                Treads(b);
                Worn(b, chance);
                Rusted(b, new(9));
                Washed(b);
                Swing(b, -5.9f, -.6f);
                foreach (var (x, z) in ((float, float)[])[(.1f, -13.9f), (-6.7f, -14.2f)]) Shade(b, x, z);
                // Boots have taken the paint off the gangways, cargo that of the hatch.
                foreach (int side in LeftAndRight)
                {
                    if (turn == 0) b.Lane(1.5f, 1.1f, new(side * 11, -HalfDeck), new(side * 11, HalfDeck));
                    foreach (float z in (float[])[-20.4f, -5.7f])       // a lane of grit to the hatch, worn in its middle
                    {
                        float left = side < 0 ? -Gangway : HalfHoldWidth, right = side < 0 ? -HalfHoldWidth : Gangway;
                        b.Strip(yellow, left, z - .1f, right, z);
                        b.Strip(gangway.Tint(.9f), left, z, right, z + 1.4f);
                        b.Strip(yellow, left, z + 1.4f, right, z + 1.5f);
                        b.Lane(.5f, 1.12f, new(side * HalfHoldWidth, z + .7f), new(side * Gangway, z + .7f));
                    }
                    b.Lane(1, .87f, new(side * 7.2f, -HalfDeck), new(side * 7.8f, -17), new(side * 6.6f, -11), new(side * 7.4f, 0));     // trodden between the stores
                    for (float z = -24; z < -3; z += 3)             // rust that has washed out of the lashing eyes
                    {
                        float far = chance.Between(.35f, .8f);
                        b.Draw(new(side * 6.8f, z), new(side * 6.8f, z), .5f, .84f, .12f);
                        b.Draw(new(side * 6.8f, z), new(side * (6.8f + far), z + .12f), .16f, .8f, .1f);
                    }
                    b.Tyres(side * 6.3f, -25, side * 7, 17, side * -1.4f, 1.2f, .17f, .66f);                      // the truck that brings the stores
                    b.Chips(new(side * HalfHoldWidth, -18.5f), new(side * HalfHoldWidth, -6.5f), .5f, 80, .66f, chance);
                }
                Trodden(b, chance);
                b.Puddle(-10.7f, -8.3f, .62f, chance);
                b.Puddle(4.9f, -24.4f, .8f, chance);
                using (b.Place(0, Signwork, 0, 0, 90)) Signs(b, hatch: turn == 0 ? 3 : 1);
            }
    }

    // Heels have left dark streaks where people run.
    static void Trodden(MeshBuilder b, Random chance)
    {
        foreach (int side in LeftAndRight)
        {
            for (float z = -25; z < -1; z += .55f)
            {
                Vector2 at = new(side * (7.3f + chance.Within(1.3f)), z), way = new(chance.Within(.3f), chance.Between(.3f, .8f));
                b.Draw(at, at + way, .03f, .76f, .01f);
                b.Draw(at + new Vector2(.09f, .05f), at + way * .8f + new Vector2(.1f, .05f), .02f, .8f, .01f);
            }
        }
    }

    // How far out a crane's driver looks before he turns it: a broken ring of paint that boots have worn.
    static void Swing(MeshBuilder b, float x, float z)
    {
        const float radius = 2.9f;
        const int parts = 48;
        for (int part = 0; part < parts; part++)
            if (part % 4 < 3) b.Draw(new Vector2(x, z) + Around(part, parts) * radius, new Vector2(x, z) + Around(part + 1, parts) * radius, .17f, 1.26f, .01f);
    }

    // Where no sky lights the deck, beside a container that is stowed fore and aft.
    static void Shade(MeshBuilder b, float x, float z)
    {
        const float half = 1.22f, length = 3.03f;
        foreach (int side in LeftAndRight)
        {
            b.Draw(new(x + side * half, z - length), new(x + side * half, z + length), .24f, .62f, .5f);
            b.Draw(new(x - half, z + side * length), new(x + half, z + side * length), .24f, .62f, .5f);
        }
    }

    // The closed hatch is decked with wood, from side to side, and tarred in its seams. Its grain has a board each 20 cm, whose joint lies in the
    // same place: both are faint, for together they would be darker than black.
    static void Planks(MeshBuilder b, float left, float low, float right, float high, Random chance)
    {
        const float wide = 2 * MeshBuilder.BoardWidth;
        for (float z = MathF.Ceiling(low / wide) * wide; z < high; z += wide)
        {
            b.Draw(new(left, z), new(right, z), .04f, .88f, .015f);
            float end = chance.Between(left + .5f, right - .5f);
            if (z + wide > high) continue;
            b.Groove(new(end, z), new(end, z + wide), tone: .74f);
            if (chance.Next(3) == 0) b.Draw(new(left + wide / 2, z + wide / 2), new(end - wide / 2, z + wide / 2), wide - .06f, chance.Between(.8f, .88f), .02f);
        }
    }

    // Two fields have been painted anew.
    static void Mended(MeshBuilder b, int turn)
    {
        b.Strip(turn == 0 ? fresh : fresh.Tint(.9f), -8.7f, -12.7f, -5.1f, -8.1f);
        b.Strip(turn == 0 ? fresh.Tint(.86f) : fresh, 5.1f, -18.2f, 8.3f, -14.1f);
    }

    // Drawn upright and laid flat: y runs along the ship.
    static void Signs(MeshBuilder b, int hatch)
    {
        foreach (int side in LeftAndRight)
        {
            b.Patch(yellow, side * Gangway, -HalfDeck, 0, .14f, HalfDeck);                                  // gangway's edge
            b.Patch(chalk, side * HalfHoldWidth, -18, 0, .14f, 12);                                      // the hold's outline along
            foreach (float z in (ReadOnlySpan<float>)[-14.6f, -3.6f]) ToBoats(b, side * 10.9f, z);
            for (float z = -24; z < -3; z += 3) LashingEye(b, side * 6.8f, z);
            foreach (float z in (float[])[-19.4f, -8.6f])
            {
                b.Patch(gangway.Tint(.3f), side * 9.5f, z, 0, .3f, 1.6f);                                   // scupper
                for (float slot = .08f; slot < 1.5f; slot += .16f)
                    b.Patch(gangway.Tint(.7f), side * 9.5f, z + slot, -Coat / 2, .26f, .07f);               // its grate
            }
        }
        foreach (float z in (float[])[-18, -6.14f]) b.Patch(chalk, 0, z, 0, 2 * HalfHoldWidth, .14f);     // and across
        b.Words(chalk, $"HATCH {hatch}", 0, -17.8f, 0, .7f);
        b.Words(yellow, "KEEP CLEAR", 0, -22.4f, 0, .84f);
        Shuffleboard(b, -5.3f, -24.9f);
    }

    // What the crew plays after work, chalked across the deck: two fields of points, and the discs as the last game left them.
    static void Shuffleboard(MeshBuilder b, float x, float y)
    {
        const float half = 3.3f, line = .06f, wide = .78f;
        foreach (int end in LeftAndRight)
        {
            Vector2 tip = new(x + end * .8f, y), left = new(x + end * half, y - wide), right = left with { Y = y + wide };
            Line(tip, left);
            Line(tip, right);
            Line(left, right);
            foreach (float share in (ReadOnlySpan<float>)[.42f, .72f]) Line(Vector2.Lerp(tip, left, share), Vector2.Lerp(tip, right, share));
            using (b.Place(x + end * 2.2f, y, 0, 0, 0, end * -90)) b.Words(chalk, "8", 0, 0, 0, .42f);
            using (b.Place(x + end * 2.95f, y, 0, 0, 0, end * -90)) b.Words(chalk, "10", 0, 0, 0, .42f);
            foreach (var (ahead, aside) in (ReadOnlySpan<(float, float)>)[(1.5f, .16f), (2.62f, -.36f), (.3f, .5f)])
            {
                b.Spot(plate.Tint(.34f), x + end * ahead, y + end * aside, -Coat / 2, .15f, 12);
                b.Spot(end > 0 ? yellow : chalk, x + end * ahead, y + end * aside, -Coat * 1.2f, .115f, 12);
            }
        }

        void Line(Vector2 from, Vector2 to)
        {
            var across = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X)) * line / 2;
            b.Decal(chalk, 0, [from - across, from + across, to + across, to - across]);
        }
    }

    // The way to the lifeboats, along the gangway: a solid arrow on a green field.
    static void ToBoats(MeshBuilder b, float x, float y)
    {
        const float wide = 1.5f, high = 2.9f, rim = .07f;
        b.Patch(chalk, x, y, 0, wide, high);
        b.Patch(boats, x, y + rim, -Coat / 2, wide - 2 * rim, high - 2 * rim);
        b.Patch(chalk, x, y + .4f, -Coat * 1.2f, .38f, 1.2f);
        b.Decal(chalk, -Coat * 1.2f, [new(x - .6f, y + 1.55f), new(x + .6f, y + 1.55f), new(x, y + 2.6f)]);
    }

    static void LashingEye(MeshBuilder b, float x, float y)
    {
        b.Spot(yellow, x, y, 0, .19f, 8);                   // ring
        b.Spot(plate.Tint(.4f), x, y, -Coat / 2, .1f, 6);   // eye
    }

    /// The open hold: a coaming that is too low to hide behind, and cargo below it.
    public static void Hold(MeshBuilder b)
    {
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn)) HoldWall(b, 2 * HalfHoldWidth, HalfHoldLength);
            using (b.Place(0, 0, 0, turn + 90)) HoldWall(b, 2 * HalfHoldLength, HalfHoldWidth);
        }
        b.Slab(primer.Tint(.6f), 0, -HoldDepth - .1f, 0, 2 * HalfHoldWidth, .1f, 2 * HalfHoldLength);
        using (b.Place(-1.1f, -HoldDepth, 1.22f, 90)) b.FarContainer(Palette.Teal.Tint(1.2f));
        using (b.Place(1.1f, -HoldDepth, -1.22f, -90)) b.FarContainer(Palette.Blue.Tint(1.3f));
    }

    static void HoldWall(MeshBuilder b, float length, float distance)
    {
        using var _ = b.Place(0, 0, .07f - distance);
        float half = length / 2;
        b.Paint = White;
        using (b.Place(0, 0, -.07f, pitch: -90)) b.Sheet(-half, 0, half, Coaming - .08f, 0, 1.2f);          // coaming
        b.Slab(Palette.Yellow, .15f, Coaming - .08f, .03f, length - .2f, .08f, .3f);                        // its rim
        b.RustedFoot(White, 0, 0, -.076f, length, .4f, (int)length);
        b.Paint = primer;
        using (b.Place(0, 0, .08f, 180, -90)) b.Sheet(-half, -HoldDepth, half, Coaming - .08f, 0, 1.8f);    // inner wall
        for (float x = .4f - length / 2; x < length / 2; x += (length - .8f) / (int)length)
        {
            b.Patch(Grey, x, 0, -.08f, .1f, Coaming - .08f);                                                // stay
            b.Slab(primer.Tint(.8f), x, -HoldDepth, .12f, .12f, HoldDepth + .4f, .12f);                     // frame
        }
        if (length < 8) return;
        using var board = b.Place(0, 0, .21f, 180);                                                         // on the frames, for whoever looks across
        b.Slab(Navy, 0, -.04f, 0, 5.2f, .5f, .05f);
        b.Words(White.Tint(.8f), "HOLD 2", 0, .21f, -.032f, .26f);
        foreach (int side in LeftAndRight) b.Stripes(side * 3.5f, -.04f, -.02f, 1.6f, .5f);
    }

    /// The side towards +x, along the whole deck: plating, rail and lifebuoys.
    public static void Side(MeshBuilder b)
    {
        const int bays = 5;
        const float bay = 2 * HalfDeck / bays;
        for (int i = 0; i < bays; i++)
            using (b.Place(HalfBeam, 0, (i + .5f) * bay - HalfDeck, 90))
            {
                b.Slab(Navy, 0, -Freeboard - 1, .15f, bay, Freeboard + 1, .3f);     // plating
                b.Slab(White, 0, 0, .15f, bay, .2f, .3f);                           // waterway
                b.Railing(White, new(-bay / 2, 0, .15f), new(bay / 2, 0, .15f));
                if (i % 2 == 1) b.Lifebuoy(Rescue, 0, .75f, .1f);
            }
        // Only where nobody runs by, or looks along the rail.
        foreach (var (z, turn) in (ReadOnlySpan<(float, float)>)[(-12.4f, -110), (-11.9f, 60), (-9.2f, -70), (3.1f, 95), (5.3f, -100)])
            using (b.Place(HalfBeam + .15f, RailHeight, z, turn)) Seascape.Perched(b, preens: turn == 60);
    }
}
