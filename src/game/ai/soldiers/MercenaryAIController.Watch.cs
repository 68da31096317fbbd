using System.Numerics;

namespace Game;

// Over his side's burning bomb: where he waits. And what he does, on either side, once he hears an enemy at work on a bomb.
public partial class MercenaryAIController
{
    const float Startled = .3f;         // seconds, until he heeds the noise
    const float AlarmedThinkTime = .25f;
    const float Settled = 2;            // until he looks whether a better place has become free

    readonly RunCounts runsFromHere = new();
    float choseWatchAt;
    int runsToSight;                    // from his post to the nearest place that shows the bomb
    bool catchesWorker;                 // he has him in sight

    bool GuardsBomb => goal is WayPoint && (hides || Util.IsOffenceTeam(Body));

    // He stays where he has it in sight, or near there.
    bool KeepsWatch => GuardsBomb && !Body.IsMoving() && Body.waypointCurrent == post;

    bool HuntsWorker => prey is CharacterHuman { WorksBomb: true };

    // Each from a place of his own. Few show who kneels at the bomb, so the others wait close by.
    void LeadToWatch(DemolitionBomb bomb)
    {
        bool mayGo = !Body.IsMoving() && Clock.Now > choseWatchAt + Settled && (runsToSight > 1 || hides);
        if (post == null || mayGo || hides && !hid) (post, choseWatchAt, hid) = (hides ? ChooseHideout(bomb) : ChooseWatch(bomb), Clock.Now, hides);
        if (post == null) LeadTo(bomb, guards: true);
        else if (goal != (object)post)
        {
            goal = post;
            LeadTo([post.Object]);
        }
    }

    WayPoint? ChooseWatch(DemolitionBomb bomb)
    {
        const int Blind = 3;        // runs that he goes farther for each that he would be away from where he sees it
        if (Body.waypointCurrent == null) return null;
        LeadTo(bomb, guards: true);
        CountRunsFrom(Body.waypointCurrent);
        var (best, least) = ((WayPoint?)null, int.MaxValue);
        foreach (var place in AllPoints)
        {
            var point = place.Get<WayPoint>();
            if (point == null || CharacterHuman.Reaches(place.Position, bomb)) continue;
            int cost = runsFromHere.From(point) + Blind * runsToGoal.From(point);
            if (cost >= least || point != Body.waypointCurrent && point.IsOccupied || IsPostOfMate(point) || IsNearEnemy(place.Position)) continue;
            (best, least) = (point, cost);
        }
        runsToSight = runsToGoal.From(best);
        return best;
    }

    void CountRunsFrom(WayPoint start)
    {
        runsFromHere.Clear();
        runsFromHere.Begin(start);
        runsFromHere.Count(TeamFilter);
    }

    // Between two looks round he hears it, too.
    void HeedWorker()
    {
        if (!bPvP_Play || HuntsWorker || !Util.IsDemolitionModePlay() || !Body.IsDecidedHere) return;
        foreach (var bomb in Sites)
            if (bomb != null && bomb.WorkSeconds > Startled && bomb.IsBombInstalled() == Util.IsOffenceTeam(Body))
            {
                StartSelfControl();
                return;
            }
    }

    // His work is heard, and seconds are left: nobody fights on with anybody else, or waits. Who sees him shoots, and the others run to where they do.
    void Catch(CharacterHuman? worker)
    {
        prey = worker;
        catchesWorker = false;
        if (worker == null) return;
        Hunt(worker);
        catchesWorker = Sees(worker);
        if (catchesWorker) TakeTarget(worker);
        else if (runsToGoal.From(Body.waypointCurrent) > 0) ForceStop();
        hurries = timePresses = !catchesWorker;
    }

    // He is run down where he kneels, if that is nearer than a place to see him from.
    bool HoldsWorker(WayPoint point) => HuntsWorker && GoalOf(prey!) == point;

    CharacterHuman? EnemyAtBomb()
    {
        foreach (var actor in Body.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman { WorksBomb: true } enemy) return enemy;
        return null;
    }
}
