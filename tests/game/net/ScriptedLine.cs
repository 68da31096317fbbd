using System.Numerics;

namespace Game.Tests;

/// Stands in for the lobby and game servers: keeps what the client sends, and tells it what a test says.
public sealed class ScriptedLine : ISession
{
    readonly Queue<Packet> waiting = [];

    /// The addresses that were connected to, and all messages in their order as Message writes them.
    public readonly List<string> Calls = [], Sent = [];
    public bool Refuses;

    /// A port of this machine that the client knocks at before it connects; without one it connects at once.
    public int? Door;
    bool connected;

    public ScriptedLine() => NetManager.NewConnection = () => this;

    /// The messages since the last look.
    public List<string> Take()
    {
        var taken = Sent.GetRange(0, Sent.Count);
        Sent.Clear();
        return taken;
    }

    /// What a message with these values looks like in Sent.
    public static string Message(ushort id, params object[] values) => $"{id} {Convert.ToHexString(Body(values))}";

    public void Tell(ushort id, params object[] values) => waiting.Enqueue(Received(id, values));

    public static Packet Received(ushort id, params object[] values)
    {
        var packet = new Packet { CommandID = id };
        packet.SetBufferForParsing(Body(values));
        return packet;
    }

    static byte[] Body(object[] values)
    {
        var writer = new PacketWriter();
        foreach (var value in values)
            switch (value)
            {
                case bool v: writer.Write(v); break;
                case byte v: writer.Write(v); break;
                case short v: writer.Write(v); break;
                case ushort v: writer.Write(v); break;
                case int v: writer.Write(v); break;
                case uint v: writer.Write(v); break;
                case long v: writer.Write(v); break;
                case float v: writer.Write(v); break;
                case string v: writer.Write(v); break;
                case Vector3 v: writer.Write(v); break;
                case Quaternion v: writer.Write(v); break;
                default: throw new ArgumentException($"{value.GetType()} does not travel.");
            }
        return writer.Stream.ToArray();
    }

    /// The server ends the connection.
    public void Close() => connected = false;

    bool ISession.Initialize() => true;
    void ISession.Destroy() => connected = false;
    void ISession.Disconnect() => connected = false;
    bool ISession.IsConnected() => connected;

    bool ISession.Connect(string ip, ushort port)
    {
        Calls.Add($"{ip}:{port}");
        waiting.Clear();
        return connected = !Refuses;
    }

    TcpLink? ISession.Knock(string ip, ushort port) => Door is { } door ? new("127.0.0.1", door, (_, _, _) => { }) : null;

    int ISession.SendPacket(Packet packet)
    {
        if (!connected) return 0;
        Sent.Add($"{packet.CommandID} {Convert.ToHexString(packet.StreamBuffer)}");
        return packet.DataSize;
    }

    bool ISession.RecvPacket(out Packet packet) => waiting.TryDequeue(out packet!);
}
