/*
 * Checks the lobby server from outside: WireClients connect to its port, Say sends a request and
 * Hear takes the next message of one kind. Messages of two clients have no fixed order between
 * them, so a test hears a notice of the first step before another client takes the second. Until
 * gives the kinds of message heard up to a marker, which is how a test shows that something did
 * not come. Record and Members are the two ends of one check, that the server replaces a false
 * nickname in a party record.
 */
using Game;
using static Game.WYUSER_CHATSERVER_PROTOCOL;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers.Tests;

public sealed partial class LobbyServerTests : WireServers
{
    /// <summary>
    /// Text, Number and Byte each move the packet on, so they must be called in the order of its
    /// fields. The tuples in the assertions rely on C# evaluating their parts from left to right.
    /// </summary>
    static string Text(Packet packet)
    {
        packet.Read(out string text);
        return text;
    }

    static long Number(Packet packet)
    {
        packet.Read(out long number);
        return number;
    }

    /// <summary>
    /// Widened to int so that it compares with plain numbers and with enum values cast to int.
    /// </summary>
    static int Byte(Packet packet)
    {
        packet.Read(out byte number);
        return number;
    }

    [Fact]
    public void Only_who_has_logged_in_is_served()
    {
        using var stranger = new WireClient(5);
        stranger.Connect(lobby.Port, NetContent.eServerType.LobbyServer);
        stranger.Say(WY_CHAT_MSG_REQ, packet => { packet.Write((byte)1); packet.Write("let me in"); });
        // The number is the client's own but the token is not, and the answer must be 1, where a
        // party answer of success is 0.
        stranger.Say(WY_CONNECT_REQ, packet => { packet.Write((ushort)1); packet.Write("somebody's token"); packet.Write(5L); });
        Assert.Equal(1, Byte(stranger.Hear(WY_CONNECT_ACK)));
    }

    /// On a busy machine the log-in of a line that the client has given up is read after that of the next one.
    [Fact]
    public void A_log_in_that_comes_late_ends_neither_the_newer_line_nor_its_search()
    {
        using var given = new WireClient(1);
        given.Connect(lobby.Port, NetContent.eServerType.LobbyServer);
        using var early = new WireClient(2);
        early.EnterLobby(lobby.Port);           // by then the server knows the line before
        // The same player as on the line given up, now on a newer one. His search has to be under
        // way before the old line sends its log-in, or the test would not show that the search
        // survives.
        var player = Join(1);
        Queue(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch, player);
        given.Say(WY_CONNECT_REQ, packet => { packet.Write((ushort)1); packet.Write(given.Token); packet.Write(given.Usn); });
        Assert.Equal(0, Byte(player.Hear(WY_SEARCHGAME_PVP_ACK)));
    }

    [Fact]
    public void Friends_talk_and_see_each_other_come_and_go()
    {
        var (anna, berta, stranger) = (Join(1), Join(2), Join(20));
        // The first byte counts the numbers that follow. Player 3 is not there yet and player 20
        // is there but no friend, so only player 2 comes back, with a count of 1.
        anna.Say(WY_FRIEND_LIST_REQ, packet => { packet.Write((byte)3); packet.Write(2L); packet.Write(3L); packet.Write(20L); });
        var online = anna.Hear(WY_FRIEND_ONLINE_ACK);
        Assert.Equal((1, 2), (Byte(online), Number(online)));
        var carla = Join(3);
        online = anna.Hear(WY_FRIEND_ONLINE_ACK);
        Assert.Equal((1, 3), (Byte(online), Number(online)));

        anna.Say(WY_CHAT_MSG_REQ, packet => { packet.Write((byte)1); packet.Write("hello"); });
        // Lobby chat goes to the sender and to strangers as well, unlike the news of who is
        // online.
        foreach (var reader in (WireClient[])[anna, berta, stranger])
        {
            var line = reader.Hear(WY_CHAT_MSG_ACK);
            Assert.Equal((1, "player1", "hello"), (Byte(line), Text(line), Text(line)));
        }
        anna.Say(WY_CHAT_WHISPER_REQ, packet => { packet.Write("nobody"); packet.Write("psst"); });
        anna.Say(WY_CHAT_WHISPER_REQ, packet => { packet.Write("player2"); packet.Write("psst"); });
        Assert.Equal("player1", Text(berta.Hear(WY_CHAT_WHISPER_ACK)));
        // The first success names player2, so the whisper to "nobody" before it brought none.
        Assert.Equal("player2", Text(anna.Hear(WY_CHAT_WHISPER_SUCCESS_ACK)));

        // Only the connection is cut, without a request to leave; the friend must hear of it all
        // the same.
        carla.Line.Disconnect();
        Assert.Equal(3, Number(anna.Hear(WY_FRIEND_OFFONLINE_ACK)));
    }

    [Fact]
    public void Announcements_reach_those_who_come_later_too()
    {
        var early = Join(1);
        lobby.Announce("over", TimeSpan.Zero);
        lobby.Announce("party tonight", TimeSpan.FromHours(1));
        // The early client hears both announcements by index. The late one hears index 2 first,
        // because number 1 had no time left when she joined.
        foreach (var (client, index) in ((WireClient, uint)[])[(early, 1), (early, 2), (Join(2), 2)])
        {
            client.Hear(WY_ANNOUNCEMENT_NOTICE).Read(out uint heard);
            Assert.Equal(index, heard);
        }
    }

    [Fact]
    public void Who_is_in_a_match_is_still_there_but_cannot_read()
    {
        var (anna, berta) = (Join(1), Join(2));
        // The friend list goes out before the match begins, so that a wrong report of berta going
        // offline would reach anna.
        anna.Say(WY_FRIEND_LIST_REQ, packet => { packet.Write((byte)1); packet.Write(2L); });
        Search(eMatchType.NormalMatch, ePlayType.Individual, eModeType.DeathMatch, berta);
        Play(berta);
        anna.Say(WY_CHAT_WHISPER_REQ, packet => { packet.Write("player2"); packet.Write("psst"); });
        Assert.DoesNotContain((ushort)WY_FRIEND_OFFONLINE_ACK, anna.Until((ushort)WY_CHAT_WHISPER_SUCCESS_ACK));
        // The answer carries berta's name although the test whispers nothing on her behalf.
        var answer = anna.Hear(WY_CHAT_WHISPER_ACK);
        Assert.Equal(("player2", "_INGAME_WHISPER_"), (Text(answer), Text(answer)));
    }

    [Fact]
    public void Who_plants_the_bomb_in_one_match_defends_in_the_next_whatever_others_play_meanwhile_and_nobody_keeps_his_start()
    {
        var (anna, berta) = (Join(1), Join(2));
        var (teams, starts) = (new List<(byte, byte)>(), new HashSet<int>());
        for (int match = 0; match < 3; match++)
        {
            // The two play in turn, each match over before the next search. A side counted for the
            // whole server instead of for each player would give them different sides here.
            foreach (var player in (WireClient[])[anna, berta])
            {
                Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.Demolition, player);
                EnterRoom(player);
                player.Line.Disconnect();
                EnterLobby(player);
            }
            teams.Add((anna.Team, berta.Team));
            // Seats run on across both sides of five, so seats 2 and 7 are the same start, number
            // 2. Three different remainders mean that no start came twice.
            starts.Add(anna.Seat % 5);      // of her side
        }
        Assert.Equal([(0, 0), (1, 1), (0, 0)], teams);
        Assert.Equal(3, starts.Count);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(4, 0)]
    public void Sides_go_on_taking_turns_after_the_server_has_been_down(int played, byte side)
    {
        // An even number of matches played leads to side 0 and an odd one to side 1, so 4 gives 0,
        // in step with the turns 0, 1, 0 of the test above.
        accounts.Demolitions = played;
        var anna = Join(1);
        Search(eMatchType.NormalMatch, ePlayType.Team, eModeType.Demolition, anna);
        EnterRoom(anna);
        Assert.Equal(side, anna.Team);
    }

    /// <summary>
    /// The nickname is false on purpose: Members expects "player" and the number in its place.
    /// isReady is left unset, so a guest who answers with this record is not ready yet.
    /// </summary>
    static void Record(Packet packet, long usn) =>
        new PartyMemberInfo { usn = usn, nickname = "somebody else", charItemCode = "CZ00001" }.Write(packet);

    [Fact]
    public void A_party_goes_to_its_match_together_and_meets_again()
    {
        var (anna, berta) = (Join(1), Join(2));
        anna.Say(WY_PARTY_INVITE_REQ, packet =>
        {
            foreach (byte part in (byte[])[6, 5, 0]) packet.Write(part);
            packet.Write((ushort)eGameMode.Normal_Team_DeathMatch_Mode);
            packet.Write(2L);
            packet.Write("player2");
            Record(packet, 1);
        });
        berta.Hear(WY_PARTY_RESPONSE_ACK).Read(out uint party);
        berta.Say(WY_PARTY_RESPONSE_REQ, packet =>
        {
            packet.Write((byte)0);
            packet.Write(party);
            packet.Write(1L);
            packet.Write("player1");
            Record(packet, 2);
        });
        // Fixes the order for the master: first she enters the party, then she reads that the
        // invitation was accepted.
        Assert.DoesNotContain((ushort)WY_PARTY_INVITE_ACK, anna.Until((ushort)WY_PARTY_ENTER_SUCCESS_ACK));
        Assert.Equal(0, Byte(anna.Hear(WY_PARTY_INVITE_ACK)));
        Assert.Equal([1, 2], Members(berta));

        anna.Say(WY_PARTY_START_BATTLE_REQ);
        Assert.Equal((int)PARTY_BATTLE_START_RESULT.PBSR_NOT_ALL_READY, Byte(anna.Hear(WY_PARTY_START_BATTLE_ACK)));
        berta.Say(WY_PARTY_READY_BATTLE_REQ, packet => packet.Write((byte)1));
        // Without this wait the second start could reach the server before berta's ready and be
        // refused like the first.
        anna.Hear(WY_PARTY_READY_BATTLE_NOTICE);
        anna.Say(WY_PARTY_START_BATTLE_REQ);
        Play(anna, berta);

        EnterLobby(anna);
        EnterLobby(berta);
        anna.Say(WY_PARTY_AGAIN_REQ, packet => { packet.Write(party); packet.Write((byte)1); Record(packet, 1); });
        anna.Hear(WY_PARTY_ENTER_SUCCESS_ACK);
        // Only anna has asked to go on, yet the list still holds both, so berta kept her place
        // through the match.
        Assert.Equal([1, 2], Members(berta));
        anna.Say(WY_PARTY_LEAVE_REQ);
        // When the master leaves, the other member hears first who went and then who is master
        // now.
        Assert.Equal(1, Number(berta.Hear(WY_PARTY_LEAVE_NOTICE)));
        Assert.Equal(2, Number(berta.Hear(WY_PARTY_HOST_NOTICE)));
    }

    [Fact]
    public void A_lost_line_keeps_the_place_in_a_party_and_a_new_program_gives_it_up()
    {
        var (anna, berta) = (Join(1), Join(2));
        Invite(anna, 2, eGameMode.Normal_Team_DeathMatch_Mode, 4);
        Accept(berta, anna);
        Members(anna);
        berta.Line.Disconnect();
        // Shows that the server has noticed the lost line before berta comes back; otherwise her
        // return could be read first.
        anna.Hear(WY_PARTY_READY_BATTLE_NOTICE);
        EnterLobby(berta);
        // Accept does not hand back the party's number, so it is written here as 1.
        berta.Say(WY_PARTY_AGAIN_REQ, packet => { packet.Write(1u); packet.Write((byte)0); Record(packet, 2); });
        Assert.Equal([1, 2], Members(anna));

        Invite(anna, 3, eGameMode.Normal_Team_DeathMatch_Mode, 4);
        // The same player with another token counts as a newly started program, and her old place
        // is given up rather than resumed.
        Join(2, "new token 2");
        Assert.Equal(2, Number(anna.Hear(WY_PARTY_LEAVE_NOTICE)));
    }

    [Fact]
    public void Who_asks_a_member_of_another_party_reads_where_he_is()
    {
        var (anna, berta, carla) = (Join(1), Join(2), Join(3));
        Invite(anna, 2, eGameMode.Normal_Team_DeathMatch_Mode, 4);
        Accept(berta, anna);
        // Berta must be a member by the time carla asks, or carla's invitation would be an
        // ordinary one.
        Members(anna);
        Invite(carla, 2, eGameMode.Normal_Team_DeathMatch_Mode, 4);
        Assert.Equal(PARTY_INVITE_RESULT.PIR_UNABLE_READY_TO_PLAY, (PARTY_INVITE_RESULT)Byte(carla.Hear(WY_PARTY_INVITE_ACK)));
    }

    /// <summary>
    /// Takes the next member list and returns the numbers in the order sent. Tests also call it
    /// just to wait until a change in the party has arrived.
    /// </summary>
    static List<long> Members(WireClient client)
    {
        var list = client.Hear(WY_PARTY_MEMBER_LIST_NOTICE);
        list.Read(out uint _);
        list.Read(out long _);
        var members = new List<long>();
        for (int left = Byte(list); left > 0; left--)
        {
            list.Read(out long usn);
            var member = new PartyMemberInfo();
            // The whole record has to be read even though only the number is returned, because the
            // next member begins right after it.
            member.Read(list);
            Assert.Equal("player" + usn, member.nickname);      // whatever his client has said
            members.Add(usn);
        }
        return members;
    }

    [Fact]
    public void Clan_members_hear_only_what_is_true()
    {
        var (leader, member) = (Join(1), Join(2));
        // An ordinary member claims both in the leader's name, and neither may be passed on.
        foreach (var news in (CLAN_UPDATE_TYPE[])[CLAN_UPDATE_TYPE.CUT_KICK, CLAN_UPDATE_TYPE.CUT_CLANMARK_CHANGED])
            member.Say(WY_CLAN_UPDATE_REQ, packet => Change(packet, 1, news));
        leader.Say(WY_CLAN_UPDATE_REQ, packet => Change(packet, 1, CLAN_UPDATE_TYPE.CUT_CLANMARK_CHANGED));
        var heard = new List<(long, int)>();
        do
        {
            var notice = member.Hear(WY_CLAN_UPDATE_NOTICE);
            long usn = Number(notice);
            Text(notice);
            // The change of the mark is the last true news and ends the loop. A kick heard before
            // it would make the list longer than expected.
            heard.Add((usn, Byte(notice)));
        }
        while (heard[^1].Item2 != (int)CLAN_UPDATE_TYPE.CUT_CLANMARK_CHANGED);
        Assert.Equal([(2, (int)CLAN_UPDATE_TYPE.CUT_LOGIN), (1, (int)CLAN_UPDATE_TYPE.CUT_CLANMARK_CHANGED)], heard);

        static void Change(Packet packet, long usn, CLAN_UPDATE_TYPE news)
        {
            packet.Write(usn);
            packet.Write("");
            packet.Write((byte)news);
            packet.Write(7u);
        }
    }
}
