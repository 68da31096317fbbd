namespace Game;

// How clever the bots are in matches between players; the key is a rank's index.
[Stored]
public sealed class ovPvPAITableInfo : ovFactoryItemBase
{
    public const int DifficultyRows = 100;      // plus a bot match's difficulty, 1 to 5

    public AI_Status? LvupAI_Status;
}

[FactoryMenu("PvPAITable Factory", 1000000)]
public sealed class ovPvPAITableFactory() : ovFactory<ovPvPAITableInfo>("PvPAITableFactory");
