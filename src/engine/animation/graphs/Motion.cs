namespace Engine;

/// What a state plays: a clip, or several that parameters choose from or mix.
abstract class Motion
{
    /// Seconds of one pass.
    public abstract float Length(float[] values);

    /// Adds the pose at a time, counted in passes.
    public abstract void Add(Pose pose, float[] values, float time, float weight);

    /// The clip that shows most: its events are told.
    public abstract ClipMotion Leading(float[] values);

    /// Another number when another motion has been chosen, so that the change can be smoothed.
    public virtual int Choice(float[] values) => 0;

    /// Whether the parameters have changed from one frame to the next as no body does, which is smoothed, too.
    public virtual bool Leaps(float[] before, float[] values) => false;
}
