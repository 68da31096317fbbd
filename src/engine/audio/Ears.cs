namespace Engine;

/// Where the player hears from; sits on the camera. LowPass and Reverb beside it change all that is heard.
public sealed class Ears : Component
{
    internal Velocity Velocity;

    protected override void Activated() => Audio.Ears = this;

    protected override void Deactivated()
    {
        if (Audio.Ears == this) Audio.Ears = null;
    }
}
