/*
 * Stores, for a weapon item at a given star count, the level limit, the cost and the items an
 * evolution uses up. The factory declared with it holds the records as a table.
 */
namespace Game;

// What it takes to give a weapon its next star.
[Stored]
public sealed class ovWeaponEvolutionData : ovFactoryItemBase
{
    [Refer(typeof(ovItemInfo))] public int itemid;
    public int gun_star;
    public int limit_level;
    public int evolve_cost;
    public int use_count;
    [Refer(typeof(ovItemInfo))] public int use_itemid;
    public int use_gun_star;
    [Refer(typeof(ovItemInfo))] public int all_pass_itemid, all_pass_itemid2;
    [RunTime] public int use_count_s;

    /// <summary>
    /// The runtime copy is taken only here, so a later change to use_count does not reach it until
    /// this runs again.
    /// </summary>
    public override void SecureInit() => use_count_s = use_count;
}

[FactoryMenu("WeaponEvolutionData Table", 275000)]
public sealed class ovWeaponEvolutionDataFactory() : ovFactory<ovWeaponEvolutionData>("WeaponEvolutionDataFactory");
