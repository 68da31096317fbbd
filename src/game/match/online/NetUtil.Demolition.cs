/*
 * Sends and receives the messages that drive a demolition match. The host's decisions go out
 * through RelayAsHost and come back to the matching OnRecvP2P handler, which passes them to
 * DemolitionMode if Judges agrees. Bomb work takes two steps: a request is broadcast for the
 * worker, and the host relays an acknowledgement. The handlers read values in the order in which
 * the senders list their arguments, so both ends must change together.
 */
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game;

// The demolition mode's relays. All take effect when the server passes them back, at their sender too.
public static partial class NetUtil
{
    /// <summary>
    /// Goes to the server as a request of its own, not as a relay, and is not held back here on a
    /// client that is not the host.
    /// </summary>
    public static void OnSend_WY_GAMEEND_REQ(byte isWin) => OnSendPacket((ushort)WY_GAMEEND_REQ, isWin);

    public static void OnSendP2P_DEMMODE_GAME_START() => RelayAsHost(PTP_ID.DEMMODE_GAME_START);
    public static void OnSendP2P_DEMMODE_GAME_END(ETeam winTeam) => RelayAsHost(PTP_ID.DEMMODE_GAME_END, (byte)winTeam);
    public static void OnSendP2P_DEMMODE_ROUND_INIT() => RelayAsHost(PTP_ID.DEMMODE_ROUND_INIT);
    public static void OnSendP2P_DEMMODE_ROUND_START() => RelayAsHost(PTP_ID.DEMMODE_ROUND_START);

    /// <summary>
    /// Each value is cut to one byte because the handler reads three bytes. A bombId must lie
    /// within 0 to 255 to arrive unchanged.
    /// </summary>
    public static void OnSendP2P_DEMMODE_ROUND_END(ETeam winTeam, DemolitionMode.eRoundResult result, int bombId) =>
        RelayAsHost(PTP_ID.DEMMODE_ROUND_END, (byte)winTeam, (byte)result, (byte)bombId);

    // The worker is the player, unless the host asks for one of the computer's.
    public static void OnSendP2P_DEMMODE_BOMB_INTERACTION_REQ(int bombId, Player? worker = null) =>
        OnSendP2P_Broadcast(worker ?? GameRegistry.Current?.MyPlayer, (ushort)PTP_ID.DEMMODE_BOMB_INTERACTION_REQ, (byte)bombId);

    public static void OnSendP2P_DEMMODE_BOMB_INTERACTION_ACK(int bombId, bool bInstall) =>
        RelayAsHost(PTP_ID.DEMMODE_BOMB_INTERACTION_ACK, (byte)bombId, bInstall);

    /// <summary>
    /// Does nothing on a client that is not the host, so callers need not check.
    /// OnSendP2P_Broadcast also drops the message when the host's own player is missing, has no
    /// character or has escaped.
    /// </summary>
    static void RelayAsHost(PTP_ID relay, params object[] args)
    {
        if (Util.IsHost()) OnSendP2P_Broadcast(GameRegistry.Current?.MyPlayer, (ushort)relay, args);
    }

    // Only the host may judge the rounds, and only a demolition match has any.
    static bool Judges(Player sender, out DemolitionMode mode) => (mode = Util.GetGameMode<DemolitionMode>()!) != null && sender.IsHost;

    static void OnRecvP2P_DEMMODE_GAME_START(Player sender, Packet packet) { }

    static void OnRecvP2P_DEMMODE_GAME_END(Player sender, Packet packet)
    {
        packet.Read(out byte winTeam);
        if (Judges(sender, out var mode)) mode.OnRecvP2P_GameEnd(winTeam);
    }

    static void OnRecvP2P_DEMMODE_ROUND_INIT(Player sender, Packet packet)
    {
        if (Judges(sender, out var mode)) mode.OnRecvP2P_RoundInit();
    }

    static void OnRecvP2P_DEMMODE_ROUND_START(Player sender, Packet packet)
    {
        if (Judges(sender, out var mode)) mode.OnRecvP2P_RoundStart();
    }

    static void OnRecvP2P_DEMMODE_ROUND_END(Player sender, Packet packet)
    {
        packet.Read(out byte winTeam);
        packet.Read(out byte result);
        packet.Read(out byte bombId);
        if (Judges(sender, out var mode)) mode.OnRecvP2P_RoundEnd(winTeam, result, bombId);
    }

    static void OnRecvP2P_DEMMODE_BOMB_INTERACTION_REQ(Player sender, Packet packet)
    {
        packet.Read(out byte bombId);
        var mode = Util.GetGameMode<DemolitionMode>();
        if (mode == null) return;
        // Noted on whichever client receives the request, host or not; handling it is left to the
        // host alone.
        mode.NoteWorker(bombId, sender);
        if (Util.IsHost()) mode.OnRecvP2P_BombInteractionReq(bombId, sender);
    }

    /// <summary>
    /// The sender here is the host, not the worker, whom the message does not name; he was given to
    /// NoteWorker when the request came in.
    /// </summary>
    static void OnRecvP2P_DEMMODE_BOMB_INTERACTION_ACK(Player sender, Packet packet)
    {
        packet.Read(out byte bombId);
        packet.Read(out bool install);
        if (Judges(sender, out var mode)) mode.OnRecvP2P_BombInteractionAck(sender, bombId, install);
    }

    // The battle itself does what these tell.
    static void OnRecv_WY_ROUND_START_NOTICE(Packet packet) { }
    static void OnRecv_WY_BROADCAST_NOTICE(Packet packet) { }
    static void OnRecv_WY_PLAY_MOVE_NOTICE(Packet packet) { }
    static void OnRecv_WY_PLAY_REMAIN_TIME_NOTICE(Packet packet) { }
    static void OnRecv_WY_ALIVE_CHECK_EXCEPT_ACK(Packet packet) { }
}
