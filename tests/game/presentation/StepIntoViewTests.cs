/*
 * Checks how the player himself appears in the picture: with his back to cover, while he spins
 * round firing, and as he fires from a corner. Each test walks through the covers of one map with
 * a few fixed turns, moves him through LocalMatch and global input, and then measures SeenBody,
 * which gives the places of his body parts, his gun and the share of him in sight, against the
 * camera and the walls. Findings are collected as text, so that one run names all bad covers. The
 * first and last tests allow none, the middle one a small share.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class StepIntoViewTests
{
    /// <summary>
    /// Compared with the level distance between his head and the spot where he stands.
    /// </summary>
    const float AtHisCover = .4f;                   // metres that his head may lean as he ducks; left a step away it is over .7
    const float ClearOfHisAim = .34f;               // metres from the line of sight to his nearest part, which is a hand
    /// <summary>
    /// The layers that count as walls here, both for hiding him from the camera and for parting the
    /// butt of his gun from its muzzle.
    /// </summary>
    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    static GameCamera View => GameCamera.Current!;

    [Fact]
    public void With_his_back_to_cover_he_is_seen_from_the_hips_up_beside_the_cross_hair_and_hit_where_he_was()
    {
        using var match = new LocalMatch(LocalMatch.Desert, plan: new() { Bots = 1, Seconds = 1800 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, body, badly) = (match.Me, SeenBody.Of(match.Me), new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (int turn in (int[])[180, 140, -140])
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                // The angles start from the cover's own direction: 180 turns him right round, and
                // 140 to either side leaves him at a slant.
                me.rViewRotation.FromLookDirection(Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                // The camera is set up again only after he has his new direction. The second that
                // follows gives body and camera time to come to rest before they are measured.
                View.InitCameraPos();
                match.Play(1);
                var (eye, ahead) = (View.Object.Position, View.Object.Forward);
                // The nearest part decides: the smallest distance from any part to the camera's
                // line of sight. A cross product with the unit vector ahead gives that distance,
                // whatever the depth.
                float beside = body.Parts.Min(part => Vector3.Cross(part - eye, ahead).Length()), seen = body.ShareInSight(View, walls);
                if (seen < .7f || beside < ClearOfHisAim) badly.Add($"{LevelPlan.NameOf(point)}, turned by {turn}: {seen:0.00} of him, {beside:0.00} m beside");
                // At corners he may lean out, so only the two checks above apply there. Covers
                // that are no corner go on to the lean, and may add a second line for the same
                // turn.
                if (point.IsCorner) continue;
                // Only the level part of the offset is kept, otherwise his height alone would
                // exceed the limit.
                var lean = (me.HeadPosition - me.position) with { Y = 0 };
                if (lean.Length() > AtHisCover) badly.Add($"{LevelPlan.NameOf(point)}, turned by {turn}: hit {lean.Length():0.00} m away");
            }
        Assert.True(badly.Count == 0, string.Join('\n', badly));
    }

    [Fact]
    public void Who_turns_on_his_heel_while_he_fires_stays_in_the_picture()
    {
        const int Turning = 5;          // pictures
        const float Few = .06f;
        using var match = new LocalMatch("ffa_Foundry", plan: new() { Bots = 1, Seconds = 1800 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        // Far below the map, so the bot is neither in the picture nor in the line of fire.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, body, views, lost) = (match.Me, SeenBody.Of(match.Me), 0, new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (int turn in (int[])[170, -150, 120])
            {
                FightViewTests.Stand(match, point, -point.forward);
                match.Play(.6f);
                Input.FeedKey(Key.MouseLeft, true);
                match.Play(.4f);
                // The trigger stays down while he turns. 170 degrees become 34 in each of five
                // frames; the cast keeps the division from dropping fractions should a turn not
                // divide evenly.
                for (int i = 0; i < Turning; i++, match.Frames()) me.RotateAxis(0, (float)turn / Turning);
                match.Play(.4f);
                views++;
                // The pattern tests the share and names it in one go, so seen has a value only
                // where he is less than half in sight.
                if (body.ShareInSight(View, walls) is < .5f and var seen) lost.Add($"{LevelPlan.NameOf(point)}, turned by {turn}: {seen:0.00} of him");
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon!.Reload();
            }
        Assert.True(lost.Count <= Few * views, $"{lost.Count} of {views}:\n{string.Join('\n', lost)}");
    }

    [Fact]
    public void From_a_corner_his_first_shot_flashes_outside_his_cover()
    {
        using var match = new LocalMatch("ffa_Foundry", plan: new() { Bots = 1, Seconds = 1800 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, body, inWall) = (match.Me, SeenBody.Of(match.Me), new List<string>());
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).ToList())
            foreach (int turn in (int[])[0, 30, -30])
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                me.rViewRotation.FromLookDirection(Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                View.InitCameraPos();
                match.Play(.8f);
                me.currentWeapon!.Reload();
                // Read after the reload and before the press. The wait below compares with this
                // number, so it ends with the first round that leaves the magazine.
                int rounds = me.currentWeapon.iRemainAmmun;
                Input.FeedKey(Key.MouseLeft, true);
                match.Until(() => me.currentWeapon.iRemainAmmun < rounds);
                var (butt, muzzle) = body.Gun;
                // A wall between the butt and the muzzle means that the barrel pokes through his
                // cover. The ray ends at the muzzle, so a wall in front of the gun is no fault.
                if (Physics.Ray(butt, muzzle - butt, out _, Vector3.Distance(butt, muzzle), walls)) inWall.Add($"{LevelPlan.NameOf(point)}, turned by {turn}");
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.3f);
            }
        Assert.True(inWall.Count == 0, string.Join('\n', inWall));
    }
}
