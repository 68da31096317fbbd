using System.Numerics;

namespace Game;

// From where an enemy can be shot, and where nobody sees him.
public sealed partial class Lead
{
    const float Patience = 2, LongPatience = 5;         // seconds: he looks out for an enemy; longer as a sniper or badly hurt
    const float Standing = 1.5f, Ducked = .9f;          // metres above the ground
    const float RangeOfThreats = 35;    // metres
    const float TimeToObey = 10;        // seconds: while he stands still, he is not told another way sooner
    const float TimeToForget = 1.2f;    // seconds, unless he has had to do something else so long
    const float TimeToTakeCover = 3;    // seconds, likewise for a cover, also while he turns

    readonly Dictionary<WayPoint, CharacterHuman> marks = [];       // whom he would shoot from there
    WayPoint? post;                     // from where he sees his enemy: after that one himself, the way would turn with his every step
    readonly HashSet<WayPoint> vain = [];       // from where he has looked out since he last saw one
    bool isCovered;
    float looksOutSince, coverToldAt, health, hitAt = float.NegativeInfinity, unsafeUntil;

    public CharacterHuman? Enemy { get; private set; }  // to whom the way leads, or for whom he looks
    public bool LooksOut { get; private set; }          // for him, before he runs on
    public bool IsCovered => isCovered && !IsUnsafe;    // while he ducks where he is, nobody can hit him
    public bool IsUnsafe => Clock.Now < unsafeUntil;    // he has been hit while he ducked: this cover is none

    bool HasComeUnhurt => hitAt < ArrivedAt;

    void NoteHits(CharacterHuman me, bool runs)
    {
        if (me.fHealth_s < health)
        {
            hitAt = Clock.Now;
            if (me.eActionState is EActionState.Idle or EActionState.Reload) unsafeUntil = Clock.Now + TimeToTakeCover;
        }
        health = me.fHealth_s;
        if (runs) unsafeUntil = 0;
    }

    public static bool IsAnyoneLeft(CharacterHuman me) => me.NearestEnemy() != null;

    public static bool IsSniper(CharacterHuman me) => me.currentWeapon is var gun && gun != null && gun.eType == EWeaponType.Sniper;

    // To the nearest cover from where he can shoot one without meeting him. There he looks out for a while. Who is badly hurt lets them come,
    // and then runs only where nobody sees him arrive.
    void LeadToPost(CharacterHuman me, WayPoint here, WayPoint? before, int team, GameActor? foe, bool hasReason)
    {
        const float InSight = 8;            // metres that a way may be longer if its first run ends where no enemy sees him
        const float WorthObeying = 20;      // metres: so much longer may be what he is reading at this moment
        var told = Clock.Now < shownAt + TimeToForget && Clock.Now < toldAt + TimeToObey ? before : null;
        float patience = IsSniper(me) || IsBadlyHurt(me) ? LongPatience : Patience;
        bool hasWaited = !hasReason || Clock.Now > looksOutSince + patience || Enemy != null && !FacesNoWall(me, Enemy.HeadPosition);
        if (IsBadlyHurt(me) && IsCovered && !hasWaited && told == null)
        {
            (post, Enemy, LooksOut) = (here, foe != null ? foe as CharacterHuman : me.NearestEnemy(), true);
            return;
        }
        bool isDone = here == post && !ran && (hasWaited || !HasComeUnhurt);
        if (isDone) vain.Add(here);
        if (post == null || isDone || Enemy == null || !Enemy.CanBeSeen || foe != null && foe != Enemy) FindPost(me, here, team, foe);
        Aim = Aims.Enemy;
        float least = float.PositiveInfinity;
        foreach (var run in runs)
        {
            if (post == null || here == post || run.NearsEnemy || TurnsBack(run.To) || IsBadlyHurt(me) && !run.IsCovered) continue;
            float left = run.Length + waysToPost.From(run.To) + (run.IsCovered ? 0 : InSight) - (run.To == told ? WorthObeying : 0);
            if (left < least) (next, least) = (run.To, left);
        }
        if (next != before) toldAt = Clock.Now;
        LooksOut = next == null && !ran && !me.bNotWayPoint;
        if (LooksOut) Aim = Aims.None;
    }

    void FindPost(CharacterHuman me, WayPoint here, int team, GameActor? foe)
    {
        ways.Clear();
        marks.Clear();
        foreach (var point in points)
        {
            if (!point.IsOpenTo(team) || TurnsBack(point) || vain.Contains(point)) continue;
            float least = float.PositiveInfinity;
            foreach (var actor in me.teamInfo?.enemies ?? [])
            {
                if (least == 0 || actor is not CharacterHuman { CanBeSeen: true } enemy || foe != null && enemy != foe) continue;
                if (point == here && !Sees(here, enemy, Standing) || Lack(point, enemy, me) is not { } lack || lack >= least) continue;
                (marks[point], least) = (enemy, lack);
            }
            if (least < float.PositiveInfinity) ways.Begin(point, point, least);
        }
        ways.Count(team);
        (WayPoint Start, float Left) shortest = (here, ways.From(here));
        foreach (var run in runs)
            if (!run.NearsEnemy && run.Length + ways.From(run.To) is var way && way < shortest.Left) shortest = (run.To, way);
        post = ways.GoalFrom(shortest.Start) as WayPoint;
        if (post == null) vain.Clear();
        Enemy = post != null ? marks[post] : foe != null ? foe as CharacterHuman : me.NearestEnemy();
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

    static bool Sees(WayPoint point, CharacterHuman enemy, float height)
    {
        Vector3 eye = point.position + Vector3.UnitY * Standing, way = enemy.position + Vector3.UnitY * height - eye;
        return !Physics.Ray(eye, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }

    // Where he stands upright: from behind a house nobody is to be waited for.
    public static bool FacesNoWall(GameCharacter me, Vector3 place)
    {
        const float Near = 5;      // metres
        var eye = me.position + Vector3.UnitY * Standing;
        return !Physics.Ray(eye, place - eye, out _, MathF.Min(Near, Vector3.Distance(eye, place)), GameRayCheckLayer.GroundLayerMask);
    }

    // Who can't shoot, or is hit where he ducks. One place until he is there or it is no cover any more: with each step of an enemy another one
    // would look best.
    void LeadToCover(CharacterHuman me)
    {
        const float SeenThere = 100;
        if (IsCovered || !IsUnsafe && !IsDefenceless(me)) return;
        float least = float.PositiveInfinity;
        foreach (var run in runs)
        {
            if (run.NearsEnemy || !me.bNotWayPoint && (!run.IsCovered || TurnsBack(run.To))) continue;      // in the open any cover is better
            bool isTold = run.To == cover && Clock.Now < coverToldAt + TimeToTakeCover;
            float way = isTold ? float.NegativeInfinity : run.Length + (run.IsCovered ? 0 : SeenThere);
            if (way < least) (next, least) = (run.To, way);
        }
        if (next == null) return;
        Aim = Aims.Cover;
        if (next != cover || Clock.Now >= coverToldAt + TimeToTakeCover) coverToldAt = Clock.Now;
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

    static bool IsHidden(CharacterHuman me)
    {
        const float CloseBy = 9;            // metres: who is so near soon stands on the open side of any cover
        if (me.IsMoving() || me.bNotWayPoint || IsSeen(me.position, me)) return false;
        var nearest = me.NearestEnemy();
        return nearest == null || Vector3.Distance(nearest.position, me.position) > CloseBy;
    }

    // By one who would see him duck there.
    static bool IsSeen(Vector3 place, CharacterHuman me)
    {
        foreach (var actor in me.teamInfo?.enemies ?? [])
        {
            if (actor is not CharacterHuman { CanBeSeen: true } enemy) continue;
            Vector3 way = place + Vector3.UnitY * Ducked - enemy.HeadPosition;
            if (way.Length() < RangeOfThreats && !Physics.Ray(enemy.HeadPosition, way, out _, way.Length(), GameRayCheckLayer.GroundLayerMask)) return true;
        }
        return false;
    }
}
