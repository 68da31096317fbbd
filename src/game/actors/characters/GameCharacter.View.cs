using System.Numerics;

namespace Game;

// Where the character looks, and from where. A player's camera follows this.
public partial class GameCharacter
{
    const float EyeSmoothing = .3f;
    const float EvenTurnAngle = 20;             // the view of others turns at its plain rate this far from its goal

    public SceneObject? trViewPostion, trViewPostionFlip;
    public Vector3 vDefaultOffsetViewPosition, vDefaultOffsetViewPositionFlip;
    public Vector3 rel_viewposition;            // the eye, on its way from one shoulder to the other

    public Rotator rViewRotation;
    public Rotator rViewOffset;                 // the same, seen from the body
    public readonly RotatorTarget rtDesiredViewRotation = new();
    [Stored] public float fViewRotationSpeed = 90, fViewRotationSpeedInTransition = 180;
    public bool bViewRotationTransition;        // it turns by itself, and ignores input meanwhile
    [Stored] public bool bLimitViewRotation;
    [Stored] public RotatorConstraint rViewRotationLimit = new();

    public Vector3 HeadPosition => aimTargetTr is [var head, ..] && head != null ? head.Position : position;

    // What of a soldier one does best to aim at from there: the chest, which is listed last, and the head only when no more of him shows.
    public Vector3? OpenPart(Vector3 eye)
    {
        for (int i = aimTargetTr.Length - 1; i >= 0; i--)
            if (GetAimTarget(i) is var part && LineOfSight.IsFreeToShoot(eye, part)) return part;
        foreach (var box in hitBoxArray)
            if (box != null && LineOfSight.IsFreeToShoot(eye, box.Object.Position)) return box.Object.Position;
        return null;
    }

    public Quaternion GetViewRotation() => rViewRotation.toQuaterion;
    public Vector3 GetViewDirection() => rViewRotation.forward;
    public override Vector3 AimFrom() => GetViewLocation();

    void FindViewBones()
    {
        (trViewPostion, trViewPostionFlip) = (GetBoneTransform("ViewPosition"), GetBoneTransform("ViewPositionFlip"));
        rel_viewposition = collisionCenter - position;
        if (trViewPostion != null) rel_viewposition = vDefaultOffsetViewPosition = trViewPostion.LocalPosition;
        if (trViewPostionFlip != null) vDefaultOffsetViewPositionFlip = trViewPostionFlip.LocalPosition;
    }

    // Every call brings the eye nearer to its bone.
    public Vector3 GetViewLocation()
    {
        var bone = bHandFlip ? trViewPostionFlip : trViewPostion;
        rel_viewposition = Vector3.Lerp(rel_viewposition, bone == null ? Vector3.Zero : bone.LocalPosition, EyeSmoothing);
        return position + Vector3.Transform(rel_viewposition, rotation * Rotations.About(Vector3.UnitY, rViewOffset.Yaw));
    }

    public void AdjustHeightOffst(float offset)
    {
        if (trViewPostion != null) trViewPostion.LocalPosition = vDefaultOffsetViewPosition + Vector3.UnitY * offset;
        if (trViewPostionFlip != null) trViewPostionFlip.LocalPosition = vDefaultOffsetViewPositionFlip + Vector3.UnitY * offset;
    }

    public void RotateView(float PitchDelta, float YawDelta, float RollDelta, bool bRotateImmediate)
    {
        if (bViewRotationTransition) return;
        if (bRotateImmediate && !rtDesiredViewRotation.active)
        {
            rViewRotation.Rotate(PitchDelta, YawDelta, RollDelta);
            if (bLimitViewRotation) rViewRotation.FromLookDirection(WithinLimits(rViewRotation), Vector3.UnitY);
            return;
        }
        if (!rtDesiredViewRotation.active) rtDesiredViewRotation.SetTarget(rViewRotation);
        rtDesiredViewRotation.RotateDelta(PitchDelta, YawDelta, RollDelta);
    }

    public void RotateViewLookAt(Vector3 vTargetPosition, bool bRotateImmediate, bool bTransitionUse)
    {
        var direction = vTargetPosition - GetViewLocation();
        if (direction.LengthSquared() < .1f) return;
        rtDesiredViewRotation.SetTarget(direction, Vector3.UnitY);
        if (bLimitViewRotation) LimitView();
        if (bRotateImmediate) ReachView();
        bViewRotationTransition = bTransitionUse && !bRotateImmediate;      // nothing would end one that has nowhere to go
    }

    // The view takes the body's heading and keeps its pitch.
    public void SyncViewToRotation() =>
        rViewRotation.FromLookDirection(Vector3.Transform(forward, Rotations.About(right, rViewRotation.Pitch)), Vector3.UnitY);

    public void UpdateViewOffset() => rViewOffset.FromEuler(CalcOffsetFrom(Object.Euler, rViewRotation));

    void LimitView()
    {
        var wanted = rtDesiredViewRotation.active ? rtDesiredViewRotation.toRotator : rViewRotation;
        rtDesiredViewRotation.SetTarget(WithinLimits(wanted), Vector3.UnitY);
    }

    // The player's own view is there within a frame; that of others eases in.
    void TurnView(float timeDelta)
    {
        float angle = rViewRotation.Angle(rtDesiredViewRotation.toRotator);
        if (angle < ReachedAngle)
        {
            ReachView();
            return;
        }
        float rate = bViewRotationTransition ? fViewRotationSpeedInTransition : fViewRotationSpeed;
        float haste = IsMyPlayerActor() ? angle : angle * angle / (EvenTurnAngle * EvenTurnAngle);
        rtDesiredViewRotation.RotateRotator(ref rViewRotation, rate * haste * timeDelta);
    }

    void ReachView()
    {
        rViewRotation = rtDesiredViewRotation.toRotator;
        rtDesiredViewRotation.active = bViewRotationTransition = false;
    }

    Vector3 WithinLimits(Rotator view) => ClampViewDirection(Object.Euler, view, rViewRotationLimit);

    public Vector3 ClampViewDirection(Vector3 eulerRefence, Rotator rTarget, RotatorConstraint constraint)
    {
        var offset = CalcOffsetFrom(eulerRefence, rTarget);
        var heading = Beyond(offset.Y, constraint.YawMin, constraint.YawMax) is { } yaw
            ? Vector3.Transform(Level(forward), Rotations.About(Vector3.UnitY, yaw))
            : Level(rTarget.forward);
        float pitch = Beyond(offset.X, constraint.PitchMin, constraint.PitchMax) ?? rTarget.Pitch;
        return Vector3.Transform(heading, Rotations.About(Vector3.Cross(Vector3.UnitY, heading), pitch));

        static float? Beyond(float angle, float least, float most) => angle > most ? most : angle < least ? least : null;
    }
}
