namespace Game;

// Takes the weapon apart that the player has compared with his own. One that he has raised he keeps: he wins its material back, and it
// begins anew.
public sealed class PopWeaponDisassemble : SalvagePage
{
    const int ExtractText = 23024, TakeApartText = 23025, StaysText = 23095, GoneText = 23094;

    [Stored] public WeaponView view;
    [Stored] public Label uiHeading, uiAbout, uiGo;

    WeaponInven weapon;

    public static bool IsRaised(WeaponInven weapon) => QZManager.GetLevelFromExp(EExpType.Gun1Grade, weapon.exp) > 1;

    public static bool IsPossible(WeaponInven weapon) =>
        IsRaised(weapon) ? !Util.IsExpiryItem(weapon.itemcode) : PopWeaponBatchProcess.CanTakeApart(weapon);

    public override void EnterPopUp()
    {
        weapon = Me.GetWeaponFromIsn(MainInven.SeletedWeaponIsn);
        bool raised = IsRaised(weapon);
        view.Show(QZManager.GetWeaponSpec(weapon.isn, 0));
        uiHeading.Text = uiGo.Text = Text(raised ? ExtractText : TakeApartText);
        uiAbout.Text = Text(raised ? StaysText : GoneText);
        Show(raised ? Salvage.OutOf(weapon) : Salvage.Of([weapon]));
    }

    protected override Steps Work(QZManager.OnWebNetworkComplete done) => IsRaised(weapon)
        ? Data.WeaponExtraction(weapon.isn, weapon.itemcode, done) : Data.WeaponDisassembleOneRoutine(weapon.isn, weapon.itemcode, done);
}
