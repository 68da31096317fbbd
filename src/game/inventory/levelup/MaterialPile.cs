namespace Game;

// The level-up materials that the player holds, and those of them that he has put in for the next level-up.
public sealed class MaterialPile
{
    public const int MostKinds = 5;

    // A kind of material: gold and experience are for one piece, `maxcount` is what the player has in all.
    public record struct VirtualData(long isn, string itemcode, int gold, int exp, string image, int count, int maxcount);

    public readonly List<VirtualData> InvenItemList = [], UsingItemList = [];

    public bool WaitsInMail { get; private set; }
    public int iLeftExp;        // missing to the top level
    public int iGold { get; private set; }
    public int iCuExp { get; private set; }

    // Takes stock anew; nothing is put in.
    public void MakeInvenItemList(string itemType, string partType)
    {
        InvenItemList.Clear();
        UsingItemList.Clear();
        (iGold, iCuExp) = (0, 0);
        WaitsInMail = false;
        foreach (var mail in Me.MailDatas.Values) WaitsInMail |= IsMaterial(GameFactory.Find<ovItemInfo>(mail.give_itemid));
        foreach (var held in Me.ItemInvenData)
            if (GameFactory.FindItem(held.itemCode) is var item && IsMaterial(item))
                InvenItemList.Add(new(held.isn, held.itemCode, item!.addsp_s, item.addexp_s, item.itemimage, held.use_cnt, held.use_cnt));

        bool IsMaterial(ovItemInfo? item) => item != null && item.itemtype == itemType && item.part_type == partType;
    }

    // The same when the player has got something meanwhile: what he has put in stays in.
    public void Restock(string itemType, string partType)
    {
        var chosen = UsingItemList.ToArray();
        MakeInvenItemList(itemType, partType);
        foreach (var kind in chosen)
            if (InvenItemList.FindIndex(held => held.itemcode == kind.itemcode) is var slot && Holds(slot))
                Add(slot, Math.Min(kind.count, InvenItemList[slot].count));
    }

    public bool Holds(int slot) => (uint)slot < InvenItemList.Count && InvenItemList[slot].count > 0;

    // The last piece may bring more than is missing.
    public void Put(int slot, int pieces)
    {
        if (Holds(slot) && iCuExp < iLeftExp) Add(slot, pieces);
    }

    void Add(int slot, int pieces)
    {
        var kind = InvenItemList[slot];
        int place = UsingItemList.FindIndex(used => used.itemcode == kind.itemcode);
        if (place < 0 && UsingItemList.Count >= MostKinds) return;
        if (place < 0)
        {
            place = UsingItemList.Count;
            UsingItemList.Add(kind with { count = 0 });
        }
        Move(slot, place, pieces);
    }

    public void TakeBack(int place, int pieces)
    {
        if ((uint)place >= UsingItemList.Count) return;
        var kind = UsingItemList[place];
        Move(InvenItemList.FindIndex(held => held.itemcode == kind.itemcode), place, -Math.Min(pieces, kind.count));
        if (UsingItemList[place].count == 0) UsingItemList.RemoveAt(place);
    }

    // Puts in what the top level needs, the poorest material first.
    public void AutoRegister()
    {
        var order = new List<int>();
        for (int slot = 0; slot < InvenItemList.Count; slot++) order.Add(slot);
        foreach (int slot in order.Order(slot => InvenItemList[slot].exp > 0 ? InvenItemList[slot].exp : int.MaxValue, true))
        {
            var kind = InvenItemList[slot];
            int need = iLeftExp - iCuExp;
            Put(slot, kind.exp > 0 ? Math.Min(kind.count, (need + kind.exp - 1) / kind.exp) : kind.count);
        }
    }

    void Move(int slot, int place, int pieces)
    {
        var (held, used) = (InvenItemList[slot], UsingItemList[place]);
        InvenItemList[slot] = held with { count = held.count - pieces };
        UsingItemList[place] = used with { count = used.count + pieces };
        iGold += pieces * used.gold;
        iCuExp += pieces * used.exp;
    }
}
