/*
 * Checks what calls on weapons, items, cartridges, soldiers and names do to a player's stock and
 * gold. A test first puts its goods straight into the database with Own, Have or Change, then
 * makes the client's call and reads the result from Me. Many calls leave Me as it was, so
 * UpdateUserBatchProcess or Reload has to come before the check. Expected gold is always what was
 * set at the start less the costs and plus the proceeds, so changing one amount moves the sums
 * after it.
 */
using System.Linq;
using Game;
using static Game.eErrorCode;

namespace WholeClient.Tests;

public class InventoryCallTests : ClientOnServers
{
    public InventoryCallTests() => LogIn();

    /// <summary>
    /// The last of several with that code. Own adds higher numbers, but a test that needs a certain
    /// one should keep its isn.
    /// </summary>
    WeaponInven Weapon(string code) => Me.WeaponInvenData.FindLast(weapon => weapon.itemcode == code);
    ItemInven Item(string code) => Me.GetItemFromItemcode(code)!;

    /// <summary>
    /// Codes that begin with A go to weapons, others to items. The number is taken from the highest
    /// one there, so the table must already hold a row. The client learns of the new thing only by
    /// the update at the end.
    /// </summary>
    void Own(string code, int count = 1)
    {
        Change(code[0] == 'A'
            ? $"insert into weapons (isn, usn, itemcode) select max(isn) + 1000, {Me.USN}, '{code}' from weapons"
            : $"insert into items (isn, usn, itemcode, use_cnt, startdate) select max(isn) + 1000, {Me.USN}, '{code}', {count}, '2026-01-01 00:00:00' from items");
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
    }

    /// <summary>
    /// For tries that must fail: gives the error code. The material has to be in his stock already,
    /// since its isn is looked up there.
    /// </summary>
    eErrorCode Train(string code, long isn, string material, int count) =>
        Refused(done => Calls.GetWeaponUpgradeInfo(Me.USN, code, isn, material, Item(material).isn, count, 0, 1, done));

    [Theory, InlineData(eGameMode.Normal_Team_DeathMatch_Mode, 4), InlineData(eGameMode.AI_Team_DeathMatch_Mode, 5)]
    public void A_match_costs_one_of_what_he_takes_along_unless_it_is_practice(eGameMode mode, int left)
    {
        Own("KZ200007", 5);
        // UseItem isn't told the mode, so it has to be set before the call. Of 5, the normal match
        // leaves 4 and the one against the computer all 5.
        Registry.SetGameMode((int)mode);
        var smoke = Item("KZ200007");
        Assert.True(Ask(done => Calls.UseItem(Me.USN, smoke.itemCode, smoke.isn, 1, done)));
        Ask(done => Data.UpdateUserBatchProcess(done));
        Assert.Equal(left, Item("KZ200007").use_cnt);
    }

    [Fact]
    public void Material_and_gold_raise_weapons_and_soldiers()
    {
        Have(gold: 17000);
        Own("TK05201", 90);
        Own("EW05301", 5);
        var rifle = Weapon("AR00501");
        Assert.True(Ask(done => Calls.GetWeaponUpgradeInfo(Me.USN, rifle.itemcode,
            rifle.isn, "TK05201", Item("TK05201").isn, 80, 0, 1, done)));
        Ask(done => Data.UpdateUserBatchProcess(done));
        // 80 pieces at 200 gold each take 16000 of the 17000, and 10 of the 90 pieces remain. The
        // tries below rely on these 10.
        Assert.Equal((4000, 2, 1000, 10), (Weapon("AR00501").exp, Weapon("AR00501").level, Me.GOLD, Item("TK05201").use_cnt));

        Assert.Equal(ERR_1ST_USEITEM, Train(rifle.itemcode, rifle.isn, "TK05201", 11));
        // He owns this item, but it is no material for a weapon; next comes a weapon number that
        // isn't his.
        Assert.Equal(ERR_UNKNOWN_DATA, Train(rifle.itemcode, rifle.isn, "EW05301", 1));
        Assert.Equal(ERR_UNKNOWN_DATA, Train(rifle.itemcode, rifle.isn + 5000, "TK05201", 1));
        servers.Players.Give(Me.USN, "AR02531", 24);
        Assert.True(Ask(done => Data.UpdateUserBatchProcess(done)));
        Assert.Equal(ERR_UNKNOWN_DATA, Train("AR02531", Weapon("AR02531").isn, "TK05201", 1));      // it goes back
        Have(gold: 10);
        // One piece costs 200 and he has 10, so gold is the only thing missing.
        Assert.Equal(ERR_LACK_GOLD, Train(rifle.itemcode, rifle.isn, "TK05201", 1));
        Ask(done => Data.UpdateUserBatchProcess(done));
        Assert.Equal((10, 10), (Me.GOLD, Item("TK05201").use_cnt));     // nothing half done
    }

    [Fact]
    public void A_weapon_keeps_its_level_when_levels_come_to_take_more()
    {
        Change($"update weapons set level = 4, exp = 5000 where usn = {Me.USN} and itemcode = 'AR00501'");
        Restart();
        LogIn();
        // 5000 is too little for level 4 by now. The log-in raises the experience to 20000 instead
        // of lowering the level.
        Assert.Equal((4, 20000), (Weapon("AR00501").level, Weapon("AR00501").exp));
    }

    [Fact]
    public void A_new_soldier_has_learned_what_the_players_own_has()
    {
        // c_isn makes CZ00001 the player's own soldier, the one whose experience the new soldier
        // takes over.
        Change($"update characters set exp = 3200, c_level = 9 where usn = {Me.USN} and itemcode = 'CZ00001'; update accounts set c_isn = (select isn from characters where usn = {Me.USN} and itemcode = 'CZ00001') where usn = {Me.USN}");
        servers.Players.Give(Me.USN, "CZ00021", 1);
        Assert.Equal(3200, OnlinePlayer.Stored($"select exp from characters where usn = {Me.USN} and itemcode = 'CZ00021'"));
    }

    [Fact]
    public void What_is_sold_or_taken_apart_is_gone()
    {
        Have(gold: 100);
        Own("AR00511");
        Own("AR00301");
        var (sold, apart, carried) = (Weapon("AR00511"), Weapon("AR00301"), Weapon("AR00501"));
        Assert.True(Ask(done => Data.ItemSale(sold.itemcode, sold.isn, done)));
        // The sale brings 12000 on top of the 100. Taking the other apart then costs 500, which
        // makes 11600, and yields two pieces of TK05201.
        Assert.Equal(12100, Me.GOLD);
        Assert.True(Ask(done => Data.WeaponDisassembleOneRoutine(apart.isn, apart.itemcode, done)));
        Ask(done => Data.UpdateUserBatchProcess(done));
        Assert.Equal((11600, 2), (Me.GOLD, Item("TK05201").use_cnt));
        Assert.Equal(3, Me.WeaponInvenData.Count);

        Assert.Equal(ERR_UNKNOWN_DATA, Refused(done => Calls.ItemSale(Me.USN, sold.itemcode, sold.isn, done)));
        // The rifle is his, but he carries it, so it can't be sold.
        Assert.Equal(ERR_DISPATCH_USING_WEAPON, Refused(done => Calls.ItemSale(Me.USN, carried.itemcode, carried.isn, done)));
        // Three are asked for and he has two. Nothing is sold, so both are still there for the
        // next call, at 100 gold each.
        Assert.Equal(ERR_1ST_USEITEM, Refused(done => Calls.ItemSaleCount(Me.USN, "TK05201", Item("TK05201").isn, 3, done)));
        Assert.True(Ask(done => Data.ItemSaleCount("TK05201", Item("TK05201").isn, 2, done)));
        Assert.Equal(11800, Me.GOLD);
    }

    [Fact]
    public void A_weapon_wins_stars_and_gives_its_experience_back()
    {
        Have(gold: 10000);
        for (int i = 0; i < 3; i++) Own("AR00511");
        var rifles = Me.WeaponInvenData.FindAll(weapon => weapon.itemcode == "AR00511");
        // rifles[0] is the one to gain a star, and the rifle passed in is used up for it.
        bool Evolve(long with) => Ask(done => Calls.WeaponEvolution(Me.USN, rifles[0].isn, "AR00511", with, 0, 0, 0, done));
        Assert.False(Evolve(rifles[1].isn));                    // only a trained one
        Change($"update weapons set exp = 1000000, level = 5 where isn = {rifles[0].isn}");
        // A rifle can't be used up for its own star.
        Assert.False(Evolve(rifles[0].isn));
        Assert.True(Evolve(rifles[1].isn));
        // rifles[1] is gone, and so are the 10000 gold. The empty code below shows that the client
        // no longer has it either.
        Assert.False(Evolve(rifles[1].isn));
        Ask(done => Data.UpdateUserBatchProcess(done));
        Assert.Equal((0, 2, ""), (Me.GOLD, Me.GetWeaponGunStarFromIsn(rifles[0].isn), Me.GetWeaponItemCodeFromIsn(rifles[1].isn)));

        Have(gold: 15000);
        Assert.True(Ask(done => Calls.GetWeaponExtraction(Me.USN, rifles[0].isn, "AR00511", "G", done)));
        Ask(done => Data.UpdateUserBatchProcess(done));
        // Extraction costs 10000 of the 15000, sets the experience back to 0 and pays it out as
        // eight TK05205.
        Assert.Equal((5000, 0, 8), (Me.GOLD, Me.GetWeaponExpFromIsn(rifles[0].isn), Item("TK05205").use_cnt));
    }

    [Fact]
    public void Cartridges_merge_evolve_and_sit_in_one_weapon_only()
    {
        Have(gold: 10000);
        // Seven equal cartridges, 9001 to 9007: one to improve, two each for upgrade and
        // evolution, one to fit beside it and one to sell.
        for (int i = 1; i <= 7; i++)
            Change($"insert into cartridges (isn, usn, itemcode, cset_no, cgrade, clevel) values ({9000 + i}, {Me.USN}, 'RR60111', 1, 1, 1)");
        // Asks the server each time, so a check sees the cartridge as it is now and not as the
        // client remembers it.
        CartridgeInven Chip(long isn)
        {
            Assert.True(Ask(done => Calls.GetCartridgeAllUser([isn], done)));
            return Data.AllUserCartridgeList[0];
        }

        // The same cartridge can't count as both materials; two different ones do.
        Assert.False(Ask(done => Calls.CartridgeUpgrade(Me.USN, 9001, "RR60111", 9002, 9002, 0, 0, 0, done)));
        Assert.True(Ask(done => Calls.CartridgeUpgrade(Me.USN, 9001, "RR60111", 9002, 9003, 0, 0, 0, done)));
        Assert.Equal((2, 100), (Chip(9001).clevel, Chip(9001).cexp));
        Assert.True(Ask(done => Calls.CartridgeEvolution(Me.USN, 9001, "RR60111", 9004, 9005, done)));
        // Evolution gives the next code and grade, and the level starts again at 1.
        Assert.Equal(("RR60121", 2, 1), (Chip(9001).itemcode, Chip(9001).cgrade, Chip(9001).clevel));

        var rifle = Weapon("AR00501");
        // One cartridge can't fill two places of a weapon.
        Assert.False(Ask(done => Calls.Equip_Cartridge_To_Weapon(Me.USN, rifle.itemcode, rifle.isn, 9001, 9001, 0, 0, 0, 0, done)));
        Assert.True(Ask(done => Calls.Equip_Cartridge_To_Weapon(Me.USN, rifle.itemcode, rifle.isn, 9001, 9006, 0, 0, 0, 0, done)));
        // 9006 sits in the rifle now and can't be sold; the loose 9007 can.
        Assert.Equal(ERR_DISPATCH_USING_WEAPON, Refused(done => Calls.CartridgeSale(Me.USN, "RR60111", 9006, done)));
        Assert.True(Ask(done => Calls.CartridgeSale(Me.USN, "RR60111", 9007, done)));
        Reload();
        Assert.Equal(10000 - 2000 - 4000 + 1000, Me.GOLD);
    }

    [Fact]
    public void Only_what_is_the_players_own_can_be_carried()
    {
        var soldier = Registry.GetLobbyPlayer(UserSlotType.Master)!;
        Own("AR00511");
        Change($"update accounts set UnlockIndex = 49 where usn = {Me.USN}");
        // Only the number is sent. The code read back below shows that the server finds it by the
        // weapon's isn.
        soldier.EquipData.a_itemcode = "";
        soldier.EquipData.a_isn = Weapon("AR00511").isn;
        Assert.True(Ask(done => Data.SaveEquipInfo(done)));
        soldier.EquipData.a_isn = 3;
        // The whole save is refused, and the equipment asked for next is still that of the save
        // before.
        Assert.False(Ask(done => Data.SaveEquipInfo(done)));
        Assert.True(Ask(done => Calls.GetEquipInfo(Me.USN, done)));
        Assert.Equal("AR00511", Registry.GetLobbyPlayer(UserSlotType.Master)!.EquipData.a_itemcode);
        Assert.Equal(ERR_UNKNOWN_DATA, Refused(done => Calls.SaveSkin(Me.USN, 3, done)));
    }

    [Fact]
    public void Names_are_unique_and_decent()
    {
        (bool Ok, int Code, string Word) told = default;
        // Ask passes on only success or failure, so the error code and the offending word are kept
        // in told.
        bool Name(string name) => Ask((WebProtocols.OnProtocolComplete done) => Calls.SetNickName(Me.USN, name, (ok, code, word) =>
        {
            told = (ok, code, word);
            done(ok);
        }));
        Assert.True(Name("별똥별"));
        Reload();
        Assert.Equal("별똥별", Me.NickName);
        // Maren is taken, and the case makes no difference.
        Assert.False(Name("maren"));
        Assert.Equal((int)ERR_OVERLAP_USER_NICKNAME, told.Code);
        Assert.False(Name("AdminJoe"));
        // The forbidden word is found inside a longer name, and the reply says which it was.
        Assert.Equal(((int)ERR_BAN_NICKNAME, "Admin"), (told.Code, told.Word));

        Own("FZ06201");
        long card = Item("FZ06201").isn;
        Assert.True(Ask((WebProtocols.OnProtocolComplete done) =>
            Calls.ChangeNickName(Me.USN, "FZ06201", card, "Comet7", (ok, _, _) => done(ok))));
        // The single card was spent on Comet7, so the second change fails and the name stays.
        Assert.False(Ask((WebProtocols.OnProtocolComplete done) =>
            Calls.ChangeNickName(Me.USN, "FZ06201", card, "Comet8", (ok, _, _) => done(ok))));
        Reload();
        Assert.Equal("Comet7", Me.NickName);
    }
}
