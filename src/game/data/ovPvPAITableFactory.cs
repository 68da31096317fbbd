namespace Game;

public sealed class ovPvPAITableFactory : ovFactory<ovPvPAITableInfo>;
