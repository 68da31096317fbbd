using System.Numerics;

namespace Game;

public enum eCamProfileType { Default = 0, ThirdFloatingAim = 1, Spectating = 2, Count = 3 }

// The camera of a match. It follows a soldier once all have moved, and tells him what he is aiming at.
[Order(Order.Default, Order.Camera)]
public sealed partial class GameCamera : Component
{
    public delegate void UpdateCamera();

    public sealed record CameraProfile(string strProfileTag, UpdateCamera funcCamera);

    const float ShareOfRoom = .9f;                      // the rest of the way to a wall stays free
    const float LookAhead = 5, NarrowestView = 5;
    public const float UsualRange = 20;                 // where a shifted camera's cross-hair covers what it covered before
    static readonly Vector3 standingHead = new(0, 1.5f, .09f);      // from his place, in the direction of his view: where it is while he fires
    const float HeadRate = 14;                          // of the way to the head, a second
    const float ShoulderSpeed = 2.7f;                   // metres a second
    const float RisingSpeed = 8;                        // metres a second, into an arc over his head and out of it: enough for the way across, and no leap
    const float SinkingSpeed = 3, HeldSinkingSpeed = 1.5f;       // the same, after an arc over his head; and while he fires from there
    public const float LeastRoom = 2.2f;                // metres that the view keeps from one who runs, whatever is behind him: walls only pass there
    public const float Closest = .4f;                   // the same from one who stands: it may be his cover, and that is always seen
    const float Pressed = 1;                     // no more than this, and his head would fill the picture: then the wall is cut away
    const float Relieved = 1.5f;                        // the same until it is drawn again
    const float ArmRate = 6;                            // metres a second to there, once he has put down his scope
    const float AboveGround = .2f;                      // metres
    const float FastestToFallen = 12;                   // metres a second: a wall that it comes to while it rises over him is cut away, too
    const float Arrives = .3f, Searches = .7f;         // seconds in which it finds its place at his new cover; the same from within a wall
    const float ShoulderGap = .2f, EyeGap = .09f;       // metres that the view keeps from walls, beside him and behind him

    [Stored] public Vector3 Offset;                     // from a target that is no character
    [Stored] public float fDistFromChar = 1.5f;
    public GameCharacter? characterTarget;
    public SceneObject? trViewTarget;
    public CameraProfile[] cameraProfiles = [];
    public CameraProfile? currentCameraProfile;
    public Camera cameraComp;
    public bool bAutoTarget;
    public AutoTarget? autoTarget;
    public bool bCheckCameraByWall = true;
    public readonly int cameraConflictLayermask = GameRayCheckLayer.GroundLayerMask;
    Vector3? shoulderOffset;
    readonly CameraBoom shoulderBoom = new(ShoulderGap, share: 1), backBoom = new(EyeGap, ShareOfRoom);
    readonly CameraFraming framing = new();
    readonly CameraSide side = new();
    readonly CameraEdges edges = new();
    readonly PassOverHead passOverHead = new();
    float ahead, overHead, leastReach, lastReach;
    bool isOnHisWay;                                    // between covers, and where he fires before he has rested there
    bool crosses;                                       // only to the other edge of his cover
    float busyAt;                                       // when he last ran or fired
    bool isInWall, isPressed;
    Vector3? headOffset;                                // from his place, in the direction of his view
    Vector3 pivot;                                      // beside his shoulder, where the view begins
    readonly StepIntoView stepIntoView = new();
    readonly SteadyAim steadyAim = new();
    readonly HeldEye heldEye = new();
    Vector3 heldAside;                                  // while he aims; over the fallen it goes back slowly
    readonly TargetInSight targetInSight = new();
    readonly KillInScope killInScope = new();
    readonly LevelView levelView = new();
    readonly InsideLevel insideLevel = new();
    readonly WorkInView workInView = new();
    CutAway? cutAway;
    SeenThroughHim? seenThroughHim;

    // Of the match that runs.
    public static GameCamera? Current => GameInfo.Current is var match && match != null ? match.currentGameCamera : null;

    public bool IsWallCollided { get; set; }

    protected override void Created()
    {
        cameraComp = Object.Get<Camera>()!;
        Enabled = cameraComp != null;
        if (cameraComp != null) (cutAway, seenThroughHim) = (new(cameraComp), new(cameraComp));
        autoTarget = Object.Get<AutoTarget>();
        FindFilters();
        cameraProfiles =
        [
            new("default", GeneralThrirdViewCamera),
            new("3rdfloatingaim", ThirdViewFloatingAim),
            new("spectating", SpectatingCamera),
        ];
        ChangeCameraProfile(eCamProfileType.ThirdFloatingAim);
        if (FindSetting(strDefaultCamSet) is not { } usual) return;
        currentCamSet.SetFrom(usual);
        shownCamSet.SetFrom(usual);
    }

    protected override void Started()
    {
        if (cameraComp == null) return;
        StartPostEffects();
        Options.ApplyAimSensitivity();
        if (Options.GraphicQuality <= eGraphicQuality.NormalLow) (cameraComp.DepthTexture, cameraComp.Backdrop) = (false, Backdrop.Sky);
    }

    protected override void LateTick()
    {
        if (bInCamTransition) Blend(Clock.Delta);
        if (currentCameraProfile == null) return;
        if (s_CameraShake.flag) Shake(Clock.Delta);
        ShowSetting();
    }

    protected override void Drawn() => stepIntoView.Return();

    public void SetViewTarget(SceneObject? newTarget)
    {
        trViewTarget = newTarget;
        if (newTarget == null) return;
        if (characterTarget != null) characterTarget.ReleaseCamera();
        ReleaseBody();
        characterTarget = newTarget.Get<GameCharacter>();
        if (characterTarget != null)
        {
            characterTarget.SetCamera(this);
            if (characterTarget.currentWeapon is Weapon armed && armed != null) SetSnipeFOV(armed.snipeFov);     // in his hand before I came
        }
        InitCameraPos();
    }

    public void InitCameraPos()
    {
        if (characterTarget == null) return;
        shoulderOffset = headOffset = null;
        shoulderBoom.Reset();
        side.Reset();
        stepIntoView.Reset();
        steadyAim.Reset();
        heldEye.Reset();
        heldAside = default;
        isOnHisWay = false;
        targetInSight.Reset();
        ForgetLastPicture();
        shownCamSet.SetFrom(currentCamSet);
        (bow, turnRate) = (0, 0);
        Object.Position = GetSpectatingCameraPos();
        Object.LookAt(GetSpectatingLookatPos());
    }

    // Where it stood behind the shoulder is no place to come from.
    void ForgetLastPicture()
    {
        backBoom.Reset();
        framing.Reset();
        edges.Reset();
        passOverHead.Reset();
        killInScope.Reset();
        insideLevel.Reset();
        (ahead, overHead, leastReach) = (0, 0, LeastRoom);
    }

    public void ChangeCameraProfile(eCamProfileType type)
    {
        clearView.Release();
        seenThroughHim?.Release();
        cutAway?.Reset();
        KilledBy = null;
        if (type is >= 0 and < eCamProfileType.Count) currentCameraProfile = cameraProfiles[(int)type];
    }

    public Vector3 AutoTargeting(Vector3 vViewDir) =>
        bAutoTarget && autoTarget != null && characterTarget is CharacterHuman soldier
            ? autoTarget.CheckAutoRange(soldier, Object, vViewDir) : vViewDir;

    public void GeneralThrirdViewCamera()
    {
        if (trViewTarget == null) return;
        if (characterTarget == null)
        {
            Object.Place(trViewTarget.Position + Vector3.Transform(Offset, trViewTarget.Rotation), trViewTarget.Rotation);
            return;
        }
        var pivot = characterTarget.GetViewLocation();
        Object.Position = pivot - Vectors.Normalise(characterTarget.GetViewDirection()) * fDistFromChar + ShakeOffset;
        Object.LookAt(pivot);
    }

    // Over the shoulder. Recoil and shake move what the camera looks at, and so the shots too.
    public void ThirdViewFloatingAim()
    {
        if (trViewTarget == null || characterTarget == null) return;
        var soldier = characterTarget;
        FaceKiller(soldier);
        NoteWay(soldier);
        if (Steered is CharacterHuman steered)
        {
            levelView.Keep(steered);
            workInView.Keep(steered, cameraConflictLayermask);
        }
        var view = Vectors.Normalise(AutoTargeting(soldier.GetViewDirection()));
        var stand = soldier.position + stepIntoView.Take(soldier, view, cameraConflictLayermask);
        var shoulder = SteadyShoulder(soldier, stand);
        float usual = shownCamSet.fDistanceFromTarget + (bSniperZoom ? 0 : stepIntoView.Farther * (1 - side.Closeness));
        var head = SteadyHead(soldier, stand);
        var across = bCheckCameraByWall ? side.Across(soldier, stand, shoulder, view, usual, cameraConflictLayermask) : default;
        pivot = RiseOverBody(soldier, FreeShoulder(stand, shoulder + across), view);
        float distance = usual * (soldier.IsDead() ? fallenPlace.Share : 1) + backRecoil;
        bool mindsWalls = distance > 0 && bCheckCameraByWall, looksPastHim = mindsWalls && !bSniperZoom && !soldier.IsDead();
        var arm = looksPastHim ? LowArm.For(view, side.Closeness) : view;
        float reach = ReachBehind(soldier, pivot, arm, distance, mindsWalls);
        var eye = pivot - arm * reach;
        var lowered = (view - arm) * reach;
        eye += view * WayAhead(soldier, eye, view, reach, looksPastHim);
        var aim = Vector3.Transform(Vector3.UnitZ, Rotations.Look(view) * recoilRot);
        var lookPoint = pivot + lowered + aim * LookAhead + ShakeOffset;
        var covered = eye - across + view * UsualRange;
        var shift = mindsWalls ? ShiftAcross(soldier, head, eye, view, arm, reach / (ShareOfRoom * (usual + backRecoil))) : default;
        if (shift != default || across != default)
            (lookPoint, eye) = (eye - across + Vectors.Normalise(lookPoint - eye) * UsualRange, eye + shift);
        if (looksPastHim) lookPoint = eye + Vectors.Normalise(lookPoint - eye) * UsualRange;
        eye.Y += RiseOverHead(soldier, head, eye, lookPoint, looksPastHim);
        if (looksPastHim) framing.WidenFor(soldier, eye, view, shownCamSet.fFov);
        lookPoint = killInScope.Follow(eye, lookPoint, soldier.GetViewDirection(), bSniperZoom);
        if (looksPastHim) eye = insideLevel.Keep(soldier, eye, cameraConflictLayermask);
        Object.Position = eye;
        Object.LookAt(lookPoint);
        if (soldier is CharacterHuman gunner)
        {
            gunner.ShowWeaponTo(eye, view, stepIntoView.Step);
            lookPoint = eye + Vector3.Transform(lookPoint - eye, steadyAim.Keep(gunner, eye, Vectors.Normalise(covered - eye), side.Closeness));
            Object.LookAt(lookPoint);
        }
        BowToBody(soldier);
        KeepPictureClear(soldier, eye, mindsWalls);
        soldier.SetWeaponTarget(eye, eye, Vectors.Normalise(lookPoint - eye));
        float widening = MathF.Max(mindsWalls ? framing.Widening : 0, fallenWidening);
        cameraComp.FieldOfView = MathF.Max(NarrowestView, shownCamSet.fFov) + widening;
        soldier.AdjustHeightOffst(shownCamSet.fOffsetHeight);
    }

    // Whom the player himself steers, while he lives.
    CharacterHuman? Steered => characterTarget is CharacterHuman { bMercenaryAIControlled: false } soldier && !soldier.IsDead() ? soldier : null;

    float ReachBehind(GameCharacter soldier, Vector3 pivot, Vector3 view, float distance, bool mindsWalls)
    {
        float free = ShareOfRoom * distance, reach = mindsWalls ? backBoom.Reach(pivot, -view, distance, cameraConflictLayermask, side.Drift) : free;
        isPressed = !bSniperZoom && reach < (isPressed ? Relieved : Pressed);
        float least = mindsWalls ? MathF.Min(LeastReach(soldier, pivot, view), free) : 0;
        isInWall = reach < least;
        reach = MathF.Max(reach, least);
        if (mindsWalls && soldier.IsDead()) reach = MathF.Max(reach, MathF.Min(lastReach - FastestToFallen * Clock.Delta, free));
        return lastReach = reach;
    }

    float WayAhead(GameCharacter soldier, Vector3 eye, Vector3 view, float reach, bool looksPastHim) =>
        ahead = looksPastHim ? edges.Ahead(soldier, cameraComp, eye, view, reach, cameraConflictLayermask)
            : soldier.IsDead() ? MathF.Max(0, ahead - FastestToFallen * Clock.Delta) : 0;

    // `share`: what the walls have left of its distance.
    Vector3 ShiftAcross(GameCharacter soldier, Vector3 head, Vector3 eye, Vector3 view, Vector3 arm, float share)
    {
        var shift = framing.Shift(soldier, head, eye, view, share, shownCamSet.fFov, cameraComp.Aspect, bSniperZoom, side.Closeness, side.SpeedLeft,
            cameraConflictLayermask);
        if (bSniperZoom || Steered is not CharacterHuman gunner)
        {
            heldEye.Reset();
            heldAside = bSniperZoom || !soldier.IsDead() ? default : Vectors.Towards(heldAside, default, FastestToFallen * Clock.Delta);
            return bSniperZoom && Steered is CharacterHuman marksman ? shift + targetInSight.PastEdge(marksman, eye + shift, view) : shift + heldAside;
        }
        var unheld = shift;
        shift += heldEye.Keep(gunner, side, head, eye + shift, view, arm, steadyAim.TurnOf(gunner), cutAway is { Cuts: true }, PassesWalls,
            cameraConflictLayermask, targetInSight, overHead);
        shift += targetInSight.Aside(gunner, eye + shift + Vector3.UnitY * overHead, view, Object.Position, steadyAim.TurnBy(gunner),
            side.SpeedLeft);
        heldAside = shift - unheld;
        return shift;
    }

    // Who falls meanwhile is followed down.
    float RiseOverHead(GameCharacter soldier, Vector3 head, Vector3 eye, Vector3 lookPoint, bool looksPastHim)
    {
        if (!looksPastHim) return overHead = soldier.IsDead() ? MathF.Max(0, overHead - SinkingSpeed * Clock.Delta) : 0;
        float rise = passOverHead.Rise(soldier, head, eye, lookPoint, cameraComp.FieldOfView, isInWall ? 0 : cameraConflictLayermask);
        if (CameraSide.EnemyAtArmsLength(soldier) == null)
            rise = MathF.Min(rise, CameraFraming.HighestToSee(soldier.HeadPosition, eye, lookPoint, shownCamSet.fFov));
        rise = MathF.Min(rise, overHead + RisingSpeed * Clock.Delta);
        if (!heldEye.IsHeld) return overHead = MathF.Max(rise, overHead - RisingSpeed * Clock.Delta);
        float sunk = MathF.Max(rise, overHead - HeldSinkingSpeed * Clock.Delta);
        return overHead = sunk < overHead && targetInSight.IsLostFrom(eye + Vector3.UnitY * sunk) ? overHead : sunk;
    }

    void KeepPictureClear(GameCharacter soldier, Vector3 eye, bool mindsWalls)
    {
        if (bSniperZoom) cutAway?.KeepGlassFree(soldier);
        else if (mindsWalls) cutAway?.Keep(soldier, PassesWalls, cameraConflictLayermask);
        else cutAway?.Reset();
        ShowThroughCover(soldier);
        KeepOutOfScope(bSniperZoom ? soldier.BodyRenderer : null);
        clearView.Keep(soldier, eye, Object.Forward, bSniperZoom, HalfWidth);
        if (clearView.ShowsSoldier && !soldier.IsDead()) seenThroughHim?.Keep(soldier);
        else seenThroughHim?.Release();
    }

    // Of the picture, for each metre of depth.
    float HalfWidth => MathF.Tan(float.DegreesToRadians(cameraComp.FieldOfView / 2)) * cameraComp.Aspect;

    // Also when he has stopped there to fire: no wall behind him is his cover.
    internal static bool IsBetweenCovers(GameCharacter soldier) => soldier.IsMoving() || soldier is CharacterHuman { bNotWayPoint: true };

    bool PassesWalls => isOnHisWay || isPressed;

    // Who stops and fires at once keeps the view of his run: what stands behind him there may not press the camera into his head.
    void NoteWay(GameCharacter soldier)
    {
        bool fires = soldier is CharacterHuman gunner && SteadyAim.ChoosesHisTarget(gunner);
        if (IsBetweenCovers(soldier)) (isOnHisWay, crosses) = (true, soldier is CharacterHuman { CrossesToFire: true });
        else if (crosses || !fires && Clock.Now > busyAt + (isInWall ? Searches : Arrives)) isOnHisWay = false;
        if (fires || IsBetweenCovers(soldier)) busyAt = Clock.Now;
    }

    // On the run a wall behind him does not press the camera into his head: it is cut away.
    float LeastReach(GameCharacter soldier, Vector3 pivot, Vector3 view)
    {
        float wanted = soldier.IsDead() ? 0 : PassesWalls ? LeastRoom : Closest, step = ArmRate * Clock.Delta;
        leastReach = bSniperZoom ? 0 : Math.Clamp(wanted, leastReach - step, leastReach + step);
        float toGround = view.Y > 0 ? MathF.Max(0, pivot.Y - soldier.position.Y - AboveGround) / view.Y : float.PositiveInfinity;
        return MathF.Min(leastReach, toGround);
    }

    // A change of hands takes the view across the body; the camera takes its time for that. Over one who has fallen it only rises.
    Vector3 SteadyShoulder(GameCharacter soldier, Vector3 stand)
    {
        var heading = Rotations.About(Vector3.UnitY, soldier.rViewRotation.Yaw);
        var offset = Vector3.Transform(soldier.GetViewLocation() - soldier.position, Quaternion.Inverse(heading));
        if (shoulderOffset == null || !soldier.IsDead())
            shoulderOffset = Vectors.Towards(shoulderOffset ?? offset, offset, ShoulderSpeed * Clock.Delta);
        return stand + Vector3.Transform(shoulderOffset.Value, heading);
    }

    // As it is while he fires, also while he ducks: so the camera need not move when he rises.
    // A body may be thrown anywhere: the camera stays by the place where he fell.
    Vector3 SteadyHead(GameCharacter soldier, Vector3 stand)
    {
        var heading = Rotations.About(Vector3.UnitY, soldier.rViewRotation.Yaw);
        var offset = soldier.IsMoving() ? Vector3.Transform(soldier.HeadPosition - stand, Quaternion.Inverse(heading))
            : standingHead with { X = soldier is CharacterHuman human ? human.LeansOut * (human.bHandFlip ? -1 : 1) : 0 };
        if (headOffset == null || !soldier.IsDead()) headOffset = Vector3.Lerp(headOffset ?? offset, offset, Clock.Closing(HeadRate));
        return stand + Vector3.Transform(headOffset.Value, heading);
    }

    // The view begins beside the body, and so may begin within a wall.
    Vector3 FreeShoulder(Vector3 stand, Vector3 shoulder)
    {
        var spine = stand with { Y = shoulder.Y };
        var outward = Vectors.Normalise(shoulder - spine);
        if (!bCheckCameraByWall || outward == default) return shoulder;
        float width = Vector3.Distance(spine, shoulder);
        return spine + outward * shoulderBoom.Reach(spine, outward, width, cameraConflictLayermask);
    }
}
