using System;

namespace Engine;

/// Lets the game run slower from the first frame to the last. The sequence itself slows down with it.
public sealed class Slows : SequenceEvent
{
    /// 1 is the usual speed.
    [Stored("speed")] public float Speed = .3f;

    string Reason => "Sequence " + Id;

    // A standing clock would never come to the last frame.
    protected override void Begun() => Clock.SetScale(Reason, MathF.Max(Speed, .01f));
    protected override void Finished() => Clock.SetScale(Reason, null);
    protected override void Stopped() => Finished();
    protected override void Destroyed() => Finished();
}
