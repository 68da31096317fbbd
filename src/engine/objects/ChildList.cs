using System.Collections.Generic;

namespace Engine;

/// An object's children in their order. May be walked while they change: it looks again at each step.
public readonly struct ChildList(List<SceneObject> list)
{
    public int Count => list.Count;
    public SceneObject this[int index] => list[index];
    public Walk GetEnumerator() => new(list);

    public struct Walk(List<SceneObject> list)
    {
        int at = -1;
        public readonly SceneObject Current => list[at];
        public bool MoveNext() => ++at < list.Count;
    }
}
