/*
 * Numbers the clan rankings; Unknown takes 0, the value of an unset field.
 */
namespace Game;

public enum eClanRankingType
{
    Unknown = 0,
    Weekly = 1,
    Season = 2,
    PreWeekly = 3,
    PreSeason = 4,
    Count = 5,
}
