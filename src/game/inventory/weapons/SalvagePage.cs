namespace Game;

// Shows what the player gets for his weapons and what he pays, and hands it to him when he agrees.
public abstract class SalvagePage : PopUpPage
{
    const int GoldLacksText = 123, Gold = 1, RewardWindow = 111;

    [Stored] public GridItem[] parts = [];
    [Stored] public Label uiCost;
    [Stored] public Button uiGoBtn;

    readonly Errand errand = new(EPopUpMenu.POP_Stop);
    int cost;

    protected override void Created() => bPopUpOpen = true;

    protected void Show(Salvage salvage)
    {
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i].Object.Active = i < salvage.Parts.Count;
            if (i < salvage.Parts.Count) parts[i].SetItem(salvage.Parts[i].Item, salvage.Parts[i].Count);
        }
        cost = salvage.Cost;
        uiCost.Text = cost.Written();
        uiCost.Color = CanPay ? Theme.Paper : Theme.Ember;
        uiGoBtn.Enabled = salvage.Parts.Count > 0;
    }

    bool CanPay => UIUtil.CheckUserCash(Gold, cost) == UIUtil.Affordable;

    // Does the work on the server, one weapon after another. Says whether all went well.
    protected abstract Steps Work(QZManager.OnWebNetworkComplete done);

    [Handler]
    public void Click_Go()
    {
        if (!CanPay) Refuse(GoldLacksText);
        else errand.Start(WorkAndReload, Finish);
    }

    Steps WorkAndReload(QZManager.OnWebNetworkComplete done)
    {
        bool all = false;
        Data.ClearDisassembleInfo();
        yield return Wait.For(Work(ok => all = ok));
        yield return Wait.For(Data.UpdateUserBatchProcess(static _ => { }));
        done(all);
    }

    // The windows that led here show weapons that may be gone.
    void Finish(bool all)
    {
        Lobby.MatchingUserInfo();
        Lobby.UpdatePage();
        PopUps.AllClosePopup();
        if (Data.DisassembleInfo.Count > 0) ShowParts();
        if (!all) Refuse(LobbyUI.NotSavedText);
    }

    static void ShowParts()
    {
        PopUps.PopUpClick(EPopUpMenu.POP_SingleGetWnd, RewardWindow);
        if (PopUps.FindPopup(EPopUpMenu.POP_SingleGetWnd) is not Pop_SingleGetWnd window) return;
        foreach (var part in Data.DisassembleInfo) window.AddItem(part.itemcode, part.use_cnt, part.isn);
        window.ShowButton(0);
        window.OpenUI();
    }
}
