namespace Game;

public sealed class ovModeInfoFactory : ovFactory<ovModeInfo>;
