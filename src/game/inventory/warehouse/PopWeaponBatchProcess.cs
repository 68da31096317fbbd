/*
 * Lists the spare weapons and keeps the serials of those that the player ticks, for the windows
 * that sell them or take them apart. EnterPopUp clears the star filters, fits the height and draws
 * an empty choice. A press in a cell goes to CheckWeaponList and a change of stars to ToggleGrade;
 * both change SelectWeaponList, from which ShowSum and the marks are worked out. The sale and
 * disassembly buttons test the whole choice before the next window opens.
 */
using System.Numerics;

namespace Game;

// The player ticks the weapons that he wants to sell or take apart.
public sealed class PopWeaponBatchProcess : PopUpPage
{
    public readonly record struct SelectWeaponData(long isn, string itemcode);

    public static PopWeaponBatchProcess? instance => Only<PopWeaponBatchProcess>.Live;

    [Stored] public Listing saleScrollView;
    [Stored] public Label uiSelectCount, uiSaleMoney;
    [Stored] public Button uiSaleBtn, uiDisassembleBtn;
    [Stored] public Toggle[] uiGradeToggle = [];                // of one, two, three stars

    public bool bGradeCheckA, bGradeCheckB, bGradeCheckC;       // only weapons of so many stars; none: all
    public readonly List<SelectWeaponData> SelectWeaponList = [];
    bool sortsForSale = true;
    int iSaleMoney;
    /// <summary>
    /// By how much the window is already lowered, so that FitHeight applies only the difference
    /// when it opens again.
    /// </summary>
    float lowered;

    public int GetTotalSaleMoney => iSaleMoney;
    public int GetSelectCount => SelectWeaponList.Count;
    public int WeaponListSize => SelectWeaponList.Count;

    public long GetWeaponListIsn(int i) => SelectWeaponList[i].isn;
    public string GetWeaponListCode(int i) => SelectWeaponList[i].itemcode;
    public bool IsInList(long isn) => SelectWeaponList.Exists(ticked => ticked.isn == isn);

    public void defaultWeaponSort() => SaleWeaponSort();
    /// <summary>
    /// Only notes the order; the list shows it the next time SetSaleWeaponGrid runs.
    /// </summary>
    public void SaleWeaponSort() => sortsForSale = true;
    public void DissassembleWeaponSort() => sortsForSale = false;

    protected override void Created()
    {
        Only<PopWeaponBatchProcess>.Offer(this);
        bPopUpOpen = true;
    }

    public override void EnterPopUp()
    {
        defaultWeaponSort();
        foreach (var toggle in uiGradeToggle) toggle.Value = false;
        // The filters go before Offered is counted, because it leaves out weapons whose stars are
        // not ticked.
        bGradeCheckA = bGradeCheckB = bGradeCheckC = false;
        FitHeight(Offered().Count);
        UpdateBatchProcess();
    }

    // Few weapons need no tall window.
    void FitHeight(int weapons)
    {
        const int PerLine = 7, Lines = 3, LineHeight = 158;
        // Ten weapons need (10 + 6) / 7 = 2 lines, so the window is lowered by one line, 158. If
        // 20 weapons are offered next time, less is 0 and change is -158, which gives the height
        // back. No weapons still leave one line.
        float less = (Lines - Math.Clamp((weapons + PerLine - 1) / PerLine, 1, Lines)) * LineHeight, change = less - lowered;
        lowered = less;
        Object.Get<Sprite>()!.Height -= change;
        saleScrollView.Object.Get<Widget>()!.Height -= change;
        // Parts far from the middle follow the edges by half the change: with change 158, one at
        // 300 goes to 221 and one at -300 to -221. Those nearer than a line stay.
        foreach (var part in Object.Children)
            if (MathF.Abs(part.LocalPosition.Y) > LineHeight) part.LocalPosition -= Vector3.UnitY * (MathF.Sign(part.LocalPosition.Y) * change / 2);
    }

    public void UpdateBatchProcess()
    {
        ClearWeaponList();
        SetSaleWeaponGrid();
    }

    // What is no longer seen is no longer ticked.
    [Handler]
    public void ToggleGrade()
    {
        (bGradeCheckA, bGradeCheckB, bGradeCheckC) = (uiGradeToggle[0].Value, uiGradeToggle[1].Value, uiGradeToggle[2].Value);
        // The flags are already new here, so a tick whose weapon the filter now hides is dropped,
        // and the sum has to follow.
        SelectWeaponList.RemoveAll(ticked => !CanBatchProcess(ticked.isn, true));
        ShowSum();
        SetSaleWeaponGrid();
    }

    void ClearWeaponList()
    {
        SelectWeaponList.Clear();
        ShowSum();
    }

    void SetSaleWeaponGrid()
    {
        saleScrollView.Show(WeaponOrder.ForSale(Offered(), sortsForSale), (WH_WeaponItem cell, WeaponInven weapon) =>
        {
            cell.SetItem(weapon.isn, WH_WeaponItem.Ticks);
            // Read from the list of ticks each time a cell is drawn, so the mark belongs to the
            // weapon and not to the cell.
            cell.ControlSelectMark(IsInList(weapon.isn));
        });
    }

    List<WeaponInven> Offered() => Me.WeaponInvenData.FindAll(weapon => Belongings.IsSpare(weapon.isn) && CanBatchProcess(weapon, true));

    // Nobody is left without his weapon.
    public bool IsEquip(long isn) => Util.IsEquip(isn) || Belongings.IsWeaponAway(isn);

    /// <summary>
    /// For a sale an improved weapon may go along; for taking apart it may not. A weapon with 0
    /// stars counts as one of one star.
    /// </summary>
    public bool CanBatchProcess(long isn, bool sale) => CanBatchProcess(Me.GetWeaponFromIsn(isn), sale);

    bool CanBatchProcess(WeaponInven weapon, bool sale) =>
        !HasCartridge(weapon) && (sale || !IsImproved(weapon)) && IsAcceptWeaponGrade(Math.Max(1, weapon.gun_star));

    // The same for a single weapon, whatever the list shows.
    public static bool CanTakeApart(WeaponInven weapon) => Belongings.IsSpare(weapon.isn) && !HasCartridge(weapon) && !IsImproved(weapon);

    static bool HasCartridge(WeaponInven weapon)
    {
        for (int socket = 0; socket < 6; socket++)
            if (weapon.GetCartridgeIsn(socket) != 0) return true;
        return false;
    }

    /// <summary>
    /// Level 1 is the start, for the weapon and for each of its five parts; anything above it
    /// counts as improved. A weapon whose part is null is judged by its experience alone.
    /// </summary>
    static bool IsImproved(WeaponInven weapon) => QZManager.GetLevelFromExp(EExpType.Gun1Grade, weapon.exp) > 1
        || weapon.part is { a_level: > 1 } or { b_level: > 1 } or { c_level: > 1 } or { d_level: > 1 } or { e_level: > 1 };

    public bool IsAcceptWeaponGrade(WeaponSpec weapon) => IsAcceptWeaponGrade(weapon.weaponGunStar);

    /// <summary>
    /// With no filter set any number of stars passes. With only the first set one star passes and
    /// two do not, and numbers outside 1 to 3 fail as soon as one filter is set.
    /// </summary>
    bool IsAcceptWeaponGrade(int stars) =>
        !(bGradeCheckA || bGradeCheckB || bGradeCheckC)
            || stars switch { 1 => bGradeCheckA, 2 => bGradeCheckB, 3 => bGradeCheckC, _ => false };

    // Ticks go by serial: the list uses its cells again for other weapons.
    public void CheckWeaponList(long isn, string itemcode)
    {
        // RemoveAll tells how many it took out: 0 means that the weapon was not ticked, so it is
        // added. A second press thus undoes the first.
        if (SelectWeaponList.RemoveAll(ticked => ticked.isn == isn) == 0) SelectWeaponList.Add(new(isn, itemcode));
        ShowSum();
        saleScrollView.Redraw();
    }

    void ShowSum()
    {
        // Added up afresh from the ticks instead of being carried along, so it cannot drift when
        // the filter drops several at once.
        iSaleMoney = 0;
        foreach (var ticked in SelectWeaponList) iSaleMoney += Belongings.SalePrice(ticked.isn);
        (uiSelectCount.Text, uiSaleMoney.Text) = (Text(23030, GetSelectCount), GetTotalSaleMoney.Written());
        uiSaleBtn.Enabled = uiDisassembleBtn.Enabled = GetSelectCount > 0;
    }

    /// <summary>
    /// An empty choice fails before the weapons are tested, so neither window opens with nothing to
    /// work on.
    /// </summary>
    public bool Check_Process() =>
        GetSelectCount > 0 && Util.Check_ImpossibleChangeWeapon(Me, true, [.. SelectWeaponList.ConvertAll(ticked => ticked.isn)]);

    [Handler]
    public void SaleBtnClick()
    {
        if (Check_Process()) PopUps.PopUpClick(EPopUpMenu.POP_WeaponBatchSale);
    }

    [Handler]
    public void DisassembleBtnClick()
    {
        if (Check_Process()) Lobby.PopupBtnClick(EPopUpMenu.POP_WeaponBatchDisassemble);
    }
}
