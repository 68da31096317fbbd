/*
 * Sets bAutoAim on entry, and on exit clears it together with the target it had found; where MyGun
 * is null only the base buff runs.
 */
namespace Game;

// Lets my player's aim find the enemy by itself.
public sealed class ovSkillAutoAim : ovSkillBuff
{
    public override void EnterSkill(SkillParam param)
    {
        if (MyGun is { } gun) gun.bAutoAim = true;
        base.EnterSkill(param);
    }

    public override void ExitSkill()
    {
        if (MyGun is { } gun)
        {
            (gun.bAutoAim, gun.autoTargetEnemy) = (false, null);
            if (GameUI.instance != null) GameUI.instance.InitAimUIPosition();
        }
        base.ExitSkill();
    }
}
