/*
 * Checks on which side of a cover my character ends up when an enemy can see it. Each test walks
 * through covers of a LocalMatch, warps the one paused bot to a post and lets my character run,
 * turn or shoot. Cases that break the rule are gathered in a list, so that a failure names them
 * all with their places. The number of tries is checked as well, because covers without a fitting
 * post are skipped and an empty run would otherwise pass.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// One enemy, who looks at the cover from one of the points near it.
public sealed class SafeSideTests
{
    /// <summary>
    /// Near and Far bound the distance from a cover to the enemy's post; Foot is the lower height
    /// at which he is looked for a second time.
    /// </summary>
    const float Near = 5.5f, Far = 18, Foot = .35f, TimeToGoRound = 3.5f;         // metres; seconds

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Whoever_runs_to_a_cover_ends_up_hidden_from_an_enemy_there(string level) => Check(level, isLate: false);

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void He_also_ends_up_hidden_from_one_who_comes_up_while_he_runs(string level) => Check(level, isLate: false, isOnRun: true);

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Where_an_enemy_comes_up_on_his_open_side_he_stays_until_a_key_takes_him_round(string level) => Check(level, isLate: true);

    /// <summary>
    /// In the order of the slots, so that a slot number picks its key.
    /// </summary>
    static readonly Key[] keys = [Key.W, Key.A, Key.D, Key.S];

    /// <summary>
    /// With neither flag the enemy stands at his post from the start. With isOnRun he appears when
    /// the runner is 3.5 metres from the goal, and with isLate a second after the runner has
    /// arrived.
    /// </summary>
    static void Check(string level, bool isLate, bool isOnRun = false)
    {
        const float LastMetres = 3.5f;
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Seconds = 1800 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (me, enemy, wrong, tried) = (match.Me, match.Bots[0], new List<string>(), 0);
        var points = Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint)).ToList();
        // A fixed seed, so that a failure comes back with the same covers and posts.
        var dice = new Random(1);
        foreach (var goal in points.Where(point => point.FarSide != 0).OrderBy(_ => dice.Next()).Take(14))
        {
            // Throws if no link of the goal is open to his team.
            var from = goal.LinkWayPoints().First(link => link.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint));
            // The post is kept away from the start as well, so that he does not set off right
            // beside the enemy.
            var posts = points.Where(post => post != from && Vector3.Distance(post.position, goal.position) is > Near and < Far
                && Vector3.Distance(post.position, from.position) > Near).ToList();
            if (posts.Count == 0) continue;
            var post = posts[dice.Next(posts.Count)];
            // An enemy who is to come later waits far outside the level.
            enemy.WarpPosition(isLate || isOnRun ? new(200, 0, 200) : post.position);
            me.fHealth_s = me.Status!.MaxHealth * (isLate ? .1f : 1);
            me.WarpToWaypoint(from);
            match.Play(.3f);
            me.MoveTo(goal);
            if (isOnRun) match.Until(() => Vector3.Distance(me.position, goal.position) < LastMetres, 15);
            if (isOnRun) enemy.WarpPosition(post.position);
            // Arrival at the goal comes first in each case; running longer than the limit is a
            // failure that names the cover.
            match.Until(() => !me.IsMoving() && me.waypointCurrent == goal, 15, LevelPlan.NameOf(goal));
            if (isLate)
            {
                match.Play(1);
                enemy.WarpPosition(post.position);
                enemy.Object.Forward = Vectors.Normalise(goal.position - post.position);
                var place = me.position;
                match.Play(TimeToGoRound);
                // With the enemy on his open side he must not leave of his own accord; .3 metres
                // are allowed for small movements.
                if (Vector3.Distance(me.position, place) > .3f) wrong.Add($"He leaves {LevelPlan.NameOf(goal)} by himself");
                // The key that would lead to the goal he is already at sends him round it.
                if (me.MayGoRound) match.Hold(keys[me.SlotTo(goal)!.Value]);
            }
            match.Play(TimeToGoRound);
            // Asks whether the cover offers any hidden side that he may take. Where it has none,
            // being seen is not held against him.
            bool isHidden = WayPoint.Sides.Any(side => goal.MayGoRoundTo(side, me) && !me.IsSeenAt(goal.HidingPlace(side)));
            tried++;
            // Wrong only if he is seen at both heights while a hidden side exists; being covered
            // at one of them is enough.
            if (isHidden && me.IsSeenAt(me.HidingPlace) && me.IsSeenAt(me.HidingPlace, Foot)) wrong.Add($"{me.HidingSide} of {LevelPlan.NameOf(goal)}, seen from {LevelPlan.NameOf(post)}");
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count} of {tried}:\n{string.Join('\n', wrong)}");
        Assert.True(tried > 7);
    }

    /// Somebody has come up behind him, whom he knows or not, and he may have just fired the other way.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Who_turns_round_kneels_with_his_cover_before_him(string level)
    {
        // A cosine of .5 is 60 degrees, the most by which a side may turn away from the direction
        // and still count as before him.
        const float Before = .5f, Unknown = 100;        // the cosine; metres
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Seconds = 1800 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (me, enemy, wrong, tried) = (match.Me, match.Bots[0], new List<string>(), 0);
        var points = Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint) && point.FarSide != 0);
        // Three tries for each point: enemies 6 and 10 metres behind it, and one at 100 metres who
        // stands for nobody he knows of.
        foreach (var (point, away) in points.SelectMany(point => ((float[])[6, 10, Unknown]).Select(away => (point, away))))
        {
            var post = point.position - point.forward * away;
            // The near enemies need a free line to the cover; for the far one it does not matter.
            if (away < Unknown && !LineOfSight.IsFree(point.position + Vector3.UnitY, post + Vector3.UnitY)) continue;
            enemy.WarpPosition(post);
            me.WarpToWaypoint(point);
            me.SetCoverType();
            // He looks straight ahead, with his back to the enemy, before he is told to turn.
            me.RotateViewLookAt(point.position + point.forward * 10, true, false);
            match.Play(.6f);
            // Gathered before he turns: the sides whose front points backwards, within 60 degrees,
            // and that are open to him. If there are none, the try cannot fail.
            var sides = WayPoint.Sides.Where(side => Vector3.Dot(point.FrontOf(side), -point.forward) > Before && point.MayGoRoundTo(side, me)).ToList();
            // Every second try begins with a short burst to the front, which must not change where
            // he kneels after the turn.
            if (tried % 2 == 1) match.Hold(Key.MouseLeft, .3f);
            match.Hold(Key.Q);
            match.Play(3);
            tried++;
            var view = Vector3.Normalize(me.GetViewDirection() with { Y = 0 });
            // Measured against where he looks now, so it holds whatever way the turn has brought
            // him.
            if (sides.Count > 0 && Vector3.Dot(point.FrontOf(me.HidingSide), view) < Before)
                wrong.Add($"{me.HidingSide} at {LevelPlan.NameOf(point)}, not {sides[0]}, with an enemy {away:0} m away");
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count} of {tried}:\n{string.Join('\n', wrong)}");
        Assert.True(tried > 9, $"{tried}");
    }

    /// He has turned to somebody on his open side, who is not before his gun any more.
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void After_a_burst_on_the_open_side_he_slips_round_to_a_hidden_one_that_is_close(string level)
    {
        const float Close = 4.8f, Aside = 35;       // metres, degrees
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Seconds = 1800 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (me, enemy, left, tried) = (match.Me, match.Bots[0], new List<string>(), 0);
        var points = Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint)).ToList();
        foreach (var point in points)
        {
            // From 11 to 18 metres away and behind the cover's front, where his open side is.
            var post = points.Find(post => Vector3.Distance(post.position, point.position) is > 2 * Near and < Far
                && Vector3.Dot(post.position - point.position, point.forward) < 0);
            if (post == null) continue;
            enemy.WarpPosition(post.position);
            me.WarpToWaypoint(point);
            me.SetCoverType();
            // Turned 35 degrees aside from the enemy about the upright axis, so that the burst is
            // not aimed at him.
            me.RotateViewLookAt(me.HeadPosition + Vector3.Transform(post.position - point.position, Rotations.About(Vector3.UnitY, Aside)), true, false);
            match.Play(6);          // long since he went round the last one
            // Counts only where he is in full view now and a hidden side lies close; otherwise
            // there is no reason to slip round.
            if (!enemy.WouldSeeWhole(me.HidingPlace) || !HasHiddenSide(point)) continue;
            match.Hold(Key.MouseLeft, .3f);
            match.Play(2.5f);
            tried++;
            // The same question as before the burst. Either answer may have changed: he is out of
            // sight, or no better side is left.
            if (enemy.WouldSeeWhole(me.HidingPlace) && HasHiddenSide(point)) left.Add($"{LevelPlan.NameOf(point)}: {me.HidingSide}, enemy at {LevelPlan.NameOf(post)}");
        }
        Assert.True(left.Count == 0, $"{left.Count} of {tried}:\n{string.Join('\n', left)}");
        Assert.True(tried > 2, $"{tried}");

        // Another side than his own, open to him, out of sight, and less than 4.8 metres away by
        // the path he would walk, not in a straight line.
        bool HasHiddenSide(WayPoint point) => Array.Exists(WayPoint.Sides, side => side != me.HidingSide && point.MayGoRoundTo(side, me)
            && !me.IsSeenAt(point.HidingPlace(side)) && me.naviAgent!.WayTo(point.HidingPlace(side)) < Close);
    }

    /// Beside him lies the cross-hair, as a hand is that has just turned to him.
    [Theory, InlineData("3vs3_whitenight"), InlineData("ffa_Desert")]
    public void Who_turns_to_an_enemy_whom_he_sees_over_low_cover_and_fires_rises_where_he_is(string level)
    {
        // Head is the height at which the line between the two must be free; Turns is the small
        // input given in each frame, so that the hand counts as moving.
        const float Head = 1.5f, Aside = 4, Turns = .05f;     // metres, degrees
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Seconds = 1800 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (me, enemy, left, tried) = (match.Me, match.Bots[0], new List<string>(), 0);
        // He is shot at for as long as the test runs and must not die of it.
        enemy.bGodMode = true;
        var points = Scene.All<MultyCoverPoint>().ToList();
        // Takes every third of the covers that are left after corners and those without a far side
        // are dropped.
        foreach (var point in points.Where(point => !point.IsCorner && point.FarSide != 0).Where((_, i) => i % 3 == 0))
        {
            var post = points.Find(post => Vector3.Distance(post.position, point.position) is > Near and < Far
                && LineOfSight.IsFreeToShoot(point.position + Vector3.UnitY * Head, post.position + Vector3.UnitY * Head));
            if (post == null) continue;
            enemy.WarpPosition(post.position);
            enemy.Object.Forward = Vectors.Normalise(point.position - post.position);
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.RotateViewLookAt(enemy.HeadPosition, true, false);
            // A first short burst; the place is noted after it, so rising for that one is not
            // taken for leaving.
            match.Hold(Key.MouseLeft, .2f);
            var place = me.position;
            for (float time = 0; time < 2; time += LocalMatch.Step)
            {
                // Worked out anew in each frame from the camera, which moves as he rises, so the
                // cross-hair stays 4 degrees beside the enemy.
                var way = Vector3.Transform(enemy.HeadPosition - GameCamera.Current!.Object.Position, Rotations.About(Vector3.UnitY, Aside));
                me.rViewRotation.FromLookDirection(way, Vector3.UnitY);
                me.OnInput(EInputCommand.AxisRotation, new() { vAxis = new(Turns, 0) });
                // The button stays up for a second and a half while he aims, and is held for the
                // last half second.
                Input.FeedKey(Key.MouseLeft, time > 1.5f);
                match.Frames();
            }
            tried++;
            // Judged while the button is still down: he must neither be on his way nor have
            // shifted by more than .3 metres.
            if (me.IsMoving() || Vector3.Distance(me.position, place) > .3f) left.Add($"{LevelPlan.NameOf(point)}: {me.HidingSide}, enemy at {LevelPlan.NameOf(post)}");
            // Let go before the next cover, or he would arrive there firing.
            Input.FeedKey(Key.MouseLeft, false);
            match.Play(.5f);
        }
        Assert.True(left.Count == 0, $"{left.Count} of {tried}:\n{string.Join('\n', left)}");
        Assert.True(tried > 7);
    }
}
