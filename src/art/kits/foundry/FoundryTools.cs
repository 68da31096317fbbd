/*
 * Adds sand, a shovel, a spoon and a riddle to the caller's MeshBuilder, at fixed offsets from its
 * current origin. Build leaves at once if the detail is too small to show. Paint carries over
 * between calls, so Build sets the shaft's colour after Sand has used its own.
 */
using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// What moulders leave lying at the foot of their beds, lower than a step: sand with a shovel in it, a riddle, a casting spoon.
static class FoundryTools
{
    static readonly Paint sand = MouldSand.Tint(1.15f), shaft = Palette.Wood with { Rgb = 0xB08850, Gloss = .1f }, steel = Iron.Tint(1.1f);

    public static void Build(MeshBuilder b)
    {
        if (!b.Shows(.05f)) return;
        Sand(b);
        b.Paint = shaft;
        b.Bar(new(-.12f, .1f, -.04f), new(-1.15f, .035f, -.3f), .018f, sides: 5);                                   // shovel
        b.Bar(new(1.35f, .03f, -.1f), new(.62f, .03f, -.42f), .016f, sides: 5);                                     // spoon
        // Both profiles climb the outside, step in at the rim, go down the inside and close at
        // radius 0, which makes them hollow.
        using (b.Place(1.5f, 0, -.03f))
            b.Vessel(10, [(0, .07f, Soot), (.1f, .12f, Soot.Tint(1.3f)), (.1f, .1f, Charred), (.05f, .07f, Cooling), (.05f, 0, RedHot)]);
        using (b.Place(.75f, 0, .12f, 0, 4))
            b.Vessel(14, [(0, .2f, shaft.Tint(.7f)), (.09f, .2f, shaft), (.09f, .18f, shaft.Tint(1.2f)),
                (.03f, .18f, steel.Tint(.5f)), (.03f, 0, steel.Tint(.7f))]);
    }

    // A low heap that feet have spread.
    static void Sand(MeshBuilder b)
    {
        const int sides = 14;
        b.Paint = sand;
        int inner = b.Add(new(0, .13f, .06f), Vector3.UnitY, default);
        foreach (var (share, high, tint) in (ReadOnlySpan<(float, float, float)>)[(.5f, .085f, .94f), (1, .004f, .7f)])
        {
            // Taken before the ring's points are added, so it is the index of the first. JoinTo
            // gets the single top vertex on the first pass, then the ring before.
            int ring = b.Vertices.Count;
            b.Paint = sand.Tint(tint);
            for (int i = 0; i < sides; i++)
            {
                float spread = 1 + .13f * MathF.Sin(i * 2.1f) + .08f * MathF.Sin(i * 3.7f + share * 3);
                var way = Around(i, sides) * new Vector2(.62f, .34f) * (share * spread);
                b.Add(new(way.X, high, way.Y), Vector3.Normalize(new(way.X, .8f, way.Y)), way);
            }
            b.JoinTo(inner, ring, sides);
            inner = ring;
        }
    }
}
