using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Engine;

/// A name for what is calculated out of shapes. Sines and matrices differ between systems in their last bits. So of places only sums count,
/// each with weights of its own, in steps that are far larger than such differences; a sum at the edge of a step has a second name.
sealed class RoughKey
{
    const int Sums = 4;
    const double Error = 4e-7, Step = 16 * Error;      // as shares of all numbers together

    readonly IncrementalHash exact = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
    readonly double[] sums = new double[Sums];
    double squares;
    ulong chance;

    /// Numbers that are the same everywhere.
    public void AddExact(ReadOnlySpan<int> numbers) => exact.AppendData(MemoryMarshal.AsBytes(numbers));

    public void Add(Vector3 place)
    {
        Add(place.X);
        Add(place.Y);
        Add(place.Z);
    }

    public void Add(float number)
    {
        ulong weights = Next();
        for (int i = 0; i < Sums; i++) sums[i] += number * ((weights >> 16 * i & 0xFFFF) / 65536.0 - .5);
        squares += (double)number * number;
    }

    ulong Next()
    {
        ulong z = chance += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }

    /// All names that it may have been given; the first is the one to give. Can be called once.
    public List<string> Names()
    {
        byte[] start = exact.GetHashAndReset();
        double step = Math.Sqrt(squares) * Step + double.Epsilon;
        List<long[]> places = [new long[Sums]];
        for (int i = 0; i < Sums; i++)
        {
            double at = sums[i] / step;
            long own = (long)Math.Floor(at), near = (long)Math.Floor(at + (at - own < .5 ? -1 : 1) * Error / Step);
            int known = places.Count;
            for (int k = 0; k < known; k++)
            {
                if (near != own) places.Add(With(places[k], i, near));
                places[k][i] = own;
            }
        }
        return places.ConvertAll(place => Convert.ToHexStringLower(
            SHA256.HashData([.. start, .. MemoryMarshal.AsBytes(place.AsSpan())]).AsSpan(0, 12)));
    }

    static long[] With(long[] place, int index, long value)
    {
        var other = (long[])place.Clone();
        other[index] = value;
        return other;
    }
}
