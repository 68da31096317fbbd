namespace Game;

// Where a cut scene puts the squad.
[Stored]
public sealed partial class WarpGroupInfo : GameActor
{
    public WayPoint? playerWarpWaypoint;
    public WayPoint?[] mercenatyWarpWaypoint = [];
    public WayPoint? friendWarpWaypoint;
}
