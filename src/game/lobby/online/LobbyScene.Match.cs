using static Game.WYUSER_GAMESERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// The way into a match: the lobby server finds a room, the game server lets the player in, and the battle's level is loaded.
public sealed partial class LobbyScene
{
    const float StartSeconds = 15;                  // so long the servers may take, for the entry as for the start
    const ushort PlainAverage = 10;                 // of levels and ranks that nobody has told
    const int TrainingMap = 3901;
    const int NoMatchText = 171, LostSearchText = 181, AttackText = 29022, DefendText = 29023;

    RunningTask? handOver;
    ovModeInfo? searchedMode;
    bool isInRoom, isStarted;

    public void StartGameMatch()
    {
        searchedMode = Registry.ModeInfo;
        Registry.PartyInviteInfo.Invited.Clear();       // the server withdraws them
        if (!Util.IsInParty_onServer()) _SearchGameReq();
    }

    // While the servers' answers are on their way the player can turn to another page, and pages choose a mode of their own.
    void ReturnToSearchedMode()
    {
        if (searchedMode != null) Registry.ModeInfo = searchedMode;
    }

    void _SearchGameReq()
    {
        var mode = Registry.ModeInfo!;
        NetUtil.OnSendPacket((ushort)WY_SEARCHGAME_PVP_REQ, (byte)mode.maxUser, (ushort)0, (byte)(Util.IsAllTutorialCompleted() ? 0 : 1),
            (byte)mode.matchType, (byte)mode.playType, (byte)mode.modeType);
    }

    public static bool IsSearching => PopMatchMaking.instance is var search && search != null && search.IsShow();

    // Without a line nobody looks for a match any more.
    static void EndLostSearch()
    {
        PopMatchMaking.instance!.End();
        Say(LostSearchText);
    }

    void _SearchGameAck(Packet packet)
    {
        var waiting = PopMatchMaking.instance;
        if (waiting != null) waiting.OnGameStart();
        var popups = GlobalUI.instance;
        if (popups != null) popups.PopUpClose(EPopUpMenu.POP_Stop);
        packet.Read(out byte result);
        if (result == (byte)SEARCHGAME_RESULT.SR_REGISTER_MATCHING) return;
        if (result != 0)
        {
            OnError_SearchGameAck(UIUtil.ParseErrCode_PvP_SearchGame(result));
            return;
        }
        packet.Read(out ushort battle);
        packet.Read(out uint room);
        packet.Read(out uint password);
        byte[]? address = new byte[4];
        packet.Read(ref address);
        packet.Read(out ushort port);
        packet.Read(out ushort seconds);
        packet.Read(out uint netId);
        Master.NetID = netId;
        Registry.GameRoomID = room;
        ReturnToSearchedMode();
        NewBattle(Util.IsBotDeathMatch() ? Registry.PartyInviteInfo.modeInfoIndex : battle);
        Registry.ModeInfo!.GamePlayTime = seconds;
        Line.Disconnect();
        UIUtil.ShowLoadingUI(true);         // or the page behind the search would flash up
        if (_ConnectGameServer_Req(string.Join('.', address ?? []), port, room, password)) return;
        UIUtil.ShowLoadingUI(false);
        IsLobbyServerConnected = false;     // the next attempt to reconnect brings the player back
        OnError_SearchGameAck(Text(NoMatchText));
    }

    void NewBattle(int map) => Registry.BattleRoom = new() { OVBattleInfo = GameFactory.Find<ovBattleInfo>(map) };

    static void OnError_SearchGameAck(string text)
    {
        var popups = GlobalUI.instance;
        if (popups == null) return;
        popups.PopUpClose();
        if (text != "") popups.PopUpClick(EPopUpMenu.POP_Message, text);
    }

    bool _ConnectGameServer_Req(string address, ushort port, uint roomId, uint roomPassword)
    {
        EndHandOver();
        if (!Line.Connect(address, port, NetContent.eServerType.GameServer)) return false;
        var user = Me;
        var packet = Line.GetPacketForSend();
        packet.Write(Master.NetID);
        packet.Write(roomId);
        packet.Write(roomPassword);
        packet.Write(user.USN);
        packet.Write(user.AuthKey);
        packet.Write(user.UserEXP);
        WriteClan(packet);
        Line.SendPacket((ushort)WY_ENTER_REQ);
        isInRoom = isStarted = false;
        handOver = Run(WatchHandOver());
        return true;
    }

    // A game server that says nothing, or goes away, must not keep the player: he returns to the lobby server.
    Steps WatchHandOver()
    {
        for (float waited = 0; Line.IsConnected() && (isInRoom || waited < StartSeconds); waited += Clock.Delta) yield return Wait.Frame;
        handOver = null;
        UIUtil.ShowLoadingUI(false);
        OnError_SearchGameAck(Text(NoMatchText));
        ConnectLobbyServer_Req();
    }

    void EndHandOver()
    {
        handOver?.Stop();
        ForceStartCoroutine?.Stop();
        handOver = ForceStartCoroutine = null;
    }

    void _ConnectGameServer_Ack(Packet packet)
    {
        packet.Read(out byte result);
        if (result != 0)
        {
            UIUtil.ShowLoadingUI(false);
            OnError_SearchGameAck(UIUtil.ParseErrCode_PvP_SearchGame(result));
            ConnectLobbyServer_Req();
            return;
        }
        ReturnToSearchedMode();
        Boxes.CloseAllPopups();
        var popups = GlobalUI.instance;
        if (popups != null) popups.PopUpClose();
        if (!LoadingUI.IsShow()) UIUtil.ShowLoadingUI(true);       // a second time it would change its tip
        packet.Read(out uint netId);
        packet.Read(out ushort port);
        packet.Read(out byte team);
        packet.Read(out byte seat);
        packet.Read(out uint level);
        packet.Read(out ushort rank);
        Registry.TeamID = TeamOf(netId, team);
        if (Util.IsDemolitionModePlay()) UIUtil.HeadLoadingUI(Text(Util.IsOffenceTeam(Registry.TeamID) ? AttackText : DefendText));
        Master.NetID = netId;
        Registry.GameUDPPort = port;
        Registry.SeatIndex = seat;
        (Registry.BattleRoom.AverageLevel, Registry.BattleRoom.AverageRank) = ((int)level, rank);
        _MyMasterCharInfoReq();
        isInRoom = true;
        ForceStartCoroutine = Run(ForceGameStart());
    }

    // Where everybody plays for himself, all others are the other team.
    byte TeamOf(uint netId, byte team) => !Util.IsIndividualPlay() ? team : (byte)(Registry.IsLocal(netId) ? 0 : 1);

    Steps ForceGameStart()
    {
        yield return Wait.Seconds(StartSeconds);
        _GameStartNotice(null, true);
    }

    // The first start counts; a later one would load the level a second time.
    void _GameStartNotice(Packet? packet, bool ForceStart)
    {
        if (isStarted) return;
        isStarted = true;
        EndHandOver();
        var room = Registry.BattleRoom;
        if (packet != null)
        {
            packet.Read(out uint level);
            packet.Read(out uint rank);
            (room.AverageLevel, room.AverageRank) = ((int)level, (ushort)rank);
        }
        if (ForceStart) room.AverageLevel = room.AverageRank = PlainAverage;
        var popups = GlobalUI.instance;
        if (popups != null) popups.ClearSceneCategoryObjects();
        InGameScene.Enter(room.OVBattleInfo != null ? room.OVBattleInfo.strSceneName : "");
    }

    // Nobody must join the room of a player who has gone to a match on his own machine.
    void StartWithoutServer()
    {
        NetUtil.OnSend_WY_PARTY_LEAVE_REQ();
        isStarted = false;
        _GameStartNotice(null, false);
    }

    // Against bots. The mode says whether in teams: a quick battle does not show the tab.
    public void StartSingleGame()
    {
        var choice = MultiPvP.instance!.PvpBotDeathMatch;
        StartSingleGame(choice.MapFor(Util.IsTeamPlay()), Util.IsTeamPlay(), choice.diffycult);
    }

    public void StartSingleGame(int map, bool teams, PVPBotDeathMatchTab.eDifficulty difficulty)
    {
        NewBattle(map);
        UIUtil.ShowLoadingUI(true);
        Registry.BattleRoom._TempGameUserList(teams, difficulty);
        StartWithoutServer();
    }

    // The caller has chosen the training's own mode record.
    public void StartTraningMode()
    {
        NewBattle(TrainingMap);
        Registry.ModeInfo!.modeType = eModeType.Training;
        Registry.ModeInfo.matchType = eMatchType.Count;
        UIUtil.ShowLoadingUI(true);
        StartWithoutServer();
    }
}
