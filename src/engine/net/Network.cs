namespace Engine;

/// Whether there is a network at all, as far as the platform knows.
public static class Network
{
    static readonly bool reset = Statics.OnReset(() => Reachable = true);

    /// True until the platform, or a test, says otherwise: servers on this machine need no network.
    public static bool Reachable { get; set; } = true;
}
