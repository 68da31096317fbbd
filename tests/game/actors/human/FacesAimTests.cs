/*
 * Plays a local match with its bot paused and compares the heading of the player's chest with that
 * of his view while he fires. At every fifth cover he is turned to six directions, and in each he
 * holds the trigger for one second and lets go for half a second. Deviations are collected and
 * reported together at the end.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever fires stands behind his weapon: a chest that looks elsewhere has no arms for whoever follows him.
public sealed class FacesAimTests
{
    /// <summary>
    /// The number of pictures is also the frame rate, so the same second is played in fine and in
    /// coarse steps.
    /// </summary>
    [Theory, InlineData(60), InlineData(12)]
    public void Firing_his_chest_is_turned_to_where_he_aims(int pictures)
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, wrong) = (match.Me, new List<string>());
        foreach (var cover in Scene.All<MultyCoverPoint>().Where((_, index) => index % 5 == 0).ToList())
        {
            me.WarpToWaypoint(cover);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(cover.forward, Vector3.UnitY);
            match.Play(1);
            for (int turn = 0; turn < 6; turn++)
            {
                me.rViewRotation.FromLookDirection(Vector3.Transform(cover.forward, Rotations.About(Vector3.UnitY, turn * 140)), Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                Input.FeedKey(Key.MouseLeft, true);
                for (int frame = 0; frame < pictures; frame++)
                {
                    // Halfway through the burst the view jumps by another 60 degrees, so he must
                    // follow while firing.
                    if (frame == pictures / 2)
                    {
                        me.rViewRotation.FromLookDirection(Vector3.Transform(me.GetViewDirection(), Rotations.About(Vector3.UnitY, 60)), Vector3.UnitY);
                        me.InverseWayPointRoutine(me.GetViewDirection());
                    }
                    Loop.Step(1f / pictures);
                    if (me.eActionState != EActionState.Fire || !me.bEnableFire) continue;
                    float chest = Heading(me.Object.Get<Soldier>()!.Bones[(int)Bone.Chest].Right), view = Heading(Vector3.Cross(Vector3.UnitY, me.GetViewDirection()));
                    // The remainder brings the difference into -180 to 180: 350 becomes -10. For
                    // the left hand the sign is turned, so one range serves both stances.
                    float off = MathF.IEEERemainder(chest - view, 360) * (me.HoldsInLeftHand ? -1 : 1);
                    if (off is < 17 or > 85) wrong.Add($"{LevelPlan.NameOf(cover)} turn {turn} frame {frame} left {me.HoldsInLeftHand}: {off:0}");
                }
                Input.FeedKey(Key.MouseLeft, false);
                for (int frame = 0; frame < pictures / 2; frame++) Loop.Step(1f / pictures);
            }
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count}:\n" + string.Join("\n", wrong.Take(90)));

        // Degrees about the upright axis: a right side along x gives 0, one along -z gives 90.
        static float Heading(Vector3 right) => MathF.Atan2(-right.Z, right.X) * 180 / MathF.PI;
    }
}
