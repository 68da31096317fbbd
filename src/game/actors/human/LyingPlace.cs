using System.Linq;
using System.Numerics;

namespace Game;

// Free ground for one who falls: as long as a man, and neither in his cover or a bomb site nor beyond a wall.
public readonly record struct LyingPlace(Vector3 Hips, Vector3 ToHead)
{
    const float HeadEnd = .88f, FeetEnd = 1.04f, Lowest = .12f, Highest = .42f;     // of his body, from the hips
    const float MetreCost = 2.5f, TurnCost = 1 / 70f, ArmCost = 2;    // he lies rather where he falls than as he falls
    const float ArmsOut = 1.3f, Shoulders = .95f;
    const float MostStep = .3f, MostHollow = .05f, Knee = .5f, Deepest = 3;

    static readonly float[] turns = [0, 25, -25, 50, -50, 75, -75, 100, -100, 130, -130, 180];
    static readonly (float Turn, Vector3 Aside, float Width)[] tries =
    [
        .. from turn in turns
           from far in (float[])[0, .25f, .5f, .8f, 1.1f, 1.5f]
           from bearing in (float[])[0, 45, 90, 135, 180, 225, 270, 315]
           from width in (float[])[ArmsOut, Shoulders]
           where far > 0 || bearing == 0
           orderby far * MetreCost + MathF.Abs(turn) * TurnCost + (width == ArmsOut ? 0 : ArmCost)
           select (turn, Vector3.Transform(Vector3.UnitZ * far, Rotations.About(Vector3.UnitY, bearing)), width)
    ];
    static readonly List<Collider> inTheWay = [];

    // The nearest to where his hips are and his head points; `stood` was free when he stood there.
    public static LyingPlace? Find(Vector3 stood, Vector3 hips, Vector3 toHead)
    {
        toHead = Vectors.Normalise(toHead with { Y = 0 });
        if (toHead == default) toHead = Vector3.UnitZ;
        stood.Y += Knee;
        if (!LineOfSight.IsFree(stood, hips)) hips = stood;
        foreach (var (turn, aside, width) in tries)
            if (Free(hips + aside, Vector3.Transform(toHead, Rotations.About(Vector3.UnitY, turn)), width) is { } place
                && (aside == default || LineOfSight.IsFree(hips, place.Hips + Vector3.UnitY * Highest))) return place;
        return null;
    }

    // In degrees, for one whom a clip lays down with his hips so far from where he stands.
    public static float TurnToFree(Vector3 stands, Vector3 toHead, float hips)
    {
        foreach (float width in (ReadOnlySpan<float>)[ArmsOut, Shoulders])
            foreach (float turn in turns)
            {
                var way = Vector3.Transform(toHead, Rotations.About(Vector3.UnitY, turn));
                if (Free(stands + Vector3.UnitY * Knee + way * hips, way, width) != null) return turn;
            }
        return 0;
    }

    static LyingPlace? Free(Vector3 hips, Vector3 toHead, float width)
    {
        if (Ground(hips, Deepest) is not { } middle) return null;
        if (Ground(middle + Vector3.UnitY * Knee + toHead * HeadEnd, Knee + MostStep) is not { } head) return null;
        if (Ground(middle + Vector3.UnitY * Knee - toHead * FeetEnd, Knee + MostStep) is not { } feet) return null;
        if (MathF.Abs(middle.Y - (head.Y + feet.Y) / 2) > MostHollow) return null;
        toHead = Vector3.Normalize(head - feet);
        var turn = Rotations.Look(toHead);
        var centre = middle + toHead * ((HeadEnd - FeetEnd) / 2) + Vector3.Transform(Vector3.UnitY * ((Lowest + Highest) / 2), turn);
        Physics.InBox(centre, new(width, Highest - Lowest, HeadEnd + FeetEnd), turn, GameRayCheckLayer.ShotStopperMask, inTheWay);
        bool isFree = inTheWay.Count == 0;
        inTheWay.Clear();
        return isFree ? new(middle, toHead) : null;
    }

    static Vector3? Ground(Vector3 above, float deep) =>
        Physics.Ray(above, -Vector3.UnitY, out var hit, deep, GameRayCheckLayer.GroundLayerMask) ? hit.Point : null;
}
