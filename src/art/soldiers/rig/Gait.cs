using System;
using System.Numerics;

namespace Art;

/// Feet that carry a body over the ground without sliding. The left one touches down when the clip begins, the right one half-way.
readonly struct Gait(Stride stride)
{
    /// Puts the feet into a pose, and turns the hips a little towards where they run. `time` counts clip lengths.
    public void Step(float[] pose, float time, float length)
    {
        float turn = Turn;
        pose[hipsTurn] += turn * .5f;
        pose[spineTurn] -= turn * .25f;
        pose[chestTurn] -= turn * .25f;
        Foot(pose, true, time, length, turn);
        Foot(pose, false, time, length, turn);
    }

    static readonly int hipsTurn = BodyPose.At("hipsTurn"), spineTurn = BodyPose.At("spine"), chestTurn = BodyPose.At("chest");

    /// Backwards the feet point away from where they go.
    float Turn => MathF.Abs(stride.Heading) <= 90 ? stride.Heading : stride.Heading - MathF.CopySign(180, stride.Heading);

    void Foot(float[] pose, bool left, float time, float length, float turn)
    {
        float phase = time + (left ? 0 : .5f);
        phase -= MathF.Floor(phase);
        float reach = stride.Speed * length * stride.Ground, along, height = 0, heel;
        if (phase < stride.Ground)
        {
            float t = phase / stride.Ground;
            along = reach * (.5f - t);
            heel = 42 * Ease((t - .5f) / .5f);
        }
        else
        {
            float t = (phase - stride.Ground) / (1 - stride.Ground), u = 1 - t;
            // The foot leaves and meets the ground with some of its speed.
            float pull = -stride.Speed * length * (1 - stride.Ground) * .55f;
            along = reach * .5f * (t * t * (3 - 2 * t) - u * u * (1 + 2 * t)) + pull * t * u * (u - t);
            height = stride.Lift * MathF.Sin(MathF.PI * MathF.Pow(t, .8f)) * (1 - .35f * t);
            heel = float.Lerp(42, -10, Ease(t / .9f)) + stride.Lift * 170 * MathF.Sin(MathF.PI * Math.Clamp(t / .7f, 0, 1));
        }
        float side = left ? -1 : 1, rad = stride.Heading * MathF.PI / 180;
        var forward = new Vector3(MathF.Sin(rad), 0, MathF.Cos(rad));
        var (sin, cos) = MathF.SinCos(turn * .6f * MathF.PI / 180);
        var foot = forward * along + new Vector3(cos, 0, -sin) * (side * stride.Width) + Vector3.UnitY * height;
        string s = left ? "L" : "R";
        Set(pose, "foot" + s, foot.X, foot.Y, foot.Z);
        Set(pose, "sole" + s, turn * .7f + side * 5, MathF.Abs(stride.Heading) <= 90 ? heel : heel * .6f, 0);
    }

    static float Ease(float t) => Smoothing.Ease(Math.Clamp(t, 0, 1));

    static void Set(float[] pose, string name, params ReadOnlySpan<float> values) => values.CopyTo(pose.AsSpan(BodyPose.At(name)));
}
