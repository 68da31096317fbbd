/*
 * Sits between a JX_ScrollView and a draw callback and translates keys through its own sort order.
 * Init hands its callbacks to a list without a grid; the list then calls DrawItems, which changes
 * the keys and passes the records to dfunc. Sorting changes this order alone, so the cells show it
 * only after a refresh.
 */
namespace Game;

// Keeps a display order of its own in front of a recycled list.
public sealed class JX_ScrollViewController : Component
{
    [Stored] public JX_ScrollView? scrollview;
    [Stored] public JX_ScrollGrid? grid;
    public JX_ScrollView.DrawItemFunc? dfunc;

    readonly stSortInfo sortInfo = new();

    public List<int> sortList => sortInfo.sortList;

    // A list that has a grid by itself keeps its own callbacks.
    public void Init(int size, JX_ScrollView.CreateUIFunc? createFunc, JX_ScrollView.DrawItemFunc? drawFunc)
    {
        sortInfo.InitializeContentList(size);
        if (scrollview == null) return;
        scrollview.Init(size);
        if (scrollview.Grid != null || grid == null) return;
        dfunc = drawFunc;
        // This only registers; the cells are made when a later Refresh finds that the list has
        // none.
        scrollview.RegisterValues(grid, createFunc ?? CreateItems, DrawItems);
    }

    public void CreateItems(JX_ScrollGrid grid, int create_cnt)
    {
        if (scrollview != null) scrollview.CreateItems(grid, create_cnt);
    }

    public void DrawItems(JX_ScrollGrid grid, poolingInfo[] drawInfo)
    {
        foreach (var record in drawInfo)
        {
            if (record.dataIndex < 0 || record.dataIndex >= sortList.Count) return;
            // The list's key is a place in this order: with 4, 0, 3 here, key 2 becomes 3. The
            // list sets the key anew before each draw, so it is not translated twice.
            record.dataIndex = sortList[record.dataIndex];
        }
        dfunc?.Invoke(grid, drawInfo);
    }

    public void Refresh(bool isInit = false)
    {
        if (scrollview != null) scrollview.Refresh(sortList.Count);
    }

    public void Sort(stSortInfo.onCompleteSortc? sortFunc, int _compareSize) => sortInfo.Sort(sortFunc, _compareSize);
    public void Sort(stSortInfo.onCompleteSortc? sortFunc, int[]? __sortKey) => sortInfo.Sort(sortFunc, __sortKey);

    public void Draw_AfterSorting(stSortInfo.onCompleteSortc? sortFunc, int _compareSize)
    {
        Sort(sortFunc, _compareSize);
        if (scrollview != null) scrollview.Refresh();
    }

    public void Draw_AfterSorting(stSortInfo.onCompleteSortc? sortFunc, int[]? __sortKey)
    {
        Sort(sortFunc, __sortKey);
        if (scrollview != null) scrollview.Refresh();
    }
}
