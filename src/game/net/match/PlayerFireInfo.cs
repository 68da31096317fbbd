/*
 * Holds one shot and carries it through a packet. Write and Read must keep the same fields, types
 * and order; the aim offset travels as two floats, X before Y, and Read joins them again.
 */
using System.Numerics;

namespace Game;

// A shot of another player's soldier.
public record struct PlayerFireInfo(Vector2 AimOffset, Vector3 Target, float Pitch, float Yaw, bool SnipeStart)
{
    public readonly void Write(Packet packet)
    {
        packet.Write(AimOffset.X);
        packet.Write(AimOffset.Y);
        packet.Write(Target);
        packet.Write(Pitch);
        packet.Write(Yaw);
        packet.Write(SnipeStart);
    }

    public static PlayerFireInfo Read(Packet packet)
    {
        packet.Read(out float x);
        packet.Read(out float y);
        packet.Read(out Vector3 target);
        packet.Read(out float pitch);
        packet.Read(out float yaw);
        packet.Read(out bool snipeStart);
        return new(new(x, y), target, pitch, yaw, snipeStart);
    }
}
