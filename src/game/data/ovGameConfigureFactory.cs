namespace Game;

public sealed class ovGameConfigureFactory : ovFactory<ovGameConfigure>;
