namespace Game;

// Turns messages into frames and frames into messages.
public interface INetProtocol
{
    // How many bytes the first message took: 0 when more must come, below 0 when this is no message at all.
    int Decode(out Packet packet, ReadOnlySpan<byte> netbuffer);

    // The length of the frame; 0 when it does not fit.
    int Encode(Packet packet, Span<byte> netbuffer);
}
