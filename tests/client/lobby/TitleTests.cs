/*
 * Takes the client from its start to the lobby by the ways a player has: Google, guest, or the
 * account known from before. Most of the work lies in the inherited StartUp, PlayAsGuest, Name and
 * ArriveInLobby; the tests step in between them where a window, a file or the servers should
 * behave differently. A second StartUp within a test is a restart that finds what the first run
 * has saved, which is why Known/Start can be pressed then. Calling PlayAsGuest with known set
 * leaves the name window, if one comes, to the test.
 */
using System.Collections.Generic;
using Game;

namespace WholeClient.Tests;

/// The start-up as a player goes through it, pressing what he sees.
public class TitleTests : PlayerOnServers
{
    /// <summary>
    /// Identity is compared by number, account and way of login, so a restart that quietly made a
    /// new account would fail.
    /// </summary>
    [Fact]
    public void A_players_google_account_leads_to_the_same_place_again()
    {
        StartUp();
        Press("Ways/Google");
        Name("Abc");
        Press("POP_GraphicSetting/Yes");
        ArriveInLobby();
        var (usn, account) = (Me.USN, Me.Account);
        StartUp();
        Press("Known/Start");
        ArriveInLobby();
        Assert.Equal((usn, account, eLoginType.TYPE_GOOGLE), (Me.USN, Me.Account, Me.LoginType));
    }

    [Fact]
    public void What_the_installation_lacks_is_downloaded_after_a_question()
    {
        StartUp();
        // Set after the start and before the login, because the login is what leads to the
        // question about the download.
        InstalledContent.Folder = "nowhere";
        Press("Ways/Guest");
        Press("POP_TwoButton/Right");
        Press("DownloadUI/OK");
        Name("Abc");
        client.Until(() => Sight.Find("POP_GraphicSetting").Count > 0);
    }

    /// <summary>
    /// Three starts: one to ask for the deletion, one to take it back, and one to prove that the
    /// account works without a further question.
    /// </summary>
    [Fact]
    public void Who_wants_his_account_deleted_may_change_his_mind()
    {
        StartUp();
        PlayAsGuest("Abc");
        Press("POP_GraphicSetting/No");
        ArriveInLobby();
        // The parameter's type is written out to tell the compiler which delegate is meant.
        Assert.True(Ask((QZManager.OnWebNetworkComplete done) => Data.Request_DropOut(done)));

        StartUp();
        Press("Known/Start");
        Read("about to be deleted");
        Press("POP_TwoButton/Right");
        Read("Your account will be kept.");
        StartUp();
        // No name is given, so the lobby can be reached only if the server still knows the account
        // with its name.
        PlayAsGuest("", known: true);
        ArriveInLobby();
    }

    /// <summary>
    /// The name has a space in it and is refused. The focus must leave the field while the message
    /// is up, and closing the message must give it back.
    /// </summary>
    [Fact]
    public void A_name_refused_after_Enter_leaves_the_keys_to_the_message_and_then_takes_them_back()
    {
        StartUp();
        PlayAsGuest("", known: true);
        client.Until(() => Sight.Find("POP_Nickname").Count > 0);
        var window = PopNickname.instance!;
        window.uiinput.Text = "a b";
        window.EnterInput();
        Assert.False(window.uiinput.Focused);
        GlobalUI.instance!.WorkClosePopup();
        Assert.True(window.uiinput.Focused);
    }

    /// <summary>
    /// The wanted name is taken, so the window proposes another, which he accepts. Name and choice
    /// of effects must both survive the restart.
    /// </summary>
    [Fact]
    public void A_guest_chooses_a_name_once_and_is_known_from_then_on()
    {
        StartUp();
        PlayAsGuest("Juno7");
        string offered = "";
        // The proposal replaces the text in the field, so the wait ends when that text is no
        // longer the refused name, and the last value read is kept.
        client.Until(() => (offered = PopNickname.instance!.uiinput.Text) != "Juno7");
        Read($"Juno7 is taken. How about {offered}?");
        // The trailing digit is replaced by a number from 10 to 99: Juno7 may become Juno42.
        Assert.Matches("^Juno[1-9][0-9]$", offered);
        GlobalUI.instance!.WorkClosePopup();
        Read($"Juno7 is taken. How about {offered}?");      // where he writes, after the message has gone
        Press("POP_Nickname/OK");
        Press("POP_GraphicSetting/No");
        ArriveInLobby();
        var (usn, effects) = (Me.USN, Core.Singleton.Get<Option>()!.PostEffect);
        Assert.False(effects);

        StartUp();
        Press("Known/Start");
        ArriveInLobby();
        Assert.Equal((usn, offered, effects),
            (Me.USN, Registry.GetLobbyPlayer(UserSlotType.Master)!.NickName, Core.Singleton.Get<Option>()!.PostEffect));
        // Nothing has been asked of the program itself, such as the restart that a failed version
        // check leads to.
        Assert.Empty(program.Events);
    }

    /// <summary>
    /// Stops the servers at two moments: after the title has appeared, where the login goes on by
    /// itself once they are back, and before the start, where the program has to be restarted.
    /// </summary>
    [Fact]
    public void Without_servers_the_player_is_told_and_goes_on_when_they_are_back()
    {
        StartUp();
        client.Until(() => Sight.Find("Ways/Guest").Count > 0);
        StopServers();
        Press("Ways/Guest");
        Press("POP_TwoButton/Right");
        Read("The server can't be reached.");
        StartServersAgain();
        client.Until(() => Sight.Find("POP_Nickname").Count > 0);

        StopServers();
        StartUp();
        Read("The version couldn't be checked.");
        Press("POP_OneButton/Button");
        // The program merely records the request here, so the test starts the client again itself.
        Assert.Equal(["restart"], program.Events);
        StartServersAgain();
        StartUp();
        client.Until(() => Sight.Find("Known/Start").Count > 0);
    }

    [Fact]
    public void The_back_key_leads_past_the_question_for_effects_but_not_past_the_name()
    {
        StartUp();
        PlayAsGuest("", known: true);
        client.Until(() => Sight.Find("POP_Nickname").Count > 0);
        // The back key must leave the name window standing, or Name below would have nothing to
        // write in.
        GlobalUI.instance!.WorkClosePopup();
        Name("Abc");
        client.Until(() => Sight.Find("POP_GraphicSetting").Count > 0);
        // Here the same key closes the question, and the way to the lobby is open.
        GlobalUI.instance!.WorkClosePopup();
        ArriveInLobby();
    }

    [Fact]
    public void A_change_to_the_start_may_name_the_step_to_go_on_with()
    {
        StartUp();
        client.Until(() => Sight.Find("Ways/Guest").Count > 0);
        StopServers();                              // so no version can be checked
        // Both scenes show the same button, so the new one is told from the old by its presenter.
        var first = Core.ScenePresenter;
        var again = new TransitionSceneCommand("Begin");
        // Names the step as a string, with nameof so that a renamed method is caught by the
        // compiler. Starting there skips the version check, which would fail without servers.
        again.CommandStateCoroutine(nameof(BeginScene.Start_LoginUI));
        Core.PushCommand(again);
        client.Until(() => Core.ScenePresenter != first && Sight.Find("Ways/Guest").Count > 0);
    }

    [Fact]
    public void The_terms_are_read_before_they_can_be_accepted_and_then_the_title_goes_on()
    {
        StartUp();
        client.Until(() => Sight.Find("Ways/Guest").Count > 0);
        ((BeginScene)Core.ScenePresenter!).Start_Terms_UI();
        // Looked for right after the terms have opened, when there must be nothing to agree with
        // yet. The press that follows succeeds once the button has come.
        Assert.Empty(Sight.Find("Pop_Terms/Agree"));
        Press("Pop_Terms/Agree");
        Read("Notifications are on.");
        client.Until(() => Sight.Find("Pop_Terms").Count == 0);
        Assert.True(ClientFileManager.Data.completeCheckTerms);
        PlayAsGuest("Abc");
        client.Until(() => Sight.Find("POP_GraphicSetting").Count > 0);
    }

    /// <summary>
    /// An empty file, JSON that breaks off inside a string, and bare null characters.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"lastLoginType\":\"six")]
    [InlineData("\0\0\0")]
    public void Damaged_files_stop_no_start(string rubbish)
    {
        // Written before the start, so that the client meets the damage when it loads them.
        foreach (string file in (List<string>)["SettingData", "uqz.opt", "Preferences", "GuestAccountInfo"]) Files.Write(file, rubbish);
        StartUp();
        PlayAsGuest("Abc");
        client.Until(() => Sight.Find("POP_GraphicSetting").Count > 0);
        Assert.NotEqual("", Me.Account);
    }

    /// <summary>
    /// Chat is checked by its text staying unchanged, names by the yes or no of the filter. "Essex
    /// Rangers" must pass although it contains a piece of what gets "sexy Rangers" refused; that
    /// last case also proves that the list is not simply empty.
    /// </summary>
    [Fact]
    public void The_lists_of_bad_words_spare_everyday_words()
    {
        StartUp();
        foreach (string words in (string[])["mensaje enviado", "retardo", "оскорблять", "колебаться"])
            Assert.Equal(words, ProhibitWordFilter.ModifyProhibitWord(words, ProhibitWordFilter.EFilterType.Chat));
        foreach (string name in (string[])["Guerra na sexta", "Essex Rangers", "convite enviado"])
            Assert.False(ProhibitWordFilter.IsContainProhibitWord(name, ProhibitWordFilter.EFilterType.Nick), name);
        Assert.True(ProhibitWordFilter.IsContainProhibitWord("sexy Rangers", ProhibitWordFilter.EFilterType.Nick));
    }
}
