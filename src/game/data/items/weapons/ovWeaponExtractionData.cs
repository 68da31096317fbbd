/*
 * Stores, for a weapon item at a given item level, the cost of extraction and up to five
 * item-and-count pairs given in return. It is keyed by level, where the disassembly record goes by
 * stars. The factory declared with it holds the records as a table.
 */
namespace Game;

// What can be won back out of a weapon that has been raised.
[Stored]
public sealed class ovWeaponExtractionData : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public int itemid;
    public int item_level;
    public int use_cost;
    [Refer(typeof(ovItemInfo))] public int give_itemid_01;
    public int give_cnt_01;
    [Refer(typeof(ovItemInfo))] public int give_itemid_02;
    public int give_cnt_02;
    [Refer(typeof(ovItemInfo))] public int give_itemid_03;
    public int give_cnt_03;
    [Refer(typeof(ovItemInfo))] public int give_itemid_04;
    public int give_cnt_04;
    [Refer(typeof(ovItemInfo))] public int give_itemid_05;
    public int give_cnt_05;
}

[FactoryMenu("WeaponExtractionData Table", 475000)]
public sealed class ovWeaponExtractionDataFactory() : ovFactory<ovWeaponExtractionData>("WeaponExtractionDataFactory");
