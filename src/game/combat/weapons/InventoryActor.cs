using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// What a character can carry.
public partial class InventoryActor : WeaponBase
{
    public EEquipState eCurrentEquip;

    public override void AwakeActor() { }

    // Every hit of a carried weapon comes through here. The weapon of a dead character deals none.
    public override bool ExecuteAttack(GameActor? target, DamageInfoStruct? damageInfo, Vector3 vHitPosition, Vector3 vHitNormal,
        EHitBox eHitbox, HitBox? hitBoxComp, string? boneName, [NotNullWhen(true)] out DamageInstance? damage, bool bIgnoreStats)
    {
        damage = null;
        if (OwnerActor == null || OwnerActor.IsDead() || target == null) return false;
        bool dealt = base.ExecuteAttack(target, damageInfo, vHitPosition, vHitNormal, eHitbox, hitBoxComp, boneName,
            out damage, bIgnoreStats);
        if (!dealt || damage == null) return false;
        if (hitBoxComp != null && !hitBoxComp.ApplySpecialEvent(OwnerActor, target, damage, true)) return false;
        Settle(OwnerActor as GameCharacter, target, damage);
        return true;
    }
}
