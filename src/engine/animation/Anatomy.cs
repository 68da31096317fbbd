using System;
using System.Numerics;

namespace Engine;

/// The kind of body that clips pose by named numbers instead of bone by bone. The engine has none: the game names its own.
public abstract class Anatomy
{
    /// To be set before any clip is read.
    public static Anatomy? Known { get; set; }

    public abstract Skeleton Skeleton { get; }

    /// All that can be said about a pose.
    public abstract PosePart[] Parts { get; }

    /// Finds the turn of every bone against the one that it hangs on, and the place of the first.
    public abstract Vector3 Solve(ReadOnlySpan<float> pose, Span<Quaternion> turns);

    /// Puts running feet into a pose. `time` counts clip lengths.
    public abstract void Step(Stride stride, float[] pose, float time, float length);

    /// The name of the same bone on the other side; any other name answers itself.
    public abstract string Opposite(string bone);

    /// The last bone of a limb. The two before it bend to bring it somewhere.
    public abstract int EndOf(Limb limb);

    /// How far the joint that a limb hangs on follows it towards something that it cannot reach, in metres.
    public abstract float Give(Limb limb);

    /// Where a limb's middle joint points by nature, seen from the bone that the limb hangs on. None: wherever the clip has it.
    public virtual Vector3? Bend(Limb limb) => null;
}

/// What an animator can bring to a place in its pass for hands.
public enum Limb { LeftFoot, RightFoot, LeftHand, RightHand }

/// A run over the ground, as a clip's line "steps" says it.
public readonly record struct Stride(float Speed, float Heading, float Ground, float Lift, float Width);

/// One thing that can be said about a pose: its name, where its numbers begin, their names, and what holds when nothing is said.
public sealed record PosePart(string Name, int At, string[] Axes, float[] Usual)
{
    public static int SizeOf(PosePart[] parts) => parts[^1].At + parts[^1].Axes.Length;

    /// The pose that holds when nothing is said.
    public static float[] UsualOf(PosePart[] parts)
    {
        var pose = new float[SizeOf(parts)];
        foreach (var part in parts) part.Usual.CopyTo(pose, part.At);
        return pose;
    }
}
