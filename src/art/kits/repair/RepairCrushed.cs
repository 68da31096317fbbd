using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Cars that the press has caught: short and flat, but one still knows each of them by its face.
static class RepairCrushed
{
    static readonly Paint[] paints = [Mint with { Rgb = 0xC88C28 }, Mint with { Rgb = 0x305E90 }, Mint with { Rgb = 0x3C7464 }, Mint with { Rgb = 0xB4A078 }];

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// Each stands with its wheels in the bonnet of the one below, and looks the other way.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        int count = Math.Max(1, (int)MathF.Round(size.Y / .6f));
        float high = MathF.Min(size.Y, .72f), pitch = count > 1 ? (size.Y - high) / (count - 1) : 0;
        for (int i = 0; i < count; i++)
        {
            int kind = seed + i;
            var press = new Press(new(size.X, high, size.Z * (1 - i % 2 * .04f)), kind);
            using (b.Place(0, i * pitch, 0, i % 2 * 180 + (i * 5 + seed) % 3 - 1))
            {
                if (b.Coarse) Outline(b, size with { Y = high }, paints[kind % paints.Length]);
                else
                {
                    int first = b.Vertices.Count;
                    RepairCar.Unbent(b, paints[kind % paints.Length], kind);
                    press.Bend(b, first);
                }
            }
        }
        b.Slab(Hollow.Tint(.6f), 0, .1f, 0, size.X * .8f, size.Y - .36f, size.Z * .36f);      // nobody is to be seen between two
    }

    static void Outline(MeshBuilder b, Vector3 size, Paint paint)
    {
        float belt = size.Y * .72f, wheel = size.Y * .3f;
        b.Slab(paint, 0, size.Y * .18f, 0, size.X - .1f, belt - size.Y * .18f, size.Z - .08f);
        b.Slab(paint.Tint(.7f), 0, belt, 0, size.X * .62f, size.Y - belt, size.Z * .72f);
        if (!b.Shows(.1f)) return;
        foreach (int side in LeftAndRight)
            foreach (int end in LeftAndRight)
                using (b.Place(end * size.X * .32f, wheel, side * (size.Z / 2 - .01f), side < 0 ? 0 : 180))
                {
                    b.Spot(Tread, 0, 0, 0, wheel, 8);
                    b.Spot(paint.Tint(1.2f), 0, 0, -.02f, wheel * .55f, 6);
                }
    }

    /// Makes a car fit into a box: its ends and doors fold up, its cabin is flattened, and its wheels stay nearly round.
    readonly struct Press(Vector3 size, int seed)
    {
        // A car's own measures, and what is left of them. Its skin keeps its thickness: what is painted on stays before it.
        static readonly Vector2[]
            along = [new(0, 0), new(.92f, .31f), new(1.7f, .82f), new(1.93f, .84f), new(2.14f, 1)],
            up = [new(0, 0), new(.72f, .78f), new(.84f, .84f), new(RepairCar.Height, 1)];
        const float Wide = .93f, Skin = .27f, Kept = .8f, Longer = 1.15f;        // else its folds, where normals differ much, would pass for worn edges

        public void Bend(MeshBuilder b, int first)
        {
            const float e = .05f;
            Matrix4x4.Invert(b.At, out var back);
            for (int i = first; i < b.Vertices.Count; i++)
            {
                var vertex = b.Vertices[i];
                Vector3 at = Vector3.Transform(vertex.Position, back), n = Vector3.TransformNormal(vertex.Normal, back), bent = Bent(at);
                Vector3 x = Bent(at + new Vector3(e, 0, 0)) - bent, y = Bent(at + new Vector3(0, e, 0)) - bent, z = Bent(at + new Vector3(0, 0, e)) - bent;
                n = n.X * Vector3.Cross(y, z) + n.Y * Vector3.Cross(z, x) + n.Z * Vector3.Cross(x, y);
                vertex.Position = Vector3.Transform(bent, b.At);
                vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(n, b.At)) * Longer;
                b.Vertices[i] = vertex;
            }
        }

        Vector3 Bent(Vector3 at)
        {
            float sag = MathF.Sin(at.X * 2.3f + at.Z * 2.9f + seed * 1.3f);
            float x = MathF.CopySign(On(along, MathF.Abs(at.X)), at.X) * size.X / 2, atEnd = Math.Clamp((MathF.Abs(at.X) - 1.6f) / .3f, 0, 1);
            float z = MathF.CopySign(Across(MathF.Abs(at.Z), atEnd), at.Z) - Math.Clamp(at.Z / .6f, -1, 1) * Dent(at) * size.Z / 2;
            float y = On(up, at.Y) * size.Y, high = Math.Clamp(at.Y - .5f, 0, .4f);
            return new(x, y - .12f * high * (1 + sag), z);
        }

        // The doors give way where they meet, and the ends; the creases run along the joints, so that what is painted there stays on the sheet.
        float Dent(Vector3 at)
        {
            float doors = 1 - MathF.Abs(at.X + .02f) / .8f, ends = (MathF.Abs(at.X) - 1.8f) / .3f, deep = .1f + .05f * MathF.Sin(seed * 2.1f + MathF.Sign(at.Z));
            return deep * Math.Clamp(MathF.Max(doors, ends), 0, 1) * Math.Clamp(1 - MathF.Abs(at.Y - .47f) / .3f, 0, 1);
        }

        // `atEnd`: there the middle is what is looked at.
        float Across(float z, float atEnd)
        {
            float half = size.Z / 2, inner = half - Skin * Kept;
            return float.Lerp(z < Wide - Skin ? z / (Wide - Skin) * inner : inner + (z - Wide + Skin) * Kept, z / Wide * half, atEnd);
        }

        static float On(Vector2[] line, float at)
        {
            int i = 1;
            while (i < line.Length - 1 && at > line[i].X) i++;
            return float.Lerp(line[i - 1].Y, line[i].Y, (at - line[i - 1].X) / (line[i].X - line[i - 1].X));
        }
    }
}
