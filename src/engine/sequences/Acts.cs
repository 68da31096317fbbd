namespace Engine;

/// Lets the animator of the timeline's object go to a state, or its clip player play a clip; pauses with the sequence.
public sealed class Acts : SequenceEvent
{
    [Stored("state")] public string State = "";
    [Stored("layer")] public int Layer;
    [Stored("within")] public float Seconds = .15f;
    [Stored("clip")] public Clip? Clip;

    float speed;      // of the animator before the pause; 0: it stood already

    Animator? Animator => State == "" ? null : Owner.InChildren<Animator>(true);
    ClipPlayer Player => Owner.GetOrAdd<ClipPlayer>();

    protected override void Begun()
    {
        if (Animator is var animator && animator != null) animator.Go(State, Layer, Seconds);
        if (Clip != null) Player.Play(Clip);
    }

    protected override void Stopped() { if (Clip != null) Player.Stop(); }

    protected override void Paused()
    {
        if (Animator is var animator && animator != null) { speed = animator.Speed; animator.Speed = 0; }
        if (Clip != null) Player.Stop();
    }

    protected override void Resumed()
    {
        if (speed > 0 && Animator is var animator && animator != null) animator.Speed = speed;
        if (Clip != null) Player.Resume();
    }
}
