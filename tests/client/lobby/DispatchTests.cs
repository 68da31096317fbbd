/*
 * Sends a soldier with a weapon away through the dispatch window and checks what the servers
 * refuse, pay and charge meanwhile. The constructor gives Falcon7 a spare soldier and weapon, the
 * level and 300 jewels, and ComeBack starts the client again and opens the window. SendTo then
 * fills a slot and keeps the two numbers in soldier and weapon, so it has to run before a test
 * uses them. Pass moves the time on, and Wait also lets the client learn it.
 */
using Game;
using static Game.eErrorCode;

namespace WholeClient.Tests;

/// A veteran sends his spare soldier away, on the real servers.
public sealed class DispatchTests : PlayerOnServers
{
    const int HarbourExp = 130, AnHourAway = 1010;

    long soldier, weapon;

    static POP_SendTroopsMain Window => POP_SendTroopsMain.instance!;
    static int HoursCounted => Me.missiondata.Find(quest => quest.mission_Key == AnHourAway)!.clear_count;

    public DispatchTests()
    {
        Visit("Falcon7");
        foreach (string code in (string[])["CZ00003", "AR00601"]) servers.Players.Give(Me.USN, code, 1);
        // Raises the exp in steps of 100 until it makes level 17, at which the dispatch door has
        // no lock, as ComeBack checks.
        int exp = 0;
        while (QZManager.GetLevelFromExp(EExpType.User, exp) < 17) exp += 100;
        Change($"update accounts set exp = {exp}, jewel = 300 where usn = {Me.USN}");
        ComeBack();
    }

    void ComeBack()
    {
        StartUp();
        Press("Known/Start");
        Lobby();
        ClearTable();
        Press("Places/More");
        Assert.Empty(Sight.Find("Places/Dispatch/Lock"));
        Press("Places/Dispatch");
    }

    void SendToHarbour() => SendTo(place: 1);

    /// <summary>
    /// Place, soldier and weapon are chosen in this order; while the weapon is missing, the send
    /// button must be off. The two numbers are read from the window before sending.
    /// </summary>
    void SendTo(int place)
    {
        Press("Slot/Free/Plan");
        Press($"Places/Place#{place}");
        Press("Plan/NoSoldier");
        Press("SkinChoice");
        Press("POP_SelectCharacter/OK");
        Assert.False(Window.uiSendTroopBtn.Enabled);
        Press("Plan/NoWeapon");
        Press("POP_SelectWeapon/StoredWeaponCell");
        (soldier, weapon) = (Window.selectCharacterISN, Window.selectWeaponISN);
        Press("Plan/Send");
        Read("Your squad is on its way.");
        GlobalUI.instance!.PopUpClose(EPopUpMenu.POP_Message);
    }

    static Steps Wear(long soldier, long weapon, WebProtocols.OnProtocolComplete done) =>
        Calls.SaveEquipInfo(Me.USN, 0, "AR00601", weapon, "", 0, 0, 0, "", "", 0, 0, soldier, 'N', done);

    void Wait(TimeSpan time)
    {
        Pass(time);
        Reload();       // tells the client the time
    }

    [Fact]
    public void Soldier_and_weapon_are_gone_for_an_hour_and_come_back_wiser()
    {
        SendToHarbour();
        var carried = Me.WeaponInvenData[0];
        Assert.Equal(ERR_DISPATCH_USING_WEAPON, Refused(done => Calls.ItemSale(Me.USN, "AR00601", weapon, done)));
        // In this call and the next just one thing is away, first the weapon, then the soldier, so
        // each error has a single cause.
        Assert.Equal(ERR_DISPATCH_USING_WEAPON, Refused(done => Wear(Me.lSelectedCharacterISN, weapon, done)));
        Assert.Equal(ERR_DISPATCH_USING_CHARACTER, Refused(done => Wear(soldier, carried.isn, done)));

        Pass(TimeSpan.FromMinutes(20.5));
        ComeBack();
        Read("00:3");
        // 20.5 minutes of the hour are gone, so at most 39.5 are left, and "00:3" fits from 39
        // down to 30.
        Assert.InRange(Me.sendTroopData[0].Remaining_time_Min, 30, 39.5);

        Wait(TimeSpan.FromMinutes(40));
        int before = Registry.GetLobbyPlayer(soldier)!.PlayerEXP;
        Press("Slot/Claim");
        Press("POP_RewardSendTroop/OK");
        // OK has closed the window already, so it is looked for among the hidden ones.
        var gain = Scene.First<POP_RewardSendTroop>(hidden: true)!.character;
        Assert.Equal(before + HarbourExp, Registry.GetLobbyPlayer(soldier)!.PlayerEXP);
        Assert.Equal((LevelValue(before), LevelValue(before + HarbourExp), "130"), (gain.prevPct, gain.newPct, gain.uiExpText.Text));
        Assert.Equal((2, 1, 300), (Me.GetItemFromItemcode("TK05201")!.use_cnt, HoursCounted, Me.JEWEL));
        Assert.Single(Sight.Find("Slot/Free"));
        Assert.False(LobbyUI.instance!.uiNewSendTroopMark.Active);

        // Level and percent in one number: level 3 with 40 percent gives 3.4.
        static float LevelValue(int exp) =>
            QZManager.GetLevelFromExp(EExpType.Character1, exp) + QZManager.GetExpPercentFromExp(EExpType.Character1, exp) * .01f;
    }

    /// <summary>
    /// The warehouse shows the weapon with a mark, the weapon page leaves it out, and the character
    /// page shows the soldier with his first button off.
    /// </summary>
    [Fact]
    public void Who_is_away_is_marked_and_offered_nowhere()
    {
        SendToHarbour();
        ClearTable();
        var lobby = LobbyUI.instance!;
        lobby.OpenPage(ELobbyPage.Warehouse);
        client.Frames(2);
        Assert.True(Scene.All<WH_WeaponItem>().Find(cell => cell.weaponIsn == weapon)!.objDispatch.Active);
        lobby.OpenPage(ELobbyPage.MainWeaponInven);
        client.Frames(2);
        Assert.DoesNotContain(Scene.All<WeaponItem>(), cell => cell.weaponIsn == weapon);
        lobby.OpenPage(ELobbyPage.MainCharacterInven);
        client.Frames(2);
        var away = Scene.All<SkinItem>().Find(cell => cell.itemIsn == soldier)!;
        Assert.Equal((true, false), (away.objDispatch.Active, away.buttons[0].Enabled));
    }

    /// <summary>
    /// After 10.5 minutes finishing costs 15 jewels. With 14 it is refused, the squad stays away
    /// and the quest counts nothing; with 20 it goes through and leaves 5.
    /// </summary>
    [Fact]
    public void Finishing_at_once_costs_the_jewels_shown_and_without_them_counts_nothing()
    {
        SendToHarbour();
        Wait(TimeSpan.FromMinutes(10.5));
        Have(jewels: 14);
        Press("Slot/Finish");
        Press("POP_MessageStep/OK");
        Read("Not enough jewels.");
        // The squad is judged after the request has ended, as an early look would find it away in
        // any case.
        client.Until(() => !Window.isProcess);
        Assert.Equal((true, 0), (Me.sendTroopData[0].isActiveTroop, HoursCounted));
        GlobalUI.instance!.WorkClosePopup();

        Have(jewels: 20);
        Press("Slot/Finish");
        Read("Finish now? Jewels needed: 15");
        Press("POP_MessageStep/OK");
        Press("POP_RewardSendTroop/OK");
        Assert.Equal((5, false), (Me.JEWEL, Me.sendTroopData[0].isActiveTroop));
    }

    // The second place in the first slot: a notice that went by the place would outlive the claim.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_device_tells_of_the_return_unless_they_were_called_back(bool calledBack)
    {
        SendTo(place: 2);
        if (calledBack)
        {
            Press("Slot/Finish");
            Press("POP_MessageStep/OK");
            Press("POP_RewardSendTroop/OK");
        }
        // One step of 119 * 60 = 7140 seconds, then 70 steps of one second, reach 7210: the return
        // after two hours falls in the second part.
        client.Frames(1, 119 * 60);
        Assert.Empty(Sight.Find("DeviceNotice"));
        bool told = false;
        for (int second = 0; second < 70; second++, client.Frames(1, 1)) told |= Sight.Find("DeviceNotice").Count > 0;
        Assert.Equal(!calledBack, told);
    }

    [Fact]
    public void A_bought_slot_is_free_at_once_but_the_first_squads_place_is_taken()
    {
        SendToHarbour();
        Assert.Equal(2, Sight.Find("Slot/Locked").Count);
        Press("Locked/Buy");
        Press("POP_Buy/Buy");
        client.Until(() => Sight.Find("Slot/Locked").Count == 1);
        GlobalUI.instance!.PopUpClose(EPopUpMenu.POP_Message);
        Press("Slot/Free/Plan");
        Press("Places/Place#1");
        // The new slot costs 250 of the 300 jewels. The place index stays at -1, because pressing
        // the first squad's place chooses nothing.
        Assert.Equal((2, -1, 50), (Window.selectSolt, Window.selectmapIndex, Me.JEWEL));
    }
}
