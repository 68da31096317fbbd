using System;

namespace Engine;

/// The ringing of a room: delays of odd lengths feed back, and two more blur them.
sealed class RoomRing
{
    static readonly int[] combs = [1116, 1277, 1422, 1617], blurs = [556, 225];  // frames at 44,100 a second
    const int Spread = 23, Largest = 8192;

    readonly float[][] combLines = Lines(combs.Length * 2), blurLines = Lines(blurs.Length * 2);
    readonly int[] combAt = new int[combs.Length * 2], blurAt = new int[blurs.Length * 2];
    readonly float[] lows = new float[combs.Length * 2];
    float loudness;

    static float[][] Lines(int count)
    {
        var lines = new float[count][];
        for (int i = 0; i < count; i++) lines[i] = new float[Largest];
        return lines;
    }

    /// Adds the ringing to an interleaved stereo buffer.
    public void Add(Span<float> sound, Room room, int rate)
    {
        (float wanted, float feedback, float damping) = room switch
        {
            Room.Arena => (0.05f, 0.88f, 0.3f),
            Room.Chamber => (0.07f, 0.7f, 0.25f),
            _ => (0f, 0.7f, 0.35f),
        };
        if (wanted == 0 && loudness < 0.0005f)
        {
            if (loudness > 0) Forget();
            return;
        }
        Add(sound, wanted, feedback, damping, rate);
    }

    /// Or the next room would begin with what rang in this one.
    void Forget()
    {
        foreach (var line in combLines) Array.Clear(line);
        foreach (var line in blurLines) Array.Clear(line);
        Array.Clear(lows);
        loudness = 0;
    }

    /// The same with free values: how loud it rings, how much of it comes back (below 1), and how fast its high tones go.
    public void Add(Span<float> sound, float wanted, float feedback, float damping, int rate)
    {
        float scale = MathF.Min(rate / 44100f, 4);
        for (int i = 0; i < sound.Length; i += 2)
        {
            loudness += (wanted - loudness) * 0.0002f;
            float input = (sound[i] + sound[i + 1]) * 0.5f;
            sound[i] += Ring(input, 0, scale, feedback, damping) * loudness;
            sound[i + 1] += Ring(input, 1, scale, feedback, damping) * loudness;
        }
    }

    float Ring(float input, int side, float scale, float feedback, float damping)
    {
        float sum = 0;
        for (int i = 0; i < combs.Length; i++)
        {
            int n = i * 2 + side;
            var line = combLines[n];
            ref int at = ref combAt[n];
            float old = line[at];
            lows[n] = old + damping * (lows[n] - old);
            line[at] = input + lows[n] * feedback + 1e-18f;
            if (++at >= (int)((combs[i] + side * Spread) * scale)) at = 0;
            sum += old;
        }
        for (int i = 0; i < blurs.Length; i++)
        {
            int n = i * 2 + side;
            var line = blurLines[n];
            ref int at = ref blurAt[n];
            float old = line[at];
            line[at] = sum + old * 0.5f;
            if (++at >= (int)((blurs[i] + side * Spread) * scale)) at = 0;
            sum = old - sum;
        }
        return sum;
    }
}
