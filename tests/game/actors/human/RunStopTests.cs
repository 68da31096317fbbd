using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// An enemy comes into sight on the run: the trigger stops him and he shoots, whatever he is just doing.
public sealed class RunStopTests
{
    enum Meanwhile { Nothing, Reload, ChangeWeapon, LookBack, TurnRound }

    [Theory, InlineData("3vs3_freighter"), InlineData("ffa_shanghai"), InlineData("ffa_RepairYard")]
    public void The_trigger_stops_him_at_once_and_he_shoots(string level)
    {
        const float InTime = .3f, UntilItIsUp = 1;      // seconds; the latter with another weapon still on its way into his hands
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000, Weapons = ["AR00501", "AR00501"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, late, runs) = (match.Me, new List<string>(), 0);
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().Take(2))
            {
                var meanwhile = (Meanwhile)(runs % 5);
                float share = runs++ / 5 % 4 * .28f;
                me.WarpToWaypoint(point);
                me.SetCoverType();
                me.rViewRotation.FromLookDirection((goal.position - point.position) with { Y = 0 }, Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                match.Play(.5f);
                if (meanwhile == Meanwhile.Reload) me.currentWeapon!.iRemainAmmun -= 5;
                if (meanwhile == Meanwhile.Reload) match.Hold(Key.R);
                if (meanwhile == Meanwhile.ChangeWeapon) match.Hold(Key.C);
                match.Hold(Key.W);
                match.Until(() => !me.IsMoving() || Vector3.Distance(me.position, point.position) >= share * Vector3.Distance(me.waypointTo!.position, point.position));
                if (meanwhile == Meanwhile.LookBack) for (int i = 0; i < 10; i++, match.Frames()) me.RotateAxis(0, 18);
                if (meanwhile == Meanwhile.TurnRound) match.Hold(Key.Q);

                bool changes = me.eActionState == EActionState.ChangeWeapon, isLastStep = Vector3.Distance(me.waypointTo!.position, me.position) < 2.5f;
                Input.FeedKey(Key.MouseLeft, true);
                match.Frames(3);
                bool hasStopped = !me.IsMoving();
                float time = 3 * LocalMatch.Step + match.Until(() => me.currentWeapon!.iRemainAmmun < me.currentWeapon.iAmmunRound - 5 || me.currentWeapon.InFireState, 4);
                if (!hasStopped && !isLastStep || time > (changes ? UntilItIsUp : InTime))
                    late.Add($"{time:0.00} s, {(hasStopped ? "stopped" : "ran on")}: {meanwhile}, {LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)}");
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.7f);
                me.ReloadImmediatelyAllWeapon();
            }
        // Who turns round on his last steps may have to go round the cover first.
        Assert.True(runs > 40 && late.Count <= 1 && late.TrueForAll(one => one.Contains(nameof(Meanwhile.TurnRound))), $"{late.Count} of {runs}:\n{string.Join('\n', late.OrderDescending())}");
    }
}
