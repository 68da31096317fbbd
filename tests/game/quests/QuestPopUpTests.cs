/*
 * Opens the windows of quests, events, gun records and dispatches on a stage, presses their
 * buttons and reads back texts, marks, the stack of windows and the queries sent. The constructor
 * furnishes the stage and keeps the scripted web that comes back, so a test can replace an answer
 * before it opens its window. Answers arrive while frames run, so a test lets some pass between a
 * press and the check. A few tests need no server's answer and try the experience bars, the price
 * or the time text directly.
 */
using static Game.Tests.QuestShow;

namespace Game.Tests;

/// What the windows of quests and dispatches make of the server's answers.
public sealed class QuestPopUpTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web;

    static User Me => GameRegistry.Current!.User;

    public QuestPopUpTests() => web = Furnish(stage);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The rows replace the answer that Furnish has scripted for the same query, so they must be
    /// set before the window opens.
    /// </summary>
    Pop_Mission Quests(params string[] rows)
    {
        web.On("u1=44&", ScriptedWeb.Rows(rows));
        return Open<Pop_Mission>(stage, EPopUpMenu.POP_Mission);
    }

    /// <summary>
    /// Scripts the slots on this test's own web, so that the answers and Queries used later belong
    /// to the same one.
    /// </summary>
    POP_SendTroopsMain Dispatches(params string[] slots)
    {
        web.On("u1=301&", ScriptedWeb.Rows(slots));
        return Open<POP_SendTroopsMain>(stage, EPopUpMenu.POP_SendTroopsMain);
    }

    [Fact]
    public void What_can_be_claimed_comes_first_and_marks_its_tab()
    {
        // The server names 11002 before 11003, so the order expected below comes from the window's
        // sorting: 11003 can be claimed and goes first.
        var window = Quests(Quest(99, 5, true), Quest(11002, 1), Quest(11003, 999, true), Quest(20001, 3));
        Assert.Equal([11003, 11002], window.data[EQuestType.Weekly].ConvertAll(row => row.mission_Key));
        // The marks stand in the order of the tabs. The third stays dark because 20001 has
        // progress but is not cleared.
        Assert.Equal([true, true, false], Array.ConvertAll(window.newMark, mark => mark.Active));
        Assert.Equal((true, "100"), (window.uiDailyAllClearText.Object.ActiveInTree, window.countMission.uiCurrentPct!.Text));

        window.uiSlotToggle[1].OnClick();
        var cells = window.uiScrollView[1].GetItems<MissionItem>();
        // The server's 999 is shown as 150 at 100 percent: a count beyond the goal is cut down to
        // it.
        Assert.Equal([("150", "100"), ("1", "12")], cells.ConvertAll(cell => (cell.uiCurrentCount!.Text, cell.uiCurrentPct!.Text)));
        Assert.Equal([false, true], cells.ConvertAll(cell => cell.objNearest!.Active));     // of those still open
        Assert.Equal([Theme.Leaf, Theme.Sky], cells.ConvertAll(cell => cell.uiGage!.Bar!.Color));
    }

    [Fact]
    public void News_of_the_quests_leave_a_scrolled_list_where_it_stands()
    {
        var window = Open<Pop_Mission>(stage, EPopUpMenu.POP_Mission);
        // Moves the list away from its start; otherwise a jump back to the top would go unnoticed.
        window.uiScrollView[0].RefreshForScroll(0, 1);
        window.UpdatePage();
        stage.Frames(3);
        Assert.Equal(1, window.uiScrollView[0].newScrollPos, .01f);
    }

    [Fact]
    public void A_refused_event_reward_says_so_and_an_event_that_is_over_closes_its_window()
    {
        web.On("u1=324&", ScriptedWeb.Refusal(-100));
        // 302 is one of the five events that Furnish announces, so the claim gets as far as the
        // server and is refused there.
        Open<POP_EventMission>(stage, EPopUpMenu.POP_EventMission).Click_Reward(302);
        stage.Frames(20);
        Assert.True(Sight.Reads("The reward couldn't be collected."));
        // Takes the first half's windows away, so that the stack read below holds what the second
        // half opened.
        stage.Clear();

        web.On("u1=322&", ScriptedWeb.Rows());
        // The event window is asked for, but a message must lie on top: Open casts the topmost
        // window and would throw if the event window had stayed.
        Open<PopMessage>(stage, EPopUpMenu.POP_EventMission);
        Assert.Equal(("Message", true), (stage.Stack, Sight.Reads("No event is running.")));
    }

    [Fact]
    public void A_gun_record_shows_its_rates_and_a_mission_that_was_never_begun()
    {
        var window = Open<POP_GunRecord>(stage, EPopUpMenu.POP_GunRecord);
        KeepRecords(window);
        // Two wins of three matches give 66.67%, three headshots of four kills 75.00%. KeepRecords
        // sets no deaths, and four kills then read as 4.00.
        Assert.Equal(("66.67%", "4.00", "75.00%"), (window.UI_Winning_Rate.Text, window.UI_KDA_Rate.Text, window.UI_HeadShot_Rate.Text));
        var rows = window.objMissionList.AllInChildren<GunMissionItem>();
        // KeepRecords has rows for the first two missions; the third has none and still appears,
        // with 0 of its goal.
        Assert.Equal(["60/60", "300/300", "0/75"], rows.ConvertAll(row => row.uiProgressText.Text));
        // The first reward has been taken (end_f), the second is cleared but not taken, the third
        // is still running. Each path must be found exactly once, so no other row may show the
        // same state.
        string[] shown = ["First/Done", "Second/Claim", "Third/Running", "RecordCell/New", "Marks/First"];
        Assert.All(shown, path => Assert.Single(Sight.Find(path)));
    }

    [Theory]
    [InlineData(8, "Inventory")]        // a Hornet, which he has
    [InlineData(23, "To the shop")]
    [InlineData(1, "Inventory")]        // all weapons
    public void A_gun_without_a_record_leads_to_where_it_is_had(int key, string button)
    {
        var window = Open<POP_GunRecord>(stage, EPopUpMenu.POP_GunRecord);
        // KeepRecords is not called here, so the gun has no record and the hint with its button
        // takes the record's place.
        window.RefershPage(key);
        Assert.Equal((true, false, button), (window.unused.Object.Active, window.objRecord.Active, window.unused.uiGo.Text));
    }

    [Fact]
    public void A_gun_missions_reward_is_asked_for_once_and_its_category_stays_chosen()
    {
        web.On("u1=333&", ScriptedWeb.Rows("""{"vitemcode":"FG05701","vgive_count":30000}"""));
        var window = Open<POP_GunRecord>(stage, EPopUpMenu.POP_GunRecord);
        KeepRecords(window);
        var claim = Sight.Find("Second/Claim")[0].Get<Button>()!;
        // No frame runs between the two presses, so the second comes before the first can have
        // been answered.
        claim.OnClick();
        claim.OnClick();
        stage.Frames(90);
        // Both presses together may send one query, and it names mission 2 of record 2, the one
        // KeepRecords left ready to claim.
        Assert.EndsWith("u3=2&u4=2", Assert.Single(web.Queries, query => query.StartsWith("u1=333&")));
        // The stack is read from the bottom up: the reward lies over the record window, which
        // still has category 2 chosen after the claim.
        Assert.Equal(("GunRecord SingleGetWnd", 2), (stage.Stack, window.selectIndex));
    }

    /// <summary>
    /// The price steps from 3 to 4 between 9.5 and 10 minutes, and a rest of 12 seconds still costs
    /// one jewel. The time left is measured from the server's clock, not the device's.
    /// </summary>
    [Theory]
    [InlineData(10, 4)]
    [InlineData(9.5, 3)]
    [InlineData(.2, 1)]
    public void Finishing_at_once_costs_by_the_minute(double minutes, int jewels) =>
        Assert.Equal(jewels, new stSendTroopInfo { endTime = GameRegistry.ServerNow.AddMinutes(minutes) }.PassPrice);

    /// <summary>
    /// 90 minutes split into 1 hour and 30 minutes; at zero the minutes are left out of the text.
    /// </summary>
    [Theory]
    [InlineData(90, "Takes 1h 30m")]
    [InlineData(1500, "Takes 1h 0m")]
    [InlineData(0, "Takes 0h")]
    public void A_place_tells_its_time(int minutes, string words) => Assert.Equal(words, SendTroopMapItem.GetTimeCost(minutes));

    /// <summary>
    /// Two codes have words of their own; -100 stands for a refusal without any, which gets the
    /// general text.
    /// </summary>
    [Theory]
    [InlineData(-803, "This weapon is already deployed.")]
    [InlineData(-802, "This soldier is already deployed.")]
    [InlineData(-100, "The squad couldn't be sent.")]
    public void A_refused_dispatch_says_why_and_keeps_the_choice(int code, string words)
    {
        web.On("u1=302&", ScriptedWeb.Refusal(code));
        var window = Dispatches(Slot(7));
        window.Click_slot(0);
        window.SelectCharacter(Bolt);
        window.SelectWeapon(Hornet);
        // Choosing the same place again is turned down with false, while another place simply
        // takes over. The last choice, place 3, is the one that must be sent.
        bool[] chosen = [window.SelectMap(0, 1), window.SelectMap(0, 1), window.SelectMap(1, 2), window.SelectMap(2, 3)];
        Assert.Equal([true, false, true, true], chosen);
        // Three places were chosen in turn, so a mark left on an earlier one would be found here
        // as a second.
        Assert.Single(Sight.Find("Place/Chosen"));
        window.Click_SendTroop();
        stage.Frames(20);
        Assert.Contains(web.Queries, query => query.EndsWith($"u3=7&u4=3&u5={Bolt}&u6={Hornet}"));
        // CheckSendTroop must still hold after the refusal: soldier, weapon and place stay chosen,
        // and the player can try again.
        Assert.True(Sight.Reads(words) && window.CheckSendTroop());
    }

    [Fact]
    public void A_claim_goes_on_behind_a_closed_window_and_a_lost_reload_costs_no_weapon()
    {
        // An end one minute in the past makes this a dispatch that has come back, ready to be
        // claimed.
        var window = Dispatches(Slot(1, 1, -1, Bolt, Hornet));
        web.On("u1=303&", ScriptedWeb.Rows("""{"itemid":999999,"give_count":1,"give_char_exp":0,"give_gun_exp":2000}"""));
        // The weapons' reload after the claim is refused, so the count taken next shows whether
        // the old list survives a failed load.
        web.On($"u1={(int)eProtocol.PROTOCOL_WEAPONINFO}&", ScriptedWeb.Refusal((int)eErrorCode.ERR_UNKNOWN_DATA));
        int weapons = Me.WeaponInvenData.Count;
        // Answers are held back until Release, which lets the second press and the closing of the
        // window fall between query and answer.
        web.Holds = true;
        window.Click_Reward(0, false);
        window.Click_Reward(0, false);
        stage.Ui.PopUpClose(EPopUpMenu.POP_SendTroopsMain);
        web.Release();
        stage.Frames(60, .1f);
        Assert.Single(web.Queries, query => query.StartsWith("u1=303&"));
        // The reward window opens although the window that asked is gone, and the failed reload
        // has left the weapons as they were.
        Assert.Equal(("RewardSendTroop", weapons), (stage.Stack, Me.WeaponInvenData.Count));

        var reward = (POP_RewardSendTroop)stage.Top;
        // Item 999999 yields no row in the list, and the reward can still be closed. The soldier
        // gained nothing, so his added bar stays empty.
        Assert.Equal((true, 0, 0f), (reward.objCloseBtn.Active, reward.uiScrollview.DataSize, reward.character.uiAddExp.Value));
        Assert.Equal(("0", "2,000"), (reward.character.uiExpText.Text, reward.weapon.uiExpText.Text));
    }

    [Fact]
    public void Experience_runs_on_from_the_old_bar_and_begins_anew_with_a_level()
    {
        var gain = ((POP_RewardSendTroop)stage.Attach("POP_RewardSendTroop")).character;
        (gain.prevPct, gain.newPct) = (5.3f, 6.1f);
        gain.Begin();
        // The whole part is the level, the fraction the bar. From 5.3 to 6.1 are 0.8: half way is
        // 5.7, so .4 is added to the old .3. At the end 6.1 has passed a level, so the old bar is
        // empty and the added one shows .1.
        foreach (var (share, old, added) in ((float, float, float)[])[(0, .3f, 0), (.5f, .3f, .4f), (1, 0, .1f)])
        {
            gain.Advance(share);
            Assert.Equal(added, gain.uiAddExp.Value, .001f);
            Assert.Equal(old, gain.uiExp.Value, .001f);
            // The added bar starts where the old one ends, at the old share of the bar's width.
            Assert.Equal(old * gain.uiAddExp.Bar!.Width, gain.uiAddExp.Object.LocalPosition.X, .1f);
        }
        gain.End();
        // End hands the result over to the main bar, which keeps the fraction of 6.1.
        Assert.Equal(.1f, gain.uiExp.Value, .001f);
    }

    [Fact]
    public void A_weapon_at_the_top_level_keeps_it_and_a_full_bar()
    {
        var gain = ((POP_RewardSendTroop)stage.Attach("POP_RewardSendTroop")).weapon;
        gain.Set(EExpType.Gun1Grade, 1_000_000, 45);
        gain.Begin();
        // At the top level there is no next one to fill towards, so the bar is full from the
        // beginning and not just after the run.
        Assert.Equal(1, gain.uiExp.Value, .01f);
        gain.Advance(1);
        gain.End();
        Assert.Equal("Lv 5", gain.uiLevel.Text);
    }

    [Theory]
    [InlineData(true, "SingleGetWnd")]
    [InlineData(false, "Message")]
    public void The_older_manager_claims_once_behind_its_own_overlay(bool granted, string left)
    {
        var manager = new SceneObject("MissionManager").Add<MissionManager>();
        // With the answer held, the second call to Reward comes while the first is still waiting.
        web.On("u1=46&", granted ? ScriptedWeb.Rows("""{"vgive_count":5}""") : ScriptedWeb.Refusal(-100)).Holds = true;
        manager.Reward(1003);
        manager.Reward(1003);
        stage.Frames(3);
        // While the claim waits, the overlay is the one window on the stack.
        Assert.Equal("Stop", stage.Stack);
        web.Release();
        stage.Frames(60);
        Assert.Single(web.Queries, query => query.StartsWith("u1=46&"));
        // The overlay is gone whether the claim was granted or refused, and isRewarding is false
        // again, without which a later claim would be blocked.
        Assert.Equal((left, false), (stage.Stack, manager.isRewarding));
    }
}
