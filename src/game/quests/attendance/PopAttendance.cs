using System.Globalization;

namespace Game;

// The daily calendar. Whoever opens the lobby for the first time on a day sees it first.
public sealed class PopAttendance : AttendancePage
{
    [Stored] public Label uiDate, uiTitle;
    [Stored] public Label? uiMonth;
    [Stored] public Label rewardDesc, rewardCompleteDesc;      // today's reward is due, or has been paid

    public static PopAttendance? instance => Only<PopAttendance>.Live;

    protected override void Created()
    {
        Only<PopAttendance>.Offer(this);
        base.Created();
    }

    public override void EnterPopUp()
    {
        Begin();
        Data.SetAttendaceInfo();
        SettingGrid(Data.GetAttendanceInfo, false);
        uiDate.Text = Data.iLastAttendanceDate.ToString(CultureInfo.InvariantCulture);
        if (uiMonth != null)
        {
            uiMonth.Text = Me.dbTime.Month.ToString(CultureInfo.InvariantCulture);
            uiMonth.Object.Active = false;
        }
        if (Data.iUserAttendanceLevel is >= 1 and <= 3) uiTitle.Text = Text(7011 + Data.iUserAttendanceLevel);
    }

    public void ShowPaid(bool isPaid)
    {
        rewardCompleteDesc.Object.Active = isPaid;
        rewardDesc.Object.Active = !isPaid;
    }

    // Then comes what the lobby has to show next.
    [Handler]
    public override void ClosePopUp()
    {
        base.ClosePopUp();
        if (ActionFunc != null) CallAction();
        else if (Lobby != null && Lobby.bManualAtteandanceCheck) return;
        else if (Data.GetAttendanceContinueOpen()) PopUps.PopUpClick(EPopUpMenu.POP_AttendanceContinue);
        else PopPackage.OpenWithGift();
    }
}
