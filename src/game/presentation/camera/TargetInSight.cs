using System.Numerics;

namespace Game;

// Who rises to fire looks from another place than before, and a post or a corner farther off may now catch his shots.
// What he fires at stays in sight: the camera gives way to the side, as little as that takes.
public sealed class TargetInSight
{
    const float Step = .1f, Farthest = 1.1f;            // metres aside
    const float Interval = .05f, Fresh = .5f;           // seconds between two looks; since he last had an enemy at the cross-hair, as he presses the trigger
    const float AtCrossHair = 14;                       // degrees
    const float Begin = 1.5f, Skin = .2f, Gap = .15f;   // metres: a shot begins so far before the lens; of him, who is struck there; from a wall to the lens
    const float HisWidth = .28f;                        // metres from his spine
    const float Rate = 12, TopSpeed = 5;                // of the way that is left, a second; metres a second

    Vector3? target;
    float aimedAt, untilLook, wanted, aside;

    public void Reset() => (target, untilLook, wanted, aside) = (null, 0, 0, 0);

    public Vector3 Aside(CharacterHuman soldier, Vector3 eye, Vector3 view)
    {
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, view));
        bool fires = soldier.eActionState == EActionState.Fire && !soldier.IsMoving();
        if (soldier.AimedAt != null) (target, aimedAt) = (soldier.currentWeapon!.vFireDest, Clock.Now);
        if (target is { } last && (!fires && !soldier.CrossesToFire && Clock.Now > aimedAt + Fresh || Vectors.Angle(last - eye, view) > AtCrossHair)) target = null;
        untilLook -= Clock.Delta;
        if (!fires || target == null) wanted = 0;
        else if (untilLook <= 0) (wanted, untilLook) = (LeastWay(soldier.position, eye, right, target.Value), Interval);
        aside = CameraSide.Step(aside, wanted, Rate, TopSpeed);
        return right * aside;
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
