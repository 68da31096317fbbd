/*
 * Numbers the market's waypoints; a default value is Origin, since None is 4.
 */
namespace Game;

public enum EMarketWaypointType
{
    Origin = 0,
    Stamina = 1,
    Gold = 2,
    Gem = 3,
    None = 4,
}
