/*
 * Lists the soldiers who are free to be sent and passes the chosen one to POP_SendTroopsMain. The
 * OK button is active only while somebody is chosen, and every change of iSelectedSkinIsn here is
 * followed by setting it.
 */
namespace Game;

// Picks the soldier who goes on a dispatch.
public sealed class POP_CharacterSelect : PopUpPage
{
    const int Free = 1, Away = 2, Shown = 3;

    [Stored] public Listing charScrollview;
    [Stored] public Toggle uiSortLevel;     // on: the highest level first
    [Stored] public Button btn_ok;
    [Stored] public Snug snug;

    public long iSelectedSkinIsn { get; set; }

    public override void EnterPopUp()
    {
        // Set before the list is built, because the sort order is read from it.
        uiSortLevel.Value = true;
        SetSkinInventory();
    }

    public void SetSkinInventory()
    {
        iSelectedSkinIsn = 0;
        UpdateList();
    }

    /// <summary>
    /// Sorting anew keeps the choice; only SetSkinInventory clears it.
    /// </summary>
    [Handler]
    public void UpdateList()
    {
        var soldiers = GetCharacterISNList();
        snug.Fit(soldiers.isnlist.Count);
        soldiers.ShowIn(charScrollview);
        UIUtil.SetButtonActive(btn_ok, iSelectedSkinIsn != 0);
    }

    public void Select_Character(long isn)
    {
        iSelectedSkinIsn = isn;
        UIUtil.SetButtonActive(btn_ok, isn != 0);
        charScrollview.Redraw();
    }

    // Lent soldiers stay at home.
    public stCharSelectList GetCharacterISNList()
    {
        var free = Belongings.Characters(Belongings.Soldiers)
            .FindAll(isn => Registry.GetLobbyPlayer(isn) is { IsExpiry: false } soldier && isEquip(soldier) == Free);
        // The flag after each key means ascending, so the toggle is negated: on gives the highest
        // level first. Equal levels go by the lower serial.
        return new(SkinItem.InPicker,
            [.. free.Order(isn => Registry.GetLobbyPlayer(isn)!.CharacterInvenData!.level, !uiSortLevel.Value).Then(isn => isn, true)]);
    }

    public int isEquip(LobbyPlayer soldier)
    {
        long isn = soldier.CharacterInvenData?.isn ?? 0;
        // Away is asked first, so a soldier who is both away and worn counts as away.
        return Belongings.IsCharacterAway(isn) ? Away : Belongings.IsWorn(isn) ? Shown : Free;
    }

    [Handler]
    public void Click_OK()
    {
        if (iSelectedSkinIsn != 0 && POP_SendTroopsMain.instance != null) POP_SendTroopsMain.instance.SelectCharacter(iSelectedSkinIsn);
    }

    public override void ClosePopUp()
    {
        UIUtil.SetButtonActive(btn_ok, false);
        base.ClosePopUp();
    }
}
