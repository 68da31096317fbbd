/*
 * Holds the bots' AI settings, one record to a rank's index.
 */
namespace Game;

[FactoryMenu("PvPAITable Factory", 1000000)]
public sealed class ovPvPAITableFactory() : ovFactory<ovPvPAITableInfo>("PvPAITableFactory");
