/*
 * Works the developer console of a running client through fed keys, text and pointer clicks, and
 * through the log calls that the game itself uses. The constructor opens the console on the
 * resource manager's object and each test starts from there. Enter types a command and Click
 * presses a button, both letting frames pass so that the client sees each key go down and come up.
 */
using System.Numerics;

namespace Game.Tests;

/// The console as a developer uses it: keys, clicks, and what the game says.
public sealed class DeveloperConsoleTests : IDisposable
{
    readonly Client client = new Client().Start();
    readonly GUIConsole console;

    public DeveloperConsoleTests()
    {
        Core.Presenter.Get<ResourceManager>()!.PATCH_TYPE = ResourceManager.PATCHType.Develop;
        Console.OnGUIConsole(Core.Presenter.Get<ResourceManager>()!.Object);
        console = Console.GUI!;
    }

    public void Dispose() => client.Dispose();

    void Enter(string command)
    {
        Input.FeedKey(Key.F1, true);
        client.Frames(3);
        // F1 is let go before the text is fed, and Enter after it, so that the next command finds
        // both keys up and can press them anew.
        Input.FeedKey(Key.F1, false);
        Input.FeedText(command);
        client.Frames();
        Input.FeedKey(Key.Enter, true);
        client.Frames(2);
        Input.FeedKey(Key.Enter, false);
        client.Frames();
    }

    [Fact]
    public void Commands_show_the_boxes()
    {
        // Commands heed upper and lower case, so this one changes nothing. The same command in
        // small letters turns the console on and, given again, off.
        Enter("CMD.C");
        Assert.False(console.Enable);
        Enter("cmd.c");
        Enter("cmd.mt");
        Assert.True(console.Enable && Console.Memory!.Enable);
        client.Frames();
        Enter("cmd.c");
        Assert.False(console.Enable);
        // 3 << 19 is 1,572,864 bytes, which is 1.5 × 1,048,576 and 1,536 × 1,024.
        Assert.Equal(("1.50Mbyte", "1,536Kbyte"),
            (MemoryTracker.Write(3 << 19, MemoryTracker.eUnit.Mbyte), MemoryTracker.Write(3 << 19, MemoryTracker.eUnit.Kbyte)));
    }

    [Fact]
    public void The_newest_window_that_wants_a_line_takes_it()
    {
        var net = console.Add("[Net]", new(0, 0, 300, 200));
        Console.Log("[Net] connected");
        Console.LogWarning("x [Net] y");
        Console.Log("plain");
        // A line goes to the window whose title it contains anywhere, and loses as many characters
        // from its front as the title has. Five off "x [Net] y" leave "t] y". Lines without a
        // title land in the window named "".
        Assert.Equal([(" connected", LogKind.Message), ("t] y", LogKind.Warning)],
            net.Logs.ConvertAll(line => (line.mMessage, line.mType)));
        Assert.Equal("plain", console.Get("")!.Logs[^1].mMessage);

        // In this mode a line counts only if the class that logs it was included, so the first of
        // the two is dropped and the window holds 2 + 1 = 3.
        Console.SettingLogMethod(Console.eLogMethod.Selected);
        Console.Log("[Net] from nobody");
        Console.IncludeLog<DeveloperConsoleTests>();
        Console.Log("[Net] from here");
        Assert.Equal(3, net.Logs.Count);
        Console.FixedLog(5, "last");
        Assert.Equal(1, Console.NextFixedLogIndex());
        console.Del("[Net]");
        Assert.Null(console.Get("[Net]"));
    }

    void Click(Vector2 fromUpperLeft)
    {
        // Windows are laid out from the upper left, but the pointer's height is counted from the
        // bottom.
        Input.FeedPointer(fromUpperLeft with { Y = Screen.Height - fromUpperLeft.Y });
        Input.FeedKey(Key.MouseLeft, true);
        client.Frames();
        Input.FeedKey(Key.MouseLeft, false);
        client.Frames(2);
    }

    [Fact]
    public void An_open_window_follows_its_last_line_and_is_cleared_by_its_button()
    {
        var net = console.Add("[Net]", new(200, 200, 400, 200));
        (console.Enable, net.Visible) = (true, true);
        for (int line = 0; line < 30; line++)
        {
            Console.Log($"[Net] line {line}");
            client.Frames();
        }
        // Thirty lines do not fit a window 200 high, so the position must have moved down by
        // itself.
        Assert.InRange(net.ScrollPosition.Y, 100, 1000);
        // The window spans 200 to 400 in height, so the click lands 20 above its lower edge, on
        // the button that clears it.
        Click(new(225, 380));
        Assert.Empty(net.Logs);
    }

    [Fact]
    public void The_check_of_built_bundles_fails_without_their_control_file()
    {
        Settings.Set("BundleBuildFolder", Files.DataFolder);
        Assert.Throws<System.IO.FileNotFoundException>(Util.OnCheck_UseableAssetBundle);
        // The list now names a file that is not there, and the folder holds one that is not
        // listed; neither makes the check throw.
        Files.Write("uqz_versions.abr", "Listed.uqz");
        Files.Write(" Stray.uqz", "");
        Util.OnCheck_UseableAssetBundle();
    }
}
