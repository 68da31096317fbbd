namespace Game;

// Ties a cell of a recycled list to the data that it shows.
public sealed class poolingInfo
{
    public int uiIndex;                     // the cell's place below the grid
    public int dataIndex;                   // while drawing: the key of its data
    public SceneObject? uiObj;
    public JX_ScrollObject? uiScrollObj;

    public poolingInfo() { }

    public poolingInfo(SceneObject cell) : this(cell, cell.Index, 0) { }

    public poolingInfo(SceneObject cell, int uiIndex, int dataIndex) =>
        (uiObj, uiScrollObj, this.uiIndex, this.dataIndex) = (cell, cell.Get<JX_ScrollObject>(), uiIndex, dataIndex);

    public void RefreshUiIndex()
    {
        if (uiObj != null) uiIndex = uiObj.Index;
    }
}
