/*
 * Plays aid boxes on real levels to see that a run key and the box it makes him fetch agree. Both
 * tests work alike: they switch off the boxes of the level, put a box of their own at a marked
 * place, set the player down at each open cover point near it, turn his view and press keys. The
 * first judges the direction in which each key sends him, the second where a run forward ends.
 * Failures are gathered in a list and reported together, and a least number of trials keeps either
 * test from passing on nothing.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever fetches a green box runs where his key points.
public sealed class BoxKeyTests
{
    const int Aid = 5;
    /// <summary>
    /// The order must be that of EWayPointLinkDir, since the index of a key is cast to that type to
    /// get its axis.
    /// </summary>
    static readonly Key[] keys = [Key.W, Key.A, Key.D, Key.S];

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void No_key_takes_a_green_box_that_lies_behind_it_or_ends_behind_where_he_was(string level)
    {
        // Metres, but for Aside in degrees and Turned in radians. Turned is about 17 degrees, so
        // the four views lie near 17, 107, 197 and 287 degrees off the box and no key points
        // exactly at it.
        const float Far = 12, Aside = 100, Beside = 2, AStep = 1, Turned = .3f;
        using var match = LocalMatch.Alone(level);
        var (me, taken, wrong) = (match.Me, 0, new List<string>());
        var places = Scene.All<SpawnMark>().Where(mark => mark.box == Aid).Select(mark => mark.Object.Position).ToList();
        // The level's own boxes would otherwise be fetched in place of the one under test.
        foreach (var drops in Scene.All<GameTrigger>().Where(one => one.Object.Name.StartsWith(GameTrigger.ItemBoxMark))) drops.Object.Active = false;
        foreach (var place in places)
            foreach (var from in Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.TeamID) && Vector3.Distance(point.position, place) < Far))
                for (int turn = 0; turn < keys.Length; turn++)
                {
                    var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
                    me.fHealth_s = me.Status!.MaxHealth * .5f;
                    me.WarpToWaypoint(from);
                    var view = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 2 + Turned);
                    me.RotateViewLookAt(me.HeadPosition + Vector3.Transform((place - from.position) with { Y = 0 }, view), true, false);
                    match.Play(.6f);
                    for (int key = 0; key < keys.Length && box != null; key++)
                    {
                        // Taken before the key is pressed, since the press may already move and
                        // turn him.
                        var (start, axis) = (me.position, WayPoint.Axis((EWayPointLinkDir)key, Vector3.Normalize(me.GetViewDirection() with { Y = 0 })));
                        match.Hold(keys[key]);
                        if (box != null && me.BoxAhead == box) Check(box, key, start, axis);
                        // Back to the start, so that the next key is judged from the same point.
                        if (me.IsMoving()) me.WarpToWaypoint(from);
                        match.Frames(2);
                    }
                    if (box != null) box.Destroy();
                }
        Assert.True(wrong.Count == 0, $"{wrong.Count} of {taken}:\n{string.Join('\n', wrong.Take(12))}");
        // Without this a level where no key ever took the box would pass.
        Assert.True(taken > 50, $"{taken}");

        void Check(GameItemBox box, int key, Vector3 start, Vector3 axis)
        {
            taken++;
            var goal = (MultyCoverPoint)me.waypointTo!;
            // The angle is measured on the ground between the box and the direction of the key.
            // The second figure tells how far the goal lies ahead along that direction, so a goal
            // behind him is negative.
            float off = Vectors.Angle((box.position - start) with { Y = 0 }, axis), along = Vector3.Dot(goal.position - start, axis);
            bool isBehind = off > Aside && CharacterHuman.DetourBy(box, start, goal.position) > Beside, comesBack = me.GoesRound;
            // Two separate faults, as && binds before ||. A box 120 degrees off counts if it also
            // costs a detour of more than 2 m; a goal 3 m back gives -3, below -1, and counts
            // unless he goes round.
            if (isBehind || along < -AStep && !comesBack)
                wrong.Add(FormattableString.Invariant($"{keys[key]}: box {off:0} degrees off, to {LevelPlan.NameOf(goal)}, {along:0.0} m ahead"));
        }
    }

    /// Also one who is hardly hurt, and does not look straight at it.
    [Theory, InlineData("3vs3_freighter"), InlineData("ffa_shanghai")]
    public void Nobody_who_runs_towards_a_green_box_stops_a_step_missedof_it(string level)
    {
        const float Near = 3, Glance = 28, Least = 1;      // metres, degrees
        using var match = LocalMatch.Alone(level);
        var (me, runs, missed) = (match.Me, 0, new List<string>());
        var places = Scene.All<SpawnMark>().Where(mark => mark.box == Aid).Select(mark => mark.Object.Position).ToList();
        foreach (var drops in Scene.All<GameTrigger>().Where(one => one.Object.Name.StartsWith(GameTrigger.ItemBoxMark))) drops.Object.Active = false;
        foreach (var place in places)
            foreach (var from in Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.TeamID) && Vector3.Distance(point.position, place) < 11))
            {
                var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
                me.fHealth_s = me.Status!.MaxHealth * .85f;
                me.WarpToWaypoint(from);
                me.RotateViewLookAt(me.HeadPosition + Vector3.Transform((place - from.position) with { Y = 0 }, Rotations.About(Vector3.UnitY, Glance)), true, false);
                match.Play(.6f);
                match.Hold(Key.W);
                for (int i = 0; i < 250 && me.IsMoving(); i++) match.Frames();
                runs++;
                float left = Vector3.Distance(me.position, place);
                // Coming a metre nearer shows that he ran towards the box. From 8 m to 2.5 m
                // without a reaction is a miss; from 3.2 m to 2.5 m is not, for he was hardly on
                // his way to it.
                bool isFound = box.ReactIndex != 0, hasComeNearer = left < Vector3.Distance(from.position, place) - Least;
                if (!isFound && hasComeNearer && left < Near) missed.Add(FormattableString.Invariant($"{left:0.0} m: {LevelPlan.NameOf(from)} to {LevelPlan.NameOf(me.waypointTo!)}"));
                if (box != null) box.Destroy();
            }
        Assert.True(runs > 20 && missed.Count == 0, $"{missed.Count} of {runs}:\n{string.Join('\n', missed)}");
    }
}
