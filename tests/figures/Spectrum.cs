using System;
using System.Linq;
using System.Numerics;

namespace Figures;

/// A sound as cells of a 50th of a second and a band of tones.
static class Spectrum
{
    const int Frame = 960, Size = 1024;

    // Where bands begin: thirds of an octave from 125 Hz, which is about what an ear keeps apart; and 47 Hz each, which tell one hiss from another.
    static readonly int[] thirds = [.. Enumerable.Range(0, 21).Select(i => (int)Math.Round(125 * Math.Pow(2, (i - .5) / 3) * Size / Listener.Rate))],
        fine = [.. Enumerable.Range(3, 340)];

    /// The share of the sound's strongest cells that stand above the rest.
    public static float Clear(float[] sound, float[] rest)
    {
        float[] own = Cells(sound, thirds), other = Cells(rest, thirds);
        float least = own.Max() / 31.6f;        // 15 dB
        int strong = 0, clear = 0;
        for (int i = 0; i < own.Length; i++)
        {
            if (own[i] <= least) continue;
            strong++;
            if (own[i] > other[i]) clear++;
        }
        return strong == 0 ? 0 : clear / (float)strong;
    }

    /// How far two sounds of equal loudness lie apart, in dB a cell; what is 60 dB below the loudest counts as silence.
    public static double Apart(float[] one, float[] other)
    {
        double[] a = Levels(one), b = Levels(other);
        var heard = Enumerable.Range(0, Math.Min(a.Length, b.Length)).Where(i => a[i] > -60 || b[i] > -60);
        return heard.Average(i => Math.Abs(a[i] - b[i]));
    }

    static double[] Levels(float[] sound)
    {
        var cells = Cells(sound, fine);
        float most = cells.Max();
        return [.. cells.Select(cell => Math.Max(-60, 10 * Math.Log10(cell / most + 1e-9)))];
    }

    static float[] Cells(float[] sound, int[] edges)
    {
        int bands = edges.Length - 1;
        var cells = new float[sound.Length / Frame * bands];
        for (int frame = 0; frame < sound.Length / Frame; frame++)
        {
            var wave = new Complex[Size];
            for (int i = 0; i < Frame; i++) wave[i] = sound[frame * Frame + i] * (.5 - .5 * Math.Cos(Math.Tau * i / Frame));
            wave = Transform(wave);
            for (int band = 0; band < bands; band++)
                for (int i = edges[band]; i < Math.Max(edges[band] + 1, edges[band + 1]); i++)
                    cells[frame * bands + band] += (float)(wave[i].Real * wave[i].Real + wave[i].Imaginary * wave[i].Imaginary);
        }
        return cells;
    }

    /// Fourier's, by halves.
    static Complex[] Transform(Complex[] wave)
    {
        int half = wave.Length / 2;
        if (half == 0) return wave;
        Complex[] even = new Complex[half], odd = new Complex[half], all = new Complex[wave.Length];
        for (int i = 0; i < half; i++) (even[i], odd[i]) = (wave[i * 2], wave[i * 2 + 1]);
        (even, odd) = (Transform(even), Transform(odd));
        for (int i = 0; i < half; i++)
        {
            var turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.PI * i / half);
            (all[i], all[i + half]) = (even[i] + turned, even[i] - turned);
        }
        return all;
    }
}
