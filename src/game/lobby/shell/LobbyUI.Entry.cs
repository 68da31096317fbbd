namespace Game;

// What the player sees first: the lobby with what today brings, or, back from a match, the page that he left for it and what there is
// to say about the match.
public sealed partial class LobbyUI
{
    const int PopUpsEnded = -1, ClosingCheck = 4, MostReviewRequests = 3;

    bool _isInitLobby;
    int crtEndPopup;            // step of what the player is told after a match; below 0 all has been said

    // The level-up comes first. These only record it.
    public bool bAfterExcuteSettingLobbyPageAfterIngameActLevelUpPopUp, bAfterExcuteSettingLobbyPageAfterIngameActLevelUpPopUpUseValue;

    // Ready for invitations.
    public bool isInitLobby => _isInitLobby;

    protected override void Started()
    {
        foreach (var mark in (ReadOnlySpan<SceneObject?>)[objNewMailMark, objNewMissionMark, uiNewFriendMark, uiNewSendTroopMark])
            Show(mark, false);
        Show(noticeNewmark, PluginManager.isNewNoticeBoard);
        currentLobbyPage = prevLobbyPage = MainLobby.instance;
        _topbar.Init();
        profileName.Text = Me.NickName;
        bAfterExcuteSettingLobbyPageAfterIngameActLevelUpPopUp = false;
        if (Data.GetCurrentPage() == ELobbyPage.None) EnterFirst();
        else EnterAgain();
        fChatHeartbeatCheckTime = fChatHeartbeatTime;
    }

    void EnterFirst()
    {
        SaveUserLevel_LocalSave();
        if (Data.HeardOfLevel == 0) Data.HeardOfLevel = Me.Level;
        ChangeTargetPage(eMainStartPage, INVALID_GATEWAY);
        UpdateUserInfo();
        UpdateLobbyCharacter();
        if (CheckAttendancePopupOpen()) PopUps.PopUpClick(EPopUpMenu.POP_Attendance);
        else PopPackage.OpenWithGift();
        UpdateEventMark();
        TellRoadComplete(null);
        _isInitLobby = true;
        CheckNewFriend();
        enableHotTimeState = true;
        CheckModeOpenAlarm();
        CheckEquipState();
        if (MissionCore.instance != null) MissionCore.StartSendAccessTimer();
        rightLineIcons.RefreshOrderIcons();
        SetActiveDownLoadBtn();
    }

    // The reload replaces the inventories one by one, and keeps those that the server does not answer for.
    void EnterAgain()
    {
        MatchingUserInfo();
        SaveUserLevel_LocalSave();
        Util.LogWrite_ProcessTime_Start();
        Run(Data.RefreshLobbyData(GoOn));
    }

    void GoOn(bool isSuccess)
    {
        if (!isSuccess) Log.Error("The lobby goes on with the data from before the match.");
        Util.LogWrite_ProcessTime_End("LobbyUI.RefreshLobbyData()");
        IsGoingOn = Registry.IsNextMatchWanted;
        Registry.IsNextMatchWanted = false;
        FlowCurrentLobbyState();
        bool hasRisen = UpdateUserInfo();
        if (hasRisen)
        {
            bAfterExcuteSettingLobbyPageAfterIngameActLevelUpPopUp = true;
            bAfterExcuteSettingLobbyPageAfterIngameActLevelUpPopUpUseValue = false;
        }
        else SettingLobbyPageAfterIngameAct(false);
        UpdateLobbyCharacter();
        _isInitLobby = true;
        NetUtil.OnSend_WY_PARTY_AGAIN_REQ();
        enableHotTimeState = true;
        CheckModeOpenAlarm();
        if (IsGoingOn) Run(GoOnToNextMatch());
        TellNews();
        GamesPlatform_UnlockAchievment();
        rightLineIcons.RefreshOrderIcons();
    }

    // The page that fits the match just played. Who left it has to wait in the lobby.
    public void FlowCurrentLobbyState()
    {
        var (page, gateWay) = (ELobbyPage.MainLobby, INVALID_GATEWAY);
        if (Me.GetEscapePenaltyTime() <= TimeSpan.Zero)
        {
            if (Util.IsTrainingModePlay()) page = ELobbyPage.MultiMode;
            else if (Registry.ModeInfo != null) (page, gateWay) = (ELobbyPage.MultiPVP, Registry.ModeInfo.iFactoryIndex);
        }
        ChangeTargetPage(page, gateWay);
    }

    public void SettingLobbyPageAfterIngameAct(bool bTutorial)
    {
        CheckNewFriend();
        UpdatePage();
        UpdateEventMark();
        crtEndPopup = 0;
        OfferAfterNews(ProcecssShowPopups);
    }

    // By day and month: the year does not count.
    public bool CheckAttendancePopupOpen()
    {
        var (today, last) = (Me.dbTime, Me.LogInInfo.last_login_date);
        return Me.LogInInfo.new_f || today.Month != last.Month || today.Day != last.Day;
    }

    public bool CheckTutorialPlay() => Me.TutorialScene < 101;

    bool TellRoadComplete(PopUpPage.ProcessAction? then)
    {
        if (!Registry.openSoldierCmp) return false;
        Registry.openSoldierCmp = false;
        PopUps.PopUpClick(EPopUpMenu.Pop_Road_Complete, then);
        return true;
    }

    // What the player is told after a match, one pop-up after the other: each calls this when it closes.
    public void ProcecssShowPopups()
    {
        if (crtEndPopup < 0) return;
        while (crtEndPopup < ClosingCheck)
            if (OpensPopUp(crtEndPopup++)) return;
        crtEndPopup = PopUpsEnded;
        CheckEquipState();
    }

    // A window that is not there cannot go on with the others.
    bool OpensPopUp(int step) => step switch
    {
        0 => OfferFriendship(),
        1 => TellRoadComplete(ProcecssShowPopups),
        2 => OfferPromotion(),
        _ => AskForReview(),
    };

    bool OfferFriendship()
    {
        if (!Registry.isRetainGuest) return false;
        Registry.isRetainGuest = false;
        const int afterMatch = 7;
        PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, ProcessAddFriend, afterMatch);
        string name = UIUtil.BBColor(Registry.prevGuestNick, GLOBAL.UI.BB_NICKNAME);
        if (PopUps.FindPopup(EPopUpMenu.POP_MessageStep) is PopMessageStep question) question.SetText(Text(22101, name));
        return true;
    }

    bool OfferPromotion()
    {
        int offer = Data.GetShowPromotionPopup(Data.promotionID);
        if (offer >= 0)
        {
            PopUps.PopUpClick(EPopUpMenu.POP_ConditionStore, ProcecssShowPopups, offer);
            return true;
        }
        Data.promotionID = -1;
        return false;
    }

    // Only after a rise in rank, and no more than three times.
    bool AskForReview()
    {
        Registry.checkAct = -1;
        int rank = UIUtil.GetCurrRankIndex(Me.Level);
        if (Me.popup_count is < 1 or > MostReviewRequests || !Util.IsPVPModePlay() || rank <= Registry.prevStartRank) return false;
        Registry.prevStartRank = rank;
        PopUps.PopUpClick(EPopUpMenu.POP_review, ProcecssShowPopups);
        return true;
    }

    public void ProcessAddFriend() => Run(_ProcessAddFriend());

    // Sends the guest of the last match a friend request.
    public Steps _ProcessAddFriend()
    {
        string nickname = Registry.prevGuestNick;
        bool ok = false;
        yield return Wait.For(Data.Search_Friend(nickname, done => ok = done));
        var guest = ok ? Me.friendData[FriendTab.SearchUser].Find(found => found.nick == nickname) : null;
        if (guest == null) PopUps.PopUpClick(EPopUpMenu.POP_Message, ProcecssShowPopups, Text(96));
        else FriendRequest.Send(new(), guest.usn, nickname, guest.platformtype == "K", static _ => { }, ProcecssShowPopups);
    }

    // After the last tutorial: attendance, the event's attendance, the packages, each when the one before closes.
    public void StartCompleteEffectTutorial()
    {
        crtEndPopup = 0;
        _ProcessCompleteEffectTutorial();
    }

    public void _ProcessCompleteEffectTutorial()
    {
        int step = crtEndPopup++;
        if (step == 1 && (bManualAtteandanceCheck || !Data.GetAttendanceContinueOpen())) step = crtEndPopup++;
        switch (step)
        {
            case 0: Open(EPopUpMenu.POP_Attendance); break;
            case 1: Open(EPopUpMenu.POP_AttendanceContinue); break;
            case 2: PopPackage.OpenWithGift(_ProcessCompleteEffectTutorial); break;
            case 3: crtEndPopup = 0; break;
        }

        void Open(EPopUpMenu pop) => PopUps.PopUpClick(pop, _ProcessCompleteEffectTutorial);
    }
}
