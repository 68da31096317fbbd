/*
 * Plays matches over real connections and checks what the game server tells the players and which
 * results it books in accounts. Two brings a host and a guest into a running match; Hit, Relay and
 * Judge write the request bodies, and Hear and Until read the notices. Tests of teams count net
 * ids from the host's: after the two players come +2 to +5, the host's mates, and +6 to +9, the
 * guest's. Time limits on game are set before Two, so that they hold from the start of the match.
 */
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Game;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Servers.Tests;

public sealed partial class GameServerTests : WireServers
{
    (WireClient Host, WireClient Guest) Two(ePlayType play = ePlayType.Team, eModeType mode = eModeType.DeathMatch)
    {
        // The first to join is taken as the host, and the tests reckon the other net ids from his.
        var (host, guest) = (Join(1), Join(2));
        Search(eMatchType.NormalMatch, play, mode, host, guest);
        Play(host, guest);
        return (host, guest);
    }

    /// <summary>
    /// The value takes four bytes here; relays whose body is single bytes go through Judge instead.
    /// </summary>
    static Action<Packet> Relay(uint sender, ushort relay, int value) => packet =>
    {
        packet.Write(sender);
        packet.Write(relay);
        packet.Write(value);
    };

    /// <summary>
    /// The attacker stands before the record and need not be the one who sends it: the host also
    /// reports the hits of the computer's players. An actor of 0 leaves the target to its net id
    /// alone.
    /// </summary>
    static void Hit(WireClient by, uint attacker, uint target, float amount, int actor = 0, EDamageType type = default) => by.Say(WY_PLAY_DAMAGE_REQ, packet =>
    {
        packet.Write(attacker);
        new DamageRecord { TargetNetId = target, TargetId = actor, Amount = amount, Type = type }.Write(packet);
    });

    [Fact]
    public void All_hear_what_one_relays_in_its_order()
    {
        var (host, guest) = Two();
        for (int i = 0; i < 500; i++) host.Say(WY_BROADCAST_REQ, Relay(host.NetId, 7, i));
        foreach (var client in (WireClient[])[host, guest])
            for (int i = 0; i < 500; i++)
            {
                // Both must read 0 to 499 in turn, so a lost, doubled or swapped relay fails at
                // the first number that differs.
                var packet = client.Hear(WY_BROADCAST_NOTICE);
                packet.Read(out uint sender);
                packet.Read(out ushort relay);
                packet.Read(out int number);
                Assert.Equal((host.NetId, 7, i), (sender, (int)relay, number));
            }
    }

    [Fact]
    public void Nobody_speaks_for_another()
    {
        var (host, guest) = Two();
        guest.Say(WY_BROADCAST_REQ, Relay(host.NetId, 7, 1));
        guest.Say(WY_BROADCAST_REQ, Relay(BattleSeat.Range + 1, 12, 1));        // the host's soldier, by its actor id
        guest.Say(WY_PLAY_MOVE_REQ, packet => packet.Write(host.NetId));
        Hit(guest, host.NetId, guest.NetId, 50);
        // His own word comes last and is the honest one, so that the host has a 23 to wait for.
        guest.Say(WY_BROADCAST_REQ, Relay(guest.NetId, 7, 2));
        Assert.Equal([23], host.Until(23).FindAll(id => id is 23 or 27 or 29));
    }

    [Fact]
    public void A_hit_on_a_drone_costs_its_owner_nothing()
    {
        var (host, guest) = Two();
        Hit(guest, guest.NetId, host.NetId, 50, actor: 2 * BattleSeat.Range - 1);       // made in the match, with its owner's net id
        host.Hear(WY_PLAY_DAMAGE_NOTICE);
        // Leaves 70 only if the drone's 50 were not taken from the host, who would otherwise stand
        // at 20. The first notice is heard before this, so that the next one belongs to this hit.
        Hit(guest, guest.NetId, host.NetId, 30);
        var told = host.Hear(WY_PLAY_DAMAGE_NOTICE);
        told.Read(out uint _);
        told.Read(out float health);
        Assert.Equal(70, health);
    }

    /// <summary>
    /// percent is the part of a computer's hit that gets through to a player. With 50, a hit of 30
    /// costs 15 and leaves 85; the guest's 30 then counts in full and leaves 55. With 195, the same
    /// hit costs 58.5.
    /// </summary>
    [Theory]
    [InlineData("", 50)]
    [InlineData("L", 65)]
    [InlineData("W", 65)]
    [InlineData("C", 110)]              // clearly
    [InlineData("CCC", 195)]
    [InlineData("CCCL", 155)]
    public void The_computers_players_spare_whoever_is_new_and_strike_harder_the_more_he_wins(string past, float percent)
    {
        // A C is a win with a single death; the results stand in the order of the letters.
        accounts.Past = [.. past.Select(how => how switch { 'L' => NamedAccounts.Lost, 'W' => NamedAccounts.Won, _ => NamedAccounts.Won with { Deaths = 1 } })];
        var (host, guest) = Two();
        uint bot = host.NetId + 6;
        foreach (var (attacker, target, expected) in ((uint, uint, float)[])[(bot, host.NetId, 100 - 30 * percent / 100),
            (guest.NetId, host.NetId, 70 - 30 * percent / 100), (host.NetId, bot, 70)])
        {
            // Each hit is sent by somebody who may report it: the guest speaks for himself, the
            // host for himself and the bot.
            Hit(attacker == guest.NetId ? guest : host, attacker, target, 30);
            var told = host.Hear(WY_PLAY_DAMAGE_NOTICE);
            told.Read(out uint _);
            told.Read(out float health);
            Assert.Equal(expected, health, .1f);
        }
    }

    [Fact]
    public void The_computers_players_hurt_one_another_less_in_a_demolition_until_one_kneels_to_defuse()
    {
        var (host, _) = Two(mode: eModeType.Demolition);
        uint defender = host.NetId + 6, attacker = host.NetId + 2;
        // Each hit of 30 costs only 15 between the computer's players.
        Assert.Equal((85, 85), (HealthAfterHit(defender), HealthAfterHit(attacker)));
        foreach (uint one in (uint[])[defender, attacker]) host.Say(WY_BROADCAST_REQ, Relay(one, (ushort)PTP_ID.ACTOR_ACTION, (int)EActionState.Interaction));
        // Both have made the same move, but only the defender pays in full: 85 - 30 = 55, while
        // the attacker pays 15 again and has 70. Once idle, the defender is spared as before: 55 -
        // 15 = 40.
        Assert.Equal((55, 70), (HealthAfterHit(defender), HealthAfterHit(attacker)));
        host.Say(WY_BROADCAST_REQ, Relay(defender, (ushort)PTP_ID.ACTOR_ACTION, (int)EActionState.Idle));
        Assert.Equal(40, HealthAfterHit(defender));

        float HealthAfterHit(uint target)
        {
            // The shooter is taken from the other side in both cases, since a hit on one's own
            // side is dropped.
            Hit(host, target == defender ? attacker : defender, target, 30);
            return MathF.Round(HealthTold(host));
        }
    }

    [Fact]
    public void Whoever_kills_and_does_not_fall_is_spared_less_in_the_same_match_already()
    {
        var (host, _) = Two();
        uint bot = host.NetId + 6;
        Hit(host, bot, host.NetId, 10);
        float first = 100 - Told();
        for (uint other = 0; other < 3; other++)
        {
            // 200 is more than full health, so each hit kills at once; its notice is read straight
            // away, or the next Told would read an old one.
            Hit(host, host.NetId, bot + other, 200);
            Told();
        }
        Hit(host, bot, host.NetId, 10);
        float left = Told();
        // Compares what the same hit of 10 costs before and after the three kills. If it first
        // cost 5, the second must cost more than 6 and leave less than 89.
        Assert.True(100 - first - left > 1.2f * first);
        Hit(host, bot, host.NetId, 10, type: EDamageType.ObjectExplosion);
        Assert.InRange(left - Told(), 1, 10);       // a barrel takes no more than its share

        float Told() => HealthTold(host);
    }

    [Fact]
    public void Whoever_is_a_round_ahead_in_a_demolition_is_spared_less_though_his_mates_have_won_it()
    {
        var (host, guest) = Two(mode: eModeType.Demolition);
        uint mate = host.NetId + 2, bot = host.NetId + 6;
        float first = Harm();
        // The mate kills the whole other side, so the host has the round but no kill of his own.
        foreach (uint victim in (uint[])[guest.NetId, bot, bot + 1, bot + 2, bot + 3])
        {
            Hit(host, mate, victim, 200);
            HealthTold(host);
        }
        // The round has to be ended and the next begun, in this order, before the lead counts; the
        // end is accepted because the other side is dead.
        Judge(host, PTP_ID.DEMMODE_ROUND_END, (byte)ETeam.Red, (byte)DemolitionMode.eRoundResult.AllDeath, 0);
        Judge(host, PTP_ID.DEMMODE_ROUND_INIT);
        Assert.True(Harm() > 1.2f * first);

        float Harm()
        {
            // Two hits, of which the second is measured, so the result does not depend on the
            // health at the start.
            Hit(host, bot, host.NetId, 10);
            float before = HealthTold(host);
            Hit(host, bot, host.NetId, 10);
            return before - HealthTold(host);
        }
    }

    /// <summary>
    /// Takes the next damage notice, skips the attacker and gives the target's health after the
    /// hit. Notices wait in order, so each hit needs its own reading, or a later one gets a stale
    /// number.
    /// </summary>
    static float HealthTold(WireClient peer)
    {
        var told = peer.Hear(WY_PLAY_DAMAGE_NOTICE);
        told.Read(out uint _);
        told.Read(out float health);
        return health;
    }

    [Fact]
    public void First_aid_stays_for_who_needs_it()
    {
        var (host, guest) = Two();
        uint bot = host.NetId + 6;
        Take(bot, NamedAccounts.Aid);
        Take(bot, NamedAccounts.Aid + 1);
        // A refusal is silent. That the first notice is for Aid + 1 shows that the request before
        // it, from a bot in full health, was dropped.
        Assert.Equal((bot, NamedAccounts.Aid + 1), Taken());
        // A player gets the same help although he has lost no health; the bot gets it below, after
        // a hit of 60.
        Take(host.NetId, NamedAccounts.Aid);
        Assert.Equal((host.NetId, NamedAccounts.Aid), Taken());
        Hit(host, host.NetId, bot, 60);
        Take(bot, NamedAccounts.Aid);
        Assert.Equal((bot, NamedAccounts.Aid), Taken());

        void Take(uint finder, int help) => host.Say(WY_PLAY_GET_ITEM_REQ, packet =>
        {
            packet.Write(finder);
            packet.Write(90);
            packet.Write(help);
        });

        (uint, int) Taken()
        {
            var told = host.Hear(WY_PLAY_GET_ITEM_NOTICE);
            told.Read(out uint finder);
            told.Read(out int _);
            told.Read(out int help);
            return (finder, help);
        }
    }

    [Fact]
    public void The_server_keeps_the_health_and_brings_the_dead_back()
    {
        var (host, guest) = Two();
        // A negative amount and NaN change nothing but are still told, and 80 on a health of 70
        // stops at 0 instead of -10.
        foreach (var (amount, left) in ((float, float)[])[(30, 70), (-10, 70), (float.NaN, 70), (80, 0)])
        {
            Hit(guest, guest.NetId, host.NetId, amount);
            var told = host.Hear(WY_PLAY_DAMAGE_NOTICE);
            told.Read(out uint attacker);
            told.Read(out float health);
            Assert.Equal((guest.NetId, left), (attacker, health));
        }
        var death = host.Hear(WY_PLAY_DEATH_NOTICE);
        death.Read(out uint killer);
        death.Read(out uint victim);
        Assert.Equal((guest.NetId, host.NetId), (killer, victim));
        host.Hear(WY_PLAY_RESPAWN_NOTICE).Read(out uint back);
        Assert.Equal(host.NetId, back);
    }

    [Theory]
    [InlineData(ePlayType.Team, 40)]
    [InlineData(ePlayType.Individual, 15)]
    public void The_goal_ends_the_match_with_the_winner_first(ePlayType play, int goal)
    {
        game.RespawnSeconds = 0;
        var (host, guest) = Two(play);
        for (int i = 0; i < goal; i++)
        {
            Hit(guest, guest.NetId, host.NetId, 100);
            // The next hit must find him alive again. After the last kill the match is over, so
            // with a goal of 40 there are 39 returns to wait for.
            if (i < goal - 1) guest.Hear(WY_PLAY_RESPAWN_NOTICE);
        }
        foreach (var (client, wins) in ((WireClient, bool)[])[(host, false), (guest, true)])
        {
            // Fixes the order too: the end of the round comes before the end of the game.
            Assert.DoesNotContain((ushort)WY_GAMEEND_NOTICE, client.Until((ushort)WY_ROUND_END_NOTICE));
            var end = client.Hear(WY_GAMEEND_NOTICE);
            end.Read(out byte winner);
            end.Read(out byte count);
            // In individual play each is told 0 if he himself has won; in team play 0 is the
            // host's side and 1 the guest's.
            int ownTeam = play == ePlayType.Individual || client == host ? 0 : 1;
            Assert.Equal((wins, 10), (winner == ownTeam, (int)count));
        }
        Assert.Equal([new(1, MatchOutcome.Lost, 0, goal, 0, 1000), new(2, MatchOutcome.Won, goal, 0, goal, 1000)], accounts.Results);
    }

    /// <summary>
    /// The body is written byte by byte after the sender and the relay. Despite its name, host may
    /// be any client: a guest uses it to try a verdict, or to give one once he has become host.
    /// </summary>
    static void Judge(WireClient host, PTP_ID relay, params byte[] body) => host.Say(WY_BROADCAST_REQ, packet =>
    {
        packet.Write(host.NetId);
        packet.Write((ushort)relay);
        foreach (byte part in body) packet.Write(part);
    });

    // The others' net ids follow those of the two players; their team is filled last.
    static void WipeOut(WireClient host, WireClient guest)
    {
        // Five hits of 100, the guest and +6 to +9, are the guest's whole side.
        foreach (uint victim in (uint[])[guest.NetId, .. Enumerable.Range(6, 4).Select(place => host.NetId + (uint)place)])
            Hit(host, host.NetId, victim, 100);
    }

    [Fact]
    public void The_host_of_a_demolition_tells_who_has_won_when_the_server_has_seen_three_rounds()
    {
        const byte Red = (byte)ETeam.Red, Blue = (byte)ETeam.Blue, AllDeath = (byte)DemolitionMode.eRoundResult.AllDeath;
        var (host, guest) = Two(mode: eModeType.Demolition);
        for (int round = 1; round <= 3; round++)
        {
            Judge(host, PTP_ID.DEMMODE_ROUND_END, Red, AllDeath, 0);            // too early
            Judge(host, PTP_ID.DEMMODE_GAME_END, Red);
            Assert.Empty(Echoes(host));
            WipeOut(host, guest);
            Judge(host, PTP_ID.DEMMODE_ROUND_END, Blue, AllDeath, 0);           // the wrong side
            // Not Empty as above, since the notices of damage and death from WipeOut are among the
            // echoes; only a relay would be wrong.
            Assert.DoesNotContain((ushort)WY_BROADCAST_NOTICE, Echoes(host));
            for (int i = 0; i < 3; i++) Judge(host, PTP_ID.DEMMODE_ROUND_END, Red, AllDeath, 0);    // counts once
            if (round < 3) Judge(host, PTP_ID.DEMMODE_ROUND_INIT);
            // One relay for the round's end, however often it was said, and one for the next
            // beginning, which the third round does not have.
            Assert.Equal(round < 3 ? 2 : 1, Echoes(host).Count(id => id == (ushort)WY_BROADCAST_NOTICE));
        }
        Assert.Empty(accounts.Results);
        // Clears what the guest has been told so far, so that the next probe shows only his own
        // attempt.
        Echoes(guest);
        Judge(guest, PTP_ID.DEMMODE_GAME_END, Red);
        Assert.Empty(Echoes(guest));
        Judge(host, PTP_ID.DEMMODE_GAME_END, Blue);
        Judge(host, PTP_ID.DEMMODE_GAME_END, Red);
        Judge(host, PTP_ID.DEMMODE_GAME_END, Red);
        host.Hear(WY_BROADCAST_NOTICE);
        // The false Blue and the repeated Red leave no trace: one result for each player, with the
        // host's side as winner.
        Assert.Equal([(1, MatchOutcome.Won), (2, MatchOutcome.Lost)], accounts.Results.ConvertAll(result => (result.Usn, result.Outcome)));
    }

    [Fact]
    public void A_bomb_is_planted_by_somebody_and_defused_by_nobody_at_once()
    {
        var (host, guest) = Two(mode: eModeType.Demolition);
        // Nobody has asked yet, so this answer is dropped; below, request and answer are both
        // relayed.
        Judge(host, PTP_ID.DEMMODE_BOMB_INTERACTION_ACK, 1, 1);
        Assert.Empty(Echoes(host));
        Judge(host, PTP_ID.DEMMODE_BOMB_INTERACTION_REQ, 1);
        Judge(host, PTP_ID.DEMMODE_BOMB_INTERACTION_ACK, 1, 1);
        Assert.Equal(2, Echoes(host).Count);
        guest.Say(WY_BROADCAST_REQ, Relay(guest.NetId, PTP_ID.DEMMODE_BOMB_INTERACTION_REQ, 1));
        // Waits for the guest's request, which comes over another line, so that the answer below
        // cannot overtake it.
        host.Hear(WY_BROADCAST_NOTICE);
        // Comes right after the request, too soon for a defusing, and is dropped. So are both
        // round ends that follow, since the bomb is neither defused nor due.
        Judge(host, PTP_ID.DEMMODE_BOMB_INTERACTION_ACK, 1, 0);
        Judge(host, PTP_ID.DEMMODE_ROUND_END, (byte)ETeam.Blue, (byte)DemolitionMode.eRoundResult.BombDefused, 1);
        Judge(host, PTP_ID.DEMMODE_ROUND_END, (byte)ETeam.Red, (byte)DemolitionMode.eRoundResult.BombExplosion, 1);
        Assert.Empty(Echoes(host));
    }

    [Fact]
    public void A_host_who_leaves_the_dead_waiting_loses_his_role_for_good()
    {
        (game.PlaceSeconds, game.HostSilenceSeconds, game.SilenceSeconds) = (.2f, Patience, Patience);
        // Only PlaceSeconds is short, so a change of host can come only from the dead player who
        // is not placed.
        var (host, guest) = Two();
        Hit(guest, guest.NetId, host.NetId, 100);
        guest.Hear(WY_HOST_NOTICE).Read(out uint next);
        Assert.Equal(guest.NetId, next);
        Assert.Throws<TimeoutException>(() => guest.Hear(WY_HOST_NOTICE, seconds: 1));      // he does no better, and stays
    }

    // Else he would never lose one.
    [Fact]
    public void A_host_who_does_not_end_a_round_loses_his_role()
    {
        (game.JudgeSeconds, game.HostSilenceSeconds, game.SilenceSeconds) = (.2f, Patience, Patience);
        var (host, guest) = Two(mode: eModeType.Demolition);
        // One second is five times JudgeSeconds, so the limit cannot run before a side has been
        // wiped out.
        Assert.Throws<TimeoutException>(() => guest.Hear(WY_HOST_NOTICE, seconds: 1));      // nobody has won yet
        WipeOut(host, guest);
        guest.Hear(WY_HOST_NOTICE).Read(out uint next);
        Assert.Equal(guest.NetId, next);
        Judge(guest, PTP_ID.DEMMODE_ROUND_END, (byte)ETeam.Red, (byte)DemolitionMode.eRoundResult.AllDeath, 0);
        // The former host hears the verdict, so the server now takes it from the guest.
        host.Hear(WY_BROADCAST_NOTICE);
    }

    [Fact]
    public void Who_does_not_finish_loading_holds_the_others_up_for_a_moment_only()
    {
        (game.LeastLoadSeconds, game.LoadSeconds, game.HostSilenceSeconds) = (.2f, Patience, 1);
        var (quick, slow) = (Join(1), Join(2));
        Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, quick, slow);
        EnterRoom(quick, slow);
        foreach (var player in (WireClient[])[quick, slow])
            player.Say(WY_CHAR_INFO_REQ, packet => packet.Write(Loadout.OfComputer(1, 0, eModeType.DeathMatch, new NamedAccounts()).AsSpan()));
        quick.Hear(WY_GAMESTART_NOTICE);
        quick.Say(WY_GAMELOAD_COMPLETE_REQ, packet => packet.Write(100f));
        for (int i = 0; i < 10; i++)        // he says that he still loads, and is waited for
        {
            // Ten rounds of .2 seconds take about two seconds, longer than both short limits, .2
            // and 1, so it is this sign of life that keeps the start waiting. Once it stops, the
            // match begins without him.
            slow.Say(WY_ALIVE_CHECK_REQ, packet => packet.Write(slow.NetId));
            Assert.Throws<TimeoutException>(() => quick.Hear(WY_PLAY_START_NOTICE, seconds: .2f));
        }
        quick.Hear(WY_PLAY_START_NOTICE);
    }

    [Fact]
    public void When_the_host_leaves_another_goes_on()
    {
        var (host, guest) = Two();
        host.Line.Disconnect();
        guest.Hear(WY_EXIT_NOTICE).Read(out uint gone);
        guest.Hear(WY_HOST_NOTICE).Read(out uint next);
        Assert.Equal((host.NetId, guest.NetId), (gone, next));
    }

    [Fact]
    public void The_next_host_is_asked_again_where_the_dead_come_back()
    {
        var (host, guest) = Two();
        Hit(host, host.NetId, guest.NetId, 100);
        guest.Hear(WY_PLAY_RESPAWN_NOTICE);
        host.Line.Disconnect();
        guest.Hear(WY_HOST_NOTICE);
        // The guest was already announced once, but the host left without placing him, so the new
        // host must be told again, even about himself.
        guest.Hear(WY_PLAY_RESPAWN_NOTICE).Read(out uint back);
        Assert.Equal(guest.NetId, back);
    }

    [Theory, InlineData(eModeType.DeathMatch), InlineData(eModeType.Sniper)]
    public void The_computers_players_carry_nothing_that_is_closed_to_them(eModeType mode)
    {
        string recruit = Encoding.ASCII.GetString(Loadout.OfComputer(4, 0, mode, accounts));
        // Finds the codes in the raw record by their pattern, in order. In the sniper mode the
        // first weapon gives way to AS01101, which then stands there twice.
        Assert.Equal(["CZ00001", mode == eModeType.Sniper ? "AS01101" : "AR00501", "AS01101"],
            Regex.Matches(recruit, "[A-Z]{2}[0-9]{5}").Select(code => code.Value));
    }

    [Fact]
    public void A_loadout_must_be_whole()
    {
        byte[] whole = Loadout.OfComputer(3, 500, eModeType.Sniper, new NamedAccounts());
        Assert.True(Loadout.IsWhole(whole));
        // Nothing at all, a mere stub, one byte too few and one too many: the length has to fit
        // exactly.
        Assert.All((byte[][])[[], [1, 2, 3], whole[..^1], [.. whole, 0]], record => Assert.False(Loadout.IsWhole(record)));
    }

    [Fact]
    public void A_broken_frame_ends_only_its_own_connection()
    {
        var (host, guest) = Two();
        using (var raw = new System.Net.Sockets.TcpClient("127.0.0.1", game.Port))
        {
            raw.GetStream().Write([3, 0, 0, 0, 0, 0, 0, 0]);
            // -1 means that the server has closed this line; the two players of the match still
            // get their answers below.
            Assert.Equal(-1, raw.GetStream().ReadByte());
        }
        guest.Say(WY_PLAY_LATENCY_REQ);
        guest.Hear(WY_PLAY_LATENCY_ACK);
        host.Say(WY_PLAY_LATENCY_REQ);
        host.Hear(WY_PLAY_LATENCY_ACK);
    }
}
