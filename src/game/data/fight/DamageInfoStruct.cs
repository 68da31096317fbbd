namespace Game;

// What one hit of a weapon, a projectile or a skill does.
[Stored]
public sealed class DamageInfoStruct
{
    public float fAbsoluteDamage;
    public float applyRatio = 1;                        // how much of the attacker's flat bonus counts
    public EDamageType eDamageType;
    public float damageRatioPerMaxHp;                   // above 0: the hit takes this share of the target's full health
    public float powerOneShot_splashDamage_rate;        // above 0: never critical, damage times this
    public bool bReflectDamage;                         // dealt as it stands

    public void CopyFrom(DamageInfoStruct? other)
    {
        if (other == null) return;
        fAbsoluteDamage = other.fAbsoluteDamage;
        applyRatio = other.applyRatio;
        eDamageType = other.eDamageType;
        damageRatioPerMaxHp = other.damageRatioPerMaxHp;
        powerOneShot_splashDamage_rate = other.powerOneShot_splashDamage_rate;
    }

    // A copy is no reflection.
    public DamageInfoStruct Clone()
    {
        var copy = new DamageInfoStruct();
        copy.CopyFrom(this);
        return copy;
    }
}
