using System;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Four = System.Runtime.Intrinsics.Vector128<float>;

namespace Engine;

/// Triangles sorted into nested boxes so that a ray finds its first hit quickly. Used only while baking light, which casts some
/// thirty million rays a level: so boxes and triangles lie in fours, and a ray meets all four at once.
public sealed partial class RayScene
{
    public struct Face { public Vector3 A, E1, E2, Normal, Color; public float Glow; }
    public struct Hit
    {
        public float Distance;
        public int Face;
        public bool Inside;
    }

    const float Nearest = 1e-4f, Flattest = 1e-9f;
    const int MostWaiting = 192;

    [InlineArray(6)] struct Planes { Four first; }      // the low sides in x, y and z, then the high ones
    [InlineArray(4)] struct Numbers { int first; }

    /// Four boxes. Each holds a node, or with a number below 0 the leaf ~number.
    struct Node { public Planes Sides; public Numbers Holds; }

    /// Four triangles; spare places hold one without area.
    struct Leaf { public Points A, E1, E2; public Numbers Faces; }

    readonly record struct Points(Four X, Four Y, Four Z)
    {
        public Points(Vector3 all) : this(Vector128.Create(all.X), Vector128.Create(all.Y), Vector128.Create(all.Z)) { }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public static Points operator -(in Points a, in Points b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Four Dot(in Points b) => X * b.X + Y * b.Y + Z * b.Z;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Points Cross(in Points b) => new(Y * b.Z - Z * b.Y, Z * b.X - X * b.Z, X * b.Y - Y * b.X);
    }

    readonly Node[] nodes;
    readonly Leaf[] leaves;
    public readonly Face[] Faces;

    public RayScene(params MeshBuilder[] meshes)
    {
        int count = 0, i = 0;
        foreach (var mesh in meshes) count += mesh.TriangleCount;
        Faces = new Face[count];
        foreach (var mesh in meshes)
            for (int t = 0; t < mesh.TriangleCount; t++)
            {
                var (a, b, c) = mesh.CornersOf(t);
                Faces[i++] = FaceOf(a, b, c);
            }
        (nodes, leaves) = new Sorter(Faces).Sort();
    }

    static Face FaceOf(in Vertex a, in Vertex b, in Vertex c)
    {
        Vector3 ab = b.Position - a.Position, ac = c.Position - a.Position;
        return new()
        {
            A = a.Position, E1 = ab, E2 = ac,
            Normal = Vector3.Normalize(Vector3.Cross(ac, ab)),      // outwards: see MeshBuilder.Triangle
            Color = Daylight.Linear(a.Color & 255, a.Color >> 8 & 255, a.Color >> 16 & 255), Glow = a.Glow,
        };
    }

    /// First face along the ray, or just any face when only the way being blocked matters.
    [SkipLocalsInit, MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool Cast(Vector3 from, Vector3 dir, float reach, out Hit hit, bool any = false)
    {
        hit = new() { Distance = reach, Face = -1 };
        if (float.IsNaN(Vector3.Dot(from, dir))) return false;      // from a corner without a face or a normal: it would meet every box
        var askew = Vector3.CopySign(Vector3.Max(Vector3.Abs(dir), new(1e-12f)), dir);       // never along a box's side
        Points start = new(from), way = new(dir), slope = new(Vector3.One / askew);
        int x = askew.X < 0 ? 3 : 0, y = askew.Y < 0 ? 3 : 0, z = askew.Z < 0 ? 3 : 0;       // the sides that face it
        Span<(int Number, float Distance)> waiting = stackalloc (int, float)[MostWaiting];
        waiting[0] = (0, 0);
        for (int top = 1; top > 0 && !(any && hit.Face >= 0);)
        {
            var (number, distance) = waiting[--top];
            if (distance >= hit.Distance) continue;
            if (number < 0)
            {
                Meet(leaves[~number], start, way, ref hit);
                continue;
            }
            ref var node = ref nodes[number];
            var enters = Vector128.MaxNative(
                Vector128.MaxNative((node.Sides[x] - start.X) * slope.X, (node.Sides[1 + y] - start.Y) * slope.Y),
                Vector128.MaxNative((node.Sides[2 + z] - start.Z) * slope.Z, Four.Zero));
            var exits = Vector128.MinNative(
                Vector128.MinNative((node.Sides[3 - x] - start.X) * slope.X, (node.Sides[4 - y] - start.Y) * slope.Y),
                Vector128.MinNative((node.Sides[5 - z] - start.Z) * slope.Z, Vector128.Create(hit.Distance)));
            int first = top;
            for (uint met = Vector128.LessThanOrEqual(enters, exits).ExtractMostSignificantBits(); met != 0; met &= met - 1)
            {
                int box = BitOperations.TrailingZeroCount(met), place = top++;
                float at = enters[box];
                for (; place > first && waiting[place - 1].Distance < at; place--) waiting[place] = waiting[place - 1];  // nearest on top
                waiting[place] = (node.Holds[box], at);
            }
        }
        if (hit.Face >= 0) hit.Inside = Vector3.Dot(Faces[hit.Face].Normal, dir) > 0;
        return hit.Face >= 0;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Meet(in Leaf leaf, in Points start, in Points way, ref Hit hit)
    {
        Points toStart = start - leaf.A, p = way.Cross(leaf.E2), q = toStart.Cross(leaf.E1);
        Four tilt = leaf.E1.Dot(p), share = Four.One / tilt;
        Four u = toStart.Dot(p) * share, v = way.Dot(q) * share, distance = leaf.E2.Dot(q) * share;
        var within = Vector128.GreaterThanOrEqual(Vector128.MinNative(u, v), Four.Zero) & Vector128.LessThanOrEqual(u + v, Four.One);
        var ahead = Vector128.GreaterThan(distance, Vector128.Create(Nearest));
        var across = Vector128.GreaterThan(Vector128.Abs(tilt), Vector128.Create(Flattest));
        for (uint met = (within & ahead & across).ExtractMostSignificantBits(); met != 0; met &= met - 1)
        {
            int i = BitOperations.TrailingZeroCount(met);
            if (distance[i] < hit.Distance) (hit.Distance, hit.Face) = (distance[i], leaf.Faces[i]);
        }
    }
}
