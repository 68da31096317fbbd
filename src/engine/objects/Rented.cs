using System.Collections.Generic;

namespace Engine;

/// Lists for short use, so that tree walks allocate nothing, also when one happens inside another.
static class Rented<T>
{
    static readonly Stack<List<T>> free = new();

    public static List<T> Take() => free.TryPop(out var list) ? list : new(64);

    public static void Return(List<T> list)
    {
        list.Clear();
        free.Push(list);
    }
}
