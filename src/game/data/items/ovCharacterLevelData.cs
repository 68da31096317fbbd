namespace Game;

// What a character is worth, level by level.
[Stored]
public sealed class ovCharacterLevelData : ovFactoryItemBase
{
    public int MaxCharacterLevel = 60;
    public string CharacterName = "";
    public Status[]? LvupStatus;
    public AI_Status[]? LvupAI_Status;

    public override void SecureInit()
    {
        if (LvupStatus != null) MaxCharacterLevel = LvupStatus.Length;
        LvupStatus ??= new Status[MaxCharacterLevel];
        LvupAI_Status ??= new AI_Status[MaxCharacterLevel];
    }

    // Levels above the table count as its last.
    public Status? GetStatus(int Level) => At(LvupStatus, Level);

    // In a match between players the bots are as clever as their rank; in a bot match, as the difficulty that the player chose.
    public AI_Status? GetAI_Status(int Level, int starPoint)
    {
        if (!Util.IsPVPModePlay()) return At(LvupAI_Status, Level);
        var rank = GameFactory.Find<ovRankInfo>(starPoint);
        int row = Util.IsNotConnectPlay() ? ovPvPAITableInfo.DifficultyRows + starPoint : rank != null ? rank.rankIndex : -1;
        var tuning = GameFactory.Find<ovPvPAITableInfo>(row);
        return tuning == null ? null : tuning.LvupAI_Status;
    }

    internal static T? At<T>(T[]? levels, int Level) where T : class =>
        Level < 1 || levels is not { Length: > 0 } ? null : levels[Math.Min(Level, levels.Length) - 1];
}

[FactoryMenu("character level data", 60000)]
public sealed class ovCharacterLevelDataFactory() : ovFactory<ovCharacterLevelData>("CharacterLevelDataFactory");
