using System;

namespace Engine;

/// How much the machine is asked to draw.
public static class Quality
{
    static readonly bool reset = Statics.OnReset(() => (Level, ShaderDetail, Effects) = (2, 200, true));
    static int level = 2;

    /// 0 to 4. The lower ones leave out effects and draw coarser pictures, the higher ones show fine things from farther away.
    public static int Level { get => level; set => level = Math.Clamp(value, 0, 4); }

    /// 100 to 500: for what content keeps in several versions.
    public static int ShaderDetail { get; set; } = 200;

    /// Whether the player wants glowing light and sunbeams. The two lowest levels never have them.
    public static bool Effects { get; set; } = true;

    internal static bool Glows => Effects && Level >= 2;

    /// Smoke and glare thin out where they enter solid things. That costs a look at the depth for every pixel of every layer.
    internal static bool SoftEffects => Level >= 3;

    /// Whoever is only looked at has smooth edges: his picture takes twice the time.
    internal static bool SmoothsStage => Level >= 3;

    /// What the world's shaders do at this level.
    internal static string Features => Level switch
    {
        0 => "GRADE",
        1 => "GLOSS GRADE",
        2 => "GLOSS GRAIN SHAFTS GRADE",
        _ => "GLOSS GRAIN SHAFTS GRADE FINE",
    };

    /// The size of the world's picture against the window's; the interface stays sharp. The highest level draws more pixels than
    /// it shows, unless the window's own are too small to be seen.
    internal static float PictureSize => Level switch
    {
        0 => .625f,
        1 => .8f,
        4 => Math.Clamp(1620f / Window.PictureHeight, 1, 1.5f),
        _ => 1,
    };

    /// Bodies are drawn coarse where half the picture's height is more than so many metres.
    internal static float FineBodiesTo => Level < 3 ? 4.2f : 6;

    /// Where it is more than so many, bodies keep only what still shows.
    internal static float ShownBodiesTo => Level < 3 ? 10 : 20;

    /// Shares of half the picture's height that a detail of the scenery must measure on average to be drawn.
    internal static float SmallestDetail => Level switch { < 3 => .074f, 3 => .012f, _ => .0075f };

    /// Metres within which scenery has all of its details however small, and those within which it never is at its plainest.
    internal static float FineTo => Level switch { < 3 => 8, 3 => 20, _ => 32 };
    internal static float ShownTo => Level switch { < 3 => 12.5f, 3 => 50, _ => 70 };

    /// Metres within which scenery shines and has grain: that costs by the pixel, and less of it shows far away than of its shape.
    internal static float ShinesTo => Level switch { < 3 => 5, 3 => 10, _ => 16 };
}
