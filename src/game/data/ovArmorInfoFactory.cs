namespace Game;

public sealed class ovArmorInfoFactory : ovFactory<ovArmorInfo>;
