using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Makes triangles from a few generous shapes: bevelled box, loft, extruded outline, tube.
/// <remarks>
/// Shapes are placed through <see cref="At"/>. A coarse copy of anything comes from building it again with other limits:
/// rounder things get fewer sides, fine bevels become sharp edges, thin parts are left out.
/// </remarks>
public sealed partial class MeshBuilder
{
    public readonly List<Vertex> Vertices = [];
    public readonly List<int> Indices = [];

    /// What these shapes have left on the ground.
    public readonly List<GroundStroke> Strokes = [];

    /// How the ground swells at a place, in metres, and what its colour is multiplied with there. It is too little to walk up or to hide
    /// behind, so it shows as light and shade alone.
    public Func<Vector2, (float Up, float Tone)>? Relief;

    public int TriangleCount => Indices.Count / 3;

    public (Vertex A, Vertex B, Vertex C) CornersOf(int triangle) =>
        (Vertices[Indices[triangle * 3]], Vertices[Indices[triangle * 3 + 1]], Vertices[Indices[triangle * 3 + 2]]);

    /// The ground that these shapes stand on, where it is built apart from them.
    public MeshBuilder? Below;

    /// Shapes of what lies loose on the ground: joined to it, they have its light and its colour without a seam.
    public void Heap(Action<MeshBuilder> build)
    {
        if (Below == null) build(this);
        else using (Below.Place(At)) build(Below);
    }

    /// Where the next shapes go.
    public Matrix4x4 At = Matrix4x4.Identity;

    /// What the next shapes are made of.
    public Paint Paint = new(0x808080);

    /// What their bevelled edges are made of, where these are worn or painted apart; otherwise as the rest.
    public Paint? Edge;

    /// The bone, or two blended bones, for a point of the whole model. Scenery leaves it alone.
    public Func<Vector3, BoneBlend> Skin = static _ => default;

    /// Scales the number of sides of round shapes; rings are thinned out likewise.
    public float Roundness { get; init; } = 1;

    /// Boxes with a finer bevel get sharp edges: 12 triangles instead of 44.
    public float MinBevel { get; init; }

    /// Thinner things are left out.
    public float MinSize { get; init; }

    /// Whether lines and paint of this breadth count: they show a little farther than bodies.
    public bool Shows(float breadth) => breadth >= MinSize * .4f;

    public bool Coarse => MinSize > 0;

    /// Of wood, about.
    public const float BoardWidth = .2f;

    /// Of sheet steel, about.
    public const float PlateWidth = 1;

    readonly Stack<Matrix4x4> outer = new();

    /// Places what is built within the using block: moved, then turned by yaw, pitch and roll in degrees.
    public Scope Place(float x, float y, float z, float yaw = 0, float pitch = 0, float roll = 0, float scale = 1) =>
        Place(Matrix4x4.CreateScale(scale) * Turn(yaw, pitch, roll) * Matrix4x4.CreateTranslation(x, y, z));

    public Scope Place(in Matrix4x4 place)
    {
        outer.Push(At);
        At = place * At;
        return new Scope(this);
    }

    public readonly struct Scope(MeshBuilder builder) : IDisposable
    {
        public void Dispose() => builder.At = builder.outer.Pop();
    }

    public static Matrix4x4 Turn(float yaw, float pitch = 0, float roll = 0) =>
        Matrix4x4.CreateFromYawPitchRoll(yaw * MathF.PI / 180, pitch * MathF.PI / 180, roll * MathF.PI / 180);

    /// A frame at a whose y axis points to b.
    public static Matrix4x4 Along(Vector3 a, Vector3 b)
    {
        var y = Vector3.Normalize(b - a);
        var x = Vector3.Normalize(Vector3.Cross(MathF.Abs(y.Z) > .9f ? Vector3.UnitY : Vector3.UnitZ, y));
        return Frame(x, y, Vector3.Cross(x, y), a);
    }

    /// A place given by its three axes and its origin.
    public static Matrix4x4 Frame(Vector3 x, Vector3 y, Vector3 z, Vector3 at = default) =>
        new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, at.X, at.Y, at.Z, 1);

    public int Add(Vector3 position, Vector3 normal, Vector2 uv)
    {
        var at = Vector3.Transform(position, At);
        var (a, b, weight) = Skin(at);
        uint grain = Paint.Grain == Grain.None ? 0 : (uint)Paint.Grain * 16 + (uint)Math.Clamp(Paint.Rough * 16 + .5f, 0, 15);
        Vertices.Add(new Vertex
        {
            Position = at, Normal = Vector3.Normalize(Vector3.TransformNormal(normal, At)), Uv = uv,
            Color = ColorOf(Paint),
            Baked = 0xFFFFFF | grain << 24,
            Skin = (uint)a | (uint)b << 8 | (uint)Math.Clamp(weight * 255 + .5f, 0, 255) << 16 | (uint)Paint.Side << 24,
        });
        return Vertices.Count - 1;
    }

    /// Draws on the ground below, from place to place. Shows in sceneries only.
    public void Draw(Vector2 from, Vector2 to, float width, float tone, float soft = 0) =>
        Strokes.Add(new(OnGround(from), OnGround(to), width, tone, soft));

    /// Cuts a line into the ground, see `GroundStroke`.
    public void Groove(Vector2 from, Vector2 to, float width = 0, float tone = .25f) =>
        Strokes.Add(new(OnGround(from), OnGround(to), width, tone, 0, Cut: true));

    Vector2 OnGround(Vector2 place)
    {
        var at = Vector3.Transform(new Vector3(place.X, 0, place.Y), At);
        return new(at.X, at.Z);
    }

    static uint ColorOf(Paint paint)
    {
        uint finish = (uint)(paint.Glow > 0 ? Vertex.Polished + paint.Glow * (255 - Vertex.Polished) : Math.Clamp(paint.Gloss, 0, 1) * Vertex.Polished);
        return paint.Rgb >> 16 & 255 | paint.Rgb & 0xFF00 | (paint.Rgb & 255) << 16 | finish << 24;
    }

    /// Adds a triangle; the order of its corners is put right from their normals, so no shape has to care.
    public void Triangle(int a, int b, int c)
    {
        if (a == b || b == c || a == c) return;
        Vertex va = Vertices[a], vb = Vertices[b], vc = Vertices[c];
        var face = Vector3.Cross(vb.Position - va.Position, vc.Position - va.Position);
        if (face.LengthSquared() < 1e-14f) return;
        // In a left-handed world the outside must look counter-clockwise to OpenGL, so the cross product points inwards.
        if (Vector3.Dot(face, va.Normal + vb.Normal + vc.Normal) > 0) (b, c) = (c, b);
        Indices.Add(a); Indices.Add(b); Indices.Add(c);
    }

    /// Puts neighbours one after another, so that a stretch of the triangles lies in one place and can be left out when that is not seen.
    public void Gather()
    {
        var triangles = new (int A, int B, int C)[TriangleCount];
        for (int t = 0; t < triangles.Length; t++) triangles[t] = (Indices[t * 3], Indices[t * 3 + 1], Indices[t * 3 + 2]);
        Gather(triangles);
        Indices.Clear();
        foreach (var (a, b, c) in triangles) Indices.AddRange([a, b, c]);
    }

    /// Halves them across the longer side of the area that they lie in, and then both halves.
    void Gather(Span<(int A, int B, int C)> triangles)
    {
        const int Enough = Mesh.Stretch / 3;
        if (triangles.Length <= Enough) return;
        var area = Bounds.Empty;
        foreach (var t in triangles) area = area.Join(Middle(t));
        bool isWide = area.Size.X > area.Size.Z;
        triangles.Sort((a, b) => isWide ? Middle(a).X.CompareTo(Middle(b).X) : Middle(a).Z.CompareTo(Middle(b).Z));
        int half = triangles.Length - (triangles.Length / 2 + Enough - 1) / Enough * Enough;      // stretches begin with the last triangle: see Mesh.From
        Gather(triangles[..half]);
        Gather(triangles[half..]);
    }

    Vector3 Middle((int A, int B, int C) t) => (Vertices[t.A].Position + Vertices[t.B].Position + Vertices[t.C].Position) / 3;

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// As Quad, for a bevel between two faces.
    void Bevel(int a, int b, int c, int d)
    {
        if (Edge is not { } edge) Quad(a, b, c, d);
        else Quad(Worn(a, edge), Worn(b, edge), Worn(c, edge), Worn(d, edge));
    }

    int Worn(int vertex, Paint edge)
    {
        Vertices.Add(Vertices[vertex] with { Color = ColorOf(edge) });
        return Vertices.Count - 1;
    }
}
