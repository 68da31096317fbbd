/*
 * Collects received items into cells and lets the player page through them until he confirms.
 * EnterPopUp must run first: it takes the cells from the grid, empties the list and hides the
 * button. AddListToIndex then adds or merges an item and redraws, and the page buttons go through
 * TurnTo to the same RefrushDraw.
 */
namespace Game;

// What the player has received, in pages; equal things share a cell. Who opens it adds them, and then shows the button.
public sealed class PopMailConfirmation : PopUpPage
{
    public sealed class MailRewardItem(ovItemInfo item, int cnt)
    {
        public readonly ovItemInfo item = item;
        public int cnt = cnt;
    }

    [Stored] public Grid uiGrid;
    [Stored] public SceneObject bt_ok;
    [Stored] public Button bt_pagebackbtn, bt_pagenextbtn;

    public readonly List<MailRewardItem> data = [];
    public readonly List<PopMailRewardItem> ui = [];
    /// <summary>
    /// The 10 holds only until Init replaces it with the number of cells in the grid.
    /// </summary>
    public int pageno, page_max_Item = 10;
    bool bGetClick = true;      // the button has been used, or the window is not entered yet

    /// <summary>
    /// The last page, counted from 0: with 10 cells, 10 items give 9 / 10 = 0 and 11 give 1. The
    /// grid needs at least one cell, as its count is the divisor.
    /// </summary>
    public int maxpage => Math.Max(data.Count - 1, 0) / page_max_Item;

    public override void EnterPopUp()
    {
        // Fills ui, which ResetEffect walks through, so it has to come first.
        Init();
        ResetEffect();
        data.Clear();
        bGetClick = bt_ok.Active = false;
    }

    public void Init()
    {
        ui.Clear();
        foreach (var child in uiGrid.Object.Children)
        {
            // Each child of the grid must carry a PopMailRewardItem.
            ui.Add(child.Get<PopMailRewardItem>()!);
            child.Active = false;
        }
        (pageno, page_max_Item) = (0, ui.Count);
        UIUtil.SetButtonActive(bt_pagebackbtn, false);
        UIUtil.SetButtonActive(bt_pagenextbtn, false);
    }

    public void AddListToIndex(ovItemInfo itemInfo, int itemcnt)
    {
        // Equal means the same iFactoryIndex: 3 and then 2 of an item become 5 in the cell of the
        // first.
        if (data.Find(reward => reward.item.iFactoryIndex == itemInfo.iFactoryIndex) is { } same) same.cnt += itemcnt;
        else data.Add(new(itemInfo, itemcnt));
        RefrushDraw();
        Util.PlaySound(Cue.Reward, UISound.Trigger.Custom);
    }

    public void RefrushDraw()
    {
        for (int cell = 0; cell < ui.Count; cell++)
        {
            int place = pageno * page_max_Item + cell;
            ui[cell].Object.Active = place < data.Count;
            if (place < data.Count) ui[cell].SetItem(data[place].item.itemcode, data[place].cnt);
        }
        uiGrid.Reposition();
        UIUtil.SetButtonActive(bt_pagebackbtn, pageno > 0);
        UIUtil.SetButtonActive(bt_pagenextbtn, pageno < maxpage);
    }

    [Handler] public void Btn_Prev() => TurnTo(Math.Max(pageno - 1, 0));
    [Handler] public void Btn_Next() => TurnTo(Math.Min(pageno + 1, maxpage));

    void TurnTo(int page)
    {
        // A press at either end stays on the page and leaves running effects alone.
        if (page != pageno) ResetEffect();
        pageno = page;
        RefrushDraw();
    }

    public void ResetEffect()
    {
        foreach (var cell in ui) cell.ResetEffect();
    }

    [Handler]
    public void GetBtnClick()
    {
        // Only the first press after EnterPopUp closes the window.
        if (bGetClick) return;
        bGetClick = true;
        ClosePopUp();
    }

    public override void ClosePopUp()
    {
        pageno = 0;
        base.ClosePopUp();
    }
}
