using System;
using System.Collections.Generic;
using System.Linq;

namespace Figures;

/// How loud stereo sound is to people, in LUFS as broadcasters measure it (ITU-R BS.1770): filtered as the ear hears, silence left out.
sealed class Loudness(int rate)
{
    struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double x1, x2, y1, y2;

        public double Next(double x)
        {
            double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }

    // The standard's coefficients for 48,000 frames a second.
    readonly Filter[] heads = [Head, Head], lows = [Low, Low];
    static Filter Head => new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, .73248077421585);
    static Filter Low => new(1, -2, 1, -1.99004745483398, .99007225036621);

    readonly List<double> tenths = [];      // the power of each tenth of a second
    double power;
    int count;

    public void Add(ReadOnlySpan<float> stereo)
    {
        for (int i = 0; i < stereo.Length; i++)
        {
            double heard = lows[i % 2].Next(heads[i % 2].Next(stereo[i]));
            power += heard * heard;
            if (i % 2 == 0 || ++count < rate / 10) continue;
            tenths.Add(power / count);
            (power, count) = (0, 0);
        }
    }

    public double Integrated
    {
        get
        {
            var blocks = Enumerable.Range(0, Math.Max(0, tenths.Count - 3)).Select(i => tenths.Skip(i).Take(4).Average())
                .Where(block => Lufs(block) > -70).ToArray();
            return blocks.Length == 0 ? -70 : Lufs(blocks.Where(block => Lufs(block) > Lufs(blocks.Average()) - 10).Average());
        }
    }

    static double Lufs(double power) => 10 * Math.Log10(power + 1e-12) - .691;
}
