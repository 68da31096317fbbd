namespace Engine;

/// Plays a sound when its object is clicked.
public sealed class ClickSound : Component, IClicked
{
    [Stored("clip")] public SoundClip? Clip;
    [Stored("volume")] public float Volume = 1;

    public void OnClick() => Audio.PlayOnce(Clip, Volume);
}
