using System.Numerics;

namespace Game;

// From where an enemy can be shot, and where nobody sees him.
public sealed partial class Lead
{
    const float AtCover = 4;            // metres: who is so near to one fights from there
    const float TimeToWait = 3.5f;      // seconds after a fight, a run or a hit: then everybody goes on, also where an enemy may see him arrive
    const float TimeToLookOut = 2.5f;   // seconds, likewise: nobody is sent on from where he was to see one
    const float TimeToAwait = 3;        // seconds, likewise: nobody turns away sooner from an enemy close by
    const float TooMuch = .25f;         // of his health
    const float Standing = CharacterHuman.StandingEye;
    const float RangeOfThreats = CharacterHuman.FarthestShooter, CloseBy = 20;      // metres
    const float TimeToObey = 10;        // seconds: while he stands still, he is not told another way sooner
    const float TimeToForget = 1.2f;    // seconds, unless he has had to do something else so long
    const float TimeToTakeCover = 3;    // seconds, likewise for a cover, also while he turns
    const float Unsafe = 100;           // metres that a way may be longer if it ends where no enemy sees him duck

    readonly Dictionary<WayPoint, CharacterHuman> marks = [];       // whom he would shoot from there
    WayPoint? post;                     // from where he sees his enemy: after that one himself, the way would turn with his every step
    readonly HashSet<WayPoint> vain = [];       // from where he has looked out since he last saw one
    float foughtAt, coverToldAt, health, unhurt, hitAt = float.NegativeInfinity, coveredUntil, unsafeUntil, stoodUntil, exposedUntil;

    public CharacterHuman? Enemy { get; private set; }  // to whom the way leads, or who is to come
    public bool LetsThemCome { get; private set; }      // no way leads nearer to one, or he is too badly hurt to take it
    public bool LeadsRound { get; private set; }        // the way to the enemy leads off from him first
    public bool IsCovered => Clock.Now < coveredUntil && !IsUnsafe;      // while he ducks where he is, nobody can hit him
    public bool IsUnsafe => Clock.Now < unsafeUntil && !IsWinning;      // he has been hit while he ducked: this cover is none

    // He hits, and has not been hit since: nobody sends him away from there.
    public bool IsWinning => ownHitAt > hitAt && Clock.Now < ownHitAt + TimeToTakeCover;
    float ownHitAt = float.NegativeInfinity;

    public bool IsHitSince(float time) => hitAt > time;

    public void NoteOwnHit() => ownHitAt = Clock.Now;

    public bool IsExposed => Clock.Now < exposedUntil;  // he has stopped between two covers, and an enemy sees him there

    public bool HasCoverBeforeHim { get; private set; }     // over which he is seen while he stands: that is not in the open

    // Health does not come back in cover: who waits on and on only misses the match.
    bool HasWaited => Clock.Now > MathF.Max(MathF.Max(ArrivedAt, foughtAt), hitAt) + TimeToWait;

    bool HasComeUnhurt => hitAt < ArrivedAt;

    // He has lost a quarter of his health without a moment's quiet: whoever stands and shoots on falls.
    bool IsPressed(CharacterHuman me) => Clock.Now < hitAt + Breath && me.CurrentStatus is { } full && unhurt - me.fHealth_s > full.MaxHealth * TooMuch;

    void NoteHits(CharacterHuman me, bool runs)
    {
        const float TimeToDuck = .6f;
        if (runs || me.eActionState is not (EActionState.Idle or EActionState.Reload)) stoodUntil = Clock.Now;
        if (me.fHealth_s < health)
        {
            if (Clock.Now > hitAt + Breath) unhurt = health;
            hitAt = Clock.Now;
            if (Clock.Now > stoodUntil + TimeToDuck) unsafeUntil = Clock.Now + TimeToTakeCover;
        }
        else if (me.fHealth_s > health) hidesUntil = 0;
        health = me.fHealth_s;
        if (runs) unsafeUntil = exposedUntil = 0;
    }

    public static bool IsAnyoneClose(CharacterHuman me) => ToNearestEnemy(me, me.position) < CloseBy;

    public static bool IsAnyoneLeft(CharacterHuman me) => me.NearestEnemy() != null;

    public static bool IsSniper(CharacterHuman me) => me.currentWeapon is var gun && gun != null && gun.eType == EWeaponType.Sniper;

    // Nearer to an enemy, to the next cover from where he can shoot one without meeting him. Who is badly hurt runs where nobody sees him arrive,
    // for as long as that is worth waiting for, and who is seen in the open to the nearest cover.
    void LeadToPost(CharacterHuman me, WayPoint here, WayPoint? before, int team, GameActor? foe)
    {
        const float BesideDrum = 8;         // metres that a way may be longer to pass one by; no more than there and back, or he would never get past
        const float WorthObeying = 20;      // metres: so much longer may be what he is reading at this moment
        var told = Clock.Now < shownAt + TimeToForget && Clock.Now < toldAt + TimeToObey ? before : null;
        float rested = asks || me.bNotWayPoint ? float.PositiveInfinity : Clock.Now - MathF.Max(ArrivedAt, foughtAt);
        bool mustBeCovered = !HasWaited && !asks && !IsExposed && !me.IsSeenWhole;
        bool isThere = here == post && !ran;
        if (isThere && rested < TimeToLookOut)
        {
            LetsThemCome = IsAnyoneLeft(me);
            return;
        }
        if (isThere) vain.Add(here);
        if (post == null || isThere || Enemy == null || !Enemy.CanBeSeen || foe != null && foe != Enemy) FindPost(me, here, team, foe);
        Aim = Aims.Enemy;
        float least = float.PositiveInfinity;
        foreach (var run in runs)
        {
            bool isTooClose = run.MeetsEnemy && (!hasAwaited || IsBadlyHurt(me) || IsHeld(me, run.To));
            if (post == null || isTooClose || TurnsBack(run.To) || mustBeCovered && !run.IsCovered
                || WouldBeShot(me, run)) continue;
            float danger = run.MeetsEnemy || !run.IsCovered ? Unsafe : 0;
            float way = danger + (run.MayBurst ? BesideDrum : 0) + (IsExposed ? run.Length : Effort(run) + waysToPost.From(run.To));
            float left = way - (run.To == told ? WorthObeying : 0);
            if (left < least) (next, least, LeadsRound) = (run.To, left, !run.LeadsNearer);
        }
        if (rested < TimeToAwait && next != told && IsAnyoneClose(me)) next = null;
        if (next != before) toldAt = Clock.Now;
        LetsThemCome = next == null && !ran && !me.bNotWayPoint && IsAnyoneLeft(me);
        if (next == null && !ran) Aim = Aims.None;
    }

    void FindPost(CharacterHuman me, WayPoint here, int team, GameActor? foe)
    {
        ways.Clear();
        marks.Clear();
        foreach (var point in points)
        {
            if (point == here || !point.IsOpenTo(team) || TurnsBack(point) || vain.Contains(point)) continue;
            float least = float.PositiveInfinity;
            foreach (var enemy in me.VisibleEnemies)
            {
                if (least == 0 || foe != null && enemy != foe) continue;
                if (Lack(point, enemy, me) is not { } lack || lack >= least) continue;
                (marks[point], least) = (enemy, lack);
            }
            if (least < float.PositiveInfinity) ways.Begin(point, point, least);
        }
        ways.Count(team);
        var (start, shortest) = (here, float.PositiveInfinity);
        foreach (var run in runs)
            if (!run.MeetsEnemy && Effort(run) + ways.From(run.To) is var way && way < shortest) (start, shortest) = (run.To, way);
        post = ways.GoalFrom(start) as WayPoint;
        if (post == null && vain.Count > 0)
        {
            vain.Clear();
            FindPost(me, here, team, foe);
            return;
        }
        Enemy = post != null ? marks[post] : foe != null ? foe as CharacterHuman : me.NearestEnemy();
        waysToPost.Clear();
        if (post != null) waysToPost.Begin(post, post);
        waysToPost.Count(team);
    }

    // A way may be so much longer if it leads nearer from the first run on.
    static float Effort(Run run)
    {
        const float WayRound = 40;      // metres
        return run.Length + (run.LeadsNearer ? 0 : WayRound);
    }

    // In metres of way, how much worse it is than the best; none if it is no post at all.
    static float? Lack(WayPoint point, CharacterHuman enemy, CharacterHuman me)
    {
        const float Low = .8f, AboveHisCover = 10, Blind = 30, BesideDrum = 30, OnTheirSide = 60;
        var (nearest, farthest) = IsSniper(me) ? (14f, 50f) : (8f, 25f);
        float away = Vector3.Distance(point.position, enemy.position);
        if (away < nearest || away > farthest) return null;
        return (Util.IsSniperModePlay() && IsBeyondMiddle(point, me) ? OnTheirSide : 0) + (Sees(point, enemy, Low) ? 0 : Sees(point, enemy, Standing) ? AboveHisCover : Blind)
            + (BurstsInBlast.Threatens(point.position) ? BesideDrum : 0);
    }

    // Among snipers whoever leaves his own side of the field runs before all their rifles.
    static bool IsBeyondMiddle(WayPoint point, CharacterHuman me)
    {
        if (me.teamInfo is not { iTeamID: TeamInfo.TeamPlayerRed or TeamInfo.TeamPlayerBlue } ours || GameInfo.Current == null) return false;
        var theirs = GameInfo.Current.teamInfos[1 - ours.iTeamID];
        return Vector3.Distance(point.position, ours.Home) > Vector3.Distance(point.position, theirs.Home);
    }

    static bool Sees(WayPoint point, CharacterHuman enemy, float height) =>
        LineOfSight.IsFree(point.position + Vector3.UnitY * Standing, enemy.position + Vector3.UnitY * height);

    // For who can't shoot, is hit where he ducks, or would not survive that; the last runs towards them only if there is no other. One place until he
    // is there or it is no cover any more: with each step of an enemy another one would look best.
    void LeadToCover(CharacterHuman me)
    {
        const float Forwards = 50, AFewSteps = 2.5f;       // metres; the latter in the sight of one who sees him here, too
        if (IsCovered || !IsUnsafe && !MustHide && !(IsDefenceless(me) && (me.bNotWayPoint || Shelter.SeenBy.Count > 0))) return;
        float least = float.PositiveInfinity;
        float allowed = Shelter.SeenBy.Count > 0 ? AFewSteps : 0;
        foreach (var run in runs)
        {
            if (run.MeetsEnemy || !me.bNotWayPoint && (!run.IsCovered || TurnsBack(run.To) || LeadsUpToAnEnemy(me, run.To.position)))
                continue;
            if (IsHurt(me) && !me.bNotWayPoint && (LeadsPastAnEnemy(me, run.To) || IsSeenOnTheWay(me, run.To, allowed))) continue;
            bool isTold = run.To == cover && Clock.Now < coverToldAt + TimeToTakeCover;
            float way = isTold ? float.NegativeInfinity : run.Length + (run.IsCovered ? 0 : Unsafe) + (run.MayBurst ? Unsafe : 0)
                + (MustHide && run.LeadsNearer ? Forwards : 0);
            if (me.bNotWayPoint && !isTold && LeadsUpToAnEnemy(me, run.To.position)) way += Unsafe;        // in the open any cover is better than none
            if (way < least) (next, least) = (run.To, way);
        }
        if (next == null) return;
        Aim = Aims.Cover;
        if (next != cover || Clock.Now >= coverToldAt + TimeToTakeCover) coverToldAt = Clock.Now;
    }

    // Nobody is left kneeling in the open without any way.
    void LeadOut(CharacterHuman me)
    {
        float least = float.PositiveInfinity;
        foreach (var run in runs)
        {
            bool leadsUp = LeadsUpToAnEnemy(me, run.To.position);
            float way = run.Length + (run.IsCovered ? 0 : Unsafe) + (run.MayBurst ? Unsafe : 0) + (leadsUp ? 2 * Unsafe : 0) + (TurnsBack(run.To) ? 3 * Unsafe : 0);
            if (run.MeetsEnemy || way >= least || WouldBeShot(me, run)) continue;
            (next, least, Aim, LetsThemCome) = (run.To, way, leadsUp ? Aims.Enemy : Aims.Cover, false);
        }
    }

    static bool IsDefenceless(CharacterHuman me) =>
        me.eActionState == EActionState.Reload || me.currentWeapon is var gun && gun != null && gun.iRemainAmmun <= 0;

    // One who is hidden from him may stand on his way.
    public static bool MeetsAnEnemy(CharacterHuman me, Vector3 start, Vector3 goal)
    {
        const float Berth = 7;      // metres; of one who is nearer already, it is enough to get away
        foreach (var enemy in me.VisibleEnemies)
        {
            if (DistanceFromRun(start, goal, enemy.position) < MathF.Min(Berth, Vector3.Distance(enemy.position, start) * .9f)) return true;
        }
        return false;
    }

    // An enemy sits there, or is almost there.
    static bool IsHeld(CharacterHuman me, WayPoint goal)
    {
        foreach (var enemy in me.VisibleEnemies)
            if (IsHeldBy(enemy, goal)) return true;
        return false;
    }

    public static bool IsHeldBy(CharacterHuman enemy, WayPoint goal) => Vector3.Distance(enemy.position, goal.position) < AtCover;

    // Nearer than he is now, and in his sight as he holds his head at this moment: the run is over before most who duck come up.
    static bool LeadsUpToAnEnemy(CharacterHuman me, Vector3 goal)
    {
        const int Steps = 8;
        const float AStep = 1;      // metres
        foreach (var enemy in me.VisibleEnemies)
        {
            float allowed = MathF.Min(RangeOfThreats, Vector3.Distance(enemy.position, me.position) - AStep);
            for (int step = 1; step <= Steps; step++)
            {
                var place = Vector3.Lerp(me.position, goal, step / (float)Steps);
                if (Vector3.Distance(enemy.position, place) < allowed && LineOfSight.IsFree(enemy.HeadPosition, place + Vector3.UnitY * Standing)) return true;
            }
        }
        return false;
    }

    // That is no way to safety, whether he ducks at this moment or not.
    static bool LeadsPastAnEnemy(CharacterHuman me, WayPoint goal)
    {
        const float Closer = 3;     // metres
        foreach (var enemy in me.VisibleEnemies)
            if (Vector3.Distance(enemy.position, me.position) is var away && away < RangeOfThreats
                && DistanceFromRun(me.position, goal.position, enemy.position) < away - Closer) return true;
        return false;
    }

    static float ToNearestEnemy(CharacterHuman me, Vector3 place)
    {
        float least = float.PositiveInfinity;
        foreach (var enemy in me.VisibleEnemies) least = MathF.Min(least, Vector3.Distance(enemy.position, place));
        return least;
    }

    static bool IsHidden(CharacterHuman me)
    {
        const float CloseBy = 9;            // metres: who is so near soon stands on the open side of any cover
        if (me.IsMoving() || me.bNotWayPoint || me.IsSeenAt(me.HidingPlace)) return false;
        var nearest = me.NearestEnemy();
        return nearest == null || Vector3.Distance(nearest.position, me.position) > CloseBy;
    }

    // The hurt who have just been hit would not survive such a way: they are told none.
    // Where he has stopped between two covers he does not survive either.
    bool WouldBeShot(CharacterHuman me, Run run) =>
        !me.bNotWayPoint && IsHurt(me) && Clock.Now < hitAt + TimeToWait && IsSeenOnTheWay(me, run.To);

    // By one enemy for more than a blink, on the way that he would run, to the side of the cover that he would take. The almost dead do not survive
    // that either.
    bool IsSeenOnTheWay(CharacterHuman me, WayPoint goal, float allowed = 0)
    {
        const float Blink = 2;      // metres of his run
        LayRun(me, goal);
        float most = MathF.Max(allowed, IsAlmostDead(me) ? 0 : Blink);
        foreach (var enemy in me.VisibleEnemies)
            if (SeesRun(enemy, most)) return true;
        return false;
    }

    void LayRun(CharacterHuman me, WayPoint goal)
    {
        if (FindRun(me, goal)) return;
        path.Clear();
        path.AddRange(me.position, goal.position);
    }

    // More than so many metres of it.
    bool SeesRun(CharacterHuman enemy, float most)
    {
        const float AStep = 1;
        float seen = 0;
        for (int i = 1; i < path.Count; i++)
        {
            float length = Vector3.Distance(path[i - 1], path[i]);
            for (float way = MathF.Min(AStep, length) / 2; way < length; way += AStep)
                if (enemy.WouldSee(Vector3.Lerp(path[i - 1], path[i], way / length), Standing) && (seen += MathF.Min(AStep, length)) > most) return true;
        }
        return false;
    }
}
