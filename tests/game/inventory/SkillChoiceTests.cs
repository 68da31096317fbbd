/*
 * Checks which skill items a soldier takes into a match, as kept by the static SkillChoice.
 * TakeAlong stands for a purchase and Toggle for a press on an item; SlotOf tells the slot, or -1
 * for an item left at home. Load reads the choice again for the current mode, so the tests call it
 * after changing the mode or the saved skills.
 */
namespace Game.Tests;

public sealed class SkillChoiceTests : IDisposable
{
    const string Grenade = "KZ200001", Drone = "KZ200007";

    readonly Session session = new();

    public SkillChoiceTests()
    {
        // The mode has to be set before Load, which also starts each test from a freshly read
        // choice.
        session.Registry.ModeInfo = DataAsset.Create<ovModeInfo>();
        SkillChoice.Load();
    }

    public void Dispose() => session.Dispose();

    [Fact]
    public void The_first_press_on_what_a_purchase_has_taken_along_leaves_it_there()
    {
        SkillChoice.TakeAlong(Grenade);
        // The item is already in slot 0 through the purchase, so this press changes nothing and
        // only the next one takes it out.
        SkillChoice.Toggle(Grenade);
        Assert.Equal(0, SkillChoice.SlotOf(Grenade));
        SkillChoice.Toggle(Grenade);
        Assert.Equal(-1, SkillChoice.SlotOf(Grenade));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_he_has_bought_or_picked_in_one_mode_comes_along_once_in_each_that_allows_it_in_place_of_the_practice_grenade(bool isBought)
    {
        const string Practice = "KZ200002";
        session.User.ItemInvenData.Add(new() { itemCode = Grenade, use_cnt = 2 });
        if (isBought) SkillChoice.TakeAlong(Grenade);
        else SkillChoice.Toggle(Grenade);
        Enter(Drone);
        Assert.Equal(-1, SkillChoice.SlotOf(Grenade));      // not allowed there
        Enter(Grenade, taken: [Drone, Practice]);
        // Drone keeps slot 0, and the grenade takes slot 1 from the practice one.
        Assert.Equal((0, 1), (SkillChoice.SlotOf(Drone), SkillChoice.SlotOf(Grenade)));
        SkillChoice.Toggle(Grenade);
        // Loading again must not bring back what he has just taken out.
        SkillChoice.Load();
        Assert.Equal(-1, SkillChoice.SlotOf(Grenade));      // he has left it at home
        // Here both saved slots hold something other than the practice grenade, and the grenade
        // stays out.
        Enter(Grenade, taken: [Drone, "KZ200003"]);
        Assert.Equal(-1, SkillChoice.SlotOf(Grenade));

        // Makes a mode that allows one code, writes the saved skills and loads. When taken is null
        // the comparison in the loop is false, so the saved skills stay as they were.
        void Enter(string allowed, string[]? taken = null)
        {
            var mode = session.Registry.ModeInfo = DataAsset.Create<ovModeInfo>();
            mode.limitItemList = [new() { ItemCode = allowed, ItemCount = 1 }];
            var saved = (session.Registry.GetLobbyPlayers()[(int)UserSlotType.Master] ??= new("", 0)).EquipData.GetItemSkillData(0);
            for (int i = 0; i < taken?.Length; i++) saved.SetSkill(i, taken[i], 0);
            SkillChoice.Load();
        }
    }

    [Fact]
    public void One_press_leaves_at_home_what_was_chosen_before_or_bought_a_while_ago()
    {
        SkillChoice.Toggle(Grenade);
        SkillChoice.TakeAlong(Grenade);         // more of it
        // The grenade was chosen before the purchase, so this first press already takes it out.
        SkillChoice.Toggle(Grenade);
        SkillChoice.TakeAlong(Drone);
        // Fifteen steps later the purchase no longer shields the item from the first press.
        for (int i = 0; i < 15; i++) Loop.Step(1);
        SkillChoice.Toggle(Drone);
        Assert.True(SkillChoice.IsEmpty && SkillChoice.SlotOf(Grenade) < 0 && SkillChoice.SlotOf(Drone) < 0);
    }
}
