/*
 * Drives the chat, the mail form and the strip that tells of finds through the client's own
 * windows. The tests start with Visit, then press, type and read what the screen shows, while
 * Change alters the database behind the client's back. The friends test also runs a second
 * program, reads what that one reports through Hear, and kills it at the end, so two real clients
 * take part in the conversation.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// The chat's windows, with a second program at the other end.
public sealed class ChatTests : PlayerOnServers
{
    static PopChat Chat => PopChat.instance!;

    /// <summary>
    /// Each row becomes "name: text", so one comparison checks sender, wording and order. The
    /// channel's number is its index in objGrid.
    /// </summary>
    static string[] Lines(EChatType channel) =>
        [.. Chat.objGrid[(int)channel].Object.AllInChildren<ChatItem>(true).Select(line => $"{line.uiId.Text}: {line.uiText.Text}")];

    /// <summary>
    /// Waits until the input is unfrozen and focused, because text that is fed earlier has no field
    /// to go to. The frames in between let the field take the text in before it is submitted.
    /// </summary>
    void Say(string words)
    {
        client.Until(() => !Chat.bFreeze && Chat.uiInput.Focused);
        Input.FeedText(words);
        client.Frames();
        Chat.uiInput.Submit();
    }

    [Fact]
    public void Friends_see_each_other_talk_and_whisper_and_a_new_name_shows_at_once()
    {
        using var other = SecondClient.Start(servers.Address, nameof(SecondClient.Talks_until_it_is_killed));
        try
        {
            long friend = long.Parse(SecondClient.Hear(other, "usn"));
            Visit("Falcon7");
            ClearTable();
            Change($"update accounts set nick = 'Otter' where usn = {friend}");
            // A friendship is two rows, one for each direction.
            Change($"insert into friends (usn, f_usn) values ({Me.USN}, {friend}), ({friend}, {Me.USN})");
            ((LobbyScene)Core.ScenePresenter!)._FriendAddReq(friend);

            Press("Chat/Lines");
            foreach (string words in (string[])["안녕하세요", "Привет", "hello"])
            {
                Say(words);
                Assert.Equal(words, SecondClient.Hear(other, "heard"));
                client.Until(() => Lines(EChatType.All).Any(line => line.EndsWith(words)));
                // The name changes only after the first line has been shown. That line therefore
                // keeps Falcon7 and the two later ones carry Heron9; the second and third update
                // change nothing more.
                Change($"update accounts set nick = 'Heron9' where usn = {Me.USN}");
            }
            Read("hello yourself");
            Assert.Equal(["Falcon7: 안녕하세요", "Heron9: Привет", "Heron9: hello", "Otter: hello yourself"],
                Lines(EChatType.All));
            ClearTable();
            // The small chat holds just the last two lines, and its text comes without the names.
            Assert.Equal(["hello", "hello yourself"], LobbyUI.instance!.MiniChat!.uiChat.Select(line => line.uiText.Text));

            Press("Places/Friends");
            Read("Online");
            Press("FriendCell/Whisper");
            Say("psst");
            client.Until(() => Lines(EChatType.Whisper) is ["Otter: Sent: psst"]);
            ClearTable();
            other.Kill();
            client.Until(() => !Sight.Reads("Online"));
        }
        finally { other.Kill(); }
    }

    [Fact]
    public void What_runs_is_announced_and_a_chat_that_is_switched_off_sends_nothing()
    {
        Pass(TimeSpan.FromDays(4));     // a Saturday
        Visit();
        ClearTable();
        Read("Bonus time!");
        Read("An event is running");

        Core.Singleton.Get<Option>()!.Chatting = false;
        Press("Chat/Lines");
        Say("anybody?");
        // Assert.Single also proves that the refusal is the only line, so the words themselves
        // were not added to the chat.
        Assert.StartsWith("System: General chat is off.", Assert.Single(Lines(EChatType.All)));
        Assert.Equal("anybody?", Chat.uiInput.Text);
    }

    [Fact]
    public void A_letter_goes_by_the_mail_program_where_no_mail_server_is_set_and_stays_when_it_was_not_sent()
    {
        Visit("Falcon7");
        ClearTable();
        Write("");
        Assert.Empty(Sight.Find("POP_SendMail/Direct/Send"));
        Press("POP_SendMail/ByProgram/Program");
        // The address is empty, so the question mark follows "mailto:" directly. The subject "a
        // b&한" is escaped to a%20b%26%ED%95%9C; a bare & would begin another parameter.
        Assert.StartsWith("open mailto:?subject=a%20b%26%ED%95%9C&body=ID%20%3AFalcon7%0A%0AUSN%20%3A", program.Events[^1]);

        Settings.Set("Support.Address", "help@example.org");
        Settings.Set("Support.Server", "127.0.0.1");            // where nobody takes letters
        Settings.Set("Support.Password", "secret");
        var form = Write("");
        Press("POP_SendMail/Direct/Send");
        Read("Please fill in all fields.");
        form.MailAddress.Text = "me@example.org";
        Press("POP_SendMail/Direct/Send");
        Read("The message couldn't be sent.");
        // The count of one shows that the form is still open, and its content is still what was
        // written.
        Assert.Equal((1, "Help"), (GlobalUI.instance!.PopupCount, form.Content.Text));

        static SendMail Write(string address)
        {
            GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_SendMail);
            var form = Scene.First<SendMail>()!;
            (form.MailAddress.Text, form.SubJect.Text, form.Content.Text) = (address, "a b&한", "Help");
            return form;
        }
    }

    [Fact]
    public void Only_a_great_find_is_told_to_the_lobby()
    {
        const int drawn = 1;
        var strip = Visit("Falcon7").MiniChat;
        client.Until(() => LobbyScene.IsLobbyServerConnected);
        servers.Players.Give(Me.USN, "AR01201", 1);
        // The find with 4 is reported before the one with 5. The text is read as soon as the strip
        // is active, so if the first had been let through, its text would stand there.
        QZManager.BroadCastGettingItem("AR00501", 4, drawn);
        QZManager.BroadCastGettingItem("AR01201", 5, drawn);
        client.Until(() => strip.objItemBroadCast.Active);
        Assert.Matches("Falcon7.*Lynx", strip.uiItemBroadCastLabel.Text);
    }
}
