namespace Engine;

/// How a sound fades with distance.
public enum RollOff
{
    /// As in the open: twice as far, half as loud.
    Logarithmic,
    /// Evenly, down to nothing at the maximum distance.
    Linear,
}
