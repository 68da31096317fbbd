using System;
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine;

/// Reads PNG and JPEG files; works without a window.
static unsafe class PictureFiles
{
    /// Pictures that claim to be larger are not read: a small file can ask for any amount of memory.
    const int Largest = 8192;

    static ReadOnlySpan<byte> PngMark => [0x89, (byte)'P', (byte)'N', (byte)'G'];
    static ReadOnlySpan<byte> JpegMark => [0xFF, 0xD8];

    public static Texture? Read(ReadOnlySpan<byte> file)
    {
        string? kind = file.StartsWith(PngMark) ? ".png" : file.StartsWith(JpegMark) ? ".jpg" : null;
        if (kind == null || Size(file) is not (> 0 and <= Largest, > 0 and <= Largest)) return null;
        NativeLog.Open();       // there may be no window yet
        var picture = LoadImageFromMemory(kind, file.ToArray());
        if (picture.Data == null) return null;
        ImageFormat(ref picture, PixelFormat.UncompressedR8G8B8A8);
        var pixels = new byte[picture.Width * picture.Height * 4];
        Marshal.Copy((nint)picture.Data, pixels, 0, pixels.Length);
        UnloadImage(picture);
        return new(picture.Width, picture.Height, pixels);
    }

    /// The size that the file's head tells.
    static (int Width, int Height) Size(ReadOnlySpan<byte> file) => file.StartsWith(PngMark) ? PngSize(file) : JpegSize(file);

    static (int Width, int Height) PngSize(ReadOnlySpan<byte> file) =>
        file.Length < 24 ? default : (BinaryPrimitives.ReadInt32BigEndian(file[16..]), BinaryPrimitives.ReadInt32BigEndian(file[20..]));

    static (int Width, int Height) JpegSize(ReadOnlySpan<byte> file)
    {
        for (int at = 2; at + 9 <= file.Length;)
        {
            if (file[at] != 0xFF) return default;
            byte mark = file[at + 1];
            if (mark is >= 0xC0 and <= 0xCF and not (0xC4 or 0xC8 or 0xCC))
                return (BinaryPrimitives.ReadUInt16BigEndian(file[(at + 7)..]), BinaryPrimitives.ReadUInt16BigEndian(file[(at + 5)..]));
            at += mark == 0xFF ? 1 : 2 + BinaryPrimitives.ReadUInt16BigEndian(file[(at + 2)..]);
        }
        return default;
    }
}
