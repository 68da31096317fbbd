/*
 * Lets the player choose one weapon out of a box and fetches it from the server. The box's code
 * comes through Lobby.strWeaponSelectItemCode, and the text given on opening tells whether it lies
 * in a mail. Cells in the grid report presses to CheckWeaponList, and every change of the choice
 * passes through Choose, which keeps code, stars, marked cell and buttons in step. The take button
 * sends the choice, and Taken opens the window for the new weapon.
 */
namespace Game;

// A box out of which the player takes one weapon. It lies in his mail, or in his inventory.
public sealed class PopWeaponSelect : PopUpPage
{
    public static PopWeaponSelect? instance => Only<PopWeaponSelect>.Live;

    [Stored] public SceneObject objWeaponInfo;
    [Stored] public WeaponView view;
    [Stored] public SceneObject objHint;        // in its place until something is chosen
    [Stored] public GunComparison guns;         // he chooses for good: what it has against his own stands there before
    [Stored] public LobbyGrid objGrid;
    [Stored] public Button uiTakeBtn;

    string strSelectTableCode = "", strSelectWeaponCode = "";
    int iSelectWeaponGunstar;
    WeaponItem? objSelectWeapon;
    /// <summary>
    /// Null for a box in the inventory. A number, even 0, sends the request by way of the mail.
    /// </summary>
    long? mail_box_seq;
    readonly Errand errand = new();

    // Whether it is a box with a weapon to choose.
    public static bool IsFor(ovItemInfo item) => item.itemcode.StartsWith("FU");

    // For a box that lies in this mail.
    public static void Open(string box, long mail)
    {
        Lobby.strWeaponSelectItemCode = box;
        PopUps.PopUpClick(EPopUpMenu.POP_WeaponSelect, mail.ToString());
    }

    /// <summary>
    /// The cells reach this window through instance, so it has to be offered before one of them is
    /// pressed.
    /// </summary>
    protected override void Created() => Only<PopWeaponSelect>.Offer(this);

    public override void EnterPopUp() => Enter(null);
    /// <summary>
    /// Text that is no number gives mail 0, which still counts as a mail and not as the inventory.
    /// </summary>
    public override void EnterPopUp(string type) => Enter(long.TryParse(type, out long mail) ? mail : 0);

    void Enter(long? mail)
    {
        (mail_box_seq, strSelectTableCode) = (mail, Lobby.strWeaponSelectItemCode);
        // Takes back the choice from an earlier opening before the grid gets its new cells.
        Choose("", 0, null);
        var box = QZManager.GetWeaponSelectTable(strSelectTableCode);
        // A box without a table gives an empty grid.
        List<ovWeaponSelectTable.ItemData> rows = box == null ? [] : [.. box.TableData];
        objGrid.Refill(rows, row => objGrid.AddWeaponItem(GameFactory.FindItem(row.itemcode)!, row.gunstar));
    }

    public bool IsInSelect(string itemcode) => itemcode == strSelectWeaponCode;

    // The chosen one again takes the choice back.
    public void CheckWeaponList(string itemcode, int gunstar, SceneObject cell)
    {
        if (IsInSelect(itemcode)) Choose("", 0, null);
        else Choose(itemcode, gunstar, cell.Get<WeaponItem>());
    }

    void Choose(string itemcode, int gunstar, WeaponItem? cell)
    {
        // The old cell must lose its mark before the field is overwritten, for afterwards nothing
        // here leads back to it.
        if (objSelectWeapon != null) objSelectWeapon.DeactivateSelect();
        (strSelectWeaponCode, iSelectWeaponGunstar, objSelectWeapon) = (itemcode, gunstar, cell);
        // The cell decides whether something is chosen: with null the information and the button
        // go, the hint comes, and the comparison gets an empty weapon.
        objWeaponInfo.Active = uiTakeBtn.Enabled = cell != null;
        objHint.Active = cell == null;
        guns.Show(cell != null ? QZManager.GetWeaponSpecForExLevel(itemcode, 1) : new());
        if (cell == null) return;
        cell.ActivateSelect();
        var weapon = QZManager.GetWeaponSpec(itemcode);
        view.Show(weapon);
        view.ShowOfferedPoints(weapon);
    }

    [Handler] public void DetailViewBtnClick() => PopWeaponDetailView.OpenUnowned(strSelectWeaponCode);

    [Handler]
    public void WeaponSelectBtnClick()
    {
        if (strSelectWeaponCode == "") return;
        int box = Util.GetFactoryIndexFromItemCode(strSelectTableCode), weapon = Util.GetFactoryIndexFromItemCode(strSelectWeaponCode);
        // The mail request names the mail and the weapon; the one for the inventory names the box,
        // a count of 1 and the stars as well.
        errand.Start(done => mail_box_seq is { } mail
            ? Data.MailGetItemSelect(mail, weapon, done) : Data.GetItemSelect(box, weapon, 1, iSelectWeaponGunstar, done), Taken);
    }

    void Taken(bool ok)
    {
        // The choice is still read from the fields further down, after the window has closed.
        CloseItself();
        if (!ok)
        {
            Refuse(132);
            return;
        }
        (Lobby.strNewItemcCode, Lobby.iNewWeaponGunStar) = (strSelectWeaponCode, iSelectWeaponGunstar);
        PopUps.PopUpClick(EPopUpMenu.POP_GetWeapon);
    }
}
