/*
 * Lists the clan screens by name, each with an action that opens it on a stage and fills it with
 * made-up data. All wraps what Screens yields, so that Furnish resets the shared clan data in
 * ClanUtil before a screen opens. Where a screen shows rows, its helper opens the page or window,
 * lets frames run so that the scripted requests end, adds Sample clans or Member rows to the
 * static lists of the window's class, and asks for a redraw. That order matters: the rows go in
 * after the requests, and they show only once the redraw has followed.
 */
using System.Linq;

namespace Game.Tests;

/// The clans' page and windows for the gallery, as the master of a lively clan sees them.
public static class ClanShow
{
    /// <summary>
    /// The first name has to equal the nick that Furnish gives the player, as that makes him the
    /// master of Sample(0). Sample takes its masters from here too, so this list must be at least
    /// as long as the clans.
    /// </summary>
    static readonly string[] names = ["Falcon_07", "Maren", "별빛저격수", "Sorrel", "WWWWWWWWWW", "Odile", "Juno7", "Haru", "Pim"];
    static readonly string[] clans = ["Kestrels", "NorthSea", "새벽반", "WWWWWWWW", "LosLobos", "Gambit", "Tundra", "Redoubt"];

    static ClanInfo Clan => ClanUtil.myClan;
    static MyClanSubInfo Mine => ClanUtil.myClanSubInfo;

    public static IEnumerable<(string Name, Action<PopUpStage> Open)> All()
    {
        // Furnish runs when a screen is opened, not when it is listed, so what an earlier screen
        // changed, such as the master's name in AsMember, is overwritten first.
        foreach (var (name, open) in Screens()) yield return ("Clan_" + name, stage =>
        {
            Furnish();
            open(stage);
        });
    }

    static IEnumerable<(string Name, Action<PopUpStage> Open)> Screens()
    {
        yield return ("List", s => List(s, 0));
        yield return ("List_Asked", s => List(s, 1));
        yield return ("Visit", s =>
        {
            var page = List(s, 0);
            page.OnVisitClan(Sample(1));
            s.Frames(3);
            page.clanPage.ShowMembers([.. names.Select((_, i) => Member(i))]);
        });
        yield return ("Home", Home);
        yield return ("Home_New", s => NewHome(s));
        yield return ("Found", s => Editor(s, true, 0));
        yield return ("Founded", s =>
        {
            var window = Editor(s, true, 0);
            window.Congratulate();
            window.Object.InChildren<CheeringSoldier>()!.Object.Get<Sprite>()!.SpriteName = "Figure/Ranger/Kestrel/WinUp";
        });
        yield return ("Emblem", s => Editor(s, false, 1));
        yield return ("Settings", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_ClanSetting));
        yield return ("Settings_Member", s => AsMember(s, EPopUpMenu.PopClan_ClanSetting));
        yield return ("Disband", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_PopupBreakup));
        yield return ("Leave", s => AsMember(s, EPopUpMenu.PopClan_PopupBreakup));
        yield return ("Rename", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_PopupClanName));
        yield return ("Members", Members);
        yield return ("Member", s => Manage(s));
        yield return ("Member_Question", s => Manage(s).OnClick_ClanAdmin2());
        for (int tab = 0; tab < 3; tab++)
        {
            // A copy for each turn: the lambda may run after the loop, and would then find the
            // loop's own variable at 3, one past the last tab.
            int shown = tab;
            yield return ("Board_" + tab, s => Board(s, shown));
        }
        yield return ("Answer", s =>
        {
            // The name is a static field, set before the click so that the window has it from its
            // first drawing.
            PopClan_PopupMenuJoin.target_nickname = "Marlow";
            s.Ui.PopUpClick(EPopUpMenu.PopClan_PopupMenuJoin);
        });
        yield return ("Notice", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_PopupMainNotice));
        yield return ("Notice_Board", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_PopupNotice));
        yield return ("Ranking", Ranking);
        yield return ("Tiers", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_RankingRewardInfo));
        yield return ("Tiers_Points", s => Open<PopClan_RankingRewardInfo>(s).uiTabButton[1].Value = true);
        yield return ("Shop", Shop);
        yield return ("CheckIn", s =>
        {
            // Takes over from the empty answers of Furnish, so it has to be in place before the
            // window opens. It raises the day's points from 270 to 290 and the coins from 1240 to
            // 1250.
            new ScriptedWeb().On("u1=226", ScriptedWeb.Rows("""{"aid_point_daily":290,"clan_coin":1250}"""));
            Open<PopClan_PopupAttend>(s);
        });
        yield return ("Rewards", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_PopupReward));
        yield return ("Donation", s => s.Ui.PopUpClick(EPopUpMenu.PopClan_Donation));
    }

    /// The player leads a clan, and the servers answer everything with nothing.
    public static void Furnish()
    {
        // Constructing it is enough to put it in force, hence the discarded result.
        _ = new ScriptedWeb();
        GameRegistry.Current!.User.SetUserData(Session.Reply("""{"nick":"Falcon_07","gold":128450,"exp":1400,"UnlockIndex":15}"""));
        Clan.CopyFrom(Sample(0));
        (Clan.admin1Name, Clan.ranking_AidPoint, Clan.ranking_SeasonAidPoint) = (names[1], 5120, 31000);
        (Mine.daily_AidPoint, Mine.clanRewardCount, Mine.clanCoin, Mine.shopRefreshCount) = (270, 1, 1240, 4);
        (Mine.bAttendanceChecked, Mine.bNeedShopRefresh) = (false, false);
    }

    /// Opens the window of that class, and lets its requests end.
    public static T Open<T>(PopUpStage stage) where T : PopUpPage
    {
        // The class must bear the very name of its EPopUpMenu member; Enum.Parse throws for a name
        // that is not there.
        var kind = Enum.Parse<EPopUpMenu>(typeof(T).Name);
        stage.Ui.PopUpClick(kind);
        stage.Frames(20);
        return (T)stage.Ui.FindPopup(kind)!;
    }

    public static ClanInfo Sample(int i)
    {
        // The unsigned amounts fall with i and must not pass zero, where they would wrap to huge
        // numbers. At i = 7 the season's ranking has 600000 - 7 * 85000 = 5000 left, so a ninth
        // clan needs smaller steps.
        var clan = new ClanInfo
        {
            clid = (uint)i + 1, ranking = i + 1, clanName = clans[i], masterName = names[i], memberCount = 48 - i * 5,
            joinType = 1 + i % 2, joinRank = i % 4 * (i % 3), week_AidPoint = 5120, season_AidPoint = 31000 + (uint)i * 80000,
            creationDate = Clock.Local.AddDays(-200),
            ranking_AidPoint = 128000 - (uint)i * 15000, ranking_SeasonAidPoint = 600000 - (uint)i * 85000,
            introduction = i == 2 ? "" : "Fast rifles and short matches in good company", notice = "Check in every day and we reach Gold",
        };
        // Four numbers joined by underscores, the form that ConvertToValue reads; i = 1 gives
        // 3_8_1_4.
        clan.clanMarkInfo.ConvertToValue($"{i * 2 + 1}_{i + 7}_{i}_{i % 2 * 4}");
        return clan;
    }

    /// <summary>
    /// Takes i from 0 to 8. The first two hold positions 2 and 3, the others 0. The last visit
    /// recedes by powers, from 3.3^0 = 1 hour ago to 3.3^8 hours, about 586 days, so the rows cover
    /// hours, days and months.
    /// </summary>
    public static ClanMemberInfo Member(int i) => new()
    {
        usn = GameRegistry.Current!.User.USN + i, nickname = names[i], position = (byte)(i < 2 ? i + 2 : 0), level = 40 - i * 4,
        week_AidPoint = 900 - (uint)i * 70, season_AidPoint = 12400 - (uint)i * 900, vip_Level = (byte)(i % 3 * 6),
        charItemCode = $"CZ0000{i + 1}", joinDate = Clock.Local.AddDays(-i), visitDate = Clock.Local.AddHours(-Math.Pow(3.3, i)),
    };

    static MainClan List(PopUpStage stage, int tab)
    {
        // Refusing this request with ERR_CLAN_NOT_JOIN makes the player one without a clan,
        // although Furnish has just given him one.
        new ScriptedWeb().On("u1=219", ScriptedWeb.Refusal((int)eErrorCode.ERR_CLAN_NOT_JOIN));
        var page = (MainClan)stage.Enter(ELobbyPage.MainClan);
        stage.Frames(20);
        page.clanListPage.OnClick_Tab(tab);
        stage.Frames(20);
        // Added after the tab's own request has had its 20 frames; OnRecv_ClanList is then called
        // by hand, as if the reply had just come. Tab 0 gets all eight clans, the other one two.
        for (int i = 0; i < (tab == 0 ? clans.Length : 2); i++) MainClan_ListPage.clanList.Add(Sample(i));
        page.clanListPage.OnRecv_ClanList(true, "");
        return page;
    }

    static MainClan NewHome(PopUpStage stage)
    {
        var page = List(stage, 0);
        // Drops the refusal that List put in force and restores the clan, so that RefreshUI draws
        // the same page for a player who has one.
        Furnish();
        page.RefreshUI();
        page.OnRecv_SystemMessage(ClanUtil.GetHistoryString(eClanHistoryEvent.Join, "Pim"));
        return page;
    }

    static void Home(PopUpStage stage)
    {
        var page = NewHome(stage);
        page.OnRecv_Chat("Maren", "Welcome, Pim! We play team matches tonight from nine.");
        page.OnRecv_Chat("Falcon_07", "I am in");
        page.OnRecv_Chat("Sorrel", "Me too. The freighter again?");
        page.OnRecv_Chat("Maren", "The foundry, for once. Bring something that shoots far.");
        page.OnRecv_SystemMessage(ClanUtil.GetHistoryString(eClanHistoryEvent.Join, "Haru"));
        page.OnRecv_Chat("Haru", "Hello everybody!");
        page.OnRecv_Chat("Odile", "Hello, Haru. Check in first, we are close to Gold.");
    }

    static PopClan_ChangeMark Editor(PopUpStage stage, bool founds, int tab)
    {
        // The window starts from these two statics, so they are set before it opens.
        PopClan_ChangeMark.IsCreationMode = founds;
        PopClan_ChangeMark.clanMark_selected.CopyFrom(Clan.clanMarkInfo);
        stage.Ui.PopUpClick(EPopUpMenu.PopClan_Change_Mark);
        var editor = (PopClan_ChangeMark)stage.Top;
        editor.uiTabButton[tab].OnClick();
        return editor;
    }

    static void AsMember(PopUpStage stage, EPopUpMenu window)
    {
        // Furnish made the player the master. With Sorrel in that place and Maren as the first
        // admin, his nick holds neither post; this has to precede the click, as the window is
        // drawn for the rank it finds.
        Clan.masterName = names[3];
        stage.Ui.PopUpClick(window);
    }

    static void Members(PopUpStage stage)
    {
        var window = Open<PopClan_MemberInfo>(stage);
        for (int i = 0; i < names.Length; i++) PopClan_MemberInfo.clanMemberList.Add(Member(i));
        window.RefreshUI();
    }

    static PopClan_MemberManagement Manage(PopUpStage stage)
    {
        // Chooses whom the window is about, and so comes before it opens. Member(2) is the first
        // with position 0.
        PopClan_MemberManagement.InitData(Member(2));
        return Open<PopClan_MemberManagement>(stage);
    }

    static void Board(PopUpStage stage, int tab)
    {
        var board = Open<PopClan_Noticeboard>(stage);
        board.OnClick_Tab(tab);
        stage.Frames(20);
        // Fills the lists of all three tabs, whichever is shown. The event numbers run from 0 to
        // 8, a different one in each row, and the four requests to join come from Members 2 to 5.
        for (int i = 0; i < names.Length; i++)
        {
            var day = Clock.Local.AddDays(-i);
            PopClan_Noticeboard_Sub1Page.noticeList.Add(new() { reg_Date = day, position = 2, nickname = names[i], message = Clan.notice });
            PopClan_Noticeboard_Sub2Page.historyList.Add(new() { reg_Date = day, nickname = names[i], eventID = i });
            if (i < 4) PopClan_Noticeboard_Sub3Page.joinReqList.Add(Member(i + 2));
        }
        ((ClanBoardTab[])[board.tab1, board.tab2, board.tab3])[tab].RefreshUI();
    }

    static void Ranking(PopUpStage stage)
    {
        var window = Open<PopClan_RankInfo>(stage);
        // Run a second time after the window's requests, so that the redraw works from these
        // values whatever the replies left behind.
        Furnish();
        for (int i = 0; i < clans.Length; i++) PopClan_RankInfo.clanRankingList.Add(Sample(i));
        window.RefreshUI();
    }

    static void Shop(PopUpStage stage)
    {
        var window = Open<PopClan_Market>(stage);
        // buyCount is the item's number modulo 3: 5202 gives 0, 20005 gives 1 and 5303 gives 2, so
        // the goods range from untouched to bought up at the limit of 2.
        foreach (int item in (int[])[5202, 5303, 200001, 20005, 5502, 5801])
            PopClan_Market.clanShopItemList.Add(
                new() { itemId = item, itemCount = 5, price = 40, maxBuyCount = 2, buyCount = (byte)(item % 3) });
        window.RefreshUI();
    }
}
