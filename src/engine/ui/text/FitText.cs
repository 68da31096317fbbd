using System.Numerics;

namespace Engine;

/// Makes the widget beside it as large as a text needs, with a margin around it.
[Order(Order.Default, Order.Markers)]
public sealed class FitText : Component
{
    [Stored] Label? label;
    [Stored] Vector2 margin = new(5, 0), least;

    /// The size when there is no text; zero keeps to the least one.
    [Stored] Vector2 empty;

    protected override void Activated() => Fit();
    protected override void LateTick() => Fit();

    /// At once, when the text changes late in a frame.
    public void Fit()
    {
        var widget = Object.Get<Widget>();
        if (label == null || widget == null) return;
        widget.Size = label.Text == "" && empty != default ? empty : Vector2.Max(label.TextSize + margin * 2, least);
    }
}
