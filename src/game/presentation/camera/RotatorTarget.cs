/*
 * Keeps a desired view and a flag that says whether one is set. The setters store the view and
 * raise the flag, and the other methods test or turn a given view against it without looking at
 * the flag, so callers have to check active themselves.
 */
using System.Numerics;

namespace Game;

// A view to turn towards, once one has been set.
public sealed class RotatorTarget
{
    bool bSet;
    Rotator rDesired;

    public bool active { get => bSet; set => bSet = value; }
    /// <summary>
    /// Rotator is a struct, so the caller gets a copy and cannot change the target through it.
    /// </summary>
    public Rotator toRotator => rDesired;

    public void SetTarget(Rotator target) => (rDesired, bSet) = (target, true);

    public void SetTarget(Vector3 targetDirection, Vector3 up)
    {
        rDesired.FromLookDirection(targetDirection, up);
        bSet = true;
    }

    public void SetTargetEuler(Vector3 euler)
    {
        rDesired.FromEuler(euler);
        bSet = true;
    }

    /// <summary>
    /// Leaves the flag as it is.
    /// </summary>
    public void RotateDelta(float Pitch, float Yaw, float Roll) => rDesired.Rotate(Pitch, Yaw, Roll);

    public bool IsReached(Rotator rTest, float fThreshold) => IsReached(rTest.forward, fThreshold);
    public bool IsReached(Vector3 vTest, float fThreshold) => Vectors.Angle(vTest, rDesired.forward) < fThreshold;

    public Vector3 RotateVector(Vector3 vTest, float fMaxDegreeAngle) => Vectors.TurnTowards(vTest, rDesired.forward, fMaxDegreeAngle);

    // Drops any roll: the result stands upright in the world.
    public void RotateRotator(ref Rotator rValue, float fMaxDegreeAngle) =>
        rValue.FromLookDirection(RotateVector(rValue.forward, fMaxDegreeAngle), Vector3.UnitY);
}
