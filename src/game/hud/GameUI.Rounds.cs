namespace Game;

// An empty weapon in a fight, or an almost empty one after it: which key helps, for as long as it does.
public sealed partial class GameUI
{
    const float FewRounds = .2f;            // of the magazine

    float reloadsSince;

    // In a fight the other weapon is at hand sooner.
    int? KeyToLoadedWeapon(CharacterHuman me)
    {
        var gun = me.currentWeapon;
        if (gun == null || me.eActionState is not (EActionState.Idle or EActionState.Reload or EActionState.Fire)) return null;
        bool isEmpty = gun.iRemainAmmun <= 0;
        if (me.eActionState != EActionState.Reload) reloadsSince = Clock.Now;
        bool isSoonFull = Clock.Now > reloadsSince + gun.reloadSpeed / 2;
        if (isEmpty && facesOne && me.eActionState != EActionState.Fire && !isSoonFull && HasLoadedSpare(me)) return ControlType.ChangeWeapon;
        bool isShort = isEmpty || InPlainView == null && uponMe == null && gun.iRemainAmmun <= gun.iAmmunRound * FewRounds;
        return isShort && me.eActionState != EActionState.Reload && gun.CanReload() ? ControlType.Reload : null;
    }

    // CanChangeWeapon would ask for one weapon farther at every look, and spoil the press of the key.
    bool HasLoadedSpare(CharacterHuman me)
    {
        if (!uiChangeWeapon.Enabled || !me.bChangeWeaponEnable || me.KeepsItsWeapon) return false;
        var spare = me.InventoryManager!.FindNextWeapon(me.currentWeapon);
        return spare != null && spare != me.currentWeapon && spare.iRemainAmmun > 0;
    }
}
