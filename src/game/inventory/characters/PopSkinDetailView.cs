/*
 * Shows one soldier in a window where the player can wear him or buy him. Init reads
 * Lobby.iPlaceView and fills in either the shop's soldier, with isn 0 and an offer, or an owned
 * one, with the offer hidden. UpdatePopUpInfo derives badges and buttons from isn, itemCode and
 * the offer's visibility, so it has to run after these are set; it is also the callback that
 * redraws them after a change of soldier.
 */
namespace Game;

// One soldier: the player's own, to be worn, or the shop's on his top level, to be bought.
public sealed class PopSkinDetailView : PopUpPage
{
    public const int Owned = 0, InShop = 1;     // LobbyUI.iPlaceView

    [Stored] public CharacterView view;
    [Stored] public SceneObject objHave, objEquip, objDispatch;
    [Stored] public SceneObject objWear, objDone;
    [Stored] public CharacterOffer offer;

    public string itemCode = "";
    public long isn;        // 0 for the shop's

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp() => Init();

    public void Init()
    {
        if (Lobby.iPlaceView == InShop)
        {
            (isn, itemCode) = (0, Lobby.strViewCharacterCode);
            view.Show(itemCode, QZManager.GetMaxLevelFromExp(EExpType.Character1));
            view.ShowExperience(100);
            offer.Show(itemCode);
        }
        else
        {
            var soldier = Registry.GetLobbyPlayer(isn = Lobby.iViewCharacterIsn);
            itemCode = soldier?.GetCharacterItemCode() ?? "";
            view.Show(soldier);
            offer.Object.Active = false;
        }
        offer.Object.Get<Button>()!.Enabled = !view.ShowLock(ItemLock.ByProgress(itemCode));
        UpdatePopUpInfo();
    }

    public void UpdatePopUpInfo()
    {
        objDispatch.Active = isn != 0 && Belongings.IsCharacterAway(isn);
        // Away comes before worn, and either one hides the owned badge and the wear button. A worn
        // soldier at home thus shows objEquip and, as no offer is visible, objDone.
        objEquip.Active = !objDispatch.Active && EquipCheck();
        bool busy = objDispatch.Active || objEquip.Active;
        objHave.Active = !busy && InvenCheck();
        objWear.Active = !busy && isn != 0;
        objDone.Active = !objWear.Active && !offer.Object.Active;
    }

    public bool EquipCheck() => Belongings.CountsAsWorn(isn);
    public bool InvenCheck() => Belongings.OwnsCharacter(itemCode);

    [Handler]
    public void ChangeSkinBtnClick()
    {
        if (isn != 0 && !EquipCheck()) Lobby.WearSkin(isn, UpdatePopUpInfo);
    }

    [Handler]
    public void BuyBtnClick()
    {
        // Checked before the window closes, so that a refusal leaves it open.
        if (InvenCheck())
        {
            Refuse(93);
            return;
        }
        ClosePopUp();
        offer.Buy();
    }
}
