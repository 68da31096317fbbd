using Game;

namespace Servers;

/// What kind of match a client asks for.
public sealed record MatchKind(eMatchType Match, ePlayType Play, eModeType Mode)
{
    public const int Seats = GLOBAL.INGAME.PVPMODE_TEAM_MAX_USER;

    public bool Teams => Play == ePlayType.Team;

    /// Only these are played on a server.
    public bool Exists => Match is >= eMatchType.NormalMatch and <= eMatchType.AIMatch && Play is ePlayType.Individual or ePlayType.Team
        && Mode is >= eModeType.DeathMatch and <= eModeType.Sniper;
}
