using Game;
using static Game.EPopUpMenu;

namespace WholeClient.Tests;

/// Two friends on different steps of unlocks, each with a whole client.
public sealed class PartyTests : IDisposable
{
    readonly OnlineMatch match = new(withGuest: true);

    OnlinePlayer Host => match.Host;
    Guest Guest => match.Guest;

    static PartyInviteInfo Party => GameRegistry.Current!.PartyInviteInfo;
    static ELobbyPage Here => LobbyUI.instance!.GetCurrentPage();
    static MultiPvP_Party Room => MultiPvP_Party.instance!;

    static bool Shows(EPopUpMenu pop) => GlobalUI.instance!.IsShow(pop);
    static bool Sees(string path) => Sight.Find(path).Count > 0;
    static void Press(string button) => Sight.Find(button)[0].Get<Button>()!.OnClick();

    public PartyTests()
    {
        var (host, guest) = (Host.User.USN, Guest.Ask(player => player.User.USN));
        OnlinePlayer.Stored($"insert into friends (usn, f_usn) values ({host}, {guest}), ({guest}, {host}) returning 1");
        OnlinePlayer.Stored($"update accounts set UnlockIndex = 15 where usn = {guest} returning 1");
        bool listed = false;
        var data = Core.Presenter.Get<QZManager>()!;
        data.Run(data.FriendList(FriendTab.Normal, _ => listed = true));
        match.Until(() => listed);
        ((LobbyScene)Core.ScenePresenter!).ConnectLobbyServer_Req();
        match.Until(() => data.isOnlineFriend(guest));
    }

    public void Dispose() => match.Dispose();

    void OpenRoom(eGameMode mode)
    {
        LobbyUI.instance!.ChangeTargetPage(ELobbyPage.MultiPVP, (int)mode);
        if (Util.IsBotDeathMatch())
        {
            Press("Main/Mode");
            Press("Map/Right");
        }
        Press("Gear/Party");
        match.Until(() => Sees("Invitation_Bt"));
    }

    void Invite()
    {
        match.Play(.5f);        // the list of friends has come
        Press("Invitation_Bt");
        match.Until(() => Guest.Ask(_ => Shows(POP_Invite_Check)));
    }

    void HostIsTold(string words, float within = 10)
    {
        match.Until(() => Shows(POP_Invite_Obtain), within);
        Assert.Contains(words, Scene.First<PopInviteCheck_Obtain>()!.message.Text);
        match.Until(() => !Shows(POP_Invite_Obtain));
    }

    void Join()
    {
        Invite();
        Guest.Do(_ => Press("POP_Invite_Check/Yes"));
        HostIsTold("has accepted");
        match.UntilAll(_ => Here == ELobbyPage.MultiPVP_Party && Party.partyMemberList.Count == 2);
    }

    [Fact]
    public void Every_invitation_gets_one_answer_and_the_second_leads_when_the_first_has_left()
    {
        OpenRoom(eGameMode.Normal_Team_DeathMatch_Mode);
        Invite();
        Guest.Do(_ => GlobalUI.instance!.WorkClosePopup());
        HostIsTold("has declined");
        Invite();
        HostIsTold("No answer", within: 31);
        Join();
        Assert.False(Sees("Invitation_Bt"));

        foreach (var (place, isMine) in new[] { (0, true), (1, false) })
        {
            Room.Object.AllInChildren<PartyItem>(false)[place].OnClick_Item();
            match.Until(() => Shows(POP_PvP_UserInfo) && !Shows(POP_Stop) && !Shows(POP_AlphaStop));
            Assert.Equal(isMine, Scene.First<PopPvPUserInfo>()!.IsMyInfo);
            GlobalUI.instance!.PopUpClose(POP_PvP_UserInfo);
        }

        Room.uiChatting.chatInput.Text = "Ready?";
        Room.uiChatting.chatInput.Submit();
        match.UntilAll(_ => Room.uiChatting.textList.Count == 1);
        Press("GameStart_Bt/On");
        HostIsTold("Visitor");

        LobbyUI.instance!.ChangePrevPage();
        match.Until(() => !Util.IsInParty_onServer() && Guest.Ask(_ => Party.IsRoomMaster() && Sees("GameStart_Bt/On")));
        Assert.Equal(ELobbyPage.MultiPVP, Here);
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void An_invitation_that_is_accepted_during_a_request_leaves_no_overlay()
    {
        Guest.Do(_ => Press("Places/Friends"));
        match.Until(() => Guest.Ask(_ => Sees("FriendCell/Medal") && !Main_Friend.Instance!.isReporting));
        OpenRoom(eGameMode.Normal_Team_DeathMatch_Mode);
        Guest.Do(_ =>
        {
            LateAnswer.HoldAll();
            Press("FriendCell/Visit");
        });
        Join();
        Guest.Do(_ => LateAnswer.LetThrough());
        match.Until(() => Guest.Ask(_ => !Main_Friend.Instance!.isReporting));
        Assert.True(Guest.Ask(_ => Here == ELobbyPage.MultiPVP_Party && GlobalUI.instance!.PopupCount == 0));
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void A_whisper_shows_in_the_chat_of_both()
    {
        Press("Places/Friends");
        match.Until(() => Sees("FriendCell/Whisper"));
        Press("FriendCell/Whisper");
        match.Play(.1f);
        PopChat.instance!.uiInput.Text = "псст 쉿";
        PopChat.instance.uiInput.Submit();
        match.UntilAll(_ => Sight.Reads("псст 쉿"));
        Assert.Equal(EChatType.Whisper, Guest.Ask(_ => LobbyUI.instance!.MiniChat!.uiChat[0].eChatType));
    }

    [Theory]
    [InlineData(eGameMode.Normal_Team_DeathMatch_Mode)]
    [InlineData(eGameMode.AI_Individual_DeathMatch_Mode)]
    public void A_party_plays_in_one_team_and_meets_again_in_its_room(eGameMode card)
    {
        Host.Servers.Lobby.PlaySeconds = 5;
        OpenRoom(card);
        Join();
        Guest.Do(_ => Press("GameReady_Bt/On"));
        match.UntilAll(_ => Sees("Taken/Ready"));
        Assert.False(Guest.Ask(_ => Room.uiBasicInfo.invenButton.Enabled));
        Press("GameStart_Bt/On");
        match.UntilAll(player => player.IsLoaded, 20);
        match.UntilAll(player => player.IsPlaying, 20);
        Assert.Equal(Util.GetGameTypeIndex(), Guest.Ask(_ => Util.GetGameTypeIndex()));
        if (Util.IsBotDeathMatch()) match.All(_ => Assert.Equal(3012, Util.GetCurrBattleInfo()!.iFactoryIndex));
        Assert.True(Host.Other.IsMyPlayerTeam());

        match.UntilAll(player => player.SeesResult, 30);
        match.ReturnToLobby();
        match.UntilAll(_ => Here == ELobbyPage.MultiPVP_Party && Party.partyMemberList.Count == 2 && Util.IsInParty_onServer());
        Assert.True(Party.IsRoomMaster() && Guest.Ask(_ => Sees("GameReady_Bt/On")));
        match.All(player => Assert.Empty(player.Problems));
    }
}
