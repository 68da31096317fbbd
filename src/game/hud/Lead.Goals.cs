using System.Numerics;

namespace Game;

// To boxes that heal, and to bombs.
public sealed partial class Lead
{
    const float OnTheRun = 1.3f;        // metres from a box to the line between two points, on which it was put
    const float BoxReach = 1.6f;        // metres from a box to a run that touches it: soldiers run round their cover, beside that line
    const float LongestWayToBox = 35, WayWorthABox = 25;        // the latter while he still has a third, and is not on his way to one
    const float Near = 14;              // metres: a box close by is not to be left behind
    const float PaceToBox = 3;          // metres a second, in a straight line, with a breath behind each cover on the way
    const float Detour = .4f;           // of two ways about as long he is shown the one that heads for the bomb or the box, which he sees marked
    const float GuardRange = 14, ShortOfBomb = 1.2f;        // metres: from so near one guards a bomb that one sees; the latter is the bomb's own size

    readonly List<GameItemBox> boxes = [];      // that heal, and will still be there when he comes
    readonly List<GameItemBox> atHand = [];
    readonly Dictionary<(GameItemBox, WayPoint, WayPoint), float> detours = [];     // a box stays where it lies
    readonly List<Vector3> path = [];
    GameItemBox? wanted, lookedAt;      // with a help for the fight: he has looked at it, and is led there until he has to fight
    float lookedSince;
    WayPoint? beyondBox;                // where a run ends that has just passed through one
    DemolitionBomb? site;               // to which he has been led: it stays until a bomb burns, or he stands by the other
    DemolitionBomb? calling;            // that burned when he was last led to a site: the way to another is no reason to keep to it

    public GameItemBox? BoxOnWay { get; private set; }  // which the next run passes through
    public GameItemBox? Box { get; private set; }       // to which the way leads, with this run or a later one
    public int RunsToBox { get; private set; }          // 1 for this one
    public char? SiteLetter { get; private set; }       // of the one to which the way leads: another may lie before him

    // What he looks at for a moment he wants to have.
    void NoteLook(CharacterHuman me)
    {
        const float Moment = .3f, Narrow = 4, Farthest = 30, HalfABox = .5f;       // seconds, degrees, metres
        GameItemBox? seen = null;
        if (Camera.Main is Camera view && view != null)
            foreach (var box in GameItemBox.Lying)
            {
                Vector3 eye = view.Object.Position, middle = box.position + Vector3.UnitY * HalfABox;
                if (!box.Heals && Vector3.Distance(eye, middle) < Farthest && Vectors.Angle(middle - eye, view.Object.Forward) < Narrow
                    && LineOfSight.IsFree(eye, middle, HalfABox)) seen = box;
            }
        if (seen != lookedAt) (lookedAt, lookedSince) = (seen, Clock.Now);
        if (seen != null && Clock.Now > lookedSince + Moment) wanted = seen;
        if (Clock.Now < MathF.Max(foughtAt, hitAt) + Breath) wanted = null;
    }

    // `only`: he wants that one, also if it does not heal.
    void LeadToBox(CharacterHuman me, WayPoint here, int team, DemolitionBomb? burning, bool isOnHisWay, GameItemBox? only = null)
    {
        const int MostRuns = 3;     // else it lies beside him and he is sent away from it, all round a house
        FindBoxes(me, only);
        if (boxes.Count == 0) return;
        ways.Clear();
        foreach (var box in boxes)
            foreach (var point in points)
                if (IsOnARunFrom(point, box, team)) ways.Begin(point, box, Vector3.Distance(point.position, box.position));
        next = RunThroughBox(me, burning);
        float longest = IsBadlyHurt(me) || isOnHisWay || HasWaited ? LongestWayToBox : WayWorthABox;
        if (next == null && burning == null && LeadsOn(here, team, longest, hurt: only == null ? me : null) && !me.IsMoving())
            BoxOnWay = BoxOnRun(me, next!, LongestWayToBox);
        if (next != null && BoxOnWay == null && only == null && !IsBadlyHurt(me) && ways.RunsFrom(next) + 2 > MostRuns) next = null;
        if (next == null) return;
        Aim = Aims.Box;
        Box = BoxOnWay != null ? BoxOnWay : ways.GoalFrom(next) as GameItemBox;
        RunsToBox = BoxOnWay != null ? 1 : ways.RunsFrom(next) + 2;        // from `next` on, and the run that passes through it
        isSafeToAid = LeadsToAid && IsBadlyHurt(me) && runs.Exists(run => run.To == next && (IsUnseen(run, me) || RunsToBox == 1 && MayDash(run, me)));
    }

    bool isSafeToAid;                   // the next run to a box: who is badly hurt takes it at once, whomever he sees

    // Who lies hidden may go while nobody sees his way, though they still wait for him to rise.
    bool MayStealAway(CharacterHuman me) => IsBadlyHurt(me) && IsCovered && Clock.Now > hitAt + Breath;

    // One that is gone when he comes has cost him his cover for nothing, and one that an enemy sees costs the almost dead his life, unless he has a way
    // to go before he is there.
    void FindBoxes(CharacterHuman me, GameItemBox? only)
    {
        boxes.Clear();
        if (only != null) boxes.Add(only);
        if (only != null) return;
        foreach (var box in GameItemBox.Lying)
        {
            float away = Vector3.Distance(box.position, me.position);
            if (box.Heals && box.TimeLeft > away / PaceToBox && (me.MayFetch(box) || !me.IsGuarded(box) && (!IsAlmostDead(me) || away > Near))) boxes.Add(box);
        }
    }

    bool IsSafe(Run run, CharacterHuman me) => IsBadlyHurt(me) ? HasWaited && !MustHide && !run.MeetsEnemy || IsUnseen(run, me)
        : !run.MeetsEnemy && (HasWaited || run.IsCovered);

    // One short run costs less than the next exchange of fire.
    bool MayDash(Run run, CharacterHuman me) => !IsAlmostDead(me) && !run.MeetsEnemy && run.IsCovered && Clock.Now > hitAt + Breath;

    bool IsUnseen(Run run, CharacterHuman me) => !run.MeetsEnemy && run.IsCovered && !IsSeenOnTheWay(me, run.To);

    // From where he stands. It calls nobody away from a bomb that burns.
    WayPoint? RunThroughBox(CharacterHuman me, DemolitionBomb? burning)
    {
        WayPoint? best = null;
        float least = Near;
        foreach (var run in runs)
            if (!me.IsMoving() && (IsBadlyHurt(me) ? IsSafe(run, me) || MayDash(run, me) : !run.MeetsEnemy) && (burning == null || Guards(run.To.position, burning))
                && BoxOnRun(me, run.To, least) is GameItemBox box)
                (best, BoxOnWay, least) = (run.To, box, Vector3.Distance(box.position, me.position));
        return best;
    }

    GameItemBox? BoxOnRun(CharacterHuman me, WayPoint link, float farthest)
    {
        var found = me.FindAidOnRun(link)?.Box;
        if (found != null && boxes.Contains(found)) return Vector3.Distance(found.position, me.position) < farthest ? found : null;
        found = null;
        bool isFound = false;
        foreach (var box in boxes)
        {
            if (box.Heals || Vector3.Distance(box.position, me.position) >= farthest) continue;
            if (!isFound && !(isFound = FindRun(me, link))) return null;
            if (FromRun(box) < BoxReach) found = box;
        }
        return found;
    }

    // As he would run round what is in the way, to the side of the cover that he takes. Whom he would be seen by there costs many looks.
    bool FindRun(CharacterHuman me, WayPoint link) => me.naviAgent != null && me.naviAgent.FindPath(me.PlaceToTakeAt(link), path);

    float FromRun(GameItemBox box)
    {
        float least = float.PositiveInfinity;
        for (int i = 1; i < path.Count; i++) least = MathF.Min(least, DistanceFromRun(path[i - 1], path[i], box.position));
        return least;
    }

    // The nearest box that one run from here takes, and the key of the run that passes closest to it.
    public (GameItemBox Box, int Key)? BoxWithinOneRun(CharacterHuman me, bool heals)
    {
        const float Farthest = 18;
        atHand.Clear();
        foreach (var box in GameItemBox.Lying)
            if (box.Heals == heals && Vector3.Distance(box.position, me.position) < Farthest && me.MayFetch(box)) atHand.Add(box);
        (GameItemBox, int)? found = null;
        var best = (Away: Farthest, Off: float.PositiveInfinity);
        for (int key = 0; key < (int)EWayPointLinkDir.None && atHand.Count > 0; key++)
        {
            if (me.WayPointInSlot(key) is not WayPoint link || link == null) continue;
            if (heals && me.FindAidOnRun(link) is var (aid, detour)) Take(aid, detour);
            if (heals || !FindRun(me, link)) continue;
            foreach (var box in atHand)
                if (FromRun(box) is var off && off < BoxReach) Take(box, off);

            void Take(GameItemBox box, float off)
            {
                var one = (Vector3.Distance(box.position, me.position), off);
                if (one.CompareTo(best) < 0) (found, best) = ((box, me.SlotTo(link) ?? key), one);
            }
        }
        return found;
    }

    bool IsOnARunFrom(WayPoint point, GameItemBox box, int team)
    {
        foreach (var link in point.LinkForward)
            if (IsOpen(link, team) && PassesThrough(point, link, box)) return true;
        for (var way = EWayPointLinkDir.Left; way <= EWayPointLinkDir.BackWard; way++)
            if (point.Link(way) is WayPoint link && IsOpen(link, team) && PassesThrough(point, link, box)) return true;
        return false;
    }

    bool PassesThrough(WayPoint point, WayPoint link, GameItemBox box)
    {
        if (!box.Heals) return DistanceFromRun(point.position, link.position, box.position) < OnTheRun;
        if (!detours.TryGetValue((box, point, link), out float detour))
            detours[(box, point, link)] = detour = CharacterHuman.DetourBy(box, point.position, link.position);
        return detour < CharacterHuman.SureDetour;
    }

    static bool HasPassed(CharacterHuman me, GameItemBox box, WayPoint goal) =>
        box.Heals && IsHurt(me) ? me.BoxAhead != box : Vector3.Dot(box.position - me.position, goal.position - me.position) <= 0;

    // To where his mates go to plant, unless another site lies before him, until a bomb burns; a defender to where the attackers come. Who is to
    // guard it need not stand beside it.
    void LeadToBomb(CharacterHuman me, WayPoint here, int team, DemolitionBomb? burning, bool isDefusing)
    {
        const float WorthCompany = 30, BeforeHim = 18;      // metres: from every start the two sites are less apart than the first; and farther off than the second
        const float TimeToChoose = 3, Settled = 1000;       // seconds: his mates do it at the start; metres
        if (burning == null && Util.IsOffenceTeam(me) && !me.IsMoving() && me.InteractionObject != null) return;       // he can plant here, whoever is elsewhere
        bool mayGuard = burning != null && Util.IsOffenceTeam(me) && !isDefusing;
        var attacked = burning == null && Util.IsDefenceTeam(me) ? Util.GetGameMode<DemolitionMode>()!.AttackedSite : null;
        if (attacked != null) site = attacked;
        var chosen = burning != null ? null : site != null ? site : Util.IsOffenceTeam(me) ? MercenaryAIController.SiteOfMates(me) : null;
        ways.Clear();
        foreach (var bomb in GameActor.GetLevelInfo()!.demolitionBombList)
            if (bomb != null && (burning == null || bomb == burning))
                foreach (var point in points)
                    if (CharacterHuman.Reaches(point.position, bomb) || mayGuard && Guards(PlaceAt(point), bomb))
                        ways.Begin(point, bomb, chosen == null || bomb == chosen || site == null && IsBeforeHim(bomb) ? 0 : site != null ? Settled : WorthCompany);
        if (!LeadsOn(here, team)) return;
        Aim = Aims.Site;
        var goal = ways.GoalFrom(next!) as DemolitionBomb;
        SiteLetter = goal != null && goal.Object.Name is [var letter] ? letter : null;
        bool isSettled = chosen != null || next == shown && Clock.Now > shownSince + TimeToChoose;
        site = burning == null && isSettled ? goal : null;

        bool IsBeforeHim(DemolitionBomb bomb) => Vector3.Distance(bomb.Object.Position, me.position) < BeforeHim;

        // Behind the other side of his cover he may see nothing of it.
        Vector3 PlaceAt(WayPoint point) => point == here && !me.IsMoving() ? me.position : point.position;
    }

    static bool Guards(Vector3 place, DemolitionBomb bomb)
    {
        const float Waist = .8f;       // metres: who is at the bomb is seen, too
        Vector3 eye = place + Vector3.UnitY * Standing, worker = bomb.Object.Position + Vector3.UnitY * Waist;
        return Vector3.Distance(eye, worker) < GuardRange && LineOfSight.IsFree(eye, worker, ShortOfBomb);
    }

    // Where he may help himself already, or where every way leads off, there is none. A bomb is worth a way past an enemy if there is no other.
    // Nobody hurt is sent straight back to where he has come from: the box that he came for is gone, and the next may be, too.
    bool LeadsOn(WayPoint here, int team, float longest = float.PositiveInfinity, CharacterHuman? hurt = null)
    {
        const float PastAnEnemy = 1000, Aside = 6;      // metres; the latter for a first run across the direction of what he sees marked
        ways.Count(team);
        float left = ways.From(here), least = longest;
        if (left > longest) return false;
        foreach (var run in runs)
        {
            if (hurt != null && !IsSafe(run, hurt)) continue;
            bool isOnTheRun = ways.GoalFrom(here) is GameItemBox box && box != null && PassesThrough(here, run.To, box);
            if (!isOnTheRun && (ways.From(run.To) >= left || hurt != null && TurnsBack(run.To))) continue;
            float way = isOnTheRun ? 0 : run.Length + ways.From(run.To);
            Vector3? marked = ways.GoalFrom(run.To) switch { DemolitionBomb bomb => bomb.Object.Position, GameItemBox aid => aid.position, _ => null };
            if (marked is { } place) way += Detour * Vector3.Distance(run.To.position, place) + Aside * (1 - Ahead(run.To.position, place));
            if (run.MeetsEnemy) way += PastAnEnemy;
            if (way < least) (next, least) = (run.To, way);
        }
        return next != null;

        float Ahead(Vector3 run, Vector3 place) =>
            Vector3.Dot(Vectors.Normalise((run - here.position) with { Y = 0 }), Vectors.Normalise((place - here.position) with { Y = 0 }));
    }
}
