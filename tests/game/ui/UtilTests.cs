/*
 * Checks the rules behind shop, loadout, ranks, friends and texts by calling the static helpers of
 * Util and UIUtil. These read the current game state, so a Session with texts and a small item
 * table is set up for each test and disposed after it. Tests put user data, inventories or further
 * tables into the session first and then compare what the helpers answer. Within a test the steps
 * often build on each other, as purchases, equipment and the clock stay as the last step left
 * them.
 */
namespace Game.Tests;

public sealed class UtilTests : IDisposable
{
    /// <summary>
    /// Type P marks the two lent weapons; the other items take the default E. Codes that tests use
    /// but that are not listed here, such as AR404, stand for unknown items.
    /// </summary>
    readonly Session session = new Session().WithTexts().Table<ovItemInfoFactory>(
        Item("AR00501", "rifle"), Item("AM00601", "gun"), Item("AS01101", "sniper"), Item("AR00701", "lent", EDurationType.P),
        Item("AS00801", "lent2", EDurationType.P), Item("CZ00001", "soldier"), Item("FZ020001", "boost"));

    static ovItemInfo Item(string code, string sprite, EDurationType use = EDurationType.E) =>
        new() { iFactoryIndex = Util.GetFactoryIndexFromItemCode(code), itemcode = code, spriteCode = sprite, usetype = use };

    GameRegistry Registry => session.Registry;

    /// <summary>
    /// The first two characters are skipped and the rest is read as a number, so FG05701 gives
    /// 5701. A code shorter than two characters gives 0, while one with nothing or no number after
    /// them gives -1.
    /// </summary>
    [Theory]
    [InlineData("FG05701", 5701), InlineData("AR", -1), InlineData("A", 0), InlineData("", 0), InlineData("AR5x", -1)]
    public void Codes_end_in_the_items_number(string code, int index) => Assert.Equal(index, Util.GetFactoryIndexFromItemCode(code));

    /// <summary>
    /// The class follows from the first two letters alone, as AK1 is in no table. The icon's number
    /// is the class less one in two digits, so class 1 ends in 00 and the unknown class 0 in -01.
    /// </summary>
    [Theory]
    [InlineData("AR00501", 1, "Assault", "GunClassICON_C_00"), InlineData("AM00601", 2, "Machine gun", "GunClassICON_C_01"),
        InlineData("AS01101", 3, "Sniper", "GunClassICON_C_02")]
    [InlineData("AK1", 4, "Launcher", "GunClassICON_C_03")]
    [InlineData("KZ200001", 0, "", "GunClassICON_C_-01"), InlineData("A", 0, "", "GunClassICON_C_-01")]
    public void Weapons_have_classes(string code, int type, string text, string icon) =>
        Assert.Equal((type, text, icon),
            (UIUtil.GetWeaponType(code), UIUtil.GetWeaponTypeToString(code), UIUtil.GetWeaponTypeIconName(code)));

    [Fact]
    public void Items_have_icons_and_kinds()
    {
        // The three character icons take different ways: index 1 finds the sprite of CZ00001, an
        // unknown code falls back to C_Shop_1, and an unknown index gives an empty name.
        Assert.Equal(("C_Shop_soldier", "C_Shop_1", "", "rifle_m", ""),
            (UIUtil.GetCharIcon(1, "Shop"), UIUtil.GetCharIcon("CZ404", "Shop"), UIUtil.GetCharIcon(404, "Shop"),
             UIUtil.GetGunIcon("AR00501", "_m"), UIUtil.GetGunIcon("AR404", "_m")));
        Assert.Equal((true, false, false, true, false),
            (Util.IsExpiryItem("AR00701"), Util.IsExpiryItem("AR00501"),
                Util.IsExpiryItem("x"), Util.IsBuffItem("FZ020001"), Util.IsBuffItem("FZ404")));
        Assert.Equal(("Machine gun", "Color_Gray", "Color_Purple"),
            (UIUtil.GetWeaponTypeToString(WeaponEnumType.AM), UIUtil.GetWeaponGradeColorString(0), UIUtil.GetWeaponGradeColorString(4)));
        var total = new List<ItemInven>();
        // Entries with the same code are added up, 2 + 3 = 5 for a, and keep the place where the
        // code first came.
        UIUtil.GetItemList([new() { itemCode = "a", use_cnt = 2 },
            new() { itemCode = "b", use_cnt = 1 }, new() { itemCode = "a", use_cnt = 3 }], total);
        Assert.Equal([("a", 5), ("b", 1)], total.ConvertAll(item => (item.itemCode, item.use_cnt)));
    }

    /// <summary>
    /// Both dates are days from the session's present, so Offer(-1, 1) is on sale now, Offer(1, 2)
    /// not yet and Offer(-2, -1) no longer.
    /// </summary>
    static stStoreInfo Offer(int from, int to) =>
        new() { itemid = 5, selltype = "G", sell_start_date = Session.Now.AddDays(from), sell_end_date = Session.Now.AddDays(to) };

    [Fact]
    public void The_shop_sells_in_time_and_within_limits()
    {
        // 1 means that the item can be bought; -3 is given before the sale as well as after it.
        Assert.Equal((1, -3, -3),
            (Util.CheckCanBuyItem(Offer(-1, 1)), Util.CheckCanBuyItem(Offer(1, 2)), Util.CheckCanBuyItem(Offer(-2, -1))));

        var limited = Offer(-2, -1);
        (limited.between_buy_start, limited.between_buy_end, limited.between_buy_limit) =
            (Session.Now.AddDays(-1), Session.Now.AddDays(1), 2);
        Assert.Equal(1, Util.CheckCanBuyItem(limited));                                 // its own period counts alone
        // This record counts for both offers below, as they share item 5: two bought reach the
        // period's limit of 2, and the one bought today is weighed against the daily limit further
        // down.
        Registry.dailyBuyInfo.Add(new() { itemId = 5, between_buy_count = 2, day_buy_count = 1, upt_datetime = Session.Now });
        Assert.Equal(-2, Util.CheckCanBuyItem(limited));
        // The count is still at its limit, yet the answer changes from -2 to -4, so the end of the
        // period is looked at before the count.
        limited.between_buy_end = Session.Now.AddHours(-1);
        Assert.Equal(-4, Util.CheckCanBuyItem(limited));

        var daily = Offer(-1, 1);
        daily.day_buy_limit = 2;
        Assert.Equal(1, Util.CheckCanBuyItem(daily));
        daily.day_buy_limit = 1;
        Assert.Equal(-1, Util.CheckCanBuyItem(daily));
        Assert.False(Util.IsCanBuyItem(daily) || Util.IsCanBuyItem((stStoreInfo?)null));
    }

    /// <summary>
    /// The answer is "1" when the money is enough, otherwise the name of what is lacking. A price
    /// equal to the purse is covered, types 2 and 3 both draw on the jewels, and the unknown type 9
    /// is never short.
    /// </summary>
    [Theory]
    [InlineData(1, 100, "1"), InlineData(1, 101, "Gold"), InlineData(2, 11, "Gem"),
        InlineData(3, 11, "Gem"), InlineData(4, 1, "Point"), InlineData(9, 1e9, "1")]
    public void Money_covers_a_price_or_not(int type, double price, string answer)
    {
        session.User.SetUserData(Session.Reply("""{"gold":100,"jewel":10,"friend_point":0}"""));
        Assert.Equal(answer, UIUtil.CheckUserCash(type, price));
        Assert.Equal(1, UIUtil.SellTypeToInt("JG"));
    }

    /// <summary>
    /// Puts weapons 1 and 2 into the inventory, and a player with a character and both weapons into
    /// the Master slot. The end date matters for codes of type P; the player is returned so that a
    /// test can change the loadout.
    /// </summary>
    LobbyPlayer Equip(string a, string b, DateTime end = default)
    {
        session.User.WeaponInvenData.Add(new() { isn = 1, itemcode = a, enddate = end });
        session.User.WeaponInvenData.Add(new() { isn = 2, itemcode = b, enddate = end });
        var player = Registry.NewLobbyPlayer(11);
        player.SetCharacterInvenData(Session.Reply("""{"isn":11,"itemcode":"CZ00001"}"""), 0);
        (player.EquipData.a_isn, player.EquipData.b_isn, player.EquipData.a_itemcode, player.EquipData.b_itemcode) = (1, 2, a, b);
        Registry.SetLobbyPlayer(UserSlotType.Master, 11);
        return player;
    }

    [Fact]
    public void A_loadout_without_character_or_weapon_or_time_will_not_do()
    {
        Assert.Equal(ECEquipState.Not_Equip_Character, Util.Check_MyEquipState());
        var player = Equip("AR00501", "AS00801", Session.Now.AddHours(1));
        Assert.Equal(ECEquipState.Clear, Util.Check_MyEquipState());
        // The clock is set to the very end date, and the weapon has then already expired.
        Clock.SetDate(Session.Now.AddHours(1));
        Assert.Equal(ECEquipState.Expiry_Weapon, Util.Check_MyEquipState());
        // No weapon has number 404, so slot b counts as empty. Slot a still holds weapon 1, which
        // is why only IsEquip(1) is true below.
        player.EquipData.b_isn = 404;
        Assert.Equal(ECEquipState.Not_Equip_Weapon, Util.Check_MyEquipState());
        Assert.True(Util.IsEquip(1) && !Util.IsEquip(2));
    }

    [Fact]
    public void Lent_weapons_need_others_to_take_their_place()
    {
        // The two weapons in the loadout are lent, and the two spares added next are of type E.
        // Each spare shares its first letters with one of the lent weapons, AR with AR and AS with
        // AS.
        Equip("AR00701", "AS00801", Session.Now.AddHours(1));
        session.User.WeaponInvenData.Add(new() { isn = 3, itemcode = "AR00501" });
        session.User.WeaponInvenData.Add(new() { isn = 4, itemcode = "AS01101" });
        Assert.True(Util.Check_ImpossibleChangeWeapon(session.User, false, []));
        Assert.False(Util.Check_ImpossibleChangeWeapon(session.User, true, [4]));
        Assert.Equal([2], Util.GetNonSelectList(session.User, [4]));
        Assert.Equal([], Util.CheckExtraItems(session.User, 1, ["AR1"], [4]));       // one slot takes what there is
    }

    /// <summary>
    /// A high place wins over points: third with 100 points is a Ranker, while place 51 is not and
    /// falls to its points. Places 0 and -1 leave the points to decide, with Silver starting at
    /// exactly 1500.
    /// </summary>
    [Theory]
    [InlineData(5000, 51, eRankTier.GrandMaster), InlineData(100, 3, eRankTier.Ranker),
        InlineData(1499, 0, eRankTier.Bronze), InlineData(1500, -1, eRankTier.Silver)]
    public void Points_and_places_make_tiers(int points, int place, eRankTier tier) =>
        Assert.Equal(tier, UIUtil.GetCurrRankTier(points, place));

    [Fact]
    public void Ranks_and_tiers_fill_the_widgets_that_are_there()
    {
        session.Table<ovRankInfoFactory>(new ovRankInfo { iFactoryIndex = 7, rankIndex = 3, isubIndex = 2, strRepresentName = "Corporal" });
        var (icon, name, number) =
            (new SceneObject("a", null).Add<Sprite>(), new SceneObject("b", null).Add<Label>(), new SceneObject("c", null).Add<Label>());
        // Widgets given as null are passed over. The first flag chooses between rank and tier:
        // false shows rank 7 with its 900 points, true below shows the tier that 1500 points make.
        UIUtil.GetCurrRankTierAuto(false, 7, 900, 1500, 0, icon, null, name, null, number, false);
        Assert.Equal(("Rank_03", "Corporal", "900", "Rank_C_02"), (icon.SpriteName, name.Text, number.Text, UIUtil.GetCurrSubRankIcon(7)));
        UIUtil.GetCurrRankTierAuto(true, 7, 900, 1500, 0, icon, null, name, null, number, true);
        Assert.Equal(("Icon_Clan_Tier02", "Silver", "0", ""),
            (icon.SpriteName, name.Text, number.Text, UIUtil.GetRankTierString(eRankTier.Count)));
    }

    [Fact]
    public void Ranked_matches_need_a_rank_and_a_season()
    {
        session.Table<ovRankInfoFactory>(new ovRankInfo { iFactoryIndex = 1, rankIndex = 1 },
            new ovRankInfo { iFactoryIndex = 2, rankIndex = 2 });
        var data = Core.Presenter.Add<QZManager>(null);
        data.SeasonInfo = new() { endDate = Session.Now.AddDays(-1) };
        session.User.SetUserData(Session.Reply("""{"exp":0}"""));
        // The season is over too, but the missing rank is reported, so the rank is checked first.
        // With 100 exp only the season stands in the way, and CEP_TYPE.Rank does not ask for it.
        Assert.Equal(CEP_RESULT.FAILED_Not_Rank, Util.CheckEnablePlay_RankMatch(CEP_TYPE.All));
        session.User.SetUserData(Session.Reply("""{"exp":100}"""));
        Assert.Equal((CEP_RESULT.FAILED_Not_SeasonTime, CEP_RESULT.SUCCESS),
            (Util.CheckEnablePlay_RankMatch(CEP_TYPE.All), Util.CheckEnablePlay_RankMatch(CEP_TYPE.Rank)));
        // 50 hours are 2 days and 2 hours.
        data.SeasonInfo.endDate = Session.Now.AddHours(50).AddMinutes(7);
        Assert.True(Util.GetPvPSeasonRemainTime(out int days, out int hours, out int minutes));
        Assert.Equal((2, 2, 7), (days, hours, minutes));
    }

    [Fact]
    public void The_visited_friend_is_found_in_the_first_list_that_has_him()
    {
        var friends = session.User.friendData;
        friends[FriendTab.RequestList].Add(new() { usn = 5 });
        // User 5 is in both lists, in the second one at index 1, so a search that went on would
        // not end at RequestList and 0.
        friends[FriendTab.AnswerList].AddRange([new() { usn = 6 }, new() { usn = 5 }]);
        Assert.Equal((true, false, true),
            (UIUtil.IsFriendStateForUser(5, true, false), UIUtil.IsFriendStateForUser(6, true, false),
             UIUtil.IsExistFriendData(friends, 6)));
        Assert.True(UIUtil.SetVisitData(friends, 5));
        Assert.Equal((FriendTab.RequestList, 0), (Registry.selectTab, Registry.selectIndex));
        // A search without success also clears the selection, so the friend found before does not
        // stay chosen.
        Assert.False(UIUtil.SetVisitData(friends, 7));
        Assert.Equal((FriendTab.None, -1), (Registry.selectTab, Registry.selectIndex));
    }

    [Theory]
    [InlineData(1, ""), InlineData(-55, "Not enough gold."), InlineData(-32, "The item couldn't be used. Code: -32"),
        InlineData(-200, "That didn't work.\nPlease try again in a moment. Code: -200")]
    public void Refusals_are_told_in_words(int code, string text) => Assert.Equal(text, UIUtil.ParseErrCode(code));

    /// <summary>
    /// Width is not a count of characters: four small letters fit into 3, four capitals are cut
    /// after the third. The dots come on top of the width.
    /// </summary>
    [Theory]
    [InlineData(3, "ABCD", "ABC..."), InlineData(3, "abcd", "abcd"), InlineData(2, "가나", "가나..."), InlineData(1, "", "")]
    public void Long_chat_lines_end_in_dots(int width, string text, string shown) =>
        Assert.Equal(shown, Util.ModifyMaxChatMsg(width, text));

    /// <summary>
    /// Only the second check lets blanks through. A single jamo is no letter for either, and the
    /// line break at the end must be refused for a nick, which a pattern closed with $ would let
    /// pass.
    /// </summary>
    [Theory]
    [InlineData("Kim7가", true, true), InlineData("a b", false, true), InlineData("a_b", false, false),
        InlineData("", true, true), InlineData("ㅋ", false, false), InlineData("a\n", false, true)]
    public void Names_have_letters_and_digits(string name, bool nick, bool line) =>
        Assert.Equal((nick, line), (UIUtil.IsPossibleNick(name), UIUtil.IsPossibleNickEx(name)));

    /// <summary>
    /// Leading units that are zero fall away, so 59 seconds are just 59, but a zero between others
    /// stays, as in 02:00:05. A negative time gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(26, 3, 0, 2, 2, "1d 2h"), InlineData(5, 7, 9, 3, 1, "05:07:09"), InlineData(0, 0, 59, 2, 1, "59"),
        InlineData(2, 0, 5, 3, 1, "02:00:05"), InlineData(-1, 0, 0, 2, 1, "")]
    public void Times_begin_with_what_is_left(int hours, int minutes, int seconds, int units, int view, string text) =>
        Assert.Equal(text, Util.GetTimeToString(new(hours, minutes, seconds), units, view));

    /// <summary>
    /// 50 hours are 2 x 24 + 2. A part that is zero is left out, which leaves bare brackets for 0
    /// hours.
    /// </summary>
    [Theory]
    [InlineData(50, "(2d 2h)"), InlineData(24, "(1d)"), InlineData(5, "(5h)"), InlineData(0, "()")]
    public void Lent_items_tell_for_how_long(int hours, string text) => Assert.Equal(text, Util.GetSeasonalItemTime(hours));

    public void Dispose() => session.Dispose();
}
