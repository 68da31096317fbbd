/*
 * Gives each team member within its reach a share of his own full health. EnterSkill opens the
 * flag bExcute; animation events and the running action both call HealOnce, which passes only the
 * first on to HealingExcute. Reaches decides who is healed, and ExitSkill tells the controller to
 * resume its scan for enemies.
 */
namespace Game;

// Heals the team once a use: in the action "Healing" or at any event of the animation, whichever comes first.
[Stored]
public sealed class ovSkillHealing : ovSkillInfo
{
    public float skillHealRatio = .1f;                      // of each one's full health
    public bool enableBossHeal;

    bool bExcute;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        // The same instance serves the next use, which would heal nobody if the flag stayed set.
        bExcute = false;
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        HealOnce();
    }

    public override ESkillUpdateResult UpdateAction(ActionInSkill action, GameInput? ownerInput, float timeDelta)
    {
        var result = base.UpdateAction(action, ownerInput, timeDelta);
        if (action.ActionName == "Healing") HealOnce();
        return result;
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        Tell(SkillStartInformation.ScanEnemyResume);
    }

    void HealOnce()
    {
        if (bExcute) return;
        bExcute = true;
        HealingExcute();
    }

    /// <summary>
    /// A direct call goes past the once-a-use flag. Without a team nobody is healed, not even the
    /// caster.
    /// </summary>
    public void HealingExcute()
    {
        if (ownerCharacter.teamInfo == null) return;
        foreach (var member in ownerCharacter.teamInfo.actorTeamMember)
        {
            if (member == null || member is not GameCharacter { Status: { } status } mate || !Reaches(mate)) continue;
            float before = mate.fHealth_s;
            // Capped at full health: 950 of 1000 with a ratio of .1 gives 1000, so the gain told
            // below is 50, not 100.
            mate.fHealth_s = MathF.Min(mate.fHealth_s + status.MaxHealth * skillHealRatio, status.MaxHealth);
            if (mate != ownerCharacter && mate.IsMyPlayerActor()) TellWho(mate.fHealth_s - before);
            mate.Healing();
        }
    }

    // What a mate has found or used reaches me, too: my health would jump without a reason.
    void TellWho(float gained)
    {
        const int HealedText = 28868;
        // A gain below 1, as at full health, is not announced.
        if (gained >= 1 && GameUI.instance != null && Util.GetPlayer(ownerCharacter.uNetId) is { } mate)
            GameUI.instance.SetShowGameItemBoxEffectText(Text(HealedText, Label.Escape(mate.ShownName), MathF.Round(gained)));
    }

    bool Reaches(GameCharacter mate)
    {
        if (mate.IsDead() || mate.Object.Tag is GameTags.Guard or GameTags.Target) return false;
        // In individual play only the caster himself is healed.
        if (Util.IsIndividualPlay() && mate != ownerCharacter) return false;
        if (eTargetType == ESkillTargetType.TargetMaster && !mate.IsMyPlayerActor()) return false;
        // A boss needs enableBossHeal, and a computer-led member can be excluded by its
        // controller's own flag.
        return (enableBossHeal || mate.Object.Tag != GameTags.Boss) && mate.Controller is not AIController { diableHealing: true };
    }
}
