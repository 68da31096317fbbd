/*
 * Builds messages about actors in the one send packet of the game server's TCP line, and reads the
 * shared blocks back. A relay goes BeginRelay, body, SendRelay; the two script messages here take
 * that path and stop where BeginRelay returns false. The Write and Read methods for SkillParam and
 * NetStateParam are mirror pairs with no field names on the wire, so a change of order or type in
 * one has to be made in the other.
 */
using System.Diagnostics.CodeAnalysis;

namespace Game;

// How messages about actors are sent, and the blocks of values that several share. An actor travels as its id, 0 for none.
public static class ActorMessages
{
    /// <summary>
    /// Looked up afresh at each use, and null while there is no GameNet or it has no TCP line;
    /// Begin then returns false and Send does nothing.
    /// </summary>
    static NetContent? Line => Core.Singleton.Get<GameNet>()?.TCP;

    // The line has one packet for sending: begin, write the body, send. Without a game server the line drops it.
    public static bool Begin([NotNullWhen(true)] out Packet? packet) => (packet = Line?.GetPacketForSend()) != null;

    public static void Send(WYUSER_GAMESERVER_PROTOCOL message) => Line?.SendPacket((ushort)message);

    /// <summary>
    /// Puts the sender's id and the relay's number, as a ushort, in front of the body. On false
    /// nothing has been written, and the caller must not go on to SendRelay.
    /// </summary>
    public static bool BeginRelay(uint senderID, PTP_ID relay, [NotNullWhen(true)] out Packet? packet)
    {
        if (!Begin(out packet)) return false;
        packet.Write(senderID);
        packet.Write((ushort)relay);
        return true;
    }

    public static void SendRelay() => Send(WYUSER_GAMESERVER_PROTOCOL.WY_BROADCAST_REQ);

    // The host alone runs the level's script, and tells the others.
    public static void SendTriggerCondition(int triggerActorID, int instigatorActorID)
    {
        if (!Util.IsHost() || !BeginRelay(Registry.HostID, PTP_ID.TRIGGERCONDITION, out var packet)) return;
        packet.Write(triggerActorID);
        packet.Write(instigatorActorID);
        SendRelay();
    }

    public static void SendFirstSpawn(int uniqueID)
    {
        if (!Util.IsHost() || !BeginRelay(Registry.HostID, PTP_ID.INTERACTIVEOBJECT_FIRSTSPAWN, out var packet)) return;
        packet.Write(uniqueID);
        SendRelay();
    }

    public static void Write(Packet packet, SkillParam param)
    {
        // Has to run before valueFlag is written, since what it leaves there is what travels.
        param.CalcFlag();
        packet.Write(param.valueFlag);
        packet.Write(IdOf(param.actorVar1));
        packet.Write(IdOf(param.actorVar2));
        packet.Write(IdOf(param.actorVar3));
        packet.Write(param.intVar1);
        packet.Write(param.intVar2);
        packet.Write(param.intVar3);
        packet.Write(param.floatVar1);
        packet.Write(param.floatVar2);
        packet.Write(param.floatVar3);
        // No count is sent: the reader takes VectorVarCount vectors and QuaternionVarCount
        // rotations, so both arrays must have those lengths.
        foreach (var vector in param.vectorVar) packet.Write(vector);
        foreach (var rotation in param.quatVar) packet.Write(rotation);
    }

    // None when the message ends before them.
    public static SkillParam? ReadSkillParam(Packet packet)
    {
        if (!packet.IsRemainData()) return null;
        var param = new SkillParam();
        packet.Read(out param.valueFlag);
        param.actorVar1 = ReadActor(packet);
        param.actorVar2 = ReadActor(packet);
        param.actorVar3 = ReadActor(packet);
        packet.Read(out param.intVar1);
        packet.Read(out param.intVar2);
        packet.Read(out param.intVar3);
        packet.Read(out param.floatVar1);
        packet.Read(out param.floatVar2);
        packet.Read(out param.floatVar3);
        for (int i = 0; i < SkillParam.VectorVarCount; i++) packet.Read(out param.vectorVar[i]);
        for (int i = 0; i < SkillParam.QuaternionVarCount; i++) packet.Read(out param.quatVar[i]);
        return param;
    }

    public static void Write(Packet packet, NetStateParam param)
    {
        packet.Write(IdOf(param.actorVar1));
        packet.Write(param.vecVar1);
        packet.Write(param.rotVar1);
        packet.Write(param.floatVar1);
    }

    /// <summary>
    /// Null when nothing is left to read, so a sender may leave this block off the end of a
    /// message.
    /// </summary>
    public static NetStateParam? ReadStateParam(Packet packet)
    {
        if (!packet.IsRemainData()) return null;
        var param = new NetStateParam { actorVar1 = ReadActor(packet) };
        packet.Read(out param.vecVar1);
        packet.Read(out param.rotVar1);
        packet.Read(out param.floatVar1);
        return param;
    }

    static int IdOf(GameActor? actor) => actor == null ? 0 : actor.iActorID;

    /// <summary>
    /// An id of 0 or below gives null without a search; 17 is looked up with FindActor(17).
    /// </summary>
    static GameActor? ReadActor(Packet packet)
    {
        packet.Read(out int id);
        return id > 0 ? GameInfo.FindActor(id) : null;
    }
}
