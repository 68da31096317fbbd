using System.Collections.Generic;

namespace Servers;

// What the lobby and the game server ask.
public sealed partial class WebServer : IAccounts
{
    public PlayerCard? Find(long usn, string token)
    {
        lock (gate) return players.Get<string>($"select token from sessions where usn = {usn}") == LoginProtocols.Hash(token) ? Card(usn) : null;
    }

    public PlayerCard? Find(long usn)
    {
        lock (gate) return Card(usn);
    }

    public bool AreFriends(long usn, long other)
    {
        lock (gate) return players.Get<long>($"select count(*) from friends where usn = {usn} and f_usn = {other}") > 0;
    }

    PlayerCard? Card(long usn)
    {
        List<PlayerCard> found = players.All($"""
            select nick, level(exp), exp, elo_point, coalesce(clanid, 0), coalesce(clan_name, ''), coalesce(clan_mark, ''), coalesce(accounts.usn in (master, admin1, admin2, admin3), 0)
            from accounts left join members using (usn) left join clans using (clanid) where accounts.usn = {usn}
            """, row => new PlayerCard(usn, row.GetString(0), row.GetInt32(1), row.GetInt32(2), row.GetInt32(3), (uint)row.GetInt64(4), row.GetString(5), row.GetString(6), row.GetBoolean(7)));
        return found.Count > 0 ? found[0] : null;
    }
}
