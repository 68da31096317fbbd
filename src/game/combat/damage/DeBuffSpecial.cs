namespace Game;

// How a projectile weakens and slows whom it hits.
[Stored]
public sealed class DeBuffSpecial
{
    public float debuffOffenceRate, debuffMovingRate;
    public float durationTime;      // seconds
}
