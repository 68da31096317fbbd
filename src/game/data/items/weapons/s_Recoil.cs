namespace Game;

// One direction in which a weapon kicks.
[Stored]
public struct s_Recoil
{
    public bool enable;
    public float increaseForce;         // for each shot
    public float maxIncrease;
    public float decValue;              // taken back in a physics step, at the curve's full height
    public float decAccelTime;          // seconds until it is reached
    public Curve accelCurve;

    // "0.36 2.2 0.11 0.22": for each shot, at most, taken back in a step, and the seconds until that is reached.
    public static s_Recoil? Parse(string text)
    {
        if (Values.Numbers(text, 4) is not [var force, var most, var back, var time] || time <= 0) return null;
        var ramp = Curve.Line(0, 0, 1, 1);
        return new() { enable = true, increaseForce = force, maxIncrease = most, decValue = back, decAccelTime = time, accelCurve = ramp };
    }
}
