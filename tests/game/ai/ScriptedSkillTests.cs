/*
 * Checks how a monster's AIController obeys a SkillControl event: which skills it leaves enabled,
 * for how long, and whether it pauses afterwards. The constructor spawns an idle monster with its
 * skills disabled and keeps the list of them. Each test sends one event through Order and then
 * watches Allowed while the match plays.
 */
namespace Game.Tests;

/// A level's script narrows a monster's choice to one skill.
public sealed class ScriptedSkillTests : IDisposable
{
    const int ForAWhile = 1, OnceThenPause = 2, Unknown = 987;

    readonly Arena arena = new();
    readonly GameCharacter monster;
    readonly AIController brain;
    readonly ovSkillInfo[] skills;

    public ScriptedSkillTests()
    {
        monster = arena.SpawnIdle(Monster.Anvil, new(0, 0, 20));
        brain = (AIController)monster.Controller!;
        skills = [.. monster.skillManager.skills];
    }

    public void Dispose() => arena.Dispose();

    int Allowed => Array.FindAll(skills, skill => skill.bEnabled).Length;
    int Attack => Array.Find(skills, skill => skill is ovSkillRange)!.iFactoryIndex;

    /// <summary>
    /// At 1.9 s after the event no skill may be enabled yet; the caller looks at 2.1 s, when the
    /// order must have taken effect.
    /// </summary>
    void Order(int skill, int type)
    {
        brain.OnActorEvent(new(EActorEvent.SkillControl) { intVar1 = skill, intVar2 = type });
        arena.Match.Play(1.9f);
        Assert.Equal(0, Allowed);
        arena.Match.Play(.2f);
    }

    [Fact]
    public void For_ten_seconds_it_is_his_only_one()
    {
        Order(Attack, ForAWhile);
        Assert.Equal(1, Allowed);
        // Until answers the seconds it waited, so the other skills must return after 10 s, give or
        // take .2 s.
        Assert.Equal(10, arena.Match.Until(() => Allowed == skills.Length, 11), .2f);
    }

    [Fact]
    public void Ordered_once_it_wakes_him_and_he_rests_again_after_it()
    {
        // He starts out paused, so reaching a skill state shows that the order woke him.
        brain.Pause = brain.bExitSkillOccur = true;
        Order(Attack, OnceThenPause);
        arena.Match.Until(() => brain.isinSkillstate, 15);
        arena.Match.Until(() => brain.Pause, 15);
        Assert.Equal(skills.Length, Allowed);
    }

    [Fact]
    public void One_that_he_lacks_leaves_him_all()
    {
        Order(Unknown, OnceThenPause);
        Assert.Equal(skills.Length, Allowed);
    }
}
