using System;

namespace Art;

/// Where a car's lines run at a place along it: how broad it is, and how high its shoulders and the middle of its lid lie.
readonly record struct CarLine(float Along, float Wide, float Shoulder, float Middle)
{
    /// Between those that are given, in their order.
    public static CarLine At(ReadOnlySpan<CarLine> lines, float along)
    {
        int i = 1;
        while (i < lines.Length - 1 && along > lines[i].Along) i++;
        var (from, to) = (lines[i - 1], lines[i]);
        float share = Math.Clamp((along - from.Along) / (to.Along - from.Along), 0, 1);
        return new(along, float.Lerp(from.Wide, to.Wide, share), float.Lerp(from.Shoulder, to.Shoulder, share), float.Lerp(from.Middle, to.Middle, share));
    }
}
