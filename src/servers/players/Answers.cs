using System;

namespace Servers;

/// The answers to calls that have changed something, until it is sure that they arrived. Whoever asks again because his never came gets it
/// from here, and nothing is done twice.
/// An answer has arrived when the client goes on to use the connection that it came by; a client that gave up has closed it.
sealed class Answers(Database players)
{
    static readonly TimeSpan kept = TimeSpan.FromSeconds(45);   // a client asks again after 20 s

    /// The answer that the query has had already, if it never arrived; else nothing.
    public string Find(string connection, string query, DateTime now)
    {
        players.Run($"delete from answers where connection = {connection} or date < {now - kept}");
        return players.Get<string>($"update answers set connection = {connection}, date = {now} where query = {query} returning answer");
    }

    /// Belongs to the transaction of the call.
    public void Keep(string connection, string query, string answer, DateTime now) =>
        players.Run($"insert into answers values ({connection}, {query}, {answer}, {now})");
}
