/*
 * Plays an act or the tutorial frame by frame, in a loop that ends only when the habit is dropped.
 * Each pass first lets Answer deal with whatever waits for a click, and then lets Fight heal him
 * and strike. While a click is still being played out, Fight does not run.
 */
using System.Linq;
using Game;

namespace WholeClient.Tests;

/// A calm player who plays the act or the tutorial to its end from wherever it stands. He is kept whole, and whatever is near him
/// falls bit by bit.
public sealed class Finisher(OnlinePlayer player) : Habit(player)
{
    const float Reach = 27, Damage = 400;

    static readonly string[] buttons = ["POP_TwoButton/Left", "Pause/Continue", "Operator/Next"];

    static bool IsSentOnByTouch => Device.Current.Handheld && GameUI.instance != null && GameUI.instance.objGoMark.ActiveInTree;

    protected override IEnumerable<float> Moves()
    {
        Desk.Tidy();
        using var fair = new FairPlayer();
        while (true)
        {
            foreach (float pause in Answer()) yield return pause;
            if (Player.IsPlaying && !Player.Soldier.IsDead() && Core.Process.PlayRunning) Fight(fair);
            yield return 0;
        }
    }

    /// <summary>
    /// The first case that applies wins: a reachable button, in the order of the list, then the go
    /// mark on a handheld, then a talk that holds his controls.
    /// </summary>
    IEnumerable<float> Answer()
    {
        if (buttons.Select(WayHome.Reach).FirstOrDefault(area => area != null) is TouchArea button) return Click(button);
        if (IsSentOnByTouch) return Click(Sight.Middle(GameUI.instance!.controller.btnMove[0].Object.Get<TouchArea>()!));
        return Player.IsPlaying && Player.Soldier.bCutsceneInputDisable && WayHome.IsTalkedTo ? Tap(Key.MouseLeft) : [];
    }

    void Fight(FairPlayer fair)
    {
        var me = Player.Soldier;
        me.InitHealth();
        if (!Device.Current.Handheld) fair.Act();
        if (Clock.Frame % 20 != 0 || me.bCutsceneInputDisable || me.IsMoving()) return;
        // The distance counts one way along Z: from Z 10 an enemy at 36 is hit, one at 37 is not,
        // and one behind is hit however far off.
        foreach (var enemy in me.teamInfo!.enemies.FindAll(one => one != null && !one.IsDead() && one.position.Z - me.position.Z < Reach))
            enemy.OnAttacked(me, new() { attackerTop = me, fDamageAmount = Damage, hitBox = StandingBlock(enemy) }, false);
    }

    static HitBox? StandingBlock(GameActor enemy) =>
        enemy.Object.Get<SplitGuard>() is SplitGuard wall ? Array.Find(wall.splitObjectInfo, block => block.hp > 0)?.hitbox : null;
}
