using System;
using System.Numerics;
using static Art.Decals;
using static Art.ShipKit;

namespace Art;

/// The open deck: its plates and paint, the hold amidships, and the ship's sides.
static class ShipDeck
{
    const float Gangway = 9, Coaming = .7f, HoldDepth = 4.1f, RailHeight = 1.13f;

    static readonly Paint
        plate = Palette.Floor with { Rgb = 0x4E7C70, Gloss = .3f, Grain = Grain.Scratches },
        gangway = plate with { Rgb = 0x7C8280 },
        lid = plate with { Rgb = 0xA88C68, Gloss = .1f, Grain = Grain.Wood, Rough = .9f },
        fresh = plate with { Rgb = 0x448478 },
        yellow = Palette.Floor with { Rgb = 0xDCAC38 },
        chalk = Palette.Floor with { Rgb = 0xC8CAC0 },
        boats = Palette.Floor with { Rgb = 0x2C7454 },
        primer = new(0xC08860, .15f, Grain.Plaster, .6f),
        undercoat = new(0xA87C5C), steel = new(0x74706A);

    public static void Plating(MeshBuilder b)
    {
        var chance = new Random(4);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                var coats = Plates(b, chance);
                Mended(b, turn);
                Worn(b, coats, chance);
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
                foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-10.2f, -17.4f, .8f), (-11.2f, -9.6f, 1.1f), (-9.9f, -4.2f, .7f), (10.4f, -13.2f, 1),
                    (11.3f, -21, .8f), (4.9f, -12.4f, .7f), (-4.9f, -6.9f, .6f)])
                    Wet(b, x, z, size, chance);
                b.Puddle(-10.3f, -12.2f, .62f, chance);
                using (b.Place(0, Coat, 0, 0, 90)) Signs(b, hatch: turn == 0 ? 3 : 1);
            }
    }

    // A sea has come over the rail: dark pools that have not dried yet, a run from each towards the scupper, and the salt of the last one.
    static void Wet(MeshBuilder b, float x, float z, float size, Random chance)
    {
        var middle = new Vector2(x, z);
        b.Draw(middle - new Vector2(size * .5f, 0), middle + new Vector2(size * .5f, 0), size * 1.9f, 1.12f, size * .5f);
        for (int part = 0; part < 5; part++)
        {
            Vector2 at = middle + Around(part + chance.Within(.4f), 5) * size * chance.Between(.25f, .6f), way = new(chance.Within(.5f), chance.Within(.3f));
            b.Draw(at, at + way * size, size * chance.Between(.5f, .95f), .74f, .05f);
        }
        b.Draw(middle, new(MathF.Sign(x) * 9.5f, z + size * 1.6f), .12f, .72f, .04f);
    }

    // Heels have left dark streaks where people run, and a wet mop its broad, paler bows.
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
            for (float z = -23; z < -2; z += 3.4f)
                for (int bow = 0; bow < 3; bow++)
                    for (int part = 0; part < 5; part++)
                        b.Draw(OnBow(z + bow * .62f, part), OnBow(z + bow * .62f, part + 1), .34f, 1.13f, .07f);

            Vector2 OnBow(float z, int part) => new(side * (5.6f + part * .56f), z + MathF.Sin(part * MathF.PI / 5) * .5f);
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

    // Where one plate meets the next.
    static readonly float[] across = [-HalfBeam, -Gangway, -HalfHoldWidth, 0, HalfHoldWidth, Gangway, HalfBeam],
        along = [-HalfDeck, -22.5f, -18.5f, -14.5f, -10.5f, -6.5f, -HalfHoldLength, 0];

    // The half towards -z, around the hold. Returns what each has been painted with.
    static Paint[,] Plates(MeshBuilder b, Random chance)
    {
        var coats = new Paint[along.Length, across.Length];
        for (int row = 1; row < along.Length; row++)
            for (int column = 1; column < across.Length; column++)
            {
                float outward = MathF.Abs(across[column - 1] + across[column]) / 2;
                if (along[row] == 0 && outward < HalfHoldWidth) continue;
                bool isLid = outward < HalfHoldWidth && row is >= 3 and <= 5;
                b.Paint = coats[row, column] = (outward > Gangway ? gangway : isLid ? lid : plate).Tint(.88f + chance.NextSingle() * .2f);
                b.Sheet(across[column - 1], along[row - 1], across[column], along[row], 0, 3);              // plate
                b.Joint(new(across[column - 1], along[row - 1]), new(across[column], along[row - 1]));
                b.Joint(new(across[column], along[row - 1]), new(across[column], along[row]));
                if (isLid) Planks(b, across[column - 1], along[row - 1], across[column], along[row], chance);
                else Worked(b, across[column - 1], along[row - 1], across[column], along[row], chance);
            }
        return coats;
    }

    // The closed hatch is decked with wood, from side to side, and tarred in its seams. Its grain has a board each 20 cm.
    static void Planks(MeshBuilder b, float left, float low, float right, float high, Random chance)
    {
        const float wide = 2 * MeshBuilder.BoardWidth;
        for (float z = MathF.Ceiling(low / wide) * wide; z < high; z += wide)
        {
            b.Groove(new(left, z), new(right, z), tone: .45f);
            float end = chance.Between(left + .5f, right - .5f);
            if (z + wide > high) continue;
            b.Groove(new(end, z), new(end, z + wide), tone: .5f);
            if (chance.Next(3) == 0) b.Draw(new(left + wide / 2, z + wide / 2), new(end - wide / 2, z + wide / 2), wide - .06f, chance.Between(.8f, .88f), .02f);
        }
    }

    // Two fields have been painted anew.
    static void Mended(MeshBuilder b, int turn)
    {
        b.Strip(turn == 0 ? fresh : fresh.Tint(.9f), -8.7f, -12.7f, -5.1f, -8.1f);
        b.Strip(turn == 0 ? fresh.Tint(.86f) : fresh, 5.1f, -18.2f, 8.3f, -14.1f);
    }

    // Where cargo lands and winches are hauled the paint thins out, and its last flakes lie about: no such place has an edge.
    static void Worn(MeshBuilder b, Paint[,] coats, Random chance)
    {
        const int corners = 18;
        foreach (var (x, z, wide, deep, bearing) in (ReadOnlySpan<(float, float, float, float, float)>)[(-6.4f, -7.4f, 1.3f, .5f, 8), (6, -21.6f, 1.2f, .5f, -18),
            (-7.6f, -16.9f, 1.2f, .5f, 62), (7.3f, -11.9f, 1.4f, .6f, 14), (-10.9f, -17.2f, 1.1f, .5f, -35), (11.2f, -8.4f, 1.1f, .5f, 20)])
        {
            int column = 1, row = 1;
            while (across[column] < x) column++;
            while (along[row] < z) row++;
            Paint coat = coats[row, column], thin = coat.Towards(undercoat, .34f), bare = coat.Towards(steel, .5f);
            using var _ = b.Place(x, Coat / 2, z, bearing);
            int before = 0;
            ReadOnlySpan<(float, Paint)> rings = [(1, coat), (.66f, thin), (.46f, coat.Towards(undercoat, .5f)), (.24f, bare), (0, bare.Tint(1.1f))];
            foreach (var (share, paint) in rings)
            {
                b.Paint = paint;
                int first = b.Vertices.Count;
                for (int i = 0; i < corners; i++)
                {
                    float angle = i * MathF.Tau / corners, ragged = 1 + .2f * MathF.Sin(angle * 3 + x + share * 2) + .15f * MathF.Sin(angle * 5 + z - share * 3);
                    Vector2 at = Around(i, corners) * new Vector2(wide, deep) * (share * ragged);
                    int here = b.Add(new(at.X, 0, at.Y), Vector3.UnitY, at);
                    if (share == 1) continue;
                    if (i > 0) b.Quad(before + i - 1, before + i, here, here - 1);
                    if (i == corners - 1) b.Quad(before + i, before, first, here);
                }
                before = first;
            }
            for (int flake = 0; flake < 46; flake++)
            {
                var (sin, cos) = MathF.SinCos(chance.Between(0, MathF.Tau));
                Vector2 at = new Vector2(cos * wide, sin * deep) * chance.Between(.35f, 1.15f);
                b.Draw(at, at + new Vector2(chance.Within(.12f), chance.Within(.05f)), chance.Between(.03f, .09f), flake % 3 == 0 ? 1.25f : .72f, .01f);
            }
        }
    }

    // Each plate is welded on its inner side, too, and bolted along its edges. Cargo has scratched it, and here and there the deck is still damp.
    static void Worked(MeshBuilder b, float left, float low, float right, float high, Random chance)
    {
        const float inside = .16f, pitch = .42f;
        for (float z = low + pitch / 2; z < high; z += pitch)
            foreach (float x in (ReadOnlySpan<float>)[left + inside, right - inside]) b.Draw(new(x, z), new(x, z), .055f, .55f);
        for (int scratch = 0; scratch < 3; scratch++)
        {
            Vector2 from = new(chance.Between(left, right), chance.Between(low, high)), along = new(chance.Within(.5f), chance.Between(.4f, 1.5f));
            for (int line = 0; line < 3; line++) b.Draw(from + new Vector2(line * .06f, line * .11f), from + along * chance.Between(.6f, 1), .022f, 1.3f);
        }
        if (chance.Next(2) == 0) Doubler(b, chance.Between(left + .9f, right - .9f), chance.Between(low + .7f, high - .7f), chance);
        if (chance.Next(4) > 0) return;
        // Spray has dried there: dark still in the middle, and salt at the rim.
        Vector2 at = new(chance.Between(left + .8f, right - .8f), chance.Between(low + .8f, high - .8f));
        float radius = chance.Between(.4f, .7f);
        foreach (var (x, z, share) in (ReadOnlySpan<(float, float, float)>)[(-.5f, 0, 1), (.6f, .35f, .75f), (.1f, -.6f, .5f)])
        {
            Vector2 middle = at + new Vector2(x, z) * radius;
            b.Draw(middle, middle + new Vector2(radius * .5f, radius * .1f), radius * share * 2, .8f, radius * .3f);
        }
    }

    // A plate that was welded over a worn place: a dark seam with a bright bead.
    static void Doubler(MeshBuilder b, float x, float z, Random chance)
    {
        float wide = chance.Between(.45f, .75f), deep = chance.Between(.35f, .6f);
        ReadOnlySpan<Vector2> corners = [new(x - wide, z - deep), new(x + wide, z - deep), new(x + wide, z + deep), new(x - wide, z + deep)];
        for (int i = 0; i < 4; i++)
        {
            Vector2 from = corners[i], to = corners[(i + 1) % 4], inwards = new(.035f, .035f);
            b.Draw(from, to, .04f, .6f, .01f);
            b.Draw(from + inwards, to + inwards, .025f, 1.3f, .01f);
        }
    }

    // Drawn upright and laid flat: y runs along the ship.
    static void Signs(MeshBuilder b, int hatch)
    {
        foreach (int side in LeftAndRight)
        {
            b.Patch(yellow, side * Gangway, -HalfDeck, 0, .14f, HalfDeck);                                  // gangway's edge
            b.Patch(chalk, side * HalfHoldWidth, -18.5f, 0, .14f, 12);                                      // the hold's outline along
            foreach (float z in (ReadOnlySpan<float>)[-14.6f, -3.6f]) ToBoats(b, side * 10.9f, z);
            for (float z = -24; z < -3; z += 3) LashingEye(b, side * 6.8f, z);
            foreach (float z in (float[])[-19.4f, -8.6f])
            {
                b.Patch(gangway.Tint(.3f), side * 9.5f, z, 0, .3f, 1.6f);                                   // scupper
                for (float slot = .08f; slot < 1.5f; slot += .16f)
                    b.Patch(gangway.Tint(.7f), side * 9.5f, z + slot, -Coat / 2, .26f, .07f);               // its grate
            }
        }
        foreach (float z in (float[])[-18.5f, -6.6f]) b.Patch(chalk, 0, z, 0, 2 * HalfHoldWidth, .14f);     // and across
        b.Words(chalk, $"HATCH {hatch}", 0, -17.8f, 0, .7f);
        b.Words(yellow, "KEEP CLEAR", 0, -22.4f, 0, .84f);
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
        foreach (var (z, turn) in (ReadOnlySpan<(float, float)>)[(-19.2f, -110), (-18.7f, 60), (-8.9f, -70), (7.4f, 95), (18.3f, -100)])
            using (b.Place(HalfBeam + .15f, RailHeight, z, turn)) Seascape.Perched(b, preens: turn == 60);
    }
}
