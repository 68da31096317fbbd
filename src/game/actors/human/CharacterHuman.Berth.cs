using System.Numerics;

namespace Game;

// Any number of soldiers may share a way point. Who sets off for it later stops beside or behind those who were first.
// The client that moves him chooses the berth and tells it with the move, so that he stands in one place on all screens.
public sealed partial class CharacterHuman
{
    WayPoint? berthPoint;
    Vector3 berthTaken, berthPlace;

    Vector3 PlaceAt(WayPoint point) => point == berthPoint ? berthPlace : point.position;

    // After a death his copy sets off by itself, perhaps when it has been told the berth already.
    protected override Vector3 ChooseBerth(WayPoint point) =>
        IsCopy && point == berthPoint ? berthTaken : point.FreeBerth(this);

    void TakeBerth(WayPoint point, Vector3 berth)
    {
        if (berthPoint != null) berthPoint.GiveUpBerth(this);
        (berthPoint, berthTaken, berthPlace) = (point, berth, point.TakeBerth(this, berth));
    }

    // Is the place his, or will it be when he arrives?
    public bool Claims(Vector3 place, float room)
    {
        var his = IsOnTheWay ? berthPlace : position;
        return !IsDead() && Object.ActiveInTree && Flat(his - place).Length() < room;
    }
}
