namespace Engine;

/// A source of sound: one clip at a time, heard from its object's place or, when not positional, right at the ears.
public sealed class Sound : Component
{
    /// What is played next; without one it stays silent.
    [Stored] public SoundClip? Clip;
    /// Starts whenever the object is shown.
    [Stored] public bool PlayWhenShown;
    /// Heard from the object's place.
    [Stored] public bool Positional;
    /// How it fades with distance.
    [Stored] public RollOff RollOff;
    /// Up to here it is heard in full.
    [Stored] public float MinDistance = 1;
    /// From here on it fades no further or, with even roll-off, is silent.
    [Stored] public float MaxDistance = 500;
    /// Its speed, which bends the pitch, is measured by physics steps instead of frames: for what moves only there.
    [Stored] public bool VelocityInSteps;
    /// 0 is silent, 1 as recorded.
    [Stored] public float Volume = 1;
    /// 1 as recorded, 2 an octave higher and twice as fast.
    [Stored] public float Pitch = 1;
    /// Starts again at its end.
    [Stored] public bool Loop;

    readonly Playback playback = new();
    internal Velocity Velocity;

    /// Whether it runs, or waits for its delay to pass.
    public bool Playing => playback is { Running: true, Paused: false };

    /// Seconds into the clip.
    public float Position
    {
        get => (float)playback.Position;
        set => Audio.Seek(playback, value);
    }

    /// The length of the clip in seconds; 0 without one.
    public float Length => Clip != null ? Clip.Length : 0;

    /// Plays the clip from its beginning, after a delay in seconds; a paused one goes on where it was. Does nothing while hidden or off.
    public void Play(float delay = 0)
    {
        if (!IsOn) return;
        bool resumes = playback.Paused && playback.Clip == Clip && delay <= 0;
        playback.Paused = false;
        if (resumes) return;
        Audio.Stop(playback);
        if (Clip == null) return;
        playback.Source = this;
        (playback.Loop, playback.Pitch) = (Loop, Pitch);    // or its first frame would stand still
        Velocity.Forget();
        Audio.Play(playback, Clip, delay);
    }

    /// Holds it where it is.
    public void Pause() => playback.Paused = playback.Running;

    /// Ends it.
    public void Stop() => Audio.Stop(playback);

    protected override void Created()
    {
        if (Clip != null) Clip.Prepare();
    }

    protected override void Activated()
    {
        if (PlayWhenShown) Play();
    }

    protected override void Deactivated() => Stop();
}
