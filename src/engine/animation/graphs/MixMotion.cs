/*
 * Blends the two motions whose thresholds lie around the parameter's value; Where finds the lower
 * one and the upper one's share, and the overrides work from that pair.
 */
using System;

namespace Engine;

/// The two on both sides of a parameter, each the more the nearer it is. They keep step.
sealed class MixMotion(int parameter, float[] at, Motion[] motions) : Motion
{
    (int Low, float Part) Where(float[] values)
    {
        float value = values[parameter];
        // The numbers in at must ascend. With 0, 2, 6 and a value of 3, low stops at 1 and part is
        // 0.25, so Add weighs the two 0.75 and 0.25.
        int low = 0;
        while (low < at.Length - 2 && value >= at[low + 1]) low++;
        return (low, Math.Clamp((value - at[low]) / (at[low + 1] - at[low]), 0, 1));
    }

    public override float Length(float[] values) =>
        Where(values) is var (low, part) ? float.Lerp(motions[low].Length(values), motions[low + 1].Length(values), part) : 0;
    public override ClipMotion Leading(float[] values) =>
        Where(values) is var (low, part) && part > .5f ? motions[low + 1].Leading(values) : motions[low].Leading(values);

    public override void Add(Pose pose, float[] values, float time, float weight)
    {
        var (low, part) = Where(values);
        if (part < 1) motions[low].Add(pose, values, time, weight * (1 - part));
        if (part > 0) motions[low + 1].Add(pose, values, time, weight * part);
    }
}
