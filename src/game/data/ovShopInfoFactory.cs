/*
 * Holds the shop's records, typed as ovShopInfo.
 */
namespace Game;

[FactoryMenu("Shop Info", 7000)]
public sealed class ovShopInfoFactory() : ovFactory<ovShopInfo>("ShopInfoFactory");
