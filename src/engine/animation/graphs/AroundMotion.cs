/*
 * Blends the motion in the middle with the two whose directions enclose the point that the
 * parameters x and y give. Where finds these two and their shares, and Length, Leading and Add
 * each ask it anew, so no result is kept between calls. The arrays of angles and motions must stay
 * in the same order, upwards by angle.
 */
using System;

namespace Engine;

/// Directions around a middle: two parameters give a point, its two nearest directions and the middle share.
sealed class AroundMotion : Motion
{
    const float LongestStep = .2f;      // of the way from the middle to a direction, in a frame

    readonly int x, y;
    readonly Motion middle;
    readonly float[] angles;      // of the others, upwards
    readonly Motion[] motions;

    public AroundMotion(int x, int y, Motion middle, float[] angles, Motion[] motions)
    {
        (this.x, this.y, this.middle, this.angles, this.motions) = (x, y, middle, angles, motions);
        Array.Sort(angles, motions);
    }

    /// <summary>
    /// The swapped arguments measure from the y axis towards x: 0 1 gives 0, and 1 0 gives a
    /// quarter turn.
    /// </summary>
    public static float Angle(float x, float y) => MathF.Atan2(x, y);

    (int First, int Second, float Part, float Far) Where(float[] values)
    {
        float far = MathF.Min(1, MathF.Sqrt(values[x] * values[x] + values[y] * values[y])), angle = Angle(values[x], values[y]);
        int second = 0;
        while (second < angles.Length && angles[second] <= angle) second++;
        int first = second == 0 ? angles.Length - 1 : second - 1;
        second %= angles.Length;
        float wide = angles[second] - angles[first], past = angle - angles[first];
        // Across the seam at half a turn a full turn must be added: with directions at -90, 0 and
        // 90 degrees, a point at 180 lies between 90 and -90, wide is -180 + 360 = 180, past is 90
        // and the part is .5.
        if (wide <= 0) wide += MathF.Tau;
        if (past < 0) past += MathF.Tau;
        return (first, second, past / wide, far);
    }

    public override float Length(float[] values)
    {
        var (first, second, part, far) = Where(values);
        return float.Lerp(middle.Length(values), float.Lerp(motions[first].Length(values), motions[second].Length(values), part), far);
    }

    public override ClipMotion Leading(float[] values)
    {
        var (first, second, part, far) = Where(values);
        return (far < .3f ? middle : part > .5f ? motions[second] : motions[first]).Leading(values);
    }

    public override bool Leaps(float[] before, float[] values)
    {
        float right = values[x] - before[x], ahead = values[y] - before[y];
        return right * right + ahead * ahead > LongestStep * LongestStep;
    }

    public override void Add(Pose pose, float[] values, float time, float weight)
    {
        var (first, second, part, far) = Where(values);
        // The three shares add up to the weight; motions without a share are skipped.
        if (far < 1) middle.Add(pose, values, time, weight * (1 - far));
        if (far * (1 - part) > 0) motions[first].Add(pose, values, time, weight * far * (1 - part));
        if (far * part > 0) motions[second].Add(pose, values, time, weight * far * part);
    }
}
