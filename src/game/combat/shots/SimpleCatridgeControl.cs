namespace Game;

// Shells that are only a part of the muzzle's flash, on the side of the hand that holds the gun.
public sealed class SimpleCatridgeControl : Component
{
    [Stored] public SceneObject? rightCatridge, leftCatridge;

    public void SetDirection(bool bLeft)
    {
        if (rightCatridge != null) rightCatridge.Active = !bLeft;
        if (leftCatridge != null) leftCatridge.Active = bLeft;
    }
}
