/*
 * Works out the point a skill aims at and keeps it up to date. TakeTarget reads the target from
 * the SkillParam on entry and calls SetTargetPosition, which puts the aim straight on its goal.
 * While bUpdateTargetPosition is set, UpdateSkill calls UpdateTargetPosition, which finds a new
 * goal in skillTargetDest and draws SkillTargetPosition after it at TargetTraceSpeed. Skills that
 * use way points gather them in wpList when they are bound and go through them by
 * searchWayPointInc, which carries on from one use to the next.
 */
using System.Numerics;

namespace Game;

// What a skill aims at, and how the point follows it.
public partial class ovSkillInfo
{
    public enum ESkillTargetType
    {
        TargetActor, TargetPosition, OwnerRelative, OwnerDirection, WeaponDirection, TargetTeam, TargetMaster,
        TargetCoverNode, TargetCoverNodeAll, TargetCoverNodeSpecial
    }

    public enum ETargetTraceType { TraceOnce, Tracecontinuous, TracecontinuousRandom, TraceOnceOnStart }

    protected const int AnyAimPoint = -1;

    public ESkillTargetType eTargetType;
    public ETargetTraceType eTraceType = ETargetTraceType.Tracecontinuous;
    /// <summary>
    /// Distance per second: 5 with a time step of 0.02 gives a step of 0.1.
    /// </summary>
    public float TargetTraceSpeed = 5;
    public Vector3 PositionOffset;
    public bool onlyPlayerUseCovernode;

    [RunTime] public GameActor? SkillTargetActor;
    /// <summary>
    /// The first is the aim itself, the second the goal it moves towards. SetTargetPosition makes
    /// them equal.
    /// </summary>
    [RunTime] public Vector3 SkillTargetPosition, skillTargetDest;
    /// <summary>
    /// While the first is false, UpdateSkill and AimForVolley both leave the aim where it is;
    /// TakeTarget sets it anew on each entry.
    /// </summary>
    [RunTime] public bool bUpdateTargetPosition = true, bTargetCoverNodeRandom;
    /// <summary>
    /// Keeps its old value when GetPlayerInfoWaypoint finds no way point from the list.
    /// </summary>
    [RunTime] public WayPoint? playerWayPoint;
    [RunTime] public int searchWayPointInc;
    public readonly List<WayPoint> wpList = [];

    public bool IsForOwnSide => eTargetType is ESkillTargetType.TargetTeam or ESkillTargetType.TargetMaster;
    bool WalksWayPoints => eTargetType is ESkillTargetType.TargetCoverNodeAll or ESkillTargetType.TargetCoverNodeSpecial;
    bool AimsAtCover => eTargetType == ESkillTargetType.TargetCoverNode || WalksWayPoints;
    /// <summary>
    /// The cover types count too, so CheckSkillUsable asks for a target in range although the aim
    /// is a cover node.
    /// </summary>
    bool NeedsTargetActor => eTargetType is ESkillTargetType.TargetActor or ESkillTargetType.WeaponDirection || AimsAtCover;
    /// <summary>
    /// A SkillMaxRange of 0 or less sets no limit here.
    /// </summary>
    bool IsOutOfRange(GameActor target) => SkillMaxRange > 0 && target.DistanceFromCenter(ownerCharacter.position) > SkillMaxRange;

    protected GameActor? Enemy => ownerCharacter.Controller != null ? ownerCharacter.Controller.GetTargetEnemy() : null;
    protected Vector3 OffsetFrom(Vector3 origin) => origin + Vector3.Transform(PositionOffset, ownerCharacter.rotation);
    protected Vector3 AheadOf(Vector3 origin) => origin + ownerCharacter.GetAimDirection() * SkillMaxRange;
    /// <summary>
    /// Being cloaked is not enough; the owner must also have lost his target.
    /// </summary>
    bool IsLost(GameActor target) => target.IsCloacking() && ownerCharacter.bTargetLost;

    void TakeTarget(SkillParam param)
    {
        bTargetCoverNodeRandom = false;
        if (eTargetType == ESkillTargetType.TargetPosition) SkillTargetPosition = param.vectorVar[0];
        if (eTargetType == ESkillTargetType.TargetActor) SkillTargetActor = param.actorVar1;
        SetTargetPosition();
        // False for just one pairing, TargetActor with TraceOnceOnStart, whose aim stays where the
        // enemy was on entry.
        bUpdateTargetPosition = eTraceType != ETargetTraceType.TraceOnceOnStart || eTargetType != ESkillTargetType.TargetActor;
    }

    /// <summary>
    /// Jumps to the goal instead of moving towards it. A missing or lost target actor falls through
    /// to the last case and keeps the old point, as do TargetPosition and the types for one's own
    /// side.
    /// </summary>
    public virtual void SetTargetPosition()
    {
        SkillTargetPosition = eTargetType switch
        {
            ESkillTargetType.TargetActor when SkillTargetActor != null && !IsLost(SkillTargetActor) =>
                SkillTargetActor.GetAimTarget(AnyAimPoint),
            ESkillTargetType.OwnerRelative => OffsetFrom(ownerCharacter.collisionCenter),
            ESkillTargetType.OwnerDirection or ESkillTargetType.WeaponDirection => AheadOf(ownerCharacter.collisionCenter),
            _ when AimsAtCover => ownerCharacter.GetTagetSkillCoverNode(bTargetCoverNodeRandom, onlyPlayerUseCovernode),
            _ => SkillTargetPosition,
        };
        // Without this, the next update could draw the aim towards the goal of an earlier use.
        skillTargetDest = SkillTargetPosition;
    }

    /// <summary>
    /// Unlike SetTargetPosition, this follows a target actor without asking whether it is lost. The
    /// two cover types named here take the present aim as their goal and so stand still, while
    /// those in the last case keep the goal set before.
    /// </summary>
    public virtual void UpdateTargetPosition(float timeDelta)
    {
        skillTargetDest = eTargetType switch
        {
            ESkillTargetType.TargetActor when SkillTargetActor != null => FollowEnemy(SkillTargetActor),
            ESkillTargetType.OwnerRelative => OffsetFrom(ownerCharacter.collisionCenter),
            ESkillTargetType.OwnerDirection or ESkillTargetType.WeaponDirection => AheadOf(ownerCharacter.collisionCenter),
            ESkillTargetType.TargetCoverNode or ESkillTargetType.TargetCoverNodeSpecial => SkillTargetPosition,
            _ => skillTargetDest,
        };
        // The goal may jump, for instance to a new enemy, but the aim follows in steps.
        SkillTargetPosition = Vectors.Towards(SkillTargetPosition, skillTargetDest, TargetTraceSpeed * timeDelta);
    }

    // A point on the controller's present enemy, or on the old target while it has none.
    Vector3 FollowEnemy(GameActor target)
    {
        // The new enemy is stored, so the skill changes its target along with the controller and
        // keeps the last one when the controller has none.
        SkillTargetActor = Enemy is var enemy && enemy != null ? enemy : target;
        return SkillTargetActor.GetAimTarget(AnyAimPoint);
    }

    // False when there is no target, or none to be seen.
    protected bool AimAtEnemy()
    {
        if (SkillTargetActor == null || IsLost(SkillTargetActor)) return false;
        // Sets the aim at once, without the steps of UpdateTargetPosition.
        SkillTargetPosition = FollowEnemy(SkillTargetActor);
        return true;
    }

    // Each opening of fire aims anew; with TraceOnce only the first.
    protected void AimForVolley()
    {
        if (!bUpdateTargetPosition) return;
        SetTargetPosition();
        // This also stops UpdateTargetPosition for the rest of the use. Up to the first volley the
        // aim still follows its goal.
        if (eTraceType == ETargetTraceType.TraceOnce) bUpdateTargetPosition = false;
    }

    public bool IsSkillReachable(AIController ctrl)
    {
        var enemy = ctrl.GetTargetEnemy();
        if (enemy == null || ctrl.controlledCharacter == null) return false;
        float distance = ctrl.controlledCharacter.DistanceFromCenter(enemy.position);
        // Both ends count: with a range of 2 to 10, an enemy at exactly 10 can be reached.
        return distance >= SkillMinRange && distance <= SkillMaxRange;
    }

    public void AutoRotateToTarget(bool bYangleEnable)
    {
        // A skill aimed at a cover node turns the owner to the aim point; other types turn him to
        // the controller's enemy, or not at all when it has none.
        if (eTargetType == ESkillTargetType.TargetCoverNode) ownerCharacter.RotateFaceTo(SkillTargetPosition, Vector3.UnitY, bYangleEnable);
        else if (Enemy is var enemy && enemy != null) ownerCharacter.RotateFaceTo(enemy.position, Vector3.UnitY, bYangleEnable);
    }

    void CollectWayPoints()
    {
        // With onlyPlayerUseCovernode set, points that are not for the player's use are left out
        // from the start.
        foreach (var place in Scene.WithTag("WayPoint"))
            if (place.Get<WayPoint>() is var point && point != null && (point.PlayerUse || !onlyPlayerUseCovernode)) wpList.Add(point);
    }

    public void GetPlayerInfoWaypoint()
    {
        var player = GameRegistry.Current?.MyCharacter;
        if (player == null) return;
        // A player on his way between two points counts as being at the one he started from.
        var point = player.eMovingState == EMovingState.MoveWayPoint ? player.originMoveStartWayPoint : player.waypointCurrent;
        if (point != null && wpList.Contains(point)) playerWayPoint = point;
    }

    // The next way point in turn; the special kind begins anywhere and spares the player's.
    public Vector3 GetWaypointPosition(bool bSpecialType)
    {
        // Without way points the aim itself is returned, so the caller still gets a position.
        if (wpList.Count == 0) return SkillTargetPosition;
        if (bSpecialType) searchWayPointInc = Chance.Game.Range(0, wpList.Count);
        // Tries each point at most once. If none fits, the index has come round to where it began,
        // and that point is used anyway. Of four points with 2 and 3 unfit, a search from 2 goes
        // by 3 to 0, and the next call begins at 1.
        for (int tried = 0; tried < wpList.Count && !Fits(wpList[searchWayPointInc]); tried++) MoveOn();
        var position = wpList[searchWayPointInc].Object.Position;
        MoveOn();
        return position;

        bool Fits(WayPoint point) => point.Usable && point.PlayerUse && !(bSpecialType && point == playerWayPoint);
        void MoveOn() => searchWayPointInc = (searchWayPointInc + 1) % wpList.Count;
    }

    /// <summary>
    /// Takes the first match in the order of wpList, or null when there is none.
    /// </summary>
    public WayPoint? GetSafeAreaWaypoint() => wpList.Find(static point => point.Usable && point.safeZone);
}
