namespace Game;

// The heading of a lobby window, whose band runs to the window's other edge.
public sealed class PageHead : Component
{
    const float ClearOfEdge = 36;

    [Stored] public Sprite band;

    protected override void Created()
    {
        var window = Object.Parent!.Get<Widget>()!;
        float from = Object.LocalPosition.X + band.Object.LocalPosition.X;
        band.Height = window.Region.High.X - ClearOfEdge - from;        // it is painted upright, and turned
    }
}
