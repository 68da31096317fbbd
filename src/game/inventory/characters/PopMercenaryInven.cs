/*
 * Lists the player's mercenaries beside the face of his own character. EnterPopUp fills both,
 * while UpdatePopUp renews only the face.
 */
namespace Game;

// The player's mercenaries, beside the face of his own character.
public sealed class PopMercenaryInven : PopUpPage
{
    public static PopMercenaryInven? instance => Only<PopMercenaryInven>.Live;

    [Stored] public LobbyGrid objMercenaryInventoryGrid;
    [Stored] public Sprite uiSlotImage;

    protected override void Created()
    {
        Only<PopMercenaryInven>.Offer(this);
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        UpdatePopUp();
        objMercenaryInventoryGrid.Refill(Belongings.Characters(Belongings.Mercenaries), objMercenaryInventoryGrid.AddMercenaryItem);
    }

    public void UpdatePopUp()
    {
        // Without a character in the Master slot the face stays as it was.
        if (Belongings.Master is { } master)
            uiSlotImage.SpriteName = UIUtil.GetCharIcon(Registry.GetLobbyPlayer(master.c_isn)?.GetCharacterItemCode(), "Slot");
    }
}
