namespace Game;

// A way point behind cover. The level's script can open and close it.
public partial class CoverPoint : WayPoint
{
    [Stored] public RotatorConstraint cameraConstraint = new();

}
