using System.Numerics;

namespace Game;

// Who rises to fire looks from another place than before, and a post or a corner farther off may now catch his shots.
// What he fires at stays in sight: the camera gives way to the side, as little as that takes.
public sealed class TargetInSight
{
    const float Step = .1f, Farthest = 1.1f, Highest = .9f;     // metres, aside and up
    const float Interval = .05f, Fresh = .5f;           // seconds between two looks; since he last had an enemy at the cross-hair, as he presses the trigger
    const float AtCrossHair = 14;                       // degrees
    const float Begin = 1.5f, Skin = .2f, Gap = .15f;   // metres: a shot begins so far before the lens; of him, who is struck there; from a wall to the lens
    const float HisWidth = .28f;                        // metres from his spine
    const float Rate = 12, TopSpeed = 5;                // of the way that is left, a second; metres a second

    Vector3? target;
    float aimedAt, untilLook, wanted, aside;
    Vector3 pastEdge, wantedPast;

    public void Reset() => (target, untilLook, wanted, aside, pastEdge, wantedPast) = (null, 0, 0, 0, default, default);

    public Vector3 Aside(CharacterHuman soldier, Vector3 eye, Vector3 view)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        bool fires = KeepTarget(soldier, eye, view);
        pastEdge = wantedPast = default;
        if (!fires || target == null) wanted = 0;
        else if (untilLook <= 0) (wanted, untilLook) = (LeastWay(soldier.position, eye, right, target.Value), Interval);
        aside = CameraSide.Step(aside, wanted, Rate, TopSpeed);
        return right * aside;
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

    // It was seen from higher up, as the camera passed over his head: from there he fires at it.
    public bool IsLostFrom(Vector3 eye) => target is { } seen && !IsFree(eye - Vector3.UnitY * Step, seen);

    static float LeastWay(Vector3 spine, Vector3 eye, Vector3 right, Vector3 target)
    {
        if (IsFree(0)) return 0;
        for (float way = Step; way < Farthest; way += Step)
        {
            if (MayLookFrom(way)) return MayLookFrom(way + Step) ? way + Step : way;
            if (MayLookFrom(-way)) return MayLookFrom(-way - Step) ? -way - Step : -way;
        }
        return 0;

        bool MayLookFrom(float way) => IsFree(way) && !CameraSide.Hides(spine, eye + right * way, target, HisWidth)
            && !Physics.SweepCapsule(eye, eye, Gap, right * MathF.Sign(way), MathF.Abs(way), GameRayCheckLayer.GroundLayerMask, out _);

        bool IsFree(float way) => TargetInSight.IsFree(eye + right * way, target);
    }

    static bool IsFree(Vector3 from, Vector3 target)
    {
        var line = target - from;
        from += Vectors.Normalise(line) * Begin;
        return !Physics.Ray(from, line, out _, line.Length() - Begin - Skin, GameRayCheckLayer.ShotStopperMask);
    }
}
