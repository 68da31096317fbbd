using System;

namespace Art;

/// What keeps two parts from looking alike.
static class Variety
{
    /// A paint part of the way to another's colour.
    public static Paint Towards(this Paint paint, Paint other, float share)
    {
        return paint with { Rgb = Channel(16) | Channel(8) | Channel(0) };

        uint Channel(int shift) => (uint)float.Lerp(paint.Rgb >> shift & 255, other.Rgb >> shift & 255, Math.Clamp(share, 0, 1)) << shift;
    }

    /// A number between -reach and reach.
    public static float Within(this Random chance, float reach) => (chance.NextSingle() * 2 - 1) * reach;

    public static float Between(this Random chance, float least, float most) => float.Lerp(least, most, chance.NextSingle());
}
