using System;

namespace Engine;

/// A bar that shows a share of something. What was just lost stays white for a moment.
public class Gauge : Component
{
    const float GhostRest = .35f, GhostTime = 1;

    /// Happens whenever the value changes, unless the code that sets it asks for silence.
    [Stored("change")] public Signal Change = new();

    [Stored] float value = 1;
    [Stored] int steps;
    [Stored] Sprite? bar;

    float ghostShare = -1, rest;
    bool seen;      // the value that a screen sets as it opens is no loss

    /// The share that is shown, 0 to 1; with steps it is always one of them.
    public float Value { get => value; set => Set(value, true); }

    /// How many places the value can have, both ends counted; 0 or 1 sets no limit.
    public int Steps { get => steps; set { steps = value; Set(this.value, true); } }

    /// The widget that grows with the value; its width is that of the full bar.
    public Sprite? Bar { get => bar != null ? bar : null; set { bar = value; Refresh(); } }

    /// Sets the value without telling anybody.
    public void SetSilently(float value) => Set(value, false);

    /// Shows the value of something else than before: nothing of it was lost.
    public void Begin(float value)
    {
        Set(value, false);
        ShowGhost(this.value);
    }

    void Set(float next, bool tell)
    {
        next = float.IsNaN(next) ? 0 : Math.Clamp(next, 0, 1);
        if (steps > 1) next = MathF.Round(next * (steps - 1)) / (steps - 1);
        if (next == value) return;
        value = next;
        Refresh();
        if (tell) Change.Fire(this, value);
    }

    /// Whether what was just lost stays white for a moment: not where the player himself sets the value.
    protected virtual bool ShowsLoss => true;

    /// Draws the value anew, whether it has changed or not.
    public virtual void Refresh()
    {
        if (bar != null) bar.FillAmount = value;
        if (value < ghostShare && ShowsLoss && seen) rest = GhostRest;
        else ShowGhost(value);
    }

    void ShowGhost(float share)
    {
        ghostShare = share;
        if (bar is Bar own && own != null) own.GhostShare = share;
    }

    protected override void Created()
    {
        if (bar == null) bar = Object.Get<Sprite>();
        Refresh();
    }

    protected override void Deactivated()
    {
        seen = false;
        ShowGhost(value);
    }

    protected override void Tick()
    {
        seen = true;
        if (ghostShare <= value) return;
        rest -= Clock.RealDelta;
        if (rest <= 0) ShowGhost(MathF.Max(value, ghostShare - Clock.RealDelta / GhostTime));
    }
}
