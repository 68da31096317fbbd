namespace Game;

// What an effect has run into.
public sealed class CollisionInfo : EventArgs
{
    public RayHit Hit;
}
