/*
 * Checks covers as they are used from behind, at the place that lies FarSide metres along the
 * point's Forward; 0 means that there is no such place. In a team level CheckFarSides picks the
 * points that a team meets past the middle, and CheckFarSide tries hiding, camera and walk there.
 * In a free for all CheckBothSides tries hiding at each far side and limits how many covers lack
 * one.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Past the middle a team uses the far sides of the covers, since those face the middle. Every link there is walked, for each team.
sealed partial class LevelRules
{
    const float LongestDetour = 6;

    void CheckFarSides()
    {
        foreach (int team in (int[])[0, 1])
        {
            // A point whose Forward runs against this direction looks back at the team's own home,
            // so the team must shelter on its other side.
            var toEnemy = Home(1 - team) - Home(team);
            foreach (var point in points)
                if (point.IsOpenTo(team) && Vector3.Dot(point.Object.Forward, toEnemy) < 0) CheckFarSide(point, team);
        }
    }

    // Where all are enemies, they come from every side.
    void CheckBothSides()
    {
        const float MostAtWalls = .25f;
        foreach (var point in points) if (point.FarSide != 0) CheckHidden(point);
        var atWalls = points.FindAll(point => point.FarSide == 0);
        Need(atWalls.Count <= MostAtWalls * points.Count, $"Only one side of these covers can be used: {string.Join(" ", atWalls.Select(Name))}.");
    }

    /// <summary>
    /// The mean place of a team's starts. Without starts it is NaN, no point compares below zero
    /// and none is tried; CheckStarts reports the missing starts.
    /// </summary>
    Vector3 Home(int team)
    {
        var own = starts.FindAll(start => start.TeamID == team);
        return own.Aggregate(Vector3.Zero, (sum, start) => sum + At(start)) / own.Count;
    }

    void CheckFarSide(WayPoint point, int team)
    {
        Need(point.FarSide != 0, point, "its cover cannot be used from the far side.");
        // Need records and goes on, so this return keeps a distance of 0 from being tried as a
        // place.
        if (point.FarSide == 0) return;
        CheckHidden(point);
        var front = -point.Object.Forward;
        var place = At(point) - front * point.FarSide;
        var eye = place + Vector3.UnitY * EyeHeight;
        Need(Free(eye, eye - front * 2.5f), point, "the camera needs 2.5 m behind its far side.");
        // The walk goes to the far place, but the allowance counts from the straight line to the
        // point: a neighbour 7 m away may need up to 13 m. A place that cannot be reached is
        // infinitely far and fails too.
        foreach (var from in point.LinkWayPoints().Where(from => from.IsOpenTo(team)))
            Need(Walked(from, place) <= Distance(from, point) + LongestDetour, point, $"its far side is a long way from {Name(from)}.");
    }

    void CheckHidden(WayPoint point)
    {
        // Whoever shelters there looks against Forward. With the point at z = 0, Forward along +z
        // and FarSide 2, he stands at z = 2 and the shot comes from z = -8.
        var front = -point.Object.Forward;
        var place = At(point) - front * point.FarSide;
        float top = point.IsCorner ? 1.85f : DuckedHeight;
        Vector3[] hidden = [Part(HiddenOut, top), Part(-HiddenOut, top), Part(0, .5f)];
        Need(!hidden.Any(IsExposed), point, "its far side leaves a hiding soldier in the open.");

        Vector3 Part(float aside, float height) => place + Vector3.Cross(Vector3.UnitY, front) * aside + Vector3.UnitY * height;

        bool IsExposed(Vector3 part) => IsHitFrom((part + front * 10) with { Y = At(point).Y + MuzzleHeight }, part);
    }
}
