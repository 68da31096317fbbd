namespace Game;

public sealed class ovCharacterLevelDataFactory : ovFactory<ovCharacterLevelData>;
