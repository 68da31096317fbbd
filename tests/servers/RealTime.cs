/*
 * Gives tests a lobby and a game server in their own process, with fixed accounts and clients that
 * speak the wire protocol without the real game. A match takes three steps in order: Join brings a
 * player into the lobby, Search asks for a match, and Play carries the players from the answer to
 * the start. Search and Play are static and use none of the servers here, so a client of other
 * servers can call them too.
 */
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_GAMESERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers.Tests;

/// The lobby and the game server with a few accounts, and clients on the wire.
public abstract class RealTime : IDisposable
{
    protected readonly World world = new();
    protected readonly NamedAccounts accounts = new();
    readonly List<WireClient> clients = [];
    protected readonly GameServer game;
    protected readonly LobbyServer lobby;

    protected RealTime()
    {
        // The lobby is given the game server, so that one is made first. Short times keep the
        // tests short.
        game = new(accounts) { GatherSeconds = 2, LoadSeconds = 2, RespawnSeconds = .2f };
        lobby = new(accounts, game) { SearchSeconds = .4f };
    }

    public void Dispose()
    {
        // Takes down in reverse order of use: the clients first, then the lobby before the game
        // server it was given.
        clients.ForEach(client => client.Dispose());
        lobby.Dispose();
        game.Dispose();
        world.Dispose();
    }

    /// <summary>
    /// The number must be one that NamedAccounts knows, 1 to 99. The client is kept for Dispose.
    /// </summary>
    protected WireClient Join(long usn)
    {
        var client = new WireClient(usn);
        clients.Add(client);
        EnterLobby(client);
        return client;
    }

    protected void EnterLobby(WireClient client) => client.EnterLobby(lobby.Port);

    internal static void Search(eMatchType match, ePlayType play, eModeType mode, params ReadOnlySpan<WireClient> players)
    {
        foreach (var player in players)
        {
            player.Say(WY_SEARCHGAME_PVP_REQ, packet =>
            {
                // The casts are part of the message: each sets the width of its field.
                packet.Write((byte)10);
                packet.Write((ushort)0);
                packet.Write((byte)0);
                packet.Write((byte)match);
                packet.Write((byte)play);
                packet.Write((byte)mode);
            });
            // Nobody comes after the last player, so there is no order left to secure.
            if (player == players[^1]) return;
            player.Say(WY_FRIEND_LIST_REQ, packet => packet.Write((byte)0));   // answered once the search is known: who comes first is the host
            player.Hear(WY_FRIEND_ONLINE_ACK);
        }
    }

    /// From the search's answer to the start of the match, all together.
    internal static void Play(params WireClient[] players)
    {
        foreach (var player in players)
        {
            var found = player.Hear(WY_SEARCHGAME_PVP_ACK);
            found.Read(out byte result);
            found.Read(out ushort _);
            found.Read(out uint room);
            found.Read(out uint password);
            // The length is set beforehand: four bytes, one for each part of the address.
            byte[]? address = new byte[4];
            found.Read(ref address);
            found.Read(out ushort port);
            found.Read(out ushort _);
            // Stored in the client because the entry request below sends it, as does
            // Neighbour.Exchange later.
            found.Read(out player.NetId);
            Assert.Equal((0, "127.0.0.1"), (result, string.Join('.', address!)));
            player.Connect(port, NetContent.eServerType.GameServer);
            player.Say(WY_ENTER_REQ, packet =>
            {
                packet.Write(player.NetId);
                packet.Write(room);
                packet.Write(password);
                packet.Write(player.Usn);
                packet.Write(player.Token);
            });
            player.Hear(WY_ENTER_ACK).Read(out result);
            Assert.Equal(0, result);
        }
        // From here each step is sent for all before anyone waits; a server that holds its notice
        // until the room is complete would otherwise block the first player.
        foreach (var player in players) player.Say(WY_CHAR_INFO_REQ, packet => packet.Write(player.Token));
        foreach (var player in players) player.Hear(WY_GAMESTART_NOTICE);
        foreach (var player in players) player.Say(WY_GAMELOAD_COMPLETE_REQ, packet => packet.Write(100f));
        foreach (var player in players) player.Hear(WY_PLAY_START_NOTICE);
    }
}
