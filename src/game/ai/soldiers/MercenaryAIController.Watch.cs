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
    bool catchesWorker;                 // he has him in sight, or had a moment ago
    float sawWorkerAt = float.NegativeInfinity, heardWorkerAt = float.NegativeInfinity;
    WayPoint? triedPost, vainPost;      // from where he has risen to shoot at him, and has not seen him even then

    bool GuardsBomb => goal is WayPoint && (hides || Util.IsOffenceTeam(Body));

    // He stays where he has it in sight, or near there.
    bool KeepsWatch => GuardsBomb && !Body.IsMoving() && Body.waypointCurrent == post;

    bool HuntsWorker => prey is CharacterHuman { WorksBomb: true };

    // Each from a place of his own. One kneels where it would be defused: whoever wants to get there has to shoot him first.
    // Few places show him and the bomb, so the others wait close by.
    void LeadToWatch(DemolitionBomb bomb)
    {
        LoadInCalm();
        bool mayGo = !Body.IsMoving() && Clock.Now > choseWatchAt + Settled && (hides || runsToSight > 1 || targetChar == null && !IsHeld(bomb)
            || post != null && IsInCoverOfMate(post.position));
        if (post == null || mayGo || hides && !hid) (post, choseWatchAt, hid) = (hides ? ChooseHideout(bomb) : ChooseWatch(bomb), Clock.Now, hides);
        if (post == null) LeadTo(bomb, guards: true);
        else if (goal != (object)post)
        {
            goal = post;
            LeadTo([post.Object]);
        }
    }

    // Else he has three rounds left when it matters.
    void LoadInCalm()
    {
        const float WorthIt = .6f;      // of a magazine
        if (pHuman != null && targetChar == null && !Body.IsMoving() && pHuman.eActionState == EActionState.Idle
            && pHuman.currentWeapon is var gun && gun != null && gun.iRemainAmmun < gun.iAmmunRound * WorthIt) pHuman.Reload();
    }

    // Somebody of his side is at the only place to defuse it from, or is going there.
    bool IsHeld(DemolitionBomb bomb)
    {
        foreach (var actor in Body.teamInfo?.actorPlayers ?? [])
            if (actor is CharacterHuman mate && !mate.IsDead() && GoalOf(mate) is var his && his != null && CharacterHuman.Reaches(his.position, bomb)) return true;
        return false;
    }

    WayPoint? ChooseWatch(DemolitionBomb bomb)
    {
        const int Blind = 3;        // runs that he goes farther for each that he would be away from where he sees it
        const float Run = 7;        // metres
        if (Body.waypointCurrent == null) return null;
        LeadTo(bomb, guards: true);
        CountRunsFrom(Body.waypointCurrent);
        bool goesNear = HuntsLastOne;       // who hides beside the bomb: else all would keep away from both
        var (best, least) = ((WayPoint?)null, float.PositiveInfinity);
        foreach (var place in AllPoints)
        {
            var point = place.Get<WayPoint>();
            if (point == null || IsInCoverOfMate(place.Position)) continue;
            float distance = Vector3.Distance(place.Position, bomb.Object.Position);
            float cost = runsFromHere.From(point) + (CharacterHuman.Reaches(place.Position, bomb) ? -1 : Blind * runsToGoal.From(point) + distance / Run);
            if (cost >= least || point != Body.waypointCurrent && (point.IsOccupied || IsPostOfMate(point) || !goesNear && IsNearEnemy(place.Position))) continue;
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

    // Between two looks round he hears it, too. Until he has him in sight he looks round more often.
    void HeedWorker()
    {
        if (!bPvP_Play || HuntsWorker || Clock.Now < heardWorkerAt + AlarmedThinkTime || !Util.IsDemolitionModePlay() || !Body.IsDecidedHere) return;
        foreach (var bomb in Sites)
            if (bomb != null && bomb.WorkSeconds > Startled && bomb.IsBombInstalled() == Util.IsOffenceTeam(Body))
            {
                heardWorkerAt = Clock.Now;
                StartSelfControl();
                return;
            }
    }

    // His work is heard, and seconds are left: nobody fights on with anybody else, or waits. Who sees him shoots, and so does whoever will see him
    // once he is out of his cover; the others run to where they do, and who has shot in vain from a place leaves it.
    void Catch(CharacterHuman? worker)
    {
        const float Glimpse = 1;        // seconds; he bends down and rises again
        if (worker != prey) (triedPost, vainPost, sawWorkerAt) = (null, null, float.NegativeInfinity);
        prey = worker;
        catchesWorker = false;
        if (worker == null) return;
        Hunt(worker);
        var here = Body.IsMoving() ? null : Body.waypointCurrent;
        if (Sees(worker)) sawWorkerAt = Clock.Now;
        else if (here != null && here != triedPost && runsToGoal.From(here) == 0) (triedPost, sawWorkerAt) = (here, Clock.Now);
        catchesWorker = Clock.Now < sawWorkerAt + Glimpse;
        if (!catchesWorker && here != null && here == triedPost && here != vainPost)
        {
            (vainPost, goal) = (here, null);
            Hunt(worker);
        }
        if (catchesWorker) TakeTarget(worker);
        else if (here == null || CanGetOn(here)) ForceStop();
        hurries = timePresses = !catchesWorker;
    }

    // Else he fights whoever bars his way.
    bool CanGetOn(WayPoint here)
    {
        ways.Clear();
        CollectWays(here);
        return ways.Exists(way => runsToGoal.From(here.Link(way)) < runsToGoal.From(here));
    }
}
