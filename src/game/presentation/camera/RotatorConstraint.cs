namespace Game;

// How far a view may turn away from the body, in degrees.
[Stored]
public sealed class RotatorConstraint
{
    public float YawMin = -90, YawMax = 90;
    public float PitchMin = -50, PitchMax = 40;
    public float RollMin, RollMax;

    public void CopyFrom(RotatorConstraint other)
    {
        (YawMin, YawMax) = (other.YawMin, other.YawMax);
        (PitchMin, PitchMax) = (other.PitchMin, other.PitchMax);
        (RollMin, RollMax) = (other.RollMin, other.RollMax);
    }
}
