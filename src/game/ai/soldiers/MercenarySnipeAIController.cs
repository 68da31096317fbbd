/*
 * Once a second CheckState looks whether he stands on a marked way point and is free to begin.
 * StartUnderSnipe then sets Hold, which keeps the base class from judging, and after a pause the
 * skill is tried. If it starts, one routine keeps the cover flag down while another aims and
 * attacks each frame until the time is up. The animation event ResumeAI gives control back, and
 * bUnderSniping stays set for a rest after that, so that no new episode begins at once.
 */
namespace Game;

// A mercenary who, on a way point that is marked for it, stops judging for a while and snipes from behind his cover.
public sealed class MercenarySnipeAIController : MercenaryAIController
{
    const float CheckInterval = 1, SettleTime = 2, RestTime = 2;

    [Stored] public float underSnipeDuration = 10;
    [Stored] public int underSnipeSkillIndex;       // its place among his skills
    public bool bUnderSniping;

    bool IsAtHisPost => Body.waypointCurrent != null && Body.waypointCurrent.underCoverEnable;

    public override void OnStart()
    {
        base.OnStart();
        Run(CheckState());
    }

    Steps CheckState()
    {
        while (controlledCharacter != null)
        {
            if (!bUnderSniping && !CheckCurrentState() && IsAtHisPost) StartUnderSnipe();
            yield return Wait.Seconds(CheckInterval);
        }
    }

    public void StartUnderSnipe()
    {
        if (!Skills.IsSkillUsable(underSnipeSkillIndex) || isinSkillstate) return;
        Hold = bUnderSniping = true;
        Run(DelayUnderSnipingStart());
    }

    Steps DelayUnderSnipingStart()
    {
        yield return Wait.Seconds(SettleTime);
        if (!Skills.CheckAndStartSkill(underSnipeSkillIndex, false, null))
        {
            // Without this a skill that fails to start would leave him held; now CheckState may
            // try again at its next look.
            Hold = bUnderSniping = false;
            yield break;
        }
        Run(DisableCover());
        Run(UnderSnipeExcute());
        DisableAim(true);
    }

    Steps DisableCover()
    {
        // It has no end of its own: Resume stops it by name.
        while (true)
        {
            Lower("Cover");
            yield return Wait.Frame;
        }
    }

    Steps UnderSnipeExcute()
    {
        // The first pass comes at time zero, so even a duration of 0 gives one frame of sniping.
        for (float time = 0; time <= underSnipeDuration; time += Clock.Delta)
        {
            // Hold keeps JudgeState from running, so he looks after his enemies here himself.
            CheckEnemyStateInfo();
            AutoRotateToTarget();
            UnderSnipingState();
            yield return Wait.Frame;
        }
        Lower("UnderSnipe");
    }

    public void AutoRotateToTarget()
    {
        if (GetTargetEnemy() is var target && target != null) AimAt(target.GetAimTarget(-1));
    }

    public void UnderSnipingState()
    {
        if (!State(COMMAND_STATE.AttackState).bEnable || GetTargetMonster() == null) return;
        BeginAttack();
        if (pHuman != null) pHuman.bEnableFire = false;
    }

    public override void OnCustomAnimEvent(string eventName)
    {
        switch (eventName)
        {
            case "ResumeAI": Resume(); break;
            case "UnderSnipeReady": Body.UpperAnimBlend(false, true); break;
            case "StopFire": Lower("ShotSniper"); break;
        }
    }

    void Resume()
    {
        Hold = false;
        DisableAim(false);
        Body.UpperAnimBlend(true, true);
        Stop(nameof(DisableCover));
        Run(DelayDisableUnderSniping());
    }

    Steps DelayDisableUnderSniping()
    {
        yield return Wait.Seconds(RestTime);
        bUnderSniping = false;
    }

    // Death has stopped the watch, and may have cut an episode short.
    public override void OnResurrect()
    {
        base.OnResurrect();
        bUnderSniping = false;
        DisableAim(false);
        Lower("UnderSnipe");
        // Stopped before it is run again, so that two watches never go side by side.
        Stop(nameof(CheckState));
        Run(CheckState());
    }

    void DisableAim(bool disabled)
    {
        if (pHuman != null) pHuman.bDisableAim = disabled;
    }

    void Lower(string flag)
    {
        if (Body.Animator != null) Body.Animator.SetBool(flag, false);
    }
}
