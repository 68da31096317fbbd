namespace Game;

// A move out of the match.
public sealed class ovSkillSummonDisapear : ovSkillMoveTo
{
    public override void ExitSkill()
    {
        base.ExitSkill();
        ownerCharacter.Object.Destroy();
    }
}
