namespace Game;

public sealed class ovShopInfoFactory : ovFactory<ovShopInfo>;
