/*
 * Tests how LobbyScene lives with its lobby server: logging in, joining again after a loss, chat
 * and whispers, announcements, the steps of a season's end and account linking. The base class
 * supplies the scene and a scripted line. Calls lists the connections that the client opened, Take
 * hands over what it sent since the last Take, Tell lets the server speak, and Seconds lets game
 * time pass. What the player gets to see is read through Box.
 */
using System.Linq;
using System.Net;
using System.Net.Sockets;
using static Game.Tests.ScriptedLine;

namespace Game.Tests;

public sealed class LobbySessionTests : LobbyTest
{
    [Fact]
    public void The_client_logs_in_and_asks_for_its_friends_in_portions()
    {
        // 250 friends do not fit one request. The first byte of each body is its count in
        // hexadecimal: 64, 64 and 32 are 100, 100 and 50.
        for (int i = 0; i < 250; i++) registry.User.friendData[FriendTab.AllFriendList].Add(new() { usn = i });
        EnterLobby();
        Assert.Equal(["lobby:1"], line.Calls);
        Assert.Equal([Message(40002, (ushort)1, "token", 1234L, (byte)0, 0u, "", "")], line.Take());
        // An open line is not enough; only the answer 40003 with 0 in front makes the client count
        // as connected.
        Assert.False(LobbyScene.IsLobbyServerConnected);
        Tell(40003, (byte)0, MyNetId);
        Assert.True(LobbyScene.IsLobbyServerConnected);
        Assert.Equal(MyNetId, registry.GetLobbyPlayer(UserSlotType.Master)!.NetID);
        Assert.Equal(["64", "64", "32"], line.Take().Select(message => message.Split(' ')[1][..2]));
    }

    [Fact]
    public void A_refused_log_in_ends_the_game()
    {
        EnterLobby();
        // Any text in the box and the flag that stays false come from the 1 in front, where 0
        // would mean success.
        Tell(40003, (byte)1);
        Assert.Equal(Text(10029), Box);
        Assert.False(LobbyScene.IsLobbyServerConnected);
    }

    [Fact]
    public void A_lost_server_is_joined_again_by_itself()
    {
        line.Refuses = true;
        EnterLobby();
        // Three calls in eleven seconds: one at once and then one about every five seconds.
        Seconds(11);
        Assert.Equal(3, line.Calls.Count);
        line.Refuses = false;
        Seconds(5);
        Tell(40003, (byte)0, MyNetId);
        line.Calls.Clear();
        // Once the log in is answered, the tries must stop; a timer left running would show up
        // here as another call.
        Seconds(11);
        Assert.Empty(line.Calls);
        line.Close();
        Seconds(6);
        Assert.Single(line.Calls);
        Assert.Equal("", Box);
    }

    // A connection that does not open holds the game up for seconds.
    [Fact]
    public void The_game_goes_on_until_a_lost_server_answers()
    {
        LogIn();
        line.Calls.Clear();
        var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        // The listener was started only to get a free port. It is stopped again, so at first
        // nobody answers at the Door.
        line.Door = ((IPEndPoint)server.LocalEndpoint).Port;
        server.Stop();
        server = new(IPAddress.Loopback, line.Door.Value);
        line.Close();
        for (int tries = 0; tries < 3; tries++)
        {
            Seconds(6);
            // Seconds moves only the game's time; the knocking at the port needs real time as
            // well.
            System.Threading.Thread.Sleep(50);
        }
        // While the port is shut the client must not even begin to connect; the one call comes
        // after the listener has started.
        Assert.Empty(line.Calls);
        server.Start();
        client.Until(() => line.Calls.Count == 1);
        server.Stop();
    }

    [Fact]
    public void Messages_wait_while_a_search_is_prepared()
    {
        LogIn();
        // While this flag is set, packets stay in the queue; the whisper is handled in the first
        // frames after it is cleared.
        LobbyScene.IsWaitRecvPacket = true;
        Tell(2006, "Anna", "_INGAME_WHISPER_", (ushort)1, 1u);
        Assert.Equal("", Box);
        LobbyScene.IsWaitRecvPacket = false;
        client.Frames();
        Assert.Equal($"Anna\n{Text(10030)}\n{Text(10032)}", Box);
    }

    /// <summary>
    /// Channel 0 travels as 1 and 1 as 2, while 5 stays 5. The message to channel 3 must not go out
    /// at all without a party.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 2)]
    [InlineData(5, 5)]
    public void Chat_channels_have_other_numbers_on_the_wire(byte channel, byte wire)
    {
        LogIn();
        scene.RequestChatMessage(channel, "hello");
        scene.RequestChatMessage(3, "to a party that there is not");
        Assert.Equal([Message(2003, wire, "hello")], line.Take());
    }

    [Fact]
    public void A_whisper_without_an_answer_was_not_delivered()
    {
        LogIn();
        for (int i = 0; i < 4; i++)     // each has a second of its own
        {
            scene.RequestChatWhisper("Anna", "psst");
            // Each answer comes after half a second. The four together take two, so one deadline
            // shared by all would already have passed.
            Seconds(.5f);
            Tell(2007, "Anna", "psst");
        }
        Seconds(2);
        Assert.Equal("", Box);
        scene.RequestChatWhisper("Berta", "psst");
        // Berta never answers, so after her second the box reports her whisper, and hers alone.
        Seconds(2);
        Assert.Equal($"Berta\n{Text(10030)}\n{Text(10031)}", Box);
    }

    [Fact]
    public void Only_what_runs_now_is_announced()
    {
        LogIn();
        long now = (long)(Clock.Utc - DateTime.UnixEpoch).TotalSeconds;
        // This one ended five seconds ago and must not be kept.
        Tell(40008, 1u, now - 9, now - 5, "over", (byte)0);
        Tell(40008, 2u, now, now + 99, "first", (byte)0);
        // The same number again replaces the text; it does not add a second notice.
        Tell(40008, 2u, now, now + 99, "second", (byte)0);
        Tell(40008, 3u, now, now + 99, "third", (byte)1);
        Assert.Null(scene.GetAnnouncementNotice(1));
        Assert.Equal("second", scene.GetAnnouncementNotice(2)!.msg);
        Assert.NotNull(scene.GetAnnouncementNotice(3));
        // An empty text takes the announcement back, though its time still runs.
        Tell(40008, 2u, now, now + 99, "", (byte)1);
        Assert.Null(scene.GetAnnouncementNotice(2));
    }

    [Fact]
    public void The_season_ends_with_its_steps()
    {
        Clock.SetDate(Session.Now);
        // The steps run ahead of the end date. After 30 minutes and 10 seconds 69:50 are left and
        // the ten-minute step shows; 10:10 later 59:40 are left and the reset is in progress.
        Data.SeasonInfo = new() { endDate = Clock.Local.AddMinutes(100) };
        EnterLobby();
        Assert.Equal(ESeasonResetStep.None, Data.SeasonResetProgress);
        Seconds(30 * 60 + 10);
        Assert.Equal(ESeasonResetStep.Ten_Minutes_Left, Data.SeasonResetProgress);
        Seconds(10 * 60 + 10);
        Assert.Equal(ESeasonResetStep.InProgress, Data.SeasonResetProgress);
    }

    /// <summary>
    /// The user is logged in with the first type, so only the wish to link that same type brings up
    /// the text.
    /// </summary>
    [Theory]
    [InlineData(eLoginType.TYPE_FACEBOOK, true)]
    [InlineData(eLoginType.TYPE_GOOGLE, false)]
    public void An_account_is_not_linked_with_itself(eLoginType type, bool told)
    {
        LogIn();
        registry.User.LoginType = eLoginType.TYPE_FACEBOOK;
        scene.AccountLink(type);
        Assert.Equal(told ? Text(10037) : "", Box);
    }
}
