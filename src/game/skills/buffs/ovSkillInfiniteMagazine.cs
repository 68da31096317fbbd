namespace Game;

// Automatic weapons do not run empty, and afterwards hold what they held before. Who then has an empty one in his hands fills it at once.
public sealed class ovSkillInfiniteMagazine : ovSkillBuff
{
    const int Plenty = 999;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        foreach (var weapon in CarriedWeapons())
            if (IsAutomatic(weapon)) weapon.iRemainAmmun_Save = weapon.iRemainAmmun;
    }

    public override ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        if (ownerCharacter.currentWeapon is var weapon && weapon != null && IsAutomatic(weapon)) weapon.iRemainAmmun = Plenty;
        return base.UpdateSkill(timeDelta);
    }

    public override void ExitSkill()
    {
        foreach (var weapon in CarriedWeapons())
            if (IsAutomatic(weapon)) weapon.iRemainAmmun = weapon.iRemainAmmun_Save;
        base.ExitSkill();
        if (IsMine && ownerCharacter is CharacterHuman me && !me.IsDead() && me.currentWeapon is var gun && gun != null && gun.IsEnableAutoReload()) me.Reload();
    }

    static bool IsAutomatic(Weapon weapon) => weapon.eShotMode == EShotMode.FullAuto;
}
