/*
 * Adds only two messages to the base skill, telling the owner's controller when the pause begins
 * and when it ends.
 */
namespace Game;

// A pause between a monster's attacks.
public sealed class ovSkillIdle : ovSkillInfo
{
    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        Tell(SkillStartInformation.Idle);
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        Tell(SkillStartInformation.IdleEnd);
    }
}
