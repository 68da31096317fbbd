using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// What any floor has besides its paint. All of it lies on y = 0, and walking and shooting know nothing of it.
static class Floors
{
    static readonly Paint pit = new(0x1C1E20, .1f), grate = Palette.Steel.Tint(.9f);

    static void Glint(MeshBuilder b, Paint water, Paint lamp, float x, float z, float w, float d)
    {
        const int corners = 6;
        b.Paint = lamp;
        int centre = b.Add(new(x, Coat * 2.1f, z), Vector3.UnitY, default);
        b.Paint = water;
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            b.Add(new(x + sin * w, Coat * 2.1f, z + cos * d), Vector3.UnitY, default);
        }
        for (int i = 0; i < corners; i++) b.Triangle(centre, centre + 1 + i, centre + 1 + (i + 1) % corners);
    }

    extension(MeshBuilder b)
    {
        /// The gaps between slabs that are laid in a square grid from the first corner.
        public void Joints(Paint paint, float x0, float z0, float x1, float z1, float slab)
        {
            const float gap = .05f, piece = 12;        // haze is worked out at the corners, so no line is longer
            for (float x = x0 + slab; x < x1 - .1f; x += slab)
                for (float z = z0; z < z1; z += piece) b.Strip(paint, x - gap / 2, z, x + gap / 2, MathF.Min(z + piece, z1));
            for (float z = z0 + slab; z < z1 - .1f; z += slab)
                for (float x = x0; x < x1; x += piece) b.Strip(paint, x, z - gap / 2, MathF.Min(x + piece, x1), z + gap / 2);
        }

        /// A flat patch from corner to corner, below all painted signs.
        public void Strip(Paint paint, float x0, float z0, float x1, float z1)
        {
            b.Paint = paint;
            b.Sheet(x0, z0, x1, z1, Coat / 2, 1000);
        }

        /// A gutter under an iron grate, along x around its middle.
        public void Drain(float x, float z, float length, float turn = 0)
        {
            const float wide = .34f, step = .11f;
            using (b.Place(x, Coat, z, turn, 90))
            {
                b.Patch(grate.Tint(.6f), 0, -wide / 2 - .04f, 0, length + .08f, wide + .08f);               // rim
                b.Patch(pit, 0, -wide / 2, -.004f, length, wide);
                for (float at = step / 2 - length / 2; at < length / 2; at += step)
                    b.Patch(grate, at, -wide / 2, -.008f, step * .5f, wide);                                // bars
            }
        }

        /// Water with a wet shore that dries into the ground. With more than three quarters of the gloss it mirrors the sky, and if wanted a lamp.
        /// The shore is that share of it.
        public void Puddle(Paint ground, Paint water, Paint? lamp, float x, float z, float radius, Random chance, float shore = .28f)
        {
            const int corners = 18;
            (float Size, Paint Paint)[] rings =
            [
                (1.02f - shore, water), (1.02f, lamp == null ? water : ground.Tint(.74f) with { Gloss = .7f }),
                (1.02f + shore * .64f, ground.Tint(.95f)),
            ];
            float turn = chance.Next(360), first = chance.NextSingle() * 6, second = chance.NextSingle() * 6;
            using (b.Place(x, Coat * 1.7f, z, turn))
            {
                b.Paint = water;
                int centre = b.Add(default, Vector3.UnitY, default), inner = 0;
                foreach (var (size, paint) in rings)
                {
                    b.Paint = paint;
                    int ring = b.Vertices.Count;
                    for (int i = 0; i < corners; i++)
                    {
                        float angle = i * MathF.Tau / corners;
                        float reach = radius * size * (1 + .2f * MathF.Sin(angle * 2 + first) + .13f * MathF.Sin(angle * 3 + second));
                        var at = new Vector3(MathF.Cos(angle) * 1.5f, 0, MathF.Sin(angle)) * reach;
                        b.Add(at, Vector3.UnitY, new(at.X, at.Z));
                    }
                    for (int i = 0; i < corners; i++)
                    {
                        int next = (i + 1) % corners;
                        if (inner == 0) b.Triangle(centre, ring + i, ring + next);
                        else b.Quad(inner + i, ring + i, ring + next, inner + next);
                    }
                    inner = ring;
                }
            }
            if (lamp == null) return;
            // The lamp is a streak that the water breaks in two.
            Glint(b, water, lamp, x, z + radius * .12f, radius * .16f, radius * .46f);
            Glint(b, water, lamp, x + radius * .05f, z - radius * .46f, radius * .09f, radius * .13f);
        }
    }
}
