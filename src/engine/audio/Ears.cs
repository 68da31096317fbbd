namespace Engine;

/// Where the player hears from; sits on the camera. LowPass and Reverb beside it change all that is heard.
public sealed class Ears : Component
{
    static readonly System.Collections.Generic.List<Ears> all = [];     // the latest count; when they go off, those before them return
    static readonly bool reset = Statics.OnReset(all.Clear);

    internal Velocity Velocity;

    protected override void Activated() => all.Add(Audio.Ears = this);

    protected override void Deactivated()
    {
        all.RemoveAll(ears => ReferenceEquals(ears, this));
        Audio.Ears = all.Count > 0 ? all[^1] : null;
    }
}
