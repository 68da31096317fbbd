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

    // He bought fire grenades for the team match, and had the practice grenade again in the next mode.
    [Fact]
    public void Where_he_has_never_chosen_he_takes_what_he_chose_last_as_far_as_he_has_it_and_may()
    {
        const string Practice = "KZ200002", Fire = "KZ200004";
        const int Team = 4, Demolition = 5, Snipers = 6;
        session.Table<ovModeInfoFactory>(Mode(Team, Grenade, Practice, Fire), Mode(Demolition, Grenade, Practice, Fire), Mode(Snipers, Grenade, Practice));
        session.Registry.NewLobbyPlayer(5);
        session.Registry.SetLobbyPlayer(UserSlotType.Master, 5);
        var equip = session.Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
        foreach (var (isn, code) in ((int, string)[])[(1, Grenade), (2, Fire)]) session.User.ItemInvenData.Add(new() { isn = isn, itemCode = code, use_cnt = 5 });
        foreach (int mode in (int[])[Team, Demolition, Snipers])
        {
            equip.GetItemSkillData(mode).SetSkill(0, Practice, 0);
            equip.GetItemSkillData(mode).SetSkill(1, Grenade, 1);
        }
        Assert.Equal((Practice, Grenade), Enter(Team));
        SkillChoice.TakeAlong(Fire);
        Save();
        Assert.Equal((Fire, Grenade), Enter(Demolition));
        Save();                                         // as whenever he leaves the page: no choice of his
        Assert.Equal(("", Grenade), Enter(Snipers));
        Enter(Team);
        SkillChoice.Toggle(Fire);
        Save();
        Enter(Demolition);
        SkillChoice.Toggle(Grenade);
        Save();
        Assert.Equal(("", Grenade), Enter(Team));       // his own choice there

        (string, string) Enter(int mode)
        {
            session.Registry.SetGameMode(mode);
            SkillChoice.Load();
            return (SkillChoice.All[0].itemCode, SkillChoice.All[1].itemCode);
        }

        void Save()
        {
            SkillChoice.NoteChoice();
            for (int i = 0; i < SkillChoice.Slots; i++)
                equip.GetItemSkillData(0).SetSkill(i, SkillChoice.All[i].itemCode, session.User.GetItemFromItemcode(SkillChoice.All[i].itemCode)?.isn ?? 0);
        }

        static ovModeInfo Mode(int number, params string[] allowed) => new() { iFactoryIndex = number,
            limitItemList = Array.ConvertAll(allowed, code => new ovLimitItemInfo { ItemCode = code, ItemCount = 2 }) };
    }
}
