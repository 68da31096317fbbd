using System;
using System.Threading;

namespace Engine;

/// Something to be heard: decoded from a file, or made from a recipe.
/// Its length is known at once, its samples follow when a device wants them.
public sealed class SoundClip : EngineObject
{
    Func<short[]>? make;
    volatile short[]? samples;

    /// A clip whose samples exist: frame after frame, the channels of each side by side.
    public SoundClip(string name, short[] samples, int rate, int channels)
    {
        Name = name;
        this.samples = samples;
        Rate = rate;
        Channels = channels;
        Length = samples.Length / channels / (float)rate;
    }

    /// A clip whose samples are made on another thread when they are first needed.
    internal SoundClip(string name, float length, int rate, int channels, Func<short[]> make)
    {
        Name = name;
        Rate = rate;
        Channels = channels;
        Length = length;
        this.make = make;
    }

    /// In seconds.
    public float Length { get; }

    /// Frames a second.
    public int Rate { get; }

    /// 1, or 2 for stereo.
    public int Channels { get; }

    /// None until they are made.
    internal short[]? Samples => samples;

    /// Has the samples made, unless nothing could play them.
    internal void Prepare()
    {
        if (make != null && Audio.HasDevice) SoundWorker.Want(this);
    }

    internal void Make()
    {
        if (Interlocked.Exchange(ref make, null) is not { } work) return;
        try
        {
            samples = work();
        }
        catch (Exception e)
        {
            samples = [];
            Log.Error(e);
        }
    }
}
