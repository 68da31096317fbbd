/*
 * Turns a hit into a flat record of ids and numbers that can be sent and read back. Of takes the
 * values from the live DamageInstance and its target, Write puts them into a packet, and Read
 * restores them in the same order. The objects themselves do not travel, so a receiver has to find
 * weapon, projectile and hit box again by their numbers.
 */
using System.Numerics;

namespace Game;

// One hit of one attacker on one target, as it travels. Ids are -1 for none.
public record struct DamageRecord
{
    /// <summary>
    /// The sum of what Write sends: 4 for TargetNetId, 3 for the three single bytes, 16 for Amount,
    /// WeaponId, ProjectileId and HitBoxIndex, 12 for Position and 4 for TargetId. It must change
    /// along with Write and Read.
    /// </summary>
    public const int Length = 39;           // bytes

    public uint TargetNetId;
    public byte Flags;
    public EDamageType Type;
    public EHitBox HitBox;
    public float Amount;
    public int WeaponId, ProjectileId;
    public int HitBoxIndex;                 // in the target's list of them
    public Vector3 Position;
    public int TargetId;

    public static DamageRecord Of(DamageInstance hit, GameActor target) => new()
    {
        TargetNetId = target.uNetId,
        TargetId = target.iActorID,
        Flags = hit.DamageFlag,
        Type = hit.eDamageType,
        HitBox = hit.eHitBoxAttacked,
        Amount = hit.fDamageAmount,
        WeaponId = hit.attackerWeapon == null ? -1 : hit.attackerWeapon.iActorID,
        ProjectileId = hit.attackerProjectile == null ? -1 : hit.attackerProjectile.iActorID,
        HitBoxIndex = hit.hitBox == null ? -1 : hit.hitBox.arrayIndex,
        Position = hit.vHitPosition,
    };

    public readonly void Write(Packet packet)
    {
        packet.Write(TargetNetId);
        packet.Write(Flags);
        packet.Write((byte)Type);
        packet.Write((byte)HitBox);
        packet.Write(Amount);
        packet.Write(WeaponId);
        packet.Write(ProjectileId);
        packet.Write(HitBoxIndex);
        packet.Write(Position);
        packet.Write(TargetId);
    }

    // The server's notice has the target's health in front of each record.
    public static DamageRecord Read(Packet packet)
    {
        var record = new DamageRecord();
        packet.Read(out record.TargetNetId);
        packet.Read(out record.Flags);
        // The enums travel as one byte each, so they are read into locals and cast once the rest
        // is in.
        packet.Read(out byte type);
        packet.Read(out byte hitBox);
        packet.Read(out record.Amount);
        packet.Read(out record.WeaponId);
        packet.Read(out record.ProjectileId);
        packet.Read(out record.HitBoxIndex);
        packet.Read(out record.Position);
        packet.Read(out record.TargetId);
        (record.Type, record.HitBox) = ((EDamageType)type, (EHitBox)hitBox);
        return record;
    }
}
