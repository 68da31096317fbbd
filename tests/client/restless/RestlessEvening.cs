using System.Diagnostics;
using System.Linq;
using Game;
using static Game.eGameMode;

namespace WholeClient.Tests;

/// A restless player goes from match to match, and the servers stop when they like. After each he must find a lobby that works, with
/// all that he has earned and no more, and nothing may have failed. The seed chooses what is done; how long files take is the machine's.
public sealed class RestlessEvening : IDisposable
{
    /// The act is played in the training's mode, from behind the gate.
    public const eGameMode Act = None;

    public static readonly eGameMode[] Modes =
    [
        Normal_Team_DeathMatch_Mode, AI_Team_DeathMatch_Mode, Normal_Team_Demolition_Mode, Training_Mode,
        Normal_Individual_DeathMatch_Mode, Act, Rank_Team_DeathMatch_Mode, AI_Individual_DeathMatch_Mode, Normal_Team_Sniper_Mode,
    ];

    public static readonly int[] FrameRates = [20, 60, 144];

    const float Around = 25;        // seconds for the search and the loading before a match, and the result after it
    const float Never = float.MaxValue;

    readonly OnlineMatch match;
    readonly Random dice;
    readonly bool withGuest;
    readonly int[] openMaps, teamMaps;
    readonly List<string> faults = [];
    bool serversAreAway, serversWereAway, hasStartedAnew;
    int shownExp;

    OnlinePlayer Player => match.Host;

    static string? CutScene => CutSceneControl.instance is var director && director != null && director.IsCutscenePlaying()
        ? director.currentSequence!.Object.Name : null;

    /// What the last round was, and what befell the player in it.
    public string Story { get; private set; } = "";

    /// Runs before each frame of play: for what only a window can suffer.
    public Action? Meanwhile { get; init; }

    /// A guest joins the matches on the servers, and is just as restless.
    public RestlessEvening(int seed, bool withGuest = false)
    {
        (dice, this.withGuest) = (new(seed), withGuest);
        match = new(withGuest, seed);
        (openMaps, teamMaps) = (Player.Servers.Lobby.OpenMaps, Player.Servers.Lobby.TeamMaps);
        Log.Sink = Hear;
    }

    // The client may well complain of servers that are away.
    void Hear(string message, string trace, LogKind kind)
    {
        if (kind == LogKind.Exception || kind == LogKind.Error && !serversWereAway) faults.Add($"{message}\n{trace}");
    }

    public void Dispose()
    {
        if (serversAreAway) BringServersBack();
        match.Dispose();
    }

    public void Play(eGameMode mode, int frameRate, int seconds)
    {
        Story = $"{(mode == Act ? nameof(Act) : mode)} at {frameRate} fps";
        serversWereAway = hasStartedAnew = false;
        match.SetFrameRate(frameRate);
        int delay = dice.Next(frameRate / 5);
        match.All(player => player.Line.Delay = delay);
        Equip(mode == Act ? Training_Mode : mode);
        var before = Earnings.Of(Player);
        Launch(mode, seconds);
        BeRestless(IsOnline(mode));
        Watch(IsOnline(mode), seconds + Around);
        if (mode == Act && Player.IsPlaying && !Player.HasEndedProgram && !serversWereAway) FinishAct();
        GoHome();
        if (!hasStartedAnew && Earnings.Of(Player).Unpaid > 0) LogInAgain();
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct().Take(3)));
        match.All(player => CheckLobby(player));
        Earnings.Of(Player).CheckSince(before, Player.User, shownExp);
    }

    static bool IsOnline(eGameMode mode) => mode is >= Rank_Team_DeathMatch_Mode and <= Normal_Team_Sniper_Mode;

    T Any<T>(IReadOnlyList<T> choice) => choice[dice.Next(choice.Count)];

    void Equip(eGameMode mode)
    {
        const int MonstersGuns = 9001;
        var guns = Enumerable.Range(0, MonstersGuns).Select(GameFactory.Find<ovWeaponInfo>).OfType<ovWeaponInfo>().ToArray();
        var allowed = GameFactory.Find<ovModeInfo>((int)mode)!.limitItemList.Select(limit => limit.ItemCode).ToArray();
        var (usn, item, worn) = (Player.User.USN, Any(allowed), GameRegistry.Current!.GetLobbyPlayer(UserSlotType.Master)!.EquipData);
        foreach (long isn in (long[])[worn.a_isn, worn.b_isn])
            OnlinePlayer.Change($"update weapons set itemcode = '{Any(guns).ItemCode}' where isn = {isn}");
        Player.Servers.Players.Give(usn, item, 3);
        Player.TakeAlong(item, mode);
        match.Play(2);
        Story += $" with {item}";
    }

    void Launch(eGameMode mode, int seconds)
    {
        Player.ClearTable();
        GameRegistry.Current!.SetGameMode((int)(mode == Act ? Training_Mode : mode));
        match.Map = Any(Util.IsTeamPlay() ? teamMaps : openMaps);
        if (mode is Training_Mode or Act) LobbyUI.instance!.StartTraining();
        else Story += $" on map {match.Map}";
        if (mode == Act) WalkToTheGate();
        else if (IsOnline(mode))
        {
            match.Arrange(seconds);
            match.All(player => player.Search(mode));
        }
        else if (mode != Training_Mode)
        {
            GameRegistry.Current.ModeInfo!.GamePlayTime = seconds;
            ((LobbyScene)Core.ScenePresenter!).StartSingleGame(match.Map.Value, Util.IsTeamPlay(), PVPBotDeathMatchTab.eDifficulty.Hard);
        }
    }

    void WalkToTheGate()
    {
        Await(() => Player.IsPlaying && !LoadingUI.IsShow(), "the training ground");
        Player.CloseGuide();
        for (int link = 0; link < 3; link++, match.Until(() => !Player.Soldier.IsMoving() || CutScene != null))
        {
            match.Until(() => Player.IsReady && Player.Soldier.bFirstMoveArrived, 15);
            Input.FeedKey(Key.D, true);
            match.Play(.1f);
            Input.FeedKey(Key.D, false);
        }
        match.Until(() => CutScene != null);
    }

    void BeRestless(bool online)
    {
        var (seed, givesUp) = (dice.Next(), dice.Next(3) == 0);
        if (givesUp) Story += ", may give up";
        Player.Habit = new RestlessHands(Player, seed) { GivesUp = givesUp };
        if (withGuest && online) match.Guest.Do(guest => guest.Habit = new RestlessHands(guest, seed + 1) { GivesUp = seed % 3 == 0 });
    }

    // Until the match must be over, or he is back. A mishap comes at any moment, and likes that of the reward.
    void Watch(bool online, float longest)
    {
        float mishap = dice.Next(3) == 0 ? dice.NextSingle() * longest : Never, now = 0;
        var (waitsForTheEnd, hasPlayed, lastScene) = (dice.Next(4) == 0, false, "");
        shownExp = 0;
        match.Until(() =>
        {
            now += Player.Line.Seconds;
            hasPlayed |= Player.IsPlaying;
            if (waitsForTheEnd && Player.IsLoaded && Player.Mode.GameResult != eResult.None) (mishap, waitsForTheEnd) = (now, false);
            if (now >= mishap) mishap = now + Befall(now);
            if (online && Player.IsLoaded && Player.SeesResult) shownExp = Player.Reward.exp;
            if (CutScene is { } name) lastScene = $", saw {name}";
            Meanwhile?.Invoke();
            LetFilesLoad();
            return now > longest || Player.HasEndedProgram || hasPlayed && Player.IsInLobby;
        }, Never);
        Story += (hasPlayed ? $", played until {now:0} s" : ", never played") + lastScene + (shownExp > 0 ? ", paid" : "");
    }

    // Whatever he has done, the script must still lead to a result.
    void FinishAct()
    {
        const float LongestAct = 600;
        Player.Habit = new ActFinisher(Player);
        float began = Clock.RealNow;
        match.Until(() => !Player.IsLoaded || Player.SeesResult || Clock.RealNow > began + LongestAct, Never);
        if (!Player.IsLoaded) return;
        var me = Player.Soldier;
        Assert.True(Player.SeesResult, $"The act stands still at {me.position}, {me.eMovingState} and {me.eActionState}.");
        Story += $", ends as {Player.Mode.GameResult}";
    }

    // Answers the seconds until the next thing happens.
    float Befall(float now)
    {
        if (serversAreAway)
        {
            BringServersBack();
            return Never;
        }
        var (what, mishap) = Any<(string, Action)>(
            [("servers stop", StopServers), ("servers stop", StopServers), ("line breaks", Player.Line.Disconnect), ("quits", App.Quit)]);
        Story += $", {what} at {now:0.0} s";
        mishap();
        return serversAreAway ? dice.NextSingle() * 10 : Never;
    }

    void StopServers()
    {
        Player.StopServers();
        serversAreAway = serversWereAway = true;
    }

    void BringServersBack()
    {
        match.StartServersAgain();
        serversAreAway = false;
    }

    void GoHome()
    {
        if (serversAreAway) BringServersBack();
        match.All(player => player.Habit = new WayHome());
        int calm = 0;
        Await(() =>
        {
            if (Player.HasEndedProgram) (Story, hasStartedAnew) = (Story + ", starts anew", true);
            bool home = IsHome(Player) & (!withGuest || match.Guest.Ask(guest => IsHome(guest)));
            calm = home ? calm + 1 : 0;
            return calm * Player.Line.Seconds > 1;
        }, "the lobby");
        match.All(player => player.Habit = null);
    }

    // A match whose end he has missed is paid only then, or with the next one.
    void LogInAgain()
    {
        Story += ", missed the end";
        App.Quit();
        GoHome();
    }

    // A program that has ended is started again.
    static bool IsHome(OnlinePlayer player)
    {
        if (!player.HasEndedProgram) return player.IsInLobby && !LoadingUI.IsShow() && !Core.Presenter.Get<UI_BeforeLoadBundle>()!.IsShown;
        float frame = player.Line.Seconds;
        player.Line.Disconnect();
        player.ComeBack();
        player.JoinLockstep(0);
        player.Line.Seconds = frame;
        return false;
    }

    // A hang is a long time both in the game and on the wall: files are read by other threads.
    void Await(Func<bool> condition, string what)
    {
        var (wall, played) = (Stopwatch.StartNew(), 0f);
        match.Until(() =>
        {
            played += Player.Line.Seconds;
            if (played > 90 && wall.Elapsed.TotalSeconds > 30) Assert.Fail($"No way to {what}. {faults.FirstOrDefault()}\n{Sight.Tree()}");
            LetFilesLoad();
            return condition();
        }, Never);
    }

    static void LetFilesLoad()
    {
        if (LoadingUI.IsShow()) System.Threading.Thread.Sleep(1);
    }

    static void CheckLobby(OnlinePlayer player)
    {
        Assert.Equal((1, true, false), (Clock.Scale, Core.Process.PlayRunning, Input.MouseCaptured));
        Assert.Empty(Scene.All<GameCharacter>(hidden: true));
        player.ClearTable();
        Assert.False(LobbyUI.instance!.IsLaunching);
        Assert.True(WayHome.Reach("TopBar/Settings") != null, "Something covers the lobby.\n" + Sight.Tree());
        Assert.DoesNotContain(player.Problems, problem => problem.Contains("Exception"));
    }
}
