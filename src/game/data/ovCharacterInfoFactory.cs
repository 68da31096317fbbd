namespace Game;

public sealed class ovCharacterInfoFactory : ovFactory<ovCharacterInfo>;
