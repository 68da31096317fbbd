using Game;

namespace WholeClient.Tests;

/// A calm player who plays the act to its end from wherever it stands. He is kept whole, and whatever is near him falls bit by bit.
public sealed class ActFinisher(OnlinePlayer player) : Habit
{
    const float Reach = 27, Damage = 400;

    protected override IEnumerable<float> Moves()
    {
        LetGo();
        App.TellPaused(false);
        for (var fair = new FairPlayer(); ; )
        {
            if ((WayHome.Reach("POP_TwoButton/Left") is TouchArea no ? no : WayHome.Reach("Pause/Continue")) is TouchArea goOn)
                foreach (float pause in Click(Sight.Middle(goOn))) yield return pause;
            else if (player.IsPlaying && !player.Soldier.IsDead()) Fight(fair);
            yield return 0;
        }
    }

    void Fight(FairPlayer fair)
    {
        var me = player.Soldier;
        me.InitHealth();
        fair.Act();
        if (Clock.Frame % 20 != 0 || me.bCutsceneInputDisable || me.IsMoving()) return;
        foreach (var enemy in me.teamInfo!.enemies.FindAll(one => one != null && !one.IsDead() && one.position.Z - me.position.Z < Reach))
            enemy.OnAttacked(me, new() { attackerTop = me, fDamageAmount = Damage, hitBox = StandingBlock(enemy) }, false);
    }

    static HitBox? StandingBlock(GameActor enemy) =>
        enemy.Object.Get<SplitGuard>() is SplitGuard wall ? Array.Find(wall.splitObjectInfo, block => block.hp > 0)?.hitbox : null;
}
