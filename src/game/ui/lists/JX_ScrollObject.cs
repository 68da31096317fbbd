namespace Game;

// A cell of a recycled list that draws itself.
public class JX_ScrollObject : Component
{
    public virtual void Draw(object? data, poolingInfo drawData) { }

    protected static T? GetReference<T>(object? reference) where T : class => reference as T;
}
