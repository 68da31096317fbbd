/*
 * Measures time and memory for a batch of round trips through the game's own packet and protocol
 * classes, then divides by the batch size to get the cost of one shot. Exchange builds the batch
 * as an action, and each figure asks for its own.
 */
using System;
using System.Numerics;
using Game;

namespace Figures;

/// What the messages of a match cost: one shot, written, framed, cut from the stream and read.
static class NetFigures
{
    const int Shots = 1000;

    public static readonly Figure[] All =
    [
        new("packet.us", "us", () => Figure.Milliseconds(Exchange()) * 1000 / Shots),
        new("packet.bytes", "B", () => Figure.Bytes(Exchange()) / Shots),
    ];

    static Action Exchange()
    {
        // Made before the action runs, so that their cost stays out of the measurement; every shot
        // reuses them.
        var (protocol, packet, line) = (new TnkTCPProtocol(), new Packet(), new byte[8192]);
        return () =>
        {
            for (int i = 0; i < Shots; i++)
            {
                packet.Clear();
                packet.SetBufferForSending(2048);
                packet.Write(7u);
                packet.Write((ushort)PTP_ID.PLAYER_FIREINFO);
                packet.Write(.5f);
                packet.Write(.25f);
                packet.Write(new Vector3(1, 2, 3));
                packet.Write(10f);
                packet.Write(90f);
                packet.Write(true);
                packet.CommandID = (ushort)WYUSER_GAMESERVER_PROTOCOL.WY_BROADCAST_REQ;
                int length = protocol.Encode(packet, line);
                packet.Release();
                // Decode must use up exactly the bytes that Encode wrote. The reads below follow
                // the order and types of the writes above; change both together.
                if (protocol.Decode(out var received, line.AsSpan(0, length)) != length)
                    throw new InvalidOperationException("The frame came back changed.");
                received.Read(out uint _);
                received.Read(out ushort _);
                received.Read(out float _);
                received.Read(out float _);
                received.Read(out Vector3 _);
                received.Read(out float _);
                received.Read(out float _);
                received.Read(out bool _);
            }
        };
    }
}
