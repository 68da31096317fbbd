namespace Game;

// Calls the life cycle of what a container holds, in the order of registration. A service that fails is logged; the others go on.
public abstract class BaseElement
{
    readonly List<IDestroyer> mDestroyers = [];
    readonly List<IInitializer> mInitializers = [];   // not initialised yet
    readonly List<IUpdater> mUpdaters = [];
    bool _isInitialized;

    public virtual void Initialize()
    {
        if (_isInitialized) return;
        for (int i = 0; i < mInitializers.Count; i++) Initialize(mInitializers[i]);   // grows when a service registers another
        _isInitialized = true;
        mInitializers.Clear();
    }

    public virtual void Update(float deltaTime)
    {
        if (!_isInitialized) return;
        for (int i = 0; i < mUpdaters.Count; i++)
            if (!HasGone(mUpdaters[i]))
                try { mUpdaters[i].Update(deltaTime); } catch (Exception e) { Log.Error(e); }
    }

    public virtual void Destroy()
    {
        for (int i = 0; i < mDestroyers.Count; i++) Destroy(mDestroyers[i]);
        mDestroyers.Clear();
        mInitializers.Clear();
        mUpdaters.Clear();
        _isInitialized = false;
    }

    protected void ReflectInterfaces(object obj)
    {
        if (obj is IDestroyer destroyer) mDestroyers.Add(destroyer);
        if (obj is IInitializer initializer)
            if (_isInitialized) Initialize(initializer); else mInitializers.Add(initializer);
        if (obj is IUpdater updater) mUpdaters.Add(updater);
    }

    // Ends an object whose place another one takes.
    protected void Remove(object? obj)
    {
        RemoveDestroyer(obj);
        RemoveInitializer(obj);
        RemoveUpdater(obj);
    }

    protected void RemoveDestroyer(object? obj)
    {
        if (obj is not IDestroyer destroyer) return;
        Destroy(destroyer);
        mDestroyers.Remove(destroyer);
    }

    protected void RemoveInitializer(object? obj) => mInitializers.RemoveAll(service => service == obj);
    protected void RemoveUpdater(object? obj) => mUpdaters.RemoveAll(service => service == obj);

    static void Initialize(IInitializer service)
    {
        try { service.Initialize(); } catch (Exception e) { Log.Error(e); }
    }

    static void Destroy(IDestroyer service)
    {
        if (HasGone(service)) return;
        try { service.Destroy(); } catch (Exception e) { Log.Error(e); }
    }

    // A component may have gone with its scene object before its container ends.
    static bool HasGone(object service) => service is EngineObject thing && thing == null;
}
