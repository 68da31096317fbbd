using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What brought the crew here, and will not start again.
static class PolarVehicles
{
    const float WingHeight = 3.2f, HalfSpan = 7.6f, HalfBody = .95f;

    // The plane's own: riveted sheets, below which the snow throws light up to them.
    static readonly Paint sheets = Yolk with { Grain = Grain.Plates, Rough = .7f }, lit = sheets.Towards(new(0xFFE8B0), .42f) with { Glow = .1f },
        soot = sheets.Towards(new(0x2C2018), .72f) with { Glow = .01f }, rimed = sheets.Towards(Snow, .85f);

    /// The body of a high-winged twin on skis, without the nose, which points to -z. It is drifted in, so that nobody sees through below it.
    public static void Plane(MeshBuilder b, string mark)
    {
        Cabin(b);
        Tail(b);
        foreach (int side in LeftAndRight)
        {
            using (b.Place(0, 0, 0, side * -90)) Flank(b, side, mark);
            Ski(b, side);
            using (b.Place(side * 1.3f, 0, -.8f)) b.Banked(.8f, 3, .13f, .6f, isFilled: true);                 // in what it has pushed up
        }
        // Packed up to its belly. So the ground there counts as built over, and is neither dark nor yellow where the camera leaves the plane out.
        b.Slab(Snow.Tint(.8f), 0, -.06f, -.45f, 1.4f, .49f, 4.5f);
        Pier(b);
        b.Heap(Drift);
    }

    /// Its nose and windscreen, which rest on timber for the winter. Whoever's camera stands in them has only them left out.
    public static void PlaneNose(MeshBuilder b)
    {
        Bonnet(b);
        Windows(b);
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * -90))
            using (b.Place(side * -4.12f, 0, -.835f, side * 11.3f)) Hatch(b, side);
        Crib(b);
    }

    /// The wing to the right (1) or left (-1), with its engine.
    public static void PlaneWing(MeshBuilder b, int side)
    {
        Wing(b, side);
        using (b.Place(side * 2.5f, WingHeight - .15f, -2.3f)) Engine(b, side);
        WingStrut(b, side);
    }

    // Beams in crossed pairs, with snow on those that stick out.
    static void Crib(MeshBuilder b)
    {
        const float thick = .19f, middle = -4.15f;
        var wood = Palette.Wood with { Grain = Grain.Timber, Rough = .7f };
        for (int course = 0; course < 3; course++)
            foreach (int side in LeftAndRight)
            {
                b.Paint = wood.Tint(.86f + (course * 2 + side) % 3 * .1f);
                float shifted = (course + side) % 3 * .05f;
                using (b.Place(course % 2 == 0 ? shifted : side * .46f, course * thick - .04f, middle + (course % 2 == 0 ? side * .36f : shifted), course * side * 2))
                    b.Block(0, 0, 0, course % 2 == 0 ? 1.7f : thick * 1.1f, thick - .006f, course % 2 == 0 ? thick * 1.1f : 1.25f, .022f);
            }
        foreach (int side in LeftAndRight) b.SnowCap(side * .78f, thick - .05f, middle - .36f, .2f, .2f, .06f, 4);
        b.Banked(1.7f, 1, .16f, .6f, isFilled: true);
    }

    // From a shoe on the body, between two windows, into the engine's pod.
    static void WingStrut(MeshBuilder b, int side)
    {
        b.Paint = Navy;
        b.Block(side * .96f, 1.52f, -.9f, .14f, .36f, .36f, .03f, 1, .8f);                                      // shoe
        b.Loft([At(0, 1.7f), At(.14f, 1.4f)], 8);                                                               // the strut's two ends
        b.Loft([At(.8f, 1.3f), At(1, 1.9f)], 8);
        b.Paint = White;
        b.Loft([At(.06f, 1), At(.96f, 1)], 8, closeStart: false, closeEnd: false);
        if (b.Coarse) return;
        foreach (int bolt in LeftAndRight) b.Slab(Alloy, side * 1.03f, 1.58f, bolt * .1f - .9f, .03f, .06f, .06f);

        Ring At(float share, float thick) =>
            new(float.Lerp(1.74f, 2.96f, share), .045f * thick, .1f * thick, side * float.Lerp(.97f, 2.42f, share), -.9f - share * .25f);
    }

    // Sunk in. A leg and two stays hold it, which spring from a beam along the body.
    static void Ski(MeshBuilder b, int side)
    {
        b.Paint = Navy;
        b.Block(side * .87f, .6f, -.8f, .24f, .2f, 1.7f, .04f, 1, .9f);                                         // beam
        b.Block(side * 1.3f, .27f, -.8f, .2f, .13f, .7f, .03f, .7f, .8f);                                       // the ski's saddle
        b.Paint = Flame;                    // so that it is found again in the snow
        b.Plate([new(.5f, .06f), new(-2, .06f), new(-2.6f, .5f), new(-2.52f, .56f), new(-1.95f, .28f), new(.5f, .28f)], .4f, 0, side * 1.3f);
        b.Paint = Alloy;
        b.Bar(new(side * .86f, .74f, -.8f), new(side * 1.3f, .32f, -.8f), .075f, sides: 8);                     // leg
        if (b.Coarse) return;
        foreach (int end in LeftAndRight) b.Bar(new(side * .9f, .7f, end * .68f - .8f), new(side * 1.3f, .34f, end * .2f - .8f), .035f, sides: 6);
    }

    // The tail rests on a pier of ice blocks, which steps up with it.
    static void Pier(MeshBuilder b)
    {
        const float course = .43f, end = 5.1f;
        ReadOnlySpan<(float From, int Blocks)> courses = [(1.2f, 3), (2.1f, 3), (3.1f, 2), (4, 1)];
        var chance = new Random(12);
        for (int i = 0; i < courses.Length; i++)
        {
            var (from, blocks) = courses[i];
            float length = (end - from) / blocks, half = .84f - i * .09f;
            for (int block = 0; block < blocks; block++)
            {
                using (b.Place(((i + block) % 3 - 1) * .04f, i * course, from + (block + .5f) * length, (i + block * 2) % 3 * 2 + 88))
                {
                    PolarIce.Clear(b, new(length - .03f, course - .02f, half * 2), chance, block == 0 ? 1 : 0);
                    if (b.Coarse) continue;
                    b.Paint = Snow;         // caught in the joint above
                    b.Block(chance.Within(.12f) * length, course - .05f, 0, length * chance.Between(.45f, .8f), .08f, half * 2 + .03f, .034f);
                }
            }
            // What the next course leaves free is snowed on.
            float free = (i + 1 < courses.Length ? courses[i + 1].From : end) - from;
            if (!b.Coarse) b.Drifted(0, (i + 1) * course - .025f, from + free / 2, half * 1.9f, free * .94f);
        }
    }

    // What the wind has piled up from the nose to beyond the tail: a long slope on its own side, a steep one to the lee, and a crest between.
    static void Drift(MeshBuilder b)
    {
        ReadOnlySpan<(float Z, float High, float Windward, float Lee)> ribs =
        [
            (-5, 0, .6f, .5f), (-4, .3f, 1.3f, 1.1f), (-3, .42f, 1.6f, 1.3f), (-1, .42f, 1.6f, 1.3f), (1.2f, .42f, 1.8f, 1.3f), (2.8f, .5f, 1.9f, 1.3f),
            (4.6f, .42f, 2.3f, 2.2f), (5.7f, .33f, 2, 2.1f), (6.6f, .15f, 1.2f, 1.4f), (7.2f, 0, .3f, .2f),       // it ends before who kneels beside C2
        ];
        ReadOnlySpan<(float Out, float Up)> across = [(-1, 0), (-.7f, .1f), (-.42f, .4f), (-.16f, .94f), (.14f, 1), (.3f, .6f), (.62f, .16f), (1, 0)];
        var at = new Vector3[ribs.Length, across.Length];
        for (int i = 0; i < ribs.Length; i++)
            for (int j = 0; j < across.Length; j++)
            {
                var (outward, up) = across[j];
                var (z, high, windward, lee) = ribs[i];
                float wave = MathF.Sin(i * 2.3f + j * 1.1f) * .05f * high;
                at[i, j] = new(outward * (outward < 0 ? windward : lee), up * high == 0 ? -.03f : up * high + wave, z + j % 2 * .12f);
            }
        int columns = across.Length;
        b.Paint = Snow;
        for (int i = 0; i < ribs.Length; i++)
            for (int j = 0; j < columns; j++)
            {
                var along = at[Math.Min(i + 1, ribs.Length - 1), j] - at[Math.Max(i - 1, 0), j];
                var aside = at[i, Math.Min(j + 1, columns - 1)] - at[i, Math.Max(j - 1, 0)];
                int here = b.Add(at[i, j], Vector3.Cross(along, aside), new(at[i, j].X, at[i, j].Z));
                if (i > 0 && j > 0) b.Quad(here, here - 1, here - columns - 1, here - columns);
            }
    }

    static void Bonnet(MeshBuilder b)
    {
        using (b.Place(0, 0, 0, pitch: 90))
        {
            b.Paint = Navy.Tint(.7f);
            b.Loft([Frame(-5.62f, .01f, 1.21f, 1.23f, 2), Frame(-5.59f, .12f, 1.1f, 1.34f, 2), Frame(-5.52f, .21f, 1.01f, 1.43f, 2)], 28,
                closeEnd: false);   // radar
            b.Paint = Yolk.Tint(.5f);
            b.Loft([Frame(-5.525f, .206f, 1.014f, 1.426f, 2), Frame(-5.505f, .222f, .998f, 1.442f, 2)], 28, closeEnd: false);      // the joint behind it
            b.Paint = Navy;
            b.Loft([Frame(-5.51f, .218f, 1, 1.44f, 2), Frame(-5.4f, .31f, .91f, 1.54f, 2), Frame(-5.22f, .41f, .82f, 1.66f, 2.1f)], 28,
                closeEnd: false);   // nose cone
            b.Paint = sheets;
            b.Loft([Frame(-5.22f, .41f, .82f, 1.66f, 2.1f), Frame(-4.95f, .55f, .72f, 1.83f, 2.2f), Frame(-4.6f, .72f, .62f, 2, 2.6f), Frame(-3.7f, .9f, .5f, 2.2f, 4),
                Frame(-2.74f, HalfBody - .005f, .455f, 2.3f, 5.4f)], 28, closeStart: false, closeEnd: false);   // bonnet
            b.Paint = Snow;
            b.Loft([Frame(-4.62f, .2f, 1.8f, 1.98f, 2), Frame(-4.3f, .56f, 1.9f, 2.2f, 2.2f), Frame(-3.9f, .7f, 2, 2.32f, 2.4f),
                Frame(-3.7f, .74f, 2.1f, 2.24f, 2.4f)], 10);
        }
        b.Paint = Glass;
        b.Plate([new(-3.75f, 2.1f), new(-3.1f, 2.9f), new(-2.6f, 2.9f), new(-2.6f, 2.1f)], 1.66f, .12f);    // windscreen
        b.Paint = Yolk;
        b.Plate([new(-3.2f, 2.86f), new(-3, 3.05f), new(-2.5f, 3.14f), new(-2.5f, 2.86f)], 1.68f, .08f);    // cockpit's roof
    }

    static void Cabin(MeshBuilder b)
    {
        using (b.Place(0, 0, 0, pitch: 90))
        {
            b.Paint = Navy;
            b.Loft([Frame(-2.76f, HalfBody + .016f, .434f, 3.166f, 6), Frame(-2.62f, HalfBody + .016f, .434f, 3.166f, 6)], 16,
                closeEnd: false);                                                                           // band over the join
            b.Paint = sheets;
            b.Loft([Frame(-2.7f, HalfBody, .45f, 3.15f, 6), Frame(1.8f, HalfBody, .45f, 3.15f, 6),
                Boom(4.6f, 0)], 16, closeEnd: false);                                                       // cabin and tail boom
            b.Paint = Navy;
            b.Loft([Boom(4.6f, 0), Frame(5.2f, .32f, 1.9f, 2.9f, 3), Frame(5.62f, .2f, 2.3f, 2.84f, 2.4f), Frame(5.75f, .1f, 2.45f, 2.78f, 2)], 16, closeStart: false);
            b.Paint = White;
            b.Loft([Boom(4.56f, .014f), Boom(4.66f, .014f)], 16, closeStart: false, closeEnd: false);
            b.Paint = Navy;
            b.Loft([Boom(3.4f, .02f), Boom(3.7f, .02f)], 16, closeStart: false, closeEnd: false);           // its band
            b.Paint = White;
            b.Loft([Boom(3.76f, .018f), Boom(3.86f, .018f)], 16, closeStart: false, closeEnd: false);
            b.Paint = Yolk.Tint(.62f);
            b.Loft([Boom(2.02f, .016f), Boom(2.05f, .016f)], 16, closeStart: false, closeEnd: false);
            b.Paint = Snow;
            b.Loft([Pile(.9f, .3f, .02f), Pile(1.5f, .66f, .2f), Pile(2.2f, .62f, .15f), Pile(2.9f, .6f, .24f), Pile(3.6f, .42f, .16f), Pile(4.3f, .2f, .02f)], 10);
        }
        b.Slab(Warm, 0, 2.56f, 5.77f, .12f, .1f, .08f);                                                     // tail light

        // One on the boom, which gets thinner from the cabin to the tail.
        static Ring Boom(float z, float proud)
        {
            float share = (z - 1.8f) / 3.4f;
            return Frame(z, float.Lerp(HalfBody, .32f, share) + proud, float.Lerp(.45f, 1.9f, share) - proud, float.Lerp(3.15f, 2.9f, share) + proud, float.Lerp(6, 3, share));
        }

        static Ring Pile(float z, float half, float up)
        {
            float back = float.Lerp(3.15f, 2.9f, MathF.Max(z - 1.8f, 0) / 3.4f);
            return Frame(z, half, back - .14f, back + up, 2.4f);
        }
    }

    // A ring of the body, which is lofted along z.
    static Ring Frame(float z, float half, float belly, float back, float square) => new(z, half, (back - belly) / 2, 0, -(back + belly) / 2, square);

    // Two framed panes that lean back and mirror the sky, with a wiper each.
    static void Windows(MeshBuilder b)
    {
        const float high = 1.02f, half = .84f, frame = .075f;
        using var _ = b.Place(0, 2.1f, -3.77f, 0, 39);
        foreach (int side in LeftAndRight)
        {
            b.Mirroring(Glass.Towards(Sky, .25f), side * half / 2, 0, -.02f, half, high);
            b.Decal(Sky.Tint(1.2f), -.034f, [new(side * .42f - .26f, .12f), new(side * .42f + .06f, .9f), new(side * .42f + .2f, .9f), new(side * .42f - .12f, .12f)]);
            b.Slab(White, side * (half - frame / 2), 0, -.03f, frame, high, .06f);
            b.Slab(White, 0, side > 0 ? high - frame : 0, -.03f, half * 2 - frame * 2, frame, .06f);
            using (b.Place(side * .2f, .06f, -.07f, 0, 0, side * -40)) b.Slab(Palette.Black, 0, 0, 0, .03f, .55f, .02f);
        }
        b.Slab(White, 0, frame, -.035f, frame, high - frame * 2, .07f);
    }

    // Built facing -z, so x runs along the body.
    static void Flank(MeshBuilder b, int side, string mark)
    {
        const float skin = -HalfBody - .005f;
        b.Blend(-Vector3.UnitZ, (new(side * -2.6f, .64f, skin), lit), (new(side * 1.8f, .64f, skin), lit),
            (new(side * 1.8f, .93f, skin), sheets), (new(side * -2.6f, .93f, skin), sheets));
        b.Patch(Navy, side * -.4f, 1.64f, skin, 4.4f, .2f);                                                         // stripe
        for (int window = 0; window < 4; window++)
        {
            b.Spot(White, side * (window * .8f - 2.1f), 2.15f, skin, .25f, 14);
            b.Spot(Glass.Towards(Sky, .2f), side * (window * .8f - 2.1f), 2.15f, skin - .012f, .19f, 14);           // windows
        }
        foreach (float line in (ReadOnlySpan<float>)[1.55f, 1.88f]) b.Patch(White, side * -.4f, line, skin, 4.4f, .045f);
        b.Words(Navy, mark, side * -.85f, 1.2f, skin, .36f);
        using (b.Place(side * 2.75f, 2.16f, -.8f, side * -10.5f)) b.Words(Navy, "LN 1", 0, 0, 0, .36f);
        b.Patch(Navy, side * 1.44f, .72f, skin - .012f, .78f, 1.82f);                                               // door
        b.Patch(Yolk.Tint(1.06f), side * 1.44f, .75f, skin - .024f, .72f, 1.76f);
        b.Patch(Navy, side * 1.44f, 1.64f, skin - .036f, .72f, .2f);
        b.Spot(Glass.Towards(Sky, .2f), side * 1.44f, 2.15f, skin - .036f, .17f, 14);
        b.Slab(Alloy, side * 1.2f, 1.42f, skin - .05f, .12f, .05f, .05f);                                          // its handle
        foreach (float seam in (ReadOnlySpan<float>)[-2.5f, .62f]) b.Patch(Yolk.Tint(.66f), side * seam, .7f, skin - .008f, .025f, .84f);
        foreach (float seam in (ReadOnlySpan<float>)[.94f, 2.5f]) b.Patch(Yolk.Tint(.66f), side * -.8f, seam, skin - .008f, 3.4f, .022f);
        foreach (float hinge in (ReadOnlySpan<float>)[1.02f, 2.3f]) b.Slab(Alloy, side * 1.84f, hinge, skin - .03f, .14f, .07f, .06f);
        b.Slab(Palette.SteelDark, side * 1.44f, .6f, skin - .12f, .6f, .05f, .26f);                                 // its step
        if (!b.Coarse) Riveted(b, side, skin);
    }

    // Its sheets end at frames between the windows, with a row of rivets to either side.
    static void Riveted(MeshBuilder b, int side, float skin)
    {
        const float pitch = .15f;
        Paint line = Yolk.Tint(.66f), rivet = Yolk.Tint(.74f);
        for (float x = -2.42f; x < .85f; x += pitch)
            foreach (float y in (ReadOnlySpan<float>)[.99f, 2.45f]) b.Spot(rivet, side * x, y, skin - .012f, .014f, 4);
        foreach (float frame in (ReadOnlySpan<float>)[-1.7f, -.9f, -.1f, .72f])
        {
            b.Patch(line, side * frame, 1.93f, skin - .008f, .018f, .57f);
            for (float y = 1.98f; y < 2.4f; y += pitch)
                foreach (int beside in LeftAndRight) b.Spot(rivet, side * frame + beside * .045f, y, skin - .012f, .013f, 4);
        }
    }

    // Its number, and the hatch to the mail with a bolt at each corner.
    static void Hatch(MeshBuilder b, int side)
    {
        b.Spot(White, side * -.06f, 1.36f, -.012f, .34f, 16);
        b.Spot(Navy, side * -.06f, 1.36f, -.02f, .29f, 16);
        b.Words(White, "1", side * -.06f, 1.36f, -.028f, .4f);
        b.Patch(Yolk.Tint(.5f), side * .82f, 1.02f, -.004f, .62f, .68f);
        b.Patch(Yolk.Tint(1.04f), side * .82f, 1.04f, -.012f, .58f, .64f);
        foreach (int across in LeftAndRight)
            foreach (float up in (ReadOnlySpan<float>)[1.1f, 1.62f]) b.Spot(Navy, side * .82f + across * .23f, up, -.018f, .025f, 5);
    }

    static void Wing(MeshBuilder b, int side)
    {
        const float tip = 1.3f;
        Vector2[] section = [new(-1.9f, .08f), new(-1.7f, .26f), new(-1.1f, .32f), new(.2f, .04f), new(-1.6f, -.04f)];
        using var raised = b.Place(0, WingHeight - .1f, 0, roll: side * 2.5f);
        b.Paint = sheets with { Glow = .09f };
        b.Plate(section, HalfSpan - tip, .03f, side * (HalfSpan - tip) / 2);    // wing
        b.Paint = Navy;
        b.Plate(section, tip, .05f, side * (HalfSpan - tip / 2));               // its tip
        b.Paint = Yolk.Tint(.7f);
        Below(1.1f, 6.2f, -.36f, -.31f);                                        // before flap and aileron
        foreach (float rib in (ReadOnlySpan<float>)[1.7f, 3.75f, 5.2f]) Below(rib, rib + .04f, -1.6f, .16f);
        using (b.Place(side * 4.45f, -.03f, -.9f, 0, -92.5f))        // roundel
        {
            b.Spot(White, 0, 0, 0, .48f, 18);
            b.Spot(Flame, 0, 0, -.012f, .29f, 16);
        }
        foreach (float pipe in (ReadOnlySpan<float>)[2.04f, 2.96f])             // what the exhausts have left, before the engine stopped
            Fades([(pipe - .14f, -1.2f, soot), (pipe + .14f, -1.2f, soot), (pipe + .3f, .12f, sheets), (pipe - .3f, .12f, sheets)]);
        // Rime has grown back from the edge, here a hand and there an arm.
        for (int part = 0; part < 8 && !b.Coarse; part++)
            Fades([(1.05f + part * .64f, -1.58f, rimed), (1.69f + part * .64f, -1.58f, rimed),
                (1.69f + part * .64f, Rime(part + 1), sheets), (1.05f + part * .64f, Rime(part), sheets)]);
        b.SnowCap(side * 3.2f, .27f, -1.05f, 6.6f, 1.4f, .2f);
        b.Slab(PolarIce.Rim, side * 4.3f, .08f, -1.93f, 4.6f, .12f, .07f);      // ice on its edge

        static float Rime(int at) => -1.44f + at * 5 % 4 * .07f;

        // On the underside too, below its lines.
        void Fades(ReadOnlySpan<(float X, float Z, Paint Paint)> corners)
        {
            int first = b.Vertices.Count;
            foreach (var (x, z, paint) in corners)
            {
                b.Paint = paint with { Glow = .09f };
                b.Add(new(side * x, (z + 1.6f) * .0445f - .046f, z), -Vector3.UnitY, new(x, z));
            }
            b.Quad(first, first + 1, first + 2, first + 3);
        }

        // A line on the underside, which rises a little to the rear.
        void Below(float from, float to, float front, float back)
        {
            b.Flat(-Vector3.UnitY, At(from, front), At(to, front), At(to, back), At(from, back));

            Vector3 At(float x, float z) => new(side * x, (z + 1.6f) * .0445f - .052f, z);
        }
    }

    static void Engine(MeshBuilder b, int side)
    {
        using var forward = b.Place(0, 0, 0, pitch: -90);
        b.Paint = White;
        b.Loft([new(-1.8f, .12f, .12f), new(-.6f, .4f, .44f), new(.4f, .38f, .4f), new(.6f, .26f, .26f)], 10);      // nacelle
        b.Paint = Navy;
        b.Loft([new(-.1f, .405f, .435f), new(.06f, .4f, .43f)], 10, closeStart: false, closeEnd: false);
        b.Paint = Palette.Black;
        b.Loft([new(.585f, .3f, .3f), new(.61f, .25f, .25f)], 10);                                                  // the air's way in
        b.Paint = Palette.SteelDark;
        foreach (int pipe in LeftAndRight) b.Bar(new(pipe * .36f, .05f, .2f), new(pipe * .46f, -.5f, .26f), .06f, sides: 6);     // exhausts
        b.Paint = Navy;
        b.Cylinder(.6f, 1, .2f, .03f, 8);                                                                           // spinner
        for (int blade = 0; blade < 3; blade++)
            using (b.Place(0, .68f, 0, blade * 120))      // one points up, so that the others hide nobody who is seen below the wing
            {
                using var upright = b.Place(0, 0, 0, pitch: 90);
                using var turned = b.Place(0, 0, 0, 24);
                b.Profile(Palette.Black.Tint(1.4f), .04f, [new(-.05f, .1f), new(-.115f, .45f), new(-.12f, .96f), new(.12f, .96f), new(.1f, .4f), new(.05f, .1f)]);       // blade
                b.Profile(Yolk, .044f, [new(-.12f, .96f), new(-.1f, 1.12f), new(-.03f, 1.19f), new(.06f, 1.18f), new(.12f, 1.08f), new(.12f, .96f)]);     // its tip
            }
    }

    static void Tail(MeshBuilder b)
    {
        b.Paint = Navy;
        b.Plate([new(2.2f, 3), new(3.5f, 3.5f), new(4.4f, 6), new(5.02f, 6), new(4.86f, 2.8f)], .22f, .08f);    // fin
        b.Paint = sheets;
        b.Plate([new(4.83f, 2.96f), new(4.98f, 5.9f), new(5.2f, 6.02f), new(5.54f, 5.9f), new(5.66f, 3), new(5.3f, 2.86f)], .14f, .04f);       // rudder
        foreach (float hinge in (ReadOnlySpan<float>)[3.35f, 4.4f, 5.5f])
            b.Slab(Alloy, 0, hinge, 4.82f + (hinge - 3) * .05f, .17f, .12f, .22f);
        b.Slab(Flame, 0, 5.98f, 4.7f, .1f, .14f, .2f);                                                          // beacon
        b.Slab(Alloy, 0, 4.7f, 5.64f, .05f, .5f, .1f);                                                          // trim tab
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 4.38f, side * -90))
            {
                b.Spot(White, 0, 4.75f, -.12f, .36f, 14);                                                       // roundel
                b.Spot(Flame, 0, 4.75f, -.13f, .22f, 14);                                                       // its heart
                b.Words(White, "1", side * .16f, 5.5f, -.12f, .44f);
                foreach (float rib in (ReadOnlySpan<float>)[3.7f, 4.75f, 5.35f]) b.Patch(Yolk.Tint(.66f), side * .92f, rib, -.078f, .54f, .03f);
                b.Patch(Navy, side * 1.08f, 3.74f, -.078f, .2f, .98f);                                          // trim tab
            }
        // The tailplane goes through the fin in a fairing, and gets narrower to its ends. Behind it hang the elevators.
        using (b.Place(0, 4, 0, roll: 90))
        {
            b.Paint = sheets with { Glow = .09f };
            b.Plate([new(4, 0), new(4.3f, 2.3f), new(5.02f, 2.3f), new(5.02f, -2.3f), new(4.3f, -2.3f)], .14f, .05f);
            foreach (int side in LeftAndRight)
            {
                b.Paint = Navy;
                b.Plate([new(4.28f, side * 2.28f), new(4.4f, side * 2.72f), new(5.28f, side * 2.72f), new(5.34f, side * 2.28f)], .17f, .05f);       // its tip
                b.Paint = sheets.Tint(1.04f) with { Glow = .09f };
                b.Plate([new(5.07f, side * .2f), new(5.07f, side * 2.26f), new(5.32f, side * 2.26f), new(5.46f, side * .44f)], .09f, .03f);         // elevator
            }
        }
        foreach (int side in LeftAndRight)
        {
            foreach (float hinge in (ReadOnlySpan<float>)[.7f, 1.9f]) b.Slab(Alloy, side * hinge, 3.9f, 5.04f, .09f, .2f, .2f);
            b.Paint = Alloy;
            b.Bar(new(side * .2f, 3.02f, 4.5f), new(side * 1.5f, 3.95f, 4.6f), .035f, sides: 6);                // stay
        }
        using (b.Place(0, 0, 0, pitch: 90))
        {
            b.Paint = Navy.Tint(1.15f);
            b.Loft([new(3.7f, .05f, .05f, 0, -4), new(4.05f, .2f, .17f, 0, -4), new(4.9f, .19f, .16f, 0, -4), new(5.06f, .12f, .1f, 0, -4)], 10);   // fairing
        }
        b.SnowCap(0, 4.06f, 4.68f, 4.5f, .62f, .14f);
        b.SnowCap(0, 5.96f, 4.62f, .3f, .42f, .14f);
    }

    /// A tracked cabin of 4.8 x 2.6 m that faces +x.
    public static void Tractor(MeshBuilder b, Paint paint)
    {
        b.Banked(4.3f, 2.3f, .2f, .5f, isFilled: !b.Coarse);
        using var raised = b.Place(0, .08f, 0);     // its tracks have sunk in by a hand
        Vector2[] cabin = [new(-2.35f, .8f), new(-2.35f, 2.5f), new(1.5f, 2.5f), new(2.05f, 1.65f), new(2.35f, 1.55f), new(2.35f, .8f)];
        using (b.Place(0, 0, 0, 90))
        {
            b.Paint = paint;
            b.Plate(cabin, 2.3f, .1f);
            b.Paint = Glass;
            b.Plate([new(1.5f, 2.38f), new(1.61f, 2.38f), new(2.03f, 1.73f), new(1.9f, 1.73f)], 1.9f, 0);   // windscreen
            b.Slab(Palette.Steel, 0, .14f, 0, 1.1f, .76f, 4);                                               // belly
        }
        using (b.Place(0, 0, 0, -90)) TractorFront.Build(b, paint);
        using (b.Place(0, 0, 0, 90)) TractorBack(b, paint);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) TractorSide(b, turn == 0 ? 1 : -1);
        b.SnowCap(-.42f, 2.5f, 0, 3.8f, 2.2f, .26f);
        using (b.Place(1.15f, 2.5f, .7f))
        {
            b.Shell(Palette.SteelDark, 0, .11f, .2f, .1f, 8);                                               // beacon
            b.Paint = Flame with { Glow = .4f };
            b.Cylinder(.2f, .4f, .085f, .065f, 8);
        }
    }

    // A door, and two cans of fuel in a rack below a window.
    static void TractorBack(MeshBuilder b, Paint paint)
    {
        const float wall = -2.35f, door = .5f, rack = -.48f;
        b.Patch(Navy, door, .92f, wall - .005f, .86f, 1.46f);
        b.Patch(paint.Tint(1.05f), door, .95f, wall - .011f, .8f, 1.4f);
        b.Mirroring(Glass, door, 1.66f, wall - .017f, .56f, .52f);
        b.Room(2, rack, 1.68f, wall, .72f, .5f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(Flame.Tint(.9f), rack + side * .2f, .98f, wall - .09f, .32f, .46f, .16f);                // can
            b.Slab(Flame, side * .98f, .8f, wall - .02f, .14f, .1f, .05f);                                  // tail lamp
        }
        b.Slab(Palette.SteelDark, rack, .92f, wall - .1f, .84f, .06f, .2f);
        b.Slab(Alloy, 0, .62f, wall - .05f, 2.1f, .12f, .12f);                                              // bumper
        if (b.Coarse) return;
        b.Slab(Palette.SteelDark, rack, 1.2f, wall - .18f, .84f, .05f, .02f);                               // the cans' strap
        foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark, rack + side * .2f, 1.44f, wall - .09f, .14f, .05f, .04f);
        b.Slab(Alloy, door - .3f, 1.42f, wall - .03f, .05f, .2f, .05f);                                     // handle
        foreach (float hinge in (ReadOnlySpan<float>)[1.1f, 2.1f]) b.Slab(Alloy, door + .42f, hinge, wall - .02f, .1f, .08f, .04f);
    }

    static void TractorSide(MeshBuilder b, int front)
    {
        ReadOnlySpan<int> cabin = [6, 5, 0];        // the driver's coat, the wireless, the table
        Track(b);
        for (int window = 0; window < 3; window++)
            b.Room(cabin[window], front * (.85f - window * 1.2f), 1.68f, -1.15f, .9f, .55f);      // windows
        b.Patch(White, 0, 1.2f, -1.16f, 4.4f, .16f);                                    // stripe
        foreach (float x in (float[])[.32f, 1.38f]) b.Patch(Navy, front * x, .86f, -1.165f, .035f, 1.5f);     // door
        if (!b.Coarse)
        {
            for (int rivet = 0; rivet < 12; rivet++) b.Spot(Navy, front * (rivet * .32f - 2.1f), 2.36f, -1.165f, .022f, 4);
            b.Words(Navy, front > 0 ? "AURORA" : "T 2", front * -.5f, 1.28f, -1.17f, .1f);
            b.Slab(Palette.SteelDark, front * .85f, .74f, -1.34f, .5f, .06f, .2f);          // step
        }
        b.Patch(Palette.Black, front * 1.25f, 1.42f, -1.17f, .16f, .05f);               // its handle
        b.Patch(Navy, front * -1.1f, .9f, -1.165f, 1.6f, .2f);                          // vent
    }

    // One belt with its cleats, right round a big wheel at either end and three small ones between. It lies 0.5 to 1.3 m off the middle.
    static void Track(MeshBuilder b)
    {
        const float half = 1.94f, axle = .45f, radius = .41f, thick = .085f, outer = -1.3f, inner = -.5f, cleat = .05f;
        int bends = b.Coarse ? 4 : 8, corners = 2 * (bends + 1);
        Paint belt = Palette.Rubber.Tint(2.1f), tread = Palette.Rubber.Tint(1.5f), dark = Palette.Black.Tint(.8f);
        b.Paint = dark;                                                                                     // what is behind the wheels
        int first = b.Vertices.Count;
        for (int i = 0; i < corners; i++) b.Add(OnBelt(i, radius - thick * .5f, outer + .16f), -Vector3.UnitZ, default);
        for (int i = 2; i < corners; i++) b.Triangle(first, first + i - 1, first + i);
        b.Paint = tread.Tint(.8f);                                                                          // and the side that is turned to the belly
        first = b.Vertices.Count;
        for (int i = 0; i < corners; i++) b.Add(OnBelt(i, radius, inner), Vector3.UnitZ, default);
        for (int i = 2; i < corners; i++) b.Triangle(first, first + i - 1, first + i);
        for (int i = 0; i < corners; i++)
        {
            var outward = OnBelt(i, 1, 0) + OnBelt(i + 1, 1, 0) - OnBelt(i, 0, 0) - OnBelt(i + 1, 0, 0);
            b.Paint = tread;
            b.Flat(outward, OnBelt(i, radius, inner), OnBelt(i + 1, radius, inner), OnBelt(i + 1, radius, outer), OnBelt(i, radius, outer));
            b.Paint = belt;
            b.Flat(-Vector3.UnitZ, OnBelt(i, radius, outer), OnBelt(i + 1, radius, outer), OnBelt(i + 1, radius - thick, outer), OnBelt(i, radius - thick, outer));
            b.Paint = dark;
            b.Flat(-outward, OnBelt(i, radius - thick, outer), OnBelt(i + 1, radius - thick, outer), OnBelt(i + 1, radius - thick, outer + .16f),
                OnBelt(i, radius - thick, outer + .16f));
        }
        foreach (int end in LeftAndRight) Wheel(b, end * half, axle, radius - thick - .01f);
        for (int wheel = -1; wheel <= 1; wheel++) Wheel(b, wheel * .95f, axle - .07f, .25f);
        if (b.Coarse) return;
        for (int i = 0; i < 14; i++) Cleat(-half + i * half / 6.5f, axle + radius, 0);
        foreach (int end in LeftAndRight)
            for (int i = 1; i < 5; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 5);
                Cleat(end * (half + sin * radius), axle + cos * radius, end * i * -36);
            }

        // Over the top from one end to the other, and back below.
        Vector3 OnBelt(int corner, float away, float z)
        {
            corner %= corners;
            int end = corner <= bends ? 1 : -1;
            var (sin, cos) = MathF.SinCos((corner - (end > 0 ? 0 : bends + 1)) * MathF.PI / bends);
            return new(end * (half + sin * away), axle + end * cos * away, z);
        }

        // A bar right across the belt: its top, its end and its two flanks.
        void Cleat(float x, float y, float roll)
        {
            using var _ = b.Place(x, y, (outer + inner) / 2, 0, 0, roll);
            const float wide = (inner - outer) / 2;
            b.Paint = belt;
            b.Flat(Vector3.UnitY, new(-.045f, cleat, -wide), new(.045f, cleat, -wide), new(.045f, cleat, wide), new(-.045f, cleat, wide));
            b.Flat(-Vector3.UnitZ, new(-.045f, cleat, -wide), new(.045f, cleat, -wide), new(.07f, -.01f, -wide), new(-.07f, -.01f, -wide));
            b.Paint = tread;
            foreach (int side in LeftAndRight)
                b.Flat(Vector3.UnitX * side, new(side * .045f, cleat, -wide), new(side * .045f, cleat, wide), new(side * .07f, -.01f, wide), new(side * .07f, -.01f, -wide));
        }
    }

    // A tyre, its rim and its hub, which stands out.
    static void Wheel(MeshBuilder b, float x, float y, float radius)
    {
        b.Spot(Palette.Rubber.Tint(1.7f), x, y, -1.2f, radius, 16);
        b.Spot(Yolk.Tint(.8f), x, y, -1.208f, radius * .66f, 14);
        if (b.Coarse) return;
        using (b.Place(x, y, -1.21f, 0, -90))
        {
            b.Paint = Alloy;
            b.Cylinder(0, .06f, radius * .36f, radius * .24f, 8, 0);
        }
    }
}
