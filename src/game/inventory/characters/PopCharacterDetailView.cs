/*
 * Shows one character from one of three sources, chosen by Lobby.iPlaceView. The caller sets that,
 * and the serial or item code that goes with it, before the pop-up opens, because EnterPopUp reads
 * them at once. An owned one may be made the player's own character, and one from the shop can be
 * seen on two levels and bought. The fields isn and itemCode keep the subject for the buttons.
 */
namespace Game;

// One character in short: the one whom the player or a friend shows, one out of the warehouse, or one that the shop offers.
public sealed class PopCharacterDetailView : PopUpPage
{
    public const int Shown = 0, InWarehouse = 1, InShop = 2;        // LobbyUI.iPlaceView
    public const int TopLevel = 80;

    [Stored] public CharacterView view;
    [Stored] public SceneObject objHaveWare;        // puts him into the player's own slot
    [Stored] public SceneObject objShopView, objHave, objDispatch, objDone;
    [Stored] public Toggle[] uiLevelToggle = [];
    [Stored] public CharacterOffer offer;

    public long isn;
    public string itemCode = "";

    public static void OpenForShown(eUserType whose)
    {
        (Registry.crtUserType, Lobby.iPlaceView) = (whose, Shown);
        PopUps.PopUpClick(EPopUpMenu.POP_CharacterDetailView);
    }

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp()
    {
        // Cleared first, because each of these is set only by the branch it belongs to.
        objHaveWare.Active = objHave.Active = objDispatch.Active = false;
        objShopView.Active = Lobby.iPlaceView == InShop;
        switch (Lobby.iPlaceView)
        {
            case Shown: ShowBase(Registry.crtUserType == eUserType.FriendUser); break;
            case InWarehouse: ShowOwned(); break;
            case InShop:
                Util.InitRadioBtnControl(uiLevelToggle, 0, false);
                // Draws the offer on level 1, to agree with the toggle just set.
                ChangeLevelToggleOne();
                break;
        }
        // Has to follow the switch, since ShowOwned decides about objHaveWare. The plain button is
        // left for when there is nothing to buy and nobody to exchange.
        objDone.Active = !objShopView.Active && !objHaveWare.Active;
    }

    // Level and stats go by the record of the player's own character, also for a friend's.
    void ShowBase(bool ofFriend)
    {
        var user = ofFriend ? Registry.FriendUser : Me;
        long worn = user.UserSkin != 0 ? user.UserSkin : user.lSelectedCharacterISN;
        var character = ofFriend ? Registry.GetFriendLobbyPlayer(worn) : Registry.GetLobbyPlayer(worn);
        var master = CharacterView.RecordOf(Registry.GetLobbyPlayer(UserSlotType.Master));
        view.Show(character);
        view.ShowLevel(master, master == null ? 0 : QZManager.GetLevelFromExp(master.eExpType, character?.PlayerEXP ?? 0));
    }

    void ShowOwned()
    {
        isn = Lobby.iViewCharacterIsn;
        view.Show(Registry.GetLobbyPlayer(isn));
        objDispatch.Active = Belongings.IsCharacterAway(isn);
        // One who is away or already has a seat cannot be moved from here.
        objHaveWare.Active = !objDispatch.Active && EquipCheck() == 0;
    }

    [Handler] public void ChangeLevelToggleOne() => ShowOffer(1);
    [Handler] public void ChangeLevelToggleMax() => ShowOffer(TopLevel);

    void ShowOffer(int level)
    {
        // Stored before MarkOwned runs, which looks up ownership by it.
        itemCode = Lobby.strViewCharacterCode;
        view.Show(itemCode, level);
        view.ShowExperience(100);
        offer.Show(itemCode);
        MarkOwned();
    }

    // A lent one can be bought again.
    void MarkOwned()
    {
        objHave.Active = InvenCheck();
        // Buying is closed only for one who is owned for good; not owned, or owned but lent,
        // leaves it open.
        offer.Object.Get<Button>()!.Enabled = !objHave.Active || Util.IsExpiryItem(itemCode);
    }

    // The mercenary's seat, 1 or 2; 0 for none.
    public int EquipCheck() =>
        Belongings.Carries(UserSlotType.Mercenary1, isn) ? 1 : Belongings.Carries(UserSlotType.Mercenary2, isn) ? 2 : 0;

    public bool InvenCheck() => Belongings.OwnsCharacter(itemCode);

    [Handler]
    public void BuyBtnClick()
    {
        // The same rule as in MarkOwned, checked again at the press. MarkOwned is also handed to
        // the purchase, so that the mark and button can follow it.
        if (!Util.IsExpiryItem(itemCode) && InvenCheck()) Refuse(23029);
        else offer.Buy(MarkOwned);
    }

    [Handler]
    public void ChangeMercenaryBtnClick()
    {
        // The serial stays 0 until ShowOwned has set it.
        if (isn != 0) Lobby.MakeMaster(isn);
    }
}
