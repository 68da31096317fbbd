namespace Game;

// One plain object of each type.
public sealed class Singletons : BaseElement
{
    readonly Dictionary<Type, object> _elements = [];

    // Makes the object; one that was there before is destroyed.
    public T Add<T>(params object[] args) where T : class
    {
        var made = Binder.Create<T>(args);
        Remove(_elements.GetValueOrDefault(typeof(T)));
        _elements[typeof(T)] = made;
        ReflectInterfaces(made);
        return made;
    }

    public T? Get<T>() where T : class => (T?)_elements.GetValueOrDefault(typeof(T));

    public override void Destroy()
    {
        base.Destroy();
        _elements.Clear();
    }
}
