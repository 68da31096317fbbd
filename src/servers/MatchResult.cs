namespace Servers;

/// What a player has achieved in a match, as the game server has seen it.
public readonly record struct MatchResult(long Usn, MatchOutcome Outcome, int Kills, int Deaths, int Headshots);

/// As clients tell it, too.
public enum MatchOutcome { Lost, Won, Drawn }
