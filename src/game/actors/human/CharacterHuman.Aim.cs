using System.Numerics;

namespace Game;

// Where the soldier looks, where his weapon points, and how his pose shows it.
public sealed partial class CharacterHuman
{
    const float HalfTurnSpeed = 720;                // degrees per second

    [Stored] public Vector2 AimOffsetAdj;           // degrees that the pose needs beyond the aim: yaw, pitch
    [Stored] public Curve AimPitchCurve = new(new CurveKey(0, 1));
    [Stored] public float adjustFireFrom = 1.5f;    // a shot starts so far before the camera
    public bool bTargetAimed;                       // my cross-hair is on a living enemy
    public GameActor? AimedAt { get; private set; } // that one
    public bool AimsAtMate { get; private set; }    // who would take the shot
    bool WouldHurtAimed => bTargetAimed && AimedAt is not GameCharacter { CanBeHurt: false };       // the cross-hair turns red
    GameActor? lastAimedAt;
    float aimedAtTime;
    SceneObject? aimedPart;                         // of his body, and where on it
    Vector3 aimedSpot;
    bool aimsAtScenery;
    public Vector3? StruckScenery => aimsAtScenery ? currentWeapon!.vFireDest : null;       // by a shot now
    public bool bFastBackRotation;
    public Vector3 resultRecoilVector;

    Vector2 originAimOffsetAdj;

    public override void RotateAxis(float PitchAngle, float YawAngle)
    {
        RotateView(PitchAngle, YawAngle, 0, true);
        RotateAim(PitchAngle, YawAngle);
    }

    void LookAround(float pitch, float yaw)
    {
        RotateAxis(pitch, yaw);
        InverseWayPointRoutine(GetViewDirection());
    }

    Steps FastBackRotation()
    {
        bFastBackRotation = true;
        TurnBehindCover();
        float start = Clock.Now, turned = 0, side = Chance.Game.Range(0, 100) % 2 == 0 ? -1 : 1;
        while (bFastBackRotation && turned < 180)
        {
            yield return Wait.Frame;
            float covered = MathF.Min((Clock.Now - start) * HalfTurnSpeed, 180);
            if (bFastBackRotation) LookAround(0, (covered - turned) * side);
            turned = covered;
        }
        bFastBackRotation = false;
    }

    public override void UpdateRotationAndView(float timeDelta, float timeCurrent)
    {
        if (naviAgent != null && naviAgent.TurnsBody && naviAgent.PathPending) RotateTo(forward, up, true);
        if (eMovingState == EMovingState.MoveWayPoint) TurnOnTheRun(timeDelta);
        else base.UpdateRotationAndView(timeDelta, timeCurrent);
        KeepVirtualHeading();
        ChooseShownHand();
        if (!gunSkillManager.IsAutoTargeting())
        {
            SyncAimToView();
            SetAimAnim();
        }
        ShowPace();
    }

    // The legs run the way he goes, whichever way he faces.
    void ShowPace()
    {
        if (naviAgent == null || !(bConflictBetweenCharacter ? eMovingState == EMovingState.MoveWayPoint : naviAgent.Enabled)) return;
        SetBlend("Velocity fw", Vector3.Dot(forward, naviAgent.Velocity) / fMoveSpeed_s);
        SetBlend("Velocity side", Vector3.Dot(right, naviAgent.Velocity) / fMoveSpeed_s);
    }

    public void SetAimAnim()
    {
        if (bAIControlled || Animator == null) return;
        rAimOffset.Pitch += resultRecoilVector.X;
        Animator.SetFloat("AimPitch", GetPitchRatio(rAimOffset.Pitch + AimOffsetAdj.Y));
        Animator.RootTurn = Rotations.About(Vector3.UnitY, rAimOffset.Yaw);
    }

    public float GetPitchRatio(float angle)
    {
        float share = MathF.Abs(angle) / 90;
        return angle >= 0 ? share * AimPitchCurve.At(1 - share) : -share * AimPitchCurve.At(share);
    }

    public override void SetWeaponTarget(Vector3 aimfrom, Vector3 aimTo, Vector3 direction)
    {
        (bTargetAimed, AimedAt, AimsAtMate, aimedPart, aimsAtScenery, lensWay) = (false, null, false, null, false, direction);
        Vector3? struck = null;
        if (currentWeapon != null)
        {
            currentWeapon.vFireFrom = aimfrom + direction * FreeLead(aimfrom, direction);
            currentWeapon.vFireDest = currentWeapon.vFireFrom + direction * currentWeapon.fMaxRange;
            if (IsMine) struck = FindTarget(currentWeapon, direction);
        }
        if (!IsMine || currentCamera == null) return;
        bool firing = eActionState == EActionState.Fire;
        if (DynamicUI.instance != null && !gunSkillManager.bAutoAim) DynamicUI.instance.AimColorSet(WouldHurtAimed);     // as it is in this picture
        currentCamera.SetFocusDOF(firing && struck is { } point ? point : HeadPosition, firing);
    }

    // Through the scope, or with a wall in its back, the camera is so near that a shot would start beyond what stands in the way.
    // What is cut away from its picture stands in no shot's way.
    float FreeLead(Vector3 eye, Vector3 direction)
    {
        float seen = adjustFireFrom > 0 && currentCamera != null ? currentCamera.cameraComp.Near : 0, rest = adjustFireFrom - seen;
        return rest > 0 && Physics.Ray(eye + direction * seen, direction, out var wall, rest, GameRayCheckLayer.GroundLayerMask)
            ? seen + wall.Distance * .9f
            : MathF.Max(seen, adjustFireFrom);
    }

    // My player points with the cross-hair, and the lens stands beside his eye. From behind a tall cover a throw at what only the lens sees would strike it.
    public override (Vector3 From, Vector3 Way) AimLine =>
        IsMine && !bMercenaryAIControlled && currentCamera != null && currentWeapon != null && !IsBehindTallCover ? (currentWeapon.vFireFrom, lensWay) : base.AimLine;

    bool IsBehindTallCover => waypointCurrent != null && !IsMoving() && waypointCurrent.coverStyle == EWayPointCoverStyle.stand;

    Vector3 lensWay;

    // Ends the weapon's line of fire at what the cross-hair covers; none if that is nothing.
    Vector3? FindTarget(Weapon weapon, Vector3 direction)
    {
        if (gunSkillManager.bAutoAim)
        {
            weapon.vFireDest = gunSkillManager.GetNearestEnemyPos();
            return null;
        }
        bool strikes = HitScan.Meets(this, weapon.vFireFrom, direction, out var hit, weapon.fMaxRange, weapon.rayLayerMask);
        bool strikesBody = strikes && hit.Layer == GameRayCheckLayer.CharacterHitBoxLayer;
        if (!strikesBody && AimOverTheEdge(weapon, direction)) return weapon.vFireDest;
        if (!strikes) return null;
        var box = strikesBody ? hit.Object.Get<HitBox>() : null;
        var owner = box != null ? box.OwnerActor : null;
        aimsAtScenery = box == null;
        AimsAtMate = owner != null && !owner.IsDead() && IsSameTeam(owner);
        if (owner != null && !owner.IsDead() && !IsSameTeam(owner))
        {
            NoteAimedAt(owner);
            (aimedPart, aimedSpot) = (hit.Object, hit.Object.ToLocal(hit.Point));
        }
        return weapon.vFireDest = hit.Point;
    }

    // A shot leaves before the next picture is taken. Whom the cross-hair was on in the last one is struck, also if he has since gone behind a wall.
    public void FollowAimed(Weapon weapon)
    {
        const float BeforeHim = .3f;        // metres
        if (aimedPart == null || weapon != currentWeapon) return;
        var spot = aimedPart.ToWorld(aimedSpot);
        if (!LineOfSight.IsFreeToShoot(weapon.vFireFrom, spot)) weapon.vFireFrom = spot - BeforeHim * Vectors.Normalise(spot - weapon.vFireFrom);
        weapon.vFireDest = spot;
    }

    void NoteAimedAt(GameActor enemy)
    {
        bTargetAimed = enemy.bTarget = true;
        AimedAt = lastAimedAt = enemy;
        aimedAtTime = Clock.Now;
    }

    void StepRecoil()
    {
        if (currentWeapon == null) return;
        resultRecoilVector = currentWeapon.RecoilRoutine();
        if (currentCamera != null) currentCamera.SetRecoil(resultRecoilVector);
    }

    [Handler]
    public void _AutoTarget()
    {
        if (GetGameInfo() is var match && match != null && match.currentGameCamera != null) match.currentGameCamera.bAutoTarget = true;
    }
}
