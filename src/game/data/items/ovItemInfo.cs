/*
 * Describes items with their prices, use and upgrade data, and finds them by their full code. Each
 * record keeps stored fields and a second set ending in _s, which SecureInit fills from the first.
 * The factory adds an index by code to the one that its base class builds, so BuildItemDictionary
 * has to run before GetItemInfo can find anything.
 */
using System.Globalization;

namespace Game;

// An item. Its key is the number in its code.
[Stored]
public sealed class ovItemInfo : ovFactoryItemBase
{
    [Refer(typeof(SpriteArt))] public string itemimage = "";
    public string spriteCode = "";
    public string itemgradecolor = "";
    public string itemcode = "";
    public string itemname = "";
    public string itemtype = "";                // "A" weapons, "F" things to use, "E" and "T" material
    public string part_type = "";
    public string regdate = "";                 // "yyyyMMdd"
    public bool issell;
    public ESellType selltype;
    public int gold_price, jewel_price, cash_price;
    public int addsp;
    public EDurationType usetype;
    public int usetime;
    public int addexp;
    public bool resell_f;
    public int resell_price;
    public int buy_limit;                       // a weapon's grade
    public int upgrade_level;
    public int character_level;
    [Refer(typeof(ovItemInfo))] public string upgrade_itemcode = "";
    public int drop_battleindex_1, drop_battleindex_2, drop_battleindex_3;
    public bool isLock;

    // The rules read these.
    [RunTime] public string regdate_s = "";
    /// <summary>
    /// Only some stored fields have such a copy; resell_f, buy_limit and the levels, for example,
    /// are read directly.
    /// </summary>
    [RunTime] public bool issell_s;
    [RunTime] public ESellType selltype_s;
    [RunTime] public int gold_price_s, jewel_price_s, cash_price_s;
    [RunTime] public int addsp_s;
    [RunTime] public EDurationType usetype_s;
    [RunTime] public int usetime_s;
    [RunTime] public int addexp_s;
    [RunTime] public int resell_price_s;

    protected override void Created()
    {
        base.Created();
        // An item without a name of its own takes the record's general one, so screens have
        // something to show.
        if (itemname == "") itemname = strRepresentName;
    }

    /// <summary>
    /// Copies once and leaves no link: a stored field that is changed later does not reach its _s
    /// twin until this runs again. A new _s field needs its line here, or it stays at its initial
    /// value.
    /// </summary>
    public override void SecureInit()
    {
        regdate_s = regdate;
        issell_s = issell;
        selltype_s = selltype;
        gold_price_s = gold_price;
        jewel_price_s = jewel_price;
        cash_price_s = cash_price;
        addsp_s = addsp;
        usetype_s = usetype;
        usetime_s = usetime;
        addexp_s = addexp;
        resell_price_s = resell_price;
    }

    // The zero date for a text of another form than "yyyyMMdd".
    public static DateTime toDateTime(string text) =>
        DateTime.TryParseExact(text, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;
}

// The table of items, found by their codes as well.
[FactoryMenu("Item info", 70000)]
public sealed class ovItemInfoFactory() : ovFactory<ovItemInfo>("Item info factory")
{
    /// <summary>
    /// Keyed by the whole code, letters included, not by the number that serves as the record's
    /// key.
    /// </summary>
    readonly Dictionary<string, ovItemInfo> itemcodedmap = [];

    public override void BuildItemDictionary()
    {
        base.BuildItemDictionary();
        // Clearing first lets the index be built again after the list has changed, without keeping
        // records that have left it.
        itemcodedmap.Clear();
        // TryAdd keeps the first of several items with the same code and passes over the later
        // ones without an error. Items with an empty code share one entry in the same way.
        foreach (var item in listItems)
            if (item is ovItemInfo info) itemcodedmap.TryAdd(info.itemcode, info);
    }

    /// <summary>
    /// The code must match exactly, upper and lower case included; an unknown one gives null.
    /// </summary>
    public ovItemInfo? GetItemInfo(string itemcode) => itemcodedmap.GetValueOrDefault(itemcode);
}
