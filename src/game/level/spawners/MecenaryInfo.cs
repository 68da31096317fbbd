namespace Game;

// How a mercenary whom the computer plays is set up.
[Stored]
public sealed class MecenaryInfo
{
    public int level;
    public BattleUser battleUserInfo = new();
    public int[] SkillIndices = [-1, -1, -1, -1, -1], SkillCount = new int[5];
    public ArmorFormDev? armorFrom;
    public bool resFlag;
    public int respawnCount;
}
