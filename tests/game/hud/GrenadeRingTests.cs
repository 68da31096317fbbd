/*
 * Checks that the ring shown while a grenade is aimed tells the truth about the throw: where it
 * lands, whom it hurts and whether it is worth making. The stage is either a LocalMatch, whose
 * cover points are found by name, or a Duel on scenery written out as boxes. A test first brings
 * the throw into aiming, by key 1 or through the skill itself, then turns the view while the match
 * runs on, and reads Landing, Fault or the ring after that. Key 1 needs the plan to carry Equip,
 * which puts the grenade into the player's equipment.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class GrenadeRingTests
{
    [Theory, InlineData("South/A1", "South/A3"), InlineData("South/B2", "South/A5")]
    public void The_ring_lies_where_a_grenade_hurts_him_or_nowhere(string from, string at)
    {
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, hud) = (match.Me, match.Bots[0], GameUI.instance!);
        me.WarpToWaypoint(Point(from));
        enemy.WarpToWaypoint(Point(at));
        // The look is set again on all 50 passes, because the match runs on in between and the eye
        // may move as the view turns.
        for (int i = 0; i < 50; i++, match.Frames()) me.RotateViewLookAt(enemy.HeadPosition, true, false);
        match.Hold(Key.Digit1);
        // Follows the ring with the view, so that cross-hair and landing place draw together over
        // the passes. While there is no ring the view stays as it was.
        for (int i = 0; i < 75; i++, match.Frames())
            if (hud.ThrowAt is { } ring) me.RotateViewLookAt(ring, true, false);
        // Read before the click, since the test holds the throw to what the ring promised, not to
        // what is shown afterwards.
        bool isReached = hud.ThrowAt != null;
        match.Hold(Key.MouseLeft);
        match.Play(4);
        // Both outcomes pass as long as they agree: a ring and a hurt enemy, or no ring and an
        // enemy at full health.
        Assert.Equal(isReached, enemy.fHealth_s < enemy.Status!.MaxHealth);
    }

    /// Before a wall the lens does not stand where his eye is.
    [Fact]
    public void On_open_ground_close_by_the_ring_lies_where_he_points()
    {
        const string from = "North/C2";
        const float Down = 14;      // degrees
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Me.WarpToWaypoint(Point(from));
        match.Bots[0].Object.Active = false;
        match.Play(.5f);
        match.Hold(Key.Digit1);
        // Taking tan(14°), about 0.25, off a level unit vector tilts it down by 14 degrees. From
        // 1.5 m up such a line meets flat ground some 6 m away, which is inside the 4 to 9 m
        // allowed below.
        for (int i = 0; i < 50; i++, match.Frames())
            match.Me.rViewRotation.FromLookDirection(Point(from).forward - Vector3.UnitY * MathF.Tan(float.DegreesToRadians(Down)), Vector3.UnitY);
        var landing = ((ovSkillThrow)match.Me.skillManager.currentSkill!).Landing!.Value;
        Assert.InRange(Vector3.Distance(landing, match.Me.position), 4, 9);
        // Z is dropped so that only the offset on the display counts; the length is then the
        // distance from its origin, where he points.
        Assert.InRange((InView.OnHud(Camera.Main!, landing) with { Z = 0 }).Length(), 0, 8);
    }

    /// Barrels stand between them. It is thrown at their upper edge, and the cross-hair lies where it will come down.
    [Theory, InlineData(.95f), InlineData(.8f), InlineData(.6f)]
    public void Whoever_aims_at_the_edge_of_barrels_throws_over_them(float height)
    {
        // The box reaches from the ground to 1 m and from z 9.6 to 10.4. The heights tried lie
        // below its top on the near face, so a straight line would end at the barrels, while the
        // enemy stands behind them at z 12.
        using var duel = new Duel(scenery: """<Object at="0 0.5 10"><BoxCollider size="4 1 0.8" /></Object>""");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        var grenade = (ovSkillThrow)Arena.Teach(me, 200001);
        grenade.bPlayerSkill = true;
        duel.Bot.WarpPosition(new(0, 0, 12));
        me.skillManager.CheckAndStartSkill(grenade, true, null);
        // Landing has a value to read only once the skill is targeting.
        match.Until(() => grenade.bThrowTargeting, 2);
        // The direction is worked out afresh on each pass from where the camera is by then, as
        // turning the view can move the camera too.
        for (int i = 0; i < 40; i++, match.Frames())
            me.rViewRotation.FromLookDirection(new Vector3(0, height, 9.6f) - Camera.Main!.Object.Position, Vector3.UnitY);
        Assert.InRange(grenade.Landing!.Value.Z, 10, 14);
        var ring = DynamicUI.instance!.objAim[(int)DynamicUI.instance.eAimType].LocalPosition;
        Assert.InRange(Vector3.Distance(ring, InView.OnHud(Camera.Main!, grenade.Landing.Value) with { Z = 0 }), 0, 12);
        match.Hold(Key.MouseLeft);
        match.Play(4);
        // After the throw the cross-hair has to be back at its resting place, so eAimType is
        // looked up again here.
        Assert.Equal(default, DynamicUI.instance.objAim[(int)DynamicUI.instance.eAimType].LocalPosition);
        Assert.True(duel.Bot.fHealth_s < duel.Bot.Status!.MaxHealth);
    }

    /// The cross-hair goes from the ground behind his own cover down onto the cover's top.
    [Fact]
    public void The_ring_does_not_jump_when_the_cross_hair_crosses_the_edge_of_his_own_cover()
    {
        // This cover is 1 m high and ends at z 1.8, the depth aimed at below. A height of 1.06
        // therefore passes just over its far edge, and .98 meets its top.
        using var duel = new Duel(scenery: """<Object at="0 0.5 1.3"><BoxCollider size="3 1 1" /></Object>""");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        var grenade = duel.AimGrenade();
        float before = LandingWhenAimedAt(1.06f), after = LandingWhenAimedAt(.98f);
        // The first condition keeps the test from passing when both throws come down on the cover
        // itself: two landings at 1.5 m would differ by nothing.
        Assert.True(before > 4 && MathF.Abs(before - after) < 1.5f, $"{before:0.0} m, then {after:0.0} m");

        float LandingWhenAimedAt(float height)
        {
            for (int i = 0; i < 20; i++, match.Frames()) me.RotateViewLookAt(new(0, height, 1.8f), true, false);
            return grenade.Landing!.Value.Z;
        }
    }

    [Theory, InlineData(12, true), InlineData(2, false)]
    public void The_ring_is_green_where_a_throw_is_worth_it_and_red_where_it_would_burst_at_his_feet(float wall, bool isGood)
    {
        using var duel = new Duel(scenery: $"""<Object at="0 2 {wall}"><BoxCollider size="9 4 0.4" /></Object>""");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        var grenade = duel.AimGrenade();
        for (int i = 0; i < 20; i++, match.Frames()) me.RotateViewLookAt(new(0, 1.5f, wall), true, false);
        var colour = grenade.instancedProj!.AreaEffect!.Get<Renderer>()!.Material!.Color;
        // Compares the two channels instead of an exact shade, so the palette may change as long
        // as green outweighs red for a good throw and does not for a bad one.
        Assert.Equal(isGood, colour.G > colour.R);
        Assert.False(DynamicUI.instance!.objBlocked.Active);
    }

    /// He aims into the air there.
    [Theory, InlineData(2), InlineData(4), InlineData(6)]
    public void At_the_limit_of_his_reach_a_throw_stays_green(float height)
    {
        using var duel = new Duel();
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        var grenade = duel.AimGrenade();
        // This duel has no scenery, so the point 20 m ahead hangs in the air and the throw falls
        // short of it; that alone must not count as a fault.
        for (int i = 0; i < 20; i++, match.Frames()) me.RotateViewLookAt(new(0, height, 20), true, false);
        Assert.Equal(ThrowFaults.None, grenade.Fault);
    }

    /// From every cover of a map. Where one would burst at his feet nobody needs to see how.
    [Fact]
    public void He_is_solid_while_he_aims_and_does_not_hide_where_a_throw_comes_down()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        // Puts the bot 50 m under the origin, where he cannot stand in the picture.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, picture, throws, hidden) = (match.Me, FightPicture.Of(match.Me), 0, new List<string>());
        // The list is fixed before the loop, because the match runs on inside it.
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            FightViewTests.Stand(match, point, point.forward);
            match.Play(.4f);
            var grenade = (ovSkillThrow)Arena.Teach(me, 200001);
            (grenade.bPlayerSkill, grenade.awaitThrowTime) = (true, 100);
            me.skillManager.CheckAndStartSkill(grenade, true, null);
            match.Until(() => grenade.bThrowTargeting, 2);
            MeshStore.Finish();
            foreach (int turn in (int[])[0, 60, -60, 180])
            {
                var way = Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn));
                me.rViewRotation.FromLookDirection(way - Vector3.UnitY * .14f, Vector3.UnitY);
                match.Play(.5f);
                picture.Take(match);
                Assert.Equal(1, me.BodyRenderer!.Opacity);
                // A faulty throw is left out of the count, but only after the opacity check, which
                // holds for all four turns.
                if (grenade.Fault != ThrowFaults.None) continue;
                throws++;
                if (picture.HidesSeen(grenade.Landing!.Value + Vector3.UnitY * .05f)) hidden.Add($"{LevelPlan.NameOf(point)}, turned by {turn}");
            }
            // Ends the aiming so that the next cover can start a skill of its own.
            me.skillManager.ForceSkillEnd();
        }
        // At least one throw must count, or an empty run would pass. One hidden landing in a
        // hundred is tolerated: 4 of 400 pass, 1 of 99 does not.
        Assert.True(throws > 0 && hidden.Count <= .01f * throws, $"{hidden.Count} of {throws}: {string.Join(", ", hidden)}");
    }

    /// Also while the lesson is read how to put it away.
    [Fact]
    public void While_he_aims_at_his_own_feet_he_reads_so_and_the_arrow_points_up_to_whom_he_should_throw_at()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, hud) = (match.Me, match.Bots[0], GameUI.instance!);
        me.WarpToWaypoint(Point("South/A1"));
        enemy.WarpToWaypoint(Point("South/A3"));
        var way = Vector3.Normalize(enemy.position - me.position);
        LookAt(enemy.HeadPosition);
        match.Hold(Key.Digit1);
        LookAt(enemy.HeadPosition);
        Assert.Equal((true, true, -1), (hud.objFoe.Active, hud.foeArrow.Active, PointsUp()));
        // A point 1.5 m from his feet towards the enemy, so only the distance is wrong and the
        // advice has to be to throw farther.
        LookAt(me.position + way * 1.5f);
        Assert.Equal((true, true, 1), (hud.objFoe.Active, hud.foeArrow.Active, PointsUp()));
        Assert.Equal((Todo.ThrowFarther, false, 1), (hud.Next, hud.HasNotice, hud.objNext.Get<Panel>()!.Alpha));

        void LookAt(Vector3 place)
        {
            for (int i = 0; i < 50; i++, match.Frames()) me.RotateViewLookAt(place, true, false);
        }

        // The arrow's picture points along its own X axis. Turned by 90 degrees that axis points
        // up and gives 1, turned by -90 it gives -1, and lying level it gives 0.
        int PointsUp() => MathF.Sign(Vector3.Transform(Vector3.UnitX, hud.foeArrow.LocalRotation).Y);
    }

    /// <summary>
    /// Throws when no cover point bears the name, so a renamed place fails at once.
    /// </summary>
    static MultyCoverPoint Point(string name) => Scene.All<MultyCoverPoint>().First(point => LevelPlan.NameOf(point) == name);

    /// <summary>
    /// Gives the human player, not the bots, the skill that key 1 starts, with two to spend. Its
    /// number is the one the other tests teach directly.
    /// </summary>
    static void Equip(BattleRoom room)
    {
        var items = room.Players.First(player => !player.IsAI).EquipData.GetItemSkillData(0);
        items.SetSkill(0, "KZ200001", 77);
        items.skill_count_01 = 2;
    }
}
