using System.Numerics;

namespace Game;

// An enemy who is level with a low cover sees who hides on either of its long sides. Then its short ends serve, if they are broad enough.
public partial class WayPoint
{
    const float LongestCover = 4, HalfHidden = .25f;        // metres from its middle; to each side of a ducked head

    // Of a cover that stands free. The usual one first.
    public static readonly CoverSide[] Sides = [CoverSide.Near, CoverSide.Beyond, CoverSide.RightEnd, CoverSide.LeftEnd];

    float? rightEnd, leftEnd;

    static bool IsAtEnd(CoverSide side) => side is CoverSide.RightEnd or CoverSide.LeftEnd;

    Vector3 MiddleOfCover => position + forward * (FarSide / 2);

    Vector3 WayToEnd(CoverSide end) => end == CoverSide.RightEnd ? right : -right;

    // Before anything has burst or been moved: all clients must find the same places.
    public static void MeasureCovers()
    {
        foreach (var point in Scene.All<WayPoint>())
            foreach (var end in (ReadOnlySpan<CoverSide>)[CoverSide.RightEnd, CoverSide.LeftEnd]) point.EndOf(end);
    }

    // How far from the middle of the cover one stands behind its end; 0 where nobody can or is hidden. The levels' covers do not change.
    float EndOf(CoverSide end) => end == CoverSide.RightEnd ? rightEnd ??= FindEnd(right) : leftEnd ??= FindEnd(-right);

    float FindEnd(Vector3 way)
    {
        var belt = position + Vector3.UnitY * BeltHeight;
        if (IsCorner || FarSide == 0 || !Physics.Ray(belt, forward, out var face, CoverReach, GameRayCheckLayer.GroundLayerMask)) return 0;
        float found = FindPast(MiddleOfCover, way, face.Distance, LongestCover, face.Distance);
        return found != 0 && IsHidden(-HalfHidden) && IsHidden(HalfHidden) ? found : 0;

        bool IsHidden(float aside) => Physics.Ray(MiddleOfCover + way * found + forward * aside + Vector3.UnitY * CharacterHuman.DuckedHead,
            -way, out _, CoverReach, GameRayCheckLayer.GroundLayerMask);
    }

    public bool CanHideAtEnd(CoverSide end, CharacterHuman soldier) => EndOf(end) != 0
        && IsFreeFor(soldier, PlaceOf(end), soldier.naviAgent == null ? 0 : soldier.naviAgent.WayTo(position) + LongestWayRound);
}
