namespace Engine;

/// Muffles all that the ears on the same object hear.
public sealed class LowPass : Component
{
    /// The frequency above which sounds fade, in hertz.
    [Stored] public float Cutoff = 5000;
}
