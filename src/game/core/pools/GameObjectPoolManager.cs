using System.Numerics;

namespace Game;

// The pools of a scene, by name.
public sealed class GameObjectPoolManager
{
    readonly Dictionary<string, GameObjectPool> _pools = [];

    // The first pool of a name stays.
    public void RegistGameObjectPool(string? poolName, SceneObject? template, SceneObject? parent, int initCount, int blockCount)
    {
        if (poolName != null && template != null && !_pools.ContainsKey(poolName))
            _pools[poolName] = new(template, parent, initCount, blockCount);
    }

    public SceneObject? Spawn(string? poolName, Vector3 localPosition, Quaternion localRotation) =>
        poolName != null && _pools.TryGetValue(poolName, out var pool) ? pool.Spawn(localPosition, localRotation) : null;

    // An object whose pool has gone is destroyed.
    public void Despawn(string? poolName, SceneObject? obj)
    {
        if (obj == null) return;
        if (poolName != null && _pools.TryGetValue(poolName, out var pool)) pool.Despawn(obj);
        else obj.Destroy();
    }

    public void DestroyAll()
    {
        foreach (var pool in _pools.Values) pool.Destroy();
        _pools.Clear();
    }
}
