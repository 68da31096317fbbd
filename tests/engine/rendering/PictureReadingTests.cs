/*
 * Feeds Texture.Load with the bytes of a tiny picture and with broken files. A good file gives its
 * size and pixels, a bad one gives null and must not throw.
 */
using System;
using System.Buffers.Binary;
using Xunit;

namespace Engine.Tests.Rendering;

public class PictureReadingTests
{
    // Two pixels: red, and blue that one can half see through.
    static readonly byte[] png =
        Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAIAAAABCAYAAAD0In+KAAAADklEQVR42mP4z8AAQg0AD3oDfmqBMeEAAAAASUVORK5CYII=");

    [Fact]
    public void A_downloaded_picture_becomes_a_texture()
    {
        var picture = Texture.Load(png);
        Assert.True(picture != null);
        Assert.Equal((2, 1), (picture.Width, picture.Height));
        // Four bytes for each pixel in the order red, green, blue, alpha; 128 is the half
        // transparent one.
        Assert.Equal([255, 0, 0, 255, 0, 0, 255, 128], picture.Pixels);
        picture.DestroyNow();
        // The variable still holds the object, so this is true only through the == of Texture.
        // Assert.Null would compare the reference and fail.
        Assert.True(picture == null);
    }

    [Fact]
    public void What_is_no_picture_gives_none()
    {
        // A copy, because both tests share the array.
        var giant = (byte[])png.Clone();
        BinaryPrimitives.WriteInt32BigEndian(giant.AsSpan(16), 1_000_000);      // its head asks for four terabytes
        BinaryPrimitives.WriteInt32BigEndian(giant.AsSpan(20), 1_000_000);
        // Two of them break off the good picture, at 20 bytes within its head and at 40 behind it.
        // Those with 0xFF, 0xD8 begin like a JPEG, and the longest stops after 7 of the 9 bytes
        // that its frame header announces.
        byte[][] bad = [[], [1], "<html>404</html>"u8.ToArray(), png[..20], png[..40], [0xFF, 0xD8],
            [0xFF, 0xD8, 0xFF, 0xE0, 0, 0], [0xFF, 0xD8, 0xFF, 0xC0, 0, 9, 8, 0, 1, 0, 1], giant];
        foreach (var file in bad) Assert.True(Texture.Load(file) == null, BitConverter.ToString(file));
    }
}
