namespace Game;

// Gives the owner another look for a while, as a cloak does; that outlasts the skill.
[Stored]
public sealed class ovSkillShaderChange : ovSkillInfo
{
    public Shader? skillShader;
    public float shaderDuration;
    public eShaderState shaderState = eShaderState.Cloacking;

    bool bExcute;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        bExcute = false;
    }

    public override ESkillUpdateResult UpdateAction(ActionInSkill action, GameInput? ownerInput, float timeDelta)
    {
        var result = base.UpdateAction(action, ownerInput, timeDelta);
        if (action.ActionName != "SkillExcute" || bExcute) return result;
        bExcute = true;
        ownerCharacter.SetShader(skillShader, shaderDuration, shaderState);
        return result;
    }
}
