/*
 * Turns a sound file's bytes into a SoundClip of 16-bit samples with one or two channels, copying
 * them out of native memory before that is released.
 */
using System;
using static Raylib_cs.Raylib;

namespace Engine;

/// Decodes sound files: WAV and OGG.
static class SoundFile
{
    public static unsafe SoundClip Read(AssetFile file, string extension)
    {
        NativeLog.Open();
        var wave = LoadWaveFromMemory(extension, file.Bytes);
        try
        {
            if (wave.Data == null || wave.SampleCount == 0 || wave.SampleRate == 0 || wave.Channels is 0 or > 8)
                throw file.Fail(1, "not a sound that can be played");
            WaveFormat(ref wave, (int)wave.SampleRate, 16, Math.Min(2, (int)wave.Channels));
            // SampleCount counts frames: 1000 frames in stereo are 2000 shorts. WaveFormat has
            // already updated Channels.
            var samples = new Span<short>(wave.Data, (int)(wave.SampleCount * wave.Channels)).ToArray();
            return new SoundClip(file.Name, samples, (int)wave.SampleRate, (int)wave.Channels);
        }
        finally
        {
            if (wave.Data != null) UnloadWave(wave);
        }
    }
}
