/*
 * Shows the daily free jewels and those of the monthly pass, and claims either. EnterPopUp draws
 * both gifts, and Tick renews the timer and the days left twice a second. Both claims run through
 * Claim, whose errand sends the request, reloads the user's data and redraws the window before the
 * result is told. An action given at opening is kept until the window closes.
 */
namespace Game;

// The gifts of the day: free jewels for everybody, and more for whoever has the monthly pass.
public sealed class PopPackage : PopUpPage
{
    const int Pass = 9998;
    const int NoPass = -1, PassIsOver = -2, TakenToday = -3;
    static readonly TimeSpan refreshTime = TimeSpan.FromMilliseconds(500);

    [Stored] public SceneObject objDailyJewel, objDeactiveDailyJewel;       // the button, and what stands there until the gift is due
    [Stored] public Label uiDailyJewelTimer;
    [Stored] public SceneObject[] objDailyJewelState = [];                  // not yet; now
    [Stored] public SceneObject objActiveMonthJewel, objDeactiveMonthJewel;
    [Stored] public Label MonthJewelDay;
    [Stored] public SceneObject objMonthAbout;                              // for whoever has no pass

    readonly Errand errand = new();

    DateTime nextRefreshTime;
    public static PopPackage? instance => Only<PopPackage>.Live;

    // Whether the player can take something now.
    public static bool IsGiftDue => Me.IsFreeGiveTime() || Lobby != null && Lobby.Check_MonthJewel() > 0;

    // Without a gift nobody is bothered with the window: what would follow it follows at once.
    public static void OpenWithGift(ProcessAction? then = null)
    {
        // The window gets the action as its Func and runs it from ClosePopUp, so it happens once
        // on either path.
        if (IsGiftDue) PopUps.PopUpClick(EPopUpMenu.POP_Package, then);
        else then?.Invoke();
    }

    protected override void Created() => (Only<PopPackage>.Live, bPopUpOpen) = (this, true);

    public override void EnterPopUp()
    {
        ShowFreeGift();
        // A positive answer means jewels can be taken; the negative ones are the reasons that
        // Click_Reward_DateJewel tells apart.
        int pass = Lobby.Check_MonthJewel();
        objActiveMonthJewel.Active = pass > 0;
        objDeactiveMonthJewel.Active = pass < 1;
        // The earliest possible time, so the next Tick draws at once instead of waiting out the
        // half second.
        nextRefreshTime = default;
    }

    public override void EnterPopUp(ProcessAction? Func)
    {
        ActionFunc = Func;
        EnterPopUp();
    }

    public override void ClosePopUp()
    {
        base.ClosePopUp();
        CallAction();
    }

    void ShowFreeGift()
    {
        objDailyJewel.Active = Me.IsFreeGiveTime();
        objDeactiveDailyJewel.Active = !objDailyJewel.Active;
        uiDailyJewelTimer.Text = Me.GetFreeGiveTimeStr();
    }

    protected override void Tick()
    {
        if (Clock.Local < nextRefreshTime) return;
        nextRefreshTime = Clock.Local + refreshTime;
        // Asked again only while the gift is not due. Once the button is shown it stays until
        // EnterPopUp draws anew, as it does after a claim.
        if (objDeactiveDailyJewel.Active) ShowFreeGift();
        int state = objDailyJewel.Active ? 1 : 0;
        for (int i = 0; i < objDailyJewelState.Length; i++) objDailyJewelState[i].Active = i == state;
        ShowDaysLeft();
    }

    void ShowDaysLeft()
    {
        var pass = Me.ItemInvenData.Find(static item => item.factoryIndex == Pass);
        MonthJewelDay.Object.Active = pass != null;
        objMonthAbout.Active = pass == null;
        // The cast drops the part of a day: 2 days and 23 hours show 2, the last hours show 0, and
        // a pass already over is held at 0.
        if (pass != null) MonthJewelDay.Text = Text(24004, Math.Max(0, (int)(pass.endDate_dateTime - Me.nowTime).TotalDays));
    }

    [Handler] public void Click_Reward_DateFreeJewel() => Claim(Data.Free_Get_Item);
    [Handler] public void Click_DeActive_FreeJewel() => UIUtil.ShowMessage(146);

    [Handler]
    public void Click_Reward_DateJewel()
    {
        switch (Lobby.Check_MonthJewel())
        {
            case TakenToday: UIUtil.ShowMessage(146); break;
            case PassIsOver: UIUtil.ShowMessage(145); break;
            case NoPass: UIUtil.ShowMessage(144); break;
            default: Claim(Data.Reward_DateItem); break;
        }
    }

    void Claim(Func<QZManager.OnWebNetworkComplete, Steps> request)
    {
        // Noted before the request, so the difference at the end is what arrived: 500 before and
        // 530 after tell of 30.
        long had = Me.JEWEL;
        errand.Start(done => Process(request, done), ok => End_Process(ok, Me.JEWEL - had));
    }

    Steps Process(Func<QZManager.OnWebNetworkComplete, Steps> request, QZManager.OnWebNetworkComplete done)
    {
        bool ok = false;
        yield return Wait.For(request(claimed => ok = claimed));
        // A failed claim ends here, without the reload and without calling done.
        if (!ok) yield break;
        // The new jewel count must be in before done is called, because the errand's last step
        // subtracts the old count from it.
        yield return Wait.For(Data.GetUserInfo(static _ => { }));
        EnterPopUp();
        Lobby.MatchingUserInfo();
        Lobby.UpdateEventMark();
        done(true);
    }

    static void End_Process(bool ok, long jewels)
    {
        // If the count has not grown, a text without a number is told instead.
        Say(ok, jewels > 0 ? Text(24006, jewels) : Text(7059), 7040);
        Boxes.Close_Messagebox();
    }

    [Handler] public void Click_CancleBoard() { }       // a click beside the window does not close it
}
