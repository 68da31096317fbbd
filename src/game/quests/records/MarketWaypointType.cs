/*
 * Tags its object with a market waypoint type, None by default.
 */
namespace Game;

[Stored]
public sealed class MarketWaypointType : Component
{
    public EMarketWaypointType wayType = EMarketWaypointType.None;
}
