namespace Engine;

/// The level that is being played. A change takes effect at the end of the frame in which it was asked for.
public static class Level
{
    static SceneObject? next;
    static readonly bool reset = Statics.OnReset(() => { next = null; Current = ""; });

    /// Counts the levels that were built.
    internal static int Count { get; private set; }

    /// The name of the current level.
    public static string Current { get; private set; } = "";

    /// Asks for a level, out of the bundle of its name or one of those that come with the program; false if there is none.
    public static bool Load(string name)
    {
        next = Assets.Get<SceneObject>($"{name}/{name}");
        if (next == null) next = Assets.Get<SceneObject>("Levels/" + name);
        if (next != null) return true;
        Log.Error($"There is no level '{name}'.");
        return false;
    }

    /// Asks for a level built from the given template; its children become the roots of the scene.
    public static void Load(SceneObject level) => next = level;

    internal static void Change()
    {
        if (next == null) return;
        Window.Show();      // the last frame is not to wait for the level
        var level = next;
        next = null;
        while (Scene.roots.FindLast(root => !root.Persistent) is var root && root != null) root.DestroyNow();  // destroy hooks may add more
        Current = level.Name;
        Count++;
        Clock.LevelLoaded();
        var copy = Copier.Tree(level, null);
        var built = copy.children.ToArray();
        copy.children.Clear();
        foreach (var root in built) root.BecomeRoot();   // all objects are there before the first hook runs
        SceneObject.ShowAll(built);
    }
}
