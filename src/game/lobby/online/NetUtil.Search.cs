/*
 * Sends the lobby server a cancel message without values, and returns what OnSendPacket reports.
 */
namespace Game;

public static partial class NetUtil
{
    public static bool OnSend_WY_SEARCHGAME_CANCEL_REQ() => OnSendPacket((ushort)WYUSER_LOBBYSERVER_PROTOCOL.WY_SEARCHGAME_CANCEL_REQ);
}
