namespace Game;

// A list of any length with no more cells than the view shows and one line to spare: cells that leave at one end come in at the
// other with new data. The display order is sortList: the key of the data that each row shows.
public partial class JX_ScrollView : ScrollArea
{
    // Has to put so many new cells below the grid.
    public delegate void CreateUIFunc(JX_ScrollGrid grid, int create_cnt);

    // Has to draw the cell of each record with the data of its key.
    public delegate void DrawItemFunc(JX_ScrollGrid grid, poolingInfo[] drawInfo);

    // The list created last.
    public static JX_ScrollView? instance;
    static readonly bool reset = Statics.OnReset(() => instance = null);

    [Stored] protected int dataSize;
    [Stored] protected JX_ScrollGrid objgrid;

    public readonly List<poolingInfo> m_Viewlist = [];
    public CreateUIFunc? createfunc;
    public DrawItemFunc? draw_func;
    protected stSortInfo sortInfo = new();
    protected object? dataReference;

    public List<int> sortList => sortInfo.sortList;
    public object? DataReference => dataReference;
    public JX_ScrollGrid Grid => objgrid;

    // Setting it draws the list from its start, with as many rows as the display order has.
    public int DataSize
    {
        get => dataSize;
        set
        {
            dataSize = value;
            Refresh(true);
        }
    }

    protected override void Created()
    {
        instance = this;
        createfunc ??= CreateItems;
        if (dataSize <= 0 || Grid == null) return;
        Layout();
        ResetPosition();
    }

    public void Init(int itemcnt)
    {
        if (Grid == null) return;
        createfunc ??= CreateItems;
        _Init(itemcnt);
    }

    public void Init(int itemcnt, JX_ScrollGrid grid, CreateUIFunc? _createUIFunc = null, DrawItemFunc? _drawFunc = null)
    {
        RegisterValues(grid, _createUIFunc ?? CreateItems, _drawFunc);
        _Init(itemcnt);
    }

    public void Init<T>(int itemcnt, T _dataReference) where T : class
    {
        if (Grid == null) return;
        dataReference = _dataReference;
        Init(itemcnt);
    }

    public void Init<T>(T _dataReference, int itemcnt, JX_ScrollGrid grid,
        CreateUIFunc? _createUIFunc = null, DrawItemFunc? _drawFunc = null) where T : class
    {
        dataReference = _dataReference;
        Init(itemcnt, grid, _createUIFunc, _drawFunc);
    }

    // Shows so many rows from the first one on, in the middle of the view.
    public void Fill(int rows, object? reference = null)
    {
        if (Grid == null) return;
        dataReference = reference ?? dataReference;
        Grid.CentreColumns();
        Init(rows);
    }

    // Draws the rows anew, which may be more or fewer now; the list stays where it stands.
    public void Refill(int rows)
    {
        if (rows == dataSize && rows > 0)
        {
            Refresh();
            return;
        }
        float head = dataSize > 0 ? newScrollPos * (line_count - Panel.BaseClip.Size.Y / Math.Max(1, itemHeight)) : 0;
        Fill(rows);
        if (rows > 0 && head > 0) RefreshForIndex(0, head);
    }

    public void RegisterValues(JX_ScrollGrid grid, CreateUIFunc? _createUIFunc, DrawItemFunc? _drawFunc) =>
        (objgrid, createfunc, draw_func) = (grid, _createUIFunc, _drawFunc);

    public void SetGrid(JX_ScrollGrid _grid, int _dataSize) => objgrid = _grid;

    public void CreateItems(JX_ScrollGrid grid, int create_cnt)
    {
        var maker = grid.Object.Get<LobbyGrid>();
        if (maker == null) return;
        for (int i = 0; i < create_cnt; i++) maker.AddItem();
    }

    void _Init(int itemcnt)
    {
        sortInfo.InitializeContentList(itemcnt);
        dataSize = itemcnt;
        ResetPosition();
        SettingLine();

        var cells = Grid.Object.Children;
        if (createfunc != null && cells.Count < uiSize) createfunc(Grid, uiSize - cells.Count);
        if (createfunc == null) while (cells.Count > uiSize) cells[cells.Count - 1].DestroyNow();
        m_Viewlist.Clear();
        for (int i = 0; i < Math.Min(uiSize, cells.Count); i++) m_Viewlist.Add(new(cells[i]));
        Layout();
        DrawData(m_Viewlist);
        if (itemcnt == 0 && VerticalBar != null) VerticalBar.Object.Active = false;     // without rows nothing has measured it
    }

    void Layout()
    {
        SettingLine();
        SetHead(GetHeadAxis());
        InvalidateBounds();
        RefreshLine(true);
        ResetPosition();
    }

    // Draws the rows of the display order anew, from the start or where the list stands.
    public void Refresh(bool isResetPosition = false, object? _datareference = null) =>
        Refresh(sortList.Count, sortList.Count, isResetPosition, _datareference);

    // The same with another number of rows.
    public void Refresh(int _datasize, bool isResetPosition = false, object? _datareference = null) =>
        Refresh(_datasize, _datasize, isResetPosition, _datareference);

    void Refresh(int rows, int rebuilt, bool isResetPosition, object? reference)
    {
        if (reference != null) dataReference = reference;
        if (Grid == null) return;
        if (uiSize < 1 || Grid.Object.Children.Count != uiSize)
        {
            Init(rebuilt);
            return;
        }
        bool same = dataSize == sortList.Count;
        dataSize = rows;
        InvalidateBounds();
        if (same) DrawData(m_Viewlist);
        else _Refresh();
        if (isResetPosition)
        {
            ResetPosition();
            UpdateScrollView();
        }
        Grid.Reposition();
    }

    // Another number of rows: the list stays at its share of the way.
    void _Refresh()
    {
        var at = scrollPos;
        SettingLine();
        RefreshLine(false);
        SetHead(GetHeadAxis());
        RefreshForScroll(at.X, at.Y);
        DrawData(m_Viewlist);
    }

    // Goes to a share of the way, 0 to 1 on each axis.
    public void RefreshForScroll(float x, float y)
    {
        InvalidateBounds();
        var before = headAxis;
        SetDragAmount(x, y, false);
        SetDragAmount(x, y, true);
        if (headAxis == before) DrawData(m_Viewlist);
    }

    // Brings a line to the head of the view.
    public void RefreshForIndex(float x, float y)
    {
        var view = Panel.BaseClip.Size;
        if (Movement == ScrollMovement.Vertical) y = Share(y, line_count - view.Y / Math.Max(1, itemHeight));
        else x = Share(x, line_count - view.X / Math.Max(1, itemWidth));
        RefreshForScroll(x, y);

        static float Share(float line, float room) => room > 0 ? Math.Clamp(line / room, 0, 1) : 0;
    }

    public void Sort(stSortInfo.onCompleteSortc? sortFunc, int _compareSize) => sortInfo.Sort(sortFunc, _compareSize);
    public void Sort(stSortInfo.onCompleteSortc? sortFunc, int[]? __sortKey) => sortInfo.Sort(sortFunc, __sortKey);

    public void Draw_AfterSorting(stSortInfo.onCompleteSortc? sortFunc, int _compareSize)
    {
        Sort(sortFunc, _compareSize);
        Refresh();
    }

    public void Draw_AfterSorting(stSortInfo.onCompleteSortc? sortFunc, int[]? __sortKey)
    {
        Sort(sortFunc, __sortKey);
        Refresh();
    }

    public void AddItem()
    {
        dataSize++;
        RefreshLine(true);
        Refresh();
    }

    public void RemoveItem()
    {
        if (m_Viewlist.Count <= line_Data_count || dataSize <= 0) return;
        dataSize--;
        RefreshLine(true);
        Refresh();
    }

    public T? GetItem<T>(int index) where T : class =>
        Grid != null && index >= 0 && index < Grid.Object.Children.Count ? Grid.Object.Children[index].Get<T>() : null;

    public List<T> GetItems<T>() where T : class => Grid == null ? [] : Grid.Object.AllInChildren<T>(false);
}
