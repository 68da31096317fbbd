namespace Game;

// An item, a skill or another weapon that a player asks for in vain: the line of help says why.
public sealed partial class CharacterHuman
{
    const int NoneLeftText = 29042, RestsText = 29043, NotNowText = 29044, LetGoText = 29045, ChargesText = 29046;

    public void TellWhyNotSkill(int index)
    {
        var skill = hasSkills ? skillManager.GetSkillByIndex(index) : null;
        if (skill == null || IsInSkill) return;
        if (index == ovSkillManager.GunSkillIndex && !gunSkillManager.IsEnableGunSkill()) TellRefusal(Text(ChargesText, (int)gunSkillManager.GunSkillGage));
        else if (!skill.isUsableCount) TellRefusal(Text(NoneLeftText));
        else if (skill.IsCoolTime()) TellRefusal(Text(RestsText, (int)MathF.Ceiling(skill.fRemainCoolTime)));
        else TellNotNow();
    }

    public void TellNotNow() => TellRefusal(Text(eActionState == EActionState.Fire ? LetGoText : NotNowText));

    void TellRefusal(string words)
    {
        if (IsPlayedByPerson && Util.IsPVPModePlay() && GameUI.instance is var hud && hud != null) hud.ShowRefusal(words);
    }
}
