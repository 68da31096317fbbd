namespace Servers;

/// As clients tell it, too.
public enum MatchOutcome { Lost, Won, Drawn }
