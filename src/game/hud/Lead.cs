using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// The way that the player does best to run while nobody is in sight: to a cover from where he can shoot an enemy, in a demolition to the
// bomb; hurt, to a box that heals; without rounds, or hit in his cover, to a better one. It knows no more than a radar would.
// One lasts as long as a life.
public sealed partial class Lead
{
    public enum Aims { None, Enemy, Box, Site, Cover }

    // What he may do next, whatever it is good for.
    // `IsCovered`: at its end a side of the cover hides him from all. `MeetsEnemy`: it passes one too closely. `LeadsNearer`: to whoever is the nearest.
    // `MayBurst`: a drum stands beside its end.
    readonly record struct Run(WayPoint To, float Length, bool IsCovered, bool MeetsEnemy, bool LeadsNearer, bool MayBurst);

    const float Pace = .25f;            // seconds between two counts
    const float Glance = .5f;           // seconds that an enemy may see him duck before his cover counts as none
    const float LongGlance = 1.5f;      // seconds, likewise for the almost dead; and so long he counts as seen in the open
    const float WorthTurning = 4;       // metres: of two ways of the same length he is shown one
    const float LongestStay = 8;        // seconds
    const float HurtPercent = 60;       // of his health
    public const float BadlyHurtPercent = 30;           // the cross beside it is red then, too
    const float AlmostDeadPercent = 10;

    readonly WayLengths ways = new(), waysToPost = new();
    readonly List<WayPoint> points = [];        // of the level; they do not change
    readonly List<Run> runs = [];       // that he can begin now
    WayPoint? from, next;
    WayPoint? cover;                    // that he is told of
    WayPoint? behind, stoodAt;          // where he has been before, and last; not where he stopped between two covers
    WayPoint? shown;                    // where he was last told to run
    float shownSince;
    WayPoint? faced;                    // the way that he would take straight ahead
    bool ran, asks;
    bool hasAwaited;                    // in vain: until he runs, any way to the fight will do
    float wait, toldAt, shownAt, facedAt, unsafeRoundAt;
    float stayed;                       // seconds that he has been told to stay here

    public Aims Aim { get; private set; }
    public float ArrivedAt { get; private set; } = float.NegativeInfinity;
    public WayPoint? Next => next;                      // where to run first
    public int? Slot { get; private set; }              // the move key that runs there; it changes with the view

    // Where he is running as he was told to. The keys count from there already, which nobody sees: until he arrives, none is named.
    public WayPoint? RunsTo { get; private set; }

    public Shelter Shelter { get; } = new();

    // He need not leave his cover: one of its other sides hides him.
    public bool LeadsToOtherSide => next != null && next == from;

    public bool LeadsToAid => Aim == Aims.Box && (Box == null || Box.Heals);

    public bool Leads(Aims aim) => Aim == aim && Slot != null;

    // `foe`: with whom he is in a fight, at arm's length. Nobody else counts then. `told`: what the display has said so far. `asks`: he wants to run. `mayFight`: there is
    // somebody to shoot at, and rounds.
    public void Update(CharacterHuman me, GameActor? foe, Advice told, bool asks, bool mayFight)
    {
        if (told == Advice.Shoot)
        {
            foughtAt = Clock.Now;
            vain.Clear();
        }
        if (told == Advice.Stay) stayed += Clock.Delta;
        if (asks && !this.asks) wait = 0;
        this.asks = asks;
        bool runs = me.eMovingState == EMovingState.MoveWayPoint;
        var here = runs ? me.waypointTo : me.waypointCurrent;
        if (here == null) return;
        Shelter.Update(me);
        NoteHits(me, runs);
        NoteDanger(me);
        NoteRun(me, runs, here);
        NoteLook(me);
        if (!runs) RunsTo = beyondBox = null;
        else if (here != from) RunsTo = here == next || Aim is Aims.None or Aims.Enemy or Aims.Site || FetchesBox(me) ? here : null;
        if (RunsTo != null && BoxOnWay is GameItemBox box && (box == null || HasPassed(me, box, RunsTo))) (beyondBox, BoxOnWay, wait) = (RunsTo, null, 0);
        if (RunsTo != null && Aim == Aims.Box && MustHide && hitAt == Clock.Now) (cover, BoxOnWay, wait) = (RunsTo, null, 0);       // the first shot calls it off
        bool hasMovedOn = here != from || next != null && RunsTo == null && me.SlotTo(next) == null && !IsLinked(here, next);
        if ((wait -= Clock.Delta) <= 0 || hasMovedOn)
        {
            wait = Pace;
            if (RunsTo != null && RunsTo == beyondBox) KeepOn(here, Aims.None);
            else if (RunsTo != null && RunsTo == cover) KeepOn(here, Aims.Cover);
            else if (RunsTo != null && Aim == Aims.Box) KeepOn(here, Aims.Box);
            else Choose(me, here, foe);
        }
        Slot = next != null && RunsTo == null ? me.SlotTo(next) : null;
        MakePlan(me, mayFight);
    }

    // An enemy who looks out for a moment sends nobody round his cover.
    bool IsSafeRoundForLong(CharacterHuman me)
    {
        const float AMoment = .4f, Unhurried = 1;      // seconds; the latter while nobody hits him or sees him whole: that way is often gone again before he has read it
        if (!me.IsSafeRound) unsafeRoundAt = Clock.Now;
        return Clock.Now > unsafeRoundAt + (me.IsSeenWhole || Clock.Now < hitAt + Breath ? AMoment : Unhurried);
    }

    // He may end that run elsewhere.
    bool FetchesBox(CharacterHuman me) => Aim == Aims.Box && Box is GameItemBox box && me.BoxAhead == box;

    // Nobody is sent to and fro round his cover, unless he is hit there.
    bool HasJustGoneRound => Clock.Now < wentRoundAt + TimeToStaySide && hitAt < wentRoundAt;
    const float TimeToStaySide = 8;     // seconds
    float wentRoundAt = float.NegativeInfinity;

    void NoteRun(CharacterHuman me, bool runs, WayPoint here)
    {
        if (me.GoesRound) wentRoundAt = Clock.Now;
        if (runs) (ArrivedAt, hasAwaited, stayed) = (Clock.Now, false, 0);
        else if (ran) wait = 0;
        if (!runs && here != me.virtualWayPoint) stoodAt = here;
        else if (runs && !ran && stoodAt != here) behind = stoodAt;
        ran = runs;
    }

    // Sooner no way leads back to where he has just been, unless he is hit or has waited in vain.
    bool TurnsBack(WayPoint link) => link == behind && HasComeUnhurt && !hasAwaited && Clock.Now < ArrivedAt + LongestStay;

    // Time in which he was told to load, or to look round, was no waiting.
    bool HasAwaited => LetsThemCome && HasWaited && (stayed > TimeToWait || Clock.Now > ArrivedAt + LongestStay);

    // On the ground there is one way at most: the one that he is told, or for a moment the one that he has turned to.
    // None where a mark stands over the place.
    public void ShowLine(bool shown, bool isMarked, WayPoint? faced)
    {
        const float Moment = 3, Withdrawal = .6f;       // seconds
        if (shown)
        {
            if (next != this.shown || Clock.Now > shownAt + TimeToForget) (this.shown, shownSince) = (next, Clock.Now);
            shownAt = Clock.Now;
        }
        if (faced != this.faced) (this.faced, facedAt) = (faced, Clock.Now);
        if (from == null) return;
        if (isMarked) from.ShowLead(from, 0);
        else if (shown && RunsTo == null && next != null) from.ShowLead(next);
        else from.ShowLead(faced != null ? faced : from, WayPoint.Alike * Math.Clamp((facedAt + Moment - Clock.Now) / Withdrawal, 0, 1));
    }

    // Nothing changes his mind on the way.
    void KeepOn(WayPoint here, Aims aim)
    {
        if (from != null && from != here) from.ShowLead(null);
        (from, next, Aim, LetsThemCome, coveredUntil) = (here, null, aim, false, 0);
    }

    // A fight is over: what held during it is old.
    public void CountAnew() => wait = 0;

    public bool HasBegun => from != null;

    // Takes its line off the ground. The next life begins with a new one.
    public void End() => from!.ShowLead(null);

    public static bool IsHurt(CharacterHuman me) => HasLessThan(HurtPercent, me);

    public static bool IsBadlyHurt(CharacterHuman me) => HasLessThan(BadlyHurtPercent, me);

    // From 0 while he is not badly hurt to 1 with his last breath.
    public static float NearDeath(float health, float full)
    {
        const float Last = 3;
        return full > 0 ? Math.Clamp((BadlyHurtPercent - health * 100 / full) / (BadlyHurtPercent - Last), 0, 1) : 0;
    }

    static bool IsAlmostDead(CharacterHuman me) => HasLessThan(AlmostDeadPercent, me);

    static bool HasLessThan(float percent, CharacterHuman me) => me.CurrentStatus is { } full && me.fHealth_s * 100 < full.MaxHealth * percent;

    // The first of them that leads anywhere.
    void Choose(CharacterHuman me, WayPoint here, GameActor? foe)
    {
        if (from != null && from != here) from.ShowLead(null);
        var before = here == from && (next == here || IsLinked(here, next)) ? next : null;        // where he stops on a run, the links change
        var (aim, box, boxOnWay, leadsRound) = (Aim, Box, BoxOnWay, LeadsRound);
        hasAwaited |= HasAwaited;
        (from, next, Aim, Box, BoxOnWay, LetsThemCome, LeadsRound, isSafeToAid) = (here, null, Aims.None, null, null, false, false, false);
        if (points.Count == 0) FindPoints();
        int team = me.pvp_CheckTeamID_UseWaypoint;
        var mode = Util.GetGameMode<DemolitionMode>();
        bool isTooLate = mode != null && mode.IsPastDefusing;       // at the bomb nobody can do anything any more
        bool isAboutBomb = mode != null && !mode.HuntsLastEnemy;
        var burning = mode != null && !isTooLate ? mode.BurningBomb : null;
        bool isDefusing = burning != null && burning.IsWorkedOn;        // then nothing else counts
        FindRuns(me, here, burning == calling ? before : null, team);
        calling = burning;
        if (me.IsSeenWhole) coveredUntil = 0;
        else if (IsHidden(me)) coveredUntil = Clock.Now + (IsAlmostDead(me) ? LongGlance : Glance);
        if (me.bNotWayPoint && !me.IsMoving() && me.IsSeenAt(me.position, Standing))
            (exposedUntil, HasCoverBeforeHim) = (Clock.Now + LongGlance, !me.IsSeenAt(me.position));
        bool hasOther = cover != null && cover != here && Clock.Now < coverToldAt + TimeToTakeCover;
        if (burning == null && me.FindCoverOfBrokenRun() is WayPoint own && runs.Exists(run => run.To == own)) (next, Aim) = (own, Aims.Cover);     // he runs there by himself
        else if (burning == null && hasOther) LeadToCover(me);      // a box waits until he is there
        else if (burning == null && IsSafeRoundForLong(me) && !HasJustGoneRound) (next, Aim) = (here, Aims.Cover);
        if (next == null && IsHurt(me) && !isDefusing && (!MustHide || MayStealAway(me))) LeadToBox(me, here, team, burning, isOnHisWay: aim == Aims.Box);
        if (next == null && burning == null) LeadToCover(me);
        if (next == null && mode == null && wanted != null) LeadToBox(me, here, team, null, isOnHisWay: true, wanted);
        cover = Aim == Aims.Cover ? next : null;
        if (next != null || isAboutBomb) (Enemy, post) = (foe as CharacterHuman, null);
        if (next == null && isAboutBomb && !isTooLate) LeadToBomb(me, here, team, burning, isDefusing);
        else if (next == null && (!isAboutBomb || !Util.IsOffenceTeam(me))) LeadToPost(me, here, aim == Aims.Enemy ? before : null, team, foe);
        if (next == null && mode == null && me.IsSeenWhole) LeadOut(me);
        if (next == null || next == before || burning != null || Aim == Aims.Box || !StandsBy(me, before)) return;
        if (aim == Aims.Box && (box == null || boxOnWay == null || !me.StillPointsTo(boxOnWay, before!))) return;
        (next, Aim, Box, BoxOnWay, LeadsRound, LetsThemCome) = (before, aim, box, boxOnWay, leadsRound, false);
        cover = Aim == Aims.Cover ? next : null;
    }

    // What he is reading is not taken back for something that is only a little better.
    bool StandsBy(CharacterHuman me, WayPoint? told)
    {
        const float TimeToHeed = 4;     // seconds
        bool isRead = told != null && told == shown && Clock.Now < shownAt + TimeToForget && Clock.Now < MathF.Max(shownSince, ArrivedAt) + TimeToHeed;
        if (!isRead || me.IsMoving() || IsExposed || hitAt > shownSince) return false;
        return told == from ? me.MayGoRound : runs.Exists(run => run.To == told && !run.MeetsEnemy);
    }

    void FindRuns(CharacterHuman me, WayPoint here, WayPoint? before, int team)
    {
        runs.Clear();
        const float AStep = 1;          // metres
        var start = me.IsMoving() ? here.position : me.position;
        float away = ToNearestEnemy(me, start);
        for (var way = EWayPointLinkDir.Forward; way <= EWayPointLinkDir.BackWard; way++)
            if (here.Link(way) is WayPoint link && IsOpen(link, team))
                runs.Add(new(link, Vector3.Distance(start, link.position) - (link == before ? WorthTurning : 0), me.CanHideAt(link),
                    MeetsAnEnemy(me, start, link.position), ToNearestEnemy(me, link.position) < away - AStep, BurstsInBlast.Threatens(link.position)));
    }

    static bool IsLinked(WayPoint here, WayPoint? goal)
    {
        for (var way = EWayPointLinkDir.Forward; goal != null && way <= EWayPointLinkDir.BackWard; way++)
            if (here.Link(way) == goal) return true;
        return false;
    }

    static bool IsOpen([NotNullWhen(true)] WayPoint? link, int team) => link != null && link.Usable && link.IsOpenTo(team);

    // Not those that soldiers carry with them.
    void FindPoints()
    {
        foreach (var place in GameActor.GetLevelInfo() is LevelInfo level ? level.FindWayPoint() : [])
            if (place.Get<WayPoint>() is WayPoint point) points.Add(point);
    }

    static float DistanceFromRun(Vector3 from, Vector3 to, Vector3 place)
    {
        Vector3 run = to - from, way = place - from;
        float along = Math.Clamp(Vector3.Dot(way, run) / MathF.Max(run.LengthSquared(), .01f), 0, 1);
        return Vector3.Distance(way, run * along);
    }
}
