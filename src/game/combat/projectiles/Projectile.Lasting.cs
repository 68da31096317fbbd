/*
 * Goes on hurting enemies around a fixed point after the burst, in one of two ways: an area that
 * hits or poisons, begun by DotDamageOccur, or ground set alight by a flame bullet, begun by
 * UseFlameBullet. Both run CheckDotDamage as a task, which pulses until the counter in
 * dotDamageInfo reaches its limit, so both set that counter to zero first. Poison and flame leave
 * marks on the victims themselves, and ReleaseVictims takes them off when the projectile is
 * destroyed.
 */
using System.Numerics;

namespace Game;

// What goes on hurting after the blast: burning ground, and poison.
public partial class Projectile
{
    [Stored] public DotDamageInfo dotDamageInfo = new();
    public readonly List<GameCharacter> poisonAttackedList = [];
    readonly List<GameCharacter> burning = [];

    /// <summary>
    /// The range is a width, so 3 across reaches 1.5 from the middle.
    /// </summary>
    protected float LastingReach => dotDamageInfo.dotDamageRange / 2;
    protected bool LastPulseDone => dotDamageInfo.startDotDamageTime >= dotDamageInfo.dotDamageTime;

    // Without an area to be seen, nothing lasts.
    void DotDamageOccur()
    {
        dotDamageInfo.startDotDamageTime = 0;
        if (AreaEffect == null) return;
        // A missile or shell that bursts in the air leaves its area on the floor below, if there
        // is one near enough.
        var middle = _GetWarningEffectPosition(position);
        Effects.ShowAt(AreaEffect, middle, Quaternion.Identity);
        var damage = PerPulse(dmgInfo.Clone());
        Run(CheckDotDamage(damage, middle, true));
        if (dotDamageInfo.bPoison) Run(PoisonAtttackExcute(damage));
    }

    /// <summary>
    /// Scales the very damage it is given, so callers pass a copy and dmgInfo keeps its full value.
    /// </summary>
    protected DamageInfoStruct PerPulse(DamageInfoStruct damage)
    {
        damage.fAbsoluteDamage *= dotDamageInfo.dotDamageRatio;
        return damage;
    }

    // Counts an interval, and waits for it.
    protected Wait NextPulse()
    {
        dotDamageInfo.startDotDamageTime += dotDamageInfo.checkDotDamageIntervalTime;
        return Wait.Seconds(dotDamageInfo.checkDotDamageIntervalTime);
    }

    /// <summary>
    /// The first pulse comes at once, so a time of 1 with an interval of .5 gives three: at 0, .5
    /// and 1.
    /// </summary>
    public Steps CheckDotDamage(DamageInfoStruct damageInfo, Vector3 position, bool bAreaEffect)
    {
        ExcuteDotDamage(position, damageInfo);
        while (!LastPulseDone)
        {
            yield return NextPulse();
            ExcuteDotDamage(position, damageInfo);
        }
        if (bAreaEffect) Effects.Show(AreaEffect, false);
    }

    void ExcuteDotDamage(Vector3 pos, DamageInfoStruct damageInfo)
    {
        // Going by index, with the count read afresh, lets the loop carry on if a hit changes the
        // list.
        for (int i = 0; teamInfo != null && i < teamInfo.enemies.Count; i++)
        {
            if (teamInfo.enemies[i] is not GameCharacter enemy || !CanAffect(enemy)) continue;
            // A mech is reached through its nearest hit box, anybody else through his position.
            var box = enemy is MechCharacter ? CheckDotDamageBigCharater(enemy, pos, LastingReach) : null;
            if (enemy is MechCharacter ? box == null : Vector3.Distance(enemy.position, pos) > LastingReach) continue;
            if (dotDamageInfo.bPoison) Poison(enemy);
            else Hurt(enemy, damageInfo, box != null ? box.Object.Position : enemy.collisionCenter, box, IgnoresStats);
        }
    }

    /// <summary>
    /// Spares the search through the boxes when the centre is beyond twice the reach, 3 for a reach
    /// of 1.5. A boss is searched at any distance.
    /// </summary>
    static HitBox? CheckDotDamageBigCharater(GameCharacter gChar, Vector3 pos, float range) =>
        gChar.Object.Tag != GameTags.Boss && Vector3.Distance(gChar.collisionCenter, pos) > 2 * range
            ? null : GetClosetHitBox(gChar, pos, range);

    bool CanAffect(GameCharacter character) => character != null && !character.IsDead() && !IsImmuneDamage(character);

    protected List<GameCharacter> EnemiesWithin(Vector3 point, float reach) =>
        OwnerActor != null && OwnerActor.teamInfo != null ? CharactersWithin(OwnerActor.teamInfo.enemies, point, reach) : [];

    // The living ones that it can do something to.
    protected List<GameCharacter> CharactersWithin(IEnumerable<GameActor> actors, Vector3 point, float reach)
    {
        var found = new List<GameCharacter>();
        foreach (var actor in actors)
            if (actor is GameCharacter character && CanAffect(character) && Vector3.Distance(character.position, point) <= reach)
                found.Add(character);
        return found;
    }

    // One poison at a time, whoever's it is.
    void Poison(GameCharacter enemy)
    {
        // Renewed by each pulse, while poisonStartTime stays as it was: staying in the area does
        // not lengthen a poison, but a new one can begin once it has run out.
        enemy.inPoisonAt = Clock.Now;
        if (enemy.bPoisonAttacked) return;
        (enemy.bPoisonAttacked, enemy.poisonStartTime) = (true, Clock.Now);
        poisonAttackedList.Add(enemy);
    }

    Steps PoisonAtttackExcute(DamageInfoStruct damageInfo)
    {
        // Has no end of its own, since a poison goes on after its victim leaves the area or the
        // area is gone.
        while (true)
        {
            for (int i = 0; i < poisonAttackedList.Count; i++)
            {
                var victim = poisonAttackedList[i];
                if (CanAffect(victim) && Clock.Now - victim.poisonStartTime <= dotDamageInfo.posionDuration)
                    Hurt(victim, damageInfo, position);
                else
                {
                    victim.bPoisonAttacked = false;
                    // The next victim slides into this place, so the index steps back to avoid
                    // missing him.
                    poisonAttackedList.RemoveAt(i--);
                }
            }
            yield return Wait.Seconds(dotDamageInfo.checkDotDamageIntervalTime);
        }
    }

    // My player's armed flame bullet goes with the next projectile of his that strikes, and burns if that is the floor.
    void UseFlameBullet(in RayHit hit)
    {
        if (GetTopAttacker() is not CharacterHuman { gunSkillManager.bFlameBullet: true } human || !human.IsMyPlayerActor()) return;
        human.gunSkillManager.bFlameBullet = false;
        if (hit.Layer != GameRayCheckLayer.GroundLayer) return;
        FlameBulletDamage(hit.Point);
        DestroyEffect();
    }

    /// <summary>
    /// An UnLockType counts as thrown, so DamageAs adds the skill before the share is taken: (100 +
    /// 20) * .1 = 12.
    /// </summary>
    void FlameBulletDamage(Vector3 position) =>
        Burn(position, PerPulse(DamageAs(eProjectileType == EProjectileType.UnLockType ? EDamageType.Grenade : EDamageType.Rocket)));

    // The pulses hit whoever is there at the time; those caught at the start are seen to burn.
    protected void Burn(Vector3 point, DamageInfoStruct damage)
    {
        dotDamageInfo.startDotDamageTime = 0;
        var caught = EnemiesWithin(point, LastingReach);
        Run(CheckDotDamage(damage, point, false));
        if (caught.Count > 0) Run(CheckFlameDamage(caught));
    }

    /// <summary>
    /// Only reads the counter, and so relies on CheckDotDamage running beside it to come to an end.
    /// </summary>
    protected Steps CheckFlameDamage(List<GameCharacter> targets)
    {
        // Kept in a field so that ReleaseVictims can put them out if this task is cut short.
        burning.AddRange(targets);
        while (!LastPulseDone)
        {
            foreach (var victim in burning)
                if (victim != null) victim.SetFlameDeBuff(!victim.IsDead());
            yield return Wait.Seconds(dotDamageInfo.checkDotDamageIntervalTime);
        }
        Extinguish();
    }

    void Extinguish()
    {
        foreach (var victim in burning)
            if (victim != null) victim.SetFlameDeBuff(false);
        burning.Clear();
    }

    // Its tasks end with it, perhaps before their time.
    void ReleaseVictims()
    {
        Extinguish();
        // A mark left behind would keep Poison from ever listing that enemy again.
        foreach (var victim in poisonAttackedList) victim.bPoisonAttacked = false;
        poisonAttackedList.Clear();
    }
}

/// <summary>
/// By default some fifty pulses of a tenth each, about five times the full damage for whoever stays
/// throughout. The interval must be above zero, or the counter never moves.
/// </summary>
[Stored]
public sealed class DotDamageInfo
{
    public bool bDotDamage;                             // it leaves such an area where it bursts
    public float dotDamageRange = 3;                    // across
    public float dotDamageTime = 5;
    public float checkDotDamageIntervalTime = .1f;      // between pulses
    public float dotDamageRatio = .1f;                  // the share of its damage that a pulse does
    public bool bPoison;                                // the area poisons instead of hurting
    public float posionDuration = 1;
    [RunTime] public float startDotDamageTime;          // the intervals so far
}
