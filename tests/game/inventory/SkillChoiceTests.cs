namespace Game.Tests;

public sealed class SkillChoiceTests : IDisposable
{
    const string Grenade = "KZ200001", Drone = "KZ200007";

    readonly Session session = new();

    public SkillChoiceTests()
    {
        session.Registry.ModeInfo = DataAsset.Create<ovModeInfo>();
        SkillChoice.Load();
    }

    public void Dispose() => session.Dispose();

    [Fact]
    public void The_first_press_on_what_a_purchase_has_taken_along_leaves_it_there()
    {
        SkillChoice.TakeAlong(Grenade);
        SkillChoice.Toggle(Grenade);
        Assert.Equal(0, SkillChoice.SlotOf(Grenade));
        SkillChoice.Toggle(Grenade);
        Assert.Equal(-1, SkillChoice.SlotOf(Grenade));
    }

    [Fact]
    public void One_press_leaves_at_home_what_was_chosen_before_or_bought_a_while_ago()
    {
        SkillChoice.Toggle(Grenade);
        SkillChoice.TakeAlong(Grenade);         // more of it
        SkillChoice.Toggle(Grenade);
        SkillChoice.TakeAlong(Drone);
        for (int i = 0; i < 15; i++) Loop.Step(1);
        SkillChoice.Toggle(Drone);
        Assert.True(SkillChoice.IsEmpty && SkillChoice.SlotOf(Grenade) < 0 && SkillChoice.SlotOf(Drone) < 0);
    }
}
