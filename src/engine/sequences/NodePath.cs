using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// A list of points with a smooth way through them. Other objects find it by its name.
public sealed class NodePath : Component
{
    static readonly List<NodePath> all = [];
    static readonly bool reset = Statics.OnReset(all.Clear);

    [Stored] public string PathName = "";
    /// In the world's measures.
    [Stored] public List<Vector3> Nodes = [];

    protected override void Created() => all.Add(this);
    protected override void Destroyed() => all.Remove(this);

    /// The nodes of the path with that name, or null.
    public static List<Vector3>? Named(string name)
    {
        foreach (var path in all) if (path != null && path.PathName == name) return path.Nodes;
        return null;
    }

    /// The point at a part of the way, 0 to 1. Every section between two nodes takes the same share, whatever its length.
    /// A path whose last node lies on the first is a round.
    public static Vector3 At(IReadOnlyList<Vector3> nodes, float part)
    {
        int n = nodes.Count;
        if (n < 2) return n == 0 ? default : nodes[0];
        float at = part > 0 ? MathF.Min(part, 1) * (n - 1) : 0;
        int section = Math.Min((int)at, n - 2);
        float t = at - section;
        bool round = n > 2 && Vectors.Same(nodes[0], nodes[n - 1]);
        Vector3 b = nodes[section], c = nodes[section + 1];
        var a = section > 0 ? nodes[section - 1] : round ? nodes[n - 2] : b + (b - c);
        var d = section < n - 2 ? nodes[section + 2] : round ? nodes[1] : c + (c - b);
        return Smoothing.Through(a, b, c, d, t);
    }

    /// In metres, along the smooth way.
    public static float Length(IReadOnlyList<Vector3> nodes)
    {
        int steps = (nodes.Count - 1) * 20;
        float length = 0;
        var last = At(nodes, 0);
        for (int i = 1; i <= steps; i++)
        {
            var next = At(nodes, i / (float)steps);
            length += Vector3.Distance(last, next);
            last = next;
        }
        return length;
    }
}
