namespace Game;

// Plain objects by type and name.
public sealed class Transients : BaseElement
{
    readonly Dictionary<(Type, string), object> _elements = [];

    // Makes the object; one of that type and name that was there before is destroyed.
    public T Add<T>(string name, params object[] args) where T : class
    {
        var made = Binder.Create<T>(args);
        Remove(_elements.GetValueOrDefault((typeof(T), name)));
        _elements[(typeof(T), name)] = made;
        ReflectInterfaces(made);
        return made;
    }

    public T? Get<T>(string name) where T : class => (T?)_elements.GetValueOrDefault((typeof(T), name));

    public override void Destroy()
    {
        base.Destroy();
        _elements.Clear();
    }
}
