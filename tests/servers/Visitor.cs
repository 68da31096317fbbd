/*
 * Plays through the client's own windows, for tests that derive from it. StartUp boots the client,
 * Press and Read wait for what is on the screen, and Visit joins the steps from the title to the
 * finished lobby. The waiting goes through client.Until, so a step may be called before its window
 * is there.
 */
using System.Collections.Generic;
using Game;

namespace Servers.Tests;

/// A player who goes through the program by pressing what he sees.
public abstract class Visitor : Online
{
    protected readonly RecordedApplication program = new();

    protected void StartUp()
    {
        // Servers, content and host are put in place before client.StartUp, which boots with them.
        client.Restart();
        UseServers();
        InstalledContent.Register();
        App.Host = program;
        client.StartUp();
        Input.FeedKey(Key.Space, true);         // the title is cut short
        client.Frames();
        Input.FeedKey(Key.Space, false);
    }

    protected void Press(string button)
    {
        client.Until(() => Sight.Find(button).Count > 0);
        Sight.Find(button)[0].Get<Button>()!.OnClick();
        // The click's effects get their frames before the next step looks at the screen.
        client.Frames();
    }

    protected void Read(string words) => client.Until(() => Sight.Reads(words));

    protected void ArriveInLobby() => client.Until(() => Core.ScenePresenter is not BeginScene);

    /// A new guest, until his lobby is complete.
    protected LobbyUI Visit(string name = "Abc")
    {
        StartUp();
        PlayAsGuest(name);
        Press("POP_GraphicSetting/No");
        return Lobby();
    }

    protected LobbyUI Lobby()
    {
        // An instance alone is not enough: its setup and its character must be there too.
        client.Until(() => LobbyUI.instance != null && LobbyUI.instance!.isInitLobby && LobbyUI.instance.objCharacter != null);
        return LobbyUI.instance!;
    }

    protected void PlayAsGuest(string name, bool known = false)
    {
        Press("Ways/Guest");
        Press("POP_TwoButton/Right");
        // With known set, no name is entered and the nickname window is not waited for.
        if (!known) Name(name);
    }

    protected void Name(string name)
    {
        client.Until(() => Sight.Find("POP_Nickname").Count > 0);
        PopNickname.instance!.uiinput.Text = name;
        Press("POP_Nickname/OK");
    }

    /// Closes the windows of the day, and the guide.
    protected void ClearTable()
    {
        // Frames run after each closing, before the windows are counted again.
        for (; GlobalUI.instance!.PopupCount > 0; client.Frames()) GlobalUI.instance.WorkClosePopup();
        foreach (var guide in Sight.Find("Guide")) guide.Get<LobbyPlayGuide>()!.Close();
    }
}
