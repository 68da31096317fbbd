namespace Game;

// The next gun for the player: as good as his own or better, open to him, and his gold buys it now or soon.
public static class GunInReach
{
    const float Soon = 1.25f;       // times the gold he has

    // The one that he could not buy any more, or not so soon, if he spent so much on something else. Of several the cheapest, which opened last.
    public static (string Name, int Price)? LostBy(long gold)
    {
        if (gold <= 0) return null;
        var rows = new List<ovShopInfo>();
        Tables.GetFactoryItems(rows);
        (string, int Price)? found = null;
        foreach (var row in rows)
        {
            if (row.iSellType != Money.Gold || !row.strItemCode.StartsWith('A') || row.Store() is not { } store) continue;
            int price = store.DiscountedPrice();
            if (price > Me.GOLD - gold && price <= Me.GOLD * Soon && (found == null || price <= found.Value.Price) && IsForHim(row.strItemCode))
                found = (GameFactory.FindItem(row.strItemCode)!.strRepresentName, price);
        }
        return found;
    }

    static bool IsForHim(string gun) =>
        !Util.IsExpiryItem(gun) && !Belongings.OwnsWeapon(gun) && ItemLock.ByEither(gun) == null && Points(gun) >= Points(Belongings.Master?.a_itemcode);

    static float Points(string? gun) => QZManager.GetShopWeaponAttPoint(gun ?? "", 1);
}
