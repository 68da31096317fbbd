using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// The very triangles of the Model on the same object, for level pieces that no box fits. It is met from outside only,
/// and costs far more than a box.
[Needs(typeof(Model))]
public sealed class MeshCollider : Collider
{
    ModelTriangles Form => ModelTriangles.Of(Object.Get<Model>()!);

    public override Bounds Bounds => new Bounds(Form.Bounds.Min + Centre, Form.Bounds.Max + Centre).Transform(Object.Matrix);

    internal override float Thickness => 0;

    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes)
    {
        var corners = Array.ConvertAll(Form.Corners, corner => (JVector)(corner * scale));
        if (corners.Length == 0) return;
        int[] order = new int[corners.Length];
        for (int i = 0; i < order.Length; i++) order[i] = i;
        shapes.AddRange(TriangleShape.CreateAllShapes(new TriangleMesh(corners, order, true)));
    }

    /// To be called when the Model has got another shape.
    public void FitModel() => Resized();
}
