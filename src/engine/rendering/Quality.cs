using System;

namespace Engine;

/// How much the machine is asked to draw.
public static class Quality
{
    static readonly bool reset = Statics.OnReset(() => (Level, ShaderDetail) = (2, 200));
    static int level = 2;

    /// 0 to 4. The lower ones leave out effects and draw coarser pictures, the higher ones show fine things from farther away.
    public static int Level { get => level; set => level = Math.Clamp(value, 0, 4); }

    /// 100 to 500: for what content keeps in several versions.
    public static int ShaderDetail { get; set; } = 200;

    /// What the world's shaders do at this level.
    internal static string Features => Level switch
    {
        0 => "SUNMAP FOG GRADE",
        1 => "SUNMAP ACTORS GLOSS FOG SMOOTH BLOOM GRADE",
        _ => "GRAIN SUNMAP ACTORS GLOSS FOG SHAFTS SMOOTH BLOOM GRADE",
    };

    /// The world's picture is so much smaller than the window; the interface stays sharp.
    internal static float PictureSize => Level switch { 0 => .6f, 1 => .8f, _ => 1 };

    /// Metres from which scenery is drawn coarse.
    internal static float FineTo => Level switch { < 3 => 9, 3 => 14, _ => 22 };
}
