/*
 * Plays the game server's part in a match of two against two and checks how the client answers.
 * Tell puts a message on the scripted line and runs a frame, Sent takes what the client has sent
 * since the last look, and Begin brings the match into play. Tests that leave Begin out are about
 * the time of loading.
 */
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game.Tests;

/// What the game server says about the match as a whole.
public sealed class MatchMessageTests() : ServedMatch(eGameMode.Normal_Team_DeathMatch_Mode)
{
    [Fact]
    public void Play_begins_once_and_only_on_the_servers_word()
    {
        match.Play(4.1f);
        // One report of loading is sent in 4.1 seconds, and its body starts with the player's
        // health as a float.
        Assert.Equal(Me.fHealth_s, BitConverter.ToSingle(Assert.Single(Sent(WY_GAMELOAD_COMPLETE_REQ))));
        Tell(WY_PLAY_REMAIN_TIME_NOTICE, 5000u);        // too early: dropped
        Tell(WY_GAMELOAD_COMPLETE_NOTICE, Mate.uNetId, 777f);
        Assert.Equal((false, 777), (match.Mode.IsInPlay, Mate.fHealth_s));

        Tell(WY_PLAY_START_NOTICE);
        match.Play(2);
        Tell(WY_PLAY_START_NOTICE);
        // Two seconds after a start at 600 the clock shows 598; had the second start notice
        // counted, it would be back at 600.
        Assert.Equal(598, match.Mode.Time.Remain, .1f);
        // The notice counts in milliseconds, the clock in seconds: 200,000 becomes 200.
        Tell(WY_PLAY_REMAIN_TIME_NOTICE, 200_000u);
        Assert.Equal(200, match.Mode.Time.Remain, .1f);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void A_new_host_counts_also_while_the_match_loads()
    {
        Tell(WY_HOST_NOTICE, Mate.uNetId, (byte)0);
        Assert.Equal((false, Mate.uNetId), (Util.IsHost(), match.Registry.HostID));
        Tell(WY_HOST_NOTICE, Me.uNetId, (byte)0);
        Assert.True(Util.IsHost());
    }

    [Fact]
    public void The_host_chooses_where_the_dead_come_back_and_tells_the_others()
    {
        Begin();
        Enemies[0]._ProcessDead(Me);
        // Empties the line, so that the relay looked for below can only stem from the respawn
        // notice.
        line.Take();
        Tell(WY_PLAY_RESPAWN_NOTICE, Enemies[0].uNetId, 0u);
        byte[] relay = Sent(WY_BROADCAST_REQ).Find(body => body[4] == (byte)PTP_ID.RESURRECT_POSITION_PVP)!;
        Assert.False(Enemies[0].IsDead());
        // In the relay, byte 4 tells the kind, bytes 6 to 9 the soldier's net id, byte 10 the
        // number of the start and byte 11 is 1 here. The start is then looked up by byte 10, as
        // the host is free in his choice.
        Assert.Equal((Enemies[0].uNetId, 1), (BitConverter.ToUInt32(relay, 6), relay[11]));
        var start = match.Battle.teamInfos[1].GetPlayerStart(relay[10])!.Object.Position;
        match.Until(() => (start - Enemies[0].Object.Position).Length() < .5f, 5);
    }

    [Theory, InlineData(0, 1), InlineData(1, 0), InlineData(99, 2)]
    public void The_result_is_reported_once_and_shown_after_four_seconds(byte winner, int clearRate)
    {
        _ = new ScriptedWeb();
        Begin();
        Me.assist = 2;
        Tell(WY_ROUND_END_NOTICE, winner);
        // Two entries follow the winner and the count. The player's is the second, hence
        // gameResult[1] below; it brings 7 kills and 3 deaths, while his 2 assists come from
        // Me.assist set above.
        Tell(WY_GAMEEND_NOTICE, winner, (byte)2, Mate.uNetId, (byte)1, (byte)1, (byte)0, Me.uNetId, (byte)7, (byte)3, (byte)0);
        // A second end with another winner and no entries must not replace the first.
        Tell(WY_GAMEEND_NOTICE, (byte)1, (byte)0);
        line.Close();       // the room is gone, which is no lost connection

        Assert.InRange(match.Until(GameUI.IsShowResultWnd, 120), 3.9f, 120);
        var data = Core.Presenter.Get<QZManager>()!;
        var mine = data.InGameRewardData!.gameResult[1];
        Assert.Equal((clearRate, winner == 0, 7, 3, 2),
            (data.GetClearRate(), data.InGameRewardData.isWin, mine.kill, mine.death, mine.assist));
    }

    [Fact]
    public void A_lost_line_is_told_and_stops_the_player()
    {
        Begin();
        line.Close();
        match.Play(1.1f);
        Assert.True(Sight.Reads(Util.GetStringLanguageTable(10027)) && Me.bLockInput);
    }

    [Fact]
    public void Whatever_comes_with_whatever_body_harms_nobody()
    {
        Begin();
        // The fixed seed gives the same messages in each run, so a failure can be repeated.
        var chance = new Random(1);
        for (int i = 0; i < 3000; i++)
        {
            var id = (WYUSER_GAMESERVER_PROTOCOL)chance.Next(52);
            if (id == WY_GAMEEND_NOTICE) continue;
            int below = chance.Next(2) == 0 ? 3 : 256;      // small numbers get further into a reader
            object[] noise = Array.ConvertAll(new byte[chance.Next(40)], _ => (object)(byte)chance.Next(below));
            // A real soldier's id goes first, so that readers find somebody to act on. The line is
            // used directly and not through Tell, so a frame runs only at every twentieth message.
            line.Tell((ushort)id, [match.Soldiers[chance.Next(4)].uNetId, .. noise]);
            if (i % 20 == 0) match.Frames();
        }
        match.Frames();
        Assert.DoesNotContain(match.Problems, problem => problem.Contains("Exception"));
    }
}
