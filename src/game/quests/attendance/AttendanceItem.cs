using System.Globalization;

namespace Game;

// A day of a calendar: its reward, and a stamp when the player was there. Today's cell claims the reward, once.
public sealed class AttendanceItem : Component
{
    [Stored] public Label uiDate;
    [Stored] public Sprite uiImage;
    [Stored] public Sprite uiGrade;
    [Stored] public SceneObject objCount;
    [Stored] public Label uiCount;
    [Stored] public SceneObject objEnd;             // the stamp
    [Stored] public SceneObject objPast;            // dims an earlier day below its stamp
    [Stored] public SceneObject thisActive;        // marks today without an effect
    [Stored] public UITooltipEx ToolTip;

    public bool bContinueAttendance, bActive;
    public ovItemInfo? AttendanceItemInfo;

    AttendanceInfo? day;
    AttendancePage? page;

    protected override void Created() => page = Object.InParents<AttendancePage>();

    public void SetInfo(AttendanceInfo info, bool continuous)
    {
        (day, bContinueAttendance) = (info, continuous);
        thisActive.Active = false;
        objCount.Active = objEnd.Active = false;
        uiDate.Text = info.attendance_count.ToString(CultureInfo.InvariantCulture);
        AttendanceItemInfo = GameFactory.FindItem(info.give_itemcode);
        if (AttendanceItemInfo == null) return;
        ShowReward(AttendanceItemInfo, info.give_count);
        if (info.attended != 1) return;

        bool isToday = info.attendance_count == (continuous ? Data.iLastAttendanceContinueDate : Data.iLastAttendanceDate),
            isDue = info.end_f == 'N';
        objPast.Active = !isToday;
        if (isToday && page is PopAttendance daily) daily.ShowPaid(!isDue);
        if (!isToday || !isDue) Finish();
        else if (page is PopAttendanceContinue { bInsidePeriod: false }) return;
        else if (continuous ? Data.bAttendanceContinueFirst : Data.bAttendanceFirst) Run(Claim(info));
        else Finish();
    }

    void ShowReward(ovItemInfo item, int count)
    {
        uiImage.SpriteName = item.itemimage;
        if (item.itemgradecolor != "") uiGrade.SpriteName = item.itemgradecolor;
        objCount.Active = bContinueAttendance || count > 0;
        string number = count > 0 ? count.Written() : "";
        uiCount.Text = !bContinueAttendance ? number : number == "" ? item.strRepresentName : $"{item.strRepresentName} x{number}";
    }

    // The stamp stays when the server has paid. Otherwise the calendar claims again when it is opened next.
    Steps Claim(AttendanceInfo info)
    {
        if (page != null) ActiveFx();
        else thisActive.Active = true;
        if (bContinueAttendance) RequestContinueReward();
        else RequestReward();
        yield return Wait.Seconds(AttendancePage.StampSeconds);
        yield return Wait.Until(() => info.end_f != 'N' || (bContinueAttendance ? Data.bAttendanceContinueFirst : Data.bAttendanceFirst));
        if (info.end_f == 'N')
        {
            if (page != null) page.StopFx();
            yield break;
        }
        Finish();
        if (page is PopAttendance daily) daily.ShowPaid(true);
    }

    // The claim goes on when the calendar is closed. Until it has failed, no other one is made.
    public void RequestReward()
    {
        var info = day!;
        Data.bAttendanceFirst = false;
        Data.Run(Data.GetAttendanceReward(isPaid => Data.bAttendanceFirst = !Pay(info, isPaid)));
    }

    public void RequestContinueReward()
    {
        var info = day!;
        Data.bAttendanceContinueFirst = false;
        Data.Run(Data.GetAttendanceContinueReward(isPaid => Data.bAttendanceContinueFirst = !Pay(info, isPaid)));
    }

    // The reward comes by mail: the lobby marks it at once.
    static bool Pay(AttendanceInfo info, bool isPaid)
    {
        if (!isPaid) return false;
        info.end_f = 'Y';
        Data.Run(Data.ReadMail(false, static _ => { }));
        return true;
    }

    public void Finish() => objEnd.Active = true;

    public void ActiveFx()
    {
        page!.StartFx(Object);
        Util.PlaySound(bContinueAttendance ? Cue.AttendanceInARow : Cue.Attendance, UISound.Trigger.Custom);
    }

    protected override void Tick()
    {
        if (page == null || AttendanceItemInfo == null) return;
        bool isPressed = ToolTip.bPressed;
        if (!isPressed && !bActive) return;
        bActive = isPressed;
        var place = page.Object.ToLocal(Object.Position);
        page.ToolTip(AttendanceItemInfo, place.X + ToolTip.vLocalOffset.X, place.Y + ToolTip.vLocalOffset.Y, isPressed);
    }
}
