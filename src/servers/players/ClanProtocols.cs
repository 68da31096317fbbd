/*
 * Answers clan calls: a player's own clan name is always refused as not joined, and the players
 * listed in u2 get rows only where they are members.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Clans.
static class ClanProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_CLAN_MYCLAN_NAME] = call => Call.Need(false, ERR_CLAN_NOT_JOIN),
        [PROTOCOL_CLAN_SIMPLE_INFOS] = call => call.Rows($"""
            select usn, clan_name, clan_mark from members join clans using (clanid) where usn in (select value from json_each({call.List(2)}))
            """),
    };
}
