namespace Game;

// Layers that rays look for.
public static partial class GameRayCheckLayer
{
    public static readonly int GroundLayer = Layers.Number("Floor");
}
