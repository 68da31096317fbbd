/*
 * Moves the player between pages and remembers the way back. Each move runs in one order:
 * _ChangePageBegin closes and hides the current page, SwitchPage puts the new one into
 * currentLobbyPage, the camera moves, and _ChangePageEnd shows and enters whatever page is then
 * current. ChangeTargetPage leaves PageStack as it is, ChangeQueuePage pushes a page onto it, and
 * ChangePrevPage pops one. Arriving at MainLobby empties the stack.
 */
namespace Game;

// The ways between the pages. A page is made at its first visit and stays; leaving it only hides it.
public sealed partial class LobbyUI
{
    const string PageBundle = "Lobby";

    public ELobbyPage GetCurrentPage() => currentLobbyPage == null ? ELobbyPage.None : currentLobbyPage.pageName;
    public void AddPageStack(ELobbyPage page) => PageStack.Push(page);
    /// <summary>
    /// Takes the page off the stack as well, so a second call gives the one below it; an empty
    /// stack gives None.
    /// </summary>
    public ELobbyPage GetPageStack() => PageStack.TryPop(out var page) ? page : ELobbyPage.None;
    public bool IsPageStackEmpty() => PageStack.Count == 0;

    public void UpdatePage()
    {
        rightLineIcons.RefreshOrderIcons();
        if (currentLobbyPage != null) currentLobbyPage.UpdatePage();
    }

    // Without a page of its own the way leads to the current one's next.
    public void ChangeTargetPage(ELobbyPage pageEnum, int gateWay)
    {
        // During a quick move None stays None and is not replaced by the page's next step.
        var next = currentLobbyPage == null || bQuickMove ? ELobbyPage.None : currentLobbyPage.eNextStepPage;
        var goal = pageEnum != ELobbyPage.None ? pageEnum : next;
        if (!CanEnter(goal)) return;
        if (GetCurrentPage() == ELobbyPage.MultiPVP_Party) LeavePartyRoom();        // no way leads back
        _ChangePageBegin();
        // With None as the goal no page is switched: the current one is closed and then entered
        // again.
        if (goal != ELobbyPage.None) SwitchPage(goal, ELobbyPage.None);
        MoveCamera(pageEnum, false);
        _ChangePageEnd(gateWay);
        bQuickMove = false;
    }

    // "Back" will lead to the page that is left now.
    public void ChangeQueuePage(ELobbyPage pageEnum, int gateWay) => ChangeQueuePage(pageEnum, GetCurrentPage(), gateWay, false);

    // "Back" will lead to the page named second.
    public void ChangeQueuePageLockPrev(ELobbyPage pageEnum, ELobbyPage prevPageEnum, int gateWay) =>
        ChangeQueuePage(pageEnum, prevPageEnum, gateWay, true);

    /// <summary>
    /// Unlike ChangeTargetPage, this sends no leave request when the player goes on from the party
    /// room: the room waits on the stack, and "back" can return to it.
    /// </summary>
    void ChangeQueuePage(ELobbyPage goal, ELobbyPage back, int gateWay, bool fresh)
    {
        if (!CanEnter(goal)) return;
        _ChangePageBegin();
        // Pushed before the page is entered, because entering MainLobby clears the stack and must
        // clear this entry too.
        AddPageStack(back);
        if (goal != ELobbyPage.None) SwitchPage(goal, ELobbyPage.None);
        MoveCamera(goal, fresh);
        _ChangePageEnd(gateWay);
    }

    public void ChangeMarketPage(EMarketWaypointType type)
    {
        // Set first, since the market page is entered before ChangeTargetPage returns.
        EMarketWaypoint = type;
        ChangeTargetPage(ELobbyPage.Market, INVALID_GATEWAY);
    }

    /// <summary>
    /// A page that names itself as its back step has no way back. During a visit to another clan
    /// "back" only ends the visit, and page and stack stay as they are.
    /// </summary>
    [Handler]
    public void ChangePrevPage()
    {
        var page = currentLobbyPage;
        if (page == null || page.pageName == page.eBackStepPage) return;
        if (page.pageName == ELobbyPage.MultiPVP_Party) LeavePartyRoom();
        else if (page is MainClan && MainClan.visitClan.IsValid())
        {
            MainClan.instance!.OnEndVisit();
            return;
        }
        _ChangePageBegin();
        var (target, old) = (page.eBackStepPage, ELobbyPage.None);
        bool isLoadout = page.pageName is ELobbyPage.MainWeaponInven or ELobbyPage.MainCharacterInven;     // these belong to the inventory
        // The stack goes before the page's own back step, except for the two loadout pages, which
        // leave it untouched. From the party room to the inventory, on to a weapon page and back,
        // the room is thus still on the stack for the next "back".
        if (!isLoadout && !IsPageStackEmpty()) (target, old) = (GetPageStack(), page.pageName);
        SwitchPage(target, old);
        // Asks for the current page, not the target, because SwitchPage may have left the player
        // where he was.
        MoveCamera(GetCurrentPage(), true);
        _ChangePageEnd(INVALID_GATEWAY);
    }

    // Some of the pages' numbers have no template. Asked before anything moves.
    bool CanEnter(ELobbyPage page)
    {
        if (page == ELobbyPage.None) return true;
        LoadObjLobbyPage((int)page);
        return objLobbyPage[(int)page] != null;
    }

    // Finds the page's template, if it is not there already.
    public void LoadObjLobbyPage(int page)
    {
        // A slot holds the template until the first visit; SwitchPage then puts the page made from
        // it in the same slot.
        if (objLobbyPage[page] == null)
            objLobbyPage[page] = Resources.Get<SceneObject>(PageBundle,
                ((ELobbyPageFileName)page).ToString(), ResourceManager.ResourceCategory.UI);
    }

    public void _ChangePageBegin()
    {
        if (currentLobbyPage == null) return;
        // News is held back while IsAtNewGun is set, so leaving the market lets it be told again.
        if (GetCurrentPage() == ELobbyPage.Market) IsAtNewGun = false;
        // Who has pressed what a guide's frame shows needs no more words.
        if (_isInitLobby) currentLobbyPage.Object.AllInChildren<LobbyPlayGuide>(hidden: false).ForEach(static guide => guide.Close());
        currentLobbyPage.ClosePage();
        currentLobbyPage.Object.Active = false;
    }

    // Whatever fails here leaves the player on the page that he was on.
    public void SwitchPage(ELobbyPage new_page, ELobbyPage old_page)
    {
        try
        {
            LoadObjLobbyPage((int)new_page);
            // A reference into the array, so that assigning the made page below replaces the
            // template and the next visit finds that page.
            ref var place = ref objLobbyPage[(int)new_page];
            var page = place == null ? null : place.Get<LobbyPage>();
            if (page == null) return;
            // A page that is not open yet is taken for the template, and a child is made from it
            // under objPageParent.
            if (!page.pageOpen)
            {
                var made = Interface.AddChild(objPageParent, place!);
                (place, page) = (made, made.Get<LobbyPage>());
            }
            (prevLobbyPage, currentLobbyPage) = (currentLobbyPage, page);
            // Only ChangePrevPage names an old page, and only after popping the stack, so the
            // party hears of changed equipment when the player comes back from the inventory.
            if (old_page == ELobbyPage.Inventory && new_page is ELobbyPage.MultiPVP_Party or ELobbyPage.MultiStart)
                NetUtil.OnSend_WY_PARTY_EQUIP_CHANGE_REQ();
        }
        catch (Exception e)
        {
            Log.Error(e);
        }
    }

    /// <summary>
    /// Also runs when SwitchPage has failed: the old page is still current then, and is shown and
    /// entered again.
    /// </summary>
    public void _ChangePageEnd(int gateWay)
    {
        if (currentLobbyPage == null) return;
        var page = currentLobbyPage;
        page.Object.Active = true;
        if (gateWay < 1) page.EnterPage();
        else page.EnterPage(gateWay);
        if (page.pageName == ELobbyPage.MainLobby) ComeHome();
        else _topbar.PlayBackBtnTween();
    }

    // No way leads back from here.
    void ComeHome()
    {
        // Must come before the stack is cleared, which is all that still tells of a room the
        // player went on from.
        if (PageStack.Contains(ELobbyPage.MultiPVP_Party)) LeavePartyRoom();
        PageStack.Clear();
        UpdateNewMark();
        Bannercontrol.Init();
        _topbar.RewindBackBtnTween();
        TellNews();
    }

    static void MoveCamera(ELobbyPage page, bool fresh)
    {
        var camera = CameraAnimControl.instance;
        if (camera == null) return;
        if (fresh) camera.Init3DCamera();
        camera.Set3DCameraMoveing(page, true);
    }

    // To the place that a quest or an event names.
    public void QuickMovePage(int quickPage)
    {
        // A number without a case, or one whose condition fails, moves nothing.
        switch (quickPage)
        {
            case 20100:
                bQuickMove = true;
                Move(ELobbyPage.Inventory);
                // ChangeTargetPage resets the flag at its end, but not when it turns back early
                // because the page cannot be entered.
                bQuickMove = false;
                break;
            case 20111 or 20112 when MainInven.instance != null:
                MainInven.instance.ChangeInvenPage(quickPage == 20111 ? EUIWeaponSlot.SlotA : EUIWeaponSlot.SlotB,
                    ELobbyPage.MainWeaponInven, MainWeaponInven.LevelUp);
                Move(ELobbyPage.Inventory);
                break;
            case 20200: Move(ELobbyPage.Warehouse); break;
            case 20300: Move(ELobbyPage.Market); break;
            case >= 20400 and <= 20406 when _CheckInPlayPage():
                // The last digits give the gateway: 20403 enters MultiPVP by gateway 3, while
                // 20400 gives 0 and so enters MultiMode without one.
                Move(quickPage == 20400 ? ELobbyPage.MultiMode : ELobbyPage.MultiPVP, quickPage - 20400);
                break;
            case 20501 or 20502:
                MoveToSlot(ELobbyPage.MainWeaponInven, quickPage == 20501 ? EUIWeaponSlot.SlotA : EUIWeaponSlot.SlotB);
                break;
            case 20600: Move(ELobbyPage.MainFriend); break;
            case 20700:
                PopUps.AllClosePopup();
                if (currentLobbyPage != null && GetCurrentPage() != ELobbyPage.MainLobby)
                    ChangeTargetPage(ELobbyPage.MainLobby, INVALID_GATEWAY);
                // Opened last, since closing all popups after it would close this one too.
                OpenTargetPopUp(EPopUpMenu.POP_SendTroopsMain);
                break;
        }

        void MoveToSlot(ELobbyPage page, EUIWeaponSlot slot)
        {
            // Chosen before the move, because the page is entered within it.
            EWeaponSlot = slot;
            Move(page);
        }

        void Move(ELobbyPage page, int gateWay = INVALID_GATEWAY)
        {
            PopUps.AllClosePopup();
            ChangeTargetPage(page, gateWay);
        }
    }

    /// <summary>
    /// The equipment is checked first; if it is lacking, the player is told of that and the penalty
    /// is not looked at.
    /// </summary>
    public bool _CheckInPlayPage() => CheckEquipState() && !Util.IsEscapePenaltyTime(true);

    public void SettingNextStepBtn(bool set, string txt)
    {
        objNextStepBtn.Active = set;
        uiNextStepText.Text = txt;
    }

    [Handler]
    public void OnClick_NextStep()
    {
        if (currentLobbyPage != null) currentLobbyPage.ChangeNextStepPage();
    }
}
