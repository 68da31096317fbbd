/*
 * Turns the light computed for a level into one block of bytes and back. Write and Read go through
 * the same fields in the same order, with nothing in the bytes to name them, so a change to one
 * needs the same change to the other. Arrays go through Put and Take, which keep a count before
 * the raw values; the ground picture also passes through Spread and Gather, which undo each other.
 */
using System;
using System.IO;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// What the rays have found for a level, as it is kept on disk.
sealed class BakedLight
{
    /// Changes with the rays' work, so that old files are not taken for new ones.
    public const int Format = 11;

    public uint[] Near, Far, Distant;
    public bool[] SunnyNear, SunnyFar, SunnyDistant, SunnyGround, UnseenNear, UnseenFar, UnseenDistant;
    public GroundPicture Ground;
    public LightGrid Grid;

    public byte[] Write()
    {
        var stream = new MemoryStream();
        using var to = new BinaryWriter(stream);
        Put(to, Near); Put(to, Far); Put(to, Distant);
        Put(to, SunnyNear); Put(to, SunnyFar); Put(to, SunnyDistant); Put(to, SunnyGround);
        Put(to, UnseenNear); Put(to, UnseenFar); Put(to, UnseenDistant);
        to.Write(Ground.Width); to.Write(Ground.Height);
        to.Write(Ground.Area.X); to.Write(Ground.Area.Y); to.Write(Ground.Area.Z); to.Write(Ground.Area.W);
        Put(to, Spread(Ground.Pixels));
        Put(to, Grid.Above); Put(to, Grid.Below);
        return stream.ToArray();
    }

    /// None when the bytes are no such file.
    public static BakedLight? Read(byte[] file, in Bounds area)
    {
        try
        {
            using var from = new BinaryReader(new MemoryStream(file));
            // The initializers run in the order written here, which is the order of the bytes:
            // sorting them differently would mix up the arrays.
            var light = new BakedLight
            {
                Near = Take<uint>(from), Far = Take<uint>(from), Distant = Take<uint>(from),
                SunnyNear = Take<bool>(from), SunnyFar = Take<bool>(from), SunnyDistant = Take<bool>(from), SunnyGround = Take<bool>(from),
                UnseenNear = Take<bool>(from), UnseenFar = Take<bool>(from), UnseenDistant = Take<bool>(from),
            };
            int width = from.ReadInt32(), height = from.ReadInt32();
            var place = new Vector4(from.ReadSingle(), from.ReadSingle(), from.ReadSingle(), from.ReadSingle());
            light.Ground = new(Gather(Take<byte>(from)), width, height, place);
            // Built from the level's bounds to learn how many cells it must have; the count is
            // taken before the arrays are replaced by those from the file.
            var grid = light.Grid = new(area);
            int cells = grid.Above.Length;
            (grid.Above, grid.Below) = (Take<Vector3>(from), Take<Vector3>(from));
            // Multiplied as long, since 65536 by 65536 would come to 0 as an int and match an
            // empty picture.
            return light.Ground.Pixels.Length == (long)width * height
                && grid.Above.Length == cells && grid.Below.Length == cells ? light : null;
        }
        catch (EndOfStreamException) { return null; }
    }

    // One colour after the other, as differences from pixel to pixel: a picture then packs to a third.
    static byte[] Spread(uint[] pixels)
    {
        // All the lowest bytes come first, then the next higher ones, up to the highest.
        // Differences wrap around: the bytes 10, 12, 9 become 10, 2, 253.
        var bytes = new byte[pixels.Length * 4];
        for (int colour = 0, at = 0; colour < 4; colour++)
        {
            byte last = 0;
            foreach (uint pixel in pixels)
            {
                byte own = (byte)(pixel >> 8 * colour);
                bytes[at++] = (byte)(own - last);
                last = own;
            }
        }
        return bytes;
    }

    static uint[] Gather(byte[] bytes)
    {
        var pixels = new uint[bytes.Length / 4];
        for (int colour = 0, at = 0; colour < 4; colour++)
        {
            byte last = 0;
            for (int i = 0; i < pixels.Length; i++)
            {
                // Wraps as Spread does: 10, 2, 253 add up to 10, 12 and 265, which as a byte is 9
                // again.
                last += bytes[at++];
                pixels[i] |= (uint)last << 8 * colour;
            }
        }
        return pixels;
    }

    static void Put<T>(BinaryWriter to, T[] values) where T : unmanaged
    {
        // Counts values, not bytes: three Vector3 give a 3 and then 36 bytes.
        to.Write(values.Length);
        to.Write(MemoryMarshal.AsBytes(values.AsSpan()));
    }

    static T[] Take<T>(BinaryReader from) where T : unmanaged
    {
        int count = from.ReadInt32();
        // Checked before the array is made, so that a damaged count ends as null from Read instead
        // of asking for huge memory. The product is a long and cannot overflow.
        if (count < 0 || (long)count * Unsafe.SizeOf<T>() > from.BaseStream.Length - from.BaseStream.Position)
            throw new EndOfStreamException();
        var values = new T[count];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(values.AsSpan()));
        return values;
    }
}
