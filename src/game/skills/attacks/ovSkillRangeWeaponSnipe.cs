/*
 * Adds a laser scope to the ranged attack, switched on after the base has entered and off at an
 * animation event or on exit.
 */
namespace Game;

// A sniper's shot: his laser warns of it until the animation's first event.
public sealed class ovSkillRangeWeaponSnipe : ovSkillRangeWeapon
{
    /// <summary>
    /// Force waives only the need for an AI-controlled owner; the base check must pass either way.
    /// </summary>
    public override bool CheckSkillUsable(SkillParam param, bool bForceUse) =>
        base.CheckSkillUsable(param, bForceUse) && (bForceUse || ownerCharacter.bAIControlled);

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        Tell(SkillStartInformation.LaserScopeOn);
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        Tell(SkillStartInformation.LaserScopeOff);
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        Tell(SkillStartInformation.LaserScopeOff);
    }
}
