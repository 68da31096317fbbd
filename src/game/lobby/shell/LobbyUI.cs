namespace Game;

// The lobby's shell: owns its pages and marks, and is the way from one to another. Pages and pop-ups leave here what they hand over.
public sealed partial class LobbyUI : Component
{
    public const int INVALID_GATEWAY = 0;       // entered without any

    // None outside the lobby.
    public static LobbyUI? instance => Only<LobbyUI>.Live;
    public static UIRoot? UiRoot => instance == null ? null : instance.Object.Get<UIRoot>();

    // Pages, each at its ELobbyPage: none yet, its template, or the page itself.
    [Stored] public SceneObject?[] objLobbyPage = [];
    [Stored] public SceneObject objPageParent;
    [Stored] public ELobbyPage eMainStartPage = ELobbyPage.MainLobby;
    public LobbyPage? currentLobbyPage, prevLobbyPage;
    public readonly Stack<ELobbyPage> PageStack = [];
    bool bQuickMove;                            // on the way to the inventory: its next page does not count

    [Stored] public TopBar _topbar;
    [Stored] public Label profileName;
    [Stored] public SceneObject objNextStepBtn;
    [Stored] public Label uiNextStepText;
    [Stored] public BannerControl Bannercontrol;
    [Stored] public SceneObject objLoad;       // until the soldier stands there
    [Stored] public SceneObject objNoticeButton;
    [Stored] public MiniChatting MiniChat;

    // For the detail pop-ups.
    public int iPlaceView;                      // 0 something owned, 1 something named by its code, 2 side by side
    public int iPlaceType;                      // 0 an owned weapon, 1 one without a price, 2 one of the shop
    public long iViewWeaponIsn, iViewCharacterIsn;
    public string strViewWeaponCode = "", strViewCharacterCode = "";

    // For the pop-ups that show a new weapon.
    public string strNewItemcCode = "", strWeaponSelectItemCode = "";
    public int iNewWeaponGunStar = 1;
    public bool bIsJustResult, bIsFxInterrupt;

    // For the inventory and the shop.
    public EUIInvenFocus EInvenFocus { get; set; }
    public EUIWeaponSlot EWeaponSlot { get; set; } = EUIWeaponSlot.None;
    public EMarketWaypointType EMarketWaypoint { get; set; }
    public long iSelectedCartridgeIsn, iSelectedCartridgeIndex;
    public ECartridgeEquipState eCartridgeState;

    public bool bManualAtteandanceCheck, bManualPackageCheck;       // the player himself has opened it: nothing follows

    public bool IsBehindWindow { get; private set; }                // a large one that covers who stands there

    bool _isFriendPage;

    // The lobby shows a friend's things. Afterwards the player's own profile is read anew.
    public bool isFriendPage
    {
        get => _isFriendPage;
        set
        {
            _isFriendPage = value;
            if (!value) Run(Data.GetUserInfo(static _ => { }));
        }
    }

    // The weapon pages edit the player's own equipment, whoever is shown.
    public UserSlotType GetWeaponSlotMaster() => UserSlotType.Master;

    protected override void Created()
    {
        Only<LobbyUI>.Offer(this);
        Array.Resize(ref objLobbyPage, (int)ELobbyPage.Count);
        ContentStage.Begin(0);
        Show(objLoad, true);
        if (PluginManager.Is_iOS_Review) Show(objNoticeButton, false);
        if (Core.Singleton.Get<Option>() is { } option) option.ResetSound();
    }

    protected override void Tick()
    {
        UpdateChatHeartbeat();
        UpdateCheckHotTime();
        UpdateCheckBuff();
        UpdateRotationLobbyCharacter();
        CheckLeftSlotMark();
        IsBehindWindow = Curtain.Draw(Object.Get<Panel>()!);
        if (GetCurrentPage() == ELobbyPage.MainLobby && Clock.Local >= dNewMarkTime) UpdateNewMark();
        if (Input.Down(Key.K)) EndTutorials();
        else if (Input.TakeBack()) GoBack();
        GoOnWithNews();
    }

    // For developers: counts all tutorials as done.
    void EndTutorials()
    {
        const int done = 99999;
        if (Input.TextFocus == null && Util.IsMobileConfig("ENABLE_CHEAT")) Data.SaveTutorialIndex(done);
    }

    // The back key: closes a pop-up, leads to the page before, and from the first one out of the game. It also puts away the news
    // of what has opened; the system's questions want an answer.
    // Behind the loading picture it does nothing: another page would take away the mode that is being loaded.
    void GoBack()
    {
        if (LoadingUI.IsShow()) return;
        if (Boxes.News is var news && news != null)
        {
            news.OnClickButton_R();
            return;
        }
        if (Boxes.IsShown) return;
        if (GlobalUI.instance != null && PopUps.WorkClosePopup()) return;
        if (currentLobbyPage != null && currentLobbyPage.CloseTopmost()) return;
        if (GetCurrentPage() != ELobbyPage.MainLobby) ChangePrevPage();
        else GlobalUI.uiwebview?.pop_exit.EnterPopUp("", "", "");
    }

    static void Show(SceneObject? o, bool shown)
    {
        if (o != null) o.Active = shown;
    }

    static bool IsShown(SceneObject? o) => o != null && o.Active;
}

public enum ECartridgeEquipState
{
    Equip = 0,
    Clear = 1,
}

// Whose equipment the inventory edits.
public enum EUIInvenFocus
{
    Master = 0,
    Mercenary1 = 1,
    Mercenary2 = 2,
}
