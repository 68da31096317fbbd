namespace Game;

// The weapon in hand does not kick.
public sealed class ovSkillSteadyAim : ovSkillBuff
{
    Weapon? changed;                                        // by the end he may hold another
    Recoil[] oldRecoilList = [];

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        var weapon = ownerCharacter.currentWeapon;
        if (weapon == null || IsSteadied(weapon)) return;
        (changed, oldRecoilList) = (weapon, weapon.recoilList);
        weapon.recoilList = [new(), new(), new(), new()];
        weapon.recoilSpreadAngle = 0;                       // nothing would take back the spread of a running burst
    }

    public override void ExitSkill()
    {
        if (changed != null) changed.recoilList = oldRecoilList;
        (changed, oldRecoilList) = (null, []);
        base.ExitSkill();
    }

    // Of two such buffs only the first holds the weapon's real recoil.
    bool IsSteadied(Weapon weapon)
    {
        foreach (var buff in ownerCharacter.skillManager.RunBuffSkills)
            if (buff is ovSkillSteadyAim other && other.changed == weapon) return true;
        return false;
    }
}
