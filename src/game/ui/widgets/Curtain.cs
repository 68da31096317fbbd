namespace Game;

// Hides the screen and the windows behind a large window: what would stand out beside it are halves of words and pictures.
// A small window hides another small one, so that no box lies on a box.
public sealed class Curtain : Component
{
    const float Large = 210_000, Hidden = .002f, Seconds = .12f;        // its area; too faint to be seen, while the pictures stay painted
    const float Low = 140, Margin = 24;

    static readonly List<Curtain> open = [];        // in the order in which they lie upon each other
    static readonly bool reset = Statics.OnReset(open.Clear);

    [Stored] Sprite window;

    Panel panel;
    bool isBehind;

    protected override void Created() => panel = Object.Get<Panel>()!;

    // A small window stands low: the soldier behind looks over it, where one in the middle would cut him in two.
    protected override void Activated()
    {
        open.Add(this);
        if (IsLarge) return;
        float room = (Screen.Height - window.Height) / 2 - Margin;
        Object.LocalPosition = Object.LocalPosition with { Y = -Math.Clamp(room, 0, Low) };
    }

    protected override void Deactivated()
    {
        open.Remove(this);
        if (isBehind) panel.Alpha = 1;
        isBehind = false;
    }

    // To be called by the screen in each frame. Tells whether its middle is behind the window, too.
    public static bool Draw(Panel screen)
    {
        bool isHidden = IsHidden(screen.Object, 0, isSmall: false);
        Fade(screen, isHidden);
        return isHidden && open.Exists(static curtain => curtain.IsLarge && curtain.LiesInMiddle);
    }

    protected override void Tick()
    {
        bool isHidden = IsHidden(Object, open.IndexOf(this) + 1, !IsLarge);
        if (isHidden || isBehind) isBehind = Fade(panel, isHidden);
    }

    // Whether it is still less than wholly there.
    static bool Fade(Panel panel, bool isHidden)
    {
        float goal = isHidden ? Hidden : 1, step = Clock.RealDelta / Seconds;
        if (panel.Alpha != goal) panel.Alpha = MathF.Min(MathF.Max(goal, panel.Alpha - step), panel.Alpha + step);
        return panel.Alpha < 1;
    }

    static bool IsHidden(SceneObject what, int from, bool isSmall)
    {
        for (int i = from; i < open.Count; i++)
            if ((isSmall || open[i].IsLarge) && open[i].Hides(what)) return true;
        return false;
    }

    bool IsLarge => window.Width * window.Height >= Large;

    bool LiesInMiddle => MathF.Abs(window.Object.Position.X) < window.Width / 2;

    // Before a window has been painted there would be nothing at all to see.
    bool Hides(SceneObject what) => (panel.IsShown || !Window.IsOpen) && !LiesIn(what);

    bool LiesIn(SceneObject screen)
    {
        for (var at = Object; at != null; at = at.Parent)
            if (at == screen) return true;
        return false;
    }
}
