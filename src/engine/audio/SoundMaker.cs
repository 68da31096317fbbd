/*
 * Renders a recipe to 16-bit samples. Make sizes the buffers, mixes every layer into them, runs
 * echo, filters and drive over each channel, adds the room and lets Pack fold, thin and scale the
 * result. The steps share the two buffers, of which the right one stays empty in mono, and one
 * chance state. Each draw moves that state on, so an added, removed or reordered draw changes how
 * existing recipes sound.
 */
using System;

namespace Engine;

/// Turns a recipe into samples. The same recipe gives the same samples, on any thread.
sealed class SoundMaker(SoundRecipe recipe, int take = 0)
{
    const int Rate = SoundRecipe.Rate;

    float[] left = [], right = [];
    uint chance = recipe.Chance + (uint)take * 2654435761;

    public short[] Make()
    {
        float last = recipe.Length;
        if (recipe.Loop)
            foreach (var layer in recipe.Layers) last = MathF.Max(last, layer.End);
        bool rings = recipe.RoomLoud > 0 || recipe.EchoTime > 0;
        // A loop keeps room for what rings past its end, to be folded back in Pack: layers ending
        // at 8.5 seconds with an echo need (8.5 + 3) * 48000 + 1 = 552001 frames.
        left = new float[(int)((last + (recipe.Loop && rings ? 3 : 0)) * Rate) + 1];
        right = recipe.Stereo ? new float[left.Length] : [];
        foreach (var layer in recipe.Layers) Add(take > 0 ? Retaken(layer) : layer);
        Finish(left);
        Finish(right);
        if (recipe.RoomLoud > 0) Ring();
        return Pack();
    }

    /// No two shots of a gun are quite the same: a little higher or lower, fuller or thinner.
    SoundLayer Retaken(in SoundLayer layer)
    {
        // Between about 0.89 and 1.13, some two half tones either way. Pitch and band share it, so
        // they keep their relation.
        float turn = MathF.Pow(2, 0.35f * (Random() - 0.5f));
        return layer with { Pitch = layer.Pitch * turn, Band = layer.Band * turn, Loud = layer.Loud * (0.75f + 0.5f * Random()) };
    }

    void Add(in SoundLayer layer)
    {
        for (int i = 0; i < layer.Times; i++)
        {
            float at = layer.At + i * layer.Every + layer.Spread * Random();
            // With Vary 0.5 the pitch factor lies between 0.71 and 1.41 and the loudness between
            // half and full; with 0 both stay as written.
            float pitch = MathF.Pow(2, layer.Vary * (Random() * 2 - 1)), loud = layer.Loud * (1 - layer.Vary * Random());
            float pan = Math.Clamp(layer.Pan + (layer.Times > 1 ? layer.Vary * (Random() * 2 - 1) : 0), -1, 1);
            var wave = new LayerWave(layer, pitch, chance = chance * 747796405 + 2891336453);
            // Cut at the end of the buffer; a layer that begins beyond it gets a negative count
            // and adds nothing.
            int start = (int)(at * Rate), count = Math.Min((int)(layer.For * Rate), left.Length - start);
            // The squares of both sides add up to the same at any pan, so a sound keeps its power
            // while it wanders: 1 and 1 in the middle, 0 and 1.41 at the far right.
            float toLeft = recipe.Stereo ? loud * MathF.Sqrt(1 - pan) : loud, toRight = loud * MathF.Sqrt(1 + pan);
            for (int n = 0; n < count; n++)
            {
                float sample = wave.Next();
                left[start + n] += sample * toLeft;
                if (recipe.Stereo) right[start + n] += sample * toRight;
            }
        }
    }

    /// The whole sound's echo, filters and drive.
    void Finish(float[] sound)
    {
        float dull = 0;     // each time it comes back, less of its hiss does
        // Reads what already holds earlier echoes, so they repeat: at EchoLoud 0.5 deep tones
        // return at 0.5, then 0.25. An EchoTime of 0 skips the loop.
        for (int i = (int)(recipe.EchoTime * Rate), back = i; back > 0 && i < sound.Length; i++)
        {
            dull += (sound[i - back] - dull) * 0.3f;
            sound[i] += dull * recipe.EchoLoud;
        }
        // Filters remember past samples, so each channel needs its own pair.
        var low = new ToneFilter();
        var high = new ToneFilter();
        for (int i = 0; i < sound.Length; i++)
        {
            float part = i / (float)sound.Length;
            if (recipe.Low.IsSet) sound[i] = low.Low(sound[i], recipe.Low, part);
            if (recipe.Drive > 0) sound[i] = MathF.Tanh(sound[i] * recipe.Drive);
            sound[i] = high.High(sound[i], recipe.High, part);
        }
    }

    void Ring()
    {
        const int Block = 4096;
        var ring = new RoomRing();
        var both = new float[Block * 2];
        for (int from = 0; from < left.Length; from += Block)
        {
            int count = Math.Min(Block, left.Length - from);
            for (int i = 0; i < count; i++)
                (both[i * 2], both[i * 2 + 1]) = (left[from + i], recipe.Stereo ? right[from + i] : left[from + i]);
            ring.Add(both.AsSpan(0, count * 2), recipe.RoomLoud, recipe.RoomLast, 0.35f, Rate);
            for (int i = 0; i < count; i++)
            {
                left[from + i] = both[i * 2];
                if (recipe.Stereo) right[from + i] = both[i * 2 + 1];
            }
        }
    }

    short[] Pack()
    {
        // At least one frame, or the remainder below would divide by zero.
        int count = Math.Max(1, (int)(recipe.Length * Rate));
        if (recipe.Loop)    // what still sounds at the end belongs to the next round
            for (int i = count; i < left.Length; i++)
            {
                // The remainder lets a tail longer than the loop wrap several times. This must
                // come before the peak is measured, as it makes the sound louder.
                left[i % count] += left[i];
                if (recipe.Stereo) right[i % count] += right[i];
            }
        if (recipe.Soft) count = Thin(count);
        // Not 0, so that silence does not divide by zero. Both channels share one peak, which
        // keeps their balance.
        float peak = 1e-6f;
        for (int i = 0; i < count; i++) peak = MathF.Max(peak, MathF.Max(MathF.Abs(left[i]), recipe.Stereo ? MathF.Abs(right[i]) : 0));
        float scale = 32767 * Math.Min(1, recipe.Volume) / peak;
        // The last 240 frames fade out against a click; a loop must run on into its beginning and
        // gets no fade.
        int channels = recipe.Channels, fade = recipe.Loop ? 0 : Rate / 200;
        var samples = new short[count * channels];
        for (int i = 0; i < count; i++)
        {
            float loud = scale * (count - i < fade ? (count - i) / (float)fade : 1);
            samples[i * channels] = (short)(left[i] * loud);
            if (channels == 2) samples[i * 2 + 1] = (short)(right[i] * loud);
        }
        return samples;
    }

    /// <summary>
    /// Averages pairs of frames in place, which works because writing never overtakes reading. The
    /// clip is given half the rate to match.
    /// </summary>
    int Thin(int count)
    {
        count /= 2;
        for (int i = 0; i < count; i++)
        {
            left[i] = (left[i * 2] + left[i * 2 + 1]) / 2;
            if (recipe.Stereo) right[i] = (right[i * 2] + right[i * 2 + 1]) / 2;
        }
        return count;
    }

    float Random()
    {
        // The upper 24 bits fit a float exactly, so the result is at least 0 and below 1.
        chance = chance * 1664525 + 1013904223;
        return (chance >> 8) / 16777216f;
    }
}
