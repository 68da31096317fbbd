/*
 * Shows the number and total price of the weapons ticked in PopWeaponBatchProcess, and on a press
 * sends their sales one after another through the errand. SellAll gathers the answers into one
 * flag; Sold then refreshes the lobby and the selection window before closing this one and telling
 * the result.
 */
namespace Game;

// Asks once more, then sells the ticked weapons one by one. One that the server refuses does not keep the others.
public sealed class PopWeaponBatchSale : PopUpPage
{
    [Stored] public Label uiCount, uiMoney;

    readonly Errand errand = new(EPopUpMenu.POP_Stop);

    static PopWeaponBatchProcess Batch => PopWeaponBatchProcess.instance!;

    protected override void Created() => bPopUpOpen = true;

    public override void EnterPopUp() =>
        (uiCount.Text, uiMoney.Text) = (Text(23031, Batch.GetSelectCount), Batch.GetTotalSaleMoney.Written());

    [Handler] public void SaleBtnClick() => errand.Start(SellAll, Sold);

    static Steps SellAll(QZManager.OnWebNetworkComplete done)
    {
        // One refusal keeps it false: the answers true, false, true give false.
        bool all = true;
        // The copy keeps the loop steady if the selection changes while a sale is awaited.
        foreach (var (isn, itemcode) in Batch.SelectWeaponList.ToArray())
            yield return Wait.For(Data.ItemSaleOneRoutine(itemcode, isn, ok => all &= ok));
        yield return Wait.For(Data.UpdateUserBatchProcess(static _ => { }));
        done(all);
    }

    void Sold(bool all)
    {
        if (!all) Log.Write("BatchSale() 실패");
        Lobby.MatchingUserInfo();
        Lobby.UpdatePage();
        Batch.UpdateBatchProcess();
        CloseItself();
        Say(all, PopSale.SoldText, PopSale.NotSoldText);
    }
}
