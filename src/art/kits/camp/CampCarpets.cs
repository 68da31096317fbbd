using System;
using System.Numerics;

namespace Art;

/// Carpets that somebody has spread on the sand.
static class CampCarpets
{
    const int Nodes = 10;
    const float Thick = .023f, Layer = .008f;        // above the slabs of a road

    /// Where they lie in a quarter of the camp: all in the market, only the first elsewhere.
    public static readonly (float X, float Z, float Turn)[] Spread = [(7.4f, 12.6f, 62), (2.6f, 18.6f, 24), (12.8f, 17.9f, -38)];

    public static readonly Vector2 Size = new(1.5f, 2.5f);

    static readonly Paint tassel = new(0xE0D0B0, .05f, Grain.Cloth, .4f);

    /// The first ones of a district.
    public static void Spreads(MeshBuilder b, District district, int count, int seed)
    {
        for (int i = 0; i < count; i++)
            using (b.Place(Spread[i].X, 0, Spread[i].Z, Spread[i].Turn)) Carpet(b, district, Size.X, Size.Y, seed + i * 5);
    }

    /// It lies along z around the origin, as wavy as the sand below it.
    public static void Carpet(MeshBuilder b, District district, float width, float length, int seed)
    {
        Paint field = district.OtherCloth.Towards(Palette.StoneDark, .2f).Tint(.84f), border = district.Cloth.Towards(Palette.StoneDark, .2f),
            figure = Palette.Yellow.Tint(.78f) with { Gloss = .05f, Grain = Grain.Cloth };
        float w = width / 2, l = length / 2, step = length / Nodes;
        Strip(-w, w, 0, Nodes, 0, field);
        if (b.Distant) return;
        foreach (int side in LeftAndRight)
        {
            Strip(side * (w - .16f) - .035f, side * (w - .16f) + .035f, 1, Nodes - 1, 1, border);
            Edge(side);
            float end = side * (l - step);
            b.Paint = border;
            b.Flat(Vector3.UnitY, On(-w + .125f, end - .035f, 1), On(w - .125f, end - .035f, 1), On(w - .125f, end + .035f, 1), On(-w + .125f, end + .035f, 1));
            Fringe(side);
        }
        for (int node = 3; node <= Nodes - 3; node += 2) Figure(node, node == Nodes / 2 ? w * .6f : w * .42f);

        float Up(float z)
        {
            float node = Math.Clamp((z + l) / step, 0, Nodes), part = node - MathF.Floor(node);
            return Thick + float.Lerp(Wave((int)node), Wave((int)node + 1), part);
        }

        float Wave(int node) => b.Coarse ? 0 : .009f * MathF.Max(0, MathF.Sin(node * 1.9f + seed * 2.3f));

        Vector3 On(float x, float z, int layer) => new(x, Up(z) + layer * Layer, z);

        // From node to node, so that all layers bend alike.
        void Strip(float from, float to, int first, int last, int layer, Paint paint)
        {
            b.Paint = paint;
            int pace = b.Coarse ? last - first : 1;
            for (int node = first; node < last; node += pace)
            {
                float z = node * step - l, next = z + pace * step;
                b.Flat(Vector3.UnitY, On(from, z, layer), On(to, z, layer), On(to, next, layer), On(from, next, layer));
            }
        }

        // A few stitches stand out: the carpet's own thickness.
        void Edge(int side)
        {
            b.Paint = field.Tint(.62f);
            int last = b.Coarse ? 1 : Nodes;
            for (int node = 0; node < last; node++)
            {
                Vector3 here = On(side * w, node * step - l, 0), next = On(side * w, b.Coarse ? l : (node + 1) * step - l, 0);
                b.Flat(new(side, 0, 0), here, next, next with { Y = 0 }, here with { Y = 0 });
            }
        }

        // Threads, knotted in pairs: each thins out to its end.
        void Fringe(int end)
        {
            int count = b.Coarse ? 1 : (int)(width / .038f);
            float each = width / count;
            for (int i = 0; i < count; i++)
            {
                float x = (i + .5f) * each - w, half = each * (b.Coarse ? .5f : .4f), aside = b.Coarse ? 0 : .016f * MathF.Sin(i * 2.7f + seed) + (i % 2 - .5f) * -.014f,
                    reach = .09f + (b.Coarse ? 0 : .022f * MathF.Sin(i * 4.1f));
                b.Paint = tassel.Tint(.68f + i % 3 * .1f);
                Vector3 tip = new(x + aside, .013f, end * (l + reach));
                if (b.Coarse) b.Flat(Vector3.UnitY, On(x - half, end * l, 0), On(x + half, end * l, 0), tip + new Vector3(half, 0, 0), tip - new Vector3(half, 0, 0));
                else b.Triangle(Corner(On(x - half, end * l, 0)), Corner(On(x + half, end * l, 0)), Corner(tip));
            }

            int Corner(Vector3 at) => b.Add(at, Vector3.UnitY, new(at.X, at.Z));
        }

        // A diamond within a diamond, each from one node to the next but one.
        void Figure(int node, float half)
        {
            float z = node * step - l;
            foreach (var (share, paint, layer) in (ReadOnlySpan<(float, Paint, int)>)[(1, figure, 1), (.5f, field.Tint(.8f), 2)])
            {
                b.Paint = paint;
                foreach (int side in LeftAndRight)
                {
                    Vector3 tip = On(0, z + side * step * share, layer), left = On(-half * share, z, layer), right = On(half * share, z, layer);
                    b.Triangle(b.Add(tip, Vector3.UnitY, new(tip.X, tip.Z)), b.Add(left, Vector3.UnitY, new(left.X, left.Z)), b.Add(right, Vector3.UnitY, new(right.X, right.Z)));
                }
                if (b.Coarse) return;
            }
        }
    }

    /// As the camp's ground is where nobody treads.
    public static readonly Paint Drifted = Palette.Sand.Tint(.54f) with { Rough = 1 };

    /// What the wind has laid at the foot of a wall that faces -z, from one end to the other: tongue after tongue, each with a pale crest and its shade.
    public static void Drift(MeshBuilder b, float from, float to, float face, int seed)
    {
        for (float left = from, wide; left < to - 1; left += wide * .82f, seed++)
        {
            wide = 2.4f + seed * 5 % 4 * .5f;
            SandBow(b, left, left + wide, face - .08f, .5f + seed * 3 % 5 * .14f, .3f);
        }
    }

    /// One such tongue: its crest, that broad, and its shade.
    public static void SandBow(MeshBuilder b, float from, float to, float face, float deep, float crest)
    {
        const int steps = 6;
        Vector2 last = At(0), lee = new(0, crest);
        for (int i = 1; i <= steps; i++)
        {
            var next = At(i);
            b.Draw(last, next, crest, 1.12f, crest * .9f);
            b.Draw(last - lee, next - lee, .11f, .89f, .13f);
            last = next;
        }

        Vector2 At(int i)
        {
            float along = i * 2f / steps - 1;
            return new(float.Lerp(from, to, (along + 1) / 2), face - deep * (1 - along * along));
        }
    }
}
