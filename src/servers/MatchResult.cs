namespace Servers;

/// What a player has achieved in a match, as the game server has seen it. `Foes` are the points of the other side, on average.
public readonly record struct MatchResult(long Usn, MatchOutcome Outcome, int Kills, int Deaths, int Headshots, int Foes);

/// As clients tell it, too.
public enum MatchOutcome { Lost, Won, Drawn }
