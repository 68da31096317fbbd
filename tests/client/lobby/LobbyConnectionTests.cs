/*
 * Runs the full client against live servers and checks what passes between it and them: chat,
 * online friends, clan news, reconnecting and matchmaking. Tests that need another player make one
 * by direct web queries and put him on the lobby line as a WireClient. What he does reaches the
 * client through the servers, so client.Until waits for the client's own state to change before
 * the test goes on. Where a web query changes something, the announcement on the lobby line comes
 * after it.
 */
using System.Text.RegularExpressions;
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;

namespace WholeClient.Tests;

/// The real client on the real servers, beside a second one on the wire.
public sealed class LobbyConnectionTests : ClientOnServers
{
    /// <summary>
    /// Goes with every direct web query, so the server sees a caller other than the client under
    /// test.
    /// </summary>
    readonly Caller second = new("other");

    static NetContent Line => Core.Singleton.Get<GameNet>()!.TCP!;

    [Fact]
    public void Friends_see_and_hear_each_other()
    {
        LogIn();
        long me = Me.USN;
        var (friend, token) = Other();
        Serve($"u1=76&u2={friend}&u3={me}");
        Assert.True(Ask(done => Calls.ChangeFriendState(me, friend, "N", done)));
        // Called directly, because Serve would fail on any answer without a result of 1.
        Assert.Contains("-602", servers.Players.Serve($"u1=77&u2={me}&u3={friend}&u4=D", second));       // nobody speaks for another
        using var other = new WireClient(friend, token);
        other.EnterLobby(servers.Lobby.Port);

        // The friendship and the friend's connection both exist before the client starts anew, so
        // it has to learn of them on entering the lobby.
        Restart();
        var scene = EnterLobby();
        client.Until(() => Data.isOnlineFriend(friend));
        scene.RequestChatMessage(0, "hello");
        var line = other.Hear(WY_CHAT_MSG_ACK);
        // Fields come off the packet in the order they were written, so the two before the text
        // must be read first.
        line.Read(out byte _);
        line.Read(out string _);
        line.Read(out string text);
        Assert.Equal("hello", text);
        other.Line.Disconnect();
        client.Until(() => !Data.isOnlineFriend(friend));
    }

    // What another player's client asks of the web server.
    string Serve(string query)
    {
        string answer = servers.Players.Serve(query, second);
        Assert.Contains("\"result\":1", answer);
        return answer;
    }

    (long Usn, string Token) Other()
    {
        // A reply with "usn":42 yields 42; without the field the group is empty and long.Parse
        // throws, which ends the test here.
        string reply = Serve("u1=15&u2=D&u3=device-2");
        return (long.Parse(Regex.Match(reply, "\"usn\":(\\d+)").Groups[1].Value),
            Regex.Match(reply, "\"user_token\":\"(\\w+)").Groups[1].Value);
    }

    [Fact]
    public void The_founder_of_a_clan_sees_a_player_join_rise_and_leave()
    {
        EnterLobby();
        // The local second is the player's number and hides the field; Serve still uses the field
        // as caller.
        var (second, token) = Other();
        Serve($"u1=16&u2={second}&u3=Second");
        // Written straight to the database, so the client knows nothing of the nick and gold until
        // Reload.
        Change($"update accounts set nick = 'First', exp = 9000, gold = 12000 where usn = {Me.USN}");
        Reload();
        Assert.True(Ask(done => Calls.GetClanCreation("Herons", "1_2_3_4", done)));
        Assert.True(Ask(done => Calls.GetMyClanName(done)));
        Assert.True(Ask(done => Calls.GetMyClanInfo(done)));
        var clan = ClanUtil.myClan;
        Assert.True(clan.IsClanMaster() && ClanUtil.CheckRemainAttendance());
        NetUtil.OnSend_WY_CLAN_UPDATE_REQ(Me.USN, Me.NickName, CLAN_UPDATE_TYPE.CUT_CREATE, eClanJoinType.Free);

        using var other = new WireClient(second, token);
        other.EnterLobby(servers.Lobby.Port);
        // The query makes the membership and Tell announces it; the wait wants both the count and
        // the online list to have followed.
        Serve($"u1=204&u2={second}&u3={clan.clid}");
        Tell(CLAN_UPDATE_TYPE.CUT_JOIN);
        client.Until(() => clan.memberCount == 2 && ClanUtil.myMemberOnlineList.ContainsKey(second));

        Assert.True(Ask(done => Calls.GetClanAppointAdmin(second, 1, done)));
        NetUtil.OnSend_WY_CLAN_UPDATE_REQ(second, "Second", CLAN_UPDATE_TYPE.CUT_ADMIN1_CHANGED, eClanJoinType.Free);
        client.Until(() => clan.IsClanAdmin("Second", eClanPosition.Admin1));

        Serve($"u1=218&u2={clan.clid}&u3={second}");
        Tell(CLAN_UPDATE_TYPE.CUT_LEAVE);
        client.Until(() => clan.memberCount == 1);
        Assert.False(clan.IsClanAdmin("Second") || ClanUtil.myMemberOnlineList.ContainsKey(second));

        void Tell(CLAN_UPDATE_TYPE news) => other.Say(WYUSER_LOBBYSERVER_PROTOCOL.WY_CLAN_UPDATE_REQ, packet =>
        {
            packet.Write(second);
            packet.Write("Second");
            packet.Write((byte)news);
            packet.Write(clan.clid);
            packet.Write(clan.clanName);
            packet.Write("1_2_3_4");
            packet.Write((byte)eClanJoinType.Free);
        });
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_lobby_finds_its_server_again_within_seconds(bool allServers)
    {
        EnterLobby();
        if (allServers) RestartServers();
        else servers.RestartLobby();
        // Right after the restart the flags could still show the old connection, so 350 frames
        // pass before they are asked.
        client.Frames(7 * 50);
        client.Until(() => LobbyScene.IsLobbyServerConnected && Line.IsConnected());
    }

    [Fact]
    public void A_search_leads_into_a_room_of_the_game_server()
    {
        var scene = EnterLobby();
        servers.Lobby.SearchSeconds = .1f;
        Registry.ModeInfo = DataAsset.Create<ovModeInfo>();
        (Registry.ModeInfo.matchType, Registry.ModeInfo.playType, Registry.ModeInfo.modeType) =
            (eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch);
        scene.StartGameMatch();
        client.Until(() => Registry.BattleRoom.Players.Count == 10);
        Assert.Equal(NetContent.eServerType.GameServer, Line.ConnectedServerType);
        // Looked up by his lobby NetID, he must be in the room under the same number as the host.
        var me = Registry.BattleRoom.GetPlayer(Registry.GetLobbyPlayer(UserSlotType.Master)!.NetID)!;
        Assert.Equal((Registry.HostID, "AR00501"), (me.NetID, me.EquippedWeapon[0].itemcode));
    }
}
