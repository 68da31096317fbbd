/*
 * Draws one soldier as a cell and passes presses on to the screen concerned. The cell is filled
 * through Draw or directly through SetItem; clickType then decides which screen is asked whether
 * he is selected, and which is told of a press. Wearing him goes through the lobby, whose callback
 * lets PopSkinInven refresh its cells with UpdateItemEnable.
 */
namespace Game;

// One of the player's soldiers in a list: to wear him, or to send him on a dispatch.
public sealed class SkinItem : JX_ScrollObject
{
    public const int OnPage = 0, InPicker = 1;      // kinds of click

    [Stored] public CharacterView view;
    [Stored] public Button[] buttons = [];
    [Stored] public SceneObject objEquip, objDispatch;
    [Stored] public SceneObject? objSelect;

    public long itemIsn;
    public int clickType;

    static POP_CharacterSelect? Picker => PopUps.FindPopup(EPopUpMenu.POP_SelectCharacter) as POP_CharacterSelect;

    public override void Draw(object? data, poolingInfo drawData)
    {
        // An index past the end of the list leaves the cell as it was.
        if (data is stCharSelectList list && drawData.dataIndex < list.isnlist.Count)
            SetItem(list.isnlist[drawData.dataIndex], list.clickType);
    }

    public void SetItem(long isn, int clickType)
    {
        (itemIsn, this.clickType) = (isn, clickType);
        var soldier = Registry.GetLobbyPlayer(isn);
        view.Show(soldier);
        // Comes before UpdateItemEnable, which reads view.IsLocked to enable the buttons.
        view.ShowLock(ItemLock.ByContent(soldier?.GetCharacterItemCode() ?? ""));
        objSelect.Show(IsSelectCharacter(isn));
        UpdateItemEnable();
    }

    // The worn one can be chosen again while a mercenary has his slot: that is his way back.
    public void UpdateItemEnable()
    {
        bool away = Belongings.IsCharacterAway(itemIsn), worn = isMainCharacter();
        objDispatch.Show(away);
        objEquip.Show(worn && !away);
        foreach (var button in buttons) button.Enabled = !away && !view.IsLocked && !(worn && Belongings.Master?.c_isn == itemIsn);
    }

    public bool isMainCharacter() => Belongings.IsWorn(itemIsn);

    public bool IsSelectCharacter(long isn) => clickType switch
    {
        OnPage => MainCharacterInven.instance != null && MainCharacterInven.instance.iSelectedSkinIsn == isn,
        InPicker => Picker != null && Picker.iSelectedSkinIsn == isn,
        _ => false,
    };

    [Handler]
    public void SelectSkinBtnClick()
    {
        // In the picker, a press on the soldier already selected sends 0 in place of his isn; the
        // page gets the isn either way.
        if (clickType == InPicker && Picker != null) Picker.Select_Character(IsSelectCharacter(itemIsn) ? 0 : itemIsn);
        else if (clickType == OnPage && MainCharacterInven.instance != null) MainCharacterInven.instance.SelectSkin(itemIsn);
    }

    [Handler]
    public void ChangeSkinBtnClick() => Lobby.WearSkin(itemIsn, static () =>
    {
        if (PopSkinInven.instance != null) PopSkinInven.instance.UpdatePopUp();
    });
}
