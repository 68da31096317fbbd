namespace Game;

// A long list that shows rows in cells of one kind, and says so when it is empty. With tabs, the first one shows all rows and each
// other one its own.
//
//     list.Show(weapons, (WeaponItem cell, WeaponInven weapon) => cell.SetItem(weapon.isn), Belongings.ClassTab);
public sealed class Listing : Component
{
    [Stored] public JX_ScrollView view;
    [Stored] public SceneObject empty;
    [Stored] public Toggle[] tabs = [];
    [Stored] SceneObject? room;             // a picture below a few rows
    [Stored] int few;                       // the most that leave room for it

    public Action<int, int>? Filled;        // told how many rows are shown, and of which tab

    Action? fill;
    float? kept;

    // The rows of the tab.
    public int Count { get; private set; }

    public int Tab
    {
        get => Math.Max(0, Array.FindIndex(tabs, tab => tab.Value));
        set => Util.InitRadioBtnControl(tabs, value, false);
    }

    // How far the list is scrolled, 0 to 1.
    public float Place
    {
        get => view.newScrollPos;
        set => view.RefreshForScroll(0, value);
    }

    // For a list that is about to change: it comes back, once, to where it stands now.
    public void KeepPlace() => kept = Place;

    public void ReturnToPlace()
    {
        if (kept is { } place) Place = place;
        kept = null;
    }

    // Shows the rows in their order, from the first one on.
    public void Show<TCell, TRow>(IReadOnlyList<TRow> rows, Action<TCell, TRow> draw, Func<TRow, int>? tabOf = null) where TCell : Component
    {
        var shown = new List<TRow>(rows.Count);
        view.draw_func = (_, cells) =>
        {
            foreach (var cell in cells)
                if (cell.dataIndex < shown.Count) draw(cell.uiObj!.Get<TCell>()!, shown[cell.dataIndex]);
        };
        fill = () =>
        {
            int tab = Tab;
            shown.Clear();
            foreach (var row in rows)
                if (tab == 0 || tabOf == null || tabOf(row) == tab) shown.Add(row);
            Count = shown.Count;
        };
        Filter();
    }

    // Shows the rows of the tab that is on.
    [Handler]
    public void Filter()
    {
        fill?.Invoke();
        empty.Active = Count == 0;
        room.Show(Count > 0 && Count <= few);
        view.Fill(Count);
        Filled?.Invoke(Count, Tab);
    }

    // Draws the cells that are seen anew, where the list stands.
    public void Redraw() => view.Refresh();

    protected override void Created()
    {
        foreach (var tab in tabs) tab.Click += Filter;
    }
}
