using System;
using System.Numerics;

namespace Engine;

/// The parts of an animated object while clips are mixed: each value with the weight that it was given.
sealed class Pose(int parts, int numbers)
{
    public readonly Vector3[] Places = new Vector3[parts], Scales = new Vector3[parts];
    public readonly Quaternion[] Turns = new Quaternion[parts];
    public readonly float[] Numbers = new float[numbers];
    public readonly float[] PlaceWeights = new float[parts], TurnWeights = new float[parts],
        ScaleWeights = new float[parts], NumberWeights = new float[numbers];

    public void Clear()
    {
        Array.Clear(Places); Array.Clear(Scales); Array.Clear(Turns); Array.Clear(Numbers);
        Array.Clear(PlaceWeights); Array.Clear(TurnWeights); Array.Clear(ScaleWeights); Array.Clear(NumberWeights);
    }

    /// Brings the sums back to values.
    public void Settle()
    {
        for (int i = 0; i < Turns.Length; i++)
        {
            if (TurnWeights[i] > 0) Turns[i] = Quaternion.Normalize(Turns[i]);
            if (PlaceWeights[i] is > 0 and not 1) Places[i] /= PlaceWeights[i];
            if (ScaleWeights[i] is > 0 and not 1) Scales[i] /= ScaleWeights[i];
        }
        for (int i = 0; i < Numbers.Length; i++) if (NumberWeights[i] is > 0 and not 1) Numbers[i] /= NumberWeights[i];
    }
}
