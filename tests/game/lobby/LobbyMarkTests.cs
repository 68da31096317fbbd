/*
 * Checks small lobby logic on hand-made data: upgrade marks, the order of event icons, the spacing
 * of a row and the sum of bonuses. Every test opens a Session of its own and disposes it at the
 * end, so none leans on another. Tables, user data and slots are filled before the object that
 * reads them is made.
 */
namespace Game.Tests;

/// The lobby's small signs: what could be upgraded, which events run, which bonuses.
public class LobbyMarkTests
{
    /// <summary>
    /// Level 2 begins at 100 exp: 99 falls one short, while 50 twice reaches it. In the last case
    /// 200 would suffice, but an account with 0 exp is itself at level 1, and he may not pass it.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 300, false)]
    [InlineData(100, 1, 300, true)]
    [InlineData(50, 2, 300, true)]      // two of them
    [InlineData(200, 1, 0, false)]      // he is as far as the account
    public void A_mercenary_is_marked_when_the_materials_bring_him_a_level_further(int exp, int count, int accountExp, bool marked)
    {
        using var session = new Session()
            .Table<ovItemInfoFactory>(new ovItemInfo { iFactoryIndex = 5301,
                itemcode = "EW05301", itemtype = "E", part_type = "W", addexp = exp });
        session.Table<ovExpTableInfoFactory>(Levels(EExpType.User), Levels(EExpType.Character1));
        session.User.SetUserData(Session.Reply($$"""{"exp":{{accountExp}}}"""));
        session.User.ItemInvenData.Add(new() { isn = 1, itemCode = "EW05301", use_cnt = count });
        session.Registry.NewLobbyPlayer(22);
        session.Registry.SetLobbyPlayer(UserSlotType.Mercenary1, 22);
        var lobby = new SceneObject("LobbyUI").Add<LobbyUI>().WithBlankWidgets();
        Assert.Equal(marked, lobby.MercenaryUpgradeCheck());
        Assert.Equal(marked, lobby.MercenaryEachSlotUpgradeCheck(UserSlotType.Mercenary1));
        // Nobody was put into the second slot, so it stays unmarked even when the materials
        // suffice.
        Assert.False(lobby.MercenaryEachSlotUpgradeCheck(UserSlotType.Mercenary2));

        static ovExpTableInfo Levels(EExpType type) =>
            new() { iFactoryIndex = (int)type,
                Table = [new() { exp = 0, level = 1 }, new() { exp = 100, level = 2 }, new() { exp = 300, level = 3 }] };
    }

    [Fact]
    public void Events_stand_in_the_order_of_their_beginning()
    {
        using var session = new Session();
        List<EventIconGrid.stEventIconData> events = [Event("d", 5, 0), Event("c", 3, 1), Event("b", 3, 0), Event("a", 1, 0, false)];
        // Day 1 comes first though its icon is hidden; b and c share day 3, and the lower type
        // goes ahead. List.Sort doesn't keep the order of equals, so Compare has to settle such
        // ties.
        events.Sort(EventIconGrid.Compare);
        Assert.Equal("abcd", string.Concat(events.ConvertAll(one => one.eventIcon!.Name)));

        static EventIconGrid.stEventIconData Event(string name, int day, int type, bool shown = true) =>
            new() { eventIcon = new(name) { Active = shown },
                eventType = (EventIconGrid.EventDateTIme)type, startDateTime = new(2026, 3, day) };
    }

    /// Events come and go in the middle of the lobby's lower row.
    [Fact]
    public void A_row_makes_room_for_what_grows()
    {
        using var session = new Session();
        var row = Placed.Create("""
            <Widget width="300" /><SideBySide items="@Left;@Events;@Right" gap="10" left="0" right="0" />
            <Object name="Left"><Widget width="40" /></Object><Object name="Events"><Widget width="40" /></Object><Object name="Right"><Widget width="40" /></Object>
            """);
        // Three widths of 40 and two gaps make 140, so the row runs from -70 and the centres lie
        // at -50, 0 and 50. At width 0 the disabled widget loses its gap too: 90 in all, centres
        // at -25 and 25, and the empty middle leaves two spaces in the text.
        foreach (var (width, places) in ((float, string)[])[(40, "-50 0 50"), (90, "-75 0 75"), (0, "-25  25")])
        {
            (row.At<Widget>("Events").Width, row.At<Widget>("Events").Enabled) = (width, width > 0);
            Loop.Step(.02f);
            Assert.Equal(places, $"{row.Find("Left")!.LocalPosition.X} {(width > 0 ? row.Find("Events")!.LocalPosition.X : "")} {row.Find("Right")!.LocalPosition.X}");
        }
    }

    [Fact]
    public void Bonuses_add_up_and_say_how_long_they_last()
    {
        using var session = new Session().WithTexts();
        var end = session.Registry.nowTime + new TimeSpan(2, 5, 7, 30);
        var info = new stBuffInfo([new(EHotTimeType.EventBuff, default, end, 0, 50, 0),
            new(EHotTimeType.ItemBuff, default, default, 0, 20, 10)]);
        Assert.Equal((70, 10), (info.goldPct, info.expPct));
        // The 30 spare seconds are dropped, a default end time reads as zeros, and a bonus of 0
        // has no description.
        Assert.Equal(("(2d 5h 7m)", "(0d 0h 0m)", ""), (info.data[0].remain, info.data[1].remain, info.data[0].expDescription));
        Assert.EndsWith(" 50%", info.data[0].goldDescription);
    }
}
