/*
 * Tries with straight rays what the points hide and show. CheckCover takes each point by itself,
 * against a shot from straight ahead, and then the corners against the enemies they face;
 * CheckSight counts who sees whom and how far; CheckFaces looks for faces that share a plane.
 * CheckHiddenStarts and CheckTornFaces each build their own LevelRules and run a single check, so
 * that a level which cannot meet the other rules can still be tried.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// What a point hides, and what is seen from it.
sealed partial class LevelRules
{
    // A soldier's measures in metres; sideways ones count towards the side that he leans out to.
    const float EyeHeight = 1.7f, ShoulderOut = .72f, HeadHeight = 1.55f;
    const float DuckedHeight = 1.14f, HiddenOut = .38f, LeaningOut = .55f, MuzzleOut = .48f, MuzzleHeight = 1.34f;
    const float HalfBody = .2f, FacedAngle = 60;

    /// <summary>
    /// Turns measures beside a point into a place in the world. Outward is mirrored for cover on
    /// the left, so .55 becomes x = -.55 there, and callers need not ask for the side; ahead runs
    /// along Forward, and a negative one lies behind.
    /// </summary>
    static Vector3 Beside(WayPoint point, float outward, float height, float ahead = 0) =>
        point.Object.ToWorld(new(point.coverDirection == EWayPointCoverDirectionStyle.Left ? -outward : outward, height, ahead));

    static Vector3 FiringHead(WayPoint point) => Beside(point, point.IsCorner ? LeaningOut : 0, HeadHeight);

    /// <summary>
    /// Not symmetric: the eye is over the shoulder of one who stands at the first point, the target
    /// is the head of one who fires at the second. Callers must mind the order.
    /// </summary>
    static bool Sees(WayPoint from, WayPoint to) => from != to && Free(Beside(from, ShoulderOut, EyeHeight), FiringHead(to));

    /// The starts that see another, or whose points do.
    public static List<string> CheckHiddenStarts()
    {
        var rules = new LevelRules();
        // Starts taken here must have a waypointToMove, since their points are compared as well.
        var (starts, eye) = (rules.starts.FindAll(start => start.TeamID == 0 && start.Object.Get<PlanMark>() != null), Vector3.UnitY * EyeHeight);
        foreach (var start in starts)
            foreach (var other in starts.Where(other => other != start))
                rules.Need(!Free(At(start) + eye, At(other) + eye) && !Sees(start.waypointToMove!, other.waypointToMove!),
                    start, $"sees {Name(other)}.");
        return rules.broken;
    }

    void CheckCover()
    {
        foreach (var point in points)
        {
            Need(point.IsCorner || point.coverStyle == EWayPointCoverStyle.sit, point, "standing cover without a side hides nobody.");
            // Behind a corner he stands, so the cover must reach 1.85 m; behind low cover he
            // ducks, and 1.14 m is enough.
            float top = point.IsCorner ? 1.85f : DuckedHeight;
            Vector3[] hidden = [Beside(point, HiddenOut, top), Beside(point, -HiddenOut, top), Beside(point, 0, .5f)];
            Need(!hidden.Any(part => IsExposed(point, part)), point, "its cover leaves a hiding soldier in the open.");
            // The reverse of the rule above: the same shot that must miss one who hides has to
            // reach the head of one who fires.
            Need(IsExposed(point, FiringHead(point)), point, "the head of one who fires cannot be hit.");
            Need(IsExposed(point, Beside(point, point.IsCorner ? MuzzleOut : .2f, MuzzleHeight)), point, "the muzzle is not free.");
            // This ray and the next bracket the cover at half a metre's height: its face must lie
            // .75 to .95 m ahead of a corner, or .5 to .7 m ahead of low cover.
            Need(Free(Beside(point, 0, .5f), Beside(point, 0, .5f, point.IsCorner ? .75f : .5f)), point, "its cover is too near.");
            Need(!Free(Beside(point, 0, .5f), Beside(point, 0, .5f, point.IsCorner ? .95f : .7f)), point, "its cover is too far ahead.");
            Need(((float[])[0, ShoulderOut]).All(x => Free(Beside(point, x, EyeHeight), Beside(point, x, EyeHeight, -2.5f))),
                point, "the camera needs 2.5 m behind it.");
        }
        // Enemies outside the 60° that a corner faces do not count, since it is not meant to
        // shelter against them.
        foreach (var corner in points.Where(point => point.IsCorner))
            foreach (var enemy in points.Where(other => IsFacedBy(corner, other) && Sees(corner, other)))
                Need(!SeesMostOf(enemy, corner), corner, $"{Name(enemy)} sees more than half of one who shelters there.");
        float corners = points.Count(point => point.IsCorner) / (float)points.Count;
        // Of 40 points, 6 to 14 may be corners.
        Need(corners is >= .15f and <= .35f, $"{corners:0%} of the points are corners; about a quarter.");
    }

    static bool IsFacedBy(WayPoint point, WayPoint other) =>
        point != other && Vectors.Angle((At(other) - At(point)) with { Y = 0 }, point.Object.Forward) <= FacedAngle;

    // From where an enemy there shoots.
    static bool SeesMostOf(WayPoint enemy, WayPoint corner)
    {
        // Six spots stand for the body, at three heights on two sides. Three seen are half and
        // still allowed; the fourth breaks the rule.
        int seen = 0;
        var muzzle = Beside(enemy, enemy.IsCorner ? LeaningOut : 0, MuzzleHeight);
        foreach (float height in (float[])[.4f, 1, 1.6f])
            foreach (float aside in (float[])[-HalfBody, HalfBody])
                if (Free(muzzle, Beside(corner, aside, height) + corner.Shelter(default))) seen++;
        return seen > 3;
    }

    // To a shot from 10 m straight ahead.
    static bool IsExposed(WayPoint point, Vector3 part) =>
        IsHitFrom((part + point.Object.Forward * 10) with { Y = At(point).Y + MuzzleHeight }, part);

    // Only his own cover counts: the last 2.5 m.
    static bool IsHitFrom(Vector3 shooter, Vector3 part) => Free(Vector3.Lerp(part, shooter, .25f), part);

    void CheckSight()
    {
        var lines = new List<float>();
        foreach (var point in points)
        {
            var seen = points.FindAll(other => Sees(point, other));
            // Lines are counted per direction, so two points that see each other add their
            // distance twice.
            lines.AddRange(seen.Select(other => Distance(point, other)));
            Need(seen.Count is >= 3 and <= 11, point, $"sees {seen.Count} points, not 3 to 11: {string.Join(" ", seen.Select(Name))}");
            // Reached contains the point itself, but Sees rejects a point paired with itself. Home
            // points are exempt from the rule below.
            bool flanked = Reached(point, 3).Any(other => Sees(other, point)
                && Vectors.Angle(At(other) - At(point), point.Object.Forward) >= 60);
            Need(flanked || point.TeamID != -1, point, "no point within three links sees it from the side.");
        }
        // Without a single line this is NaN, which fails the comparison and so is reported.
        float usual = lines.Count(line => line is >= 10 and <= 25) / (float)lines.Count;
        Need(usual >= .5f, $"Only {usual:0%} of the lines of sight are 10 to 25 m long.");
        Need(lines.Any(line => line is >= 35 and <= 45), "Snipers need a line of sight of 35 to 45 m.");
    }

    /// The faces that tear each other, also of a level without teams and maps.
    public static List<string> CheckTornFaces()
    {
        var rules = new LevelRules();
        rules.CheckFaces();
        return rules.broken;
    }

    // Seen from the points and from half way between them.
    void CheckFaces()
    {
        // A place half way between two points comes up from both ends; Distinct keeps one of them,
        // so no eye is tried twice.
        var eyes = points.SelectMany(point => point.LinkWayPoints().Select(next => (At(point) + At(next)) / 2).Append(At(point)))
            .Distinct().Select(place => place + Vector3.UnitY * EyeHeight).ToList();
        // Each detail is searched by itself, as the faces shown may differ. DistinctBy leaves one
        // line for a pair, however many eyes see it tear.
        foreach (var scenery in Scene.All<Scenery>())
            foreach (var detail in (Detail[])[Detail.Near, Detail.Far, Detail.Distant])
                foreach (var (one, other, at) in TornFaces.Find(scenery, eyes, detail).DistinctBy(tear => (tear.One, tear.Other)))
                    Need(false, $"{one} and {other} lie in one plane at {at:0.00}, and differ in colour.");
    }
}
