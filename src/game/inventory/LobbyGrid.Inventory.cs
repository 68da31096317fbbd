namespace Game;

// The cells of weapons, characters and items.
public sealed partial class LobbyGrid
{
    [Stored] public SceneObject? objEmpty;      // shown while Refill leaves no cell

    public void AddWeaponItem(long isn) => Fill<WeaponItem>(cell => cell.SetItem(isn));
    public void AddWeaponItem(ovItemInfo itemcode, int gunstar) => Fill<WeaponItem>(cell => cell.SetItem(itemcode, gunstar));
    public void AddCharacterItem(long isn) => Fill<CharacterItem>(cell => cell.SetItem(isn));
    public void AddSkinItem(long isn) => Fill<SkinItem>(cell => cell.SetItem(isn, SkinItem.OnPage));
    public void AddMercenaryItem(long isn) => Fill<MercenaryItem>(cell => cell.SetItem(isn));
    public void AddWarehouseItem(long isn) => Fill<WH_Item>(cell => cell.SetItem(isn));
    public void AddWarehouseWeapon(long isn) => Fill<WH_WeaponItem>(cell => cell.SetItem(isn, WH_WeaponItem.DoesNothing));
    public void AddWarehouseWeapon(ovItemInfo iteminfo) => Fill<WH_WeaponItem>(cell => cell.SetItem(iteminfo));
    public void AddWarehouseSkin(long isn) => Fill<WH_SkinItem>(cell => cell.SetItem(isn));

    // Replaces all cells of a short list by one for each row, and shows it from its start.
    public void Refill<T>(List<T> rows, Action<T> add)
    {
        foreach (var cell in Object.Children) cell.Active = false;      // they are there until the frame ends
        DeleteAllChild();
        rows.ForEach(add);
        objEmpty.Show(rows.Count == 0);
        Settle();
    }

    // Sets the cells that are shown, and goes back to the first.
    public void Settle()
    {
        var grid = Object.Get<Grid>()!;
        grid.CentreColumns();
        grid.Reposition();
        if (Object.InParents<ScrollArea>() is var area && area != null) area.ResetPosition();
    }

    void Fill<T>(Action<T> fill) where T : Component
    {
        if (Add<T>() is var cell && cell != null) fill(cell);
    }
}
