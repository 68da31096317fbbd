using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// A corner in the one format that everything solid shares.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Vertex
{
    public Vector3 Position, Normal;    // between the corners of a bevel the blended normal gets shorter: shaders tell edges by it
    public uint Color;                  // r, g, b; gloss up to Polished, glow above
    public Vector2 Uv;                  // metres, for the grain
    public uint Baked;                  // light from all around (on what moves: how open the place is, and how far a plate's edge); kind and strength of the grain
    public uint Skin;                   // bone A, bone B, weight of B, 1 for livery, 2 for what is dyed

    public const int Size = 44;

    public const int Polished = 204;

    /// Metres from its edge within which a plate of a figure knows how far that is.
    public const float Border = .03f;

    /// How far the edge of the plate is that it belongs to.
    public void PutFromEdge(float metres) => Baked = Baked & 0xFFFF00FF | (uint)(Math.Clamp(metres / Border, 0, 1) * 255) << 8;

    public readonly float Gloss => MathF.Min(Color >> 24, Polished) / Polished;
    public readonly float Glow => MathF.Max(0, (int)(Color >> 24) - Polished) / (255 - Polished);

    /// The same in a darker or lighter colour.
    public readonly Vertex Tint(float by) => Tint(new Vector3(by));

    /// The same under a light of another colour.
    public readonly Vertex Tint(Vector3 by)
    {
        uint color = Color;
        return this with { Color = color & 0xFF000000 | Channel(0, by.X) | Channel(8, by.Y) | Channel(16, by.Z) };

        uint Channel(int shift, float light) => (uint)MathF.Min((color >> shift & 255) * light, 255) << shift;
    }
}
