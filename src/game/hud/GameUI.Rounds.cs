namespace Game;

// An empty weapon in a fight, or an almost empty one after it: which key helps, for as long as it does.
public sealed partial class GameUI
{
    const float FewRounds = .2f, WorthReloading = .34f;     // of the magazine; the latter while nobody can be shot
    const float TimeToChange = .7f;         // seconds, with the player's own

    float reloadsSince;

    static bool HasFewRounds(Weapon gun) => gun.iRemainAmmun <= gun.iAmmunRound * FewRounds;

    // The last rounds are counted in red, and the other weapon has a red 0 while it is empty, also while there are better things to do than to reload.
    void WarnOfFewRounds(CharacterHuman? me)
    {
        bool isWarned = me != null && me.currentWeapon is var gun && gun != null && gun.CanReload() && HasFewRounds(gun);
        foreach (var digit in uiWeaponSlot[0].SlotInfo.uiBulletRemain) digit.Color = isWarned ? Theme.Ember : Color.White;
        uiWeaponSlot[1].SlotInfo.objEmpty!.Active = me != null && SpareOf(me) is var spare && spare != null && spare.iRemainAmmun <= 0;
    }

    static Weapon? SpareOf(CharacterHuman me) => me.InventoryManager == null ? null : me.InventoryManager.FindNextWeapon(me.currentWeapon);

    // Before the other weapon would be at hand.
    bool IsSoonLoaded(CharacterHuman me) => Clock.Now > reloadsSince + me.currentWeapon!.reloadSpeed - TimeToChange;

    // CanChangeWeapon would ask for one weapon farther at every look, and spoil the press of the key.
    bool HasLoadedSpare(CharacterHuman me)
    {
        if (!uiChangeWeapon.Enabled || !me.bChangeWeaponEnable || me.KeepsItsWeapon) return false;
        var spare = SpareOf(me);
        return spare != null && spare != me.currentWeapon && spare.iRemainAmmun > 0;
    }
}
