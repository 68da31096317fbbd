using System.Diagnostics;
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A restless player goes from match to match, and the servers stop when they like. After each he must find a lobby that works, with
/// all that he has earned and no more, and nothing may have failed. The seed chooses what is done; how long files take is the machine's.
public sealed partial class RestlessEvening : IDisposable
{
    public static readonly int[] FrameRates = [20, 60, 144];

    const float Around = 25;        // seconds for the search and the loading before a match, and the result after it
    const float LongestAct = 600, Never = float.MaxValue;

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

    /// A guest joins the matches on the servers, and is just as restless.
    public RestlessEvening(int seed, bool withGuest = false, Desk? desk = null)
    {
        (dice, this.withGuest) = (new(seed), withGuest);
        match = new(withGuest, seed);
        (openMaps, teamMaps) = (Player.Servers.Lobby.OpenMaps, Player.Servers.Lobby.TeamMaps);
        Player.Desk = desk ?? Player.Desk;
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

    public void Play(Round round, int frameRate, int seconds, bool byTouch = false)
    {
        Story = $"{round} at {frameRate} fps";
        serversWereAway = hasStartedAnew = false;
        match.SetFrameRate(frameRate);
        int delay = dice.Next(frameRate / 5);
        match.All(player => player.Line.Delay = delay);
        ChooseControls(byTouch);
        GoToTheFirstPage();
        Equip(round.Mode);
        var before = Earnings.Of(Player);
        Launch(round, seconds);
        BeRestless(round.IsOnline);
        Watch(round.IsOnline, seconds + Around);
        if (round.Venue is Venue.Act or Venue.Tutorial && Player.IsPlaying && !Player.HasEndedProgram && !serversWereAway) Finish();
        GoHome();
        if (!hasStartedAnew && Earnings.Of(Player).Unpaid > 0) LogInAgain();
        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct().Take(3)));
        match.All(player => CheckLobby(player));
        Earnings.Of(Player).CheckSince(before, Player.User, shownExp);
        if (round.Venue == Venue.Party) LeaveTheParty();
    }

    T Any<T>(IReadOnlyList<T> choice) => choice[dice.Next(choice.Count)];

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
        int targets = shownExp = 0;
        match.Until(() =>
        {
            now += Player.Line.Seconds;
            hasPlayed |= Player.IsPlaying;
            if (waitsForTheEnd && Player.IsLoaded && Player.Mode.GameResult != eResult.None) (mishap, waitsForTheEnd) = (now, false);
            if (now >= mishap) mishap = now + Befall(now);
            if (online && Player.IsLoaded && Player.SeesResult) shownExp = Player.Reward.exp;
            if (CutScene is { } name) lastScene = $", saw {name}";
            if (Player.IsLoaded && Player.Mode is TrainingMode range) targets = Math.Max(targets, range.GetKillCount());
            LetFilesLoad();
            return now > longest || Player.HasEndedProgram || hasPlayed && Player.IsInLobby;
        }, Never);
        Story += (hasPlayed ? $", played until {now:0} s" : ", never played") + lastScene + (shownExp > 0 ? ", paid" : "");
        if (targets > 0) Story += $", got to {targets} targets in a run";
    }

    // Whatever he has done, the script must still lead to a result.
    void Finish()
    {
        Player.Habit = new Finisher(Player);
        float began = Clock.RealNow;
        match.Until(() => !Player.IsLoaded || Player.SeesResult || Clock.RealNow > began + LongestAct, Never);
        if (!Player.IsLoaded) return;
        var me = Player.Soldier;
        Assert.True(Player.SeesResult, $"The script stands still at {me.position}, {me.eMovingState} and {me.eActionState}. "
            + $"Bosses alive: {GameInfo.Current!.AllBoss().Count(boss => !boss.IsDead())}.");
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
        match.All(player => player.Habit = new WayHome(player));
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

    // Who is still in the party sits in its room.
    void LeaveTheParty()
    {
        match.All(_ => Assert.True(!Util.IsInParty_onServer() || TwoFriends.Here == ELobbyPage.MultiPVP_Party));
        if (Util.IsInParty_onServer()) Story += $", back in a room of {TwoFriends.Party.partyMemberList.Count}";
        match.All(_ =>
        {
            if (TwoFriends.Here == ELobbyPage.MultiPVP_Party) LobbyUI.instance!.ChangePrevPage();
        });
        match.UntilAll(_ => !Util.IsInParty_onServer());
        match.Play(3);      // for the word that the other one has left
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
