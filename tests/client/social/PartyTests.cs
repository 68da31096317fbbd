using System.Diagnostics;
using System.Threading;
using Game;

namespace WholeClient.Tests;

/// One of two whole clients that play together.
public abstract class PartyPlayer(string address = "") : PvpPlayer(address)
{
    /// Waits no faster than the clock on the wall: the other program and the servers go by that.
    protected void Await(Func<bool> condition, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var limit = Stopwatch.StartNew(); !condition(); Thread.Sleep(20))
        {
            Assert.True(limit.Elapsed.TotalSeconds < 90, $"waited in vain for {what}; {string.Join("; ", client.Problems)}\n{Sight.Tree()}");
            client.Frames();
        }
    }

    protected void Chat(string words)
    {
        MultiPvP_Party.instance!.uiChatting.chatInput.Text = words;
        MultiPvP_Party.instance.uiChatting.chatInput.Submit();
    }

    /// To its end, and back into the room.
    protected void PlayBeside(string mate)
    {
        Await(() => Core.ScenePresenter is InGameScene && Registry.IsMultiGamePlayStart);
        Assert.Equal(Registry.MyPlayer!.TeamID, Registry.BattleRoom.Players.Find(player => player.NickName == mate)!.TeamID);
        Await(() => Sight.Find("Result/Leave").Count > 0);
        Press("Result/Leave");
        Await(() => Here == ELobbyPage.MultiPVP_Party && Party.partyMemberList.Count == 2);
        Core.Presenter.Get<UI_BeforeLoadBundle>()!.CloseAllPopups();
        ClearTable();
    }
}

public sealed class PartyTests : PartyPlayer
{
    [Theory]
    [InlineData("Online/Team")]
    [InlineData("Alone/Bots")]
    public void Two_friends_form_a_party_play_in_one_team_and_the_second_leads_when_the_first_has_left(string mode)
    {
        (servers.Lobby.SearchSeconds, servers.Lobby.PlaySeconds) = (0, 2);
        using var other = SecondClient.Start<PartyGuest>(servers.Address, nameof(PartyGuest.Joins_at_the_third_invitation));
        try
        {
            Arrive("Leader");
            Change($"update accounts set UnlockIndex = 15 where usn = {Me.USN}");
            Reload();
            Befriend(long.Parse(SecondClient.Hear(other, "usn")));
            Lead(mode);
            Assert.Equal("Guest7", SecondClient.Hear(other, "leads"));
        }
        finally
        {
            other.Kill();
        }
    }

    void Befriend(long friend)
    {
        Change($"insert into friends (usn, f_usn) values ({Me.USN}, {friend}), ({friend}, {Me.USN})");
        ((LobbyScene)Core.ScenePresenter!).ConnectLobbyServer_Req();
        Await(() => Data.isOnlineFriend(friend));
    }

    void Lead(string mode)
    {
        Choose(mode);
        if (Util.IsBotDeathMatch()) Press("Main/Mode");
        Press("Gear/Party");
        foreach (string answer in (string[])["has declined", "No answer", "has accepted"])
        {
            Press("Invitation_Bt");
            Await(() => Shows(EPopUpMenu.POP_Invite_Obtain));
            Assert.Contains(answer, Scene.First<PopInviteCheck_Obtain>()!.message.Text);
            ClearTable();
        }
        Await(() => Party.partyMemberList.Count == 2);
        Assert.Empty(Sight.Find("Invitation_Bt"));
        Press("GameStart_Bt/On");
        Await(() => Shows(EPopUpMenu.POP_Invite_Obtain));
        Assert.Contains("Guest7", Scene.First<PopInviteCheck_Obtain>()!.message.Text);
        ClearTable();

        Chat("Ready?");
        Await(() => Sight.Find("Taken/Ready").Count == 1);
        Press("GameStart_Bt/On");
        PlayBeside("Guest7");
        Await(() => MultiPvP_Party.instance!.uiChatting.textList.Count > 0 && Party.IsRoomMaster());
        LobbyUI.instance!.ChangePrevPage();
        Await(() => !Util.IsInParty_onServer());
        Assert.Equal(ELobbyPage.MultiPVP, Here);
    }
}

/// The other friend, in a process of his own.
public sealed class PartyGuest() : PartyPlayer(SecondClient.Address)
{
    [Fact(Explicit = true)]
    public void Joins_at_the_third_invitation()
    {
        Arrive("Guest7");
        SecondClient.Tell("usn", Me.USN);
        Await(() => Shows(EPopUpMenu.POP_Invite_Check));
        GlobalUI.instance!.WorkClosePopup();
        Await(() => Shows(EPopUpMenu.POP_Invite_Check));
        while (Shows(EPopUpMenu.POP_Invite_Check)) client.Frames(1, .1f);
        Await(() => Shows(EPopUpMenu.POP_Invite_Check));
        Press("POP_Invite_Check/Yes");
        Await(() => Here == ELobbyPage.MultiPVP_Party && MultiPvP_Party.instance!.uiChatting.textList.Count > 0);
        Press("GameReady_Bt/On");
        PlayBeside("Leader");

        // Until the leader is back to hear it.
        Await(() =>
        {
            if (Clock.Frame % 25 == 0) Chat("Back");
            return Party.IsRoomMaster();
        });
        Assert.True(Party.partyMemberList.Count == 1 && Sight.Find("GameStart_Bt/On").Count == 1);
        SecondClient.Tell("leads", Me.NickName);
    }
}
