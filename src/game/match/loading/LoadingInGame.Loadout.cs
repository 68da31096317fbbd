/*
 * Gives a spawned character his skills and puts his weapons into the battle. _SpawnPlayerActor
 * calls one of the two teaching methods first and Arm afterwards, since teaching a player also
 * corrects the weapon levels that Arm spawns with. For the local player the same steps fill the
 * HUD's skill and weapon slots, so the HUD must exist by then. Weapon records are looked up by
 * item code, and one that isn't found is passed over without stopping the rest.
 */
namespace Game;

// The skills and weapons that a participant brings into the match.
public sealed partial class LoadingInGame
{
    const string UnknownWeapon = "Invalid weapon item code [can't find factory] ";

    /// <summary>
    /// A mercenary has only the skills of his character record: no skill items, gun skills or HUD
    /// slots.
    /// </summary>
    static void TeachMercenary(GameCharacter character, ovCharacterInfo record, int level)
    {
        character.AddSkills(record.SkillIndices, level);
        character.InitSkill();
    }

    void TeachPlayer(Player player, GameCharacter character, ovCharacterInfo record, int level)
    {
        var items = player.EquipData.GetItemSkillData(0);
        // Only the local player's items are shown and spent here; the other participants' are
        // merely added to their characters.
        if (player == Registry.MyPlayer) TakeAlong(items);
        SetWeaponLevels(player.EquippedWeapon);
        character.AddSkills([items.skill_index_01, items.skill_index_02], level,
            [(int)items.skill_count_01, (int)items.skill_count_02], [items.skill_isn_01, items.skill_isn_02]);
        // The sources are added in turn: items with their counts and serials, the character's own
        // skills, then those of his guns. InitSkill follows when the list is complete, and only
        // the character's own skills are handed to StartInTurn.
        character.AddSkills(record.SkillIndices, level);
        character.AddGunSkills(player.EquippedWeapon);
        character.InitSkill();
        character.skillManager.StartInTurn(record.SkillIndices);
        character.Nickname = player.ShownName;
    }

    // Each skill item costs one use a match.
    void TakeAlong(EquipItemSkill items)
    {
        hud.SkillSlotInit();
        hud.SetSkillSlot(items);
        // A developer scene still shows the skills but spends nothing. Below, a count of 0 means
        // there is no item to use up.
        if (DeveloperScene.IsInUse) return;
        if (items.skill_count_01 != 0) Data.UseItem(items.skill_isn_01, 1);
        if (items.skill_count_02 != 0) Data.UseItem(items.skill_isn_02, 1);
    }

    /// <summary>
    /// Experience decides: the stored level is overwritten by the one worked out from it. A weapon
    /// with an unknown code keeps the level it had.
    /// </summary>
    static void SetWeaponLevels(WeaponInven[] weapons)
    {
        foreach (ref var weapon in weapons.AsSpan())
        {
            var record = Util.ItemCodeToFactoryItem<ovWeaponInfo>(weapon.itemcode);
            if (record != null) weapon.level = QZManager.GetLevelFromExp(record.eExpType, weapon.exp);
        }
    }

    // The first weapon that can be made goes into his hands.
    void Arm(Player player, BattleSeat seat, GameCharacter character, bool mine)
    {
        var state = EEquipState.Use;
        for (int slot = 0; slot < player.EquippedWeapon.Length; slot++)
        {
            var entry = player.EquippedWeapon[slot];
            var record = Util.ItemCodeToFactoryItem<ovWeaponInfo>(entry.itemcode);
            if (record == null)
            {
                Log.Error(UnknownWeapon + entry.itemcode);
                continue;
            }
            if (mine) ShowInSlot(slot, record);
            var actor = scene._SpawnActor(seat.EquipActorID(slot), seat.PlayerActorID, player.NetID, player.TeamID, entry.level, 0,
                record, character.Object.Position, character.Object.Rotation);
            if (actor is not Weapon weapon) continue;
            weapon.SetupWeaponParts(PartsOf(record, entry.part));
            (weapon.eWeaponSlot, weapon.bMyWeapon) = (EWeaponSlot.Primary, mine);
            character.Object.GetOrAdd<InventoryManager>().AddToInventory(weapon);
            weapon.Equip(state);
            // Reached only after a weapon was really equipped. If slot 0 has an unknown code and
            // slot 1 is good, slot 1 still gets Use, and later ones get Equip.
            state = EEquipState.Equip;
        }
    }

    void ShowInSlot(int slot, ovWeaponInfo record)
    {
        hud.SetWeaponSlot((EWeaponSlot)slot, record.WeaponName, slot, record.iFactoryIndex);
        if (slot == 0) hud.iCurrentWeaponIndex = record.iFactoryIndex;
    }

    static WeaponPart[] PartsOf(ovWeaponInfo record, PartForm part)
    {
        // Levels and part records are matched by position, and the shorter list decides: a record
        // with three parts takes the a, b and c levels, one with seven gets five parts.
        int[] levels = [part.a_level, part.b_level, part.c_level, part.d_level, part.e_level];
        var parts = new WeaponPart[Math.Min(levels.Length, record.partsInfo.Length)];
        for (int i = 0; i < parts.Length; i++) parts[i] = new(record.partsInfo[i], levels[i]);
        return parts;
    }
}
