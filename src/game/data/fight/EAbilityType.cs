/*
 * Selects the Status field that an Ability raises, by the switch in Status.ApplyAbility; None has
 * no case there and adds nothing.
 */
namespace Game;

public enum EAbilityType
{
    Armor = 0,
    Health = 1,
    CriResist = 2,
    DamageReduceRatio = 3,
    SkillCoolTimeReduce = 4,
    Speed = 5,
    Damage = 6,
    FireRate = 7,
    FinalDamageRatio = 8,
    Critical = 9,
    CriticalDagmageRatio = 10,
    ElementalDamageProb = 11,
    PiercingRatio = 12,
    ElementResist = 13,
    ReloadSpeedReduce = 14,
    ItemDamagePower = 15,
    MagazineAdd = 16,
    None = 17,
}
