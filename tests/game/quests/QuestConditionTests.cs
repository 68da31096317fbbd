/*
 * Fills a small QuestTable with quests, hands it one deed, and compares the text that tells which
 * quests moved and by how much: 2+5 means that quest 2 gained five. Quests are added first, Open
 * makes them live, and then Count applies a deed, so progress carries over between calls on the
 * same table. The cases cover how chains share a deed, which values fit a quest, and the kinds
 * that count friends, matches or other quests. The last test asks the conditions directly, without
 * a table.
 */
using static Game.eAccrueType;
using static Game.ENewCondition;
using static Game.Tests.QuestTable;

namespace Game.Tests;

public class QuestConditionTests
{
    // Three stages that ask for five each; the first one stands at "done".
    [Theory]
    [InlineData(LevelAccrue, 3, 9, "1+2 2+5 3+2")]
    [InlineData(LevelAccrue, 0, 100, "1+5 2+5 3+5")]
    [InlineData(AllAccrue, 3, 2, "1+2 2+2 3+2")]
    [InlineData(AllAccrue, 5, 2, "2+2 3+2")]
    [InlineData(NoneAccrue, 0, 4, "1+4")]
    [InlineData(NoneAccrue, 5, 4, "2+4")]
    public void A_chain_shares_out_what_was_done(eAccrueType accrue, int done, int amount, string told)
    {
        using var quests = new QuestTable();
        quests.Quest(1, Send_Medal, 5, 2, accrue, done: done).Quest(2, Send_Medal, 5, 3, accrue)
            .Quest(3, Send_Medal, 5, Mission_BaseManager.EndedMissionLink, accrue).Open();
        Assert.Equal(told, quests.Count(Did(Send_Medal, amount)));
    }

    [Fact]
    public void The_player_sees_the_first_stage_that_is_not_over()
    {
        using var quests = new QuestTable();
        quests.Quest(1, Send_Medal, 5, 2, done: 5, over: true).Quest(2, Send_Medal, 5, 3, done: 5).Quest(3, Send_Medal, 5, 99999)
            .Quest(7, Send_Medal, 1, done: 1, over: true).Quest(8, Send_Medal, 1).Open();
        // Of the first chain only stage 2 is shown: it is full but not over. Quest 7 is over and
        // leads nowhere, so of the single quests 8 remains.
        Assert.Equal([2, 8], quests.User.missiondata.FindAll(quest => quest.view_f).ConvertAll(quest => quest.mission_Key));
        // These are places in the list, not quest numbers. Place 3 is quest 7, which is missing
        // here, while quest 1 stays because its chain is still running.
        Assert.Equal([0, 1, 2, 4], quests.Manager.nowList);
        quests.Manager.CheckNewMark();
        // Quest 2 alone is full and not over, so one reward waits.
        Assert.Equal(1, quests.User.missioncount);
    }

    [Fact]
    public void A_quest_that_repeats_itself_waits_for_the_stage_before()
    {
        foreach (bool over in (ReadOnlySpan<bool>)[false, true])
        {
            using var quests = new QuestTable();
            // Quest 2 names itself as its next. As long as quest 1 is full but not over, the deed
            // is lost on both; once it is over, quest 2 takes all three.
            quests.Quest(1, Send_Medal, 5, 2, done: 5, over: over).Quest(2, Send_Medal, 5, 2).Open();
            Assert.Equal(over ? "2+3" : "", quests.Count(Did(Send_Medal, 3)));
        }
    }

    [Fact]
    public void A_chain_that_leads_back_into_itself_ends()
    {
        using var quests = new QuestTable();
        // The third stage points back to the second. Each stage must be counted once, and the walk
        // must end.
        quests.Quest(1, Send_Medal, 5, 2).Quest(2, Send_Medal, 5, 3).Quest(3, Send_Medal, 5, 2).Open();
        Assert.Equal("1+1 2+1 3+1", quests.Count(Did(Send_Medal, 1)));
    }

    [Fact]
    public void Quests_of_a_level_open_with_it()
    {
        using var quests = new QuestTable();
        // The user's level has to be known before the quests are opened. At level 2 quest 502
        // counts and 503 does not, though both ask for the same rank.
        quests.User.SetUserData(Session.Reply("""{"exp":100}"""));      // level 2
        quests.Quest(502, PVP_Rank, 1, value: "2").Quest(503, PVP_Rank, 1, value: "2").Open();
        Assert.Equal("502+1", quests.Count(Did(PVP_Rank, 1, 2)));
    }

    // One quest for each kind of deed, and deeds that fit or do not.
    [Theory]
    [InlineData(Get_Item, "5811", 5811, true)]
    [InlineData(Get_Item, "5811", 5801, false)]
    [InlineData(KillCount, "6003, 6005", 6005, true)]
    [InlineData(KillCount, "6003, 6005", 600, false)]
    [InlineData(KillCount, "0", 6005, true)]
    [InlineData(HeadShotCount, "6003", 0, true)]
    [InlineData(AssistCount, "6003", 6004, false)]
    [InlineData(CharacterMaxLevel, "3,10", 5, false)]
    [InlineData(CharacterMaxLevel, "3,10", 10, true)]
    [InlineData(WeaponMaxLevel, "5", 6, true)]
    [InlineData(PVP_Rank, "20", 19, false)]
    [InlineData(IngamePlay, "6004", 6004, true)]
    [InlineData(IngamePlay, "6004", 6003, false)]
    [InlineData(Victory, "6004", 6004, true)]
    [InlineData(DailyAccessTime, "30", 0, true)]
    public void Values_decide_what_counts(ENewCondition what, string wanted, int value, bool counts)
    {
        using var quests = new QuestTable();
        quests.Quest(9, what, 10, value: wanted).Open();
        Assert.Equal(counts ? "9+4" : "", quests.Count(Did(what, 4, value)));
    }

    // All kinds that only count, and those that no quest can ask for.
    [Fact]
    public void Every_kind_of_deed_has_its_place()
    {
        foreach (var what in Enum.GetValues<ENewCondition>())
        {
            using var quests = new QuestTable();
            quests.Quest(9, what, 10).Open();
            // Some kinds read a data type of their own, so the deed has to be built to suit them.
            // The rest can be told through Did.
            Quest_Data deed = what switch
            {
                DailyClear => new Quest_AccrueCountMissionData(eMissionManager.Mission, what, 9, 2, eMissionLayer.ALL),
                DailyCounting or WeeklyCounting =>
                    new Quest_CycleDaysData(what == DailyCounting ? EQuestType.Daily : EQuestType.Weekly,
                        eMissionManager.Mission, eMissionLayer.ALL),
                Buy_RandomBox or CharacterUpgrade or Daily_Count or Send_Medal or WeaponCollect or Weapone_Upgrade or TotalDispatchTime =>
                    new Quest_CountData(what, 2, eMissionLayer.ALL),
                _ => Did(what, 2),
            };
            // The three kinds that look at other quests find none here, as the table holds only
            // quest 9. Members from Count onwards are not countable deeds either.
            bool isCounted = what is not (None or DailyClear or DailyCounting or WeeklyCounting) && what < ENewCondition.Count;
            // The kind is part of both sides, so a failure names the one that went wrong.
            Assert.Equal((what, isCounted ? "9+2" : ""), (what, quests.Count(deed)));
        }
    }

    [Fact]
    public void Friends_are_counted_once()
    {
        using var quests = new QuestTable();
        quests.Quest(9, Friend_ADD, 10, done: 5).Open();
        // The number told is a total, not an increase: 5 are on record and 7 are told, so 2 are
        // added. A smaller total afterwards changes nothing.
        Assert.Equal("9+2", quests.Count(Did(Friend_ADD, 7, 1)));
        Assert.Equal("", quests.Count(Did(Friend_ADD, 4, 1)));
    }

    // The number of friends is told again at each log-in.
    [Fact]
    public void Each_stage_about_friends_takes_what_it_lacks_of_their_number()
    {
        using var quests = new QuestTable();
        quests.Quest(1, Friend_ADD, 1, 2, done: 1, over: true).Quest(2, Friend_ADD, 5, 3, done: 3).Quest(3, Friend_ADD, 10, 99999).Open();
        // Stage 2 has 3 of 5 and takes 2; stage 3 has none yet and takes all 5. Told again, both
        // have what the total gives them, and a sixth friend adds only to stage 3.
        Assert.Equal("2+2 3+5", quests.Count(Did(Friend_ADD, 5, 1)));
        Assert.Equal("", quests.Count(Did(Friend_ADD, 5, 1)));
        Assert.Equal("3+1", quests.Count(Did(Friend_ADD, 6, 1)));
    }

    [Theory]
    [InlineData(eGameMode.Normal_Individual_DeathMatch_Mode, 1)]
    [InlineData(eGameMode.AI_Individual_DeathMatch_Mode, 0)]
    [InlineData(eGameMode.Training_Mode, 0)]
    public void Kills_count_only_where_a_match_pays(eGameMode mode, int counted)
    {
        using var quests = new QuestTable();
        MissionCore.instance!.notSendPacket = true;
        var type = mode == eGameMode.Training_Mode ? eModeType.Training : eModeType.DeathMatch;
        // The mode decides whether the kill pays, so it is set before the kill is reported.
        GameRegistry.Current!.ModeInfo = new ovModeInfo { iFactoryIndex = (int)mode, modeType = type };
        quests.Quest(9, KillCount, 10).Open();
        KillScore.AdvanceQuests(KillCount, eMissionLayer.ALL);
        // The kill is reported first, then the update is run, and only then is the count read from
        // the user's record.
        MissionCore.UpdateQuestInfo();
        Assert.Equal(counted, quests.User.missiondata[0].clear_count);
    }

    [Fact]
    public void Quests_count_other_quests_that_are_over()
    {
        using var quests = new QuestTable();
        for (int i = 1; i <= 3; i++) quests.Quest(i, Send_Medal, 1, type: EQuestType.Daily, done: 1, over: true);
        quests.Quest(4, Send_Medal, 1, type: EQuestType.Weekly, done: 1, over: true)
            .Quest(99, DailyCounting, 5, done: 1).Quest(98, DailyClear, 5).Quest(5, WeaponCollect, 5).Open();
        // A deed of quite another kind makes quest 99 look again: three daily quests are over and
        // it has 1, so it gains 2. The weekly one is left out.
        Assert.Equal("5+1 99+2", quests.Count(new Quest_CountData(WeaponCollect, 1, eMissionLayer.ALL)));
        // Quest 3 is a daily one and moves 98; quest 4 is weekly and does not. Quest 99 already
        // stands at 3 and stays silent.
        Assert.Equal("98+1", quests.Count(Claimed(3)));
        Assert.Equal("", quests.Count(Claimed(4)));
        // The same deed for another layer reaches none of these quests.
        Assert.Equal("", quests.Count(new Quest_CountData(WeaponCollect, 1, eMissionLayer.GunMission)));

        static Quest_Data Claimed(int quest) =>
            new Quest_AccrueCountMissionData(eMissionManager.Mission, DailyClear, quest, 1, eMissionLayer.ALL);
    }

    [Theory]
    [InlineData(eResult.Win, "1+1 2+1")]
    [InlineData(eResult.Lose, "1+1")]
    public void A_match_is_a_victory_too_when_it_was_won(eResult result, string told)
    {
        using var quests = new QuestTable();
        var scene = new SceneObject("match").Add<InGameScene>();
        scene.GameMode = scene.Object.Add<DemolitionMode>();
        scene.GameMode.mGameResult = result;
        // The result is read from the mode of the current scene, so the scene has to be in place
        // before the deed is counted. The deed itself names only a match played.
        Core.SetCurrentScenePresenter(scene);
        quests.Quest(1, IngamePlay, 5, value: "6004").Quest(2, Victory, 5, value: "6004").Open();
        Assert.Equal(told, quests.Count(Did(IngamePlay, 1, 6004)));
    }

    [Fact]
    public void Conditions_that_no_table_names_count_only_what_fits_them()
    {
        using var quests = new QuestTable();
        var (quest, all) = (new ovQuestEvent { strClearValue = "501, 502" }, eMissionLayer.ALL);
        var (buying, rising) = (new Quest_BuyItem(Get_Item), new Quest_CheckLevel(Get_Item));
        Quest_Data wanted = new Quest_BuyItemData(502, 2, all), other = new Quest_BuyItemData(503, 2, all);
        Quest_Data rise = new Quest_CheckLevelData(Get_Item, 4, 5, 1, all);
        // The item must be in the list, and the amount bought is what counts: 2 for item 502,
        // nothing for 503. A deed of the wrong type gives 0 instead of failing.
        Assert.Equal([2, 0, 0], Array.ConvertAll([wanted, other, rise], done => buying.CalculationCount(quest, null, done)));
        // Without a quest the level condition answers 0, so null is allowed there.
        Assert.Equal((1, 0), (rising.CalculationCount(quest, null, rise), rising.CalculationCount(null, null, rise)));
        Assert.Equal(0, new Quest_PvPVictory(Send_Medal).CalculationCount(quest, null, Did(Send_Medal, 1)));    // he has won nothing
    }
}
