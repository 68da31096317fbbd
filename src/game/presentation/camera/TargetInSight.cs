using System;
using System.Numerics;

namespace Game;

// Who turns to somebody or rises to fire looks from another place than before, and a post or a corner farther off may now hide that one and catch the
// shots. Whom he has picked stays in sight: the camera gives way to the side or upwards, as little as that takes.
public sealed class TargetInSight
{
    const float Step = .1f, Highest = .9f;              // metres, the latter up
    const float Farthest = 2.4f, FarthestInFight = 1.1f;        // the same from its usual place: a runner is not to draw it along
    const float Detour = .8f;                           // metres
    const float MostBeside = 1.9f;                      // metres from him: farther off he would not be in the picture
    const float Interval = .05f, Fresh = .5f;           // seconds between two looks; since he last had an enemy at the cross-hair, as he presses the trigger
    const float AtCrossHair = 14;                       // degrees
    const float Begin = 1.5f, Skin = .2f, Gap = .15f;   // metres: a shot begins so far before the lens; of him, who is struck there; from a wall to the lens
    const float HisWidth = .28f;                        // metres from his spine
    const float Rate = 12, TopSpeed = 5;                // of the way that is left, a second; metres a second
    const float SwingRate = 24, SwingSpeed = 10;        // the same as he turns, and all of the picture moves
    const float Turn = .05f, Swings = .15f, Settles = .5f;      // of a way of 1; seconds since he last turned by that
    const float Swing = .15f, SwingFades = 4;           // of a way of 1; of that, a second
    const float JustPressed = .15f;                     // seconds: his hand was still on its way to whom he fires at
    const float AboutHim = 1.2f;                        // metres from his middle to where a shot at him goes
    const float Remembers = 1.5f, Stayed = .7f, InPicture = 40;         // seconds since he was seen; metres that he may have gone; degrees
    static readonly Vector2[] ways = [new(1, 0), new(-1, 0), new(0, 1), new(.9f, .4f), new(-.9f, .4f)];       // to the right and up

    // Who has been in the picture: from where, where he stood, and when.
    readonly Dictionary<CharacterHuman, (Vector3 From, Vector3 Stood, float At)> seen = [];

    Vector3? target;
    Vector3? fought;                // where he has last had an enemy at the cross-hair, also between two bursts, while that one is there and he looks there
    Vector3? turnedTo;              // for whom it has given way as the player turned to him
    Vector3 turned, swung;          // by the player's own hand, of a way of 1: since he last counted as turning, and of late
    float aimedAt, turnedAt, swungAt, firesSince, untilLook;
    Vector2 wanted, aside;          // metres to the right and up
    Vector3 pastEdge, wantedPast;

    public void Reset()
    {
        seen.Clear();
        (target, fought, turnedTo, turned, untilLook) = (null, null, null, default, 0);
        (wanted, aside, pastEdge, wantedPast) = (default, default, default, default);
    }

    // `shown`: where the last picture was taken from. `turn`: of his view since then, by the player. `speedLeft`: see CameraSide.
    public Vector3 Aside(CharacterHuman soldier, Vector3 eye, Vector3 view, Vector3 shown, Vector3 turn, float speedLeft)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        bool fires = KeepTarget(soldier, eye, view);
        pastEdge = wantedPast = default;
        bool turnsOn = TurnsOn(fires, turn);
        if (turnsOn && soldier.AimedAt == null) target = null;
        if (untilLook <= 0)
        {
            untilLook = Interval;
            NoteSeen(soldier, shown, view);
            if (fires && !turnsOn) KeepInSight(soldier, eye, view, right);
            else LookRound(soldier, eye, view, right, shown, mayCross: !fires || IsFresh(swungAt));
        }
        var (rate, topSpeed) = (!fires || turnsOn) && Clock.Now < turnedAt + Swings ? (SwingRate, SwingSpeed) : (Rate, TopSpeed);
        topSpeed = MathF.Min(topSpeed, speedLeft);
        aside = new(CameraSide.Step(aside.X, wanted.X, rate, topSpeed), CameraSide.Step(aside.Y, wanted.Y, rate, topSpeed));
        return right * aside.X + Vector3.UnitY * aside.Y;
    }

    // To somebody else, while he holds the trigger. Past his own head the camera goes only with a swing, when the picture is another anyway.
    bool TurnsOn(bool fires, Vector3 turn)
    {
        if (!fires) firesSince = Clock.Now;
        (turned, swung) = (turned + turn, swung * (1 - Clock.Closing(SwingFades)) + turn);
        if (turned.Length() > Turn) (turned, turnedAt) = (default, Clock.Now);
        if (swung.Length() > Swing) swungAt = Clock.Now;
        return IsFresh(turnedAt);
    }

    bool IsFresh(float turn) => turn > firesSince + JustPressed && Clock.Now < turn + Settles;

    void NoteSeen(CharacterHuman soldier, Vector3 shown, Vector3 view)
    {
        foreach (var enemy in soldier.VisibleEnemies)
            if (enemy.GetAimTarget(0) is var middle && Vectors.Angle(middle - shown, view) < InPicture && enemy.OpenPart(shown) != null)
                seen[enemy] = (IsStillSeenFromThere(enemy) ? seen[enemy].From : shown, middle, Clock.Now);

        // Else it would be the last place before he went out of sight.
        bool IsStillSeenFromThere(CharacterHuman enemy) => seen.TryGetValue(enemy, out var last) && Clock.Now < last.At + Remembers
            && Vector3.Distance(last.From, shown) < Farthest && enemy.OpenPart(last.From) != null;
    }

    // Where it has come as he turned to him it stays meanwhile. After one who runs on from there it does not go.
    void KeepInSight(CharacterHuman soldier, Vector3 eye, Vector3 view, Vector3 right)
    {
        if ((target ?? turnedTo) is not { } place || Vectors.Angle(place - eye, view) > AtCrossHair) (turnedTo, wanted) = (null, default);
        else if (IsSeenFrom(place, eye, right, aside)) wanted = turnedTo != null ? aside : default;
        else if (!IsSeenFrom(place, eye, right, wanted)) wanted = LeastWay(soldier.position, eye, right, place, MathF.Max(FarthestInFight, wanted.Length() + 2 * Step));
    }

    // Only while he turns: who ducks and comes up again does not move it, nor does who runs out of the cross-hair.
    void LookRound(CharacterHuman soldier, Vector3 eye, Vector3 view, Vector3 right, Vector3 shown, bool mayCross)
    {
        if (!soldier.IsMoving() && Clock.Now > turnedAt + Settles) return;
        turnedTo = soldier.IsMoving() ? null : target ?? TurnedTo(soldier, shown, view);
        wanted = turnedTo is not { } place ? default
            : !mayCross && IsSeenFrom(place, eye, right, aside) ? aside : LeastWay(soldier.position, eye, right, place, Farthest, mayCross);
        if (wanted == default) turnedTo = null;
    }

    static bool IsSeenFrom(Vector3 place, Vector3 eye, Vector3 right, Vector2 aside) =>
        LineOfSight.IsFreeToShoot(eye + right * aside.X + Vector3.UnitY * aside.Y, place);

    // The lens goes round him as he turns: whom he has picked in the picture might be gone as the cross-hair gets there.
    Vector3? TurnedTo(CharacterHuman soldier, Vector3 shown, Vector3 view)
    {
        var (found, least) = ((Vector3?)null, AtCrossHair);
        foreach (var enemy in soldier.VisibleEnemies)
            if (Vectors.Angle(enemy.GetAimTarget(0) - shown, view) < InPicture
                && PartOf(enemy) is { } part && Vectors.Angle(part - shown, view) is var off && off < least) (found, least) = (part, off);
        return found;
    }

    // What he would still see of him if it had stayed where it was. Who has gone from there is lost to anybody.
    Vector3? PartOf(CharacterHuman enemy)
    {
        if (!seen.TryGetValue(enemy, out var last) || Clock.Now > last.At + Remembers || enemy.IsDead()) return null;
        return enemy.OpenPart(last.From) ?? (Vector3.Distance(enemy.GetAimTarget(0), last.Stood) < Stayed ? last.Stood : null);
    }

    // A scope is at his eye, lower than the camera was: from there the edge of some cover might hide whom he has chosen. It looks over that or past it,
    // and stays there until he lowers it.
    public Vector3 PastEdge(CharacterHuman soldier, Vector3 eye, Vector3 view)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        bool fires = KeepTarget(soldier, eye, view);
        if (fires && untilLook <= 0 && target is { } chosen)
        {
            untilLook = Interval;
            if (!IsFree(eye + pastEdge, chosen)) wantedPast = LeastWayPast(eye, right, chosen);
        }
        return pastEdge = Vectors.Towards(pastEdge, wantedPast, TopSpeed * Clock.Delta);
    }

    // Answers whether he fires.
    bool KeepTarget(CharacterHuman soldier, Vector3 eye, Vector3 view)
    {
        bool fires = soldier.eActionState == EActionState.Fire && !soldier.IsMoving();
        if (soldier.AimedAt != null) (target, fought, aimedAt) = (soldier.currentWeapon!.vFireDest, soldier.currentWeapon.vFireDest, Clock.Now);
        if (target is { } last && (!fires && !soldier.CrossesToFire && Clock.Now > aimedAt + Fresh || Vectors.Angle(last - eye, view) > AtCrossHair)) target = null;
        if (fought is { } place && (Vectors.Angle(place - eye, view) > AtCrossHair || !IsSomebodyAt(place))) fought = null;
        untilLook -= Clock.Delta;
        return fires;
    }

    bool IsSomebodyAt(Vector3 place)
    {
        foreach (var (enemy, last) in seen)
            if (Clock.Now < last.At + Remembers && Vector3.Distance(last.Stood, place) < AboutHim && !enemy.IsDead()) return true;
        return false;
    }

    static Vector3 LeastWayPast(Vector3 eye, Vector3 right, Vector3 target)
    {
        for (float way = Step; way < Highest; way += Step)
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, 1), (1, 0), (-1, 0), (.7f, .7f), (-.7f, .7f)])
                if (right * x + Vector3.UnitY * y is var to && IsFree(eye + to * way, target)) return to * (way + Step);
        return default;
    }

    // Past his head the whole picture would change for it: only if there is no other way that is little longer.
    Vector2 LeastWay(Vector3 spine, Vector3 eye, Vector3 right, Vector3 target, float farthest, bool mayCross = true)
    {
        if (LineOfSight.IsFreeToShoot(eye, target)) return default;
        float beside = Vector3.Dot(eye - spine, right), shown = beside + aside.X;
        var (across, until) = (default(Vector2), farthest);
        for (float way = Step; way < until; way += Step)
            foreach (var to in ways)
            {
                bool crosses = (beside + to.X * way) * shown < 0;
                if (crosses && (!mayCross || across != default) || !MayLookFrom(to * way)) continue;
                var place = MayLookFrom(to * (way + Step)) ? to * (way + Step) : to * way;
                if (!crosses) return place;
                (across, until) = (place, MathF.Min(farthest, way + Detour));
            }
        return across;

        bool MayLookFrom(Vector2 to)
        {
            var way = right * to.X + Vector3.UnitY * to.Y;
            return to.Y < Highest && MathF.Abs(beside + to.X) < MostBeside
                && LineOfSight.IsFreeToShoot(eye + way, target) && !CameraSide.Hides(spine, eye + way, target, HisWidth)
                && !Physics.SweepCapsule(eye, eye, Gap, way, way.Length(), GameRayCheckLayer.GroundLayerMask, out _);
        }
    }

    public bool IsInFight => fought != null;

    // It was seen from higher up, as the camera passed over his head: from there he fires at it.
    public bool IsLostFrom(Vector3 eye) => (target ?? fought) is { } seen && !IsFree(eye - Vector3.UnitY * Step, seen);

    static bool IsFree(Vector3 from, Vector3 target)
    {
        var line = target - from;
        from += Vectors.Normalise(line) * Begin;
        return !Physics.Ray(from, line, out _, line.Length() - Begin - Skin, GameRayCheckLayer.ShotStopperMask);
    }
}
