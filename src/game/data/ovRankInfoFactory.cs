/*
 * Holds the rank records, with no behaviour added to the base.
 */
namespace Game;

[FactoryMenu("RankInfo Factory", 900000)]
public sealed class ovRankInfoFactory() : ovFactory<ovRankInfo>("RankInfoFactory");
