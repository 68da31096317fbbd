using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// The painted pictures and letters of the interface, and their copy on the graphics card.
sealed partial class InterfaceAtlas
{
    const int FirstRows = 512;      // the copy starts low and grows: a large one takes long to make
    const int SteadyFrames = 10;    // so long the window must have kept a new size

    int rows = FirstRows;
    float newScale;
    int newScaleFor;

    public PaintedAtlas Painted { get; private set; } = new(Window.PictureScale);

    /// The card's number for the copy.
    public uint Picture { get; private set; } = NewPicture(FirstRows);

    /// How much higher the whole atlas is than its copy.
    public float Stretch => PaintedAtlas.Size / (float)rows;

    /// Pictures are painted for the window's size; while that changes, the old ones are stretched.
    public void FollowScale()
    {
        float scale = Window.PictureScale;
        if (scale == Painted.Scale) return;
        newScaleFor = scale == newScale ? newScaleFor + 1 : 0;
        newScale = scale;
        if (newScaleFor >= SteadyFrames) Painted = new(scale);
    }

    public void WritePatches()
    {
        while (Painted.TryTakePatch(out var patch))
        {
            while (patch.Y + patch.Height > rows) Grow();
            GpuPicture.Write(Picture, patch.X, patch.Y, patch.Width, patch.Height, patch.Pixels);
        }
    }

    static uint NewPicture(int height)
    {
        uint made = GpuPicture.Load([], PaintedAtlas.Size, height);
        GpuPicture.Filter(made, Rlgl.TEXTURE_FILTER_LINEAR, Rlgl.TEXTURE_FILTER_LINEAR);
        return made;
    }

    /// Takes a picture twice as high, with what is on the old one.
    void Grow()
    {
        const int reading = 0x8CA8, drawing = 0x8CA9, colours = 0x4000;
        uint shown = Rlgl.GetActiveFramebuffer(), larger = NewPicture(rows * 2);
        uint from = GpuPicture.Frame(Picture), to = GpuPicture.Frame(larger);
        Rlgl.BindFramebuffer(reading, from);
        Rlgl.BindFramebuffer(drawing, to);
        rlBlitFramebuffer(0, 0, PaintedAtlas.Size, rows, 0, 0, PaintedAtlas.Size, rows, colours);
        Rlgl.EnableFramebuffer(shown);
        Rlgl.UnloadFramebuffer(from);
        Rlgl.UnloadFramebuffer(to);
        Rlgl.UnloadTexture(Picture);
        (Picture, rows) = (larger, rows * 2);
    }

    [LibraryImport("raylib")]   // the package declares it without its parameters
    private static partial void rlBlitFramebuffer(
        int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int mask);
}
