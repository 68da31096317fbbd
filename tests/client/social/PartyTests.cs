/*
 * Plays parties of two over servers: the host and the guest each have a whole client, and what is
 * called outside Guest.Do or Guest.Ask acts on the host's. The test class reads the game's
 * statics, so the same expression answers for whichever client runs it; match.UntilAll and
 * match.All put it to both. A test opens a room first, then invites or joins, and has the guest
 * get ready before the host presses start. Waiting goes through match, which moves both clients on
 * together.
 */
using Game;
using static Game.EPopUpMenu;
using static WholeClient.Tests.TwoFriends;

namespace WholeClient.Tests;

/// Two friends on different steps of unlocks, each with a whole client.
public sealed class PartyTests : IDisposable
{
    /// <summary>
    /// Built before the constructor's body runs, because friends is made from it. The test class
    /// owns it and disposes of it; xUnit makes a new instance for each test, so no room or account
    /// carries over.
    /// </summary>
    readonly OnlineMatch match = new(withGuest: true);
    readonly TwoFriends friends;

    OnlinePlayer Host => match.Host;
    Guest Guest => match.Guest;

    /// <summary>
    /// Party and Room are looked up anew at each read, in the client that runs the code. To see the
    /// guest's, read them inside Guest.Ask or Guest.Do.
    /// </summary>
    static PartyInviteInfo Party => TwoFriends.Party;
    static MultiPvP_Party Room => MultiPvP_Party.instance!;

    public PartyTests() => friends = new(match);

    public void Dispose() => match.Dispose();

    [Fact]
    public void Every_invitation_gets_one_answer_and_the_second_leads_when_the_first_has_left()
    {
        friends.OpenRoom(eGameMode.Normal_Team_DeathMatch_Mode);
        friends.Invite();
        // Closing the popup without a choice counts as a refusal, which is what the host is told
        // next.
        Guest.Do(_ => GlobalUI.instance!.WorkClosePopup());
        friends.HostIsTold("has declined");
        match.Play(10);         // he is left alone for so long
        friends.Invite();
        // This time the guest does nothing, so the wait must be long enough for the invitation to
        // run out by itself.
        friends.HostIsTold("No answer", within: 31);
        friends.Join();
        Assert.False(Sees("Invitation_Bt"));

        // Place 0 is the host's own row and place 1 the guest's; the popup must tell the two
        // apart.
        foreach (var (place, isMine) in new[] { (0, true), (1, false) })
        {
            Room.Object.AllInChildren<PartyItem>(false)[place].OnClick_Item();
            match.Until(() => Shows(POP_PvP_UserInfo) && !Shows(POP_Stop) && !Shows(POP_AlphaStop));
            Assert.Equal(isMine, Scene.First<PopPvPUserInfo>()!.IsMyInfo);
            // Were it left open, the wait in the second round would be met at once by the popup of
            // the first.
            GlobalUI.instance!.PopUpClose(POP_PvP_UserInfo);
        }

        Room.uiChatting.chatInput.Text = "Ready?";
        Room.uiChatting.chatInput.Submit();
        // Exactly one line in both clients: the sender must see his own words, and nobody may get
        // them twice.
        match.UntilAll(_ => Room.uiChatting.textList.Count == 1);
        // The guest has not got ready, so start brings a message to the host that names who is
        // missing.
        Press("GameStart_Bt/On");
        friends.HostIsTold("Visitor");

        LobbyUI.instance!.ChangePrevPage();
        // The host must be out of the party on the server as well as on his screen, and the guest
        // must have both the lead and the button that goes with it.
        match.Until(() => !Util.IsInParty_onServer() && Guest.Ask(_ => Party.IsRoomMaster() && Sees("GameStart_Bt/On")));
        Assert.Equal(ELobbyPage.MultiPVP, Here);
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void An_invitation_that_is_accepted_during_a_request_leaves_no_overlay()
    {
        Guest.Do(_ => Press("Places/Friends"));
        // The request for the list has to be over before replies are held, or the test would hold
        // that one instead of the visit's.
        match.Until(() => Guest.Ask(_ => Sees("FriendCell/Medal") && !Main_Friend.Instance!.isReporting));
        friends.OpenRoom(eGameMode.Normal_Team_DeathMatch_Mode);
        Guest.Do(_ =>
        {
            // With replies held, the visit stays under way while the invitation is accepted; they
            // are let through only once he has joined.
            LateAnswer.HoldAll();
            Press("FriendCell/Visit");
        });
        friends.Join();
        Guest.Do(_ => LateAnswer.LetThrough());
        match.Until(() => Guest.Ask(_ => !Main_Friend.Instance!.isReporting));
        // The late reply may neither take the guest off the party's page nor leave a popup behind.
        Assert.True(Guest.Ask(_ => Here == ELobbyPage.MultiPVP_Party && GlobalUI.instance!.PopupCount == 0));
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void Who_is_invited_from_the_page_of_another_mode_takes_along_what_he_has_chosen_for_the_partys()
    {
        const string Grenade = "KZ200001", NotInRankedMatches = "KZ200004";
        long guest = Guest.Ask(player => player.User.USN);
        foreach (string item in (string[])[Grenade, NotInRankedMatches]) Host.Servers.Players.Give(guest, item, 3);
        Guest.Do(player => player.TakeAlong(Grenade, eGameMode.Rank_Team_DeathMatch_Mode));
        match.Play(1);
        Guest.Do(player => player.TakeAlong(NotInRankedMatches, eGameMode.Normal_Team_DeathMatch_Mode));
        match.Play(1);
        // He stands on the page of the normal mode, where his choice is the other item. The party
        // is for ranked matches, so slot 0 has to change to the grenade once he accepts.
        Guest.Do(_ => LobbyUI.instance!.ChangeTargetPage(ELobbyPage.MultiPVP, (int)eGameMode.Normal_Team_DeathMatch_Mode));

        friends.OpenRoom(eGameMode.Rank_Team_DeathMatch_Mode);
        friends.Invite();
        Assert.DoesNotContain("·", Guest.Ask(_ => Party.Received!.Summary));      // nobody knows the map yet
        friends.Accept();
        match.Until(() => Guest.Ask(_ => MultiPvP.instance!.skillTab.GetSkillData()[0].itemCode) == Grenade);
        friends.GuestGetsReady();
    }

    [Fact]
    public void A_whisper_shows_in_the_chat_of_both()
    {
        Press("Places/Friends");
        match.Until(() => Sees("FriendCell/Whisper"));
        Press("FriendCell/Whisper");
        match.Play(.1f);
        // Cyrillic and Korean in one line, so text beyond the Latin letters has to survive the way
        // to both clients.
        PopChat.instance!.uiInput.Text = "псст 쉿";
        PopChat.instance.uiInput.Submit();
        match.UntilAll(_ => Sight.Reads("псст 쉿"));
        Assert.Equal(EChatType.Whisper, Guest.Ask(_ => LobbyUI.instance!.MiniChat!.uiChat[0].eChatType));
    }

    [Fact]
    public void An_invitation_says_to_what_and_ends_with_the_room_while_the_list_of_friends_comes_and_goes()
    {
        friends.OpenRoom(eGameMode.Normal_Team_Sniper_Mode);
        friends.Invite();
        Assert.True(Guest.Ask(_ => Sight.Reads("sniper rifle in slot A")));
        match.Play(3);
        Press("Friends/Refresh");
        match.Play(1);
        // The refresh fetches the list again, and the mark on the invited friend has to outlast
        // it.
        Assert.True(Sees("isInviting"));
        // Leaving the room withdraws the open invitation: the guest's question closes and a
        // message says why.
        LobbyUI.instance!.ChangePrevPage();
        match.Until(() => Guest.Ask(_ => !Shows(POP_Invite_Check) && Sight.Reads("no longer valid")));

        friends.OpenRoom(eGameMode.AI_Individual_DeathMatch_Mode);
        friends.Invite();
        Assert.True(Guest.Ask(_ => Sight.Reads("Warehouse")));
        Press("Inven_Bt");
        // From the inventory, going back leads to the room and does not leave it, so the
        // invitation still stands.
        LobbyUI.instance!.ChangePrevPage();
        Assert.True(Sees("isInviting"));
        Press("Inven_Bt");
        Guest.Do(_ => Press("POP_Invite_Check/Yes"));
        match.UntilAll(_ => Party.partyMemberList.Count == 2);
        // The guest can join while the host is in the inventory; the host stays on that page and
        // still counts two members.
        Assert.Equal((ELobbyPage.Inventory, ELobbyPage.MultiPVP_Party), (Here, Guest.Ask(_ => Here)));
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void Who_went_from_his_own_room_to_the_shop_is_not_asked_and_shows_his_league_while_he_is_there()
    {
        long guest = Guest.Ask(player => player.User.USN);
        // Written straight to the table, so the icon expected below can be worked out from the
        // same 9000 points.
        OnlinePlayer.Change($"update accounts set elo_point = 9000 where usn = {guest}");
        Guest.Do(_ =>
        {
            LobbyUI.instance!.ChangeTargetPage(ELobbyPage.MultiPVP, (int)eGameMode.Normal_Team_DeathMatch_Mode);
            Press("Gear/Party");
        });
        match.Until(() => Guest.Ask(_ => Here == ELobbyPage.MultiPVP_Party));
        // The shop is opened from the room, so his own party of one goes on and makes the server
        // turn the host's invitation down.
        Guest.Do(_ => Press("TopBar/Gold"));
        friends.OpenRoom(eGameMode.Rank_Team_DeathMatch_Mode);
        match.Until(() => Scene.First<FriendItem_Invite>()!.uiFriendInfo.rank.SpriteName == UIUtil.GetCurrRankTierIcon(9000, 1));
        Press("Invitation_Bt");
        friends.HostIsTold("In a party or a match");
        Guest.Do(_ => LobbyUI.instance!.ChangePrevPage());
        Assert.Equal((ELobbyPage.MultiPVP_Party, 1), Guest.Ask(_ => (Here, Party.partyMemberList.Count)));

        Guest.Do(_ => Core.Singleton.Get<GameNet>()!.TCP!.Disconnect());
        // The button has to vanish before its return is awaited; otherwise the second wait would
        // be met before the host had heard of the lost connection.
        match.Until(() => !Sees("Invitation_Bt"));
        match.Until(() => Sees("Invitation_Bt"));
    }

    [Fact]
    public void The_room_stays_open_after_a_search_that_is_cancelled_or_loses_its_server()
    {
        // Long enough that no match is found before the search is cancelled or the servers stop.
        Host.Servers.Lobby.SearchSeconds = 600;
        friends.OpenRoom(eGameMode.Normal_Team_DeathMatch_Mode);
        friends.Join();
        friends.GuestGetsReady();
        Press("GameStart_Bt/On");
        match.UntilAll(_ => Shows(POP_MatchMaking));
        GlobalUI.instance!.WorkClosePopup();
        // Cancelling parts the two: each is left on the party page with himself as the only
        // member. That is why the guest leaves his room before he joins again.
        match.UntilAll(_ => !Shows(POP_MatchMaking) && Here == ELobbyPage.MultiPVP_Party && Party.partyMemberList.Count == 1);
        Guest.Do(_ => LobbyUI.instance!.ChangePrevPage());
        friends.Join();

        Guest.Do(_ => Core.Singleton.Get<GameNet>()!.TCP!.Disconnect());
        match.Play(.1f);
        Assert.True(Guest.Ask(_ => Sight.Reads("The connection to the lobby was lost")));
        // The guest's client connects again by itself and must find its place in the party, not
        // just the lobby.
        match.Until(() => Guest.Ask(_ => LobbyScene.IsLobbyServerConnected && Util.IsInParty_onServer()));
        friends.GuestGetsReady();
        Press("GameStart_Bt/On");
        match.UntilAll(_ => Shows(POP_MatchMaking));
        Host.StopServers();
        match.StartServersAgain();
        match.UntilAll(_ => !Shows(POP_MatchMaking) && Sight.Reads("Matchmaking has stopped"));
        // The new servers know nothing of the party, so each ends as master of a room that only
        // his own client holds.
        match.UntilAll(_ => LobbyScene.IsLobbyServerConnected && !Util.IsInParty_onServer() && Party.IsRoomMaster());
    }

    [Theory]
    [InlineData(eGameMode.Normal_Team_DeathMatch_Mode)]
    [InlineData(eGameMode.AI_Individual_DeathMatch_Mode)]
    public void A_party_plays_in_one_team_and_meets_again_in_its_room(eGameMode card)
    {
        // Keeps the match short enough for the wait for the result below.
        Host.Servers.Lobby.PlaySeconds = 5;
        friends.OpenRoom(card);
        friends.Join();
        friends.GuestGetsReady();
        // Once he is ready, the guest can no longer go and change his gear.
        Assert.False(Guest.Ask(_ => Room.uiBasicInfo.invenButton.Enabled));
        Press("GameStart_Bt/On");
        match.UntilAll(player => player.IsLoaded, 20);
        match.UntilAll(player => player.IsPlaying, 20);
        Assert.Equal(Util.GetGameTypeIndex(), Guest.Ask(_ => Util.GetGameTypeIndex()));
        // Holds for the bot card only: both clients must have been given the same battle.
        if (Util.IsBotDeathMatch()) match.All(_ => Assert.Equal(3012, Util.GetCurrBattleInfo()!.iFactoryIndex));
        Assert.True(Host.Other.IsMyPlayerTeam());

        match.UntilAll(player => player.SeesResult, 30);
        match.ReturnToLobby();
        match.UntilAll(_ => Here == ELobbyPage.MultiPVP_Party && Party.partyMemberList.Count == 2 && Util.IsInParty_onServer());
        // Readiness does not last beyond the match: the guest is offered the ready button again.
        Assert.True(Party.IsRoomMaster() && Guest.Ask(_ => Sees("GameReady_Bt/On")));
        match.All(player => Assert.Empty(player.Problems));
    }

    [Fact]
    public void A_party_waits_for_who_is_still_at_the_result_and_says_who_does_not_come_back()
    {
        Host.Servers.Lobby.PlaySeconds = 5;
        friends.OpenRoom(eGameMode.Normal_Team_DeathMatch_Mode);
        friends.Join();
        PlayToTheResult();
        Host.Leave();
        match.Until(() => IsBack(Host), 60);
        // However long the guest stays at the result he remains a member, so start names him to
        // the host.
        match.Play(150);
        Press("GameStart_Bt/On");
        friends.HostIsTold(Guest.Ask(player => player.User.NickName));
        Guest.Do(player => player.Leave());
        match.Until(() => Guest.Ask(player => IsBack(player)), 60);
        match.UntilAll(_ => Party.partyMemberList.Count == 2);

        PlayToTheResult();
        Host.Leave();
        // Cut off at the result, he cannot keep his place this time, and the host hears that he
        // has left.
        Guest.Do(_ => Core.Singleton.Get<GameNet>()!.TCP!.Disconnect());
        match.Until(() => IsBack(Host), 60);
        friends.HostIsTold("has left the party", within: 90);
        Guest.Do(player => player.Leave());
        // IsBack would never come true here, since it asks for a party on the server and he has
        // lost his.
        match.Until(() => Guest.Ask(player => OnlineMatch.ArrivesInLobby(player) && Sight.Reads("no longer in the party")), 60);
        Assert.False(Guest.Ask(_ => Util.IsInParty_onServer()));
    }

    /// <summary>
    /// Reads statics of the running client, so for the guest it must be called inside Guest.Ask.
    /// </summary>
    static bool IsBack(OnlinePlayer player) =>
        OnlineMatch.ArrivesInLobby(player) && Here == ELobbyPage.MultiPVP_Party && Util.IsInParty_onServer();

    /// <summary>
    /// Needs both in the room with the guest not yet ready, and PlaySeconds set low by the caller,
    /// as the result is awaited for 30 only. Both are left at the result.
    /// </summary>
    void PlayToTheResult()
    {
        friends.GuestGetsReady();
        Press("GameStart_Bt/On");
        match.UntilAll(player => player.IsPlaying, 60);
        match.UntilAll(player => player.SeesResult, 30);
    }
}
