using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// What wind and people have made of the table mountains, some 200 m away.
static class CampHorizon
{
    /// Redder than all walls and all sand, so that the distance stands apart from the town.
    public static readonly Paint Red = new(0xBC7C3C, .04f, Grain.Stone, .9f);

    static readonly Paint[] layers =
        [Red, Red.Tint(1.2f), Red.Tint(.6f), Red.Tint(1.1f), Red.Tint(.66f), Red.Tint(1.4f)];

    /// What is left of a table mountain that the wind has broken through: two sheer legs under one flat roof, and a lower step beside it.
    public static void StoneArch(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        const float crown = .76f;        // of its height, where the gate closes
        ReadOnlySpan<float> levels = [-.05f, .18f, .22f, .46f, .62f, .71f, crown];
        foreach (int side in LeftAndRight)
        {
            const int sides = 6;
            var leg = new Vector3[levels.Length, sides];
            ReadOnlySpan<float> shaken = [chance.Within(.03f), chance.Within(.03f), chance.Within(.03f)];
            for (int row = 0; row < levels.Length; row++)
            {
                float up = levels[row], gate = .28f * MathF.Sqrt(MathF.Max(0, 1 - up * up / (crown * crown))) - .045f, foot = row < 2 ? .1f - row * .05f : 0;
                float outer = .44f - up * .09f + foot + (side > 0 ? .03f : 0), deep = .15f + foot * .5f - up * .03f + (row == 2 ? .012f : 0);
                ReadOnlySpan<Vector2> plan = [new(outer, 0), new(outer - .1f, deep), new(gate + .03f, deep * .9f),
                    new(gate, 0), new(gate + .03f, -deep * .9f), new(outer - .1f, -deep)];
                for (int corner = 0; corner < sides; corner++)
                    leg[row, side > 0 ? corner : sides - 1 - corner] =
                        new Vector3(side * (plan[corner].X + shaken[corner % 3]), up, plan[corner].Y) * new Vector3(size.X, size.Y, size.X);
            }
            DesertKit.Strata(b, leg, layers);
        }
        // Its roof: a hard ledge, a softer wall that lies back, and a broken top.
        ReadOnlySpan<(float Up, float Out)> roof = [(crown - .015f, .96f), (crown + .015f, 1.03f), (crown + .04f, .98f), (.88f, .95f), (.895f, 1.01f), (.97f, .93f)];
        Vector2[] around = [new(.4f, -.03f), new(.3f, .13f), new(-.02f, .145f), new(-.3f, .125f), new(-.385f, .02f), new(-.3f, -.13f), new(.03f, -.14f), new(.31f, -.125f)];
        var rings = new Vector3[roof.Length, around.Length];
        for (int row = 0; row < roof.Length; row++)
            for (int corner = 0; corner < around.Length; corner++)
            {
                float up = roof[row].Up - (row > 2 ? MathF.Max(0, around[corner].X) * .2f : 0);
                rings[row, corner] = new Vector3(around[corner].X * roof[row].Out, up, around[corner].Y * roof[row].Out) * new Vector3(size.X, size.Y, size.X);
            }
        DesertKit.Strata(b, rings, [layers[2], layers[0], layers[4], layers[3], layers[1]]);
        Cover(b, rings);
    }

    static void Cover(MeshBuilder b, Vector3[,] rings)
    {
        int top = rings.GetLength(0) - 1;
        for (int side = 1; side < rings.GetLength(1) - 1; side++)
            b.Facet(rings[top, 0], rings[top, side], rings[top, side + 1], (_, _) => layers[3]);
    }

    /// Three that are left of a table mountain, on one foot of scree: sheer walls between a few thin hard ledges, and flat tops.
    public static void Needles(MeshBuilder b, float height, int seed)
    {
        const int sides = 7;
        var chance = new Random(seed);
        ReadOnlySpan<(float X, float Z, float High, float Wide)> towers = [(.02f, 0, 1, .15f), (-.4f, .08f, .64f, .2f), (.36f, -.1f, .8f, .1f)];
        ReadOnlySpan<(float Out, float Up)> profile =
            [(1.9f, -.02f), (1.22f, .26f), (1.02f, .31f), (.98f, .54f), (1.12f, .58f), (1.08f, .66f), (.82f, .7f), (.76f, .84f), (.84f, .88f), (.6f, 1)];
        foreach (var (x, z, high, wide) in towers)
            using (b.Place(x * height, 0, z * height))
            {
                var corners = Bodies.Rough(profile, sides, new Vector3(wide * 1.2f, high, wide) * height, .022f, chance);
                float lean = chance.Within(.14f) * height, slant = chance.Within(.5f);
                foreach (ref var corner in MemoryMarshal.CreateSpan(ref corners[0, 0], corners.Length))
                {
                    float up = corner.Y / height;
                    corner += new Vector3(lean * up * up, up > .1f ? corner.X * slant * .5f : 0, 0);
                }
                DesertKit.Strata(b, corners, [layers[1], layers[2], layers[0], layers[2], layers[5], layers[2], layers[0], layers[2], layers[5]]);
                Cover(b, corners);
            }
    }

    /// What is left of a citadel, for the top of a mountain, 40 m wide.
    public static void Citadel(MeshBuilder b)
    {
        var wall = Palette.Stone.Tint(1.08f);
        b.Upright(wall, -4, -3, 0, 30, 8, 12);
        b.Upright(wall.Tint(1.06f), -14, -3, -2.5f, 8, 17, 8);
        b.Upright(wall.Tint(.96f), 2, -3, 1, 7, 12, 7);
        b.Upright(wall, 14, -3, -1, 9, 5, 9);
        for (int i = 0; i < 7; i++) b.Upright(wall.Tint(1.1f), i * 3.4f - 15, 5, -5, 1.6f, 1.6f, 1.6f);                 // battlements
        foreach (int side in LeftAndRight) b.Upright(wall.Tint(1.1f), -14 + side * 2.8f, 14, -5.4f, 2, 2, 2);
        for (int i = 0; i < 4; i++) b.Patch(Palette.StoneDark.Tint(.55f), i * 5 - 9, 0, -6.05f, 1.5f, 3);               // windows
        b.Patch(Palette.StoneDark.Tint(.55f), -14, 7, -6.55f, 1.5f, 3);
    }
}
