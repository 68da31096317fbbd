/*
 * Chooses where a drone goes and, for the suicidal types, when it bursts; other types take their
 * destinations from the base class. MakeDestination picks an enemy and keeps it in targetActor. On
 * MoveTo, SkillStateInfo starts a routine that follows a walker's prey and, if limitLifeTime is
 * set, a timer. Arrival and the timer both lead to AttackSkillOccur, which kills the body and
 * starts attackSkill. A walker may mark its prey through bTargetedSummon, and that mark must be
 * taken back on a new choice, on death and on destruction.
 */
using System.Numerics;

namespace Game;

// Drives a drone. Those with missiles or a gun fly as any other machine; the suicidal ones seek an enemy and burst beside him.
public sealed class SummonDroneAIController : FlyBotAIController
{
    public enum SummonDrone_Type { Missile = 0, SuicideByPath = 1, SuicideByNavi = 2, Gun = 3 }

    const float ClipSpeed = 2, Deadly = 1_000_000, FollowInterval = .5f;
    const float BlindWalk = 10, BlindFlight = 20;       // metres ahead, when there is no enemy
    const float GroundFromAbove = 3, GroundReach = 10;

    [Stored] public SummonDrone_Type summonDroneType;
    [Stored] public int attackSkillFactoryIndex;
    [Stored] public float limitLifeTime;                    // from the start of a move; 0: none
    [Stored] public bool NotTagettingTargetedCharacter;     // it marks its prey, so that other drones take another
    public ovSkillInfo? attackSkill;
    public GameActor? targetActor;
    public Vector3 targetActorPos;
    readonly List<Vector3> way = [];
    bool entering;                                          // on the spawner's route into the level

    bool IsSuicidal => summonDroneType is SummonDrone_Type.SuicideByPath or SummonDrone_Type.SuicideByNavi;
    bool Walks => summonDroneType == SummonDrone_Type.SuicideByNavi;

    // One that a level has spawned is its own master.
    GameCharacter Master => summonCalledCharacter != null ? summonCalledCharacter : Body;
    List<GameActor> Enemies => Master.teamInfo?.enemies ?? [];

    public override void Possess(GameCharacter? target)
    {
        base.Possess(target);
        if (target == null) return;
        attackSkill = Skills.GetSkillByFactoryIndex(attackSkillFactoryIndex);
        if (target.Object.Get<ClipPlayer>() is var player && player != null) player.Speed = ClipSpeed;
    }

    public override Vector3 MakeDestination(string skillname)
    {
        if (!IsSuicidal) return base.MakeDestination(skillname);
        if (!Walks) return GetSuicideTargetPositionOnPath();
        // The old mark goes first: otherwise the drone would see its own prey as taken by another,
        // and the search would drop targetActor with the mark still set.
        Unmark();
        targetActorPos = GetSuicideTargetPositionOnNavi();
        if (NotTagettingTargetedCharacter && targetActor != null) targetActor.bTargetedSummon = true;
        return targetActorPos;
    }

    // The enemy nearest to its master among those that it can reach; else one that another drone has taken.
    public Vector3 GetSuicideTargetPositionOnNavi()
    {
        GameActor? taken = targetActor = null;
        float nearest = float.PositiveInfinity;
        foreach (var enemy in Enemies)
        {
            if (!IsPresent(enemy)) continue;
            float distance = DistanceTo(enemy);
            // CanReach comes last because it searches for a path, so only an enemy nearer than the
            // best so far costs one. With free enemies at 12 and 8 metres and a marked one at 3,
            // the one at 8 wins if it can be reached.
            if (enemy.bTargetedSummon) taken = enemy;
            else if (IsPrey(enemy) && distance < nearest && CanReach(enemy)) (targetActor, nearest) = (enemy, distance);
        }
        // A taken enemy gives only a place: targetActor stays null, so the drone neither marks nor
        // follows it.
        return targetActor != null ? targetActor.position : taken != null ? taken.position : GroundAhead();
    }

    // The enemy nearest to its master's line of fire.
    public Vector3 GetSuicideTargetPositionOnPath()
    {
        targetActor = null;
        float narrowest = float.PositiveInfinity;
        foreach (var enemy in Enemies)
        {
            if (!IsPresent(enemy) || !IsPrey(enemy)) continue;
            // Only the angle counts, not the distance: an enemy 30 metres off at 5 degrees beats
            // one 10 metres off at 20.
            float angle = Vectors.Angle((enemy.position - Master.position) with { Y = 0 }, Master.GetAimDirection());
            if (angle < narrowest) (targetActor, narrowest) = (enemy, angle);
        }
        return targetActor != null ? targetActor.GetAimTarget(-1) : Body.position + Body.forward * BlindFlight;
    }

    static bool IsPresent(GameActor enemy) => enemy != null && enemy.Object.ActiveInTree && !IsNeutral(enemy);
    bool IsPrey(GameActor enemy) => IsFairGame(enemy) && !enemy.bUnScaning && DistanceTo(enemy) <= SightRange;
    /// <summary>
    /// Measured from the master, so sight range and nearness are judged from where he stands, not
    /// from the drone.
    /// </summary>
    float DistanceTo(GameActor enemy) => Vector3.Distance(enemy.position, Master.position);
    bool CanReach(GameActor enemy) => Body.naviAgent != null && Body.naviAgent.FindPath(enemy.position, way);

    Vector3 GroundAhead()
    {
        var ahead = Body.position + Body.forward * BlindWalk;
        var above = ahead + Vector3.UnitY * GroundFromAbove;
        // The ray starts 3 above and is 10 long, so it finds ground down to 7 below the point
        // ahead; failing that, the point itself is used.
        return Physics.Ray(above, -Vector3.UnitY, out var ground, GroundReach, GameRayCheckLayer.GroundLayerMask) ? ground.Point : ahead;
    }

    public override void SkillStateInfo(SkillStartInformation info)
    {
        base.SkillStateInfo(info);
        // Only the following is stopped here; the life timer runs on after the move.
        if (info == SkillStartInformation.MoveToEnd) Stop(nameof(UpdateTargetActorPosition));
        if (info != SkillStartInformation.MoveTo) return;
        // On the way in, prey is not followed and no timer starts; OnArrived reads this flag so
        // that the end of the route sets off no burst.
        entering = Skills.currentSkill is ovSkillMoveTo { pathType: ovSkillMoveTo.EPathType.SpawnRoute };
        if (entering) return;
        if (Walks && targetActor != null) Run(UpdateTargetActorPosition());
        if (limitLifeTime != 0) Run(CheckLiveTime());
    }

    Steps UpdateTargetActorPosition()
    {
        while (true)
        {
            yield return Wait.Seconds(FollowInterval);
            if (bArrived || targetActor == null || !Body.HasActiveAgent) yield break;
            if (targetActor.position != targetActorPos) Body.naviAgent.GoTo(targetActorPos = targetActor.position);
        }
    }

    Steps CheckLiveTime()
    {
        yield return Wait.Seconds(limitLifeTime);
        AttackSkillOccur();
    }

    public override void OnArrived()
    {
        base.OnArrived();
        if (!entering) AttackSkillOccur();
    }

    public void AttackSkillOccur()
    {
        // Arrival and the timer can both come here; the later one finds the body dead and leaves.
        if (!IsSuicidal || Body.IsDead()) return;
        Body.ModifyHealth(-Deadly);
        Body._ProcessDead(null);
        if (attackSkill == null) return;
        Skills.ForceSkillEnd();
        Skills.StartSkill(attackSkill, true, null);
    }

    public override void OnCharacterDead()
    {
        base.OnCharacterDead();
        Unmark();
    }

    void Unmark()
    {
        if (NotTagettingTargetedCharacter && targetActor != null) targetActor.bTargetedSummon = false;
        targetActor = null;
    }

    // The points that the summons laid out are the drone's own.
    protected override void Destroyed()
    {
        // This covers a drone removed without dying; after a death it does nothing, as targetActor
        // is already null.
        Unmark();
        if (currentWayPointGroup != null && currentWayPointGroup.Object.Name == ovSkillSummon.OwnPoints)
            currentWayPointGroup.Object.Destroy();
        base.Destroyed();
    }
}
