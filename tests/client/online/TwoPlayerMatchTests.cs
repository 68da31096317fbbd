/*
 * Plays matches between a host and a guest over slow lines and checks that both screens, the score
 * and the stored records agree, also when a line stalls or the host leaves. The test's own code
 * runs in the host's world; the guest's is reached through Do and Ask, and All and UntilAll take
 * in both. Demolition tests go round by round: an action, AwaitScore for its result, then
 * AwaitRound before the next action, since only then is everybody alive and open to harm.
 */
using System.Linq;
using System.Numerics;
using Game;
using static Game.eGameMode;

namespace WholeClient.Tests;

/// Two people in one match, on opposite sides, each a tenth of a second away from the other.
public sealed class TwoPlayerMatchTests : IDisposable
{
    readonly OnlineMatch match = new(withGuest: true);

    OnlinePlayer Host => match.Host;
    Guest Guest => match.Guest;
    long GuestUsn => Guest.Ask(player => player.User.USN);

    public TwoPlayerMatchTests()
    {
        Host.Line.Delay = 2;
        Guest.Do(player => player.Line.Delay = 3);
    }

    public void Dispose() => match.Dispose();

    /// <summary>
    /// It looks at the problems noted by both players, so a fault on either side fails the test.
    /// </summary>
    void AssertNoProblems() => match.All(player => Assert.Empty(player.Problems));

    [Fact]
    public void After_a_stall_both_boards_and_the_server_agree_and_no_guide_covers_a_first_match_with_others()
    {
        match.Begin(Normal_Individual_DeathMatch_Mode, seconds: 40);
        match.All(_ => Assert.Empty(Scene.All<IngamePlayGuideUI>()));
        match.Play(8);
        Guest.Do(player => player.Line.Stall(1));
        // Both kill each other while the guest's line stands still, so the two reports cross and
        // have to be reconciled later.
        match.All(player => player.Kill(player.Other));
        match.UntilAll(player => player.SeesResult, 45);

        Assert.Equal(Host.Board, Guest.Ask(player => player.Board));
        // Both lists are sorted, because the server's order need not be that of the soldiers.
        Assert.Equal(Host.Soldiers.Select(one => (one.Nickname, (int)one.kill, (int)one.death)).Order(),
            Host.Reward.gameResult.Select(entry => (entry.nickname, (int)entry.kill, (int)entry.death)).Order());
        var record = OnlinePlayer.RecordOf(GuestUsn);
        // What the host saw of the guest must be what the server has stored for him.
        Assert.Equal((Host.Other.kill, Host.Other.death), (record.Kills, record.Deaths));
        Assert.Contains(Host.Bots, bot => bot.kill > 0);
        AssertNoProblems();
    }

    [Fact]
    public void A_run_is_smooth_on_both_screens_and_ends_on_the_same_point_and_forgeries_change_nothing()
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        Guest.Do(player => player.RunTo(Vector3.Zero));
        float longestStep = 0;
        // The earlier position is renewed after each frame, so the distance is what the guest
        // covers on the host's screen in one frame.
        for (var (frame, before) = (0, Host.Other.position); frame < 400; frame++, before = Host.Other.position)
        {
            match.Play(SteppedLine.Step);
            longestStep = MathF.Max(longestStep, Vector3.Distance(before, Host.Other.position));
        }
        // The lower limit shows that he ran at all, the upper one that he never jumped.
        Assert.InRange(longestStep, .03f, .25f);
        Assert.InRange(Vector3.Distance(Host.Other.position, Guest.Ask(player => player.Soldier.position)), 0, .1f);
        Assert.InRange(Host.Other.position.Length(), 0, 8);

        // The array fixes the values now; a lazy query would later be compared with itself.
        var places = Host.Soldiers.Select(one => (one.position, one.fHealth_s)).ToArray();
        Guest.Do(player =>
        {
            var (me, host, bot) = (player.Soldier, player.Other, player.Bots[0]);
            // The guest announces returns to life and reports damage between others, none of which
            // is his to decide. Two seconds later no place and no health may differ for the host.
            me.OnSendP2P_ResurrectPosition_PVP(host.uNetId, 1, 1);
            host.OnSendP2P_ResurrectPosition_PVP(me.uNetId, 1, 0);
            me._SendDamageInfo(host, bot, new() { fDamageAmount = 10_000 });
            me._SendDamageInfo(bot, host, new() { fDamageAmount = 10_000 });
        });
        match.Play(2);
        Assert.Equal(places, Host.Soldiers.Select(one => (one.position, one.fHealth_s)));
        AssertNoProblems();
    }

    [Theory, InlineData(0), InlineData(1)]      // at the same moment neither knows of the other
    public void Enemies_at_a_bomb_site_have_its_cover_between_them_on_both_screens_and_can_work_there(float headStart)
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        Guest.Do(player => player.RunTo(player.BombSite));
        match.Play(headStart);
        Host.RunTo(Host.BombSite);
        // Each player waits for both soldiers in his own world, so nobody is still running on
        // either screen when the places are compared.
        match.UntilAll(player => !player.Soldier.IsMoving() && !player.Other.IsMoving(), 30);
        match.Play(1);
        Assert.InRange(Vector3.Distance(Host.Other.position, Guest.Ask(player => player.Soldier.position)), 0, .15f);
        Assert.InRange(Vector3.Distance(Host.Soldier.position, Guest.Ask(player => player.Other.position)), 0, .15f);
        // At least 1.5 apart they are not on one spot, and at most 3 apart they share the same
        // cover.
        Assert.InRange(Vector3.Distance(Host.Soldier.position, Host.Other.position), 1.5f, 3);
        // The order matters: the host plants first, and only then has the guest something to
        // defuse.
        match.WorkBomb(byGuest: false);
        match.WorkBomb(byGuest: true);
        AssertNoProblems();
    }

    [Fact]
    public void Past_the_middle_he_kneels_on_the_far_side_of_a_cover_on_both_screens()
    {
        match.BeginQuietly(Normal_Team_DeathMatch_Mode);
        // His direction is kept before he runs, since the covers and his later stance are both
        // measured against it.
        var ahead = Host.Soldier.forward;
        // These points belong to no team and face against his direction, so they are meant for
        // someone coming from the other side.
        var covers = Scene.All<WayPoint>().Where(point => point.TeamID == -1 && Vector3.Dot(point.forward, ahead) < 0).ToArray();
        foreach (var cover in (WayPoint[])[covers.First(point => point.IsCorner), covers.First(point => !point.IsCorner)])
        {
            Host.Soldier.MoveTo(cover);
            match.UntilAll(player => !player.Soldier.IsMoving() && !player.Other.IsMoving(), 30);
            match.Play(1);
            // Measured along the point's own direction he must be 1.5 to 5 in front of it, so he
            // has not knelt on the point to which he was sent.
            Assert.InRange(Vector3.Dot(Host.Soldier.position - cover.position, cover.forward), 1.5f, 5);
            Assert.InRange(Vector3.Distance(Host.Soldier.position, Guest.Ask(player => player.Other.position)), 0, .15f);
            Assert.InRange(Vectors.Angle(ahead, Guest.Ask(player => player.Other.forward)), 0, 30);
            Assert.Equal(Host.Soldier.bHandFlip, Guest.Ask(player => player.Other.bHandFlip));
        }
        AssertNoProblems();
    }

    [Fact]
    public void Demolition_rounds_are_won_in_all_four_ways_and_both_are_paid_once()
    {
        long guest = GuestUsn;
        Host.Servers.Games.RoundSeconds = 5;        // in round 3 the host's clock is put forward
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        // The guest declares the round over on his own; the score awaited below comes out right
        // only if that is ignored.
        Guest.Do(player => NetUtil.OnSendP2P_Broadcast(GameRegistry.Current!.MyPlayer, (ushort)PTP_ID.DEMMODE_ROUND_END, (byte)1, (byte)1));
        match.WorkBomb(byGuest: false);
        match.WorkBomb(byGuest: true);
        AwaitScore(0, 1);

        match.Until(() => Host.Demolition.playState == DemolitionMode.eGameState.RoundInit);
        Host.Line.Stall(3.5f);      // the host announces the next round before he has heard of its beginning
        AwaitRound(2);
        match.WorkBomb(byGuest: false);
        // Nobody defuses this time, and the fuse must last about 40 seconds although the rounds
        // are set to 5.
        Assert.InRange(match.Until(() => Host.Demolition.IsBombExploded, 41), 39, 41);
        AwaitScore(1, 1);

        AwaitRound(3);
        // The start is moved back by all but one second of what remains: with 20 left it moves by
        // 19, and the round ends a second later by time.
        Host.Mode.Time.Start -= Host.Mode.Time.Remain - 1;
        AwaitScore(1, 2);

        AwaitRound(4);
        Guest.Do(player => player.Kill(player.Other));
        match.Until(() => SpectatingHelper.IsSpectating, 4);
        // As many steps as there are soldiers are enough to come round the whole circle. The set
        // must then hold his own team's bots and nobody else.
        var watched = Host.Soldiers.Select(_ => NextWatched()).ToHashSet();
        Assert.Equal(Host.Bots.Where(bot => bot.IsMyPlayerTeam()).ToHashSet<GameCharacter?>(), watched);
        Guest.Do(player => Array.ForEach(player.Enemies, player.Kill));
        AwaitScore(1, 3);

        match.UntilAll(player => player.SeesResult, 15);
        // The extra ten seconds give a second payment time to arrive, which the comparisons below
        // would show.
        match.Play(10);
        Assert.Equal((0, 1, 0, 1), Host.Record);
        // The values are won, lost, kills and deaths. The host was dead already when the guest
        // went through his enemies, so he counts once, and with the other four that makes 5.
        Assert.Equal((1, 0, 5, 0), OnlinePlayer.RecordOf(guest));
        foreach (var (usn, exp) in new[] { (Host.User.USN, Host.Reward.exp), (guest, Guest.Ask(player => player.Reward.exp)) })
            Assert.True(exp > 0 && exp == OnlinePlayer.Stored($"select exp from accounts where usn = {usn}"));
        AssertNoProblems();

        static GameCharacter? NextWatched()
        {
            SpectatingHelper.WatchNextPlayer();
            return SpectatingHelper.GetCameraTarget();
        }
    }

    [Fact]
    public void Bots_plant_and_defuse_before_everybodys_eyes_and_find_who_hides()
    {
        const int Attackers = 0, Defenders = 1;
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        Work(Attackers);
        match.UntilAll(player => player.Demolition.IsAlreadyBombInstalled());
        Work(Defenders);
        match.UntilAll(player => player.Demolition.IsBombDefused);
        AwaitScore(0, 1);

        AwaitRound(2);      // all but the host fall, and he stays at home
        // Kills have no effect while soldiers are still protected after the start, so the
        // protection must be over first.
        match.Until(() => Host.Soldiers.All(one => !one.bGodMode));
        Guest.Do(player => Array.ForEach(player.Enemies.Except([player.Other]).ToArray(), player.Kill));
        match.All(player => player.LetPlay(Defenders));
        match.Until(() => Host.Soldier.IsDead(), 150);
        AssertNoProblems();

        void Work(int team)
        {
            match.All(player => player.LetPlay(team));
            // The guest is asked, so the bot must be seen at work on the screen of the one who
            // does not host.
            match.Until(() => Guest.Ask(player => player.Bots.Any(bot => bot.TeamID == team && bot.eActionState == EActionState.Interaction)), 40);
        }
    }

    void AwaitScore(int offence, int defence) =>
        match.UntilAll(_ => GameInfo.Current!.teamInfos is var teams && (teams[0].TeamScore, teams[1].TeamScore) == (offence, defence), 3);

    void AwaitRound(int round)
    {
        match.UntilAll(player => player.Demolition.Round == round && player.Demolition.playState == DemolitionMode.eGameState.RoundStart);
        // The bots are stopped as soon as the round runs, so that they do not disturb what the
        // test does next. After that it waits until nobody is dead or protected.
        match.All(player => player.PauseBots());
        match.UntilAll(player => player.IsReady && player.Soldiers.All(one => !one.IsDead() && !one.Invincible));
    }

    [Fact]
    public void When_the_host_leaves_while_loading_the_bots_fight_and_the_match_pays()
    {
        match.Load(Normal_Individual_DeathMatch_Mode, seconds: 25);
        // The line is cut after loading and before the match has begun, so the guest has to carry
        // it from its first moment.
        Host.Line.Disconnect();
        match.Until(() => Guest.Ask(player => player.SeesResult), 40);
        Assert.True(Guest.Ask(player => player.Bots.Any(bot => bot.kill > 0) && player.Reward.exp > 0));
        Guest.Do(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void When_the_host_leaves_a_waiting_guest_comes_back_and_the_bots_fight_on()
    {
        match.Begin(Normal_Individual_DeathMatch_Mode, seconds: 40);
        match.UntilAll(player => !player.Other.bGodMode);
        Host.Kill(Host.Other);
        match.Until(() => Guest.Ask(player => player.Soldier.IsDead()));
        match.Play(4.5f);
        // With his line stalled before he leaves, the host can neither confirm the guest's return
        // nor help with it.
        Host.Line.Stall(10);        // he never answers the notice of the return
        match.Play(1);
        Host.Leave();
        match.Until(() => Guest.Ask(player => player.IsReady));
        // The kills so far are kept, because only further ones show that the bots fight on without
        // the host.
        int kills = Guest.Ask(player => player.Bots.Sum(bot => bot.kill));
        match.Until(() => Guest.Ask(player => player.SeesResult), 45);
        Assert.True(Guest.Ask(player => player.Bots.Sum(bot => bot.kill) > kills && player.Reward.exp > 0));
        Assert.Equal((0, 1), (Host.Record.Won, Host.Record.Lost));
        AssertNoProblems();
    }

    [Fact]
    public void When_the_host_leaves_with_the_bomb_planted_the_guest_judges_to_the_end()
    {
        match.BeginQuietly(Normal_Team_Demolition_Mode);
        match.WorkBomb(byGuest: false);
        Host.Leave();
        // The allowance covers the rest of the fuse and the change of round, which the guest now
        // has to manage alone.
        match.Until(() => Guest.Ask(player => player.Demolition.Round == 2), 50);
        Assert.Equal(1, Guest.Ask(_ => GameInfo.Current!.teamInfos[0].TeamScore));
        match.Until(() => Guest.Ask(player =>
        {
            // The condition acts as well as asks: each time it is checked in a running round the
            // guest kills all his enemies, so round after round ends until the result appears.
            if (player.Demolition.playState == DemolitionMode.eGameState.RoundStart) Array.ForEach(player.Enemies, player.Kill);
            return player.SeesResult;
        }), 60);
        Assert.True(Guest.Ask(player => player.Mode.GameResult == eResult.Win && player.Reward.exp > 0));
        Assert.Equal((0, 1), (Host.Record.Won, Host.Record.Lost));
        AssertNoProblems();
    }
}
