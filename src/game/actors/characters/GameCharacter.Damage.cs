/*
 * Carries a blow from attacker to victim and keeps what follows from it.
 * ExecuteAttackGameCharacter has the hit worked out by ExecuteAttack and gives it to Settle
 * through DeliverHit. On the victim, OnAttacked and OnAttackedParasite let the base class apply
 * it, then AfterHit deals with death and tells the controller. Times of hurt and of the last
 * return are kept here, too.
 */
using System.Numerics;

namespace Game;

// Hitting, being hit and being healed.
public partial class GameCharacter
{
    public const float _INVINCIBLE_TIME = 3;

    public bool bGodMode;
    public bool bPoisonAttacked;
    public float poisonStartTime;
    [Stored] public Particles? healingEffect;
    /// <summary>
    /// Minus infinity makes the time since then infinite, so nobody starts out invincible.
    /// </summary>
    float _invincible = float.NegativeInfinity;

    readonly Dictionary<uint, DateTime> hurtTimes = [];     // Clock.Local when each player, by his net id, last hurt it

    public DateTime assistTime                  // the same for my player
    {
        get => LastHurtBy(MyNetId);
        set => hurtTimes[MyNetId] = value;
    }

    static uint MyNetId => Registry.MyPlayer?.NetID ?? 0;

    public void NoteHurtBy(uint netId) => hurtTimes[netId] = Clock.Local;
    /// <summary>
    /// Who has never hurt it gets the default DateTime, the earliest there is.
    /// </summary>
    public DateTime LastHurtBy(uint netId) => hurtTimes.GetValueOrDefault(netId);

    // For a while after a resurrection.
    public bool Invincible => IsBackFor(_INVINCIBLE_TIME);
    /// <summary>
    /// The limit itself is outside: back at 10 s, it is invincible at 12.9 s and no longer at 13 s.
    /// </summary>
    public bool IsBackFor(float lessThan) => Clock.RealNow - _invincible < lessThan;
    public bool CanBeHurt => !Invincible && !bGodMode;      // not when he has just come back, nor on his first run

    public void SetInvincible()
    {
        if (!Util.IsSinglePlay()) _invincible = Clock.RealNow;
    }

    // A hit without a weapon between: skills, blows, reflected shots.
    public bool ExecuteAttackGameCharacter(GameActor? target, DamageInfoStruct? damageinfo, Vector3 vHitPosition, Vector3 vHitNormal,
        EHitBox ehitbox, HitBox? hitboxcomp, string? bonename, bool bIgnoreStats = false)
    {
        // The dead deal no blows. True means that the attack was carried out, also on a target
        // that is no GameCharacter and so gets nothing delivered.
        if (IsDead()) return false;
        if (!ExecuteAttack(target, damageinfo, vHitPosition, vHitNormal, ehitbox, hitboxcomp, bonename, out var hit, bIgnoreStats))
            return false;
        if (target is GameCharacter victim) DeliverHit(victim, hit);
        return true;
    }

    public void DeliverHit(GameCharacter victim, DamageInstance hit) => Settle(this, victim, hit);

    public override void OnAttacked(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        // As the dead are turned away before the base call, a death that AfterHit finds has come
        // with this hit.
        if (bGodMode || IsDead() || dmgInstance == null) return;
        base.OnAttacked(attacker, dmgInstance, bNetWork);
        AfterHit(attacker, dmgInstance);
    }

    public override void OnAttackedParasite(GameActor? attacker, DamageInstance? dmgInstance, bool bNetWork)
    {
        if (bGodMode || IsDead() || dmgInstance == null) return;
        base.OnAttackedParasite(attacker, dmgInstance, bNetWork);
        AfterHit(attacker, dmgInstance);
    }

    protected virtual void AfterHit(GameActor? attacker, DamageInstance hit)
    {
        if (IsDead()) _ProcessDeadStatus(attacker, hit);
        if (Controller != null && IsMaster()) Controller.OnCharacterAttacked(attacker == null ? null : attacker.GetTopAttacker(), hit);
    }

    // After its health has been raised.
    public void Healing()
    {
        if (Util.IsPVPModePlay() && IsDecidedHere) _SendHpRecover(fHealth_s);
        if (healingEffect == null) return;
        // An earlier run would otherwise hide the effect in the middle of the new one.
        Stop(nameof(ShowHealing));
        RunIfShown(ShowHealing(healingEffect));
    }

    static Steps ShowHealing(Particles effect)
    {
        effect.Object.Active = true;
        yield return Wait.Seconds(effect.Duration);
        // The effect may have been destroyed during the wait.
        if (effect != null) effect.Object.Active = false;
    }
}
