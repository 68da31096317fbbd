namespace Game;

// A line of text that runs across the screen from left to right, again and again.
[Needs(typeof(Label))]
public sealed class Marquee : Component
{
    [Stored] public string message = "Message";
    [Stored] public float scrollSpeed = 50;     // pixels a second

    Label label;
    float left;                                 // from the screen's left edge

    protected override void Created()
    {
        label = Object.Get<Label>()!;
        (label.Text, label.Pivot) = (message, Pivot.Left);
        left = -label.Width;
    }

    protected override void Tick()
    {
        label.Text = message;
        left += Clock.Delta * scrollSpeed;
        if (left > Screen.Width) left = -label.Width;
        Object.Position = Object.Position with { X = left - Screen.Width / 2f };
    }
}
