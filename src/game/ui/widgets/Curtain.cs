namespace Game;

// Hides the screen and the windows behind a large window: what would stand out beside it are halves of words and pictures.
// A small window hides another small one, so that no box lies on a box.
public sealed class Curtain : Component
{
    const float Large = 210_000, Hidden = .002f, Seconds = .12f;        // its area; too faint to be seen, while the pictures stay painted
    const float Face = 200;                         // of the lobby's soldier, above the middle of the screen: all of it, or none of him
    const float Elbow = 8;                          // room between a window and whoever stands beside it
    const float Faint = .06f;                       // what lies before him darkens him no more than this

    static readonly List<Curtain> open = [];        // in the order in which they lie upon each other
    static readonly bool reset = Statics.OnReset(open.Clear);

    [Stored] Sprite window;
    [Stored] Sprite? dim;

    Panel panel;
    bool isBehind;
    float dark;

    protected override void Created() => (panel, dark) = (Object.Get<Panel>()!, dim == null ? 0 : dim.Alpha);
    protected override void Activated() => open.Add(this);

    protected override void Deactivated()
    {
        open.Remove(this);
        if (isBehind) panel.Alpha = 1;
        isBehind = false;
    }

    // To be called by the screen in each frame. Tells whether the window also covers whoever stands in its middle.
    public static bool Draw(Panel screen)
    {
        bool isHidden = IsHidden(screen.Object, 0, isSmall: false);
        Fade(screen, isHidden);
        return isHidden && open.Exists(static curtain => curtain.IsLarge && !curtain.isBehind && curtain.CoversSoldier);
    }

    protected override void Tick()
    {
        if (dim != null) dim.Alpha = IsBesideSoldier ? MathF.Min(dark, Faint) : dark;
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

    bool CoversSoldier => !IsBesideSoldier && window.Object.Position.Y + window.Height / 2 > Face;

    bool IsBesideSoldier => MathF.Abs(window.Object.Position.X) >= window.Width / 2 + Elbow;

    // Whether the hall is no more than the ground for a window.
    public static bool IsBeforeHall => open.Exists(static curtain => !curtain.IsBesideSoldier);

    // Before a window has been painted there would be nothing at all to see.
    bool Hides(SceneObject what) => (panel.IsShown || !Window.IsOpen) && !LiesIn(what);

    bool LiesIn(SceneObject screen)
    {
        for (var at = Object; at != null; at = at.Parent)
            if (at == screen) return true;
        return false;
    }
}
