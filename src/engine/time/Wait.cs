using System;

namespace Engine;

/// Something that takes a while; asked once a frame.
public interface IOperation { bool Done { get; } }

enum WaitKind { Frame, FrameEnd, Seconds, RealSeconds, Until, Operation, Task, Steps }

/// What a task waits for: yield return Wait.Frame;
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly float Time;
    internal readonly object? On;

    Wait(WaitKind kind, float time = 0, object? on = null) => (Kind, Time, On) = (kind, time, on);

    /// The next frame.
    public static Wait Frame => default;
    /// The end of this frame, after drawing.
    public static Wait FrameEnd => new(WaitKind.FrameEnd);
    /// So many seconds of game time, and at least one frame.
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);
    /// So many seconds, whatever the game's speed.
    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);
    /// Until the condition holds; asked once a frame.
    public static Wait Until(Func<bool> condition) => new(WaitKind.Until, 0, condition);
    public static Wait For(IOperation operation) => new(WaitKind.Operation, 0, operation);
    /// Another routine, run as a part of this task: it goes on in the same step when that ends.
    public static Wait For(Steps steps) => new(WaitKind.Steps, 0, steps);
    /// Another task; it goes on in the same step when that ends.
    public static Wait For(RunningTask task) => new(WaitKind.Task, 0, task);
    public static implicit operator Wait(RunningTask task) => For(task);
}
