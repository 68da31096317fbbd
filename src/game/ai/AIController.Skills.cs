namespace Game;

// The skill manager chooses what the character does; the level's script can narrow its choice to one skill.
public partial class AIController
{
    const int ForAWhile = 1, OnceThenPause = 2;         // kinds of scripted control
    const float ScriptedSkillDelay = 2, ScriptedSkillTime = 10;

    [Stored] public bool startSkillBySkillManager = true;
    [Stored] public float AISkillThinkInterval = 1;

    protected ovSkillManager Skills => Body.skillManager;

    public bool isinSkillstate => default!;

    // Every call starts a loop of its own. Monsters get two, and their skills are tuned to that.
    public void AISkillStart() { }

    public bool UseSkill(string skillname) => default!;

    public void SkillControlEvent(int skillIndex, int type) { }

}
