/*
 * Tests the lowest layer of the net code: how Packet lays out values in bytes and reads them back,
 * how PacketWriter is pooled, and how ByteQueue keeps its order. Writing and Reading give a packet
 * that is ready for one of the two directions. The byte layout is compared literally, since the
 * other side relies on it.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class PacketTests : IDisposable
{
    readonly World world = new();

    public void Dispose() => world.Dispose();

    static Packet Writing()
    {
        var packet = new Packet();
        packet.SetBufferForSending(0);
        return packet;
    }

    static Packet Reading(params byte[] body)
    {
        var packet = new Packet();
        packet.SetBufferForParsing(body);
        return packet;
    }

    [Fact]
    public void Values_have_their_places_on_the_wire()
    {
        var packet = Writing();
        packet.Write(true);
        packet.Write((short)-2);
        packet.Write((ushort)300);
        packet.Write(-2);
        packet.Write(1f);
        packet.Write(258L);
        packet.Write("aß");
        packet.Write((string?)null);
        packet.Write([9, 8, 7], 1, 2);
        // Numbers go low byte first: 300 is 2C01 and -2 is FEFF. Texts are UTF-8 with a zero at
        // the end, so "aß" is 61 C39F 00, and null is just the zero. Of the array only the two
        // bytes from index 1 on go out.
        Assert.Equal("01 FEFF 2C01 FEFFFFFF 0000803F 0201000000000000 61C39F00 00 0807".Replace(" ", ""),
            Convert.ToHexString(packet.StreamBuffer));
    }

    [Fact]
    public void What_was_written_is_read_back()
    {
        var packet = Writing();
        packet.Write((sbyte)-5);
        packet.Write(new Vector3(1, 2, 3));
        packet.Write(new Quaternion(.1f, .2f, .3f, .4f));
        packet.Write("first");
        packet.Write("a\0b");          // must not become two texts
        packet.Write((short)-300);
        packet = Reading(packet.StreamBuffer.ToArray());
        packet.Read(out sbyte small);
        packet.Read(out Vector3 place);
        packet.Read(out Quaternion rotation);
        packet.Read(out string first);
        packet.Read(out string cut);
        packet.Read(out short number);
        // The text stops at the zero inside it. If the "b" had been sent after all, -300 would be
        // read from the wrong place.
        Assert.Equal((-5, new Vector3(1, 2, 3), new Quaternion(.1f, .2f, .3f, .4f), "first", "a", -300),
            ((int)small, place, rotation, first, cut, (int)number));
        Assert.False(packet.IsRemainData());
    }

    [Fact]
    public void What_is_missing_has_its_default_and_takes_nothing()
    {
        // Three bytes are too few for the int, the rotation and the array. Each gets its default
        // and leaves the bytes alone, so the byte still reads 1. The text then takes 2 and 3
        // although no zero ends it, and the next one is empty.
        var packet = Reading(1, 2, 3);
        packet.Read(out int none);
        packet.Read(out Quaternion rotation);
        byte[]? bytes = new byte[4];
        packet.Read(ref bytes);
        packet.Read(out byte first);
        packet.Read(out string rest);
        packet.Read(out string more);
        Assert.Equal((0, Quaternion.Identity, 1, "\u0002\u0003", ""), (none, rotation, (int)first, rest, more));
        Assert.Null(bytes);
    }

    [Fact]
    public void A_writer_is_returned_once()
    {
        var writer = PacketWriter.CreateInstance(64);
        PacketWriter.ReleaseInstance(writer);
        PacketWriter.ReleaseInstance(writer);
        Assert.Equal("Net Packet Pool - fatal error!!!", Assert.Single(world.Problems));
        // Had the second release put the writer into the pool again, both calls would hand out the
        // same one.
        Assert.NotSame(PacketWriter.CreateInstance(64), PacketWriter.CreateInstance(64));
    }

    [Fact]
    public void The_ring_keeps_its_bytes_in_order()
    {
        var ring = new ByteQueue(16);
        // The fixed seed makes a failure come back in the same round.
        var random = new Random(5);
        byte next = 0, expected = 0;
        for (int round = 0; round < 3000; round++)
        {
            ring.Enqueue([.. Enumerable.Range(0, random.Next(12)).Select(_ => next++)]);
            // Changes buffers now and then in the middle of the stream, which must neither lose
            // nor reorder bytes.
            if (round % 7 == 0) ring.SwitchBuffer();
            var readable = ring.DequeueInfo();
            // The readable piece may be shorter than all that is stored, but it may be empty only
            // when nothing is stored. Otherwise a reader would wait for ever.
            Assert.True(readable.Length > 0 || ring.dataSize == 0);
            // Often takes only a part, so that the rest must still be there, in order, in the next
            // round.
            int count = random.Next(readable.Length + 1);
            foreach (byte value in readable[..count]) Assert.Equal(expected++, value);
            ring.DequeueComplete(count);
            // Both counters wrap at 256, so their difference is compared as a byte: next 3 and
            // expected 250 mean nine bytes stored.
            Assert.Equal((byte)(next - expected), (byte)ring.dataSize);
        }
    }
}
