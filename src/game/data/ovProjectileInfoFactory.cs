namespace Game;

public sealed class ovProjectileInfoFactory : ovFactory<ovProjectileInfo>;
