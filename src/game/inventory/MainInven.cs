/*
 * Runs the main inventory page for the player himself or, while Lobby.isFriendPage is set, for the
 * friend he visits. EnterPage settles which of the two it is, keeps the friend's record in info,
 * hides the player's own controls and ends with UpdatePage, which fills the profile, the weapon
 * slots and the marks. From there the handlers lead on: ChangeInvenPage asks MayEnter before it
 * leaves for another page. ClosePage ends the visit.
 */
namespace Game;

// The way to everything that the player carries: his soldier and his two weapons.
// The same page shows a friend's, without what changes them.
public sealed class MainInven : LobbyPage
{
    public const int NoEvolutionText = 23020;
    const int NoMercenaryText = 23021, NoCharacterText = 7088;

    public static MainInven? instance => Only<MainInven>.Live;

    [Stored] public WeaponSlotInfo[] WeaponSlot = [];
    [Stored] public ProfileSlotInfo ProfileSlot;
    [Stored] public SceneObject objMainWeaponSlotA_New, objMainWeaponSlotB_New, char_upgradeNew;
    [Stored] public SceneObject objTutorial, objFriendsHeading;
    [Stored] public Button Requestobj;
    [Stored] public MainInven_CharacterDetailInfo numbers;
    [Stored] public SceneObject[] DeactiveWhenFriend = [];

    public EUIWeaponSlot eCurrentWeaponSlot;
    stFriendInfo? info;
    /// <summary>
    /// Shared by the weapon exchange and the friend request; the exchange does not start while it
    /// is busy.
    /// </summary>
    readonly Errand errand = new();

    // The weapon that the player compares with his own.
    public static long SeletedWeaponIsn { get; set; }
    /// <summary>
    /// The initialiser is there for its call, which registers the clearing of the static choice
    /// above.
    /// </summary>
    static readonly bool reset = Statics.OnReset(() => SeletedWeaponIsn = 0);

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    protected override void Created()
    {
        Only<MainInven>.Offer(this);
        pageOpen = true;
    }

    public override void EnterPage()
    {
        Ad_Banner.HideShown();
        base.EnterPage();
        bool visit = Lobby.isFriendPage;
        // Null when the player is at home, and the handlers below tell a visit by it. It must be
        // set before RefreshButton, which reads it.
        info = visit ? FriendRequest.Visited : null;
        RefreshButton();
        if (visit) Lobby.ShowGuest();
        Lobby.SetVisibleLobbyCharacter(true);
        foreach (var own in DeactiveWhenFriend) own.Active = !visit;
        objFriendsHeading.Active = visit;
        objTutorial.Active = !visit && !LobbyPlayGuide.WasSeen(LobbyPlayGuide.TutorialType.Managing);
        UpdatePage();
    }

    public override void UpdatePage()
    {
        ProfileSlot.SetProfileSlotInformation(EUIProfileSlot.None);
        foreach (var slot in WeaponSlot)
        {
            slot.SetWeaponSlotInfomation();
            slot.FillPanel(Lobby.isFriendPage);
        }
        UpdateNewMark();
    }

    public override bool CloseTopmost()
    {
        // Read before Close, which clears it; the answer tells the caller whether there was
        // anything to close.
        bool open = numbers.isOpen;
        numbers.Close();
        return open;
    }

    public override void ClosePage()
    {
        numbers.Close();
        if (Lobby.isFriendPage) Lobby.EndVisit();
        Lobby.SetVisibleLobbyCharacter(true);
        base.ClosePage();
    }

    void RefreshButton() =>
        Requestobj.Object.Active = FriendRequest.IsPossible(info);

    void UpdateNewMark()
    {
        objMainWeaponSlotA_New.Active = LobbyUI.Recommends(Lobby.GetEachSlotUpgradeCheck(UserSlotType.Master, EUIWeaponSlot.SlotA));
        objMainWeaponSlotB_New.Active = LobbyUI.Recommends(Lobby.GetEachSlotUpgradeCheck(UserSlotType.Master, EUIWeaponSlot.SlotB));
        char_upgradeNew.Active = LobbyUI.Recommends(Lobby.SoldierUpgradeCheck());
    }

    [Handler]
    public void ChangeInvenPage(EUIWeaponSlot slot, ELobbyPage page, int gateway)
    {
        // A refused way leaves the remembered slot as it was; an allowed one stores it before the
        // page changes.
        if (!MayEnter(slot, page, gateway)) return;
        InvenWeaponSlot(slot);
        Lobby.ChangeTargetPage(page, gateway);
    }

    /// <summary>
    /// Page and lobby get the same slot, and None becomes SlotA, so neither is left without one.
    /// </summary>
    void InvenWeaponSlot(EUIWeaponSlot slot) =>
        Lobby.EWeaponSlot = eCurrentWeaponSlot = slot == EUIWeaponSlot.None ? EUIWeaponSlot.SlotA : slot;

    // Tells the player why not.
    public static bool MayEnter(EUIWeaponSlot slot, ELobbyPage page, int gateway)
    {
        var soldier = Registry.GetLobbyPlayerWithSkin(UserSlotType.Master);
        // The first case that fits wins, so a missing soldier is caught before his IsExpiry is
        // read. 0 means no objection: a page or gateway not named here is open to all, and a
        // weapon that cannot evolve is refused with NoEvolutionText.
        int refusal = (page, gateway) switch
        {
            (ELobbyPage.MainCharacterInven, MainCharacterInven.LevelUp) when soldier == null => NoMercenaryText,
            (ELobbyPage.MainCharacterInven, MainCharacterInven.LevelUp) when soldier.IsExpiry => LevelUpTab.LentText,
            (ELobbyPage.MainWeaponInven, MainWeaponInven.Evolution) when !Lobby.WeaponEvolutionCheck(UserSlotType.Master, slot) =>
                NoEvolutionText,
            (ELobbyPage.MainWeaponInven, MainWeaponInven.LevelUp) when Util.IsExpiryItem(WeaponIn(slot)) => LevelUpTab.LentText,
            _ => 0,
        };
        if (refusal != 0) Refuse(refusal);
        return refusal == 0;

        static string? WeaponIn(EUIWeaponSlot slot) =>
            Belongings.ShownMaster?.GetEquippedWeaponItemCode(slot == EUIWeaponSlot.SlotA ? slot : EUIWeaponSlot.SlotB);
    }

    // The way from a comparison to another page, while the chosen weapon can still evolve.
    public static bool LeaveForEvolution(ELobbyPage page, int gateway)
    {
        // Judges the slot that the lobby remembers, as no slot is passed in. The result tells the
        // caller whether the page was changed.
        bool can = Lobby.WeaponEvolutionCheck(Lobby.GetWeaponSlotMaster(), Lobby.EWeaponSlot);
        if (can) Lobby.ChangeTargetPage(page, gateway);
        else Refuse(NoEvolutionText);
        return can;
    }

    [Handler]
    public void WeaponSlotExchangeBtnClick()
    {
        // Only the player's own weapons can be exchanged, and only one exchange runs at a time.
        if (errand.Busy || Lobby.isFriendPage || Belongings.Master == null) return;
        errand.Start(done => Lobby.ExchangeWeapons(done), static ok =>
        {
            if (!ok) Refuse(LobbyUI.NotSavedText);
        });
    }

    [Handler]
    public void DetailViewBtnClick()
    {
        if (Belongings.ShownMaster == null) Refuse(NoCharacterText);
        else PopCharacterDetailView.OpenForShown(Lobby.isFriendPage ? eUserType.FriendUser : eUserType.MyUser);
    }

    [Handler] public void Click_Warehouse() => Lobby.ChangeQueuePageLockPrev(ELobbyPage.Warehouse, pageName, LobbyUI.INVALID_GATEWAY);

    [Handler]
    public void OnClick_Record()
    {
        var record = PopPvPUserInfo.PvP_UserInfo;
        int character = QZManager.GetFactoryIndexFromItemCode(Belongings.ShownMaster?.GetCharacterItemCode());
        // The record is filled before its window is opened: with the friend's data on a visit,
        // else with the player's own.
        if (info != null) record.Init(info.usn, info.nick, info.level, info.exp, info.elo_point, character);
        else record.InitMyInfo();
        Lobby.PopupBtnClick(EPopUpMenu.POP_PvP_UserInfo);
    }

    [Handler]
    public void Click_Request()
    {
        // Does nothing at home, where info is null.
        if (info != null) FriendRequest.Send(errand, info, Registry.selectTab, RefreshButton);
    }
}
