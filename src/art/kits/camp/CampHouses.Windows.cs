using System;
using System.Numerics;

namespace Art;

/// What one sees of the rooms: warm shade, and before it a lattice, a curtain or a lit pane.
static partial class CampHouses
{
    static readonly Paint shade = new(0x64402E, .02f), ceiling = new(0x38241C, .02f), pane = new(0xD09850, .1f, Glow: .1f);

    /// A round-headed opening in a thick wall that faces -z, by the middle of its lower edge.
    /// <param name="reveal">The wall's own thickness, which one sees to both sides and above.</param>
    public static void Opening(MeshBuilder b, District district, Paint reveal, float x, float y, float z, float w, float h, int kind)
    {
        const float apart = .012f;
        float thick = w * .12f, wide = w - 2 * thick, high = h - thick * 1.3f, spring = y + high - wide / 2;
        b.Arch(reveal, x, y, z, w, h);
        z -= apart;
        // The room: light falls on what is low in it.
        int steps = b.Coarse ? 4 : 6, first = b.Vertices.Count;
        Corner(new(x - wide / 2, y));
        Corner(new(x + wide / 2, y));
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
            Corner(new(x + cos * wide / 2, spring + sin * wide / 2));
        }
        for (int i = first + 2; i < b.Vertices.Count; i++) b.Triangle(first, i - 1, i);
        z -= apart;
        switch (kind % 3)
        {
            case 0:
                Lattice(district.Wood.Tint(1.15f));
                break;
            case 1:                                                                                 // curtains, drawn aside, and a lamp on the table behind them
                if (!b.Coarse && wide > .5f)
                {
                    float table = y + high * .3f;
                    b.Spot(shade.Tint(1.13f), x, table + wide * .14f, z, wide * .34f, 14);
                    b.Patch(ceiling, x, table - .05f, z - apart, wide * .62f, .05f);
                    b.Decal(flame with { Glow = .75f }, z - apart, [new(x - wide * .07f, table), new(x + wide * .07f, table), new(x + wide * .045f, table + wide * .2f),
                        new(x - wide * .045f, table + wide * .2f)]);
                    z -= apart * 2;
                }
                foreach (int side in LeftAndRight)
                    b.Decal((side > 0 ? district.Cloth : district.Cloth.Tint(1.2f)) with { Glow = .04f }, z, [new(x + side * wide * .5f, y), new(x + side * wide * .5f, spring),
                        new(x + side * wide * .04f, spring + wide * .36f), new(x + side * wide * .3f, y + high * .36f), new(x + side * wide * .24f, y)]);
                break;
            default:                                                                                // a lamp behind a pane
                b.Arch(pane, x, y, z, wide, high);
                z -= apart;
                Lattice(district.Wood.Tint(.8f));
                break;
        }

        void Lattice(Paint wood)
        {
            int bars = b.Coarse ? 1 : 2, rails = b.Coarse ? 1 : 4;
            for (int i = 1; i <= bars; i++) b.Patch(wood, x + (i / (bars + 1f) - .5f) * wide, y, z, .035f, high - .05f);
            for (int i = 1; i <= rails; i++) b.Patch(wood, x, y + i * (spring - y) / (rails + (b.Coarse ? 1 : 0)) - .02f, z - apart, wide, .035f);
        }

        void Corner(Vector2 at)
        {
            b.Paint = shade.Towards(ceiling, Math.Clamp((at.Y - y) / high, 0, 1));
            b.Add(new(at, z), -Vector3.UnitZ, at);
        }
    }
}
