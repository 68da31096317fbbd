/*
 * Turns the raw amount of a hit into the final one and writes it, with the critical and weak point
 * flags, into the given DamageInstance. CalcDamage gathers the attacker's stats in the static
 * attack and folds both sides' running buffs into Offence and Defence, then takes the amount
 * through weights, criticals, armour and splash. The helpers read attack, so SumAttackerStats has
 * to run before them, and it holds one hit at a time. A shield that reflects has its say last,
 * when the amount is final.
 */
using System.Numerics;

namespace Game;

// The one formula that every hit passes through. The order of its steps is part of the balance.
public static class DamageCalculator
{
    const int MostCritical = 700, CriticalDraws = 999;      // thousandths
    const float HalvingArmor = 2000;                        // so much armour halves a hit
    const float LeastFinalFactor = .5f;

    static readonly Status attack = new(), noStats = new();
    static readonly bool reset = Statics.OnReset(attack.Clear);

    // Completes the amount and the flags of a hit whose attackers and place are filled in.
    public static void CalcDamage(ref DamageInstance result, GameActor? acAttacked, DamageInfoStruct? dmgInfo,
        bool bHitWeakPoint, bool bIgnoreStats, float fWeakDamageRatio, bool IsAttackedInteractiveObj)
    {
        if (result == null || acAttacked == null || dmgInfo == null) return;
        // A hit without any attacker is left as it came, with whatever amount it already held.
        if (result.attackerTop == null && result.attackerWeapon == null && result.attackerProjectile == null) return;
        // What a shield sends back already carries its final amount. Returning here spares it
        // stats and armour, and also keeps it from reaching the shield check below, so two shields
        // cannot pass a hit to and fro.
        if (dmgInfo.bReflectDamage)
        {
            result.fDamageAmount = MathF.Max(0, dmgInfo.fAbsoluteDamage);
            return;
        }

        GameCharacter? attacker = result.attackerTop as GameCharacter, victim = acAttacked as GameCharacter;
        var (offence, defence) = (Offence.Of(attacker), Defence.Of(victim));
        var target = acAttacked.Status ?? noStats;
        float splashRate = dmgInfo.powerOneShot_splashDamage_rate;
        SumAttackerStats(result);

        float amount = dmgInfo.fAbsoluteDamage;
        // applyRatio scales only the flat addition, not the base amount.
        if (attack.DamageAdd > 0) amount += attack.DamageAdd * dmgInfo.applyRatio;
        // Props skip the armour weight, the buffs' factor, the critical and the weak point flag.
        // The armour value further down still counts for them.
        if (!IsAttackedInteractiveObj)
        {
            amount = amount * WeightAgainst(acAttacked.eActorArmorType) * offence.Factor;
            // Splash and projectiles never turn critical, and since the draw stands last, they use
            // up no random number.
            if (splashRate <= 0 && result.attackerProjectile == null && DrawCritical(offence, target))
            {
                result.DamageFlag |= DamageInstance.CriticalFlag;
                amount += amount * attack.CriticalDagmageRatio;
            }
            // This only marks the hit; the multiplier for a weak point follows near the end.
            if (bHitWeakPoint) result.DamageFlag |= DamageInstance.WeakPointFlag;
        }
        if (!bIgnoreStats) amount = ThroughArmor(amount, target, defence);
        FillGunSkillGauge(result.eDamageType, attacker, acAttacked, IsAttackedInteractiveObj);

        // A share of the target's full health replaces everything reckoned so far, though a
        // critical flag stays. With 2000 health and a ratio of 0.1 the amount is 200, which the
        // steps below can still change.
        if (dmgInfo.damageRatioPerMaxHp > 0) amount = target.MaxHealth * dmgInfo.damageRatioPerMaxHp;
        // The lift to 1 comes before splash, so a hit of 0.4 becomes 1 and a splash rate of 0.5
        // can still bring it down to 0.5.
        if (amount is > 0 and < 1) amount = 1;
        if (splashRate > 0) amount *= splashRate;
        // A Projectile works out splash and cover itself. Other hits, except a drone's, are
        // multiplied by fWeakDamageRatio whether or not bHitWeakPoint is set, so an ordinary hit
        // has to come with 1.
        if (result.attackerProjectile is Projectile projectile)
            amount = projectile.SplashDamageAndCoverDamageCalcurate(acAttacked, amount, result.hitBox);
        else if (result.attackerProjectile == null && !IsDrone(attacker)) amount *= fWeakDamageRatio;
        // The buffs' added damage comes after the clamp, so neither armour nor splash lessens it,
        // and a hit worn down to 0 still deals it.
        result.fDamageAmount = MathF.Max(0, amount) + offence.Added;

        if (victim is CharacterHuman { gunSkillManager: { bReflectShield: true } shield })
            Reflect(result, victim.currentWeapon, shield.reflect_rate, attacker);
        else if (attacker != null && victim != null) victim.NoteHurtBy(attacker.uNetId);
    }

    static void SumAttackerStats(DamageInstance hit)
    {
        // Starts from nothing, or the last hit's stats would count again. The character's own
        // stats are joined by those of one means: the projectile's if there is one, otherwise the
        // weapon's.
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

    /// <summary>
    /// Weights are in thousandths, so 1500 gives 1.5. An entry below 1, or an armour type past
    /// Soul, gives 1 and leaves the hit unchanged instead of wiping it out.
    /// </summary>
    static float WeightAgainst(EArmorType armor) =>
        armor <= EArmorType.Soul && attack.DamageWeight[(int)armor] is >= 1 and var weight ? weight / 1000f : 1;

    static bool DrawCritical(Offence offence, Status target)
    {
        // The buffs' factor scales both chances together, and resistance comes off afterwards.
        // With 1.5 * (100 + 200) = 450 and a resistance of 50, a draw below 400 is critical; at 0
        // or less none is.
        int chance = (int)MathF.Round(offence.CriticalFactor * (offence.Critical + attack.Critical));
        return Chance.Game.Range(0, CriticalDraws) < Math.Clamp(chance - target.CriResist, 0, MostCritical);
    }

    static float ThroughArmor(float amount, Status target, Defence defence)
    {
        // Piercing comes off before the buffs scale the armour, and cannot push it below 0. Armour
        // of 2500 against 500 piercing leaves 2000, which halves the hit.
        float armor = MathF.Max(0, MathF.Round(defence.ArmorFactor * (target.Armor - attack.Piercing)));
        // These ratios are added up, not multiplied: 0.2 + 1 - 0.1 - (1.3 - 1) = 0.8. However much
        // the target reduces, the factor stays at 0.5 or more.
        float factor = attack.FinalDamageRatio + 1 - target.DamageReduceRatio - (defence.Reduction - 1);
        return amount * (HalvingArmor / (armor + HalvingArmor)) * MathF.Max(LeastFinalFactor, factor);
    }

    static void FillGunSkillGauge(EDamageType type, GameCharacter? attacker, GameActor target, bool targetIsProp)
    {
        if (type is not (EDamageType.Bullet or EDamageType.Rocket or EDamageType.ObjectExplosion)) return;
        // One hit fills the gauge for one reason at most: the player's own attack comes first, and
        // being hit counts only when that does not apply.
        if (attacker != null && attacker.IsMyPlayerActor() && !targetIsProp) Gain(attacker, GunSkillManager.GageType.Attack);
        else if (target.IsMyPlayerActor()) Gain(target, GunSkillManager.GageType.Damaged);

        static void Gain(GameActor me, GunSkillManager.GageType reason)
        {
            if (me is CharacterHuman human && human.gunSkillManager != null) human.gunSkillManager.IncreaseGunSkillGage(reason);
        }
    }

    static bool IsDrone(GameCharacter? attacker) => attacker != null && attacker.Controller is SummonDroneAIController;

    // The shield takes all of the hit, and the weapon in its bearer's hand sends a share of it back.
    static void Reflect(DamageInstance hit, Weapon? weapon, float share, GameCharacter? attacker)
    {
        float absorbed = hit.fDamageAmount;
        // The hit is emptied before the checks below, so the shield protects its bearer even when
        // nothing can be sent back.
        hit.fDamageAmount = 0;
        // Online only the host could send a hit back, and only between himself and his bots.
        if (weapon == null || attacker == null || !GameActor.IsLocalPlay) return;
        // The changes go into a copy, so that the weapon's own record keeps its damage for later
        // shots. bReflectDamage makes CalcDamage take the amount as it stands: 100 absorbed at a
        // share of 0.3 comes back as 30.
        var back = weapon.currentDamageInfo.Clone();
        back.eDamageType = EDamageType.Bullet;
        back.fAbsoluteDamage = absorbed * share;
        back.bReflectDamage = true;
        weapon.ExecuteAttack(attacker, back, attacker.position, Vector3.UnitY, EHitBox.None, null, "", out _, false);
    }

    // A percentage that a record leaves empty changes nothing.
    static float Share(ref int percent)
    {
        // The 100 is written back through the reference, so the buff's own record is changed too.
        // Without it an empty percentage would multiply the whole product to 0.
        if (percent == 0) percent = 100;
        return percent * .01f;
    }

    // What the attacker's running buffs come to. Of their critical chances the last one counts.
    readonly record struct Offence(float Factor, float CriticalFactor, int Critical, float Added)
    {
        public static Offence Of(GameCharacter? attacker)
        {
            var sum = new Offence(1, 1, 0, 0);
            if (attacker == null) return sum;
            // Percentages multiply, so 120 and 150 make 1.8, while added damage is summed and
            // negative additions are left out.
            foreach (var buff in attacker.skillManager.RunBuffSkills)
                sum = new(sum.Factor * Share(ref buff.OffencePercent), sum.CriticalFactor * Share(ref buff.CriticalPercent),
                    buff.Critical, sum.Added + MathF.Max(0, buff.AddDamage));
            return sum;
        }
    }

    /// <summary>
    /// Both factors start at 1, which changes nothing. A DamageReducePercent of 130 makes Reduction
    /// 1.3, from which ThroughArmor takes 0.3 off its final factor.
    /// </summary>
    readonly record struct Defence(float ArmorFactor, float Reduction)
    {
        public static Defence Of(GameCharacter? victim)
        {
            var sum = new Defence(1, 1);
            if (victim == null) return sum;
            foreach (var buff in victim.skillManager.RunBuffSkills)
                sum = new(sum.ArmorFactor * Share(ref buff.DepencePercent), sum.Reduction * Share(ref buff.DamageReducePercent));
            return sum;
        }
    }
}
