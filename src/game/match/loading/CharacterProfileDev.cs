/*
 * Plain data with defaults for one character, its armour nested as an ArmorFormDev.
 */
namespace Game;

// A character of a developers' level.
[Stored]
public sealed class CharacterProfileDev
{
    public ActorInventoryInfo[] _DevUserInventory = [];
    public int MaxSkillNumber;
    public string CharacterItemCode = "";
    public int Exp, Level, teamID;
    /// <summary>
    /// Five entries each, as in SkillCode; SkillIndices begins as zeros.
    /// </summary>
    public int[] SkillIndices = new int[5], SkillCount = [3, 3, 3, 3, 3], SkillISN = [1, 2, 3, 4, 5];
    public string[] SkillCode = ["skill_01", "skill_02", "skill_03", "skill_04", "skill_05"];
    public ArmorFormDev armorFrom = new();
}
