using System.Numerics;

namespace Game;

// The last of a side. While no bomb is planted an attacker plays for that: he goes where the fewest enemies are. Over the burning bomb he wins if he
// lives until it goes off and nobody defuses it: he stays where he sees it. A defender goes for it at once, however many guard it: nobody is to wait
// for an end without a fight.
public partial class MercenaryAIController
{
    readonly RunCounts runsToBomb = new();
    readonly HashSet<WayPoint> beaten = [];         // the enemies' ways to the bomb

    bool hides, hid;                    // now, and when he last chose his post
    bool isLastAttacker;                // and the bomb is not planted
    float hurtAt = float.NegativeInfinity;

    // While nobody shoots at him or is near.
    bool PlantsAlone
    {
        get
        {
            const float Quiet = 3, FarOff = 12;     // seconds and metres
            return isLastAttacker && Clock.Now > hurtAt + Quiet && (targetChar == null || DistanceTo(targetChar) > FarOff);
        }
    }

    void ChooseSiteAlone(bool isLast)
    {
        const float Watches = 15;       // metres
        bool hasJustBecome = isLast && !isLastAttacker;
        isLastAttacker = isLast;
        if (!hasJustBecome) return;
        int fewest = int.MaxValue;
        foreach (var bomb in Sites)
        {
            int watched = 0;
            foreach (var actor in Body.teamInfo?.enemies ?? [])
                if (actor is GameCharacter enemy && !enemy.IsDead() && Vector3.Distance(enemy.position, bomb.Object.Position) < Watches) watched++;
            if (watched < fewest || watched == fewest && bomb == site) (site, fewest) = (bomb, watched);
        }
    }

    bool HuntsLastOne => LivingEnemies == 1 && !IsLastOfSide;

    int LivingEnemies
    {
        get
        {
            int living = 0;
            foreach (var actor in Body.teamInfo?.enemies ?? [])
                if (actor is GameCharacter enemy && !enemy.IsDead()) living++;
            return living;
        }
    }

    bool IsLastOfSide
    {
        get
        {
            foreach (var _ in Body.LivingMates) return false;
            return true;
        }
    }

    WayPoint? ChooseHideout(DemolitionBomb bomb)
    {
        const int Seen = 4, InTheirWay = 4, Blind = 12;       // runs that he goes farther to avoid it
        if (pHuman == null || Body.waypointCurrent == null) return null;
        FindBeatenWays(bomb);
        LeadTo(bomb, guards: true);
        runsToSight = runsToGoal.From(Body.waypointCurrent);
        if (runsToSight == 0) return Body.waypointCurrent;       // on the run to a better place he would miss who comes
        CountRunsFrom(Body.waypointCurrent);
        var (best, least) = ((WayPoint?)null, int.MaxValue);
        foreach (var place in AllPoints)
        {
            var point = place.Get<WayPoint>();
            if (point == null || CharacterHuman.Reaches(place.Position, bomb) || point != Body.waypointCurrent && point.IsOccupied) continue;
            int cost = runsFromHere.From(point) + Blind * runsToGoal.From(point) + (beaten.Contains(point) ? InTheirWay : 0);
            if (cost >= least || IsNearEnemy(place.Position)) continue;
            cost += Seen * pHuman.CountSeeing(point.HidingPlace(default));
            if (cost < least) (best, least) = (point, cost);
        }
        runsToSight = runsToGoal.From(best);
        return best;
    }

    void FindBeatenWays(DemolitionBomb bomb)
    {
        beaten.Clear();
        runsToBomb.Clear();
        foreach (var place in AllPoints)
            if (place.Get<WayPoint>() is var point && point != null && CharacterHuman.Reaches(place.Position, bomb)) runsToBomb.Begin(point);
        runsToBomb.Count(WayPoint.AnyTeam);
        foreach (var actor in Body.teamInfo?.enemies ?? [])
        {
            var start = actor is GameCharacter enemy && !enemy.IsDead() ? GoalOf(enemy) : null;
            if (start == null) continue;
            CountRunsFrom(start);
            foreach (var place in AllPoints)
                if (place.Get<WayPoint>() is var point && point != null && runsFromHere.From(point) + runsToBomb.From(point) == runsToBomb.From(start)) beaten.Add(point);
        }
    }
}
