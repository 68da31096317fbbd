namespace Engine;

/// Fades the panel beside it, with all it draws, or else the widget there.
public sealed class AlphaTween : Tween
{
    [Stored("from")] public float From = 1;
    [Stored("to")] public float To = 1;

    /// Starts anew, from one opacity to another.
    public void Play(float from, float to)
    {
        (From, To) = (from, to);
        Rewind();
        PlayForward();
    }

    protected override void Apply(float share)
    {
        float alpha = From + (To - From) * share;
        if (Object.Get<Panel>() is var panel && panel != null) panel.Alpha = alpha;
        else if (Object.Get<Widget>() is var widget && widget != null) widget.Alpha = alpha;
    }
}
