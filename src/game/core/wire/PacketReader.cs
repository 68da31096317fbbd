using System.Numerics;

namespace Game;

// Reads the body of a message from a copy of its own. A read that finds too few bytes gives a default and takes none.
public sealed class PacketReader
{
    const float Farthest = 1e6f;        // beyond every level, and still safe to reckon with

    byte[] _data = [];
    int size, _read_position;

    public ReadOnlySpan<byte> Rest => _data.AsSpan(_read_position, size - _read_position);

    public void Load(ReadOnlySpan<byte> data)
    {
        if (_data.Length < data.Length) _data = new byte[Packet._AlignCapacity(data.Length)];
        data.CopyTo(_data);
        (size, _read_position) = (data.Length, 0);
    }

    public bool IsRemainData() => _read_position < size;
    public bool _IsReadable(int read_size) => size - _read_position >= read_size;

    bool Take(int count, out ReadOnlySpan<byte> bytes)
    {
        bytes = default;
        if (!_IsReadable(count)) return false;
        bytes = _data.AsSpan(_read_position, count);
        _read_position += count;
        return true;
    }

    public void Read(out byte value) => value = Take(1, out var bytes) ? bytes[0] : (byte)0;
    public void Read(out ushort value) => value = Take(2, out var bytes) ? iuConverter.DecodeShort(bytes) : (ushort)0;
    public void Read(out uint value) => value = Take(4, out var bytes) ? iuConverter.DecodeInteger(bytes) : 0;
    public void Read(out long value) => value = Take(8, out var bytes) ? iuConverter.DecodeLong(bytes) : 0;
    public void Read(out float value) =>
        value = Take(4, out var bytes) && iuConverter.DecodeSingle(bytes) is var number && float.IsFinite(number) ? number : 0;
    public void Read(out Vector3 value) =>
        value = Take(12, out var bytes) && iuConverter.DecodeVector3(bytes) is var place && place.Length() < Farthest ? place : default;
    public void Read(out Quaternion value) =>
        value = Take(16, out var bytes) && iuConverter.DecodeQuaternion(bytes) is var turn && float.IsFinite(turn.LengthSquared())
        ? turn : Quaternion.Identity;

    public void Read(out bool value)
    {
        Read(out byte number);
        value = number != 0;
    }

    public void Read(out sbyte value)
    {
        Read(out byte number);
        value = (sbyte)number;
    }

    public void Read(out short value)
    {
        Read(out ushort number);
        value = (short)number;
    }

    public void Read(out int value)
    {
        Read(out uint number);
        value = (int)number;
    }

    // Up to the next zero byte, or to the end of the body.
    public void Read(out string value)
    {
        int length = _GetStringLength();
        value = length == 0 ? "" : iuConverter.DecodeString(Rest[..length]);
        _read_position = Math.Min(_read_position + length + 1, size);
    }

    // Fills the array; with too few bytes it becomes null.
    public void Read(ref byte[]? value)
    {
        if (value == null || !Take(value.Length, out var bytes)) value = null;
        else bytes.CopyTo(value);
    }

    int _GetStringLength() => Rest.IndexOf((byte)0) is >= 0 and var end ? end : Rest.Length;
}
