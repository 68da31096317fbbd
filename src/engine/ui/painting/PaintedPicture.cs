using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// A picture's place on the atlas, in its pixels. It is there once the painter is done.
public sealed class PaintedPicture
{
    public bool Ready { get; internal set; }
    public ushort X { get; internal set; }
    public ushort Y { get; internal set; }
    public ushort Width { get; internal set; }
    public ushort Height { get; internal set; }

    /// Left, top, right and bottom of what is painted on it, in shares of its size. All around that it is clear.
    public Vector4 Painted { get; private set; } = new(0, 0, 1, 1);

    internal void Put(int x, int y, int width, int height, byte[] pixels)
    {
        (X, Y, Width, Height) = ((ushort)x, (ushort)y, (ushort)width, (ushort)height);
        Painted = PaintedPart(width, height, MemoryMarshal.Cast<byte, uint>(pixels));
        Ready = true;
    }

    /// With a pixel to spare, for the soft edge of an enlarged picture.
    static Vector4 PaintedPart(int width, int height, ReadOnlySpan<uint> pixels)
    {
        int left = width, right = 0, top = height, bottom = 0;
        for (int y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * width, width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0) continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        if (right == 0) return default;
        return new Vector4(Math.Max(left - 1, 0), Math.Max(top - 1, 0), Math.Min(right + 1, width), Math.Min(bottom + 1, height))
            / new Vector4(width, height, width, height);
    }
}
