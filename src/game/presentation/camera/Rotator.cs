/*
 * Holds a view as three angles and converts it to and from directions. Turning by angles clamps
 * the pitch and wraps the result, while turning towards a direction goes through vectors and reads
 * the angles back from the new look rotation.
 */
using System.Numerics;

namespace Game;

// A view as angles in degrees. The pitch stays within its limit when turned, not when taken from elsewhere.
public struct Rotator
{
    public const float PitchLimit = 80;

    public float Pitch, Yaw, Roll;

    public Rotator(float pitch_init, float yaw_init, float roll_init) =>
        (Pitch, Yaw, Roll) = (Math.Clamp(pitch_init, -PitchLimit, PitchLimit), yaw_init, roll_init);

    public static Rotator zero => default;

    public readonly Quaternion toQuaterion => Rotations.FromEuler(Pitch, Yaw, Roll);
    public readonly Vector3 forward => Vector3.Transform(Vector3.UnitZ, toQuaterion);
    public readonly Vector3 up => Vector3.Transform(Vector3.UnitY, toQuaterion);
    public readonly Vector3 right => Vector3.Transform(Vector3.UnitX, toQuaterion);

    public void Rotate(float delta_pitch, float delta_yaw, float delta_roll)
    {
        Pitch = Math.Clamp(Pitch + delta_pitch, -PitchLimit, PitchLimit);
        Yaw += delta_yaw;
        Roll += delta_roll;
        Normalize();
    }

    /// <summary>
    /// Wraps without clamping, so a pitch beyond PitchLimit stays beyond it.
    /// </summary>
    public void Normalize() => (Pitch, Yaw, Roll) = (Normalize(Pitch), Normalize(Yaw), Normalize(Roll));

    // Both 180 and -180 stay what they are.
    static float Normalize(float angle)
    {
        // The remainder keeps its sign and lies within 360 either way, so one correction is
        // enough: 350 becomes -10, and -190 becomes 170.
        angle %= 360;
        return angle > 180 ? angle - 360 : angle < -180 ? angle + 360 : angle;
    }

    public void FromEuler(Vector3 euler) => (Pitch, Yaw, Roll) = (euler.X, euler.Y, euler.Z);

    public void FromLookDirection(Vector3 dir, Vector3 up)
    {
        FromEuler(Rotations.ToEuler(Rotations.Look(dir, up)));
        // Wrapping matters for a later Rotate: a pitch of 350 would be clamped to 80, whereas -10
        // stays.
        Normalize();
    }

    /// <summary>
    /// The present up is passed along, so a roll carries over into the new view.
    /// </summary>
    public void RotateToward(Vector3 targetDir, float maxAngleDelta) =>
        FromLookDirection(Vectors.TurnTowards(forward, targetDir, maxAngleDelta), up);
    public void RotateToward(Rotator target_rotator, float maxAngleDelta) => RotateToward(target_rotator.forward, maxAngleDelta);

    public readonly float Angle(Rotator target_rotator) => Vectors.Angle(target_rotator.forward, forward);
}
