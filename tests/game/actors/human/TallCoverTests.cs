using System.Numerics;

namespace Game.Tests;

/// The player behind a wall 1.6 m wide that he leans out from, to the right.
public sealed class TallCoverTests
{
    const string Wall = """<BoxCollider size="1.6 2.4 0.8" centre="-0.4 1.2 1.25" />""";

    static Vector3 StepOf(CharacterHuman soldier) => Vector3.Transform(
        soldier.GetBoneTransform("Root")!.Position - soldier.position, Quaternion.Inverse(Rotations.Look(soldier.waypointCurrent!.forward)));

    // In the bot's place; -1 turns his back to the wall.
    static void StandAtCorner(Duel duel, float facing)
    {
        var (me, corner) = (duel.Match.Me, duel.Bot.waypointCurrent!);
        duel.Bot.WarpPosition(default);
        me.WarpToWaypoint(corner);
        me.rViewRotation.FromLookDirection(corner.forward * facing, Vector3.UnitY);
        me.InverseWayPointRoutine(me.GetViewDirection());
    }

    [Fact]
    public void He_is_hidden_behind_it_and_out_again_when_his_first_shot_falls()
    {
        using var duel = new Duel(point: "Plan/CornerRight", cover: Wall);
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        StandAtCorner(duel, 1);
        match.Play(1);
        Assert.True(StepOf(me) is { X: < -.3f, Z: > .1f }, $"{StepOf(me)}");
        int full = me.currentWeapon!.iRemainAmmun;
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => me.currentWeapon.iRemainAmmun < full);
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
        Assert.InRange(Vector3.Distance(eye, me.HeadPosition), 1.4f, 3);
        Assert.False(Physics.Ray(eye, me.HeadPosition - eye, out _, Vector3.Distance(eye, me.HeadPosition), GameRayCheckLayer.GroundLayerMask));
    }

    /// The point is at the wall's right edge.
    [Theory, InlineData(-7, -1.2f), InlineData(4, 0)]
    public void He_fires_from_the_edge_past_which_his_target_is(float targetAside, float edge)
    {
        using var duel = new Duel(point: "Plan/CornerRight", cover: "<BoxCollider size=\"2 2.4 0.8\" centre=\"-0.6 1.2 1.25\" />");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        StandAtCorner(duel, 1);
        var corner = me.waypointCurrent!;
        var target = corner.position + corner.right * targetAside + corner.forward * 9;
        duel.Bot.bGodMode = true;
        int full = me.currentWeapon!.iRemainAmmun;
        Follow(.6f);
        Input.FeedKey(Key.MouseLeft, true);
        Follow(1);
        Assert.True(me.currentWeapon.iRemainAmmun < full);
        Assert.Equal(duel.Bot, me.AimedAt);
        Assert.Equal(edge, Vector3.Dot(me.position - corner.position, corner.right), .2f);
        Assert.Equal(edge != 0, me.HoldsInLeftHand);

        void Follow(float seconds)
        {
            for (float time = 0; time < seconds; time += LocalMatch.Step)
            {
                duel.Bot.WarpPosition(target);
                var eye = GameCamera.Current!.Object;
                var turn = Rotations.Between(eye.Forward, Vectors.Normalise(duel.Bot.GetAimTarget(0) - eye.Position));
                me.rViewRotation.FromLookDirection(Vector3.Transform(me.GetViewDirection(), turn), Vector3.UnitY);
                match.Frames();
            }
        }
    }

    /// Beside a wall on his right he holds it on the left, to be seen with it.
    [Fact]
    public void Who_loads_as_he_gets_there_has_his_weapon_on_the_side_of_the_edge()
    {
        using var duel = new Duel(point: "Plan/CornerRight", cover: Wall, scenery: """<BoxCollider size="0.4 6 14" centre="0.8 3 0" />""");
        var (match, me) = (duel.Quiet(), duel.Match.Me);
        match.Until(() => me.HoldsInLeftHand);
        me.currentWeapon!.iRemainAmmun = 0;
        match.Hold(Key.R, LocalMatch.Step);
        match.Until(() => me.eActionState == EActionState.Reload);
        StandAtCorner(duel, 1);
        match.Play(.2f);
        Assert.Equal((EActionState.Reload, false), (me.eActionState, me.HoldsInLeftHand));
    }
}
