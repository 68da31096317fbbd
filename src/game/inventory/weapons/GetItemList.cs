namespace Game;

// The weapons that the player's progress has opened, as they were when he first looked.
public sealed class GetItemList : PopUpPage
{
    [Stored] public LobbyGrid lobbyGrid;
    [Stored] public Snug snug;

    bool initChk;

    public override void EnterPopUp()
    {
        if (initChk) return;
        initChk = true;
        var weapons = UnlockPop_Control.Choose(Me.UserUnlockIndex, XML_TYPE.ItemList).FindAll(row => row.Type == "Gun");
        snug.Fit(weapons.Count);
        lobbyGrid.Refill(weapons, row => lobbyGrid.AddItem()!.Get<UnlockItem>()!.SetItem(row));
    }
}
