using System.Linq;
using System.Numerics;

namespace Game;

// What the player can still win, in the places that his weapons leave free.
public sealed class MissingGuns : Component
{
    [Stored] public Grid grid;          // of the list
    [Stored] public SceneObject cell;   // a MissingGun
    [Stored] public int lines = 1;      // filled at least

    // Of one class, or of all with 0.
    public void Show(int taken, int kind)
    {
        Object.DestroyChildren();
        int places = Math.Max(lines, (taken + grid.PerLine - 1) / grid.PerLine) * grid.PerLine;
        var start = grid.Object.LocalPosition;
        foreach (var gun in Guns(kind).Take(places - taken))
        {
            var place = Interface.AddChild(Object, cell)!;
            place.LocalPosition = start + new Vector3(taken % grid.PerLine * grid.CellWidth, -(taken / grid.PerLine) * grid.CellHeight, 0);
            place.Get<MissingGun>()!.Show(gun);
            taken++;
        }
    }

    // First what he could buy now, then what opens next; and each shape once: later models look like their first.
    static IEnumerable<ovItemInfo> Guns(int kind)
    {
        var all = new List<ovItemInfo>();
        Tables.GetFactoryItems(all);
        var missing = WeaponOrder.ForCollection(all.FindAll(item => item.itemtype == "A" && !item.isLock && !Util.IsExpiryItem(item)
            && UIUtil.GetWeaponType(item.itemcode) is > 0 and var type && (kind == 0 || type == kind) && !Belongings.OwnsWeapon(item.itemcode)));
        return missing.OrderBy(static item => ItemLock.LevelFor(item.itemcode)).ThenBy(static item => UnlockPop_Control.PriceOf(item.itemcode) == null)
            .DistinctBy(static item => item.spriteCode.TrimEnd('2', '3', '4'));
    }
}
