namespace Game;

// Takes the ticked weapons apart. It names those that stay: somebody has improved them.
public sealed class PopWeaponBatchDisassemble : SalvagePage
{
    const int CountText = 23096, StayText = 23097;

    [Stored] public Label uiCount, uiStaying;

    List<WeaponInven> weapons = [];

    static PopWeaponBatchProcess Batch => PopWeaponBatchProcess.instance!;

    public override void EnterPopUp()
    {
        var ticked = Batch.SelectWeaponList.ConvertAll(one => Me.GetWeaponFromIsn(one.isn));
        weapons = ticked.FindAll(PopWeaponBatchProcess.CanTakeApart);
        var staying = ticked.FindAll(weapon => !weapons.Contains(weapon)).ConvertAll(weapon => QZManager.GetWeaponSpec(weapon.isn, 0).weaponName);
        uiCount.Text = Text(CountText, weapons.Count);
        uiStaying.Text = staying.Count == 0 ? "" : Text(StayText, string.Join(", ", staying));
        Show(Salvage.Of(weapons));
    }

    // One that the server refuses does not keep the others.
    protected override Steps Work(QZManager.OnWebNetworkComplete done)
    {
        bool all = true;
        foreach (var weapon in weapons)
            yield return Wait.For(Data.WeaponDisassembleOneRoutine(weapon.isn, weapon.itemcode, ok => all &= ok));
        done(all);
    }
}
