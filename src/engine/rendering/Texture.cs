namespace Engine;

/// A picture that can be drawn. Without a window it has a size and nothing else.
public class Texture : EngineObject
{
    public int Width { get; internal set; }
    public int Height { get; internal set; }

    /// The graphics card's number for it; 0 while it is not there.
    internal uint graphicsId;

    /// Its rows run from the bottom up, as in what a camera has drawn.
    internal bool upsideDown;
}
