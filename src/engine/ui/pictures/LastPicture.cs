using System.Numerics;

namespace Engine;

/// What a panel showed when it was hidden: it fades and shrinks for a moment more. Nothing else knows of it.
sealed class LastPicture(Panel panel, PanelRun last, Vector2 centre, float time, float scale)
{
    float age;

    internal Panel Panel => panel;
    internal PanelRun Shown { get; } = new();

    /// Makes the picture for this frame; false when there is none any more.
    /// Textures may have ended with their owners, so a picture with any goes at once.
    internal bool Next()
    {
        age += Clock.RealDelta;
        if (age >= time || last.stretches.Exists(static part => part.Texture != null)) return false;
        float share = age / time, alpha = 1 - share, size = 1 + (scale - 1) * share;
        Shown.Clear();
        Shown.stretches.AddRange(last.stretches);
        var corners = Shown.Add(last.Count);
        for (int i = 0; i < corners.Length; i++)
        {
            ref readonly var old = ref last.vertices[i];
            corners[i] = old with { X = centre.X + (old.X - centre.X) * size,
                Y = centre.Y + (old.Y - centre.Y) * size, Colour = PanelPainter.Faded(old.Colour, alpha) };
        }
        Shown.Version++;
        return true;
    }
}
