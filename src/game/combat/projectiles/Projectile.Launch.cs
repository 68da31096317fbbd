/*
 * Turns a launch order into a flight. The public entries choose an aim point, scattered for most
 * types, and a launch direction, and all end in Launch, which stores the shared state and then
 * switches on eProjectileType. Arc and path flights hand the object to a MoveByMakePath component,
 * while the others only leave vDirection or lockTargetPosition for the later steps. All but a bomb
 * end in step Fire, from which ActorTick carries on.
 */
using System.Numerics;

namespace Game;

// Where it is aimed, and the way that it will take. SpreadAngle is the scatter around the target, in metres.
public partial class Projectile
{
    [Stored] public float curveValueForCanonType = 1;       // above 1 the arc is higher
    [Stored] public bool freeRotateItself;                  // a skill's shell tumbles
    [Stored] public MissileTypeUse useMissileType = new();
    [Stored] public Curve startAccelationCurve = Curve.Line(0, 1, 1, 1);
    public GameActor? acTarget;
    /// <summary>
    /// Launch first sets vDirection to the launch direction; straight flights and bombs then
    /// overwrite it with the line to the point. lockTargetPosition is written only for LockType and
    /// None.
    /// </summary>
    public Vector3 vDirection, lockTargetPosition;

    bool FliesInArc => eProjectileType is EProjectileType.Canon or EProjectileType.ScrewTypeCanon;
    /// <summary>
    /// ScrewTypeCanon is in both sets: it flies in an arc and screws as well. The aim methods draw
    /// no preview for a screw type.
    /// </summary>
    bool IsScrew => eProjectileType is EProjectileType.ScrewType or EProjectileType.ScrewTypeFree or EProjectileType.ScrewTypeCanon;

    // From a weapon.
    public virtual void SetInfomation(Vector3 startPos, Vector3 targetPos, SceneObject? parentTr, float SpreadAngle, float speed,
        GameActor? targetActor) =>
        Launch(startPos, targetPos, RandomTargetPoint(targetPos, SpreadAngle), ForwardOf(parentTr), speed, targetActor, false);

    // Out of the sky.
    public virtual void SetInfomation(Vector3 startPos, Vector3 targetPos, Vector3 launchDir, float SpreadAngle, float speed,
        GameActor? targetActor) =>
        Launch(startPos, targetPos, RandomTargetPoint(targetPos, SpreadAngle), launchDir, speed, targetActor, false);

    // From a ranged skill.
    public virtual void SetInfomationSkillRange(Vector3 startPos, Vector3 targetPos, SceneObject? parentTr,
        ProjectileHitGroupType hitGroupType, float SpreadAngle, float spreadDistance, float speed, GameActor? targetActor)
    {
        // A bomb takes the target unscattered and an arc ignores the hit group; only the rest are
        // spread by group.
        var point = eProjectileType == EProjectileType.Bomb ? targetPos
            : FliesInArc ? RandomTargetPoint(targetPos, SpreadAngle)
            : CalcurateTargetPosition(Vectors.Normalise(targetPos - startPos), targetPos, hitGroupType, SpreadAngle, spreadDistance);
        Launch(startPos, targetPos, point, ForwardOf(parentTr), speed, targetActor, freeRotateItself);
    }

    Vector3 ForwardOf(SceneObject? launcher) => launcher != null ? launcher.Forward : Object.Forward;

    // The point is the target with its scatter.
    void Launch(Vector3 start, Vector3 target, Vector3 point, Vector3 launchDir, float speed, GameActor? targetActor, bool tumbles)
    {
        (acTarget, fSpeed, prevPosition, vDirection) = (targetActor, speed, start, launchDir);
        InitHealth();
        switch (eProjectileType)
        {
            case EProjectileType.LockType or EProjectileType.None:
                // The scattered point is not used here: the lock and its warning mark take the
                // exact target.
                lockTargetPosition = target;
                SpawnWarningMark(target);
                break;
            case EProjectileType.UnLockType or EProjectileType.ScrewType: AimStraight(start, point); break;
            case EProjectileType.Bot_Missile or EProjectileType.ScrewTypeFree: AimAlongPath(start, point); break;
            // A screwing shell does not tumble, even with freeRotateItself set.
            case EProjectileType.Canon or EProjectileType.ScrewTypeCanon: AimInArc(start, point, tumbles && !IsScrew); break;
            case EProjectileType.Bomb:
                vDirection = Vectors.Normalise(point - start);
                // It has no flight and bursts where it starts. The return keeps ChangeProjStep
                // from putting it into Fire afterwards.
                Burst(start, Vector3.UnitY, null);
                return;
        }
        ChangeProjStep(EProjectileStep.Fire);
    }

    void AimStraight(Vector3 start, Vector3 point)
    {
        vDirection = Vectors.Normalise(point - start);
        SpawnWarningMark(point);
        if (arcSimul == null || IsScrew) return;
        arcSimul.SetVertexCount(2);
        // The preview's length is fLimitDistance, not the way to the point: with 100 it ends 100
        // metres from the start.
        arcSimul.SetArcSimul(start, start + vDirection * fLimitDistance, Vector3.Zero, 0);
    }

    void AimAlongPath(Vector3 start, Vector3 point)
    {
        // PathMover and MakePath read vDirection, which still holds the launch direction, so the
        // missile leaves along the barrel and bends towards the point.
        var (mover, path) = (PathMover(start), useMissileType);
        mover.MakePath(point, start, vDirection, path.fFreeFlyAngle, Vector3.Distance(start, point), path.fMinHeight,
            path.fMaxHeight, true);
        mover.StartMove(Object, fSpeed, false, false, false);
        if (arcSimul != null && !IsScrew) arcSimul.SetArcSimulByPath(mover.itPath.Nodes);
        SpawnWarningMark(point);
    }

    void AimInArc(Vector3 start, Vector3 point, bool tumbles)
    {
        // A longer flight needs a steeper throw. For 20 metres on the level at speed 10, a factor
        // of 1 gives 2 seconds; 1.5 gives 3, and with a gravity of 10 the upward speed grows from
        // 10 to 15.
        float seconds = FlightTime(start, point, fSpeed) * curveValueForCanonType;
        var velocity = CalculateForce(start, point, seconds);
        var mover = PathMover(start);
        int count = arcSimul != null ? arcSimul.vertexCount : ArcSimul.UsualVertexCount;
        ArcSimul.Trace(mover.itPath.Nodes, count, start, point, velocity, seconds);
        // The arc is traced into the mover's own nodes, so the length must be worked out after
        // that and before the move starts.
        mover.CalcuratePathLength();
        if (arcSimul != null && !IsScrew) arcSimul.SetArcSimul(start, point, velocity, seconds);
        if (tumbles) mover.MoveRotateByself(Object, fSpeed, false, new(Chance.Game.Range(5f, 10f), Chance.Game.Range(1f, 5f), 0), false);
        else mover.StartMove(Object, fSpeed, false, false, false);
    }

    // One for all its flights. A template may bring its own, to say through how many nodes a path winds.
    MoveByMakePath PathMover(Vector3 start)
    {
        // Kept in useMissileType so that StopPath can halt it when the projectile is cleared.
        // Curve, screw flag, start and direction are set anew for each launch, because the
        // component is reused.
        var mover = useMissileType.pathTween = Object.GetOrAdd<MoveByMakePath>();
        (mover.moveStartCurve, mover.bScrewType) = (startAccelationCurve, IsScrew);
        (mover.screwTypeMovePosition, mover.screwTypeMoveForward) = (start, vDirection);
        return mover;
    }

    void StopPath()
    {
        // Null until the first path or arc flight.
        if (useMissileType.pathTween != null) useMissileType.pathTween.Halt();
    }

    /// <summary>
    /// With dir (0, 0, 1) and a spreadDistance of 3, the side line moves the point to x - 3 and the
    /// front line to z - 3, short of the target. A negative distance goes the other way, and any
    /// other group gets the bare target without scatter.
    /// </summary>
    Vector3 CalcurateTargetPosition(Vector3 dir, Vector3 target, ProjectileHitGroupType group, float spread, float spreadDistance) =>
        group switch
        {
            ProjectileHitGroupType.OnePoint => RandomTargetPoint(target, spread),
            ProjectileHitGroupType.SpreadSideLine =>
                RandomTargetPoint(target, spread) + Vectors.Normalise(Vector3.Cross(dir, Vector3.UnitY)) * spreadDistance,
            ProjectileHitGroupType.SpreadFrontLine =>
                RandomTargetPoint(target, spread) - Vectors.Normalise(dir with { Y = 0 }) * spreadDistance,
            _ => target,
        };

    /// <summary>
    /// The scatter is level, so the point keeps the target's height.
    /// </summary>
    Vector3 RandomTargetPoint(Vector3 target, float range) => target + FindRoundMoveDirection(Vector3.UnitZ) * Chance.Game.Range(0, range);

    // A level direction, by chance.
    public Vector3 FindRoundMoveDirection(Vector3 dirVec) =>
        Vectors.Normalise(Vector3.Transform(dirVec with { Y = 0 }, Rotations.About(Vector3.UnitY, Chance.Game.Range(0f, 360f))));

    /// <summary>
    /// A speed of 0 or less gives 0 seconds, for which CalculateForce answers a zero velocity
    /// instead of dividing by zero.
    /// </summary>
    protected static float FlightTime(Vector3 from, Vector3 to, float speed) => speed > 0 ? Vector3.Distance(from, to) / speed : 0;

    // The velocity with which a falling body is at the target after so many seconds.
    public Vector3 CalculateForce(Vector3 origin, Vector3 target, float flytime) =>
        flytime > 0 ? (target - origin) / flytime - Physics.Gravity * (flytime / 2) : Vector3.Zero;
}

// How far a missile's path may stray.
[Stored]
public sealed class MissileTypeUse
{
    [RunTime] public MoveByMakePath? pathTween;
    public float fFreeFlyAngle = 20;                // degrees
    public float fMinHeight = 1, fMaxHeight = 50;   // below and above the start
}
