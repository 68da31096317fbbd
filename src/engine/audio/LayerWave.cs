/*
 * Computes a sound layer sample by sample: Next takes a raw wave from Source, sends it through the
 * band, high and low filters and the drive, and scales it by Loudness. The position, phases,
 * filters and noise all carry over from one call to the next, so one instance must be called in
 * order. A copy of the struct would go on with its own phase but share the line array.
 */
using System;

namespace Engine;

/// Makes one layer's samples, one after another.
struct LayerWave
{
    const int Rate = SoundRecipe.Rate;
    static readonly float[] metal = [1, 1.47f, 2.09f, 2.56f, 3.39f, 4.08f];

    readonly SoundLayer layer;
    readonly Glide pitch;
    readonly float[] line = [];     // phases of struck metal, or the string
    ToneFilter low, high, band;
    float phase, dark;
    uint chance;
    int at;

    public LayerWave(in SoundLayer layer, float pitchFactor, uint seed)
    {
        this.layer = layer;
        pitch = layer.Pitch * pitchFactor;
        // Set before the string is filled, which already draws noise. The seed must not be 0,
        // since the shifts in Noise turn 0 into 0 again.
        chance = seed;
        if (layer.Wave == Wave.Metal) line = new float[metal.Length];
        if (layer.Wave != Wave.String) return;
        // One round of the line is one period, so its length sets the pitch. Only the glide's
        // start counts here, and two samples are the least that Pluck can average.
        line = new float[Math.Max(2, (int)(Rate / pitch.From))];
        for (int i = 0; i < line.Length; i++) line[i] = Noise();
    }

    public float Next()
    {
        float time = at / (float)Rate, part = time / layer.For;
        float sample = Source(time, part);
        if (layer.Band.IsSet) sample = band.Band(sample, layer.Band, part, layer.Narrow);
        if (layer.High.IsSet) sample = high.High(sample, layer.High, part);
        if (layer.Low.IsSet) sample = low.Low(sample, layer.Low, part);
        if (layer.Drive > 0) sample = MathF.Tanh(sample * (1 + layer.Drive));
        at++;
        return sample * Loudness(time);
    }

    /// <summary>
    /// Rises over Attack, stays for Hold, then decays: with a Fall of 0.5, half a second of falling
    /// leaves about 0.37. Release draws the end down to 0 at For. An Attack of 0 starts at full
    /// loudness without dividing.
    /// </summary>
    readonly float Loudness(float time)
    {
        float loud = time < layer.Attack ? time / layer.Attack : 1;
        float falling = time - layer.Attack - layer.Hold, left = layer.For - time;
        if (layer.Fall > 0 && falling > 0) loud *= MathF.Exp(-falling / layer.Fall);
        if (left < layer.Release) loud *= left / layer.Release;
        if (layer.ThrobRate > 0) loud *= 1 - layer.ThrobDepth * (0.5f - 0.5f * MathF.Cos(MathF.Tau * layer.ThrobRate * time));
        return loud;
    }

    float Source(float time, float part)
    {
        if (layer.Wave == Wave.Noise) return Noise();
        if (layer.Wave == Wave.Rumble)
        {
            // Moves a fiftieth of the way towards each new noise value, which leaves mostly low
            // tones; the factor below makes up for the lost strength.
            dark += 0.02f * (Noise() - dark);
            return dark * 6;
        }
        if (layer.Wave == Wave.String) return Pluck();
        float hertz = pitch.At(part);
        // The depth is in semitones: 12 swings between half and double the pitch.
        if (layer.WaverRate > 0) hertz *= MathF.Pow(2, layer.WaverDepth / 12 * MathF.Sin(MathF.Tau * layer.WaverRate * time));
        float step = hertz / Rate;
        if (layer.Wave == Wave.Metal) return Strike(step, time);
        phase += step;
        if (phase >= 1) phase -= 1;
        return layer.Wave switch
        {
            Wave.Sine => MathF.Sin(MathF.Tau * phase),
            Wave.Triangle => 4 * MathF.Abs(phase - 0.5f) - 1,
            Wave.Saw => 2 * phase - 1 - Smooth(phase, step),
            _ => (phase < 0.5f ? 1 : -1) + Smooth(phase, step) - Smooth((phase + 0.5f) % 1, step),
        };
    }

    /// Rounds the leap of a saw so far that it does not whistle.
    static float Smooth(float phase, float step)
    {
        // Bends the sample on either side of the leap. With phase 0.01 and step 0.02, t is 0.5 and
        // the result -0.25, so the saw gives -0.73 instead of -0.98.
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }

    readonly float Strike(float step, float time)
    {
        float sum = 0;
        for (int i = 0; i < metal.Length; i++)
        {
            line[i] += step * metal[i];
            if (line[i] >= 1) line[i] -= 1;
            // Higher partials start weaker and die sooner, while the first does not fade here at
            // all; its end is left to Loudness.
            sum += MathF.Sin(MathF.Tau * line[i]) * MathF.Exp(-time * 6 * i) / (1 + i * 0.4f);
        }
        return sum * 0.5f;
    }

    readonly float Pluck()
    {
        int here = at % line.Length, next = (here + 1) % line.Length;
        float sample = line[here];
        // Averaging with the neighbour dulls the string a little each round, and 0.498 in place of
        // 0.5 makes even a steady value lose 0.4 percent.
        line[here] = 0.498f * (sample + line[next]);
        return sample;
    }

    float Noise()
    {
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        // The cast makes the top bit a sign, so the result lies between -1 and 1.
        return (int)chance / 2147483648f;
    }
}
