using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Triangles sorted into nested boxes so that a ray finds its first hit quickly. Used only while baking light.
public sealed class RayScene
{
    struct Node { public Vector3 Min, Max; public int Start, Count; }   // Count 0: children are at Start and Start + 1
    public struct Face { public Vector3 A, E1, E2, Normal, Color; public float Glow; }
    public struct Hit { public float Distance; public int Face; public bool Inside; }

    readonly List<Node> build = [];
    readonly Node[] nodes;
    public readonly Face[] Faces;

    public RayScene(params MeshBuilder[] meshes)
    {
        int count = 0, i = 0;
        foreach (var mesh in meshes) count += mesh.Indices.Count / 3;
        Faces = new Face[count];
        foreach (var mesh in meshes)
            for (int t = 0; t < mesh.Indices.Count; t += 3, i++)
            {
                Vertex a = mesh.Vertices[mesh.Indices[t]], b = mesh.Vertices[mesh.Indices[t + 1]], c = mesh.Vertices[mesh.Indices[t + 2]];
                Faces[i] = new Face
                {
                    A = a.Position, E1 = b.Position - a.Position, E2 = c.Position - a.Position,
                    Normal = Vector3.Normalize(Vector3.Cross(c.Position - a.Position,
                        b.Position - a.Position)),   // outwards: see MeshBuilder.Triangle
                    Color = Daylight.Linear(a.Color & 255, a.Color >> 8 & 255, a.Color >> 16 & 255), Glow = a.Glow,
                };
            }
        build.Add(default);
        Split(0, 0, Faces.Length);
        nodes = [.. build];
    }

    void Split(int at, int start, int count)
    {
        Vector3 min = new(float.MaxValue), max = new(float.MinValue), lowMid = min, highMid = max;
        for (int i = start; i < start + count; i++)
        {
            ref var f = ref Faces[i];
            Vector3 b = f.A + f.E1, c = f.A + f.E2;
            min = Vector3.Min(min, Vector3.Min(f.A, Vector3.Min(b, c)));
            max = Vector3.Max(max, Vector3.Max(f.A, Vector3.Max(b, c)));
            var mid = (f.A + b + c) / 3;
            lowMid = Vector3.Min(lowMid, mid); highMid = Vector3.Max(highMid, mid);
        }
        var node = new Node { Min = min, Max = max, Start = start, Count = count };
        var size = highMid - lowMid;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        if (count > 4 && size[axis] > 1e-5f)
        {
            float cut = lowMid[axis] + size[axis] / 2;
            int left = start, right = start + count - 1;
            while (left <= right)
            {
                ref var f = ref Faces[left];
                if ((f.A + (f.E1 + f.E2) / 3)[axis] < cut) left++;
                else
                {
                    (Faces[left], Faces[right]) = (Faces[right], Faces[left]);
                    right--;
                }
            }
            if (left > start && left < start + count)
            {
                int child = build.Count;
                build.Add(default); build.Add(default);
                Split(child, start, left - start);
                Split(child + 1, left, start + count - left);
                node.Start = child; node.Count = 0;
            }
        }
        build[at] = node;
    }

    /// First face along the ray, or just any face when only the way being blocked matters.
    public bool Cast(Vector3 from, Vector3 dir, float reach, out Hit hit, bool any = false)
    {
        hit = new Hit { Distance = reach, Face = -1 };
        var inv = Vector3.One / dir;
        Span<int> stack = stackalloc int[64];
        int top = 0;
        stack[top++] = 0;
        while (top > 0)
        {
            ref var node = ref nodes[stack[--top]];
            Vector3 a = (node.Min - from) * inv, b = (node.Max - from) * inv;
            Vector3 lo = Vector3.Min(a, b), hi = Vector3.Max(a, b);
            float near = MathF.Max(lo.X, MathF.Max(lo.Y, lo.Z)), far = MathF.Min(hi.X, MathF.Min(hi.Y, hi.Z));
            if (!(far >= MathF.Max(near, 0) && near < hit.Distance)) continue;
            if (node.Count == 0)
            {
                stack[top++] = node.Start; stack[top++] = node.Start + 1;
                continue;
            }
            for (int i = node.Start; i < node.Start + node.Count; i++)
            {
                ref var f = ref Faces[i];
                var p = Vector3.Cross(dir, f.E2);
                float det = Vector3.Dot(f.E1, p);
                if (MathF.Abs(det) < 1e-9f) continue;
                float id = 1 / det;
                var t = from - f.A;
                float u = Vector3.Dot(t, p) * id;
                if (u < 0 || u > 1) continue;
                var q = Vector3.Cross(t, f.E1);
                float v = Vector3.Dot(dir, q) * id;
                if (v < 0 || u + v > 1) continue;
                float d = Vector3.Dot(f.E2, q) * id;
                if (d <= 1e-4f || d >= hit.Distance) continue;
                hit.Distance = d; hit.Face = i; hit.Inside = Vector3.Dot(f.Normal, dir) > 0;
                if (any) return true;
            }
        }
        return hit.Face >= 0;
    }
}
