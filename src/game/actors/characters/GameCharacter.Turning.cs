/*
 * Turns the body and the aim, and runs the update that also turns the view. Rotate and RotateTo
 * either turn the body at once or set rtDesiredDirection, which UpdateRotationAndView works off
 * step by step through TurnBody. The aim has no such goal and moves at once; CalcAimOffset
 * measures it against the body's angles. InitRotations gives view and aim their start from the
 * body's heading.
 */
using System.Numerics;

namespace Game;

// Body, view and aim turn apart from each other; input turns all three. This is the body, and the aim.
public partial class GameCharacter
{
    const float ReachedAngle = .5f;

    public readonly RotatorTarget rtDesiredDirection = new();
    [Stored] public float fRotationSpeed = 30;          // degrees per second
    [Stored] public bool bRoationYawOnly = true;
    public Rotator rAimRotation;                        // what the weapon points along
    public Rotator rAimOffset;                          // the same, seen from the body

    public void InitRotations()
    {
        rViewRotation.FromLookDirection(forward, Vector3.UnitY);
        rAimRotation = rViewRotation;
    }

    public virtual void RotateAxis(float PitchAngle, float YawAngle)
    {
        Rotate(0, YawAngle, 0, false);
        RotateView(PitchAngle, YawAngle, 0, false);
        RotateAim(PitchAngle, YawAngle);
    }

    public virtual void UpdateRotationAndView(float timeDelta, float timeCurrent)
    {
        // The body goes first because the view's limits and offset are measured from its angles.
        // The limits go before TurnView because they set the goal it turns to.
        if (rtDesiredDirection.active) TurnBody(timeDelta);
        if (bLimitViewRotation) LimitView();
        if (rtDesiredViewRotation.active) TurnView(timeDelta);
        UpdateViewOffset();
    }

    protected void TurnBody(float timeDelta)
    {
        var goal = rtDesiredDirection;
        bool reached = goal.IsReached(forward, ReachedAngle);
        // At 30 degrees per second a frame of .02 s turns .6 degrees. Closer than ReachedAngle the
        // body takes the goal's direction exactly, and the turn ends.
        var direction = reached ? goal.toRotator.forward : goal.RotateVector(forward, fRotationSpeed * timeDelta);
        Object.Forward = bRoationYawOnly ? Level(direction) : direction;
        if (reached) StopRotate();
    }

    static Vector3 Level(Vector3 direction) => Vectors.Normalise(direction with { Y = 0 });

    // At once only while no turn is under way.
    public void Rotate(float PitchDelta, float YawDelta, float RollDelta, bool bRotateImmediate)
    {
        if (bRoationYawOnly) PitchDelta = RollDelta = 0;
        if (bRotateImmediate && !rtDesiredDirection.active)
        {
            Object.Turn(Vector3.UnitY, YawDelta);
            Object.Turn(Vector3.UnitX, PitchDelta);
            Object.Turn(Vector3.UnitZ, RollDelta);
            return;
        }
        // The deltas add up on the goal and not on the body: from rest, two calls with a yaw of 10
        // before the next update ask for 20 in all.
        if (!rtDesiredDirection.active) rtDesiredDirection.SetTarget(forward, up);
        rtDesiredDirection.RotateDelta(PitchDelta, YawDelta, RollDelta);
    }

    public void RotateTo(Vector3 newDirection, Vector3 up, bool bRotateImmediate)
    {
        if (newDirection.LengthSquared() < .001f) return;
        if (bRoationYawOnly) newDirection = Level(newDirection);
        // A direction straight up or down has nothing left once it is levelled, and gives no
        // heading to turn to.
        if (newDirection == Vector3.Zero) return;
        if (rtDesiredDirection.active || !bRotateImmediate) rtDesiredDirection.SetTarget(newDirection, up);
        else Object.Rotation = Rotations.Look(newDirection, up);
    }

    // One frame's share of a turn toward a place.
    public void RotateFaceTo(Vector3 pos, Vector3 up, bool bYangleEnable)
    {
        var direction = Vectors.Normalise(pos - position);
        if (!bYangleEnable) direction = Vectors.Normalise(direction with { Y = forward.Y });
        // Here fRotationSpeed is a rate of approach, not an angle: at 30 and a frame of .01 s the
        // body covers .3 of the way, and from 1/30 s on all of it.
        Object.Forward = Vector3.Lerp(forward, direction, Math.Clamp(Clock.Delta * fRotationSpeed, 0, 1));
    }

    public void StopRotate() => rtDesiredDirection.active = false;

    public virtual Quaternion GetAimRotation() => rAimRotation.toQuaterion;
    public Vector3 GetAimDirection() => rAimRotation.forward;

    public virtual void RotateAim(float pitchDelta, float yawDelta) => rAimRotation.Rotate(pitchDelta, yawDelta, 0);
    public virtual void RotateAimAt(Vector3 vTargetPosition) => AimAlong(vTargetPosition - GetViewLocation());
    public virtual void RotateAimDirection(Vector3 vDirection) => AimAlong(vDirection);

    void AimAlong(Vector3 direction)
    {
        rAimRotation.FromLookDirection(direction, Vector3.UnitY);
        CalcAimOffset();
    }

    public void CalcAimOffset()
    {
        var offset = CalcOffsetFrom(Object.Euler, rAimRotation);
        (rAimOffset.Pitch, rAimOffset.Yaw) = (offset.X, offset.Y);
    }

    public void SyncAimToView()
    {
        // The computer aims apart from its view, which must not overwrite that aim.
        if (bAIControlled) return;
        rAimRotation = rViewRotation;
        CalcAimOffset();
    }

    // Pitch, yaw and roll from the reference to the target, each within half a turn.
    public static Vector3 CalcOffsetFrom(Vector3 eulerRefence, Rotator rTarget)
    {
        // A plain difference can go the long way round: from 350 to 10 degrees is -340, which
        // NomalizeEuler turns into 20.
        var offset = Rotations.ToEuler(rTarget.toQuaterion) - eulerRefence;
        NomalizeEuler(ref offset);
        return offset;
    }
}
