using System.Numerics;

namespace Game;

// One hit: who dealt it, where it struck, and what it takes.
public sealed class DamageInstance
{
    public const byte CriticalFlag = 1, WeakPointFlag = 2;

    public int valueFlag;                   // which values are there: see CalcFlag
    public GameActor? attackerTop;          // the character behind the weapon or projectile
    public GameActor? attackerWeapon, attackerProjectile;
    public int Seed;
    public float fDamageAmount;
    public float fCurrentHealth;            // of the target, after the hit
    public byte DamageFlag;
    public EDamageType eDamageType;
    public EHitBox eHitBoxAttacked = EHitBox.None;
    public HitBox? hitBox;
    public Vector3 vHitPosition, vHitNormal = Vector3.UnitZ, vDamageKnockBack;

    public bool IsHitWeakPoint() => hitBox != null && hitBox.bWeakPoint;

    // The mask, the health, the kind of damage and the hit box stay.
    public void CopyFrom(DamageInstance src)
    {
        (attackerTop, attackerWeapon, attackerProjectile) = (src.attackerTop, src.attackerWeapon, src.attackerProjectile);
        (Seed, fDamageAmount, DamageFlag, eHitBoxAttacked) = (src.Seed, src.fDamageAmount, src.DamageFlag, src.eHitBoxAttacked);
        (vHitPosition, vHitNormal, vDamageKnockBack) = (src.vHitPosition, src.vHitNormal, src.vDamageKnockBack);
    }

    // The health, the kind of damage and the hit box stay.
    public void CleanUp()
    {
        attackerTop = attackerWeapon = attackerProjectile = null;
        (valueFlag, Seed, fDamageAmount, DamageFlag, eHitBoxAttacked) = (0, 0, 0, 0, EHitBox.None);
        (vHitPosition, vHitNormal, vDamageKnockBack) = (default, Vector3.UnitZ, default);
    }

    public void CalcFlag()
    {
        ReadOnlySpan<bool> there =
        [
            attackerTop != null, attackerWeapon != null, attackerProjectile != null, Seed != 0, fDamageAmount != 0, DamageFlag != 0,
            eDamageType != EDamageType.Bullet, eHitBoxAttacked != EHitBox.None,
            vHitPosition != default, vHitNormal != Vector3.UnitZ, vDamageKnockBack != default,
        ];
        valueFlag = 0;
        for (int bit = 0; bit < there.Length; bit++)
            if (there[bit]) valueFlag |= 1 << bit;
    }
}
