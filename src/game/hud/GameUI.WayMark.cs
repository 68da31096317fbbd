using System.Numerics;

namespace Game;

// The mark over the place where a key leads. What for says the line below the clock.
public sealed partial class GameUI
{
    [Stored] public SceneObject objWayMark;

    readonly SeenWay seenWay = new();
    WayMark wayMark;

    static WayPoint? RunEnd(CharacterHuman me) => me.IsMoving() ? me.waypointTo : null;

    // `place`: in the world, if the mark does not mean the way.
    void UpdateWayMark(int? key, Vector3 place)
    {
        if (next.What == Todo.RunsToAid && objNext.Active && MySoldier is CharacterHuman me && RunEnd(me) is WayPoint end)
        {
            MarkBox(end);
            return;
        }
        bool isWay = key < ControlType.TurnRound;
        if (key > ControlType.TurnRound || Advice == Advice.LookAside && !Lead.IsHurt((CharacterHuman)MySoldier!)) key = null;     // the enemy at his side has his own sign
        bool isSeen = isWay && seenWay.Find(lead.Next!, lead.BoxOnWay, out place);
        if (isWay && !isSeen && key == (int)EWayPointLinkDir.Forward) (place, isSeen) = (SeenWay.GroundAhead(lead.Next!), true);
        if (!isSeen && !KnowsTheGame) key = null;       // the line below the clock tells a newcomer its key
        if (!wayMark.PutForKey(key, place, isSeen)) return;
        bool takesBox = isWay && lead is { Aim: Lead.Aims.Box, LeadsToAid: true, RunsToBox: 1 };        // a bomb site has a sign of its own
        wayMark.ShowGoal(takesBox ? (int)Lead.Aims.Box : null);
    }

    // At the end of a run to it. No key is to be pressed, and a mark at the edge of the picture would seem to ask for a turn.
    void MarkBox(WayPoint end)
    {
        const float AlmostThere = 4;        // metres: my soldier hides it
        bool isSeen = seenWay.Find(end, null, out var place) && Vector3.Distance(end.position, MySoldier!.position) >= AlmostThere;
        if (!isSeen) objWayMark.Active = false;
        else if (wayMark.PutOnRun(place, isSeen)) wayMark.ShowGoal((int)Lead.Aims.Box);
    }

    public static bool IsBombBurning => Util.GetGameMode<DemolitionMode>() is var mode && mode != null && mode.BurningBomb != null;
}
