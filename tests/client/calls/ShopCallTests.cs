/*
 * Checks what the shop sells, lends, gives for free and refuses. Buy goes through Data as the
 * lobby does, while Refusal sends the bare call and returns its error code. Most tests set exact
 * sums with Have, buy, and compare gold, jewels and possessions, often after Reload so that the
 * server's figures count. Free boxes, boosts and lent weapons depend on the clock, which starts at
 * noon on 10 March 2026 and moves with Pass. The constructor opens the game up to step 16, because
 * the shop holds back goods of later steps.
 */
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using Game;
using static Game.eErrorCode;

namespace WholeClient.Tests;

public class ShopCallTests : ClientOnServers
{
    const int Grenade = 200001, GoldBox = 5501, TenBoxes = 5503, FreeBox = 5505, AdvertGold = 5701;

    public ShopCallTests()
    {
        LogIn();
        Change($"update accounts set UnlockIndex = 16 where usn = {Me.USN}");
    }

    /// <summary>
    /// RequestBuyItem takes no item, it reads these two fields, so they have to be set before each
    /// purchase.
    /// </summary>
    bool Buy(int item, int count = 1)
    {
        (Data.iBuyItemId, Data.iBuyItemCnt) = (item, count);
        return Ask(done => Data.RequestBuyItem(done));
    }

    eErrorCode Refusal(int item, int count = 1) => Refused(done => Calls.GetBuyItemInfo(Me.USN, item, count, (ok, _) => done(ok)));
    int Grenades => Me.GetItemFromItemcode("KZ200001")!.use_cnt;

    [Fact]
    public void What_is_bought_is_paid_and_owned()
    {
        // The sums are followed step by step: 130000 - 120000 for the rifle is 10000, ten grenades
        // at 600 leave 4000, and 20 jewels bring 20000 more.
        Have(gold: 130000, jewels: 300);
        Assert.True(Buy(511));                                  // a rifle for 120000
        Assert.Equal((10000, "AR00511"), (Me.GOLD, Me.WeaponInvenData[^1].itemcode));
        int had = Grenades;
        Assert.True(Buy(Grenade, 10));
        Assert.Equal((4000, had + 10), (Me.GOLD, Grenades));
        Assert.True(Buy(5702));                                 // gold for jewels
        Assert.Equal((24000, 280), (Me.GOLD, Me.JEWEL));
        Assert.True(Buy(20005, 24));
        Assert.True(Ask(done => Calls.Buy_Package(Me.USN, 8001, 1, done)));
        Reload();
        // Boost and package together cost 85 jewels, 280 down to 195, and the package adds 30000
        // gold.
        Assert.Equal((54000, 195), (Me.GOLD, Me.JEWEL));         // there is gold in it
        Assert.Equal(3, Enumerable.Range(0, 10).Count(i => Data.GetPackageItemInfo(i) != null));
        Assert.Equal(1, Registry.dailyBuyInfo.Find(entry => entry.itemId == 511)!.day_buy_count);
    }

    [Theory]
    [InlineData(511, 1, ERR_LACK_GOLD)]
    [InlineData(21, 1, ERR_LACK_JEWELRY)]
    [InlineData(5802, 1, ERR_OVER_SAIL_DATE)]                   // nothing is sold for real money
    [InlineData(511, 2, ERR_OVER_SAIL_DATE)]                    // weapons go one by one
    [InlineData(Grenade, 101, ERR_OVER_SAIL_DATE)]
    [InlineData(Grenade, -5, ERR_OVER_SAIL_DATE)]
    [InlineData(123456, 1, ERR_UNKNOWN_DATA)]
    [InlineData(701, 1, ERR_UNKNOWN_DATA)]                      // comes with a later step of the game
    public void What_cannot_be_bought_changes_nothing(int item, int count, eErrorCode code)
    {
        // One gold piece short of the rifle's 120000, so the first case tests the very edge of the
        // price.
        Have(gold: 119999, jewels: 19);
        Assert.Equal(code, Refusal(item, count));
        Reload();
        Assert.Equal((119999, 19), (Me.GOLD, Me.JEWEL));
    }

    [Fact]
    public void Boxes_hold_one_or_ten_things_and_free_ones_take_their_time()
    {
        Have(gold: 50000);
        Data.SetBuyItemId(GoldBox);
        Assert.True(Ask(done => Data.RequestBuyMaterialItem(done)));
        Assert.Equal("KZ200001", Data.GetGachaItemInfo(0)!.itemCode);       // the first of its kind: for the next match
        Data.SetBuyItemId(TenBoxes);
        Assert.True(Ask(done => Data.RequestBuyMaterialItemMulti(done)));
        Assert.True(Data.GetGachaItemInfo(9) != null && Data.GetGachaItemInfo(10) == null);
        // The single box and the ten together cost exactly the 50000 he had.
        Assert.Equal(0, Me.GOLD);

        // A free box can be opened again after 15 minutes, and five times in a day.
        for (int i = 0; i < 5; i++)
        {
            Assert.True(Ask(done => Calls.GetBuyMaterialItem(Me.USN, FreeBox, FreeBox, done)));
            Assert.Equal(ERR_OVER_SAIL_COUNT, Refused(done => Calls.GetBuyMaterialItem(Me.USN, FreeBox, FreeBox, done)));
            Pass(TimeSpan.FromMinutes(15));
        }
        // The 15 minutes have passed here as well, so this refusal comes from the limit of five
        // and not from the waiting time.
        Assert.Equal(ERR_OVER_SAIL_COUNT, Refused(done => Calls.GetBuyMaterialItem(Me.USN, FreeBox, FreeBox, done)));
        Assert.True(Ask((WebProtocols.OnProtocolComplete done) => Calls.GetBuyItemInfo(Me.USN, AdvertGold, 1000, (ok, _) => done(ok))));
        Reload();
        Assert.Equal(1000, Me.GOLD);
        Pass(TimeSpan.FromDays(1));         // in the same session
        Assert.True(Ask(done => Calls.GetBuyMaterialItem(Me.USN, FreeBox, FreeBox, done)));
    }

    // The shop sells them by the day; the client asks for one piece after a film.
    [Fact]
    public void A_film_brings_a_boost_for_an_hour_and_costs_nothing()
    {
        const int GoldBoost = 20005, ExperienceBoost = 20105;
        Have();
        Assert.True(Buy(GoldBoost));
        // One piece is one hour here: bought at 12:00, it ends at 13:00.
        Assert.Equal(new DateTime(2026, 3, 10, 13, 0, 0), Me.GetItemFromItemcode("FZ020005")!.endDate_dateTime);
        Assert.Equal((0, 0, 0), (Me.GOLD, Me.JEWEL, Me.IsAdBoost()));
        Assert.Equal((30, 0), (QZManager.GetBuffInfo().goldPct, QZManager.GetBuffInfo().expPct));
        // The wait is shared by both kinds of boost: having just taken the gold one, he cannot
        // take the other at once.
        Assert.Equal(ERR_OVER_SAIL_COUNT, Refusal(ExperienceBoost));
        // Ten minutes apart, three more are granted, at 12:10, 12:20 and 12:30. At 12:40 the wait
        // is over, but four have been taken and the fifth is refused.
        for (int left = 3; left > 0; left--)
        {
            Pass(TimeSpan.FromMinutes(10));
            Assert.True(Buy(ExperienceBoost));
        }
        Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(ERR_OVER_SAIL_COUNT, Refusal(ExperienceBoost));
    }

    [Theory, InlineData(GLOBAL.INGAME.RESURRECT_ITEM_ID), InlineData(GLOBAL.INGAME.RESURRECT_ITEM_ID_VIP)]
    public void A_new_life_costs_the_jewels_shown_and_leaves_nothing_behind(int item)
    {
        Have(jewels: 500);
        int things = Me.ItemInvenData.Count;
        Assert.True(Buy(item));
        // The new life is used up at once: its price is gone and the number of items is the same
        // as before.
        Assert.Equal((500 - GLOBAL.INGAME.RESURRECT_PRICE, things), (Me.JEWEL, Me.ItemInvenData.Count));
    }

    [Fact]
    public void Nobody_loses_the_weapon_in_his_hand_and_an_account_that_has_lost_one_gets_it_back()
    {
        // After the first log-in all his weapons are in somebody's hands, so both ways of getting
        // rid of them are refused.
        foreach (var weapon in Me.WeaponInvenData)
        {
            Assert.Equal(ERR_DISPATCH_USING_WEAPON, Refused(done => Calls.ItemSale(Me.USN, weapon.itemcode, weapon.isn, done)));
            Assert.Equal(ERR_DISPATCH_USING_WEAPON,
                Refused(done => Calls.GetWeaponDissassemble(Me.USN, weapon.isn, weapon.itemcode, done)));
        }

        servers.Players.Give(Me.USN, "AR00501", 1);         // a second one he may sell
        // Give works on the server's side; the client has to fetch its goods before the new weapon
        // stands last in its list.
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        Assert.True(Ask(done => Data.ItemSale("AR00501", Me.WeaponInvenData[^1].isn, done)));

        Change($"delete from weapons where usn = {Me.USN}; update equipment set a_isn = 0, a_itemcode = '' where slot_no = 1");
        LogIn();
        // Sorted, because only the set of weapons counts here and not the order in which they were
        // given back.
        Assert.Equal(["AR00501", "AS01101", "AS01101"], Me.WeaponInvenData.Select(weapon => weapon.itemcode).Order());
        Assert.Equal(ECEquipState.Clear, Util.Check_MyEquipState());
        Assert.All(Me.WeaponInvenData, weapon => Assert.True(Util.IsEquip(weapon.isn)));

        var own = Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData;
        // Lets the first mercenary point to the same weapon as the master. After the log-in he
        // must hold a weapon of his own, and the equipment must be fit to be saved.
        Change($"update equipment set a_isn = {own.a_isn} where usn = {Me.USN} and slot_no = 1");       // one in two hands
        LogIn();
        Assert.True(Ask(done => Data.SaveEquipInfo(done)));
        Assert.Equal("AS01101", Registry.GetLobbyPlayer(UserSlotType.Mercenary1)!.EquipData.a_itemcode);
    }

    [Fact]
    public void The_log_names_the_step_that_failed_and_is_silent_on_everyday_refusals()
    {
        var lines = new List<string>();
        // Collects the messages of the log, leaving out the other two values passed along with
        // them.
        Log.Sink = (message, _, _) => lines.Add(message);
        // Asking for a friend who does not exist is an everyday refusal and must leave no line
        // with "Error." in it.
        Assert.False(Ask(done => Data.AddFriend(long.MaxValue, false, done)));
        Assert.Empty(lines.FindAll(line => line.Contains("Error.")));
        Have();
        Assert.False(Buy(511));
        Assert.False(Ask(done => Data.RequestActPlayReset(0, done)));
        // The two expected lines stand in the order of the calls. The first names both the method
        // and the call within it that failed.
        Assert.Equal(["RequestBuyItem() - GetBuyItemInfo() Error.", "RequestActPlayReset() Error."],
            lines.FindAll(line => line.EndsWith("Error.")));
    }

    [Fact]
    public void Lent_weapons_go_back_after_their_time()
    {
        const int Lent = 2531;
        // The count stands for hours: 24 from noon on 10 March end at noon on 11 March.
        Assert.True(Buy(Lent, 24));
        Ask(done => Data.UpdateUserBatchProcess(done));
        var weapon = Me.WeaponInvenData[^1];
        Assert.Equal(("AR02531", new DateTime(2026, 3, 11, 12, 0, 0)), (weapon.itemcode, weapon.enddate));
        Assert.Equal(ERR_OVER_SAIL_COUNT, Refusal(Lent, 24));
        Assert.Equal(ERR_UNKNOWN_DATA, Refused(done => Calls.ItemSale(Me.USN, weapon.itemcode, weapon.isn, done)));
        Pass(TimeSpan.FromHours(1));
        Assert.True(Buy(Lent, 24));         // the loan becomes longer, and there is still one of it
        // The new 24 hours begin at the old end and not at the time of buying, which would give
        // 13:00 on 11 March. Single also fails if a second copy was added.
        Assert.Equal(new DateTime(2026, 3, 12, 12, 0, 0), Me.WeaponInvenData.Single(mine => mine.itemcode == "AR02531").enddate);
        // 3.1 days after 13:00 on 10 March is the afternoon of 13 March, past the end of the loan;
        // the next log-in takes the weapon away.
        Pass(TimeSpan.FromDays(3.1));
        LogIn();
        Assert.DoesNotContain(Me.WeaponInvenData, mine => mine.isn == weapon.isn);
    }

    [Fact]
    public void Everything_in_the_shops_table_is_on_sale()
    {
        Assert.True(Ask(done => Calls.GetStoreList(0, done)));
        Assert.True(Data.storeInfo.Count > 80);
        Assert.Contains(Data.storeInfo, entry => entry is { itemid: 511, effect: 1, selltype: "G", price: 120000 });
    }

    [Fact]
    public void A_newcomers_first_free_premium_box_holds_a_weapon_that_he_does_not_have()
    {
        const int FreePremiumBox = 5506;
        Have();
        // Copied before the box is opened, so the new weapon cannot count as one he already held.
        var held = Me.WeaponInvenData.ConvertAll(weapon => weapon.itemcode);
        Assert.True(Ask(done => Calls.GetBuyMaterialItem(Me.USN, FreePremiumBox, FreePremiumBox, done)));
        string code = Data.GetGachaItemInfo(0)!.itemCode;
        Assert.StartsWith("A", code);
        Assert.DoesNotContain(code, held);
    }

    [Fact]
    public void Offers_wait_until_somebody_has_played_three_matches()
    {
        // The offer is looked at before each match, thus after 0, 1, 2 and 3 of them; it is valid
        // in the last round. The matches are lost and left unclaimed, and still count.
        for (int match = 0; match < 4; match++)
        {
            Assert.True(Ask(done => Calls.Load_Popup_ShopItems(done)));
            Assert.Equal(match >= 3, Assert.Single(Data.promotionlist).valid_f);
            Assert.True(Ask(done => Calls.GetGameID(Me.USN, 6003, done)));
            Seen(MatchOutcome.Lost, 1, 4);
        }
    }

    [Fact]
    public async Task Each_day_offers_another_package_with_a_picture()
    {
        using var web = new HttpClient();
        var shown = new HashSet<int>();
        // The clock moves on after each round, so the four offers belong to four days in a row.
        for (int day = 0; day < 4; day++, Pass(TimeSpan.FromDays(1)))
        {
            Assert.True(Ask(done => Calls.Load_Popup_ShopItems(done)));
            var offer = Assert.Single(Data.promotionlist);
            byte[] picture = await web.GetByteArrayAsync(offer.image_url);
            // Add returns false for an item already in the set, so a package that comes a second
            // time fails the test.
            Assert.Equal((600, true), (Engine.Texture.Load(picture)!.Width, shown.Add(offer.itemid)));
        }
    }
}
