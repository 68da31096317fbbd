using System;
using System.Numerics;

namespace Engine;

public sealed partial class MeshBuilder
{
    /// <summary>
    /// A box by its centre and size, bevelled, optionally tapered towards the top. 24 vertices, 44 triangles:
    /// the bevel borrows the normals of the faces beside it, so it shades like a round edge.
    /// </summary>
    public void Box(float cx, float cy, float cz, float w, float h, float d, float bevel = .02f, float taperX = 1, float taperZ = 1)
    {
        float middle = w + h + d - MathF.Max(w, MathF.Max(h, d)) - MathF.Min(w, MathF.Min(h, d));
        if (middle < MinSize) return;
        var half = new Vector3(w, h, d) / 2;
        bool sharp = bevel <= MinBevel;
        if (sharp) bevel = 0;
        bevel = MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * .98f);
        var centre = new Vector3(cx, cy, cz);
        var shift = new Vector2(cx * .73f + cz * .31f, cy * .57f + cz * .17f); // neighbours do not repeat the same grain
        float leanX = half.X * (1 - taperX) / h, leanZ = half.Z * (1 - taperZ) / h;

        // corners[corner * 3 + axis]: the corner as the face of that axis sees it, drawn back by the bevel along the face
        Span<int> corners = stackalloc int[24];
        for (int i = 0; i < 8; i++)
        {
            int sx = (i & 1) * 2 - 1, sy = (i & 2) - 1, sz = (i >> 2) * 2 - 1;
            var corner = centre + new Vector3(sx * half.X * (sy > 0 ? taperX : 1), sy * half.Y, sz * half.Z * (sy > 0 ? taperZ : 1));
            for (int axis = 0; axis < 3; axis++)
            {
                var back = new Vector3(axis == 0 ? 0 : sx, axis == 1 ? 0 : sy, axis == 2 ? 0 : sz) * bevel;
                var normal = axis switch
                {
                    0 => Vector3.Normalize(new(sx, leanX, 0)),
                    1 => new(0, sy, 0),
                    _ => Vector3.Normalize(new(0, leanZ, sz)),
                };
                var size = axis switch { 0 => new Vector2(d, h), 1 => new(w, d), _ => new(w, h) };
                corners[i * 3 + axis] = Add(corner - back, normal, GrainAt(FaceUv(corner - back - centre, normal), size, shift));
            }
        }
        for (int axis = 0; axis < 3; axis++)
        {
            int next = (axis + 1) % 3, a = 1 << axis, b = 1 << next, c = 1 << (axis + 2) % 3;
            for (int side = 0; side < 2; side++)
            {
                int o = side * a;
                Quad(corners[o * 3 + axis], corners[(o | b) * 3 + axis], corners[(o | b | c) * 3 + axis], corners[(o | c) * 3 + axis]);
                for (int t = 0; t < 2 && !sharp; t++)   // the edges towards the faces of the next axis
                {
                    int e = o | t * b;
                    Bevel(corners[e * 3 + axis], corners[(e | c) * 3 + axis], corners[(e | c) * 3 + next], corners[e * 3 + next]);
                }
            }
        }
        for (int i = 0; i < 8 && !sharp; i++) Bevel(corners[i * 3], corners[i * 3 + 1], corners[i * 3 + 2], corners[i * 3 + 2]);
    }

    /// As Box, but y is the height of the underside: for things that stand on something.
    public void Block(float cx, float y, float cz, float w, float h, float d, float bevel = .02f, float taperX = 1, float taperZ = 1) =>
        Box(cx, y + h / 2, cz, w, h, d, bevel, taperX, taperZ);

    /// Level ground in tiles of about the given size: small enough to tell sunny ones from shady ones.
    public void Sheet(float x0, float z0, float x1, float z1, float y = 0, float tile = 2) =>
        Ground(x0, z0, x1, z1, Math.Max(1, (int)((x1 - x0) / tile)), Math.Max(1, (int)((z1 - z0) / tile)), (_, _) => y);

    /// Rolling ground whose height is given for every place.
    public void Ground(float x0, float z0, float x1, float z1, int tilesX, int tilesZ, Func<float, float, float> height)
    {
        const float e = .5f;
        int first = Vertices.Count;
        for (int j = 0; j <= tilesZ; j++)
            for (int i = 0; i <= tilesX; i++)
            {
                float x = float.Lerp(x0, x1, i / (float)tilesX), z = float.Lerp(z0, z1, j / (float)tilesZ);
                var normal = Vector3.Normalize(new(height(x - e, z) - height(x + e, z), 2 * e, height(x, z - e) - height(x, z + e)));
                Add(new(x, height(x, z), z), normal, new(x, z));
            }
        for (int j = 0; j < tilesZ; j++)
            for (int i = 0; i < tilesX; i++)
            {
                int a = first + j * (tilesX + 1) + i;
                Quad(a, a + 1, a + tilesX + 2, a + tilesX + 1);
            }
    }

    /// The place in the grain of a place on a face, counted from that face's middle. Boards run along its longer side, and as
    /// many whole ones lie side by side as fit: a beam is a single one. So do plates, across.
    public Vector2 GrainAt(Vector2 place, Vector2 size, Vector2 shift)
    {
        if (Paint.Grain == Grain.Plates)
        {
            float plates = MathF.Round(size.X / PlateWidth), first = MathF.Floor(shift.X * 3) + (plates > 0 ? 0 : .5f);
            return new((plates > 0 ? (place.X / size.X + .5f) * plates : place.X) + first, place.Y - size.Y / 2);
        }
        if (Paint.Grain != Grain.Wood) return place + shift;
        if (size.Y > size.X * 1.2f) (place, size) = (new(place.Y, place.X), new(size.Y, size.X));
        float boards = MathF.Max(1, MathF.Round(size.Y / BoardWidth)), fit = (boards - .08f) * BoardWidth / size.Y;
        float middle = MathF.Floor(shift.Y / BoardWidth * 3) + boards % 2 / 2;    // neighbours begin with another board
        return new(place.X + shift.X, place.Y * MathF.Min(fit, 1.5f) + middle * BoardWidth);
    }

    static Vector2 FaceUv(Vector3 p, Vector3 normal)
    {
        var n = Vector3.Abs(normal);
        return n.Y > n.X && n.Y > n.Z ? new(p.X, p.Z) : n.X > n.Z ? new(p.Z, p.Y) : new(p.X, p.Y);
    }
}
