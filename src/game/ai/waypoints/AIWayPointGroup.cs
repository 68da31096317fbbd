/*
 * Holds a list of places and picks one at random for a character that asks where to go. The covers
 * among them are gathered once, when the actor starts, so places put into the array later do not
 * show in CoverPoints. Activate and DeActivate events only switch bUsable, which the choice itself
 * does not look at.
 */
using System.Numerics;

namespace Game;

// Places for a character of the computer's: a route to walk, or goals to choose from.
public sealed partial class AIWayPointGroup : GameActor
{
    const float ShortestMove = 1;

    [Stored] public SceneObject?[] WayPointTransforms = [];
    [Stored] public bool bUsable = true;
    public readonly List<CoverPoint> CoverPoints = [];
    readonly List<Vector3> goals = [];

    public bool hasCoverPoint => CoverPoints.Count > 0;

    public override void StartActor()
    {
        base.StartActor();
        foreach (var place in WayPointTransforms)
            if (place != null && place.Get<CoverPoint>() is var cover && cover != null) CoverPoints.Add(cover);
        Enabled = false;
    }

    public override void OnActorEvent(ActorEvent acEvent)
    {
        base.OnActorEvent(acEvent);
        if (acEvent.eEventID is EActorEvent.Activate or EActorEvent.DeActivate) bUsable = acEvent.eEventID == EActorEvent.Activate;
    }

    public Vector3 getRandomPosition(GameActor actorMoving)
    {
        // A single place is returned even to somebody who already stands on it; of several, those
        // within a metre are left out, and if none remains the group's own position is the answer.
        if (WayPointTransforms is [var only] && only != null) return only.Position;
        goals.Clear();
        foreach (var place in WayPointTransforms)
            if (place != null && Vector3.Distance(place.Position, actorMoving.position) > ShortestMove) goals.Add(place.Position);
        return goals.Count > 0 ? goals[Chance.Game.Range(0, goals.Count)] : position;
    }
}
