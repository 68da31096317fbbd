namespace Engine;

/// On a component: is told when the player puts the game away and takes it up again. Losing the focus is neither.
public interface IPauseListener
{
    /// True when the window was minimised, false when it came back.
    void Paused(bool minimised);
}
