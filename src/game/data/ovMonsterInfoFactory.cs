namespace Game;

public sealed class ovMonsterInfoFactory : ovFactory<ovMonsterInfo>;
