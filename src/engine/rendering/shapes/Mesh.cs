using System;

namespace Engine;

/// Triangles that are ready to draw.
public sealed class Mesh : EngineObject
{
    internal readonly Vertex[] Vertices;
    internal readonly ushort[] Indices;

    /// The box around it. A larger one keeps it from being left out when it seems to be out of sight.
    public Bounds Bounds;

    /// What the drawing layer has made of it.
    internal IOnCard? OnCard;

    public int TriangleCount => Indices.Length / 3;

    internal Mesh(Vertex[] vertices, ushort[] indices)
    {
        (Vertices, Indices, Bounds) = (vertices, indices, Bounds.Empty);
        foreach (var v in vertices) Bounds = Bounds.Join(v.Position);
    }

    /// What a builder holds, as one mesh.
    public static Mesh From(MeshBuilder builder)
    {
        if (builder.Vertices.Count > ushort.MaxValue) throw new InvalidOperationException($"{builder.Vertices.Count} vertices are too many for one mesh.");
        var indices = new ushort[builder.Indices.Count];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)builder.Indices[i];
        return new([.. builder.Vertices], indices);
    }

    internal override void Annihilate()
    {
        Drawables.Forget(OnCard);
        OnCard = null;
        base.Annihilate();
    }
}
