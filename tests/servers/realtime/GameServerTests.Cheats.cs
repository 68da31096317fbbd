/*
 * Lets one player of a running match send forged, excessive or ill-timed messages, and checks that
 * the game server drops them, puts him out or books the result he tried to avoid. Echoes is the
 * usual probe: a relayed message comes back to its sender too, so an empty list means that nobody
 * got it. The messages are built with Relay and Hit from the other part of the class.
 */
using Game;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Servers.Tests;

// A player in the room says what the game never would.
public sealed partial class GameServerTests
{
    /// <summary>
    /// An actor id, not a net id: the host's actors lie in a range of their own, whose last id, 2 *
    /// BattleSeat.Range - 1, serves as a drone below.
    /// </summary>
    const uint HostsSoldier = BattleSeat.Range + 1;

    static Action<Packet> Relay(uint sender, PTP_ID relay, uint value) => Relay(sender, (ushort)relay, (int)value);

    // What he says reaches the others when it reaches him; the answer to a probe comes after it.
    static List<ushort> Echoes(WireClient client)
    {
        client.Say(WY_PLAY_LATENCY_REQ);
        // These three say nothing about a forgery: one is the probe's own answer, and the others
        // belong to the running match.
        return client.Until((ushort)WY_PLAY_LATENCY_ACK).FindAll(id =>
            (WYUSER_GAMESERVER_PROTOCOL)id is not (WY_PLAY_LATENCY_ACK or WY_ALIVE_CHECK_ACK or WY_PLAY_REMAIN_TIME_NOTICE));
    }

    [Fact]
    public void Forgeries_reach_nobody()
    {
        var (host, guest) = Two();
        (string What, WYUSER_GAMESERVER_PROTOCOL Message, Action<Packet> Write)[] forgeries =
        [
            ("another is sent to his start", WY_BROADCAST_REQ, Relay(guest.NetId, PTP_ID.SET_PLAYER_START_INFO, HostsSoldier)),
            ("a word of one who is gone", WY_BROADCAST_REQ, Relay(guest.NetId + 100, PTP_ID.DEMMODE_GAME_END, 1)),
            ("a blast in another's name", WY_PLAY_DESTROY_OBJECT_REQ, packet => { packet.Write(1L); packet.Write(host.NetId); }),
            ("hits that are only counted", WY_PLAY_MULTIDAMAGE_REQ, packet => { packet.Write(guest.NetId); packet.Write(byte.MaxValue); }),
            ("a hit on his own side", WY_PLAY_DAMAGE_REQ, packet =>
            {
                packet.Write(guest.NetId);
                // The attacker is named truthfully here; the target is what is wrong, since
                // host.NetId + 6 fights on the guest's side.
                new DamageRecord { TargetNetId = host.NetId + 6, Amount = 1 }.Write(packet);
            }),
            ("a hit on a soldier as on a thing", WY_PLAY_DAMAGE_REQ, packet =>
            {
                packet.Write(guest.NetId);
                // Only the actor id is set and no net id, as if the soldier were an object of the
                // level.
                new DamageRecord { TargetId = (int)HostsSoldier, Amount = 1 }.Write(packet);
            }),
        ];
        Assert.All(forgeries, forgery =>
        {
            guest.Say(forgery.Message, forgery.Write);
            Assert.Empty(Echoes(guest));
        });
    }

    [Fact]
    public void A_hit_on_a_drone_that_does_not_exist_tells_nobody_that_its_owner_is_dead()
    {
        var (host, guest) = Two();
        // The actor id lies in the host's range, but no such drone was made. The notice must show
        // the host's full 100, not 50.
        Hit(guest, guest.NetId, host.NetId, 50, actor: 2 * BattleSeat.Range - 1);
        var told = host.Hear(WY_PLAY_DAMAGE_NOTICE);
        told.Read(out uint _);
        told.Read(out float health);
        Assert.Equal(100, health);
    }

    [Theory, InlineData(eModeType.DeathMatch, true), InlineData(eModeType.Demolition, false)]
    public void The_dead_rise_at_once_only_where_they_would_come_back(eModeType mode, bool rises)
    {
        // Keeps the ordinary return of the dead out of the test, so that only the request can
        // bring him back.
        game.RespawnSeconds = Patience;
        var (host, guest) = Two(mode: mode);
        Hit(host, host.NetId, guest.NetId, 100);
        // The hit came over the host's line, so the guest has to hear of his death before he asks;
        // otherwise his request could arrive while he still lives.
        guest.Hear(WY_PLAY_DEATH_NOTICE);
        guest.Say(WY_BROADCAST_REQ, Relay(guest.NetId, PTP_ID.IMMEDIATE_RESURRECT_PVP, guest.NetId));
        Assert.Equal(rises, Echoes(guest).Contains((ushort)WY_BROADCAST_NOTICE));
    }

    [Fact]
    public void A_host_cannot_close_a_demolition_to_escape_his_loss()
    {
        var (host, guest) = Two(mode: eModeType.Demolition);
        host.Say(WY_GAMEEND_REQ);
        host.Say(WY_EXIT_REQ);
        // The change of host shows that the exit has been dealt with, so the result can be read
        // now. The request to end the match did not spare him the defeat.
        guest.Hear(WY_HOST_NOTICE);
        Assert.Equal([new(1, MatchOutcome.Lost, 0, 0, 0, 1000)], accounts.Results);
    }

    // Each message is work on all other screens.
    [Fact]
    public void Who_blows_up_the_level_without_end_is_put_out()
    {
        var (host, guest) = Two();
        for (int i = 0; i < 2000 && guest.Line.IsConnected(); i++)
            guest.Line.SendPacket((ushort)WY_PLAY_DESTROY_OBJECT_REQ);
        host.Hear(WY_EXIT_NOTICE);
    }

    [Fact]
    public void Who_enters_a_match_leaves_the_one_before()
    {
        var player = Join(1);
        Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, player);
        EnterRoom(player);
        // The same account on a second line; only when it enters a room must the first line go.
        var again = Join(1);
        Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, again);
        EnterRoom(again);
        Assert.True(System.Threading.SpinWait.SpinUntil(() => !player.Line.IsConnected(), TimeSpan.FromSeconds(60)));
    }

    // What the others cannot make, they do not see.
    [Theory, InlineData("CZ00001", "CZ00009"), InlineData("AR00501", "AR99999"), InlineData("AS01101", "AS99999")]
    public void Nobody_comes_with_what_he_does_not_have(string own, string other)
    {
        var player = Join(1);
        Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, player);
        EnterRoom(player);
        // The forged record is a copy with one code swapped for another of the same length, seven
        // letters and digits. It therefore stays whole and can be refused only for what it claims.
        // If the code to replace were missing, the index of -1 would make the copying throw.
        byte[] loadout = Loadout.OfComputer(1, 0, eModeType.DeathMatch, new NamedAccounts()), forged = [.. loadout];
        System.Text.Encoding.ASCII.GetBytes(other).CopyTo(forged, forged.AsSpan().IndexOf(System.Text.Encoding.ASCII.GetBytes(own)));
        player.Say(WY_CHAR_INFO_REQ, packet => packet.Write(forged.AsSpan()));
        Assert.Empty(Echoes(player));
        // The true record is accepted on the same line, so the silence before was due to the
        // swapped code.
        player.Say(WY_CHAR_INFO_REQ, packet => packet.Write(loadout.AsSpan()));
        player.Hear(WY_USERLIST_NOTICE);
    }
}
