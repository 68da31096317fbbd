/*
 * Runs this client beside a second one in its own process, to show that chat, presence and the
 * match relay work between two real connections. SecondClient starts the other process with the
 * name of the method it should run, and Hear reads what it reports under a given word. Those
 * reports also set the pace: each test waits for one before it takes the step that depends on it.
 */
using System.Threading;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;

namespace WholeClient.Tests;

/// Two clients without windows, each in a process of its own.
public sealed class TwoClientTests : ClientOnServers
{
    static NetContent Line => Core.Singleton.Get<GameNet>()!.TCP!;

    [Fact]
    public void Friends_talk_until_one_program_ends()
    {
        using var other = SecondClient.Start(servers.Address, nameof(SecondClient.Talks_until_it_is_killed));
        // The number is known only once the other client has logged in, so the friendship can't be
        // written earlier.
        long friend = long.Parse(SecondClient.Hear(other, "usn"));
        LogIn();
        // Written in both directions, and followed by a restart so that this client loads its
        // friends again.
        Change($"insert into friends (usn, f_usn) values ({Me.USN}, {friend}), ({friend}, {Me.USN})");
        Restart();
        var scene = EnterLobby();
        client.Until(() => Data.isOnlineFriend(friend));

        scene.RequestChatMessage(0, "hello");
        Assert.Equal("hello", SecondClient.Hear(other, "heard"));
        LobbyScene.IsWaitRecvPacket = true;         // the test reads in place of the lobby
        string text = "";
        client.Until(() =>
        {
            // Empties the line at each look and passes over other packets. The fields must be read
            // in their order: a byte and a string come before the text.
            while (text != "hello yourself" && Line.RecvPacket(out var packet))
            {
                if (packet!.CommandID != (ushort)WY_CHAT_MSG_ACK) continue;
                packet.Read(out byte _);
                packet.Read(out string _);
                packet.Read(out text);
            }
            return text == "hello yourself";
        });
        LobbyScene.IsWaitRecvPacket = false;

        other.Kill();
        client.Until(() => !Data.isOnlineFriend(friend));
    }

    [Fact]
    public void They_meet_in_one_room_and_hear_each_other_in_order()
    {
        // Long waits keep the match from starting before both clients have joined.
        servers.Lobby.SearchSeconds = servers.Games.GatherSeconds = WireServers.Patience;
        using var other = SecondClient.Start(servers.Address, nameof(SecondClient.Fights));
        SecondClient.Hear(other, "searching");
        LogIn();
        using var wire = new WireClient(Me.USN, Me.AuthKey);
        wire.EnterLobby(servers.Lobby.Port);
        WireServers.Queue(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, wire);
        // Both are in the queue now, so the search may end at once.
        servers.Lobby.SearchSeconds = 0;
        WireServers.Play(wire);
        // Each side must read the relays of both, twice the number that one sends.
        Assert.Equal(2 * SecondClient.Relays, SecondClient.Exchange(wire));
        Assert.Equal((2 * SecondClient.Relays).ToString(), SecondClient.Hear(other, "read"));
    }
}
