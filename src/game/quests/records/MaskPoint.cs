namespace Game;

// Marks a place that a guide may point at.
[Stored]
public sealed class MaskPoint : Component
{
    public int width = 350, height = 150;
    public bool flipHorizon;
}
