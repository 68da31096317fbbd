using System.Collections.Generic;

namespace Servers;

/// What the lobby and the game server must know of the players. May be asked from any thread.
public interface IAccounts
{
    /// The player who has logged in with that token; null when it is not his.
    PlayerCard? Find(long usn, string token);

    /// The player as he is now, whoever asks.
    PlayerCard? Find(long usn);

    bool AreFriends(long usn, long other);

    bool HasSoldier(long usn, string code);

    /// Whatever it is.
    bool Owns(long usn, string code);

    /// The code of the soldier as whom the player appears.
    string SoldierOf(long usn);

    /// How his last matches on the game server have ended, the latest at the end.
    IReadOnlyList<MatchResult> ResultsOf(long usn);

    /// How many matches about a bomb are on his record.
    int DemolitionsOf(long usn);

    /// How much a soldier of that level bears.
    float HealthOf(int level);

    /// Whether that help out of a box gives back health.
    bool Heals(int help);

    /// Whether the shop sells that item to somebody with so much experience.
    bool IsOpenAt(long exp, string code);

    /// The experience of somebody who is so many levels above a player with that much, or below; the lowest has none.
    int ExperienceNear(int exp, int levels);

    /// What goes on by the accounts' calendar.
    IEnumerable<Announcement> Announcements => [];

    /// A match is over for these players.
    void Finish(MatchKind kind, IReadOnlyCollection<MatchResult> results);

    /// The player has left a running match: his client will report nothing.
    void Abandon(MatchKind kind, MatchResult result);
}
