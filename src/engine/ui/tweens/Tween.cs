using System;

namespace Engine;

/// Changes something over time, from one value to another. An object may carry several. A tween that is enabled runs; at its end it
/// disables itself and tells so.
public abstract class Tween : Component
{
    /// No frame moves it farther than this, so that a long one does not swallow the whole movement.
    const float LongestStep = .1f;

    /// Happens at the end of every run, forward or backward.
    [Stored("finish")] public Signal Finished = new();

    [Stored("duration")] public float Duration = .2f;
    [Stored("delay")] public float Delay;
    [Stored("ease")] public Ease Ease = Ease.Out;
    [Stored("repeat")] public Repeat Repeat;

    /// It stands still with the game, instead of running also while that is paused.
    [Stored("gameTime")] public bool GameTime;

    /// It runs anew whenever its object is shown.
    [Stored("whenShown")] public bool WhenShown;

    float share, waited;
    bool backward, resting;

    /// How far it is, 0 to 1.
    public float Share
    {
        get => share;
        set
        {
            share = Math.Clamp(value, 0, 1);
            Apply(Ease.Bend(share));
        }
    }

    /// Whether it runs towards its end, not back to its beginning.
    public bool Forward => !backward;

    /// Runs on from where it is, towards the end.
    [Handler] public void PlayForward() => Play(true);

    /// Runs from where it is back to the beginning.
    [Handler] public void PlayBackward() => Play(false);

    public void Play(bool forward)
    {
        (backward, resting, waited) = (!forward, false, 0);
        Enabled = true;
    }

    /// Puts it back to its beginning; it runs again from there if it is enabled.
    [Handler] public void Rewind()
    {
        (backward, resting, waited) = (false, false, 0);
        Share = 0;
    }

    /// Shows a share of the way, bent by the ease; it may lie a little beyond 1.
    protected abstract void Apply(float share);

    protected override void Created()
    {
        if (Enabled) Share = share;
    }

    protected override void Activated()
    {
        if (WhenShown) Rewind();
    }

    protected override void Tick()
    {
        float step = MathF.Min(GameTime ? Clock.Delta : Clock.RealDelta, LongestStep);
        if (resting || step == 0) return;
        if (waited < Delay && (waited += step) < Delay) return;
        float next = Duration <= 0 ? backward ? 0 : 1 : share + (backward ? -step : step) / Duration;
        if (Repeat == Repeat.Again && next > 1) next -= 1;
        else if (Repeat == Repeat.BackAndForth && next is > 1 or < 0) { backward = !backward; next = next > 1 ? 2 - next : -next; }
        Share = next;
        if (Repeat != Repeat.Once || (backward ? next > 1e-5f : next < 1 - 1e-5f)) return;
        Share = backward ? 0 : 1;
        if (WhenShown) resting = true; else Enabled = false;
        Finished.Fire(this, Object);
    }
}

/// What a tween does at its end: rest, begin anew, or go back and forth.
public enum Repeat { Once, Again, BackAndForth }
