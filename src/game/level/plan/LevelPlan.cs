using System.Numerics;

namespace Game;

// Spares a level file what can be worked out: it links the points below it both ways, and gives starts and points their
// teams, order and actor ids. Every client comes to the same ids. See content/Maps/README.md.
public sealed class LevelPlan : Component
{
    const int FirstActorID = 1000;
    const char InNextPart = '>';

    List<PlanPart> parts = [];

    // "South/A1"
    public static string NameOf(Component placed) => default!;

    static EWayPointLinkDir DirectionOf(Vector3 way) => MathF.Abs(way.Z) >= MathF.Abs(way.X)
        ? way.Z > 0 ? EWayPointLinkDir.Forward : EWayPointLinkDir.BackWard
        : way.X > 0 ? EWayPointLinkDir.Right : EWayPointLinkDir.Left;
}
