using System;
using System.Collections.Generic;

namespace Engine;

/// How objects end. Both calls do nothing for null and for what is destroyed already.
public static class Destruction
{
    static readonly List<EngineObject> marked = [];
    static readonly bool reset = Statics.OnReset(marked.Clear);

    /// Ends the object at the end of this frame; until then it answers as before.
    public static void Destroy(this EngineObject? thing)
    {
        if (thing == null || thing.Marked) return;
        if (thing is SceneObject { IsTemplate: true }) { thing.Annihilate(); return; }
        thing.Marked = true;
        marked.Add(thing);
    }

    /// Ends the object within this call.
    public static void DestroyNow(this EngineObject? thing)
    {
        if (thing != null) thing.Annihilate();
    }

    /// Ends the object after so many seconds of game time.
    public static void Destroy(this EngineObject? thing, float seconds)
    {
        if (thing != null) Tasks.RunFree(Later(thing, seconds));
    }

    static Steps Later(EngineObject thing, float seconds)
    {
        yield return Wait.Seconds(seconds);
        thing.Destroy();
    }

    /// Whether anything ends with this frame.
    internal static bool Pending => marked.Count > 0;

    internal static void Sweep()
    {
        for (int i = 0; i < marked.Count; i++)   // destroy hooks may mark more
            try { marked[i].DestroyNow(); } catch (Exception e) { Log.Error(e); }
        marked.Clear();
    }
}
