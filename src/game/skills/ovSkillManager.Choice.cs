namespace Game;

// How the computer picks a skill.
public sealed partial class ovSkillManager
{
    const float FirstMoveWeight = 10000;
    const float Patience = .5f;                             // what a skill gains each time that it is considered

    public int skillSuccessValue;                           // per cent of the choices that go ahead; 0 for all
    public bool moveSkillFirst;
    readonly List<SkillParam> skillParamList = [];          // the target that each skill has found
    readonly List<int> skillInvoke = [];                    // the candidates, by their places in `skills`

    // Starts one of the skills that weigh most.
    public bool StartAISkill(AIController ctrl)
    {
        FindHeaviest(ctrl);
        if (skillInvoke.Count == 0) return false;
        int chosen = DrawCandidate();
        if (skillSuccessValue != 0 && Chance.Game.Range(0, 100) >= skillSuccessValue) return false;
        return StartSkill(chosen, false, skillParamList[chosen]);
    }

    void FindHeaviest(AIController ctrl)
    {
        while (skillParamList.Count < skills.Count) skillParamList.Add(new());      // boxes add skills in mid-match
        skillInvoke.Clear();
        float best = 0;
        for (int i = 0; i < skills.Count; i++)
        {
            float weight = Weigh(skills[i], skillParamList[i], ctrl);
            if (weight == 0) continue;
            if (weight > best)
            {
                best = weight;
                skillInvoke.Clear();
            }
            if (weight == best) skillInvoke.Add(i);
            skills[i].PotentialWeight += Patience;
        }
    }

    float Weigh(ovSkillInfo skill, SkillParam param, AIController ctrl)
    {
        param.Clear();
        if (!skill.isUsableCount || !skill.CheckSkillUsable(param, false)) return 0;
        if (!moveSkillFirst || skill is not ovSkillMoveTo) return skill.CaclSkillInvokeWeight(ctrl);
        moveSkillFirst = false;
        return FirstMoveWeight;
    }

    // Answers the check: a forced start goes ahead whatever that says.
    public bool StartAISkill(string skillname, bool bForceStart, SkillParam? extskillparam)
    {
        var skill = GetSkill(skillname);
        if (skill == null) return false;
        bool usable = Check(skill, bForceStart, extskillparam);
        if (usable || bForceStart) StartSkill(skill, bForceStart, checkSkillParam);
        return usable;
    }

    // Any of the skills that a soldier of the computer's could use now.
    public ovSkillInfo? CheckSkillActiveCondition()
    {
        skillInvoke.Clear();
        for (int i = 0; i < skills.Count; i++)
            if (IsCalledFor(skills[i])) skillInvoke.Add(i);
        return skillInvoke.Count == 0 ? null : skills[DrawCandidate()];
    }

    int DrawCandidate() => skillInvoke[Chance.Game.Range(0, skillInvoke.Count)];

    bool IsCalledFor(ovSkillInfo skill)
    {
        if (!skill.isUsable || skill is ovSkillBuff && _IsBuffed(skill.iFactoryIndex)) return false;
        return skill.SkillActiveCondition != EActiveCondition.MasterBelowHP || IsMasterBelow(skill.SkillActiveValue);
    }

    bool _IsBuffed(int skillFactoryIndex) => RunningBuff(skillFactoryIndex) != null;

    static bool IsMasterBelow(int percent)
    {
        var master = GameRegistry.Current?.BattleRoom.GetPlayer(UserSlotType.Master)?.GameCharacter;
        return master != null && master.Status is { } status && master.fHealth_s * 100 < percent * status.MaxHealth;
    }
}
