/*
 * Checks the lookups and sums made over the game's tables: levels, item codes, cartridges and
 * modes of play. A test opens a Session, hands it records through chained Table calls and then
 * questions the static QZManager, GameFactory and Util. These helpers get no session as an
 * argument, so the tables and the user's records must be set before the first question, and the
 * session must stay open until the last.
 */
namespace Game.Tests;

public class Tables
{
    /// <summary>
    /// The rows fit levels that begin at 0, 100 and 300. For 150 the percentage is (150 - 100) /
    /// (300 - 100) = 25, and the way to the top is 300 - 150 = 150. Past the top, 5000 stays at
    /// level 3, 100 percent and nothing left, while a negative number counts as level 1 with 1
    /// percent.
    /// </summary>
    [Theory]
    [InlineData(-5, 1, 1, 0)]
    [InlineData(0, 1, 0, 300)]
    [InlineData(99, 1, 99, 201)]
    [InlineData(150, 2, 25, 150)]
    [InlineData(300, 3, 100, 0)]
    [InlineData(5000, 3, 100, 0)]
    public void Experience_gives_levels(int exp, int level, int percent, int leftToTheTop)
    {
        using var session = new Session();
        Assert.Equal(level, QZManager.GetLevelFromExp(EExpType.User, exp));
        Assert.Equal(percent, QZManager.GetExpPercentFromExp(EExpType.User, exp));
        // The 0 in the negative row only fills the parameter and is not compared.
        if (exp < 0) return;
        Assert.Equal(leftToTheTop, QZManager.GetLeftExpFromExpTable(EExpType.User, exp));
        Assert.Equal(0, QZManager.GetExpPercentFromExp(EExpType.Character1, exp));      // a kind without a table
    }

    [Fact]
    public void The_first_record_of_a_key_counts_and_items_are_found_by_code_too()
    {
        using var session = new Session().Table<ovItemInfoFactory>(
            new ovItemInfo { iFactoryIndex = 20005, itemcode = "FZ020005", gold_price = 7 },
            new ovItemInfo { iFactoryIndex = 20005, itemcode = "FZ020006" },
            new ovItemInfo { iFactoryIndex = 501, itemcode = "AR00501", usetype = EDurationType.P });
        // Two records share the key 20005; the price of 7 shows that the first one answers.
        Assert.Equal(7, GameFactory.Find<ovItemInfo>(20005)!.gold_price_s);
        // The record hidden behind that key can still be reached by its own code.
        Assert.Equal("FZ020006", GameFactory.FindItem("FZ020006")!.itemcode);
        // The count includes the repeated key, and a type that was given no records counts 0
        // instead of throwing.
        Assert.Equal((3, 0), (GameFactory.Count<ovItemInfo>(), GameFactory.Count<ovBattleInfo>()));
        Assert.True(Util.IsExpiryItem("AR00501") && !Util.IsExpiryItem("F") && Util.IsBuffItem("FZ020005") && !Util.IsBuffItem("FZ999999"));
    }

    /// <summary>
    /// The number starts after a prefix of two characters, and its leading zeros fall away. A
    /// prefix with no number or an unreadable one gives -1, whereas null or a code shorter than the
    /// prefix gives 0.
    /// </summary>
    [Theory]
    [InlineData("FG05701", 5701)]
    [InlineData("AR", -1)]
    [InlineData("ARx1", -1)]
    [InlineData("A", 0)]
    [InlineData(null, 0)]
    public void Item_codes_end_in_their_number(string? code, int index) => Assert.Equal(index, Util.GetFactoryIndexFromItemCode(code));

    [Fact]
    public void Cartridges_add_their_options_and_the_bonus_of_their_set()
    {
        using var session = new Session()
            .Table<ovCartridgeAbilityDataFactory>(new ovCartridgeAbilityData { iFactoryIndex = 1109, Value = 12 }, new ovCartridgeAbilityData { iFactoryIndex = 1103, Value = .035f })
            .Table<ovCartridgeSetDataFactory>(new ovCartridgeSetData { iFactoryIndex = 22, AbilityType = EAbilityType.Critical, Value = 100, SetName = "Wolf" });
        var user = session.User;
        user.SetWeaponInvenData(Session.Reply("""{"isn":5,"cartridge_isn_01":1,"cartridge_isn_02":2,"cartridge_isn_03":3,"cartridge_isn_04":4}"""), 0);
        // Cartridges 1 to 4 sit in weapon 5. Number 9 belongs to the same set but is not fitted,
        // so it must add nothing; the empty and unreadable options test the parsing.
        var cartridges = Session.Reply("""
            {"isn":1,"cset_no":2,"cgrade":1,"clevel":1,"coption":"1,,6"},{"isn":2,"cset_no":2,"cgrade":1,"clevel":1,"coption":"1"},
            {"isn":3,"cset_no":2,"cgrade":1,"clevel":1,"coption":"x"},{"isn":4,"cset_no":4,"cgrade":1,"clevel":1,"coption":""},{"isn":9,"cset_no":2,"cgrade":1,"clevel":1,"coption":"1"}
            """);
        for (int i = 0; i < cartridges.GetIndexLength(); i++) user.SetCartridgeInvenData(cartridges, i);
        // Cartridges 1 and 2 give 12 each through option 1, and the set adds its 100 once.
        Assert.Equal(12 + 12 + 100, user.GetEquipCartridgeAbility(5, EAbilityType.Critical));
        Assert.Equal(.035f, user.GetEquipCartridgeAbility(5, EAbilityType.DamageReduceRatio));
        // Three fitted cartridges share set 2, the one with the unreadable option included. Set 4
        // has a single cartridge and yields no bonus.
        var bonus = Assert.Single(user.GetEquipCartridgeSetAbilityDataList(5));
        Assert.Equal((2, 3, "Wolf", 100f), (bonus.SetNo, bonus.Count, bonus.Set_Name, bonus.SetValue));
        Assert.Equal([" 12", " 3.5%"], QZManager.GetCartridgeOptionToAbilityTypeAndValue("1,,6", 1, 1, true, true));
    }

    [Fact]
    public void The_mode_of_play_answers_all_questions_about_the_match()
    {
        using var session = new Session().Table<ovModeInfoFactory>(
            new ovModeInfo { iFactoryIndex = 1, matchType = eMatchType.NormalMatch, modeType = eModeType.Training },
            new ovModeInfo { iFactoryIndex = 5, matchType = eMatchType.NormalMatch, playType = ePlayType.Team, modeType = eModeType.Demolition },
            new ovModeInfo { iFactoryIndex = 9, matchType = eMatchType.AIMatch, playType = ePlayType.Team },
            new ovModeInfo { iFactoryIndex = 20 });
        (bool, bool, bool, bool, int) Ask(int mode)
        {
            session.Registry.SetGameMode(mode);
            return (Util.IsSinglePlay(), Util.IsPVPModePlay(), Util.IsMultiPlay(), Util.IsNotConnectPlay(), Util.GetGameTypeIndex());
        }
        // A mode missing from the table has index 0 but still counts as play against others.
        Assert.Equal((false, true, false, false, 0), Ask(404));
        // Training is single play although its match type is NormalMatch. The index is 6000 plus
        // the key of the mode, here 6001.
        Assert.Equal((true, false, false, false, 6001), Ask(1));
        Assert.Equal((false, true, true, false, 6005), Ask(5));
        Assert.Equal((true, false, false, false, 6020), Ask(20));
        Assert.Equal((false, true, true, true, 6009), Ask(9));
        // Being in a party turns off both the multiplayer and the unconnected answer for the same
        // mode 9; the other answers stay.
        session.Registry.PartyInviteInfo.bInParty_onServer = true;
        Assert.Equal((false, true, false, false, 6009), Ask(9));
        Assert.False(Util.IsHost());
    }
}
