/*
 * Takes the time and memory figures of whole matches, with a hidden window or with none. A
 * measurement comes in by one of two ways: OpenMatch goes straight into a fight by way of
 * OpenLevel and Begin, while InTheLobby starts servers, signs in a guest and hands over to a
 * function that plays from there. Until drives the game's loop while something is awaited. The
 * game's state is static, so a measurement has to finish with End before the next may Begin. First
 * loads are left to a child process, which runs LoadFirst and prints its answer.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using System.Threading;
using Engine;
using Game;
using Game.Tests;
using Servers;
using WholeClient.Tests;

namespace Figures;

/// What a real match costs: two teams of five in the warehouse, all of them played by the computer, with the whole HUD.
static partial class MatchFigures
{
    internal const string Warehouse = "3vs3_warehouse", TrainingGround = "etc_TrainingGround";
    /// <summary>
    /// One step is a fiftieth of a game second, so a fight of 30 seconds takes about 1500 of them.
    /// </summary>
    const float Step = .02f, FightSeconds = 30;

    /// <summary>
    /// Lazy, because match.fps, match.ratio and match.slow.ms read the same fight: whichever is
    /// asked first plays it, and the others reuse its sorted frames. The headless match below
    /// serves its speed and its bytes in the same way.
    /// </summary>
    static readonly Lazy<List<double>> drawn = new(() => DrawFight(Warehouse));
    static readonly Lazy<(double Speed, double Bytes)> headless = new(PlayHeadless);

    /// <summary>
    /// Building this list hands over functions and plays nothing, though the spread at its end does
    /// run through OfLevel for each level. Least and Most are the limits of a figure. Frame answers
    /// milliseconds, so a median of 12.5 becomes 1000 / 12.5 = 80 fps.
    /// </summary>
    public static readonly Figure[] All =
    [
        new("match.fps", "fps", () => 1000 / Frame(.5), Least: 60),
        new("match.ratio", "x", () => Frame(.5) / WorldFigures.FrameMilliseconds(), Most: 1.15),
        new("match.slow.ms", "ms", () => Frame(.99), Most: 33),
        new("match.speed", "x", () => headless.Value.Speed, Least: 60),
        new("match.bytes", "B", () => headless.Value.Bytes, Most: 1000),
        new("match.load.ms", "ms", () => InTheLobby(window: true, SecondLoad), Most: 2500),
        new("online.speed", "x", PlayOnline, Least: 30),
        new("match.leak.kb", "kB", () => InTheLobby(window: false, Growth), Long: true, Most: 500),
        .. PvpLevels.All().Select(map => map.Level).Append(TrainingGround).SelectMany(OfLevel),
    ];

    static IEnumerable<Figure> OfLevel(string level)
    {
        // The lambda keeps the level, so each figure plays its own. The training ground stops
        // after this one, as it has no fight between teams or bots to draw here.
        yield return new($"first.load.{level}", "s", () => FirstLoad(level), Long: true, Most: 2);
        if (level == TrainingGround) yield break;
        yield return new($"match.fps.{level}", "fps", () => 1000 / Within(DrawFight(level), .5), Long: true, Least: 60);
        yield return new($"match.work.{level}", "ms", () => DrawWork(level), Long: true);
        yield return new($"match.parts.{level}", "ms", () => DrawParts(level), Long: true);
    }

    // In a process of its own: this one must not know the levels yet.
    static readonly Lazy<bool> light = new(() =>
    {
        // The packed folder's parent is taken as the root under which the packer, the content and
        // the baked folder lie.
        string root = Path.GetDirectoryName(BuiltIn.PackedFolder)!;
        using var packer = Process.Start("dotnet",
            [Path.Combine(root, "tools/Pack/bin/Debug/net10.0/Pack.dll"), "light", Path.Combine(root, "content"), Path.Combine(root, "baked")]);
        // The exit code is read once the packer has ended. Being lazy, this runs once for all
        // levels, and a failure is remembered too: each later FirstLoad then throws without
        // casting again.
        packer.WaitForExit();
        return packer.ExitCode == 0;
    });

    /// The level that a process of its own is to load first: it has to know nothing but the lobby.
    public const string First = "FIRST_LEVEL";

    /// From the start button to the match, on a machine that has never loaded the level. Its light has been cast ahead, as in a
    /// published folder or while the player was in the lobby.
    static double FirstLoad(string level)
    {
        if (!light.Value) throw new InvalidOperationException("The light could not be cast.");
        // Starts this same assembly again, with the level's name in the environment. All that the
        // child writes to its standard output is parsed as one number, so a stray line printed
        // there would make the parsing throw.
        using var run = Process.Start(new ProcessStartInfo("dotnet", [typeof(MatchFigures).Assembly.Location])
        {
            RedirectStandardOutput = true,
            Environment = { [First] = level },
        })!;
        // Reading to the end blocks until the child closes its output, so no separate wait for its
        // exit is needed.
        return double.Parse(run.StandardOutput.ReadToEnd());
    }

    /// What that process does.
    public static double LoadFirst(string level) => InTheLobby(window: true, () =>
    {
        const float SecondsToChoose = 5;
        // Five real seconds in the lobby, by the stopwatch and not by game time. They pass before
        // Play starts its own clock and are not part of the answer, which is turned from
        // milliseconds into seconds.
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < SecondsToChoose;) Loop.Step();
        return Play(level) / 1000;
    });

    /// The time that this share of the frames stays within.
    static double Within(List<double> frames, double share) => frames[(int)(frames.Count * share)];

    /// <summary>
    /// Within needs a list sorted upwards and a share below 1: of 1800 frames, .5 takes index 900
    /// and .99 takes index 1782, while 1 would reach past the end.
    /// </summary>
    static double Frame(double share) => Within(drawn.Value, share);

    static List<double> DrawFight(string level)
    {
        OpenMatch(window: true, level);
        var frames = new List<double>();
        // Each step is as long as the frame before it really took, so game time keeps pace with
        // real time and a slow machine draws fewer frames of the same 30 seconds. The first has no
        // forerunner and is taken for a sixtieth.
        for (float played = 0, took = 1 / 60f; played < FightSeconds; played += took)
        {
            long start = Stopwatch.GetTimestamp();
            Loop.Step(took);
            took = (float)Stopwatch.GetElapsedTime(start).TotalSeconds;
            frames.Add(took * 1000);
        }
        End();
        // Within picks by position, so the frames have to be in order before they are handed out.
        frames.Sort();
        return frames;
    }

    /// A frame's work of all cores together, in the same fight each time: the machine's other programs hardly change it. Prints what the game's own thread takes.
    static double DrawWork(string level)
    {
        OpenMatch(window: true, level);
        var (all, own, took) = (new List<double>(), new List<double>(), new List<double>());
        // The step is fixed here, unlike in DrawFight: a slower machine still plays the same 1800
        // or so frames, which keeps the work comparable.
        for (float played = 0; played < FightSeconds; played += 1 / 60f)
        {
            // Three clocks around one step: the processor time of the whole process, that of this
            // thread alone, and the time on the wall. The first can exceed the third when several
            // cores are busy.
            var (before, ownBefore, start) = (Environment.CpuUsage.TotalTime, OwnWork(), Stopwatch.GetTimestamp());
            Loop.Step(1 / 60f);
            took.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            all.Add((Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
            own.Add(OwnWork() - ownBefore);
        }
        End();
        // The two lists that Within reads are sorted; the third is only averaged and may stay as
        // it is.
        took.Sort();
        own.Sort();
        System.Console.WriteLine($"  own thread: {Within(own, .5):0.00} ms, median frame: {Within(took, .5):0.00} ms, of the calmest: {Within(took, .1):0.00} ms");
        return all.Average();

        // The first number in this Linux file is the time that the calling thread has spent on a
        // processor, in nanoseconds: 4000000 becomes 4 ms. It has to be read on the thread that
        // steps the loop.
        static double OwnWork() => double.Parse(File.ReadAllText("/proc/thread-self/schedstat").Split(' ')[0]) / 1e6;
    }

    /// Prints where a frame's time goes, by target and program. Answers the work of all cores together.
    static double DrawParts(string level)
    {
        const int Frames = 6;
        const float Apart = 4, BotStep = .1f;
        var names = new Dictionary<int, string>();
        // Set before the match is opened, so that programs made from then on get a name under
        // their number. The name is the file and its switches: a line "#define LAMPS 3" adds
        // "LAMPS 3", while a define with some other value does not match and is left out.
        GpuProgram.Made = (program, head, file) => names[(int)program] = $"{file} {string.Join(' ', Switch().Matches(head).Select(match => match.Groups[1].Value))}";
        OpenMatch(window: true, level);
        var sums = new Dictionary<(int Target, int Program), DriverCalls.Part>();
        for (int frame = 0; frame < Frames; frame++)
        {
            // About 40 coarse steps of a tenth of a second lie between two recorded frames, so
            // that the six show different moments of the fight without 24 seconds being played
            // finely.
            for (float played = 0; played < Apart; played += BotStep) Loop.Step(BotStep);
            using var calls = DriverCalls.Of(() => Loop.Step());
            foreach (var (key, part) in calls.Parts())
            {
                // The new sum is stored and then added to through the same variable, which works
                // because both refer to one object; a Part that were a value type would leave the
                // stored sums at zero.
                if (!sums.TryGetValue(key, out var sum)) sums[key] = sum = new();
                // The milliseconds are averaged while they are added, the counts below only when
                // they are printed. The total returned at the end is therefore already that of one
                // frame.
                sum.Milliseconds += part.Milliseconds / Frames;
                sum.Draws += part.Draws;
                sum.Vertices += part.Vertices;
                sum.Triangles += part.Triangles;
                sum.Fragments += part.Fragments;
                sum.Shaded += part.Shaded;
                sum.Seen += part.Seen;
            }
        }
        foreach (var (key, sum) in sums.OrderByDescending(pair => pair.Value.Milliseconds))
            System.Console.WriteLine($"  {sum.Milliseconds,6:0.00} ms {sum.Draws / Frames,4} draws {sum.Vertices / Frames,6} vertices "
                + $"{sum.Triangles / Frames,6} triangles {sum.Fragments / Frames,8} pixels, "
                + $"{sum.Shaded / Frames,7} shaded, {sum.Seen / Frames,7} seen  into {key.Target,2}: {names.GetValueOrDefault(key.Program)}");
        End();
        return sums.Values.Sum(part => part.Milliseconds);
    }

    /// What a #define turns on, or how many lamps there are.
    [GeneratedRegex(@"^#define (\w+|LAMPS \d)$", RegexOptions.Multiline)]
    private static partial Regex Switch();

    static (double, double) PlayHeadless()
    {
        OpenMatch(window: false);
        // Counted after the match has opened, so loading is in neither figure. The bytes are those
        // of this thread alone.
        long frames = 0, before = GC.GetAllocatedBytesForCurrentThread();
        var clock = Stopwatch.StartNew();
        // Runs until the match itself ends, not for a set time. 15000 steps of .02 make 300 game
        // seconds; played in 3 real ones, they give a speed of 100.
        for (; Registry.IsMultiGamePlayStart; frames++) Loop.Step(Step);
        var figures = (frames * Step / clock.Elapsed.TotalSeconds, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames);
        End();
        return figures;
    }

    /// A whole team match with nine computer players, in step with the real servers.
    static double PlayOnline()
    {
        // One false clock for the servers, the lockstep and the measurement; if one of them ran by
        // another, they would drift apart.
        var time = new SteppedTime();
        return InTheLobby(window: false, time, servers =>
        {
            var steps = new Lockstep(time);
            steps.Watch(servers);
            SteppedLine.AnswerAtOnce();
            steps.Add(SteppedLine.Install().Frame);
            while (!LobbyScene.IsLobbyServerConnected) steps.Step();
            Registry.SetGameMode((int)eGameMode.Normal_Team_DeathMatch_Mode);
            ((LobbyScene)Core.ScenePresenter!).StartGameMatch();
            while (!Registry.IsMultiGamePlayStart) steps.Step();
            Scene.All<IngamePlayGuideUI>().ForEach(guide => guide.Close());
            // False time over real time: a match of 120 seconds by the stepped clock that takes 3
            // by the stopwatch answers 40. Both clocks start after the guides are closed, so
            // sign-in and loading are left out.
            var (clock, began) = (Stopwatch.StartNew(), time.GetTimestamp());
            while (Registry.IsMultiGamePlayStart) steps.Step();
            return time.GetElapsedTime(began) / clock.Elapsed;
        });
    }

    static double SecondLoad()
    {
        // The first round's time is thrown away, so that the answer is the time of loading a level
        // already loaded once in this process.
        PlayAndReturn(1);
        return PlayAndReturn(1);
    }

    static double Growth()
    {
        for (int i = 0; i < 3; i++) PlayAndReturn(FightSeconds);        // until every pool and cache has its size
        // Passing true lets a collection run before the count, here and at the end, so that
        // garbage is not taken for growth. The answer is the growth of all 20 rounds together: the
        // limit of 500 kB comes to 25 kB a match.
        long before = GC.GetTotalMemory(true);
        for (int i = 0; i < 20; i++) PlayAndReturn(FightSeconds);
        return (GC.GetTotalMemory(true) - before) / 1000.0;
    }

    /// Answers the milliseconds from the start button to the loaded level.
    static double PlayAndReturn(float seconds)
    {
        double took = Play(Warehouse);
        for (float played = 0; played < seconds; played += Step) Loop.Step(Step);
        GameUI.instance!.ExitBtnClick_UserQuit(true);
        // The next Play casts the present scene to LobbyScene, so this must not return before the
        // lobby is back and set up.
        Until(() => IsInLobby);
        return took;
    }

    static double Play(string level)
    {
        var clock = Stopwatch.StartNew();
        var lobby = (LobbyScene)Core.ScenePresenter!;
        int map = GameFactory.First<ovBattleInfo>(info => info.strSceneName == level)!.iFactoryIndex;
        // Maps are told apart by their index: those from the beginning of the team range on are
        // played in teams, those below it each for himself.
        bool teams = map >= GLOBAL.INGAME.PVP_TEAM_MAPINDEX_BEGIN;
        Registry.SetGameMode((int)(level == TrainingGround ? eGameMode.Training_Mode
            : teams ? eGameMode.AI_Team_DeathMatch_Mode : eGameMode.AI_Individual_DeathMatch_Mode));
        if (level == TrainingGround) lobby.StartTraningMode();
        else lobby.StartSingleGame(map, teams, PVPBotDeathMatchTab.eDifficulty.Normal);
        // Until tests before its first step, so the loading display has to be up when the start
        // call returns, or the time would be cut short.
        Until(() => !LoadingUI.IsShow());
        return clock.Elapsed.TotalMilliseconds;
    }

    static GameRegistry Registry => GameRegistry.Current!;
    static bool IsInLobby => Core.ScenePresenter is LobbyScene && LobbyUI.instance != null && LobbyUI.instance.isInitLobby;

    /// <summary>
    /// Has to be paired with End. The window, if wanted, is opened before the loop is installed.
    /// </summary>
    static void Begin(bool window)
    {
        WayIn.StartAfresh();
        if (window) Window.Open(hidden: true);
        Loop.Install();
    }

    /// <summary>
    /// Called after runs without a window too. The data folder goes with all its contents, so
    /// nothing saved by one measurement reaches the next.
    /// </summary>
    internal static void End()
    {
        Statics.Reset();
        Window.Close();
        Directory.Delete(Files.DataFolder, true);
    }

    internal static void OpenMatch(bool window, string level = Warehouse, BotMatchPlan? plan = null, int seed = 0)
    {
        OpenLevel(window, level, plan ?? new() { Watch = true }, seed);
        // OpenLevel returns when the level is loaded; the match proper starts only some steps
        // later, and measuring begins from there.
        Until(() => Registry.IsMultiGamePlayStart);
    }

    internal static void OpenLevel(bool window, string level, BotMatchPlan? plan, int seed = 0)
    {
        Begin(window);
        // The game's clock is set to a fixed moment, plus one second for each step of the seed,
        // before the level opens.
        Clock.SetDate(new DateTime(2026, 3, 10).AddSeconds(seed));
        DeveloperScene.Open(level, plan);
        // Steps of length 0 keep the loop going while no game time passes, so that a slow load
        // does not put the match ahead.
        Until(() => GameUI.instance != null && !LoadingUI.IsShow(), step: 0);
    }

    internal static double InTheLobby(bool window, Func<double> measure) => InTheLobby(window, TimeProvider.System, _ => measure());

    /// A new guest on the program's own servers.
    static double InTheLobby(bool window, TimeProvider time, Func<GameServers, double> measure)
    {
        Begin(window);
        var servers = GameServers.Start(time: time, seed: 1).Result;
        try
        {
            WayIn.Use(servers);
            InstalledContent.Register();
            // The sign-in gets this class's own way of waiting, so the loop keeps stepping while
            // it waits for the servers.
            WayIn.AsGuest(condition => Until(condition));
            Until(() => IsInLobby);
            return measure(servers);
        }
        finally
        {
            // The servers stop before End takes away the data folder, also when the measurement
            // throws.
            servers.DisposeAsync().AsTask().Wait();
            End();
        }
    }

    static void Until(Func<bool> condition, float step = Step)
    {
        // The condition is tested first, so one that already holds costs no step. The sleep gives
        // other threads a millisecond between steps. The limit is three real minutes, which also
        // ends a wait with steps of 0, and the exception carries the tree of what was on display.
        for (var clock = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (clock.Elapsed.TotalMinutes > 3) throw new TimeoutException(Sight.Tree());
            Loop.Step(step);
        }
    }
}
