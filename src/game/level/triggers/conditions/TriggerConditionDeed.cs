using System.Numerics;

namespace Game;

// The player has done a thing since the trigger was armed. A lesson waits for it.
[TriggerConditionName("Player Deed")]
public sealed class TriggerConditionDeed : TriggerCondition
{
    public enum Deed { Look, Run, Reload, ChangeWeapon, Throw, Heal, UseWeaponSkill, Snipe, TurnRound }

    const float LookedAround = 20;      // degrees, to and fro: a glance aside
    const float Wounded = .5f;          // of his health: green boxes are marked for him

    [Stored] public Deed deed;

    bool isChecking, hasBegun, hasTurned;
    Vector3 view;
    float turned, health;
    WayPoint? cover;
    Weapon? weapon;
    int items, kills;

    static CharacterHuman? Me => Registry.MyCharacter as CharacterHuman;

    static int ItemsOf(CharacterHuman soldier)
    {
        int count = 0;
        foreach (var skill in soldier.skillManager.skills) count += skill.UsableCount;
        return count;
    }

    public override void StartChecking() => (isChecking, hasBegun) = (true, false);

    public override bool StopChecking()
    {
        isChecking = false;
        return true;
    }

    // Armed from the start, it waits for the player too.
    protected override void Tick()
    {
        var me = Me;
        if (!isChecking || me == null) return;
        if (!hasBegun) Begin(me);
        if (!IsDoneBy(me)) return;
        isChecking = false;
        Fire(me);
    }

    void Begin(CharacterHuman me)
    {
        (hasBegun, hasTurned) = (true, false);
        MakePossible(me);
        (view, turned, cover, weapon, items, kills, health) =
            (me.GetViewDirection(), 0, me.waypointCurrent, me.currentWeapon, ItemsOf(me), me.kill, me.fHealth_s);
    }

    // Who has fought little has a full magazine, is whole, and his weapon's skill is not ready.
    void MakePossible(CharacterHuman me)
    {
        if (deed == Deed.Reload && me.currentWeapon is Weapon full && !full.CanReload()) full.iRemainAmmun /= 2;
        else if (deed == Deed.Heal && me.CurrentStatus is { } status) me.SetCurrentHealth(MathF.Min(me.fHealth_s, status.MaxHealth * Wounded));
        else if (deed == Deed.UseWeaponSkill) me.gunSkillManager.SetGageMax();
    }

    bool IsDoneBy(CharacterHuman me) => deed switch
    {
        Deed.Look => HasLookedAround(me.GetViewDirection()),
        Deed.Run => !me.IsMoving() && me.waypointCurrent != cover,
        Deed.Reload => me.IsReloading,
        Deed.ChangeWeapon => me.currentWeapon != weapon,
        Deed.Heal => me.fHealth_s > health,
        Deed.UseWeaponSkill => !me.gunSkillManager.IsEnableGunSkill(),
        Deed.TurnRound => HasTurnedBack(me),
        Deed.Snipe => weapon!.eType != EWeaponType.Sniper || me.currentWeapon == weapon && me.kill > kills,     // nothing to learn without one
        _ => !me.skillManager.IsInSkillState && ItemsOf(me) < items,
    };

    // With the key, and by whatever means back again: the next lesson lies ahead.
    bool HasTurnedBack(CharacterHuman me)
    {
        const float Ahead = 60;         // degrees
        hasTurned |= me.bFastBackRotation;
        return hasTurned && !me.bFastBackRotation && Vectors.Angle(view, me.GetViewDirection()) < Ahead;
    }

    bool HasLookedAround(Vector3 now)
    {
        turned += Vectors.Angle(view, now);
        view = now;
        return turned >= LookedAround;
    }
}
