namespace Engine;

/// Gives a widget another colour for a while. Whatever its owner sets meanwhile counts as its own colour and comes back in the end.
sealed class Dye(Widget widget)
{
    Color own = widget.Color, shown = widget.Color;
    float fade = 1;

    public Widget Widget => widget;

    /// The colour that the widget has by itself.
    public Color Own
    {
        get
        {
            var now = widget.Color;
            if (now == shown) return own;
            own = now with { A = 1 } == shown with { A = 1 } ? own with { A = now.A / fade } : now;   // a fading widget keeps its colour
            shown = now;
            return own;
        }
    }

    /// Shows a colour in place of the widget's own; its alpha multiplies that of the widget.
    public void Show(Color colour)
    {
        float alpha = Own.A;
        fade = colour.A > 0 ? colour.A : 1;
        widget.Color = shown = colour with { A = colour.A * alpha };
    }
}
