namespace Game.Tests;

/// Objects that a test writes in place, as a template would hold them.
public static class Placed
{
    /// Puts one object with these components and children into the scene.
    public static SceneObject Create(string inside)
    {
        DataType.Know(typeof(Core).Assembly);
        string name = $"Placed{Assets.Sources.Count}";
        Assets.Sources.Add(new World.Texts([(name + ".xml", $"""<Object name="Placed">{inside}</Object>""")]));
        return Scene.Create(Assets.Get<SceneObject>(name)!);
    }

    public static T At<T>(this SceneObject root, string path) where T : class => root.Find(path)!.Get<T>()!;
}
