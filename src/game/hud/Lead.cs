using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// The way that the player does best to run while nobody is in sight: to a cover from where he can shoot an enemy, in a demolition to the
// bomb; at low health to a box that heals, or else to where no enemy sees him. It knows no more than a radar would.
public sealed class Lead
{
    public enum Aims { None, Enemy, Box, Site, Cover }

    readonly record struct Run(WayPoint To, float Length, bool IsCovered);      // the latter: at its end nobody sees him

    const float Pace = .25f;            // seconds between two counts
    const float OnTheRun = 1.3f;           // metres from a box to the line between two points, on which it was put
    const float BoxReach = 1.6f;        // metres from a box to a run that touches it: soldiers run round their cover, beside that line
    const float LongestWayToBox = 45, WayWorthABox = 25;        // the latter while he still has a third, and is not on his way to one
    const float PaceToBox = 3;          // metres a second, in a straight line, with a breath behind each cover on the way
    const float WorthTurning = 4;       // metres: of two ways of the same length he is shown one
    const float WorthObeying = 20;      // the same to who reads of one at this moment
    const float InSight = 8;            // metres that a way may be longer if its first run ends where no enemy sees him
    const float Detour = .4f;           // of two ways about as long he is shown the one that heads for the bomb or the box, which he sees marked
    const float RangeOfThreats = 35;    // metres
    const float TimeToObey = 10;        // seconds: while he stands still, he is not told another way sooner
    const float TimeToForget = 1.2f;    // seconds, unless he has had to do something else so long
    const float TimeToTakeCover = 3;    // seconds, likewise for the badly hurt, also while he turns
    const float TimeToHide = 1.5f;      // seconds: once he has been told of cover, no box calls him away from it sooner
    const float TimeToRest = 10, RangeOfRest = 15;      // seconds and metres: nothing heals him there, and nobody comes
    const float CloseBy = 9;            // metres: who is so near soon stands on the open side of any cover
    const float TimeToStay = 8;         // seconds: sooner no way leads back to where he has just been, unless he is hit
    const float Patience = 4, SniperPatience = 15;      // seconds: so long he looks out for an enemy before he runs on
    const float GuardRange = 14, ShortOfBomb = 1.2f;        // metres: from so near one guards a bomb that one sees; the latter is the bomb's own size
    const float HurtPercent = 60, SpentPercent = 10;    // of his health. Spent, he had better not look for a fight
    public const float BadlyHurtPercent = 30;           // the cross beside it is red then, too

    readonly WayLengths ways = new(), waysToPost = new();
    readonly List<Vector3> path = [];
    readonly List<WayPoint> points = [];        // of the level; they do not change
    WayPoint? from, next;
    readonly List<Run> runs = [];       // that he can begin now
    WayPoint? cover;                    // the last that he was told of
    WayPoint? beyondBox;                // where a run ends that has just passed through one
    WayPoint? behind, stoodAt;          // where he has been before, and last; not where he stopped between two covers
    DemolitionBomb? calling;            // that burned when he was last led to a site: the way to another is no reason to keep to it
    WayPoint? post;                     // from where he sees his enemy: after that one himself, the way would turn with his every step
    bool ran, hasWaited, hasRested, isCovered;
    WayPoint? faced;                    // the way that he would take straight ahead
    float facedAt;
    float wait, toldAt, shownAt, coverToldAt, hidesSince, looksOutSince;
    float health, hitAt = float.NegativeInfinity, unsafeUntil;

    public Aims Aim { get; private set; }
    public CharacterHuman? Enemy { get; private set; }  // to whom the way leads, or for whom he looks
    public bool LooksOut { get; private set; }          // for him, before he runs on
    public float ArrivedAt { get; private set; } = float.NegativeInfinity;
    public WayPoint? Next => next;                      // where to run first
    public GameItemBox? BoxOnWay { get; private set; }  // which the next run passes through
    public GameItemBox? Box { get; private set; }       // to which the way leads, with this run or a later one
    public bool IsCovered => isCovered && !IsUnsafe;    // while he ducks where he is, nobody can hit him
    public bool IsExposed { get; private set; }         // no cover is open to him: he has to face who sees him
    public bool IsUnsafe => Clock.Now < unsafeUntil;    // he has been hit while he ducked: this cover is none
    public int? Slot { get; private set; }              // the move key that runs there; it changes with the view

    // Where he is running as he was told to. The keys count from there already, which nobody sees: until he arrives, none is named.
    public WayPoint? RunsTo { get; private set; }

    public bool Leads(Aims aim) => Aim == aim && Slot != null;

    // `foe`: with whom he is in a fight, at arm's length. Nobody else counts then. `hasWaited`: long enough for one behind cover to come out.
    public void Update(CharacterHuman me, GameActor? foe, bool hasWaited = false)
    {
        this.hasWaited = hasWaited;
        bool runs = me.eMovingState == EMovingState.MoveWayPoint;
        var here = runs ? me.waypointTo : me.waypointCurrent;
        if (here == null) return;
        if (me.fHealth_s < health)
        {
            (hitAt, hidesSince, hasRested) = (Clock.Now, Clock.Now, false);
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
            else Choose(me, here, foe);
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
        (from, next, Aim, hidesSince, isCovered) = (here, null, aim, Clock.Now, false);
    }

    public void End()
    {
        if (Aim == Aims.None && from == null) return;
        if (from != null) from.ShowLead(null);
        (from, next, cover, RunsTo, Slot, Enemy, Aim, wait, health) = (null, null, null, null, null, null, Aims.None, 0, 0);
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

    void Choose(CharacterHuman me, WayPoint here, GameActor? foe)
    {
        if (from != null && from != here) from.ShowLead(null);
        var before = here == from && IsLinked(here, next) ? next : null;        // where he stops on a run, the links change
        bool isTold = Aim == Aims.Enemy && Clock.Now < shownAt + TimeToForget && Clock.Now < toldAt + TimeToObey;
        bool isHiding = Aim == Aims.Cover && Clock.Now < hidesSince + TimeToHide, goesToBox = Aim == Aims.Box;
        if (Aim != Aims.Cover) hidesSince = Clock.Now;
        hasRested |= Clock.Now > hidesSince + TimeToRest;
        if (!LooksOut) looksOutSince = Clock.Now;
        (from, next, Aim, IsExposed, BoxOnWay, LooksOut) = (here, null, Aims.None, false, null, false);
        if (points.Count == 0) FindPoints();
        int team = me.pvp_CheckTeamID_UseWaypoint;
        var bombs = Util.GetGameMode<DemolitionMode>();
        var burning = bombs != null ? bombs.BurningBomb : null;
        bool isBadlyHurt = IsBadlyHurt(me), hides = (HasLessThan(SpentPercent, me) || isBadlyHurt && !GameUI.KnowsTheGame)
            && (!hasRested || GameUI.IsWonByWaiting || HasOneWithin(RangeOfRest, me));
        FindRuns(me, here, burning == calling ? before : null, team);
        calling = burning;
        bool isDefusing = burning != null && burning.IsWorkedOn;        // then nothing else counts
        if (IsHurt(me) && !(isBadlyHurt && GameUI.IsWonByWaiting) && !isDefusing && !isHiding)
        {
            float longest = hides ? float.PositiveInfinity : goesToBox ? LongestWayToBox : WayWorthABox;
            BeginAtBoxes(me, team);
            if (RunThroughBox(me, burning) is WayPoint link) (next, Aim) = (link, Aims.Box);
            else if (burning == null && LeadsOn(here, team, longest, isSafe: true))
            {
                Aim = Aims.Box;
                if (!me.IsMoving()) BoxOnWay = BoxOnRun(me, next!, LongestWayToBox);
            }
        }
        Box = Aim != Aims.Box ? null : BoxOnWay != null ? BoxOnWay : ways.GoalFrom(next) as GameItemBox;
        isCovered = !me.IsMoving() && !me.bNotWayPoint && !HasOneWithin(CloseBy, me) && !IsSeen(me.position, me);
        bool seeksCover = burning == null && (hides || IsUnsafe || IsDefenceless(me));
        if (next == null && seeksCover && !IsCovered) next = WayToCover(me);
        if (next != null && Aim != Aims.Box) (cover, Aim) = (next, Aims.Cover);
        else if (next == null && bombs != null)
        {
            ways.Clear();
            BeginAtBombs(burning, mayGuard: Util.IsOffenceTeam(me) && !isDefusing);
            if (LeadsOn(here, team)) Aim = Aims.Site;
        }
        else if (next == null && hides)
        {
            Aim = Aims.Cover;
            bool isOnTheWay = me.eMovingState == EMovingState.MoveWayPoint;       // of himself
            if (isOnTheWay) RunsTo = cover = here;
            IsExposed = LooksOut = !isOnTheWay && !IsCovered;
        }
        else if (next == null)
        {
            LeadToPost(me, here, isTold ? before : null, team, foe);
            if (next != before) toldAt = Clock.Now;
            return;
        }
        (Enemy, post) = ((foe != null ? foe : LooksOut ? me.NearestEnemy() : null) as CharacterHuman, null);
    }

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

    // What he may do next, whatever it is good for: nobody is led past an enemy, or up to one.
    void FindRuns(CharacterHuman me, WayPoint here, WayPoint? before, int team)
    {
        runs.Clear();
        var start = me.IsMoving() ? here.position : me.position;
        for (var way = EWayPointLinkDir.Forward; way <= EWayPointLinkDir.BackWard; way++)
            if (here.Link(way) is WayPoint link && IsOpen(link, team) && !NearsAnEnemy(me, start, link.position))
                runs.Add(new(link, Vector3.Distance(start, link.position) - (link == before ? WorthTurning : 0), !IsSeen(link.position, me)));
    }

    public static bool IsSniper(CharacterHuman me) => me.currentWeapon is var gun && gun != null && gun.eType == EWeaponType.Sniper;

    // To the nearest cover from where he can shoot one without meeting him. There he looks out for a while.
    void LeadToPost(CharacterHuman me, WayPoint here, WayPoint? told, int team, GameActor? foe)
    {
        float patience = IsSniper(me) ? SniperPatience : Patience;
        bool isDone = here == post && !ran && (hasWaited || !HasComeUnhurt || Clock.Now > looksOutSince + patience
            || Enemy != null && !FacesNoWall(me, Enemy.HeadPosition));
        if (post == null || isDone || Enemy == null || !Enemy.CanBeSeen || foe != null && foe != Enemy) FindPost(me, here, isDone, team, foe);
        Aim = Aims.Enemy;
        float least = float.PositiveInfinity;
        foreach (var run in runs)
        {
            if (post == null || here == post || TurnsBack(run.To)) continue;
            float left = run.Length + waysToPost.From(run.To) + (run.IsCovered ? 0 : InSight) - (run.To == told ? WorthObeying : 0);
            if (left < least) (next, least) = (run.To, left);
        }
        LooksOut = next == null && !ran && !me.bNotWayPoint;
        if (LooksOut) Aim = Aims.None;
    }

    void FindPost(CharacterHuman me, WayPoint here, bool isDone, int team, GameActor? foe)
    {
        ways.Clear();
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman { CanBeSeen: true } enemy && (foe == null || enemy == foe))
                foreach (var point in points)
                {
                    bool serves = point.IsOpenTo(team) && !TurnsBack(point) && (point != here || !isDone && Sees(here, enemy, Standing));
                    if (serves && Lack(point, enemy, me) is { } lack) ways.Begin(point, (point, enemy), lack);
                }
        ways.Count(team);
        (WayPoint Start, float Left) shortest = (here, ways.From(here));
        foreach (var run in runs)
            if (run.Length + ways.From(run.To) is var way && way < shortest.Left) shortest = (run.To, way);
        var nearest = foe != null ? foe as CharacterHuman : me.NearestEnemy();
        (post, Enemy) = ways.GoalFrom(shortest.Start) is (WayPoint place, CharacterHuman seen) ? (place, seen) : (null, nearest);
        waysToPost.Clear();
        if (post != null) waysToPost.Begin(post, post);
        waysToPost.Count(team);
    }

    // In metres of way, how much worse it is than the best; none if it is no post at all.
    static float? Lack(WayPoint point, CharacterHuman enemy, CharacterHuman me)
    {
        const float Low = .8f, AboveHisCover = 10, Blind = 30;
        var (nearest, farthest) = IsSniper(me) ? (14f, 50f) : (8f, 25f);
        float away = Vector3.Distance(point.position, enemy.position);
        if (away < nearest || away > farthest) return null;
        return Sees(point, enemy, Low) ? 0 : Sees(point, enemy, Standing) ? AboveHisCover : Blind;
    }

    const float Standing = 1.5f;        // metres above the ground

    static bool Sees(WayPoint point, CharacterHuman enemy, float height)
    {
        Vector3 eye = point.position + Vector3.UnitY * Standing, way = enemy.position + Vector3.UnitY * height - eye;
        return !Physics.Ray(eye, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }

    // One place until he is there or it is no cover any more: with each step of an enemy another one would look best.
    WayPoint? WayToCover(CharacterHuman me)
    {
        const float SeenThere = 100;
        bool mayBeSeen = me.bNotWayPoint || IsDefenceless(me);       // he runs rather into another's sight than stays
        WayPoint? best = null;
        float least = float.PositiveInfinity;
        foreach (var run in runs)
        {
            if (!run.IsCovered && !mayBeSeen) continue;
            float way = run.Length + (run.IsCovered ? 0 : SeenThere);
            if (run.To == cover && Clock.Now < coverToldAt + TimeToTakeCover) return cover;
            if (way < least) (best, least) = (run.To, way);
        }
        coverToldAt = Clock.Now;
        return best;
    }

    static bool IsDefenceless(CharacterHuman me) =>
        me.eActionState == EActionState.Reload || me.currentWeapon is var gun && gun != null && gun.iRemainAmmun <= 0;

    // One who is hidden from him may stand on his way.
    static bool NearsAnEnemy(CharacterHuman me, Vector3 start, Vector3 goal)
    {
        const float Berth = 7;      // metres; of one who is nearer already, it is enough to get away
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman { CanBeSeen: true } enemy) continue;
            if (DistanceFromRun(start, goal, enemy.position) < MathF.Min(Berth, Vector3.Distance(enemy.position, start) * .9f)) return true;
        }
        return false;
    }

    static bool HasOneWithin(float range, CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
            if (actor is CharacterHuman { CanBeSeen: true } enemy && Vector3.Distance(enemy.position, me.position) < range) return true;
        return false;
    }

    // By one who would see him duck there.
    static bool IsSeen(Vector3 place, CharacterHuman me)
    {
        const float Ducked = .7f;       // metres
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman { CanBeSeen: true } enemy) continue;
            Vector3 way = place + Vector3.UnitY * Ducked - enemy.HeadPosition;
            if (way.Length() < RangeOfThreats && !Physics.Ray(enemy.HeadPosition, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask)) return true;
        }
        return false;
    }

    static bool IsOpen([NotNullWhen(true)] WayPoint? link, int team) => link != null && link.Usable && link.IsOpenTo(team);

    // Not those that soldiers carry with them.
    void FindPoints()
    {
        foreach (var place in GameActor.GetLevelInfo() is LevelInfo level ? level.FindWayPoint() : [])
            if (place.Get<WayPoint>() is WayPoint point) points.Add(point);
    }

    // Where he may help himself already, or where every way leads off, there is none.
    bool LeadsOn(WayPoint here, int team, float longest = float.PositiveInfinity, bool isSafe = false)
    {
        ways.Count(team);
        float left = ways.From(here), least = longest;
        if (left > longest) return false;
        foreach (var run in runs)
        {
            if (isSafe && !run.IsCovered) continue;
            bool isOnTheRun = ways.GoalFrom(here) is GameItemBox box && box != null && PassesThrough(here, run.To, box);
            if (!isOnTheRun && ways.From(run.To) >= left) continue;
            float way = isOnTheRun ? 0 : run.Length + ways.From(run.To);
            Vector3? marked = ways.GoalFrom(run.To) switch { DemolitionBomb bomb => bomb.Object.Position, GameItemBox aid => aid.position, _ => null };
            if (marked is { } place) way += Detour * Vector3.Distance(run.To.position, place);
            if (way < least) (next, least) = (run.To, way);
        }
        return next != null;
    }

    // From where he stands: a box close by is not to be left behind. It calls nobody away from a bomb that burns.
    WayPoint? RunThroughBox(CharacterHuman me, DemolitionBomb? burning)
    {
        const float CloseBy = 14;
        WayPoint? best = null;
        float least = CloseBy;
        foreach (var run in runs)
            if (!me.IsMoving() && (burning == null || Guards(run.To, burning)) && BoxOnRun(me, run.To, least) is GameItemBox box)
                (best, BoxOnWay, least) = (run.To, box, Vector3.Distance(box.position, me.position));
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
}
