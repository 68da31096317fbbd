using System.Collections.Generic;
using Microsoft.Data.Sqlite;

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

    // For tests: as if the player had taken it out of his mail.
    public void Give(long usn, string code, int count)
    {
        lock (gate) new Call(players, content, default, [], now(), new("")).Give(usn, code, count);
    }

    // Belongs to the match that the player has begun last. His first result counts: whoever leaves early has lost.
    public void Finish(IReadOnlyCollection<MatchResult> results)
    {
        try
        {
            lock (gate)
                foreach (var (usn, outcome, kills, deaths, headshots) in results)
                    players.Run($"""
                        update matches set outcome = {outcome}, kills = {kills}, deaths = {deaths}, headshots = {headshots}
                        where outcome is null and gameplay_id = (select max(gameplay_id) from matches where usn = {usn})
                        """);
        }
        catch (SqliteException e)       // the match still has to end
        {
            Tell(e);
        }
    }

    PlayerCard? Card(long usn)
    {
        List<PlayerCard> found = players.All($"select nick, level, exp, elo_point, clanid, clan_name, clan_mark, leads from cards where usn = {usn}", row => new PlayerCard(usn, row.GetString(0), row.GetInt32(1), row.GetInt32(2), row.GetInt32(3), (uint)row.GetInt64(4), row.GetString(5), row.GetString(6), row.GetBoolean(7)));
        return found.Count > 0 ? found[0] : null;
    }
}
