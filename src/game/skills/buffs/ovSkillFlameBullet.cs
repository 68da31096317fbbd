namespace Game;

// Loads my player's launcher with a round that sets the ground on fire. It stays loaded until it lands.
public sealed class ovSkillFlameBullet : ovSkillBuff
{
    public ovSkillFlameBullet() => UseActions("Ready", "Bombing", "End");

    public override void EnterSkill(SkillParam param)
    {
        if (MyGun is { } gun)
        {
            gun.bFlameBullet = true;
            if (ownerCharacter.currentWeapon != null) ownerCharacter.currentWeapon.Reload();
        }
        base.EnterSkill(param);
    }
}
