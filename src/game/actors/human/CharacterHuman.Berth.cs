using System.Numerics;

namespace Game;

// Any number of soldiers may share a way point. Who sets off for it later stops beside or behind those who were first.
public sealed partial class CharacterHuman
{
    WayPoint? berthPoint;
    Vector3 berth;

    Vector3 PlaceAt(WayPoint point) => point == berthPoint ? berth : point.position;

    Vector3 TakeBerth(WayPoint point)
    {
        if (berthPoint != null) berthPoint.GiveUpBerth(this);
        return berth = (berthPoint = point).TakeBerth(this);
    }

    // Is the place his, or will it be when he arrives?
    public bool Claims(Vector3 place, float room) =>
        !IsDead() && Object.ActiveInTree && Flat((underWay ? berth : position) - place).Length() < room;
}
