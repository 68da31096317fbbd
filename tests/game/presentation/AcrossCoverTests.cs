/*
 * Sets soldiers down at the sitting covers of real levels and checks that they can hit each other
 * over them. Both are first bound to the same cover point, facing opposite ways, and then the
 * target is moved to free ground found by PlaceBeyond. In one test the player aims and fires
 * through fed input, in the other the bot's own controller decides. A hit is read from falling
 * health, so health is refilled before each try.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Two enemies kneel on the two sides of one low cover. Whoever rises shoots the other over its edge.
public sealed class AcrossCoverTests
{
    static GameCamera View => GameCamera.Current!;

    [Theory, InlineData("3vs3_warehouse"), InlineData("3vs3_freighter"), InlineData("ffa_shanghai")]
    public void The_player_aims_at_him_and_hits(string level)
    {
        const float Most = .05f;        // share of all places
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AR00501", "AR00501"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, lost, places) = (match.Me, match.Bots[0], new List<string>(), 0);
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.coverStyle == EWayPointCoverStyle.sit).ToList())
            for (int angle = -45; angle <= 45; angle += 45)
            {
                var way = Vector3.Transform(Vector3.Normalize(point.forward with { Y = 0 }), Rotations.About(Vector3.UnitY, angle));
                // Places without free ground behind the cover are passed over and not counted.
                if (PlaceBeyond(point, way) is not { } place) continue;
                Kneel(me, point, way);
                Kneel(enemy, point, -way);
                // This has to follow Kneel, which would otherwise set him back on the cover point
                // itself.
                enemy.WarpPosition(place);
                enemy.bGodMode = false;
                enemy.InitHealth();
                match.Play(.5f);
                float full = enemy.fHealth_s;
                Input.FeedKey(Key.MouseLeft, true);
                // Aiming is repeated every frame, up to 60 of them, and stops at the first loss of
                // health.
                for (int i = 0; i < 60 && enemy.fHealth_s == full; i++, match.Frames()) TurnTo(enemy.HeadPosition);
                Input.FeedKey(Key.MouseLeft, false);
                places++;
                if (enemy.fHealth_s == full) lost.Add($"{LevelPlan.NameOf(point)}, {angle} degrees aside");
                match.Play(.5f);
                me.ReloadImmediatelyAllWeapon();
            }
        // More than 40 places are demanded so that a level with hardly any usable cover cannot
        // pass. Of 60 places, 3 may be lost.
        Assert.True(places > 40 && lost.Count <= Most * places, $"{lost.Count} of {places}:\n{string.Join('\n', lost)}");

        void TurnTo(Vector3 target)
        {
            // The error is measured from the camera, which need not stand where the soldier's view
            // begins. Half of it is added each time, so the aim closes in over several frames
            // instead of jumping.
            me.rViewRotation.FromLookDirection(me.GetViewDirection() + .5f * (Vectors.Normalise(target - View.Object.Position) - View.Object.Forward), Vector3.UnitY);
            me.InverseWayPointRoutine(me.GetViewDirection());
        }
    }

    /// Unless he prefers to leave.
    [Fact]
    public void The_computers_soldier_does_the_same()
    {
        using var match = new LocalMatch("3vs3_freighter", plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, shot, stayed) = (match.Me, match.Bots[0], 0, 0);
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.coverStyle == EWayPointCoverStyle.sit).Take(8).ToList())
        {
            if (PlaceBeyond(point, Vector3.Normalize(point.forward)) is not { } place) continue;
            Kneel(enemy, point, point.forward);
            Kneel(me, point, -point.forward);
            me.WarpPosition(place);
            me.InitHealth();
            enemy.Controller!.Enabled = true;
            // Ends with the player hit, the bot on the move or 300 frames gone. A bot that leaves
            // does not count as stayed, and the number of hits has to equal the number that
            // stayed.
            for (int i = 0; i < 300 && me.fHealth_s == me.Status!.MaxHealth && !enemy.IsMoving(); i++) match.Frames();
            if (!enemy.IsMoving()) stayed++;
            if (me.fHealth_s < me.Status!.MaxHealth) shot++;
            match.PauseBots();
            // He has to stand still again before the next cover, or the loop above would end at
            // once.
            match.Until(() => !enemy.IsMoving());
        }
        Assert.True(stayed > 0 && shot == stayed, $"{shot} of {stayed}");
    }

    /// <summary>
    /// Binds the soldier to the cover first and then turns him level along way. The camera is set
    /// anew for the own player alone, as it follows his view.
    /// </summary>
    static void Kneel(CharacterHuman soldier, WayPoint point, Vector3 way)
    {
        soldier.WarpToWaypoint(point);
        soldier.SetCoverType();
        soldier.rViewRotation.FromLookDirection(way with { Y = 0 }, Vector3.UnitY);
        soldier.InverseWayPointRoutine(soldier.GetViewDirection());
        if (soldier.IsMyPlayerActor()) View.InitCameraPos();
    }

    // The nearest free ground.
    static Vector3? PlaceBeyond(WayPoint point, Vector3 way)
    {
        // Tries distances from 1.2 in steps of .1 and takes the first that fits. The ground must
        // lie within .3 of the cover's height, and an upright capsule of radius .25 must find room
        // above it.
        for (float away = 1.2f; away <= 2.5f; away += .1f)
            if (Physics.Ray(point.position + way * away + Vector3.UnitY * 2, -Vector3.UnitY, out var ground, 3, GameRayCheckLayer.GroundLayerMask)
                && MathF.Abs(ground.Point.Y - point.position.Y) < .3f
                && !Physics.SweepCapsule(ground.Point + Vector3.UnitY * .4f, ground.Point + Vector3.UnitY * 1.2f, .25f, Vector3.UnitY, .05f, GameRayCheckLayer.GroundLayerMask, out _))
                return ground.Point;
        return null;
    }
}
