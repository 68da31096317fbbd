namespace Engine;

/// Plays a sound when its object is clicked.
public sealed class ClickSound : Component, IClicked
{
    static readonly bool reset = Statics.OnReset(() => Loudness = 1);

    [Stored("clip")] public SoundClip? Clip;
    [Stored("volume")] public float Volume = 1;

    /// Of all click sounds together, 0 to 1.
    public static float Loudness { get; set; } = 1;

    public void OnClick() => Audio.PlayOnce(Clip, Volume * Loudness);
}
