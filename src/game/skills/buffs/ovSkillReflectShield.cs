namespace Game;

// Sends a share of each hit back to whoever dealt it.
[Stored]
public sealed class ovSkillReflectShield : ovSkillBuff
{
    public float reflectPercent;

    public override void EnterSkill(SkillParam param)
    {
        if (Gun is { } gun) (gun.bReflectShield, gun.reflect_rate) = (true, reflectPercent * .01f);
        base.EnterSkill(param);
    }

    public override void ExitSkill()
    {
        if (Gun is { } gun) (gun.bReflectShield, gun.reflect_rate) = (false, 0);
        base.ExitSkill();
    }
}
