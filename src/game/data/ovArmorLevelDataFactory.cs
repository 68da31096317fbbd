namespace Game;

public sealed class ovArmorLevelDataFactory : ovFactory<ovArmorLevelData>;
