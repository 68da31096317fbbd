using System;

namespace Engine;

/// Sets a sign and a text, or whatever is named, next to each other within the widget beside it. What is empty or hidden takes no
/// room; if all are too wide, the longest text is written smaller.
[Order(Order.Default, Order.Markers)]
public sealed class SideBySide : Component
{
    [Stored] Widget[] items = [];
    [Stored] float gap = 8, left = 12, right = 12;
    [Stored] Pivot align = Pivot.Centre;

    /// The widget becomes as wide as they need, and no wider than this; 0 leaves it as it is.
    [Stored] float fitsUpTo;

    int seen;

    protected override void Activated() => Settle();

    protected override void LateTick()
    {
        if (Look() != seen) Settle();
    }

    /// Differs when something must be set anew.
    int Look()
    {
        var own = Object.Get<Widget>();
        int look = own == null ? 0 : own.Width.GetHashCode();
        foreach (var item in items) look = HashCode.Combine(look, item is Label label ? label.Text.GetHashCode() : Shown(item) ? item.Width.GetHashCode() : 0);
        return look;
    }

    static bool Shown(Widget item) =>
        item != null && item.Object.Active && item.Enabled && item is not Sprite { SpriteName: "" } && item is not Label { Text: "" };

    void Settle()
    {
        var own = Object.Get<Widget>();
        if (own == null) return;
        float room = (fitsUpTo > 0 ? fitsUpTo : own.Width) - left - right, width = -gap;
        Label? longest = null;
        foreach (var item in items)
        {
            if (!Shown(item)) continue;
            if (item is Label label)
            {
                label.Width = 0;
                if (longest == null || label.Width > longest.Width) longest = label;
            }
            width += item.Width + gap;
        }
        if (width > room && longest != null)
        {
            float others = width - longest.Width;
            longest.Width = MathF.Max(1, room - others);
            width = others + longest.Width;
        }

        if (fitsUpTo > 0) own.Width = (room = width) + left + right;

        float x = own.Region.Low.X + left + (room - MathF.Min(width, room)) * align.Share().X;
        foreach (var item in items)
        {
            if (!Shown(item)) continue;
            var at = item.Object.LocalPosition;
            item.Object.LocalPosition = at with { X = x - item.Region.Low.X };
            x += item.Width + gap;
        }
        seen = Look();
    }
}
