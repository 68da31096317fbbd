/*
 * Writes numbers, vectors, colors and UTF-8 text into a span and reads them back. The larger
 * shapes are built from the smaller: a quaternion or color is a Vector4, which is a Vector3 and a
 * float at byte 12, and so on down to single floats. A call works from the start of its span, so
 * the caller slices to the right offset and keeps count of the position.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Game;

// The little-endian form of the values in messages.
public static class iuConverter
{
    /// <summary>
    /// The low byte comes first: 258 becomes 2, 1. A span shorter than the value throws; bytes
    /// beyond it stay untouched.
    /// </summary>
    public static void EncodeShort(Span<byte> into, ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(into, value);
    public static void EncodeInteger(Span<byte> into, uint value) => BinaryPrimitives.WriteUInt32LittleEndian(into, value);
    public static void EncodeLong(Span<byte> into, long value) => BinaryPrimitives.WriteInt64LittleEndian(into, value);
    public static void EncodeFloat(Span<byte> into, float value) => BinaryPrimitives.WriteSingleLittleEndian(into, value);
    /// <summary>
    /// Returns the bytes written and adds neither a length nor a closing zero; PacketWriter puts
    /// the zero after it.
    /// </summary>
    public static int EncodeString(Span<byte> into, ReadOnlySpan<char> text) => Encoding.UTF8.GetBytes(text, into);

    public static void EncodeVector2(Span<byte> into, float x, float y)
    {
        EncodeFloat(into, x);
        EncodeFloat(into[4..], y);
    }

    public static void EncodeVector3(Span<byte> into, float x, float y, float z)
    {
        EncodeVector2(into, x, y);
        EncodeFloat(into[8..], z);
    }

    public static void EncodeVector4(Span<byte> into, float x, float y, float z, float w)
    {
        EncodeVector3(into, x, y, z);
        EncodeFloat(into[12..], w);
    }

    public static void EncodeQuaternion(Span<byte> into, float x, float y, float z, float w) => EncodeVector4(into, x, y, z, w);
    public static void EncodeColor(Span<byte> into, Color color) => EncodeVector4(into, color.R, color.G, color.B, color.A);

    public static ushort DecodeShort(ReadOnlySpan<byte> from) => BinaryPrimitives.ReadUInt16LittleEndian(from);
    public static uint DecodeInteger(ReadOnlySpan<byte> from) => BinaryPrimitives.ReadUInt32LittleEndian(from);
    public static long DecodeLong(ReadOnlySpan<byte> from) => BinaryPrimitives.ReadInt64LittleEndian(from);
    public static float DecodeSingle(ReadOnlySpan<byte> from) => BinaryPrimitives.ReadSingleLittleEndian(from);
    /// <summary>
    /// Takes the whole span as text, so the caller must cut it at the end first; a zero inside
    /// would become a character.
    /// </summary>
    public static string DecodeString(ReadOnlySpan<byte> from) => Encoding.UTF8.GetString(from);
    public static Vector2 DecodeVector2(ReadOnlySpan<byte> from) => new(DecodeSingle(from), DecodeSingle(from[4..]));
    public static Vector3 DecodeVector3(ReadOnlySpan<byte> from) => new(DecodeVector2(from), DecodeSingle(from[8..]));
    public static Vector4 DecodeVector4(ReadOnlySpan<byte> from) => new(DecodeVector3(from), DecodeSingle(from[12..]));

    public static Quaternion DecodeQuaternion(ReadOnlySpan<byte> from)
    {
        var v = DecodeVector4(from);
        // The order x, y, z, w at bytes 0, 4, 8 and 12 must stay that of EncodeQuaternion.
        return new(v.X, v.Y, v.Z, v.W);
    }

    public static Color DecodeColor(ReadOnlySpan<byte> from)
    {
        var v = DecodeVector4(from);
        return new(v.X, v.Y, v.Z, v.W);
    }
}
