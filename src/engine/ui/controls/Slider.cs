using System;
using System.Numerics;

namespace Engine;

/// A gauge that the player sets, by its thumb or by a press anywhere on its track.
public class Slider : Gauge, IPressed, IDragged
{
    [Stored] Widget? thumb;
    [Stored] Fill direction;

    float grip;   // how far from the thumb's middle it was taken

    bool Upright => direction is Fill.Up or Fill.Down;
    float Side => direction is Fill.Right or Fill.Up ? 1 : -1;

    protected override bool ShowsLoss => false;

    /// The widget that the player moves.
    public Widget? Thumb => thumb != null ? thumb : null;

    /// The rectangle along which the thumb runs.
    protected Region Track =>
        Object.Get<TouchArea>() is var area && area != null ? area.Region
        : Object.Get<Widget>() is var widget && widget != null ? widget.Region : default;

    /// How long the thumb is, along a track of a length.
    protected virtual float ThumbLength(float track) => thumb == null ? 0 : Upright ? thumb.Height : thumb.Width;

    float Along(Vector2 point) => Upright ? point.Y : point.X;

    /// The way of the thumb's middle from the track's middle, for a value.
    float Place(float share, float room) => (share - .5f) * room * Side;

    public override void Refresh()
    {
        base.Refresh();
        if (thumb == null) return;
        var track = Track;
        float length = Along(track.Size), own = ThumbLength(length), at = Place(Value, length - own);
        if (Upright) thumb.Height = own; else thumb.Width = own;
        var (before, middle) = (thumb.Object.LocalPosition, track.Centre);
        thumb.Object.LocalPosition = Upright ? new(before.X, middle.Y + at, before.Z) : new(middle.X + at, before.Y, before.Z);
    }

    public void OnPress(bool pressed)
    {
        if (!pressed || !IsOn) return;
        float length = Along(Track.Size), own = ThumbLength(length);
        grip = Along(Pointing.On(Object) - Track.Centre) - Place(Value, length - own);
        if (MathF.Abs(grip) > own / 2) grip = 0;
        Follow();
    }

    public void OnDrag(Vector2 delta)
    {
        if (IsOn) Follow();
    }

    void Follow()
    {
        float length = Along(Track.Size), room = length - ThumbLength(length);
        if (room > 0) Value = (Along(Pointing.On(Object) - Track.Centre) - grip) / room * Side + .5f;
    }
}
