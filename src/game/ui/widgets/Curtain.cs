namespace Game;

// Hides the screen and the windows behind a large window: what would stand out beside it are halves of words and pictures.
// A small window hides another small one, so that no box lies on a box.
public sealed class Curtain : Component
{
    const float Large = 210_000, Hidden = .002f, Seconds = .12f;        // its area; too faint to be seen, while the pictures stay painted
    const float StandsFoot = 280, Face = 145;       // of the lobby's soldier, below and above the middle of the screen

    static readonly List<Curtain> open = [];        // in the order in which they lie upon each other
    static readonly bool reset = Statics.OnReset(open.Clear);

    [Stored] Sprite window;

    Panel panel;
    bool isBehind;
    float height, low;                              // as it stood low the last time

    protected override void Created() => panel = Object.Get<Panel>()!;

    protected override void Activated()
    {
        open.Add(this);
        if (Object.LocalPosition == default) StandLow();
    }

    // So low that the soldier in the lobby looks over it, and no empty stand is seen below: in the middle it would cut him in two.
    public void StandLow()
    {
        (height, low) = (window.Height, -MathF.Max(StandsFoot - window.Height / 2, 0));
        Object.LocalPosition = Object.LocalPosition with { Y = low };
    }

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
        if (height != window.Height && height > 0 && Object.LocalPosition.Y == low) StandLow();     // it grows with its words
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

    bool CoversSoldier => window.Object.Position is var at && MathF.Abs(at.X) < window.Width / 2 && at.Y + window.Height / 2 > Face;

    // Before a window has been painted there would be nothing at all to see.
    bool Hides(SceneObject what) => (panel.IsShown || !Window.IsOpen) && !LiesIn(what);

    bool LiesIn(SceneObject screen)
    {
        for (var at = Object; at != null; at = at.Parent)
            if (at == screen) return true;
        return false;
    }
}
