/*
 * Lists the values of the equipped weapon or of the character, as the tab toggle says whenever the
 * window is activated. Both setters find the owner through Lobby.GetWeaponSlotMaster and hand
 * pairs of caption number and value to Show, which writes them into the label rows by position.
 * When there is no weapon or character to show, they return early and the former lines stay.
 */
namespace Game;

// Names the values of the player's weapon or of his character, one a line.
public sealed class PopInvenInfo : PopUpPage
{
    [Stored] public Label[] uiOptionName = [], uiOptionParam = [];
    [Stored] public Label uiSubject;            // whose values these are
    [Stored] public Toggle uiWeaponTab;

    protected override void Created() => bPopUpOpen = true;

    protected override void Activated()
    {
        if (uiWeaponTab.Value) SetWeaponInfo();
        else SetCharacterInfo();
    }

    // A press beside the window leaves it open.
    [Handler] public void CloseAreaBtnClick() { }

    [Handler]
    public void SetWeaponInfo()
    {
        var slot = Lobby.EWeaponSlot == EUIWeaponSlot.None ? EUIWeaponSlot.SlotA : Lobby.EWeaponSlot;
        // Without a player the serial is 0; a spec that has no weaponInfo ends the method below.
        var weapon = QZManager.GetWeaponSpec(Registry.GetLobbyPlayer(Lobby.GetWeaponSlotMaster())?.GetEquippedWeaponISN(slot) ?? 0, 0);
        if (weapon.weaponInfo == null) return;
        uiSubject.Text = weapon.weaponName;
        // A level without values of its own falls back to the weapon's base values, here and for
        // the damage.
        var status = weapon.weaponInfo.GetSatus(weapon.Level) ?? weapon.weaponInfo.Status;
        var damage = weapon.weaponInfo.GetDamageinfo(weapon.Level) ?? weapon.weaponInfo.DamageInfo;
        Show((268, damage.fAbsoluteDamage), (271, status.Critical), (274, CharacterView.Percent(status.CriticalDagmageRatio)),
            (269, status.Piercing),
            (275, status.AmmoInMagazine), (272, CharacterView.Percent(status.FinalDamageRatio)), (23008, status.ReloadSpeed),
            (23022, QZManager.GetUserTotalPoint(Lobby.GetWeaponSlotMaster(), EPointType.Weapon, slot)));
    }

    [Handler]
    public void SetCharacterInfo()
    {
        var master = Registry.GetLobbyPlayer(Lobby.GetWeaponSlotMaster());
        var info = CharacterView.RecordOf(master);
        if (master == null || info == null) return;
        var status = info.GetStatus(CharacterView.LevelOf(master));
        uiSubject.Text = info.strCharacterName;
        Show((278, status.MaxHealth), (279, status.Armor), (280, status.CriResist), (281, CharacterView.Percent(status.DamageReduceRatio)),
            (282, CharacterView.Percent(status.ReloadSpeedReduce)), (283, status.ItemDamagePower), (284, status.Speed),
            (23010, QZManager.GetUserTotalPoint(Lobby.GetWeaponSlotMaster(), EPointType.Character, EUIWeaponSlot.None)));
    }

    /// <summary>
    /// Pair i goes to row i, so both label arrays need a row for each pair. Both callers pass
    /// eight, and so each overwrites all that the other wrote; a shorter list would leave old lines
    /// at the end.
    /// </summary>
    void Show(params ReadOnlySpan<(int Caption, object Value)> lines)
    {
        // Groups thousands and keeps at most two decimals, so 1234.5 becomes 1,234.5 where the
        // culture uses comma and point.
        for (int i = 0; i < lines.Length; i++)
            (uiOptionName[i].Text, uiOptionParam[i].Text) = (Text(lines[i].Caption), string.Format(Numbers.Spoken, "{0:#,##0.##}", lines[i].Value));
    }
}
