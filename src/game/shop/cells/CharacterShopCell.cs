namespace Game;

// A soldier or a mercenary in the shop.
public abstract class CharacterShopCell : ShopCell
{
    protected const int OwnedText = 7083;

    [Stored] public CharacterView view;
    [Stored] public SceneObject objHave, objTerms;
    [Stored] public Button uiKept;          // in place of the price of one who is his for good

    protected override void Fill(ovShopInfo row)
    {
        view.Show(itemCode, 1);
        objHave.Active = InvenCheck();
    }

    public override void SetItem(ovShopInfo row)
    {
        base.SetItem(row);
        ShowKept();
    }

    void ShowKept()
    {
        bool isKept = objHave.Active && !Util.IsExpiryItem(itemCode);
        (uiKept.Object.Active, objTerms.Active) = (isKept, !isKept && info!.Store() != null);
    }

    public bool InvenCheck() => Owned != null;

    // One who was lent counts until his time is over.
    protected CharacterInven? Owned
    {
        get
        {
            foreach (var player in Registry.GetAllLobbyPlayers().Values)
                if (player.CharacterInvenData is { } owned && owned.itemcode == itemCode && !(player.IsExpiry && owned.enddate <= Me.nowTime))
                    return owned;
            return null;
        }
    }

    protected override void Tick()
    {
        if (objHave.Active || !InvenCheck()) return;
        objHave.Active = true;
        ShowKept();
    }

    [Handler] public abstract void DetailViewBtnClick();

    protected void ShowDetails(EPopUpMenu window, int place)
    {
        (Lobby.strViewCharacterCode, Lobby.iPlaceView) = (itemCode, place);
        PopUps.PopUpClick(window);
    }
}
