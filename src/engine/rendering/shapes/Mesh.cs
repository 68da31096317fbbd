using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading.Tasks;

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

    /// What a builder holds, as one mesh.
    public static Mesh From(MeshBuilder builder)
    {
        if (builder.Vertices.Count > ushort.MaxValue)
            throw new InvalidOperationException($"{builder.Vertices.Count} vertices are too many for one mesh.");
        var indices = new ushort[builder.Indices.Count];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)builder.Indices[i];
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

    Task<Mesh>? rounded;

    /// <summary>
    /// The same without a seam: corners at one place are one, and lead away from all the faces that meet there. Drawn larger it stays whole,
    /// where faces with directions of their own would part. The mesh itself while that is being made.
    /// </summary>
    internal Mesh Rounded => (rounded ??= Task.Run(Round)) is { IsCompletedSuccessfully: true } made ? made.Result : this;

    Mesh Round()
    {
        const float Apart = 2000;       // places to a metre that are told from each other
        var places = new Dictionary<(int, int, int, uint), ushort>();
        var corners = new List<Vertex>();
        var corner = new ushort[Vertices.Length];
        for (int i = 0; i < corner.Length; i++)
        {
            ref readonly var v = ref Vertices[i];
            var place = ((int)MathF.Round(v.Position.X * Apart), (int)MathF.Round(v.Position.Y * Apart), (int)MathF.Round(v.Position.Z * Apart), v.Skin & 0xFFFFFF);
            if (!places.TryGetValue(place, out corner[i]))
            {
                places[place] = corner[i] = (ushort)corners.Count;
                corners.Add(v with { Normal = Vector3.Zero });
            }
        }
        var all = corners.ToArray();
        var triangles = new List<ushort>(Indices.Length);
        for (int i = 0; i < Indices.Length; i += 3)
        {
            ushort a = corner[Indices[i]], b = corner[Indices[i + 1]], c = corner[Indices[i + 2]];
            if (a == b || b == c || c == a) continue;
            triangles.AddRange([a, b, c]);
            Vector3 at = all[a].Position, toB = Vector3.Normalize(all[b].Position - at), toC = Vector3.Normalize(all[c].Position - at),
                bc = Vector3.Normalize(all[c].Position - all[b].Position), face = Vector3.Cross(toC, toB);
            if (face.LengthSquared() < 1e-9f) continue;
            face = Vector3.Normalize(face);
            all[a].Normal += Away(face, toB, toC);
            all[b].Normal += Away(face, -toB, bc);
            all[c].Normal += Away(face, -toC, -bc);
        }
        for (int i = 0; i < all.Length; i++)
            all[i].Normal = all[i].Normal.LengthSquared() > 1e-6f ? Vector3.Normalize(all[i].Normal) : Vector3.UnitY;
        return new(all, [.. triangles]);

        // By the angle at the corner: however a flat face is cut into triangles, it counts once. And away from the triangle itself: all
        // around a corner that adds up to nothing, but at the rim of a cloth it leads out of it, where its two sides would cancel out.
        static Vector3 Away(Vector3 face, Vector3 toOne, Vector3 toOther)
        {
            const float Rim = .5f;
            float angle = MathF.Acos(Math.Clamp(Vector3.Dot(toOne, toOther), -1, 1));
            var within = toOne + toOther;
            return face * angle - within * (Rim * 2 * MathF.Sin(angle / 2) / MathF.Max(within.Length(), .01f));
        }
    }

    internal override void Annihilate()
    {
        if (rounded is { IsCompletedSuccessfully: true }) Drawables.Forget(rounded.Result.OnCard);
        Drawables.Forget(OnCard);
        OnCard = null;
        base.Annihilate();
    }
}
