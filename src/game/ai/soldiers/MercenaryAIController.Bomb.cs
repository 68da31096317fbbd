using System.Numerics;

namespace Game;

// In a demolition match he fights for the bomb: he plants it, guards it or defuses it. The host decides for all bots.
public partial class MercenaryAIController
{
    const float Patience = 90;          // so long the defence waits at the sites; then it looks for the attackers
    const float LongestSiege = 20;      // then the attackers go on to the site, whoever is near it
    const float LastChance = 10;        // so late in the fuse he defuses under fire without cover, and so much earlier for each run he sets out
    const float RunTime = 3;
    const int Beat = 1;                 // how many runs a defender goes from his post
    const float GuardRange = 20, AtTheBomb = 3;     // the attackers keep between, in sight of whoever comes to defuse it
    const float HeardAtWork = 20;       // so far away a defender leaves his post for whoever plants a bomb behind a wall
    const float KneelingHead = 1, Bent = .8f, BentBody = .75f;     // whoever works kneels close to the bomb
    const float Courtesy = 5;           // he leaves a bomb to a player who is a run nearer to it after so many seconds
    const int OnHisWay = 3, AtHand = 2; // and so many runs away at most, the latter while the fuse burns
    const float TimeToDefuse = 18;      // of the fuse, that is kept for doing it himself
    const float TimeWhenAwaited = 34;               // likewise, once a fallen player waits for the end
    const float AlmostDone = 2.3f, Shaken = 1.5f;   // seconds of work; and since the last hit
    const float Apart = 7, BarredFor = 2;           // metres that they keep between them; seconds that he fights before he tries again

    readonly RunCounts runsToGoal = new();
    SceneObject[]? allPoints;
    DemolitionBomb? site, lastSite;     // the one that he has chosen, and his last choice
    object? goal;                       // the bomb or the enemy that `runsToGoal` leads to
    Vector3 refuge;                     // where that enemy is, or will be
    WayPoint? ledFrom;                  // where he stood when his way there was counted
    bool guardsGoal;                    // to where it is seen, not to where it can be reached
    int leash;                          // how many runs from his goal are near enough
    bool worksBomb;
    bool takesBomb;                     // he is the one who goes to plant or defuse it; the others cover him
    bool timePresses;                   // to defuse it: he no longer stays with an enemy on his way
    bool isFuseShort;
    bool isCautious;                    // he still has time to fight from afar
    bool leavesBomb;                    // to the player, and waits for him
    int leftToPlayer = int.MaxValue;    // of his way, at the least
    float playerNearerAt;
    float barredAt = float.NegativeInfinity;        // when he last would have run up to an enemy

    bool IsCalledAway => goal != null && (targetChar == null || timePresses && !IsBarred) && runsToGoal.From(Body.waypointCurrent) > leash;
    bool IsBarred => Clock.Now < barredAt + BarredFor;

    // True while his hands are at a bomb.
    bool ServesBomb()
    {
        var mode = Util.GetGameMode<DemolitionMode>();
        if (mode == null || pHuman == null || !Body.IsDecidedHere) return false;
        if (mode.playState != DemolitionMode.eGameState.RoundStart || mode.IsBombExploded) return worksBomb = false;
        ChooseGoal(mode, pHuman, Util.IsOffenceTeam(Body));
        bool hasToFight = targetChar != null || goal is GameCharacter;
        bool dares = worksBomb || mode.CountdownTime is > 0 and < LastChance || !hasToFight && !IsUnderFire || takesBomb && DaresUnderFire;
        bool isTooLate = mode.CountdownTime > 0 && mode.CountdownTime + pHuman.interactionTime < GLOBAL.INGAME.DEMMODE_BOMB_INTERACTION_TIME;
        var bomb = BombAtHand(pHuman);
        bool atBomb = dares && !isTooLate && bomb != null && !Body.IsMoving();
        leavesBomb = atBomb && LeavesToPlayer(mode, bomb!);
        worksBomb = atBomb && !leavesBomb;
        if (worksBomb) ForceStop();
        return worksBomb;
    }

    // Whoever passes the other site leaves it: his side goes, and a player with it, to the one that a mate has named.
    DemolitionBomb? BombAtHand(CharacterHuman soldier)
    {
        var bomb = soldier.InteractionObject as DemolitionBomb;
        if (bomb == null || bomb.IsBombInstalled() || IsLastOfSide) return bomb;
        var named = site != null ? site : SiteOfMates(soldier);
        return named == null || named == bomb ? bomb : null;
    }

    // Else a player who is no faster than the computer never gets to plant or defuse one. Who does not come is not waited for.
    bool LeavesToPlayer(DemolitionMode mode, DemolitionBomb bomb) =>
        PlayerOnHisWay(bomb.IsBombInstalled() ? AtHand : OnHisWay) is var (player, runs) && LeavesTo(player, runs, mode, bomb);

    bool LeavesTo(CharacterHuman player, int runs, DemolitionMode mode, DemolitionBomb bomb)
    {
        if (bomb.IsBombInstalled() && mode.CountdownTime < TimeToDefuse) return false;
        if (player.WorksBomb) return true;
        if (worksBomb) return false;        // whoever has begun stays at it
        int left = 2 * runs + (player.IsMoving() ? 1 : 0);      // each run twice: setting out, and arriving
        if (left < leftToPlayer) (leftToPlayer, playerNearerAt) = (left, Clock.Now);
        float until = playerNearerAt + Courtesy;
        if (Clock.Now < until) mode.LeaveBombTo(player, pHuman!, until);
        return Clock.Now < until;
    }

    // There a mate who waits for him would fill his cover: he covers him from elsewhere.
    bool IsLeftToPlayerThere(DemolitionMode mode, DemolitionBomb bomb)
    {
        foreach (var mate in Body.LivingMates)
            if (mate.HasJoinedIn && mate.IsPlayedByPerson && CharacterHuman.Reaches(mate.position, bomb)) return LeavesTo(mate, 0, mode, bomb);
        return false;
    }

    // To the bomb at which this one stands.
    (CharacterHuman, int)? PlayerOnHisWay(int farthest)
    {
        foreach (var mate in Body.LivingMates)
            if (mate.HasJoinedIn && mate.IsPlayedByPerson && runsToGoal.From(GoalOf(mate)) is var runs && runs <= farthest) return (mate, runs);
        return null;
    }

    // Whoever plants is covered, wherever he has gone to.
    DemolitionBomb? BombOfMate()
    {
        foreach (var mate in Body.LivingMates)
            if (mate.WorksBomb)
                foreach (var bomb in Sites)
                    if (bomb != null && CharacterHuman.Reaches(mate.position, bomb)) return bomb;
        return null;
    }

    // Where the computer's players of his side go to plant. Only their host knows.
    public static DemolitionBomb? SiteOfMates(GameCharacter soldier)
    {
        foreach (var mate in soldier.teamInfo?.actorPlayers ?? [])
            if (mate is GameCharacter { Controller: MercenaryAIController { site: var his } } one && his != null && !one.IsDead()) return his;
        return null;
    }

    void ChooseGoal(DemolitionMode mode, CharacterHuman soldier, bool attacks)
    {
        var planted = mode.GetDemolitionBomb((byte)mode.GetInstalledBombID());
        bool isAwaited = IsEndAwaited;
        stand = GoalOf(soldier);
        bool hunts = !attacks && planted == null && (isAwaited || mode.Time.Elapsed > Patience);
        bool awaits = !hunts && !attacks && planted == null;
        leash = awaits ? Beat : 0;
        lingers = strays = false;
        hurries = planted != null || attacks;       // to plant or defuse it, or to where he has it in sight
        if (attacks && planted == null && BombOfMate() is var his && his != null) site = his;
        else if (attacks && BombAtHand(soldier) is var atHand && atHand != null) site = atHand;
        ChooseSiteAlone(attacks && planted == null && IsLastOfSide);
        bool isAlone = planted != null && IsLastOfSide;
        hides = isAlone && attacks;
        bool isLate = isAlone ? !hides : planted != null
            && (isAwaited || !attacks && IsCovered || mode.CountdownTime < LastChance + RunTime * runsToGoal.From(Body.waypointCurrent));
        takesBomb = attacks ? planted == null && site != null && TakesBomb(mode, site, isLate: true) : planted != null && TakesBomb(mode, planted, isLate);
        var marksman = planted == null && !takesBomb ? Marksman() : null;
        if (marksman != null) (leash, hurries) = (0, true);
        isFuseShort = planted != null && mode.CountdownTime < (isAwaited ? TimeWhenAwaited : TimeToDefuse);
        bool comes = planted != null && !attacks && !hides && IsHisTurn(planted, mode.CountdownTime);
        isCautious = planted != null ? !isLate && !comes : !isAwaited && mode.Time.Elapsed < (attacks && !isLastAttacker ? LongestSiege : Patience);
        var holder = planted != null && !attacks ? HolderOf(planted) : takesBomb && site != null ? HolderOf(site) : null;
        if (holder == null && planted != null && !attacks && !isFuseShort && !IsCovered) holder = GuardBeside(planted);
        fallsBack = planted != null && !attacks && IsTooLateFor(planted, mode.CountdownTime);
        if (planted != null && attacks) holder = LastOneToDriveOut(planted);
        bool drivesOut = planted != null && attacks && holder != null;
        Storm(holder);
        isCautious &= stormed == null && !drivesOut;
        timePresses = hides || comes || drivesOut || fallsBack || stormed != null
            || attacks && planted != null && runsToGoal.From(Body.waypointCurrent) > AtHand
            || takesBomb && holder == null && (isLate || isAwaited || IsCovered || PlantsAlone);
        soldier.pvp_CheckTeamID_UseWaypoint = hunts || marksman != null || attacks && planted != null ? WayPoint.AnyTeam : soldier.TeamID;     // nobody hides at home
        var worker = attacks == (planted != null) ? Body.EnemyAtBomb() : null;
        if (!attacks && worker != null && !Sees(worker) && DistanceTo(worker) > HeardAtWork) worker = null;     // it can still be defused
        Catch(worker);
        if (worker != null) return;
        if (fallsBack) FallBack(planted!);
        else if (hides) LeadToWatch(planted!);
        else if (hunts || holder != null || marksman != null) Hunt(holder != null ? holder : marksman != null ? marksman : NearestEnemy());
        else if (planted == null && !isAwaited && Body.waypointCurrent is var here && here != null && OpensRound(mode, here, attacks)) return;
        else if (awaits) LeadToPost(mode.AttackedSite);
        else if (attacks && planted != null) LeadToWatch(planted);
        else LeadTo(planted != null ? planted : site != null ? site : ChooseSite(), guards: !takesBomb);
    }

    // The nearest who is free to go, until he falls or has to fight; whoever is there waits for nobody who is on his way. To plant it, and to defuse
    // it while others cover him or late in the fuse, fighting is no excuse.
    bool TakesBomb(DemolitionMode mode, DemolitionBomb bomb, bool isLate)
    {
        if (worksBomb) return true;
        if (IsLeftToPlayerThere(mode, bomb)) return false;
        if (targetChar != null && !isLate) return takesBomb && IsCovered;
        bool isThere = CharacterHuman.Reaches(Body.position, bomb);
        foreach (var mate in Body.LivingMates)
            if (mate.WorksBomb || mate.Controller is MercenaryAIController { takesBomb: true } && (!isThere || CharacterHuman.Reaches(mate.position, bomb)))
                return false;
        return takesBomb || isThere || IsNearestMateTo(bomb);
    }

    // The enemy at the only place to defuse it from: nobody gets there until he has fallen.
    CharacterHuman? HolderOf(DemolitionBomb bomb)
    {
        CharacterHuman? holder = null;
        foreach (var place in AllPoints)
        {
            if (!CharacterHuman.Reaches(place.Position, bomb)) continue;
            holder = EnemyAt(place.Get<WayPoint>());
            if (holder == null) return null;
        }
        return holder;
    }

    // An enemy beside it who stands ready: whoever kneels down before him, with nobody to cover him, falls. While there is time that one is
    // fought first.
    CharacterHuman? GuardBeside(DemolitionBomb bomb)
    {
        const float Beside = 6;     // metres
        foreach (var actor in Body.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && enemy != null && !enemy.IsDead() && Vector3.Distance(enemy.position, bomb.Object.Position) < Beside) return enemy;
        return null;
    }

    bool IsFreeOfEnemies(WayPoint point) => EnemyAt(point) == null;

    CharacterHuman? EnemyAt(WayPoint? point)
    {
        foreach (var actor in Body.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && !enemy.IsDead() && !enemy.IsMoving() && enemy.waypointCurrent == point) return enemy;
        return null;
    }

    bool IsNearestMateTo(DemolitionBomb bomb)
    {
        float distance = Vector3.Distance(Body.position, bomb.Object.Position);
        foreach (var mate in Body.LivingMates)
            if (mate.Controller is MercenaryAIController ai && ai.targetChar == null
                && Vector3.Distance(mate.position, bomb.Object.Position) < distance) return false;
        return true;
    }

    // Whoever plants does so while others cover him, or when he is waited for. But a bomb that is defused at once, though guards are alive and
    // shoot, is no round to remember: until the fuse is short the guards are fought first. The last defender fights them from beside it in vain
    // until it goes off: whoever has fallen does not want to watch that.
    bool DaresUnderFire => Util.IsDefenceTeam(Body) ? isFuseShort && (IsCovered || IsEndAwaited) : IsCovered || PlantsAlone || IsEndAwaited;

    // Nor does he stay at it once he is hit, unless he has almost done it.
    bool StaysAtBomb => Util.IsDefenceTeam(Body) ? isFuseShort || pHuman!.interactionTime > AlmostDone : IsCovered || IsEndAwaited;

    bool IsUnderFire => Util.IsDefenceTeam(Body) && !isFuseShort && Clock.Now < hurtAt + Shaken;

    // A mate is near enough to shoot at those who would shoot at him.
    bool IsCovered
    {
        get
        {
            foreach (var mate in Body.LivingMates)
                if (DistanceTo(mate) < GuardRange) return true;
            return false;
        }
    }

    void LeadTo(DemolitionBomb? bomb, bool guards)
    {
        if (bomb == null || goal == (object)bomb && guardsGoal == guards) return;
        (goal, guardsGoal) = (bomb, guards);
        var atBomb = Array.FindAll(AllPoints, place => CharacterHuman.Reaches(place.Position, bomb));
        LeadTo(guards ? Array.FindAll(AllPoints, post => Array.Exists(atBomb, spot => Overlooks(post.Position, WorkerAt(bomb, spot.Position)))) : atBomb);
    }

    static Vector3 WorkerAt(DemolitionBomb bomb, Vector3 spot) =>
        bomb.Object.Position + Vectors.Normalise(spot - bomb.Object.Position) * Bent + Vector3.UnitY * BentBody;

    // Looked up once: that goes through the whole level, and in a match about a bomb none comes or goes.
    SceneObject[] AllPoints => allPoints ??= GameActor.GetLevelInfo()!.FindWayPoint();

    // To one at work on a bomb he goes round the enemies on his way, if that is hardly farther: there is no time to run round half of the level.
    void LeadTo(SceneObject[] posts)
    {
        CountRunsTo(posts);
        var here = Body.waypointCurrent;
        if (!HuntsWorker || here == null) return;
        int straight = runsToGoal.From(here);
        CountRunsTo(posts, IsFreeOfEnemies);
        if (runsToGoal.From(here) > straight + 1) CountRunsTo(posts);
    }

    void CountRunsTo(SceneObject[] posts, Predicate<WayPoint>? isOpen = null)
    {
        runsToGoal.Clear();
        foreach (var post in posts)
            if (post.Get<WayPoint>() is var point && point != null && (isOpen == null || isOpen(point) || RunsUpTo(point)))
                runsToGoal.Begin(point);
        runsToGoal.Count(TeamFilter, isOpen);
    }

    bool Overlooks(Vector3 post, Vector3 body)
    {
        var eye = post + Vector3.UnitY * correctionEyePoint;
        var way = body - eye;
        float distance = way.Length();
        return distance is > AtTheBomb and < GuardRange && LineOfSight.IsFreeToShoot(eye, body);
    }

    // To where he sees the enemy: while that one is there, nobody can run to his way point.
    void Hunt(GameCharacter? enemy)
    {
        var hideout = enemy != null ? GoalOf(enemy) : null;
        if (enemy == null || hideout == null) return;
        var place = enemy.IsMoving() ? hideout.position : enemy.position;
        if (goal == (object)enemy && refuge == place && (!HuntsWorker || Body.IsMoving() || ledFrom == Body.waypointCurrent)) return;
        (goal, refuge, ledFrom) = (enemy, place, Body.waypointCurrent);
        var bomb = IsAtBomb(enemy) ? Array.Find(Sites, one => one != null && CharacterHuman.Reaches(enemy.position, one)) : null;
        var body = bomb != null ? WorkerAt(bomb, enemy.position) : place + Vector3.UnitY * KneelingHead;
        var posts = FromAnotherSide(enemy, place, Array.FindAll(AllPoints, post => post.Get<WayPoint>() != vainPost && Overlooks(post.Position, body)));
        LeadTo(enemy == stormed ? [hideout.Object] : posts.Length == 0 || RunsUpTo(hideout) ? [.. posts, hideout.Object] : posts);
    }

    // There he kneels beside the enemy's covers, not behind them.
    public bool HuntsFrom(WayPoint post) => (goal is GameCharacter || guardsGoal) && runsToGoal.From(post) == 0;

    GameCharacter? NearestEnemy()
    {
        GameCharacter? nearest = null;
        foreach (var actor in Enemies)
            if (actor is GameCharacter enemy && enemy != null && enemy != Body && !enemy.IsDead()
                && (nearest == null || DistanceTo(enemy) < DistanceTo(nearest))) nearest = enemy;
        return nearest;
    }

    // A life lasts for the whole round: nobody runs up to an enemy, but stays and shoots. Only a guard who is well goes on to his burning bomb.
    void KeepDistance(WayPoint here)
    {
        if (!isCautious || HuntsWorker || stormed != null || ways.Count == 0 || Util.IsOffenceTeam(Body) && GuardsBomb && IsWell) return;
        ways.RemoveAll(way => IsNearEnemy(here.Link(way)!.position));
        if (ways.Count == 0) barredAt = Clock.Now;
    }

    bool IsWell => Body.Status is { } full && Body.fHealth_s > full.MaxHealth / 2;

    bool IsNearEnemy(Vector3 place)
    {
        foreach (var seen in enemyState)
            if (seen.gameChar != null && !seen.gameChar.IsDead() && Vector3.Distance(seen.gameChar.position, place) < Apart) return true;
        return false;
    }

    // Leaves the ways that lead him nearer. Where none does, somebody is in his way: he tries the other site, or leaves the
    // burning bomb to whoever is nearer by then, or takes another post.
    void KeepWaysToGoal(WayPoint here)
    {
        const float ForTheWay = 3;      // seconds, until a mate has left it
        if ((leavesBomb || lingers) && !makesWay) ways.Clear();
        if (goal == null || ways.Count == 0) return;
        int nearest = int.MaxValue;
        foreach (var way in ways) nearest = Math.Min(nearest, runsToGoal.From(here.Link(way)));
        if (runsToGoal.From(here) > leash && nearest >= runsToGoal.From(here)) (site, post, takesBomb) = (null, null, false);
        bool isExpected = goal is DemolitionBomb || timePresses && Util.IsDemolitionModePlay();
        bool waits = HuntsWorker || GuardsBomb || !makesWay && isExpected && Clock.Now < ranAt + ForTheWay;
        if (waits) nearest = Math.Min(nearest, runsToGoal.From(here));      // rather than runs away from there
        ways.RemoveAll(way => runsToGoal.From(here.Link(way)) > Math.Max(leash, strays ? nearest + 1 : nearest));
    }
}
