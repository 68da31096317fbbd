namespace Engine;

/// The computer that the game runs on; without a window one that is the same everywhere.
public static class Device
{
    static readonly bool reset = Statics.OnReset(() => Current = new PlainDevice());

    /// Never none.
    public static IDevice Current { get; set; } = new PlainDevice();
}
