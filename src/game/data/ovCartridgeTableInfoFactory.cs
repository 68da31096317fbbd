namespace Game;

public sealed class ovCartridgeTableInfoFactory : ovFactory<ovCartridgeTableInfo>;
