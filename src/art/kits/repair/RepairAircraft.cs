using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The yard's landmark: a freight aircraft on jacks, high enough to fight under. Its nose points along z.
static class RepairAircraft
{
    const int Sectors = 20, Radome = 2, Cockpit = 4;
    const float WingHeight = 6.5f, HalfSpan = 17.5f;

    static readonly Paint
        white = Ivory with { Rgb = 0xD8D8D0, Gloss = .5f, Rough = .2f },
        metal = white with { Rgb = 0xB8C4CC },
        livery = white with { Rgb = 0xF0A828 },
        stripe = white with { Rgb = 0x2C7088 };

    // The fuselage's frames from nose to tail.
    static readonly (float Z, float Y, float Radius)[] frames =
    [
        (13.4f, 4.15f, .02f), (13.15f, 4.15f, .5f), (12.5f, 4.2f, .95f), (11.4f, 4.3f, 1.3f), (11, 4.36f, 1.42f), (10.1f, 4.66f, 1.76f),
        (8.8f, 4.8f, 1.9f), (7, 4.8f, 1.9f), (5, 4.8f, 1.9f), (3, 4.8f, 1.9f), (1, 4.8f, 1.9f), (-1, 4.8f, 1.9f), (-3, 4.8f, 1.9f),
        (-4.6f, 4.8f, 1.9f), (-6.2f, 4.8f, 1.9f), (-8.5f, 5.1f, 1.62f), (-11, 5.6f, 1.2f), (-13.5f, 6.1f, .75f), (-15.4f, 6.4f, .35f),
        (-15.7f, 6.4f, .02f),
    ];

    public static void Build(MeshBuilder b)
    {
        Fuselage(b);
        using (b.Place(0, 0, 0, -90)) b.BothSides(way => Flank(b, way));
        Fin(b);
        foreach (int side in LeftAndRight)
        {
            Wing(b, side);
            Aerofoil(b, metal, new(0, 6.5f, -13), 3.4f, new(side * 6, 6.7f, -14), 1.6f);    // tailplane
            b.Paint = metal;
            b.Ball(side * 1.65f, 3.7f, 0, .8f, .75f, 3.6f, 10, 2.4f);                       // the undercarriage's fairing
            using (b.Place(side * 5, WingHeight - .45f, 1.5f)) Engine(b, side * 20);
        }
        using (b.Place(-9.6f, WingHeight - .35f, 1.2f)) Engine(b, 55);
        b.Slab(Primer, 9.6f, WingHeight - .8f, 1.3f, 1, .9f, 1.8f);                         // where the fourth engine belongs
    }

    /// The fourth engine, on a rope of that length below the origin.
    public static void LooseEngine(MeshBuilder b, float rope)
    {
        b.Paint = Hollow;
        b.Strut(default, new(0, 2.2f - rope, 0), .05f);                                                             // rope
        foreach (int end in LeftAndRight) b.Strut(new(0, 2.2f - rope, 0), new(0, .5f - rope, .8f + end), .04f);     // slings
        b.Chunk(Palette.Yellow, 0, 2 - rope, 0, .5f, .7f, .3f);                                                     // hook block
        using (b.Place(0, -rope, -.6f)) Engine(b, 10);
    }

    static void Fuselage(MeshBuilder b)
    {
        for (int frame = 0; frame + 1 < frames.Length; frame++)
            for (int sector = 0; sector < Sectors; sector++)
            {
                b.Paint = Panel(frame, sector);
                b.Quad(Corner(frame, sector), Corner(frame, sector + 1), Corner(frame + 1, sector + 1), Corner(frame + 1, sector));
            }

        int Corner(int frame, int sector)
        {
            var (z, y, radius) = frames[frame];
            var (before, after) = (frames[Math.Max(frame - 1, 0)], frames[Math.Min(frame + 1, frames.Length - 1)]);
            var way = Around(sector - Sectors / 4, Sectors);
            float slope = (after.Radius - before.Radius + (after.Y - before.Y) * way.Y) / (before.Z - after.Z);
            return b.Add(new(way.X * radius, y + way.Y * radius, z), Vector3.Normalize(new(way, slope)), new(z, sector * .6f));
        }
    }

    // Rows count from the keel (0) to the spine (9) on both sides.
    static Paint Panel(int frame, int sector) => (frame, Math.Min(sector, Sectors - 1 - sector)) switch
    {
        (< Radome, _) => Tread,
        (Cockpit, >= 6) => Pane,
        (Cockpit + 1, 6) => Pane,
        (12 or 13, >= 3 and <= 6) or (7, 1 or 2) => Primer,
        (_, 4) => stripe,
        (_, 3) => livery,
        (_, < 3) => metal.Tint(frame % 2 == 0 ? 1 : .93f),
        _ => white,
    };

    // Drawn with the nose along x, times the way.
    static void Flank(MeshBuilder b, int way)
    {
        b.Words(stripe, "PELICAN", way * 6, 5.15f, -1.92f, .56f);
        for (int port = 0; port < 4; port++) b.Spot(Pane, way * (2.2f - port * 1.4f), 5.15f, -1.9f, .22f, 8);  // portholes
        b.Words(white, "07", way * -12.9f, 10, -.26f, 1.5f);
        b.Patch(Hollow, way * -4.6f, 4.25f, -1.92f, 2.2f, 1.1f);    // the skin is off, the ribs show
        for (int rib = 0; rib < 5; rib++) b.Patch(Primer, way * (-3.7f - rib * .45f), 4.25f, -1.94f, .1f, 1.1f);  // ribs
        for (int stringer = 0; stringer < 3; stringer++) b.Patch(Primer.Tint(.8f), way * -4.6f, 4.45f + stringer * .3f, -1.93f, 2.2f, .06f);
    }

    static void Fin(MeshBuilder b)
    {
        b.Paint = livery;
        b.Plate([new(-5.5f, 6.5f), new(-9.8f, 7.7f), new(-12.2f, 13), new(-14.2f, 13), new(-14.4f, 6.4f)], .48f, .2f);      // fin
        b.Paint = stripe;
        b.Plate([new(-14.25f, 13), new(-15, 12.8f), new(-15.8f, 7), new(-14.45f, 6.8f)], .3f, .1f);                         // rudder
    }

    static void Wing(MeshBuilder b, int side)
    {
        (float From, float To, Paint Paint)[] sections =
        [
            (0, 3.5f, white), (3.5f, 7.5f, metal), (7.5f, 11.5f, side > 0 ? Primer : white),
            (11.5f, 15.4f, metal), (15.4f, HalfSpan, livery),
        ];
        foreach (var (from, to, paint) in sections) Aerofoil(b, paint, Spar(from), Chord(from), Spar(to), Chord(to));

        Vector3 Spar(float span) => new(side * span, WingHeight + span * .025f, 0);
        static float Chord(float span) => float.Lerp(4.8f, 2.2f, span / HalfSpan);
    }

    static void Aerofoil(MeshBuilder b, Paint paint, Vector3 root, float rootChord, Vector3 tip, float tipChord)
    {
        b.Paint = paint;
        using (b.Place(0, 0, 0, 0, 0, -90)) b.Loft([Rib(root, rootChord), Rib(tip, tipChord)], 12);

        static Ring Rib(Vector3 at, float chord) => new(at.X, chord * .075f, chord / 2, -at.Y, at.Z);
    }

    static void Engine(MeshBuilder b, float turned)
    {
        using (b.Place(0, 0, 0, 0, 90))
        {
            b.Paint = white;
            b.Loft([new(-2, .2f, .2f), new(-.4f, .62f, .72f), new(1.8f, .66f, .76f)], 12, closeEnd: false);         // nacelle
            b.Paint = stripe;
            b.Loft([new(1.8f, .66f, .76f), new(2.5f, .56f, .62f), new(2.7f, .36f, .36f)], 12, closeStart: false);   // cowling
            b.Paint = livery;
            b.Loft([new(2.7f, .34f, .34f), new(3.1f, .26f, .26f), new(3.45f, .02f, .02f)], 8, closeStart: false);   // spinner
        }
        foreach (int blade in AllRound)
            using (b.Place(0, 0, 2.9f, 0, 0, turned + blade))
            {
                b.Profile(Tread, .07f, [new(-.08f, .2f), new(.08f, .2f), new(.2f, .9f),
                    new(.15f, 1.6f), new(-.15f, 1.6f), new(-.2f, .9f)]);                                            // blade
                b.Slab(livery, 0, 1.6f, 0, .3f, .26f, .07f);                                                        // its tip
            }
    }
}
