namespace Game;

// The speed is that of its row. A box says what it gave by itself; as a gun skill this does.
public sealed class ovSkillSprint : ovSkillBuff
{
    public override void EnterSkill(SkillParam param)
    {
        if (MyGun != null && IsGunSkill && GameUI.instance != null) GameUI.instance.SetShowGameItemBoxEffectText(strDescription);
        base.EnterSkill(param);
    }
}
