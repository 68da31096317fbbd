using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.Livery;
using static Art.MechShape;

namespace Art;

/// What belongs to the walker and is apart from his body, and what is left of machines.
public static partial class Machines
{
    /// The walker's aerial: on a mast above his rockets, where neither arm gets at it.
    static void Dish(MeshBuilder b)
    {
        b.Paint = plate;
        b.Box(0, 0, 0, .3f, .08f, .3f, .02f);                                                           // foot
        b.Bar(new(0, 0, 0), new(0, .38f, -.06f), .075f, .055f, 10, true);                               // mast,
        b.Paint = steel;
        foreach (int s in LeftAndRight) b.Bar(new(s * .11f, .03f, .1f), new(s * .03f, .3f, -.02f), .022f, sides: 6);      // and its stays
        b.Paint = rubber;
        b.Hose([new(.08f, .02f, -.12f), new(.09f, .2f, -.16f), new(.02f, .36f, -.1f)], .018f, 6, 4);
        using var _ = b.Place(0, .4f, 0, -8, 76);
        b.Paint = frame;
        b.Cylinder(-.1f, .03f, .12f, .08f, 12);                                                         // joint
        b.Paint = armour;
        b.Loft([new(-.01f, .07f, .07f), new(.06f, .2f, .2f), new(.15f, .31f, .31f), new(.165f, .315f, .315f)], 30, 0, false, false);     // dish
        Hollow(b, [new(.315f, .165f), new(.262f, .156f)]);                                              // its rim
        b.Paint = bowl;
        Hollow(b, [new(.262f, .156f), new(.19f, .08f)]);                                                // and its inside, with a ring
        b.Paint = steel;
        Hollow(b, [new(.19f, .08f), new(.155f, .073f)]);
        b.Paint = bowl;
        Hollow(b, [new(.155f, .073f), new(.02f, .045f)]);
        b.Paint = steel;
        b.Bar(new(0, .01f, 0), new(0, .25f, 0), .045f, .035f, 8);                                       // feed
        b.Paint = eye;
        b.Ball(0, .27f, 0, .06f, .06f, .06f, 10);                                                        // light
    }

    /// The inside of a bowl that opens along y: radius and height from its rim inwards.
    static void Hollow(MeshBuilder b, ReadOnlySpan<Vector2> rings)
    {
        int sides = (int)(30 * b.Roundness);
        for (int r = 0; r < rings.Length; r++)
            for (int i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                var at = new Vector3(sin * rings[r].X, rings[r].Y, cos * rings[r].X);
                int made = b.Add(at, new Vector3(0, .45f, 0) - at, new(i * .1f, r * .1f));
                if (r > 0 && i > 0) b.Quad(made, made - 1, made - sides - 2, made - sides - 1);
            }
    }

    /// A burnt-out hull and what has come off it.
    static void Scrap(MeshBuilder b)
    {
        b.Paint = frame.Tint(.7f);
        using (b.Place(0, .14f, 0, 20, 8, 12)) b.Box(0, 0, 0, .42f, .24f, .56f, .05f, .8f);     // hull
        b.Paint = heat;
        b.Box(.04f, .25f, .02f, .14f, .05f, .2f);                                               // embers
        (b.Paint, b.Edge) = (armour.Tint(.6f), steel.Tint(.7f));
        using (b.Place(.3f, .2f, .06f, 24, 0, -52))
        {
            b.Box(0, 0, 0, .5f, .05f, .62f, .016f, .8f);                                        // a plate leans on it
            b.Box(.02f, .03f, 0, .1f, .03f, .56f, .01f);                                        // its rib
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                for (int i = -1; i <= 1; i++) b.Ball(side * .15f, .025f, i * .2f, .03f, .025f, .03f, 6);      // rivets
        }
        using (b.Place(-.34f, .04f, .3f, -35, 4, 6)) b.Box(0, 0, 0, .42f, .05f, .34f, .016f, .7f);      // and one lies before it
        b.Edge = null;
        using (b.Place(-.16f, .2f, .3f, 20, 62))                                                // a wheel has come to rest against it
        {
            b.Paint = rubber;
            b.Cylinder(-.06f, .06f, .2f, sides: 14, bevel: .02f);
            b.Paint = steel.Tint(.7f);
            b.Cylinder(-.075f, .075f, .11f, sides: 10, bevel: .01f);
        }
        b.Paint = rubber;
        b.Hose([new(-.1f, .2f, -.2f), new(-.4f, .16f, -.3f), new(-.52f, .03f, -.1f), new(-.7f, .03f, 0)], .03f);
    }

    /// One of the depot's own turrets, burnt out: it lies on its side with its eye up, a leg in the air.
    static void Hulk(MeshBuilder b)
    {
        Paint black = frame.Tint(.45f), charred = moss.Tint(.62f), rubbed = steel.Tint(.8f);
        using (b.Place(0, .25f, 0, 0, -24, 34))
        {
            b.Paint = black;
            b.Box(0, -.05f, -.1f, .74f, .52f, .9f, .06f, .9f, .9f);                                 // housing
            b.Box(0, -.08f, .62f, .8f, .38f, .6f, .05f, .94f, .94f);                                // and that of its barrels
            (b.Paint, b.Edge) = (charred, rubbed);
            b.Box(0, .25f, -.2f, .86f, .14f, .8f, .035f, .8f, .84f);                                // roof
            foreach (int s in LeftAndRight)
                using (b.Place(s * .43f, -.04f, -.06f, 0, 0, s * -9)) b.Box(0, 0, 0, .1f, .42f, .78f, .03f, 1, .84f);       // cheek
            b.Edge = null;
            foreach (int s in LeftAndRight)
                using (Ahead(b, s * .19f, -.06f, 0))
                {
                    b.Paint = black.Tint(1.5f);
                    b.Cylinder(.9f, s < 0 ? 1.36f : 1.12f, .12f, .11f, 12, .012f);                   // barrels, one broken off
                    b.Paint = rubber;
                    b.Cylinder(.9f, s < 0 ? 1.385f : 1.145f, .07f, sides: 10, bevel: 0);
                }
            using (b.Place(0, .32f, .3f, 0, -38))
            {
                b.Paint = black.Tint(1.3f);
                using (Ahead(b, 0, 0, 0)) b.Cylinder(-.1f, .12f, .27f, .25f, 16, .02f);
                DeadEye(b, .2f);
            }
            b.Paint = heat;
            b.Box(.1f, .325f, -.3f, .16f, .03f, .3f, .01f);                                         // embers
            Stripes(b, 0, -.22f, .945f, .7f, .1f);
        }
        Leg(new(-.42f, .4f, -.4f), new(-.82f, .98f, -.56f), new(-1.18f, .56f, -.66f));
        Leg(new(.34f, .22f, -.46f), new(.78f, .3f, -.9f), new(1.22f, .05f, -.82f));
        (b.Paint, b.Edge) = (charred.Tint(1.2f), rubbed);
        using (b.Place(.86f, .05f, .42f, 32, 5, 4)) b.Box(0, 0, 0, .62f, .05f, .46f, .016f, .7f);   // a plate has come off
        b.Edge = null;
        b.Paint = rubber;
        b.Hose([new(-.4f, .3f, -.2f), new(-.8f, .14f, 0), new(-.86f, .03f, .34f), new(-1.14f, .03f, .5f)], .035f, 6, 3);

        void Leg(Vector3 hip, Vector3 knee, Vector3 foot)
        {
            b.Paint = black.Tint(1.3f);
            b.Bar(hip, knee, .09f, .08f, 8, true);
            b.Bar(knee, foot, .075f, .05f, 8, true);
            b.Ball(knee.X, knee.Y, knee.Z, .11f, .11f, .11f, 8);
            var middle = Vector3.Lerp(knee, foot, .45f);
            (b.Paint, b.Edge) = (charred, rubbed);
            using (Facing(b, middle + new Vector3(0, .06f, 0), Vector3.Normalize(new(foot.Z - knee.Z, .9f, knee.X - foot.X)))) b.Box(0, 0, 0, .34f, .2f, .07f, .018f);
            b.Edge = null;
            b.Paint = rubbed;
            foreach (int s in LeftAndRight) b.Bar(foot, foot + (foot - knee) * .3f + new Vector3(0, 0, s * .1f), .045f, .01f, 6, true);        // claws
        }
    }

    /// A part of him after the fire.
    static void Burnt(MeshBuilder b, Action<MeshBuilder> build)
    {
        build(b);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)) vertex = vertex.Tint(.45f);
    }

    /// A hole that has been blown into armour which looks along z: it still glows at heart, and plates stand off round it.
    static void Wound(MeshBuilder b)
    {
        Ragged(b, .34f, .01f, new(0x100C0B));
        Ragged(b, .25f, .02f, new(0xD0380A, 0, Glow: .45f));
        Ragged(b, .15f, .03f, new(0xFFB848, 0, Glow: 1));
        for (int i = 0; i < 7; i++)
            using (b.Place(0, 0, 0, 0, 0, i * 51))
            {
                b.Paint = i % 2 == 0 ? frame.Tint(.5f) : armour.Tint(.4f);
                using (b.Place(0, .3f, .05f, 0, 42 + i % 3 * 12)) b.Box(0, 0, 0, .17f, .15f, .02f, .004f, .4f);
            }
    }

    /// A torn patch that looks along z.
    static void Ragged(MeshBuilder b, float size, float proud, Paint paint)
    {
        ReadOnlySpan<float> torn = [1, .92f, .76f, .84f, 1.1f, 1.2f, .9f, .72f, .8f, 1.05f, 1.25f, 1, .74f, .82f];
        int corners = torn.Length;
        b.Paint = paint;
        int middle = b.Add(new(0, 0, proud), Vector3.UnitZ, default);
        for (int i = 0; i <= corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i % corners * MathF.Tau / corners);
            float reach = size * torn[i % corners];
            int made = b.Add(new(cos * reach * 1.2f, sin * reach, proud), Vector3.UnitZ, new(cos, sin));
            if (i > 0) b.Triangle(middle, made - 1, made);
        }
    }

    /// The walker's face after the fire, over his own: bones that are black at the root alone, and a broken lens with the last of its glow.
    static void DeadFace(MeshBuilder b)
    {
        const float Over = .012f;
        using var _ = b.Place(0, .05f, 0);
        MechShape.Bones(b, Over);
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices))
        {
            float clean = MathF.Max((vertex.Position.Y - 1.02f) / .4f, (vertex.Position.Z - .68f) / .4f);
            vertex = vertex.Tint(float.Lerp(.16f, 1, Math.Clamp(clean, 0, 1)));
        }
        BrokenLens(b);
    }

    /// Thick glass in shards round the place where it was struck; what still glows behind it shows in the cracks.
    static void BrokenLens(MeshBuilder b)
    {
        const float Radius = .29f, Depth = .14f, Crack = .007f;
        ReadOnlySpan<float> bearings = [.1f, .8f, 1.25f, 1.9f, 2.5f, 3.25f, 3.8f, 4.7f, 5.5f], rings = [.035f, .15f, .31f];
        ReadOnlySpan<uint> tones = [0x0C1218, 0x16222C, 0x0E161E, 0x22323C, 0x0A0E14];
        var struck = new Vector2(.05f, .05f);
        using var _ = b.Place(0, .5f, .88f);
        b.Paint = new(0xC83008, 0, Glow: .4f);
        b.Ball(0, 0, 0, Radius * .95f, Radius * .95f, Depth * .72f, 20);
        b.Paint = new(0xFF7420, 0, Glow: .5f);
        b.Ball(struck.X, struck.Y, Depth * .72f, .06f, .05f, .02f, 9);
        for (int ring = 1; ring < rings.Length; ring++)
            for (int i = 0; i < bearings.Length; i++)
            {
                if (ring == 1 && i % 5 == 2) continue;         // it has fallen out
                float from = bearings[i], to = i + 1 < bearings.Length ? bearings[i + 1] : bearings[0] + MathF.Tau;
                float near = rings[ring - 1] + Crack * (i % 3), far = rings[ring] - Crack * ((i + 1) % 3), lean = (i * 7 + ring * 3) % 5 * .06f - .12f;
                b.Paint = new(tones[(i * 3 + ring) % tones.Length], .3f);
                b.Quad(Corner(from, near, 1, lean), Corner(from, far, 1, lean), Corner(to, far, -1, lean), Corner(to, near, -1, lean));
            }

        int Corner(float bearing, float away, int side, float lean)
        {
            var (sin, cos) = MathF.SinCos(bearing);
            var at = struck * (1 - away / Radius) + new Vector2(cos, sin) * away;
            at += new Vector2(-sin, cos) * (side * Crack);
            at *= MathF.Min(1, Radius * .99f / at.Length());
            float height = Depth * MathF.Sqrt(1 - at.LengthSquared() / (Radius * Radius));
            return b.Add(new(at.X, at.Y, height + .016f), Vector3.Normalize(new(at.X * 1.5f + lean, at.Y * 1.5f - lean, .4f)), default);
        }
    }

    static void Glow(MeshBuilder b, Vector3 size, Paint paint, float strength = 1)
    {
        b.Paint = paint with { Gloss = 0, Grain = Grain.None, Glow = strength };
        b.Box(0, 0, 0, size.X, size.Y, size.Z, MathF.Min(size.X, MathF.Min(size.Y, size.Z)) * .3f);
    }

    /// Thick glass in a steel frame, with a white-hot core behind it.
    static void Vent(MeshBuilder b, Vector3 size)
    {
        var (w, h, d) = (size.X, size.Y, size.Z);
        var glass = new Paint(0xF0701C, 0, Glow: .28f);
        b.Paint = glass;
        b.Box(0, 0, 0, w * .97f, h * .9f, d * .97f, .02f);                                              // glass
        b.Paint = new(0xFFC860, 0, Glow: .8f);
        b.Box(0, 0, 0, w * .78f, h * .3f, d * .985f, .01f);                                             // core, seen from the front
        b.Box(0, 0, 0, w * .985f, h * .3f, d * .7f, .01f);                                              // and from the sides
        b.Paint = frame;
        foreach (int up in LeftAndRight) b.Box(0, up * h * .46f, 0, w + .02f, MathF.Min(.045f, h * .2f), d + .02f, .012f);
        foreach (int s in LeftAndRight)
            foreach (int t in LeftAndRight) b.Box(s * w * .49f, 0, t * d * .49f, .045f, h, .045f, .01f);     // posts
    }

    /// The walker's knee while it is his weak spot: an armour plate has swung up, and behind it and in the joint's ends he glows.
    static void HotKnee(MeshBuilder b)
    {
        Paint deep = new(0xE0480C, 0, Glow: .3f), hot = new(0xFFB040, 0, Glow: .8f);
        using (b.Place(0, .05f, .2f, 0, 14))
        {
            b.Paint = frame;
            b.Box(0, 0, 0, .36f, .3f, .12f, .03f);                                              // housing
            b.Paint = deep;
            b.Box(0, 0, .05f, .28f, .22f, .03f, .004f);                                         // its glowing ground
            b.Paint = hot;
            b.Box(0, 0, .056f, .22f, .1f, .028f, .004f);                                        // and heart
            b.Paint = frame;
            for (int i = -1; i <= 1; i++)
                using (b.Place(0, i * .072f, .078f, 0, -30)) b.Box(0, 0, 0, .3f, .014f, .05f, .004f);       // slats
            b.Paint = plate;
            foreach (int s in LeftAndRight) b.Box(s * .19f, 0, .02f, .05f, .34f, .2f, .018f);   // cheeks
            b.Paint = armour;
            using (b.Place(0, .17f, .07f, 0, -38)) b.Box(0, 0, .08f, .4f, .04f, .24f, .014f);   // the plate that has swung up
        }
        foreach (int s in LeftAndRight)
            using (b.Place(s * .2f, 0, 0, 0, 0, 90))
            {
                b.Paint = frame;
                b.Cylinder(-.045f, .045f, .15f, sides: 16, bevel: .012f);                       // the joint's ends
                b.Paint = deep;
                b.Cylinder(-.05f, .05f, .115f, sides: 16, bevel: .004f);
                b.Paint = hot;
                b.Cylinder(-.056f, .056f, .065f, sides: 12, bevel: .004f);
            }
    }
}
