namespace Game;

// Copies that free themselves by hiding. The list never shrinks.
public sealed class ObjectPoolManager : Component
{
    public List<SceneObject> pooledObjects = [];
    SceneObject? pooledObject;

    public void SetPooledObject(SceneObject? template)
    {
        pooledObject = template;
        pooledObjects = [];
    }

    // A hidden copy, for the caller to place and show.
    public SceneObject? GetPooledObject()
    {
        foreach (var known in pooledObjects) if (known != null && !known.ActiveInTree) return known;
        if (pooledObject == null) return null;
        var copy = Scene.Create(pooledObject);
        pooledObjects.Add(copy);
        copy.Active = false;
        return copy;
    }

    public void DestroyPooledObject()
    {
        foreach (var copy in pooledObjects) copy.Destroy();
    }

    protected override void Destroyed() => DestroyPooledObject();
}
