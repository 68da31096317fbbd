using System.Numerics;

namespace Game;

// Makes the cells of a list from its one template. Setting and sorting them is the page's business.
public sealed partial class LobbyGrid : Component
{
    const float ScrollStrength = 6;

    [Stored] public SceneObject? objItem;
    public readonly List<SceneObject> objAutoScroll = [];

    // A new cell that the caller fills.
    public SceneObject? AddItem() => objItem == null ? null : Interface.AddChild(Object, objItem);

    // The same as what it is; none, and an empty cell, when the template is of another kind.
    T? Add<T>() where T : Component => AddItem() is var cell && cell != null ? cell.Get<T>() : null;

    public void AddGridItem(int index, int cnt)
    {
        if (Add<GridItem>() is var cell && cell != null) cell.SetItem(index, cnt);
    }

    public void DeleteAllChild() => Object.DestroyChildren();

    public void InitAutoScroll() => objAutoScroll.Clear();

    // Scrolls to a cell of objAutoScroll; false when there is none.
    public bool AutoScroll(int index)
    {
        if (index < 0 || index >= objAutoScroll.Count) return false;
        var target = objAutoScroll[index];
        if (target == null) return false;
        var (centring, panel) = (target.InParents<Centring>(), target.InParents<Panel>());
        if (centring != null) centring.CentreOn(target);
        else if (panel != null && panel.Clipping != Clipping.None && panel.Object.Get<ScrollArea>() is var area && area != null)
        {
            Vector3 goal = -panel.Object.ToLocal(target.Position), now = panel.Object.LocalPosition;
            area.SpringTo(new(area.CanMoveHorizontally ? goal.X : now.X, area.CanMoveVertically ? goal.Y : now.Y, goal.Z), ScrollStrength);
        }
        return true;
    }
}
