/*
 * Builds a message body in a byte array that grows as needed: the Write overloads reserve their
 * bytes through Take and fill them, and Stream shows what has been written so far. CreateInstance
 * takes a writer from a shared, locked stack or makes one, and ReleaseInstance puts it back. The
 * order is create, write, read Stream, then release, since the next holder writes over the same
 * array.
 */
using System.Numerics;
using System.Text;
using System.Threading;

namespace Game;

// Writes the body of a message. Writers go around: a match sends many messages, and none should need a buffer of its own.
public sealed class PacketWriter(int capacity = 32)
{
    static readonly Stack<PacketWriter> _pool = [];
    static readonly Lock poolLock = new();

    byte[] _buffer = new byte[capacity];
    int length;

    /// <summary>
    /// A view of the live array and no copy: it must be used up before the writer is written to
    /// again or released.
    /// </summary>
    public ReadOnlySpan<byte> Stream => _buffer.AsSpan(0, length);

    public static PacketWriter CreateInstance(int capacity)
    {
        PacketWriter? writer;
        lock (poolLock) _pool.TryPop(out writer);
        if (writer == null) return new(capacity);
        // A pooled writer still has the length of its last message, so it is reset before it is
        // handed out.
        writer.Remediate(capacity);
        return writer;
    }

    public static void ReleaseInstance(PacketWriter pw)
    {
        lock (poolLock)
        {
            // A writer that lay on the stack twice would be handed to two holders, who would
            // overwrite each other's bytes.
            if (!_pool.Contains(pw)) _pool.Push(pw);
            else Log.Error("Net Packet Pool - fatal error!!!");
        }
    }

    public void Remediate(int capacity)
    {
        if (_buffer.Length < capacity) _buffer = new byte[capacity];
        length = 0;
    }

    Span<byte> Take(int size)
    {
        // At least doubles, so that many small writes seldom copy: with 30 of 32 bytes used, 4
        // more give 64, but 100 more give 130.
        if (_buffer.Length - length < size) Array.Resize(ref _buffer, Math.Max(_buffer.Length * 2, length + size));
        length += size;
        return _buffer.AsSpan(length - size, size);
    }

    public void Write(bool value) => Write((byte)(value ? 1 : 0));
    public void Write(byte value) => Take(1)[0] = value;
    public void Write(sbyte value) => Write((byte)value);
    public void Write(short value) => Write((ushort)value);
    public void Write(ushort value) => iuConverter.EncodeShort(Take(2), value);
    public void Write(int value) => Write((uint)value);
    public void Write(uint value) => iuConverter.EncodeInteger(Take(4), value);
    public void Write(float value) => iuConverter.EncodeFloat(Take(4), value);
    public void Write(long value) => iuConverter.EncodeLong(Take(8), value);
    public void Write(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Take(bytes.Length));
    public void Write(Vector3 value) => iuConverter.EncodeVector3(Take(12), value.X, value.Y, value.Z);
    public void Write(Quaternion value) => iuConverter.EncodeQuaternion(Take(16), value.X, value.Y, value.Z, value.W);

    // A zero ends a text, so one inside it would turn its rest into other values of the message.
    public void Write(string? value)
    {
        var text = value.AsSpan();
        if (text.IndexOf('\0') is >= 0 and var end) text = text[..end];
        // The bytes are counted first because UTF-8 may need several for a character: "é" takes 2.
        // A null text writes nothing here, only the closing zero below.
        iuConverter.EncodeString(Take(Encoding.UTF8.GetByteCount(text)), text);
        Write((byte)0);
    }
}
