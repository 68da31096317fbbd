namespace Game;

public sealed class ovExpTableInfoFactory : ovFactory<ovExpTableInfo>;
