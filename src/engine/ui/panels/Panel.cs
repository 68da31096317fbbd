using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Draws the widgets below it as one, with one opacity and one edge. Panels may lie in panels: an inner one is drawn after the
/// outer one's own widgets, among its neighbours by depth, then by the tree.
public class Panel : Component
{
    [Stored] float alpha = 1;
    [Stored] int depth;
    [Stored] bool raise;
    [Stored] Clipping clipping;
    [Stored] float leaveTime, leaveScale = 1;   // when it is hidden, it goes within so many seconds, and shrinks on its way
    [Stored] Vector2 clipCentre, clipSize = new(100), clipOffset, softness = new(4);

    /// A new panel shows itself when all its pictures are there, or after so many frames. A list, which may have many, shows at
    /// once what it has, but none before the panel around it. While a new one is still transparent its pictures are painted already.
    const int LongestWait = 15;

    static int lastRaise;
    static readonly bool reset = Statics.OnReset(() => lastRaise = 0);

    readonly List<PanelPart> parts = [];
    PanelRun run = new();
    internal readonly List<IHasCards> effects = [];   // gathered anew for each picture
    bool hadEffects;
    bool outOfOrder, changed = true, waiting, complete, heldBack;
    int seenArrivals, seenGeneration, waits;
    (ClipBox Clip, float Alpha, Matrix3x2 View) seen;
    internal int raised, place;
    internal Panel? outer;
    internal readonly List<Panel> inner = [];

    /// Multiplies the opacity of everything below.
    public float Alpha { get => alpha; set { if (alpha != value) { alpha = value; changed = true; } } }

    /// Its place among the panels beside it.
    public int Depth { get => depth; set { if (depth != value) { depth = value; Interface.Reorder(); } } }

    public Clipping Clipping { get => clipping; set { clipping = value; changed = true; } }

    /// The region outside which nothing is drawn or touched, as designed; a list moves it by the offset.
    public Region BaseClip { get => new(clipCentre, clipSize); set => (clipCentre, clipSize, changed) = (value.Centre, value.Size, true); }

    /// Moves the region without changing it.
    public Vector2 ClipOffset { get => clipOffset; set { if (clipOffset != value) { clipOffset = value; changed = true; } } }

    /// The region as it now lies.
    public Region FinalClip => new(clipCentre + clipOffset, clipSize);

    /// Over which width a soft edge fades, on each axis.
    public Vector2 Softness { get => softness; set { softness = value; changed = true; } }

    /// Over which height a soft edge fades further, above and below, because a list goes on there. It takes no room from the contents.
    internal Vector2 GoesOn;

    /// What it draws, in order, from back to front.
    internal List<PanelPart> Parts { get { Sort(); return parts; } }

    /// The way by which contents must move so that they do not end within the region; soft edges stay free.
    public Vector2 PullInside(Region contents)
    {
        var margin = clipping == Clipping.Soft ? softness : default;
        Vector2 low = FinalClip.Low + margin, high = FinalClip.High - margin, way = default;
        for (int axis = 0; axis < 2; axis++)
        {
            float room = high[axis] - low[axis], size = contents.Size[axis], from = contents.Low[axis];
            if (size <= room) way[axis] = axis == 0 ? low[0] - from : high[1] - contents.High[1];  // short contents start at the upper left
            else if (from > low[axis]) way[axis] = low[axis] - from;
            else if (contents.High[axis] < high[axis]) way[axis] = high[axis] - contents.High[axis];
        }
        return way;
    }

    /// Brings the panel before all others of its depth.
    public void Raise()
    {
        raised = ++lastRaise;
        Interface.Reorder();
    }

    protected override void Activated()
    {
        Interface.Add(this);
        if (raise) raised = ++lastRaise;
        // A panel that came late.
        foreach (var part in Object.AllInChildren<PanelPart>(false)) if (part.home != this && part.IsOn) part.FindHome();
    }

    protected override void Deactivated()
    {
        for (var p = this; p != null && !p.IsOn; p = p.outer)
            if (p.leaveTime > 0) { Leave(p); break; }
        Interface.Remove(this);
    }

    /// Gives its last picture away, to go with the panel around it that is hidden.
    void Leave(Panel whole)
    {
        if (run.Count == 0) return;
        var at = whole.Object.Position;
        Interface.Leaving.Add(new(this, run, Vector2.Transform(new Vector2(at.X, at.Y), whole.seen.View),
            whole.leaveTime, whole.leaveScale));
        run = new();
        changed = true;
    }
    protected override void TreeChanged() => Interface.Reorder();

    internal void Add(PanelPart part) => parts.Add(part);

    internal void Remove(PanelPart part)
    {
        parts.Remove(part);
        changed = true;
    }

    internal void Reorder() => outOfOrder = changed = true;

    void Sort()
    {
        if (!outOfOrder) return;
        outOfOrder = false;
        parts.Clear();
        Collect(Object);
        for (int i = 1; i < parts.Count; i++)   // nearly in order, and equals must stay so
        {
            var part = parts[i];
            int depth = part.OwnDepth, at = i;
            for (; at > 0 && parts[at - 1].OwnDepth > depth; at--) parts[at] = parts[at - 1];
            parts[at] = part;
        }
    }

    void Collect(SceneObject o)
    {
        foreach (var component in o.Components) if (component is PanelPart part && part.home == this) parts.Add(part);
        foreach (var child in o.Children) if (child.ActiveInTree) Collect(child);
    }

    /// The edge in real pixels, within those of the panels around.
    internal ClipBox Clip(Matrix3x2 view)
    {
        var around = outer == null ? ClipBox.Everywhere : outer.Clip(view);
        if (clipping == Clipping.None) return around;
        var (low, high) = (FinalClip.Low, FinalClip.High);
        Vector3 a = Object.ToWorld(new(low, 0)), b = Object.ToWorld(new(high, 0));
        Vector2 from = Vector2.Transform(new(a.X, a.Y), view), to = Vector2.Transform(new(b.X, b.Y), view), soft = default, fade = default;
        if (clipping == Clipping.Soft)
        {
            float scale = MathF.Abs(view.M11) * Object.Scale.X;
            (soft, fade) = (softness * scale, Vector2.Max(new(softness.Y), GoesOn) * scale);
        }
        return new ClipBox(MathF.Min(from.X, to.X), MathF.Min(from.Y, to.Y), MathF.Max(from.X, to.X),
            MathF.Max(from.Y, to.Y), new(soft.X, fade.X, soft.X, fade.Y)).Within(around);
    }

    /// Whether it has had its first picture: a new one waits until all that belongs to it is painted.
    public bool IsShown => complete && !heldBack;

    internal float FullAlpha => outer == null ? alpha : alpha * outer.FullAlpha;

    /// What is to be drawn; painted anew only if something has changed.
    internal PanelRun Refresh(PanelPainter painter, PaintedAtlas atlas, in Matrix3x2 view)
    {
        var now = (Clip(view), FullAlpha, view);
        bool isClear = now.Item2 <= 0;
        if (waiting && !isClear) waits++;
        bool isEarly = outer != null && (outer.heldBack || !outer.complete);
        if (heldBack != isEarly) (heldBack, changed) = (isEarly, true);
        if (now != seen || seenGeneration != atlas.Generation || waiting && (seenArrivals != atlas.Arrivals || waits == LongestWait))
            changed = true;
        Sort();
        foreach (var part in parts)
            if (part.changed | part.seenPose != part.Object.PoseVersion || part.Stale) changed = true;
        bool hasEffects = effects.Count > 0 && painter.Gather(effects);
        if (!changed && !hasEffects && !hadEffects) return run;
        hadEffects = hasEffects;

        changed = false;
        (seen, seenGeneration, seenArrivals) = (now, atlas.Generation, atlas.Arrivals);
        painter.Begin(run, atlas, now.Item1, now.Item2, view);
        foreach (var part in parts)
        {
            part.changed = false;
            part.seenPose = part.Object.PoseVersion;
            if (isClear && complete || part is not Widget widget) continue;
            painter.Place(widget.Object);
            try { widget.Paint(painter); } catch (Exception e) { Log.Error(e); }
        }
        if (hasEffects) painter.Effects();
        waiting = painter.Waiting;
        bool isListOnShow = clipping != Clipping.None && !heldBack;
        complete |= !waiting || waits >= LongestWait || isListOnShow;
        if (!complete || isClear || heldBack) run.Clear();
        run.Version++;
        return run;
    }
}
