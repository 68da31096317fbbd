using System.Numerics;
using static Game.COMMAND_STATE;

namespace Game;

// Where he runs next.
public partial class MercenaryAIController
{
    const float Loneliness = 9;         // metres

    bool movePressed;
    readonly List<EWayPointLinkDir> ways = [];

    public void ExcuteMoveState() => SetsOut();

    // Not if none of the ways is worth it.
    bool SetsOut()
    {
        var here = Body.waypointCurrent;
        if (Body.IsMoving() || here == null || commandInput == null) return false;
        CollectWays(here);
        KeepWaysToGoal(here);
        if (HuntsWorker) Prefer(way => !here.Link(way)!.IsOccupied);
        if (goal != null && goal == (object?)post) Prefer(way => !IsKnown(here.Link(way)));
        KeepDistance(here);
        if (strays) Prefer(way => !walkedBefore.Contains(here.Link(way)!));
        LeaveOutWayBack(here);
        if (bPvP_Play && goal == null && targetChar == null) KeepWaysToFight(here);
        bool setsOut = ways.Count > 0;
        if (setsOut)
        {
            var way = ways[Chance.Game.Range(0, ways.Count)];
            if (strays) walked.Add(here.Link(way)!);
            SetOut(way);
        }
        else if (bRush && rushWayPoint != null) Body.MoveTo(rushWayPoint);
        if (bRush && rushWayPoint != null) Run(HoldForRush());
        (bRush, rushWayPoint) = (false, null);
        return setsOut;
    }

    void SetOut(EWayPointLinkDir way)
    {
        commandInput![EInputCommand.Move].iValue = pHuman != null ? pHuman.SlotOf(way) : (int)way;
        movePressed = false;
        Begin(MoveState, Tap, moveCoolTime);
    }

    // Nobody runs to and fro between two covers before his enemies' eyes. Only who gets out of somebody's way goes straight back, or
    // who has a bomb to work on, or to watch.
    void LeaveOutWayBack(WayPoint here)
    {
        const float Stays = 6;      // seconds
        var before = Body.originMoveStartWayPoint;
        if (!bPvP_Play || bRush || before == null) return;
        Prefer(way => here.Link(way) != before);
        bool isExpected = takesBomb || timePresses && goal != null || GuardsBomb && !hides;
        bool mustGoBack = makesWay || HuntsWorker || stormed != null || isExpected && runsToGoal.From(before) < runsToGoal.From(here);
        if (!mustGoBack && Clock.Now < ranAt + Stays) ways.RemoveAll(way => here.Link(way) == before);
    }

    // Who sees nobody leaves the ways that lead him nearer to an enemy: else whole teams wander past each other. Where all are enemies
    // only who is far from everybody looks for company.
    void KeepWaysToFight(WayPoint here)
    {
        var enemy = NearestEnemy();
        float left = enemy != null ? Vector3.Distance(here.position, enemy.position) : 0;
        if (enemy != null && (Util.IsTeamPlay() || left > Loneliness))
            Prefer(way => Vector3.Distance(here.Link(way)!.position, enemy.position) < left);
    }

    void Prefer(Predicate<EWayPointLinkDir> good)
    {
        if (ways.Exists(good)) ways.RemoveAll(way => !good(way));
    }

    // In team play forward counts twice, which draws both teams to the middle.
    void CollectWays(WayPoint here)
    {
        ways.Clear();
        foreach (var link in here.LinkForward)
        {
            if (!MayRunTo(link)) continue;
            ways.Add(EWayPointLinkDir.Forward);
            if (!bRush && Util.IsTeamPlay()) ways.Add(EWayPointLinkDir.Forward);
        }
        foreach (var way in (ReadOnlySpan<EWayPointLinkDir>)[EWayPointLinkDir.BackWard, EWayPointLinkDir.Left, EWayPointLinkDir.Right])
            if (MayRunTo(here.Link(way))) ways.Add(way);
    }

    int TeamFilter => pHuman != null ? pHuman.pvp_CheckTeamID_UseWaypoint : -1;

    bool MayRunTo(WayPoint? link) => link != null
        && (bRush ? link == rushWayPoint : link.Usable && MoveWayPointEnable(link, TeamFilter)
            && (RunsUpTo(link) || WorksAt(link) || (HuntsWorker || !IsInSightsOfMate(link.position) && !IsInCoverOfMate(link.position)) && !IsUponEnemy(link)));

    // Whoever is there has not got to be at the point itself.
    bool IsUponEnemy(WayPoint point)
    {
        if (!bPvP_Play) return false;
        foreach (var actor in Enemies)
            if (actor is CharacterHuman enemy && enemy != Body && !enemy.IsDead() && enemy.Claims(point.position, TooClose)) return true;
        return false;
    }

    // To plant or defuse it he goes though a mate kneels there.
    bool WorksAt(WayPoint point) => takesBomb && !guardsGoal && goal is DemolitionBomb bomb && CharacterHuman.Reaches(point.position, bomb) && IsFreeOfEnemies(point);

    // To one at work on a bomb he goes though mates kneel there or on his way: there is room beside them.
    public bool MoveWayPointEnable(WayPoint wp, int pvp_CheckTeamID_UseWaypoint) =>
        (RunsUpTo(wp) || WorksAt(wp) || (HuntsWorker ? IsFreeOfEnemies(wp) : !(bPvP_Play && wp.IsOccupied) && !IsGoalOfMate(wp))) && wp.IsOpenTo(pvp_CheckTeamID_UseWaypoint);

    // Two soldiers on one point would stand within each other.
    bool IsGoalOfMate(WayPoint? point)
    {
        if (point == null || Body.teamInfo is not { } team) return false;
        foreach (var actor in team.actorPlayers)
            if (actor is CharacterHuman mate && mate != Body && mate.waypointTo == point && !mate.IsDead() && Body.IsSameTeam(mate)
                && (mate.IsMoving() || mate.waypointCurrent == point)) return true;
        return false;
    }
}
