namespace Engine;

/// A computer of fixed properties, so that runs without a window are alike everywhere.
public sealed class PlainDevice : IDevice
{
    public string InstallationId { get; init; } = "00000000000000000000000000000000";
    public DeviceLanguage Language { get; set; } = DeviceLanguage.English;
    public string Model { get; init; } = "PC";
    public string System { get; init; } = "Headless";
    public string Graphics { get; init; } = "None";
    public bool Handheld { get; init; }
    public float Dpi => 160;
    public MemoryUse Memory { get; init; } =
        new() { ManagedHeap = 64 << 20, ManagedUsed = 32 << 20, Used = 128 << 20, Reserved = 256 << 20 };
}
