namespace Game;

// Any of the player's characters; a press puts him into the slot that the inventory edits.
public sealed class CharacterItem : Component
{
    [Stored] public CharacterView view;
    [Stored] public Button uiBtn;
    [Stored] public SceneObject objInUse;
    [Stored] public SceneObject? objLock;
    [Stored] public Label? uiOwner;         // without it the cell never counts as in use

    public long itemIsn;
    readonly Errand errand = new(EPopUpMenu.POP_Stop);

    public void SetItem(long isn)
    {
        itemIsn = isn;
        bool used = IsInUse();
        view.Show(Registry.GetLobbyPlayer(isn));
        objInUse.Show(used);
        if (used) uiOwner.Show(Text(7069));
        objLock.Show(used);
        uiBtn.Enabled = !used;
    }

    public bool IsInUse() => uiOwner != null && Belongings.IsInSlot(itemIsn);

    [Handler]
    public void CharacterBtnClick() => errand.Start(done => Lobby.ChangeCharacter(itemIsn, done), ok =>
    {
        if (!ok) Refuse(LobbyUI.NotSavedText);
    });
}
