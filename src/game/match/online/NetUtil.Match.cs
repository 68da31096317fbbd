namespace Game;

public static partial class NetUtil
{
    // To all in the room, the sender included. Who has left the match says nothing more.
    public static void OnSendP2P_Broadcast(Player? sender, ushort p2pId, params object?[] back_args)
    {
        if (sender == null || sender.GameCharacter == null || sender.GameCharacter.IsEscaped) return;
        OnSendPacket((ushort)WYUSER_GAMESERVER_PROTOCOL.WY_BROADCAST_REQ, [sender.NetID, p2pId, .. back_args]);
    }
}
