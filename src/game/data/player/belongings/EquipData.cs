/*
 * Keeps the weapons and cartridges in a character's two slots, together with the skill sets used
 * in the different modes of play. SetData replaces all but the skill sets, which come in
 * separately through SetItemSkillData. Each set is made when first asked for, and the dictionary
 * of sets can be shared between clones or exchanged through HandSkillsTo, so a change to a set may
 * show in another EquipData.
 */
namespace Game;

// What one character carries.
public sealed class EquipData : IReplyRow
{
    public long usn;
    public int slot_no;                         // 0 the player's own, 1 and 2 the mercenaries; any other is the character's ISN
    public string a_itemcode = "";
    public long a_isn;
    public string b_itemcode = "";
    public long b_isn;
    public int damage_p, defense_p;
    public string a_cartridge = "", b_cartridge = "";
    public long a_cartridge_isn, b_cartridge_isn;
    public long c_isn;
    public char helper_f = 'N';                 // 'Y' for a mercenary
    /// <summary>
    /// Keyed by save skill index; a missing key means that nobody has asked for that set yet.
    /// </summary>
    Dictionary<int, EquipItemSkill> _equipItemSkill = [];

    // Leaves the skill sets alone.
    public bool SetData(WebProcessor.JSResult result, int index)
    {
        usn = result.GetValue<long>("usn", index);
        slot_no = result.GetValue<int>("slot_no", index);
        a_itemcode = result.GetValue("a_itemcode", index);
        a_isn = result.GetValue<long>("a_isn", index);
        b_itemcode = result.GetValue("b_itemcode", index);
        b_isn = result.GetValue<long>("b_isn", index);
        damage_p = result.GetValue<int>("damage_p", index);
        defense_p = result.GetValue<int>("defense_p", index);
        a_cartridge = result.GetValue("a_cartridge", index);
        b_cartridge = result.GetValue("b_cartridge", index);
        a_cartridge_isn = result.GetValue<long>("a_cartridge_isn", index);
        b_cartridge_isn = result.GetValue<long>("b_cartridge_isn", index);
        c_isn = result.GetValue<long>("c_isn", index);
        helper_f = result.GetValue<char>("helper_f", index);
        return true;
    }

    /// <summary>
    /// Takes the index literally: 0 is not turned into the current mode as GetItemSkillData does,
    /// so pass the real index.
    /// </summary>
    public void SetItemSkillData(WebProcessor.JSResult result, int saveSkillIndex, int n) => SkillSet(saveSkillIndex).SetData(result, n);

    // 0 stands for the current mode of play.
    public EquipItemSkill GetItemSkillData(int saveSkillIndex) => SkillSet(saveSkillIndex == 0 ? Util.GetSaveSkillIndex() : saveSkillIndex);

    /// <summary>
    /// Never gives null: an unknown index gets an empty set, which is stored, so that what the
    /// caller writes into it is found again. Even a mere look through GetItemSkillData can
    /// therefore add an entry.
    /// </summary>
    EquipItemSkill SkillSet(int saveSkillIndex)
    {
        if (!_equipItemSkill.TryGetValue(saveSkillIndex, out var skills)) _equipItemSkill[saveSkillIndex] = skills = new();
        return skills;
    }

    /// <summary>
    /// Looks through the three skills of every stored set, so a skill equipped in another mode of
    /// play counts too.
    /// </summary>
    public bool IsSkillEquip(long isn)
    {
        foreach (var skills in _equipItemSkill.Values)
            if (skills.skill_isn_01 == isn || skills.skill_isn_02 == isn || skills.skill_isn_03 == isn) return true;
        return false;
    }

    /// <summary>
    /// Number and code change together so that they cannot name different weapons; any slot but A
    /// or B is ignored.
    /// </summary>
    public void SetWeapon(EUIWeaponSlot slot, long isn, string code)
    {
        if (slot == EUIWeaponSlot.SlotA) (a_isn, a_itemcode) = (isn, code);
        else if (slot == EUIWeaponSlot.SlotB) (b_isn, b_itemcode) = (isn, code);
    }

    /// <summary>
    /// Works like SetWeapon, on the slot's cartridge; the weapon itself is left alone.
    /// </summary>
    public void SetCartridge(EUIWeaponSlot slot, long isn, string code)
    {
        if (slot == EUIWeaponSlot.SlotA) (a_cartridge_isn, a_cartridge) = (isn, code);
        else if (slot == EUIWeaponSlot.SlotB) (b_cartridge_isn, b_cartridge) = (isn, code);
    }

    // The skill sets are the account's: they go to whoever takes the player's own slot.
    public void HandSkillsTo(EquipData next) => (next._equipItemSkill, _equipItemSkill) = (_equipItemSkill, next._equipItemSkill);

    // The copy shares the skill sets.
    public EquipData Clone() => (EquipData)MemberwiseClone();
}
