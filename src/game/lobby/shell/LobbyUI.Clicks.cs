namespace Game;

// What the lobby's buttons do.
public sealed partial class LobbyUI
{
    const int FirstDispatchRank = 4;

    [Handler] public void OpenTargetPopUp(EPopUpMenu pop) => PopupBtnClick(pop);
    [Handler] public void PopupBtnClick(EPopUpMenu pop) => PopUps.PopUpClick(pop);
    [Handler] public void UnderConstruction() => Say(100);

    [Handler] public void OpenPage(ELobbyPage page) => ChangeTargetPage(page, INVALID_GATEWAY);

    // To the gun that has just opened, if there is one.
    [Handler] public void OnClick_Shop() => ChangeTargetPage(ELobbyPage.Market, UnlockPop_Control.NewGun != "" ? MainMarket.Weapons : INVALID_GATEWAY);

    // He has gone to the shop for a gun that he has just heard of. All else that is new, free or on offer waits until he leaves it.
    public bool IsAtNewGun { get; private set; }

    // "Back" then leads to where the news of it has reached him.
    public void GoToNewGun(string gun)
    {
        IsAtNewGun = true;
        GoToShelf(MainMarket.Weapons);
        if (MainMarket.instance != null) MainMarket.instance.ShowFirst(gun);
        TellNews();
    }

    public void GoToShelf(int tab)
    {
        if (GetCurrentPage() == ELobbyPage.Market) currentLobbyPage!.EnterPage(tab);
        else ChangeQueuePage(ELobbyPage.Market, tab);
    }

    [Handler]
    public void OnClick_PlayGame()
    {
        if (_CheckInPlayPage()) ChangeTargetPage(ELobbyPage.MultiMode, INVALID_GATEWAY);
    }

    [Handler]
    public void Click_Package()
    {
        bManualPackageCheck = true;
        PopupBtnClick(EPopUpMenu.POP_Package);
    }

    [Handler] public void Click_Gold() => GoToShelf(MainMarket.Treasury);
    [Handler] public void Click_Jewel() => GoToShelf(MainMarket.Treasury);
    public void GoToItems() => GoToShelf(MainMarket.Items);
    [Handler] public void Click_EventMission() => PopupBtnClick(EPopUpMenu.POP_EventMission);

    [Handler]
    public void AttendanceBtnClick()
    {
        bManualAtteandanceCheck = bManualPackageCheck = true;
        PopupBtnClick(EPopUpMenu.POP_Attendance);
    }

    [Handler]
    public void AttendanceContinueBtnClick()
    {
        if (Me.attendance_event_no == 0)
        {
            Refuse(7085);
            return;
        }
        bManualPackageCheck = true;
        PopupBtnClick(EPopUpMenu.POP_AttendanceContinue);
    }

    [Handler]
    public void SendTroopBtnClick()
    {
        if (UIUtil.GetCurrRankIndex(Me.Level) < FirstDispatchRank) Refuse(7142);
        else PopupBtnClick(EPopUpMenu.POP_SendTroopsMain);
    }

    [Handler] public void GunMissionClick() => PopupBtnClick(EPopUpMenu.POP_GunRecord);
    [Handler] public void OnClick_RankingBoard() => PopupBtnClick(EPopUpMenu.POP_Ranking);

    [Handler]
    public void OpenNoticeBoard()
    {
        Show(noticeNewmark, false);
        GlobalUI.uiwebview?.pop_noticeboard.EnterPopUp(WebPages.Of("NewsPage"), false);
    }

    // Leaving by the back key saves nothing.
    public void EscSave() { }

    public void TestText() => Log.Write("TestText");
}
