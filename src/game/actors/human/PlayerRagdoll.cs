namespace Game;

// Lets a dead soldier fall.
public sealed class PlayerRagdoll : Component
{
    public void Resurrect() { }
}
