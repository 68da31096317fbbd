namespace Engine;

/// A text that comes as content: a list, a table, a page.
public sealed class PlainText(string text) : EngineObject
{
    public string Text => text;

    internal static void Install()
    {
        Assets.Register(".txt", Read);
        Assets.Register(".json", Read);

        static PlainText Read(AssetFile file) => new(file.Text) { Name = file.Name };
    }
}
