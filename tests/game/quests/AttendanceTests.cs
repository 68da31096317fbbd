/*
 * Opens the two attendance calendars on a pop-up stage, with a scripted web that answers and
 * records their queries. The constructor prepares seven days, and each test hands them to the
 * manager for one calendar, opens the page, steps frames and looks at stamps, queries or the stack
 * of pop-ups. The days must be handed over before the page is opened, as it shows and claims what
 * the manager holds.
 */
namespace Game.Tests;

/// The calendars, with three days of seven behind the player.
public sealed class AttendanceTests : IDisposable
{
    /// <summary>
    /// Fields are set in the order written, so the stage is there before the manager is taken from
    /// the presenter.
    /// </summary>
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web = new();
    readonly QZManager data = Core.Presenter.Get<QZManager>()!;
    readonly List<AttendanceInfo> week = [];

    public AttendanceTests()
    {
        // Days 1 to 3 are attended, but only 1 and 2 are ended. Day 3 is thus the one whose reward
        // is still to be claimed, and the tests turn on it.
        for (int day = 1; day <= 7; day++)
            week.Add(new() { user_level = 2, attendance_count = day, give_itemcode = "FG05701", give_count = 100,
                attended = day <= 3 ? 1 : 0, end_f = day < 3 ? 'Y' : 'N', enddate = Clock.Local.Date });
    }

    public void Dispose() => stage.Dispose();

    AttendancePage Open(EPopUpMenu calendar)
    {
        stage.Ui.PopUpClick(calendar, () => { });
        return (AttendancePage)stage.Top;
    }

    /// <summary>
    /// One sign for each of the first seven cells: x if its end mark is shown, so two stamped days
    /// read xx and five dots.
    /// </summary>
    static string Stamps(AttendancePage page) => string.Concat(Array.ConvertAll(page.Items[..7], cell => cell.objEnd.Active ? 'x' : '.'));

    [Theory]
    [InlineData(EPopUpMenu.POP_Attendance, "u1=43&u2=0&u3=2&u4=3")]
    [InlineData(EPopUpMenu.POP_AttendanceContinue, "u1=115&u2=0&u3=0&u4=0&u5=3")]
    public void Today_is_stamped_when_its_reward_is_paid(EPopUpMenu calendar, string claim)
    {
        bool isDaily = calendar == EPopUpMenu.POP_Attendance;
        week.ForEach(isDaily ? data.SetAttendanceInfo : data.SetAttendanceContinueInfo);
        // The first claim is refused and the second is paid, so the order of these two answers
        // decides the stamps expected below.
        web.On(claim, ScriptedWeb.Refusal(-100), ScriptedWeb.Rows());
        // Three openings: after the refusal day 3 stays open, at the second it is paid and
        // stamped, and at the third it is still stamped and not claimed again.
        foreach (string after in (ReadOnlySpan<string>)["xx.....", "xxx....", "xxx...."])
        {
            var page = Open(calendar);
            // There is no way out while the page is at work; the exit appears within 110 frames,
            // after a refusal as well.
            Assert.False(page.objExit.Active);
            stage.Frames(110);
            Assert.True(page.objExit.Active);
            Assert.Equal(after, Stamps(page));
            page.ClosePopUp();
        }
        Assert.Equal([claim, claim, "u1=35&u2=0&u3=N"], web.Queries);     // the first was refused; the reward comes by mail
        Assert.Equal("", stage.Stack);
    }

    [Fact]
    public void Who_wants_to_go_on_at_once_does_when_the_stamp_has_fallen()
    {
        week.ForEach(data.SetAttendanceInfo);
        Open(EPopUpMenu.POP_Attendance);
        // The wish to leave is remembered: the page stays on the stack at first, and closes by
        // itself once its frames have run.
        stage.Press("Soon");
        Assert.Equal("Attendance", stage.Stack);
        stage.Frames(110);
        Assert.Equal("", stage.Stack);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(-1, 0)]
    public void An_event_pays_up_to_its_last_day(int daysLeft, int claims)
    {
        // Must precede the handing over below. With 0 days left the end date is today's midnight,
        // which is already past, and yet the reward is claimed: the last day counts in full.
        foreach (var day in week) day.enddate = Clock.Local.Date.AddDays(daysLeft);
        week.ForEach(data.SetAttendanceContinueInfo);
        // Gives the user a server time equal to the local clock, so that the end date is compared
        // with a known now.
        GameRegistry.Current!.User.SetUserData(Session.Reply($$"""{"db_time":"{{Session.Text(Clock.Local)}}"}"""));
        Open(EPopUpMenu.POP_AttendanceContinue);
        stage.Frames(5);
        // Counts the claims alone, as the page may send other queries too.
        Assert.Equal(claims, web.Queries.FindAll(query => query.StartsWith("u1=115")).Count);
    }

    [Fact]
    public void A_held_day_tells_what_it_brings()
    {
        week.ForEach(data.SetAttendanceInfo);
        var page = Open(EPopUpMenu.POP_Attendance);
        stage.Frames(2);
        // The seventh cell is held because it ends the row, where a tooltip has the least room.
        var last = page.Items[6].ToolTip!;
        last.OnPress(true);
        stage.Frames();
        Assert.Equal((true, GameFactory.FindItem("FG05701")!.strRepresentName), (page.objTooltip!.Active, page.uiTooltipName!.Text));
        // Positions are measured from the middle of the screen, so the tooltip's middle plus half
        // its width must stay below half the screen's width.
        Assert.True(page.objTooltip.Position.X + page.objTooltip.Get<Widget>()!.Width / 2 < Screen.Width / 2);
        last.OnPress(false);
        stage.Frames();
        Assert.False(page.objTooltip.Active);
    }
}
