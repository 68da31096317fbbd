using System.Numerics;

namespace Game;

// Whoever is hurt and runs past a green box helps himself: his run leads through it, if that is no long way round.
// The client that moves him chooses the box and tells it with the run. The computer's soldiers leave it to players.
public sealed partial class CharacterHuman
{
    public const float LongestDetour = 9, SureDetour = 3;       // metres; the latter also from either side of a cover, and where an enemy sees him
    const float BesideBox = 6, AtBox = .9f;         // metres: an enemy so near shoots whoever comes for it

    const float AtHand = 4.5f;              // metres

    GameItemBox? boxToTake, boxAtHand, boxToFetch;
    bool passesBox;

    // Through which his run still leads him.
    public GameItemBox? BoxAhead => underWay && passesBox && boxToTake != null ? boxToTake : null;

    // Nobody runs for one where an enemy waits, nor who is badly hurt where one sees him.
    public bool MayFetch(GameItemBox box) => !IsGuarded(box) && (!Lead.IsBadlyHurt(this) || !IsSeenAt(box.position));

    public bool IsGuarded(GameItemBox box)
    {
        foreach (var enemy in VisibleEnemies)
            if (enemy.WouldSee(box.position, StandingEye, BesideBox)) return true;
        return false;
    }

    // The one that a run from here to that point would take now, and how much longer the run is for it. Whoever is not whole leaves none
    // behind that lies at arm's length. Farther aside the key must point to it: none that leads back fetches what lies before him.
    public (GameItemBox Box, float Detour)? FindAidOnRun(WayPoint goal, int? key = null)
    {
        const float AtArmsLength = 1.5f;        // metres of detour
        if (!Util.IsMultiPlay() || IsWhole || naviAgent == null) return null;
        key ??= SlotTo(goal);
        (GameItemBox, float)? found = null;
        float least = Lead.IsHurt(this) ? LongestDetour : AtArmsLength;
        foreach (var box in GameItemBox.Lying)
            if (box.Heals && DetourBy(box, position, PlaceToTakeAt(goal)) is var detour && detour < least && (detour < AtArmsLength
                || (detour < SureDetour ? PointsTo(box.position, key, BesideKey) && !IsGuarded(box)
                    : PointsTo(box.position, key, BetweenKeys) && MayFetch(box) && !IsSeenAt(box.position)))) (found, least) = ((box, detour), detour);
        return found;
    }

    // Degrees between a key and what it leads to: two keys point to what lies between them, none to what is on the other side of him.
    const float BetweenKeys = 60, BesideKey = 85;

    bool PointsTo(Vector3 place, int? key, float aside) =>
        key is not { } slot || Vectors.Angle(Flat(place - position), WayPoint.Axis((EWayPointLinkDir)slot, Flat(GetViewDirection()))) < aside;

    // Who has turned round since reads the wrong key.
    public bool StillPointsTo(GameItemBox box, WayPoint goal) => PointsTo(box.position, SlotTo(goal), BesideKey);

    // How much longer a run is that leads through a box.
    public static float DetourBy(GameItemBox box, Vector3 from, Vector3 to)
    {
        float straight = Agent.WayBetween(from, to);
        if (Vector3.Distance(from, box.position) + Vector3.Distance(box.position, to) > straight + LongestDetour) return float.PositiveInfinity;
        return Agent.WayBetween(from, box.position) + Agent.WayBetween(box.position, to) - straight;
    }

    // One lies a few steps from his cover, and no way leads there: the key that points to it takes him there and back.
    int? SlotToBox => boxAtHand != null && boxAtHand.Object.ActiveInTree && eMovingState == EMovingState.CoverMove && !bNotWayPoint
        ? SlotTowards(boxAtHand.position) : null;

    GameItemBox? FindBoxAtHand()
    {
        if (IsWhole || IsMoving() || naviAgent == null || !Util.IsMultiPlay()) return null;
        GameItemBox? found = null;
        float least = AtHand;
        foreach (var box in GameItemBox.Lying)
            if (box.Heals && Vector3.Distance(box.position, position) is var away && away < least && naviAgent.WayTo(box.position) < AtHand && !IsGuarded(box))
                (found, least) = (box, away);
        return found;
    }

    protected override int ChooseBox(WayPoint goal)
    {
        boxToTake = boxToFetch != null ? boxToFetch : FindBoxOnRun(goal);
        return boxToTake != null ? boxToTake.iActorID : 0;
    }

    // The computer's soldiers leave them to players, also the one that plays for me.
    GameItemBox? FindBoxOnRun(WayPoint goal) =>
        !IsMine || bMercenaryAIControlled || !bFirstMoveArrived ? null
            : BoxShown is var shown && shown != null ? shown
            : FindAidOnRun(goal, KeyPressedFor(goal)) is var (box, _) ? box : FindBoxAhead(goal);

    int? KeyPressedFor(WayPoint goal) =>
        iMoveCoverDirection is >= 0 and < (int)EWayPointLinkDir.None and var key && WayPointInSlot(key) == goal ? key : null;

    GameItemBox? BoxShown => GameUI.instance != null && !IsMoving() && !IsWhole ? GameUI.instance.BoxOnKey(iMoveCoverDirection) : null;

    // And back to his cover.
    void FetchBox(GameItemBox box)
    {
        boxToFetch = box;
        MoveRound(berthTaken);
        boxToFetch = null;
    }

    // One key is one short way. Where it is not much longer for the box, he runs on to his goal: else to the cover next to the box that lies where
    // the key points. That he comes back to his own one his player does not expect: only where an enemy would see him at the others. Who runs to a
    // bomb comes there.
    void FetchBox(GameItemBox box, ref WayPoint goal)
    {
        const float Short = 11, WayBack = 30;       // metres: as far as the next cover is anywhere; and so much farther he runs rather than back
        var start = waypointCurrent!;
        float least = WayFrom(box, goal);
        bool runsToBomb = Util.IsDemolitionModePlay() && BombInReach(goal.position) != null;
        if (!runsToBomb && naviAgent!.WayTo(box.position) + least > Short)
        {
            Consider(start, ref goal);
            foreach (var link in start.LinkWayPoints())
            {
                Consider(link, ref goal);
                foreach (var next in link.LinkWayPoints()) Consider(next, ref goal);
            }
        }
        if (goal == start) FetchBox(box);
        else
        {
            boxToFetch = box;
            MoveTo(goal);
            boxToFetch = null;
        }

        void Consider(WayPoint point, ref WayPoint best)
        {
            if (point == virtualWayPoint || !point.IsOpenTo(pvp_CheckTeamID_UseWaypoint)) return;
            if (point != start && !PointsTo(point.position, iMoveCoverDirection, BesideKey)) return;
            if (WayFrom(box, point) + (point == start ? WayBack : 0) is var way && way < least) (best, least) = (point, way);
        }
    }

    float WayFrom(GameItemBox box, WayPoint point)
    {
        const float Open = 50, Seen = 5;            // metres that another way may be longer; the latter for each metre in an enemy's sight
        var place = point == berthPoint ? HidingPlace : PlaceToTakeAt(point);
        float straight = Vector3.Distance(box.position, place), way = Agent.WayBetween(box.position, place) + (IsSeenAt(place) ? Open : 0);
        for (float gone = 1; gone < straight; gone++)
            if (IsSeenAt(Vector3.Lerp(box.position, place, gone / straight), StandingEye)) way += Seen;
        return way;
    }

    // He looks at one and runs that way: he means it, whoever sees him there. Where his run would end a step or two short of it, a glance is enough.
    GameItemBox? FindBoxAhead(WayPoint goal)
    {
        const float Farthest = 10, Aside = 20;      // metres, degrees
        const float AStepShort = 3.2f, FarthestShort = 13, Glance = 50;
        if (!Util.IsMultiPlay() || naviAgent == null || IsWhole || iMoveCoverDirection is < 0 or >= (int)EWayPointLinkDir.None) return null;
        var way = Flat(WayPoint.Axis((EWayPointLinkDir)iMoveCoverDirection, GetViewDirection()));
        foreach (var box in GameItemBox.Lying)
        {
            if (!box.Heals) continue;
            var (there, end) = (Flat(box.position - position), PlaceToTakeAt(goal));
            var (farthest, aside) = Vector3.Distance(end, box.position) < AStepShort ? (FarthestShort, Glance) : (Farthest, Aside);
            if (there.Length() < farthest && Vectors.Angle(there, way) < aside && !IsGuarded(box) && DetourBy(box, position, end) < LongestDetour) return box;
        }
        return null;
    }

    bool IsWhole => Status is not { } full || fHealth_s >= full.MaxHealth;

    void HearOfBox(float told)
    {
        if (IsCopy) boxToTake = told > 0 ? GameInfo.FindActor((int)told) as GameItemBox : null;
        passesBox = boxToTake != null;
    }

    // On to his goal once he has it, or somebody else.
    void PassBox(WayPoint goal)
    {
        if (!passesBox || boxToTake != null && Flat(boxToTake.position - position).Length() > AtBox && !IsNavAgentReach()) return;
        passesBox = false;
        naviAgent!.GoTo(PlaceAt(goal));
    }
}
