using System;

namespace Engine;

/// The checksum of zip archives (CRC-32), which the framework's own reader does not compare.
public static class Checksum
{
    static readonly uint[] table = new uint[256];

    static Checksum()
    {
        for (uint i = 0; i < table.Length; i++)
        {
            var value = i;
            for (var bit = 0; bit < 8; bit++) value = (value & 1) != 0 ? value >> 1 ^ 0xEDB88320 : value >> 1;
            table[i] = value;
        }
    }

    /// The checksum of these bytes.
    public static uint Of(ReadOnlySpan<byte> bytes)
    {
        var sum = ~0u;
        foreach (var value in bytes) sum = table[(byte)(sum ^ value)] ^ sum >> 8;
        return ~sum;
    }
}
