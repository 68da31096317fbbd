namespace Engine;

/// Shows the timeline's object from the first frame to the last, or hides it.
public sealed class Shows : SequenceEvent
{
    [Stored("hidden")] public bool Hides;

    protected override void Begun() => Owner.Active = !Hides;
    protected override void Finished() => Owner.Active = Hides;
    protected override void Stopped() => Owner.Active = Hides;
}
