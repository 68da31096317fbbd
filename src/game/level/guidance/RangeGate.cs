namespace Game;

// Where the range has a second way on: at this point the act begins. While it is there, a button leads to it.
public sealed class RangeGate : Component
{
    [Stored] public WayPoint point;

    public static RangeGate? Current => Only<RangeGate>.Live;

    protected override void Created() => Only<RangeGate>.Offer(this);
}
