namespace Game;

public sealed class ovCartridgeSetDataFactory : ovFactory<ovCartridgeSetData>;
