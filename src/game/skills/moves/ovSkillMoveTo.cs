/*
 * Walks the owner to a single point, along a path or along a spawn route, and completes once the
 * Arrived event for the last point comes in. CheckSkillUsable writes the points into the
 * SkillParam, and EnterSkill reads them back into paths and sets the controller going.
 * OnActorEvent then either sends the owner on to the next point or sets bArriveReceived, which
 * UpdateSkill turns into Complete.
 */
using System.Numerics;

namespace Game;

// Sends a monster where its controller wants it, and ends when it is there.
[Stored]
public class ovSkillMoveTo : ovSkillInfo
{
    public enum EPathType { Position, PathPositions, SpawnRoute }

    public EPathType pathType;

    [RunTime] public Vector3 destination;
    public readonly List<Vector3> paths = [];               // the last is the destination
    bool bArriveReceived;
    bool bSpawnMovingByNavi;                                // it walks the points one by one
    int spawnMovingNaviInc;

    Controller Controller => ownerCharacter.Controller!;    // nobody moves without one

    public virtual Vector3 GetDestination() => Controller.MakeDestination(SkillName);

    public override bool CheckSkillUsable(SkillParam param, bool bForceUse)
    {
        // Forcing gets past isUsable but not past a missing controller, since the goal and the
        // route both come from it.
        if (!bForceUse && !isUsable || ownerCharacter.Controller == null) return false;
        if (eTargetType == ESkillTargetType.TargetPosition) param.vectorVar[0] = ownerCharacter.GetSkillTargetPosition(SkillMaxRange);
        if (!bForceUse && !ownerCharacter.bAIControlled) return false;
        if (pathType == EPathType.SpawnRoute) return Encode(Controller.MakeSpawnPathTo(), param);

        var goal = GetDestination();
        // A zero goal counts as no goal and refuses the skill, even when forced.
        if (Vectors.Same(goal, Vector3.Zero)) return false;
        if (pathType == EPathType.PathPositions) return !LiesInAmbush && Encode(Controller.MakePathTo(goal), param);
        param.vectorVar[0] = goal;
        return true;
    }

    bool LiesInAmbush => Controller is AIController { currentReferenceMoveStateType: EReferenceMoveStateType.Ambush };

    static bool Encode(List<Vector3>? route, SkillParam param)
    {
        // The whole length is stored here; ReadPath later clamps it to what vectorVar can hold.
        if (route != null) param.intVar1 = route.Count;
        return param.EncodePath(route);
    }

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        ReadPath(param);
        bArriveReceived = false;
        // An AIController with moveByMakePath takes the whole spawn route at once through
        // MoveViaPath; others get it point by point.
        bSpawnMovingByNavi = pathType == EPathType.SpawnRoute && !(Controller is AIController ai && ai.moveByMakePath != null);
        if (pathType == EPathType.Position || bSpawnMovingByNavi) SpawnMovingByNavi(0);
        else Controller.MoveViaPath(paths);
        // Point 0 is already under way, so the next arrival asks for point 1.
        spawnMovingNaviInc = 1;
        ownerCharacter.movetoPoint = destination;
        Tell(SkillStartInformation.MoveTo);
    }

    void ReadPath(SkillParam param)
    {
        // The clamp leaves at least one point, so paths[^1] exists. For PathPositions a count of 1
        // is read as 2.
        int least = pathType == EPathType.PathPositions ? 2 : 1;
        int count = pathType == EPathType.Position ? 1 : Math.Clamp(param.intVar1, least, SkillParam.VectorVarCount);
        paths.Clear();
        paths.AddRange(param.vectorVar.AsSpan(0, count));
        destination = paths[^1];
    }

    public void SpawnMovingByNavi(int index)
    {
        destination = paths[index];
        if (ownerCharacter.naviAgent != null) ownerCharacter.naviAgent.MovesObject = true;
        Controller.MoveTo(destination);
    }

    public override ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        var result = base.UpdateSkill(timeDelta);
        return bArriveReceived ? ESkillUpdateResult.Complete : result;
    }

    public override void OnActorEvent(ActorEvent actorEv)
    {
        if (actorEv.eEventID != EActorEvent.Arrived) return;
        // With three points, EnterSkill starts point 0, the first two arrivals start points 1 and
        // 2, and the third finds 3 < 3 false and ends the move.
        if (bSpawnMovingByNavi && spawnMovingNaviInc < paths.Count)
        {
            SpawnMovingByNavi(spawnMovingNaviInc++);
            return;
        }
        bArriveReceived = true;
        if (bSpawnMovingByNavi && Controller is GeneralBotAIController bot) bot.moveIncCount = 0;
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        bArriveReceived = false;
        Tell(SkillStartInformation.MoveToEnd);
        // A single goal may be given up on the way, for instance when the duration runs out, and
        // the agent would otherwise walk on.
        if (pathType == EPathType.Position && !ownerCharacter.IsNavAgentReach()) ownerCharacter.StopMove();
    }
}
