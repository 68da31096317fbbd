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
}
