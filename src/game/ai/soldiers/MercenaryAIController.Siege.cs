using System.Numerics;

namespace Game;

// A burning bomb is besieged to its end: nobody runs to and fro behind a stack until it goes off. Defenders run down whoever holds it and does not
// show himself, and get out of its reach when it is too late. Of attackers who are clearly more two go and get the last defender.
public partial class MercenaryAIController
{
    const float Pace = 5;               // metres a second

    CharacterHuman? stormed;            // beside a bomb
    bool fallsBack;

    // The defenders come for the burning bomb at once, so that they are there together: whoever is nearer sets out a little later.
    bool IsHisTurn(DemolitionBomb bomb, float fuse)
    {
        const float LongestWait = 6;    // seconds
        float way = Vector3.Distance(Body.position, bomb.Object.Position), longest = way;
        foreach (var mate in Body.LivingMates) longest = MathF.Max(longest, Vector3.Distance(mate.position, bomb.Object.Position));
        return fuse <= GLOBAL.INGAME.DEMMODE_BOMB_COUNTDOWN_TIME - MathF.Min((longest - way) / Pace, LongestWait);
    }

    void Storm(CharacterHuman? holder)
    {
        const float InVain = 1.2f;      // seconds, from where he should have him in sight, or as near as he gets
        bool waitsInVain = holder != null && goal == (object)holder && targetChar == null && !Body.IsMoving() && Clock.Now > ranAt + InVain
            && Body.waypointCurrent is var here && here != null && (runsToGoal.From(here) == 0 || !CanGetOn(here));
        if (holder == null || stormed == null && !waitsInVain) stormed = null;
        else if (stormed != holder) (stormed, goal) = (holder, null);
    }

    // To the place itself, though somebody is there: to one at work on a bomb, and to whoever keeps him from one.
    bool RunsUpTo(WayPoint point) => WorkerAt(point) != null || stormed != null && GoalOf(stormed) == point;

    // Whom he hunts there, at work on a bomb.
    public CharacterHuman? WorkerAt(WayPoint point) => HuntsWorker && GoalOf(prey!) == point ? prey as CharacterHuman : null;

    // None unless he is one of the two who go.
    CharacterHuman? LastOneToDriveOut(DemolitionBomb bomb)
    {
        const int Enough = 3, Hunters = 2;
        if (LivingEnemies != 1 || CharacterHuman.Reaches(Body.position, bomb) || NearestEnemy() is not CharacterHuman last) return null;
        int mates = 0, nearer = 0;
        foreach (var mate in Body.LivingMates)
        {
            mates++;
            if (mate.Controller is MercenaryAIController && !CharacterHuman.Reaches(mate.position, bomb)
                && mate.DistanceFromCenter(last.collisionCenter) < DistanceTo(last)) nearer++;
        }
        return mates + 1 >= Enough && nearer < Hunters ? last : null;
    }

    // To run there and defuse it. While a mate is at it there is hope.
    bool IsTooLateFor(DemolitionBomb bomb, float fuse)
    {
        foreach (var mate in Body.LivingMates) if (mate.WorksBomb) return false;
        return !worksBomb && fuse < GLOBAL.INGAME.DEMMODE_BOMB_INTERACTION_TIME + Vector3.Distance(Body.position, bomb.Object.Position) / Pace;
    }

    void FallBack(DemolitionBomb bomb)
    {
        const float Reach = 12;         // metres
        if (goal == (object)this) return;
        goal = this;
        LeadTo(Array.FindAll(AllPoints, place => Vector3.Distance(place.Position, bomb.Object.Position) > Reach));
    }
}
