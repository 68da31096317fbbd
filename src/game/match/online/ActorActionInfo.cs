using System.Numerics;

namespace Game;

// A soldier's new action, and where he stands. The weapon travels only when he changes to it.
public record struct ActorActionInfo(EActionState State, Vector3 Aim, int WeaponId, Vector3 Position)
{
    public readonly void Write(Packet packet)
    {
        packet.Write((byte)State);
        packet.Write(Aim);
        if (State == EActionState.ChangeWeapon) packet.Write(WeaponId);
        packet.Write(Position);
    }

    public static ActorActionInfo Read(Packet packet)
    {
        int weapon = 0;
        packet.Read(out byte state);
        packet.Read(out Vector3 aim);
        if ((EActionState)state == EActionState.ChangeWeapon) packet.Read(out weapon);
        packet.Read(out Vector3 position);
        return new((EActionState)state, aim, weapon, position);
    }
}
