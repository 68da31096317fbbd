using System;
using System.Numerics;

namespace Engine;

/// Lets the player move what a clipped panel shows: by finger, with momentum, by wheel and by scroll bars. The panel's object moves,
/// and its clip region moves back by as much. Every movement goes through MoveRelative.
[Order(Order.Interface), Needs(typeof(Panel))]
public class ScrollArea : Component, IDragged, IScrolled
{
    const float Slowing = 3, WheelSlowing = 16, SlowestSpeed = 12, Resistance = .4f, ReturnStrength = 14, LongestFade = 36;

    [Stored("movement")] public ScrollMovement Movement = ScrollMovement.Vertical;

    /// How much of a drag each axis takes if the movement is a custom one.
    [Stored("customMovement")] public Vector2 CustomMovement = new(1, 0);

    /// Contents may be pulled a little beyond their ends, and spring back.
    [Stored("elastic")] public bool Elastic = true;

    /// How far a notch of the wheel goes.
    [Stored("wheelStep")] public float WheelStep = 80;

    /// The corner or side at which the contents start.
    [Stored("start")] public Pivot Origin = Pivot.TopLeft;

    [Stored("horizontalBar")] public Gauge? HorizontalBar;
    [Stored("verticalBar")] public Gauge? VerticalBar;

    /// Bars are hidden while everything fits.
    [Stored("hideBars")] public bool HideBars = true;

    /// Whether the bounds are known; whoever works them out in another way sets it.
    protected bool boundsKnown;

    Region contents;
    Panel? panel;
    Vector2 speed, wheel, carry;
    int finger = -1;
    bool dragged, listening, setsBars;

    public Panel Panel => panel != null ? panel : panel = Object.GetOrAdd<Panel>();

    /// The place of the contents, in the measures of the object; remembered until InvalidateBounds.
    public virtual Region bounds
    {
        get
        {
            if (boundsKnown) return contents;
            boundsKnown = true;
            Vector2 low = new(float.MaxValue), high = new(float.MinValue);
            foreach (var child in Object.Children) Measure(child, ref low, ref high);
            return contents = low.X > high.X ? new(Panel.FinalClip.Centre, default) : Region.Between(low, high);
        }
    }

    /// The contents have changed; they are measured anew when next asked for.
    public void InvalidateBounds() => boundsKnown = false;

    /// The part of the region in which everything is fully seen.
    Region View => Panel.Clipping == Clipping.Soft
        ? new(Panel.FinalClip.Centre, Panel.FinalClip.Size - Panel.Softness * 2) : Panel.FinalClip;

    Vector2 Ways => Movement switch
    {
        ScrollMovement.Horizontal =>
            Vector2.UnitX, ScrollMovement.Vertical => Vector2.UnitY, ScrollMovement.Free => Vector2.One, _ => CustomMovement,
    };

    public bool CanMoveHorizontally => Ways.X != 0;
    public bool CanMoveVertically => Ways.Y != 0;

    /// Whether the contents are wider than the view.
    public virtual bool shouldMoveHorizontally => bounds.Size.X > View.Size.X + .5f;

    /// Whether the contents are higher than the view.
    public virtual bool shouldMoveVertically => bounds.Size.Y > View.Size.Y + .5f;

    /// Whether there is anything to move.
    public virtual bool shouldMove => CanMoveHorizontally && shouldMoveHorizontally || CanMoveVertically && shouldMoveVertically;

    /// What is hidden, as a share of the way from the start to the end on each axis; 0 is left or top.
    public Vector2 DragAmount
    {
        get
        {
            var (all, view) = (bounds, View);
            var room = all.Size - view.Size;
            return Vector2.Clamp(new(room.X > .5f ? (view.Low.X - all.Low.X) / room.X : 0,
                room.Y > .5f ? (all.High.Y - view.High.Y) / room.Y : 0), default, Vector2.One);
        }
    }

    /// Moves the contents on the screen.
    public virtual void MoveRelative(Vector2 relative)
    {
        Object.LocalPosition += new Vector3(relative, 0);
        var scale = Object.LocalScale;
        Panel.ClipOffset -= relative / new Vector2(scale.X, scale.Y);
        UpdateScrollbars(false);
    }

    /// Goes to a share of the way on each axis; 0, 0 is the upper left. Axes that do not move stay.
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        Rest();
        var (all, view) = (bounds, View);
        var room = Vector2.Max(default, all.Size - view.Size);
        var way = new Vector2(view.Low.X - all.Low.X - x * room.X, view.High.Y - all.High.Y + y * room.Y);
        MoveRelative(new(CanMoveHorizontally ? way.X : 0, CanMoveVertically ? way.Y : 0));
        if (updateScrollbars) UpdateScrollbars(false);
    }

    /// Shows on the bars where the view is.
    public virtual void UpdateScrollbars(bool recalculateBounds)
    {
        if (recalculateBounds) InvalidateBounds();
        if (HorizontalBar == null && VerticalBar == null || setsBars) return;
        setsBars = true;
        var (at, all, view) = (DragAmount, bounds.Size, View.Size);
        Show(HorizontalBar, at.X, all.X, view.X, shouldMoveHorizontally);
        Show(VerticalBar, at.Y, all.Y, view.Y, shouldMoveVertically);
        setsBars = false;
    }

    void Show(Gauge? bar, float value, float all, float view, bool needed)
    {
        if (bar == null) return;
        bar.SetSilently(value);
        if (bar is ScrollBar real) real.Size = all > 0 ? view / all : 1;
        if (HideBars) bar.Object.Active = needed;
    }

    /// Measures the contents and goes to where they start.
    public void ResetPosition()
    {
        InvalidateBounds();
        var share = Origin.Share();
        SetDragAmount(share.X, 1 - share.Y, true);
    }

    /// Measures the contents and goes to their end.
    public void ScrollToEnd()
    {
        InvalidateBounds();
        SetDragAmount(1, 1, true);
    }

    /// Glides until an object below is in the middle of the view.
    public void CentreOn(SceneObject child, float strength = 8)
    {
        var at = Object.ToLocal(child.Position);
        var way = (View.Centre - new Vector2(at.X, at.Y)) * new Vector2(Object.LocalScale.X, Object.LocalScale.Y);
        SpringTo(Object.LocalPosition + new Vector3(CanMoveHorizontally ? way.X : 0, CanMoveVertically ? way.Y : 0, 0), strength);
    }

    /// Glides until the object is at a place, in the measures of the parent.
    public Spring SpringTo(Vector3 position, float strength)
    {
        Rest();
        return Spring.Begin(Object, position, strength);
    }

    /// Brings contents that end within the view back to its edge, gliding or at once. Says whether there was need.
    public bool RestrictWithinBounds(bool atOnce)
    {
        var way = Overshoot;
        if (way == default) return false;
        if (atOnce) MoveRelative(way);
        else SpringTo(Object.LocalPosition + new Vector3(way, 0), ReturnStrength);
        return true;
    }

    /// The way back for contents that were pulled too far.
    Vector2 Overshoot
    {
        get
        {
            var way = Panel.PullInside(bounds);
            return new(CanMoveHorizontally && MathF.Abs(way.X) > .5f ? way.X : 0, CanMoveVertically && MathF.Abs(way.Y) > .5f ? way.Y : 0);
        }
    }

    /// How high its rows are, if they are all alike.
    protected virtual float RowHeight => 0;

    /// A row that is cut at an edge fades there, so that it reads as "more", not as a fault.
    void FadeWhereItGoesOn()
    {
        if (!CanMoveVertically) return;
        var (all, view) = (bounds, View);
        Panel.GoesOn = new(Fade(all.High.Y - view.High.Y), Fade(view.Low.Y - all.Low.Y));
    }

    float Fade(float hidden)
    {
        float fade = Math.Clamp(hidden, 0, LongestFade), row = RowHeight;
        if (fade == 0 || row <= 0) return fade;
        float missing = hidden % row;       // of the row at the edge; a whole one does not fade
        return MathF.Min(fade, MathF.Min(missing * 3, row - missing));
    }

    void Rest()
    {
        speed = wheel = carry = default;
        if (Object.Get<Spring>() is var spring && spring != null) spring.Enabled = false;
    }

    public void OnDrag(Vector2 delta)
    {
        var outer = Object.Parent == null ? null : Object.Parent.InParents<ScrollArea>();
        if (!IsOn || !shouldMove)
        {
            if (outer != null) outer.OnDrag(delta);
            return;
        }
        if (finger < 0) { Rest(); InvalidateBounds(); }
        (finger, dragged) = (Math.Max(Pointing.TouchId, 0), true);
        // A row of cells on a page that goes up and down.
        if (outer != null && delta * (Vector2.One - Vector2.Min(Ways, Vector2.One)) is var rest && rest != default) outer.OnDrag(rest);

        var way = delta * Ways * Measures;
        var back = Overshoot;
        if (back.X * way.X < 0) way.X *= Resistance;
        if (back.Y * way.Y < 0) way.Y *= Resistance;
        MoveRelative(way);
        if (!Elastic) RestrictWithinBounds(true);
        if (Clock.RealDelta > 0) speed = Vector2.Lerp(speed, way / Clock.RealDelta, .6f);
    }

    /// From pixels of the virtual screen to the measures of the parent.
    float Measures
    {
        get
        {
            var root = UIRoot.Of(Object);
            float scale = Object.Parent == null ? 1 : Object.Parent.Scale.X;
            return root == null ? 1 / scale : root.Object.Scale.X / (scale * root.Scale);
        }
    }

    public void OnScroll(float notches)
    {
        InvalidateBounds();
        if (!IsOn || !shouldMove)
        {
            if (Object.Parent != null && Object.Parent.InParents<ScrollArea>() is var outer && outer != null) outer.OnScroll(notches);
            return;
        }
        var before = wheel;
        Rest();
        wheel = before + (CanMoveVertically ? new Vector2(0, -notches) : new(notches, 0)) * WheelStep;
    }

    protected override void Activated()
    {
        if (!listening)
        {
            listening = true;
            if (HorizontalBar != null) HorizontalBar.Change += FollowBars;
            if (VerticalBar != null) VerticalBar.Change += FollowBars;
        }
        UpdateScrollbars(true);
    }

    protected override void Started()
    {
        InvalidateBounds();
        RestrictWithinBounds(true);
        UpdateScrollbars(false);
    }

    void FollowBars()
    {
        var at = DragAmount;
        SetDragAmount(HorizontalBar == null ? at.X : HorizontalBar.Value, VerticalBar == null ? at.Y : VerticalBar.Value, false);
    }

    protected override void Deactivated()
    {
        if (finger >= 0 || speed != default || wheel != default) { Rest(); RestrictWithinBounds(true); }
        finger = -1;
    }

    protected override void Tick()
    {
        FadeWhereItGoesOn();
        float time = Clock.RealDelta;
        if (finger >= 0)
        {
            if (Input.FindTouch(finger, out var touch) && touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled))
            {
                if (!dragged) speed *= MathF.Exp(-20 * time);   // a finger that rests before it leaves gives no push
                dragged = false;
                return;
            }
            finger = -1;
            if (RestrictWithinBounds(false)) return;
        }
        if (wheel != default)
        {
            var part = wheel.Length() < 1 ? wheel : wheel * (1 - MathF.Exp(-WheelSlowing * time));
            wheel -= part;
            MoveWhole(part);
            if (RestrictWithinBounds(true)) wheel = default;
        }
        if (speed == default) return;
        if (Touched()) { Rest(); return; }
        MoveWhole(speed * time);
        speed *= MathF.Exp(-Slowing * time);
        if (speed.Length() < SlowestSpeed) speed = default;
        if (Overshoot != default) RestrictWithinBounds(!Elastic);
    }

    /// Moves by whole pixels, so that texts stay sharp.
    void MoveWhole(Vector2 way)
    {
        way += carry;
        var whole = new Vector2(MathF.Round(way.X), MathF.Round(way.Y));
        carry = way - whole;
        if (whole != default) MoveRelative(whole);
    }

    /// A new finger on the gliding contents stops them.
    bool Touched()
    {
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began && Pointing.At(touch.Position) is var area
                && area != null && area.Object.InParents<ScrollArea>() == this) return true;
        return false;
    }

    void Measure(SceneObject o, ref Vector2 low, ref Vector2 high)
    {
        if (!o.Active) return;
        if (o.Get<Panel>() is var inner && inner != null && inner.Clipping != Clipping.None)
        {
            Add(o, inner.FinalClip, ref low, ref high);
            return;
        }
        foreach (var component in o.Components)
            if (component is Widget widget && widget.Enabled) Add(o, widget.Region, ref low, ref high);
        foreach (var child in o.Children) Measure(child, ref low, ref high);
    }

    void Add(SceneObject o, Region box, ref Vector2 low, ref Vector2 high)
    {
        Vector3 a = Object.ToLocal(o.ToWorld(new(box.Low, 0))), b = Object.ToLocal(o.ToWorld(new(box.High, 0)));
        low = Vector2.Min(low, Vector2.Min(new(a.X, a.Y), new(b.X, b.Y)));
        high = Vector2.Max(high, Vector2.Max(new(a.X, a.Y), new(b.X, b.Y)));
    }
}
