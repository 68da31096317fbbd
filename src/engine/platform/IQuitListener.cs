namespace Engine;

/// On a component: is told before the program ends.
public interface IQuitListener
{
    /// The program ends after this.
    void Quitting();
}
