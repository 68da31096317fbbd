/*
 * Shows the event's calendar: EnterPopUp loads the days, fills the cells and writes the period,
 * and ClosePopUp leads on to what comes next.
 */
namespace Game;

// The calendar of an event, with its first and last day.
public sealed class PopAttendanceContinue : AttendancePage
{
    [Stored] public Label uiPrevDateTime, uiNextDateTime;

    public bool bInsidePeriod = true;

    public static PopAttendanceContinue? instance => Only<PopAttendanceContinue>.Live;

    protected override void Created()
    {
        Only<PopAttendanceContinue>.Offer(this);
        base.Created();
    }

    public override void EnterPopUp()
    {
        Begin();
        Data.SetAttendaceContinueInfo();
        // Must be set before the grid is filled: today's cell reads it in SetInfo and makes no
        // claim outside the period.
        bInsidePeriod = InsidePeriodCheck();
        SettingGrid(Data.GetAttendanceContinueInfo, true);
        // The period is read from day 1; without that day both labels keep their text.
        if (Data.GetAttendanceContinueInfo(1) is not { } info) return;
        uiPrevDateTime.Text = Day(info.startdate);
        uiNextDateTime.Text = Day(info.enddate);
    }

    static string Day(DateTime date) => Text(501, date.Month, date.Day);

    // The last day counts as a whole.
    public bool InsidePeriodCheck() => Data.GetAttendanceContinueInfo(1) is not { } info || Me.dbTime.Date <= info.enddate.Date;

    [Handler]
    public override void ClosePopUp()
    {
        base.ClosePopUp();
        // A waiting action goes first; the package window opens only without one, and not while
        // the lobby has bManualPackageCheck set.
        if (ActionFunc != null) CallAction();
        else if (Lobby == null || !Lobby.bManualPackageCheck) PopPackage.OpenWithGift();
    }
}
