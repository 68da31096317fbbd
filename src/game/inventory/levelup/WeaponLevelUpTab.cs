/*
 * Supplies LevelUpTab with the data of a weapon. Isn follows the lobby's current slot at each
 * read, and QZManager turns it into a spec: its plain fields give Now, its Next fields give With
 * for the added experience. The upgrade button makes its checks here, then leaves the requests to
 * the base class.
 */
namespace Game;

// Raises the weapon in the slot that the page shows.
public sealed class WeaponLevelUpTab : LevelUpTab
{
    static long Isn => Registry.GetLobbyPlayer(Lobby.GetWeaponSlotMaster())?.GetEquippedWeaponISN(Lobby.EWeaponSlot) ?? 0;

    protected override (string, string) Material => ("T", "K");

    protected override Subject ReadSubject()
    {
        var weapon = QZManager.GetWeaponSpec(Isn, 0);
        // If the top level takes 5000 in all and the weapon has 4200, 800 are left for the pile to
        // fill.
        int left = weapon.itemcode == "" ? 0 : QZManager.GetMaxLevelExp(EExpType.Gun1Grade) - Me.GetWeaponExpFromIsn(weapon.isn);
        return new(weapon.isn, weapon.itemcode, weapon.maxLevel, weapon.isLimitedTime, left);
    }

    protected override Standing Now()
    {
        var weapon = QZManager.GetWeaponSpec(Isn, 0);
        return new(weapon.Level, weapon.weaponLevelGage, weapon.weaponLevel, StatsOf(weapon));
    }

    protected override Standing With(int addedExp)
    {
        var weapon = QZManager.GetWeaponSpec(Isn, addedExp);
        // A next level that is not written as a number counts as the present one, so it makes no
        // gain, though its text is still shown.
        return new(int.TryParse(weapon.weaponNextLevel, out int next)
            ? next : weapon.Level, weapon.weaponNextLevelGage, weapon.weaponNextLevel,
            [weapon.weaponNextDamage, weapon.weaponNextCritical, weapon.weaponNextFireRate, weapon.weaponNextMagazine,
                weapon.weaponNextReloadSpeed]);
    }

    /// <summary>
    /// Goes by the isn kept in subject, so the stats belong to the weapon that InitOption last
    /// read.
    /// </summary>
    protected override string[] StatsOn(int level) => StatsOf(QZManager.GetWeaponSpecForExLevel(subject.Isn, level, false));

    static string[] StatsOf(WeaponSpec weapon) =>
        [weapon.weaponDamage, weapon.weaponCritical, weapon.weaponFireRate, weapon.weaponMagazine, weapon.weaponReloadSpeed];

    protected override Quest_Data[] Progress(int newLevel) =>
    [
        new Quest_UpgradeData(ENewCondition.Weapone_Upgrade, 1, eMissionLayer.ALL),
        new Quest_CheckValueData(ENewCondition.WeaponMaxLevel, 1, newLevel, eMissionLayer.ALL),
    ];

    protected override void LevelGained()
    {
        Lobby.bAfterExcuteSettingLobbyPageAfterIngameActLevelUpPopUp = true;
        Lobby.bAfterExcuteSettingLobbyPageAfterIngameActLevelUpPopUpUseValue = false;
    }

    [Handler]
    public void ReleaseLevelUpItemAll(int slotindex)
    {
        // TakeBack limits this to the pieces put in, so the whole place is emptied.
        pile.TakeBack(slotindex, int.MaxValue);
        Visualizing();
    }

    [Handler]
    public void UpgradeWeaponBtnClick()
    {
        if (bUpgrading) return;
        // A lent weapon is refused first, whatever its level; at the top level the evolution check
        // decides whether a refusal is shown.
        if (subject.bLimitTimeItem) Refuse(LentText);
        else if (subject.bMaxLevel)
        {
            if (Lobby.WeaponEvolutionCheck(Lobby.GetWeaponSlotMaster(), Lobby.EWeaponSlot)) Refuse(TopLevelText);
        }
        else if (CanUpgrade()) Upgrade();
    }
}
