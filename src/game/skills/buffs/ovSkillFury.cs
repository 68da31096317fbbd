namespace Game;

// The weapon in hand fires faster.
[Stored]
public sealed class ovSkillFury : ovSkillBuff
{
    public int FireRateIncrement;                           // shots a second

    Weapon? changed;                                        // by the end he may hold another

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        changed = ownerCharacter.currentWeapon;
        RaiseFireRate(FireRateIncrement);
    }

    public override void ExitSkill()
    {
        RaiseFireRate(0);
        changed = null;
        base.ExitSkill();
    }

    void RaiseFireRate(int by)
    {
        if (changed != null && changed.Status is WeaponStatus status) changed.ChangeFireRate(status.FireRate + by);
    }
}
