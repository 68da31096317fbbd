/*
 * Supplies LevelUpTab with a soldier's experience, stats, materials and quest reports. Soldier is
 * looked up anew at each read, so Now gives the new level once the player's data holds it. The
 * upgrade button makes its checks here before the base class sends anything.
 */
namespace Game;

// Raises the soldier whom the player shows.
public sealed class CharacterLevelUpTab : LevelUpTab
{
    const EExpType Table = EExpType.Character1;

    static LobbyPlayer? Soldier => Registry.GetLobbyPlayerWithSkin(Lobby.GetWeaponSlotMaster());
    static int Exp => Soldier?.PlayerEXP ?? 0;

    protected override (string, string) Material => ("E", "W");

    protected override Subject ReadSubject()
    {
        // With 0 experience missing, MaterialPile.Put takes nothing, as it needs iCuExp below
        // iLeftExp.
        if (Soldier is not { CharacterInvenData: { } owned } soldier) return new(0, "", false, false, 0);
        bool atTop = QZManager.GetLevelFromExp(Table, owned.exp) >= QZManager.GetMaxLevelFromExp(Table);
        return new(owned.isn, owned.itemcode, atTop, soldier.IsExpiry, QZManager.GetLeftExpFromExpTable(Table, owned.exp));
    }

    protected override Standing Now() => With(0);

    protected override Standing With(int addedExp)
    {
        int level = QZManager.GetLevelFromExp(Table, Exp + addedExp);
        return new(level, QZManager.GetExpPercentFromExp(Table, Exp + addedExp), level.ToString(), StatsOn(level));
    }

    protected override string[] StatsOn(int level)
    {
        var status = CharacterView.RecordOf(Soldier) is var info && info != null ? info.GetStatus(level) : new Status();
        // The damage reduction is cut, not rounded, to whole per cent: a ratio of .129 is shown as
        // 12.
        return [status.MaxHealth.Written(), $"{status.Speed}", $"{status.Armor}", $"{status.CriResist}",
            $"{(int)(status.DamageReduceRatio * 100)}"];
    }

    protected override Quest_Data[] Progress(int newLevel) =>
    [
        new Quest_UpgradeData(ENewCondition.CharacterUpgrade, 1, eMissionLayer.ALL),
        new Quest_CheckValueData(ENewCondition.CharacterMaxLevel, 1, newLevel, eMissionLayer.ALL),
    ];

    public override void RegistLevelUpItem(int slotindex)
    {
        // Only a filled slot earns the refusal; a press on an empty one goes to the base, which
        // then puts nothing in.
        if (subject.bMaxLevel && pile.Holds(slotindex)) Refuse(TopLevelText);
        else base.RegistLevelUpItem(slotindex);
    }

    [Handler]
    public void UpgradeCharacterBtnClick()
    {
        if (bUpgrading || !CanUpgrade()) return;
        if (subject.bLimitTimeItem) Refuse(LentText);
        else Upgrade();
    }
}
