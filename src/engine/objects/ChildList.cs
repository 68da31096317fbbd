using System.Collections.Generic;

namespace Engine;

/// An object's children in their order. A walk over them may hide, move, destroy or take out the one it has come to; those
/// added meanwhile wait for the next.
public readonly struct ChildList(List<SceneObject> list)
{
    public int Count => list.Count;
    public SceneObject this[int index] => list[index];
    public Walk GetEnumerator() => new(list);

    public struct Walk(List<SceneObject> list)
    {
        int at = -1, left = list.Count;
        SceneObject current = null!;
        public readonly SceneObject Current => current;
        public bool MoveNext()
        {
            if (at < 0 || at < list.Count && ReferenceEquals(list[at], current)) at++;   // else the next one has taken its place
            if (at >= list.Count || left-- == 0) return false;
            current = list[at];
            return true;
        }
    }
}
