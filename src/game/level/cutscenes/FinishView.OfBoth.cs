using System.Numerics;

namespace Game;

// The picture of a shot that has decided it: whoever fired and whoever fell, both as whole as things around them allow.
public static partial class FinishView
{
    // Degrees round the middle between the two, and above it: from the side, a little from above, before all else.
    static readonly float[] sidesOfShot = [80, 100, 65, 115, 50, 130, 38, 142], heightsOfShot = [8, 14, 20, 30];

    // Past one of the two, at the other farther off: degrees from the line between them, metres away from the nearer one and above the ground.
    static readonly float[] asideOfLine = [14, 22, 32, 44, 60];
    static readonly (float Away, float High)[] pastOne = [(4.5f, 1.2f), (5.5f, 1.8f), (6.5f, 2.6f), (8, 3.5f), (10, 4.6f), (12, 6)];

    const float Farthest = 13, MostApart = 30;          // metres: farther off they would be specks

    static Vector3? ViewOfBoth(GameCharacter killer, Vector3 lying)
    {
        const float FromSide = .04f, Above = .05f, Hidden = 20, PartHidden = 30;        // what a degree, a covered picture and all of a man count for, in metres
        const float PastFallen = 1, PastKiller = 5;         // the latter turns his back to the lens
        var way = (lying - killer.position) with { Y = 0 };
        if (way.Length() is < 1 or > MostApart) return null;
        var middle = (killer.position + lying) / 2 + Vector3.UnitY * .5f;
        way = Vector3.Normalize(way);
        (Vector3 Eye, float Cost)? best = null;
        var ground = Ground();
        foreach (float height in heightsOfShot)
            foreach (float side in sidesOfShot)
                for (int sign = -1; sign <= 1; sign += 2)
                {
                    var aside = Vector3.Transform(way, Rotations.About(Vector3.UnitY, side * sign));
                    var ahead = aside * MathF.Cos(float.DegreesToRadians(height)) + Vector3.UnitY * MathF.Sin(float.DegreesToRadians(height));
                    if (FitBoth(middle, ahead, killer, lying) is { } eye) Try(eye, MathF.Abs(90 - side) * FromSide + height * Above);
                }
        foreach (var (away, high) in pastOne)
            foreach (float angle in asideOfLine)
                for (int sign = -1; sign <= 1; sign += 2)
                {
                    var aside = Vector3.Transform(way, Rotations.About(Vector3.UnitY, angle * sign)) * away;
                    TryPast(lying + aside + Vector3.UnitY * (high - Lying), PastFallen);
                    TryPast(killer.position - aside + Vector3.UnitY * high, PastKiller);
                }
        return best?.Eye;

        void TryPast(Vector3 eye, float cost)
        {
            if (HasRoomForBoth(eye, killer, lying)) Try(eye, cost);
        }

        void Try(Vector3 eye, float cost)
        {
            if (!ground.Contains(eye with { Y = ground.Centre.Y })) return;
            cost += (Vector3.Distance(eye, lying) + Vector3.Distance(eye, killer.position)) / 2;
            if (best != null && best.Value.Cost <= cost || HiddenOfBoth(eye, killer, lying) is not { } hidden) return;
            cost += hidden * PartHidden;
            if (best != null && best.Value.Cost <= cost) return;
            cost += Covered(eye, lying) * Hidden;
            if (best == null || cost < best.Value.Cost) best = (eye, cost);
        }
    }

    // Beyond where men can go nothing stops a ray: the picture would be of the back of a house.
    static Bounds Ground()
    {
        const float Beside = 3;         // metres
        var ground = Bounds.Empty;
        foreach (var point in Scene.All<MultyCoverPoint>()) ground = ground.Join(point.position);
        return ground.Grow(Beside);
    }

    // As near as has room for both in the picture.
    static Vector3? FitBoth(Vector3 middle, Vector3 way, GameCharacter killer, Vector3 lying)
    {
        const float Nearest = 3, Step = 1.12f;
        for (float away = Nearest; away <= Farthest; away *= Step)
        {
            var eye = middle + way * away;
            if (MathF.Min(Vector3.Distance(eye, lying), Vector3.Distance(eye, killer.position + Vector3.UnitY)) >= Nearest && HasRoomForBoth(eye, killer, lying)) return eye;
        }
        return null;
    }

    static bool HasRoomForBoth(Vector3 eye, GameCharacter killer, Vector3 lying) => ShowsBoth(eye, killer.position, lying, High);

    // Him who stands from his hips up and all of him who lies, above the words at the picture's foot. `high`: degrees that it shows.
    public static bool ShowsBoth(Vector3 eye, Vector3 feet, Vector3 lying, float high)
    {
        const float Head = 1.9f, Chest = 1.25f, HalfWidth = .5f, HalfHisLength = .8f;       // metres
        const float Edge = .94f, AboveWords = .5f;      // of half the picture
        var ahead = CutSceneControl.Between(eye, lying, feet + Vector3.UnitY * Chest);
        var right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, ahead));
        var up = Vector3.Cross(ahead, right);
        float half = MathF.Tan(float.DegreesToRadians(high / 2)), wide = half * Screen.Size.X / Screen.Size.Y;
        return IsIn(feet + Vector3.UnitY * Head) && IsIn(feet + Vector3.UnitY * Chest + right * HalfWidth) && IsIn(feet + Vector3.UnitY * Chest - right * HalfWidth)
            && IsIn(lying + right * HalfHisLength) && IsIn(lying - right * HalfHisLength);

        bool IsIn(Vector3 part)
        {
            part -= eye;
            float depth = Vector3.Dot(part, ahead), above = Vector3.Dot(part, up) / depth;
            return depth > 0 && MathF.Abs(Vector3.Dot(part, right)) / depth < wide * Edge && above < half * Edge && above > -half * AboveWords;
        }
    }

    static float Rise(Vector3 way) => float.RadiansToDegrees(MathF.Asin(way.Y / way.Length()));

    // The share of them that something is before, down to a post; none if one of them could not be made out. Whoever has shot him stays up
    // for the picture, and who has thrown something ducks.
    static float? HiddenOfBoth(Vector3 eye, GameCharacter killer, Vector3 lying)
    {
        const float HalfHisLength = .7f, HalfWidth = .25f, Ducked = .9f, Upright = 1.25f, Thrown = .9f;
        Vector3 feet = killer.position, chest = feet + Vector3.UnitY * (killer.bSkillshot ? Ducked : Upright);
        Vector3 right = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, eye - lying)), hisRight = Vectors.Normalise(Vector3.Cross(Vector3.UnitY, eye - feet));
        var thrown = lying + Vectors.Normalise((lying - feet) with { Y = 0 }) * Thrown;
        if (!IsClear(lying) || !IsClear(thrown) || !IsClear(chest) || IsInside(lying) || IsInside(chest)) return null;
        ReadOnlySpan<Vector3> parts =
        [
            lying + right * HalfHisLength, lying - right * HalfHisLength, lying + right * HalfHisLength / 2, lying - right * HalfHisLength / 2,
            feet + Vector3.UnitY * 1.5f, feet + Vector3.UnitY * .5f, feet + Vector3.UnitY * .2f, chest + hisRight * HalfWidth, chest - hisRight * HalfWidth,
        ];
        int hidden = 0;
        foreach (var part in parts) if (!IsClear(part)) hidden++;
        return hidden / (float)parts.Length;

        bool IsClear(Vector3 place) => IsFree(place, eye - place);

        // No ray meets a thing that it begins in.
        bool IsInside(Vector3 place) => Physics.Ray(eye, place - eye, out _, Vector3.Distance(eye, place), inTheWay);
    }
}
