/*
 * Checks the clans' rules without their windows: posts, marks, tiers, permitted texts, error
 * messages and rewards. ClanInfo is filled from a server reply, and ClanUtil answers from its
 * arguments or from the static myClan and myClanSubInfo. That state is shared, so a test sets the
 * values it relies on before it asks.
 */
namespace Game.Tests;

public class ClanRuleTests
{
    [Fact]
    public void Posts_belong_to_names_and_nobody_is_no_name()
    {
        using var session = new Session();
        var clan = new ClanInfo();
        // An empty clan has no names in its posts, so a bare comparison would make an empty name
        // its master.
        Assert.False(clan.IsClanMaster("") || clan.IsClanAdmin("") || clan.IsClanMaster());
        clan.SetDataEx(Session.Reply("""
            {"clanid":9,"master_nick":"Kim","admin_nick_02":"Lee","join_members":50,"clan_mark":"4_7_x_14"}
            """), 0);
        Assert.True(clan.IsClanAdmin("Lee", eClanPosition.Admin2) && !clan.IsClanAdmin("Lee", eClanPosition.Admin1)
            && !clan.IsClanAdmin("Kim", eClanPosition.Master));
        clan.SetMaster("Lee");
        clan.IncreaseMemberCount();
        // Becoming master empties Lee's admin post, the count stays at 50 in spite of the
        // increase, and the unreadable third part of the mark becomes 0 while the others are kept.
        Assert.Equal((true, "", 50, "4_7_0_14"),
            (clan.IsClanMaster("Lee"), clan.admin2Name, clan.memberCount, clan.clanMarkInfo.ConvertToString()));

        ClanUtil.myClan.CopyFrom(clan);
        // The source's mark is reset after the copy to show that myClan holds a mark of its own.
        clan.clanMarkInfo.Init();
        Assert.Equal((true, "4_7_0_14"), (ClanUtil.IsMyClan(9), ClanUtil.myClan.clanMarkInfo.ConvertToString()));
        Assert.Equal(("Icon_ClanF05", "Icon_ClanB10", Color.White),
            (ClanUtil.GetMarkSprite(eClanMarkType.Mark1, 4), ClanUtil.GetMarkSprite(eClanMarkType.Mark2, 9),
             ClanUtil.GetMarkColor(eClanMarkType.Mark1, 15)));
    }

    /// <summary>
    /// A tier begins exactly at its score: 22499 is still Bronze and 22500 is Silver. At the top
    /// the next score is 0.
    /// </summary>
    [Theory]
    [InlineData(0u, eClanTier.Bronze, 22500u)]
    [InlineData(22499u, eClanTier.Bronze, 22500u)]
    [InlineData(22500u, eClanTier.Silver, 87000u)]
    [InlineData(524999u, eClanTier.Diamond, 525000u)]
    [InlineData(uint.MaxValue, eClanTier.Master, 0u)]
    public void Points_of_a_season_make_a_tier(uint points, eClanTier tier, uint next) =>
        Assert.Equal((tier, next, $"Icon_Clan_Tier0{(int)tier + 1}"),
            (ClanUtil.GetTierGrade(points), ClanUtil.GetNextTierScore(points), ClanUtil.GetTierMark(points)));

    [Fact]
    public void Names_and_notices_hold_what_all_can_read()
    {
        using var client = new Client();
        using var session = new Session().WithTexts();
        // A 0 stands for an accepted name, which yields an empty string. "Nine-long" is too long
        // and also has a hyphen, yet gets 5005, so the length is judged before the characters.
        foreach (var (name, wrong) in ((string, int)[])[("", 5004), ("A", 5005),
            ("Nine-long", 5005), ("He-r", 139), ("He r", 139), ("Herons", 0), ("왜가리", 0)])
            Assert.Equal(wrong == 0 ? "" : Util.GetStringLanguageTable(wrong), ClanUtil.VerifyClanName(name));
        foreach (var (text, wrong) in ((string, int)[])[("¡Mañana, a las 8!", 0), ("Встреча в 8.\nБудьте!", 0), ("8시에 만나요~ ㅋㅋ", 0),
            ("[ff0000]Hello", 5062)])
            Assert.Equal(wrong == 0 ? "" : Util.GetStringLanguageTable(wrong), ClanUtil.CheckMessageString(text));
    }

    [Fact]
    public void A_refusal_is_told_in_its_own_words_or_those_of_the_caller()
    {
        using var stage = new PopUpStage(Client.Content);
        // A 0 marks a code without words of its own, for which the caller's "default" must appear.
        foreach (var (code,
            text) in ((eErrorCode, int)[])[(eErrorCode.ERR_CLAN_OVER_JOIN_COUNT, 5041), (eErrorCode.ERR_CLAN_NOT_CREATE_LEVEL, 5046),
                (eErrorCode.ERR_CLAN_OVER_SHOP_BUY_COUNT, 5057), (eErrorCode.ERR_CLAN_NOT_FOUND, 0)])
        {
            ClanUtil.ParseErrCode("default", code);
            Assert.Equal(text == 0 ? "default" : Util.GetStringLanguageTable(text), ((PopMessage)stage.Top).uiMsg.Text);
            stage.Clear();
        }
        ClanUtil.BlindUI(true);
        Assert.True(stage.Ui.WorkClosePopup() && stage.Ui.IsShow(EPopUpMenu.PopClan_AlphaStop));  // the back key cannot uncover a request
        ClanUtil.BlindUI(false);
        Assert.Equal(0, stage.Ui.PopupCount);
    }

    /// <summary>
    /// A reward waits while more steps are reached than claimed. At 260 points one claim leaves a
    /// reward and two do not, so exactly two steps are reached there.
    /// </summary>
    [Theory]
    [InlineData(99u, 0, false)]
    [InlineData(260u, 1, true)]
    [InlineData(260u, 2, false)]
    [InlineData(400u, 2, true)]
    [InlineData(800u, 3, false)]
    public void Each_step_of_points_brings_one_reward(uint points, int claimed, bool waits)
    {
        ClanUtil.myClan.clid = 9;
        (ClanUtil.myClanSubInfo.daily_AidPoint, ClanUtil.myClanSubInfo.clanRewardCount) = (points, claimed);
        Assert.Equal(waits, ClanUtil.CheckRemainAidPointRewards());
        Statics.Reset();
        // The cost is not a flat 10 for each step above 2, since that would give 70 for 9.
        Assert.Equal((0, 10, 60), (ClanUtil.GetShopRefreshCost(2), ClanUtil.GetShopRefreshCost(3), ClanUtil.GetShopRefreshCost(9)));
    }
}
