namespace Engine;

/// Changes the colour of the widget beside it.
public sealed class ColorTween : Tween
{
    [Stored("from")] public Color From = Color.White;
    [Stored("to")] public Color To = Color.White;

    protected override void Apply(float share)
    {
        if (Object.Get<Widget>() is var widget && widget != null) widget.Color = Color.Mix(From, To, share);
    }
}
