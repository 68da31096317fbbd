/*
 * Turns a packet into a frame of an 8-byte header and a body, and back. Both directions return the
 * frame's whole length; Encode gives 0 when the buffer is too small, Decode gives 0 while bytes
 * are still missing and -1 for a broken frame.
 */
namespace Game;

// A frame: its length, the message's number, a sequence number that nobody uses, and the body.
public sealed class TnkTCPProtocol : INetProtocol
{
    public const int PACKET_HEADERSIZE = 8;

    /// <summary>
    /// Reused by each Decode, so a packet must be handled before the next one is read.
    /// </summary>
    readonly Packet received = new();

    public int Encode(Packet packet, Span<byte> netbuffer)
    {
        var body = packet.StreamBuffer;
        int length = body.Length + PACKET_HEADERSIZE;
        if (length > netbuffer.Length) return 0;
        iuConverter.EncodeShort(netbuffer, (ushort)length);
        iuConverter.EncodeShort(netbuffer[2..], packet.CommandID);
        iuConverter.EncodeInteger(netbuffer[4..], packet.SequenceNumber);
        body.CopyTo(netbuffer[PACKET_HEADERSIZE..]);
        return length;
    }

    public int Decode(out Packet packet, ReadOnlySpan<byte> netbuffer)
    {
        packet = received;
        if (netbuffer.Length < PACKET_HEADERSIZE) return 0;
        // Read as signed: a length above 32767 turns negative and ends as -1, like one below 8.
        int length = (short)iuConverter.DecodeShort(netbuffer);
        if (length < PACKET_HEADERSIZE) return -1;
        if (length > netbuffer.Length) return 0;
        packet.CommandID = iuConverter.DecodeShort(netbuffer[2..]);
        packet.SequenceNumber = iuConverter.DecodeInteger(netbuffer[4..]);
        packet.SetBufferForParsing(netbuffer[PACKET_HEADERSIZE..length]);
        return length;
    }
}
