namespace Game;

// Hides the screen behind a large window: what would stand out beside it are halves of words and pictures.
public sealed class Curtain : Component
{
    const float Large = 590, Hidden = .002f, Seconds = .12f;      // too faint to be seen; its pictures stay painted

    static readonly List<Curtain> open = [];
    static readonly bool reset = Statics.OnReset(open.Clear);

    [Stored] Sprite window;

    protected override void Activated() => open.Add(this);
    protected override void Deactivated() => open.Remove(this);

    // To be called by the screen in each frame.
    public static void Draw(Panel screen)
    {
        float goal = IsDrawnBefore(screen.Object) ? Hidden : 1;
        if (screen.Alpha != goal) screen.Alpha = MathF.Min(MathF.Max(goal, screen.Alpha - Clock.RealDelta / Seconds), screen.Alpha + Clock.RealDelta / Seconds);
    }

    static bool IsDrawnBefore(SceneObject screen)
    {
        foreach (var one in open)
            if (one.window.Width >= Large && !one.LiesIn(screen)) return true;
        return false;
    }

    bool LiesIn(SceneObject screen)
    {
        for (var at = Object; at != null; at = at.Parent)
            if (at == screen) return true;
        return false;
    }
}
