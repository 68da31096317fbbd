namespace Game;

// The skill manager chooses what the character does; the level's script can narrow its choice to one skill.
public partial class AIController
{
    const int ForAWhile = 1, OnceThenPause = 2;         // kinds of scripted control
    const float ScriptedSkillDelay = 2, ScriptedSkillTime = 10;

    [Stored] public bool startSkillBySkillManager = true;
    [Stored] public float AISkillThinkInterval = 1;

    protected ovSkillManager Skills => Body.skillManager;

    public bool isinSkillstate => controlledCharacter != null && Skills.IsInSkillState;

    // Every call starts a loop of its own. Monsters get two, and their skills are tuned to that.
    public void AISkillStart()
    {
        if (startSkillBySkillManager && IsMaster() && Body.hasSkills) Run(AISkillProc());
    }

    Steps AISkillProc()
    {
        while (true)
        {
            yield return Wait.Seconds(AISkillThinkInterval);
            if (Pause || !IsMaster()) continue;
            if (Body.IsDead()) yield break;
            if (!isinSkillstate) Skills.StartAISkill(this);
        }
    }

    public bool UseSkill(string skillname) => Skills.StartAISkill(skillname, false, null);

    public void SkillControlEvent(int skillIndex, int type) => Run(ControlSkill(skillIndex, type));

    Steps ControlSkill(int skillIndex, int type)
    {
        Skills.AllSkillEnable(false);
        while (isinSkillstate) yield return Wait.Frame;
        yield return Wait.Seconds(ScriptedSkillDelay);
        if (AllowSkill(skillIndex) == null) AllowAllSkills();
        else if (type == ForAWhile) After(ScriptedSkillTime, AllowAllSkills);
        else if (type == OnceThenPause)
        {
            Pause = bExitSkillOccur = false;        // the end of an earlier skill is not the one to wait for
            while (!bExitSkillOccur) yield return Wait.Frame;
            Pause = true;
            AllowAllSkills();
        }
    }

    // With one use at least.
    ovSkillInfo? AllowSkill(int factoryIndex)
    {
        var skill = Skills.SkillEnable(factoryIndex, true);
        if (skill != null && skill.UsableCount == 0) skill.SetUsingCount(1);
        return skill;
    }

    void AllowAllSkills() => Skills.AllSkillEnable(true);
}
