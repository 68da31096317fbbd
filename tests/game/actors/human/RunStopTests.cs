/*
 * Measures how soon a player who is running fires once the trigger is pressed. The first test
 * sends him from cover to cover over each chosen level, and presses the trigger at a changing
 * share of the way while he does one of five things. The second has him hit in cover, so that he
 * goes round it to hide, and presses the trigger on that way. Both gather the slow cases with
 * their times and allow a few at the end. After each run the button is let go and the weapons are
 * filled, so that no run inherits a held trigger or missing rounds.
 */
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
        // 50 m below the origin the bot is out of the way.
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        var (me, late, runs) = (match.Me, new List<string>(), 0);
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().Take(2))
            {
                // The five doings change with each run and the share with every fifth, so twenty
                // runs go through all the pairs. Run 7 has 7 % 5 = 2, ChangeWeapon, and 7 / 5 % 4
                // = 1, a share of .28.
                var meanwhile = (Meanwhile)(runs % 5);
                // The count is raised here, after it has been read for the doing above; swapping
                // the two lines would shift the pairs.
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
                // Plays until he has gone his share of the way, or has stopped before; with a
                // share of 0 it ends at once.
                match.Until(() => !me.IsMoving() || Vector3.Distance(me.position, point.position) >= share * Vector3.Distance(me.waypointTo!.position, point.position));
                // Ten times 18 is 180, a half turn spread over ten frames.
                if (meanwhile == Meanwhile.LookBack) for (int i = 0; i < 10; i++, match.Frames()) me.RotateAxis(0, 18);
                if (meanwhile == Meanwhile.TurnRound) match.Hold(Key.Q);

                // Both are noted before the trigger is pressed, as they decide below how he is
                // judged and the press changes his state.
                bool changes = me.eActionState == EActionState.ChangeWeapon, isLastStep = Vector3.Distance(me.waypointTo!.position, me.position) < 2.5f;
                Input.FeedKey(Key.MouseLeft, true);
                match.Frames(3);
                bool hasStopped = !me.IsMoving();
                // The three frames already played count too. After a broken reload he has five
                // rounds less than full, so only a sixth missing proves a shot; in the other cases
                // the weapon's fire state tells.
                float time = 3 * LocalMatch.Step + match.Until(() => me.currentWeapon!.iRemainAmmun < me.currentWeapon.iAmmunRound - 5 || me.currentWeapon.InFireState, 4);
                // Running on is forgiven within 2.5 m of his goal, but shooting late is not.
                if (!hasStopped && !isLastStep || time > (changes ? UntilItIsUp : InTime))
                    late.Add($"{time:0.00} s, {(hasStopped ? "stopped" : "ran on")}: {meanwhile}, {LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)}");
                Input.FeedKey(Key.MouseLeft, false);
                match.Play(.7f);
                me.ReloadImmediatelyAllWeapon();
            }
        // Who turns round on his last steps may have to go round the cover first.
        Assert.True(runs > 40 && late.Count <= 1 && late.TrueForAll(one => one.Contains(nameof(Meanwhile.TurnRound))), $"{late.Count} of {runs}:\n{string.Join('\n', late.OrderDescending())}");
    }

    /// He has ceased fire where an enemy sees him duck, and goes two steps round his cover.
    [Fact]
    public void On_his_way_round_his_cover_to_hide_he_shoots_at_once_too()
    {
        const float InTime = .3f;
        using var match = new LocalMatch(plan: new() { Mode = eGameMode.AI_Team_DeathMatch_Mode, Bots = 1, Seconds = 18000, Weapons = ["AR00501", "AR00501"] });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, late, ways) = (match.Me, match.Bots[0], new List<string>(), 0);
        enemy.bGodMode = true;
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => !point.IsCorner).ToList())
        {
            me.WarpToWaypoint(point);
            me.SetCoverType();
            me.rViewRotation.FromLookDirection(-point.forward, Vector3.UnitY);
            // The enemy stands 7 m off on the side away from the cover's forward direction, where
            // the player is looking, and his hit of 1 sends the player round.
            enemy.WarpPosition(me.position - point.forward * 7);
            match.Play(1);
            me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 1, eHitBoxAttacked = EHitBox.Body }, false);
            // Gives him 100 frames to set out; a point where he doesn't go round is left out and
            // not counted.
            for (int i = 0; i < 100 && !me.GoesRound; i++) match.Frames();
            // The trigger comes 0, .1 or .2 s after he set out, in turn. If he has arrived by
            // then, the point is skipped too.
            match.Play(ways % 3 * .1f);
            if (!me.GoesRound) continue;
            ways++;
            int rounds = me.currentWeapon!.iRemainAmmun;
            Input.FeedKey(Key.MouseLeft, true);
            float time = match.Until(() => me.currentWeapon.iRemainAmmun < rounds, 4);
            Input.FeedKey(Key.MouseLeft, false);
            if (time > InTime) late.Add($"{time:0.00} s: {LevelPlan.NameOf(point)}");
            match.Play(1);
            me.ReloadImmediatelyAllWeapon();
        }
        // A tenth may be late, so with 12 ways one is forgiven and two are not.
        Assert.True(ways > 5 && late.Count <= .1f * ways, $"{late.Count} of {ways}:\n{string.Join('\n', late.OrderDescending())}");
    }
}
