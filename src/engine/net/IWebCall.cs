namespace Engine;

/// A web request on its way, and then its answer.
public interface IWebCall : IOperation
{
    /// What went wrong, or null. Never holds the address.
    string? Error { get; }

    /// The answer's body; empty until done.
    string Text { get; }

    /// Gives the request up.
    void Abandon();
}
