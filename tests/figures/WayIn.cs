using System;
using System.IO;
using Engine;
using Game;
using Servers;

namespace Figures;

/// How a figure gets a client of its own, on the program's own servers.
static class WayIn
{
    public static void StartAfresh()
    {
        Statics.Reset();
        Log.OnTerminal = false;
        Files.DataFolder = Directory.CreateTempSubdirectory("figures").FullName;
        Preferences.Reset();
        DataType.Know(typeof(Core).Assembly);
    }

    public static void Use(GameServers servers)
    {
        Settings.Set("VersionServer", servers.Address);
        Settings.Set("PatchServer", servers.Address);
    }

    public static T OnServers<T>(Func<GameServers, T> measure)
    {
        StartAfresh();
        var servers = GameServers.Start().Result;
        try
        {
            Use(servers);
            InstalledContent.Register();
            Loop.Install();
            return measure(servers);
        }
        finally
        {
            servers.DisposeAsync().AsTask().Wait();
            Statics.Reset();
        }
    }

    /// From the title through the last question that a new guest is asked. The caller knows how frames pass while he waits.
    public static void AsGuest(Action<Func<bool>> until)
    {
        Level.Load("Begin");
        Press("Ways/Guest");
        Press("POP_TwoButton/Right");
        until(() => PopNickname.instance != null);
        PopNickname.instance!.uiinput.Text = "Figure";
        Press("POP_Nickname/OK");
        Press("POP_GraphicSetting/No");

        void Press(string button)
        {
            until(() => Sight.Find(button).Count > 0);
            Sight.Find(button)[0].Get<Button>()!.OnClick();
        }
    }
}
