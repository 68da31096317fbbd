namespace Engine;

/// How a sprite fills its widget.
public enum SpriteFit
{
    /// Corners keep their size, sides and middle stretch.
    Frame,
    /// The picture stretches.
    Stretch,
    /// As large as fits, in its own proportions, and painted for just that size.
    Whole
}
