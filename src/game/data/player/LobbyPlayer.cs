/*
 * Pairs a character's inventory row with the loadout that names his weapons, cartridges and skills
 * by ISN. SetCharacterInvenData puts a new row object in place, whereas SetEquipData writes into
 * the one EquipData that lasts as long as the lobby player. The methods that return weapons,
 * cartridges or armor take the User whose inventory resolves the ISNs, so that inventory has to be
 * loaded first. While there is no character row, the experience reads 0, the expiry false, and the
 * item code and remaining time are empty.
 */
namespace Game;

// A character as the player has fitted him out, in the lobby and on his way into a match.
public sealed class LobbyPlayer(string nickName, uint netID)
{
    public uint NetID { get; set; } = netID;
    public string NickName { get; set; } = nickName;
    /// <summary>
    /// Has no setter because a Player in a match may refer to the same object; replacing it would
    /// cut that link.
    /// </summary>
    public EquipData EquipData { get; } = new();
    public CharacterInven? CharacterInvenData { get; private set; }

    public int PlayerEXP => CharacterInvenData?.exp ?? 0;
    public bool IsMercenary => EquipData.helper_f == 'Y';
    public bool IsExpiry => CharacterInvenData != null && Util.IsExpiryItem(CharacterInvenData.itemcode);
    public string remainTime =>
        CharacterInvenData == null ? "" : Util.NowRemainDate(GameRegistry.ServerNow, CharacterInvenData.enddate, 2, 2);

    /// <summary>
    /// Forgets the character row only; the loadout stays.
    /// </summary>
    public void Clear() => CharacterInvenData = null;

    // False when the row cannot be read; the character then stays as he was.
    public bool SetCharacterInvenData(WebProcessor.JSResult result, int index)
    {
        // Read into a fresh object, so that a failed read cannot leave the current row half
        // overwritten.
        var character = new CharacterInven();
        if (!character.SetData(result, index)) return false;
        CharacterInvenData = character;
        return true;
    }

    public void SetCharacterInvenDataForDev() => CharacterInvenData = new();

    /// <summary>
    /// Adds to what is there: 100 and an addexp of 50 give 150. Without a character row nothing
    /// happens.
    /// </summary>
    public void SetExp(int addexp)
    {
        if (CharacterInvenData != null) CharacterInvenData.exp += addexp;
    }

    public string GetCharacterItemCode() => CharacterInvenData?.itemcode ?? "";

    public void SetEquipData(User user, WebProcessor.JSResult result, int index)
    {
        EquipData.SetData(result, index);
        _RecoveryEquip(user);
        // Picks the first character who is no mercenary, and only while none is selected; later
        // rows leave the choice alone.
        if (result.GetValue("helper_f", index) == "N" && user.lSelectedCharacterISN == 0) user.lSelectedCharacterISN = EquipData.c_isn;
    }

    /// <summary>
    /// A row may name a weapon by ISN alone; its code is then looked up among the user's weapons,
    /// so these must be loaded before the loadouts.
    /// </summary>
    void _RecoveryEquip(User user)
    {
        if (EquipData.a_itemcode == "") EquipData.a_itemcode = user.GetWeaponItemCodeFromIsn(EquipData.a_isn);
        if (EquipData.b_itemcode == "") EquipData.b_itemcode = user.GetWeaponItemCodeFromIsn(EquipData.b_isn);
    }

    public void InitUserItemSkill(User user, ovModeInfo? modeInfo, bool forDev) =>
        EquipData.GetItemSkillData(0).CalcSkillItemCount(user, modeInfo, forDev);

    /// <summary>
    /// An ISN of 0 means that the place is empty, while long.MaxValue means that the slot asked for
    /// is neither A nor B.
    /// </summary>
    public long GetEquippedWeaponISN(EUIWeaponSlot slot) => Pick(slot, EquipData.a_isn, EquipData.b_isn, long.MaxValue);
    public string GetEquippedWeaponItemCode(EUIWeaponSlot slot) => Pick(slot, EquipData.a_itemcode, EquipData.b_itemcode, "");
    public long GetEquippedCartridgeISN(EUIWeaponSlot slot) =>
        Pick(slot, EquipData.a_cartridge_isn, EquipData.b_cartridge_isn, long.MaxValue);

    static T Pick<T>(EUIWeaponSlot slot, T a, T b, T none) => slot switch { EUIWeaponSlot.SlotA => a, EUIWeaponSlot.SlotB => b, _ => none };

    // Whether he carries the thing, or is it.
    public bool IsEquip(long isn) => isn == EquipData.a_isn || isn == EquipData.b_isn || isn == EquipData.c_isn
        || isn == EquipData.a_cartridge_isn || isn == EquipData.b_cartridge_isn || EquipData.IsSkillEquip(isn);

    /// <summary>
    /// Empty places are skipped, so the array has up to two entries and its index does not tell the
    /// slot: with only B filled, B's weapon is at index 0.
    /// </summary>
    public WeaponInven[] GetEquippedWeapon(User master)
    {
        var weapons = new List<WeaponInven>(2);
        if (EquipData.a_isn != 0) weapons.Add(master.GetWeaponFromIsn(EquipData.a_isn));
        if (EquipData.b_isn != 0) weapons.Add(master.GetWeaponFromIsn(EquipData.b_isn));
        return [.. weapons];
    }

    /// <summary>
    /// The whole inventory, equipped or not, in a new array: adding to or removing from the user's
    /// list later does not change it.
    /// </summary>
    public WeaponInven[] weaponInvensInfo(User master) => [.. master.WeaponInvenData];

    /// <summary>
    /// Unlike GetEquippedWeapon this keeps both places, A at 0 and B at 1; an ISN that the
    /// inventory lacks is filled with a new CartridgeInven.
    /// </summary>
    public CartridgeInven[] GetEquippedCartridge(User master) =>
        [master.GetCartridgeFromIsn(EquipData.a_cartridge_isn), master.GetCartridgeFromIsn(EquipData.b_cartridge_isn)];

    // Leaves out what the account does not own.
    public ActorArmor[] GetEquippedArmor(User user, ArmorForm armorinfo)
    {
        var armor = new List<ActorArmor>(5);
        Add(armorinfo.helmet_isn, armorinfo.helmet_level);
        Add(armorinfo.body_isn, armorinfo.body_level);
        Add(armorinfo.pants_isn, armorinfo.pants_level);
        Add(armorinfo.glove_isn, armorinfo.glove_level);
        Add(armorinfo.boots_isn, armorinfo.boots_level);
        return [.. armor];

        void Add(long isn, int level)
        {
            if (user.GetItemFromIsn(isn) is not { } item) return;
            var info = Util.ItemCodeToFactoryItem<ovArmorInfo>(item.itemCode);
            // An owned item is still left out when its code leads to no ovArmorInfo, so the result
            // can be shorter than five and its index does not name the body part.
            if (info != null) armor.Add(new(info, level));
        }
    }

    // The ISN of the character that everybody begins with.
    public long DefultCharacterInvensInfo()
    {
        // Stays 0 when there is no registry or nobody has that item code; if several have it, the
        // last one visited counts.
        long isn = 0;
        if (GameRegistry.Current is not { } registry) return isn;
        foreach (var player in registry.GetAllLobbyPlayers().Values)
            if (player.CharacterInvenData is { itemcode: "CZ00001" } character) isn = character.isn;
        return isn;
    }
}
