using System;
using System.Buffers.Binary;
using System.IO;

namespace Servers;

/// What a killed program has left of SQLite's log of the last writes (`-wal`). SQLite takes it up to the first damaged frame and passes over
/// the rest in silence; if some of the rest is in the file already, old pages then lie among new ones. The log's index (`-shm`) is there after
/// a kill, too, and tells how much the log held.
readonly struct WriteLog
{
    const int HeaderSize = 32, FrameHeaderSize = 24, IndexSize = 136, IndexCopy = 48;

    readonly uint held, readable;       // frames up to the last finished write: as the index has it, and as SQLite will read them
    readonly uint copied, begun;        // frames that are in the file, and those that were on their way there

    /// Nothing is missing, or nobody knows.
    public bool IsWhole => readable >= held;

    /// The file alone has what the log held.
    public bool IsNeedless => copied >= held;

    /// The file is further than what can be read of the log, and goes on without it.
    public bool IsBehindFile => copied == begun && copied >= readable;

    /// The file holds a part of what cannot be read any more.
    public bool IsTorn => !IsWhole && !IsBehindFile && begun > readable;

    public WriteLog(string file)
    {
        var index = ReadIndex(file);
        if (index.Length == 0) return;
        uint frames = Readable(file + "-wal", index.AsSpan(32, 8));
        if (!index.AsSpan().SequenceEqual(ReadIndex(file))) return;     // another program is writing
        readable = frames;
        held = BitConverter.ToUInt32(index, 16);
        copied = BitConverter.ToUInt32(index, 96);
        begun = BitConverter.ToUInt32(index, 128);
    }

    // Its head is written twice, in the machine's byte order. Empty when it is not sound.
    static byte[] ReadIndex(string file)
    {
        byte[] index = new byte[IndexSize];
        if (!File.Exists(file + "-shm")) return [];
        using var stream = new FileStream(file + "-shm", FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        bool sound = stream.ReadAtLeast(index, IndexSize, false) == IndexSize
            && index.AsSpan(0, IndexCopy).SequenceEqual(index.AsSpan(IndexCopy, IndexCopy))
            && new Sum().Add(index.AsSpan(0, 40), !BitConverter.IsLittleEndian)
                == new Sum(BitConverter.ToUInt32(index, 40), BitConverter.ToUInt32(index, 44));
        return sound ? index : [];
    }

    // The frames up to the last end of a write that SQLite will accept.
    static uint Readable(string log, ReadOnlySpan<byte> salts)
    {
        if (!File.Exists(log)) return 0;
        using var stream = new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        Span<byte> header = stackalloc byte[HeaderSize];
        if (stream.ReadAtLeast(header, HeaderSize, false) < HeaderSize) return 0;
        bool bigEndian = (header[3] & 1) == 1;
        var sum = new Sum().Add(header[..24], bigEndian);
        if (sum != Sum.Read(header[24..]) || !header.Slice(16, 8).SequenceEqual(salts)) return 0;
        int page = BinaryPrimitives.ReadInt32BigEndian(header[8..]);
        byte[] frame = new byte[FrameHeaderSize + page];
        uint finished = 0;
        for (uint count = 1; stream.ReadAtLeast(frame, frame.Length, false) == frame.Length; count++)
        {
            sum = sum.Add(frame.AsSpan(0, 8), bigEndian).Add(frame.AsSpan(FrameHeaderSize), bigEndian);
            if (!frame.AsSpan(8, 8).SequenceEqual(salts) || sum != Sum.Read(frame.AsSpan(16))) break;
            if (BinaryPrimitives.ReadUInt32BigEndian(frame.AsSpan(4)) != 0) finished = count;
        }
        return finished;
    }

    // SQLite's checksum: each frame's goes on from the one before.
    readonly record struct Sum(uint First, uint Second)
    {
        public static Sum Read(ReadOnlySpan<byte> bytes) =>
            new(BinaryPrimitives.ReadUInt32BigEndian(bytes), BinaryPrimitives.ReadUInt32BigEndian(bytes[4..]));

        public Sum Add(ReadOnlySpan<byte> bytes, bool bigEndian)
        {
            var (first, second) = this;
            for (int i = 0; i < bytes.Length; i += 8)
            {
                first += Word(bytes[i..]) + second;
                second += Word(bytes[(i + 4)..]) + first;
            }
            return new(first, second);

            uint Word(ReadOnlySpan<byte> at) =>
                bigEndian ? BinaryPrimitives.ReadUInt32BigEndian(at) : BinaryPrimitives.ReadUInt32LittleEndian(at);
        }
    }
}
