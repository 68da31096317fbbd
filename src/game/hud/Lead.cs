using System.Numerics;

namespace Game;

// The way that the player does best to run while nobody is in sight: to the nearest enemy, at low health to a box that heals,
// in a demolition to the bomb. It knows no more than a radar would.
public sealed class Lead
{
    public enum Aims { None, Enemy, Box, Site }

    const float Pace = .25f;            // seconds between two counts
    const float OnTheRun = 1;           // metres from a box to a run that passes through it
    const float LongestWayToBox = 45;
    const float WorthTurning = 4;       // metres: of two ways of the same length he is shown one

    readonly WayLengths ways = new();
    readonly List<WayPoint> points = [];        // of the level; they do not change
    WayPoint? from, next;
    float wait;

    public Aims Aim { get; private set; }
    public GameActor? Enemy { get; private set; }       // to whom the way leads
    public WayPoint? Next => next;                      // where to run first
    public int? Slot { get; private set; }              // the move key that runs there; it changes with the view

    public bool Leads(Aims aim) => Aim == aim && Slot != null;

    public void Update(CharacterHuman me, bool isHurt)
    {
        var here = me.eMovingState == EMovingState.MoveWayPoint ? me.waypointTo : me.waypointCurrent;
        if (here == null) return;
        if ((wait -= Clock.Delta) <= 0 || here != from)
        {
            wait = Pace;
            Choose(me, here, isHurt);
        }
        Slot = next != null ? SlotOf(me, next) : null;
        here.ShowLead(next);
    }

    public void End()
    {
        if (Aim == Aims.None && from == null) return;
        if (from != null) from.ShowLead(null);
        (from, next, Slot, Enemy, Aim, wait) = (null, null, null, null, Aims.None, 0);
    }

    static int? SlotOf(CharacterHuman me, WayPoint goal)
    {
        for (int slot = 0; slot < (int)EWayPointLinkDir.None; slot++)
            if (me.WayPointInSlot(slot) == goal) return slot;
        return null;
    }

    void Choose(CharacterHuman me, WayPoint here, bool isHurt)
    {
        if (from != null && from != here) from.ShowLead(null);
        var before = here == from ? next : null;
        (from, next, Enemy, Aim) = (here, null, null, Aims.None);
        if (points.Count == 0) FindPoints();
        int team = me.pvp_CheckTeamID_UseWaypoint;
        if (isHurt)
        {
            BeginAtBoxes();
            if (LeadsOn(here, before, team, LongestWayToBox)) Aim = Aims.Box;
        }
        if (next != null) return;
        ways.Clear();
        if (Util.GetGameMode<DemolitionMode>() is DemolitionMode mode)
        {
            BeginAtBombs(mode);
            if (LeadsOn(here, before, team)) Aim = Aims.Site;
            return;
        }
        BeginAtEnemies(me, team);
        if (LeadsOn(here, before, team)) Aim = Aims.Enemy;
        Enemy = ways.GoalFrom(here) as GameActor;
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
        foreach (var link in here.LinkForward) Consider(link);
        for (var way = EWayPointLinkDir.Left; way <= EWayPointLinkDir.BackWard; way++) Consider(here.Link(way));
        return next != null;

        void Consider(WayPoint? link)
        {
            if (link == null || !link.Usable || !link.IsOpenTo(team)) return;
            bool isOnTheRun = ways.GoalFrom(here) is GameItemBox box && box != null && PassesThrough(here, link, box);
            if (!isOnTheRun && ways.From(link) >= left) return;
            float way = isOnTheRun ? 0 : Vector3.Distance(here.position, link.position) + ways.From(link) - (link == before ? WorthTurning : 0);
            if (way < least) (next, least) = (link, way);
        }
    }

    void BeginAtEnemies(CharacterHuman me, int team)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman enemy || enemy.IsDead() || enemy.IsCloacking()) continue;
            var place = enemy.eMovingState == EMovingState.MoveWayPoint ? enemy.waypointTo : enemy.waypointCurrent;
            if (place == null || place == enemy.virtualWayPoint || !place.IsOpenTo(team)) place = Nearest(enemy.position, team);
            if (place != null) ways.Begin(place, enemy);
        }
    }

    void BeginAtBombs(DemolitionMode mode)
    {
        bool isPlanted = mode.IsAlreadyBombInstalled();
        foreach (var bomb in Scene.All<DemolitionBomb>())
            if (!isPlanted || bomb.IsBombInstalled())
                foreach (var point in points)
                    if (CharacterHuman.Reaches(point.position, bomb)) ways.Begin(point, bomb);
    }

    void BeginAtBoxes()
    {
        ways.Clear();
        foreach (var box in Scene.All<GameItemBox>())
            if (box.Heals)
                foreach (var point in points)
                    if (IsOnARunFrom(point, box)) ways.Begin(point, box, Vector3.Distance(point.position, box.position));
    }

    static bool IsOnARunFrom(WayPoint point, GameItemBox box)
    {
        foreach (var link in point.LinkForward)
            if (link != null && PassesThrough(point, link, box)) return true;
        for (var way = EWayPointLinkDir.Left; way <= EWayPointLinkDir.BackWard; way++)
            if (point.Link(way) is WayPoint link && PassesThrough(point, link, box)) return true;
        return false;
    }

    static bool PassesThrough(WayPoint point, WayPoint link, GameItemBox box)
    {
        Vector3 run = link.position - point.position, way = box.position - point.position;
        float along = Math.Clamp(Vector3.Dot(way, run) / MathF.Max(run.LengthSquared(), .01f), 0, 1);
        return Vector3.Distance(way, run * along) < OnTheRun;
    }

    WayPoint? Nearest(Vector3 place, int team)
    {
        WayPoint? nearest = null;
        foreach (var point in points)
            if (point.IsOpenTo(team) && (nearest == null
                || Vector3.DistanceSquared(point.position, place) < Vector3.DistanceSquared(nearest.position, place))) nearest = point;
        return nearest;
    }
}
