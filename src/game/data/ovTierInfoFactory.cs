/*
 * Holds the ovTierInfo records, a table distinct from that of the ranks.
 */
namespace Game;

[FactoryMenu("Tier Info", 200005)]
public sealed class ovTierInfoFactory() : ovFactory<ovTierInfo>("TierInfoFactory");
