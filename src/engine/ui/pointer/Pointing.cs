/*
 * Turns the frame's touches, mouse position and wheel into calls on the components of touch areas.
 * Update goes first through the touches: Press opens a grip on the area that At finds, Follow sums
 * its way and passes on drags, and LetGo ends it, perhaps with a click. Only in a frame without
 * touches does Hover deal with the resting pointer and the wheel. Handlers read Area, TouchId and
 * Position, which are static and set around or before the calls.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Tells widgets what mouse and fingers do to them: the topmost touch area under the pointer gets it all.
public static class Pointing
{
    /// A finger that moved something, and went farther than this, does not click.
    const float ClickReach = 12;

    /// <summary>
    /// One finger from press to release. It stays with the area it began on, wherever it slides,
    /// and goes back to the spare list afterwards.
    /// </summary>
    sealed class Grip
    {
        public int Id;
        public TouchArea? Area;
        /// <summary>
        /// Those that were told of the press; LetGo tells the same ones of the release, so the two
        /// calls stay paired.
        /// </summary>
        public readonly List<IPressed> Told = [];
        /// <summary>
        /// The length of the whole path, not the distance from the start: 8 right and 8 back make
        /// 16, which is beyond ClickReach.
        /// </summary>
        public float Way;
        /// <summary>
        /// Here is renewed each frame to find grips without a touch; Moves is set once an IDragged
        /// has been told.
        /// </summary>
        public bool Here, Moves;
    }

    static readonly List<Grip> grips = [], spare = [];
    static long frame = -1;
    static TouchArea? hovered;
    static readonly bool reset = Statics.OnReset(() => { grips.Clear(); spare.Clear(); frame = -1;
        hovered = null; TouchId = -1; Area = null; Position = moved = default; HitPoint = default; });

    /// During a notification: the finger, by which Input.FindTouch knows it; 0 is the mouse. -1 when nobody touches.
    public static int TouchId { get; private set; } = -1;

    /// During a notification: the area that is told.
    public static TouchArea? Area { get; private set; }

    /// The last place that was touched, on the virtual screen and in the world of what was touched.
    public static Vector2 Position { get; private set; }
    public static Vector3 HitPoint { get; private set; }

    /// Where the pointer is, in the measures of an object.
    public static Vector2 On(SceneObject o)
    {
        var local = o.ToLocal(UIRoot.Of(o) is var root && root != null
            ? root.ScreenToWorld(Position) : new Vector3(Position - Screen.Size / 2, 0));
        return new(local.X, local.Y);
    }

    /// Whether a finger or the pressed mouse is on the interface.
    public static bool Busy
    {
        get
        {
            // A finger that began on no area has a grip too, but does not count.
            if (Tools.Cover(Input.Pointer)) return true;
            foreach (var grip in grips) if (grip.Area != null) return true;
            return false;
        }
    }

    /// The topmost touch area that is shown at a point of the virtual screen, or none.
    public static TouchArea? At(Vector2 point)
    {
        if (Tools.Cover(point)) return null;
        var panels = Interface.Panels;
        // From the last panel and the last part backwards, as the later ones lie on top; the first
        // hit ends the search.
        for (int p = panels.Count - 1; p >= 0; p--)
        {
            var panel = panels[p];
            // The clip region counts y from the other edge: with a height of 1080, a point at y
            // 100 is tested at 980.
            if (!panel.Clip(Interface.View(panel, Screen.Size)).Contains(new(point.X, Screen.Height - point.Y))) continue;
            var parts = panel.Parts;
            Vector3? world = null;
            for (int i = parts.Count - 1; i >= 0; i--)
            {
                if (parts[i] is not TouchArea area || !area.IsOn) continue;
                // Worked out at most once a panel, and only if it has an active area. Without a
                // root the world's origin is the middle of the screen.
                world ??= UIRoot.Of(panel.Object) is var root && root != null
                    ? root.ScreenToWorld(point) : new Vector3(point - Screen.Size / 2, 0);
                var scale = area.Object.Scale;
                // An object flattened to nothing has no way back from world to local measures.
                if (scale.X == 0 || scale.Y == 0) continue;
                var local = area.Object.ToLocal(world.Value);
                if (!area.Region.Contains(new(local.X, local.Y))) continue;
                // Each hit replaces it, hovering included; a miss leaves the former value.
                HitPoint = world.Value;
                return area;
            }
        }
        return null;
    }

    /// Once a frame, before the game's own input.
    internal static void Update()
    {
        if (frame == Clock.Frame) return;
        frame = Clock.Frame;
        foreach (var grip in grips) grip.Here = false;
        var touches = Input.Touches;
        for (int i = 0; i < touches.Length; i++) Follow(touches[i]);
        // Backwards, since LetGo takes grips out; the handlers it calls may shorten the list
        // further, hence the second look at Count.
        for (int i = grips.Count - 1; i >= 0; i--) if (i < grips.Count && !grips[i].Here) LetGo(grips[i], false);  // a finger that got lost
        if (touches.Length == 0) Hover();
        else Position = touches[^1].Position;
    }

    static void Follow(in Touch touch)
    {
        Position = touch.Position;
        if (touch.Phase == TouchPhase.Began) { Press(touch); return; }
        // A touch whose beginning was not seen here is ignored until it ends.
        if (Find(touch.Id) is not { } grip) return;
        grip.Here = true;
        if (touch.Moved != default && grip.Area != null)
        {
            grip.Way += touch.Moved.Length();
            Drag(grip, touch.Moved);
        }
        if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled) LetGo(grip, touch.Phase == TouchPhase.Ended);
    }

    static Grip? Find(int id)
    {
        foreach (var grip in grips) if (grip.Id == id) return grip;
        return null;
    }

    static void Press(in Touch touch)
    {
        // The same id begins anew without having ended: the old grip gets its release, but no
        // click.
        if (Find(touch.Id) is { } old) LetGo(old, false);
        var grip = spare.Count > 0 ? spare[^1] : new Grip();
        if (spare.Count > 0) spare.RemoveAt(spare.Count - 1);
        (grip.Id, grip.Area, grip.Way, grip.Here, grip.Moves) = (touch.Id, At(touch.Position), 0, true, false);
        grips.Add(grip);
        // Also for a press on nothing, which clears the remembered area and the spent mark.
        DoubleClick.Begin(grip.Area);
        if (grip.Area == null) return;
        grip.Area.Object.GetAll(grip.Told);
        grip.Told.RemoveAll(static told => !((Component)told).Enabled);
        for (int i = 0; i < grip.Told.Count; i++) Tell(grip, grip.Told[i], static told => told.OnPress(true));
    }

    static void LetGo(Grip grip, bool click)
    {
        // Taken out before anyone is told, so that Busy and Find no longer see this grip from
        // within a handler.
        grips.Remove(grip);
        // Enabled is not asked here, unlike at the press: whoever was disabled meanwhile still
        // gets the release.
        for (int i = 0; i < grip.Told.Count; i++) if ((Component)grip.Told[i] != null)
            Tell(grip, grip.Told[i], static told => told.OnPress(false));
        var area = grip.Area;
        // The finger must end over the area it began on. The length of the way matters only if
        // something was dragged; otherwise any wandering still clicks.
        if (click && area != null && area.IsOn && (!grip.Moves || grip.Way <= ClickReach) && At(Position) == area) Click(grip, area);
        grip.Told.Clear();
        grip.Area = null;
        spare.Add(grip);
    }

    static void Click(Grip grip, TouchArea area)
    {
        // Goes through a copy, as a click may change the object's components.
        foreach (var component in area.Object.Components.ToArray())
            if (component != null && component.Enabled && component is IClicked clicked) Tell(grip, clicked, static told => told.OnClick());
    }

    static void Drag(Grip grip, Vector2 way)
    {
        moved = way;
        // Climbs to the nearest object with an enabled IDragged; all such components on that
        // object are told, and none above it.
        for (var o = grip.Area!.Object; o != null; o = o.Parent)
        {
            bool any = false;
            for (int i = 0; i < o.Components.Length; i++)
            {
                if (o.Components[i] is not IDragged dragged || !o.Components[i].Enabled) continue;
                any = grip.Moves = true;
                Tell(grip, dragged, static told => told.OnDrag(moved));
            }
            if (any) return;
        }
    }

    /// <summary>
    /// Carries the way to the handlers, because the static lambda in Drag cannot capture a local.
    /// </summary>
    static Vector2 moved;

    static void Hover()
    {
        Position = Input.Pointer;
        // A captured mouse is over nothing, so the area hovered before is told that it was left.
        var now = Input.MouseCaptured ? null : At(Position);
        if (Input.Wheel != 0 && now != null) Scroll(now, Input.Wheel);
        if (now == hovered) return;
        var before = hovered;
        // Set before the handlers run, so the change is not reported again in the next frame.
        hovered = now;
        if (before != null) TellHover(before, false);
        if (now != null) TellHover(now, true);
    }

    static void Scroll(TouchArea area, float notches)
    {
        // A disabled receiver does not stop the wheel; the search goes on with the parent.
        for (var o = area.Object; o != null; o = o.Parent)
            if (o.Get<IScrolled>() is { } scrolled && ((Component)scrolled).Enabled) { scrolled.OnScroll(notches); return; }
    }

    static void TellHover(TouchArea area, bool over)
    {
        Area = area;
        for (int i = 0; i < area.Object.Components.Length; i++)
            if (area.Object.Components[i] is IHovered hovered && area.Object.Components[i].Enabled)
                try { hovered.OnHover(over); } catch (Exception e) { Log.Error(e); }
        Area = null;
    }

    static void Tell<T>(Grip grip, T told, Action<T> tell)
    {
        // Kept and put back, so that a notification sent from within another leaves the outer
        // one's values intact.
        var (area, id) = (Area, TouchId);
        (Area, TouchId) = (grip.Area, grip.Id);
        // A handler that throws is logged, and the remaining ones still get their call.
        try { tell(told); } catch (Exception e) { Log.Error(e); }
        (Area, TouchId) = (area, id);
    }
}
