namespace Game;

// An empty weapon in a fight, or an almost empty one after it: which key helps.
public sealed partial class GameUI
{
    const float FewRounds = .2f;            // of the magazine
    const float TimeToReload = 4;           // whoever does not want to is led on

    float enoughUntil, reloadsSince;

    // In a fight the other weapon is at hand sooner.
    int? KeyToLoadedWeapon(CharacterHuman me)
    {
        var gun = me.currentWeapon;
        if (gun == null || me.eActionState is not (EActionState.Idle or EActionState.Reload or EActionState.Fire)) return null;
        bool isEmpty = gun.iRemainAmmun <= 0;
        if (me.eActionState != EActionState.Reload) reloadsSince = Clock.Now;
        bool isSoonFull = Clock.Now > reloadsSince + gun.reloadSpeed / 2;
        if (isEmpty && facesOne && me.eActionState != EActionState.Fire && !isSoonFull && HasLoadedSpare(me)) return ControlType.ChangeWeapon;
        bool isShort = isEmpty || !facesOne && !uiAttackerDirMark.IsUnderFire && gun.iRemainAmmun <= gun.iAmmunRound * FewRounds;
        if (!isShort || me.eActionState == EActionState.Reload || !gun.CanReload())
        {
            enoughUntil = Clock.Now;
            return null;
        }
        return Clock.Now < enoughUntil + TimeToReload ? ControlType.Reload : null;
    }

    bool HasLoadedSpare(CharacterHuman me)
    {
        if (!uiChangeWeapon.Enabled || !me.bChangeWeaponEnable || !me.CanChangeWeapon()) return false;
        var spare = me.InventoryManager!.FindNextWeapon(me.currentWeapon);
        return spare != null && spare != me.currentWeapon && spare.iRemainAmmun > 0;
    }
}
