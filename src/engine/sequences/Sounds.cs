namespace Engine;

/// Plays the sound on the timeline's object, from the first frame to the last or, without a last one, to its end.
public sealed class Sounds : SequenceEvent
{
    Sound? Sound => Owner.InChildren<Sound>(true);

    protected override void Begun() { if (Sound is var sound && sound != null) sound.Play(); }
    protected override void Finished() { if (To > From) Stopped(); }
    protected override void Stopped() { if (Sound is var sound && sound != null) sound.Stop(); }
    protected override void Paused() { if (Sound is var sound && sound != null) sound.Pause(); }
    protected override void Resumed() { if (Sound is var sound && sound != null) sound.Play(); }
}
