namespace Game;

// Fills a share of my player's gun-skill gauge.
[Stored]
public sealed class ovSkillSkillGageUp : ovSkillInfo
{
    public float skillGageUpRatio = .3f;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        if (IsMine && ownerCharacter is CharacterHuman human) human.gunSkillManager?.SetGunSkillGage(skillGageUpRatio);
    }
}
