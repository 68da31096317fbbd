using System;
using System.Numerics;

namespace Engine;

/// A row of random numbers that a seed repeats exactly.
public sealed class RandomStream(ulong seed)
{
    ulong state = seed;

    public void Seed(ulong seed) => state = seed;

    ulong Next()   // SplitMix64
    {
        ulong z = state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }

    /// From the first number up to, but without, the second.
    public int Range(int from, int below) => below <= from ? from : from + (int)(Next() % (ulong)((long)below - from));

    /// Both ends can come.
    public float Range(float from, float to) => from + (to - from) * ((Next() >> 40) / (float)((1 << 24) - 1));

    /// 0 to 1, both can come.
    public float Value => Range(0f, 1f);

    /// A point at most 1 away from the centre.
    public Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Value);
    }

    /// 128 random bits.
    public UInt128 Bits() => new(Next(), Next());
}

/// The two rows that the client draws from, so that a sound more or less does not change the game.
public static class Chance
{
    public static readonly RandomStream Game = new(1), Effects = new(2);
    static readonly bool reset = Statics.OnReset(() => { Game.Seed(1); Effects.Seed(2); });
}
