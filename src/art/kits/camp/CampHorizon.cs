using System;
using System.Numerics;

namespace Art;

/// What wind and people have made of the table mountains, some 200 m away.
static class CampHorizon
{
    static readonly Paint[] layers =
        [Palette.Stone.Tint(.95f), Palette.Sand, Palette.StoneDark, Palette.Stone.Tint(1.02f), Palette.Stone.Tint(.76f),
            Palette.Sand.Tint(1.04f)];

    /// A bridge of rock; its feet stand on their scree.
    public static void StoneArch(MeshBuilder b, Vector3 size, int seed)
    {
        const int rings = 25, sides = 8;
        var chance = new Random(seed);
        var corners = new Vector3[rings, sides];
        for (int ring = 0; ring < rings; ring++)
        {
            float along = ring / (rings - 1f), thick = size.Y * (.115f + .15f * MathF.Pow(MathF.Abs(along * 2 - 1), 2.4f)) * (1 + chance.Within(.1f));
            if (ring is 15 or 16) thick *= .74f;         // here its back has broken off
            var (sin, cos) = MathF.SinCos(along * MathF.PI);
            Vector3 middle = new(-cos * size.X * .38f, sin * size.Y * .8f - size.Y * .08f, 0),
                outward = Vector3.Normalize(new(-cos, sin * 1.1f, 0));
            for (int side = 0; side < sides; side++)
            {
                var way = Symmetry.Around(side + chance.Within(.2f), sides) * thick * (1 + chance.Within(.12f));
                var at = middle - outward * way.X + Vector3.UnitZ * way.Y * 1.3f;
                // Soft layers lie back behind the hard ones.
                corners[ring, side] = Vector3.Lerp(middle with { Y = at.Y }, at, LayerAt(at.Y) % 2 == 0 ? 1.1f : .86f);
            }
        }
        for (int ring = 1; ring < rings; ring++)
        {
            for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
            {
                Face(corners[ring - 1, side], corners[ring - 1, next], corners[ring, side]);
                Face(corners[ring - 1, next], corners[ring, next], corners[ring, side]);
            }
        }
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X * .4f, -1, 0)) Scree(b, size.Y * .5f, chance);

        int LayerAt(float y) => (int)MathF.Max(0, y / size.Y * 9);

        void Face(Vector3 p, Vector3 q, Vector3 r)
        {
            var layer = layers[LayerAt((p.Y + q.Y + r.Y) / 3) % layers.Length];
            b.Facet(p, q, r, (_, _) => layer);
        }
    }

    static void Scree(MeshBuilder b, float radius, Random chance) =>
        DesertKit.Strata(b, Bodies.Rough([(1.5f, 0), (.8f, .6f), (0, .8f)], 8, new(radius, radius * .5f, radius), .08f, chance), layers);

    /// Three towers of rock that the wind has left: hard layers stand out from soft ones, and each ends in a heavy head.
    public static void Needles(MeshBuilder b, float height, int seed)
    {
        const int rings = 15, sides = 8;
        var chance = new Random(seed);
        ReadOnlySpan<(float X, float Z, float Share, float Lean)> towers = [(0, 0, 1, .08f), (-.46f, .1f, .62f, -.1f), (.4f, -.12f, .8f, .05f)];
        foreach (var (x, z, share, lean) in towers)
        {
            float high = height * share;
            var corners = new Vector3[rings, sides];
            for (int ring = 0; ring < rings; ring++)
            {
                float up = ring / (rings - 1f), waist = MathF.Abs(up - .56f) / .56f;
                bool isSoft = ring is 3 or 4 or 8 or 12;
                float thick = high * (.085f + .12f * MathF.Pow(waist, 1.8f) * (up < .56f ? 1.3f : .24f)) * (isSoft ? .82f : 1.04f + chance.Within(.14f));
                float aside = chance.Within(thick * .22f);
                if (ring == rings - 1) thick *= .82f;
                for (int side = 0; side < sides; side++)
                {
                    var way = Symmetry.Around(side + chance.Within(.22f), sides) * thick * (1 + chance.Within(.14f));
                    corners[ring, side] = new(way.X * 1.35f + aside + MathF.Sin(up * 2.6f) * lean * high, up * high + chance.Within(high * .012f), way.Y);
                }
            }
            var top = corners[rings - 1, 0];
            using (b.Place(x * height, -1, z * height))
            {
                DesertKit.Strata(b, corners, layers);
                for (int side = 1; side < sides - 1; side++)
                    b.Facet(top, corners[rings - 1, side], corners[rings - 1, side + 1], (_, _) => layers[0]);
                Scree(b, high * .26f, chance);
            }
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
