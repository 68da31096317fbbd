/*
 * Names a match by its type, by single or team play, and by its mode. Search builds one from a
 * client's bytes and StartParty gets one through Of; both ask Exists before anybody is queued. As
 * a record it compares by value, which is how Match finds searches that belong together.
 */
using Game;

namespace Servers;

/// What kind of match a client asks for.
public sealed record MatchKind(eMatchType Match, ePlayType Play, eModeType Mode)
{
    /// <summary>
    /// Counts both sides: Match fills a room up to this number, and Begin gives each team half of
    /// it.
    /// </summary>
    public const int Seats = GLOBAL.INGAME.PVPMODE_TEAM_MAX_USER;

    public bool Teams => Play == ePlayType.Team;

    /// Only these are played on a server.
    public bool Exists => Match is >= eMatchType.NormalMatch and <= eMatchType.AIMatch && Play is ePlayType.Individual or ePlayType.Team
        && Mode is >= eModeType.DeathMatch and <= eModeType.Sniper;

    /// <summary>
    /// A mode that is not listed gives a kind for which Exists is false, not null, so StartParty
    /// can refuse it like any other.
    /// </summary>
    public static MatchKind Of(eGameMode mode) => mode switch
    {
        eGameMode.Rank_Team_DeathMatch_Mode => new(eMatchType.RankMatch, ePlayType.Team, eModeType.DeathMatch),
        eGameMode.Normal_Individual_DeathMatch_Mode => new(eMatchType.NormalMatch, ePlayType.Individual, eModeType.DeathMatch),
        eGameMode.Normal_Team_DeathMatch_Mode => new(eMatchType.NormalMatch, ePlayType.Team, eModeType.DeathMatch),
        eGameMode.Normal_Team_Demolition_Mode => new(eMatchType.NormalMatch, ePlayType.Team, eModeType.Demolition),
        eGameMode.Normal_Team_Sniper_Mode => new(eMatchType.NormalMatch, ePlayType.Team, eModeType.Sniper),
        eGameMode.AI_Individual_DeathMatch_Mode => new(eMatchType.AIMatch, ePlayType.Individual, eModeType.DeathMatch),
        eGameMode.AI_Team_DeathMatch_Mode => new(eMatchType.AIMatch, ePlayType.Team, eModeType.DeathMatch),
        _ => new(eMatchType.None, ePlayType.None, eModeType.None),
    };
}
