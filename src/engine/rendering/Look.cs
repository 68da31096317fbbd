namespace Engine;

/// The families of drawing that the drawing layer knows.
public enum Look
{
    /// Baked and sunlit, in the paint of its vertices.
    Scenery,
    /// Lit like scenery, moved by bones, with a rim of light; can fade, burn, shimmer, dissolve and carry an outline.
    Body,
    /// A picture as it is, without light.
    Flat,
}
