using System.Numerics;

namespace Game;

// Hidden copies of one template, handed out and taken back. Each belongs to the caller until it is returned.
public sealed class GameObjectPool
{
    readonly SceneObject template;
    readonly SceneObject? parent;
    readonly int _allocBlockCount;
    readonly Stack<SceneObject> _pool;

    public GameObjectPool(SceneObject template, SceneObject? parent, int allocInitCount, int allocBlockCount)
    {
        (this.template, this.parent, _allocBlockCount) = (template, parent, allocBlockCount);
        _pool = new(Math.Max(allocInitCount, 0));
        Allocate(allocInitCount);
    }

    void Allocate(int count)
    {
        for (; count > 0; count--)
        {
            var copy = Scene.Create(template, parent);
            copy.Active = false;
            _pool.Push(copy);
        }
    }

    // The copy that was returned last, else one of a new block. None when the pool does not grow.
    public SceneObject? Spawn(Vector3 localPosition, Quaternion localRotation)
    {
        if (Take() is var copy && copy == null)
        {
            Allocate(_allocBlockCount);
            copy = Take();
            if (copy == null) return null;
        }
        copy.LocalPosition = localPosition;
        copy.LocalRotation = localRotation;
        copy.Active = true;
        return copy;
    }

    SceneObject? Take()
    {
        while (_pool.TryPop(out var copy)) if (copy != null) return copy;   // some may have gone with their parent
        return null;
    }

    public void Despawn(SceneObject obj)
    {
        // Else two callers would get it.
        if (!obj.Active && _pool.Contains(obj)) { Log.Warn($"{obj.Name} is in its pool already."); return; }
        obj.Active = false;
        _pool.Push(obj);
    }

    // Ends what is in the pool, not what is handed out.
    public void Destroy()
    {
        foreach (var copy in _pool)
        {
            if (copy == null) continue;
            copy.Active = false;
            copy.Destroy();
        }
        _pool.Clear();
    }
}
