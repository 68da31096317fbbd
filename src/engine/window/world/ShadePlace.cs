using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// A part of the sun's map: of a box the strip that lies along the way the sun throws things, as shade is long and mostly slanted.
/// From and To are how far it reaches to the side of that way.
/// </summary>
readonly record struct ShadePlace(PixelBox Box, float From, float To)
{
    /// Edges are soft: a body darkens the pixel beside it, too.
    const float Softness = 1.5f;

    /// Around so many pixels to the right, upwards and to the side.
    public static ShadePlace Around(in Bounds pixels)
    {
        int x = (int)MathF.Floor(pixels.Min.X - Softness), y = (int)MathF.Floor(pixels.Min.Y - Softness);
        return new(new(x, y, (int)MathF.Ceiling(pixels.Max.X + Softness) - x, (int)MathF.Ceiling(pixels.Max.Y + Softness) - y),
            pixels.Min.Z - Softness, pixels.Max.Z + Softness);
    }

    /// Adds a place to others, or widens one of them where that means fewer pixels: what is carried mostly lies in its bearer's, and
    /// whoever walks is almost where he was.
    public static void Note(in ShadePlace place, List<ShadePlace> others)
    {
        for (int i = 0; i < others.Count; i++)
        {
            var both = others[i].Join(place);
            if (both.Size > others[i].Size + place.Size) continue;
            others[i] = both;
            return;
        }
        others.Add(place);
    }

    int Size => Box.Width * Box.Height;

    ShadePlace Join(in ShadePlace other) => new(Box.Join(other.Box), MathF.Min(From, other.From), MathF.Max(To, other.To));

    /// The strip as one side's middle, its length and its breadth.
    public Vector4 Strip(Vector2 way)
    {
        var aside = new Vector2(-way.Y, way.X);
        Vector2 half = new Vector2(Box.Width, Box.Height) / 2, middle = new Vector2(Box.X, Box.Y) + half;
        float at = Vector2.Dot(middle, aside), reach = Vector2.Dot(half, Vector2.Abs(aside)), length = Vector2.Dot(half, Vector2.Abs(way));
        float from = MathF.Max(From - at, -reach), to = MathF.Min(To - at, reach);
        return new(middle + aside * from, length, to - from);
    }
}
