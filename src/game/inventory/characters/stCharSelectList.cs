namespace Game;

// Characters in the order of a list, and what a press on one of their cells is to do.
public sealed class stCharSelectList(int clickType, List<long> isnlist)
{
    public int clickType { get; set; } = clickType;
    public List<long> isnlist { get; set; } = isnlist;

    public void ShowIn(Listing list) => list.Show(isnlist, (SkinItem cell, long isn) => cell.SetItem(isn, clickType));
}
