using System.Collections.Generic;
using Game;
using static Game.CLAN_UPDATE_TYPE;
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Servers;

// A clan changes on the web server. Whoever has changed it says so here, and if it is true, the members hear of it.
public sealed partial class LobbyServer
{
    void ChangeClan(Visitor peer, Packet packet)
    {
        packet.Read(out long usn);
        packet.Read(out string _);
        packet.Read(out byte kind);
        packet.Read(out uint clan);
        packet.Read(out string clanName);
        packet.Read(out string clanMark);
        packet.Read(out byte joinType);
        var news = (CLAN_UPDATE_TYPE)kind;
        var me = accounts.Find(peer.Card!.Usn);
        var target = usn == peer.Card.Usn ? me : accounts.Find(usn);
        if (me == null || target == null || clan == 0) return;
        bool wasMine = peer.Card.Clan == clan;
        bool isTrue = news switch
        {
            CUT_JOIN or CUT_CREATE => target.Clan == clan && me.Clan == clan,
            CUT_LEAVE => target == me && wasMine && me.Clan != clan,
            CUT_KICK => target != me && me.Clan == clan && target.Clan != clan,
            CUT_MASTER_CHANGED or CUT_ADMIN1_CHANGED or CUT_ADMIN2_CHANGED or CUT_ADMIN3_CHANGED => me.Clan == clan && target.Clan == clan && target.LeadsClan,
            CUT_CLANMARK_CHANGED => me.Clan == clan && me.LeadsClan,
            _ => false,
        };
        if (!isTrue) return;
        peer.Card = me;
        var concerned = present.GetValueOrDefault(usn);
        if (concerned != null) concerned.Card = target;
        if (news == CUT_CLANMARK_CHANGED) (clanName, clanMark) = (me.ClanName, me.ClanMark);
        TellClan(target, news, new(0, "", 0, 0, 0, clan, clanName, clanMark, false), joinType);
        if (news is CUT_JOIN or CUT_CREATE && concerned != null) TellClanOnline(concerned);
    }

    // To all members who are there, and to the one whom it is about.
    void TellClan(PlayerCard target, CLAN_UPDATE_TYPE news, PlayerCard clan, byte joinType = 0)
    {
        if (clan.Clan == 0) return;
        var packet = Write();
        packet.Write(target.Usn);
        packet.Write(target.Nick);
        packet.Write((byte)news);
        packet.Write(clan.Clan);
        packet.Write(clan.ClanName);
        packet.Write(clan.ClanMark);
        if (news == CUT_JOIN) packet.Write(joinType);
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
        foreach (var player in playing.Values)
            if (player.Card.Clan == clan) online.Add(player.Card.Usn);
        var packet = Write();
        packet.Write(clan);
        packet.Write((byte)online.Count);
        foreach (long usn in online) packet.Write(usn);
        Send(peer, WY_CLAN_ONLINE_LIST_ACK);
    }
}
