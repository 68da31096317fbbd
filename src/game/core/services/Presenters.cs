namespace Game;

// One component of each type. A type that is registered already keeps its component; its scene object outlives the container.
public sealed class Presenters : BaseElement
{
    readonly Dictionary<Type, Component> _elements = [];

    // On a new scene object named after the type.
    public T Add<T>(SceneObject? parent = null) where T : Component =>
        Get<T>() is var known && known != null ? known : Take(Make<T>(new(typeof(T).Name, parent)));

    // On the given scene object.
    public T AddTo<T>(SceneObject gameObj) where T : Component => Get<T>() is var known && known != null ? known : Take(Make<T>(gameObj));

    // On the active scene object of that name, which may bring the component with it, else on a new one.
    public T Add<T>(string name, SceneObject? parent = null) where T : Component
    {
        if (Get<T>() is var known && known != null) return known;
        var home = Scene.Find(name);
        if (home == null) home = new(name, parent);
        var brought = Binder.ConstructorMonoBehaviour<T>(home);
        return Take(brought != null ? brought : Make<T>(home));
    }

    public T? Get<T>() where T : Component => _elements.TryGetValue(typeof(T), out var found) && found != null ? (T)found : null;

    static T Make<T>(SceneObject home) where T : Component => Binder.AddComponent<T>(home)!;

    T Take<T>(T component) where T : Component
    {
        _elements[typeof(T)] = component;
        ReflectInterfaces(component);
        return component;
    }

    public override void Destroy()
    {
        base.Destroy();
        _elements.Clear();
    }
}
