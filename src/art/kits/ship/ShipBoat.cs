using System;
using System.Numerics;
using static Art.ShipKit;

namespace Art;

/// A lifeboat in her davits, along z, around the origin on the deck's level. The ship lies towards -x.
static class ShipBoat
{
    const float HalfLength = 2.4f, HalfBeam = .78f, Keel = .5f, Gunwale = 1.5f, Crown = 1.98f;

    static readonly Paint planks = White.Tint(1.12f) with { Grain = Grain.None, Gloss = .4f }, canvas = new(0xE89A34, .12f, Grain.Cloth, .5f),
        oak = Palette.Wood.Tint(.95f), davit = Buff;

    public static void Hung(MeshBuilder b)
    {
        Hull(b);
        foreach (int end in LeftAndRight) Davit(b, end * 1.62f);
        if (b.Coarse) return;
        // Her name, for whoever is in the water, and the line that he holds on to.
        using (b.Place(-HalfBeam - .02f, 1.2f, 0, 90))
        {
            b.Slab(Navy, 0, -.1f, 0, 1.3f, .22f, .03f);
            b.Words(White.Tint(1.15f), "CORAL STAR", 0, .01f, -.02f, .12f);
        }
        Span<Vector3> line = stackalloc Vector3[13];
        for (int i = 0; i < line.Length; i++)
        {
            float z = (i / 6f - 1) * 2;
            line[i] = new(-Beam(z / HalfLength) * HalfBeam - .035f, Gunwale - (i % 2 == 0 ? .07f : .3f), z);
        }
        b.Paint = Rope;
        b.Hose(line, .018f, 4, 2);
    }

    // Pointed at both ends, her planks lapped one over the next; the canvas is drawn over a ridge and tied below the gunwale.
    static void Hull(MeshBuilder b)
    {
        Paint shade = planks.Tint(.62f), dark = Navy.Tint(1.25f);
        int sides = b.Coarse ? 12 : 24;
        b.Vessel(sides, [(Keel, .08f, dark), (Keel + .12f, .5f, dark), (.78f, .74f, dark), (.78f, .74f, planks.Tint(.8f)), (.94f, .86f, planks),
            (.94f, .87f, shade), (.97f, .88f, planks), (1.16f, .95f, planks), (1.16f, .96f, shade), (1.19f, .97f, planks), (1.4f, .99f, planks)], Pointed);
        b.Vessel(sides, [(1.4f, 1.02f, oak.Tint(.7f)), (1.42f, 1.05f, oak), (Gunwale, 1.05f, oak.Tint(1.2f)), (Gunwale, .99f, oak)], Pointed);
        b.Vessel(sides, [(Gunwale - .03f, 1.01f, canvas.Tint(.7f)), (Gunwale + .05f, .98f, canvas), (Gunwale + .22f, .66f, canvas.Tint(1.05f)),
            (Crown - .07f, .26f, canvas.Tint(1.12f)), (Crown, .02f, canvas.Tint(1.2f))], at => Pointed(at with { Y = at.Y - Sag(at) }));

        // Between its battens it hangs a little.
        static float Sag(Vector3 at) => at.Y < Gunwale + .1f ? 0 : .05f * (1 + MathF.Cos(at.Z * 13));
        static Vector3 Pointed(Vector3 at)
        {
            float along = at.Z, far = MathF.Min(MathF.Abs(along), 1);
            return new(at.X * HalfBeam * (1 - .3f * far * far * far), at.Y + .16f * far * far * far, along * HalfLength);
        }
    }

    // Half of her breadth at a share of her half length.
    static float Beam(float along) => MathF.Sqrt(MathF.Max(0, 1 - along * along)) * (1 - .3f * MathF.Abs(along * along * along));

    // It stands on the deck's edge, bends over her and bears her end by a block.
    static void Davit(MeshBuilder b, float z)
    {
        const float foot = -1.2f, top = 2.75f;
        b.Slab(davit.Tint(.8f), foot, .18f, z, .26f, .12f, .3f);
        b.Paint = davit;
        b.Hose([new(foot, .2f, z), new(foot, 1.3f, z), new(foot + .04f, 2.2f, z), new(foot + .42f, top - .04f, z), new(-.12f, top, z), new(.02f, top - .14f, z)], .075f,
            b.Coarse ? 5 : 10, b.Coarse ? 1 : 3, .055f);
        b.Paint = Rope;
        b.Bar(new(0, 1.62f, z), new(0, top - .24f, z), .026f, sides: 4);
        if (b.Coarse) return;
        foreach (float y in (ReadOnlySpan<float>)[1.58f, top - .34f]) b.Chunk(Navy.Tint(1.2f), 0, y, z, .1f, .17f, .12f);                        // blocks
        b.Slab(Palette.Yellow, foot, 1.02f, z, .17f, .1f, .17f);
        b.Hoop(Palette.SteelDark, foot, .82f, z - .07f, .05f, .02f, .05f, 8);
    }
}
