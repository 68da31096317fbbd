/*
 * Checks what the mail, reward, ranking prize, friends and chat windows show for given records. A
 * test opens its window on a PopUpStage, in part through the openers of SocialShow, changes the
 * records or the input behind it, and reads back texts, sizes, order or focus. The records live in
 * game-wide objects such as QZManager and the player's own record, so a test sets what it depends
 * on before the window reads it.
 */
using System.Linq;

namespace Game.Tests;

/// What the screens of mail, friends and chat make of their records.
public sealed class SocialScreenTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_mail_tells_its_time_in_the_largest_unit_and_a_tab_counts_to_99()
    {
        // 150 mails give 30 pages, five to a page, while the tab's counter stops at 99.
        var box = SocialShow.OpenMail(stage, [.. Enumerable.Repeat("FG05701", 150)]);
        Assert.Equal(("99", "30"), (box.categorys[0].l_count.Text, box.uimaxpage.Text));
        // The first cell is reused for the cases below. A full day, 1440 minutes, reads 01d in
        // grey; one minute less reads 23h in another colour. A mail already over keeps a minus
        // sign, as in -05m.
        var cell = box.createMail.uis[0];
        (int, string, bool)[] cases = [(1440, "01d", false), (1439, "23h", true), (4, "04m", true), (-5, "-05m", true)];
        foreach (var (minutes, reads, urgent) in cases)
        {
            box.UItoData(0).Mail!.enddate = GameRegistry.ServerNow.AddMinutes(minutes);
            // The end date is changed in the record alone, so the category has to be refreshed
            // before the cell shows it.
            box.RefreshCategory();
            Assert.Equal((reads, urgent), (cell.uiSpareTime.Text + cell.uiSpareText.Text, cell.uiSpareTime.Color != cell.gray));
        }
    }

    [Fact]
    public void The_best_reward_is_large_and_painted_for_its_size()
    {
        var window = (PopMailConfirmation)stage.Attach("PopMailConfirmation");
        // The gun, 501, is added second, between two lesser rewards, so its size cannot come from
        // being first.
        foreach (int item in (int[])[5701, 501, 5801]) window.AddListToIndex(GameFactory.Find<ovItemInfo>(item)!, 1);
        var (coins, gun) = (window.ui[0], window.ui[1]);
        Assert.True(gun.uiItemImg.Width > coins.uiItemImg.Width * 1.4f && gun.uiItemName!.FontSize > coins.uiItemName!.FontSize * 1.4f);
        // The larger cell must come from real widths and font sizes. A scaled cell would pass the
        // check above but be stretched and not painted for its size.
        Assert.All(window.ui, cell => Assert.Equal(1, cell.Object.LocalScale.X));
        float width = gun.uiItemImg.Width;
        // A second draw must start from the basic size again; enlarging what is already enlarged
        // would make the picture grow with each redraw.
        window.RefrushDraw();
        Assert.Equal(width, gun.uiItemImg.Width);
    }

    [Fact]
    public void The_first_places_prizes_have_the_highest_rows_and_the_players_own_is_marked()
    {
        // Place 0 means no ranking, and FindIndex then gives -1 as no row is marked. Place 7 falls
        // in the sixth row and 11 in the seventh, so later rows cover ranges of places.
        foreach (var (place, row) in ((int, int)[])[(0, -1), (1, 0), (7, 5), (11, 6)])
        {
            // The place is set before the window opens, and the window is closed at the end of the
            // round, so that each case is built anew.
            PopPvPUserInfo.PvP_MyInfo.EloRankingPVP = place;
            stage.Ui.PopUpClick(EPopUpMenu.POP_RankingRewardInfo);
            var window = (PopRankingRewardInfo)stage.Top;
            var rows = window.uiRewardList.lobbyGrid.Object.AllInChildren<RankingRewardInfoItem>();
            Assert.Equal(row, rows.FindIndex(one => one.mine!.Active));
            Assert.True(rows[0].Height > rows[1].Height && rows[1].Height > rows[2].Height && rows[2].Height > rows[3].Height);
            window.OnClick_Close();
        }
    }

    [Fact]
    public void Friends_stand_in_the_chosen_order_and_tell_their_times()
    {
        var now = GameRegistry.ServerNow;
        // OpenFriends puts user 102 on line, so Bea reads as Online although her last login is
        // seven days old.
        var page = SocialShow.OpenFriends(stage, FriendTab.Normal,
        [
            new() { usn = 1, nick = "Al", last_login_date = now.AddHours(-1), honor_give_datetime = now.AddMinutes(310.5) },
            new() { usn = 102, nick = "Bea", last_login_date = now.AddDays(-7) },       // on line
            new() { usn = 3, nick = "Cy", exp = 50000, last_login_date = now.AddDays(-45) },
        ]);
        foreach (var (order, names) in ((string, string)[])[("By rank", "Cy Bea Al"), ("By name", "Al Bea Cy"), ("Last seen", "Bea Al Cy")])
        {
            // The order is chosen through the text of the selector, and Cells fetches the list
            // again after each choice.
            page.now!.uiSelectOrder!.Text = order;
            Assert.Equal(names, string.Join(' ', Cells().Select(cell => cell.item.nick)));
        }
        // The last order chosen still holds, so the cells are Bea, Al and Cy. Cy was away for 45
        // days but reads 30d, the longest time shown here.
        Assert.Equal(["Online", "1h", "30d"], Cells().Select(cell => cell.uiLoginState.Text));
        // 310.5 minutes are 5 hours and 10 minutes, with the half minute cut off. Bea has no such
        // date and reads 00:00.
        Assert.Equal(("05:10", "00:00"), (page.GetSendMedalTime(0), page.GetSendMedalTime(1)));

        List<FriendItem> Cells() => page.now!.subPage[1].scrollview!.GetItems<FriendItem>();
    }

    [Fact]
    public void Each_list_of_the_chat_keeps_its_last_fifty_lines_and_shows_the_newest()
    {
        var data = Core.Presenter.Get<QZManager>()!;
        // The type alternates between 0 and 2, 30 lines of each. The first list takes in both
        // kinds, 60 lines, and drops the ten oldest; the third list holds only its own 30.
        for (int i = 0; i < 60; i++) data.SetChattingMsg(i % 2 * 2, "Marlow", $"line {i}.", 1, 1);
        Assert.Equal("", stage.Stack);
        stage.Ui.PopUpClick(EPopUpMenu.POP_Chat);
        stage.Frames(20);
        Assert.Equal([50, 0, 30], PopChat.instance!.objGrid.Select(list => list.Object.Children.Count));
        Assert.Equal("line 10.", PopChat.instance.objGrid[0].Object.Children[0].Get<ChatItem>()!.uiText.Text);
        Assert.True(Sight.Reads("line 59.") && !Sight.Reads("line 10."));
        // The emoji takes two chars, the 30th and 31st. A cut after 30 would leave half of it, so
        // it goes as a whole.
        Assert.Equal(new string('a', 29), PopChat.Shorten(new string('a', 29) + "😀b"));
    }

    [Fact]
    public void On_the_whispers_tab_the_line_goes_to_whoever_whispered_last_or_to_whom_the_player_has_named()
    {
        stage.Ui.PopUpClick(EPopUpMenu.POP_Chat);
        var chat = PopChat.instance!;
        chat.SetSelectTabChatType(EChatType.Whisper);
        Assert.Equal("Marlow", AfterWhisperOf("Marlow"));
        // Text already typed pins the addressee, so a whisper from Vesna does not send a
        // half-written line to the wrong person. Once the input is empty, the last whisperer takes
        // over again.
        chat.uiInput.Text = "to Marlow";
        Assert.Equal("Marlow", AfterWhisperOf("Vesna"));
        chat.uiInput.Text = "";
        Assert.Equal("Hugo3", AfterWhisperOf("Hugo3"));
        // A name set by the player outranks later whispers, even while the input is empty.
        chat.SetWhisperUser("Juno7");
        Assert.Equal("Juno7", AfterWhisperOf("Vesna"));
        chat.uiInput.Focused = false;       // as the mouse leaves it
        chat.SetSelectTabChatType(EChatType.All);
        stage.Frames(2);
        Assert.Equal((EChatType.All, true), (chat.eSendChatType, chat.uiInput.Focused));

        // Delivers a whisper and returns the name to whom the next line would go. It also checks
        // that the whisper leaves the sending type unchanged.
        string AfterWhisperOf(string name)
        {
            Core.Presenter.Get<QZManager>()!.SetChattingMsg((int)EChatType.Whisper, name, "psst", 1, 1);
            Assert.Equal(EChatType.Whisper, chat.eSendChatType);
            return chat.uiWhisperUserName.Text;
        }
    }
}
