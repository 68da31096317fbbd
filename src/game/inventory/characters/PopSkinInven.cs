/*
 * Lists the player's soldiers in a grid, with one face beside it. Entering the window fills the
 * grid. After a change of soldier a SkinItem finds the window through instance and calls
 * UpdatePopUp, which refreshes the cells in place instead of filling the grid again.
 */
namespace Game;

// The player's soldiers, beside the face of the one whom he wears.
public sealed class PopSkinInven : PopUpPage
{
    public static PopSkinInven? instance => Only<PopSkinInven>.Live;

    [Stored] public LobbyGrid objSkinInventoryGrid;
    [Stored] public Sprite uiSlotImage;
    [Stored] public Snug snug;

    public UserSlotType GetWeaponSlotMaster() => Lobby.GetWeaponSlotMaster();

    protected override void Created()
    {
        Only<PopSkinInven>.Offer(this);
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        ShowFace(Belongings.Master?.c_isn ?? 0);
        SetSkinInventory();
    }

    public void SetSkinInventory()
    {
        var soldiers = Belongings.Characters(Belongings.Soldiers);
        objSkinInventoryGrid.Refill(soldiers, objSkinInventoryGrid.AddSkinItem);
        snug.Fit(soldiers.Count);
    }

    public void UpdatePopUp()
    {
        foreach (var cell in objSkinInventoryGrid.Object.AllInChildren<SkinItem>()) cell.UpdateItemEnable();
        ShowFace(Me.lSelectedCharacterISN);
    }

    void ShowFace(long isn)
    {
        // When the registry finds no soldier, the face shown before stays.
        if (Registry.GetLobbyPlayer(isn) is { } soldier)
            uiSlotImage.SpriteName = UIUtil.GetCharIcon(soldier.GetCharacterItemCode(), "Slot");
    }
}
