/*
 * Checks how the player uses a wall taller than himself: where he hides, from which edge he fires
 * or throws, in which hand he holds the weapon and where the camera goes. Each test opens a Duel
 * at a corner point with a wall before it, and StandAtCorner puts the player there in the bot's
 * place. AimAt then keeps the bot at a chosen spot and the view on him, while StepOf and EdgeOf
 * turn the result into metres along the point's own axes. BehindWideWall sets up the tests in
 * which he has two edges to choose from.
 */
using System.Numerics;

namespace Game.Tests;

/// The player behind a wall 1.6 m wide that he leans out from, to the right.
public sealed class TallCoverTests
{
    /// <summary>
    /// Measured from the point, the wall spans x = -1.2 to .4 and z = .85 to 1.65, and is 2.4 m
    /// high.
    /// </summary>
    const string Wall = """<BoxCollider size="1.6 2.4 0.8" centre="-0.4 1.2 1.25" />""";

    /// <summary>
    /// How far the figure has moved from the soldier's position, turned into the point's axes: X to
    /// its right, Z towards the wall. He must have a current waypoint.
    /// </summary>
    static Vector3 StepOf(CharacterHuman soldier) => Vector3.Transform(
        soldier.GetBoneTransform("Root")!.Position - soldier.position, Quaternion.Inverse(Rotations.Look(soldier.waypointCurrent!.forward)));

    // In the bot's place; -1 turns his back to the wall.
    static void StandAtCorner(Duel duel, float facing)
    {
        // The corner is read from the bot before he is warped away, since he is the one who holds
        // it at the start.
        var (me, corner) = (duel.Match.Me, duel.Bot.waypointCurrent!);
        duel.Bot.WarpPosition(default);
        me.WarpToWaypoint(corner);
        me.rViewRotation.FromLookDirection(corner.forward * facing, Vector3.UnitY);
        // Setting the view is followed by this call with the same direction, so that his stance
        // matches the way he looks.
        me.InverseWayPointRoutine(me.GetViewDirection());
    }

    [Fact]
    public void He_is_hidden_behind_it_and_out_again_when_his_first_shot_falls()
    {
        using var duel = new Duel(point: "Plan/CornerRight", cover: Wall);
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        StandAtCorner(duel, 1);
        match.Play(1);
        // Hidden means that the figure is over .3 m left of his position, away from the open edge,
        // and closer to the wall.
        Assert.True(StepOf(me) is { X: < -.3f, Z: > .1f }, $"{StepOf(me)}");
        int full = me.currentWeapon!.iRemainAmmun;
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => me.currentWeapon.iRemainAmmun < full);
        // Checked as soon as the first round is gone: by then the figure must be back within .1 m
        // of his position, so the shot does not leave from behind the wall.
        Assert.InRange(StepOf(me).Length(), 0, .1f);
    }

    [Fact]
    public void With_his_back_to_it_he_leaves_room_for_the_view()
    {
        using var duel = new Duel(point: "Plan/CornerRight", cover: Wall);
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        StandAtCorner(duel, -1);
        match.Play(2);
        var eye = GameCamera.Current!.Object.Position;
        // The camera must be neither pressed against his head nor far off, and the ray from it to
        // the head must not meet the ground layers.
        Assert.InRange(Vector3.Distance(eye, me.HeadPosition), 1.4f, 3.5f);
        Assert.False(Physics.Ray(eye, me.HeadPosition - eye, out _, Vector3.Distance(eye, me.HeadPosition), GameRayCheckLayer.GroundLayerMask));
    }

    /// The point is at the wall's right edge.
    [Theory, InlineData(-7, 9, -1.2f), InlineData(4, 9, 0), InlineData(-2.2f, .3f, 0)]
    public void He_fires_from_the_edge_past_which_his_target_is(float targetAside, float targetAhead, float edge)
    {
        using var duel = BehindWideWall();
        var me = duel.Match.Me;
        int full = me.currentWeapon!.iRemainAmmun;
        // The view first gets .6 s to settle on the target; only then is the trigger held, for 1 s
        // in which he may change edges.
        AimAt(duel, targetAside, targetAhead, .6f);
        Input.FeedKey(Key.MouseLeft, true);
        AimAt(duel, targetAside, targetAhead, 1);
        Assert.True(me.currentWeapon.iRemainAmmun < full);
        Assert.Equal(duel.Bot, me.AimedAt);
        Assert.Equal(edge, EdgeOf(me), .2f);
        Assert.Equal(edge != 0, me.HoldsInLeftHand);
    }

    [Fact]
    public void That_he_has_once_fired_into_his_cover_does_not_send_him_away_from_a_target_that_he_sees()
    {
        using var duel = BehindWideWall();
        var me = duel.Match.Me;
        AimAt(duel, -7, 9, .6f);
        Input.FeedKey(Key.MouseLeft, true);
        AimAt(duel, -7, 9, 1);
        // With the trigger still down the view swings across the wall to the other side, so some
        // shots go into his cover.
        AimAt(duel, 6, 9, .4f);
        Input.FeedKey(Key.MouseLeft, false);
        // The target is now .2 m to the right of the left edge's standing place at -1.2. After 3 s
        // without fire he has to shoot from there and not leave.
        AimAt(duel, -1, 9, 3);
        Input.FeedKey(Key.MouseLeft, true);
        AimAt(duel, -1, 9, 1);
        Assert.Equal(-1.2f, EdgeOf(me), .2f);
        Assert.Equal(duel.Bot, me.AimedAt);
    }

    [Theory, InlineData(-7, -1.2f), InlineData(4, 0)]
    public void He_throws_from_the_edge_past_which_he_aims(float targetAside, float edge)
    {
        using var duel = BehindWideWall();
        var (match, me) = (duel.Match, duel.Match.Me);
        var grenade = (ovSkillThrow)Arena.Teach(me, 200001);
        AimAt(duel, targetAside, 9, .6f);
        // iValue is the grenade's index in his list of skills and not the number it was taught by.
        me.OnInput(EInputCommand.SkillUse, new() { iValue = me.skillManager.skills.IndexOf(grenade) });
        match.Until(() => grenade.bThrowTargeting, 3);
        AimAt(duel, targetAside, 9, .6f);
        Assert.False(grenade.IsBlocked);
        Assert.Equal(edge, EdgeOf(me), .2f);
    }

    [Theory, InlineData(1, 1), InlineData(-1, 1), InlineData(1, -1)]
    public void While_he_aims_a_throw_he_faces_where_he_looks_and_draws_back_the_arm_that_his_weapon_leaves_free(float facesFirst, float facesThen)
    {
        const float Shoulder = 1.35f;
        using var duel = new Duel(point: "Plan/CornerRight", cover: Wall);
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        StandAtCorner(duel, facesFirst);
        match.Play(1);
        var grenade = duel.AimGrenade();
        // 35 degrees off the point's axis, so that facing the wall squarely, or turning his back
        // squarely to it, does not pass.
        var way = Vector3.Transform(me.waypointCurrent!.forward * facesThen, Rotations.About(Vector3.UnitY, 35));
        // View and stance are given anew in each frame, so he has 60 frames to turn to the way he
        // looks.
        for (int i = 0; i < 60; i++, match.Frames())
        {
            me.rViewRotation.FromLookDirection(way, Vector3.UnitY);
            me.InverseWayPointRoutine(way);
        }
        // A dot product of .98 allows about 11 degrees between figure and view.
        Assert.InRange(Vector3.Dot(me.FigureForward, way), .98f, 1);
        var (held, gun) = (grenade.instancedProj!.position, me.currentWeapon!.position);
        // The grenade is above the shoulder and behind the head; the gun has to be below the
        // shoulder and in front of the grenade.
        Assert.True(held.Y > me.position.Y + Shoulder && Vector3.Dot(held - me.HeadPosition, way) < 0, $"{held - me.position}");
        Assert.True(gun.Y < me.position.Y + Shoulder && Vector3.Dot(gun - held, way) > 0, $"{gun - me.position}");
    }

    /// Nobody is there, or somebody whom he would not see from the other edge either.
    [Theory, InlineData(false), InlineData(true)]
    public void A_wide_sweep_of_the_view_while_he_fires_does_not_move_him(bool isSomebodyBehindAWall)
    {
        using var duel = BehindWideWall();
        var (match, me) = (duel.Match, duel.Match.Me);
        var corner = me.waypointCurrent!;
        // The screen stands 7 m ahead and spans 5 to 13 m to the left. The line to the bot crosses
        // it at 7 m from the point and at about 7.3 m from the left edge, so he is hidden from
        // both.
        var hidden = corner.position - corner.right * 9 + corner.forward * 9;
        duel.Bot.WarpPosition(isSomebodyBehindAWall ? hidden : default);
        new SceneObject { Position = hidden - corner.forward * 2 + Vector3.UnitY * 1.5f, Rotation = Rotations.Look(corner.forward), Layer = GameRayCheckLayer.LevelObjectLayer }
            .Add<BoxCollider>().Size = new(8, 3, .4f);
        Turn(-60);
        Input.FeedKey(Key.MouseLeft, true);
        match.Play(1.2f);       // at first he takes the edge to which he looks
        var place = me.position;
        for (int i = 0; i < 400; i++)
        {
            // 200 frames of half a degree sweep the view 100 degrees to the right, the next 200
            // bring it back. His position has to stay exactly the same.
            Turn(i / 200 % 2 == 0 ? .5f : -.5f);
            Assert.Equal(place, me.position);
        }

        void Turn(float degrees)
        {
            me.OnInput(EInputCommand.AxisRotation, new() { vAxis = new(degrees, 0) });
            match.Frames();
        }
    }

    /// <summary>
    /// This wall spans x = -1.6 to .4. The point at 0 is .4 m inside the right edge, so the
    /// matching place at the left edge is -1.2, the number the tests expect. bGodMode keeps the bot
    /// alive under fire, and the caller disposes the duel.
    /// </summary>
    static Duel BehindWideWall()
    {
        var duel = new Duel(point: "Plan/CornerRight", cover: "<BoxCollider size=\"2 2.4 0.8\" centre=\"-0.6 1.2 1.25\" />");
        duel.Quiet();
        StandAtCorner(duel, 1);
        duel.Bot.bGodMode = true;
        return duel;
    }

    // Metres from the point to where he stands.
    static float EdgeOf(CharacterHuman me) => Vector3.Dot(me.position - me.waypointCurrent!.position, me.waypointCurrent.right);

    // The bot stands there meanwhile.
    static void AimAt(Duel duel, float aside, float ahead, float seconds)
    {
        var (me, corner) = (duel.Match.Me, duel.Match.Me.waypointCurrent!);
        for (float time = 0; time < seconds; time += LocalMatch.Step)
        {
            duel.Bot.WarpPosition(corner.position + corner.right * aside + corner.forward * ahead);
            var eye = GameCamera.Current!.Object;
            // The turn is measured from the camera but applied to the view direction. The two
            // start from different places, so one turn does not hit exactly, and repeating it each
            // frame closes the gap.
            var turn = Rotations.Between(eye.Forward, Vectors.Normalise(duel.Bot.GetAimTarget(0) - eye.Position));
            me.rViewRotation.FromLookDirection(Vector3.Transform(me.GetViewDirection(), turn), Vector3.UnitY);
            duel.Match.Frames();
        }
    }

    /// Beside a wall on his right he holds it on the left, to be seen with it.
    [Fact]
    public void Who_loads_as_he_gets_there_has_his_weapon_on_the_side_of_the_edge()
    {
        // The extra wall fills x = .6 to 1 on his right, which is why he first holds the weapon on
        // the left.
        using var duel = new Duel(point: "Plan/CornerRight", cover: Wall, scenery: """<BoxCollider size="0.4 6 14" centre="0.8 3 0" />""");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        match.Until(() => me.HoldsInLeftHand);
        me.currentWeapon!.iRemainAmmun = 0;
        match.Hold(Key.R, LocalMatch.Step);
        match.Until(() => me.eActionState == EActionState.Reload);
        // He is moved in the middle of the reload, and .2 s later the weapon must be in his right
        // hand with the reload still running: the change must not wait for its end.
        StandAtCorner(duel, 1);
        match.Play(.2f);
        Assert.Equal((EActionState.Reload, false), (me.eActionState, me.HoldsInLeftHand));
    }
}
