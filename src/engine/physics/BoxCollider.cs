/*
 * Holds a box as centre and size in the object's own measures, which Build scales for the solver.
 * A change of either drops the built shape through Resized, also when FitModel takes both from the
 * models.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// A box along the object's axes.
public sealed class BoxCollider : Collider
{
    const float Thinnest = .001f;

    [Stored] Vector3 size = Vector3.One;
    [Stored] bool fit;   // takes its size from the models

    public Vector3 Size { get => size; set { if (size != value) { size = value; Resized(); } } }

    public override Bounds Bounds => Bounds.Around(Centre, Vector3.Abs(size)).Transform(Object.Matrix);

    internal override float Thickness
    {
        get
        {
            var sides = Vector3.Abs(size * Object.Scale);
            return MathF.Min(sides.X, MathF.Min(sides.Y, sides.Z));
        }
    }

    /// <summary>
    /// Size (2, 0, 2) at scale 1 gives a box .001 high, never a flat one.
    /// </summary>
    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes) =>
        shapes.Add(new BoxShape(Vector3.Max(Vector3.Abs(size) * scale, new(Thinnest))));

    /// Makes the box just hold the models on the object and below it.
    public void FitModel()
    {
        // A scale of 0 has no inverse: the old box stays.
        if (!Matrix4x4.Invert(Object.Matrix, out var home)) return;
        var box = Bounds.Empty;
        // From the model's measures to the world's, then into this object's.
        foreach (var model in Object.AllInChildren<Model>())
            box = box.Join(ModelTriangles.Of(model).Bounds.Transform(model.Object.Matrix * home));
        if (!box.IsEmpty) (Centre, Size) = (box.Centre, box.Size);
    }

    protected override void Created()
    {
        // Must precede the base call, which joins the solid: it then finds the fitted size.
        if (fit) FitModel();
        base.Created();
    }
}
