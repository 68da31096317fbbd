namespace Engine;

/// A picture's place on the atlas, in its pixels. It is there once the painter is done.
public sealed class PaintedPicture
{
    public bool Ready { get; internal set; }
    public ushort X { get; internal set; }
    public ushort Y { get; internal set; }
    public ushort Width { get; internal set; }
    public ushort Height { get; internal set; }
}
