/*
 * Drives the clan windows on a PopUpStage against a ScriptedWeb that answers requests with
 * prepared replies. A test scripts its replies before the action that sends the request, opens a
 * window, presses its buttons by calling the OnClick methods, and lets Settle run until the
 * request is over. It then compares the shared static state in ClanUtil, the window's own state or
 * the message shown. The member list and the creation mode are static too, and are set for the
 * window under test.
 */
using System.Linq;
using static Game.Tests.ClanShow;
using static Game.Tests.ScriptedWeb;

namespace Game.Tests;

/// The clans' windows where the server refuses or is away, and their rules of order and rights.
public sealed class ClanScreenTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web;

    static ClanInfo Clan => ClanUtil.myClan;

    /// <summary>
    /// Field initialisers run before this body, so the stage already stands when Furnish is called.
    /// </summary>
    public ClanScreenTests()
    {
        Furnish();
        web = new();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A request covers the screen with PopClan_AlphaStop, so its end is seen when that cover goes.
    /// The loop is bounded at 2000 rounds of .1, and returns at once when nothing is covered.
    /// </summary>
    void Settle()
    {
        for (int i = 0; i < 2000 && stage.Ui.IsShow(EPopUpMenu.PopClan_AlphaStop); i++) stage.Frames(1, .1f);
    }

    string Said => stage.Ui.FindPopup(EPopUpMenu.POP_Message) is PopMessage message ? message.uiMsg.Reading : "";

    [Theory]
    [InlineData(eClanMarkType.Mark1), InlineData(eClanMarkType.Mark2)]
    public void Every_emblem_that_is_painted_can_be_chosen_and_no_other(eClanMarkType shape)
    {
        // Counts from index 0 up to the first sprite that is missing, so a gap in the numbering
        // would end the count.
        int painted = Enumerable.Range(0, 100).TakeWhile(i => SpriteAtlas.Find(null, ClanUtil.GetMarkSprite(shape, i)) != null).Count();
        Assert.Equal(painted, ClanUtil.GetMaxSampleCount(shape));
    }

    [Fact]
    public void Settings_keep_what_the_server_took_and_what_changed_meanwhile()
    {
        web.On("u1=222", Refusal(-707), Rows());
        var settings = Open<PopClan_ClanSetting>(stage);
        settings.OnClick_LevelLeftArrow();
        settings.OnClick_JoinRightArrow();
        settings.introductionInput.Text = " Typed without Enter ";
        // The clan grows while the window is open. Applying must not write back an older count, so
        // 49 has to survive.
        Clan.IncreaseMemberCount();
        settings.OnClick_Apply();
        Settle();
        Assert.Equal((0, 2, "Typed without Enter", 49), (Clan.joinRank, Clan.joinType, Clan.introduction, Clan.memberCount));
        Assert.Equal((3, Util.GetStringLanguageTable(109)), (web.Queries.Count, Said));
    }

    /// <summary>
    /// Only an exact match in the rows takes the name: "herons" leaves "Herons" free. The code -706
    /// with no rows also means free, while another error or a broken reply does not.
    /// </summary>
    [Theory]
    [InlineData("""{"result":1,"rows":[{"clan_name":"herons"}]}""", true)]
    [InlineData("""{"result":1,"rows":[{"clan_name":"Herons"}]}""", false)]
    [InlineData("""{"result":-706,"rows":[]}""", true)]
    [InlineData("""{"result":-35,"rows":[]}""", false)]
    [InlineData(Broken, false)]
    public void A_name_is_free_only_when_the_server_has_said_so(string reply, bool free)
    {
        web.On("u1=202", reply);
        PopClan_ChangeMark.IsCreationMode = true;
        stage.Ui.PopUpClick(EPopUpMenu.PopClan_Change_Mark);
        var editor = (PopClan_ChangeMark)stage.Top;
        editor.input.Text = "Herons";
        editor.OnClick_CheckClanName();
        Settle();
        Assert.Equal(free, editor.IsClanNameCheckOK);
    }

    /// <summary>
    /// The code -724 sets the attendance flag although the call failed; a broken reply leaves it
    /// unset. The failure is shown in both cases.
    /// </summary>
    [Theory]
    [InlineData("""{"result":-724,"rows":[]}""", true)]
    [InlineData(Broken, false)]
    public void A_check_in_that_was_lost_can_be_made_again(string reply, bool checkedIn)
    {
        // The reply is scripted before the window opens, because opening it is enough to send the
        // request.
        web.On("u1=226", reply);
        var window = Open<PopClan_PopupAttend>(stage);
        Settle();
        Assert.Equal((checkedIn, true), (ClanUtil.myClanSubInfo.bAttendanceChecked, window.failed.Active));
    }

    /// <summary>
    /// Falcon_07 is the one whose rights change. As master he may kick Sorrel and hand out posts,
    /// and once Sorrel has a post, Member replaces the admin buttons. As admin he may kick a plain
    /// member, but neither another admin nor the master.
    /// </summary>
    [Theory]
    [InlineData("Falcon_07", "", "", "Friend Visit Kick Master Admin1 Admin2 Admin3")]
    [InlineData("Falcon_07", "", "Sorrel", "Friend Visit Kick Master Member")]
    [InlineData("Maren", "Falcon_07", "", "Friend Visit Kick")]
    [InlineData("Maren", "Falcon_07", "Sorrel", "Friend Visit")]
    [InlineData("Sorrel", "Falcon_07", "", "Friend Visit")]
    [InlineData("Maren", "", "", "Friend Visit")]
    public void Roles_decide_what_can_be_done_with_Sorrel(string master, string admin1, string admin2, string allowed)
    {
        (Clan.masterName, Clan.admin1Name, Clan.admin2Name) = (master, admin1, admin2);
        PopClan_MemberManagement.InitData(Member(3));
        var window = Open<PopClan_MemberManagement>(stage);
        Assert.Equal(allowed, string.Join(' ', window.uiButtonInfo.Where(button => button.Enabled).Select(button => button.Object.Name)));
    }

    [Fact]
    public void Each_column_keeps_its_direction_also_where_it_only_breaks_ties()
    {
        var window = Open<PopClan_MemberInfo>(stage);
        foreach (var (name, level) in ((string, int)[])[("b", 1), ("C", 9), ("a", 1)])
            PopClan_MemberInfo.clanMemberList.Add(new() { nickname = name, level = level });
        // Column 0 sorts by level and column 1 by name. A second click on the same column turns
        // its direction; a click on another column keeps the one it had. The last click thus sorts
        // levels upwards again, and the tie of a and b follows the names, still downwards: "baC".
        Assert.Equal(["Cab", "abC", "abC", "Cba", "baC"], ((int[])[0, 0, 1, 1, 0]).Select(column =>
        {
            window.OnClick_SortMember(column);
            return string.Concat(PopClan_MemberInfo.clanMemberList.Select(member => member.nickname));
        }));
    }

    [Fact]
    public void Members_are_listed_from_the_leader_down()
    {
        var window = Open<PopClan_MemberInfo>(stage);
        foreach (var post in (eClanPosition[])[eClanPosition.Member, eClanPosition.Admin3, eClanPosition.Admin1, eClanPosition.Master, eClanPosition.Admin2])
            PopClan_MemberInfo.clanMemberList.Add(new() { nickname = $"{post}", position = (byte)post });
        window.SortList(PopClan_MemberInfo.eSortBy.Position);
        Assert.Equal(["Master", "Admin1", "Admin2", "Admin3", "Member"], PopClan_MemberInfo.clanMemberList.Select(member => member.nickname));
    }

    [Fact]
    public void Times_are_told_in_their_largest_units()
    {
        // A time in the future counts as now. The 2885 minutes are 2 days and 5 minutes, and the
        // minutes are dropped; 57780 are 40 days and 3 hours, where the hours are dropped too.
        Assert.Equal(["Just now", "5m ago", "3h 5m ago", "2d ago", "2d 3h ago", "40d ago", "Over a year ago"],
            ((int[])[-9, 5, 185, 2885, 3060, 57780, 576000]).Select(minutes => ClanMemberInfoItem.Ago(TimeSpan.FromMinutes(minutes))));
        // The first moment is a Sunday at 21:00, three hours before the week turns. The second is
        // one minute into Monday, so the next Monday is nearly a full week away.
        Assert.Equal(["0d 3h 0m", "6d 23h 59m"], ((DateTime[])[new(2026, 3, 15, 21, 0, 0), new(2026, 3, 16, 0, 1, 0)])
            .Select(now => PopClan_RankInfo.Remaining(PopClan_RankInfo.NextMonday(now) - now)));
    }
}
