using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every cover of every map the player lays the cross-hair on a place where enemies stand, and presses the trigger.
public sealed class SteadyEyeTests
{
    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Rising_to_fire_moves_neither_the_cross_hair_nor_the_camera_across_its_line(string level)
    {
        const float MostDegrees = 2, MostMetres = .4f, Chest = 1.3f, Few = .14f;        // the latter of all presses: he may just have turned round
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AK02301", "AK02301"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, presses, moved) = (match.Me, match.Bots[0], 0, new List<string>());
        enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var place in FightViewTests.Enemies(point.position).Take(3))
            {
                me.WarpToWaypoint(point);
                me.SetCoverType();
                TurnBy(place - point.position - me.GetViewDirection());
                View.InitCameraPos();
                enemy.WarpPosition(place);
                match.Play(.6f);
                match.Until(() => !me.IsMoving());          // he may prefer another side of his cover
                for (int i = 0; i < 40; i++, match.Frames())
                    TurnBy(Vectors.Normalise((enemy.OpenPart(View.Object.Position) ?? place + Vector3.UnitY * Chest) - View.Object.Position) - View.Object.Forward);
                match.Play(.3f);
                if (me.IsMoving()) continue;
                Vector3 eye = View.Object.Position, ahead = View.Object.Forward, target = me.currentWeapon!.vFireDest;
                Input.FeedKey(Key.MouseLeft, true);
                var (degrees, across) = (0f, 0f);
                for (int i = 0; i < 10; i++)
                {
                    match.Frames(5);
                    degrees = MathF.Max(degrees, Vectors.Angle(target - View.Object.Position, View.Object.Forward));
                    across = MathF.Max(across, Vector3.Cross(View.Object.Position - eye, ahead).Length());
                }
                Input.FeedKey(Key.MouseLeft, false);
                me.currentWeapon.Reload();
                match.Play(.2f);
                presses++;
                if (degrees > MostDegrees || across > MostMetres)
                    moved.Add($"{degrees:0.0} degrees, {across:0.00} m: {LevelPlan.NameOf(point)} at {Vector3.Distance(place, point.position):0} m");
            }
        Assert.True(presses > 40 && moved.Count <= Few * presses, $"{moved.Count} of {presses}:\n{string.Join('\n', moved)}");

        void TurnBy(Vector3 way)
        {
            me.rViewRotation.FromLookDirection(me.GetViewDirection() + way, Vector3.UnitY);
            me.InverseWayPointRoutine(me.GetViewDirection());
        }
    }
}
