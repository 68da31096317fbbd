/*
 * Runs the client of this process against a second one, started as a Neighbour, with both using
 * the same servers. The neighbour is driven by the name of the method it runs, and Hear fetches
 * the values it reports under a label such as "usn". One test goes through the real lobby scene,
 * the other through a bare WireClient.
 */
using System.Threading;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;

namespace Servers.Tests;

/// Two clients without windows, each in a process of its own.
public sealed class TwoPrograms : Online
{
    static NetContent Line => Core.Singleton.Get<GameNet>()!.TCP!;

    [Fact]
    public void Friends_talk_until_one_program_ends()
    {
        using var other = Neighbour.Start(servers.Address, nameof(Neighbour.Talks_until_it_is_killed));
        // The friendship rows need the neighbour's number, so it has to be heard before they are
        // written.
        long friend = long.Parse(Neighbour.Hear(other, "usn"));
        LogIn();
        Change($"insert into friends (usn, f_usn) values ({Me.USN}, {friend}), ({friend}, {Me.USN})");
        Restart();
        var scene = EnterLobby();
        client.Until(() => Data.isOnlineFriend(friend));

        scene.RequestChatMessage(0, "hello");
        Assert.Equal("hello", Neighbour.Hear(other, "heard"));
        LobbyScene.IsWaitRecvPacket = true;         // the test reads in place of the lobby
        string text = "";
        client.Until(() =>
        {
            // The text is compared before the next packet is taken, so nothing behind the awaited
            // message is removed from the line.
            while (text != "hello yourself" && Line.RecvPacket(out var packet))
            {
                if (packet!.CommandID != (ushort)WY_CHAT_MSG_ACK) continue;
                packet.Read(out byte _);
                packet.Read(out string _);
                packet.Read(out text);
            }
            return text == "hello yourself";
        });
        // The lobby reads again before the kill, as the last wait depends on the client's own list
        // of friends.
        LobbyScene.IsWaitRecvPacket = false;

        other.Kill();
        client.Until(() => !Data.isOnlineFriend(friend));
    }

    [Fact]
    public void They_meet_in_one_room_and_hear_each_other_in_order()
    {
        servers.Lobby.SearchSeconds = 3;
        using var other = Neighbour.Start(servers.Address, nameof(Neighbour.Fights));
        Neighbour.Hear(other, "usn");
        LogIn();
        using var wire = new WireClient(Me.USN, Me.AuthKey);
        wire.EnterLobby(servers.Lobby.Port);
        RealTime.Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, wire);
        RealTime.Play(wire);
        // Both sides must reach the same count, twice Relays.
        Assert.Equal(2 * Neighbour.Relays, Neighbour.Exchange(wire));
        Assert.Equal((2 * Neighbour.Relays).ToString(), Neighbour.Hear(other, "read"));
    }
}
