/*
 * Times the lobby's screens, and weighs what they leave in memory, on an account filled with
 * weapons, friends, mails and clan members. InLobby is the frame of every figure: it starts
 * servers, arrives as a guest, furnishes the account and only then calls the measurement. Frames
 * run only when the code here steps the loop, so each wait goes through Until, which steps it
 * until a condition holds. Visit returns to the first page after each screen, and the entries of
 * the screens table rely on that.
 */
using System;
using System.Diagnostics;
using System.Linq;
using System.Threading;
using Engine;
using Game;
using Servers;

namespace Figures;

/// What the lobby's pages and windows cost a player who has very much of everything.
static class PageFigures
{
    const int Weapons = 500, Friends = 50, Mails = 200, Rounds = 200;

    /// Each opens one screen from the lobby's first page.
    static readonly Action<LobbyUI>[] screens =
    [
        lobby => lobby.OpenPage(ELobbyPage.Inventory),
        lobby => lobby.OpenPage(ELobbyPage.MainWeaponInven),
        lobby => lobby.OpenPage(ELobbyPage.MainCharacterInven),
        lobby => lobby.OpenPage(ELobbyPage.MainFriend),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_Mail),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_Chat),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_Mission),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_EventMission),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_GunRecord),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_SendTroopsMain),
        lobby => lobby.OpenPage(ELobbyPage.Warehouse),
        lobby => lobby.ChangeTargetPage(ELobbyPage.Market, MainMarket.Weapons),
        lobby => lobby.OpenPage(ELobbyPage.MultiMode),
        lobby => lobby.ChangeTargetPage(ELobbyPage.MultiPVP, (int)eGameMode.Normal_Team_DeathMatch_Mode),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_RankEXP),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_WeaponBatchProcess),
        lobby => lobby.PopupBtnClick(EPopUpMenu.POP_SelectWeapon),
    ];

    public static readonly Figure[] All =
    [
        new("page.open.ms", "ms", () => InLobby(lobby => screens.Max(open => Visit(lobby, open, 2))), Most: 50),
        new("page.scroll.ms", "ms", () => InLobby(Scroll), Most: 4),
        new("page.clan.ms", "ms", () => InLobby(FullClan), Most: 50),
        new("page.growth.mb", "MB", () => InLobby(Growth), Most: 2),
    ];

    /// How long the last opening took, with its first frame.
    static double Visit(LobbyUI lobby, Action<LobbyUI> open, int times)
    {
        // Overwritten each time round, so only the last opening counts: with two, the first bears
        // the cost of loading and the second is reported.
        double took = 0;
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            open(lobby);
            Loop.Step();
            took = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            // The way back is not timed. Popups leave the current page as it is, so the first page
            // is reopened only if the screen was a page of its own; the step after it lets the
            // change take effect before the next opening.
            GlobalUI.instance!.AllClosePopup();
            if (lobby.GetCurrentPage() != ELobbyPage.MainLobby) lobby.OpenPage(ELobbyPage.MainLobby);
            Loop.Step();
        }
        return took;
    }

    /// A frame in which the longest list moves on by a line.
    static double Scroll(LobbyUI lobby)
    {
        lobby.OpenPage(ELobbyPage.Warehouse);
        var list = MainWarehouse.instance!.weaponScrollView;
        return Figure.Milliseconds(() =>
        {
            // Place is a share of the whole list: with 100 lines each frame adds 0.01, and the
            // remainder takes it from the end back to the start, so the measurement can run for
            // any number of frames.
            list.Place = (list.Place + 1f / list.view.line_count) % 1;
            Loop.Step();
        });
    }

    /// The frame in which the members of a full clan are shown, after the server has named them.
    static double FullClan(LobbyUI lobby)
    {
        // The same clan number that FillMailFriendsAndClan gives to the members in the database;
        // change both together.
        ClanUtil.myClan.clid = 1;
        lobby.PopupBtnClick(EPopUpMenu.PopClan_MemberInfo);
        // Waits for the server's answer outside the measurement. Sorting then makes the list show
        // its members again, and that is what is timed.
        Until(() => !GlobalUI.instance!.IsShow(EPopUpMenu.PopClan_AlphaStop));
        return Figure.Milliseconds(() =>
        {
            PopClan_MemberInfo.instance!.OnClick_SortMember(0);
            Loop.Step();
        });
    }

    static double Growth(LobbyUI lobby)
    {
        // Five visits each come first, so that whatever is loaded once and kept is there before
        // the first weighing. Both weighings force a collection, so garbage does not count. The 17
        // screens make 3400 visits, and a growth of 2 MB would be about 590 bytes a visit.
        foreach (var open in screens) Visit(lobby, open, 5);
        long before = GC.GetTotalMemory(true);
        foreach (var open in screens) Visit(lobby, open, Rounds);
        return (GC.GetTotalMemory(true) - before) / 1e6;
    }

    /// <summary>
    /// The arrival must come first, since Furnish needs the user number which the log-in brings.
    /// </summary>
    static double InLobby(Func<LobbyUI, double> measure) => WayIn.OnServers(servers =>
    {
        var lobby = Arrive();
        Furnish(servers.Players);
        return measure(lobby);
    });

    static LobbyUI Arrive()
    {
        // The log-in waits by means of Until too, so it is bound by the same time limit.
        WayIn.AsGuest(Until);
        Until(() => LobbyUI.instance != null && LobbyUI.instance.isInitLobby && LobbyUI.instance.objCharacter != null);
        // Closes whatever windows the arrival has opened, so that each measurement starts from the
        // bare first page.
        GlobalUI.instance!.CompulsionDeActivePopup();
        return LobbyUI.instance!;
    }

    static void Furnish(WebServer players)
    {
        string[] kinds = ["AR00601", "AR00301", "AS01021", "AM02001", "AK02301"];
        // 500 weapons over five kinds are 100 of each. The division is of whole numbers, so a
        // count that five does not divide would lose its remainder.
        foreach (string code in kinds) players.Give(GameRegistry.Current!.User.USN, code, Weapons / kinds.Length);
        FillMailFriendsAndClan(GameRegistry.Current!.User.USN);
        var data = Core.Presenter.Get<QZManager>()!;
        // The gifts and rows so far exist only on the servers' side. The client has to fetch its
        // data again before the screens can show them.
        var reload = data.Run(data.UpdateUserBatchProcess(_ => { }));
        Until(() => reload.Ended);
    }

    static void FillMailFriendsAndClan(long usn)
    {
        // Without pooling the file is let go as soon as the connection is disposed of, while the
        // servers go on using it.
        using var file = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Files.PathOf("players.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        // Mails come from pairing every account with every other and itself, only to get enough
        // rows: 15 accounts give 225, which the limit cuts to 200, but 14 would give just 196.
        // Friends and members are likewise no more than the database holds.
        command.CommandText = $"""
            insert into friends (usn, f_usn) select {usn}, usn from accounts where made = 'Y' limit {Friends};
            update members set clanid = 1 where usn in (select usn from members order by usn limit {GLOBAL.CLAN.MAX_MEMBER_COUNT});
            insert into mail (usn, title, give_itemid, give_count, regdate, enddate)
            select {usn}, 'Gift', 5701, 100, datetime(), datetime('now', '+9 days') from accounts a, accounts b limit {Mails}
            """;
        command.ExecuteNonQuery();
    }

    static void Until(Func<bool> condition)
    {
        // The condition is tested first, so one that already holds costs no frame. The pause of 1
        // ms leaves the servers time to answer; the limit is 30 s of real time, however many
        // frames have run.
        for (var clock = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            if (clock.Elapsed.TotalSeconds > 30) throw new TimeoutException("The way into the lobby is blocked.");
            Loop.Step(1 / 50f);
        }
    }
}
