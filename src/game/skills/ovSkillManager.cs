/*
 * Keeps the two lists of skills that a character owns: it adds, levels, refills, finds, enables
 * and destroys them. AddSkill clones a table record into one of the lists, and InitSkillManager
 * then hands the clones their owner; Update and the start methods work on the same lists. Lookups
 * answer null when nothing fits, and the methods here take that as nothing to do.
 */
namespace Game;

// A character's own copies of his skills. One of them runs at a time; buffs run beside it, as further copies.
public sealed partial class ovSkillManager
{
    // In place of a skill's number: the skill of the weapon in hand.
    public const int GunSkillIndex = 999;

    /// <summary>
    /// A place in this list serves as the skill's number and pairs it with its entry in
    /// skillParamList, so taking out or moving a single skill would mix them up.
    /// </summary>
    public readonly List<ovSkillInfo> skills = [];
    public readonly List<ovSkillInfo> gunSkills = [];       // in the order of the weapons
    public GameCharacter ownerCharacter;
    public ovSkillInfo? moveSkill;

    public int skillCount => skills.Count;
    public int gunSkillCount => gunSkills.Count;

    // A count below 0 keeps that of the record.
    public void AddSkill(ovSkillInfo? srcSkillInfo, bool bIsGunSkill, int skillLevel, int cnt, long isn)
    {
        // An unknown factory index arrives here as null and adds nothing.
        if (srcSkillInfo == null) return;
        var skill = (ovSkillInfo)srcSkillInfo.CreateClone();
        (skill.IsGunSkill, skill.SkillISN) = (bIsGunSkill, isn);
        (bIsGunSkill ? gunSkills : skills).Add(skill);
        if (moveSkill == null && srcSkillInfo is ovSkillMoveTo) moveSkill = srcSkillInfo;
        skill.ApplySkillAbilities(LevelAbilities(skill.iFactoryIndex, skillLevel));
        // A count of 3 makes both the maximum and the remaining uses 3, and a count of 0 leaves
        // none. With -1, a record maximum of 5 gives 5 uses, while a maximum below 0 leaves
        // remainUseCount as it is.
        if (cnt >= 0) skill.SetUsingCount(cnt);
        else if (skill.SkillMaxUsingCount >= 0) skill.remainUseCount = skill.SkillMaxUsingCount;
    }

    public void AddSkill(int skillFactoryIndex, bool bIsGunSkill, int skillLevel) =>
        AddSkill(GameFactory.Find<ovSkillInfo>(skillFactoryIndex), bIsGunSkill, skillLevel, -1, -1);

    static SkillAbility[]? LevelAbilities(int skillFactoryIndex, int level)
    {
        // Null means a level below 1 or no level data. AddSkill then adds nothing, and
        // SetSkillLevel keeps the values that the skill has.
        var data = level > 0 ? GameFactory.Find<ovSkillLevelData>(skillFactoryIndex) : null;
        return data != null ? data.GetLevelAbilities(level) : null;
    }

    // Once, when the skills have been added.
    public void InitSkillManager(GameCharacter owner)
    {
        // AddSkill does not call InitSkill, so whoever adds a skill after this has to do it.
        ownerCharacter = owner;
        foreach (var skill in skills)
        {
            skill.InitSkill(owner);
            // One move skill is enough to make the computer's first choice a move; Weigh clears
            // the flag when it uses it.
            moveSkillFirst |= skill is ovSkillMoveTo;
        }
        foreach (var skill in gunSkills) skill.InitSkill(owner);
    }

    public void SetSkillLevel(int skillFactoryIndex, int SkillLevel)
    {
        var skill = GetSkillByFactoryIndex(skillFactoryIndex);
        if (skill == null || LevelAbilities(skillFactoryIndex, SkillLevel) is not { } abilities) return;
        // ApplySkillAbilities adds to what is there. Going from a level with 10 damage to one with
        // 15 would give 25 without this.
        skill.ClearSkillAbilityValue();
        skill.ApplySkillAbilities(abilities);
    }

    // A new life brings one use of each skill that has none left.
    public void RefillSkillCount()
    {
        foreach (var skill in skills)
        {
            if (skill.SkillISN == 0 || skill.iFactoryIndex == 0) continue;
            // Zero uses become 1 and 3 stay 3; the extra uses are shown but not changed.
            skill.SetUsingCount(Math.Max(skill.remainUseCount, 1));
            if (GameUI.instance != null) GameUI.instance.SetSkillCount(skill.SkillISN, skill.remainUseCount, skill.remainUseCountEx);
        }
    }

    public void Destroy()
    {
        // Running buffs are copies outside both lists, so they need their own clean-up.
        foreach (var buff in RunBuffSkills) buff.DestroyItem();
        foreach (var skill in skills) skill.DestroyItem();
        foreach (var skill in gunSkills) skill.DestroyItem();
        RunBuffSkills.Clear();
        skills.Clear();
        gunSkills.Clear();
        waiting.Clear();
        (currentSkill, pendingSkill, bRealExitSkill) = (null, null, false);
    }

    public int GetSkillIndex(string name) => skills.FindIndex(skill => skill.SkillName == name);
    public ovSkillInfo? GetSkill(string name) => At(skills, GetSkillIndex(name));

    /// <summary>
    /// For GunSkillIndex the number of the weapon in hand picks the entry, so gunSkills must keep
    /// the order of the weapons.
    /// </summary>
    public ovSkillInfo? GetSkillByIndex(int index) =>
        index == GunSkillIndex ? At(gunSkills, ownerCharacter.GetCurrWeaponIndex()) : At(skills, index);

    /// <summary>
    /// `skills` is searched first, so it wins if both lists hold the same factory index.
    /// </summary>
    public ovSkillInfo? GetSkillByFactoryIndex(int index)
    {
        foreach (var skill in skills) if (skill.iFactoryIndex == index) return skill;
        foreach (var skill in gunSkills) if (skill.iFactoryIndex == index) return skill;
        return null;
    }

    /// <summary>
    /// The cast turns a negative index into a huge one: -1, as FindIndex gives for an unknown name,
    /// becomes 4294967295 and fails the single comparison.
    /// </summary>
    static ovSkillInfo? At(List<ovSkillInfo> list, int index) => (uint)index < list.Count ? list[index] : null;

    public bool IsSkillUsable(int index) => GetSkillByIndex(index) is var skill && skill != null && skill.isUsable;

    public void SkillEnable(string skillname, bool flag) => Enable(GetSkill(skillname), flag);
    public ovSkillInfo? SkillEnable(int factoryIndex, bool flag) => Enable(GetSkillByFactoryIndex(factoryIndex), flag);

    /// <summary>
    /// Gun skills keep their state.
    /// </summary>
    public void AllSkillEnable(bool flag)
    {
        foreach (var skill in skills) skill.bEnabled = flag;
    }

    /// <summary>
    /// Hands the skill back, so that the caller can see whether there was one.
    /// </summary>
    static ovSkillInfo? Enable(ovSkillInfo? skill, bool flag)
    {
        if (skill != null) skill.bEnabled = flag;
        return skill;
    }

    public void ClearSkillCoolTime(string skillname) => SetCoolTime(skillname, 0);

    public void SetCoolTime(string skillname, float time)
    {
        if (GetSkill(skillname) is var skill && skill != null) skill.SetCoolTime(time);
    }
}
