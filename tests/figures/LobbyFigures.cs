/*
 * Measures requests between a client and servers in the same program. `AfterLogIn` brings the
 * servers up, goes through version check and log-in, and then hands over to the figure's own
 * measurement. `Run` drives a single request at the pace of a 60 Hz screen and gives its whole
 * time and its longest frame.
 */
using System;
using System.Diagnostics;
using System.Threading;
using Engine;
using Game;
using Servers;
using Servers.Tests;

namespace Figures;

/// What a player waits for when he comes back from a match: a client at 60 frames a second, and the servers that the program brings.
static class LobbyFigures
{
    const double Frame = 1000 / 60.0;

    public static readonly Figure[] All =
    [
        new("lobby.refresh.ms", "ms", () => Refresh().Whole, Most: 500),
        new("lobby.refresh.frame.ms", "ms", () => Refresh().LongestFrame, Most: 50),
        new("replies1million.s", "s", () => AfterLogIn(servers =>
        {
            var clock = Stopwatch.StartNew();
            string problem = "";
            // Exceptions that end up in the log would not stop the storm, so the last one is kept
            // and thrown afterwards in place of a time.
            Log.Sink = (text, _, kind) => { if (kind == LogKind.Exception) problem = text; };
            new ReplyStorm(servers.Players).Run(1_000_000, () => Loop.Step());
            return problem == "" ? clock.Elapsed.TotalSeconds : throw new InvalidOperationException(problem);
        }), Long: true),
    ];

    /// <summary>
    /// Nine refreshes: the whole time is their median, the fifth after sorting, but the longest
    /// frame is the worst of all nine.
    /// </summary>
    static (double Whole, double LongestFrame) Refresh() => AfterLogIn(_ =>
    {
        var times = new double[9];
        double longest = 0;
        for (int i = 0; i < times.Length; i++)
        {
            var (whole, frame) = Run(done => Core.Presenter.Get<QZManager>()!.RefreshLobbyData(ok => done(ok)));
            (times[i], longest) = (whole, Math.Max(longest, frame));
        }
        Array.Sort(times);
        return (times[times.Length / 2], longest);
    });

    static T AfterLogIn<T>(Func<GameServers, T> measure) => WayIn.OnServers(servers =>
    {
        Level.Load("Begin");
        Loop.Step();
        foreach (var title in Scene.All<Intro>()) title.Object.DestroyNow();        // what follows would begin by itself
        GameRegistry.Current!.User.Account = "figure";
        var login = new SceneObject("login").Add<WebProc_Login>();
        // `Run` throws if the answer is no, so the log-in is reached only after the version has
        // been accepted.
        Run(done => Core.Presenter.Get<WebProtocols>()!.CheckVersion(ok => done(ok)));
        Run(done => login.ProcessLogin((_, ok) => done(ok)));
        return measure(servers);
    });

    /// Lets a request run to its end, frame by frame as on a screen.
    static (double Whole, double LongestFrame) Run(Func<Action<bool>, Steps> request)
    {
        // Null until the request's callback answers; this alone ends the loop, which has no time
        // limit.
        bool? told = null;
        double longest = 0;
        Core.Presenter.Get<QZManager>()!.Run(request(ok => told = ok));
        var clock = Stopwatch.StartNew();
        for (int frame = 1; told == null; frame++)
        {
            double begin = clock.Elapsed.TotalMilliseconds;
            Loop.Step((float)(Frame / 1000));
            // Taken before the sleep, so it holds the work of the frame and not the wait.
            longest = Math.Max(longest, clock.Elapsed.TotalMilliseconds - begin);
            // Frames are due by the count from the start: frame 3 ends at 50 ms, so at 42 ms it
            // sleeps 8. After a slow frame the next ones do not sleep until they have caught up.
            if (told == null && frame * Frame - clock.Elapsed.TotalMilliseconds is > 0 and var rest)
                Thread.Sleep(TimeSpan.FromMilliseconds(rest));
        }
        return told == true ? (clock.Elapsed.TotalMilliseconds, longest) : throw new InvalidOperationException("The servers refused.");
    }
}
