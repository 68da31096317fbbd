namespace Engine;

/// Starts the particles on the timeline's object and below it. With a last frame no new ones come from there on.
public sealed class Bursts : SequenceEvent
{
    protected override void Begun() { foreach (var particles in Owner.AllInChildren<Particles>()) particles.Restart(false); }
    protected override void Finished() { if (To > From) Stopped(); }
    protected override void Stopped() { foreach (var particles in Owner.AllInChildren<Particles>()) particles.Stop(false); }
}
