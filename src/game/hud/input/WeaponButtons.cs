namespace Game;

// Trigger, reload and change of weapon, by keys or fingers. What is pressed while the soldier's hands are busy counts as soon as they are free.
sealed class WeaponButtons
{
    const float Patience = 1.5f, Moment = .5f;      // seconds: so long a press counts, and a short one on the trigger once he may fire

    struct Press
    {
        float until;

        // Not spent yet: the time that it counts begins anew.
        public void Keep()
        {
            if (until > 0) until = Clock.Now + Patience;
        }

        public bool Read(bool isPressed, bool isBusy)
        {
            if (isPressed) until = isBusy ? Clock.Now + Patience : 0;
            if (isBusy || Clock.Now >= until) return isPressed;
            until = 0;
            return true;
        }

        // His hands were busy for too long.
        public bool HasLapsed()
        {
            if (until == 0 || Clock.Now < until) return false;
            until = 0;
            return true;
        }
    }

    Press reload, change;
    float fireUntil;
    int rounds;
    bool isCalledOff;                               // until the button is let go

    public bool Reloads(CharacterHuman? me, bool isPressed)
    {
        if (isPressed) fireUntil = 0;               // a shot still to come would break the reload off
        return reload.Read(isPressed, me != null && (me.IsInSkill || me.eActionState is EActionState.ChangeWeapon or EActionState.Interaction));
    }

    public bool Changes(CharacterHuman? me, bool isPressed)
    {
        bool isAwaited = me != null && me.AwaitsStart;       // then he has it in his hands as soon as he may fight
        if (isAwaited) change.Keep();
        if (change.HasLapsed() && me != null && !me.IsDead()) me.TellNotNow();
        return change.Read(isPressed, me != null && (isAwaited || me.IsInSkill || me.eActionState is EActionState.Fire or EActionState.Interaction));
    }

    public bool IsAimed { get; private set; }

    // With the other button, while that is held.
    public bool Aims(CharacterHuman? me, bool isPressed, bool isHeld) => IsAimed = isHeld && (IsAimed || isPressed)
        && me != null && !me.IsDead() && !me.HoldsGrenade && me.currentWeapon is var gun && gun != null && gun.IsOneShot && gun.eShotMode != EShotMode.Burst;

    // He lowers his weapon: no press from before raises it again.
    public void Lowers(bool isPressed)
    {
        if (isPressed) fireUntil = 0;
    }

    // Who lets go before he has come round his cover, or has the weapon up, still fires a shot.
    public bool Fires(CharacterHuman? me, bool isHeld)
    {
        // For a skill he ceases fire or lowers his scope, and then goes on. A grenade would leave his hand at once.
        var skill = me != null ? me.SkillToCome : null;
        isCalledOff = isHeld && (isCalledOff || skill == null && me != null && me.HasCalledOffShot || skill is ovSkillThrow);
        if (isCalledOff || skill != null)
        {
            fireUntil = 0;
            return false;
        }
        var gun = me != null && !me.IsDead() ? me.currentWeapon : null;
        bool isKept = gun != null && (me!.CrossesToFire || me.eActionState == EActionState.ChangeWeapon || BringsUp(gun, me));
        if (isKept && (isHeld || Clock.Now < fireUntil)) (fireUntil, rounds) = (Clock.Now + Moment, gun!.iRemainAmmun);
        else if (isHeld || gun == null || gun.iRemainAmmun < rounds || gun.IsOneShot && me!.bEnableFire || me!.IsMoving()) fireUntil = 0;
        return isHeld || Clock.Now < fireUntil;
    }

    // Out of a reload too: the press breaks it off, and the arms come up only after that.
    static bool BringsUp(Weapon gun, CharacterHuman me) =>
        gun.iRemainAmmun > 0 && (gun.IsBetweenShots || me.eActionState == EActionState.Reload || me.eActionState == EActionState.Fire && !me.bEnableFire);
}
