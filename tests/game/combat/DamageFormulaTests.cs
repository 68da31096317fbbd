/*
 * Pins down the order and the limits by which DamageCalculator turns a shot into damage, with a
 * soldier, his gun and an enemy from a FiringRange. A check sets stats through Mine and His or
 * adds a Buff, then calls Hit, which works out one blow from the shared shot. As stats, buffs and
 * shot outlive a case, Reset has to clear them in between. The last test follows what a reflecting
 * shield or hit box sends back, through CalcDamage and through the gun's ExecuteAttack.
 */
using System.Numerics;
using static Game.Tests.FiringRange;

namespace Game.Tests;

public sealed class DamageFormulaTests : IDisposable
{
    readonly FiringRange range = new();
    /// <summary>
    /// A class in spite of its name: the cases write to its members through this readonly field,
    /// which a struct would not allow. Reset therefore copies fresh values into it.
    /// </summary>
    readonly DamageInfoStruct shot = new() { fAbsoluteDamage = 100 };

    Status Mine => range.Me.Status!;
    Status His => range.Enemy.Status!;

    public void Dispose() => range.Dispose();

    void Reset()
    {
        foreach (var actor in (GameActor[])[range.Me, range.Gun, range.Enemy]) actor.Status!.Clear();
        range.Me.skillManager.RunBuffSkills.Clear();
        range.Enemy.skillManager.RunBuffSkills.Clear();
        shot.CopyFrom(new() { fAbsoluteDamage = 100 });
    }

    /// <summary>
    /// Each call appends another buff, so two calls in one case mean two buffs, the later one last
    /// in the list.
    /// </summary>
    static ovSkillBuff Buff(GameCharacter on)
    {
        var buff = new ovSkillBuff();
        on.skillManager.RunBuffSkills.AddLast(buff);
        return buff;
    }

    DamageInstance Hit(float bodyPart = 1, bool ignoreStats = false, bool prop = false)
    {
        var hit = new DamageInstance { attackerTop = range.Me, attackerWeapon = range.Gun };
        DamageCalculator.CalcDamage(ref hit, range.Enemy, shot, true, ignoreStats, bodyPart, prop);
        return hit;
    }

    /// <summary>
    /// The amounts include a body part of 2, so a bare shot of 100 deals 200. Armour of 500 leaves
    /// 80 per cent, 160, and so does 350 less 100 pierced, doubled by a buff of 200. Added damage
    /// is (10 + 30) * .5 = 20 on top of the 100, thus 240. A weight counts per thousand, so 1500
    /// makes 300. A tenth of 3000 health is 300, which armour no longer touches, thus 600.
    /// </summary>
    [Fact]
    public void Each_stat_and_buff_counts_at_its_place_in_the_order()
    {
        (string Rule, Action Set, float Amount)[] cases =
        [
            ("the body part", () => { }, 200),
            ("armour", () => His.Armor = 500, 160),
            ("piercing beyond the armour gains nothing", () => (His.Armor, Mine.Piercing) = (50, 80), 200),
            ("a buff's defence scales what is not pierced", () =>
                (His.Armor, Mine.Piercing, Buff(range.Enemy).DepencePercent) = (350, 100, 200), 160),
            ("soldier and weapon add up", () => (Mine.DamageAdd, range.Gun.Status!.DamageAdd, shot.applyRatio) = (10, 30, .5f), 240),
            ("the weight of the armour's class", () => Mine.DamageWeight[(int)EArmorType.Human] = 1500, 300),
            ("never less than half", () => His.DamageReduceRatio = .9f, 100),
            ("a reduction below 100 hurts", () => Buff(range.Enemy).DamageReducePercent = 50, 300),
            ("offence buffs multiply", () => (Buff(range.Me).OffencePercent, Buff(range.Me).OffencePercent) = (150, 200), 600),
            ("an empty percentage is neutral", () => Buff(range.Me).OffencePercent = 0, 200),
            ("a buff's flat damage comes last", () => (Buff(range.Me).AddDamage, His.Armor) = (7, 2000), 107),
            ("a share of the health replaces all", () => (shot.damageRatioPerMaxHp, His.MaxHealth, His.Armor) = (.1f, 3000, 900), 600),
            ("at least 1 before the body part", () => shot.fAbsoluteDamage = .3f, 2),
            ("a splash is never critical", () =>
                (shot.powerOneShot_splashDamage_rate, Mine.Critical, Mine.CriticalDagmageRatio) = (.5f, 700, 9), 100),
        ];
        foreach (var (rule, set, amount) in cases)
        {
            Reset();
            set();
            float dealt = Hit(bodyPart: 2).fDamageAmount;
            Assert.True(MathF.Abs(dealt - amount) < .01f, $"{rule}: {dealt}, not {amount}");
        }
        Reset();
    }

    [Fact]
    public void Critical_hits_are_capped_resisted_and_never_dealt_to_props()
    {
        Reset();
        (Mine.Critical, Mine.CriticalDagmageRatio) = (2000, .5f);
        // Chances count per thousand: 2000 is cut to 700, so about 700 of 1000 hits are critical,
        // with a standard deviation near 14.5.
        Assert.InRange(Criticals(), 650, 750);
        Assert.Equal(0, Hit(prop: true).DamageFlag);

        Mine.Critical = 0;
        (Buff(range.Me).Critical, Buff(range.Me).Critical, His.CriResist) = (600, 300, 100);       // the last buff counts
        // 300 less the resistance of 100 leaves a chance of 200 in 1000.
        Assert.InRange(Criticals(), 160, 240);
        Reset();

        int Criticals()
        {
            int count = 0;
            for (int i = 0; i < 1000; i++)
            {
                var hit = Hit();
                bool critical = (hit.DamageFlag & DamageInstance.CriticalFlag) != 0;
                Assert.Equal(critical ? 150 : 100, hit.fDamageAmount);
                if (critical) count++;
            }
            return count;
        }
    }

    [Fact]
    public void A_shield_or_a_reflecting_box_turns_the_hit_on_the_shooter_once()
    {
        // Both carry the shield, so the blow thrown back meets one as well and must not return
        // again. The shooter loses 100 * .3 = 30.
        foreach (var soldier in (CharacterHuman[])[range.Me, range.Enemy])
            (soldier.gunSkillManager!.bReflectShield, soldier.gunSkillManager.reflect_rate) = (true, .3f);
        Assert.Equal(0, Hit(ignoreStats: true).fDamageAmount);
        Assert.InRange(Lost(range.Me), 30, 31);

        range.Me.gunSkillManager!.bReflectShield = range.Enemy.gunSkillManager!.bReflectShield = false;
        var box = range.Enemy.ToHitBoxComp(EHitBox.Body)!;
        box.specialEvent = new() { type = EHitBoxSpecialEventType.DamageReflect, value = .5f };
        Assert.False(Shoot());
        // Losses add up: 30 from before and half of 100 from the box.
        Assert.InRange(Lost(range.Me), 80, 83);
        Assert.Equal(0, Lost(range.Enemy));

        range.Enemy.bShieldState = true;        // there is no hit to reflect
        Assert.False(Shoot());

        bool Shoot() => range.Gun.ExecuteAttack(range.Enemy, shot, default, Vector3.UnitY, EHitBox.Body, box, "", out _, true);
    }
}
