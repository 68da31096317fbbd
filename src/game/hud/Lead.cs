using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// The way that the player does best to run while nobody is in sight: to the nearest enemy, in a demolition to the bomb; at low health
// to a box that heals, or else to where no enemy sees him. It knows no more than a radar would.
public sealed class Lead
{
    public enum Aims { None, Enemy, Box, Site, Cover }

    const float Pace = .25f;            // seconds between two counts
    const float OnTheRun = 1.3f;           // metres from a box to the line between two points, on which it was put
    const float BoxReach = 1.6f;        // metres from a box to a run that touches it: soldiers run round their cover, beside that line
    const float LongestWayToBox = 45, WayWorthABox = 25;        // the latter while he still has a third, and is not on his way to one
    const float PaceToBox = 3;          // metres a second, in a straight line, with a breath behind each cover on the way
    const float WorthTurning = 4;       // metres: of two ways of the same length he is shown one
    const float WorthSeeing = 3;        // metres: rather than round a corner he is led to where he sees his enemy
    const float Detour = .4f;           // of two ways about as long he is shown the one that heads for the bomb or the box, which he sees marked
    const float WorthAnotherGoal = 15;  // metres that it must be nearer
    const float RangeOfThreats = 35;    // metres
    const float TimeToObey = 10;        // seconds: while he stands still, he is not told another way sooner
    const float TimeToForget = 1.2f;    // seconds, unless he has had to do something else so long
    const float TimeToTakeCover = 3;    // seconds, likewise for the badly hurt, also while he turns
    const float TimeToHide = 1.5f;      // seconds: once he has been told of cover, no box calls him away from it sooner
    const float TimeToRest = 10;        // seconds, and no fight: nothing heals him there
    const float TimeToCalm = 4;         // seconds after a hit: until then, the way to a box leads through fire
    const float Lull = 1.5f;            // seconds, if it is close by
    const float TimeToStay = 8;         // seconds: sooner no way leads back to where he has just been, unless he is hit
    const float TimeToLookOut = 2.5f, RangeToLookOut = 26;      // seconds and metres: whoever comes near an enemy looks for him before he runs on
    const float TimeAtPost = 15, NearestFromPost = 14, FarthestFromPost = 50;       // seconds and metres, with a sniper rifle
    const float GuardRange = 14, ShortOfBomb = 1.2f;        // metres: from so near one guards a bomb that one sees; the latter is the bomb's own size
    const float HurtPercent = 60, SpentPercent = 10;    // of his health. Spent, he had better not look for a fight
    public const float BadlyHurtPercent = 30;           // the cross beside it is red then, too

    readonly WayLengths ways = new(), waysToGoal = new();
    readonly List<Vector3> path = [];
    readonly List<WayPoint> points = [];        // of the level; they do not change
    WayPoint? from, next;
    WayPoint? goal;                     // where the enemy was when he was chosen: after him, the way would turn with his every step
    WayPoint? cover;                    // the last that he was told of
    WayPoint? beyondBox;                // where a run ends that has just passed through one
    bool hasHidden;                     // long enough, since he was hit last: nothing heals him there
    WayPoint? behind, stoodAt;          // where he has been before, and last; not where he stopped between two covers
    DemolitionBomb? calling;            // that burned when he was last led to a site: the way to another is no reason to keep to it
    WayPoint? post;                     // from where a sniper sees an enemy far off
    bool ran, hasWaited;
    WayPoint? faced;                    // the way that he would take straight ahead
    float facedAt;
    float wait, toldAt, shownAt, coverToldAt, hidesSince;
    float health, hitAt = float.NegativeInfinity, unsafeUntil;

    public Aims Aim { get; private set; }
    public CharacterHuman? Enemy { get; private set; }  // to whom the way leads, or for whom he looks
    public bool LooksOut { get; private set; }          // for him, before he runs on
    public float ArrivedAt { get; private set; } = float.NegativeInfinity;
    public WayPoint? Next => next;                      // where to run first
    public GameItemBox? BoxOnWay { get; private set; }  // which the next run passes through
    public GameItemBox? Box { get; private set; }       // to which the way leads, with this run or a later one
    public bool IsExposed { get; private set; }         // no cover is open to him: he has to face who sees him
    public bool GoesRound { get; private set; }         // to where the enemy's cover hides him no more
    public bool IsCareful { get; private set; }         // badly hurt, he has waited long enough: he goes on from cover to cover
    public bool IsUnsafe => Clock.Now < unsafeUntil;    // he has been hit while he ducked: this cover is none
    public int? Slot { get; private set; }              // the move key that runs there; it changes with the view

    // Where he is running as he was told to. The keys count from there already, which nobody sees: until he arrives, none is named.
    public WayPoint? RunsTo { get; private set; }

    public bool Leads(Aims aim) => Aim == aim && Slot != null;

    // `foe`: with whom he is in a fight, at arm's length. Nobody else counts then. `lost`: who has gone behind cover.
    // `hasWaited`: long enough for him to come out again.
    public void Update(CharacterHuman me, GameActor? foe, CharacterHuman? lost = null, bool hasWaited = false)
    {
        this.hasWaited = hasWaited;
        bool runs = me.eMovingState == EMovingState.MoveWayPoint;
        var here = runs ? me.waypointTo : me.waypointCurrent;
        if (here == null) return;
        if (me.fHealth_s < health)
        {
            (hitAt, hasHidden) = (Clock.Now, false);
            if (!runs && me.eActionState is EActionState.Idle or EActionState.Reload) unsafeUntil = Clock.Now + TimeToTakeCover;
        }
        health = me.fHealth_s;
        if (runs) unsafeUntil = 0;
        NoteRun(me, runs, here);
        if (!runs) RunsTo = beyondBox = null;
        else if (here != from) RunsTo = here == next || Aim is Aims.None or Aims.Enemy or Aims.Site ? here : null;
        if (RunsTo != null && BoxOnWay is GameItemBox box && (box == null || IsBehind(me, box, RunsTo))) (beyondBox, BoxOnWay, wait) = (RunsTo, null, 0);
        bool hasMovedOn = here != from || next != null && RunsTo == null && SlotOf(me, next) == null && !IsLinked(here, next);
        if ((wait -= Clock.Delta) <= 0 || hasMovedOn)
        {
            wait = Pace;
            if (RunsTo != null && RunsTo == beyondBox) KeepOn(here, Aims.None);
            else if (RunsTo != null && BoxOnWay != null) KeepOn(here, Aims.Box);
            else if (RunsTo != null && RunsTo == cover) KeepOn(here, Aims.Cover);
            else Choose(me, here, foe, lost);
        }
        Slot = next != null && RunsTo == null ? SlotOf(me, next) : null;
    }

    void NoteRun(CharacterHuman me, bool runs, WayPoint here)
    {
        if (runs) ArrivedAt = Clock.Now;
        else if (ran) wait = 0;
        if (!runs && here != me.virtualWayPoint) stoodAt = here;
        else if (runs && !ran && stoodAt != here) behind = stoodAt;
        ran = runs;
    }

    bool HasComeUnhurt => hitAt < ArrivedAt;
    bool TurnsBack(WayPoint? link) => link != null && link == behind && HasComeUnhurt && Clock.Now < ArrivedAt + TimeToStay;

    // On the ground there is one way at most: the one that he is told, or for a moment the one that he has turned to.
    public void ShowLine(bool shown, WayPoint? faced)
    {
        const float Moment = 3, Withdrawal = .6f;       // seconds
        if (shown) shownAt = Clock.Now;
        if (faced != this.faced) (this.faced, facedAt) = (faced, Clock.Now);
        if (from == null) return;
        if (shown && RunsTo == null && next != null) from.ShowLead(next);
        else from.ShowLead(faced != null ? faced : from, WayPoint.Alike * Math.Clamp((facedAt + Moment - Clock.Now) / Withdrawal, 0, 1));
    }

    static bool IsBehind(CharacterHuman me, GameItemBox box, WayPoint goal) => Vector3.Dot(box.position - me.position, goal.position - me.position) <= 0;

    // Nothing changes his mind on the way.
    void KeepOn(WayPoint here, Aims aim)
    {
        if (from != null && from != here) from.ShowLead(null);
        (from, next, Aim, hidesSince) = (here, null, aim, Clock.Now);
    }

    public void End()
    {
        if (Aim == Aims.None && from == null) return;
        if (from != null) from.ShowLead(null);
        (from, next, goal, cover, RunsTo, Slot, Enemy, Aim, wait, health) = (null, null, null, null, null, null, null, Aims.None, 0, 0);
        (behind, stoodAt, post, Box, LooksOut, ArrivedAt) = (null, null, null, null, false, float.NegativeInfinity);
    }

    static int? SlotOf(CharacterHuman me, WayPoint goal)
    {
        for (int slot = 0; slot < (int)EWayPointLinkDir.None; slot++)
            if (me.WayPointInSlot(slot) == goal) return slot;
        return null;
    }

    public static bool IsHurt(CharacterHuman me) => HasLessThan(HurtPercent, me);

    public static bool IsBadlyHurt(CharacterHuman me) => HasLessThan(BadlyHurtPercent, me);

    static bool HasLessThan(float percent, CharacterHuman me) => me.CurrentStatus is { } full && me.fHealth_s * 100 < full.MaxHealth * percent;

    void Choose(CharacterHuman me, WayPoint here, GameActor? foe, CharacterHuman? lost)
    {
        if (from != null && from != here) from.ShowLead(null);
        var before = here == from && IsLinked(here, next) ? next : null;        // where he stops on a run, the links change
        bool isTold = before != null && Aim == Aims.Enemy && Clock.Now < shownAt + TimeToForget && Clock.Now < toldAt + TimeToObey, goesRound = GoesRound;
        if (Aim != Aims.Cover) hidesSince = Clock.Now;
        bool isHiding = Aim == Aims.Cover && Clock.Now < hidesSince + TimeToHide;
        bool isSpent = HasLessThan(SpentPercent, me);
        hasHidden |= Aim == Aims.Cover && Clock.Now > hidesSince + TimeToRest && Clock.Now > hitAt + TimeToCalm;
        if (here != from && here != cover && !IsLinked(here, cover)) cover = null;
        bool goesToBox = Aim == Aims.Box;
        (from, next, Aim, IsExposed, BoxOnWay, GoesRound, LooksOut) = (here, null, Aims.None, false, null, false, false);
        if (points.Count == 0) FindPoints();
        int team = me.pvp_CheckTeamID_UseWaypoint;
        bool winsByWaiting = IsBadlyHurt(me) && GameUI.IsWonByWaiting, mayGoOn = hasHidden && !winsByWaiting;
        IsCareful = mayGoOn && IsBadlyHurt(me);
        bool hides = !mayGoOn && (isSpent || IsBadlyHurt(me) && !GameUI.KnowsTheGame);
        bool isUnderFire = hides && !goesToBox && Clock.Now < hitAt + TimeToCalm && WhoSees(here.position, me) != null;
        bool mayGoFar = !isHiding && !isUnderFire;
        var bombs = Util.GetGameMode<DemolitionMode>();
        var burning = bombs != null ? bombs.BurningBomb : null;
        bool isDefusing = burning != null && burning.IsWorkedOn;        // then nothing else counts
        if (IsHurt(me) && !winsByWaiting && !isDefusing && (mayGoFar || Clock.Now > hitAt + Lull))
        {
            BeginAtBoxes(me, team);
            if (RunThroughBox(me, here, team, burning) is WayPoint link) (next, Aim) = (link, Aims.Box);
            else if (mayGoFar && burning == null && LeadsOn(here, before, team,
                isSpent || IsCareful ? float.PositiveInfinity : goesToBox || IsBadlyHurt(me) ? LongestWayToBox : WayWorthABox))
            {
                Aim = Aims.Box;
                if (!me.IsMoving()) BoxOnWay = BoxOnRun(me, next!, LongestWayToBox);
            }
        }
        Box = Aim != Aims.Box ? null : BoxOnWay != null ? BoxOnWay : ways.GoalFrom(next) as GameItemBox;
        var gunman = !IsUnsafe || isDefusing || hides || foe != null && !IsDefenceless(me) ? null
            : foe is CharacterHuman one ? one : lost != null ? lost : WhoSees(here.position, me);
        if (next == null && gunman != null && WayOutOfSight(me, here, gunman, before, team) is WayPoint shelter)
            (next, cover, Aim) = (shelter, shelter, Aims.Cover);
        else if (next == null && bombs != null)
        {
            ways.Clear();
            BeginAtBombs(burning, mayGuard: Util.IsOffenceTeam(me) && !isDefusing);
            if (LeadsOn(here, burning == calling ? before : null, team)) Aim = Aims.Site;
            calling = burning;
        }
        else if (next == null && hides)
        {
            Aim = Aims.Cover;
            next = !me.bNotWayPoint ? WayToCover(me, here, team) : cover != null ? cover : cover = NearestLink(here, me.position);
            IsExposed = next == null && cover != here && WhoSees(here.position, me) != null;
            bool isOnTheWay = me.eMovingState == EMovingState.MoveWayPoint && next == null && !IsExposed;       // of himself
            if (isOnTheWay) RunsTo = cover = here;
        }
        else if (next == null)
        {
            if (isTold && IsOpen(before, team) && (foe == null || foe == Enemy) && IsAnyoneLeft(me))
            {
                (next, Aim, GoesRound) = (before, Aims.Enemy, goesRound);
                if (Enemy != null && !Enemy.CanBeSeen) Enemy = null;
                return;
            }
            bool mayGoRound = hasWaited || !IsCareful && !IsSniper(me);
            if (lost != null && mayGoRound && (foe == null || foe == lost)) next = WayRound(me, here, lost, before, team);
            GoesRound = next != null;
            if (!GoesRound) LeadToEnemy(me, here, before, team, foe);
            else (Aim, Enemy, goal) = (Aims.Enemy, lost, null);
            if (next != before) toldAt = Clock.Now;
            if (MayLookOut(me)) (next, Aim, GoesRound, LooksOut) = (null, Aims.None, false, true);
            return;
        }
        (Enemy, goal) = (null, null);
    }

    bool MayLookOut(CharacterHuman me) => !ran && !hasWaited && !me.bNotWayPoint && HasComeUnhurt && Clock.Now < ArrivedAt + TimeToLookOut
        && Enemy != null && Vector3.Distance(Enemy.position, me.position) < RangeToLookOut && FacesNoWall(me, Enemy.HeadPosition);

    // Where he stands upright: from behind a house nobody is to be waited for.
    public static bool FacesNoWall(GameCharacter me, Vector3 place)
    {
        const float Eyes = 1.5f, CloseBy = 5;      // metres
        var eye = me.position + Vector3.UnitY * Eyes;
        return !Physics.Ray(eye, place - eye, out _, MathF.Min(CloseBy, Vector3.Distance(eye, place)), GameRayCheckLayer.GroundLayerMask);
    }

    public static bool IsAnyoneLeft(CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman { CanBeSeen: true }) return true;
        return false;
    }

    static bool IsLinked(WayPoint here, WayPoint? goal)
    {
        for (var way = EWayPointLinkDir.Forward; goal != null && way <= EWayPointLinkDir.BackWard; way++)
            if (here.Link(way) == goal) return true;
        return false;
    }

    // The shortest run to where he can be shot.
    WayPoint? WayRound(CharacterHuman me, WayPoint here, CharacterHuman lost, WayPoint? before, int team)
    {
        const float Eyes = 1.5f, Waist = .8f, Berth = 4;       // metres
        WayPoint? best = null;
        float least = float.PositiveInfinity;
        for (var way = EWayPointLinkDir.Forward; way <= EWayPointLinkDir.BackWard; way++)
        {
            if (here.Link(way) is not WayPoint link || !IsOpen(link, team) || TurnsBack(link) || Vector3.Distance(link.position, lost.position) < Berth) continue;
            Vector3 eye = link.position + Vector3.UnitY * Eyes, line = lost.position + Vector3.UnitY * Waist - eye;
            if (line.Length() > RangeOfThreats || Physics.Ray(eye, line, out _, line.Length(), GameRayCheckLayer.GroundLayerMask)) continue;
            float run = Vector3.Distance(me.position, link.position) - (link == before ? WorthTurning : 0);
            if (run < least) (best, least) = (link, run);
        }
        return best;
    }

    void LeadToEnemy(CharacterHuman me, WayPoint here, WayPoint? before, int team, GameActor? foe)
    {
        if (foe == null && IsSniper(me) && LeadToPost(here, before, team, me)) return;
        ways.Clear();
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman enemy && Counts(enemy) && PlaceOf(enemy, here, team) is WayPoint place) ways.Begin(place, enemy);
        ways.Count(team);
        var (link, left) = Shortest(ways, here, before, team);
        if (goal != null && goal != here && Counts(Enemy) && Shortest(waysToGoal, here, before, team) is var kept
            && kept.Left < left + WorthAnotherGoal) next = kept.Link;
        else
        {
            next = link;
            Enemy = ways.GoalFrom(link) as CharacterHuman;
            goal = Enemy != null ? PlaceOf(Enemy, here, team) : null;
            waysToGoal.Clear();
            if (goal != null) waysToGoal.Begin(goal, goal);
            waysToGoal.Count(team);
        }
        if (next != null) Aim = Aims.Enemy;

        bool Counts(CharacterHuman? enemy) => enemy != null && enemy.CanBeSeen && (foe == null || enemy == foe);
    }

    public static bool IsSniper(CharacterHuman me) => me.currentWeapon is var gun && gun != null && gun.eType == EWeaponType.Sniper;

    // A sniper runs to where he sees one far off, and stays there for a while. False when there is no such place.
    bool LeadToPost(WayPoint here, WayPoint? before, int team, CharacterHuman me)
    {
        bool isDone = here == post && !ran && (hasWaited || !HasComeUnhurt || Clock.Now > ArrivedAt + TimeAtPost
            || Enemy != null && !FacesNoWall(me, Enemy.HeadPosition));
        if (post == null || isDone || Enemy == null || !Enemy.CanBeSeen)
        {
            ways.Clear();
            foreach (var actor in me.teamInfo?.enemies ?? [])
                if (actor is CharacterHuman { CanBeSeen: true } enemy)
                    foreach (var point in points)
                        if (!(isDone && point == here) && point.IsOpenTo(team) && Overlooks(point, enemy)) ways.Begin(point, (point, enemy));
            ways.Count(team);
            if (ways.GoalFrom(here) is not (WayPoint place, CharacterHuman seen)) return false;
            (post, Enemy, goal) = (place, seen, null);
            waysToGoal.Clear();
            waysToGoal.Begin(post, post);
            waysToGoal.Count(team);
        }
        if (here == post) LooksOut = true;
        else next = Shortest(waysToGoal, here, before, team).Link;
        if (next != null) Aim = Aims.Enemy;
        return LooksOut || next != null;
    }

    static bool Overlooks(WayPoint point, CharacterHuman enemy) =>
        Vector3.Distance(point.position, enemy.position) > NearestFromPost && Sees(point, enemy, FarthestFromPost);

    static bool Sees(WayPoint point, CharacterHuman enemy, float range)
    {
        const float Eyes = 1.5f;
        Vector3 eye = point.position + Vector3.UnitY * Eyes, way = enemy.position + Vector3.UnitY * Eyes - eye;
        return way.Length() < range && !Physics.Ray(eye, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }

    // One place until he is there or it is no cover any more: with each step of an enemy another one would look best. There he stays
    // until he is hit.
    WayPoint? WayToCover(CharacterHuman me, WayPoint here, int team)
    {
        if (cover == here && hitAt <= hidesSince && !IsOverrun(me)) return null;
        if (cover == here || !IsOpen(cover, team) || NearsAnEnemy(me, cover.position)) cover = null;
        if (cover != null && Clock.Now < coverToldAt + TimeToTakeCover) return cover;
        if (WhoSees(here.position, me) is not CharacterHuman threat) return null;
        if (cover == null || WhoSees(cover.position, me) != null) cover = WayOutOfSight(me, here, threat, cover, team);
        coverToldAt = Clock.Now;
        return cover;
    }

    // Where he is, somebody sees him: the shortest run that leads away from that one, to where nobody does. Who cannot shoot
    // back runs rather into another's sight than stays.
    static WayPoint? WayOutOfSight(CharacterHuman me, WayPoint here, CharacterHuman threat, WayPoint? before, int team)
    {
        const float InSight = 100;
        bool mayBeSeen = IsDefenceless(me);
        WayPoint? best = null;
        float least = float.PositiveInfinity, near = Vector3.Distance(here.position, threat.position);
        for (var way = EWayPointLinkDir.Forward; way <= EWayPointLinkDir.BackWard; way++)
        {
            if (here.Link(way) is not WayPoint link || !IsOpen(link, team)) continue;
            if (Vector3.Distance(link.position, threat.position) <= near || NearsAnEnemy(me, link.position)) continue;
            bool isSeen = WhoSees(link.position, me) != null;
            if (isSeen && !mayBeSeen) continue;
            float run = Vector3.Distance(here.position, link.position) - (link == before ? WorthTurning : 0) + (isSeen ? InSight : 0);
            if (run < least) (best, least) = (link, run);
        }
        return best;
    }

    static bool IsDefenceless(CharacterHuman me) =>
        me.eActionState == EActionState.Reload || me.currentWeapon is var gun && gun != null && gun.iRemainAmmun <= 0;

    // One who is hidden from him may stand on his way.
    static bool NearsAnEnemy(CharacterHuman me, Vector3 goal)
    {
        const float Berth = 7;      // metres; of one who is nearer already, it is enough to get away
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman { CanBeSeen: true } enemy) continue;
            if (DistanceFromRun(me.position, goal, enemy.position) < MathF.Min(Berth, Vector3.Distance(enemy.position, me.position) * .9f)) return true;
        }
        return false;
    }

    // The nearest who would see him duck there.
    static CharacterHuman? WhoSees(Vector3 place, CharacterHuman me)
    {
        const float Ducked = .7f;       // metres
        CharacterHuman? nearest = null;
        float least = RangeOfThreats;
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman { CanBeSeen: true } enemy) continue;
            Vector3 way = place + Vector3.UnitY * Ducked - enemy.HeadPosition;
            float distance = way.Length();
            if (distance < least && !Physics.Ray(enemy.HeadPosition, way, out _, distance, GameRayCheckLayer.GroundLayerMask)) (nearest, least) = (enemy, distance);
        }
        return nearest;
    }

    // An enemy stands on the open side of his cover.
    public static bool IsOverrun(CharacterHuman me)
    {
        const float CloseBy = 9;        // metres
        return WhoSees(me.position, me) is CharacterHuman enemy && Vector3.Distance(enemy.position, me.position) < CloseBy;
    }

    static bool IsOpen([NotNullWhen(true)] WayPoint? link, int team) => link != null && link.Usable && link.IsOpenTo(team);

    // Whoever comes to where I am is met on his way.
    WayPoint? PlaceOf(CharacterHuman enemy, WayPoint here, int team)
    {
        var place = enemy.eMovingState == EMovingState.MoveWayPoint ? enemy.waypointTo : enemy.waypointCurrent;
        bool serves = place != null && place != here && place != enemy.virtualWayPoint && place.IsOpenTo(team);
        return serves ? place : Nearest(enemy.position, team, here);
    }

    (WayPoint? Link, float Left) Shortest(WayLengths ways, WayPoint here, WayPoint? before, int team)
    {
        (WayPoint? Link, float Left) best = (null, float.PositiveInfinity);
        for (var way = EWayPointLinkDir.Forward; way <= EWayPointLinkDir.BackWard; way++)
        {
            if (here.Link(way) is not WayPoint link || !IsOpen(link, team) || TurnsBack(link)) continue;
            float left = Vector3.Distance(here.position, link.position) + ways.From(link) - (link == before ? WorthTurning : 0);
            var enemy = ways == waysToGoal ? Enemy : ways.GoalFrom(link) as CharacterHuman;
            if (left - WorthSeeing < best.Left && enemy != null && Sees(link, enemy, RangeOfThreats)) left -= WorthSeeing;
            if (left < best.Left) best = (link, left);
        }
        return best;
    }

    static WayPoint? NearestLink(WayPoint here, Vector3 place)
    {
        WayPoint? nearest = null;
        for (var way = EWayPointLinkDir.Forward; way <= EWayPointLinkDir.BackWard; way++)
            if (here.Link(way) is WayPoint link && (nearest == null
                || Vector3.DistanceSquared(link.position, place) < Vector3.DistanceSquared(nearest.position, place))) nearest = link;
        return nearest;
    }

    // Not those that soldiers carry with them.
    void FindPoints()
    {
        foreach (var place in GameActor.GetLevelInfo() is LevelInfo level ? level.FindWayPoint() : [])
            if (place.Get<WayPoint>() is WayPoint point) points.Add(point);
    }

    // Where he may help himself already, or where every way leads off, there is none.
    bool LeadsOn(WayPoint here, WayPoint? before, int team, float longest = float.PositiveInfinity)
    {
        ways.Count(team);
        float left = ways.From(here), least = longest;
        if (left > longest) return false;
        for (var way = EWayPointLinkDir.Forward; way <= EWayPointLinkDir.BackWard; way++) Consider(here.Link(way));
        return next != null;

        void Consider(WayPoint? link)
        {
            if (!IsOpen(link, team)) return;
            bool isOnTheRun = ways.GoalFrom(here) is GameItemBox box && box != null && PassesThrough(here, link, box);
            if (!isOnTheRun && ways.From(link) >= left) return;
            float way = isOnTheRun ? 0 : Vector3.Distance(here.position, link.position) + ways.From(link) - (link == before ? WorthTurning : 0);
            Vector3? marked = ways.GoalFrom(link) switch { DemolitionBomb bomb => bomb.Object.Position, GameItemBox aid => aid.position, _ => null };
            if (marked is { } place) way += Detour * Vector3.Distance(link.position, place);
            if (way < least) (next, least) = (link, way);
        }
    }

    // From where he stands: a box close by is not to be left behind. It calls nobody away from a bomb that burns.
    WayPoint? RunThroughBox(CharacterHuman me, WayPoint here, int team, DemolitionBomb? burning)
    {
        const float CloseBy = 14;
        WayPoint? best = null;
        float least = CloseBy;
        for (var way = EWayPointLinkDir.Forward; !me.IsMoving() && way <= EWayPointLinkDir.BackWard; way++)
            if (here.Link(way) is WayPoint link && IsOpen(link, team) && (burning == null || Guards(link, burning)) && BoxOnRun(me, link, least) is GameItemBox box)
                (best, BoxOnWay, least) = (link, box, Vector3.Distance(box.position, me.position));
        return best;
    }

    // As he would run round what is in the way.
    GameItemBox? BoxOnRun(CharacterHuman me, WayPoint link, float farthest)
    {
        GameItemBox? found = null;
        foreach (var box in Scene.All<GameItemBox>())
        {
            if (!Awaits(box, me) || Vector3.Distance(box.position, me.position) >= farthest) continue;
            if (found == null && (me.naviAgent == null || !me.naviAgent.FindPath(link.position, path))) return null;
            for (int i = 1; i < path.Count; i++)
                if (DistanceFromRun(path[i - 1], path[i], box.position) < BoxReach) found = box;
        }
        return found;
    }

    // At all sites, until a bomb burns.
    void BeginAtBombs(DemolitionBomb? burning, bool mayGuard)
    {
        foreach (var bomb in Scene.All<DemolitionBomb>())
            if (burning == null || bomb == burning)
                foreach (var point in points)
                    if (CharacterHuman.Reaches(point.position, bomb) || burning != null && mayGuard && Guards(point, bomb)) ways.Begin(point, bomb);
    }

    static bool Guards(WayPoint point, DemolitionBomb bomb)
    {
        const float Eyes = 1.5f, Waist = .8f;       // metres: who is at the bomb is seen, too
        Vector3 eye = point.position + Vector3.UnitY * Eyes, way = bomb.Object.Position + Vector3.UnitY * Waist - eye;
        return way.Length() < GuardRange && !Physics.Ray(eye, way, out _, MathF.Max(way.Length() - ShortOfBomb, 0), GameRayCheckLayer.GroundLayerMask);
    }

    // One that is gone when he comes has cost him his cover for nothing.
    static bool Awaits(GameItemBox box, CharacterHuman me) => box.Heals && box.TimeLeft > Vector3.Distance(box.position, me.position) / PaceToBox;

    void BeginAtBoxes(CharacterHuman me, int team)
    {
        ways.Clear();
        foreach (var box in Scene.All<GameItemBox>())
            if (Awaits(box, me))
                foreach (var point in points)
                    if (IsOnARunFrom(point, box, team)) ways.Begin(point, box, Vector3.Distance(point.position, box.position));
    }

    static bool IsOnARunFrom(WayPoint point, GameItemBox box, int team)
    {
        foreach (var link in point.LinkForward)
            if (IsOpen(link, team) && PassesThrough(point, link, box)) return true;
        for (var way = EWayPointLinkDir.Left; way <= EWayPointLinkDir.BackWard; way++)
            if (point.Link(way) is WayPoint link && IsOpen(link, team) && PassesThrough(point, link, box)) return true;
        return false;
    }

    static bool PassesThrough(WayPoint point, WayPoint link, GameItemBox box) => DistanceFromRun(point.position, link.position, box.position) < OnTheRun;

    static float DistanceFromRun(Vector3 from, Vector3 to, Vector3 place)
    {
        Vector3 run = to - from, way = place - from;
        float along = Math.Clamp(Vector3.Dot(way, run) / MathF.Max(run.LengthSquared(), .01f), 0, 1);
        return Vector3.Distance(way, run * along);
    }

    WayPoint? Nearest(Vector3 place, int team, WayPoint except)
    {
        WayPoint? nearest = null;
        foreach (var point in points)
            if (point != except && point.IsOpenTo(team) && (nearest == null
                || Vector3.DistanceSquared(point.position, place) < Vector3.DistanceSquared(nearest.position, place))) nearest = point;
        return nearest;
    }
}
