/*
 * Changes the owner's ReloadSpeedReduce for one reload: EnterSkill saves the old value and starts
 * the reload, UpdateSkill completes once the human no longer reloads, and ExitSkill puts the old
 * value back.
 */
namespace Game;

// One reload in a part of its time.
[Stored]
public sealed class ovSkillQuickReload : ovSkillInfo
{
    public float ReloadSpeedRate = .5f;

    float oldReloadSpeedReduce;

    public override bool CheckSkillUsable(SkillParam param, bool bForceUse) =>
        base.CheckSkillUsable(param, bForceUse) && (ownerCharacter.currentWeapon == null || ownerCharacter.currentWeapon.CanReload());

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        if (ownerCharacter is not CharacterHuman { Status: { } status } human) return;
        (oldReloadSpeedReduce, status.ReloadSpeedReduce) = (status.ReloadSpeedReduce, Math.Clamp(1 - ReloadSpeedRate, 0, 1));
        // Called after the new value is set, so that the reload begins with it: a rate of .3 gives
        // 1 - .3 = .7.
        human.Reload();
    }

    public override ESkillUpdateResult UpdateSkill(float timeDelta) =>
        ownerCharacter is CharacterHuman { IsReloading: false } ? ESkillUpdateResult.Complete : base.UpdateSkill(timeDelta);

    public override void ExitSkill()
    {
        if (ownerCharacter is CharacterHuman { Status: { } status }) status.ReloadSpeedReduce = oldReloadSpeedReduce;
        base.ExitSkill();
    }
}
