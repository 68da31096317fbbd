namespace Engine;

/// Something that a sequence does between two of its frames.
public abstract class SequenceEvent : Component
{
    /// The first and the last frame. Without a last one it is over in the next frame.
    [Stored("from")] public int From;
    [Stored("to")] public int To;

    /// The object that the event's timeline is about; without a timeline the event's own.
    public SceneObject Owner => Object.InParents<Timeline>() is var line && line != null && line.Target != null ? line.Target : Object;

    /// The playhead has come to the first frame.
    protected abstract void Begun();
    /// Every frame while the playhead is inside.
    protected virtual void Step() { }
    /// The playhead has passed the last frame.
    protected virtual void Finished() { }
    /// The sequence was stopped in between.
    protected virtual void Stopped() { }
    protected virtual void Paused() { }
    protected virtual void Resumed() { }

    internal void TellBegun() => Begun();
    internal void TellStep() => Step();
    internal void TellFinished() => Finished();
    internal void TellStopped() => Stopped();
    internal void TellPaused() => Paused();
    internal void TellResumed() => Resumed();
}
