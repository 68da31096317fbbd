namespace Game;

// Makes objects and components by type. A type may have a hook that receives what was made and answers what to use in its place.
public static class Binder
{
    public delegate object Constructor(object obj);

    static readonly Dictionary<Type, Constructor> _constructors = [];
    static readonly bool reset = Statics.OnReset(Clear);

    public static void SetConstructor<T>(Constructor constructor) => _constructors[typeof(T)] = constructor;
    public static void Clear() => _constructors.Clear();

    public static T Create<T>(params object[] args) where T : class => _InvokeConstructor((T)Activator.CreateInstance(typeof(T), args)!);

    public static T? AddComponent<T>(SceneObject? gameObj, Constructor? constructor = null) where T : Component =>
        gameObj == null ? null : Finish(gameObj.Add<T>(), constructor);

    public static T? AddComponent<T>(string name, Constructor? constructor = null) where T : Component =>
        AddComponent<T>(Scene.Find(name), constructor);

    // Adds the component type of that name, if it is a T; else nothing.
    public static T? AddComponent<T>(string name, SceneObject? gameObj) where T : Component =>
        gameObj != null && GetComponentTypeByName(name) is { } type && type.IsAssignableTo(typeof(T))
            ? Finish((T)gameObj.Add(type), null) : null;

    // Takes the component that the object brought with it, if there is one.
    public static T? ConstructorMonoBehaviour<T>(SceneObject? gameObj, Constructor? constructor = null) where T : Component
    {
        var found = gameObj == null ? null : gameObj.Get<T>();
        if (found == null) return null;
        found.CreateNow();   // in a level that is being built it may stand further down
        return Finish(found, constructor);
    }

    public static T? ConstructorMonoBehaviour<T>(string name, Constructor? constructor = null) where T : Component =>
        ConstructorMonoBehaviour<T>(Scene.Find(name), constructor);

    public static Type? GetComponentTypeByName(string? name) =>
        !string.IsNullOrEmpty(name) && DataType.Named(name) is { } type && type.IsSubclassOf(typeof(Component)) ? type : null;

    static T Finish<T>(T obj, Constructor? constructor) where T : class =>
        constructor != null ? (T)constructor(obj) : _InvokeConstructor(obj);

    static T _InvokeConstructor<T>(T obj) where T : class =>
        _constructors.TryGetValue(typeof(T), out var constructor) ? (T)constructor(obj) : obj;
}
