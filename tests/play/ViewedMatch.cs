using System.Threading;
using Game;
using Game.Tests;

namespace Play.Tests;

/// A match in steps, of which a person gets pictures: NAME=FOLDER NAME_LEVEL=ffa_Desert NAME_COUNT=4. Without these the test is skipped.
/// Nothing is drawn between the pictures.
sealed class ViewedMatch : IDisposable
{
    readonly string folder;

    public string Level { get; }
    public int Count { get; }
    public LocalMatch Match { get; }
    public Camera Camera => GameCamera.Current!.cameraComp;

    /// With `watch` the fight goes on between the pictures, and the computer plays for the player.
    public ViewedMatch(string name, int bots = 1, bool watch = false, eGameMode? mode = null, string? weapon = null)
    {
        string? folder = Environment.GetEnvironmentVariable(name), level = Environment.GetEnvironmentVariable(name + "_LEVEL");
        Assert.SkipWhen(folder == null || level == null, "Only for a person to look at.");
        (this.folder, Level, Count) = (folder!, level!, int.Parse(Environment.GetEnvironmentVariable(name + "_COUNT") ?? "4"));
        Directory.CreateDirectory(folder!);
        Window.Open(name, Screen.Width, Screen.Height, hidden: true);
        Match = new(level!, plan: new() { Mode = mode, Bots = bots, Watch = watch, Seconds = 1800, Weapons = weapon == null ? new BotMatchPlan().Weapons : [weapon, weapon] });
        if (!watch) Match.PauseBots();
        Match.Until(() => Match.Me.bFirstMoveArrived || mode != null);        // a round may begin without a run
        Camera.Enabled = false;
        if (int.TryParse(Environment.GetEnvironmentVariable(name + "_QUALITY") ?? Environment.GetEnvironmentVariable("VIEW_QUALITY"), out int quality)) Quality.Level = quality;
    }

    public void Keep(string picture)
    {
        bool draws = Camera.Enabled;
        Camera.Enabled = true;
        for (int i = 0; i < 3; i++, Thread.Sleep(60)) Loop.Step(0);
        Save(picture);
        Match.Frames();
        Camera.Enabled = draws;
    }

    /// The frame as it is, with whatever is not ready.
    public void Save(string picture) => Window.SaveScreenshot(Path.Combine(folder, picture.Replace('/', '-') + ".png"));

    public void Dispose()
    {
        Match.Dispose();
        Window.Close();
    }
}
