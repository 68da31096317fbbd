namespace Game.Tests;

/// A logged-in session without scenes: the registry, and the tables that a test fills. The device says noon, 10 March 2026.
public sealed class Session : IDisposable
{
    public static readonly DateTime Now = new(2026, 3, 10, 12, 0, 0);

    readonly World world = new();
    readonly GameFactory factory = Core.Presenter.Add<GameFactory>();

    public readonly GameRegistry Registry = Core.Singleton.Add<GameRegistry>();
    public User User => Registry.User;
    public List<string> Problems => world.Problems;

    public Session()
    {
        Clock.SetDate(Now);
        Registry.Initialize();
        Table<ovExpTableInfoFactory>(new ovExpTableInfo { Table = [new() { exp = 0, level = 1 },
            new() { exp = 100, level = 2 }, new() { exp = 300, level = 3 }] });
    }

    public Session Table<T>(params ovFactoryItemBase[] records) where T : ovFactoryBase, new()
    {
        var table = DataAsset.Create<T>();
        table.listItems.AddRange(records);
        factory.Register(table);
        return this;
    }

    /// A reply with these rows, written as JSON without the outer brackets.
    public static WebProcessor.JSResult Reply(string rows)
    {
        Assert.True(JsonTree.Read($"[{rows}]", out var tree), rows);
        var reply = new WebProcessor.JSResult(1);
        reply.Fill(tree);
        return reply;
    }

    // The game's own texts, in English.
    public Session WithTexts()
    {
        Preferences.Set(LanguageManager.ChoiceKey, (int)LanguageManager.LanguageType.English);
        new SceneObject("LanguageManager", new SceneObject("GameCore", null)).Add<LanguageManager>();
        return this;
    }

    public static string Text(DateTime date) => date.ToString("yyyy-MM-dd HH:mm:ss");

    public void Dispose() => world.Dispose();
}
