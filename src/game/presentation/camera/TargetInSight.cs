using System;
using System.Numerics;

namespace Game;

// Who turns to somebody or rises to fire looks from another place than before, and a post or a corner farther off may now hide that one and catch the
// shots. Whom he has picked stays in sight: the camera gives way to the side or upwards, as little as that takes.
public sealed class TargetInSight
{
    const float Step = .1f, Highest = .9f;              // metres, the latter up
    const float Farthest = 2.4f, FarthestInFight = 1.1f;        // the same from its usual place: a runner is not to draw it along
    const float MostBeside = 1.9f;                      // metres from him: farther off he would not be in the picture
    const float Interval = .05f, Fresh = .5f;           // seconds between two looks; since he last had an enemy at the cross-hair, as he presses the trigger
    const float AtCrossHair = 14;                       // degrees
    const float Begin = 1.5f, Skin = .2f, Gap = .15f;   // metres: a shot begins so far before the lens; of him, who is struck there; from a wall to the lens
    const float HisWidth = .28f;                        // metres from his spine
    const float Rate = 12, TopSpeed = 5;                // of the way that is left, a second; metres a second
    const float Turn = 3, Settles = .5f;                // degrees; seconds
    const float Remembers = 1.5f, Stayed = .7f, InPicture = 40;         // seconds since he was seen; metres that he may have gone; degrees
    static readonly Vector2[] ways = [new(1, 0), new(-1, 0), new(0, 1), new(.9f, .4f), new(-.9f, .4f)];       // to the right and up

    // Who has been in the picture, what of him, and when.
    readonly Dictionary<CharacterHuman, (Vector3 Part, float At)> seen = [];

    Vector3? target;
    Vector3? turnedTo;              // for whom it has given way before he fires
    Vector3 lookedTo;
    float aimedAt, turnedAt, untilLook;
    Vector2 wanted, aside;          // metres to the right and up
    Vector3 pastEdge, wantedPast;

    public void Reset()
    {
        seen.Clear();
        (target, turnedTo, lookedTo, untilLook, wanted, aside, pastEdge, wantedPast) = (null, null, default, 0, default, default, default, default);
    }

    // `shown`: where the last picture was taken from.
    public Vector3 Aside(CharacterHuman soldier, Vector3 eye, Vector3 view, Vector3 shown)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        bool fires = KeepTarget(soldier, eye, view);
        pastEdge = wantedPast = default;
        if (untilLook <= 0)
        {
            untilLook = Interval;
            if (fires) LookAtTarget(soldier, eye, view, right);
            else LookRound(soldier, eye, view, right, shown);
        }
        aside = new(CameraSide.Step(aside.X, wanted.X, Rate, TopSpeed), CameraSide.Step(aside.Y, wanted.Y, Rate, TopSpeed));
        return right * aside.X + Vector3.UnitY * aside.Y;
    }

    // Where it has come as he turned to him it stays meanwhile.
    void LookAtTarget(CharacterHuman soldier, Vector3 eye, Vector3 view, Vector3 right)
    {
        if (turnedTo is { } place)
        {
            bool isSeen = IsFree(eye + right * aside.X + Vector3.UnitY * aside.Y, target ?? place);
            if (isSeen) wanted = aside;
            if (isSeen || Vectors.Angle(place - eye, view) < AtCrossHair) return;
        }
        turnedTo = null;
        wanted = target is { } chosen ? LeastWay(soldier.position, eye, right, chosen, FarthestInFight, ways.AsSpan(0, 2)) : default;
    }

    // Only while he turns: who ducks and comes up again does not move it.
    void LookRound(CharacterHuman soldier, Vector3 eye, Vector3 view, Vector3 right, Vector3 shown)
    {
        var picked = TurnedTo(soldier, shown, view);
        if (lookedTo == default || Vectors.Angle(view, lookedTo) > Turn) (lookedTo, turnedAt) = (view, Clock.Now);
        if (soldier.IsMoving()) picked = null;
        else if (Clock.Now > turnedAt + Settles) return;
        wanted = picked is { } place ? LeastWay(soldier.position, eye, right, place, Farthest, ways) : default;
        turnedTo = wanted != default ? picked : null;
    }

    // The lens goes round him as he turns: whom he has picked in the picture might be gone as the cross-hair gets there.
    Vector3? TurnedTo(CharacterHuman soldier, Vector3 shown, Vector3 view)
    {
        var (found, least) = ((Vector3?)null, AtCrossHair);
        foreach (var enemy in soldier.VisibleEnemies)
        {
            var middle = enemy.GetAimTarget(0);
            if (Vectors.Angle(middle - shown, view) < InPicture && enemy.OpenPart(shown) is { } part) seen[enemy] = (part, Clock.Now);
            if (!seen.TryGetValue(enemy, out var last) || Clock.Now > last.At + Remembers || Vector3.Distance(last.Part, middle) > Stayed) continue;
            float off = Vectors.Angle(last.Part - shown, view);
            if (off < least) (found, least) = (last.Part, off);
        }
        return found;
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
        if (soldier.AimedAt != null) (target, aimedAt) = (soldier.currentWeapon!.vFireDest, Clock.Now);
        if (target is { } last && (!fires && !soldier.CrossesToFire && Clock.Now > aimedAt + Fresh || Vectors.Angle(last - eye, view) > AtCrossHair)) target = null;
        untilLook -= Clock.Delta;
        return fires;
    }

    static Vector3 LeastWayPast(Vector3 eye, Vector3 right, Vector3 target)
    {
        for (float way = Step; way < Highest; way += Step)
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, 1), (1, 0), (-1, 0), (.7f, .7f), (-.7f, .7f)])
                if (right * x + Vector3.UnitY * y is var to && IsFree(eye + to * way, target)) return to * (way + Step);
        return default;
    }

    static Vector2 LeastWay(Vector3 spine, Vector3 eye, Vector3 right, Vector3 target, float farthest, ReadOnlySpan<Vector2> ways)
    {
        if (IsFree(eye, target)) return default;
        for (float way = Step; way < farthest; way += Step)
            foreach (var to in ways)
                if (MayLookFrom(to * way)) return MayLookFrom(to * (way + Step)) ? to * (way + Step) : to * way;
        return default;

        bool MayLookFrom(Vector2 to)
        {
            var way = right * to.X + Vector3.UnitY * to.Y;
            return to.Y < Highest && MathF.Abs(Vector3.Dot(eye + way - spine, right)) < MostBeside
                && IsFree(eye + way, target) && !CameraSide.Hides(spine, eye + way, target, HisWidth)
                && !Physics.SweepCapsule(eye, eye, Gap, way, way.Length(), GameRayCheckLayer.GroundLayerMask, out _);
        }
    }

    // It was seen from higher up, as the camera passed over his head: from there he fires at it.
    public bool IsLostFrom(Vector3 eye) => target is { } seen && !IsFree(eye - Vector3.UnitY * Step, seen);

    static bool IsFree(Vector3 from, Vector3 target)
    {
        var line = target - from;
        from += Vectors.Normalise(line) * Begin;
        return !Physics.Ray(from, line, out _, line.Length() - Begin - Skin, GameRayCheckLayer.ShotStopperMask);
    }
}
