/*
 * Drives a skill manager by hand, without a match: Give fills it with made-up records, Run calls
 * its Update in steps of a tenth, and the tests look at the state between steps. Skills are named
 * by list position in StartSkill but by factory index, one higher, in StartInTurn and in the
 * results. Session and owner are fields, and xUnit builds the class anew for each test, so no
 * skills carry over.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// How skills are started, run and chosen, on a character that has nothing else.
public sealed class SkillManagerTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the session exists before the owner's scene
    /// object is made.
    /// </summary>
    readonly Session session = new();
    readonly GameCharacter owner = new SceneObject("Owner").Add<GameCharacter>();

    ovSkillManager Skills => owner.skillManager;

    public void Dispose() => session.Dispose();

    /// <summary>
    /// Numbers the records from 1 in the order given and adds all of them before InitSkillManager
    /// runs.
    /// </summary>
    void Give(params ovSkillInfo[] records)
    {
        for (int i = 0; i < records.Length; i++)
        {
            (records[i].iFactoryIndex, records[i].eTargetType) = (i + 1, ovSkillInfo.ESkillTargetType.TargetMaster);
            Skills.AddSkill(records[i], false, -1, -1, -1);
        }
        Skills.InitSkillManager(owner);
    }

    void Run(float seconds)
    {
        // Rounding keeps a float error from adding a step: 1.4 × 10 may come out slightly above
        // 14. Many durations end in 5 hundredths, so they run out between two steps and not on
        // one.
        for (int i = 0; i < MathF.Round(seconds * 10); i++) Skills.Update(.1f);
    }

    [Fact]
    public void Of_two_starts_in_a_frame_the_second_counts_and_the_tables_record_never_starts()
    {
        var record = new ovSkillInfo();
        Give(record, new ovSkillInfo());
        // What the manager runs is its own copy, so the record that was handed in is refused.
        Assert.False(Skills.StartSkill(record, true, null));
        // Both starts are accepted, but only the last one plays once Update has run.
        Assert.True(Skills.StartSkill(0, false, null) && Skills.StartSkill(1, false, null));
        Run(.1f);
        Assert.Equal([false, true], Skills.skills.ConvertAll(skill => skill.IsPlaying));
    }

    [Fact]
    public void Traits_that_are_started_together_all_take_effect_and_never_stack()
    {
        Give(new ovSkillBuff { SkillDuration = 0 }, new ovSkillBuff { SkillDuration = 1 });
        // These are factory indices; -1 fits no skill and must not stop the one after it.
        Skills.StartInTurn([1, -1, 2]);
        Run(.8f);
        // Position 1 is the buff that lasts 1 second. Started again at .8, it still runs at 1.6
        // and the count stays 2, so it was renewed and not doubled. At 2.0 it is over, while the
        // one with duration 0 goes on.
        Skills.StartSkill(1, false, null);
        Run(.8f);
        Assert.Equal(2, Skills.RunBuffSkills.Count);
        Assert.False(Skills.IsInSkillState);
        Run(.4f);
        Assert.Equal(1, Assert.Single(Skills.RunBuffSkills).iFactoryIndex);
    }

    [Fact]
    public void Extra_uses_are_spent_first_and_the_cool_down_begins_at_the_end()
    {
        Give(new ovSkillInfo { SkillMaxUsingCount = 2, SkillDuration = .45f, SkillCooltime = .95f });
        var skill = Skills.skills[0];
        skill.AddUsingCount(0, 1);
        // The uses left after each start: the first takes the extra one, so 2 remain. At 1.4 the
        // skill is still unusable, as .45 + .95 runs out only by 1.5; a cool-down counted from the
        // start would have been over by 1.0.
        foreach (int left in (int[])[2, 1, 0])
        {
            Assert.True(Skills.StartSkill(0, false, null));
            Run(1.4f);
            Assert.Equal((left, 0, false), (skill.UsableCount, skill.UsableCountEx, skill.isUsable));
            Run(.1f);
        }
        Assert.False(Skills.StartSkill(0, false, null));
        Skills.RefillSkillCount();
        Assert.True(Skills.IsSkillUsable(0));
        skill.SetUsingCount(3);
        Skills.RefillSkillCount();
        // A refill does not pull a higher count back to the 2 of the record.
        Assert.Equal(3, skill.UsableCount);
    }

    [Fact]
    public void Actions_follow_each_other_and_lengthen_the_skill()
    {
        Give(new ovSkillInfo { bUseSkillAction = true,
            SkillActions = [new("Rise") { ActionDuration = .45f }, new("Hold") { ActionDuration = 2 }] });
        var skill = Skills.skills[0];
        Skills.StartSkill(0, false, null);
        Run(.4f);
        Assert.Equal("Rise", skill.currentActionName);
        // The two actions last 2.45 together, so the skill still plays at 2.4 and is over at 2.5.
        Run(2);
        Assert.Equal(("Hold", true), (skill.currentActionName, skill.IsPlaying));
        Run(.1f);
        Assert.False(Skills.IsInSkillState);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_held_skill_that_is_cut_short_does_not_hold_the_next(bool forced)
    {
        var held = new ovSkillInfo { SkillDuration = 9, RealExitSkillBySkillDuration = true, bAfterSkillAddDamage = true,
            bEndSkillAllActionEnd = true };
        (held.bUseSkillAction, held.SkillActions) = (true, [new("Blow") { ActionDuration = .1f }]);
        Give(held, new ovSkillInfo { bUseSkillAction = true, SkillActions = [new("A") { ActionDuration = .1f }, new("B")] });
        Skills.StartSkill(0, false, null);
        Run(1);
        // Its only action ended long ago, yet the skill goes on. If this held state passed to the
        // next skill, that one could not get from A to B.
        Assert.True(Skills.bAfterSkillAddDamageOccur && Skills.IsInSkillState);
        if (forced) Skills.ForceSkillEnd();
        Skills.StartSkill(1, false, null);
        Run(.3f);
        Assert.Equal("B", Skills.currentSkill!.currentActionName);
    }

    [Fact]
    public void The_computer_takes_one_of_the_heaviest_and_a_skill_that_waits_gains_weight()
    {
        static ovSkillInfo Weighing(float weight, float health = 1000) =>
            new() { Invoke = new() { Conditions = [new() { Weight = weight, targetValue = health }] } };
        var ai = new SceneObject("Brain").Add<AIController>();
        ai.controlledCharacter = owner;
        // The fourth has the greatest weight but a health condition of 10 that is not met, and the
        // last has no Invoke at all. Neither may be taken.
        Give(Weighing(1), Weighing(3), Weighing(3), Weighing(50, health: 10), new ovSkillInfo());
        var used = new List<int>();
        for (int i = 0; i < 12; i++)
        {
            Assert.True(Skills.StartAISkill(ai));
            Run(.1f);
            used.Add(Skills.currentSkill!.iFactoryIndex);
            Skills.ForceSkillEnd();
        }
        // The two of weight 3 come first, in either order; the one of weight 1 must get its turn
        // within the twelve.
        Assert.Equal([2, 3], used[..2].Order());
        Assert.Equal([1, 2, 3], used.Distinct().Order());
    }

    [Fact]
    public void A_level_above_the_table_takes_its_last_row_and_leaves_the_record_alone()
    {
        static SkillData Level(float damage) =>
            new() { SkillAbilities = [new() { eType = SkillAbility.ESkillAbilityType.Damage, value = damage }] };
        session.Table<ovSkillLevelDataFactory>(new ovSkillLevelData { iFactoryIndex = 7, skillData = [Level(5), Level(9)] });
        var record = new ovSkillInfo { iFactoryIndex = 7 };
        // Level 40 is beyond the two rows, so the last one counts: 100 + 9 = 109. The record stays
        // at 100, and level 1 gives 100 + 5.
        Skills.AddSkill(record, false, 40, -1, -1);
        float Dealt(ovSkillInfo skill) => skill.SetupDamageInfo(new(), new() { fAbsoluteDamage = 100 }).fAbsoluteDamage;
        Assert.Equal((109, 100), (Dealt(Skills.skills[0]), Dealt(record)));
        Skills.SetSkillLevel(7, 1);
        Assert.Equal(105, Dealt(Skills.skills[0]));
    }

    /// <summary>
    /// Notes the goals without moving anyone, so the test must report the arrivals itself.
    /// </summary>
    sealed class Guide : AIController
    {
        public readonly List<float> Goals = [];
        public override List<Vector3> MakeSpawnPathTo() => [.. Enumerable.Range(1, 9).Select(x => new Vector3(x, 0, 0))];
        public override void MoveTo(Vector3 point) => Goals.Add(point.X);
    }

    [Fact]
    public void A_spawn_route_is_walked_point_by_point_of_its_last_five()
    {
        var guide = new SceneObject("Brain").Add<Guide>();
        owner.Controller = guide;
        Give(new ovSkillMoveTo { pathType = ovSkillMoveTo.EPathType.SpawnRoute, SkillDuration = 0 });
        Assert.True(Skills.CheckAndStartSkill(0, true, null));
        // Each step lets the skill name a goal before the arrival is reported. Only the fifth
        // arrival may end it, as a duration of 0 sets no time limit.
        for (int arrivals = 0; arrivals < 5; arrivals++)
        {
            Run(.1f);
            Assert.True(Skills.IsInSkillState);
            Skills.OnActorEvent(new(EActorEvent.Arrived));
        }
        Run(.1f);
        Assert.Equal([5, 6, 7, 8, 9], guide.Goals);
        Assert.False(Skills.IsInSkillState);
    }
}
