/*
 * Takes packets off the game server's line and carries them out. _ProcessTCPMessage filters them
 * by whether play has started, Take picks a handler by id, and the handler changes the room, the
 * game mode or an actor. A packet is read from front to back, so each handler must read its fields
 * in the order in which they were written, even those it has no use for.
 */
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game;

// The scene is the only reader of the line to the game server. What concerns one player goes on to his character's controller.
public sealed partial class InGameScene
{
    const byte NoWinner = 99;
    const string AwayInMatch = "_INGAME_WHISPER_";

    public bool isReceiveGameEndNotice;
    bool isPlayStartReceived;

    BattleRoom Room => Registry.BattleRoom;

    void _ProcessTCPMessage()
    {
        // isLoaded and the line are checked again before each packet, so a handler that changes
        // either one stops the reading.
        while (isLoaded && Net?.TCP is { } line && line.RecvPacket(out var packet) && packet != null)
        {
            var id = (WYUSER_GAMESERVER_PROTOCOL)packet.CommandID;
            // In multiplayer before the start, a packet of any other kind is not carried out and
            // ends the reading for this call.
            if (Util.IsMultiPlay() && !Registry.IsMultiGamePlayStart && !CountsOutsidePlay(id)) return;
            if (Enum.GetName(id) is { } name) SimpleLogWrite.GamePVPReceiveLog("PVPReceiveLog.txt", name);
            Take(id, packet);
        }
    }

    /// <summary>
    /// A notice that must work before play starts has to be listed here, or it does not reach Take
    /// in a multiplayer match.
    /// </summary>
    static bool CountsOutsidePlay(WYUSER_GAMESERVER_PROTOCOL id) => id is WY_GAMELOAD_COMPLETE_NOTICE or WY_PLAY_START_NOTICE
        or WY_BROADCAST_NOTICE or WY_EXIT_NOTICE or WY_HOST_NOTICE or WY_GAMEEND_NOTICE;

    void Take(WYUSER_GAMESERVER_PROTOCOL id, Packet packet)
    {
        switch (id)
        {
            case WY_EXIT_NOTICE: _GameExitNotice(packet); break;
            case WY_HOST_NOTICE: _GameHostNotice(packet); break;
            case WY_GAMEEND_NOTICE: _GameEndNotice(packet); break;
            case WY_GAMELOAD_COMPLETE_NOTICE: _GameLoadCompleteNotice(packet); break;
            case WY_PLAY_START_NOTICE: _PlayStartNotice(); break;
            case WY_ROUND_END_NOTICE: _GameRoundEndNotice(packet); break;
            case WY_BROADCAST_NOTICE: _GameBroadcastNotice(packet); break;
            // These share a handler that reads only the player's id and leaves the rest of the
            // packet to the controller.
            case WY_PLAY_MOVE_NOTICE or WY_PLAY_DAMAGE_NOTICE or WY_PLAY_DEATH_NOTICE or WY_PLAY_SKILL_NOTICE
                or WY_PLAY_MULTIDAMAGE_NOTICE or WY_PLAY_GET_ITEM_NOTICE: _ProcessDataFromServer(packet); break;
            case WY_PLAY_RESPAWN_NOTICE: _ProcessRespawnNotice(packet); break;
            case WY_PLAY_SPAWN_ITEM_NOTICE: _ProcessGameItemBoxSpawnNotice(packet); break;
            case WY_PLAY_DESTROY_OBJECT_NOTICE: _ProcessExplosionInteractiveObjectNotice(packet); break;
            case WY_PLAY_GET_ITEM_ACK or WY_PLAY_HP_RECOVER_ACK: break;     // what follows from them comes as notices
            case WY_PLAY_LATENCY_ACK: _ProcessLatencyAck(); break;
            case WY_PLAY_REMAIN_TIME_NOTICE: _ProcessPlayRemainTimeNotice(packet); break;
            case WY_ALIVE_CHECK_ACK: _ProcessAliveCheckAck(); break;
            // Whispers arrive on this same line with a number from the chat server's enum, so the
            // constant is cast to fit the switch.
            case (WYUSER_GAMESERVER_PROTOCOL)WY_CHAT_WHISPER_ACK: _ChatWhisperAct_InGame(packet); break;
            default: NetUtil.ProcessRecvPacket_Ingame(packet); break;
        }
    }

    // The character of the player whose id comes next; none for one who is unknown or has none.
    GameCharacter? ReadCharacter(Packet packet)
    {
        // Read even if nobody is found, so that the caller's next read starts at the right field.
        packet.Read(out uint netId);
        var character = Room.GetPlayer(netId)?.GameCharacter;
        // Turns a destroyed character, which only compares equal to null, into a real null, on
        // which the callers' type patterns depend.
        return character == null ? null : character;
    }

    void _PlayStartNotice()
    {
        // A repeated start notice must not start the play twice.
        if (isPlayStartReceived) return;
        isPlayStartReceived = true;
        StartPlay();
    }

    void _GameLoadCompleteNotice(Packet packet)
    {
        var character = ReadCharacter(packet);
        packet.Read(out float health);
        if (character != null) character.InitHealth(health);
    }

    void _GameRoundEndNotice(Packet packet)
    {
        byte winner = byte.MaxValue;        // a notice without a body makes nobody win
        if (packet.IsRemainData()) packet.Read(out winner);
        // 99 is a draw; any other number is judged by IsWinTeam from this player's side. An empty
        // notice leaves 255, which is therefore not taken for a draw.
        if (GameMode != null)
            GameMode._GameEnd(winner == NoWinner ? eResult.Draw : Util.IsWinTeam((ETeam)winner) ? eResult.Win : eResult.Lose);
    }

    void _GameBroadcastNotice(Packet packet)
    {
        packet.Read(out uint senderId);
        packet.Read(out ushort relay);
        var sender = Room.GetPlayer(senderId);
        // Relay ids from this mark on are handled before the echo check below, so they are carried
        // out for the local player's own broadcasts too. From an unknown sender they are dropped.
        if (relay >= (ushort)PTP_ID.NEW_BROADCAST_PROCESS_BEGIN)
        {
            if (sender != null) NetUtil.ProcessRecv_P2P_Broadcast(sender, relay, packet);
            return;
        }
        if (Registry.IsLocal(senderId)) return;     // the echo of what has been done here already
        // A sender who is not a player in the room is looked up as an actor id, which lets
        // characters without a player be steered as well. The escape check applies to players
        // only.
        var character = sender != null ? sender.GameCharacter : _gameinfo.GetActor((int)senderId) as GameCharacter;
        if (character == null || sender != null && character.IsEscaped) return;
        if (character.Controller is NetController controller) controller.ProcessData(relay, packet, senderId);
    }

    void _ProcessDataFromServer(Packet packet)
    {
        var character = ReadCharacter(packet);
        if (character != null && character.Controller is NetController controller) controller.ProcessDataFromServer(packet);
    }

    // The new host also hears how the computer's players stand, whom he steers from now on.
    void _GameHostNotice(Packet packet)
    {
        packet.Read(out uint host);
        Room.SetHost(host);
        Registry.HostID = Room.HostID;
        // Before play starts only the change of host counts, and the rest of the packet stays
        // unread.
        if (!Registry.IsMultiGamePlayStart) return;
        packet.Read(out byte count);
        var move = new NetStateParam();
        // Both limits are needed: a count of 3 with data for two players reads two and stops.
        for (int i = 0; i < count && packet.IsRemainData(); i++) ReadPlayerState(packet, move);
    }

    void ReadPlayerState(Packet packet, NetStateParam move)
    {
        var character = ReadCharacter(packet);
        packet.Read(out float health);
        packet.Read(out byte state);
        packet.Read(out int target);
        packet.Read(out move.vecVar1);
        packet.Read(out move.rotVar1);
        packet.Read(out move.floatVar1);
        move.actorVar1 = _gameinfo.GetActor(target);
        // Checked only after all fields are read. Returning earlier would leave the next player's
        // entry to start in the middle of this one.
        if (character == null) return;
        character.fHealth_s = health;
        character.ChangeMovingByNet((EMovingState)state, move);
    }

    void _GameExitNotice(Packet packet)
    {
        // The pattern also turns away null, so a player who is unknown or has no character is
        // ignored.
        if (ReadCharacter(packet) is not CharacterHuman soldier) return;
        soldier.OnEscape();
        SpectatingHelper.OnLeft(soldier);
    }

    void _ProcessRespawnNotice(Packet packet)
    {
        packet.Read(out uint playerID);
        packet.Read(out uint spawnIndex);
        if (GameMode != null) GameMode.RespawnCharacter(playerID, spawnIndex);
    }

    static void _ProcessGameItemBoxSpawnNotice(Packet packet)
    {
        packet.Read(out uint spawnerIndex);
        packet.Read(out int triggerId);
        // Looks through the scene rather than the actor register, so every trigger with that id is
        // told.
        foreach (var trigger in Scene.All<GameTrigger>())
            if (trigger.iActorID == triggerId) trigger.OnNoticeSpawnGameItemBox(spawnerIndex);
    }

    static void _ProcessExplosionInteractiveObjectNotice(Packet packet)
    {
        packet.Read(out int uniqueID);
        packet.Read(out int piecesIndex);
        packet.Read(out uint attackID);
        foreach (var prop in Scene.All<InteractiveObject>())
            if (prop.uniqueID == uniqueID) prop.Explosion(piecesIndex, attackID);
    }

    void _ProcessLatencyAck()
    {
        // Ends the measurement first, so that the Latency read below belongs to this answer.
        Net.CheckLatency_End();
        var me = Registry.MyPlayer?.GameCharacter;
        if (me != null) me.InGameNetworkLatency = Net.Latency;
    }

    void _ProcessPlayRemainTimeNotice(Packet packet)
    {
        if (!Util.IsMultiPlay() || GameMode == null) return;
        packet.Read(out uint milliseconds);
        // The server counts in milliseconds and the clock in seconds: 90500 becomes 90.5. The
        // float divisor keeps the fraction.
        GameMode.Time.SyncTime(milliseconds / 1000f);
    }

    void _ProcessAliveCheckAck()
    {
        // Each answer brings on the next request, which keeps the exchange going for as long as
        // the match is multiplayer and has a local player.
        if (Util.IsMultiPlay() && Registry.MyPlayer is { } me) NetUtil.OnSendPacket((ushort)WY_ALIVE_CHECK_REQ, me.NetID);
    }

    // The sender learns that the player is in a match. An answer of that kind gets none, or two such players would never end.
    static void _ChatWhisperAct_InGame(Packet packet)
    {
        packet.Read(out string sender);
        packet.Read(out string text);
        if (text != AwayInMatch) NetUtil.OnSendPacket((ushort)WY_CHAT_WHISPER_REQ, sender, AwayInMatch);
    }
}
