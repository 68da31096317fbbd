/*
 * Links message numbers to handlers and writes outgoing values to the TCP line. Both handler
 * tables are built once, by reflection over the names in the protocol enums, so a new handler
 * needs no registration. Arriving packets are looked up by CommandID, relayed ones by their own id
 * in a table apart, so equal numbers in the two do not clash. OnSendPacket fills the line's one
 * packet and leaves it to SendPacket to set the command and check it against the connected server.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Game;

// Sends messages and gives those that arrive to their handlers: the private method "OnRecv_" with the message's name, for what one player
// relays to the others "OnRecvP2P_". What has no handler is dropped.
public static partial class NetUtil
{
    delegate void Handler(Packet packet);
    delegate void RelayHandler(Player sender, Packet packet);

    static readonly Dictionary<ushort, Handler> handlers = FindHandlers();
    static readonly Dictionary<ushort, RelayHandler> relayHandlers = FindRelayHandlers();

    public static bool IsLobbyServerProtocol(ushort protocol) => Enum.IsDefined((WYUSER_LOBBYSERVER_PROTOCOL)protocol);
    public static bool IsChatServerProtocol(ushort protocol) => Enum.IsDefined((WYUSER_CHATSERVER_PROTOCOL)protocol);
    public static bool IsGameServerProtocol(ushort protocol) => Enum.IsDefined((WYUSER_GAMESERVER_PROTOCOL)protocol);

    // The message's name; the number itself for one that there is not.
    public static string GetProtocolString(ushort protocol) => Enum.GetName((WYUSER_LOBBYSERVER_PROTOCOL)protocol)
        ?? Enum.GetName((WYUSER_GAMESERVER_PROTOCOL)protocol) ?? Enum.GetName((WYUSER_CHATSERVER_PROTOCOL)protocol)
            ?? protocol.ToString(CultureInfo.InvariantCulture);

    static Dictionary<ushort, Handler> FindHandlers()
    {
        var found = new Dictionary<ushort, Handler>();
        foreach (var protocol in Enum.GetValues<WYUSER_LOBBYSERVER_PROTOCOL>()) Add((ushort)protocol);
        foreach (var protocol in Enum.GetValues<WYUSER_GAMESERVER_PROTOCOL>()) Add((ushort)protocol);
        foreach (var protocol in Enum.GetValues<WYUSER_CHATSERVER_PROTOCOL>()) Add((ushort)protocol);
        return found;

        // GetProtocolString asks the lobby enum first, so a number that two enums shared would get
        // the same name, and the same handler, in both passes.
        void Add(ushort protocol)
        {
            if (Find<Handler>("OnRecv_" + GetProtocolString(protocol)) is { } handler) found[protocol] = handler;
        }
    }

    static Dictionary<ushort, RelayHandler> FindRelayHandlers()
    {
        var found = new Dictionary<ushort, RelayHandler>();
        foreach (var relay in Enum.GetValues<PTP_ID>())
            if (Find<RelayHandler>("OnRecvP2P_" + relay) is { } handler) found[(ushort)relay] = handler;
        return found;
    }

    /// <summary>
    /// Finds only non-public static methods; a public one gives null and so no handler. A method
    /// with the right name but other parameters makes CreateDelegate throw while the tables are
    /// built, which makes the whole class unusable.
    /// </summary>
    static T? Find<T>(string name) where T : Delegate =>
        typeof(NetUtil).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)?.CreateDelegate<T>();

    public static void ProcessRecvPacket_Lobby(Packet? packet) => ProcessRecvPacket(packet);
    public static void ProcessRecvPacket_Ingame(Packet? packet) => ProcessRecvPacket(packet);

    public static void ProcessRecvPacket(Packet? packet)
    {
        if (packet != null && handlers.TryGetValue(packet.CommandID, out var handler)) handler(packet);
    }

    public static void ProcessRecv_P2P_Broadcast(Player sender, ushort p2pId, Packet packet)
    {
        if (relayHandlers.TryGetValue(p2pId, out var handler)) handler(sender, packet);
    }

    // A value travels in as many bytes as its type has, so callers choose the type.
    // One that is missing or cannot travel keeps the whole message back.
    public static bool OnSendPacket(ushort protocol, params object?[] args)
    {
        // TCP is null before GameNet.Initialize and after Destroy.
        if (Core.Singleton.Get<GameNet>()?.TCP is not { } line) return false;
        // The line has a single packet for sending, so no other message may be begun until this
        // one is sent.
        var packet = line.GetPacketForSend();
        foreach (var value in args)
        {
            if (Write(packet, value)) continue;
            if (value != null) Log.Error($"{GetProtocolString(protocol)} was not sent: a {value.GetType().Name} cannot travel.");
            // What was written so far stays in the packet until the next GetPacketForSend releases
            // it. A null stops the message without a log entry.
            return false;
        }
        // The result is not passed on: true means that all values were written and handed over,
        // not that they arrived.
        line.SendPacket(protocol);
        return true;
    }

    /// <summary>
    /// Matches the exact boxed type: 1 goes out as an int, (byte)1 as a byte. An enum value matches
    /// no case, so callers must cast it to its number first.
    /// </summary>
    static bool Write(Packet packet, object? value)
    {
        switch (value)
        {
            case bool v: packet.Write(v); break;
            case byte v: packet.Write(v); break;
            case sbyte v: packet.Write(v); break;
            case short v: packet.Write(v); break;
            case ushort v: packet.Write(v); break;
            case int v: packet.Write(v); break;
            case uint v: packet.Write(v); break;
            case float v: packet.Write(v); break;
            case long v: packet.Write(v); break;
            case string v: packet.Write(v); break;
            case Vector3 v: packet.Write(v); break;
            case Quaternion v: packet.Write(v); break;
            default: return false;
        }
        return true;
    }
}
