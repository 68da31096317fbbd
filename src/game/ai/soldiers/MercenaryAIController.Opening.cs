using System.Numerics;

namespace Game;

// How he begins a round about a bomb. Whoever plays five of them finds nobody in the same gap at the same second again, and is not left alone:
// each sets out at another moment and by another way, and the attackers gather before they go on to the site together.
public partial class MercenaryAIController
{
    const float Opening = 13;           // seconds of the round

    WayPoint? gate, lastGate;           // where he goes first, in this round and in the one before
    bool isPastGate;
    float leavesAt = -1;                // seconds of the round; less than 0: not drawn yet
    bool lingers;                       // he waits for his moment, or for his mates
    bool strays;                        // he need not take the shortest way
    HashSet<WayPoint> walked = [], walkedBefore = [];       // on his way, in this round and in the one before

    // True while he is on his way to the gate, or waits there.
    bool OpensRound(DemolitionMode mode, WayPoint here, bool attacks)
    {
        const float LatestAttacker = 1.5f, LatestDefender = 5;
        if (mode.Time.Elapsed > Opening) return false;
        strays = !attacks || !isPastGate;
        if (leavesAt < 0) leavesAt = Chance.Game.Range(0, attacks ? LatestAttacker : LatestDefender);
        lingers = mode.Time.Elapsed < leavesAt;
        if (isPastGate) return false;
        if (gate == null) gate = attacks ? ChooseGate(here) : ChooseDetour(here);
        if (gate == null) return false;
        leash = attacks ? 1 : 0;
        if (goal != (object)gate)
        {
            goal = gate;
            LeadTo([gate.Object]);
        }
        bool isThere = runsToGoal.From(here) <= leash;
        isPastGate = isThere && (!attacks || HaveMatesGathered) || attacks && IsPlayerAt(gate);
        lingers |= isThere && !isPastGate && targetChar == null;
        return !isPastGate;
    }

    // Once one of them goes on all do.
    bool HaveMatesGathered
    {
        get
        {
            const int Near = 2;         // runs
            bool areHere = true;
            foreach (var mate in Body.LivingMates)
            {
                if (mate.Controller is not MercenaryAIController his) continue;
                if (his.isPastGate) return true;
                areHere &= runsToGoal.From(GoalOf(mate)) <= Near;
            }
            return areHere;
        }
    }

    // As near to the site as that: a player does not wait, and is not to be there alone.
    bool IsPlayerAt(WayPoint gate)
    {
        const float AboutToPass = 6;    // metres
        if (site == null) return false;
        foreach (var mate in Body.LivingMates)
            if (mate.IsPlayedByPerson && Vector3.Distance(mate.position, site.Object.Position) < Vector3.Distance(gate.position, site.Object.Position) + AboutToPass)
                return true;
        return false;
    }

    // The first to choose chooses for all.
    WayPoint? ChooseGate(WayPoint here)
    {
        const int Nearest = 3, Farthest = 5;        // runs from the site
        foreach (var mate in Body.LivingMates)
            if (mate.Controller is MercenaryAIController { gate: var his } && his != null) return his;
        var target = site != null ? site : ChooseSite();
        if (target == null) return null;
        LeadTo(target, guards: false);
        return DrawOnTheWay(here, Nearest, Farthest);
    }

    WayPoint? ChooseDetour(WayPoint here)
    {
        if (post == null) ChoosePost();
        if (post == null) return null;
        goal = post;
        LeadTo([post.Object]);
        return DrawOnTheWay(here, 1, int.MaxValue);
    }

    // To his goal, or a little aside, and never near where he or a mate went first in the round before.
    WayPoint? DrawOnTheWay(WayPoint here, int nearest, int farthest)
    {
        const int Detour = 2;           // runs
        CountRunsFrom(here);
        int longest = runsToGoal.From(here) + Detour;
        var places = Array.FindAll(AllPoints, place => place.Get<WayPoint>() is var point && point != null && point != here
            && runsToGoal.From(point) is var left && left >= nearest && left <= farthest && runsFromHere.From(point) + left <= longest
            && !WasGate(point));
        return places.Length > 0 ? places[Chance.Game.Range(0, places.Length)].Get<WayPoint>() : null;
    }

    bool WasGate(WayPoint point)
    {
        foreach (var mate in Body.LivingMates)
            if (mate.Controller is MercenaryAIController his && his.IsNearLastGate(point)) return true;
        return IsNearLastGate(point);
    }

    bool IsNearLastGate(WayPoint point)
    {
        const float Elsewhere = 8;      // metres
        return lastGate != null && Vector3.Distance(point.position, lastGate.position) < Elsewhere;
    }
}
