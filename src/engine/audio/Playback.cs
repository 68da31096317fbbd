namespace Engine;

/// One run of a clip. Its clock follows the frames, so the game goes on the same way with a sound device and without.
sealed class Playback
{
    public bool Running;
    public SoundClip? Clip;
    public Sound? Source;       // none for a sound without a place
    public double Position;     // seconds into the clip
    public float Delay;         // seconds until it starts
    public float Volume, Pitch;
    public bool Loop, Paused;
    public bool Listed;         // by Audio, which may take a frame to let go of it
    public int Voice = -1;      // the mixer's, while it is heard
}
