/*
 * Passes its calls on to the single motion that Index picks anew from the current parameters, so
 * no pick is remembered between frames.
 */
using System;

namespace Engine;

/// The one whose number is nearest to a parameter.
sealed class PickMotion(int parameter, float[] at, Motion[] motions) : Motion
{
    int Index(float[] values)
    {
        int best = 0;
        // A tie stays with the earlier entry: 0.5 between 0 and 1 picks 0.
        for (int i = 1; i < at.Length; i++) if (MathF.Abs(values[parameter] - at[i]) < MathF.Abs(values[parameter] - at[best])) best = i;
        return best;
    }

    public override float Length(float[] values) => motions[Index(values)].Length(values);
    public override ClipMotion Leading(float[] values) => motions[Index(values)].Leading(values);
    public override void Add(Pose pose, float[] values, float time, float weight) => motions[Index(values)].Add(pose, values, time, weight);
    /// <summary>
    /// Mixes the nested choice in, so a change further down shows as well: an inner 2 at index 0
    /// gives 2 * 31 + 0 + 1 = 63.
    /// </summary>
    public override int Choice(float[] values) => Index(values) is var index ? motions[index].Choice(values) * 31 + index + 1 : 0;
}
