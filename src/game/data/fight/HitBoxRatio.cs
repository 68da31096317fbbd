namespace Game;

// How much a hit on a part of the body does.
[Stored]
public sealed class HitBoxRatio
{
    public EHitBox eHitBoxType;
    public float damageRatio = 1;
}
