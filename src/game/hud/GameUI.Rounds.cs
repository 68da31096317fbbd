using System.Numerics;

namespace Game;

// An empty weapon in a fight, or an almost empty one after it: which key helps, for as long as it does.
public sealed partial class GameUI
{
    const int LastRounds = 2;           // nobody falls by them
    const float FewRounds = .2f, WorthReloading = .4f;      // of the magazine; the latter while nobody can be shot

    static bool HasFewRounds(Weapon gun) => gun.iRemainAmmun <= gun.iAmmunRound * FewRounds;

    static bool IsOnLastRounds(Weapon gun) => !gun.IsOneShot && gun.iRemainAmmun > 0 && gun.CanReload() && HasFewRounds(gun);

    // More than a magazine holds, and in a moment that is over.
    static bool LosesPlenty(CharacterHuman me, Weapon gun)
    {
        const float Moment = 2;         // seconds
        return gun.iRemainAmmun > gun.iAmmunRound && me.gunSkillManager.Running is var skill && skill != null && skill.SkillDuration - skill.fStateTime < Moment;
    }

    // The last rounds are counted in red, and the other weapon has a red 0 while it is empty, also while there are better things to do than to reload.
    void WarnOfFewRounds(CharacterHuman? me)
    {
        bool isWarned = me != null && me.currentWeapon is var gun && gun != null
            && (gun.CanReload() && HasFewRounds(gun) || LosesPlenty(me, gun));
        if (me != null) me.ShowRounds(this);        // he may have fired since his last step
        foreach (var digit in uiWeaponSlot[0].SlotInfo.uiBulletRemain) digit.Color = isWarned ? Theme.Ember : Color.White;
        uiWeaponSlot[1].SlotInfo.objEmpty!.Active = me != null && SpareOf(me) is var spare && spare != null && spare.iRemainAmmun <= 0;
    }

    static Weapon? SpareOf(CharacterHuman me) => me.InventoryManager == null ? null : me.InventoryManager.FindNextWeapon(me.currentWeapon);

    bool IsTooCloseForSniper(CharacterHuman me)
    {
        const float FewSteps = 7, StillFew = 10;        // metres
        float few = Plight.IsTooClose ? StillFew : FewSteps;
        return !KnowsTheGame && Lead.IsSniper(me) && InPlainView != null && Vector3.Distance(InPlainView.position, me.position) < few
            && HasLoadedSpare(me);
    }

    // In a pause of the fight, and only with a loaded weapon in hand.
    bool MayFillSpare(CharacterHuman me)
    {
        const float Pause = 1;        // seconds
        if (KnowsTheGame || Device.Current.Handheld || IsAtBomb || Foes.FacesOne || uiAttackerDirMark.IsUnderFire || Clock.Now < Foes.FacedAt + Pause) return false;
        if (!HasRounds(me) || !uiChangeWeapon.Enabled || !me.bChangeWeaponEnable || me.KeepsItsWeapon) return false;
        var (spare, enemy) = (SpareOf(me), me.NearestEnemy());
        return spare != null && spare != me.currentWeapon && HasFewRounds(spare) && spare.CanReload()
            && (enemy == null || !IsNear(me, enemy));
    }

    // A sniper rifle is no help at close quarters: the weapon in hand is loaded as fast.
    // CanChangeWeapon would ask for one weapon farther at every look, and spoil the press of the key.
    bool HasLoadedSpare(CharacterHuman me)
    {
        if (!uiChangeWeapon.Enabled || !me.bChangeWeaponEnable || me.KeepsItsWeapon) return false;
        var spare = SpareOf(me);
        return spare != null && spare != me.currentWeapon && !HasFewRounds(spare) && spare.eType != EWeaponType.Sniper;
    }
}
