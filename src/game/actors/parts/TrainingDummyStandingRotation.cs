/*
 * Turns a target about its X axis between lying (-90) and upright (0), and moves it down once its
 * time has run out. Started lays it down and sends it upwards; Tick then counts the time, turns it
 * towards the target angle and sinks it if asked. FallBackward(true) sends it down again, and at
 * the end of that fall the object is destroyed.
 */
using System.Numerics;

namespace Game;

// A training target: rises from its back, falls when hit, and sinks into the ground when nobody hits it in time.
public sealed class TrainingDummyStandingRotation : Component
{
    const float Upright = 0, Lying = -90, DegreesPerSecond = 100;

    [Stored] public float fAutoStandOffTime = 5;        // 0: it stays
    [Stored] public float fTargetSink = 1.7f;
    public float fPrgressTime;
    public float fRotTargetAngle = Lying, fRotAngle;
    public bool bStand, bAutoStandOff, bSink;
    public float fSinkTime;
    Quaternion rotationdown = Quaternion.Identity;

    protected override void Started()
    {
        // The pose on its back, from which Pose turns it up; the rotation it was placed with is
        // the upright one.
        rotationdown = Object.Rotation * Rotations.About(Vector3.UnitX, Lying);
        fPrgressTime = 0;
        FallBackward(false);
        Pose();
    }

    /// <summary>
    /// True starts a fall from upright, false a rise from the ground; the angle jumps to that
    /// start.
    /// </summary>
    public void FallBackward(bool bOn)
    {
        (fRotAngle, fRotTargetAngle) = bOn ? (Upright, Lying) : (Lying, Upright);
        bStand = bOn;
    }

    public void SinkDown()
    {
        // A second call must not set the sinking time back to zero.
        if (!bSink) (fSinkTime, bSink) = (0, true);
    }

    protected override void Tick()
    {
        float delta = Clock.Delta;
        if (delta == 0) return;
        if (fAutoStandOffTime > 0 && !bAutoStandOff) CountDown(delta);
        if (fRotTargetAngle == Upright) Rise(delta); else Fall(delta);
        if (bSink) Sink(delta);
    }

    void CountDown(float delta)
    {
        fPrgressTime += delta;
        if (fPrgressTime < fAutoStandOffTime) return;
        SinkDown();
        bAutoStandOff = true;
    }

    void Rise(float delta)
    {
        if (fRotAngle >= Upright) bStand = true;
        else Tilt(DegreesPerSecond * delta);
    }

    void Fall(float delta)
    {
        // The angle has to pass below -90 before the fall is over, which takes about .9 seconds;
        // Pose clamps what is shown.
        if (fRotAngle >= Lying) Tilt(-DegreesPerSecond * delta);
        else if (bStand)
        {
            bStand = false;
            Object.Active = false;
            Object.Destroy();
        }
    }

    void Tilt(float degrees)
    {
        fRotAngle += degrees;
        Pose();
    }

    /// <summary>
    /// An angle of -90 adds no turn, and 0 adds 90 degrees, back to the placed rotation.
    /// </summary>
    void Pose() => Object.Rotation = rotationdown * Rotations.About(Vector3.UnitX, Math.Clamp(fRotAngle, Lying, Upright) - Lying);

    void Sink(float delta)
    {
        fSinkTime += delta;
        Object.Position -= Vector3.UnitY * (fSinkTime * fTargetSink);
    }
}
