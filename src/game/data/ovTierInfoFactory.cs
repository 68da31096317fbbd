namespace Game;

public sealed class ovTierInfoFactory : ovFactory<ovTierInfo>;
