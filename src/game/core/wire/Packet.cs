using System.Numerics;

namespace Game;

// One message: a number, and a body of values without names or gaps.
// Whoever reads it takes the values in the order in which they were written.
public sealed class Packet
{
    const int _minCapacity = 256, _alignBitCount = 24;
    const ushort NoCommand = ushort.MaxValue;

    PacketWriter? _streamWriter;        // while the body is being written
    PacketReader? _streamReader;        // of a received message
    int _size;

    public int DataSize => _size;
    public ushort CommandID { get; set; } = NoCommand;
    public uint SequenceNumber { get; set; }

    // What has been written of the body.
    public ReadOnlySpan<byte> StreamBuffer => _streamWriter == null ? default : _streamWriter.Stream;

    public void Clear()
    {
        _size = 0;
        CommandID = NoCommand;
    }

    public void SetBufferForSending(int capacity) => _streamWriter = PacketWriter.CreateInstance(_AlignCapacity(capacity));

    public void SetBufferForParsing(ReadOnlySpan<byte> data)
    {
        _size = data.Length;
        (_streamReader ??= new()).Load(data);
    }

    public void CalculateWriteSize() => _size = StreamBuffer.Length;

    public void Release()
    {
        _streamReader = null;
        if (_streamWriter != null) PacketWriter.ReleaseInstance(_streamWriter);
        _streamWriter = null;
    }

    // The first of 256, 512, 1024 and so on that is greater.
    public static int _AlignCapacity(int capacity)
    {
        for (int k = 0; k < _alignBitCount; k++)
            if (_minCapacity << k > capacity) return _minCapacity << k;
        return _minCapacity;
    }

    public void Write(bool value) => _streamWriter!.Write(value);
    public void Write(byte value) => _streamWriter!.Write(value);
    public void Write(sbyte value) => _streamWriter!.Write(value);
    public void Write(short value) => _streamWriter!.Write(value);
    public void Write(ushort value) => _streamWriter!.Write(value);
    public void Write(int value) => _streamWriter!.Write(value);
    public void Write(uint value) => _streamWriter!.Write(value);
    public void Write(float value) => _streamWriter!.Write(value);
    public void Write(long value) => _streamWriter!.Write(value);
    public void Write(string? value) => _streamWriter!.Write(value);
    public void Write(byte[] buffer, int offset, int size) => _streamWriter!.Write(buffer.AsSpan(offset, size));
    public void Write(ReadOnlySpan<byte> bytes) => _streamWriter!.Write(bytes);
    public void Write(Vector3 value) => _streamWriter!.Write(value);
    public void Write(Quaternion value) => _streamWriter!.Write(value);

    // Values may be missing at the end of a body. They then read as 0, false, "" or no rotation, so that a short message harms nobody.
    public bool IsRemainData() => _streamReader != null && _streamReader.IsRemainData();

    public void Read(out bool value) => _streamReader!.Read(out value);
    public void Read(out byte value) => _streamReader!.Read(out value);
    public void Read(out sbyte value) => _streamReader!.Read(out value);
    public void Read(out short value) => _streamReader!.Read(out value);
    public void Read(out ushort value) => _streamReader!.Read(out value);
    public void Read(out int value) => _streamReader!.Read(out value);
    public void Read(out uint value) => _streamReader!.Read(out value);
    public void Read(out float value) => _streamReader!.Read(out value);
    public void Read(out long value) => _streamReader!.Read(out value);
    public void Read(out string value) => _streamReader!.Read(out value);
    public void Read(ref byte[]? value) => _streamReader!.Read(ref value);
    public void Read(out Vector3 value) => _streamReader!.Read(out value);
    public void Read(out Quaternion value) => _streamReader!.Read(out value);

    // All that has not been read yet.
    public ReadOnlySpan<byte> Rest => _streamReader == null ? default : _streamReader.Rest;
}
