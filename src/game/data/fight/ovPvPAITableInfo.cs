namespace Game;

// How clever the bots are in matches between players; the key is a rank's index.
[Stored]
public sealed class ovPvPAITableInfo : ovFactoryItemBase
{
    public AI_Status? LvupAI_Status;
}

[FactoryMenu("PvPAITable Factory", 1000000)]
public sealed class ovPvPAITableFactory() : ovFactory<ovPvPAITableInfo>("PvPAITableFactory");
