using System.Numerics;

namespace Game;

// The one formula that every hit passes through. The order of its steps is part of the balance.
public static class DamageCalculator
{
    const int MostCritical = 700, CriticalDraws = 999;      // thousandths
    const float HalvingArmor = 2000;                        // so much armour halves a hit
    const float LeastFinalFactor = .5f;

    static readonly Status attack = new(), noStats = new();

    // Completes the amount and the flags of a hit whose attackers and place are filled in.
    public static void CalcDamage(ref DamageInstance result, GameActor? acAttacked, DamageInfoStruct? dmgInfo,
        bool bHitWeakPoint, bool bIgnoreStats, float fWeakDamageRatio, bool IsAttackedInteractiveObj) { }

    static void SumAttackerStats(DamageInstance hit)
    {
        attack.Clear();
        if (hit.attackerTop != null) attack.Accumulate(hit.attackerTop.Status);
        var means = hit.attackerProjectile == null ? hit.attackerWeapon : StatsBehind(hit.attackerProjectile);
        if (means != null) attack.Accumulate(means.Status);
    }

    // What my team launches counts with the weapon in its owner's hand; that of the others with its own stats, if a weapon fired it.
    static GameActor? StatsBehind(GameActor projectile)
    {
        if (projectile.IsMyPlayerTeam()) return projectile.OwnerActor is GameCharacter owner ? owner.currentWeapon : null;
        return projectile is Projectile { hasWeapon: true } ? projectile : null;
    }

    static float WeightAgainst(EArmorType armor) =>
        armor <= EArmorType.Soul && attack.DamageWeight[(int)armor] is >= 1 and var weight ? weight / 1000f : 1;

    static bool DrawCritical(Offence offence, Status target)
    {
        int chance = (int)MathF.Round(offence.CriticalFactor * (offence.Critical + attack.Critical));
        return Chance.Game.Range(0, CriticalDraws) < Math.Clamp(chance - target.CriResist, 0, MostCritical);
    }

    static float ThroughArmor(float amount, Status target, Defence defence)
    {
        float armor = MathF.Max(0, MathF.Round(defence.ArmorFactor * (target.Armor - attack.Piercing)));
        float factor = attack.FinalDamageRatio + 1 - target.DamageReduceRatio - (defence.Reduction - 1);
        return amount * (HalvingArmor / (armor + HalvingArmor)) * MathF.Max(LeastFinalFactor, factor);
    }

    static void FillGunSkillGauge(EDamageType type, GameCharacter? attacker, GameActor target, bool targetIsProp) { }

    static bool IsDrone(GameCharacter? attacker) => default!;

    // The shield takes all of the hit, and the weapon in its bearer's hand sends a share of it back.
    static void Reflect(DamageInstance hit, CharacterHuman shielded, GameCharacter? attacker) { }

    // A percentage that a record leaves empty changes nothing.
    static float Share(ref int percent)
    {
        if (percent == 0) percent = 100;
        return percent * .01f;
    }

    // What the attacker's running buffs come to. Of their critical chances the last one counts.
    readonly record struct Offence(float Factor, float CriticalFactor, int Critical, float Added)
    {
        public static Offence Of(GameCharacter? c) => default;
    }

    readonly record struct Defence(float ArmorFactor, float Reduction)
    {
        public static Defence Of(GameCharacter? c) => default;
    }
}
