/*
 * Tests the walker boss: which parts are weak at which health, the marks shown on them, his walk,
 * his stagger and his end. The constructor spawns him idle 20 m ahead and waits until bWeakGroup
 * is set, so that a test begins with his weak points chosen. The tests then strike him through the
 * arena, let the match play and compare his hit boxes with the marks. Marked and Weak look afresh
 * at each use, so they follow a change of group.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class BossTests : IDisposable
{
    readonly Arena arena = new();
    readonly MechCharacter boss;
    readonly WeakMarkControl marks;

    public BossTests()
    {
        boss = (MechCharacter)arena.SpawnIdle(Monster.Anvil, new(0, 0, 20));
        marks = boss.weakMarkCtrl!;
        arena.Match.Until(() => boss.bWeakGroup, 4);
    }

    public void Dispose() => arena.Dispose();

    IEnumerable<string> Marked => marks.weakMark.Where(entry => entry.Mark.Active).Select(entry => entry.Place.Name);
    HitBox Weak => Array.Find(boss.hitBoxArray, box => box.bWeakPoint)!;

    [Fact]
    public void He_is_weak_at_the_knees_then_the_rockets_then_the_eye_and_a_shot_from_the_front_reaches_each()
    {
        var armour = Array.Find(boss.hitBoxArray, box => box.weakGroup == EWeakGroup.Group_4);
        foreach (var (health, parts) in new[] { (24000, "Knee,Knee"), (16000, "Rockets L,Rockets R"), (8000, "Eye") })
        {
            // Asks for as much damage as leaves him one point below the bound, 23,999 for the
            // first, so that he is just inside the band.
            arena.Hit(boss, boss.fHealth_s - health + 1);
            Assert.Equal(parts, string.Join(",", Marked));
            Assert.True(arena.Hit(boss, 100, Weak) > 2 * arena.Hit(boss, 100, armour));
            var eye = arena.Me.GetViewLocation();
            // The first hit box on the line from the player's eye must be the weak one, so no
            // other part of him may cover it from the front.
            Assert.True(Physics.Ray(eye, Vectors.Normalise(Weak.Object.Position - eye), out var hit, 50, Layers.Mask("CharacterHitBox")));
            Assert.Same(Weak.Object, hit.Object);
        }
    }

    /// <summary>
    /// With ability 100 he must choose a weak spot in all 40 tries. With -1 he may still light on
    /// one, but in no more than half of them.
    /// </summary>
    [Theory, InlineData(100, 40, 40), InlineData(-1, 0, 20)]
    public void A_mercenary_finds_his_weak_spots_as_often_as_he_is_able_to(float ability, int least, int most)
    {
        var mind = new SceneObject { Active = false }.Add<MercenaryAIController>();
        mind.weakFindAbility = ability;
        int found = Enumerable.Range(0, 40).Count(_ => mind.GetBossTargetPosition(boss)!.Get<HitBox>()!.bWeakPoint);
        Assert.InRange(found, least, most);
    }

    [Fact]
    public void His_name_and_health_stand_at_the_top_of_the_display_while_he_lives()
    {
        var bar = Scene.First<BossBar>()!;
        arena.Hit(boss, boss.fHealth_s / 2);
        arena.Match.Frames();
        Assert.Equal((true, "Anvil walker"), (bar.plate.Active, bar.words.Text));
        Assert.Equal(boss.fHealth_s / boss.CurrentStatus!.MaxHealth, bar.gauge.FillAmount, .001f);
        arena.Hit(boss, boss.fHealth_s);
        arena.Match.Frames();
        Assert.False(bar.plate.Active);
    }

    [Fact]
    public void He_walks_on_planted_feet_and_the_marks_stay_on_his_knees()
    {
        SceneObject[] feet = [boss.GetBoneTransform("Foot L")!, boss.GetBoneTransform("Foot R")!];
        boss.Controller!.MoveTo(new(8, 0, 14));
        while (boss.Controller.MoveStartByNavi)
        {
            var before = Array.ConvertAll(feet, foot => foot.Position);
            arena.Match.Frames();
            // Takes the smaller of the two movements: in each frame one foot must stay within a
            // centimetre of its place while the other may swing.
            Assert.True(feet.Zip(before).Min(pair => Vector3.Distance(pair.First.Position, pair.Second)) < .01f,
                $"Slides at {boss.position}.");
            var knee = UIUtil.ConvertPosToUI(DynamicUI.MatchCamera!.WorldToScreen(marks.weakMark[0].Place.Position));
            Assert.Equal(knee.X, marks.weakMark[0].Mark.LocalPosition.X, 1f);
        }
        Assert.Equal(8, boss.position.X, .1f);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(2, true)]
    public void Marks_wait_while_he_is_invulnerable_go_after_their_time_and_return_after_a_pause(float pause, bool returns)
    {
        (marks.showMarkAllTime, marks.repeatShowTimeGab, boss.bGodMode) = (false, pause, true);
        arena.Match.Play(3);
        boss.bGodMode = false;
        // He was invulnerable for 3 s before this, so a wait of the full showTime proves that the
        // marks' time did not run meanwhile.
        Assert.Equal(marks.showTime, arena.Match.Until(() => !Marked.Any()), .1f);
        Assert.False(Weak.weakMeshEffect!.Active);
        // A little longer than the pause of 2 s, so the marks are back by then; with a pause of 0
        // they must stay away.
        arena.Match.Play(2.1f);
        Assert.Equal((returns, returns), (Marked.Any(), Weak.weakMeshEffect.Active));
    }

    [Fact]
    public void After_his_stamp_he_staggers_and_takes_more()
    {
        boss.skillManager.CheckAndStartSkill("Stamp", true, null);
        arena.Match.Until(() => boss.Animator!.State(0).Is("Stagger"), 2);
        Assert.Equal(1, Scene.First<FireCircle>()!.Object.Forward.Y, .01f);       // his ring lies flat
        // While he staggers a hit on a weak spot takes half as much again, 150 for 100; when the
        // skill state is over it is back to 100.
        Assert.Equal(150, arena.Hit(boss, 100, Weak));
        arena.Match.Until(() => !boss.skillManager.IsInSkillState, 5);
        Assert.Equal(100, arena.Hit(boss, 100, Weak));
    }

    [Fact]
    public void His_aerial_breaks_off_at_his_cost_and_he_ends_as_a_wreck_without_marks()
    {
        var aerial = boss.Object.InChildren<ParasiteCharacter>()!;
        float full = boss.fHealth_s, lost = arena.Hit(aerial, aerial.fHealth_s);
        // The variable is not assigned again, so this comparison turns true when the engine
        // reports the destroyed aerial as null.
        arena.Match.Until(() => aerial == null, 1);
        Assert.Equal(full - lost, boss.fHealth_s);

        boss.skillManager.CheckAndStartSkill("Stamp", true, null);      // he dies on one leg
        arena.Match.Play(.9f);
        arena.Hit(boss, boss.fHealth_s);
        Assert.Empty(Marked);
        arena.Match.Until(() => boss.destroyModel!.Active, 3);
        arena.Match.Play(1);
        // Heights are measured in his own space, so they do not depend on where he stands in the
        // level.
        Assert.True(boss.Object.ToLocal(boss.GetBoneTransform("Bip001 Pelvis")!.Position).Y < .6f, "He sits on the ground.");
        foreach (string ankle in (string[])["Foot L", "Foot R"]) Assert.InRange(boss.Object.ToLocal(boss.GetBoneTransform(ankle)!.Position).Y, .4f, .6f);     // and his legs reach his feet
    }

    [Fact]
    public void A_group_may_hide_its_marks_and_without_a_table_he_has_neither_weak_points_nor_armour()
    {
        // One group whose range has no real upper end applies at his present health. Its box stays
        // weak, though neither the mark nor the mesh effect is shown.
        boss.SetWeakGroupInfo([new() { weakGroup = EWeakGroup.Group_2, HP_Range = new() { maxHP = float.MaxValue }, hideMark = true }]);
        boss.SetCurrentWeakGroup();
        arena.Match.Play(1);
        Assert.Equal((EWeakGroup.Group_2, false, false), (Weak.weakGroup, Marked.Any(), Weak.weakMeshEffect!.Active));

        var bare = (MechCharacter)arena.Spawn(Monster.Anvil, new(9, 0, 20));
        bare.SetWeakGroupInfo([]);
        foreach (float wait in (float[])[.5f, 4])
        {
            arena.Match.Play(wait);
            // Without a table 100 takes exactly 100, with no bonus and no armour, and a hit of .4
            // still takes 1. Looking twice, the second time after 4 s more, shows that no group
            // sets in later.
            Assert.Equal((100, 1, false), (arena.Hit(bare, 100, bare.hitBoxArray[0]), arena.Hit(bare, .4f), bare.bWeakGroup));
        }
        bare.bIgnorePlayerAttack = true;
        Assert.Equal(0, arena.Hit(bare, 100));
    }

    [Fact]
    public void He_bursts_three_times_and_once_more_as_he_falls()
    {
        var seen = new HashSet<SceneObject>();
        arena.Hit(boss, 1e6f);
        for (int frame = 0; frame < 150; frame++)
        {
            arena.Match.Frames();
            // A burst lasts for several frames, but the set holds each object once. The ending
            // matches both names, and the list is sorted, so it tells how many there were and not
            // in which order they came.
            seen.UnionWith(Scene.All<Remains>().Select(burst => burst.Object).Where(burst => burst.Name.EndsWith("Burst(Clone)")));
        }
        Assert.Equal(["Burst(Clone)", "Burst(Clone)", "Burst(Clone)", "LastBurst(Clone)"], seen.Select(burst => burst.Name).Order());
    }
}
