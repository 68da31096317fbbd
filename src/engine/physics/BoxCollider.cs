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
    [Stored] bool fit;   // takes its size from the model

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

    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes) =>
        shapes.Add(new BoxShape(Vector3.Max(Vector3.Abs(size) * scale, new(Thinnest))));

    /// Makes the box just hold the Model on the same object.
    public void FitModel()
    {
        var model = Object.Get<Model>();
        if (model == null) return;
        var bounds = ModelTriangles.Of(model!).Bounds;
        (Centre, Size) = (bounds.Centre, bounds.Size);
    }

    protected override void Created()
    {
        if (fit) FitModel();
        base.Created();
    }
}
