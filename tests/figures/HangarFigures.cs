/*
 * Runs a client against servers of its own and measures its lobby. `Enter` starts both, goes in as
 * a guest, closes the popups and lets the lobby settle; the `Home` it returns must be disposed to
 * stop the servers and put the data folder back. The speed figure draws in a hidden window, while
 * `Wear` does without one and compares memory and frame time before and after many rounds of
 * popups.
 */
using System;
using System.Diagnostics;
using System.Threading;
using Engine;
using Game;
using Servers;

namespace Figures;

/// The lobby as a player sees it: how fast it is drawn, and whether its windows leave anything behind.
static class HangarFigures
{
    /// <summary>
    /// With seven windows a round this makes 1,400 openings and 2,800 frames.
    /// </summary>
    const int Rounds = 200;

    /// <summary>
    /// The two window figures each call `Wear` anew, so each pays for a full run. Growth comes in
    /// bytes: 204,800 of them are the 200 KB allowed.
    /// </summary>
    public static readonly Figure[] All =
    [
        new("lobby.fps", "fps", () =>
        {
            using var servers = Enter(true);
            double ms = WorldFigures.Calm(() => Loop.Step());
            Window.Close();
            return 1000 / ms;
        }, Least: 60),
        new("windows200.kb", "KB", () => Wear().Growth / 1024, Long: true, Most: 200),
        new("windows200.slower", "x", () => Wear().Slower, Long: true, Most: 1.2),
    ];

    sealed class Home(GameServers servers) : IDisposable
    {
        readonly string before = Files.DataFolder;

        public void Dispose()
        {
            // `Dispose` cannot await, so it blocks until the servers have stopped, and only then
            // changes the folder.
            servers.DisposeAsync().AsTask().Wait();
            Files.DataFolder = before;
        }
    }

    /// From the title to the lobby, with all windows of the day closed.
    static Home Enter(bool inWindow)
    {
        WayIn.StartAfresh();
        if (inWindow) Window.Open(hidden: true);
        var servers = GameServers.Start().Result;
        WayIn.Use(servers);
        Device.Current = new PlainDevice();
        Loop.Install();
        Clock.FrameRate = 0;
        WayIn.AsGuest(Until);
        Until(() => LobbyUI.instance != null && LobbyUI.instance!.isInitLobby && LobbyUI.instance.objCharacter != null);
        while (GlobalUI.instance!.PopupCount > 0) Close();
        if (inWindow) Scenery.Finish();
        for (int i = 0; i < 100; i++) Loop.Step();
        // Set again because the log-in and the frames since then may have chosen another rate.
        Clock.FrameRate = 0;
        return new Home(servers);
    }

    static void Close()
    {
        GlobalUI.instance!.WorkClosePopup();
        Loop.Step();
    }

    static void Until(Func<bool> condition)
    {
        // The condition is tested before each step, so nothing runs if it holds already. The short
        // sleep leaves time to the servers' threads, and after 60 seconds the scene's tree goes
        // into the error.
        for (var clock = Stopwatch.StartNew(); !condition(); Loop.Step())
        {
            if (clock.Elapsed.TotalSeconds > 60) throw new InvalidOperationException("The lobby was not reached:\n" + Sight.Tree());
            Thread.Sleep(1);
        }
    }

    /// Each window opened and closed so many times: what memory has grown by, and how much longer a frame takes than before.
    static (double Growth, double Slower) Wear()
    {
        using var servers = Enter(false);
        // Warms up first: what the windows load or cache at their first opening would otherwise
        // count as growth.
        OpenAll(20);
        double time = Figure.Milliseconds(() => Loop.Step(.016f)), memory = GC.GetTotalMemory(true);
        OpenAll(Rounds);
        // The tuple is evaluated from left to right, so memory is read before the second timing
        // can add to it. Twice the frame time gives 2.
        return (GC.GetTotalMemory(true) - memory, Figure.Milliseconds(() => Loop.Step(.016f)) / time);
    }

    static void OpenAll(int rounds)
    {
        EPopUpMenu[] windows = [EPopUpMenu.POP_Option, EPopUpMenu.POP_Attendance, EPopUpMenu.POP_AttendanceContinue,
            EPopUpMenu.POP_Package, EPopUpMenu.POP_Coupon, EPopUpMenu.POP_review, EPopUpMenu.POP_Mission];
        for (int i = 0; i < rounds; i++)
        {
            LobbyUI.instance!.ChangeTargetPage(ELobbyPage.MainLobby, 0);
            foreach (var window in windows)
            {
                GlobalUI.instance!.PopUpClick(window);
                Loop.Step(.016f);
                GlobalUI.instance.CompulsionDeActivePopup();
                Loop.Step(.016f);
            }
        }
    }
}
