namespace Game;

// A point that belongs to no level: where a soldier stands between two real ones.
public sealed partial class VirtualWayPoint : WayPoint;
