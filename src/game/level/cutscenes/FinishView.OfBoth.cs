using System.Numerics;

namespace Game;

// The picture of a shot that has decided it: whoever fired and whoever fell, both whole, from beside the line between them.
public static partial class FinishView
{
    // Degrees round the middle between the two, and above it: from the side, a little from above, before all else.
    static readonly float[] sidesOfShot = [80, 100, 65, 115, 50, 130, 38, 142], heightsOfShot = [8, 14, 20];
    const float Farthest = 13, MostApart = 14;          // metres: farther off they would be specks

    static Vector3? ViewOfBoth(GameCharacter killer, Vector3 lying)
    {
        const float FromSide = .04f, Above = .05f, Hidden = 20;     // what a degree and a covered picture count for, in metres of distance
        var way = (lying - killer.position) with { Y = 0 };
        if (way.Length() is < 1 or > MostApart) return null;
        var middle = (killer.position + lying) / 2 + Vector3.UnitY * .5f;
        way = Vector3.Normalize(way);
        (Vector3 Eye, float Cost)? best = null;
        foreach (float height in heightsOfShot)
            foreach (float side in sidesOfShot)
                for (int sign = -1; sign <= 1; sign += 2)
                {
                    var aside = Vector3.Transform(way, Rotations.About(Vector3.UnitY, side * sign));
                    var ahead = aside * MathF.Cos(float.DegreesToRadians(height)) + Vector3.UnitY * MathF.Sin(float.DegreesToRadians(height));
                    if (FitBoth(middle, ahead, killer, lying) is not { } eye) continue;
                    float cost = MathF.Max(Vector3.Distance(eye, lying), Vector3.Distance(eye, killer.position))
                        + MathF.Abs(90 - side) * FromSide + height * Above;
                    if (best != null && best.Value.Cost <= cost || !ShowsBoth(eye, killer, lying)) continue;
                    cost += Covered(eye, lying) * Hidden;
                    if (best == null || cost < best.Value.Cost) best = (eye, cost);
                }
        return best?.Eye;
    }

    // As near as has room for both in the picture, which narrows to half of its angle.
    static Vector3? FitBoth(Vector3 middle, Vector3 way, GameCharacter killer, Vector3 lying)
    {
        const float Nearest = 3, Step = 1.12f, Within = .72f;       // the latter leaves room for their sides
        float half = Camera.Main!.FieldOfView / 4, wide = half * Screen.Size.X / Screen.Size.Y * Within;
        for (float away = Nearest; away <= Farthest; away *= Step)
        {
            var eye = middle + way * away;
            Vector3 toHim = lying - eye, toKiller = killer.position + Vector3.UnitY - eye;
            if (MathF.Min(toHim.Length(), toKiller.Length()) >= Nearest && Vectors.Angle(toHim, toKiller) < wide * 2) return eye;
        }
        return null;
    }

    static bool ShowsBoth(Vector3 eye, GameCharacter killer, Vector3 lying)
    {
        const float HalfHisLength = .7f, Head = 1.5f, Hip = .9f;
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, eye - lying)) * HalfHisLength;
        return IsClear(lying) && IsClear(killer.position + Vector3.UnitY * Head) && IsClear(killer.position + Vector3.UnitY * Hip)
            && IsClear(lying + right) && IsClear(lying - right);

        bool IsClear(Vector3 place) => IsFree(place, eye - place);
    }
}
