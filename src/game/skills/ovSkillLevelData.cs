namespace Game;

// What each level adds to the skill of the same key.
[Stored]
public sealed class ovSkillLevelData : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public string[] upgradeItems = [];
    public SkillData[] skillData = [];                      // from level 1; the last also serves all above it

    public SkillAbility[] GetLevelAbilities(int Level) =>
        Level < 1 || skillData.Length == 0 ? [] : skillData[Math.Min(Level, skillData.Length) - 1].SkillAbilities;
}

[Stored]
public sealed class SkillData
{
    public const int AbilityCount = 3;

    public SkillAbility[] SkillAbilities = [new(), new(), new()];
}

[Stored]
public sealed class SkillAbility
{
    public enum ESkillAbilityType { None, SkillCoolTime, Damage }

    public const int SkillAbilityTypeCount = 3;

    public ESkillAbilityType eType;
    public float value;
}

[FactoryMenu("skill level data", 55000)]
public sealed class ovSkillLevelDataFactory() : ovFactory<ovSkillLevelData>("Skill Level data factory")
{
    [Stored] public ovItemInfoFactory? iteminfoLink;
}
