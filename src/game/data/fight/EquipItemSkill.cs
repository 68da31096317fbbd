/*
 * Keeps three slots, each with an item code, the player's item number, a factory index derived
 * from the code, and a count of uses. SetData fills the slots from a reply and SetSkill changes a
 * single one; neither sets the counts. CalcSkillItemCount works those out from the item numbers,
 * so it must run after them, and again after a change. The getters take a slot number from 0,
 * while the field names count from 01.
 */
namespace Game;

// The three skill items that a player takes into one mode of play.
public sealed class EquipItemSkill : IReplyRow
{
    public string skill_01 = "";
    public long skill_isn_01;
    public int skill_index_01;
    public uint skill_count_01;
    public string skill_02 = "";
    public long skill_isn_02;
    public int skill_index_02;
    public uint skill_count_02;
    public string skill_03 = "";
    public long skill_isn_03;
    public int skill_index_03;
    public uint skill_count_03;

    public bool SetData(WebProcessor.JSResult result, int n)
    {
        Read(result, "skill_01", ref skill_01, ref skill_index_01);
        skill_isn_01 = result.GetValue<long>("skill_isn_01", n);
        Read(result, "skill_02", ref skill_02, ref skill_index_02);
        skill_isn_02 = result.GetValue<long>("skill_isn_02", n);
        Read(result, "skill_03", ref skill_03, ref skill_index_03);
        skill_isn_03 = result.GetValue<long>("skill_isn_03", n);
        return true;

        void Read(WebProcessor.JSResult result, string key, ref string code, ref int factoryIndex)
        {
            code = result.GetValue(key, n);
            // An empty code is not looked up, so the index keeps its former value; the code is
            // what shows an empty slot.
            if (code.Length > 0) factoryIndex = Util.GetFactoryIndexFromItemCode(code);
        }
    }

    /// <summary>
    /// Slot 0 is skill_01 and slot 2 is skill_03; another number changes nothing. The count stays
    /// that of the former item until CalcSkillItemCount runs.
    /// </summary>
    public void SetSkill(int index, string code, long isn)
    {
        switch (index)
        {
            case 0: Set(ref skill_01, ref skill_isn_01, ref skill_index_01); break;
            case 1: Set(ref skill_02, ref skill_isn_02, ref skill_index_02); break;
            case 2: Set(ref skill_03, ref skill_isn_03, ref skill_index_03); break;
        }

        void Set(ref string ownCode, ref long ownIsn, ref int factoryIndex)
        {
            (ownCode, ownIsn) = (code, isn);
            if (code.Length > 0) factoryIndex = Util.GetFactoryIndexFromItemCode(code);
        }
    }

    // How often each may be used in a match: as often as the mode allows and the player has it.
    public void CalcSkillItemCount(User user, ovModeInfo? modeInfo, bool forDev)
    {
        skill_count_01 = Count(skill_isn_01, skill_count_01);
        skill_count_02 = Count(skill_isn_02, skill_count_02);
        skill_count_03 = Count(skill_isn_03, skill_count_03);

        uint Count(long isn, uint current)
        {
            // Without a mode there is no limit to apply, so the count is 0, even with forDev.
            if (modeInfo == null) return 0;
            var item = user.GetItemFromIsn(isn);
            // An item the player lacks counts 0, or keeps its present count with forDev. Otherwise
            // the smaller figure wins: 5 owned with a limit of 3 gives 3. Raising a negative
            // figure to 0 comes before the cast, which could turn it into a huge count.
            return item == null ? forDev ? current : 0
                : (uint)Math.Max(0, Math.Min(item.use_cnt, modeInfo.GetLimitItemCount(item.itemCode)));
        }
    }

    /// <summary>
    /// A slot number outside 0 to 2 gives 0 here and an empty or zero value in the getters below,
    /// never an exception.
    /// </summary>
    public int GetSkillCount(int index) =>
        index switch { 0 => (int)skill_count_01, 1 => (int)skill_count_02, 2 => (int)skill_count_03, _ => 0 };
    public string GetSkillCode(int index) => index switch { 0 => skill_01, 1 => skill_02, 2 => skill_03, _ => "" };
    public long GetSkillIsn(int index) => index switch { 0 => skill_isn_01, 1 => skill_isn_02, 2 => skill_isn_03, _ => 0 };
    public int GetSkillIndex(int index) => index switch { 0 => skill_index_01, 1 => skill_index_02, 2 => skill_index_03, _ => 0 };
}
