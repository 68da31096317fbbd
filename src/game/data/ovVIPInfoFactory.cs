namespace Game;

public sealed class ovVIPInfoFactory : ovFactory<ovVIPInfo>;
