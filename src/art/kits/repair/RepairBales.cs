using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press has left of cars: blocks of buckled sheet, from which a wheel or a bumper still looks out.
static class RepairBales
{
    const int Rows = 4;             // of folds
    const float Deepest = .1f;      // metres from a ridge to the bottom of its fold

    // The pale ones would look like paper.
    static readonly Paint[] paints = [Mint, Butter, Sky, Rust, Petrol, Zinc.Tint(.8f), Sky.Tint(.7f)];

    enum Find { Wheel, Front, Bonnet, Nothing, Exhaust }

    /// A stack on a pallet, in layers of two blocks each.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .12f;
        var chance = new Random(seed);
        int layers = (int)MathF.Round(size.Y / .58f);
        float height = (size.Y - pallet) / layers;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);                                        // pallet
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .06f, size.Z - .02f);
        b.Slab(Hollow, 0, .01f, 0, size.X - .3f, size.Y - .2f, size.Z - .3f);                                   // what shows in the gaps
        for (int layer = 0; layer < layers; layer++)
        {
            float left = size.X * (layer % 2 == 0 ? .57f : .44f), right = size.X - left;
            for (int half = 0; half < 2; half++)
            {
                int number = seed + layer * 3 + half * 2;
                float wide = half == 0 ? left : right, x = half == 0 ? (left - size.X) / 2 : (size.X - right) / 2;
                using var _ = b.Place(x, pallet + layer * height, chance.Within(.015f), chance.Within(1.2f));
                var paint = paints[number % paints.Length].Towards(Rust, chance.Between(0, .2f)) with { Gloss = .75f, Grain = Grain.Rust, Rough = .5f };
                Bale(b, paint, new(wide, height, size.Z - .03f), number, layer == layers - 1, half == 0 ? 90 : -90, chance);
            }
        }
    }

    // Its folds run round it and wander up and down.
    static void Bale(MeshBuilder b, Paint paint, Vector3 size, int number, bool open, int end, Random chance)
    {
        int across = (int)MathF.Round(size.X / (b.Coarse ? .5f : .34f)), deep = b.Coarse ? 1 : (int)MathF.Round(size.Z / .4f);
        int around = (across + deep) * 2;
        var corners = new (Vector3 At, float Depth)[Rows + 1, around];
        float slant = chance.Within(.5f);
        for (int i = 0; i < around; i++)
        {
            var (place, outwards) = OnEdge(i);
            float phase = i * slant + chance.Within(.6f), reach = chance.Between(.6f, 1);
            for (int row = 0; row <= Rows; row++)
            {
                bool rim = row == 0 || row == Rows;
                float depth = rim ? chance.Between(.15f, .5f) : .5f - .5f * MathF.Cos((row * .85f + phase) * MathF.PI) * reach;
                float up = rim ? row / Rows : (row + chance.Within(.4f)) / Rows;
                corners[row, i] = (new Vector3(place.X, up * size.Y, place.Y) - outwards * depth * Deepest, depth);
            }
        }
        for (int row = 1; row <= Rows; row++)
            for (int i = 0, next = 1; i < around; i++, next = (i + 1) % around)
                Sheet(corners[row - 1, i], corners[row - 1, next], corners[row, next], corners[row, i]);
        if (open) Lid();
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) Show(b, (Find)((number + turn / 90) % 5), paint, size, chance);
        using (b.Place(0, 0, 0, end)) Show(b, (Find)((number * 3 + 1) % 5), paint, new(size.Z, size.Y, size.X), chance);      // at the stack's end

        // From the corner at +x +z towards -x, and on round.
        (Vector2 Place, Vector3 Outwards) OnEdge(int i)
        {
            Vector2 half = new(size.X / 2, size.Z / 2);
            int side = i < across ? 0 : i < across + deep ? 1 : i < across * 2 + deep ? 2 : 3;
            int step = i - (side > 0 ? across : 0) - (side > 1 ? deep : 0) - (side > 2 ? across : 0);
            float share = step * 2f / (side % 2 == 0 ? across : deep);
            Vector2 at = side switch { 0 => new(1 - share, 1), 1 => new(-1, 1 - share), 2 => new(share - 1, -1), _ => new(1, share - 1) };
            Vector3 way = step == 0 ? new(at.X, 0, at.Y) : side % 2 == 0 ? new(0, 0, at.Y) : new(at.X, 0, 0);
            return (at * half, way);
        }

        // Its upper side, between the corners of the last row.
        void Lid()
        {
            var lid = new (Vector3 At, float Depth)[deep + 1, across + 1];
            for (int z = 0; z <= deep; z++)
                for (int x = 0; x <= across; x++)
                {
                    float depth = (x + z) % 2 * .5f + chance.Between(0, .4f);
                    lid[z, x] = z == 0 ? corners[Rows, x] : z == deep ? corners[Rows, across * 2 + deep - x]
                        : x == 0 ? corners[Rows, (around - z) % around] : x == across ? corners[Rows, across + z]
                        : (new((.5f - x / (float)across) * size.X, size.Y - depth * Deepest * .7f, (.5f - z / (float)deep) * size.Z), depth);
                }
            for (int z = 1; z <= deep; z++)
                for (int x = 1; x <= across; x++) Sheet(lid[z - 1, x - 1], lid[z - 1, x], lid[z, x], lid[z, x - 1]);
        }

        // Worn bright on its ridges, dark in its folds. Here and there it has lost its paint.
        void Sheet((Vector3 At, float Depth) p, (Vector3 At, float Depth) q, (Vector3 At, float Depth) r, (Vector3 At, float Depth) s)
        {
            var of = chance.Next(12) switch { 0 => Rust.Tint(.8f), 1 => paint.Towards(Zinc, .6f), 2 => Hollow, _ => paint };
            Facet(p, q, r);
            Facet(p, r, s);

            void Facet((Vector3 At, float Depth) a, (Vector3 At, float Depth) c, (Vector3 At, float Depth) d)
            {
                var normal = Vector3.Cross(d.At - a.At, c.At - a.At);
                if (normal.LengthSquared() < 1e-8f) return;
                normal = Vector3.Normalize(normal);
                b.Triangle(Corner(a), Corner(c), Corner(d));

                int Corner((Vector3 At, float Depth) corner)
                {
                    b.Paint = of.Tint(1.18f - corner.Depth * .82f + normal.Y * .12f);
                    return b.Add(corner.At, normal, new(corner.At.X + corner.At.Z, corner.At.Y));
                }
            }
        }
    }

    // On the face towards -z.
    static void Show(MeshBuilder b, Find find, Paint paint, Vector3 size, Random chance)
    {
        float face = -size.Z / 2, middle = size.Y / 2, reach = MathF.Min(size.X * .4f, .5f);
        switch (find)
        {
            case Find.Wheel:
                using (b.Place(Matrix4x4.CreateScale(1.1f, .7f, 1) * MeshBuilder.Turn(chance.Between(4, 13), chance.Within(9), chance.Within(35))
                    * Matrix4x4.CreateTranslation(chance.Within(.12f), middle, face - .005f)))
                {
                    float radius = size.Y * .54f;
                    b.Turned(0, 0, 0, b.Coarse ? 7 : 12, (radius, .15f, Tread), (radius, 0, Tread.Tint(1.15f)), (radius * .62f, 0, Zinc.Tint(1.1f)),
                        (radius * .24f, .05f, Hollow), (0, .05f, Hollow));
                }
                break;
            case Find.Front:
                Vector3 end = new(-reach, middle + chance.Within(.12f), face + .02f), bend = new(chance.Within(.2f), middle - .16f, face - .02f),
                    other = new(reach, middle - chance.Between(.02f, .2f), face + .03f);
                b.Paint = Zinc.Tint(1.15f);
                b.Strut(end, bend, .045f);                                                                              // bumper
                b.Strut(bend, other, .045f);
                Lamp(reach * .7f, middle + .1f, 16);
                if (chance.Next(2) == 0) Lamp(-reach * .3f, middle + .15f, -24);
                break;
            case Find.Bonnet:       // folded once
                using (b.Place(chance.Within(.06f), middle, face - .02f, 0, 0, chance.Within(14)))
                {
                    float half = size.Y * .4f;
                    Vector3 left = new(-reach, -.02f, -.01f), right = new(reach * .94f, .08f, .015f);
                    b.Facing(Vector3.UnitZ, left, right, new(reach * .7f, half, .07f), paint.Tint(1.2f));
                    b.Facing(Vector3.UnitZ, left, new(reach * .7f, half, .07f), new(-reach * .8f, half * .8f, .05f), paint.Tint(1.16f));
                    b.Facing(Vector3.UnitZ, left, right, new(reach * .8f, -half * .7f, .09f), paint.Tint(.8f));
                    b.Facing(Vector3.UnitZ, left, new(reach * .8f, -half * .7f, .09f), new(-reach * .7f, -half, .08f), paint.Tint(.74f));
                }
                break;
            case Find.Exhaust when !b.Coarse:
                b.Paint = Tread.Tint(1.1f);
                b.Hose([new(-reach, middle + .08f, face + .06f), new(-reach * .3f, middle - .04f, face), new(reach * .3f, middle + .1f, face - .01f),
                    new(reach, middle - .08f, face + .07f)], .035f, 5, 1);
                using (b.Place(reach * .3f, .1f, face, 6, 0, chance.Within(20))) b.Slab(Ivory, 0, 0, 0, .34f, .09f, .02f);   // number plate
                break;
        }

        void Lamp(float x, float y, float turn)
        {
            using var _ = b.Place(x, y, face + .02f, turn, chance.Within(15));
            b.Turned(0, 0, 0, b.Coarse ? 6 : 8, (.1f, .08f, Zinc), (.1f, -.01f, Ivory.Tint(1.2f)), (0, -.025f, Ivory.Tint(1.2f)));
        }
    }
}
