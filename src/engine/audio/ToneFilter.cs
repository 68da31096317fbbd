using System;

namespace Engine;

/// Lets low, high or middle tones through, from a frequency that may move. Its edges are steep enough for single sounds.
struct ToneFilter
{
    float first, second, a1, a2, a3, k;
    int count;

    public float Low(float sample, Glide cutoff, float part) => Step(sample, cutoff, part, 0.75f).Low;

    public float High(float sample, Glide cutoff, float part)
    {
        var (low, band) = Step(sample, cutoff, part, 0.75f);
        return sample - k * band - low;
    }

    public float Band(float sample, Glide centre, float part, float narrow) => Step(sample, centre, part, narrow).Band * k;

    (float Low, float Band) Step(float sample, Glide frequency, float part, float narrow)
    {
        if (count++ % 16 == 0)  // often enough for a smooth run
        {
            float g = MathF.Tan(MathF.PI * Math.Clamp(frequency.At(part), 10, SoundRecipe.Rate * 0.45f) / SoundRecipe.Rate);
            k = 1 / MathF.Max(narrow, 0.1f);
            a1 = 1 / (1 + g * (g + k));
            a2 = g * a1;
            a3 = g * a2;
        }
        float v3 = sample - second, v1 = a1 * first + a2 * v3, v2 = second + a2 * first + a3 * v3;
        first = 2 * v1 - first;
        second = 2 * v2 - second;
        return (v2, v1);
    }
}
