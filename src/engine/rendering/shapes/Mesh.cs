using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Triangles that are ready to draw.
public sealed class Mesh : EngineObject
{
    internal readonly Vertex[] Vertices;
    internal readonly ushort[] Indices;
    internal ushort[] Drawn { get; private set; }   // the indices, without those that are hidden
    internal int version;                           // counts changes of what is drawn

    /// The box around it. A larger one keeps it from being left out when it seems to be out of sight.
    public Bounds Bounds;

    /// What the drawing layer has made of it.
    internal IOnCard? OnCard;

    internal Mesh(Vertex[] vertices, ushort[] indices)
    {
        (Vertices, Indices, Drawn, Bounds) = (vertices, indices, indices, Bounds.Empty);
        foreach (var v in vertices) Bounds = Bounds.Join(v.Position);
    }

    /// What a builder holds, as one mesh. What was added last comes first, as it mostly lies over the rest and hides it: what is hidden
    /// when its turn comes costs no shading.
    public static Mesh From(MeshBuilder builder)
    {
        if (builder.Vertices.Count > ushort.MaxValue)
            throw new InvalidOperationException($"{builder.Vertices.Count} vertices are too many for one mesh.");
        var indices = new ushort[builder.Indices.Count];
        for (int t = 0, last = builder.TriangleCount - 1; t <= last; t++)
            for (int corner = 0; corner < 3; corner++) indices[t * 3 + corner] = (ushort)builder.Indices[(last - t) * 3 + corner];
        return new([.. builder.Vertices], indices);
    }

    Bounds[]? byBone;

    /// The box around what each bone moves, at rest; empty for those that move nothing.
    internal Bounds[] ByBone => byBone ??= BoxBones();

    Bounds[] BoxBones()
    {
        var boxes = new List<Bounds>();
        foreach (ref readonly var v in Vertices.AsSpan())
        {
            uint weightOfB = v.Skin >> 16 & 255;
            if (weightOfB < 255) Add((int)(v.Skin & 255), v.Position);
            if (weightOfB > 0) Add((int)(v.Skin >> 8 & 255), v.Position);
        }
        return [.. boxes];

        void Add(int bone, Vector3 corner)
        {
            while (boxes.Count <= bone) boxes.Add(Bounds.Empty);
            boxes[bone] = boxes[bone].Join(corner);
        }
    }

    /// So many indices are drawn or left out together where only a part of a large mesh is in sight.
    internal const int Stretch = 64 * 3;

    Bounds[]? stretches;

    /// The box around each stretch.
    internal Bounds[] Stretches => stretches ??= BoxStretches();

    Bounds[] BoxStretches()
    {
        var boxes = new Bounds[(Indices.Length + Stretch - 1) / Stretch];
        Array.Fill(boxes, Bounds.Empty);
        for (int i = 0; i < Indices.Length; i++) boxes[i / Stretch] = boxes[i / Stretch].Join(Vertices[Indices[i]].Position);
        return boxes;
    }

    /// The first index, from this one on, of a triangle that may reach into a box: whole stretches elsewhere are passed over.
    internal int Near(int first, in Bounds box)
    {
        while (first % Stretch == 0 && first < Indices.Length && !Stretches[first / Stretch].Meets(box)) first += Stretch;
        return first;
    }

    /// Leaves out a stretch of the indices, or shows it again. Returns the box around it.
    internal Bounds Hide(int first, int count, bool hide)
    {
        if (Drawn == Indices) Drawn = (ushort[])Indices.Clone();
        if (hide) Array.Clear(Drawn, first, count); else Array.Copy(Indices, first, Drawn, first, count);
        version++;
        var place = Bounds.Empty;
        foreach (ushort i in Indices.AsSpan(first, count)) place = place.Join(Vertices[i].Position);
        return place;
    }

    internal override void Annihilate()
    {
        Drawables.Forget(OnCard);
        OnCard = null;
        base.Annihilate();
    }
}
