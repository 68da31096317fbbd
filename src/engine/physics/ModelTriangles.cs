using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// The triangles of a model, a little coarser than it is shown, for colliders that take its form.
sealed class ModelTriangles
{
    static readonly Dictionary<(string, ShapeOptions), ModelTriangles> known = [];
    static readonly bool reset = Statics.OnReset(known.Clear);

    /// Three for each triangle, clockwise as seen from outside.
    internal readonly Vector3[] Corners;
    internal readonly Bounds Bounds = Bounds.Empty;

    /// What whoever stands before it calls its colour: that of its walls, strong ones before pale ones.
    internal readonly Color SideColor;

    internal static ModelTriangles Of(Model model)
    {
        var key = (model.Shape, model.Options);
        return known.TryGetValue(key, out var found) ? found : known[key] = new(model);
    }

    ModelTriangles(Model model)
    {
        var builder = Shapes.Limits(model.Shape, Detail.Far);
        Shapes.Build(builder, model.Shape, model.Options);
        Corners = new Vector3[builder.Indices.Count];
        Vector4 paint = default;
        for (int i = 0; i < Corners.Length; i += 3)
        {
            var (a, b, c) = builder.CornersOf(i / 3);
            var facing = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
            bool outward = Vector3.Dot(facing, a.Normal + b.Normal + c.Normal) >= 0;
            (Corners[i], Corners[i + 1], Corners[i + 2]) = outward
                ? (a.Position, b.Position, c.Position) : (a.Position, c.Position, b.Position);
            float size = facing.Length();
            if (MathF.Abs(facing.Y) < size * Upright) paint += new Vector4(Paint(a.Color), 1) * size * (Pale + Strength(Paint(a.Color)));
        }
        if (paint.W > 0) SideColor = new(paint.X / paint.W, paint.Y / paint.W, paint.Z / paint.W);
        foreach (var corner in Corners) Bounds = Bounds.Join(corner);
        if (Bounds.IsEmpty) Bounds = default;
    }

    const float Upright = .5f, Pale = .05f;

    static Vector3 Paint(uint ink) => new Vector3(ink & 255, ink >> 8 & 255, ink >> 16 & 255) / 255;

    static float Strength(Vector3 paint) =>
        MathF.Max(paint.X, MathF.Max(paint.Y, paint.Z)) - MathF.Min(paint.X, MathF.Min(paint.Y, paint.Z));
}
