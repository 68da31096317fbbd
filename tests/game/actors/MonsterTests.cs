/*
 * Checks how damage is spread over characters made of parts. Strike sends a hit through DeliverHit
 * and returns the health that went, so a row of strikes can be compared with a list of numbers.
 * The strikes build on each other: the order matters, since the health left decides which group is
 * weak and whether a piece still stands.
 */
using static Game.Tests.Skirmish;

namespace Game.Tests;

/// Bosses, their parts, and walls that break.
public sealed class MonsterTests : IDisposable
{
    readonly Skirmish fight = new(eGameMode.Training_Mode);
    readonly GameCharacter me;

    public MonsterTests() => me = fight.Me<GameCharacter>();

    public void Dispose() => fight.Dispose();

    /// <summary>
    /// Fills in the weak point flag from the box as it is at this moment, so a change of the weak
    /// group shows in the next strike.
    /// </summary>
    float Strike(GameCharacter target, HitBox? box, float damage)
    {
        float before = target.fHealth_s;
        byte flags = (byte)(box != null && box.bWeakPoint ? DamageInstance.WeakPointFlag : 0);
        me.DeliverHit(target, new() { hitBox = box, fDamageAmount = damage, DamageFlag = flags });
        return before - target.fHealth_s;
    }

    static HitBox Box(GameActor owner) => new SceneObject("Plate", owner.Object).Add<HitBox>();

    [Fact]
    public void A_boss_is_weak_in_the_group_of_its_health_and_armoured_in_the_others()
    {
        var boss = fight.Join<MechCharacter>(11, ePlayerStatus.AI, 2);
        var (first, second) = (Box(boss), Box(boss));
        (first.weakGroup, second.weakGroup) = (EWeakGroup.Group_1, EWeakGroup.Group_2);
        // Follows the choice of groups, because the boxes are gathered here with the group each of
        // them has.
        boss.SetHitBoxArray();
        boss.SetWeakGroupInfo([
            new() { weakGroup = EWeakGroup.Group_1, HP_Range = new() { maxHP = 100, minHP = 60 }, defenceRatio = .25f },
            new() { weakGroup = EWeakGroup.Group_2, HP_Range = new() { maxHP = 60, minHP = 0 }, defenceRatio = .5f },
        ]);
        boss.SetCurrentWeakGroup();

        // At full health the first group is weak and takes all 10. The second lets half through, 5
        // of 10, but at least 1 of 1. A hit without a box is not lessened. The boss has 74 left.
        Assert.Equal([10, 5, 1, 10],
            new[] { Strike(boss, first, 10), Strike(boss, second, 10), Strike(boss, second, 1), Strike(boss, null, 10) });
        Strike(boss, first, 20);
        // 74 - 20 = 54 is below 60, so the box at index 1 is now the weak one. The first then
        // takes 8 * .25 = 2.
        Assert.Equal([1], boss.weakBoxIndexList);
        Assert.Equal([2, 8], new[] { Strike(boss, first, 8), Strike(boss, second, 8) });

        var arm = fight.Join<ParasiteCharacter>(12, ePlayerStatus.AI, 2);
        arm.parentCharacter = boss;
        Strike(arm, null, 50);
        // The boss had 44 left after those two strikes. The 50 dealt to the arm are taken from
        // both, which kills him and leaves the arm its own 50.
        Assert.Equal((50f, EMovingState.Dead), (arm.fHealth_s, boss.eMovingState));
    }

    [Fact]
    public void A_wall_loses_what_its_pieces_lose_and_they_look_the_worse_for_it()
    {
        var wall = fight.Join<ObjectCharacter>(11, ePlayerStatus.AI, 2);
        var (top, middle, foot) = (Box(wall), Box(wall), Box(wall));
        wall.Object.Add<SplitGuard>().splitObjectInfo =
        [
            new() { splitObj = top.Object, pos = SplitGuard.SplitGuardPos.upper },
            new() { splitObj = middle.Object, pos = SplitGuard.SplitGuardPos.middle, connectSplit = [0] },
            new() { splitObj = foot.Object, pos = SplitGuard.SplitGuardPos.under, connectSplit = [0, 1] },
        ];
        wall.bSplitGuard = true;
        var look = top.Object.Add<Model>();
        wall.PostSpawned();

        Assert.Equal(1500, wall.fHealth_s);
        // Without a piece nothing is lost. The top has 100, so its second hit takes just the 20
        // that remain; the foot likewise gives no more than its 400.
        Assert.Equal([0, 80, 20, 400],
            new[] { Strike(wall, null, 80), Strike(wall, top, 80), Strike(wall, top, 80), Strike(wall, foot, 999) });
        // It was not struck itself: the foot names it in connectSplit, by index 1, and takes it
        // along.
        Assert.False(middle.Object.Active);
        Assert.Equal(2, look.Options.Seed);     // the worst look, before it broke
    }
}
