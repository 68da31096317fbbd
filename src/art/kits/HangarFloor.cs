using System;
using System.Numerics;

namespace Art;

/// The lobby's floor: slabs that have just been washed down. The evening behind the gate lies in the water once more.
static class HangarFloor
{
    const float Half = 14, Near = -8, Far = 20, Slab = 4;

    static readonly Paint slab = new(0x29363F);

    /// Water: x, z and how large. It lies where one sees past whoever stands on the plinth.
    static readonly (float X, float Z, float Radius)[] pools =
        [(1.35f, -.2f, .42f), (2, 2.6f, .8f), (-2.8f, 8, 1.5f), (2.4f, 9.4f, 1.4f)];

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(7);
        for (float z = Near; z < Far; z += Slab)
            for (float x = -Half; x < Half; x += Slab)
            {
                b.Paint = slab.Tint(chance.Between(.9f, 1.1f));
                b.Sheet(x, z, MathF.Min(x + Slab, Half), z + Slab, 0, 2);
            }
        b.Joints(-Half, Near, Half, Far, Slab);
        b.Tyres(-.4f, 4, 4, 14, .8f, 1.7f, .26f, .7f);         // out through the gate
        b.Spill(3.4f, 10, .6f, chance);                         // below an engine
        foreach (var (x, z, radius) in pools) b.Puddle(x, z, radius, chance);
    }
}
