using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// Tells each corner of the scenery how far it is from the edges of its face, as paint wears at edges and water runs down from them; and
/// paints large faces lighter and warmer at the top than at the foot, as a stage painter would.
static class FaceWear
{
    /// Metres that one step of a byte stands for; the shaders know it as WEAR_STEP.
    public const float Step = .025f;

    /// Narrower faces are too small for both.
    const float Narrowest = .2f;

    /// What faces of this height have in full: how much lighter the top is than the paint, how much darker the foot, and how far they part
    /// in colour.
    const float Full = .9f, Top = 1.1f, Foot = .7f, Warmth = .05f;

    /// Corners whose normals are closer than this shade as one face, flat or round.
    const float OneFace = .6f, Flat = .999f, Level = .8f;

    /// Where a round face turns up or down like this it has no edge, however close its lowest place is: an aircraft's belly.
    const float Bulge = .5f;

    const uint NoEdges = 0xFFFFFFFF, NoSides = 0xFFFF0000;

    struct Face
    {
        public Vector3 Normal;
        public bool Round;
        public Vector2 From, To;
    }

    public static void Mark(MeshBuilder mesh)
    {
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        int[] faceOf = Join(vertices, CollectionsMarshal.AsSpan(mesh.Indices));
        var faces = new Face[vertices.Length];
        for (int i = 0; i < vertices.Length; i++)
        {
            ref var face = ref faces[faceOf[i]];
            if (face.Normal == default) face = new() { Normal = vertices[faceOf[i]].Normal, From = new(float.MaxValue), To = new(float.MinValue) };
            face.Round |= Vector3.Dot(face.Normal, vertices[i].Normal) < Flat;
            var place = PlaceOn(face, vertices[i]);
            (face.From, face.To) = (Vector2.Min(face.From, place), Vector2.Max(face.To, place));
        }
        for (int i = 0; i < vertices.Length; i++)
        {
            ref readonly var face = ref faces[faceOf[i]];
            ref var vertex = ref vertices[i];
            var size = face.To - face.From;
            var place = PlaceOn(face, vertex);
            Vector2 low = place - face.From, high = face.To - place;
            if (face.Round && MathF.Abs(vertex.Normal.Y) > Bulge) (low.Y, high.Y) = (MathF.Max(low.Y, Narrowest), MathF.Max(high.Y, Narrowest));
            vertex.Skin = MathF.Min(size.X, size.Y) < Narrowest ? NoEdges
                : Steps(high.Y) | Steps(low.Y) << 8 | (face.Round ? NoSides : Steps(low.X) << 16 | Steps(high.X) << 24);
        }
    }

    static uint Steps(float metres) => (uint)MathF.Min(metres / Step + .5f, 255);

    static bool IsLevel(in Face face) => MathF.Abs(face.Normal.Y) > Level && !face.Round;

    /// Across and up; on what is level, along its own sides.
    static Vector2 PlaceOn(in Face face, in Vertex vertex) => IsLevel(face) ? vertex.Uv
        : new(vertex.Position.X * face.Normal.Z - vertex.Position.Z * face.Normal.X, vertex.Position.Y);

    /// The corner as it is painted. The ground, which is never marked, stays as it is.
    public static Vertex Painted(Vertex vertex)
    {
        bool isLevel = MathF.Abs(vertex.Normal.Y) > Level && vertex.Skin < NoSides;
        float above = (vertex.Skin & 255) * Step, below = (vertex.Skin >> 8 & 255) * Step, height = above + below, up = below / height;
        if (isLevel || vertex.Skin == NoEdges || vertex.Glow > 0 || height < Narrowest) return vertex;
        float strength = Math.Clamp((height - Narrowest) / (Full - Narrowest), 0, 1);
        float light = float.Lerp(1, float.Lerp(Foot, Top, up), strength), warm = (up * 2 - 1) * Warmth * strength;
        return vertex.Tint(Vector3.SquareRoot(new Vector3(1 + warm, 1, 1 - warm) * light));        // colours are stored as their roots
    }

    /// For each corner the first one of its face.
    static int[] Join(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        var first = new int[vertices.Length];
        for (int i = 0; i < first.Length; i++) first[i] = i;
        for (int i = 0; i < indices.Length; i += 3)
        {
            int a = indices[i], b = indices[i + 1], c = indices[i + 2];
            Unite(vertices, a, b);
            Unite(vertices, b, c);
            Unite(vertices, c, a);
        }
        for (int i = 0; i < first.Length; i++) first[i] = Root(i);
        return first;

        void Unite(ReadOnlySpan<Vertex> all, int a, int b)
        {
            if (Vector3.Dot(all[a].Normal, all[b].Normal) < OneFace) return;
            a = Root(a);
            b = Root(b);
            first[Math.Max(a, b)] = Math.Min(a, b);
        }

        int Root(int i)
        {
            while (first[i] != i) i = first[i] = first[first[i]];
            return i;
        }
    }
}
