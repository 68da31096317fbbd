namespace Game;

// One of the player's soldiers in the warehouse.
public sealed class WH_SkinItem : Component
{
    [Stored] public CharacterView view;
    [Stored] public Button uiBtn;
    [Stored] public SceneObject objEquip, objDispatch;

    public long itemIsn;

    public bool EquipCheck() => Belongings.CountsAsWorn(itemIsn);
    public bool isMainCharacter() => Belongings.IsWorn(itemIsn);

    public void SetItem(long isn)
    {
        itemIsn = isn;
        view.Show(Registry.GetLobbyPlayer(isn));
        ShowMarks(EquipCheck());
    }

    // For a list in which he can only be chosen while he is free.
    public void UpdateItemEnable()
    {
        ShowMarks(isMainCharacter());
        uiBtn.Enabled = !objDispatch.Active && !objEquip.Active;
    }

    void ShowMarks(bool worn)
    {
        objDispatch.Active = Belongings.IsCharacterAway(itemIsn);
        objEquip.Active = worn && !objDispatch.Active;
    }

    [Handler]
    public void DetailViewBtnClick()
    {
        (Lobby.iViewCharacterIsn, Lobby.iPlaceView) = (itemIsn, PopSkinDetailView.Owned);
        PopUps.PopUpClick(EPopUpMenu.POP_SkinDetailView);
    }
}
