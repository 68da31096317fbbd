using Microsoft.Data.Sqlite;

namespace Servers;

public sealed partial class WebServer : IAccounts
{
    public PlayerCard? Find(long usn, string token)
    {
        string hash = LoginProtocols.Hash(token);
        lock (gate) return players.Get<long>($"select count(*) from sessions where usn = {usn} and token = {hash}") > 0 ? Find(usn) : null;
    }

    public PlayerCard? Find(long usn)
    {
        lock (gate) return players.All($"select * from cards where usn = {usn}", Card) is [var card, ..] ? card : null;
    }

    public bool AreFriends(long usn, long other)
    {
        lock (gate) return players.Get<long>($"select count(*) from friends where usn = {usn} and f_usn = {other}") > 0;
    }

    static PlayerCard Card(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), row.GetInt32(2), row.GetInt32(3), row.GetInt32(4), (uint)row.GetInt64(5), row.GetString(6), row.GetString(7), row.GetInt32(8) != 0);
}
