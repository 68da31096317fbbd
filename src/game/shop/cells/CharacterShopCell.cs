namespace Game;

// A soldier or a mercenary in the shop.
public abstract class CharacterShopCell : ShopCell
{
    protected const int OwnedText = 7083;

    [Stored] public CharacterView view;
    [Stored] public SceneObject objHave;

    protected override void Fill(ovShopInfo row)
    {
        view.Show(itemCode, 1);
        objHave.Active = InvenCheck();
    }

    // One who was lent counts until his time is over.
    public bool InvenCheck()
    {
        foreach (var player in Registry.GetAllLobbyPlayers().Values)
            if (player.CharacterInvenData is { } owned && owned.itemcode == itemCode && !(player.IsExpiry && owned.enddate <= Me.nowTime))
                return true;
        return false;
    }

    protected override void Tick()
    {
        if (!objHave.Active && InvenCheck()) objHave.Active = true;
    }

    [Handler] public abstract void DetailViewBtnClick();

    protected void ShowDetails(EPopUpMenu window, int place)
    {
        (Lobby.strViewCharacterCode, Lobby.iPlaceView) = (itemCode, place);
        PopUps.PopUpClick(window);
    }
}
