namespace Game;

public sealed class ovItemPackageInfoFactory : ovFactory<ovItemPackageInfo>;
