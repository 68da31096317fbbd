using System;
using System.Threading;

namespace Engine;

/// Something to be heard: decoded from a file, or made from a recipe.
/// Its length is known at once, its samples follow when a device wants them.
public sealed class SoundClip : EngineObject
{
    Func<short[][]>? make;
    volatile short[][]? takes;
    int next;

    /// A clip whose samples exist: frame after frame, the channels of each side by side.
    public SoundClip(string name, short[] samples, int rate, int channels)
    {
        Name = name;
        takes = [samples];
        Rate = rate;
        Channels = channels;
        Length = samples.Length / channels / (float)rate;
    }

    /// A clip whose samples are made on another thread when they are first needed.
    internal SoundClip(string name, float length, int rate, int channels, Func<short[][]> make)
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
    internal short[]? Samples => takes?[0];

    /// Those of each take in turn: what is heard a hundred times a minute is never quite the same.
    internal short[]? NextTake() => takes is { } made ? made[next++ % made.Length] : null;

    internal short[][] Takes => takes ?? [];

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
            takes = work();
        }
        catch (Exception e)
        {
            takes = [[]];
            Log.Error(e);
        }
    }
}
