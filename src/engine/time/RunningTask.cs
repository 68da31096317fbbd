using System;
using System.Collections.Generic;

namespace Engine;

/// Work that goes on over many frames: an iterator that yields what it waits for.
/// It belongs to a component and ends for good when the component's object is hidden or destroyed.
public sealed class RunningTask
{
    readonly Component? owner;
    readonly bool owned;   // an owner may be gone
    readonly Stack<Steps> stack = new(2);
    List<RunningTask>? waiters;
    Wait wait;
    double until;
    bool stepping;

    /// The name of the method that made the task.
    public string Name { get; }
    public bool Ended { get; private set; }
    /// Ended before its last step, by a stop or by an exception.
    public bool Broken { get; internal set; }

    internal long WaitFrame { get; private set; }
    internal bool AtFrameEnd => !Ended && wait.Kind == WaitKind.FrameEnd && MayStep;

    /// Not any more when its owner is hidden, or ends with this frame.
    bool MayStep => !owned || owner != null && owner.StepsTasks;

    internal RunningTask(Component? owner, Steps steps)
    {
        this.owner = owner;
        owned = owner != null;
        Name = Tasks.MethodName(steps.GetType());
        stack.Push(steps);
    }

    /// Ends the task, with all its `finally` blocks; a step in progress runs to its end first.
    public void Stop()
    {
        if (Ended) return;
        Broken = true;
        if (!stepping) End();
    }

    internal bool Ready()
    {
        if (!MayStep) return false;
        try
        {
            return wait.Kind switch
            {
                WaitKind.Frame => true,
                WaitKind.Seconds => Clock.ExactNow >= until - 1e-5,   // sums of frame times are never quite exact
                WaitKind.RealSeconds => Clock.ExactRealNow >= until - 1e-5,
                WaitKind.Until => ((Func<bool>)wait.On!)(),
                WaitKind.Operation => ((IOperation)wait.On!).Done,
                WaitKind.Task => ((RunningTask)wait.On!).Ended,
                _ => false
            };
        }
        catch (Exception e)
        {
            Log.Error(e);
            Stop();
            return false;
        }
    }

    internal void Advance()
    {
        stepping = true;
        try
        {
            while (!Broken)
            {
                var top = stack.Peek();
                if (!top.MoveNext())
                {
                    stack.Pop();
                    top.Dispose();
                    if (stack.Count == 0) break;
                    continue;
                }
                if (Broken) break;
                wait = top.Current;
                if (wait.Kind == WaitKind.Steps) { stack.Push((Steps)wait.On!); continue; }
                if (wait.On is RunningTask other)
                {
                    if (other.Ended) continue;
                    (other.waiters ??= []).Add(this);
                }
                WaitFrame = Clock.Frame;
                until = wait.Time + (wait.Kind == WaitKind.RealSeconds ? Clock.ExactRealNow : Clock.ExactNow);
                return;
            }
        }
        catch (Exception e)
        {
            Broken = true;
            Log.Error(e);
        }
        finally { stepping = false; }
        End();
    }

    void End()
    {
        Ended = true;
        while (stack.TryPop(out var steps))
            try { steps.Dispose(); } catch (Exception e) { Log.Error(e); }
        if (owner != null) owner.Disown(this);
        if (waiters == null) return;
        var waiting = waiters;
        waiters = null;
        foreach (var task in waiting)
            if (!task.Ended && !task.stepping && task.wait.On == this && task.MayStep) task.Advance();
    }
}
