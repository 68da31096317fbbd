using System;
using System.Collections.Generic;

namespace Engine;

/// All static state of the program can be put back to its beginning, so that one process can run many games, one after another.
public static class Statics
{
    static readonly List<Action> resets = [];

    /// To be called where static state is declared: static readonly bool reset = Statics.OnReset(() => instance = null);
    public static bool OnReset(Action reset)
    {
        lock (resets) resets.Add(reset);
        return true;
    }

    /// Ends everything in the scene and puts all static state back.
    public static void Reset()
    {
        while (Scene.roots.Count > 0) Scene.roots[^1].DestroyNow();
        for (int i = 0; i < resets.Count; i++) resets[i]();
    }
}
