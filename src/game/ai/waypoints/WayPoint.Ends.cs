using System.Numerics;

namespace Game;

// An enemy who is level with a low cover sees who hides on either of its long sides. Then its short ends serve, if they are broad enough.
public partial class WayPoint
{
    const float LongestCover = 4, HalfHidden = .25f;        // metres from its middle; to each side of a ducked head

    public static readonly Vector3 RightEnd = 4 * Vector3.UnitY, LeftEnd = 8 * Vector3.UnitY;

    // Of a cover that stands free. The usual one first.
    public static readonly Vector3[] Sides = [default, Beyond, RightEnd, LeftEnd];

    float? rightEnd, leftEnd;

    static bool IsAtEnd(Vector3 berth) => berth == RightEnd || berth == LeftEnd;

    Vector3 MiddleOfCover => position + forward * (FarSide / 2);

    Vector3 WayToEnd(Vector3 end) => end == RightEnd ? right : -right;

    // How far from the middle of the cover one stands behind its end; 0 where nobody can or is hidden. The levels' covers do not change.
    float EndOf(Vector3 end) => end == RightEnd ? rightEnd ??= FindEnd(right) : leftEnd ??= FindEnd(-right);

    float FindEnd(Vector3 way)
    {
        var belt = position + Vector3.UnitY * BeltHeight;
        if (IsCorner || FarSide == 0 || !Physics.Ray(belt, forward, out var face, CoverReach, GameRayCheckLayer.GroundLayerMask)) return 0;
        float found = FindPast(MiddleOfCover, way, face.Distance, LongestCover, face.Distance);
        return found != 0 && IsHidden(-HalfHidden) && IsHidden(HalfHidden) ? found : 0;

        bool IsHidden(float aside) => Physics.Ray(MiddleOfCover + way * found + forward * aside + Vector3.UnitY * CharacterHuman.DuckedHead,
            -way, out _, CoverReach, GameRayCheckLayer.GroundLayerMask);
    }

    public bool CanHideAtEnd(Vector3 end, CharacterHuman soldier) => EndOf(end) != 0
        && IsFreeFor(soldier, PlaceOf(end), soldier.naviAgent == null ? 0 : WalkTo(soldier.naviAgent, position) + LongestWayRound);
}
