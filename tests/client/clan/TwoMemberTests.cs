/*
 * Runs a host and a guest in one OnlineMatch and checks that a change made by one reaches the
 * other's screen. Host steps are plain calls; the guest's go through Guest.Do and Guest.Ask, and
 * match.Until lets the news arrive before it is judged. Rows written to the database set the scene
 * beforehand: the host leads clan 900 and the guest has asked to join it.
 */
using Game;
using static WholeClient.Tests.TwoFriends;

namespace WholeClient.Tests;

/// Two whole clients in one clan: what one does there, the other sees.
public sealed class TwoMemberTests : IDisposable
{
    readonly OnlineMatch match = new(withGuest: true);

    Guest Guest => match.Guest;

    public void Dispose() => match.Dispose();

    [Fact]
    public void Who_is_taken_in_sees_the_others_and_their_changes_and_no_reminder_once_he_is_sent_away()
    {
        long guest = Guest.Ask(player => player.User.USN);
        OnlinePlayer.Change($"""
            insert into clans (clanid, clan_name, clan_mark, master, reg_date) values (900, 'Kites', '1_1_1_1', {match.Host.User.USN}, '2026-03-01 00:00:00');
            insert into members values ({match.Host.User.USN}, 900, '2026-03-01 00:00:00');
            insert into clan_requests values ({guest}, 900, '2026-03-02 00:00:00')
            """);
        match.UntilAll(_ => LobbyScene.IsLobbyServerConnected);
        match.All(_ => Press("Places/Clan"));
        match.UntilAll(_ => Here == ELobbyPage.MainClan && !Shows(EPopUpMenu.PopClan_AlphaStop));

        (PopClan_PopupMenuJoin.target_usn, PopClan_PopupMenuJoin.target_nickname) = (guest, "Visitor");
        // The menu acts on the static target set just above, so that has to come first.
        GlobalUI.instance!.PopUpClick(EPopUpMenu.PopClan_PopupMenuJoin);
        Press("PopClan_PopupMenuJoin/Accept");
        match.Until(() => Guest.Ask(_ => ClanUtil.HasClan() && Sees("Tasks/Members")));
        Guest.Do(_ => GlobalUI.instance!.PopUpClose(EPopUpMenu.POP_Message));
        Guest.Do(_ => Press("Tasks/Members"));
        match.Until(() => Guest.Ask(_ => Scene.First<ClanMemberInfoItem>() is var first
            && first != null && first.data?.nickname == "Host" && first.lastVisitTime.Color == Theme.Leaf));
        Guest.Do(_ => GlobalUI.instance!.PopUpClose(EPopUpMenu.PopClan_MemberInfo));

        GlobalUI.instance.PopUpClick(EPopUpMenu.PopClan_PopupMainNotice);
        PopClan_PopupMainNotice.instance!.input.Text = "We meet at nine.";
        Press("PopClan_PopupMainNotice/OK");
        match.Until(() => Guest.Ask(_ => Sight.Reads("We meet at nine.")));

        // Back in the lobby the new notice marks the clan's door; after the kick the mark must be
        // gone too.
        Guest.Do(_ => LobbyUI.instance!.ChangePrevPage());
        Assert.True(Guest.Ask(_ => Sees("Places/Clan/New")));
        bool gone = false;
        var calls = Core.Presenter.Get<WebProtocols>()!;
        calls.Run(calls.GetClanMemberKick(guest, ok => gone = ok));
        match.Until(() => gone);
        // Sent once the kick has succeeded, so that the guest's client hears of it when it is
        // already true on the servers.
        NetUtil.OnSend_WY_CLAN_UPDATE_REQ(guest, "Visitor", CLAN_UPDATE_TYPE.CUT_KICK, eClanJoinType.Closed);
        match.Until(() => Guest.Ask(_ => !ClanUtil.HasClan() && !Sees("Places/Clan/New")));
        match.All(player => Assert.Empty(player.Problems));
    }
}
