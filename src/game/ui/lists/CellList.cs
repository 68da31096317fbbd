namespace Game;

// A short list in which every row has a cell of its own. `mainGO` is the object that scrolls; the cells lie below its "Grid".
[Stored]
public class CellList : ControlHelper
{
    [RunTime] public ScrollArea? scrollView;
    [RunTime] public LobbyGrid lobbyGrid;
    [RunTime] public Grid grid;

    public override void Init() => (scrollView, lobbyGrid, grid) = (mainGO.Get<ScrollArea>(), Part<LobbyGrid>("Grid"), Part<Grid>("Grid"));

    // Replaces the cells by those that `add` makes, and shows the first ones.
    public void Fill(Action<LobbyGrid> add)
    {
        lobbyGrid.DeleteAllChild();
        add(lobbyGrid);
        grid.CentreColumns();
        grid.Reposition();
        if (scrollView != null) scrollView.ResetPosition();
    }
}
