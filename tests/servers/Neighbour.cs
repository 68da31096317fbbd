/*
 * Runs a second client as a process of its own and lets the first process follow it through its
 * printed lines. Start launches this test assembly for one explicit fact and hands over the
 * servers' address in an environment variable, which the constructor reads. The child logs in,
 * enters the lobby on the wire and prints with Tell; the parent picks the lines up with Hear.
 */
using System.Diagnostics;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Servers.Tests;

/// A second client, in a process of its own. What it has to tell, it prints.
public sealed class Neighbour() : Online(Environment.GetEnvironmentVariable(nameof(Neighbour)) ?? "")
{
    /// <summary>
    /// Both sides of an Exchange must send this many, since each waits for twice the number: 600
    /// packets.
    /// </summary>
    public const int Relays = 300;

    /// Starts it with one of the facts below.
    public static Process Start(string servers, string fact)
    {
        // The facts are marked explicit and run only with these switches; Hear needs the
        // redirected output.
        var start = new ProcessStartInfo("dotnet", [typeof(Neighbour).Assembly.Location, "-noLogo", "-explicit", "only", "-method", $"{typeof(Neighbour).FullName}.{fact}"]) { RedirectStandardOutput = true };
        start.Environment[nameof(Neighbour)] = servers;
        return Process.Start(start)!;
    }

    /// What it says next behind that word.
    public static string Hear(Process neighbour, string word)
    {
        // Lines with other words are read and dropped, so ask in the order in which they are told.
        // The line "usn 12" gives "12" for the word "usn".
        while (neighbour.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(word + " ", StringComparison.Ordinal)) return line[(word.Length + 1)..];
        throw new InvalidOperationException($"The other client has ended without a word of \"{word}\".");
    }

    static void Tell(string word, object what)
    {
        System.Console.Out.WriteLine($"{word} {what}");
        System.Console.Out.Flush();
    }

    WireClient Enter()
    {
        Assert.Equal((eLoginState.LoginComplete, true), LogIn("neighbour"));
        Assert.True(Ask(done => Calls.GetGameServerIPInfo(done)));
        var wire = new WireClient(Me.USN, Me.AuthKey);
        wire.EnterLobby((ushort)Data.GameServerInfo.pvp_port);
        // Told only after the lobby was entered, so whoever hears it can count on that.
        Tell("usn", Me.USN);
        return wire;
    }

    [Fact(Explicit = true)]
    public void Talks_until_it_is_killed()
    {
        using var wire = Enter();
        while (true)
        {
            var line = wire.Hear(WY_CHAT_MSG_ACK, 60);
            line.Read(out byte _);
            line.Read(out string _);
            line.Read(out string text);
            Tell("heard", text);
            // The match is exact, so "hello yourself" never sets off another answer.
            if (text == "hello") wire.Say(WY_CHAT_MSG_REQ, packet => { packet.Write((byte)1); packet.Write("hello yourself"); });
        }
    }

    [Fact(Explicit = true)]
    public void Fights()
    {
        using var wire = Enter();
        RealTime.Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, wire);
        RealTime.Play(wire);
        Tell("read", Exchange(wire));
    }

    /// Sends numbers to all in the room, and reads its own and the other one's: how many came in their order.
    public static int Exchange(WireClient me)
    {
        for (int i = 0; i < Relays; i++)
            me.Say(WY_BROADCAST_REQ, packet =>
            {
                packet.Write(me.NetId);
                packet.Write((ushort)PTP_ID.PLAYER_FIREINFO);
                packet.Write(i);
            });
        // The number expected next from each sender; an unknown sender has to begin at 0.
        var next = new Dictionary<uint, int>();
        int read = 0;
        for (; read < 2 * Relays; read++)
        {
            var packet = me.Hear(WY_BROADCAST_NOTICE, 60);
            packet.Read(out uint sender);
            packet.Read(out ushort _);
            packet.Read(out int number);
            // The first gap or swap ends the count: 0, 1, 3 from a lone sender gives 2. Only a
            // full 600 means that nothing was lost or out of order.
            if (number != next.GetValueOrDefault(sender)) break;
            next[sender] = number + 1;
        }
        return read;
    }
}
