/*
 * Shows one mercenary in a list cell, with its buttons disabled while he already holds one of the
 * player's three slots. SetItem fills the cell, one button opens the comparison by way of
 * MainCharacterInven, and the other has the lobby seat him.
 */
namespace Game;

// One of the player's mercenaries: to be compared with his own character, or to be seated beside him.
public sealed class MercenaryItem : Component
{
    [Stored] public CharacterView view;
    [Stored] public Button[] buttons = [];
    [Stored] public SceneObject objEquip;
    [Stored] public Label uiPlace;         // where he serves

    public long itemIsn;

    public void SetItem(long isn)
    {
        itemIsn = isn;
        var mercenary = Registry.GetLobbyPlayer(isn);
        var info = CharacterView.RecordOf(mercenary);
        if (info == null)
        {
            Log.Warn("Characterinfo is null : SetItem() + factoryindex");
            return;
        }
        view.Show(mercenary);
        view.ShowPoints(QZManager.GetCharacterDefPoint(mercenary, info.iFactoryIndex, UserSlotType.Mercenary1, 0));
        // The cell starts as free, because UpdateItemEnable can only mark it as taken.
        objEquip.Show(false);
        foreach (var button in buttons) button.Enabled = true;
        UpdateItemEnable(UserSlotType.Master);      // one record cannot stand in two slots
        UpdateItemEnable(UserSlotType.Mercenary1);
        UpdateItemEnable(UserSlotType.Mercenary2);
    }

    public void UpdateItemEnable(UserSlotType type)
    {
        if (!Belongings.Carries(type, itemIsn)) return;
        foreach (var button in buttons) button.Enabled = false;
        objEquip.Show(true);
        uiPlace.Show(Text(type == UserSlotType.Master ? 23027 : 23028));
    }

    [Handler]
    public void SelectMercenaryBtnClick()
    {
        if (MainCharacterInven.instance == null) return;
        // Stored before the pop-up opens, since PopCharacterChange reads it from there.
        MainCharacterInven.instance.iSelectedMercenaryIsn = itemIsn;
        // Without a character of his own there is nobody to compare with, so the choice is only
        // stored.
        if (Belongings.Master != null) PopUps.PopUpClick(EPopUpMenu.POP_CharacterChange);
    }

    [Handler] public void ChangeMercenaryBtnClick() => Lobby.SeatMercenary(itemIsn);
}
