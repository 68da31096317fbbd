using System;
using System.Collections.Generic;

namespace Engine;

/// All that a panel draws, ready for the graphics card, four corners a quad. It is kept until something changes.
public sealed class PanelRun
{
    /// From this corner on another texture is used; none is the atlas. A mask's opacity cuts it to a shape.
    public readonly record struct Stretch(int From, Texture? Texture, Texture? Mask = null);

    internal InterfaceVertex[] vertices = new InterfaceVertex[256];
    internal readonly List<Stretch> stretches = [];

    /// Differs whenever the contents do.
    public int Version { get; internal set; }

    public int Count { get; internal set; }

    public ReadOnlySpan<InterfaceVertex> Vertices => vertices.AsSpan(0, Count);

    internal Span<InterfaceVertex> Add(int count)
    {
        if (Count + count > vertices.Length) Array.Resize(ref vertices, Math.Max(vertices.Length * 2, Count + count));
        Count += count;
        return vertices.AsSpan(Count - count, count);
    }

    internal void Clear()
    {
        Count = 0;
        stretches.Clear();
    }
}
