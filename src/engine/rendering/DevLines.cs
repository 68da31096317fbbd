using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Lines in the world that only developers see: for one frame, and only while they are shown.
public static class DevLines
{
    static readonly List<(Vector3 From, Vector3 To, Color Color)> lines = [];
    static readonly bool reset = Statics.OnReset(() => { lines.Clear(); Shown = false; });

    public static bool Shown { get; set; }

    internal static IReadOnlyList<(Vector3 From, Vector3 To, Color Color)> All => lines;

    public static void Add(Vector3 from, Vector3 to, Color color)
    {
        if (Shown) lines.Add((from, to, color));
    }

    internal static void Show(Cards cards)
    {
        foreach (var (from, to, color) in lines)
            cards.Stretched(from, to, .015f, CardShape.Beam, new Vector3(color.R, color.G, color.B), color.A);
    }

    internal static void Clear() => lines.Clear();
}
