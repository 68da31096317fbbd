/*
 * Stores, for a weapon item at a given star count, the cost of taking it apart and up to three
 * item-and-count pairs given in return. The factory declared with it holds these records as a
 * table.
 */
namespace Game;

// What is left of a weapon that is taken apart.
[Stored]
public sealed class ovWeaponDisassembleData : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public int itemid;
    public int gun_star;
    public int use_cost;
    [Refer(typeof(ovItemInfo))] public int give_itemid_01;
    public int give_cnt_01;
    [Refer(typeof(ovItemInfo))] public int give_itemid_02;
    public int give_cnt_02;
    [Refer(typeof(ovItemInfo))] public int give_itemid_03;
    public int give_cnt_03;
}

[FactoryMenu("WeaponDisassembleData Table", 375000)]
public sealed class ovWeaponDisassembleDataFactory() : ovFactory<ovWeaponDisassembleData>("WeaponDisassembleDataFactory");
