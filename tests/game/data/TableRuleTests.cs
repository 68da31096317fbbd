/*
 * Checks the rules that turn table rows into answers: levels from experience, kinds from item
 * codes, upgrade costs, the skill of bots, achievements, cartridge bonuses and modes of play. Each
 * test that needs tables opens its own Session, registers just the rows it asks about and then
 * calls GameFactory, QZManager, Util or a record. Rules that depend on the match first need
 * SetGameMode, because they read the current mode from the session's registry.
 */
namespace Game.Tests;

public class TableRuleTests
{
    /// <summary>
    /// The numbers fit a user table where level 2 starts at 100 and level 3, the top, at 300. So
    /// 150 is (150 - 100) / (300 - 100) = 25 percent of level 2 and 150 short of the top. Too
    /// little counts as level 1, too much as a full level 3.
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
        if (exp < 0) return;
        Assert.Equal(leftToTheTop, QZManager.GetLeftExpFromExpTable(EExpType.User, exp));
        Assert.Equal(0, QZManager.GetExpPercentFromExp(EExpType.Character1, exp));      // a kind without a table
    }

    [Fact]
    public void The_first_record_of_a_key_counts_and_items_are_found_by_code_too()
    {
        // Two rows share the key 20005 on purpose. Find returns the first, with price 7, while the
        // second can still be reached by its code and is still counted.
        using var session = new Session().Table<ovItemInfoFactory>(
            new ovItemInfo { iFactoryIndex = 20005, itemcode = "FZ020005", gold_price = 7 },
            new ovItemInfo { iFactoryIndex = 20005, itemcode = "FZ020006" },
            new ovItemInfo { iFactoryIndex = 501, itemcode = "AR00501", usetype = EDurationType.P });
        Assert.Equal(7, GameFactory.Find<ovItemInfo>(20005)!.gold_price_s);
        var copy = Core.Presenter.Get<GameFactory>()!.GetFactoryCopiedItem<ovItemInfo>(20005)!;
        Assert.Equal((7, 20005), (copy.gold_price_s, copy.netPackageID.itemID));
        Assert.Equal("FZ020006", GameFactory.FindItem("FZ020006")!.itemcode);
        // A table that was not registered counts 0 rows and does not throw.
        Assert.Equal((3, 0), (GameFactory.Count<ovItemInfo>(), GameFactory.Count<ovBattleInfo>()));
        // AR00501 expires because of its usetype P. A code too short to be one, or one without a
        // record, answers false.
        Assert.True(Util.IsExpiryItem("AR00501") && !Util.IsExpiryItem("F") && Util.IsBuffItem("FZ020005") && !Util.IsBuffItem("FZ999999"));
    }

    /// <summary>
    /// The number starts after the first two letters, and leading zeros drop out. With two letters
    /// but no number behind them the result is -1; for a shorter code or null it is 0.
    /// </summary>
    [Theory]
    [InlineData("FG05701", 5701)]
    [InlineData("AR", -1)]
    [InlineData("ARx1", -1)]
    [InlineData("A", 0)]
    [InlineData(null, 0)]
    public void Item_codes_end_in_their_number(string? code, int index) => Assert.Equal(index, Util.GetFactoryIndexFromItemCode(code));

    [Fact]
    public void Letters_of_codes_and_tables_name_kinds()
    {
        // Letters are read in either case, and unknown ones or null give None.
        Assert.Equal([EWeaponType.Assault, EWeaponType.Machinegun, EWeaponType.Sniper,
            EWeaponType.Rocket, EWeaponType.None, EWeaponType.None],
            Array.ConvertAll<string?, EWeaponType>(["AR", "am", "AS", "AK", "AG", null], QZManager.ParseWeaponType));
        // The way back is not the mirror of the parser: "am" is read as Machinegun, but Machinegun
        // is written as "None".
        Assert.Equal(["AR", "None", "AS", "AK"],
            Array.ConvertAll([EWeaponType.Assault, EWeaponType.Machinegun, EWeaponType.Sniper, EWeaponType.Rocket],
                QZManager.WeaponTypeToSTR));
        Assert.Equal([EElementalType.FIRE, EElementalType.ICE, EElementalType.ELEC, EElementalType.POISON, EElementalType.NONE],
            Array.ConvertAll(["f", "I", "E", "P", "x"], QZManager.ParsElementalType));
        Assert.Equal(("AR", ""), (QZManager.GetItemtypeFromItemCode("ar00501"), QZManager.GetItemtypeFromItemCode("")));
    }

    [Fact]
    public void Costs_are_found_by_kind_part_and_level()
    {
        // The first two rows agree in kind, part and level and differ in gold, to show that the
        // earlier one wins.
        using var session = new Session()
            .Table<ovItemUpgradeTableFactory>(new ovItemUpgradeTable { iFactoryIndex = 1,
                itemcode = "AR", part_type = "A", item_level = 2, gold = 5 },
                new ovItemUpgradeTable { iFactoryIndex = 2, itemcode = "AR", part_type = "A", item_level = 2, gold = 6 },
                new ovItemUpgradeTable { iFactoryIndex = 3, itemcode = "AR", part_type = "B", item_level = 1 })
            .Table<ovWeaponEvolutionDataFactory>(new ovWeaponEvolutionData { iFactoryIndex = 9, itemid = 501, gun_star = 2 });
        var costs = Core.Presenter.Get<GameFactory>()!.GetUpgradeTableFactory()!;
        // The letters of the item code choose the rows: AR finds three, with part A two. AS finds
        // none and gets an empty array, not null.
        Assert.Equal((3, 2, 0),
            (costs.getUpgradeTables("AR00501").Length, costs.getUpgradeTables("AR00501", "A").Length,
             costs.getUpgradeTables("AS01101").Length));
        Assert.Equal(5, costs.getUpgradeTable("AR00501", "A", 2)!.gold);
        Assert.Null(costs.getUpgradeTable("AR00501", "A", 3));
        // Here 0 stands for not found, be it that no row has three stars or that the extraction
        // table is missing altogether.
        Assert.Equal((9, 0, 0),
            (QZManager.GetWeaponEvolutionDataFactoryIndex(501, 2), QZManager.GetWeaponEvolutionDataFactoryIndex(501, 3),
             QZManager.GetWeaponExtractionDataFactoryIndex(501, 2)));
    }

    [Fact]
    public void Bots_are_as_clever_as_their_rank_in_matches_between_players_and_else_as_their_level()
    {
        using var session = new Session()
            .Table<ovModeInfoFactory>(new ovModeInfo { iFactoryIndex = 1, modeType = eModeType.Training },
                new ovModeInfo { iFactoryIndex = 4, playType = ePlayType.Team, modeType = eModeType.DeathMatch })
            .Table<ovRankInfoFactory>(new ovRankInfo { iFactoryIndex = 30, rankIndex = 6 })
            .Table<ovPvPAITableFactory>(new ovPvPAITableInfo { iFactoryIndex = 6, LvupAI_Status = new() { ThinkTime = 6 } });
        var soldier = new ovCharacterInfo { BaseAI_Status = new() { ThinkTime = 1 },
            LevelupStatus = new() { LvupAI_Status = [new() { ThinkTime = 2 }, new() { ThinkTime = 3 }] } };
        session.Registry.SetGameMode(4);
        // In a team match the rank decides: 30 leads to rankIndex 6 and so to the AI row with
        // ThinkTime 6. Rank 31 has no row and falls back to the base value 1, not to the value for
        // level 2.
        Assert.Equal((6f, 1f), (soldier.GetAI_Status(2, 30).ThinkTime, soldier.GetAI_Status(2, 31).ThinkTime));
        session.Registry.SetGameMode(1);
        // In training the level picks the entry, counted from 1: level 2 gives 3, and 75 is held
        // at the last entry. Level 0 lies before the first and keeps the base value.
        Assert.Equal((3f, 3f, 1f),
            (soldier.GetAI_Status(2, 30).ThinkTime, soldier.GetAI_Status(75, 30).ThinkTime, soldier.GetAI_Status(0, 30).ThinkTime));
    }

    [Fact]
    public void Achievements_need_all_their_conditions_and_the_right_kind_of_match()
    {
        // The second achievement has no conditions but asks for team play. The mode is Individual,
        // so its 100 gold must not turn up in the sums below.
        using var session = new Session()
            .Table<ovModeInfoFactory>(new ovModeInfo { iFactoryIndex = 3, playType = ePlayType.Individual })
            .Table<ovAchievementsFactory>(
                new ovAchievements { iFactoryIndex = 1, rewardItemCode = "FG05701", rewardItemCount = 50,
                    conditions = [new() { type = ovAchievements.eType.Kill, compare = ovAchievements.eCompare.GreaterEqual, value = 4 },
                        new() { type = ovAchievements.eType.Death, compare = ovAchievements.eCompare.Less, value = 2 }] },
                new ovAchievements { iFactoryIndex = 2, rewardItemCode = "FG05701",
                    rewardItemCount = 100, affectedPlayType = ePlayType.Team });
        session.Registry.SetGameMode(3);
        var me = session.Registry.MyPlayer = new(new());
        me.Init();
        // Taken after Init and kept for the whole test. The check at the end reads this same
        // object, so the second Init has to clear it in place.
        var report = me.Report!;
        report.SetReport(ovAchievements.eType.Kill, 3.9f);
        report.CheckAllAchievements();
        Assert.Equal(0, report.GetAddGolds());
        // SetReport adds to what is there: 3.9 was short of 4, and 3.9 + 1 = 4.9 is enough. Deaths
        // are still 0, below the limit of 2.
        report.SetReport(ovAchievements.eType.Kill, 1);
        report.CheckAllAchievements();
        report.SetReport(ovAchievements.eType.Death, 5);      // too late to lose it
        report.CheckAllAchievements();
        // Checking again neither pays the 50 a second time nor takes it back.
        Assert.Equal(50, report.GetAddGolds());
        me.Init();
        Assert.Equal((0, 0f), (report.GetAddGolds(), report.GetReport(ovAchievements.eType.Kill)));
    }

    [Fact]
    public void Cartridges_add_their_options_and_the_bonus_of_their_set()
    {
        using var session = new Session()
            .Table<ovCartridgeAbilityDataFactory>(new ovCartridgeAbilityData { iFactoryIndex = 1109, Value = 12 },
                new ovCartridgeAbilityData { iFactoryIndex = 1103, Value = .035f })
            .Table<ovCartridgeSetDataFactory>(new ovCartridgeSetData { iFactoryIndex = 22,
                AbilityType = EAbilityType.Critical, Value = 100, SetName = "Wolf" });
        var user = session.User;
        user.SetWeaponInvenData(
            Session.Reply("""{"isn":5,"cartridge_isn_01":1,"cartridge_isn_02":2,"cartridge_isn_03":3,"cartridge_isn_04":4}"""), 0);
        // Cartridges 1 to 3 belong to set 2 and sit in the weapon, 4 is of another set, and 9 is
        // owned but not fitted. Empty or unreadable options must add nothing.
        var cartridges = Session.Reply("""
            {"isn":1,"cset_no":2,"cgrade":1,"clevel":1,"coption":"1,,6"},{"isn":2,"cset_no":2,"cgrade":1,"clevel":1,"coption":"1"},
            {"isn":3,"cset_no":2,"cgrade":1,"clevel":1,"coption":"x"},{"isn":4,"cset_no":4,"cgrade":1,"clevel":1,"coption":""},{"isn":9,"cset_no":2,"cgrade":1,"clevel":1,"coption":"1"}
            """);
        for (int i = 0; i < cartridges.GetIndexLength(); i++) user.SetCartridgeInvenData(cartridges, i);
        // Cartridges 1 and 2 give 12 each, and the set gives 100. Cartridge 9 has the same option
        // but must not count.
        Assert.Equal(12 + 12 + 100, user.GetEquipCartridgeAbility(5, EAbilityType.Critical));
        Assert.Equal(.035f, user.GetEquipCartridgeAbility(5, EAbilityType.DamageReduceRatio));
        // Cartridge 3 counts towards the set although its option cannot be read, hence 3 pieces.
        // The lone cartridge of set 4 brings no entry.
        var bonus = Assert.Single(user.GetEquipCartridgeSetAbilityDataList(5));
        Assert.Equal((2, 3, "Wolf", 100f), (bonus.SetNo, bonus.Count, bonus.Set_Name, bonus.SetValue));
        // The empty place between the commas is skipped. A ratio is shown in percent, .035 as
        // 3.5%, and a plain value as it is.
        Assert.Equal([" 12", " 3.5%"], QZManager.GetCartridgeOptionToAbilityTypeAndValue("1,,6", 1, 1, true, true));
    }

    [Fact]
    public void The_mode_of_play_answers_all_questions_about_the_match()
    {
        using var session = new Session().Table<ovModeInfoFactory>(
            new ovModeInfo { iFactoryIndex = 1, matchType = eMatchType.NormalMatch, modeType = eModeType.Training },
            new ovModeInfo { iFactoryIndex = 5, matchType = eMatchType.NormalMatch,
                playType = ePlayType.Team, modeType = eModeType.Demolition },
            new ovModeInfo { iFactoryIndex = 9, matchType = eMatchType.AIMatch, playType = ePlayType.Team },
            new ovModeInfo { iFactoryIndex = 20 });
        (bool, bool, bool, bool, int) Ask(int mode)
        {
            session.Registry.SetGameMode(mode);
            return (Util.IsSinglePlay(), Util.IsPVPModePlay(), Util.IsMultiPlay(), Util.IsNotConnectPlay(), Util.GetGameTypeIndex());
        }
        // Mode 404 has no row: it counts as a match between players, but not as multiplayer, and
        // its type index is 0.
        Assert.Equal((false, true, false, false, 0), Ask(404));
        // For a known mode the type index is 6000 plus its key.
        Assert.Equal((true, false, false, false, 6001), Ask(1));
        Assert.Equal((false, true, true, false, 6005), Ask(5));
        Assert.Equal((true, false, false, false, 6020), Ask(20));
        Assert.Equal((false, true, true, true, 6009), Ask(9));
        session.Registry.PartyInviteInfo.bInParty_onServer = true;
        // Being in a party on the server turns the AI match from unconnected to connected play and
        // also ends IsMultiPlay, while the other answers stay.
        Assert.Equal((false, true, false, false, 6009), Ask(9));
        Assert.False(Util.IsHost());
    }
}
