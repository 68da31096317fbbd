namespace Game;

// What it costs to raise an item by a level.
[Stored]
public sealed class ovItemUpgradeTable : ovFactoryItemBase
{
    public string itemcode = "";                // the first two letters of the codes that it is for
    public string part_type = "";
    public int item_level;
    [Refer(typeof(ovItemInfo))] public string e_itemcode_01 = "";
    public int e_count_01;
    [Refer(typeof(ovItemInfo))] public string e_itemcode_02 = "";
    public int e_count_02;
    [Refer(typeof(ovItemInfo))] public string e_itemcode_03 = "";
    public int e_count_03;
    public int gold, jewel, cash;
}
