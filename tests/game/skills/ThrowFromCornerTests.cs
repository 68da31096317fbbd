/*
 * Throws grenades from corner cover in real levels and measures where they burst or how far the
 * thrower leans out. The tests share one sequence: warp to a corner, take cover, look, refill the
 * uses, hold the skill key until targeting begins, then throw or break off. Equip has to put the
 * grenade into skill slot 0 while the room is prepared, because the tests cast the first skill to
 * ovSkillThrow. Two of the tests gather their misses in a list, so that one run names the bad
 * corners or angles together.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class ThrowFromCornerTests
{
    const int Frag = 200001;
    const float InTheClear = 9;         // metres that he sees past his cover

    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    [Theory, InlineData(LocalMatch.Warehouse), InlineData("ffa_Foundry"), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight"),
        InlineData("3vs3_whitenight", true)]
    public void What_he_throws_past_the_edge_of_tall_cover_does_not_bounce_off_it(string level, bool looksBackFirst = false)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, thrown, badly) = (match.Me, 0, new List<string>());
        var skill = (ovSkillThrow)me.skillManager.skills[0];
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).ToList())
            foreach (int turn in (int[])[0, 4, -4, 20, -20, 40, -40])
            {
                me.WarpToWaypoint(point);
                me.RotateTo(point.forward, Vector3.UnitY, true);
                me.SetCoverType();
                // In the case of looking back he faces away until targeting has begun and turns to
                // the throw only then, which is why he is later given 1 instead of .4 to settle.
                Look(looksBackFirst ? 180 : turn);
                GameCamera.Current!.InitCameraPos();
                // Once he has settled in cover, the uses and the permission to throw are set
                // afresh, so that earlier rounds cannot leave him without a grenade.
                match.Play(.8f);
                (skill.remainUseCount, me.bThrowEnable) = (2, true);
                skill.StartInitCoolTime();
                match.Hold(Key.Digit1);
                match.Until(() => skill.bThrowTargeting);
                Look(turn);
                match.Play(looksBackFirst ? 1 : .4f);
                var (eye, grenade) = (GameCamera.Current.Object, skill.instancedProj!);
                // The view is tested before the throw, from the camera along its own line. The
                // burst is judged only if no wall stands within 9 metres there.
                bool seesPast = !Physics.Ray(eye.Position, eye.Forward, out _, InTheClear, walls);
                match.Hold(Key.MouseLeft);
                match.Until(() => grenade.bExploded && !skill.IsPlaying);
                // This comes after the burst on purpose: a throw that is not judged must also have
                // ended before he is warped to the next place.
                if (!seesPast) continue;
                thrown++;
                float away = Vector3.Distance(grenade.explosionPoint, me.position);
                // The limit is half of the clear distance, 4.5 m. A burst 4.4 m from him counts as
                // bounced back, one at 4.6 m passes.
                if (away < InTheClear / 2) badly.Add($"{LevelPlan.NameOf(point)}, turned by {turn}: burst {away:0.0} m away");

                // Turns the corner's forward direction about the vertical, so 0 looks straight
                // ahead from the corner and 180 straight back. The routine of the waypoint is then
                // run with the new view direction.
                void Look(float turn)
                {
                    me.rViewRotation.FromLookDirection(Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)), Vector3.UnitY);
                    me.InverseWayPointRoutine(me.GetViewDirection());
                }
            }
        Assert.True(badly.Count == 0, string.Join('\n', badly));
        // Guards against an empty success: if hardly any corner gave a clear view, the list of bad
        // throws would be empty too.
        Assert.True(thrown > 10);
    }

    [Fact]
    public void He_also_steps_out_to_throw_on_a_machine_that_draws_but_five_pictures_a_second()
    {
        using var match = new LocalMatch(LocalMatch.Warehouse, plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, farthest) = (match.Me, 0f);
        var skill = (ovSkillThrow)me.skillManager.skills[0];
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner).Take(4).ToList())
        {
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(point.forward, Vector3.UnitY);
            match.Play(.8f);
            (skill.remainUseCount, me.bThrowEnable) = (2, true);
            skill.StartInitCoolTime();
            match.Hold(Key.Digit1);
            match.Until(() => skill.bThrowTargeting);
            // Fifteen pictures of .2 seconds make 3 seconds of game time, in steps as coarse as on
            // the slow machine.
            for (int picture = 0; picture < 15; picture++) Loop.Step(.2f);
            // The lean is the part of Aside that points outwards from the corner. Only the largest
            // over the corners is kept, so the test asks that he steps out at one of them at
            // least.
            farthest = MathF.Max(farthest, Vector3.Dot(me.Aside, point.Outward(default)));
            // Nothing is thrown here, so the skill is broken off and given time to end before he
            // moves on.
            me.skillManager.ForceSkillEnd();
            match.Play(1);
        }
        Assert.True(farthest > .15f, $"{farthest:0.00} m");
    }

    [Fact]
    public void It_bursts_where_its_line_ends_even_if_he_throws_at_once_on_a_slow_machine()
    {
        const float Picture = .1f;          // seconds
        using var match = new LocalMatch("3vs3_whitenight", plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, badly) = (match.Me, new List<string>());
        var skill = (ovSkillThrow)me.skillManager.skills[0];
        var point = Scene.All<MultyCoverPoint>().First(point => LevelPlan.NameOf(point) == "South/C1");
        foreach (int turn in (int[])[-20, -10, 0])
        {
            me.WarpToWaypoint(point);
            me.SetCoverType();
            // Taking .08 off the height tilts a level view of length 1 down by about 4.6 degrees.
            me.rViewRotation.FromLookDirection(Vector3.Transform(point.forward, Rotations.About(Vector3.UnitY, turn)) - .08f * Vector3.UnitY, Vector3.UnitY);
            match.Play(.8f);
            (skill.remainUseCount, me.bThrowEnable) = (2, true);
            skill.StartInitCoolTime();
            match.Hold(Key.Digit1);
            match.Until(() => skill.bThrowTargeting);
            // He presses the button after a single picture of targeting, which leaves the aim
            // hardly any time to settle.
            Loop.Step(Picture);
            Input.FeedKey(Key.MouseLeft, true);
            var (grenade, shown) = (skill.instancedProj!, default(Vector3));
            // Landing is read before each step, so what remains in shown is the point foretold in
            // the last picture before targeting ended.
            for (; skill.bThrowTargeting; Loop.Step(Picture)) shown = grenade.Landing;
            Input.FeedKey(Key.MouseLeft, false);
            match.Until(() => grenade.bExploded && !skill.IsPlaying);
            float off = Vector3.Distance(grenade.explosionPoint, shown);
            if (off > 1) badly.Add($"turned by {turn}: {off:0.0} m beside it");
        }
        Assert.True(badly.Count == 0, string.Join('\n', badly));
    }

    /// <summary>
    /// First throws if the room holds no human player, so a wrongly built room fails here and not
    /// later in the cast.
    /// </summary>
    static void Equip(BattleRoom room)
    {
        var items = room.Players.First(player => !player.IsAI).EquipData.GetItemSkillData(0);
        items.SetSkill(0, $"KZ{Frag}", 77);
        items.skill_count_01 = 2;
    }
}
