using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// A corner of a card on its way to the screen.
struct CardVertex
{
    public Vector3 Position;
    public uint Colour;     // green, red, blue; how much it hides
    public Vector2 Uv;
    public const int Size = 24;
}

/// <summary>
/// Flat pictures that face the camera, gathered anew for every picture. Some hide what is behind them (smoke), and are drawn first,
/// the farthest one first; the others only add light.
/// </summary>
sealed class Cards
{
    const int Most = 4096;
    readonly CardVertex[] hiding = new CardVertex[Most * 6], shining = new CardVertex[Most * 6];
    readonly float[] nearness = new float[Most];
    readonly int[] order = new int[Most];
    int hidingCount, shiningCount;
    Vector3 eye, right, up, forward;

    public void Begin(in CameraView view)
    {
        hidingCount = shiningCount = 0;
        eye = view.Eye;
        right = Vector3.Transform(Vector3.UnitX, view.Rotation);
        up = Vector3.Transform(Vector3.UnitY, view.Rotation);
        forward = view.Forward;
    }

    /// A card around a point, turned by an angle. The colour is what it adds; `cover` 1 hides what is behind.
    public void Round(Vector3 at, float radius, CardShape shape, Vector3 colour, float cover = 0, float turn = 0)
    {
        var (s, c) = MathF.SinCos(turn);
        Add(at, (right * c + up * s) * radius, (up * c - right * s) * radius, shape, colour, cover);
    }

    /// A card stretched between two points: tracers, sparks, beams.
    public void Stretched(Vector3 a, Vector3 b, float width, CardShape shape, Vector3 colour, float cover = 0)
    {
        Vector3 middle = (a + b) / 2, along = (b - a) / 2;
        Add(middle, along, Vectors.Normalise(Vector3.Cross(along, middle - eye)) * width, shape, colour, cover);
    }

    void Add(Vector3 middle, Vector3 x, Vector3 y, CardShape shape, Vector3 colour, float cover)
    {
        bool hides = cover > 0;
        int n = hides ? hidingCount : shiningCount;
        if (n == Most || (colour == default && !hides)) return;
        var to = hides ? hiding : shining;
        uint packed = Byte(colour.Y) | Byte(colour.X) << 8 | Byte(colour.Z) << 16 | Byte(cover) << 24;   // green first: see lit.frag
        const float texel = 1 / 128f / Kinds;
        float u0 = (int)shape / (float)Kinds + texel, u1 = ((int)shape + 1) / (float)Kinds - texel;
        CardVertex a = new() { Position = middle - x - y, Colour = packed, Uv = new(u0, 0) }, b = new() { Position = middle + x - y, Colour = packed, Uv = new(u1, 0) },
            c = new() { Position = middle + x + y, Colour = packed, Uv = new(u1, 1) }, d = new() { Position = middle - x + y, Colour = packed, Uv = new(u0, 1) };
        int i = n * 6;
        to[i] = a; to[i + 1] = b; to[i + 2] = c; to[i + 3] = a; to[i + 4] = c; to[i + 5] = d;
        if (hides)
        {
            nearness[n] = -Vector3.Dot(middle - eye, forward);
            order[n] = n;
            hidingCount++;
        }
        else shiningCount++;
    }

    const int Kinds = 5;

    static uint Byte(float v) => (uint)Math.Clamp(v * 255, 0, 255);

    public int Count => hidingCount + shiningCount;

    /// Writes all corners in the order of drawing; returns their number.
    public int Write(Span<CardVertex> to)
    {
        Array.Sort(nearness, order, 0, hidingCount);
        int n = 0, room = to.Length / 6;
        for (int i = 0; i < hidingCount && n < room; i++, n++) hiding.AsSpan(order[i] * 6, 6).CopyTo(to[(n * 6)..]);
        int left = Math.Min(shiningCount, room - n);
        shining.AsSpan(0, left * 6).CopyTo(to[(n * 6)..]);
        return (n + left) * 6;
    }
}
