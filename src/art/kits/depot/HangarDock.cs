using System;
using System.Numerics;
using static Art.DepotKit;

namespace Art;

/// The dock in which the walker slept, between the hangar's gate and its back wall: a ring of light that fed him, before which one sees his
/// outline, two towers whose clamps have let go of him, and the cables that he tore off as he woke.
static class HangarDock
{
    /// The hall itself: only the dock is lit.
    public static readonly Paint Dark = new(0x2A3844, .3f, Grain.Plates, .8f);

    static readonly Paint
        frame = new(0x1C262E, .4f), rail = new(0xD89A28, .35f, Grain.Scratches, .5f), deck = new(0x3A4854, .4f, Grain.Scratches, .5f),
        hose = new(0x181C22, .5f), plug = new(0xE0702C, .4f),
        heart = new(0xE8F8FF, 0, Glow: .8f), light = new(0x9CDCFF, 0, Glow: .5f), dim = new(0x3C88BC, 0, Glow: .2f);

    const float Middle = 7.5f, Radius = 3.5f;       // of the ring, metres

    public static void Build(MeshBuilder b, float back)
    {
        if (b.Distant) return;          // for whoever is so far away the gate is still shut
        using (b.Place(0, 0, back - .02f)) Ring(b);
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * 3.75f, 0, 8.2f)) Tower(b, side);
            Cables(b, side, back);
        }
    }

    // Segments of light between spokes, brightest at the hub, in a steel collar with the lugs that it hangs from.
    static void Ring(MeshBuilder b)
    {
        const int spokes = 12;
        const float hub = .95f;
        int around = b.Coarse ? 24 : 36;
        b.Spot(frame, 0, Middle, 0, Radius + .5f, around);
        Glass(hub, light.Mixed(heart, .7f), Radius * .62f, light);
        Glass(Radius * .66f, light, Radius, dim);
        for (int i = 0; i < spokes; i++)
            using (b.Place(0, Middle, -.05f, 0, 0, i * 360f / spokes)) b.Patch(frame, 0, hub, 0, .17f, Radius - hub);
        b.Hoop(deck, 0, Middle, 0, Radius, .42f, .34f, around);
        b.Hoop(rail, 0, Middle, -.3f, Radius + .1f, .16f, .1f, around);
        b.Hoop(deck, 0, Middle, -.04f, hub - .24f, .26f, .3f, 18);
        b.Spot(heart, 0, Middle, -.06f, hub - .24f, 16);
        for (int i = 0; i < 4; i++)
            using (b.Place(0, Middle, -.1f, 0, 0, 45 + i * 90)) b.Slab(rail, 0, Radius + .2f, 0, .9f, .55f, .5f);

        void Glass(float from, Paint inner, float to, Paint outer)
        {
            for (int i = 0; i < around; i++)
            {
                Vector2 one = Symmetry.Around(i, around), next = Symmetry.Around(i + 1, around);
                b.Blend(-Vector3.UnitZ, (At(one * from), inner), (At(one * to), outer), (At(next * to), outer), (At(next * from), inner));
            }
        }

        static Vector3 At(Vector2 place) => new(place.X, Middle + place.Y, -.03f);
    }

    // Four posts with two decks. From the upper one an arm reaches in, whose jaws stand open.
    static void Tower(MeshBuilder b, int side)
    {
        const float half = .72f, high = 8.2f;
        foreach (int x in LeftAndRight)
        {
            foreach (int z in LeftAndRight) b.Upright(frame, x * half, 0, z * half, .16f, high, .16f);
            b.Paint = frame;
            for (int storey = 0; storey < 3; storey++)
                b.Strut(new(x * half, storey * 2.7f + .2f, -half), new(-x * half, storey * 2.7f + 2.6f, -half), .05f);
        }
        foreach (float y in (ReadOnlySpan<float>)[2.7f, 5.4f])
        {
            b.Slab(deck, 0, y, 0, half * 2 + .5f, .14f, half * 2 + .5f);
            using (b.Place(-half - .25f, y + .01f, -half - .27f)) Markings.Hazard(b, half * 2 + .5f, .12f, .2f);
            foreach (float up in (ReadOnlySpan<float>)[.55f, 1.05f]) b.Patch(rail, 0, y + up, -half - .2f, half * 2 + .4f, .07f);
            for (int post = -1; post <= 1; post++) b.Patch(rail, post * (half + .16f), y + .14f, -half - .19f, .06f, .95f);
        }
        b.Slab(rail, 0, 3.6f, -half - .3f, .44f, .3f, .16f);                                    // its lamp
        b.Patch(Lit, 0, 3.64f, -half - .39f, .36f, .2f);
        // The arm: a ram, a wrist, and two fingers bent upwards and down.
        float wrist = -side * 1.1f;
        b.Slab(rail, -side * .75f, 6.1f, -.5f, .9f, .42f, .42f);
        b.Slab(deck, wrist, 5.95f, -.5f, .34f, .72f, .6f);
        b.Paint = deck;
        foreach (int up in LeftAndRight)
            b.Hose([new(wrist, 6.3f + up * .28f, -.5f), new(wrist - side * .3f, 6.3f + up * .62f, -.5f),
                new(wrist - side * .62f, 6.3f + up * .72f, -.5f), new(wrist - side * .82f, 6.3f + up * .52f, -.5f)], .13f, 6, b.Coarse ? 1 : 3, .05f);
    }

    // From the beams: one still hangs in a bow to the ring, the others end in a plug that was torn out.
    static void Cables(MeshBuilder b, int side, float back)
    {
        const float top = 10.2f;
        int steps = b.Coarse ? 2 : 4;
        b.Paint = hose;
        b.Hose([new(side * 3.2f, top, 8.6f), new(side * 3.1f, 7.4f, 9.6f), new(side * 3.2f, 6, 11), new(side * 3.4f, 5.6f, back - .2f)],
            .11f, 6, steps);
        b.Hose([new(side * 3.5f, 2.8f, 7.4f), new(side * 3, .5f, 6.6f), new(side * 2, .1f, 6.2f), new(side * .9f, .12f, 5.2f)], .12f, 6, steps);
        foreach (var (x, low, z) in (ReadOnlySpan<(float, float, float)>)[(1.25f, 6.4f, 7.6f), (2.1f, 5.2f, 8.8f)])
        {
            var end = new Vector3(side * (x - .34f), low, z - .2f);
            b.Paint = hose;
            b.Hose([new(side * (x + .2f), top, z), new(side * (x + .12f), (top + low) / 2 + .3f, z), end], .075f, 6, steps);
            b.Slab(plug, end.X, low - .26f, end.Z, .2f, .3f, .2f);
        }
    }
}
