namespace Game;

// How clever the bots are in matches between players; the key is a rank's index.
[Stored]
public sealed class ovPvPAITableInfo : ovFactoryItemBase
{
    public AI_Status? LvupAI_Status;
}
