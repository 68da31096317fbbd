/*
 * Turns a monster's move mode into a destination and a path. MakeDestination picks a point of the
 * spawn route or current group, MakePathTo lists the nodes to it, and MoveViaPath hands them to
 * the path mover and starts it. StepMove and GuardMove share moveIncCount: MakeDestination only
 * reads it for them, and SkillStateInfo advances it on MoveTo. Without a path mover, path making
 * and moving fall to the base class.
 */
using System.Numerics;

namespace Game;

// Which of its group's points a monster goes to next, and along which path.
public partial class GeneralBotAIController
{
    const float Elbowroom = 1;

    [Stored] public bool makePathOneWay;        // a path move follows the group itself
    [Stored] public bool avoid_YAngleRot;       // it stays upright on a path, also when it faces the way
    public int moveIncCount;                    // the next point; with OneMove, 1 once it has moved
    public bool guardMoveReverse;

    public override Vector3 MakeDestination(string skillname)
    {
        // The spawn route serves one call only, since bSpawnMove is cleared below whether or not
        // there was a route.
        var group = bSpawnMove && spawnMovingRoute != null ? spawnMovingRoute : currentWayPointGroup;
        bSpawnMove = false;
        if (group == null) return Vector3.Zero;
        switch (currentReferenceMoveStateType)
        {
            // A second OneMove call fails this guard and falls to the default, which gives zero.
            case EReferenceMoveStateType.OneMove when moveIncCount == 0:
                moveIncCount = 1;
                return GetMoveTargetPosition(group);
            case EReferenceMoveStateType.MultyMove: return GetMoveTargetPosition(group);
            case EReferenceMoveStateType.StepMove or EReferenceMoveStateType.GuardMove: return PointAt(group, moveIncCount);
            default: return Vector3.Zero;
        }
    }

    static Vector3 PointAt(AIWayPointGroup group, int index)
    {
        // As uint a negative index becomes huge, so one comparison rejects both -1 and an index
        // past the end.
        var point = (uint)index < (uint)group.WayPointTransforms.Length ? group.WayPointTransforms[index] : null;
        return point != null ? point.Position : Vector3.Zero;
    }

    // A point by chance: a free one if there is any.
    public virtual Vector3 GetMoveTargetPosition(AIWayPointGroup group)
    {
        var points = group.WayPointTransforms;
        if (points.Length == 0) return Vector3.Zero;
        // The search starts at random and wraps round: with 3 points and start 2 it tries 2, 0, 1.
        // If none is free, the first that exists is used.
        int start = Chance.Game.Range(0, points.Length);
        Vector3? taken = null;
        for (int i = 0; i < points.Length; i++)
        {
            var point = points[(start + i) % points.Length];
            if (point == null) continue;
            if (IsFree(point.Position)) return point.Position;
            taken ??= point.Position;
        }
        return taken ?? Vector3.Zero;
    }

    bool IsFree(Vector3 place) => Body.teamInfo is not { } team || !(Claims(team.actorMonsters, place) || Claims(team.actorBoss, place));

    // Who is on his way counts where he is going.
    static bool Claims(List<GameActor> actors, Vector3 place)
    {
        foreach (var actor in actors)
        {
            if (actor == null || actor is not GameCharacter monster || monster.IsDead()) continue;
            // MakePathTo has set movetoPoint, so a point is claimed before its monster gets there.
            bool moves = monster.Controller != null && (monster.Controller.MoveStartByNavi || monster.Controller.StartMoveByPath);
            if (Vector3.Distance(moves ? monster.movetoPoint : monster.position, place) <= Elbowroom) return true;
        }
        return false;
    }

    public override void SkillStateInfo(SkillStartInformation info)
    {
        base.SkillStateInfo(info);
        if (info is SkillStartInformation.LaserScopeOn or SkillStartInformation.LaserScopeOff)
            ShowLaser(info == SkillStartInformation.LaserScopeOn);
        if (info != SkillStartInformation.MoveTo) return;
        if (currentReferenceMoveStateType == EReferenceMoveStateType.StepMove) moveIncCount++;
        else if (currentReferenceMoveStateType == EReferenceMoveStateType.GuardMove && currentWayPointGroup != null)
            Patrol(currentWayPointGroup.WayPointTransforms.Length);
    }

    // To and fro; the ends are not visited twice.
    void Patrol(int points)
    {
        int next = moveIncCount + (guardMoveReverse ? -1 : 1);
        // With 3 points the index runs 0, 1, 2, 1, 0, 1: a step to 3 turns back to 1, a step to -1
        // turns forward to 1.
        if (!guardMoveReverse && next >= points) (guardMoveReverse, next) = (true, Math.Max(moveIncCount - 1, 0));
        else if (next < 0) (guardMoveReverse, next) = (false, 1);
        moveIncCount = next;
    }

    public override List<Vector3>? MakePathTo(Vector3 destination)
    {
        Body.movetoPoint = destination;
        if (moveByMakePath == null) return base.MakePathTo(destination);
        if (makePathOneWay && currentWayPointGroup != null) moveByMakePath.SetPathByVertexList(RouteOf(currentWayPointGroup));
        // An empty route falls through to a path drawn by chance. The caller gets a copy, as the
        // next MakePath clears the mover's own list.
        if (makePathOneWay && moveByMakePath.itPath.Nodes.Count > 0) return [.. moveByMakePath.itPath.Nodes];
        return [.. moveByMakePath.MakePathBySkill(destination, Body.Object)];
    }

    public override void MoveViaPath(List<Vector3> pathPoints)
    {
        if (moveByMakePath == null)
        {
            base.MoveViaPath(pathPoints);
            return;
        }
        moveByMakePath.SetPathByVertexList(pathPoints);
        // Facing an enemy comes first; otherwise the body faces the way, and is kept upright only
        // if it does not turn to targets.
        if (activeRotateToTarget && targetEnemy != null)
            moveByMakePath.LookTargetMove(Body.Object, targetEnemy.Object, Body.fMoveSpeed_s, lookTargetFreezingVertical, false);
        else moveByMakePath.StartMove(Body.Object, Body.fMoveSpeed_s, !activeRotateToTarget && avoid_YAngleRot, true, false);
        (StartMoveByPath, bArrived) = (true, false);
    }
}
