using System;
using System.Collections.Generic;

namespace Servers;

/// The answers to calls that have changed something, until it is sure that they arrived. Whoever asks again because his never came gets it from here, and nothing is done twice.
/// An answer has arrived when the client goes on to use the connection that it came by; a client that gave up has closed it.
sealed class Answers
{
    static readonly TimeSpan Kept = TimeSpan.FromSeconds(45);   // a client asks again after 20 s

    readonly record struct Open(string Query, string Answer, DateTime Date);

    readonly Database players;
    readonly Dictionary<string, Open> open = [];                // by connection

    public Answers(Database players)
    {
        this.players = players;
        foreach (var (connection, answer) in players.All($"select connection, query, answer, date from answers",
            row => (row.GetString(0), new Open(row.GetString(1), row.GetString(2), DateTime.Parse(row.GetString(3), null))))) open[connection] = answer;
    }

    /// The answer that the query has had already, if it never arrived.
    public string? Find(string connection, string query, DateTime now)
    {
        if (open.Count == 0) return null;
        Forget(connection);
        foreach (var (other, answer) in open)
        {
            if (now - answer.Date > Kept) Forget(other);
            else if (answer.Query == query)
            {
                Forget(other);
                Keep(connection, query, answer.Answer, now);
                return answer.Answer;
            }
        }
        return null;
    }

    /// Belongs to the transaction of the call.
    public void Keep(string connection, string query, string answer, DateTime now)
    {
        players.Run($"insert or replace into answers values ({connection}, {query}, {answer}, {now})");
        open[connection] = new(query, answer, now);
    }

    void Forget(string connection)
    {
        if (open.Remove(connection)) players.Run($"delete from answers where connection = {connection}");
    }
}
