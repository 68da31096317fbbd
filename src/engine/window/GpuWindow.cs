namespace Engine;

/// Tells the windows of one process apart: what was on the card for one is gone with it.
static class GpuWindow
{
    public static int Number { get; private set; }

    /// The window has closed.
    public static void Closed()
    {
        Number++;
        TextureCard.Clear();
    }
}
