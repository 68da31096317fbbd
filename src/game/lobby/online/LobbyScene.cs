/*
 * Sets up the lobby, keeps its line to the lobby server and hands received packets to their
 * handlers. Initialize prepares sound and graphics, starts loading the interface, connects, and
 * leaves RetryConnectLobbyServer running to join again whenever IsLobbyServerConnected is false.
 * That flag is set when the server accepts the log-in and cleared before a new attempt or when a
 * loss is noticed. Each Tick first takes the waiting packets through Take, then checks the line.
 */
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_GAMESERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// Runs the lobby and its connection to the lobby server. For a match the same line goes on to the game server.
public sealed partial class LobbyScene : BaseScene
{
    public override bool IsLobby => true;

    const float ReconnectSeconds = 5;
    /// <summary>
    /// The batch size must stay below 256, because _FriendOnlineInfo_Req writes the count as one
    /// byte.
    /// </summary>
    const int FriendsInOneMessage = 100, LostLineText = 183;

    public static bool IsLobbyServerConnected;      // the log-in has been accepted
    public static bool IsWaitRecvPacket;            // messages have to wait: a search is being prepared
    static readonly bool reset = Statics.OnReset(() => IsLobbyServerConnected = IsWaitRecvPacket = false);

    BGMSound? _BGMSound;
    UserTokenChecker _UserTokenChecker;
    readonly List<NoticeInfo> _noticeList = [];
    RunningTask? ForceStartCoroutine;

    NetContent Line => Net.TCP!;
    LobbyPlayer Master => Registry.GetLobbyPlayer(UserSlotType.Master)!;

    public override void Initialize()
    {
        base.Initialize();
        _BGMSound = Element!.Presenter.AddTo<BGMSound>(Object);
        Run(RaiseCurtain());
        Run(_LoadBundle());
        UISound = Element.Presenter.AddTo<UISound>(Object);
        var option = Options;
        var effects = Scene.First<PostEffectOptionCheck>(true);
        if (effects != null) effects.Enabled = option.PostEffect;
        Platform.GameStarted();
        option.ApplyChatting();
        _UserTokenChecker = Object.Add<UserTokenChecker>();
        _UserTokenChecker.Run(_UserTokenChecker.Start_UserTokenChecker());
        option.ResetGraphic();
        var air = Scene.First<Atmosphere>();
        // Has to come before the lens check below, which may switch Hazy off: the option is to
        // learn whether the scene itself has fog.
        option.SetSceneFog(air != null && air.Hazy);
        var lens = Scene.First<LensEffect>();
        if (air != null && lens != null && lens.ColorEffects && lens.Fog > 0) air.Hazy = false;     // one fog is enough
        OnCheckStartAnnouncementNotice();
        Net.IP = Data.GameServerInfo.pvp_ip;
        Net.Port = (ushort)Data.GameServerInfo.pvp_port;
        InGameScene.IsServerDisconnected = false;
        // The result can be ignored: after a failure the flag stays false and the retry task
        // started next tries again. Net.IP and Net.Port must be set by now, as both use them.
        ConnectLobbyServer_Req();
        Run(RetryConnectLobbyServer());
        // A reset that has already happened is only announced, and clearing the flag keeps it from
        // being announced again. Otherwise the countdown to the next one starts.
        if (!Me.season_reset)
        {
            Run(Process_SeasonReset());
            return;
        }
        Me.season_reset = false;
        Boxes.Popup_Messagebox($"{Text(9152)}\n({Text(9153)})");
    }

    /// <summary>
    /// Runs as a task, one bundle after another, so the interface is created only when its bundles
    /// are there. Without asset bundles it goes straight to the template.
    /// </summary>
    Steps _LoadBundle()
    {
        var resources = Resources;
        Util.LogWrite_ProcessTime_Start();
        if (resources.UseAssetBundle)
            foreach (string bundle in (string[])["Lobby", "SND_Character", "FX_Weapons_Muzzle_BulletTrail"])
                yield return Wait.For(resources.LoadAssetBundle(bundle));
        Util.LogWrite_ProcessTime_End("LobbyScene.Lobby load");
        Util.LogWrite_ProcessTime_Start();
        var template = resources.Get<SceneObject>("Lobby", nameof(LobbyUI), ResourceManager.ResourceCategory.UI);
        if (template != null) Scene.Create(template);
        LoadComplete();
        if (Window.IsOpen) CodeAhead.Compile(typeof(Core).Assembly, typeof(Component).Assembly);     // the first match begins sooner
        PlayBGM();
        Util.LogWrite_ProcessTime_End("LobbyScene.LobbyUI load");
        Boxes.End_LoadWaitUI();
        yield return Wait.Frame;
    }

    public void PlayBGM()
    {
        if (_BGMSound != null) _BGMSound.Play();
    }

    // The sound of the first object in the first parameter, a list, becomes the music.
    public void PlayBGM(object[] parameters)
    {
        // Anything but a non-empty list whose first object exists is ignored, and the music goes
        // on as before.
        if (parameters is not [IList<SceneObject> { Count: > 0 } objects, ..] || objects[0] == null) return;
        var music = objects[0].Get<Sound>();
        if (music == null) return;
        (music.Loop, music.Volume) = (true, .5f);
        music.Play();
    }

    protected override void Tick()
    {
        base.Tick();
        if (Core.Process.Enable) _ProcessTCPMessage();
        WatchLine();
        WatchWhisper();
    }

    // The player hears of a lost line at once; a few seconds later the lobby is back by itself.
    void WatchLine()
    {
        // Only a line to the lobby server counts here; a lost game server is the business of
        // WatchHandOver.
        bool isLost = Line.ConnectedServerType == NetContent.eServerType.LobbyServer && !Line.IsConnected();
        // Taken before the flag is cleared, so the alarm comes once: in the first tick after the
        // loss the flag is still true, in the next it is false.
        bool isNews = isLost && IsLobbyServerConnected;
        if (isLost) IsLobbyServerConnected = false;
        // A running search ends with its own message, which takes the place of the alarm.
        if (!IsLobbyServerConnected && IsSearching) EndLostSearch();
        else if (isNews && GlobalUI.instance != null) PopUps.PopUpClick(EPopUpMenu.POP_PushAlarm, LostLineText);
    }

    // Joins the lobby server anew; false when that fails.
    public bool ConnectLobbyServer_Req()
    {
        IsLobbyServerConnected = false;
        // Must come before the line is cut, or WatchHandOver would take the cut for a lost game
        // server and join the lobby a second time.
        EndHandOver();
        Line.Disconnect();
        // True later on means only that the request has gone out; whether the log-in is accepted
        // shows in _ConnectLobbyServer_Ack.
        if (!Line.Connect(Net.IP, Net.Port, NetContent.eServerType.LobbyServer)) return false;
        var user = Me;
        var packet = Line.GetPacketForSend();
        packet.Write(Net.ProtocolVersion);
        packet.Write(user.AuthKey);
        packet.Write(user.USN);
        packet.Write((byte)user.VIP_Level);
        packet.Write(ClanUtil.HasClan() ? ClanUtil.myClan.clid : 0);
        WriteClan(packet);
        Line.SendPacket((ushort)WY_CONNECT_REQ);
        // A pause left over from the old connection would keep the answer to this request from
        // ever being read.
        IsWaitRecvPacket = false;
        return true;
    }

    /// <summary>
    /// Both strings are written even without a clan, so the packet keeps its form. The entry to the
    /// game server uses this too.
    /// </summary>
    static void WriteClan(Packet packet)
    {
        packet.Write(ClanUtil.HasClan() ? ClanUtil.myClan.clanName : "");
        packet.Write(ClanUtil.HasClan() ? ClanUtil.myClan.clanMarkInfo.ConvertToString() : "");
    }

    void _ConnectLobbyServer_Ack(Packet packet)
    {
        packet.Read(out byte result);
        if (result != 0)
        {
            Boxes.CloseAllPopups();
            Boxes.Popup_ErrorAndQuit(Text(10029));
            return;
        }
        packet.Read(out uint netId);
        Master.NetID = netId;
        IsLobbyServerConnected = true;
        // Asks in batches: 250 friends make three messages of 100, 100 and 50, and without friends
        // none is sent.
        var friends = Me.friendData[FriendTab.AllFriendList];
        for (int i = 0; i < friends.Count; i += FriendsInOneMessage)
            _FriendOnlineInfo_Req(friends.GetRange(i, Math.Min(FriendsInOneMessage, friends.Count - i)));
        NetUtil.GoOnAfterLogIn();
    }

    // The server may also go away after the log-in. The game stands still while it connects: so it does that only when somebody answers.
    Steps RetryConnectLobbyServer()
    {
        while (true)
        {
            yield return Wait.Seconds(ReconnectSeconds);
            // A hand-over to the game server leaves the flag as it was, so a player on his way
            // into a match is not pulled back from here.
            if (IsLobbyServerConnected) continue;
            if (Line.Knock(Net.IP, Net.Port) is { } knock)
            {
                yield return Wait.For(knock);
                bool isAnswered = knock.Connected;
                knock.Close();
                // The flag is looked at again because a log-in may have come through during the
                // knock; connecting then would cut a good line.
                if (!isAnswered || IsLobbyServerConnected) continue;
            }
            ConnectLobbyServer_Req();
        }
    }

    /// <summary>
    /// The pause is checked before each packet, so a handler that sets it stops the loop at once
    /// and the rest wait for a later tick.
    /// </summary>
    void _ProcessTCPMessage()
    {
        while (!IsWaitRecvPacket && Line.RecvPacket(out var packet)) Take(packet!);
    }

    void Take(Packet packet)
    {
        // Lobby, chat and game server share this switch because they share the line. Their numbers
        // must differ, or the labels would not compile.
        switch (packet.CommandID)
        {
            case (ushort)WY_CONNECT_ACK: _ConnectLobbyServer_Ack(packet); break;
            case (ushort)WY_SEARCHGAME_PVP_ACK: _SearchGameAck(packet); break;
            case (ushort)WY_ITEM_GET_ANNOUNCEMENT_ACK: _ItemGetAnnouncementAck(packet); break;
            case (ushort)WY_ANNOUNCEMENT_NOTICE: _AnnouncementNotice(packet); break;
            case (ushort)WY_FRIEND_ONLINE_ACK: _FriendOnline_Ack(packet); break;
            case (ushort)WY_FRIEND_OFFONLINE_ACK: _FriendOffline_Ack(packet); break;
            case (ushort)WY_CHAT_MSG_ACK: _ChatMsgAct(packet); break;
            case (ushort)WY_CHAT_WHISPER_ACK: _ChatWhisperAct(packet); break;
            case (ushort)WY_CHAT_WHISPER_SUCCESS_ACK: _ChatWhisperSuccessAck(packet); break;
            case (ushort)WY_ENTER_ACK: _ConnectGameServer_Ack(packet); break;
            case (ushort)WY_ENTER_NOTICE: _EnterGameUserNotice(packet); break;
            case (ushort)WY_USERLIST_NOTICE: _GameUserListNotice(packet); break;
            // False marks the server's own start, whose packet brings the average level and rank.
            case (ushort)WY_GAMESTART_NOTICE: _GameStartNotice(packet, false); break;
            default: NetUtil.ProcessRecvPacket_Lobby(packet); break;
        }
    }
}
