namespace Servers.Tests;

/// Players 1 to 99, each with the token of his number. 1 to 9 are friends of each other; 1 to 4 are in clan 7, which 1 leads.
public sealed class NamedAccounts : IAccounts
{
    public PlayerCard? Find(long usn, string token) => token == "token " + usn ? Find(usn) : null;
    public PlayerCard? Find(long usn) => usn is < 1 or > 99 ? null : new(usn, "player" + usn, 5, 100, 1000, usn < 5 ? 7u : 0, usn < 5 ? "clan" : "", "", usn == 1);
    public bool AreFriends(long usn, long other) => usn < 10 && other < 10;
    public void Finish(System.Collections.Generic.IReadOnlyCollection<MatchResult> results) => Results.AddRange(results);

    public readonly System.Collections.Generic.List<MatchResult> Results = [];
}
