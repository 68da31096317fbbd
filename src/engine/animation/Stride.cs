using System;
using System.Numerics;

namespace Engine;

/// Feet that carry a body over the ground without sliding. The left one touches down when the clip begins, the right one half-way.
readonly record struct Stride(float Speed, float Heading, float Ground, float Lift, float Width)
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

    static readonly int hipsTurn = At("hipsTurn"), spineTurn = At("spine"), chestTurn = At("chest");
    static int At(string name) => Array.Find(BodyPose.Parts, p => p.Name == name)!.At;

    /// Backwards the feet point away from where they go.
    float Turn => MathF.Abs(Heading) <= 90 ? Heading : Heading - MathF.CopySign(180, Heading);

    void Foot(float[] pose, bool left, float time, float length, float turn)
    {
        float phase = time + (left ? 0 : .5f);
        phase -= MathF.Floor(phase);
        float reach = Speed * length * Ground, along, height = 0, heel;
        if (phase < Ground)
        {
            float t = phase / Ground;
            along = reach * (.5f - t);
            heel = 42 * Ease((t - .5f) / .5f);
        }
        else
        {
            float t = (phase - Ground) / (1 - Ground), u = 1 - t;
            float pull = -Speed * length * (1 - Ground) * .55f;   // the foot leaves and meets the ground with some of its speed
            along = reach * .5f * (t * t * (3 - 2 * t) - u * u * (1 + 2 * t)) + pull * t * u * (u - t);
            height = Lift * MathF.Sin(MathF.PI * MathF.Pow(t, .8f)) * (1 - .35f * t);
            heel = float.Lerp(42, -10, Ease(t / .9f)) + Lift * 170 * MathF.Sin(MathF.PI * Math.Clamp(t / .7f, 0, 1));
        }
        float side = left ? -1 : 1, rad = Heading * MathF.PI / 180;
        var forward = new Vector3(MathF.Sin(rad), 0, MathF.Cos(rad));
        var (sin, cos) = MathF.SinCos(turn * .6f * MathF.PI / 180);
        var foot = forward * along + new Vector3(cos, 0, -sin) * (side * Width) + Vector3.UnitY * height;
        string s = left ? "L" : "R";
        Set(pose, "foot" + s, foot.X, foot.Y, foot.Z);
        Set(pose, "sole" + s, turn * .7f + side * 5, MathF.Abs(Heading) <= 90 ? heel : heel * .6f, 0);
    }

    static float Ease(float t) => Math.Clamp(t, 0, 1) is var c ? c * c * (3 - 2 * c) : 0;

    static void Set(float[] pose, string name, params ReadOnlySpan<float> values) => values.CopyTo(pose.AsSpan(At(name)));
}
