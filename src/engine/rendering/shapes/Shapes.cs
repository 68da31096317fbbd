using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Every shape that content can name. A game adds its own before the first of them is shown.
public static class Shapes
{
    readonly record struct Entry(Action<MeshBuilder, ShapeOptions> Build, bool Handheld = false, bool Backdrop = false, bool Hangs = false);

    static readonly ConcurrentDictionary<string, Entry> all = new() { ["Card"] = new(Card) };

    /// <param name="handheld">Small and seen from close by: it keeps finer parts than a wall does.</param>
    /// <param name="backdrop">A far view with light and shade painted on: its parts do not darken each other.</param>
    /// <param name="hangs">It is held up by what it touches, and goes with that where a camera leaves it out.</param>
    public static void Add(string name, Action<MeshBuilder, ShapeOptions> build, bool handheld = false, bool backdrop = false, bool hangs = false) =>
        all[name] = new(build, handheld, backdrop, hangs);

    public static bool Exists(string name) => all.ContainsKey(name);

    public static IEnumerable<string> Names => all.Keys;

    /// Whether a shape is ground: such pieces take their light from a picture and their stains from above.
    internal static bool IsGround(string name) => name.StartsWith("Ground/", StringComparison.Ordinal);

    internal static bool IsHandheld(string name) => all.TryGetValue(name, out var shape) && shape.Handheld;

    internal static bool IsBackdrop(string name) => all.TryGetValue(name, out var shape) && shape.Backdrop;

    internal static bool Hangs(string name) => all.TryGetValue(name, out var shape) && shape.Hangs;

    /// Builds a shape where the builder stands; an unknown name builds nothing.
    public static void Build(MeshBuilder builder, string name, in ShapeOptions options = default)
    {
        if (all.TryGetValue(name, out var shape))
            shape.Build(builder, options with { Paint = options.Paint ?? "", Mark = options.Mark ?? "" });
    }

    /// A builder with the limits that suit a shape.
    public static MeshBuilder Limits(string name, Detail detail) => (detail, IsHandheld(name)) switch
    {
        (Detail.Close, _) => new(),
        (Detail.Near, true) => new() { MinBevel = .008f, MinSize = .0095f, Roundness = .6f },
        (Detail.Near, false) => new() { MinBevel = .0205f },
        (Detail.Far, true) => new() { MinBevel = .012f, MinSize = .03f, Roundness = .5f },
        (Detail.Far, false) => new() { MinBevel = .04f, MinSize = .045f, Roundness = .7f },
        (Detail.Distant, false) => new() { MinBevel = .08f, MinSize = .1f, Roundness = .4f },
        (Detail.Shadow, true) => new() { MinBevel = 1, MinSize = .022f, Roundness = .25f },      // with the barrel
        (_, true) => new() { MinBevel = 1, MinSize = .045f, Roundness = .25f },
        (_, false) => new() { MinBevel = 1, MinSize = .1f, Roundness = .4f },
    };

    /// A picture's place: upright, to be seen from behind too.
    static void Card(MeshBuilder b, ShapeOptions options)
    {
        var half = options.SizeOr(1, 1, 0) / 2;
        b.Quad(Corner(0, 1), Corner(1, 1), Corner(1, 0), Corner(0, 0));

        int Corner(float u, float v) => b.Add(new((2 * u - 1) * half.X, (1 - 2 * v) * half.Y, 0), -Vector3.UnitZ, new(u, v));
    }
}
