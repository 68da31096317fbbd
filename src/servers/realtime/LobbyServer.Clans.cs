/*
 * Takes a client's word that a clan has changed, checks it against freshly read cards, and passes
 * it on only if they bear it out. ChangeClan does the checking, TellClan sends the notice, and
 * TellClanOnline gives one client the list of who is there. Logging in uses the last two as well,
 * and a departure uses TellClan.
 */
using System.Collections.Generic;
using Game;
using static Game.CLAN_UPDATE_TYPE;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

// A clan changes on the web server. Whoever has changed it says so here, and if it is true, the members hear of it.
public sealed partial class LobbyServer
{
    static readonly PlayerCard nobody = new(0, "", 0, 0, 0, 0, "", "", false);

    void ChangeClan(Visitor peer, Packet packet)
    {
        packet.Read(out long usn);
        packet.Read(out string _);
        packet.Read(out byte kind);
        packet.Read(out uint clan);
        packet.Read(out string _);      // the clan's name and mark: the server has its own
        packet.Read(out string _);
        packet.Read(out byte joinType);
        var news = (CLAN_UPDATE_TYPE)kind;
        // Take has refreshed only the sender, but the checks and TellClan look at the others'
        // cards too. It must come before any card is read here, since a refresh replaces the card.
        RefreshAll();
        var (me, concerned) = (peer.Card!, present.GetValueOrDefault(usn));
        bool isPost = news is CUT_ADMIN1_CHANGED or CUT_ADMIN2_CHANGED or CUT_ADMIN3_CHANGED;
        var target = isPost && usn == 0 ? nobody : accounts.Find(usn);
        if (target == null || clan == 0 || peer.CardIn(clan) is not { } member) return;
        bool isMine = me.Clan == clan, leads = isMine && me.LeadsClan;
        // The cards decide, not the claim. If the leader of clan 3 reports that 7 is kicked, the
        // fresh card of 7 must no longer say 3, and if 7 is present, CardIn(3) must still find a
        // card for him. News without an arm of its own, such as CUT_LOGIN, ends as false in the
        // last one.
        bool isTrue = news switch
        {
            CUT_UNKNOWN => isMine && usn == me.Usn,        // something that the members have to read
            CUT_JOIN or CUT_CREATE => isMine && target.Clan == clan,
            CUT_LEAVE => usn == me.Usn && !isMine,
            CUT_KICK => leads && target.Clan != clan && (concerned == null || concerned.CardIn(clan) != null),
            CUT_CLANMARK_CHANGED => leads,
            _ when target == nobody => leads,       // the post is free again
            _ => (isPost || news == CUT_MASTER_CHANGED) && isMine && target.Clan == clan && target.LeadsClan,
        };
        if (!isTrue) return;
        if (news is CUT_LEAVE or CUT_KICK) concerned?.FormerCard = null;
        TellClan(target, news, member, joinType);
        if (news is CUT_JOIN or CUT_CREATE && concerned != null) TellClanOnline(concerned);
    }

    // To all members who are there, and to the one whom it is about.
    void TellClan(PlayerCard target, CLAN_UPDATE_TYPE news, PlayerCard clan, byte joinType = 0)
    {
        // Arrivals and departures come through here for players without a clan too; without this
        // line, everybody else whose clan is 0 would count as their fellow.
        if (clan.Clan == 0) return;
        var packet = Write();
        packet.Write(target.Usn);
        packet.Write(target.Nick);
        packet.Write((byte)news);
        packet.Write(clan.Clan);
        packet.Write(clan.ClanName);
        packet.Write(clan.ClanMark);
        if (news == CUT_JOIN) packet.Write(joinType);
        // One who has been kicked no longer has this clan on his card, so he is reached by his
        // number.
        foreach (var other in Everybody)
            if (other.Card!.Clan == clan.Clan || other.Card.Usn == target.Usn) Send(other, WY_CLAN_UPDATE_NOTICE);
    }

    void TellClanOnline(Visitor peer)
    {
        uint clan = peer.Card!.Clan;
        if (clan == 0) return;
        var online = new List<long>();
        foreach (var other in Everybody)
            if (other.Card!.Clan == clan) online.Add(other.Card.Usn);
        foreach (var player in away.Values)
            if (player.Card.Clan == clan) online.Add(player.Card.Usn);
        var packet = Write();
        packet.Write(clan);
        packet.Write((byte)online.Count);
        foreach (long usn in online) packet.Write(usn);
        Send(peer, WY_CLAN_ONLINE_LIST_ACK);
    }
}
