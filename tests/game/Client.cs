using System.IO;

namespace Game.Tests;

/// The client from its start level on, without a window, with an empty data folder of its own.
public sealed class Client : IDisposable
{
    readonly World world = new();
    readonly string data = Directory.CreateTempSubdirectory("client").FullName, before = Files.DataFolder;

    public static readonly string Content = World.ContentFolder;

    public List<string> Problems => world.Problems;

    public Client()
    {
        DataType.Know(typeof(Core).Assembly);
        DataType.Know(typeof(Client).Assembly);
        Leftovers.Begin();
        Files.DataFolder = data;
        Open();
    }

    static void Open()
    {
        Preferences.Reset();
        Loop.Install();
        Assets.Sources.Insert(0, new FolderSource(Content));
    }

    /// Lets so many frames go by.
    public void Frames(int count = 1, float seconds = 1 / 50f) => world.Frames(count, seconds);

    /// Lets frames go by until something holds.
    public void Until(Func<bool> condition)
    {
        var limit = System.Diagnostics.Stopwatch.StartNew();
        while (!condition())
        {
            if (limit.Elapsed.TotalSeconds > 60)
                Assert.Fail($"Waited in vain. {string.Join("; ", Problems)}\nThe screen reads: {string.Join(" | ", Sight.Words())}");
            Frames();
            System.Threading.Thread.Sleep(1);   // for answers from other threads
        }
    }

    /// Ends the program and starts it again with the same data folder.
    public void Restart()
    {
        var sink = Log.Sink;
        Statics.Reset();
        (Log.Sink, Log.OnTerminal) = (sink, false);
        Open();
    }

    /// Enters a level; with none named, the start level. There the start-up ends with the title's first frame, and no log-in follows.
    public Client Start(string level = "Begin")
    {
        Enter(level);
        foreach (var title in Scene.All<Intro>()) title.Object.DestroyNow();
        return this;
    }

    /// Enters the start level, and the start-up takes its course.
    public Client StartUp() => Enter("Begin");

    Client Enter(string level)
    {
        Assert.True(Level.Load(level), $"no level {level}");
        Frames();
        return this;
    }

    /// Levels and templates that a test writes in place.
    public Client With(string name, string text)
    {
        world.Content((name, text));
        return this;
    }

    public void Dispose()
    {
        world.Dispose();
        Files.DataFolder = before;
        Preferences.Reset();
        Directory.Delete(data, true);
        Leftovers.Check();
    }
}
