using System.Numerics;

namespace Game;

// What the soldier tells his animator, and what its clips tell him.
public sealed partial class CharacterHuman
{
    const int BaseLayer = 0, UpperLayer = 1;
    const float FigureTurnRate = 24;                // per second; a tenth of a turn is left after 0.1 s
    const float FallingTurnRate = 7, WatchingTurnRate = 12;
    const float LooksAbout = 20, FacesIt = 3;       // degrees that the view is off him: his feet follow from the first on, until the second
    const float FiringTurnRate = 60;                // the player's own: his barrel is on the cross-hair when it flashes

    static readonly int iFireStateHash = Animator.Hash("Base Layer.Fire");
    static readonly int iRunStateHash = Animator.Hash("Base Layer.Run");
    static readonly int iReloadStateHash = Animator.Hash("UpperBody.Reload");
    static readonly string[] actionFlags =
        ["Cover", "Run", "Reload", "ChangeWeapon", "Fire", "Shot", "ShotSniper", "Throw", "Skillbomb", "SkillGrenade", "JumpRun"];

    [Stored] public string strUpperAnimLayerName = "", strFireAnimLayerName = "", strDamageAnimLayerName = "";
    [Stored] public float fUpperWegithTransitionSpeed = 10;
    public int iUpperAnimLayerIndex = -1, iFireAnimLayerIndex = -1, iDamageAnimLayerIndex = -1;
    public float fTargetUpperWeight, fCurrentUpperWeight;
    public bool bDisableIdle;

    bool breathes;                                  // the loop "Idle" plays
    SceneObject? rootTr;
    float figureTwist;                              // on the body, in degrees
    bool stepsRound;                                // at rest, after the view
    float? figureYaw;                               // where the figure is seen to face; none: it has just been put down

    void FindAnimLayers()
    {
        if (Animator == null) return;
        iUpperAnimLayerIndex = Animator.LayerIndex(strUpperAnimLayerName);
        iFireAnimLayerIndex = Animator.LayerIndex(strFireAnimLayerName);
        iDamageAnimLayerIndex = Animator.LayerIndex(strDamageAnimLayerName);
    }

    bool HasFlag(string name) => Animator != null && Animator.GetBool(name);
    bool Plays(int layer, int stateHash) => Animator != null && Animator.State(layer).Is(stateHash);
    void SetBlend(string name, float value) { if (Animator != null) Animator.SetFloat(name, value); }
    void SetTrigger(string name) { if (Animator != null) Animator.SetTrigger(name); }
    void SetLayerWeight(int layer, float weight) { if (Animator != null) Animator.SetWeight(layer, weight); }

    void ClearFlags(params ReadOnlySpan<string> names)
    {
        foreach (string name in names) SetFlag(name, false);
    }

    void ResetBombTriggers()
    {
        if (Animator == null) return;
        Animator.ResetTrigger("Bomb_Cancel");
        Animator.ResetTrigger("Bomb_Install");
        Animator.ResetTrigger("Bomb_Uninstall");
    }

    // From the clip's beginning, also when its last run has not quite ended: the action waits for the clip's events.
    void PlayOnUpperBody(string state)
    {
        SetFlag(state, true);
        if (Animator != null) Animator.Go(state, UpperLayer, .1f);
        UpperAnimBlend(true, true);
        SetIKEnable(false);
    }

    public override bool IsUpperAnimBlendTransition() => fTargetUpperWeight != fCurrentUpperWeight;

    public override void UpperAnimBlend(bool bOn, bool bApplyImmediate)
    {
        if (iUpperAnimLayerIndex < 0) return;
        fTargetUpperWeight = bOn ? 1 : 0;
        if (bApplyImmediate) SetLayerWeight(iUpperAnimLayerIndex, fCurrentUpperWeight = fTargetUpperWeight);
    }

    void BlendUpperBody(float seconds)
    {
        if (!IsUpperAnimBlendTransition()) return;
        float step = fUpperWegithTransitionSpeed * seconds;
        fCurrentUpperWeight = Math.Clamp(fTargetUpperWeight, fCurrentUpperWeight - step, fCurrentUpperWeight + step);
        SetLayerWeight(iUpperAnimLayerIndex, fCurrentUpperWeight);
    }

    void HoldWeapon(bool inLeftHand)
    {
        bHandFlip = inLeftHand;
        SetBlend("HandType", inLeftHand ? 1 : 0);
        SetWeaponHandType();
    }

    void LowerArms()
    {
        UpperAnimBlend(false, true);
        shownInLeftHand = null;
        SetBlend("ShownHand", 0);
        HoldWeapon(inLeftHand: false);
    }

    // A player's body keeps to its cover, and the figure alone turns to the aim. The body also turns in leaps (when a run begins,
    // when a bot takes aim): the figure swings after it.
    void TurnFigure()
    {
        if (rootTr == null || IsLimp) return;
        StepAside(rootTr);
        stepsRound = MathF.Abs(OffView) > (stepsRound ? FacesIt : LooksAbout);
        figureTwist = NextTwist();
        figureYaw = Object.Euler.Y + figureTwist;
        rootTr.LocalRotation = Rotations.About(Vector3.UnitY, figureTwist);
    }

    // Of the figure on the body in this frame's picture.
    float NextTwist()
    {
        float twist = IsDead() ? fallingTwist : AimTwist;
        float rate = IsDead() ? FallingTurnRate : IsMine && ShowsAim ? FiringTurnRate : WatchesFromCover ? WatchingTurnRate : FigureTurnRate;
        float lag = figureYaw is { } seen ? Rotations.Signed(seen - Object.Euler.Y - twist) * MathF.Exp(-rate * Clock.Delta) : 0;
        return MathF.Abs(lag) < .1f ? twist : twist + lag;
    }

    protected override bool MayTurnMuzzle =>
        !IsDead() && !IsInSkill && (IsTakingAim || eActionState is EActionState.Idle or EActionState.Reload or EActionState.ChangeWeapon);

    // He comes up from behind his cover, and the barrel with him.
    protected override bool IsTakingAim => eActionState == EActionState.Fire && !bEnableFire;

    // The hands are posed before the figure turns, which takes them along.
    protected override Vector3? LineOfFire =>
        IsMine && !bMercenaryAIControlled && !bDisableAim && eActionState == EActionState.Fire && bEnableFire && !IsDead()
            ? Vector3.Transform(GetViewDirection(), Rotations.About(Vector3.UnitY, figureTwist - NextTwist())) : null;

    public bool IsLimp => bEnd && Animator != null && !Animator.Enabled;
    bool ShowsAim => !bAIControlled && !bMercenaryAIControlled && HasFlag("Fire");
    float AimTwist => WayToBomb is { } way ? Rotations.Signed(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) - Object.Euler.Y)
        : ShowsAim ? rAimOffset.Yaw + AimOffsetAdj.X : ThrowsWhereHeLooks ? rAimOffset.Yaw : WatchesFromCover ? rAimOffset.Yaw + (stepsRound ? 0 : OffView) : 0;

    // On his own screen he faces what the player looks at, whichever way his cover lies.
    bool WatchesFromCover => IsMine && !bAIControlled && (!bMercenaryAIControlled || IsFollowed) && !IsDead() && !IsInSkill
        && eMovingState is EMovingState.Idle or EMovingState.CoverMove;

    bool ThrowsWhereHeLooks => IsMine && !bAIControlled && !IsDead() && skillManager.currentSkill is ovSkillThrow { IsPlaying: true };

    float OffView => figureYaw is { } seen ? Rotations.Signed(seen - Object.Euler.Y - rAimOffset.Yaw) : 0;

    [Handler]
    public override void OnAnimEvent(string eventparam)
    {
        switch (eventparam)
        {
            case "ChangeWeapon": SwapWeapons(); break;
            case "Reload": FillMagazine(); break;
            case "ActionEndOnMoving": EndUpperBodyAction(); break;
            case "MovingStartOnJump": TakeOff(); break;
            case "MovingEndOnJump": Land(); break;
            case "JumpMoveEnd": RunOnAfterJump(); break;
            case "AfterDamage": RecoverFromHit(); break;
            case "SnipeShotEnd": SetFlag(ShotFlag, false); break;
            case "IK_Enable": SetIKEnable(true); break;
            case "IK_Disable": SetIKEnable(false); break;
            case "WinPoseStart":
                SetIKEnable(false);
                LowerArms();
                break;
            case "CoverFlagReset":
                SetFlag("Cover", false);
                bThrowEnable = true;
                break;
        }
        base.OnAnimEvent(eventparam);
    }

    [Handler]
    public override void OnCustomAnimEvent(string eventName)
    {
        base.OnCustomAnimEvent(eventName);
        if (eventName == "RagdollStart" && bPlayerRagdollEnable && playerRagdollComp != null) playerRagdollComp.SetRagDoll(true);
    }

    void RecoverFromHit()
    {
        if (eActionState != EActionState.Fire) SetFlag("AfterDamage", true);
        SetFlag("Damage", false);
    }

    // His clip asks for the loop on every round, also while it fades out.
    [Handler]
    public override void OnSoundEvent(string eventname)
    {
        if (eventname == SoundTag.Idle && (breathes || eMovingState != EMovingState.Idle)) return;
        breathes |= eventname == SoundTag.Idle;
        base.OnSoundEvent(eventname);
    }

    // The loop would stay behind where he stood.
    void HoldBreath()
    {
        if (breathes) StopSoundQZ(SoundTag.Idle);
        breathes = false;
    }

    // He has won, and comes up from his cover for it, or from his knee, to which a blast has brought him.
    public void Cheer(bool isInBlast = false)
    {
        if (IsLimp && playerRagdollComp != null) playerRagdollComp.Resurrect();     // from where a blast has thrown him
        bEnd = true;        // nothing else takes him back behind it
        CeaseFire();
        ClearFlags(actionFlags);        // who fired until the last moment would go on aiming
        Stop(nameof(KeepCheering));
        Run(KeepCheering(isInBlast));
    }

    Steps KeepCheering(bool isOnHisKnee)
    {
        const string Pose = "WinPose";
        const float GettingUp = .65f;       // seconds, which slow motion makes longer
        if (isOnHisKnee && Animator != null)
        {
            Animator.Go("Rise");
            yield return Wait.Seconds(GettingUp);
        }
        while (bEnd && Animator != null && !IsDead())
        {
            if (!Animator.State(0).Is(Pose) && !Animator.Changing(0)) Animator.GoByPart(Pose);
            yield return Wait.Frame;
        }
    }

    // Now and then he looks about.
    [Handler]
    public void IdleOccur()
    {
        if (bDisableIdle || Chance.Effects.Range(0, 3) != 0) return;
        SetTrigger("Idle");
        bDisableIdle = true;
        After(10, () => bDisableIdle = false);
    }
}
